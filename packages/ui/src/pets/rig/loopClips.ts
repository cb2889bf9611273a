// Movements that go on for as long as a state lasts, and the two small ones of an idle pet.
import { looping, once, type RigClip } from './clip.ts'
import { RIG_EASE_RISE, RIG_EASE_SMOOTH } from './motion.ts'

/** Eyes that close at the given percentages of a cycle. Lids close all the way, however calm the pet. */
function blinking(dur: number, closed: readonly number[]): RigClip {
  // Each blink takes three stops: 35 gives open at 32%, closed at 35% and open at 38%, which in a
  // cycle of 4900 ms is 147 ms down and 147 ms up. Percentages should stay between 3 and 97, and
  // more than 6 apart, or the stops of neighbours mix. At 3 apart, the second blink's opening stop
  // falls on the first one's closed stop and, being later in the text, replaces it.
  const blinks = closed.map(
    (at) =>
      `${at - 3}%{transform:scaleY(1);animation-timing-function:${RIG_EASE_RISE}}` +
      `${at}%{transform:scaleY(.06)}${at + 3}%{transform:scaleY(1)}`,
  )
  // The ease-out applies wherever a stop names no curve, which includes the way from closed back
  // to open. Between blinks both ends are scaleY(1), so the curve has no effect there. With no
  // percentages at all, the eyes simply stay open.
  return {
    css: `0%{transform:scaleY(1)}${blinks.join('')}100%{transform:scaleY(1)}`,
    dur,
    easing: 'ease-out',
    loop: 'infinite',
  }
}

/** A shiver is as strong on every pet. */
const SHIVER = [
  [0, 0, 0],
  [16, -0.7, -0.7],
  [30, 0.5, 0.5],
  [44, -0.55, -0.6],
  [58, 0.65, 0.65],
  [72, -0.4, -0.4],
  [86, 0.35, 0.35],
  [100, 0, 0],
] as const

/**
 * Height and width mostly change in opposite directions, as in breathe, where 1.02 high goes with
 * 0.988 wide. walkBob rises twice in its 540 ms, at 135 and 405 ms, once for each leg; the step,
 * swing, shoe and head clips of a walk share that duration, and changing one alone lets them drift
 * apart. sleepBody repeats 2.6 degrees at every stop to hold its tilt. sickShiver writes bare
 * units instead of going through looping, which keeps the amplitude variable out of it.
 */
