/*
 * Turns tables of values into the CSS text of keyframes, joined with a duration, an easing and a
 * repetition. The two exported builders differ only in the loop word; both hand stops and tracks
 * to one function that writes a row for each percentage, taking the value at the same index from
 * every given track.
 */
import {
  type KeyframeRow,
  RIG_EASE_FALL,
  RIG_EASE_POP,
  RIG_EASE_RISE,
  RIG_EASE_SMOOTH,
  RIG_EASE_SPRING,
  RIG_EASE_WINDUP,
  rigKeyframeList,
  rigNumber,
  rigRotate,
  rigScale,
  rigSkewX,
  rigTransform,
  rigTranslateX,
  rigTranslateY,
} from './motion.ts'

export interface RigClip {
  /** the body of a keyframes rule */
  css: string
  /** one cycle in milliseconds */
  dur: number
  easing: string
  loop: 'infinite' | 'once'
}

const EASINGS = {
  pop: RIG_EASE_POP,
  smooth: RIG_EASE_SMOOTH,
  fall: RIG_EASE_FALL,
  rise: RIG_EASE_RISE,
  spring: RIG_EASE_SPRING,
  windup: RIG_EASE_WINDUP,
}
type Easing = keyof typeof EASINGS

/** What moves, one value a stop. They apply in this order. */
interface Tracks {
  y?: readonly number[]
  x?: readonly number[]
  rotate?: readonly number[]
  skewX?: readonly number[]
  scaleX?: readonly number[]
  scaleY?: readonly number[]
  opacity?: readonly number[]
}

/** The stops in percent, and after each but the last the curve that leads to the next. */
export type Stops = readonly (number | Easing)[]

function keyframes(stops: Stops, { y, x, rotate, skewX, scaleX, scaleY, opacity }: Tracks) {
  const times = stops.filter((stop) => typeof stop === 'number')
  // Both filters keep the order, so curves[i] leaves times[i]: [0, 'rise', 45, 'smooth', 100]
  // gives times 0, 45, 100 and curves rise, smooth. The last row finds no curve.
  const curves = stops.filter((stop) => typeof stop !== 'number')
  const rows = times.map((at, i): KeyframeRow => {
    // A track needs one value for each percentage. If only one scale axis is given, the other
    // rests at 1.
    const steps = [
      ...(y ? [rigTranslateY(y[i])] : []),
      ...(x ? [rigTranslateX(x[i])] : []),
      ...(rotate ? [rigRotate(rotate[i])] : []),
      ...(skewX ? [rigSkewX(skewX[i])] : []),
      ...(scaleX || scaleY ? [rigScale(scaleX?.[i] ?? 1, scaleY?.[i] ?? 1)] : []),
    ]
    const declarations = [
      ...(steps.length > 0 ? [rigTransform(...steps)] : []),
      ...(opacity ? [`opacity:${rigNumber(opacity[i])}`] : []),
    ]
    return [at, declarations.join(';'), curves[i] && EASINGS[curves[i]]]
  })
  return rigKeyframeList(rows)
}

const clip =
  (loop: RigClip['loop']) =>
  (dur: number, easing: Easing, stops: Stops, tracks: Tracks): RigClip => ({
    css: keyframes(stops, tracks),
    dur,
    easing: EASINGS[easing],
    loop,
  })

export const looping = clip('infinite')
export const once = clip('once')
