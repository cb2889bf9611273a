import { mixHex, SHADE_COLOUR } from '../paint/colour.ts'
import { circle, ellipse, inkedLine, line, linearGradient, n1, radialGradient, shape } from '../paint/markup.ts'
import { roundBody } from './roundBody.ts'
import { sided } from './sided.ts'
import { speciesPainter } from './speciesPainter.ts'

const BODY = {
  ball: [60, 73, 29.5, 29],
  haunch: [33, 72, 6, 5.6],
  foot: [44, 101, 8.6, 6.8],
  footLight: 14,
  eye: [6.9, 8],
} as const
const GOLD = '#EFC86B'
const DARK_GOLD = '#A9772C'
const CYAN = '#6FE6FF'
const BLUE = '#2E8FD6'
const ICE = '#E4FBFF'

/** The unicorn: a golden horn, a mane like lightning, a chain for a tail and a breastplate. */
export const paintXiaoxiao = speciesPainter('xiaoxiao', (brush) => {
  const { K, base, palette } = brush
  const { ink } = palette
  const body = roundBody(brush, BODY)
  const dark = mixHex(base, SHADE_COLOUR, 0.34)
  const gem = (name: string, cx: number, cy: number, r: number, middle: number, end: string) =>
    radialGradient(`${K}${name}`, cx, cy, r, [
      [0, ICE],
      [middle, CYAN],
      [1, end],
    ])
  const mane = (side: -1 | 1, gradient: string) => {
    const d = sided(side)
    return [
      shape(
        d`M${17} 45 C${25} 43.6 ${33} 46 ${38} 51 C${40.6} 50.6 ${43} 49 ${44.6} 46.4 C${46} 52 ${45} 57 ${42.4} 60.4 C${44.4} 60.6 ${46.6} 60 ${48} 58.4 C${48} 66 ${44} 73 ${38} 76 C${32} 76 ${28.4} 71 ${28} 65 C${27.4} 57 ${23.6} 50 ${17} 45Z`,
        { fill: `url(#${K}${gradient})`, stroke: ink, width: 1.7 },
      ),
      shape(
        d`M${21} 46.8 C${28} 47.6 ${33.6} 51.6 ${36} 57 C${38} 57.6 ${39.6} 57 ${41} 55.6 C${41} 62 ${39.6} 68 ${37} 72.4 C${33} 71.4 ${31} 67 ${30.6} 62 C${29.6} 55 ${26} 50 ${21} 46.8Z`,
        { fill: CYAN, opacity: 0.9 },
      ),
      line(d`M${24.4} 49.6 C${30} 53 ${33.4} 59 ${34.6} 66.6`, BLUE, 2.6, 0.85),
      line(d`M${29} 49.4 C${33} 52 ${35.6} 55 ${37} 59`, ICE, 1.2, 0.9),
    ]
  }
  const ear = (side: -1 | 1) =>
    shape(sided(side)`M${11.4} 43 C${19} 35.4 ${28} 33.4 ${36} 37 C${32} 45 ${22} 50.6 ${11.4} 50Z`, {
      fill: dark,
      stroke: ink,
      width: 1.9,
    })
  const streaks = (side: -1 | 1) => line(sided(side)`M${14} 45.6 L${32} 39.6 M${14} 47.6 L${29} 43`, CYAN, 1.5, 0.85)
  const hoof = (x: number) => inkedLine(`M${n1(x - 9.2)} 96.8 Q${x} 92.2 ${n1(x + 9.2)} 96.8`, ink, 3.6, GOLD, 2.4)
  const chain = 'M84 88 L95 92.5 L105.5 95.5 L112 97'
  return {
    defs: [
      ...body.defs,
      linearGradient(`${K}hn`, 62, 4, 56, 48, [
        [0, '#FFF3CE'],
        [0.45, GOLD],
        [1, DARK_GOLD],
      ]),
      linearGradient(`${K}mn`, 43, 45, 22, 76, [
        [0, ICE],
        [0.5, CYAN],
        [1, BLUE],
      ]),
      linearGradient(`${K}mn2`, 77, 45, 98, 76, [
        [0, ICE],
        [0.5, CYAN],
        [1, BLUE],
      ]),
      gem('gm', 113.5, 96.6, 7.2, 0.45, BLUE),
      gem('jb', 60, 84, 4.6, 0.5, '#2C6FB8'),
    ],
    torso: body.outline,
    parts: {
      ...body.parts,
      tail: [
        line(chain, ink, 6),
        `<path d='${chain}' fill='none' stroke='${GOLD}' stroke-width='3.4'/>`,
        `<path d='${chain}' fill='none' stroke='${DARK_GOLD}' stroke-width='3.8' stroke-dasharray='1.7 5'/>`,
        shape('M109.5 92 C105 86 107 80 110.5 76.5 C110.4 80 111.6 80.6 113 69.4 C118.6 76 119 85 116.6 92Z', {
          fill: `url(#${K}mn2)`,
          stroke: ink,
          width: 1.6,
        }),
        shape('M111.6 91.6 C110 86 112.4 82 113.8 75.6 C117 81 117 87 115 91.6Z', {
          fill: dark,
          stroke: ink,
          width: 1.6,
        }),
        circle(113.5, 96.6, 6.2, { fill: `url(#${K}gm)`, stroke: ink, width: 2 }),
        ellipse(111.6, 94.4, 2, 1.5, { fill: '#FFFFFF', opacity: 0.85 }),
      ],
      earL: [ear(-1), streaks(-1)],
      earR: [ear(1), streaks(1)],
      hair: [
        shape('M56 48 L67.6 3.4 L65 48Z', { fill: `url(#${K}hn)`, stroke: ink, width: 2 }),
        line(
          'M57.9 40 q4.2 1.4 7.3 -1.6 M60 31.6 q3.4 1 5.7 -1.2 M62 23.4 q2.4 0.8 4.2 -0.8 M64 15.4 q1.4 0.4 2.8 -0.6',
          DARK_GOLD,
          1.1,
          0.8,
        ),
        line('M60.6 36.4 l2.2 -0.8 M63.4 26.8 l1.4 -0.6', '#FFF6DC', 1.2),
      ],
      body: [
        ...body.shaded,
        ...mane(-1, 'mn'),
        ...mane(1, 'mn2'),
        ellipse(60, 66, 18, 15.8, { fill: `url(#${K}fc)` }),
        shape('M45 75 Q52 80.4 60 81 Q68 80.4 75 75 Q74 87 60 92 Q46 87 45 75Z', {
          fill: `url(#${K}hn)`,
          stroke: ink,
          width: 1.9,
        }),
        shape('M47.6 77.6 Q53 81.6 60 82.2 Q67 81.6 72.4 77.6 Q71 85 60 89 Q49 85 47.6 77.6Z', {
          fill: GOLD,
          opacity: 0.85,
        }),
        line('M48.4 78.8 Q53.6 82.6 60 83.2 Q66.4 82.6 71.6 78.8', '#FFF3CE', 1.3, 0.9),
        circle(60, 84, 3.4, { fill: `url(#${K}jb)`, stroke: ink, width: 1.1 }),
        line('M50 85.4 Q54 89.4 60 90.2 Q66 89.4 70 85.4', DARK_GOLD, 1.2),
      ],
      claw: [hoof(44), hoof(76)],
      muzzle: [
        shape('M60 49.4 L62.4 53.2 L60 57 L57.6 53.2Z', { fill: `url(#${K}jb)`, stroke: ink, width: 1, opacity: 0.92 }),
      ],
    },
  }
})