const BODY = {
  breathe: looping(3000, 'smooth', [0, 'rise', 42, 'smooth', 60, 'fall', 100], {
    y: [0, -1.15, -0.85, 0],
    scaleX: [1, 0.988, 0.993, 1],
    scaleY: [1, 1.02, 1.011, 1],
  }),
  breatheSlow: looping(5200, 'smooth', [0, 'smooth', 40, 'smooth', 58, 'smooth', 100], {
    y: [0, -1.5, -1.2, 0],
    scaleX: [1, 0.983, 0.988, 1],
    scaleY: [1, 1.026, 1.018, 1],
  }),
  idleSway: once(1400, 'smooth', [0, 'smooth', 30, 'smooth', 66, 'smooth', 100], {
    y: [0, -0.5, -0.2, 0],
    rotate: [0, 1.25, -0.9, 0],
  }),
  idleBob: once(1000, 'smooth', [0, 'windup', 18, 'rise', 46, 'fall', 70, 'spring', 84, 'smooth', 100], {
    y: [0, 0, -1.4, 0, -0.3, 0],
    scaleX: [1, 1.009, 0.991, 1.006, 0.998, 1],
    scaleY: [1, 0.992, 1.014, 0.995, 1.003, 1],
  }),
  torsoBreath: looping(3400, 'smooth', [0, 'smooth', 44, 'smooth', 60, 'smooth', 100], {
    y: [0, -0.9, -0.7, 0],
    scaleY: [1, 0.978, 0.984, 1],
  }),
  walkBob: looping(540, 'smooth', [0, 'fall', 25, 'rise', 50, 'spring', 75, 'rise', 100], {
    y: [0, -1.8, 0.2, -1.8, 0],
    rotate: [0, 1, 0, -1, 0],
    scaleX: [1, 0.99, 1.024, 0.99, 1],
    scaleY: [1, 1.014, 0.978, 1.014, 1],
  }),
  bounce: looping(1250, 'pop', [0, 'windup', 16, 'rise', 44, 'fall', 66, 'spring', 82, 'smooth', 100], {
    y: [0, 1.8, -6.2, 0.8, -1.2, 0],
    scaleX: [1, 1.07, 0.94, 1.045, 0.985, 1],
    scaleY: [1, 0.91, 1.08, 0.95, 1.015, 1],
  }),
  chewBody: looping(400, 'smooth', [0, 'rise', 45, 'smooth', 100], {
    y: [0, -0.9, 0],
    scaleX: [1, 1.014, 1],
    scaleY: [1, 0.988, 1],
  }),
  cleanShake: looping(
    880,
    'smooth',
    [0, 'fall', 14, 'smooth', 32, 'smooth', 50, 'smooth', 68, 'smooth', 84, 'smooth', 100],
    {
      rotate: [0, -11.5, 11, -8.4, 6.4, -2.8, 0],
      scaleX: [1, 0.97, 0.97, 0.978, 0.985, 0.995, 1],
      scaleY: [1, 1.045, 1.045, 1.034, 1.022, 1.008, 1],
    },
  ),
  playHop: looping(1250, 'pop', [0, 'windup', 14, 'rise', 42, 'fall', 62, 'spring', 80, 'smooth', 100], {
    y: [0, 2.2, -8, 1, -1.6, 0],
    rotate: [0, -2, 6, -6.5, 2, 0],
    scaleX: [1, 1.06, 0.95, 1.045, 0.985, 1],
    scaleY: [1, 0.92, 1.07, 0.95, 1.015, 1],
  }),
  sickShiver: {
    css: SHIVER.map(
      ([at, x, turn]) =>
        `${at}%{transform:translateX(${x}px) rotate(${turn}deg);animation-timing-function:${RIG_EASE_SMOOTH}}`,
    ).join(''),
    dur: 1750,
    easing: RIG_EASE_SMOOTH,
    loop: 'infinite',
  },
  sleepBody: looping(5200, 'smooth', [0, 'smooth', 42, 'smooth', 56, 'smooth', 100], {
    y: [0, -1.75, -1.5, 0],
    rotate: [2.6, 2.6, 2.6, 2.6],
    scaleX: [1, 0.976, 0.98, 1],
    scaleY: [1, 1.032, 1.027, 1],
  }),
} satisfies Record<string, RigClip>

/**
 * Equal neighbouring values are a pause: eyesLook holds x at 1.45 from 14% to 40%, or 210 to 600
 * ms, before it crosses to the other side. headTilt begins and ends at 6.5 degrees, so the loop
 * sways around a held posture and not around rest. eyesShut has the same pose at both ends, so its
 * duration changes nothing visible, and its bare .07 ignores the amplitude. chew closes twice in
 * 400 ms, the cycle that chewBody also uses.
 */
