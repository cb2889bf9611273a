// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { useHabitNote } from './useHabitNote.ts'

const load = vi.spyOn(examPapersApi, 'habit')
const save = vi.spyOn(examPapersApi, 'saveHabit')
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  load.mockResolvedValue({ habit: '先拍正面', savedAt: null, max: 10 })
  save.mockImplementation(async (_, habit) => ({ habit, savedAt: '2025-03-01T08:00:00Z' }))
})
afterEach(() => void vi.useRealTimers())

const settle = () => act(() => vi.advanceTimersByTimeAsync(0))
async function open(studentId = 'a') {
  const hook = renderHook(({ id }) => useHabitNote(id), { initialProps: { id: studentId } })
  await settle()
  return hook
}

test('saves once, 800 ms after the last key, and not what is already saved', async () => {
  const { result } = await open()
  expect(result.current).toMatchObject({ habit: '先拍正面', max: 10, phase: 'idle' })
  act(() => result.current.onChange('abc'))
  await act(() => vi.advanceTimersByTimeAsync(700))
  act(() => result.current.onChange('abc '))
  await act(() => vi.advanceTimersByTimeAsync(799))
  expect(save).not.toHaveBeenCalled()
  await act(() => vi.advanceTimersByTimeAsync(1))
  expect(save.mock.calls).toEqual([['a', 'abc ']])
  expect(result.current).toMatchObject({ phase: 'saved', savedAt: '2025-03-01T08:00:00Z' })

  act(() => result.current.onChange('abc'))
  await act(() => vi.advanceTimersByTimeAsync(800))
  expect(save).toHaveBeenCalledOnce()
})

test('keeps no more than the allowed characters', async () => {
  const { result } = await open()
  act(() => result.current.onChange('x'.repeat(30)))
  expect(result.current.habit).toHaveLength(10)
})

test('what was typed for one pupil never reaches the next one', async () => {
  const { result, rerender } = await open()
  act(() => result.current.onChange('给甲的'))
  load.mockResolvedValue({ habit: '给乙的' })
  rerender({ id: 'b' })
  await act(() => vi.advanceTimersByTimeAsync(2000))
  expect(save.mock.calls).toEqual([['a', '给甲的']])
  expect(result.current.habit).toBe('给乙的')
})

test('a note that arrives late doesn’t wipe what was typed meanwhile', async () => {
  const hook = renderHook(() => useHabitNote('a'))
  act(() => hook.result.current.onChange('新的'))
  await settle()
  expect(hook.result.current.habit).toBe('新的')
})

test('a failed save tells why, and flush tries again', async () => {
  const { result } = await open()
  save.mockRejectedValueOnce('offline')
  act(() => result.current.onChange('abc'))
  await act(() => result.current.flush())
  expect(result.current).toMatchObject({ phase: 'error', error: '没能记住，稍后再试' })
  await act(() => result.current.flush())
  expect(result.current.phase).toBe('saved')
})

test('a change that is taken back while it is being saved is saved again', async () => {
  const { result } = await open()
  save.mockImplementation((_, habit) => new Promise((resolve) => setTimeout(resolve, 3000, { habit })))
  act(() => result.current.onChange('abc'))
  await act(() => vi.advanceTimersByTimeAsync(1000))
  act(() => result.current.onChange('先拍正面'))
  await act(() => vi.advanceTimersByTimeAsync(5000))
  expect(save.mock.calls.map(([, habit]) => habit)).toEqual(['abc', '先拍正面'])
})

test('flush waits for a save that is under way', async () => {
  const { result } = await open()
  save.mockImplementation((_, habit) => new Promise((resolve) => setTimeout(resolve, 3000, { habit })))
  act(() => result.current.onChange('abc'))
  await act(() => vi.advanceTimersByTimeAsync(1000))
  const done = vi.fn()
  void result.current.flush().then(done)
  await act(() => vi.advanceTimersByTimeAsync(1000))
  expect(done).not.toHaveBeenCalled()
  await act(() => vi.advanceTimersByTimeAsync(2000))
  expect(done).toHaveBeenCalledOnce()
  expect(save).toHaveBeenCalledOnce()
})
