import { mixHex, SHADE_COLOUR } from '../paint/colour.ts'
import { circle, clipPath, clipped, ellipse, line, linearGradient, mirrored, shape } from '../paint/markup.ts'
import { roundBody } from './roundBody.ts'
import { speciesPainter } from './speciesPainter.ts'

const BODY = {
  ball: [60, 72, 31, 30.5],
  haunch: [30, 71, 6.6, 6.2],
  foot: [43, 100, 9.4, 7.2],
  footLight: 15,
  eye: [6.9, 8],
} as const
const LEFT_WING = 'M35 52 C 26 44, 14 40, 4 42 C 9 48, 11 53, 10 58 C 15 57, 19 59, 22 64 C 25 60, 30 58, 35 57 Z'
const RIGHT_WING =
  'M85 57 C 90 58, 95 60, 98 64 C 101 59, 105 57, 110 58 C 109 53, 111 48, 116 42 C 106 40, 94 44, 85 52 Z'
const CLAWS = [
  [38.6, 96.4],
  [43, 95.2],
  [47.4, 96.4],
] as const

/** The dragon: two horns, bat wings, a finned tail and golden claws. */
export const paintLonglong = speciesPainter('longlong', (brush) => {
  const { K, base, palette } = brush
  const { ink, dp } = palette
  const body = roundBody(brush, BODY)
  const light = mixHex(base, '#FFFFFF', 0.3)
  const dark = mixHex(base, SHADE_COLOUR, 0.34)
  const skin = (name: string, from: [number, number], to: [number, number]) =>
    linearGradient(`${K}${name}`, ...from, ...to, [
      [0, light],
      [1, dark],
    ])
  const wing = (d: string, gradient: string, ribs: string) => [
    shape(d, { fill: `url(#${K}${gradient})`, stroke: ink, width: 2.2 }),
    clipped(line(ribs, ink, 1.3, 0.45), `${K}${gradient}c`),
  ]
  const horn =
    shape('M41.5 47.5 C 37.5 36, 36.5 26, 43 16.5 C 49 24, 53 35, 54.5 46 Z', {
      fill: `url(#${K}hn)`,
      stroke: ink,
      width: 2,
    }) + line('M44.3 42 q0.5 -8 1.4 -16', '#FFF6DD', 1.5, 0.6)
  const fin = { fill: mixHex(base, '#FFFFFF', 0.26), stroke: ink, width: 1.9 }
  const scale = (y: number, w: number) =>
    line(`M${60 - w} ${y} q${w} ${w / 2} ${2 * w} 0`, mixHex(base, SHADE_COLOUR, 0.3), 1.3, 0.45)
  return {
    defs: [
      ...body.defs,
      skin('wg', [30, 48], [10, 74]),
      linearGradient(`${K}hn`, 48, 14, 42, 47, [
        [0, '#FFE7AE'],
        [0.6, '#FFD07A'],
        [1, '#E0A34C'],
      ]),
      clipPath(`${K}wgc`, shape(LEFT_WING, {})),
      clipPath(`${K}wg2c`, shape(RIGHT_WING, {})),
      skin('wg2', [90, 48], [110, 74]),
    ],
    torso: body.outline,
    parts: {
      ...body.parts,
      armL: wing(LEFT_WING, 'wg', 'M34 52.5 L6 43 M34 53.5 L12 54.4 M34 55 L16.5 62'),
      armR: wing(RIGHT_WING, 'wg2', 'M86 52.5 L114 43 M86 53.5 L108 54.4 M86 55 L103.5 62'),
      tail: [
        shape('M88 94 C 100 98, 109 92, 111 80 L103 80 C 102 88, 97 91, 88 88 Z', {
          fill: dp,
          stroke: ink,
          width: 2.3,
        }),
        shape(
          'M102.8 80.4 C100.4 73 104.4 66 112.4 63 C111.8 67 114 69.8 118 71.6 C115.8 74.6 116 77.2 118.4 80 C115.6 80.4 113.2 81.4 111.2 82.6Z',
          fin,
        ),
        line('M106.4 79.4 C105.6 74.6 107.4 70 110.6 67', ink, 1.2, 0.4),
        shape('M111 81.4 L118 71.6 L112.2 79 Z', fin),
        shape('M110.4 82.4 L118 85.4 L111.6 87.6 Z', fin),
      ],
      earL: [horn],
      earR: [mirrored(horn)],
      body: [
        ...body.shaded,
        ellipse(60, 66, 20, 19, { fill: `url(#${K}fc)` }),
        scale(74, 7.4),
        scale(80, 6.2),
        scale(86, 5),
      ],
      claw: CLAWS.flatMap(([x, y]) => {
        const claw = shape(`M${x} ${y} l1.5 -4.6 l1.5 4.6Z`, { fill: '#FFE7AE', stroke: ink, width: 1.1 })
        return [claw, mirrored(claw)]
      }),
      muzzle: [57.9, 62.1].map((x) => circle(x, 63.8, 0.85, { fill: ink, opacity: 0.75 })),
    },
  }
})