const HEAD = {
  headNod: looping(2600, 'smooth', [0, 'smooth', 14, 'smooth', 36, 'spring', 54, 'smooth', 74, 'smooth', 100], {
    y: [0, -0.2, 0.7, 0.2, 0.55, 0],
    rotate: [0, -1.2, 5.6, 2.2, 4.4, 0],
  }),
  headTilt: looping(3600, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    rotate: [6.5, 8.6, 6.5],
    skewX: [1.6, 2.3, 1.6],
  }),
  headShake: looping(2400, 'smooth', [0, 'smooth', 16, 'smooth', 36, 'smooth', 56, 'smooth', 76, 'smooth', 100], {
    rotate: [0, -7.6, 6.2, -4.6, 2.6, 0],
    skewX: [0, 2, -2.4, 1.4, -0.8, 0],
  }),
  headBob: looping(540, 'smooth', [0, 'smooth', 25, 'smooth', 50, 'smooth', 75, 'smooth', 100], {
    y: [0, -0.35, 0.5, -0.35, 0],
    rotate: [0, 0.5, 0, -0.8, 0],
  }),
  blink: blinking(4900, [35, 77]),
  blinkFast: blinking(4300, [23, 55, 83]),
  eyesShut: {
    css: '0%{transform:scaleY(.07)}100%{transform:scaleY(.07)}',
    dur: 4000,
    easing: 'linear',
    loop: 'infinite',
  },
  eyesLook: once(1500, 'smooth', [0, 'rise', 14, 'smooth', 40, 'smooth', 54, 'smooth', 80, 'smooth', 100], {
    y: [0, -0.2, -0.2, 0.25, 0.25, 0],
    x: [0, 1.45, 1.45, -1.3, -1.3, 0],
  }),
  eyesSquint: looping(2450, 'smooth', [0, 'rise', 16, 'smooth', 46, 'smooth', 72, 'smooth', 100], {
    scaleX: [1, 1.07, 1.05, 1.07, 1],
    scaleY: [1, 0.66, 0.72, 0.66, 1],
  }),
  pant: looping(640, 'smooth', [0, 'rise', 44, 'smooth', 100], { scaleX: [1, 1.1, 1], scaleY: [1, 0.8, 1] }),
  chew: looping(400, 'smooth', [0, 'rise', 26, 'smooth', 50, 'rise', 76, 'smooth', 100], {
    scaleX: [1, 1.07, 1, 1.07, 1],
    scaleY: [1, 0.84, 1, 0.84, 1],
  }),
} satisfies Record<string, RigClip>

/**
 * The A and B steps alternate within one 540 ms cycle: legStepA peaks at 22% and is down by 52%,
 * while legStepB waits until 50% and peaks at 70%. shoePlantA and shoePlantB repeat the y values
 * of their legs at the same percentages, so a leg and its shoe have to be changed together.
 * legBend uses the percentages and duration of bounce, which puts its 0.86 crouch at 16%, where
 * the body dips too. armIdleA and armIdleB differ in length, so the arms do not keep swinging in
 * unison.
 */
