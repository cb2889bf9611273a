import { DEFAULT_HEAD_ELLIPSE } from '../data/bodies.ts'
import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import type { PetMood } from '../data/moods.ts'
import { PET_SPECIES_INFO } from '../data/species.ts'
import { baseColour, LIGHT_PRESETS, type PetPalette, petPalette, SHADE_COLOUR } from '../paint/colour.ts'
import {
  circle,
  clipPath,
  ellipse,
  group,
  inkedLine,
  line,
  linearGradient,
  n1,
  radialGradient,
  shape,
} from '../paint/markup.ts'
import {
  blushGradient,
  eyeClips,
  faceGlowGradient,
  footGradients,
  irisGradient,
  paintBodyWithShade,
  paintGroundShadow,
  shadowGradient,
} from '../paint/pieces.ts'
import { type Ellipse, unionOutline } from '../paint/unionOutline.ts'
import { type GearPiece, type PublishedGear, paintGear } from '../paint/wearing.ts'
import { type PaintedPet, paintFace } from './speciesPainter.ts'

export interface PetPaintRequest {
  /** id prefix without the final underscore, unique among the pets of a page */
  k: string
  color?: string | null
  mood?: PetMood | null
  light?: keyof typeof LIGHT_PRESETS | null
  outfit?: string | null
  tone?: string | null
  accessories?: readonly GearPiece[] | null
  publishedOutfit?: PublishedGear
}

const HEAD: Ellipse = [60, 71, 32, 31]
const CHEEKS: readonly Ellipse[] = [
  [30, 70, 7, 6.6],
  [90, 70, 7, 6.6],
]

/** Xuezi, the default pet: round ears, a curl of hair on top and a round tail. */
export function paintRoundPet(request: PetPaintRequest): Omit<PaintedPet, 'body'> {
  const K = `${request.k}_`
  const light = LIGHT_PRESETS[request.light ?? 'soft']
  const palette = petPalette(baseColour(request.color, PET_SPECIES_INFO.xuezi.color), light)
  const { ink, hi, lt, bd, dk, dp } = palette
  const face = FACE_LAYOUT_PRESETS.xuezi
  const outline = unionOutline(HEAD, CHEEKS)
  const { outfit, tone, publishedOutfit } = request
  const gear = { acc: request.accessories ?? [], outfit, tone, publishedOutfit }

  const defs = [
    linearGradient(`${K}b`, 60, 38, 60, 104, [
      [0, hi],
      [0.3, lt],
      [0.7, bd],
      [1, dk],
    ]),
    faceGlowGradient(K, 66, 22),
    radialGradient(`${K}ao`, 88, 102, 40, [
      [0, SHADE_COLOUR, light.ao],
      [0.55, SHADE_COLOUR, (0.38 * light.ao).toFixed(2)],
      [1, SHADE_COLOUR, 0],
    ]),
    shadowGradient(K),
    irisGradient(K, 46, 49, 14),
    blushGradient(K, 39, 68),
    radialGradient(`${K}ie`, 35, 37, 7, [
      [0, '#FFD3DE'],
      [1, '#F79EB6'],
    ]),
    ...footGradients(K, palette, [
      [31, 'er1', 32, 17],
      [89, 'er2', 32, 17],
      [40, 'ft1', 95, 17],
      [80, 'ft2', 95, 17],
    ]),
    clipPath(`${K}cb`, shape(outline, {})),
    ...eyeClips(K, face, 6.9, 8),
  ]

  const ear = (x: number, gradient: string, turn: number) =>
    group(
      ellipse(x, 34.5, 11.2, 12.4, { fill: `url(#${K}${gradient})`, stroke: ink, width: 2.4 }) +
        // moved rather than placed, so that the gradient of the left ear comes along
        ellipse(36, 35.8, 6.4, 7.6, { fill: `url(#${K}ie)`, more: `transform='translate(${x - 36} 0)'` }) +
        line(`M${n1(x - 5.2)} 31.8 q5.2 -3.4 10.4 0`, '#D9738F', 1.4, 0.5),
      `transform='rotate(${turn} ${x} 34.5)'`,
    )

  const foot = (x: number, gradient: string) => {
    const toe = (dx: number) => ellipse(x + dx, 96.2, 2.3, 2, { fill: lt, stroke: ink, width: 1.2 })
    return (
      ellipse(x, 99.6, 9.6, 7.8, { fill: `url(#${K}${gradient})`, stroke: ink, width: 2.4 }) +
      toe(-3.5) +
      toe(3.5) +
      ellipse(x, 101, 4.4, 3.2, { fill: '#FFC6D4', opacity: 0.44 })
    )
  }

  const drawnFace = paintFace({ K, palette, mood: request.mood ?? 'calm', face })
  const bodies = { outfitBody: DEFAULT_HEAD_ELLIPSE, accessoryBody: DEFAULT_HEAD_ELLIPSE }
  const worn = paintGear(K, gear, face, bodies, { torso: outline })
  const parts: PaintedPet['parts'] = {
    shadow: paintGroundShadow(K).join(''),
    tuft: paintTuft(HEAD, 240, 258, 5.2, palette) + paintTuft(HEAD, 282, 300, 5.2, palette),
    tail:
      circle(92.4, 89.6, 7.8, { fill: dp, stroke: ink, width: 2.2 }) +
      line('M88.4 85.6 q4.4 -3.2 8.6 0.4', lt, 1.7, 0.72) +
      line('M89.2 93.8 q4 -2.6 8 -0.4', dk, 1.5, 0.3),
    earL: ear(36, 'er1', -9),
    earR: ear(84, 'er2', 9),
    body: paintBodyWithShade(K, palette, outline, 71).join('') + ellipse(60, 66, 22, 20, { fill: `url(#${K}fc)` }),
    footL: foot(43, 'ft1'),
    footR: foot(77, 'ft2'),
    hair:
      inkedLine('M60.2 44.2 C59.2 36.8 62.4 30.2 68.2 26.4', ink, 5, lt, 3.2) +
      line('M60.6 41.4 C60 36.2 62.2 31.6 66 28.6', '#FFFFFF', 1.2, 0.45),
    blush: drawnFace.blush.join(''),
    eyes: drawnFace.eyes.join(''),
    mouth: drawnFace.mouth.join(''),
    fx: drawnFace.fx.join(''),
  }
  if (worn.outfit) parts.outfit = worn.outfit
  if (gear.acc.length > 0) parts.acc = worn.acc
  return { defs: [...defs, ...worn.defs].join(''), parts }
}

/** A leaf of fur growing out of an ellipse between two angles in degrees; 270 is its top. */
function paintTuft([cx, cy, rx, ry]: Ellipse, from: number, to: number, bulge: number, { lt, ink }: PetPalette) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const rooted = (degrees: number) => [
    cx + 0.97 * rx * Math.cos(radians(degrees)),
    cy + 0.97 * ry * Math.sin(radians(degrees)),
  ]
  const [x0, y0] = rooted(from) as [number, number]
  const [x1, y1] = rooted(to) as [number, number]
  const middle = radians((from + to) / 2)
  const [outX, outY] = [rx * Math.cos(middle), ry * Math.sin(middle)]
  const out = (1.8 * bulge) / Math.hypot(outX, outY)
  const tip = `${n1((x0 + x1) / 2 + outX * out)} ${n1((y0 + y1) / 2 + outY * out)}`
  return shape(`M${n1(x0)} ${n1(y0)} Q${tip} ${n1(x1)} ${n1(y1)}Z`, { fill: lt, stroke: ink, width: 2.1 })
}
