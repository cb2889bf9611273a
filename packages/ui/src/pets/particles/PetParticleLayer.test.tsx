// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type ParticleHandle, PetParticleLayer } from './PetParticleLayer.tsx'
import { ParticleField } from './particleField.ts'

/** How many particles the last frame drew. */
let drawn = 0
let frames = 0
beforeEach(() => {
  vi.useFakeTimers()
  const counting: Record<string | symbol, () => void> = {
    clearRect: () => {
      drawn = 0
      frames++
    },
    save: () => drawn++,
  }
  const pen = new Proxy({}, { get: (_, name) => counting[name] ?? (() => {}) })
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(pen as never)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

function setHidden(isHidden: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('frames run only while particles live and the page is seen', () => {
  const handle = createRef<ParticleHandle>()
  const { unmount } = render(<PetParticleLayer size={96} handleRef={handle} lowPower />)
  handle.current?.burst('heart', { count: 70 })
  setHidden(true)
  handle.current?.burst('star')
  expect(vi.getTimerCount()).toBe(0)
  setHidden(false)
  vi.advanceTimersToNextFrame()
  expect(drawn).toBe(70)
  handle.current?.burst('confetti')
  vi.advanceTimersToNextFrame()
  expect(drawn).toBe(80)
  vi.advanceTimersByTime(1900)
  expect([drawn, vi.getTimerCount()]).toEqual([0, 0])

  handle.current?.burst('zzz')
  unmount()
  expect([handle.current, vi.getTimerCount()]).toEqual([null, 0])
})

test('a stream that never ends takes few frames, until something else flies', () => {
  const handle = createRef<ParticleHandle>()
  render(<PetParticleLayer size={96} handleRef={handle} />)
  const framesIn = (ms: number) => {
    const before = frames
    vi.advanceTimersByTime(ms)
    return frames - before
  }
  handle.current?.burst('sparkle', { isAmbient: true })
  expect(framesIn(800)).toBeLessThan(10)
  handle.current?.burst('heart')
  expect(framesIn(800)).toBeGreaterThan(40)
})

test('a sleep letter rises straight up, and its record is used again', () => {
  const field = new ParticleField(100, 160)
  field.burst('zzz')
  const [letter] = field.live
  expect(field.live).toMatchObject([{ vx: expect.closeTo(0), ttl: 2100 }])
  expect(letter?.vy).toBeLessThan(0)
  field.advance(2100)
  field.burst('crumb', { count: 1 })
  expect(field.live[0]).toBe(letter)
})
