/*
 * Compares the clip library with a table of intended movements by reading the generated CSS back
 * into numbers. The table becomes one record a line, and each record runs as its own test against
 * the clip of that name. Further tests check that loops close, that curves sit on the right stops,
 * and how single amounts are written.
 */
import { expect, test } from 'vitest'
import type { RigClip } from './clip.ts'
import { RIG_CLIPS, type RigClipName } from './clips.ts'
import {
  RIG_EASE_FALL,
  RIG_EASE_POP,
  RIG_EASE_RISE,
  RIG_EASE_SMOOTH,
  RIG_EASE_SPRING,
  rigAmp,
  rigScaleFactor,
} from './motion.ts'

/** What each movement was designed to do: its time, curve and repetition, and how far it goes. */
const DESIGNED = `
breathe 3000 smooth infinite: y -1.15..0, scaleX 0.988..1, scaleY 1..1.02
breatheSlow 5200 smooth infinite: y -1.5..0, scaleX 0.983..1, scaleY 1..1.026
idleSway 1400 smooth once: y -0.5..0, rotate -0.9..1.25
idleBob 1000 smooth once: y -1.4..0, scaleX 0.991..1.009, scaleY 0.992..1.014
torsoBreath 3400 smooth infinite: y -0.9..0, scaleY 0.978..1
headNod 2600 smooth infinite: y -0.2..0.7, rotate -1.2..5.6
headTilt 3600 smooth infinite: rotate 6.5..8.6, skewX 1.6..2.3
headShake 2400 smooth infinite: rotate -7.6..6.2, skewX -2.4..2
headBob 540 smooth infinite: y -0.35..0.5, rotate -0.8..0.5
armSwingA 540 smooth infinite: rotate -13..12, skewX -4.2..3.4
armSwingB 540 smooth infinite: rotate -14..11, skewX -3.8..3.6
armIdleA 4350 smooth infinite: rotate -1.2..2.6, skewX -1.8..0.8
armIdleB 3970 smooth infinite: rotate -2.2..1.4, skewX -0.9..1.5
armWave 2200 smooth infinite: rotate -27..0, skewX -8.4..5.6
armUp 1800 pop infinite: rotate -31..0, skewX -6..3.4
armReach 3000 smooth infinite: rotate -19..4.4, skewX -7.6..2.4
armTuck 5200 smooth infinite: rotate -17.6..-15, skewX 4.4..5.6
legStepA 540 smooth infinite: y -3.2..0, rotate -4.6..0.8
legStepB 540 smooth infinite: y -2.8..0, rotate 0..4.2
legBend 1250 smooth infinite: y -3.4..0, scaleX 0.99..1.05, scaleY 0.86..1.02
legTuck 5200 smooth infinite: y -7.6..-6.5, rotate 3.4..4.4
shoePlantA 540 smooth infinite: y -3.2..0, scaleX 0.97..1.08, scaleY 0.9..1.03
shoePlantB 540 smooth infinite: y -2.8..0, scaleX 0.97..1.07, scaleY 0.91..1.03
shoeTap 1250 smooth once: y -2.4..0, rotate -7..0
shoeStomp 1650 smooth infinite: y -6.2..0, scaleX 0.94..1.14, scaleY 0.84..1.06
earSway 3630 smooth infinite: rotate 0..10.5, skewX -4.8..0
earPerk 4400 smooth infinite: rotate -14..0, skewX -3.8..2.4
earDroop 4100 smooth infinite: rotate 19..23.5, skewX 6.5..8.4
earFlick 1500 pop infinite: rotate -18..5.6, skewX -9.6..4.6
earTwitch 2900 smooth infinite: rotate -9.6..2.2, skewX -4.2..1.6
tailWag 1150 smooth infinite: x -2.9..2.9, rotate -13..13, skewX -6.5..6
tailWagSlow 3390 smooth infinite: x -1..2, rotate -4.1..8.6, skewX -3.6..1.5
tailDroop 4300 smooth infinite: x -0.8..-0.5, rotate 13..17, skewX 5.6..7.4
tailWhip 720 smooth infinite: x -2.8..3.6, rotate -14..17, skewX -11..8.6
hairFlick 4170 smooth infinite: rotate -7.6..5.4, skewX -4.4..6.6
hairDroop 4700 smooth infinite: rotate 16..20.6, skewX 6.6..8.8
blink 4900 ease-out infinite: scaleY 0.06..1
blinkFast 4300 ease-out infinite: scaleY 0.06..1
eyesShut 4000 linear infinite: scaleY 0.07..0.07
eyesLook 1500 smooth once: y -0.2..0.25, x -1.3..1.45
eyesSquint 2450 smooth infinite: scaleX 1..1.07, scaleY 0.66..1
pant 640 smooth infinite: scaleX 1..1.1, scaleY 0.8..1
walkBob 540 smooth infinite: y -1.8..0.2, rotate -1..1, scaleX 0.99..1.024, scaleY 0.978..1.014
bounce 1250 pop infinite: y -6.2..1.8, scaleX 0.94..1.07, scaleY 0.91..1.08
chewBody 400 smooth infinite: y -0.9..0, scaleX 1..1.014, scaleY 0.988..1
chew 400 smooth infinite: scaleX 1..1.07, scaleY 0.84..1
cleanShake 880 smooth infinite: rotate -11.5..11, scaleX 0.97..1, scaleY 1..1.045
playHop 1250 pop infinite: y -8..2.2, rotate -6.5..6, scaleX 0.95..1.06, scaleY 0.92..1.07
sickShiver 1750 smooth infinite: x -0.7..0.65, rotate -0.7..0.65
sleepBody 5200 smooth infinite: y -1.75..0, rotate 2.6..2.6, scaleX 0.976..1, scaleY 1..1.032
fxFloat 2800 smooth infinite: y -3.6..0, opacity 0.9..1
fxPulse 1500 pop infinite: scaleX 1..1.18, scaleY 1..1.18, opacity 0.88..1
fxFade 3200 smooth infinite: opacity 0.32..0.86
shadowPulse 3000 smooth infinite: scaleX 0.93..1, scaleY 0.88..1, opacity 0.74..0.9
onceTap 680 pop once: y -4.8..1.9, scaleX 0.93..1.08, scaleY 0.9..1.09
onceNudge 700 pop once: rotate -12.5..6.2
onceBlink 620 ease-out once: scaleY 0.07..1
oncePop 820 pop once: y -5.5..2.5, scaleX 0.55..1.28, scaleY 0.55..1.28, opacity 0..1
onceChew 950 smooth once: scaleX 1..1.09, scaleY 0.82..1
onceChewBob 950 smooth once: y 0..1.1
onceShake 920 ease-out once: rotate -12..10.5, scaleX 0.96..1.03, scaleY 0.97..1.05
onceHop 1300 pop once: y -9.5..2.6, rotate -7..3.2, scaleX 0.93..1.08, scaleY 0.9..1.09
onceStep 720 pop once: y -4.4..1.1, rotate -9.5..2.5, scaleX 1..1.03, scaleY 0.97..1
oncePawsUp 1500 pop once: rotate -33..6.5, skewX -9.2..3.8
onceCheer 1500 pop once: y -13..2.2, scaleX 0.9..1.12, scaleY 0.87..1.14
onceBounce 1000 pop once: y -6.4..1.6, scaleX 0.94..1.06, scaleY 0.93..1.07
blipEar 520 smooth once: rotate -7..2.6, skewX -1.6..3.4
blipTail 700 smooth once: x -1.2..2.6, rotate -3.6..9, skewX -6..2.4
blipHead 760 smooth once: y -0.1..0.4, rotate -1.2..3.4
blipHair 560 smooth once: rotate -6..3.4, skewX -2.8..5.2
blipStretch 980 smooth once: y -0.7..0, scaleY 0.982..1.004
`

