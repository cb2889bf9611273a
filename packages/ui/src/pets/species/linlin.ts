import { mixHex } from '../paint/colour.ts'
import {
  boxGradient,
  circle,
  clipPath,
  clipped,
  ellipse,
  group,
  line,
  linearGradient,
  mirrored,
  n1,
  radialGradient,
  shape,
} from '../paint/markup.ts'
import { paintGroundShadow, shadowGradient, taperedLegPath } from '../paint/pieces.ts'
import { speciesPainter } from './speciesPainter.ts'

export const LINLIN_BODY_OUTLINE =
  'M60 58 C76 58 83 63 83 71.5 C83 82 76 89.5 60 89.5 C44 89.5 37 82 37 71.5 C37 63 44 58 60 58Z'
export const LINLIN_HEAD_OUTLINE =
  'M60 19 C73.4 19 83.4 26.4 83.4 37.4 C83.4 41.6 82.8 45 81.6 48.4 Q80.6 50.4 82.4 52.6 Q78.6 53 76.8 54 Q75.8 55.8 76.2 58 Q72.6 58 70.4 59.4 C66.4 62.2 63 63.2 60 63.2 C57 63.2 53.6 62.2 49.6 59.4 Q47.4 58 43.8 58 Q44.2 55.8 43.2 54 Q41.4 53 37.6 52.6 Q39.4 50.4 38.4 48.4 C37.2 45 36.6 41.6 36.6 37.4 C36.6 26.4 46.6 19 60 19Z'
const PLUME =
  'M33 75.5 C25 80.6 14.6 78.4 10.6 69.6 C6.6 68 4.5 60.4 5.2 52.4 C5.6 46.6 7 42 9.4 37.8 C7.4 27.4 13 15.6 23 12.6 C20.6 17.2 20.6 21.6 23.2 26 C28.4 34 30.2 42.6 28.8 51.6 C27.6 60 29.4 67.6 33.5 73 L42 70 L42 79Z'

const ICE_LIGHT = '#BFF0FF'
const ICE_BLUE = '#5CC2F5'