const LIMBS = {
  armSwingA: looping(540, 'smooth', [0, 'rise', 25, 'smooth', 75, 'fall', 100], {
    rotate: [0, 12, -13, 0],
    skewX: [0, -4.2, 3.4, 0],
  }),
  armSwingB: looping(540, 'smooth', [0, 'rise', 25, 'smooth', 75, 'fall', 100], {
    rotate: [0, -14, 11, 0],
    skewX: [0, 3.6, -3.8, 0],
  }),
  armIdleA: looping(4350, 'smooth', [0, 'smooth', 32, 'smooth', 72, 'smooth', 100], {
    rotate: [0, 2.6, -1.2, 0],
    skewX: [0, -1.8, 0.8, 0],
  }),
  armIdleB: looping(3970, 'smooth', [0, 'smooth', 36, 'smooth', 74, 'smooth', 100], {
    rotate: [0, -2.2, 1.4, 0],
    skewX: [0, 1.5, -0.9, 0],
  }),
  armWave: looping(
    2200,
    'smooth',
    [0, 'rise', 16, 'smooth', 30, 'smooth', 44, 'smooth', 58, 'smooth', 72, 'smooth', 100],
    {
      rotate: [0, -27, -11, -26, -10, -22, 0],
      skewX: [0, -8.4, 5.6, -7, 5, -5, 0],
    },
  ),
  armUp: looping(1800, 'pop', [0, 'windup', 20, 'spring', 42, 'smooth', 60, 'smooth', 78, 'smooth', 100], {
    rotate: [0, -31, -23, -30, -24, 0],
    skewX: [0, -6, 3.4, -4, 2, 0],
  }),
  armReach: looping(3000, 'smooth', [0, 'windup', 14, 'rise', 36, 'smooth', 58, 'smooth', 78, 'smooth', 100], {
    rotate: [0, 4.4, -19, -14, -17.5, 0],
    skewX: [0, 2.4, -7.6, -4.6, -6, 0],
  }),
  armTuck: looping(5200, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    rotate: [-15, -17.6, -15],
    skewX: [4.4, 5.6, 4.4],
  }),
  legStepA: looping(540, 'smooth', [0, 'fall', 22, 'rise', 40, 'spring', 52, 'smooth', 100], {
    y: [0, -3.2, -0.6, 0, 0],
    rotate: [0, -4.6, -1.4, 0.8, 0],
  }),
  legStepB: looping(540, 'smooth', [0, 'smooth', 50, 'fall', 70, 'rise', 86, 'spring', 100], {
    y: [0, 0, -2.8, -0.4, 0],
    rotate: [0, 0, 4.2, 1.2, 0],
  }),
  legBend: looping(1250, 'smooth', [0, 'windup', 16, 'rise', 44, 'fall', 66, 'spring', 82, 'smooth', 100], {
    y: [0, 0, -3.4, 0, -0.6, 0],
    scaleX: [1, 1.05, 0.99, 1.035, 1, 1],
    scaleY: [1, 0.86, 1.02, 0.92, 1.005, 1],
  }),
  legTuck: looping(5200, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    y: [-6.5, -7.6, -6.5],
    rotate: [3.4, 4.4, 3.4],
  }),
  shoePlantA: looping(540, 'smooth', [0, 'fall', 22, 'rise', 40, 'spring', 52, 'smooth', 72, 'smooth', 100], {
    y: [0, -3.2, -0.6, 0, 0, 0],
    scaleX: [1, 0.97, 1, 1.08, 1, 1],
    scaleY: [1, 1.03, 1, 0.9, 1, 1],
  }),
  shoePlantB: looping(
    540,
    'smooth',
    [0, 'spring', 6, 'smooth', 24, 'smooth', 50, 'fall', 70, 'rise', 86, 'spring', 100],
    {
      y: [0, 0, 0, 0, -2.8, -0.4, 0],
      scaleX: [1, 1.07, 1, 1, 0.97, 1, 1],
      scaleY: [1, 0.91, 1, 1, 1.03, 1, 1],
    },
  ),
  shoeTap: once(1250, 'smooth', [0, 'rise', 18, 'fall', 32, 'smooth', 40, 'rise', 56, 'fall', 70, 'smooth', 100], {
    y: [0, -2.4, 0, 0, -2.1, 0, 0],
    rotate: [0, -7, 0, 0, -6, 0, 0],
  }),
  shoeStomp: looping(1650, 'smooth', [0, 'rise', 24, 'smooth', 32, 'fall', 42, 'spring', 58, 'smooth', 100], {
    y: [0, -6.2, -6, 0, 0, 0],
    scaleX: [1, 0.94, 0.95, 1.14, 0.99, 1],
    scaleY: [1, 1.06, 1.05, 0.84, 1.01, 1],
  }),
} satisfies Record<string, RigClip>

/**
 * The drooping clips start and end away from zero, for instance at 19 degrees for earDroop, and
 * only sway a little further, so the part hangs throughout. In the tail swings skewX leans against
 * the rotation: tailWag pairs 13 degrees with -6.5. earTwitch stays at rest for the first 24%,
 * about 700 ms, and its second twitch reaches -5.2 after -9.6.
 */
