import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import { mixHex } from '../paint/colour.ts'
import { circle, ellipse, inkedLine, line, mirrored, n1, shape } from '../paint/markup.ts'
import { faceGlowGradient, footGradients, paintGroundShadow } from '../paint/pieces.ts'
import { type Ellipse, unionOutline } from '../paint/unionOutline.ts'
import {
  bodyGradient,
  catWhiskers,
  crownLight,
  earLining,
  faceDefs,
  foot,
  foreheadStripes,
  headGradient,
  leg,
  warmBlob,
} from './headAndBody.ts'
import { speciesPainter } from './speciesPainter.ts'

const HEAD: Ellipse = [60, 42, 24, 22]
// cheeks, with room for a wide open mouth
const CHEEKS: Ellipse = [60, 53, 24, 14.4]

/** The crouching cat: short wide ears, blue eyes, a dark patch on the forehead and on the tip of the tail. */
export const paintNaitang = speciesPainter('naitang', ({ K, base, palette }) => {
  const outline = unionOutline(HEAD, [CHEEKS])
  const { ink, dp } = palette
  const cream = mixHex(base, '#FFFFFF', 0.55)
  const patch = mixHex(base, '#3A2E28', 0.62)
  const ear =
    shape('M50 25 Q43 18.4 34 18 Q33 26 38 31Z', { fill: `url(#${K}hd)`, stroke: ink, width: 2.4 }) +
    shape('M46.4 25 Q41.6 21.2 36.4 20.6 Q36 26 39 29Z', { fill: `url(#${K}ie)` })
  const whiskers = catWhiskers(ink, 1)
  const toes = (x: number) =>
    line([-2.2, 2.2].map((t) => `M${n1(x + t)} 98.2 L${n1(x + 1.3 * t)} 100.9`).join(' '), ink, 1.1, 0.5)
  const haunch = (x: number, gradient: string) => foot(K, palette, [x, 95, 7.6, 5.4], gradient, 2.2)
  return {
    defs: [
      headGradient(K, palette, 49, 27, 41),
      crownLight(K, base, 50, 26, 30),
      bodyGradient(K, palette, 64, 98, 0.6),
      faceGlowGradient(K, 51, 17, [0.96, 0.88, 0.4]),
      ...faceDefs(K, FACE_LAYOUT_PRESETS.naitang, [48, 43, 15], 7.4, 8.4),
      earLining(K, 'ie', 42, 24, 11),
      ...footGradients(K, warmBlob(palette), [
        [44, 'hb1', 95, 10],
        [76, 'hb2', 95, 10],
        [54, 'ft1', 100, 8],
        [66, 'ft2', 100, 8],
      ]),
    ],
    head: outline,
    parts: {
      shadow: paintGroundShadow(K),
      tail: [
        inkedLine('M78 88 C90 87 94 79 89 71', ink, 13.5, dp, 8.6),
        line('M78 87.4 C89 86.4 93 79 88.6 71.6', base, 5, 0.7),
        circle(89, 71, 4.6, { fill: patch, stroke: ink, width: 1.7 }),
      ],
      earL: [ear],
      earR: [mirrored(ear)],
      muzzle: [whiskers, mirrored(whiskers)],
      body: [
        shape('M46 67 Q60 63 74 67 Q79 83 77 93 Q60 98 43 93 Q41 83 46 67Z', {
          fill: `url(#${K}bd)`,
          stroke: ink,
          width: 2.6,
        }),
        ellipse(60, 84, 11, 9, { fill: cream }),
        shape(
          'M48 59.6 Q42.6 64.4 43.2 70.6 Q47 71.8 49.4 69.8 Q51.4 75.4 55.6 71.8 Q57.4 77 60 73.4 Q62.6 77 64.4 71.8 Q68.6 75.4 70.6 69.8 Q73 71.8 76.8 70.6 Q77.4 64.4 72 59.6Z',
          {
            fill: cream,
            stroke: ink,
            width: 1.5,
          },
        ),
      ],
      claw: [haunch(44, 'hb1'), haunch(76, 'hb2')],
      legL: leg(palette, 54, 88, 98, 11, 7.4),
      legR: leg(palette, 66, 88, 98, 11, 7.4),
      footL: [foot(K, palette, [54, 100, 6.4, 4.6], 'ft1', 2.1), toes(54)],
      footR: [foot(K, palette, [66, 100, 6.4, 4.6], 'ft2', 2.1), toes(66)],
      head: [
        shape(outline, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
        ellipse(60, 42, 22.7, 20.7, { fill: `url(#${K}wl)` }),
        ellipse(60, 51, 15, 11.5, { fill: `url(#${K}fc)` }),
        shape('M53 24 Q60 20 67 24 Q63 30 60 30 Q57 30 53 24Z', { fill: patch, stroke: ink, width: 1.6 }),
        foreheadStripes(ink),
      ],
    },
  }
})
