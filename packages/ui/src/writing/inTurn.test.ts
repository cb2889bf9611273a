/*
 * Checks with fake timers that a save queued behind an unending one is still held at 5 seconds,
 * and has run once the 30-second wait is over.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { inTurn } from './inTurn.ts'

test('a save waits for the one before it, but not for one that never ends', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const later = vi.fn(async () => 'saved')
  void inTurn('paper', () => new Promise(() => {}))
  const saved = inTurn('paper', later)
  await vi.advanceTimersByTimeAsync(5000)
  expect(later).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await saved).toBe('saved')
})
