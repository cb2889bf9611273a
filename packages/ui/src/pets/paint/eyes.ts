/*
 * Draws both eyes for a mood and a kind of face. The mood gives each side a shape; paintEye draws
 * closed shapes as lid curves alone, then hands jelly, bean and spirit faces to painters of their
 * own, and the rest to the lidded, coloured or standard eye. The sides mirror about x 60, and
 * helpers tell left from right by x < 60. Gradients and clip paths are only referred to here, by
 * ids that begin with K, so the drawing that takes this markup has to define them under the same
 * K.
 */
import type { FaceLayout } from '../data/faces.ts'
import type { PetMood } from '../data/moods.ts'
import { mixHex, type PetPalette } from './colour.ts'
import { circle, clipped, ellipse, group, line, n1 } from './markup.ts'

export type EyeShape = 'std' | 'arc' | 'shut' | 'shutSad' | 'flat' | 'half' | 'wide' | 'bright'

/**
 * Used when the layout names no iris. The closed lids fall back to the same colours, so a bean or
 * jelly eye keeps its colour when it shuts.
 */
const JELLY_IRIS = '#98614F'
const BEAN_IRIS = '#3C2018'
const SPIRIT_LID = '#1A1220'

/**
 * Only a dirty pet gets two different eyes: the left one is open and the right one half shut.
 */
export function eyeShapeForMood(mood: PetMood, left: boolean): EyeShape {
  switch (mood) {
    case 'happy':
      return 'arc'
    case 'sleepy':
      return 'shut'
    case 'sick':
      return 'shutSad'
    case 'bored':
      return 'flat'
    case 'clingy':
      return 'bright'
    case 'hungry':
      return 'wide'
    case 'dirty':
      return left ? 'std' : 'half'
    default:
      return 'std'
  }
}

/** Moods in which both eyes are painted closed. */
export const hasClosedEyes = (mood: PetMood) => ['arc', 'shut', 'shutSad'].includes(eyeShapeForMood(mood, true))

/**
 * Lids and brows are drawn for eyes about 14 wide. On the small faces they keep to the eyes' own size and colour;
 * otherwise they would run into each other and hide the mouth.
 */
const lidsFor = ({ kind, iris }: FaceLayout, ink: string) => {
  // The size scales both the curve and its stroke. On a bean face the shut lid, 13 wide and 2.4
  // thick, becomes 7.3 wide and 1.34 thick.
  switch (kind) {
    case 'bean':
      return { size: 0.56, colour: iris ?? BEAN_IRIS }
    case 'jelly':
      return { size: 0.6, colour: iris ?? JELLY_IRIS }
    case 'spirit':
      return { size: 0.86, colour: SPIRIT_LID }
    default:
      return { size: 1, colour: ink }
  }
}

/** A curve of a lid or brow, written from the eye's middle. */
const lidCurve = (x: number, y: number, size: number, [dx, dy]: Pair, [cx, cy]: Pair, [ex, ey]: Pair) =>
  `M${n1(x + dx * size)} ${n1(y + dy * size)} q${n1(cx * size)} ${n1(cy * size)} ${n1(ex * size)} ${n1(ey * size)}`
/**
 * An x and a y. In a lid curve the start is measured from the eye's middle, but the control and
 * end points from that start, as the path's relative q command expects.
 */
type Pair = readonly [number, number]

/** The left eye, the right eye, and raised brows for a clingy pet. */
export function paintEyes(K: string, palette: PetPalette, layout: FaceLayout, mood: PetMood) {
  // The left eye comes first, which the i === 0 test relies on. An ex of 48 puts the right eye at
  // 72; ex has to stay below 60 for the helpers that compare x with 60.
  const sides = [layout.ex, 120 - layout.ex]
  const eyes = sides.flatMap((x, i) => paintEye(K, palette, layout, x, eyeShapeForMood(mood, i === 0)))
  if (mood !== 'clingy') return eyes
  const { size, colour } = lidsFor(layout, palette.ink)
  // The brow starts 6.4 left of the eye's middle and runs 12.8, so it is centred over the eye. Its
  // control point is 3.6 higher than its ends, which lifts the arc by half of that, 1.8.
  const brow = (x: number) =>
    line(lidCurve(x, layout.ey, size, [-6.4, -10.6], [6.4, -3.6], [12.8, 0]), colour, scaled(1.5, size))
  return [...eyes, ...sides.map(brow)]
}

