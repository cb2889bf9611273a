import { JUZI_TRANSFORM, PET_BODY_GEOMETRY } from '../data/bodies.ts'
import { mixHex, SHADE_COLOUR } from '../paint/colour.ts'
import { paintMoodEffects } from '../paint/effects.ts'
import {
  boxGradient,
  circle,
  clipPath,
  clipped,
  ellipse,
  flattened,
  group,
  line,
  linearGradient,
  mirrored,
  radialGradient,
  shape,
} from '../paint/markup.ts'
import { footGradients } from '../paint/pieces.ts'
import { speciesPainter } from './speciesPainter.ts'

const FIGURE =
  'M60 45.5 C57 45.4 54.4 45.7 51.8 46.3 C50.4 42.4 47.4 38.2 43.7 37 C40.6 38.8 39 45 38.9 51.4 C31.6 57.6 27.5 68 27.5 79 C27.5 92 35.6 99.7 48 99.7 L72 99.7 C84.4 99.7 92.5 92 92.5 79 C92.5 68 88.2 57.4 80.4 51 C80 44.8 77.6 39.4 74.3 37.8 C71 39.2 69 42.8 67.7 46.2 C65.2 45.7 62.8 45.5 60 45.5Z'
const TAIL =
  'M90 66.5 C93.4 66.4 97.2 71 97.8 76.6 C98.4 85.6 93.2 95.4 82.8 98.5 C80.2 99 79.6 96 81.6 94.4 C88.2 90 90.8 83.4 89.6 76.4 C88.8 72.4 88 68.6 90 66.5Z'

/** Everything that the orange's painter writes is shown moved and enlarged, so that it fills the box. */
export function wrapJuziTransform(markup: string) {
  const { tx, ty, s } = JUZI_TRANSFORM
  return group(markup, `transform='translate(${tx} ${ty}) scale(${s})'`)
}

/** Undoes the transform for a piece that is placed in the box itself. */
function boxPlaced(markup: string) {
  const { tx, ty, s } = JUZI_TRANSFORM
  return markup && group(markup, `transform='scale(${(1 / s).toFixed(4)}) translate(${-tx} ${-ty})'`)
}

