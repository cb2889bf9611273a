import { expect, test } from 'vitest'
import { angleDistance, hitEntry, layOutRing } from './ringGeometry.ts'

const SEVEN = Array.from({ length: 7 }, (_, id) => ({ id }))

test.each([
  [350, 10, 20],
  [460, -180, 80],
  [-180, 460, 80],
])('%d° and %d° lie %d° apart', (a, b, distance) => {
  expect(angleDistance(a, b)).toBe(distance)
})

test.each([
  [1180, 740, 1280, 48, 187, 164],
  [1240, 420, 1280, 48, 187, 122],
  [300, 700, 390, 38, 148.5, 164],
])('the ring around %d, %d in a window %d wide', (x, y, width, size, radius, firstAngle) => {
  const ring = layOutRing(SEVEN, { x, y }, width, 840)
  expect([ring.size, ring.radius, ring.entries[0].angle]).toEqual([size, expect.closeTo(radius), firstAngle])
})

test.each([
  [100, 100],
  [100, 740],
  [1180, 100],
  [1180, 740],
])('around %d, %d a held pointer hits what it lies on', (x, y) => {
  const { entries } = layOutRing(SEVEN, { x, y }, 1280, 840)
  const hit = (at: { x: number; y: number }) => hitEntry(entries, { x, y }, at)?.id
  expect(entries.map(hit)).toEqual([0, 1, 2, 3, 4, 5, 6])
  const { dx, dy } = entries[3]
  expect([hit({ x: x - dx / 10, y: y - dy / 10 }), hit({ x: x + dx, y: y + dy })]).toEqual([undefined, undefined])
})