/** The ice fox: four legs, a plume for a tail, a crystal on the forehead and a fluffy ruff. */
export const paintLinlin = speciesPainter(
  'linlin',
  ({ K, base, palette }) => {
    const { ink } = palette
    const toward = (colour: string, t: number) => mixHex(base, colour, t)
    const snow = toward('#FFFFFF', 0.94)
    const shade = toward('#8FB6D8', 0.52)
    const lit = (name: string) => ({ fill: `url(#${K}${name})` })
    const fading = (name: string, cx: number, cy: number, r: number, colour: string, opacity: number) =>
      radialGradient(`${K}${name}`, cx, cy, r, [
        [0, colour, opacity],
        [1, colour, 0],
      ])
    const sparkle = (x: number, y: number, r: number, glow: number, opacity: number) =>
      circle(x, y, n1(2.2 * r), { fill: ICE_LIGHT, opacity: glow }) + circle(x, y, r, { fill: '#FFFFFF', opacity })
    const pawLeg = (d: string, toes: readonly [number, number], from: number, length: number) => [
      shape(d, { ...lit('lg'), stroke: ink, width: 0.85 }),
      line(toes.map((x) => `M${n1(x)} ${from} v${length}`).join(' '), shade, 0.9),
    ]
    const lobe = 'M60 60 C66 57.4 76 58.6 80.5 64 C79.6 72 72.4 80 64 82 C62 79 60.6 72 60 66Z'
    const chest = shape(lobe, lit('mk')) + mirrored(shape(lobe, lit('mk')))
    // open at the foot, so that the ear grows out of the head
    const ear =
      shape('M39.4 37 C38.4 27 40.4 18.4 44.4 12.6 C50 17.4 53 26.6 52.8 37 Q46 41 39.4 37Z', lit('hd')) +
      line('M39.2 35 C38.6 26 40.6 18.2 44.4 12.6 C49.4 17 52.2 24 52.7 31.6', ink, 0.9)
    const earLining = 'M42.4 33.6 C41.8 27 43 21.4 44.9 17.4 C48.2 21.6 50 27.4 50.2 33.4 Q46.4 36.4 42.4 33.6Z'
    const linedEar =
      ear +
      shape(earLining, lit('ei')) +
      shape(earLining, { fill: ICE_LIGHT, opacity: 0.12 }) +
      line('M43.8 34.6 Q44.8 30.6 44.4 27 M47 35 Q47.6 32 47 29', '#FFFFFF', 1.1, 0.85)
    const shoulderFur = shape('M51.4 82.4 H60.4 V86.4 Q58.6 90.4 57.2 87.2 Q55.4 90.6 54.2 86.6 Q52 87.6 51.4 82.4Z', {
      fill: snow,
    })
    const ruffEdge = 'M83.5 58 Q80 66 74 62.6 Q70.4 68.4 65 64 Q60 69.4 55 64 Q49.6 68.4 46 62.6 Q40 66 39 58'
    const shard = (d: string, opacity: number) => {
      const piece = shape(d, { ...lit('cd'), opacity })
      return piece + mirrored(piece)
    }
    return {
      defs: [
        linearGradient(`${K}bd`, 60, 58, 60, 94, [
          [0, snow],
          [0.38, toward('#F4FAFF', 0.76)],
          [0.72, toward('#CFE5F7', 0.32)],
          [1, toward('#A8C6E2', 0.46)],
        ]),
        linearGradient(`${K}hd`, 60, 19, 60, 64, [
          [0, '#FFFFFF'],
          [0.58, toward('#FFFFFF', 0.97)],
          [1, toward('#E2F0FC', 0.6)],
        ]),
        linearGradient(`${K}tl`, 42, 90, 14, 16, [
          [0, toward('#5E96C8', 0.72)],
          [0.26, toward('#8FBDE8', 0.7)],
          [0.52, '#A79BE8'],
          [0.74, toward('#DCE8FA', 0.86)],
          [0.9, '#FFFFFF'],
          [1, '#FFFFFF'],
        ]),
        linearGradient(`${K}ei`, 46, 38, 46, 15, [
          [0, toward('#8E7BC8', 0.86)],
          [0.55, toward('#AFA0DC', 0.86)],
          [1, toward('#D8CFF4', 0.9)],
        ]),
        linearGradient(`${K}lg`, 60, 80, 60, 101, [
          [0, toward('#EAF3FD', 0.88)],
          [0.45, toward('#B7D5EF', 0.62)],
          [0.8, toward('#83B0DC', 0.68)],
          [1, toward('#5F8FC8', 0.7)],
        ]),
        linearGradient(`${K}mk`, 60, 58, 60, 82, [
          [0, toward('#6AA8DE', 0.52)],
          [0.55, toward('#4E86C4', 0.58)],
          [1, toward('#8C82CE', 0.58)],
        ]),
        fading('hl', 73, 70, 22, '#FFFFFF', 0.6),
        fading('cs', 44, 86, 26, shade, 0.55),
        fading('rf', 60, 94, 20, '#FFFFFF', 0.55),
        radialGradient(`${K}ao`, 58, 100, 30, [
          [0, '#FFD9A8', 0.26],
          [0.55, '#FFCF9C', '0.10'],
          [1, '#FFCF9C', 0],
        ]),
        fading('at', 30, 30, 26, '#D9C4FF', 0.2),
        radialGradient(`${K}cg`, 60, 29, 10, [
          [0, ICE_LIGHT, 0.62],
          [0.45, ICE_BLUE, 0.26],
          [1, ICE_BLUE, 0],
        ]),
        linearGradient(`${K}cd`, 60, 23, 60, 34, [
          [0, '#FFFFFF'],
          [0.38, ICE_LIGHT],
          [0.74, ICE_BLUE],
          [1, '#2E86D0'],
        ]),
        linearGradient(`${K}gd`, 60, 66, 60, 73, [
          [0, ICE_LIGHT],
          [1, toward('#3F8FD0', 0.74)],
        ]),
        linearGradient(`${K}ir`, 52, 42, 52, 55, [
          [0, '#16457A'],
          [0.3, '#1E77C4'],
          [0.58, '#38AEE4'],
          [0.84, '#6FDCF6'],
          [1, '#C8F6FF'],
        ]),
        boxGradient(`${K}bl`, [
          [0, '#FFB9CE', 0.46],
          [0.7, '#FFC8D8', 0.3],
          [1, '#FFDCE6', 0],
        ]),
        shadowGradient(K),
        clipPath(`${K}cb`, shape(LINLIN_BODY_OUTLINE, {})),
      ],
      torso: LINLIN_BODY_OUTLINE,
      head: LINLIN_HEAD_OUTLINE,
      parts: {
        // the paws stand a little higher than the common shadow
        shadow: [group(paintGroundShadow(K).join(''), "transform='translate(0 -3.6)'")],
        tail: [
          shape(PLUME, { ...lit('tl'), stroke: ink, width: 0.85 }),
          // three locks of feathers
          line('M10.6 69.6 C16 69.6 22.4 66 25.8 58.4 M9.4 37.8 C14.6 36.4 19.6 32 21.6 26', ink, 0.8, 0.75),
          line('M27 70 C17 62 13.4 48 17.6 32', '#FFFFFF', 1.3, 0.34),
          line('M22.6 72.6 C13 66 9.6 56 11 46', '#FFFFFF', 1, 0.26),
          sparkle(15, 63, 1.4, 0.25, 0.92),
          sparkle(10, 47, 1.1, 0.25, 0.85),
          sparkle(13, 30, 1.3, 0.25, 0.9),
          sparkle(26, 62, 1, 0.25, 0.75),
        ],
        legL: pawLeg(taperedLegPath(45, 41.5, 12.5, 78, 100), [39.3, 43.7], 97.2, 2.2),
        legR: pawLeg(taperedLegPath(75, 78.5, 12.5, 78, 100), [76.3, 80.7], 97.2, 2.2),
        body: [
          shape(LINLIN_BODY_OUTLINE, { ...lit('bd'), stroke: ink, width: 0.9 }),
          clipped(
            ellipse(43, 86, 22, 20, lit('cs')) +
              circle(73, 70, 20, lit('hl')) +
              ellipse(60, 93, 20, 10, lit('rf')) +
              ellipse(58, 86, 22, 12, lit('ao')) +
              ellipse(42, 66, 16, 12, lit('at')) +
              ellipse(60, 63, 19, 6, { fill: '#FFFFFF', opacity: 0.55 }) +
              ellipse(44, 84, 12, 9, { fill: toward('#9DB9DA', 0.48), opacity: 0.35 }) +
              circle(78, 82, 10, { fill: shade, opacity: 0.22 }) +
              group(chest, "opacity='0.22' transform='translate(60 70) scale(1.05) translate(-60 -70)'") +
              group(chest, "opacity='0.55' transform='translate(0 -2)'") +
              line('M44 68 q4 8 10 12', '#FFFFFF', 1, 0.5) +
              line('M66 78 q6 -3 9 -9', '#F0DCA8', 0.9, 0.6) +
              line('M47.6 64.6 q3 4.6 6.6 7.4', '#FFFFFF', 0.8, 0.45) +
              sparkle(48, 74, 0.95, 0.26, 0.9) +
              sparkle(52, 81, 0.7, 0.26, 0.9) +
              sparkle(70, 66, 0.8, 0.26, 0.9) +
              sparkle(76, 79, 0.65, 0.26, 0.9) +
              shape('M60 60 C54 64 49.4 69 48 74 C50.6 80 54.6 87 60 93 C65.4 87 69.4 80 72 74 C70.6 69 66 64 60 60Z', {
                fill: snow,
                opacity: 0.94,
              }),
            `${K}cb`,
          ),
          shape(`M39 58 C40 52 44 48 50 48 H70 C77 48 82.6 52 83.5 58 ${ruffEdge.slice(ruffEdge.indexOf('Q'))}Z`, {
            fill: snow,
          }),
          line(ruffEdge, shade, 1, 0.2),
          line('M53 63.5 Q60 68.5 67 63.5', toward('#B9D3EA', 0.5), 0.8),
          shape('M60 66.2 L62.9 69.9 L61.6 73.9 L58.4 73.9 L57.1 69.9Z', {
            fill: '#C9A96A',
            stroke: toward('#8A7444', 0.55),
            width: 0.5,
          }),
          shape('M60 67.4 L61.9 70.1 L61 72.9 L59 72.9 L58.1 70.1Z', lit('gd')),
          circle(59.3, 69.2, 0.75, { fill: '#FFFFFF', opacity: 0.88 }),
        ],
        head: [
          shape(LINLIN_HEAD_OUTLINE, { ...lit('hd'), stroke: ink, width: 0.9 }),
          clipped(
            ellipse(60, 65, 21, 9, { fill: shade, opacity: 0.3 }) +
              ellipse(73, 34, 13, 12, { fill: '#FFFFFF', opacity: 0.6 }) +
              ellipse(43, 50, 13, 12, lit('at')) +
              ellipse(60, 60, 19, 8, lit('ao')) +
              ellipse(58, 29, 17, 8, { fill: '#FFFFFF', opacity: 0.5 }),
            `${K}hc`,
          ),
        ],
        earL: [linedEar],
        earR: [mirrored(linedEar)],
        muzzle: [
          circle(60, 29.5, 13, lit('cg')),
          shard('M57.7 29.2 L51.6 25.4 L47.2 18.4 L54.2 22.6Z', 0.92),
          shard('M57.8 32.8 L53.4 34 L49.2 30.9 L54 30.4Z', 0.8),
          shape('M60 22.4 L63.4 29.6 L60 36.8 L56.6 29.6Z', {
            ...lit('cd'),
            stroke: toward('#5FA8DA', 0.5),
            width: 0.45,
          }),
          shape('M60 25.2 L61.8 29.6 L60 34 L58.2 29.6Z', { fill: '#FFFFFF', opacity: 0.94 }),
          line('M60 21 v-2.6 M60 38.2 v2.4 M55.2 29.6 h-2.2 M64.8 29.6 h2.2', ICE_LIGHT, 0.6, 0.7),
          ...[51.2, 68.8].map((x) => circle(x, 18.6, 0.7, { fill: ICE_LIGHT, opacity: 0.6 })),
        ],
        armL: [...pawLeg(taperedLegPath(56, 54.5, 10.5, 83.5, 101), [52.6, 56.4], 98.2, 2), shoulderFur],
        armR: [...pawLeg(taperedLegPath(64, 65.5, 10.5, 83.5, 101), [63.6, 67.4], 98.2, 2), mirrored(shoulderFur)],
      },
    }
  },
  { ink: (base) => mixHex(base, '#6E9FC4', 0.48) },
)