/** The orange: a round ball with low wide ears, an orange top, a cream belly and a thick tail along its side. */
export const paintJuzi = speciesPainter(
  'juzi',
  ({ K, base, palette, mood }) => {
    const { ink } = palette
    const t1 = mixHex(base, '#F0613A', 0.45)
    const cream = mixHex(base, '#FFFFF6', 0.99)
    const earGlow = mixHex(base, '#E8562A', 0.42)
    const side = mixHex(base, '#E8B27F', 0.38)
    const occlusion = mixHex(base, SHADE_COLOUR, 0.5)
    const footCream = mixHex(base, '#FFF2D8', 0.92)
    const fading = (name: string, cx: number, cy: number, r: number, colour: string, opacity: number) =>
      radialGradient(`${K}${name}`, cx, cy, r, [
        [0, colour, opacity],
        [1, colour, 0],
      ])
    const lit = (name: string) => ({ fill: `url(#${K}${name})` })
    const paw = line(
      'M40.3 78 C41.6 74.8 44 73.6 46.6 74.8 C49.2 76 50.8 77.4 50.8 79.2 C50.8 81.8 49.2 83.8 46.9 84.9',
      ink,
      1,
    )
    const innerEar = (d: string) => shape(d, lit('ei'))
    return {
      defs: [
        linearGradient(`${K}hd`, 60, 46, 60, 101.2, [
          [0, t1],
          [0.17, t1],
          [0.217, mixHex(base, '#F87F49', 0.62)],
          [0.272, mixHex(base, '#FCA05F', 0.72)],
          [0.326, mixHex(base, '#FFB775', 0.85)],
          [0.398, mixHex(base, '#FFE1BB', 0.9)],
          [0.44, cream],
          [1, cream],
        ]),
        `<filter id='${K}fb' x='-30%' y='-30%' width='160%' height='160%'><feGaussianBlur stdDeviation='1.15'/></filter>`,
        linearGradient(`${K}ei`, 45, 42, 47, 51, [
          [0, '#FDC7B8'],
          [1, '#F9B6A4'],
        ]),
        fading('eh', 40, 39, 9, earGlow, 0.52),
        fading('eh2', 80, 39, 9, earGlow, 0.52),
        fading('cs', 52, 99, 34, side, 0.03),
        radialGradient(`${K}hl`, 78, 57, 15, [
          [0, '#FFE3C8', 0.36],
          [0.55, '#FFF0E0', 0.2],
          [1, '#FFF6EE', 0],
        ]),
        fading('ao', 38, 96, 34, occlusion, 0.05),
        fading('rf', 60, 104, 30, '#FFFDF4', 0.3),
        boxGradient(`${K}blj`, [
          [0, '#F9C0A4', 0.78],
          [0.66, '#F9C1A6', 0.76],
          [0.86, '#FBD5BE', 0.4],
          [1, '#FCE8DC', 0],
        ]),
        linearGradient(`${K}tl`, 93, 66.5, 93, 97.5, [
          [0, mixHex(base, '#FBA46E', 0.9)],
          [0.08, mixHex(base, '#FBA86F', 0.9)],
          [0.37, mixHex(base, '#FBC085', 0.9)],
          [0.468, mixHex(base, '#FED9A6', 0.92)],
          [0.565, mixHex(base, '#FFF2C4', 0.88)],
          [0.661, mixHex(base, '#FFF4D5', 0.92)],
          [1, mixHex(base, '#FFFADD', 0.95)],
        ]),
        radialGradient(`${K}sh`, 60, 104, 42, [
          [0, '#8A5A3C', 0.15],
          [0.5, '#8A5A3C', 0.06],
          [1, '#8A5A3C', 0],
        ]),
        ...footGradients(
          K,
          { hi: mixHex(footCream, '#FFFFFF', 0.14), bd: footCream, dk: mixHex(footCream, '#E8C89A', 0.32) },
          [
            [47.5, 'ft1', 98.4, 11],
            [73.4, 'ft2', 98.4, 11],
          ],
        ),
        clipPath(`${K}cb`, shape(FIGURE, {})),
      ],
      torso: FIGURE,
      parts: {
        shadow: [flattened(circle(60, 102.8, 37, lit('sh')), 60, 102.8, 0.2)],
        body: [
          shape(FIGURE, { ...lit('hd'), stroke: ink, width: 1.15 }),
          clipped(
            circle(40, 39, 9, lit('eh')) +
              circle(80, 39, 9, lit('eh2')) +
              shape('M16 73.4 Q38 65.3 60 65.3 Q82 65.3 104 73.4 V110 H16Z', {
                fill: cream,
                more: `filter='url(#${K}fb)'`,
              }) +
              ellipse(52, 98, 34, 32, lit('cs')) +
              ellipse(38, 96, 32, 28, lit('ao')) +
              circle(78, 57, 15, lit('hl')) +
              ellipse(60, 105, 30, 14, lit('rf')) +
              innerEar('M44 43 C46 43.6 47.6 46 48 48.8 C46 49.4 43.8 50.4 42.2 51.5 C41.6 48.4 42 44.4 44 43Z') +
              innerEar('M76 43 C74 43.6 72.4 46 72 48.8 C74 49.4 76.2 50.4 77.8 51.5 C78.4 48.4 78 44.4 76 43Z'),
            `${K}cb`,
          ),
        ],
        tail: [shape(TAIL, { ...lit('tl'), stroke: ink, width: 1 })],
        // the marks of a mood stand around the pet in the box, so they are not enlarged with it
        fx: [boxPlaced(paintMoodEffects(mood).join(''))],
        hair: [shape('M58.9 46.2 Q59.2 45 60.2 45 Q61.4 45 61.7 46.4Z', { ...lit('hd'), stroke: ink, width: 0.9 })],
        armL: [paw],
        armR: [mirrored(paw)],
        footL: [ellipse(47.5, 98.4, 4.4, 2.6, { ...lit('ft1'), stroke: ink, width: 1 })],
        footR: [ellipse(73.4, 98.4, 4.4, 2.6, { ...lit('ft2'), stroke: ink, width: 1 })],
      },
    }
  },
  {
    ink: (base) => mixHex(base, '#874A36', 0.8),
    // The crown lies in a dip between the ears, and the sides bulge low down: gear needs more than the ball's radii.
    accessoryBody: {
      ...PET_BODY_GEOMETRY.juzi,
      head: { cy: 68, r: 24 },
      neck: { y: 74, halfW: 29.4 },
      chest: { y: 81.5, wTop: 32, wBot: 32 },
    },
  },
)
