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
  inkedLine,
  line,
  linearGradient,
  radialGradient,
  shape,
} from '../paint/markup.ts'
import { speciesPainter } from './speciesPainter.ts'

const BELL =
  'M60 40 C79 40 92.4 52.6 94.89 69.54 C95.6 75.4 92.4 81 85.1 83.5 Q81.2 88.5 77.4 85.5 Q71.6 88.5 65.9 85.5 Q60.8 88.5 55.7 85.5 Q50.6 88.5 45.6 85.5 Q40.2 88.5 34.9 83.5 C27.6 81 24.4 75.4 25.11 69.54 C27.6 52.6 41 40 60 40Z'

// Clothes and scarves hang around the rim and over the roots of the tentacles.
const DRESSED =
  'M60 40 C79 40 92.4 52.6 94.9 69.5 C96 80 94 90 90 102 H30 C26 90 24 80 25.1 69.5 C27.6 52.6 41 40 60 40Z'

const warm = (base: string) => mixHex(base, '#E8A070', 0.5)

/** The jellyfish: a see-through bell, five hanging tentacles and two round eyes. */
export const paintPaopao = speciesPainter(
  'paopao',
  ({ K, base, palette, mood }) => {
    const { ink } = palette
    const w = warm(base)
    const tint = (t: number) => mixHex(w, '#FFFDF6', t)
    const gloss = (name: string, cx: number, cy: number, r: number, bright: number, soft: number) =>
      radialGradient(`${K}${name}`, cx, cy, r, [
        [0, '#FFFFFF', bright],
        [0.55, '#FFFFFF', soft],
        [1, '#FFFFFF', 0],
      ])
    const blush = mixHex(w, '#E87060', 0.34)
    const tentacle = (d: string) => [
      inkedLine(d, ink, 10.1, `url(#${K}tn)`, 6.6),
      line(d, base, 3.4, 0.34),
      line(d, '#FFFFFF', 1.1, 0.6, "transform='translate(-1.5 0)'"),
    ]
    /** what shimmers through the bell: its ribs, and where the tentacles grow */
    const ribs = line('M60 42 V84 M56 42.4 C46 50 40.6 64 42 82 M64 42.4 C74 50 79.4 64 78 82', ink, 1.2, 0.2)
    const freckles = [
      [47, 56.4, 2.2],
      [54, 51.6, 1.5],
      [42.6, 62.4, 1.3],
      [70.6, 53.2, 1.8],
      [77, 58.8, 1.2],
    ] as const
    return {
      defs: [
        linearGradient(`${K}be`, 60, 40, 60, 88, [
          [0, tint(0.93)],
          [0.1, tint(0.74)],
          [0.78, tint(0.74)],
          [1, tint(0.82)],
        ]),
        gloss('gl', 43, 49, 16, 0.5, 0.14),
        gloss('gr', 77, 51, 13, 0.4, 0.1),
        linearGradient(`${K}tn`, 60, 80, 60, 107, [
          [0, tint(0.66)],
          [0.52, tint(0.74)],
          [1, tint(0.79)],
        ]),
        radialGradient(`${K}ao`, 60, 94, 34, [
          [0, mixHex(w, SHADE_COLOUR, 0.4), 0.16],
          [1, mixHex(w, SHADE_COLOUR, 0.4), 0],
        ]),
        radialGradient(`${K}sh`, 60, 110, 44, [
          [0, '#2E2A45', 0.3],
          [0.5, '#2E2A45', 0.13],
          [1, '#2E2A45', 0],
        ]),
        boxGradient(`${K}bl`, [
          [0, blush, 0.5],
          [0.62, blush, 0.26],
          [1, blush, 0],
        ]),
        linearGradient(`${K}pk`, 60, 52, 60, 88, [
          [0, base, 0],
          [1, base, 0.62],
        ]),
        clipPath(`${K}cb`, shape(BELL, {})),
      ],
      torso: DRESSED,
      parts: {
        shadow: [
          flattened(circle(60, 104, 30, { fill: `url(#${K}sh)` }), 60, 104, 0.19),
          ellipse(60, 103, 19, 3.2, { fill: '#2E2A45', opacity: 0.2 }),
        ],
        armL: tentacle('M41.3 80 C40.6 85 38.4 87.4 36 90 C34 92.4 32.6 95 33.6 98.5'),
        legL: tentacle('M51 80 C51.4 86 49.4 90 48 94 C46.6 98 46 102 47.2 105.5'),
        tail: tentacle('M60.8 80 C62 86 60 91 60.4 96 C60.6 100 62.4 102.6 61.4 106'),
        legR: tentacle('M71 80 C71 86 72.6 89 74 92.6 C75.4 96 76.4 99 75.4 102'),
        armR: tentacle('M83 80 C82.6 84 84.4 86.4 86 89 C87.4 91.4 88.4 93.6 87.7 96.2'),
        // its face sits lower than the others'
        fx: paintMoodEffects(mood).map((mark) => group(mark, "transform='translate(0 12)'")),
        body: [
          shape(BELL, { fill: `url(#${K}be)`, stroke: ink, width: 1.5 }),
          clipped(
            shape(BELL, { fill: `url(#${K}pk)` }) +
              ribs +
              freckles.map(([x, y, r]) => circle(x, y, r, { fill: '#FFFFFF', opacity: 0.62 })).join('') +
              ellipse(60, 92, 32, 20, { fill: `url(#${K}ao)` }) +
              ellipse(43, 49, 16, 12, { fill: `url(#${K}gl)` }) +
              ellipse(77, 51, 13, 10, { fill: `url(#${K}gr)` }) +
              line('M33 64 C36.4 54 43 48 51 45.4', '#FFFFFF', 2.4, 0.75) +
              line('M30.6 71.6 L31.2 69', '#FFFFFF', 2.4, 0.7),
            `${K}cb`,
          ),
        ],
      },
    }
  },
  { ink: (base) => mixHex(warm(base), '#8B6A4E', 0.2) },
)