const EARS_TAIL_HAIR = {
  earSway: looping(3630, 'smooth', [0, 'smooth', 36, 'smooth', 64, 'smooth', 100], {
    rotate: [0, 10.5, 5.4, 0],
    skewX: [0, -4.8, -1.4, 0],
  }),
  earPerk: looping(4400, 'smooth', [0, 'spring', 12, 'smooth', 30, 'smooth', 58, 'smooth', 82, 'smooth', 100], {
    rotate: [0, -14, -9.6, -12.4, -8, 0],
    skewX: [0, -3.8, 2.4, -1.2, 1, 0],
  }),
  earDroop: looping(4100, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    rotate: [19, 23.5, 19],
    skewX: [6.5, 8.4, 6.5],
  }),
  earFlick: looping(1500, 'pop', [0, 'windup', 14, 'spring', 32, 'smooth', 48, 'spring', 64, 'smooth', 100], {
    rotate: [0, -18, 5.6, -9, 2.4, 0],
    skewX: [0, -9.6, 4.6, -4.4, 1.6, 0],
  }),
  earTwitch: looping(
    2900,
    'smooth',
    [0, 'smooth', 24, 'windup', 32, 'spring', 42, 'smooth', 50, 'smooth', 62, 'smooth', 100],
    {
      rotate: [0, 0, -9.6, 2.2, -5.2, 0.8, 0],
      skewX: [0, 0, -4.2, 1.6, -2, 0.4, 0],
    },
  ),
  tailWag: looping(1150, 'smooth', [0, 'fall', 22, 'spring', 38, 'smooth', 58, 'spring', 74, 'smooth', 100], {
    x: [0, 2.9, 1.5, -2.9, -1.4, 0],
    rotate: [0, 13, 7, -13, -6.5, 0],
    skewX: [0, -6.5, -3, 6, 2.6, 0],
  }),
  tailWagSlow: looping(3390, 'smooth', [0, 'smooth', 34, 'smooth', 56, 'smooth', 80, 'smooth', 100], {
    x: [0, 2, 0.8, -1, 0],
    rotate: [0, 8.6, 3.4, -4.1, 0],
    skewX: [0, -3.6, -1.2, 1.5, 0],
  }),
  tailDroop: looping(4300, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    x: [-0.5, -0.8, -0.5],
    rotate: [13, 17, 13],
    skewX: [5.6, 7.4, 5.6],
  }),
  tailWhip: looping(720, 'smooth', [0, 'fall', 20, 'spring', 36, 'smooth', 58, 'spring', 76, 'smooth', 100], {
    x: [0, 3.6, 1.8, -2.8, -1.2, 0],
    rotate: [0, 17, 8, -14, -6, 0],
    skewX: [0, -11, -4, 8.6, 3, 0],
  }),
  hairFlick: looping(4170, 'smooth', [0, 'windup', 10, 'spring', 22, 'smooth', 36, 'smooth', 54, 'smooth', 100], {
    rotate: [0, -7.6, 5.4, -3, 1.6, 0],
    skewX: [0, 6.6, -4.4, 2.4, -1, 0],
  }),
  hairDroop: looping(4700, 'smooth', [0, 'smooth', 50, 'smooth', 100], {
    rotate: [16, 20.6, 16],
    skewX: [6.6, 8.8, 6.6],
  }),
} satisfies Record<string, RigClip>

/**
 * fxFade has an opacity track alone, so its stops leave the transform untouched. Opacity is
 * written as a plain number, which means the amplitude changes sizes and distances here but not
 * how visible something is. shadowPulse lasts 3000 ms like breathe and is smallest at 44%, close
 * to the 42% where that body is highest.
 */
const SURROUNDINGS = {
  fxFloat: looping(2800, 'smooth', [0, 'smooth', 50, 'smooth', 100], { y: [0, -3.6, 0], opacity: [0.9, 1, 0.9] }),
  fxPulse: looping(1500, 'pop', [0, 'spring', 34, 'smooth', 100], {
    scaleX: [1, 1.18, 1],
    scaleY: [1, 1.18, 1],
    opacity: [0.88, 1, 0.88],
  }),
  fxFade: looping(3200, 'smooth', [0, 'smooth', 50, 'smooth', 100], { opacity: [0.32, 0.86, 0.32] }),
  shadowPulse: looping(3000, 'smooth', [0, 'smooth', 44, 'smooth', 100], {
    scaleX: [1, 0.93, 1],
    scaleY: [1, 0.88, 1],
    opacity: [0.9, 0.74, 0.9],
  }),
} satisfies Record<string, RigClip>

/**
 * Names must differ between the groups, since a later spread replaces an earlier entry without
 * notice. The groups use satisfies instead of a type annotation, which checks each clip yet keeps
 * the exact keys; RigClipName is built from them and would otherwise widen to string. A new clip
 * also needs its line in the table of the test and a higher count there.
 */
export const LOOP_CLIPS = { ...BODY, ...HEAD, ...LIMBS, ...EARS_TAIL_HAIR, ...SURROUNDINGS }
