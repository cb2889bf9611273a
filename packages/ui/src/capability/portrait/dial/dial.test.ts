// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import type { SkillMark } from '#service/api/skillsApi.ts'
import { dimensionOverview } from '../dimensionView.ts'
import { DialMotion } from './dialMotion.ts'
import { segmentAt } from './dialShapes.ts'
import { skillDotSpecs } from './skillDotSpecs.ts'
import { createSkillDots } from './skillDots.ts'

const onDetent = vi.fn()
const onUnwind = vi.fn()
// The two mocks are shared by every ring made here, so their calls must be cleared for the counts
// to hold per test.
beforeEach(() => vi.clearAllMocks())
const motion = (isQuiet = false) => new DialMotion({ isQuiet, onDetent, onUnwind })

/** Turns the ring with pointer 1, a degree a frame or faster. */
function drag(ring: DialMotion, degrees: number, perFrame = 1): void {
  // Starts ten degrees left of the top, so that longer drags cross 360 and exercise the wrapping
  // of the change.
  ring.press(1, 350, 0)
  for (let frame = 1; frame <= degrees / perFrame; frame += 1) ring.move(1, 350 + frame * perFrame, frame * 16.667)
}

/** Steps until the ring rests; returns the number of frames. */
function rest(ring: DialMotion, limit = 2000): number {
  // The limit turns a spring that never settles into a failure instead of an endless loop.
  for (let frame = 1; frame <= limit; frame += 1) if (!ring.step(1)) return frame
  throw new Error('the ring never rests')
}

test('the ring follows the pointer across the top, with a click every five degrees', () => {
  const ring = motion()
  drag(ring, 30)
  expect(ring.angle).toBeCloseTo(30)
  // The detent is rounded, so the clicks come at 3, 8, 13, 18, 23 and 28 degrees.
  expect(onDetent).toHaveBeenCalledTimes(6)
  // A second pointer must not move a ring that pointer 1 holds.
  ring.move(2, 90, 900)
  expect(ring.angle).toBeCloseTo(30)
})

test('let go in motion it coasts, drops whole turns, waits a second and springs back', () => {
  const ring = motion()
  // 36 whole frames of 11 degrees fit into 400, so the drag ends at 396 with a speed of about 11.
  drag(ring, 400, 11)
  ring.release(1)
  const before = ring.angle
  for (let frame = 0; frame < 20; frame += 1) ring.step(1)
  expect(ring.angle).toBeGreaterThan(before + 100)
  while (ring.mode === 'fling') ring.step(1)
  // Friction lets the ring coast roughly 170 degrees further, to about 568. That rounds to two
  // turns, so 720 is taken off and about -152 is left to spring back.
  expect(onUnwind).toHaveBeenCalledExactlyOnceWith(360 * Math.round((before + 166) / 360))
  expect(Math.abs(ring.angle)).toBeLessThanOrEqual(180)
  let held = 0
  for (; ring.mode === 'hold'; held += 1) ring.step(1)
  expect(held).toBe(60)
  rest(ring)
  expect([ring.angle, ring.mode]).toEqual([0, 'idle'])
})

test('let go at rest, or taken away by the system, it waits and springs back', () => {
  for (const end of [(ring: DialMotion) => ring.release(1), (ring: DialMotion) => ring.cancel()]) {
    const ring = motion()
    drag(ring, 40)
    // Forty moves without change shrink the smoothed speed by 0.65 each time, far below the speed
    // needed to coast, so the release goes straight to holding.
    for (let time = 700; time < 1500; time += 20) ring.move(1, 390, time)
    end(ring)
    expect(ring.mode).toBe('hold')
    expect(rest(ring)).toBeGreaterThan(60)
    expect(ring.angle).toBe(0)
  }
})

test('with less motion wanted a drag turns nothing and an arrow key is answered without waiting', () => {
  const ring = motion(true)
  drag(ring, 30)
  expect(ring.angle).toBe(0)
  ring.release(1)
  // Works off the wait that the release began, so that the nudge starts from an idle ring.
  rest(ring)
  ring.nudge(1)
  let farthest = 0
  const modes = new Set<string>()
  while (ring.step(1)) {
    farthest = Math.max(farthest, ring.angle)
    modes.add(ring.mode)
  }
  // A nudge of 1.6 loses 0.34 a frame: 1.26 + 0.92 + 0.58 + 0.24 = 3 degrees.
  expect(farthest).toBeCloseTo(3, 0)
  expect(onDetent).not.toHaveBeenCalled()
})