/**
 * Two decimals, since small faces make strokes thin: 1.1 at size 0.56 is 0.62 here. The text from
 * toFixed goes back to a number because line takes a numeric width.
 */
const scaled = (width: number, size: number) => Number((width * size).toFixed(2))
const white = (opacity?: number) => ({ fill: '#FFFFFF', opacity })

/**
 * The closed shapes must return before the switch on the face kind: the painters after it handle
 * only std, wide, bright, flat and half, and would draw a closed shape as an open eye.
 */
export function paintEye(K: string, palette: PetPalette, layout: FaceLayout, x: number, shape: EyeShape): string[] {
  const { ey: y, iris } = layout
  const { ink } = palette
  const { size, colour } = lidsFor(layout, ink)
  const lid = (start: Pair, control: Pair, end: Pair, width: number, opacity?: number, tone = colour) =>
    line(lidCurve(x, y, size, start, control, end), tone, scaled(width, size), opacity)
  // The y axis points down, so the negative control makes the lid arch upwards, and the positive
  // ones of the shut shapes below make it sag. The white second curve is a streak along the crest
  // of the first.
  if (shape === 'arc') {
    return [lid([-6.2, 2.2], [6.2, -9], [12.4, 0], 2.6), lid([-3.4, -1.6], [3.4, -3.4], [6.8, 0], 1.2, 0.4, '#FFFFFF')]
  }
  if (shape === 'shut') return [lid([-6.5, -0.8], [6.5, 5.4], [13, 0], 2.4)]
  if (shape === 'shutSad') {
    return [lid([-6.5, -2.6], [6.5, 7], [13, 2], 2.2), lid([-8, -5], [2.6, -1.8], [5, -0.6], 1.1, 0.45)]
  }
  switch (layout.kind) {
    case 'jelly':
      return jellyEye(x, y, shape, iris ?? JELLY_IRIS)
    case 'bean':
      return beanEye(x, y, shape, iris ?? BEAN_IRIS)
    case 'spirit':
      return spiritEye(K, ink, x, y, shape, iris ?? '#2E86D8')
  }
  // Null for kinds without colours of their own; these use the shared gradient iris. An own eye
  // looks the same for std, wide and bright, because openColouredEye isn't given the shape.
  const own = colouredEye(layout, palette)
  if (shape === 'flat' || shape === 'half') return lidded(K, ink, x, y, shape, own)
  return own ? openColouredEye(own, ink, x, y) : standardEye(K, ink, x, y, shape)
}

/** Eyes with a white, an iris in a colour of its own and a pupil. Sizes are half widths and half heights. */
interface ColouredEye {
  white: Pair
  whiteFill: string
  outline: number
  iris: Pair
  irisFill: string
  pupil: Pair
  pupilFill: string
  /** the large highlight: its place and its size */
  glint: readonly [number, number, number, number]
  /** the small one opposite: its place and its radius */
  spark: readonly [number, number, number]
  /**
   * Half the upper lid's width, 6.4 when left out. The lid peaks at 1.5 times this less 1.8 above
   * the middle: 7.8 for 6.4, close to the top of a white with a half height of 8.
   */
  lid?: number
}

/**
 * The cat's iris is mixed from the pet's base colour and changes with the palette, the feline one
 * can be set by the layout, and the elec one is fixed.
 */
function colouredEye({ kind, iris }: FaceLayout, { bd }: PetPalette): ColouredEye | null {
  switch (kind) {
    case 'cat':
      return {
        white: [6.9, 8],
        whiteFill: '#F7F8FF',
        outline: 1.6,
        iris: [4.7, 6.6],
        irisFill: mixHex(bd, '#6E58D0', 0.34),
        pupil: [1.8, 5.7],
        pupilFill: '#231F42',
        glint: [-2.2, -3.4, 2, 2.4],
        spark: [2.6, 3.6, 1.2],
      }
    case 'feline':
      return {
        white: [7.4, 8.4],
        whiteFill: '#F7FFF8',
        outline: 1.7,
        iris: [5.8, 7],
        irisFill: iris ?? '#4FBF5E',
        pupil: [2.9, 3.6],
        pupilFill: '#18251C',
        glint: [-2.4, -3.8, 2.3, 2.7],
        spark: [2.8, 3.8, 1.3],
        lid: 6.6,
      }
    case 'elec':
      return {
        white: [6.9, 8],
        whiteFill: '#EAF9FF',
        outline: 1.6,
        iris: [5.4, 6.6],
        irisFill: '#4FD3F5',
        pupil: [2.5, 3.1],
        pupilFill: '#123A5C',
        glint: [-2.3, -3.6, 2.2, 2.6],
        spark: [2.7, 3.7, 1.2],
      }
    default:
      return null
  }
}

