/*
 * Draws hats and glasses to fit a body, as lists of SVG pieces in stacking order. Both take their
 * size from headRadius and are centred on x 60; hats hang from the top of the head, glasses from
 * the eye positions passed in. Each painter tests for two keys and draws its third style for any
 * other. The three hats share one brim height, radius and height, which paintHatAccessory adjusts
 * for each.
 */
import type { PetBodyGeometry } from '../data/bodies.ts'
import { fourPointStar } from './effects.ts'
import { CREAM, edged, GOLD, GOLD_EDGE, RED, SEAM, WHITE } from './gearColours.ts'
import { circle, group, line, n1, shape } from './markup.ts'

/**
 * The eye position that glasses take when the caller gives none; the right lens then mirrors to x
 * 72.
 */
const GLASSES_Y = 55
const GLASSES_X = 48

/**
 * A body without a head of its own counts its smaller half axis, so a broad or tall body doesn't
 * blow up the gear.
 */
const headRadius = (body: PetBodyGeometry) => body.head?.r ?? Math.min(body.rx, body.ry)

export function paintHatAccessory(body: PetBodyGeometry, key: string) {
  // The brim sits 8 below the top of the head, so the hat is pulled over it. A head with cy 50 and
  // r 30 gives a brim at 28, a radius of 21.6 and a height of 19.9; the crown then sits at 24 with
  // a half width of 19.4.
  const brim = (body.head ? body.head.cy - body.head.r : body.cy - body.ry) + 8
  const r = 0.72 * headRadius(body)
  const height = 0.92 * r
  if (key === 'beanie') return beanie(brim, r, height)
  if (key === 'crown') return crown(brim - 4, 0.9 * r, height)
  return mortarboard(brim - 3, 1.06 * r, height)
}

function beanie(n: number, r: number, a: number) {
  const [left, right] = [n1(60 - r), n1(60 + r)]
  // x and y are shares of the hat's half width and height, so the stitches move with its size,
  // while each curve keeps its own fixed size.
  const knit = (x: number, y: number, curve: string, opacity: number) =>
    line(`M${n1(60 + x * r)} ${n1(n - y * a)} ${curve}`, '#F4A29C', 1.6, opacity)
  // The dome comes first: its arc has the half width as radius and so makes half an ellipse. The
  // cuff is drawn over the dome's lower edge, and the bobble over its top.
  return [
    shape(
      `M${left} ${n1(n)} Q60 ${n1(n - 9)} ${right} ${n1(n)} A${n1(r)} ${n1(a)} 0 0 0 ${left} ${n1(n)}Z`,
      edged(RED, SEAM, 2.2),
    ),
    knit(-0.62, 0.62, 'q2.6 -6.6 5.2 0', 0.75),
    knit(-0.18, 0.86, 'q2.4 -6 4.8 0', 0.6),
    knit(0.3, 0.78, 'q2.4 -6 4.8 0', 0.7),
    shape(
      `M${left} ${n1(n)} Q60 ${n1(n - 9)} ${right} ${n1(n)} Q60 ${n1(n - 2)} ${left} ${n1(n)}Z`,
      edged(CREAM, SEAM, 2.2),
    ),
    circle(60, n1(n - a - 1.4), 4.4, edged(CREAM, SEAM, 2.1)),
    circle(58.4, n1(n - a - 2.6), 1.5, { fill: WHITE, opacity: 0.8 }),
  ]
}

function crown(e: number, t: number, a: number) {
  // Pairs of a share of the half width and a rise above the base. The band is 4.6 high and the
  // points add to it: with a height of 19.9 the middle one rises 24.5 and the outer two 16.9. Z
  // closes the base.
  const corners = [
    [-1, 0],
    [-1, 4.6],
    [-0.56, 4.6 + 0.62 * a],
    [-0.26, 4.6],
    [0, 4.6 + a],
    [0.26, 4.6],
    [0.56, 4.6 + 0.62 * a],
    [1, 4.6],
    [1, 0],
  ] as const
  // The two blue stones stand at 0.56 of the half width, right under the outer points; keep the
  // two in step.
  const blue = edged('#5FBFD8', GOLD_EDGE, 1.1)
  return [
    shape(`M${corners.map(([x, up]) => `${n1(60 + x * t)} ${n1(e - up)}`).join('L')}Z`, edged(GOLD, GOLD_EDGE, 2.2)),
    circle(60, n1(e - 1.6), 2.1, edged(RED, GOLD_EDGE, 1.1)),
    circle(n1(60 - 0.56 * t), n1(e - 2.4), 1.7, blue),
    circle(n1(60 + 0.56 * t), n1(e - 2.4), 1.7, blue),
  ]
}

