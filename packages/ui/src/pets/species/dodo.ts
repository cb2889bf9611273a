import { PET_BODY_GEOMETRY } from '../data/bodies.ts'
import type { PetMood } from '../data/moods.ts'
import { mixHex } from '../paint/colour.ts'
import { circle, ellipse, ellipsePath, inkedLine, line, MIRROR, n1, shape } from '../paint/markup.ts'
import { blushGradient, footGradients, paintGroundShadow, shadowGradient } from '../paint/pieces.ts'
import { type Ellipse, unionOutline } from '../paint/unionOutline.ts'
import { crownLight, earLining, foot, headGradient, leg, warmBlob } from './headAndBody.ts'
import { speciesPainter } from './speciesPainter.ts'

// The chin carries the smile, which lies below the snout.
const HEAD: Ellipse = [60, 45, 23, 23]
const CHEEKS: Ellipse = [60, 59.4, 20, 15.6]
const BODY = PET_BODY_GEOMETRY.dodo
const TAIL = 'M79 87 q10 2 9 -6 q-1.4 -4.4 -6 -3.6'

/** The piglet: drooping ears, a big snout and a smile that nothing can spoil. */
export const paintDodo = speciesPainter(
  'dodo',
  ({ K, base, palette, mood }) => {
    const outline = unionOutline(HEAD, [CHEEKS])
    const { ink, dp } = palette
    const nostril = (x: number) => ellipse(x, 59, 2.3, 3.4, { fill: '#8A4438' })
    const cheek = (more?: string) => ellipse(40, 53, 7, 4.6, { fill: `url(#${K}bl)`, more })
    const ear = (outer: string, inner: string, gradient: string) => [
      shape(outer, { fill: `url(#${K}hd)`, stroke: ink, width: 2.4 }),
      shape(inner, { fill: `url(#${K}${gradient})` }),
    ]
    return {
      defs: [
        headGradient(K, palette, 49, 29),
        crownLight(K, base, 52, 30),
        earLining(K, 'ie', 34, 34, 17, '#FFD0D8', '#E5859A'),
        earLining(K, 'ie2', 86, 34, 17, '#FFD0D8', '#E5859A'),
        blushGradient(K, 41, 53),
        shadowGradient(K),
        ...footGradients(K, warmBlob(palette), [
          [51, 'ft1', 105, 11],
          [69, 'ft2', 105, 11],
        ]),
      ],
      torso: ellipsePath(60, 82, 22, 16.5),
      head: outline,
      parts: {
        shadow: paintGroundShadow(K),
        tail: [inkedLine(TAIL, ink, 7, dp, 4), line(TAIL, base, 2.6)],
        earL: ear(
          'M51 37 C47 22 33 18 27 31 C23 41 33 47 46 41Z',
          'M46 34 C42 26 34 24 30.4 32 C28.4 38 34 41.4 42 38.6Z',
          'ie',
        ),
        earR: ear(
          'M69 37 C73 22 87 18 93 31 C97 41 87 47 74 41Z',
          'M74 34 C78 26 86 24 89.6 32 C91.6 38 86 41.4 78 38.6Z',
          'ie2',
        ),
        body: [
          ellipse(60, 82, 22, 16.5, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
          ellipse(60, 86, 13, 10, { fill: mixHex(base, '#FFFFFF', 0.5) }),
        ],
        legL: leg(palette, 51, 94, 102, 13, 9),
        legR: leg(palette, 69, 94, 102, 13, 9),
        footL: [foot(K, palette, [51, 105, 8.6, 5.8], 'ft1', 2.2)],
        footR: [foot(K, palette, [69, 105, 8.6, 5.8], 'ft2', 2.2)],
        head: [
          shape(outline, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
          circle(60, 45, 21.7, { fill: `url(#${K}wl)` }),
        ],
        eyes: [46, 74].map((x) => eye(x, mood, ink)),
        blush: [cheek(), cheek(MIRROR)],
        muzzle: [ellipse(60, 59, 13, 9, { fill: '#F4A9A0', stroke: ink, width: 2.2 }), nostril(55), nostril(65)],
        mouth: [line('M53 70 q7 5 14 0', ink, 2.2)],
      },
    }
  },
  { accessoryBody: { ...BODY, neck: { y: 75, halfW: 15 }, chest: { y: 83, wTop: 20, wBot: 18.5 } } },
)

function eye(x: number, mood: PetMood, ink: string) {
  if (mood === 'sleepy') return line(`M${n1(x - 4.6)} 46.4 q4.6 3.4 9.2 0`, ink, 2.3)
  if (mood === 'happy' || mood === 'clingy') return line(`M${n1(x - 4.4)} 47.6 q4.4 -5.4 8.8 0`, ink, 2.4)
  return ellipse(x, 46, 4, 5, { fill: '#2A2438' }) + circle(n1(x + 1.4), 44.2, 1.4, { fill: '#FFFFFF' })
}
