// @vitest-environment jsdom
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError } from '#service/apiError.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { cachedQuery, resetQueryCache } from '#service/queryCache.ts'
import { useAsyncData } from './useAsyncData.ts'

beforeEach(() => {
  resetQueryCache()
  vi.useRealTimers()
})

/** A loader whose answers are given by hand, in any order. */
function manualLoader() {
  const calls: { resolve: (value: string) => void; reject: (error: Error) => void }[] = []
  const load = () => new Promise<string>((resolve, reject) => calls.push({ resolve, reject }))
  return { calls, load }
}

const comeBack = () => act(async () => void window.dispatchEvent(new Event('focus')))

/** A page that was open when its day ended. */
async function openOvernight(load: () => Promise<string>) {
  const { result } = renderHook(() => useAsyncData(load, [], 'quests'))
  await waitFor(() => expect(result.current.loading).toBe(false))
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  await comeBack()
  expect(load).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(86_400_000)
  return result
}

test('a fresh cache entry is there in the first frame and nothing is requested', async () => {
  await cachedQuery('wallet', async () => 'old')
  const load = vi.fn(async () => 'new')
  const { result } = renderHook(() => useAsyncData(load, [], 'wallet'))
  expect(result.current).toMatchObject({ data: 'old', loading: false, initialLoading: false })
  expect(load).not.toHaveBeenCalled()
})

test('a stale cache entry is loaded again', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await cachedQuery('wallet', async () => 'old')
  vi.advanceTimersByTime(61_000)
  const { result } = renderHook(() => useAsyncData(async () => 'new', [], 'wallet'))
  expect(result.current.initialLoading).toBe(true)
  await waitFor(() => expect(result.current.data).toBe('new'))
})

test.each([
  ['the network is there', new TypeError('Failed to fetch')],
  ['the sign-in is renewed', new ApiError(401, { message: '登录已过期' })],
])('whoever comes back on another day finds it loaded anew, past the cache, once %s', async (_when, failure) => {
  let answer = 'of yesterday'
  const load = vi.fn(async () => answer)
  const result = await openOvernight(load)
  answer = 'of today'
  load.mockRejectedValueOnce(failure)
  await comeBack()
  expect(result.current).toMatchObject({ data: 'of yesterday', error: null })
  await act(async () => void vi.advanceTimersByTime(10_000))
  expect(result.current).toMatchObject({ data: 'of today', loading: false })
})

test('a refresh waits for the load that is under way', async () => {
  const { calls, load } = manualLoader()
  const { result } = renderHook(() => useAsyncData(load))
  const refreshed = result.current.refresh().then(() => result.current.data)
  await act(async () => calls[0].resolve('newest'))
  expect([await refreshed, calls.length]).toEqual(['newest', 1])
})

test('a night without a connection is asked through less and less often', async () => {
  const load = vi.fn(async () => 'of yesterday')
  await openOvernight(load)
  load.mockClear()
  load.mockRejectedValue(new TypeError('Failed to fetch'))
  await comeBack()
  for (let second = 0; second < 3600; second += 5) await act(async () => void vi.advanceTimersByTime(5000))
  expect(load).toHaveBeenCalledTimes(10)
})

test('a load that is refused on another day is told and not repeated', async () => {
  const load = vi.fn(async () => 'of yesterday')
  const result = await openOvernight(load)
  load.mockRejectedValue(new ApiError(403, { message: '没有权限' }))
  await comeBack()
  await act(async () => void vi.advanceTimersByTime(60_000))
  expect(result.current).toMatchObject({ data: 'of yesterday', error: '没有权限', loading: false })
  expect(load).toHaveBeenCalledTimes(3)
})

test('a load that had failed before is tried once on another day, not for ever', async () => {
  const load = vi.fn(() => Promise.reject(new Error('没有权限')))
  const result = await openOvernight(load)
  expect(result.current.error).toBe('没有权限')
  await comeBack()
  await act(async () => void vi.advanceTimersByTime(60_000))
  expect(load).toHaveBeenCalledTimes(2)
})

test('reload goes past the cache, and so does every later change of what is shown', async () => {
  await cachedQuery('wallet:1', async () => 'cached 1')
  await cachedQuery('wallet:2', async () => 'cached 2')
  const { result, rerender } = renderHook(({ id }) => useAsyncData(async () => `loaded ${id}`, [id], `wallet:${id}`), {
    initialProps: { id: 1 },
  })
  const { reload } = result.current
  act(reload)
  await waitFor(() => expect(result.current.data).toBe('loaded 1'))
  rerender({ id: 2 })
  await waitFor(() => expect(result.current.data).toBe('loaded 2'))
  expect(result.current.reload).toBe(reload)
})

test('a failed reload keeps the data and tells the error, which the next load clears', async () => {
  const { calls, load } = manualLoader()
  const { result } = renderHook(() => useAsyncData(load))
  await act(async () => calls[0].resolve('first'))
  act(result.current.reload)
  expect(result.current).toMatchObject({ data: 'first', loading: true, initialLoading: false })
  await act(async () => calls[1].reject(new Error('余额读取失败')))
  expect(result.current).toMatchObject({ data: 'first', error: '余额读取失败', loading: false })
  act(result.current.reload)
  expect(result.current.error).toBeNull()
})

test('a failure without a message is still a failure', async () => {
  const { result } = renderHook(() => useAsyncData(() => Promise.reject(new Error(''))))
  await waitFor(() => expect(result.current.error).toBeTruthy())
})

test('an answer for what is no longer shown is dropped', async () => {
  const { calls, load } = manualLoader()
  const { result, rerender } = renderHook(({ day }) => useAsyncData(load, [day]), { initialProps: { day: 1 } })
  rerender({ day: 2 })
  await act(async () => calls[1].resolve('day 2'))
  await act(async () => calls[0].resolve('day 1'))
  expect(result.current.data).toBe('day 2')
})

test('loads again once when the connection returns', async () => {
  const load = vi.fn(async () => 'data')
  const { result } = renderHook(() => useAsyncData(load))
  await waitFor(() => expect(result.current.loading).toBe(false))
  act(() => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await waitFor(() => expect(result.current.loading).toBe(false))
  expect(load).toHaveBeenCalledTimes(2)
})
