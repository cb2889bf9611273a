// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ExamModeGroup } from '#domain/examModes.ts'

vi.mock('#generated/examModes.shards.ts', () => ({ EXAM_MODE_SHARD_COUNT: 68, REQ_SHARD: { a: 0, a2: 0, b: 7 } }))

let loader: typeof import('./examModes.loader.ts')
beforeEach(async () => {
  vi.resetModules()
  loader = await import('./examModes.loader.ts')
})
afterEach(() => void vi.restoreAllMocks())

/** Puts a load that the test ends in the place of a shard's import. */
function hold(shard: number) {
  const ends: { arrive: (module: { GROUPS?: ExamModeGroup[] }) => void; fail: (error: Error) => void }[] = []
  loader.EXAM_MODE_SHARD_LOADERS[shard] = () => new Promise((arrive, fail) => ends.push({ arrive, fail }))
  return ends
}

const holding = (reqId: string) => ({ GROUPS: [{ reqId } as ExamModeGroup] })

function visited(): string[] {
  const ids: string[] = []
  loader.forEachExamModeGroup(({ reqId }) => ids.push(reqId))
  return ids
}

const watch = (ids: string[]) =>
  renderHook(() => ({ ready: loader.useExamModesReady(ids), settled: loader.useExamModesSettled(ids) })).result

test('callers share one load a shard, and wait for the slowest of theirs', async () => {
  const [first, second] = [hold(0), hold(7)]
  const screen = watch(['a', 'b'])
  const seen: string[][] = []
  loader.subscribeExamModes(() => seen.push(visited()))
  const done = vi.fn()
  loader.ensureExamModes(['b', 'a', 'a2', 'a']).then(done)
  loader.ensureExamModes(['a2'])
  expect([first.length, second.length]).toEqual([1, 1])

  await act(async () => second[0].arrive(holding('b')))
  expect(done).not.toHaveBeenCalled()
  expect(screen.current).toEqual({ ready: false, settled: false })

  await act(async () => first[0].arrive(holding('a')))
  expect(done).toHaveBeenCalled()
  expect(screen.current).toEqual({ ready: true, settled: true })
  expect(seen).toEqual([['b'], ['a', 'b']])

  await loader.ensureExamModes(['a', 'b'])
  expect([first.length, second.length, loader.examModesVersion()]).toEqual([1, 1, 2])
})

test('a failing shard is tried three times and no more, and nobody waits for good', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const loads = hold(7)
  const screen = watch(['b'])
  for (let call = 0; call < 4; call++) {
    await act(async () => {
      const ensured = loader.ensureExamModes(['b'])
      loads[call]?.fail(new Error('offline'))
      await ensured
    })
    expect(screen.current).toEqual({ ready: false, settled: true })
  }
  expect(logged.mock.calls.map(([line]) => line)).toEqual(
    [1, 2, 3].map((attempt) => `[examModes] 分片 7 加载失败（第 ${attempt} 次，上限 3）`),
  )
  expect([loads.length, loader.examModesVersion()]).toEqual([3, 3])
})

test('an id without a shard is ready at once, and a module without groups counts as loaded', async () => {
  expect(watch(['unknown', 'constructor']).current).toEqual({ ready: true, settled: true })
  loader.EXAM_MODE_SHARD_LOADERS[0] = async () => ({})
  await act(() => loader.ensureExamModes(['unknown', 'a']))
  expect([loader.isExamModeLoaded('a'), visited()]).toEqual([true, []])
})