test('a segment ends where the next one begins, on every turn', () => {
  // A segment is 32.73 degrees wide, which puts 32.7 and 32.8 on either side of a border; -1 wraps
  // to 359 and 725 to 5.
  expect([0, 32.7, 32.8, 359.9, 360, -1, 725].map((angle) => segmentAt(angle, 11))).toEqual([0, 0, 1, 10, 0, 10, 0])
})

const { views } = dimensionOverview(
  [
    '元认知',
    '创造力',
    '执行功能',
    '理解力',
    '逻辑推理',
    '记忆力',
    '语言表达',
    '计算能力',
    '专注力',
    '阅读能力',
    '空间想象',
  ].map((name) => ({
    dimensionId: name,
    name,
    gradeScore: 60,
    assessed: true,
    confidence: 1,
    gradePoolKnown: true,
    gradeTotalCount: 0,
    gradeCoveredCount: 0,
    gradeEvidenceCount: 0,
  })),
)
const mark = (skillId: string, dominantDimensionId: string, level: number, obtainedAt = ''): SkillMark => ({
  skillId,
  name: skillId,
  level,
  dominantDimensionId,
  obtainedAt,
  difficulty: 1,
})

test('each dimension shows its six best skills, spread over its segment', () => {
  // Levels run 1, 2, 3 in turn and the months fall as the index rises, so among equal levels the
  // highest index was obtained first.
  const marks = [
    ...Array.from({ length: 9 }, (_, index) => mark(`s${index}`, '创造力', 1 + (index % 3), `2026-0${9 - index}`)),
    mark('alone', '元认知', 4),
    mark('lost', '不存在', 9),
  ]
  const specs = skillDotSpecs(marks, views)
  // The three skills of level 1 are cut off, and the one with an unknown dimension is dropped.
  // Groups follow the order in which they first appear in the marks.
  expect(specs.map(({ key }) => key)).toEqual(['s8', 's5', 's2', 's7', 's4', 's1', 'alone'])
  expect(specs[0]?.name).toBe('s8(本段共 9 项)')
  // Five gaps share the 32.73 degrees less the margin of 8, which makes 4.95 each.
  expect(specs[1].home - specs[0].home).toBeCloseTo(4.95, 2)
  expect(specs.at(-1)!.home).toBeCloseTo(360 / 22)
  expect(skillDotSpecs(null, views)).toEqual([])
})

test('dots trail behind the ring, arrive, and are found where they are', () => {
  const group = document.createElementNS('http://www.w3.org/2000/svg', 'g')
  const dots = createSkillDots(group, skillDotSpecs([mark('one', '元认知', 3), mark('two', '记忆力', 3)], views))
  const radii = () => [...group.querySelectorAll('.pt-skilldot__trail')].map((ghost) => Number(ghost.getAttribute('r')))
  dots.settle(0)
  // The first dot's home is the middle of segment 0, 180 / 11 degrees from the top on the orbit of
  // 449.
  const top = { x: 500 + 449 * Math.sin(Math.PI / 11), y: 500 - 449 * Math.cos(Math.PI / 11) }
  expect(dots.hitTest(top.x + 17, top.y)?.key).toBe('one')
  expect(dots.hitTest(top.x + 19, top.y)).toBeNull()

  // The ring jumps 40 degrees ahead, so the dots lag enough to show a trail.
  expect(dots.step(1, 40)).toBe(true)
  expect(Math.max(...radii())).toBeGreaterThan(5)
  let frames = 1
  while (dots.step(1, 40)) frames += 1
  expect(frames).toBeLessThan(60)
  expect(new Set(radii())).toEqual(new Set([0]))
  // The dot has followed the ring, so its old place must be empty.
  expect(dots.hitTest(top.x, top.y)).toBeNull()

  // A whole turn taken off both the ring and the dots moves nothing.
  dots.shift(-360)
  expect(dots.step(1, 40 - 360)).toBe(false)
  dots.destroy()
  expect(group.childElementCount).toBe(0)
})