/**
 * Holds only the words that stand for a constant; ease-out and linear in the table are CSS words
 * already and pass through unchanged.
 */
const EASINGS: Record<string, string> = { pop: RIG_EASE_POP, smooth: RIG_EASE_SMOOTH }

/** The amount in "0", "-0.7px", "calc(2px * var(--vl-amp,1))" or "calc(1 - 0.012 * var(--vl-amp,1))". */
function amount(text: string) {
  // Reads a scale factor at amplitude 1: in "calc(1 - 0.012 * var(--vl-amp,1))" the sign and 0.012
  // join to -0.012, which gives 0.988.
  const sum = /^calc\(1 ([+-]) ([\d.]+) \* var\(--vl-amp,1\)\)$/.exec(text)
  if (sum) return 1 + Number(sum[1] + sum[2])
  const product = /^calc\((-?[\d.]+)(?:px|deg) \* var\(--vl-amp,1\)\)$/.exec(text)
  const number = Number(product ? product[1] : text.replace(/(px|deg)$/, ''))
  // Text that does not parse as a number ends up as NaN and fails here, with the text itself as
  // the message.
  expect(number, text).not.toBeNaN()
  return number
}

/**
 * The position of an argument picks its name, so the second value of scale counts as scaleY. A
 * transform function without an entry makes movesOf throw, so a new kind of movement has to be
 * added here.
 */
const NAMES: Record<string, string[]> = {
  translateX: ['x'],
  translateY: ['y'],
  scale: ['scaleX', 'scaleY'],
  scaleY: ['scaleY'],
  rotate: ['rotate'],
  skewX: ['skewX'],
}

