import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cachedQuery, prefetchQuery, readCachedQuery, resetQueryCache } from './queryCache.ts'

beforeEach(() => {
  vi.useFakeTimers()
  resetQueryCache()
})
afterEach(() => {
  vi.useRealTimers()
})

/** A loader whose answers come when the test says so. */
function controlledLoader() {
  const loads: { resolve: (value: unknown) => void; reject: (error: Error) => void }[] = []
  const loader = vi.fn(() => new Promise<unknown>((resolve, reject) => loads.push({ resolve, reject })))
  return { loader, loads }
}

test('answers for a minute, then loads again', async () => {
  const loader = vi.fn(async () => 'a')
  await cachedQuery('k', loader)
  vi.advanceTimersByTime(59_000)
  expect(await cachedQuery('k', loader)).toBe('a')
  expect(loader).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(2_000)
  expect(readCachedQuery('k')).toBeNull()
  await cachedQuery('k', loader)
  expect(loader).toHaveBeenCalledTimes(2)
})

test('shares a load under way; neither null nor a failure is kept', async () => {
  const { loader, loads } = controlledLoader()
  const both = [cachedQuery('k', loader), cachedQuery('k', loader)]
  expect(loader).toHaveBeenCalledTimes(1)
  loads[0].resolve(null)
  expect(await Promise.all(both)).toEqual([null, null])

  const failing = cachedQuery('k', loader)
  loads[1].reject(new Error('lost'))
  await expect(failing).rejects.toThrow('lost')
  const throwing = cachedQuery('k', () => {
    throw new Error('at once')
  })
  await expect(throwing).rejects.toThrow('at once')
  void cachedQuery('k', loader)
  expect(loader).toHaveBeenCalledTimes(3)
})

test('only the newest load may store, whichever ends last', async () => {
  const { loader, loads } = controlledLoader()
  const older = cachedQuery('k', loader)
  const newer = cachedQuery('k', loader, undefined, { force: true })
  loads[1].resolve('new')
  expect(await newer).toBe('new')
  loads[0].resolve('old')
  expect(await older).toBe('old')
  expect(readCachedQuery('k')).toBe('new')
})

test.each([
  ['before the next user asks', false],
  ['while the next user waits', true],
])('a load from before a sign-out leaves nothing: it ends %s', async (_name, nextAsks) => {
  const { loader, loads } = controlledLoader()
  const former = cachedQuery('shell:unread', loader)
  resetQueryCache()
  const next = nextAsks ? cachedQuery('shell:unread', loader) : null
  loads[0].resolve('former')
  await former
  expect(readCachedQuery('shell:unread')).toBeNull()
  if (next) {
    expect(cachedQuery('shell:unread', loader)).toBe(next)
    loads[1].resolve('next')
    await next
    expect(readCachedQuery('shell:unread')).toBe('next')
  }
})

test('idle prefetches start together, later ones wait for their own batch, a sign-out cancels them', async () => {
  const started: string[] = []
  const load = (name: string) => async () => {
    started.push(name)
    if (name === 'b') prefetchQuery('d', load('d'), undefined, 'idle')
    throw new Error('ignored')
  }
  for (const name of ['a', 'b', 'c']) prefetchQuery(name, load(name), undefined, 'idle')
  vi.advanceTimersByTime(119)
  expect(started).toEqual([])
  vi.advanceTimersByTime(1)
  expect(started).toEqual(['a', 'b', 'c'])
  vi.advanceTimersByTime(119)
  expect(started).toHaveLength(3)
  resetQueryCache()
  vi.advanceTimersByTime(1000)
  expect(started).toHaveLength(3)
})