/**
 * The order is the stacking: white, iris, pupil, highlights, and last the lid, which must lie over
 * the white's outline. The rest element of the glint holds its two radii.
 */
function openColouredEye(eye: ColouredEye, ink: string, x: number, y: number) {
  const [glintX, glintY, ...glint] = eye.glint
  const [sparkX, sparkY, spark] = eye.spark
  return [
    ellipse(x, y, ...eye.white, { fill: eye.whiteFill, stroke: ink, width: eye.outline }),
    ellipse(x, y, ...eye.iris, { fill: eye.irisFill }),
    ellipse(x, y, ...eye.pupil, { fill: eye.pupilFill }),
    ellipse(n1(x + glintX), n1(y + glintY), ...glint, white()),
    circle(n1(x + sparkX), n1(y + sparkY), spark, white(0.85)),
    upperLid(ink, x, y, eye.lid),
  ]
}

/** `half` is half as wide as the lid. */
const upperLid = (ink: string, x: number, y: number, half = 6.4) =>
  line(`M${n1(x - half)} ${n1(y + 1.8 - half)} q${half} ${-half} ${2 * half} 0`, ink, 1.7)

/** The iris gradient lies over the left eye; the right eye takes it along, so that the same light falls into both. */
const iris = (K: string, x: number, y: number, ry: number) =>
  x < 60
    ? ellipse(x, y, 6.9, ry, { fill: `url(#${K}ey)` })
    : ellipse(n1(120 - x), y, 6.9, ry, { fill: `url(#${K}ey)`, more: `transform='translate(${n1(2 * x - 120)} 0)'` })

/**
 * Must match the ids of the drawing's clip paths: K with cl for the left eye, K with cr for the
 * right. The lidded and standard eyes are cut to them.
 */
const opening = (K: string, x: number) => `${K}${x < 60 ? 'cl' : 'cr'}`

/**
 * The parameter iris is a colour and hides the function of that name. Flat and half eyes only lose
 * height, 2.78 to 1.5 when flat, and go without the highlight.
 */
function jellyEye(x: number, y: number, shape: EyeShape, iris: string) {
  const squash = shape === 'flat' ? 0.55 : shape === 'half' ? 0.75 : 1
  const rx = shape === 'wide' ? 3.05 : shape === 'bright' ? 2.85 : 2.65
  const ry = (shape === 'wide' ? 3.25 : shape === 'bright' ? 3 : 2.78) * squash
  const dot = ellipse(x, y, n1(rx), n1(ry), { fill: iris })
  if (squash < 1) return [dot]
  return [dot, ellipse(n1(x - 0.3 * rx), n1(y - 0.34 * ry), n1(0.28 * rx), n1(0.28 * ry), white(0.82))]
}

/**
 * The tilt of 20 degrees is mirrored so that the inner ends of both eyes point up, and the glint
 * sits towards the inner end as well.
 */
function beanEye(x: number, y: number, shape: EyeShape, iris: string) {
  const left = x < 60
  const rx = shape === 'wide' ? 3.5 : shape === 'bright' ? 3.28 : 3.05
  const ry = 1.4 * (shape === 'flat' ? 0.55 : shape === 'half' ? 0.75 : 1)
  const glint = n1(x + (left ? 0.34 : -0.34) * rx)
  return [
    group(
      ellipse(x, y, n1(rx), n1(ry), { fill: iris }) +
        ellipse(glint, n1(y - 0.45 * ry), n1(0.2 * rx), n1(0.28 * ry), white(0.86)),
      `transform='rotate(${left ? -20 : 20} ${x} ${y})'`,
    ),
  ]
}

/**
 * The iris colour passed in tints only the faint halo, 1.4 larger than the eyeball all round. The
 * iris itself is filled with the gradient K plus ir.
 */
