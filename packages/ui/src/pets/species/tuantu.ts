import type { PetMood } from '../data/moods.ts'
import { mixHex } from '../paint/colour.ts'
import { circle, ellipse, line, mirrored, n1, radialGradient, shape } from '../paint/markup.ts'
import { pathXCoordinates } from '../paint/pathX.ts'
import type { PetGear } from '../paint/wearing.ts'
import { roundBody } from './roundBody.ts'
import { speciesPainter } from './speciesPainter.ts'

const BODY = {
  ball: [60, 73, 30.5, 29.5],
  haunch: [32, 72, 6.4, 6],
  foot: [44, 101, 8.8, 7],
  footLight: 14,
  eye: [7.2, 8.4],
} as const

const EAR =
  'M42.6 45.4 C38 37 36.6 22 37.8 14.4 C38.8 8.4 41.6 6 45 6.8 C52.6 9.4 53.6 32 49.8 45.4 C49 50.4 43.6 51.4 42.6 45.4Z'
const INNER_EAR = 'M44.2 41 C41.4 33 40.8 23 41.4 18.2 C42 14.6 43.8 13.9 45.4 16 C49.2 21 49.6 33 47.8 41Z'

/** The rabbit in its parts. */
export const paintTuantuParts = speciesPainter('tuantu', (brush) => {
  const { K, base, palette, mood } = brush
  const { ink } = palette
  const body = roundBody(brush, BODY)
  const fluff = mixHex(base, '#FFFFFF', 0.44)
  const ear = shape(EAR, { fill: `url(#${K}ea)`, stroke: ink, width: 2.3 }) + shape(INNER_EAR, { fill: `url(#${K}ie)` })
  const puff = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180
    return circle(n1(88 + 7.3 * Math.cos(angle)), n1(93 + 7.3 * Math.sin(angle)), 3.1, {
      fill: fluff,
      stroke: ink,
      width: 1.5,
    })
  }
  const teeth =
    mood === 'hungry' || mood === 'happy'
      ? []
      : [
          `<rect x='57.8' y='71.6' width='4.4' height='4.4' rx='1.5' fill='#FFFFFF' stroke='${ink}' stroke-width='1.2'/>`,
          line('M60 71.6 v4.4', ink, 1, 0.65),
        ]
  return {
    defs: [
      ...body.defs,
      radialGradient(`${K}ea`, 45, 27, 24, [
        [0, palette.hi],
        [0.6, palette.bd],
        [1, palette.dk],
      ]),
    ],
    torso: body.outline,
    parts: {
      ...body.parts,
      earL: [ear],
      earR: [mirrored(ear)],
      tail: [circle(88, 93, 8.6, { fill: fluff, stroke: ink, width: 2.4 }), ...[38, 128, 218, 308].map(puff)],
      body: [...body.shaded, ellipse(60, 67, 21, 19, { fill: `url(#${K}fc)` })],
      teeth,
    },
  }
})

const LEFTMOST_EAR_X = 24

/** The rabbit as one picture. */
export function paintTuantu(color: string, K: string, mood?: PetMood | null, gear?: PetGear | null) {
  const leftmost = Math.min(...pathXCoordinates(EAR), ...pathXCoordinates(INNER_EAR))
  if (leftmost < LEFTMOST_EAR_X) {
    throw new Error(
      `The ear reaches x ${leftmost}; below ${LEFTMOST_EAR_X} a mirrored group is dropped by SVG import tools. ` +
        `Write both ears' coordinates out: ${EAR.slice(0, 90)}`,
    )
  }
  const { defs, body } = paintTuantuParts({ K, color, mood, gear })
  return `<defs>${defs}</defs><g>${body}</g>`
}
