import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import { mixHex } from '../paint/colour.ts'
import { circle, ellipse, ellipsePath, inkedLine, line, mirrored, n1, shape } from '../paint/markup.ts'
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

const HEAD: Ellipse = [60, 43, 24, 24]
// cheeks, with room for a wide open mouth
const CHEEKS: Ellipse = [60, 55, 23.4, 13.8]

/** The chubby cat that sits and waves: big ears, big green eyes and a thick upright tail. */
export const paintXueqiu = speciesPainter('xueqiu', ({ K, base, palette }) => {
  const outline = unionOutline(HEAD, [CHEEKS])
  const { ink, bd, dp } = palette
  const ear =
    shape('M49 34 C52.4 22.6 43 10.6 27 6 C22.4 17 25.6 30 38 36Z', {
      fill: `url(#${K}hd)`,
      stroke: ink,
      width: 2.4,
    }) +
    shape('M46 31 C47.8 22.6 40.4 14.2 29.4 10.2 C27 18.4 29.8 27 38 31.6Z', { fill: `url(#${K}ie)` }) +
    line('M36.6 28.6 Q38.4 23.4 36.6 19.4 M40.4 26.6 Q41.6 23 40 19.8', base, 1.4, 0.8)
  const whiskers = catWhiskers(ink, 0)
  const toes = (x: number) =>
    line([-3, 0, 3].map((t) => `M${x + t} 102.4 L${n1(x + 1.25 * t)} 105.8`).join(' '), ink, 1.2, 0.5)
  return {
    defs: [
      headGradient(K, palette, 49, 28),
      crownLight(K, base, 52, 28),
      bodyGradient(K, palette, 66, 98, 0.6),
      faceGlowGradient(K, 53, 17, [0.96, 0.88, 0.4]),
      ...faceDefs(K, FACE_LAYOUT_PRESETS.xueqiu, [48, 44, 15], 7.4, 8.4),
      earLining(K, 'ie', 33, 17, 21),
      ...footGradients(K, warmBlob(palette), [
        [51, 'ft1', 105, 11],
        [69, 'ft2', 105, 11],
        [91, 'hn2', 52, 9],
      ]),
    ],
    torso: ellipsePath(60, 82, 22, 16),
    head: outline,
    parts: {
      shadow: paintGroundShadow(K),
      tail: [
        inkedLine('M79 91 C88 89 92 81 91 70', ink, 14, dp, 9),
        line('M79 91 C88 89 92 81 91 70', base, 5.6, 0.85),
        line('M88 84.6 L92.6 86.6 M91 78 L95.2 78.6 M91.4 71.6 L95.2 70.8', ink, 1.4, 0.4),
      ],
      armR: [
        inkedLine('M75 72 Q88 66 90 55', ink, 12.5, bd, 8.4),
        circle(91, 52, 5.6, { fill: `url(#${K}hn2)`, stroke: ink, width: 2.2 }),
      ],
      earL: [ear],
      earR: [mirrored(ear)],
      muzzle: [whiskers, mirrored(whiskers)],
      body: [
        ellipse(60, 82, 22, 16, { fill: `url(#${K}bd)`, stroke: ink, width: 2.6 }),
        ellipse(60, 86, 13, 10, { fill: mixHex(base, '#FFFFFF', 0.52) }),
      ],
      legL: leg(palette, 51, 94, 102, 14, 9.6),
      legR: leg(palette, 69, 94, 102, 14, 9.6),
      footL: [foot(K, palette, [51, 105, 9, 6], 'ft1', 2.3), toes(51)],
      footR: [foot(K, palette, [69, 105, 9, 6], 'ft2', 2.3), toes(69)],
      head: [
        shape(outline, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
        circle(60, 43, 22.7, { fill: `url(#${K}wl)` }),
        ellipse(60, 53, 15, 11.5, { fill: `url(#${K}fc)` }),
        foreheadStripes(ink),
      ],
    },
  }
})
