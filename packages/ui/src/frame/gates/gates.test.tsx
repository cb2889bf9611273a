// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { HashRouter, useLocation } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { creditsGateListener } from '#service/apiError.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { CaptureGuard, watermarkStamp } from './CaptureGuard.tsx'
import { CreditsGate } from './CreditsGate.tsx'
import { ServerHealthGuard } from './ServerHealthGuard.tsx'

/**
 * Vitest moves vi.mock above the imports, so the object its factory uses must be hoisted as well.
 * Tests replace `current` to change who is signed in.
 */
const auth = vi.hoisted(() => ({ current: {} as Record<string, unknown> }))
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth.current }))

/** What the backend answers; null is no answer at all. */
let answer: object | null
/**
 * The addresses fetched in the running test, in order, failed attempts included.
 */
let asked: string[]
beforeEach(() => {
  // Months count from zero, so the clock starts on 2 March at 18:05 local time.
  vi.useFakeTimers({ now: new Date(2026, 2, 2, 18, 5) })
  location.hash = '#/'
  answer = {}
  asked = []
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url)
    if (!answer) {
      // The failure comes 200 ms after the request, so the tests must wait a little beyond the
      // moment of a check.
      await new Promise((resolve) => setTimeout(resolve, 200))
      throw new TypeError('Failed to fetch')
    }
    return new Response(JSON.stringify(answer))
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
/**
 * Moves the fake clock and lets promises settle on the way; act has React apply the resulting
 * state before the test goes on.
 */
const later = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

test('three failed checks cover the window; the next answer uncovers it and has the data loaded again', async () => {
  const restored = vi.fn()
  window.addEventListener(CONNECTION_RESTORED_EVENT, restored)
  render(<ServerHealthGuard />, { wrapper: HashRouter })
  await later(10)
  answer = null
  // The checks at 0 and 10 seconds succeeded. Those at 20 and 30 have failed by 30.5, which makes
  // two failures and no dialog yet.
  await later(20.5)
  expect(screen.queryByRole('dialog')).toBeNull()
  await later(10)
  expect(screen.getByRole('dialog', { name: '无法连接服务器' }).textContent).toContain('10s')
  // The third failure, at 40.2 seconds, set the countdown to 10; the ticks from 41 to 49 bring it
  // down to 1.
  await later(9)
  expect(screen.getByRole('dialog').textContent).toContain('重新连接倒计时 1s')
  const checks = asked.length
  // The tick at 50 seconds starts one check and sets the countdown back to 10; the regular timer
  // asks nothing while the backend is lost.
  await later(1)
  expect(asked).toHaveLength(checks + 1)
  expect(screen.getByRole('dialog').textContent).toContain('10s')

  answer = {}
  fireEvent.click(screen.getByText('立即重试'))
  await later(0)
  expect(screen.queryByRole('dialog')).toBeNull()
  // Three more regular checks succeed here, and none of them may announce a restored connection
  // again.
  await later(30)
  expect(restored).toHaveBeenCalledOnce()
  window.removeEventListener(CONNECTION_RESTORED_EVENT, restored)
})

test('operators keep the pages from which they bring a backend back', async () => {
  location.hash = '#/admin/publish'
  answer = null
  render(<ServerHealthGuard />, { wrapper: HashRouter })
  // Checks at 0, 10 and 20 seconds have all failed by now.
  await later(21)
  expect(new Set(asked)).toEqual(new Set(['http://127.0.0.1:3001/api/v1/health']))
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(screen.getByRole('region', { name: '无法连接服务器' }).textContent).toContain('立即重试')
  await act(async () => {
    location.hash = '#/admin/tips'
    // Tells the router of the new hash at once. The new page is no rescue page, so the bar gives
    // way to the dialog.
    window.dispatchEvent(new PopStateEvent('popstate'))
  })
  expect(screen.getByRole('dialog', { name: '无法连接服务器' })).toBeTruthy()
})

test('window protection and watermark follow the operators and end with the sign-out', async () => {
  const setContentProtection = vi.fn(async () => true)
  vi.stubGlobal('vellora', { setContentProtection })
  auth.current = { token: 'token', user: { displayName: ' ', name: '' } }
  answer = { protect: true, watermark: true }
  const { rerender, container } = render(<CaptureGuard />)
  await later(0)
  expect(setContentProtection).toHaveBeenLastCalledWith(true)
  // Neither name has visible characters, so the fallback shows, once for each of the two texts in
  // the pattern.
  expect(container.textContent).toBe('Vellora · 2026-03-02 18:05'.repeat(2))

  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  // Two minutes pass hidden, without a refresh, so the stamp stands still.
  await later(120)
  expect(container.textContent).toContain('18:05')
  vi.restoreAllMocks()
  answer = null
  await later(60)
  // Two hidden minutes and one visible make 18:08. The stamp is set before the request, so it
  // moves on without an answer.
  expect(container.textContent).toContain(watermarkStamp(new Date(2026, 2, 2, 18, 8)))

  auth.current = { token: null, user: null }
  rerender(<CaptureGuard />)
  expect(container.textContent).toBe('')
  expect(setContentProtection).toHaveBeenLastCalledWith(false)
})

/**
 * An output element has the role status, by which the test finds the current path.
 */
const Path = () => <output>{useLocation().pathname}</output>

test.each([
  ['a pupil', {}, '请家长在「家长端 · 积分」页充值', false],
  ['an operator who is no parent', { isAdmin: true }, '已学内容与作答记录不受影响', false],
  ['a parent', { isParent: true }, '已学内容与作答记录不受影响', true],
])('credits that ran out, told to %s', (_name, roles, hint, mayRecharge) => {
  auth.current = roles
  render(
    <HashRouter>
      <CreditsGate />
      <Path />
    </HashRouter>,
  )
  act(() => creditsGateListener.current!({ balance: -12.5, message: '第一次' }))
  vi.advanceTimersByTime(100)
  // Only 100 ms after the first notice, so the first text must stay.
  act(() => creditsGateListener.current!({ balance: null, message: '同时' }))
  const gate = screen.getByRole('alertdialog', { name: '积分不足' })
  expect(gate.textContent).toContain('第一次当前余额:-12.5')
  expect(gate.textContent).toContain(hint)
  // Now 400 ms have passed since the accepted notice, so the next one replaces it.
  vi.advanceTimersByTime(300)
  act(() => creditsGateListener.current!({ balance: null, message: '后来' }))
  expect(gate.textContent).toContain('后来当前余额:为负')

  const recharge = screen.queryByText('去充值')
  expect(recharge !== null).toBe(mayRecharge)
  fireEvent.click(recharge ?? screen.getByText('知道了'))
  expect(screen.queryByRole('alertdialog')).toBeNull()
  expect(screen.getByRole('status').textContent).toBe(mayRecharge ? '/parent/credits' : '/')
})