/** Every value that a clip's stops set, by what it moves. */
function movesOf(css: string) {
  const moves: Record<string, number[]> = {}
  const add = (name: string, value: number) => {
    moves[name] = [...(moves[name] ?? []), value]
  }
  for (const [, declarations] of css.matchAll(/%\{(.*?)\}/g)) {
    const opacity = /opacity:([\d.]+)/.exec(declarations!)
    if (opacity) add('opacity', Number(opacity[1]))
    // Stops at the semicolon to keep the timing function out of the search below. A clip like
    // fxFade sets no transform, and the empty string then yields no matches.
    const transform = /transform:([^;]*)/.exec(declarations!)?.[1] ?? ''
    // Arguments may nest two levels of parentheses, as translateY(calc(-3.2px * var(--vl-amp,1)))
    // does.
    for (const [, name, values] of transform.matchAll(/(\w+)\(((?:[^()]|\((?:[^()]|\([^()]*\))*\))*)\)/g)) {
      // Splits only at commas between arguments. The comma in var(--vl-amp,1) is followed by a
      // closing parenthesis before any opening one, so it stays.
      values!.split(/,(?![^(]*\))/).forEach((value, i) => {
        add(NAMES[name!][i], amount(value))
      })
    }
  }
  return moves
}

const designs = DESIGNED.trim()
  .split('\n')
  .map((line) => {
    const [head, ranges] = line.split(': ')
    const [name, dur, easing, loop] = head!.split(' ')
    return { name: name as RigClipName, dur: Number(dur), easing: EASINGS[easing!] ?? easing, loop, ranges: ranges! }
  })

test('the library has every movement', () => {
  // The count catches a line that disappears from the table together with its clip, which
  // comparing the names alone would let through.
  expect(designs).toHaveLength(71)
  expect(Object.keys(RIG_CLIPS).sort()).toEqual(designs.map(({ name }) => name).sort())
})

test.each(designs)('$name goes as far as designed, and no further', ({ name, dur, easing, loop, ranges }) => {
  const clip: RigClip = RIG_CLIPS[name]
  expect(clip).toMatchObject({ dur, easing, loop })
  const reached = Object.entries(movesOf(clip.css)).map(([move, values]) => {
    // Rounds to four decimals, so that floating-point noise from sums such as 1 - 0.012 cannot
    // spoil the comparison of texts. The range covers the values at the stops, not what a curve
    // does between them.
    const [low, high] = [Math.min(...values), Math.max(...values)].map((value) => Math.round(value * 1e4) / 1e4)
    return `${move} ${low}..${high}`
  })
  // A clip that scales only in height, such as torsoBreath, still writes a width of 1, which the
  // table leaves out. Sorting makes the order of movements irrelevant.
  expect(reached.filter((range) => range !== 'scaleX 1..1').sort()).toEqual(ranges.split(', ').sort())
  const stops = [...clip.css.matchAll(/(\d+)%\{/g)].map(([, at]) => Number(at))
  expect(stops[0]).toBe(0)
  expect(stops.at(-1)).toBe(100)
})

// An infinite animation in the normal direction goes from 100% straight to 0%, so two different
// poses there would show as a jerk in each cycle.
test('a looping movement ends where it began', () => {
  for (const { css, loop } of Object.values(RIG_CLIPS)) {
    // Drops the timing function from the captured pose, because the first stop usually carries one
    // and the last usually does not.
    const poses = [...css.matchAll(/%\{(.*?)(?:;animation-timing-function[^}]*)?\}/g)].map(([, pose]) => pose)
    if (loop === 'infinite') expect(poses.at(-1)).toBe(poses[0])
  }
})

test('each way to the next stop has its own curve', () => {
  // A curve belongs to the stop it leaves: legStepA has 'rise' between 22 and 40, so it must
  // appear in the 22% block.
  expect(RIG_CLIPS.legStepA.css).toContain(
    `22%{transform:translateY(calc(-3.2px * var(--vl-amp,1))) rotate(calc(-4.6deg * var(--vl-amp,1)));animation-timing-function:${RIG_EASE_RISE}}` +
      `40%{transform:translateY(calc(-0.6px * var(--vl-amp,1))) rotate(calc(-1.4deg * var(--vl-amp,1)));animation-timing-function:${RIG_EASE_SPRING}}`,
  )
  // Transform functions combine in the order written. With scale first, the translation after it
  // is scaled as well, so swapping the two would change the path.
  expect(RIG_CLIPS.oncePop.css).toMatch(/^0%\{transform:scale\(.*\) translateY\(.*;animation-timing-function:/)
  expect(RIG_CLIPS.onceNudge.css).toContain(`0%{transform:rotate(0);animation-timing-function:${RIG_EASE_FALL}}`)
})

test('amounts are multiplied by the amplitude, rest stays rest', () => {
  expect([rigAmp(0, 'px'), rigAmp(-0.30001, 'deg')]).toEqual(['0', 'calc(-0.3deg * var(--vl-amp,1))'])
  // Only the distance from 1 is multiplied: 0.988 becomes 0.976 at amplitude 2 and 1 at amplitude
  // 0, where multiplying the whole factor would shrink the part to nothing.
  expect([rigScaleFactor(1), rigScaleFactor(0.988)]).toEqual(['1', 'calc(1 - 0.012 * var(--vl-amp,1))'])
})
