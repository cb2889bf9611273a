import { ellipseHalfWidth, type PetBodyGeometry } from '../data/bodies.ts'
import { fourPointStar } from './effects.ts'
import { CREAM, edged, GOLD, GOLD_EDGE, WHITE } from './gearColours.ts'
import { circle, inkedLine, line, n1, shape } from './markup.ts'

export function paintOutfitAccessory(body: PetBodyGeometry, key: string, tone: string) {
  const a = body.hb?.wTop ?? 0.98 * ellipseHalfWidth(body, body.cy + 4)
  const o = body.hb?.wBot ?? 0.94 * ellipseHalfWidth(body, body.cy + 19)
  const s = body.hb?.top ?? body.cy + 2
  const i = body.hb?.bot ?? body.cy + 22
  const garment = (top: number, wide: number, neckline: number, low: number, hem: number, edge: string) =>
    shape(
      `M${n1(60 - wide)} ${n1(top)} Q60 ${n1(s + neckline)} ${n1(60 + wide)} ${n1(top)} L${n1(60 + low)} ${n1(i)} Q60 ${n1(i + hem)} ${n1(60 - low)} ${n1(i)}Z`,
      edged(tone, edge, 2.4),
    )
  /** folds of cloth: shade on the right, light on the left */
  const folds =
    shape(
      `M${n1(60 + 0.6 * a)} ${n1(s + 2.6)} L${n1(60 + a)} ${n1(s)} L${n1(60 + o)} ${n1(i)} L${n1(60 + 0.6 * o)} ${n1(i + 3)} Q${n1(60 + 0.78 * a)} ${n1((s + i) / 2)} ${n1(60 + 0.6 * a)} ${n1(s + 2.6)}Z`,
      { fill: '#1B1730', opacity: 0.14 },
    ) + line(`M${n1(60 - 0.8 * a)} ${n1(s + 4)} L${n1(60 - 0.8 * o)} ${n1(i - 1)}`, WHITE, 2.2, 0.22)
  if (key === 'scholar') {
    const lapel = (side: number) =>
      line(`M${n1(60 + side * 0.5 * a)} ${n1(s + 3)} q${n1(-side * 0.5 * a)} 7 0 12`, WHITE, 1.7, 0.45)
    /** one edge of the collar, crossing over the other */
    const collar = (side: number, end: number, drop: number) =>
      inkedLine(
        `M${n1(60 + side * 0.5 * a)} ${n1(s + 3.6)} L${n1(60 + end * a)} ${n1(s + drop)}`,
        '#2B3157',
        4.4,
        CREAM,
        2.6,
      )
    const waist = s + 0.66 * (i - s)
    const girth = 0.97 * (a + 0.66 * (o - a))
    const sash = `M${n1(60 - girth)} ${n1(waist)} Q60 ${n1(waist + 7)} ${n1(60 + girth)} ${n1(waist)}`
    return [
      garment(s, a, 9, o, 8, '#2B3157'),
      folds,
      line(`M60 ${n1(s + 5)}V${n1(i + 5)}`, WHITE, 1.5, 0.35),
      lapel(-1),
      lapel(1),
      collar(1, -0.1, 10.4),
      collar(-1, 0.16, 11.6),
      inkedLine(sash, '#2B3157', 4.6, GOLD, 2.6),
      circle(60, n1(waist + 3.6), 2.5, edged('#FFF1BF', '#2B3157', 1.2)),
    ]
  }
  if (key === 'explorer') {
    const hem = `M${n1(60 - 0.96 * o)} ${n1(i - 2.6)} Q60 ${n1(i + 5.6)} ${n1(60 + 0.96 * o)} ${n1(i - 2.6)}`
    return [
      garment(s - 1, 1.06 * a, 11, 1.04 * o, 9, '#1E5C48'),
      folds,
      line(hem, CREAM, 1.2, 0.6, "stroke-dasharray='2.6 2.8'"),
      line(`M60 ${n1(s + 6)} V${n1(i + 3)}`, '#1E5C48', 1.5, 0.5),
      line(`M${n1(60 - 0.62 * a)} ${n1(s + 2)} q${n1(0.62 * a)} 8 ${n1(1.24 * a)} 0`, CREAM, 2.2, 0.8),
      circle(60, n1(s + 6.4), 2.7, edged(GOLD, GOLD_EDGE, 1.4)),
      shape(`M${n1(60 + 0.34 * o)} ${n1(i - 2)} l2.6 6.4 h-5.2Z`, edged(GOLD, GOLD_EDGE, 1.4)),
    ]
  }
  const sparkle = (x: number, y: number, r: number) =>
    shape(fourPointStar(60 + x * a, s + y, r, 0.4), { fill: '#FFF6DD', opacity: 0.9 })
  const neckline = `M${n1(60 - 0.7 * a)} ${n1(s + 2.6)} Q60 ${n1(s + 8.4)} ${n1(60 + 0.7 * a)} ${n1(s + 2.6)}`
  return [
    garment(s, a, 8, o, 7, GOLD_EDGE),
    folds,
    inkedLine(neckline, GOLD_EDGE, 4.2, '#FFE9A8', 2.4),
    sparkle(0, 12, 4.2),
    sparkle(-0.52, 19, 2.6),
    sparkle(0.52, 18, 2.3),
  ]
}
