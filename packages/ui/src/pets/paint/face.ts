/*
 * Draws the nose and mouth, and separately the blushing cheeks. The mood is first reduced to one
 * of three mouth styles, then the kind of face picks a painter that builds that style around x 60,
 * with all heights measured from the layout's my. Apart from the jelly face, each painter puts a
 * nose or tick before the mouth. The blush is filled with a gradient named by K, which the
 * surrounding drawing has to define.
 */
import type { FaceLayout } from '../data/faces.ts'
import type { PetMood } from '../data/moods.ts'
import type { PetPalette } from './colour.ts'
import { ellipse, line, MIRROR, n1, shape } from './markup.ts'

type MouthStyle = 'open' | 'flat' | 'smile'

const LIP = '#5B4B62'
const TONGUE = '#FF9EB0'

/**
 * Moods not named here, such as clingy and dirty, smile.
 */
const mouthStyle = (mood: PetMood): MouthStyle =>
  mood === 'happy' || mood === 'hungry'
    ? 'open'
    : mood === 'bored' || mood === 'sleepy' || mood === 'sick'
      ? 'flat'
      : 'smile'

export function paintMouth(palette: PetPalette, layout: FaceLayout, mood: PetMood): string[] {
  const y = layout.my
  const style = mouthStyle(mood)
  // The jelly and dog painters bring fixed colours and so take no ink. Only the plain mouth needs
  // the mood again, to tell its flat mouths apart.
  switch (layout.kind) {
    case 'jelly':
      return jellyMouth(y, style)
    case 'bean':
      return beanMouth(palette.ink, y, style)
    case 'spirit':
      return spiritMouth(palette.ink, y, style)
    case 'cat':
    case 'feline':
      return catMouth(palette.ink, y, style)
    case 'dog':
      return dogMouth(y, style)
    default:
      return plainMouth(palette.ink, y, style, mood)
  }
}

/** A smile of two arcs that part below the nose. */
const twoArcs = (y: number, left: string, right: string, colour: string, width: number) =>
  line(`M60 ${n1(y)} q${left} M60 ${n1(y)} q${right}`, colour, width)

function jellyMouth(y: number, style: MouthStyle) {
  const lip = '#C87C6E'
  if (style === 'open') {
    return [ellipse(60, n1(y + 1), 3, 3.4, { fill: '#8A4A3C' }), ellipse(60, n1(y + 2.6), 2, 1.6, { fill: '#F2A0A0' })]
  }
  // The smile starts 1.5 above y and sags by half its control depth of 6.1, so it runs across y
  // and ends up about 1.6 below it.
  return [style === 'flat' ? line(`M57 ${y} h6`, lip, 1.4) : line(`M56.8 ${n1(y - 1.5)} q3.2 6.1 6.4 0`, lip, 1.4)]
}

function beanMouth(ink: string, y: number, style: MouthStyle) {
  const tick = line(`M60 ${n1(y - 1)} v0.6`, '#7A4230', 0.9)
  if (style === 'open') {
    return [
      tick,
      ellipse(60, n1(y + 1.2), 1.9, 2.1, { fill: '#8A4A3C' }),
      ellipse(60, n1(y + 2.3), 1.3, 1.1, { fill: '#F2A0A0' }),
    ]
  }
  // Two decimals keep the 0.35 step, which one decimal would round away: a y of 70 gives 70.35.
  if (style === 'flat') return [tick, line(`M58.1 ${(y + 0.35).toFixed(2)} h3.8`, ink, 1)]
  // Each text holds one arc's control and end points, relative to the shared start at x 60. The
  // right one repeats the left with the x signs turned, so change them together.
  return [tick, twoArcs(y - 0.2, '-1.15 1 -1.9 0.35', '1.15 1 1.9 0.35', ink, 1)]
}

function spiritMouth(ink: string, y: number, style: MouthStyle) {
  // The corners of the nose share this height, so the outline closes exactly. The stem below the
  // nose ends at y + 2.6, and all three mouths start lower than that.
  const top = n1(y - 1.5)
  const nose = [
    shape(
      `M57.7 ${top} Q60 ${n1(y - 2.6)} 62.3 ${top} Q62.8 ${n1(y + 0.8)} 60 ${n1(y + 1.7)} Q57.2 ${n1(y + 0.8)} 57.7 ${top}Z`,
      { fill: '#171018' },
    ),
    ellipse(58.7, n1(y - 1.2), 0.85, 0.55, { fill: '#FFFFFF', opacity: 0.5 }),
    line(`M60 ${n1(y + 1.7)} V${n1(y + 2.6)}`, '#5A4A5E', 0.75, 0.4),
  ]
  if (style === 'open') {
    return [
      ...nose,
      shape(`M56.6 ${n1(y + 3.6)} q3.4 5.2 6.8 0 q-3.4 1.7 -6.8 0Z`, { fill: '#7C4A57' }),
      line(`M57.9 ${n1(y + 7)} q2.1 1.7 4.2 0`, TONGUE, 1.1),
    ]
  }
  if (style === 'flat') return [...nose, line(`M56.9 ${n1(y + 3.4)} h6.2`, ink, 1.2)]
  return [...nose, twoArcs(y + 3.1, '-2.5 2.9 -5 0.6', '2.5 2.9 5 0.6', ink, 1.3)]
}

