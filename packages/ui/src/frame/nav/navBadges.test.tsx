// @vitest-environment jsdom
import { act, render, renderHook, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { UNREAD_CHANGED_EVENT } from '#kit/data/events.ts'
import { mistakeFeedApi } from '#service/api/mistakeFeedApi.ts'
import { notificationsApi } from '#service/api/notificationsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { resetQueryCache } from '#service/queryCache.ts'
import { NavBadge } from './NavBadge.tsx'
import { readSeenBadgeCounts } from './navBadgeCounts.ts'
import { useNavBadges } from './useNavBadges.ts'
import { useUnreadCount } from './useUnreadCount.ts'

/**
 * One object that the mocked `useAuth` hands out on each call, so a test changes the pupil by
 * writing to it. The factory of `vi.mock` is hoisted above this line, which works because `auth`
 * is read only when the hook is called.
 */
const auth = { studentId: '' }
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth }))

const summary = vi.spyOn(notificationsApi, 'summary')
const quests = vi.spyOn(walletApi, 'quests')
const gifts = vi.spyOn(walletApi, 'gifts')
const mistakes = vi.spyOn(mistakeFeedApi, 'list')
/**
 * Each test gets a pupil of its own: `navBadgeCounts` keeps its last counts per pupil in a module
 * variable that `resetQueryCache` isn't given, and would hand them to the next test.
 */
let pupils = 0

const unread = (count: number) => ({ unread: count, total: 20, byType: {} })

beforeEach(() => {
  vi.useFakeTimers()
  pupils += 1
  auth.studentId = `pupil-${pupils}`
  resetQueryCache()
  localStorage.clear()
  vi.clearAllMocks()
  // By default nothing is pending anywhere, so a test sets only the answers it is about.
  summary.mockResolvedValue(unread(0))
  quests.mockResolvedValue([])
  gifts.mockResolvedValue({ items: [], pending: 0 })
  mistakes.mockResolvedValue({ items: [], summary: { wrong: 0 } })
})
afterEach(() => {
  vi.useRealTimers()
  // `hide` defines a property on the document itself, which would otherwise stay for the next
  // test.
  hide(false)
})

/**
 * The async form lets promises settle between timers, so even `pass(0)` is enough for mocked
 * answers to arrive and render.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const hide = (hidden: boolean) => Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })

/** The badges as the shell shows them while the pupil is at `path`. */
async function openAt(path: string) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <MemoryRouter initialEntries={[path]}>{children}</MemoryRouter>
  )
  const view = renderHook(() => useNavBadges(true, useUnreadCount('token')), { wrapper })
  await pass(0)
  return view
}
const messagesArrive = async (count: number) => {
  // The new answer has to be in place before the event, which makes the hook ask again.
  summary.mockResolvedValue(unread(count))
  await act(async () => window.dispatchEvent(new Event(UNREAD_CHANGED_EVENT)))
  await pass(0)
}

test('a badge shows all pending work until the pupil opens the page, also after a restart', async () => {
  summary.mockResolvedValue(unread(3))
  // Unread messages and pending gifts share one badge: 3 + 2 gives the 5 below.
  gifts.mockResolvedValue({ items: [], pending: 2 })
  const first = await openAt('/')
  expect(first.result.current).toEqual({ '/messages': { count: 5, tone: 'danger' } })
  first.unmount()

  // A page below `/messages` counts as being there, so the 5 are stored as seen.
  const onPage = await openAt('/messages/1')
  expect(onPage.result.current).toEqual({})
  onPage.unmount()

  const restarted = await openAt('/')
  expect(restarted.result.current).toEqual({})
  await messagesArrive(4)
  // 4 + 2 is more than the 5 already seen, and the badge shows the whole 6, not just the one that
  // is new.
  expect(restarted.result.current).toEqual({ '/messages': { count: 6, tone: 'danger' } })
})

test('messages that arrive after all others were read show a badge again', async () => {
  // The count for `/quests` is a string on purpose: `readSeenBadgeCounts` drops whatever isn't a
  // finite number.
  localStorage.setItem(`vellora:navbadge:seen:${auth.studentId}`, '{"/messages": 5, "/quests": "3"}')
  summary.mockResolvedValue(unread(5))
  const { result } = await openAt('/shop')
  expect(result.current).toEqual({})
  await messagesArrive(0)
  // The answered 0 lowers what was seen from 5 to 0. If it stayed at 5, the next five messages
  // would equal it and show no badge.
  expect(readSeenBadgeCounts(auth.studentId)).toMatchObject({ '/messages': 0 })
  await messagesArrive(5)
  expect(result.current).toEqual({ '/messages': { count: 5, tone: 'danger' } })
})

test('a failed request counts as nothing pending, and what was seen stays seen', async () => {
  localStorage.setItem(`vellora:navbadge:seen:${auth.studentId}`, '{"/messages": 5, "/mistake-book": 7}')
  summary.mockRejectedValue(new Error('500'))
  mistakes.mockRejectedValue(new Error('500'))
  const { result } = await openAt('/messages')
  expect(result.current).toEqual({})
  // Both counts fall to 0 for want of an answer, and an unanswered count must not lower what was
  // seen. It would otherwise all come back as new after a short outage.
  expect(readSeenBadgeCounts(auth.studentId)).toEqual({ '/messages': 5, '/mistake-book': 7 })
})

test('a hidden window asks for nothing; a late answer never replaces a newer one', async () => {
  const { result } = renderHook(() => useUnreadCount('token'))
  await pass(0)
  hide(true)
  summary.mockClear()
  // Far longer than the 30 seconds after which the steps below expect another request.
  await pass(120_000)
  expect(summary).not.toHaveBeenCalled()

  hide(false)
  let answerLate = (_answer: ReturnType<typeof unread>) => {}
  const late = new Promise<ReturnType<typeof unread>>((resolve) => {
    answerLate = resolve
  })
  // Three answers in turn: one left open, then 2, then only failures. The open one is resolved
  // with 9 after the 2 has arrived and must be ignored; the failure after that must keep the 2.
  summary.mockReturnValueOnce(late).mockResolvedValueOnce(unread(2)).mockRejectedValue(new Error('offline'))
  await act(async () => document.dispatchEvent(new Event('visibilitychange')))
  await pass(30_000)
  await act(async () => answerLate(unread(9)))
  expect(result.current).toBe(2)
  await pass(30_000)
  expect(result.current).toBe(2)
})

test('a badge leaves with its last number and is gone after its way out', async () => {
  const { rerender } = render(<NavBadge count={7} tone="ok" idle />)
  rerender(<NavBadge count={0} tone="ok" idle />)
  // The count is 0 already, but the 7 stays readable while the badge leaves; only after 360 ms
  // does the idle text take its place.
  expect(screen.getByText('，7 项待处理')).toBeTruthy()
  await pass(360)
  expect(screen.getByText('，待办提醒已开启，当前没有待办')).toBeTruthy()
})
