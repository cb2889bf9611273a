// What a pet does once: the answer to a tap or a treat, and the small movements of an idle pet.
import { once, type RigClip } from './clip.ts'
import {
  RIG_EASE_FALL,
  RIG_EASE_POP,
  RIG_EASE_RISE,
  RIG_EASE_SMOOTH,
  RIG_EASE_SPRING,
  rigKeyframeList,
  rigScale,
  rigTransform,
  rigTranslateY,
} from './motion.ts'

/**
 * The scale stands first, so it also stretches the shift behind it: at 30% of `oncePop` the figure
 * moves 1.28 * -2.6, about -3.33px, and not -2.6px. With an amplitude of 1 the five rows come to
 * about 1.38, -3.33, -3.36, -4.41 and -5.5px, a steady way up although the scale swings around 1.
 * Changing the order of the two steps would change these heights. Every row has the same two
 * functions in the same order, which lets the browser blend scale with scale and shift with shift
 * between the rows.
 */
const risingAndGrowing = (scale: number, y: number) => rigTransform(rigScale(scale), rigTranslateY(y))

/** The end of a one-shot is known by these names: all begin with "once". */
export const ONCE_CLIPS = {
  onceTap: once(680, 'pop', [0, 'windup', 16, 'fall', 44, 'rise', 66, 'spring', 84, 'smooth', 100], {
    y: [0, 1.9, -4.8, 0, -1.3, 0],
    scaleX: [1, 1.08, 0.93, 1.04, 0.99, 1],
    scaleY: [1, 0.9, 1.09, 0.96, 1.012, 1],
  }),
  onceNudge: once(700, 'pop', [0, 'fall', 28, 'spring', 50, 'smooth', 70, 'smooth', 100], {
    rotate: [0, -12.5, 6.2, -2.6, 0],
  }),
  onceBlink: {
    css: '0%{transform:scaleY(1)}20%{transform:scaleY(.07)}38%{transform:scaleY(1)}100%{transform:scaleY(1)}',
    dur: 620,
    easing: 'ease-out',
    loop: 'once',
  },
  oncePop: {
    css:
      rigKeyframeList([
        [0, risingAndGrowing(0.55, 2.5), RIG_EASE_FALL],
        [30, risingAndGrowing(1.28, -2.6), RIG_EASE_RISE],
        [55, risingAndGrowing(0.96, -3.5), RIG_EASE_SPRING],
        [75, risingAndGrowing(1.05, -4.2), RIG_EASE_SMOOTH],
        [100, risingAndGrowing(1, -5.5)],
      ]) +
      rigKeyframeList([
        [0, 'opacity:0'],
        [30, 'opacity:1'],
        [75, 'opacity:1'],
        [100, 'opacity:0'],
      ]),
    dur: 820,
    easing: RIG_EASE_POP,
    loop: 'once',
  },
  onceChew: once(950, 'smooth', [0, 'rise', 20, 'smooth', 36, 'rise', 56, 'smooth', 72, 'rise', 88, 'smooth', 100], {
    scaleX: [1, 1.09, 1, 1.09, 1, 1.06, 1],
    scaleY: [1, 0.82, 1, 0.82, 1, 0.87, 1],
  }),
  onceChewBob: once(950, 'smooth', [0, 'rise', 20, 'smooth', 36, 'rise', 56, 'smooth', 72, 'rise', 88, 'smooth', 100], {
    y: [0, 1.1, 0, 1.1, 0, 0.7, 0],
  }),
  onceShake: {
    ...once(920, 'smooth', [0, 'fall', 14, 'smooth', 32, 'smooth', 50, 'smooth', 68, 'smooth', 84, 'smooth', 100], {
      rotate: [0, -12, 10.5, -8, 5.4, -2.2, 0],
      scaleX: [1, 0.96, 1.03, 0.975, 1.015, 0.995, 1],
      scaleY: [1, 1.05, 0.97, 1.03, 0.985, 1.005, 1],
    }),
    easing: 'ease-out',
  },
  onceHop: once(1300, 'pop', [0, 'windup', 16, 'rise', 42, 'fall', 62, 'spring', 80, 'smooth', 100], {
    y: [0, 2.6, -9.5, 1.2, -1.8, 0],
    rotate: [0, 3.2, -7, 2.4, -0.8, 0],
    scaleX: [1, 1.08, 0.93, 1.05, 0.985, 1],
    scaleY: [1, 0.9, 1.09, 0.95, 1.015, 1],
  }),
  onceStep: once(720, 'pop', [0, 'windup', 14, 'rise', 38, 'fall', 58, 'spring', 76, 'smooth', 100], {
    y: [0, 0, -4.4, 1.1, 0, 0],
    rotate: [0, 0, -9.5, 2.5, -0.8, 0],
    scaleX: [1, 1, 1, 1.03, 1, 1],
    scaleY: [1, 1, 1, 0.97, 1, 1],
  }),
  oncePawsUp: once(
    1500,
    'pop',
    [0, 'windup', 12, 'rise', 32, 'smooth', 48, 'smooth', 64, 'smooth', 80, 'smooth', 100],
    {
      rotate: [0, 6.5, -33, -24, -32, -26, 0],
      skewX: [0, 3.8, -9.2, 2.6, -6, 1, 0],
    },
  ),
  onceCheer: once(
    1500,
    'pop',
    [0, 'windup', 12, 'rise', 34, 'fall', 50, 'spring', 66, 'fall', 80, 'spring', 90, 'smooth', 100],
    {
      y: [0, 2.2, -13, 1.4, -6, 0.6, -0.8, 0],
      scaleX: [1, 1.12, 0.9, 1.08, 0.96, 1.03, 0.99, 1],
      scaleY: [1, 0.87, 1.14, 0.92, 1.05, 0.97, 1.01, 1],
    },
  ),
  onceBounce: once(1000, 'pop', [0, 'windup', 16, 'rise', 42, 'fall', 62, 'spring', 80, 'smooth', 100], {
    y: [0, 1.6, -6.4, 0.8, -1.2, 0],
    scaleX: [1, 1.06, 0.94, 1.04, 0.99, 1],
    scaleY: [1, 0.93, 1.07, 0.96, 1.012, 1],
  }),
} satisfies Record<string, RigClip>

