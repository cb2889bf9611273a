/*
 * Checks the arithmetic behind the navigation's movements by calling plain functions with fixed
 * numbers, without a page or a clock. The spring is stepped by hand until it rests, and the menu's
 * state is passed on from call to call.
 */
import { expect, test } from 'vitest'
import { dockGeometry, dockMagnification } from './dockShape.ts'
import { MEGA_CLOSED, megaClick, megaHover } from './megaState.ts'
import { pillTransform, resting, stepPill } from './pillSpring.ts'
import { rollingSlots } from './rolling.ts'

test('the pill stretches by at most 1.3 on its way and comes to rest exactly at its target', () => {
  const target = { y: 600, h: 28 }
  let pill = resting({ y: 0, h: 28 })
  let longest = 1
  let steps = 0
  // The loop can end because stepPill returns the target itself, with zero speeds, once the pill
  // is slow and close enough.
  while (pill.y !== target.y || pill.vy !== 0) {
    // A window that was hidden for a while makes no jump.
    pill = stepPill(pill, target, steps === 0 ? 20 : 1 / 120)
    longest = Math.max(longest, Number(pillTransform(pill).match(/, ([\d.]+)\)$/)?.[1]))
    steps += 1
    expect(steps).toBeLessThan(400)
  }
  expect(longest).toBe(1.3)
  expect(pillTransform(pill)).toBe('translate3d(0, 600.0000px, 0) scale(1.0000, 1.0000)')
  // The stretch is capped: 0.00042 * 4000 is 1.68, cut to 0.3, so the height grows to 1.3 and the
  // width shrinks to 1 - 0.42 * 0.3 = 0.874.
  expect(pillTransform({ y: 5, h: 28, vy: -4000, vh: 0 })).toContain('scale(0.8740, 1.3000)')
})

test.each([
  [0, 1],
  [40, 0.32],
  [92, 0],
  [200, 0],
])('an icon %s pixels from the pointer swells by %s', (distance, share) => {
  expect(dockMagnification(distance)).toBe(share)
})

test('icons grow and come out as far as there is room', () => {
  expect(dockGeometry({ icon: 18, entry: 44, beside: 33, track: 44 })).toMatchObject({ peak: 2.4, out: 14 })
  const tight = dockGeometry({ icon: 18, entry: 36, beside: 0, track: 36 })
  expect(tight).toMatchObject({ peak: 35.5 / 18, out: 0 })
})

test('a group opened by pointing at it stays open at the first click and closes at the second', () => {
  const pointed = megaHover(MEGA_CLOSED, 'a')
  const kept = megaClick(pointed, 'a')
  expect(kept.open).toBe('a')
  expect(megaHover(kept, 'a')).toBe(kept)
  expect(megaClick(kept, 'a')).toEqual(MEGA_CLOSED)
  expect(megaClick(megaClick(MEGA_CLOSED, 'b'), 'b')).toEqual(MEGA_CLOSED)
  expect(megaClick(pointed, 'b').open).toBe('b')
})

// '99+' is cut to its last two characters, '9+', and '9' is padded to ' 9', whose blank becomes
// ''. With no old text a character stands under itself.
test.each([
  ['10', '9', ['', '9']],
  ['99', '99+', ['9', '+']],
  ['7', null, ['7']],
])('digits stand under digits from the right: %s over %s', (text, old, under) => {
  expect(rollingSlots(text, old).map(({ from }) => from)).toEqual(under)
})
