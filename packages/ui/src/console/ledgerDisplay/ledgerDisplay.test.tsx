// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { creditsApi } from '#service/api/creditsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { LedgerDisplayAdminPage } from './LedgerDisplayAdminPage.tsx'
import { sceneRows } from './ledgerScenes.ts'

const STORED = { hiddenScenes: ['gone'], sceneLabels: { old: '旧的' }, subLabels: {} }

async function open(scenes: () => string[] = () => refuse('没有这个接口')) {
  answer(creditsApi, 'ledgerScenes', () => ({ scenes: scenes() }))
  answer(creditsApi, 'ledgerDisplay', STORED)
  const saves = answerLater(creditsApi, 'setLedgerDisplay')
  const page = await renderPage(<LedgerDisplayAdminPage />, { as: 'operator' })
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  return { ...page, saves }
}
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const label = () => screen.getByLabelText<HTMLInputElement>('展示文案 chat')
const type = (value: string) => fireEvent.change(label(), { target: { value } })
const switchOf = (scene: string) =>
  within(screen.getByText(scene).closest('li')!).getByRole<HTMLButtonElement>('button')

test.each([
  ['c x a', 'c d x a b'],
  ['c b', 'c d b a'],
  ['', 'a b c d'],
])('of a b c d the backend lists "%s": the rows are %s', (listed, rows) => {
  expect(sceneRows(listed.split(' ').filter(Boolean), [...'abcd']).join(' ')).toBe(rows)
})

test('quick edits make one save with what has no row, blanks can be typed, and saves never overlap', async () => {
  const { saves } = await open()
  await pass(5000)
  type('AI')
  await pass(500)
  type('AI ')
  expect(label().value).toBe('AI ')
  await pass(599)
  expect(saves.calls).toEqual([])
  await pass(1)
  expect(saves.calls).toEqual([[{ ...STORED, sceneLabels: { old: '旧的', chat: 'AI' } }]])

  type('  ')
  await pass(1000)
  expect(saves.calls).toHaveLength(1)
  await saves.reply(undefined)
  expect(saves.calls[1]).toEqual([STORED])
  await saves.refuse('只读')
  await pass(60_000)
  screen.getByText('保存失败: 只读')
})

test('a connection that comes back neither undoes a change nor drops its save', async () => {
  const { saves } = await open()
  type('问答')
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await pass(600)
  expect(label().value).toBe('问答')
  expect(saves.calls).toMatchObject([[{ sceneLabels: { chat: '问答' } }]])
})

test('a switch pressed just before leaving is still saved; an unregistered scene has none', async () => {
  const { saves, unmount } = await open(() => ['chat'])
  expect(switchOf('recharge').disabled).toBe(true)
  fireEvent.click(switchOf('chat'))
  screen.getByText('已关闭「AI 对话」')
  unmount()
  await pass(0)
  expect(saves.calls).toEqual([[{ ...STORED, hiddenScenes: ['gone', 'chat'] }]])
})
