import { ellipseHalfWidth, type PetBodyGeometry } from '../data/bodies.ts'
import { CREAM, edged, GOLD, GOLD_EDGE, RED, SEAM, WHITE } from './gearColours.ts'
import { circle, inkedLine, line, n1, shape } from './markup.ts'

export function paintScarfAccessory(body: PetBodyGeometry, key: string) {
  const n = body.chest?.y ?? body.cy + 0.22 * body.ry
  const r = body.chest?.wTop ?? 0.985 * ellipseHalfWidth(body, n - 5)
  const a = body.chest?.wBot ?? 0.985 * ellipseHalfWidth(body, n + 5)
  const band = (fill: string) =>
    line(`M${n1(60 - a)} ${n1(n + 7)} Q60 ${n1(n + 3.5)} ${n1(60 + a)} ${n1(n + 7)}`, SEAM, 2.6, 0.18) +
    shape(
      `M${n1(60 - r)} ${n1(n - 5)} Q60 ${n1(n - 8.5)} ${n1(60 + r)} ${n1(n - 5)} L${n1(60 + a)} ${n1(n + 5)} Q60 ${n1(n + 1.5)} ${n1(60 - a)} ${n1(n + 5)}Z`,
      edged(fill, SEAM, 2.3),
    )
  /** where the band turns away around the neck */
  const turns = [-1, 1].map((side) =>
    shape(
      `M${n1(60 + side * r)} ${n1(n - 5)} L${n1(60 + side * a)} ${n1(n + 5)} L${n1(60 + side * 0.8 * a)} ${n1(n + 4)} Q${n1(60 + side * 0.94 * r)} ${n1(n - 0.6)} ${n1(60 + side * 0.84 * r)} ${n1(n - 5.7)}Z`,
      { fill: SEAM, opacity: 0.2 },
    ),
  )
  if (key === 'stripe') {
    const stripe = (half: number, y: number) =>
      line(`M${n1(60 - half)} ${n1(n + y)} Q60 ${n1(n + y - 3.4)} ${n1(60 + half)} ${n1(n + y)}`, CREAM, 2.4, 0.92)
    const fringe = (x: number, y: number, length: number) => line(`M${x} ${n1(n + y)} h${length}`, CREAM, 1.6, 0.85)
    return [
      band(RED),
      stripe(0.92 * r, -1.8),
      stripe(0.9 * a, 1.6),
      ...turns,
      shape(`M54.6 ${n1(n + 4.4)} q-3 8.4 -1 13.4 h7.6 q-1.6 -7.2 0.2 -13.4Z`, edged('#C74F4A', SEAM, 2.1)),
      shape(`M62.8 ${n1(n + 4.4)} q3 7.6 0.8 11.4 h6.6 q-1.6 -5.8 0 -11.4Z`, edged(RED, SEAM, 2.1)),
      fringe(54.4, 11, 6.8),
      fringe(54.9, 16, 6.6),
      fringe(63.6, 10, 6.4),
    ]
  }
  if (key === 'bowtie') {
    const e = n + 1.6
    const wing = (inner: number, outer: number) =>
      shape(`M${inner} ${n1(e)}L${outer} ${n1(e - 7.6)}L${outer} ${n1(e + 7.2)}Z`, edged('#FF9EB0', SEAM, 2))
    return [
      band(CREAM),
      ...turns,
      wing(56.8, 46.6),
      wing(63.2, 73.4),
      circle(60, n1(e), 3.2, edged('#FFB8C6', SEAM, 1.9)),
    ]
  }
  const puffs = [-3, -2, -1, 0, 1, 2, 3].map((k) => {
    const t = k / 3
    return circle(n1(60 + 0.92 * a * t), n1(n + 5 - 2.6 * (1 - t * t)), 3.7, edged('#FFFBF4', SEAM, 1.9))
  })
  return [band('#F4EFE6'), ...turns, ...puffs]
}

export function paintCollarAccessory(body: PetBodyGeometry, key: string) {
  const n = body.neck?.y ?? body.cy - 0.16 * body.ry
  const r = body.neck?.halfW ?? 0.97 * ellipseHalfWidth(body, n - 6)
  if (key === 'bell') {
    const band = `M${n1(60 - r)} ${n1(n - 6)} Q60 ${n1(n + 12)} ${n1(60 + r)} ${n1(n - 6)}`
    return [
      line(band, '#C9394F', 4.4),
      line(band, '#E8657A', 2),
      circle(60, n1(n + 7.6), 4.2, edged(GOLD, GOLD_EDGE, 1.7)),
      line(`M57.6 ${n1(n + 9.2)} h4.8`, GOLD_EDGE, 1.4),
      circle(58.8, n1(n + 6.4), 1.1, { fill: WHITE, opacity: 0.85 }),
    ]
  }
  if (key === 'tie') {
    const e = 5.6
    const t = n + 3
    const edge = '#2A2A5C'
    const wing = (side: number) =>
      shape(
        `M${n1(60 + side * e)} ${n1(t)}L${n1(60 + side * 2.2 * e)} ${n1(t - 4.6)}L${n1(60 + side * 2.2 * e)} ${n1(t + 5.2)}Z`,
        edged('#4A5BC4', edge, 1.9),
      )
    const knot = `<rect x='${n1(60 - 0.5 * e)}' y='${n1(t - 1.4)}' width='${e}' height='${n1(0.9 * e)}' rx='1.6' fill='#6E7BE0' stroke='${edge}' stroke-width='1.7'/>`
    const ribbon = inkedLine(`M${n1(60 - e)} ${n1(t + 0.4)} H${n1(60 + e)}`, edge, 5, '#4A5BC4', 2)
    return [ribbon, wing(-1), wing(1), knot]
  }
  const beads = Array.from({ length: 13 }, (_, i) => {
    const t = (i - 6) / 6
    return circle(n1(60 + 0.96 * r * t), n1(n - 6 + 6.5 * (1 - t * t)), 1.5, edged('#E8C56A', GOLD_EDGE, 0.9))
  })
  return [
    ...beads,
    circle(60, n1(n + 9), 4.4, edged(GOLD, GOLD_EDGE, 1.8)),
    line(`M58 ${n1(n + 8.8)} l1.4 1.4 l2.6 -2.8`, GOLD_EDGE, 1.5),
  ]
}