/**
 * Each clip begins and ends at rest, 0 for shifts and angles and 1 for scales, so that taking it
 * off at its end makes no jump. The lists of a clip run in parallel: `blipEar` has five
 * percentages and five values in both lists, so a new percentage needs a new value in each.
 * Rotations swing to and fro and die away, as -7, 2.6, -1.1, 0 in `blipEar`; where there is a skew
 * too, it leans against them, here 3.4, -1.6, 0.6. `satisfies` checks the shape but keeps the
 * exact key names.
 */
export const BLIP_CLIPS = {
  blipEar: once(520, 'smooth', [0, 'windup', 22, 'spring', 46, 'smooth', 72, 'smooth', 100], {
    rotate: [0, -7, 2.6, -1.1, 0],
    skewX: [0, 3.4, -1.6, 0.6, 0],
  }),
  blipTail: once(700, 'smooth', [0, 'windup', 24, 'spring', 50, 'smooth', 74, 'smooth', 100], {
    x: [0, 2.6, -1.2, 0.6, 0],
    rotate: [0, 9, -3.6, 1.8, 0],
    skewX: [0, -6, 2.4, -1, 0],
  }),
  blipHead: once(760, 'smooth', [0, 'smooth', 34, 'smooth', 66, 'smooth', 100], {
    y: [0, 0.4, -0.1, 0],
    rotate: [0, 3.4, -1.2, 0],
  }),
  blipHair: once(560, 'smooth', [0, 'windup', 24, 'spring', 48, 'smooth', 74, 'smooth', 100], {
    rotate: [0, -6, 3.4, -1.4, 0],
    skewX: [0, 5.2, -2.8, 1, 0],
  }),
  blipStretch: once(980, 'smooth', [0, 'smooth', 24, 'rise', 56, 'smooth', 82, 'smooth', 100], {
    y: [0, 0, -0.7, -0.2, 0],
    scaleY: [1, 0.982, 1.004, 1.001, 1],
  }),
} satisfies Record<string, RigClip>
