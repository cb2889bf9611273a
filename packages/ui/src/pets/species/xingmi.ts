import { mixHex, SHADE_COLOUR } from '../paint/colour.ts'
import { ellipse, inkedLine, line, mirrored, shape } from '../paint/markup.ts'
import { roundBody } from './roundBody.ts'
import { speciesPainter } from './speciesPainter.ts'

const BODY = {
  ball: [60, 73, 29.5, 30.5],
  haunch: [33, 72, 6, 5.8],
  foot: [44, 101, 8.8, 6.8],
  footLight: 14,
  eye: [6.9, 8],
} as const

const TAIL = 'M82 90 C95 96 108.6 96.6 105 87 C103.2 82.6 99.6 81.4 101.5 77.5'
const STAR = 'M60 44.8 L61.3 47.7 L64.4 48 L62.1 50.1 L62.8 53.2 L60 51.6 L57.2 53.2 L57.9 50.1 L55.6 48 L58.7 47.7Z'

/** The star cat: tall ears, whiskers, slit pupils and a tail that curls up. */
export const paintXingmi = speciesPainter('xingmi', (brush) => {
  const { K, palette } = brush
  const { ink, bd } = palette
  const body = roundBody(brush, BODY)
  const ear =
    shape('M31 48 C30.6 33 34 18 40 9 C47.6 19 52.4 32 54.5 45.5 C50 56 40 62 35.6 60 C32.6 57 31.2 52 31 48Z', {
      fill: bd,
      stroke: ink,
      width: 2.3,
    }) +
    shape('M36.8 40 C37.2 31.6 39.6 25 43.2 20 C47.2 26 49.6 33 50.4 40.4 Q44 46 36.8 40Z', { fill: `url(#${K}ie)` }) +
    line('M38.6 43.4 Q40.4 37.4 40.2 32.6 M42.6 43 Q43.6 38.4 43.2 34.6', palette.hi, 1.5, 0.85)
  const whiskers = line('M40 63 L26 59 M40 67 L24 67 M40 71.4 L26 75.4', mixHex(bd, SHADE_COLOUR, 0.55), 1.35, 0.9)
  return {
    defs: body.defs,
    torso: body.outline,
    parts: {
      ...body.parts,
      earL: [ear],
      earR: [mirrored(ear)],
      tail: [
        inkedLine(TAIL, ink, 8.6, mixHex(bd, SHADE_COLOUR, 0.16), 5.4),
        line('M90 91.4 C99 94 106.4 92.6 103.8 86.4', palette.hi, 1.3, 0.5),
      ],
      body: [
        whiskers,
        mirrored(whiskers),
        ...body.shaded,
        ellipse(60, 67, 19.5, 18.5, { fill: `url(#${K}fc)` }),
        // the star it is named after
        shape(STAR, { fill: '#FFE08A', stroke: '#C99A3C', width: 0.8 }),
      ],
    },
  }
})
