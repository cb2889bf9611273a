// @vitest-environment jsdom
import { act, fireEvent, renderHook, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { useDraft } from '#kit/forms/useDraft.ts'
import { answer, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { FeedbackPolicyAdminPage } from '../feedback/policy/FeedbackPolicyAdminPage.tsx'
import { VersionAdminPage } from '../versions/VersionAdminPage.tsx'
import { isSentOtherwise, saveEdits } from './withEdits.ts'

const POLICY = { submitCost: 0, rewardMin: 1, rewardMax: 1000 }

type Backend = (settings: object) => object[][]
const pages: [ReactNode, Backend, object, string | RegExp, string | RegExp, object][] = [
  [
    <FeedbackPolicyAdminPage key="policy" />,
    (settings) => {
      answer(creditsApi, 'feedbackPolicy', settings as typeof POLICY)
      return answer(creditsApi, 'setFeedbackPolicy', (policy) => policy).calls
    },
    POLICY,
    '奖励下限',
    '奖励上限',
    { rewardMin: 7, rewardMax: 8 },
  ],
  [
    <VersionAdminPage key="version" />,
    (settings) => {
      answer(appVersionApi, 'get', settings as { latestVersion: string })
      return answer(appVersionApi, 'update', undefined).calls
    },
    { latestVersion: '1', downloadUrl: '', releaseNotes: '' },
    /^最新版本/,
    /^更新说明/,
    { latestVersion: '7', releaseNotes: '8' },
  ],
]

test.each(pages)('%#: a save keeps what another operator has saved meanwhile, and shows it', async (...row) => {
  const [page, backend, before, theirField, myField, both] = row
  backend(before)
  await renderPage(page, { as: 'operator' })
  const [theirKey] = Object.keys(both)
  const theirs = { ...before, [theirKey]: Object.values(both)[0] }
  const saves = backend(theirs)
  fireEvent.change(screen.getByLabelText(myField), { target: { value: '8' } })
  fireEvent.submit(screen.getByLabelText(myField))
  await flush()
  expect(saves).toMatchObject([[{ ...theirs, ...both }]])
  expect(screen.getByLabelText<HTMLInputElement>(theirField).value).toBe('7')
})

test('what is put back after a save without an answer is an edit, for the save may have arrived', async () => {
  const [page, backend, before, , myField] = pages[0]
  backend(before)
  await renderPage(page, { as: 'operator' })
  const save = async (value: string) => {
    fireEvent.change(screen.getByLabelText(myField), { target: { value } })
    fireEvent.submit(screen.getByLabelText(myField))
    await flush()
  }
  answer(creditsApi, 'setFeedbackPolicy', () => {
    // Nor can the page read at once whether it has arrived.
    answer(creditsApi, 'feedbackPolicy', () => refuse('超时'))
    return loseReply()
  })
  await save('8')
  const saves = backend({ ...before, rewardMax: 8 })
  await save('1000')
  expect(saves).toMatchObject([[POLICY]])
})

test.each([
  ['that has arrived', { mine: 2, other: 1 }, { mine: 2, other: 5 }],
  ['that has not arrived', { mine: 1, other: 1 }, { mine: 2, other: 5 }],
  ['over which another operator has saved', { mine: 3, other: 1 }, { mine: 3, other: 5 }],
])('after a save without an answer %s, the next one holds %j as %j', async (_, stored, wanted) => {
  const base = { mine: 1, other: 1 }
  const lost = saveEdits({ base, draft: { mine: 2, other: 1 } }, async () => base, loseReply)
  await expect(lost).rejects.toThrow()
  const sent = await saveEdits(
    { base, draft: { mine: 2, other: 5 } },
    async () => stored,
    async (form) => form,
  )
  expect(sent).toEqual(wanted)
})

test('a refused save leaves no doubt: what is put back is no edit, and what was edited is sent the next time', async () => {
  const [page, backend, before, , myField] = pages[0]
  backend(before)
  await renderPage(page, { as: 'operator' })
  answer(creditsApi, 'setFeedbackPolicy', () => refuse('数据库繁忙'))
  const type = (value: string) => fireEvent.change(screen.getByLabelText(myField), { target: { value } })
  const submit = async () => {
    fireEvent.submit(screen.getByLabelText(myField))
    await flush()
  }
  type('8')
  await submit()
  type('1000')
  expect(screen.getByText('保存')).toHaveProperty('disabled', true)
  type('8')
  const saves = backend({ ...before, rewardMax: 9 })
  await submit()
  expect(saves).toMatchObject([[{ ...POLICY, rewardMax: 8 }]])
})

test('after a save without an answer, a value that is typed back is an edit, and a form that was reset has none', async () => {
  const { result } = renderHook(() => useDraft({ mine: 1 }))
  act(() => result.current.set({ mine: 2 }))
  await expect(saveEdits(result.current, async () => ({ mine: 1 }), loseReply)).rejects.toThrow()
  act(() => result.current.set({ mine: 1 }))
  expect(isSentOtherwise(result.current)).toBe(true)
  act(() => result.current.reset())
  expect(isSentOtherwise(result.current)).toBe(false)
})

test('where the settings cannot be read before a save, nothing is sent', async () => {
  const [page, backend, before, , myField] = pages[1]
  backend(before)
  await renderPage(page, { as: 'operator' })
  const saves = backend(before)
  answer(appVersionApi, 'get', () => refuse('database timeout'))
  fireEvent.change(screen.getByLabelText(myField), { target: { value: '8' } })
  fireEvent.submit(screen.getByLabelText(myField))
  await screen.findByText('保存失败: database timeout(没能读到现有内容,所以什么都没有改动)')
  expect(saves).toEqual([])
})

test("where one's own figure no longer fits what others have saved, nothing is sent, and the notice says why", async () => {
  const [page, backend, before, , myField] = pages[0]
  backend(before)
  await renderPage(page, { as: 'operator' })
  const saves = backend({ ...before, rewardMin: 50 })
  fireEvent.change(screen.getByLabelText(myField), { target: { value: '8' } })
  fireEvent.submit(screen.getByLabelText(myField))
  await screen.findByText(/^保存失败: 奖励上限不能小于奖励下限\(设置刚被别人改过/)
  expect(saves).toEqual([])
})
