import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import { FACE_PATCH_COLOUR } from '../paint/colour.ts'
import { ellipse, ellipsePath, group, line, linearGradient, radialGradient, shape } from '../paint/markup.ts'
import { footGradients, paintGroundShadow } from '../paint/pieces.ts'
import { type Ellipse, unionOutline } from '../paint/unionOutline.ts'
import { earLining, faceDefs, foot, headGradient, leg } from './headAndBody.ts'
import { sided } from './sided.ts'
import { speciesPainter } from './speciesPainter.ts'

const BLUE = '#5B8ED0'

const HEAD: Ellipse = [60, 43, 24, 24]
// cheeks, with room for a wide open mouth
const CHEEKS: Ellipse = [60, 55, 23, 14.4]

/** The winged tiger: blue stripes, and the sign of a king on the forehead. */
export const paintBanban = speciesPainter('banban', ({ K, palette }) => {
  const outline = unionOutline(HEAD, [CHEEKS])
  const { ink } = palette
  const feathers = (name: string, from: [number, number], to: [number, number]) =>
    linearGradient(`${K}${name}`, ...from, ...to, [
      [0, '#BFD8F5'],
      [1, BLUE],
    ])
  const wing = (side: -1 | 1, gradient: string) => {
    const d = sided(side)
    return [
      shape(
        d`M${16} 58 C${25} 47 ${38} 43.6 ${50} 49 C${51.6} 53.6 ${50} 57.8 ${46} 59.6 C${47} 64.6 ${43} 68.6 ${37.6} 68 C${35.6} 72.4 ${29} 73.4 ${25} 70.4 C${20.6} 70.6 ${17.4} 67.4 ${16} 63Z`,
        { fill: `url(#${K}${gradient})`, stroke: ink, width: 2.2 },
      ),
      line(d`M${46} 59.6 C${40} 60 ${33} 59 ${28} 57 M${37.6} 68 C${32} 66.6 ${27} 63.6 ${24} 60.4`, ink, 1.4, 0.45),
      line(d`M${24} 53.4 C${31} 48.6 ${39} 47.6 ${46.4} 50.4`, '#FFFFFF', 2, 0.6),
    ]
  }
  const ear = (x: number, gradient: string, turn: number) => [
    group(
      ellipse(x, 24, 11, 12, { fill: `url(#${K}hd)`, stroke: ink, width: 2.4 }) +
        ellipse(x, 25, 6.2, 7, { fill: `url(#${K}${gradient})` }),
      `transform='rotate(${turn} ${x} 24)'`,
    ),
  ]
  return {
    defs: [
      headGradient(K, palette, 49, 28),
      radialGradient(`${K}fc`, 60, 50, 18, [
        [0, FACE_PATCH_COLOUR, 0.9],
        [1, FACE_PATCH_COLOUR, 0],
      ]),
      earLining(K, 'ie', 40, 14, 14, '#FFD8E2', '#F2A0B4'),
      earLining(K, 'ie2', 80, 14, 14, '#FFD8E2', '#F2A0B4'),
      ...faceDefs(K, FACE_LAYOUT_PRESETS.banban, [48, 46, 14], 7.4, 8.4),
      feathers('wg', [34, 50], [8, 76]),
      feathers('wg2', [86, 50], [112, 76]),
      ...footGradients(K, palette, [
        [51, 'ft1', 105, 11],
        [69, 'ft2', 105, 11],
      ]),
    ],
    torso: ellipsePath(60, 82, 22, 16),
    head: outline,
    parts: {
      shadow: paintGroundShadow(K),
      armL: wing(-1, 'wg'),
      armR: wing(1, 'wg2'),
      earL: ear(40, 'ie', -14),
      earR: ear(80, 'ie2', 14),
      body: [
        ellipse(60, 82, 22, 16, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
        ellipse(60, 86, 12, 9.5, { fill: '#FFFFFF', opacity: 0.85 }),
        line('M46 74 q-4 6 -2 14 M60 72 q3 7 0 15 M74 74 q4 6 2 14', BLUE, 3, 0.85),
      ],
      legL: leg(palette, 51, 94, 102, 13, 9),
      legR: leg(palette, 69, 94, 102, 13, 9),
      footL: [foot(K, palette, [51, 105, 8.6, 5.8], 'ft1', 2.2)],
      footR: [foot(K, palette, [69, 105, 8.6, 5.8], 'ft2', 2.2)],
      head: [
        shape(outline, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
        ellipse(60, 50, 17, 14, { fill: `url(#${K}fc)` }),
        // 王, the king's sign
        line('M53.6 24.6 H66.4 M54.6 30.6 H65.4 M53 36.8 H67 M60 24.6 V36.8', BLUE, 2.4, 0.9),
        line('M44.6 28.4 q2 3.4 5 4.4 M75.4 28.4 q-2 3.4 -5 4.4', BLUE, 2.2, 0.6),
        line('M38 46 q4 4 1 8 M82 46 q-4 4 -1 8', BLUE, 2.2, 0.8),
      ],
    },
  }
})
