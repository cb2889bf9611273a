// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { playSound } from '../sound/playSound.ts'
import { ResultButton, type ResultButtonProps } from './ResultButton.tsx'

// Replaced so that a test can ask which sound was chosen.
vi.mock('../sound/playSound.ts', () => ({ playSound: vi.fn() }))

const calls = { onDone: vi.fn(), onWrong: vi.fn(), onError: vi.fn() }
beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers()
  // jsdom lays nothing out and measures every element as zero, which the hook takes for "no size",
  // and then no stage would show. 96 by 36 gives the button a width to shrink from.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue({ width: 96, height: 36 } as DOMRect)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

/**
 * The async form lets awaited promises settle between timers, and `act` applies the state changes
 * they cause.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const button = () => screen.getByRole('button')
const wrap = () => button().parentElement!.className
/**
 * The pass of 0 ms lets the result of `onRun` reach the hook before a test starts to count time.
 */
async function press(onRun: ResultButtonProps['onRun']) {
  const view = render(
    <ResultButton onRun={onRun} {...calls}>
      提交
    </ResultButton>,
  )
  fireEvent.click(button())
  await pass(0)
  return view
}

test('a quick success still spins for 320 ms, then celebrates for 720 and grows back', async () => {
  const run = vi.fn()
  await press(run)
  await pass(319)
  expect(wrap()).toBe('tk-wrap is-run')
  // The circle is as wide as the button is high, hence 36.
  expect(button().style.width).toBe('36px')
  await pass(1)
  expect(wrap()).toBe('tk-wrap is-run is-ok')
  expect(playSound).toHaveBeenCalledExactlyOnceWith('submitOk')
  // Pressed while the check mark shows: the hook is still busy, so this click is dropped and the
  // count below stays at one.
  fireEvent.click(button())
  await pass(719)
  expect(calls.onDone).not.toHaveBeenCalled()
  await pass(1)
  expect(calls.onDone).toHaveBeenCalledOnce()
  expect(wrap()).toBe('tk-wrap is-back')
  // The way back takes 380 ms, and only at its end does the button take a new press.
  await pass(380)
  expect(wrap()).toBe('tk-wrap')
  expect(run).toHaveBeenCalledOnce()
  fireEvent.click(button())
  expect(run).toHaveBeenCalledTimes(2)
})

test('a wrong answer shakes for 640 ms before the follow-up', async () => {
  await press(async () => 'wrong')
  // 320 ms of spinning and 640 of shaking make 960; this stops one short.
  await pass(320 + 639)
  expect(wrap()).toContain('is-fail')
  expect(calls.onWrong).not.toHaveBeenCalled()
  await pass(1)
  expect(calls.onWrong).toHaveBeenCalledOnce()
  expect(calls.onDone).not.toHaveBeenCalled()
})

test('false stops quietly and at once', async () => {
  await press(() => false)
  // Far less than the shortest spin of 320 ms, which `false` doesn't wait for.
  await pass(100)
  expect(wrap()).toBe('tk-wrap')
  expect(playSound).not.toHaveBeenCalled()
})

test('a failure is told at once, and a second try isn’t cut short by the first one’s end', async () => {
  const error = new Error('断网了')
  let running = () => {}
  const run = vi.fn<() => unknown>(() => {
    throw error
  })
  await press(run)
  expect(calls.onError).toHaveBeenCalledExactlyOnceWith(error)
  expect(wrap()).toContain('is-fail')
  // 40 ms before the cross would end. The second press must cancel that timer, or it would send
  // the new run back to rest.
  await pass(600)
  run.mockImplementation(() => new Promise<void>((done) => (running = done)))
  // By now it has shrunk to its cross, but grows back to its full width afterwards.
  vi.mocked(Element.prototype.getBoundingClientRect).mockReturnValue({ width: 36, height: 36 } as DOMRect)
  fireEvent.click(button())
  await pass(2000)
  expect(wrap()).toBe('tk-wrap is-run')
  // The size measured at the first press is kept, although the button now measures 36.
  expect(button().parentElement!.style.width).toBe('96px')
  running()
  // The spin has already outlasted 320 ms, so the mark follows without a wait and the follow-up
  // comes 720 ms later.
  await pass(720)
  expect(calls.onDone).toHaveBeenCalledOnce()
})

test('nothing happens after the button has gone away', async () => {
  const { unmount } = await press(() => true)
  // By now the check mark shows and its timer for `onDone` is pending; unmounting has to clear it.
  await pass(400)
  unmount()
  await pass(2000)
  expect(calls.onDone).not.toHaveBeenCalled()
})

test('with reduced motion only sounds and follow-ups happen', async () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  await press(() => true)
  // No stage is ever set in this mode and no timer is awaited, so everything has happened after
  // the pass of 0 ms.
  expect(wrap()).toBe('tk-wrap')
  expect(playSound).toHaveBeenCalledWith('submitOk')
  expect(calls.onDone).toHaveBeenCalledOnce()
})
