import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import type { PetMood } from '../data/moods.ts'
import {
  boxGradient,
  circle,
  clipPath,
  clipped,
  ellipse,
  flattened,
  inkedLine,
  line,
  linearGradient,
  mirrored,
  n1,
  radialGradient,
  shape,
} from '../paint/markup.ts'
import { eyeClips, footGradients } from '../paint/pieces.ts'
import { unionOutline } from '../paint/unionOutline.ts'
import { speciesPainter } from './speciesPainter.ts'

export const PENGUIN_OUTLINE = unionOutline([60, 78, 34, 28], [[60, 48, 28, 28]])
export const PENGUIN_BELLY_OUTLINE =
  'M60 41 C57.4 36.4 52 33.8 46.6 34.2 C38.6 34.8 33.8 41 34.4 48.6 C35 55.4 39.6 59.4 41 64 C38 72 34.4 82 34.4 92.8 C37 101.4 47.6 105.4 60 105.4 C72.4 105.4 83 101.4 85.6 92.8 C85.6 82 82 72 79 64 C80.4 59.4 85 55.4 85.6 48.6 C86.2 41 81.4 34.8 73.4 34.2 C68 33.8 62.6 36.4 60 41Z'

const INK = '#243049'
const BEAK = '#F6B24C'
const DARK_BEAK = '#C97C22'
const BODY = { cy: 78, rx: 34, ry: 28 }

/** The penguin: head and body in one, a white front, a flat wide beak and webbed feet. */
export const paintPenguin = speciesPainter(
  'penguin',
  ({ K, palette, mood }) => {
    const { ink, hi, lt, bd, dk } = palette
    const lit = (name: string) => ({ fill: `url(#${K}${name})` })
    const flipper =
      shape(
        'M44.4 61 C33 60.6 23.4 67.4 19.6 77.6 C17.6 84 19.6 89.6 24 92.6 C25.4 94.4 27.6 94 28 92.2 C29.2 94.6 31.4 94 31.8 92 C32.8 93.2 33.8 92.8 34 91.8 C38 84 42.6 74 44.2 64.6Z',
        { ...lit('fl'), stroke: ink, width: 2.3 },
      ) +
      line('M33.6 66 C27.6 69.4 23.4 75.4 22.4 82', hi, 1.6, 0.45) +
      line('M41.4 68.6 C39 76.4 36 83 33 88', dk, 2.2, 0.26) +
      line('M36 72 C33.4 77 31.6 82 30.8 87', ink, 1, 0.3) +
      line('M32.4 74.6 C30 79.4 28.6 83.6 28 87.4', ink, 0.9, 0.22)
    const webbedFoot = (cx: number, gradient: string) => paintWebbedFoot(K, ink, cx, gradient)
    const feathers = [
      [39, 76, 7.4, 1.05],
      [41, 84.4, 7.2, 1],
      [44, 92.6, 6.4, 0.95],
    ] as const
    const tuft = (d: string, w: number) => inkedLine(d, ink, w + 1.1, bd, w)
    const rim = (dx: number, dy: number, colour: string, width: number, opacity: number) =>
      shape(PENGUIN_OUTLINE, {
        fill: 'none',
        stroke: colour,
        width,
        opacity,
        more: `transform='translate(${dx} ${dy})'`,
      })
    return {
      defs: [
        radialGradient(`${K}ao`, 90, 106, 42, [
          [0, '#1E2A45', 0.26],
          [0.55, '#1E2A45', '0.10'],
          [1, '#1E2A45', 0],
        ]),
        radialGradient(`${K}sh`, 60, 109, 44, [
          [0, '#2E2A45', 0.32],
          [0.5, '#2E2A45', 0.14],
          [1, '#2E2A45', 0],
        ]),
        radialGradient(`${K}ey`, 46, 44, 14, [
          [0, '#8FA2E8'],
          [0.3, '#2B2C60'],
          [1, '#12102A'],
        ]),
        boxGradient(`${K}bl`, [
          [0, '#FF8E74', 0.8],
          [0.58, '#FF8E74', 0.4],
          [1, '#FF8E74', 0],
        ]),
        linearGradient(`${K}pg`, 60, 21.5, 60, 106, [
          [0, hi],
          [0.24, lt],
          [0.74, bd],
          [1, dk],
        ]),
        linearGradient(`${K}fl`, 43, 61, 25, 94, [
          [0, lt],
          [0.62, bd],
          [1, dk],
        ]),
        linearGradient(`${K}by`, 60, 34, 60, 105, [
          [0, '#FFFFFF'],
          [0.66, '#F6F9FF'],
          [1, '#D8E4F4'],
        ]),
        linearGradient(`${K}bs`, 60, 34, 60, 46, [
          [0, '#8FA3C6', 0.3],
          [1, '#8FA3C6', 0],
        ]),
        radialGradient(`${K}bk`, 57.5, 61.6, 12, [
          [0, '#FFDE9C'],
          [0.52, BEAK],
          [1, DARK_BEAK],
        ]),
        ...footGradients(K, { hi: '#FFD9A0', bd: BEAK, dk: DARK_BEAK }, [
          [45, 'ft1', 107, 10],
          [75, 'ft2', 107, 10],
        ]),
        ...eyeClips(K, FACE_LAYOUT_PRESETS.penguin, 6.9, 8),
        clipPath(`${K}pc`, shape(PENGUIN_OUTLINE, {})),
        clipPath(`${K}bc`, shape(PENGUIN_BELLY_OUTLINE, {})),
      ],
      torso: PENGUIN_OUTLINE,
      parts: {
        shadow: [
          flattened(circle(60, 109, 42, lit('sh')), 60, 109, 0.17),
          ellipse(60, 108.4, 21, 3.2, { fill: '#2E2A45', opacity: 0.24 }),
        ],
        legL: [webbedFoot(45, 'ft1')],
        legR: [webbedFoot(75, 'ft2')],
        armL: [flipper],
        armR: [mirrored(flipper)],
        body: [
          circle(60, 48, 28, lit('pg')),
          ellipse(60, 78, 34, 28, lit('pg')),
          clipped(shape(PENGUIN_BELLY_OUTLINE, lit('by')), `${K}pc`),
          clipped(
            `<rect x='30' y='33' width='60' height='15' fill='url(#${K}bs)'/>` +
              feathers
                .map(([x, y, sag, width]) =>
                  line(`M${x} ${y} Q60 ${n1(y + sag)} ${120 - x} ${y}`, '#B9CCE4', width, 0.34),
                )
                .join('') +
              ellipse(60, 112, 27, 14, { fill: '#2E3A55', opacity: 0.11 }),
            `${K}bc`,
          ),
          ellipse(60, 78, 34, 28, lit('ao')),
          clipped(rim(-1.6, -2.2, '#CFE2FF', 4.6, 0.32) + rim(2.6, 2.8, '#101A2E', 5.4, 0.2), `${K}pc`),
          ellipse(50, 30, 13, 7.8, { fill: '#FFFFFF', opacity: 0.12 }),
          shape(PENGUIN_OUTLINE, { fill: 'none', stroke: ink, width: 2.6 }),
        ],
        hair: [
          tuft('M59.8 23 C58.2 19 58.4 14.6 61.2 11', 2.6),
          tuft('M62.8 22.2 C62.8 18.4 64.4 14.8 67.4 12.2', 2.3),
          tuft('M65.8 22.6 C66.6 19.8 68.2 17.6 70.4 16', 1.9),
        ],
        muzzle: [
          shape(
            'M52.4 62 C53.4 59.2 56.6 58 60 58 C63.4 58 66.6 59.2 67.6 62 C66.8 66 63.6 68.4 60 68.4 C56.4 68.4 53.2 66 52.4 62Z',
            {
              ...lit('bk'),
              stroke: ink,
              width: 1.8,
            },
          ),
          line('M54.2 61.8 Q60 64.4 65.8 61.8', DARK_BEAK, 1.1, 0.7),
          ellipse(56.4, 60.6, 1.9, 0.85, { fill: '#FFFFFF', opacity: 0.5 }),
          ...[57.4, 62.6].map((x) => circle(x, 60.8, 0.46, { fill: DARK_BEAK, opacity: 0.72 })),
        ],
        mouth: mouth(mood, ink),
      },
    }
  },
  { ink: () => INK, outfitBody: BODY, accessoryBody: { ...BODY, head: { cy: 48, r: 28 } } },
)

