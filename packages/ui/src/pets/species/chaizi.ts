import { PET_BODY_GEOMETRY } from '../data/bodies.ts'
import { mixHex, SHADE_COLOUR } from '../paint/colour.ts'
import { circle, ellipse, inkedLine, line, mirrored, radialGradient, shape } from '../paint/markup.ts'
import { crownLight, warmBlob } from './headAndBody.ts'
import { roundBody } from './roundBody.ts'
import { speciesPainter } from './speciesPainter.ts'

const BODY = {
  ball: [60, 70, 33.5, 30],
  haunch: [28, 69, 7, 6.4],
  foot: [42, 100, 10, 7.6],
  footLight: 15,
  eye: [6.6, 7.6],
} as const
const TAIL = 'M89 82 C98 81 103.4 74.6 100 68 C98 63.6 93.4 60.4 88.5 59.5'
const FRECKLES = [
  [50.6, 66],
  [50.2, 69.4],
  [49.6, 72.6],
  [69.4, 66],
  [69.8, 69.4],
  [70.4, 72.6],
] as const

/** The shiba: short ears, cheek ruffs, a muzzle with freckles and a curled tail. */
export const paintChaizi = speciesPainter(
  'chaizi',
  (brush) => {
    const { K, base, palette } = brush
    const { ink, bd, dp } = palette
    const body = roundBody(brush, BODY, warmBlob(palette))
    const ear =
      shape('M33 47 C33 37.6 36.6 30 42.5 25 C48 30.6 51.4 38 52 46 C48 55 38 60 34.6 57 C33.2 54 33 50 33 47Z', {
        fill: bd,
        stroke: ink,
        width: 2.3,
      }) +
      shape('M37.6 42 C38.2 37.4 40 34 43 31.5 C46 34.4 47.8 37.6 48.4 41 Q43 46 37.6 42Z', {
        fill: mixHex(bd, SHADE_COLOUR, 0.34),
      })
    const ruff = shape(
      'M42 60 Q26 57 16 63.4 Q19.4 65.8 21 69.6 Q15.8 71.6 14 77 Q19 76.8 22.6 79.4 Q19.8 82.6 20.4 87.4 Q32 90.6 44 86Z',
      {
        fill: mixHex(base, '#FFFFFF', 0.5),
        stroke: ink,
        width: 1.7,
      },
    )
    const cream = mixHex(base, '#FFFFFF', 0.6)
    const brow = ellipse(56.9, 45.8, 1.5, 2.3, { fill: '#FFF6E6', more: "transform='rotate(24 56.9 45.8)'" })
    return {
      defs: [
        ...body.defs,
        crownLight(K, base, 50, 48, 26),
        radialGradient(`${K}mz`, 60, 67, 17, [
          [0, mixHex(base, '#FFFFFF', 0.52)],
          [0.7, mixHex(base, '#FFFFFF', 0.38)],
          [1, mixHex(base, SHADE_COLOUR, 0.03)],
        ]),
      ],
      torso: body.outline,
      parts: {
        ...body.parts,
        earL: [ear],
        earR: [mirrored(ear)],
        body: [
          ruff,
          mirrored(ruff),
          ...body.shaded,
          ellipse(60, 70, 32.2, 28.7, { fill: `url(#${K}wl)` }),
          ellipse(60, 64, 23, 21, { fill: `url(#${K}fc)` }),
          brow,
          mirrored(brow),
        ],
        tail: [
          inkedLine(TAIL, ink, 9, dp, 5.6),
          line(TAIL, bd, 4.2, undefined, "transform='translate(-0.5 -0.6)'"),
          // the root grows out of the coat
          ...['b', 'ao'].map((coat) => ellipse(85.6, 82.2, 5.4, 2.9, { fill: `url(#${K}${coat})` })),
          line('M96.4 62.9 Q92.6 60.4 88.4 59.4', cream, 4.6),
          line('M91.4 78.6 C96.6 76.6 99 72.6 97.6 68.6', cream, 1.4, 0.7),
        ],
        muzzle: [ellipse(60, 69.5, 12.6, 9.6, { fill: `url(#${K}mz)`, stroke: mixHex(ink, base, 0.46), width: 1.4 })],
        teeth: FRECKLES.map(([x, y]) => circle(x, y, 0.95, { fill: mixHex(ink, base, 0.5), opacity: 0.7 })),
      },
    }
  },
  { outfitBody: { ...PET_BODY_GEOMETRY.chaizi, hb: { top: 75.4, bot: 93, wTop: 32.4, wBot: 21 } } },
)
