// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type AdminStudentEntry, studentsAdminApi } from '#service/api/studentsAdminApi.ts'
import { lastAttemptText } from './pupilTexts.ts'
import { StudentAttemptsAdminPage } from './StudentAttemptsAdminPage.tsx'

// The clock stands at 00:10 on 5 March in China, which is 16:10 UTC on 4 March. So 16:00 UTC is
// already today, 15:30 UTC is 23:30 yesterday, and 15:59 UTC on the 3rd still belongs to the 3rd.
test.each([
  [undefined, '从未作答'],
  ['2026-03-04T16:00:00Z', '今天有作答'],
  ['2026-03-04T15:30:00Z', '昨天有作答'],
  ['2026-03-03T15:59:00Z', '最近作答 2026-03-03'],
])('a last answer at %s reads %s', (time, text) => {
  expect(
    lastAttemptText({ _id: 's1', lastAttemptAt: time } as AdminStudentEntry, Date.parse('2026-03-05T00:10:00+08:00')),
  ).toBe(text)
})

test('a search waits for the typing, is void from the next key on, and leaves the chosen pupil', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const search = answerLater(studentsAdminApi, 'search')
  answer(studentsAdminApi, 'attempts', [])
  answer(studentsAdminApi, 'attemptActiveDays', [])
  await renderPage(<StudentAttemptsAdminPage />, { as: 'operator' })
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } })
  await wait(300)
  type('林')
  // This answers the first search, sent with no keyword before the key was pressed. It comes too
  // late and must not be shown.
  await search.reply({ items: [{ _id: 's0', name: '过时的' }], total: 1 })
  expect(screen.queryByText('过时的')).toBeNull()
  // Only 200 of the 300 ms pass, so 林 alone is never sent; the list of calls below proves it.
  await wait(200)
  type('林小 ')
  await wait(300)
  expect(search.calls.flat()).toEqual([{ limit: 30 }, { keyword: '林小', limit: 30 }])
  await search.reply({ items: [{ _id: 's1', name: '林小禾' }], total: 45 })
  screen.getByText('命中 45 人 · 显示前 1 人')

  fireEvent.click(screen.getByText('林小禾'))
  type('无')
  await wait(300)
  // `getByText` throws on two matches, so finding the name once afterwards also shows that the
  // failed search has taken the pupil off the picker's list.
  await search.refuse('繁忙')
  screen.getByText('加载失败:繁忙')
  expect(screen.getByText('林小禾').parentElement?.textContent).toContain('管理端查看')
})
