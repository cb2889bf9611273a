// What several species are made of: the standard gradients, the shaded body, feet, legs, the ground shadow, the gear.
import type { FaceLayout } from '../data/faces.ts'
import { FACE_PATCH_COLOUR, type PetPalette, SHADE_COLOUR } from './colour.ts'
import { circle, clipPath, clipped, ellipse, flattened, linearGradient, n1, radialGradient, shape } from './markup.ts'
import type { Ellipse } from './unionOutline.ts'

const IRIS_STOPS = [
  [0, '#9CACF6'],
  [0.34, '#4E4A86'],
  [1, '#232048'],
] as const

export const irisGradient = (K: string, cx: number, cy: number, r = 15) =>
  radialGradient(`${K}ey`, n1(cx), n1(cy), r, IRIS_STOPS)

export const blushGradient = (K: string, cx: number, cy: number) =>
  radialGradient(`${K}bl`, n1(cx), n1(cy), 9, [
    [0, '#FF7E96', 0.62],
    [1, '#FF7E96', 0],
  ])

export const shadowGradient = (K: string) =>
  radialGradient(`${K}sh`, 60, 110, 44, [
    [0, '#2E2A45', 0.32],
    [0.5, '#2E2A45', 0.14],
    [1, '#2E2A45', 0],
  ])

export const faceGlowGradient = (
  K: string,
  cy: number,
  r: number,
  [inner, middle, outer]: readonly [number, number, number] = [0.94, 0.82, 0.36],
) =>
  radialGradient(`${K}fc`, 60, n1(cy), r, [
    [0, FACE_PATCH_COLOUR, inner],
    [0.62, FACE_PATCH_COLOUR, middle],
    [0.86, FACE_PATCH_COLOUR, outer],
    [1, FACE_PATCH_COLOUR, 0],
  ])

/** The gradients of a round body: its fill, the pale face, occlusion, ground shadow, blush, iris and inner ears. */
export const standardBodyDefs = (K: string, palette: PetPalette, [x, y, rx, ry]: Ellipse): string[] => [
  linearGradient(`${K}b`, x, n1(y - ry + 3), x, n1(y + ry + 1), [
    [0, palette.hi],
    [0.3, palette.lt],
    [0.7, palette.bd],
    [1, palette.dk],
  ]),
  faceGlowGradient(K, y - 5, 22),
  radialGradient(`${K}ao`, n1(x + 0.88 * rx), n1(y + ry), 40, [
    [0, SHADE_COLOUR, 0.26],
    [0.55, SHADE_COLOUR, '0.10'],
    [1, SHADE_COLOUR, 0],
  ]),
  shadowGradient(K),
  blushGradient(K, x - 21, y - 3),
  irisGradient(K, x - 12, y - 17, 14),
  radialGradient(`${K}ie`, n1(x - 16), n1(y - 42), 17, [
    [0, '#FFE2EA'],
    [1, '#F79EB6'],
  ]),
]

/** The openings through which the standard eyes look. */
export const eyeClips = (K: string, { ex, ey }: FaceLayout, rx: number, ry: number) => [
  clipPath(`${K}cl`, ellipse(ex, ey, rx, ry, {})),
  clipPath(`${K}cr`, ellipse(120 - ex, ey, rx, ry, {})),
]

/** Shaded blobs: feet, hands, haunches. */
export const footGradients = (
  K: string,
  palette: Pick<PetPalette, 'hi' | 'bd' | 'dk'>,
  feet: readonly (readonly [cx: number, name: string, cy: number, r: number])[],
) =>
  feet.map(([cx, name, cy, r]) =>
    radialGradient(`${K}${name}`, cx, cy, r, [
      [0, palette.hi],
      [0.55, palette.bd],
      [1, palette.dk],
    ]),
  )

export const paintGroundShadow = (K: string) => [
  flattened(circle(60, 110, 48, { fill: `url(#${K}sh)` }), 60, 110, 0.18),
  ellipse(60, 105, 26, 4.4, { fill: '#2E2A45', opacity: 0.22 }),
]

export const paintBodyWithShade = (K: string, palette: PetPalette, outline: string, cy: number) => [
  shape(outline, { fill: `url(#${K}b)`, stroke: palette.ink, width: 2.6 }),
  clipped(ellipse(60, cy, 40, 39, { fill: `url(#${K}ao)` }), `${K}cb`),
]

export const paintToedFoot = (
  K: string,
  palette: PetPalette,
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  gradient: string,
) => {
  const toe = (side: number) =>
    ellipse(n1(cx + side * 0.36 * rx), n1(cy - 0.58 * ry), n1(0.24 * rx), n1(0.26 * ry), {
      fill: palette.lt,
      stroke: palette.ink,
      width: 1.2,
    })
  return [
    ellipse(cx, cy, rx, ry, { fill: `url(#${K}${gradient})`, stroke: palette.ink, width: 2.4 }),
    toe(-1),
    toe(1),
    ellipse(cx, n1(cy + 1.4), n1(0.46 * rx), n1(0.41 * ry), { fill: '#FFC6D4', opacity: 0.44 }),
  ]
}

/** A leg from the hip down to the paw, wider above than below. */
export function taperedLegPath(hipX: number, pawX: number, width: number, top: number, bottom: number) {
  const half = width / 2
  const inset = 0.4 * width
  const knee = n1(top + 0.62 * (bottom - top))
  const [left, right] = [n1(hipX - inset), n1(hipX + inset)]
  const paw = n1(bottom - 0.4)
  const ankle = n1(bottom - 1.25 * half)
  return (
    `M${left} ${top}` +
    `C${left} ${knee} ${n1(pawX - half)} ${ankle} ${n1(pawX - 0.55 * half)} ${paw}` +
    `Q${pawX} ${n1(bottom + 0.12 * half)} ${n1(pawX + 0.55 * half)} ${paw}` +
    `Q${n1(pawX + half)} ${ankle} ${right} ${knee}` +
    `C${right} ${knee} ${right} ${n1(top + 1)} ${right} ${top}`
  )
}