function spiritEye(K: string, ink: string, x: number, y: number, shape: EyeShape, iris: string) {
  const lid = shape === 'flat' ? 0.52 : shape === 'half' ? 0.72 : 1
  const rx = shape === 'wide' ? 6.3 : shape === 'bright' ? 6.2 : 6
  const ry = (shape === 'wide' ? 7.2 : shape === 'bright' ? 7 : 6.8) * lid
  const eye = [
    ellipse(x, y, n1(rx + 1.4), n1(ry + 1.4), { fill: iris, opacity: 0.18 }),
    ellipse(x, y, n1(rx), n1(ry), { fill: '#F4FBFF', stroke: ink, width: 1.1 }),
    ellipse(x, y, n1(0.96 * rx), n1(0.96 * ry), { fill: `url(#${K}ir)` }),
    ellipse(x, n1(y + 0.34 * ry), n1(0.55 * rx), n1(0.46 * ry), { fill: '#9BE8FF', opacity: 0.5 }),
    ellipse(x, n1(y + 0.02 * ry), n1(0.33 * rx), n1(0.42 * ry), { fill: '#0B1826' }),
  ]
  // A narrowed eye gets one lid line that overhangs the eyeball by 0.6 on each side, and no
  // highlights.
  if (lid < 1) {
    const d = `M${n1(x - rx - 0.6)} ${n1(y - 0.55 * ry)} q${n1(rx + 0.6)} ${n1(-0.3 * ry)} ${n1(2 * rx + 1.2)} 0`
    return [...eye, line(d, ink, 1.6)]
  }
  const lidY = n1(y - 0.18 * ry)
  return [
    ...eye,
    ellipse(n1(x - 0.36 * rx), n1(y - 0.38 * ry), n1(0.3 * rx), n1(0.27 * ry), white()),
    circle(n1(x + 0.32 * rx), n1(y + 0.36 * ry), n1(0.17 * rx), white(0.88)),
    circle(n1(x + 0.36 * rx), n1(y - 0.3 * ry), n1(0.1 * rx), white(0.7)),
    line(`M${n1(x - 0.92 * rx)} ${lidY} Q${x} ${n1(y - 1.05 * ry)} ${n1(x + 0.92 * rx)} ${lidY}`, SPIRIT_LID, 1.1, 0.9),
  ]
}

/** Bored and half shut: the iris under a straight lid. */
function lidded(K: string, ink: string, x: number, y: number, shape: EyeShape, own: ColouredEye | null) {
  // Half the height of the opening, against 8 for an open eye. Pupils are held to 0.8 of it so
  // that they don't fill the slit: the cat's 5.7 shrinks to 3.0 when flat, and to 4.2 when half
  // shut.
  const h = shape === 'flat' ? 3.7 : 5.3
  const ball = own
    ? ellipse(x, y, 6.9, h, { fill: own.whiteFill }) +
      ellipse(x, y, own.iris[0], h, { fill: own.irisFill }) +
      ellipse(x, y, own.pupil[0], n1(Math.min(own.pupil[1], 0.8 * h)), { fill: own.pupilFill })
    : iris(K, x, y, h)
  // Only the ball and its highlight are clipped. The two lid lines stay outside the group, so
  // their strokes keep their full width.
  return [
    clipped(ball + ellipse(n1(x - 2.2), n1(y - 0.3 * h), 2.3, n1(0.44 * h), white(0.95)), opening(K, x)),
    line(`M${n1(x - 7)} ${n1(y - h)} h14`, ink, 1.6),
    line(`M${n1(x - 6.9)} ${n1(y + h)} q6.9 2.4 13.8 0`, ink, 1.4, 0.8),
  ]
}

function standardEye(K: string, ink: string, x: number, y: number, shape: EyeShape) {
  const glint =
    shape === 'wide'
      ? ellipse(n1(x - 2.3), n1(y - 4.2), 3.2, 2.8, white())
      : ellipse(n1(x - 2.3), n1(y - 3.8), 2.8, 2.4, white())
  const spark =
    shape === 'bright'
      ? circle(n1(x + 3.6), n1(y - 2.4), 1.15, white(0.8))
      : circle(n1(x - 3.2), n1(y + 0.8), 1, white(0.5))
  // The shade at the top is wider than the iris, 7.6 against 6.9, and reaches above it, so it has
  // to be clipped. Outline and lid follow outside the clip, over its edge.
  return [
    clipped(
      iris(K, x, y, 8) +
        ellipse(x, n1(y - 5.8), 7.6, 4.6, { fill: '#1B1730', opacity: 0.28 }) +
        ellipse(x, n1(y + 6), 5.8, 3.2, { fill: '#AFC2FF', opacity: 0.38 }) +
        glint +
        circle(n1(x + 2.8), n1(y + 4), 1.35, white(0.9)) +
        spark,
      opening(K, x),
    ),
    ellipse(x, y, 6.9, 8, { fill: 'none', stroke: ink, width: 1.5 }),
    upperLid(ink, x, y),
  ]
}