function mortarboard(s: number, i: number, a: number) {
  // The level of the board, about half the hat's height above the cap's rim. The board is drawn
  // after the cap so that its front corner covers part of the band.
  const c = s - 0.52 * a
  const [bandL, bandR, band] = [n1(60 - 0.62 * i), n1(60 + 0.62 * i), n1(c + 1.5)]
  // The cord starts here at c - 3 and drops 12.4 while swinging 2.6 outwards, so the knob at c +
  // 9.4 sits on its end.
  const tassel = 60 + 0.92 * i
  const [capL, capR, rim] = [n1(60 - 0.68 * i), n1(60 + 0.68 * i), n1(s + 2.6)]
  return [
    // the cap under the board: its rim follows the head
    shape(
      `M${bandL} ${band} L${capL} ${rim} Q60 ${n1(s - 4.6)} ${capR} ${rim} L${bandR} ${band}Z`,
      edged('#474F7E', '#2A2E52', 2.1),
    ),
    shape(
      `M${bandL} ${band} Q60 ${n1(s + 1)} ${bandR} ${band} Q60 ${n1(s - 1)} ${bandL} ${band}Z`,
      edged('#474F7E', '#2A2E52', 2.1),
    ),
    shape(
      `M60 ${n1(c - 0.46 * a)}L${n1(60 + i)} ${n1(c - 3.2)}L60 ${n1(c + 3.6)}L${n1(60 - i)} ${n1(c - 3.2)}Z`,
      edged('#525C93', '#2A2E52', 2.2),
    ),
    line(`M${n1(60 - 0.72 * i)} ${n1(c - 2.9)}L60 ${n1(c + 0.1)}`, '#8A94C9', 3, 0.55),
    circle(60, n1(c - 3.2), 1.5, { fill: GOLD }),
    line(`M${n1(tassel)} ${n1(c - 3)} q4.6 5.4 2.6 12.4`, GOLD, 1.9),
    circle(n1(tassel + 2.6), n1(c + 9.4), 2.3, edged(GOLD, GOLD_EDGE, 1.1)),
  ]
}

export function paintGlassesAccessory(body: PetBodyGeometry, key: string, eyeY = GLASSES_Y, eyeX = GLASSES_X) {
  const y = eyeY
  // A default value replaces only undefined, so this also catches NaN and infinite numbers.
  const ex = Number.isFinite(eyeX) ? eyeX : GLASSES_X
  const apart = 120 - 2 * ex
  // The lens radius is the smallest of three limits; the last keeps the lenses from touching. A
  // head radius of 30 with eyes at 48 and 72 gives 8.7 and a bridge of 6.6. For eyes at 55 and 65
  // the radius is 4.8, and the bridge is held at 2 instead of 0.4.
  const l = Math.min(9.6, 0.29 * headRadius(body), 0.48 * Math.abs(apart))
  const d = Math.max(2, apart - 2 * l)
  const lenses = [ex, 120 - ex]
  /** the bridge between the lenses and the two temples; `gap` keeps the temples clear of a lens's corners */
  const frame = (
    bridge: number,
    sag: number,
    [hinge, ear]: [number, number],
    gap: number,
    colour: string,
    width: number,
  ) => {
    // The temples start this far from the lens's middle. The stars reach l + 0.8, so their gap of
    // 1 clears the tips.
    const out = l + gap
    return [
      line(`M${n1(ex + l)} ${n1(y - bridge)} q${n1(d / 2)} ${-sag} ${n1(d)} 0`, colour, width),
      line(`M${n1(ex - out)} ${n1(y - hinge)}L${n1(ex - out - 9)} ${n1(y - ear)}`, colour, width),
      line(`M${n1(120 - ex + out)} ${n1(y - hinge)}L${n1(120 - ex + out + 9)} ${n1(y - ear)}`, colour, width),
    ]
  }
  if (key === 'round') {
    const rim = '#6E6A93'
    // The tint and the rim are separate circles because one opacity would fade the rim too.
    return [
      ...lenses.flatMap((x) => [
        circle(n1(x), n1(y), n1(l), { fill: WHITE, opacity: 0.14 }),
        circle(n1(x), n1(y), n1(l), edged('none', rim, 2.4)),
        line(
          `M${n1(x - 0.66 * l)} ${n1(y - 0.6 * l)} a${n1(0.72 * l)} ${n1(0.72 * l)} 0 0 1 ${n1(0.5 * l)} ${n1(-0.24 * l)}`,
          WHITE,
          1.5,
          0.75,
        ),
      ]),
      ...frame(1, 2.4, [2.4, 5], 0, rim, 2.2),
    ]
  }
  if (key === 'shade') {
    return [
      ...lenses.flatMap((x) => [
        shape(
          `M${n1(x - l)} ${n1(y - 0.72 * l)} q${n1(l)} -2.6 ${n1(2 * l)} 0 q1.2 ${n1(0.92 * l)} ${n1(-l)} ${n1(1.02 * l)} q${n1(-l)} -0.2 ${n1(-l)} ${n1(-1.02 * l)}Z`,
          edged('#2E2A45', '#1B1730', 1.9),
        ),
        line(`M${n1(x - 0.62 * l)} ${n1(y - 0.2 * l)}L${n1(x - 0.06 * l)} ${n1(y + 0.4 * l)}`, WHITE, 1.7, 0.4),
      ]),
      ...frame(2.2, 2.2, [2.8, 5.2], 0, '#2E2A45', 2.4),
    ]
  }
  // The opacity belongs to the group, so fill and outline fade as one piece and the eyes show
  // through.
  return [
    ...lenses.map((x) =>
      group(shape(fourPointStar(x, y, l + 0.8, 0.42), edged('#FFD9E6', '#C93D72', 2.8)), "opacity='0.62'"),
    ),
    ...frame(1, 2.4, [2.6, 5], 1, '#E0658C', 2.2),
  ]
}