/**
 * The stem runs from y + 1.2 to y + 2.8, which is where the two arcs of the smile start; moving
 * one without the other opens a gap.
 */
function catMouth(ink: string, y: number, style: MouthStyle) {
  const nose = [
    shape(`M57.2 ${n1(y - 2.2)} q2.8 -2.4 5.6 0 q-2.8 3.8 -5.6 0Z`, { fill: '#F27C98', stroke: ink, width: 1.35 }),
    line(`M60 ${n1(y + 1.2)} v1.6`, ink, 1.5),
  ]
  if (style === 'open') {
    return [
      ...nose,
      ellipse(60, n1(y + 5.4), 3.6, 4, { fill: LIP }),
      ellipse(60, n1(y + 7.4), 2.4, 2, { fill: TONGUE }),
    ]
  }
  if (style === 'flat') return [...nose, line(`M54.6 ${n1(y + 4)} h10.8`, LIP, 1.8)]
  return [...nose, twoArcs(y + 2.8, '-4.4 3.4 -8 0.5', '4.4 3.4 8 0.5', LIP, 1.8)]
}

function dogMouth(y: number, style: MouthStyle) {
  const dark = '#3A3350'
  const nose = [
    shape(`M55.4 ${n1(y - 3.6)} q4.6 -4.2 9.2 0 q-4.6 5.6 -9.2 0Z`, { fill: dark, stroke: '#241F3D', width: 1.2 }),
    ellipse(58.4, n1(y - 2.6), 1.5, 1, { fill: '#FFFFFF', opacity: 0.42 }),
  ]
  if (style === 'open') {
    // The tongue is drawn after the mouth and must fit inside it: it ends at y + 10.8, the mouth
    // at y + 11.
    return [
      ...nose,
      ellipse(60, n1(y + 6.6), 4, 4.4, { fill: dark }),
      ellipse(60, n1(y + 8.6), 2.6, 2.2, { fill: TONGUE }),
    ]
  }
  if (style === 'flat') return [...nose, line(`M54.4 ${n1(y + 4.6)} h11.2`, LIP, 1.8)]
  return [...nose, twoArcs(y + 3.6, '-5 4 -9.4 0.6', '5 4 9.4 0.6', LIP, 1.8)]
}

function plainMouth(ink: string, y: number, style: MouthStyle, mood: PetMood) {
  const nose = [
    shape(`M56.8 ${n1(y - 0.4)} q3.2 -2.4 6.4 0 q-3.2 4 -6.4 0Z`, { fill: TONGUE, stroke: ink, width: 1.4 }),
    line(`M58.4 ${n1(y - 0.4)} q1.6 1 3.2 0`, '#FFFFFF', 0.95, 0.85),
  ]
  // Starts at y + 2.8. With a length of 1.4 it stops at y + 4.2, just above the open mouth's edge
  // at y + 4.4.
  const bridge = (length: number) => line(`M60 ${n1(y + 2.8)} v${length}`, ink, 1.5)
  if (style === 'open') {
    return [
      ...nose,
      bridge(1.4),
      shape(`M54.6 ${n1(y + 4.4)} q5.4 7.6 10.8 0Z`, { fill: LIP, stroke: ink, width: 1.3 }),
      shape(`M57.6 ${n1(y + 8.2)} q2.4 2.4 4.8 0Z`, { fill: TONGUE }),
    ]
  }
  if (style === 'smile') return [...nose, bridge(1.6), line(`M54.4 ${n1(y + 6.6)} q5.6 4.6 11.2 0`, LIP, 1.9)]
  // Only the flat style gets this far: a wave for sick, a small hollow ring for sleepy and a
  // straight line for bored.
  const lips =
    mood === 'sick'
      ? line(`M54.6 ${n1(y + 6.6)} q2.6 2.2 5.2 0 q2.6 -2.2 5.2 0`, LIP, 1.8)
      : mood === 'sleepy'
        ? ellipse(60, n1(y + 6.8), 2.8, 3.4, { fill: 'none', stroke: LIP, width: 1.8 })
        : line(`M54.8 ${n1(y + 6.6)} h10.4`, LIP, 1.8)
  return [...nose, bridge(1.4), lips]
}

export function paintBlush(K: string, layout: FaceLayout, mood: PetMood) {
  // The radii are drawn for a base of 9 and scale with it: a br of 6 turns the happy 10.2 by 6.9
  // into 6.8 by 4.6.
  const base = layout.br ?? 9
  const x = layout.bx ?? 39
  const [rx, ry] = mood === 'clingy' || mood === 'happy' ? [10.2, 6.9] : [9, 6]
  // Undefined leaves the opacity attribute out, so the gradient shows at full strength.
  const opacity = mood === 'sick' ? 0.42 : mood === 'bored' ? 0.6 : undefined
  const fill = `url(#${K}${layout.blRef ?? 'bl'})`
  const cheek = (more?: string) =>
    ellipse(x, layout.bc, n1((rx * base) / 9), n1((ry * base) / 9), { fill, opacity, more })
  // The gradient lies over the left cheek: mirrored as a whole, the right one blushes too.
  return [cheek(), cheek(MIRROR)]
}
