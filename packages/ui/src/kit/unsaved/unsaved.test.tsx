// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { Link } from 'react-router'
import { expect, test, vi } from 'vitest'
import { setRefreshToken } from '#service/identity.ts'
import { clearSession } from '#service/session.tsx'
import { refreshAccessToken } from '#service/signedIn.ts'
import { renderPage } from '../testing/renderPage.fixture.tsx'
import { passTurns } from '../testing/turns.fixture.ts'
import { leavingQuestion, type UnsavedWork, useUnsaved, useUnsavedForm } from './unsaved.ts'

interface NoteProps extends Partial<UnsavedWork<string>> {
  stored?: string
}

function Note({ stored = '旧', ...work }: NoteProps) {
  const [text, setText] = useState(stored)
  useUnsaved({ record: 'note', dirty: text !== stored, draft: text, stored, restore: setText, ...work })
  return (
    <>
      <input value={text} onChange={({ target }) => setText(target.value)} />
      <Link to="/elsewhere">别处</Link>
    </>
  )
}

function ShortForm({ name, text }: { name: string; text: string }) {
  const [isOpen, setOpen] = useState(true)
  const mayClose = useUnsavedForm({ dirty: text !== '', draft: text }, leavingQuestion('配置'))
  const close = async () => setOpen(!(await mayClose()))
  return (
    isOpen && (
      <button type="button" onClick={close}>
        {name}
      </button>
    )
  )
}

function LongForm() {
  const [text, setText] = useState('旧')
  const form = { dirty: text !== '旧', draft: text }
  useUnsavedForm(form, leavingQuestion('顺序'), { record: 'order', restore: setText })
  return <input value={text} onChange={({ target }) => setText(target.value)} />
}

const box = () => screen.getByRole<HTMLInputElement>('textbox')
const press = (name: string) => act(async () => screen.getByText(name).click())
const step = async (steps: number) => {
  history.go(steps)
  await passTurns()
}
async function expireSignIn() {
  setRefreshToken('old')
  vi.mocked(fetch).mockResolvedValueOnce(new Response(null, { status: 401 }))
  await refreshAccessToken()
}
/** With a page before and one behind it in the history. */
async function open(work: NoteProps = {}) {
  const page = await renderPage(<Note {...work} />, { at: '/note' })
  await press('别处')
  await step(-1)
  return page
}

test.each([
  ['a link', () => press('别处')],
  ['a step in the history', () => step(1)],
])('%s waits for the save, and may be taken back when that fails', async (_way, leave) => {
  const answers: ((isSaved: boolean) => void)[] = []
  const save = () => new Promise<boolean>((resolve) => answers.push(resolve))
  const reply = (isSaved: boolean) => act(async () => answers.pop()!(isSaved))
  const { user, address } = await open({ save })
  await user.type(box(), '新')
  await leave()
  await reply(false)
  expect(address()).toBe('/note')
  await press('留在这一页')
  expect([address(), box().value]).toEqual(['/note', '旧新'])

  await leave()
  await user.type(box(), '词')
  await reply(true)
  expect([address(), answers.length]).toEqual(['/note', 1])
  await reply(true)
  await step(0)
  expect([address(), screen.queryByRole('textbox')]).toEqual(['/elsewhere', null])
})

test.each([
  ['a link', () => press('别处')],
  ['a step in the history', () => step(1)],
])('%s asks where nothing can be saved, and what was given up stays away', async (_way, leave) => {
  const { user, address } = await open({ question: '确定离开吗?' })
  await user.type(box(), '新')
  await leave()
  await press('取消')
  expect([address(), box().value]).toEqual(['/note', '旧新'])
  await leave()
  await press('确认')
  await step(0)
  expect(address()).toBe('/elsewhere')
  await step(-1)
  expect(box().value).toBe('旧')
})

test('an expired sign-in leaves without a question what waits on the device for the next one', async () => {
  const { user, address } = await open({ question: '确定离开吗?' })
  await user.type(box(), '新')
  await expireSignIn()
  await press('别处')
  expect(address()).toBe('/elsewhere')
  await step(-1)
  await press('放回来')
  expect(box().value).toBe('旧新')
})

test('a long form waits for the next sign-in only, and not for a reload', async () => {
  const visit = () => renderPage(<LongForm />, { at: '/form' })
  const close = ({ unmount }: Awaited<ReturnType<typeof visit>>) => {
    window.dispatchEvent(new Event('pagehide'))
    unmount()
  }
  const first = await visit()
  await first.user.type(box(), '新')
  close(first)
  const second = await visit()
  expect([box().value, screen.queryByRole('dialog')]).toEqual(['旧', null])
  await second.user.type(box(), '的')
  await expireSignIn()
  close(second)
  clearSession()
  const third = await visit()
  await press('放回来')
  expect(box().value).toBe('旧的')
  close(third)
  await visit()
  expect([box().value, screen.queryByRole('dialog')]).toEqual(['旧', null])
})

test('short forms of a page ask once for all of them, and one alone when only it is closed', async () => {
  const forms = (
    <>
      <ShortForm name="甲" text="写了" />
      <ShortForm name="乙" text="写了" />
      <ShortForm name="丙" text="" />
      <Link to="/elsewhere">别处</Link>
    </>
  )
  const { address } = await renderPage(forms, { at: '/forms' })
  await press('丙')
  expect(screen.queryByText('丙')).toBeNull()
  await press('甲')
  await press('取消')
  screen.getByText('甲')
  await press('别处')
  await press('确认')
  expect(address()).toBe('/elsewhere')
})

test('one answer is enough to leave, also when the failed save has changed the draft', async () => {
  const save = async () => {
    fireEvent.change(box(), { target: { value: '新的' } })
    return false
  }
  const { user, address } = await open({ save })
  await user.type(box(), '新')
  await press('别处')
  await press('先离开')
  expect(address()).toBe('/elsewhere')
})

test('a save that ends well after its question was asked answers it', async () => {
  const { address } = await open({ save: async () => false })
  fireEvent.change(box(), { target: { value: '新的' } })
  await press('别处')
  screen.getByText('留在这一页')
  // As when the page learns that its text is stored.
  await act(async () => void fireEvent.change(box(), { target: { value: '旧' } }))
  expect([address(), screen.queryByRole('dialog')]).toEqual(['/elsewhere', null])
})

test.each([
  ['the same is stored', '旧', null, '旧新'],
  ['something newer is stored, and given up', '更新', '放回来', '旧新'],
  ['something newer is stored, and preferred', '更新', '不要了', '更新'],
  ['it was stored after all', '旧新', null, '旧新'],
])('a closed window leaves the draft for the next visit: %s', async (_case, stored, choice, expected) => {
  const first = await renderPage(<Note />, { at: '/note' })
  await first.user.type(box(), '新')
  window.dispatchEvent(new Event('pagehide'))
  first.unmount()
  await renderPage(<Note stored={stored} />, { at: '/note' })
  expect(screen.queryByRole('dialog') !== null).toBe(choice !== null)
  if (choice) await press(choice)
  expect(box().value).toBe(expected)
})

test.each([
  ['which can wait nowhere asks first', null, true],
  ['that is kept here asks nothing', 'note', false],
])('a window that closes over work %s', async (_case, record, asks) => {
  const isHeldBack = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))
  const { user } = await renderPage(<Note record={record} />, { at: '/note' })
  expect(isHeldBack()).toBe(false)
  await user.type(box(), '新')
  expect(isHeldBack()).toBe(asks)
})
