/*
 * Turns a mood into a few small SVG marks set around the pet. Each path helper builds one mark
 * from a position and a size and returns it as markup, and paintMoodEffects places and fades them
 * at fixed points of the 120-wide box. The star outline is plain path data, so the star glasses
 * draw with it too.
 */
import type { PetMood } from '../data/moods.ts'
import { circle, line, n1, shape } from './markup.ts'

const DROP = '#7FC6F0'
const SLEEP = '#8E7BC8'
const HEART = '#FF7E96'
const DIRT = '#8A7355'
const SPARKLE = '#FFD86B'
const BOREDOM = '#9A93B8'

/** A star with four points; `inner` tells how far its waist lies out. */
export function fourPointStar(x: number, y: number, r: number, inner: number) {
  // The waist corners lie s out on both axes: r 4.2 and inner 0.32 give about 1.3. At 0.5 they
  // would fall on the straight edges between the tips and leave a plain diamond.
  const s = inner * r
  const corners = [
    [x, y - r],
    [x + s, y - s],
    [x + r, y],
    [x + s, y + s],
    [x, y + r],
    [x - s, y + s],
    [x - r, y],
    [x - s, y - s],
  ]
  return `M${corners.map((corner) => corner.map(n1).join(' ')).join('L')}Z`
}

export const sparklePath = (x: number, y: number, r: number, fill = SPARKLE, opacity?: number) =>
  shape(fourPointStar(x, y, r, 0.32), { fill, opacity })

export const zzzPath = (x: number, y: number, k: number, opacity?: number) =>
  line(
    `M${x} ${y} h${n1(4.4 * k)} l${n1(-4.4 * k)} ${n1(5.2 * k)} h${n1(4.4 * k)}`,
    SLEEP,
    Number(n1(1.5 * k)),
    opacity,
  )

export const dropPath = (x: number, y: number, k: number, fill = DROP) =>
  shape(
    `M${x} ${n1(y - 3.4 * k)} q${n1(2.6 * k)} ${n1(3.4 * k)} 0 ${n1(5.6 * k)} q${n1(-2.6 * k)} ${n1(-2.2 * k)} 0 ${n1(-5.6 * k)}Z`,
    { fill, stroke: '#3F8FC6', width: 0.5 },
  )

/**
 * Both halves reuse the same rounded foot and dip, so they meet exactly. For y 56 and k 0.66 the
 * foot is at 58.2 and the dip at 54.9.
 */
export function heartPath(x: number, y: number, k: number) {
  const [foot, low, high, dip] = [3.4, -0.4, -4.2, -1.6].map((dy) => n1(y + dy * k))
  const [wideL, narrowL, narrowR, wideR] = [-4.6, -1.8, 1.8, 4.6].map((dx) => n1(x + dx * k))
  return shape(
    `M${x} ${foot} C${wideL} ${low} ${narrowL} ${high} ${x} ${dip} C${narrowR} ${high} ${wideR} ${low} ${x} ${foot}Z`,
    { fill: HEART },
  )
}

/** The small marks around the pet that tell its mood. */
export function paintMoodEffects(mood: PetMood): string[] {
  switch (mood) {
    case 'sleepy':
      return [zzzPath(84, 30, 0.82, 0.5), zzzPath(90.5, 19, 1.02, 0.72), zzzPath(98.5, 6.5, 1.28, 0.92)]
    case 'sick':
      return [dropPath(37, 44, 1), dropPath(81, 44, 1), line('M33 32 q4 -3.4 8 0', DROP, 1.5, 0.8)]
    case 'dirty':
      return [
        circle(33, 63, 1.5, { fill: DIRT, opacity: 0.72 }),
        circle(36.4, 67.4, 1.1, { fill: DIRT, opacity: 0.62 }),
        circle(32.2, 70.2, 1.35, { fill: DIRT, opacity: 0.68 }),
        dropPath(80, 44, 1.05),
      ]
    case 'hungry':
      // Passing undefined as the fill keeps the sparkle's default colour while still setting an
      // opacity.
      return [
        dropPath(66.4, 72, 0.85),
        sparklePath(95, 44, 3.4, undefined, 0.8),
        sparklePath(26, 47, 2.4, undefined, 0.6),
      ]
    case 'bored':
      return [0.7, 0.55, 0.4].map((opacity, i) => circle(86 + 6 * i, 28, 1.5, { fill: BOREDOM, opacity }))
    case 'clingy':
      return [heartPath(97, 40, 1), heartPath(24.5, 56, 0.66)]
    case 'happy':
      return [
        sparklePath(95.5, 49, 4.2, undefined, 0.92),
        sparklePath(101.5, 36, 2.5, undefined, 0.72),
        sparklePath(24, 52, 3, undefined, 0.62),
      ]
    default:
      return []
  }
}
