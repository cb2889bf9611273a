// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { onPetEvent, onPetExpGrant } from '#pets/petNews.ts'
import type { PetExpGrant } from '#service/api/attemptsApi.ts'
import { flightTo } from './flight.ts'
import { PerfectBurst } from './PerfectBurst.tsx'

const grant: PetExpGrant = { granted: true, delta: 12, level: 4, exp: 80, maxed: false }
const told = { grant: vi.fn(), event: vi.fn(), close: vi.fn() }
/**
 * One stub stands for each animation; a test lands the orb by calling onfinish itself.
 */
const flight = { onfinish: null as (() => void) | null }
let forget: (() => void)[] = []

beforeEach(() => {
  vi.useFakeTimers()
  for (const each of Object.values(told)) each.mockReset()
  forget = [onPetExpGrant(told.grant), onPetEvent(told.event)]
  // jsdom has no animate of its own.
  HTMLElement.prototype.animate = vi.fn(() => flight as unknown as Animation)
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
})
afterEach(() => {
  cleanup()
  for (const stop of forget) stop()
  // The pet's button is appended outside React, so cleanup leaves it behind.
  document.body.innerHTML = ''
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * StrictMode runs mount effects twice, so timers left over from the first run or a second handover
 * would show up in the counts.
 */
const burst = (petExp?: PetExpGrant) =>
  render(
    <StrictMode>
      <PerfectBurst masteryDelta={2} evidenceScore={0} petExp={petExp} onClose={told.close} />
    </StrictMode>,
  )
/** One step a phase: the next phase sets timers of its own. */
const pass = (...steps: number[]) => {
  for (const ms of steps) act(() => vi.advanceTimersByTime(ms))
}

function showPet() {
  const button = document.createElement('button')
  button.dataset.petFab = ''
  // jsdom does no layout: without this the box is 0 by 0 and wayToPet answers null.
  button.getBoundingClientRect = () => new DOMRect(900, 700, 60, 60)
  document.body.append(button)
}

// 450 / 0.9 = 500; 1000 / 0.9 is about 1111 and is cut to 900; 100 / 0.9 is about 111 and is
// raised to 380.
test.each([
  [450, 500],
  [1000, 900],
  [100, 380],
])('a pet %d pixels away is reached in %d ms', (distance, duration) => {
  expect(flightTo(0, distance, false).duration).toBe(duration)
  // The level-up factor comes after the limits, so the longest flight takes 1035 ms.
  expect(flightTo(distance, 0, true).duration).toBeCloseTo(duration * 1.15)
})

test('experience is handed over where the orb lands, once', () => {
  showPet()
  burst({ ...grant, levelUp: true })
  pass(1180)
  expect(told.grant).not.toHaveBeenCalled()
  act(() => flight.onfinish?.())
  screen.getByText('升到 Lv4！')
  // Reading time, fade, then a rest. The fallback landing falls due within the first step and must
  // not hand over again.
  pass(1700, 480, 2000)
  expect(told.grant).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ level: 4 }))
  expect(told.event).toHaveBeenCalledExactlyOnceWith('levelup')
  expect(told.close).toHaveBeenCalledTimes(1)
})

test('with less motion the pet gets it at once, without an orb', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  showPet()
  burst(grant)
  expect(told.grant).toHaveBeenCalledTimes(1)
  expect(told.event).toHaveBeenCalledExactlyOnceWith('correct')
  pass(480)
  expect(told.close).toHaveBeenCalledTimes(1)
})

test('without a pet on the screen the burst just ends; without experience it stays longer or ends with a click', () => {
  burst(grant)
  // The missing pet is noticed only when the orb is due to fly, at 1180 ms.
  pass(1180, 480)
  expect(told.close).toHaveBeenCalledTimes(1)
  expect(told.grant).not.toHaveBeenCalled()

  cleanup()
  burst()
  // One millisecond short of the fade's end; the count still holds the first burst's close.
  pass(3600, 479)
  expect(told.close).toHaveBeenCalledTimes(1)
  pass(1)
  expect(told.close).toHaveBeenCalledTimes(2)

  cleanup()
  burst()
  // The button has no handler; its click bubbles up to the layer.
  fireEvent.click(screen.getByText('点击继续查收详细反馈 →'))
  pass(480)
  expect(told.close).toHaveBeenCalledTimes(3)
})
