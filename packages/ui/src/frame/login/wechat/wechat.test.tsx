// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as api from '#service/api/wechatLoginApi.ts'
import { AuthProvider } from '#service/session.tsx'
import { useWechatLogin } from './useWechatLogin.ts'
import { reportsReady, validityText } from './wechatScan.ts'

// Without a factory the functions of the module become mocks that return undefined, so each one
// used needs an answer set.
vi.mock('#service/api/wechatLoginApi.ts')
const poll = vi.mocked(api.pollWechatQr)
const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthProvider>
    <MemoryRouter>{children}</MemoryRouter>
  </AuthProvider>
)

beforeEach(() => {
  vi.useFakeTimers()
  // The reset also drops the call count and unused one-time answers, so the counts below hold for
  // one test alone.
  poll.mockReset().mockResolvedValue({ status: 'waiting' })
  vi.mocked(api.getWechatLoginStatus).mockResolvedValue({ enabled: true })
  vi.mocked(api.createWechatQr).mockResolvedValue({ state: 'q1', qrUrl: 'u', authUrl: 'a', expiresIn: 300 })
})
afterEach(() => vi.useRealTimers())

/**
 * The async variant lets promises settle between timers, which a chain of poll, answer and next
 * timer needs.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

/** The dialog with its code on screen. */
async function scanning() {
  const { result } = renderHook(() => useWechatLogin(() => {}), { wrapper })
  // Consent needs its own act: show reads it from the render it came from, and would skip fetching
  // the code if both ran in one.
  act(() => result.current.setConsent(true))
  act(() => result.current.show())
  // Lets the mocked code arrive; the first poll is timed from here.
  await pass(0)
  return result
}

test('polls 1.5 s after the code, then 2 s after each answer, through lost ones, until the phone is asked for', async () => {
  const result = await scanning()
  await pass(1499)
  expect(poll).toHaveBeenCalledTimes(0)

  let answer = (_: api.WechatQrStatus) => {}
  // Held open by hand: ten seconds pass without a second poll, because the next timer waits for
  // this answer.
  poll.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await pass(1)
  await pass(10_000)
  expect(poll).toHaveBeenCalledTimes(1)
  answer({ status: 'waiting' })
  poll.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await pass(2000)
  expect(poll).toHaveBeenCalledTimes(2)
  expect(result.current.scan.error).toBe('')

  poll.mockResolvedValueOnce({ status: 'need_phone', nickname: '青青' })
  await pass(2000)
  expect(result.current.scan).toMatchObject({ needsPhone: true, nickname: '青青' })
  // Time enough for ten more polls, yet the count stays at three, since need_phone ended them.
  await pass(20_000)
  expect(poll).toHaveBeenCalledTimes(3)
})

test('a closed dialog drops the answer on its way, and opens with a new code', async () => {
  const result = await scanning()
  let answer = (_: api.WechatQrStatus) => {}
  poll.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await pass(1500)
  act(() => result.current.close())
  // Had it been settled, this answer would have written an error into the wiped scan.
  answer({ status: 'failed' })
  await pass(5000)
  expect(result.current.scan).toMatchObject({ qr: null, error: '' })
  expect(poll).toHaveBeenCalledTimes(1)
  // Consent outlived the closing, so show fetches a code without asking again.
  act(() => result.current.show())
  await pass(0)
  expect(result.current.scan.qr?.state).toBe('q1')
})

// The confirmed row lacks the refresh token and more, so loginOfScan gives null and the sign-in
// counts as incomplete.
test.each([
  [{ status: 'confirmed', accessToken: 'a' }, '登录结果不完整，请重新扫码'],
  [{ status: 'failed' }, '登录失败，请重新扫码'],
  [{ status: 'failed', error: '已取消' }, '已取消'],
  [{ status: 'expired' }, '二维码已过期，请点击「刷新二维码」'],
])('%o ends the polling with "%s"', async (answer, text) => {
  poll.mockResolvedValue(answer)
  const result = await scanning()
  // Room for five polls, at 1.5, 3.5, 5.5, 7.5 and 9.5 s; a single call shows that the first
  // answer ended them.
  await pass(10_000)
  expect(result.current.scan.error).toBe(text)
  expect(poll).toHaveBeenCalledTimes(1)
})

test.each([
  ['confirmed', '绑定成功但登录信息不完整'],
  ['need_phone', '没有收到服务器的答复'],
])('after a lost reply to the binding, a scan that is %s decides', async (status, text) => {
  poll.mockResolvedValue({ status: 'need_phone' })
  // The shared setup doesn't reset this mock, so it is done here for the count at the end.
  const bind = vi.mocked(api.bindWechat).mockReset().mockRejectedValue(new TypeError('Failed to fetch'))
  const result = await scanning()
  // The first poll answers need_phone and stops the polling, so the status set below is seen only
  // by the poll inside bind.
  await pass(1500)
  act(() => result.current.change({ phone: '13800138000', code: '123456' }))
  poll.mockResolvedValue({ status })
  await act(() => result.current.bind())
  expect(result.current.scan.error).toContain(text)
  expect(bind).toHaveBeenCalledOnce()
})

/**
 * The same content counts only as JSON text from the exact origin: a longer host name, broken JSON
 * and a ready-made object are each refused.
 */
const ready = '{"type":"status","status":"wxReady"}'
test.each([
  ['https://open.weixin.qq.com', ready, true],
  ['https://open.weixin.qq.com.example', ready, false],
  ['https://open.weixin.qq.com', '{"type":"status","status":"other"}', false],
  ['https://open.weixin.qq.com', '{', false],
  ['https://open.weixin.qq.com', { type: 'status', status: 'wxReady' }, false],
])('a message from %s saying %o counts: %s', (origin, data, counts) => {
  expect(reportsReady({ origin, data })).toBe(counts)
})

// Minutes round up: 90 s is 1.5 and reads as 2, 30 s reads as 1. At 0 the code is expired, and
// loading no longer matters.
test.each([
  [90, true, '二维码 2 分钟内有效'],
  [30, false, '二维码 1 分钟内有效 · 正在加载…'],
  [0, false, '二维码已失效，请刷新'],
])('%s seconds of validity', (seconds, loaded, text) => expect(validityText(seconds, loaded)).toBe(text))