function mouth(mood: PetMood, ink: string) {
  if (mood === 'happy' || mood === 'clingy') return [line('M54.8 71.6 q5.2 3.8 10.4 0', ink, 1.8, 0.72)]
  if (mood === 'sleepy' || mood === 'bored') return [line('M55.8 71.8 h8.4', ink, 1.5, 0.5)]
  return []
}

function paintWebbedFoot(K: string, ink: string, cx: number, gradient: string) {
  const x = (dx: number) => n1(cx + dx)
  const web = (dx: number, to: number) => line(`M${x(dx)} 111 L${x(to)} 106.4`, DARK_BEAK, 1.1, 0.6)
  return (
    shape(
      `M${x(-9.8)} 102.6 C${x(-10)} 109.4 ${x(-6)} 113 ${x(-3.8)} 112.6 C${x(-1.6)} 112 ${x(1.6)} 112 ${x(3.8)} 112.6 C${x(6)} 113 ${x(10)} 109.4 ${x(9.8)} 102.6 C${x(5)} 105.8 ${x(-5)} 105.8 ${x(-9.8)} 102.6Z`,
      { fill: `url(#${K}${gradient})`, stroke: ink, width: 2 },
    ) +
    line(`M${x(-7.4)} 104.6 C${x(-4.6)} 103.4 ${x(4.6)} 103.4 ${x(7.4)} 104.6`, '#FFFFFF', 1.2, 0.42) +
    web(-3.6, -3.4) +
    web(3.6, 3.4)
  )
}
