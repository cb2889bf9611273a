// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { RIG_STATE_LOOPS } from './bindings.ts'
import { RIG_CLIPS } from './clips.ts'
import { RIG_STYLE_ID } from './parts.ts'
import { buildRigCss, installRigCss, rigAnimationRule, rigOverlayRepeatCount } from './rigCss.ts'

// The count is the state's length divided by the clip's time, rounded down and held between 1 and
// 12. The 1250ms bounce that fits three times into "happy" further down means at least 3750ms, so
// 200ms would fit 18 times and is cut to 12. A name without a clip has no time and gives 0.
test.each([
  ['walk', 'walkBob', undefined, 0],
  ['eat', 'chew', undefined, 6],
  ['happy', 'earPerk', undefined, 1],
  ['happy', 'chew', { dur: 200 }, 12],
  ['bored', 'shoeStomp', { dur: 2400 }, 2],
  ['happy', 'unheard', undefined, 0],
])('in %s, %s plays %j %i times', (state, clip, options, count) =>
  expect(rigOverlayRepeatCount(state, clip, options)).toBe(count),
)

test('a rule tells the clip, its time, its delay and how often', () => {
  const { earSway, onceTap, chew } = RIG_CLIPS
  // The negative delay starts the loop 1500ms into its 3630ms. A depth other than 0 adds the share
  // of the lag.
  expect(rigAnimationRule('x', 'earSway', earSway, { delayMs: -1500 }, 0.8)).toBe(
    'x{animation:vl-rig-earSway calc(3630ms * var(--vl-tempo,1)) ease-in-out calc(-1500ms + 0.8 * var(--vl-lag,0ms)) infinite}',
  )
  // A one-shot ends in `both`: it runs once and holds its first and last frames outside that time.
  expect(rigAnimationRule('x', 'onceTap', onceTap)).toMatch(/ cubic-bezier\(\.34,1\.56,\.64,1\) 0ms both\}$/)
  // A count takes the place of the clip's own loop, and the options that of its time and easing.
  expect(rigAnimationRule('x', 'chew', chew, { dur: 100, easing: 'linear' }, 0, 6)).toBe(
    'x{animation:vl-rig-chew calc(100ms * var(--vl-tempo,1)) linear 0ms 6}',
  )
})

test('the sheet moves the parts that there are, and no others', () => {
  const css = buildRigCss(['body', 'eyes'])
  expect(new Set([...css.matchAll(/\[data-part="(\w+)"\]/g)].map(([, part]) => part))).toEqual(
    new Set(['body', 'eyes']),
  )
  const used = new Set([...css.matchAll(/animation:vl-rig-(\w+)/g)].map(([, clip]) => clip))
  const written = [...css.matchAll(/@keyframes vl-rig-(\w+)/g)].map(([, clip]) => clip)
  expect(new Set(written)).toEqual(used)
  // The sets above would hide a clip that is written twice; the length doesn't.
  expect(written).toHaveLength(used.size)
})

test('answers come after the states, and stillness after all', () => {
  const css = buildRigCss()
  const order = [
    '[data-pet-rig][data-rig-state="idle"] .vl-rig-root>.vl-l{animation:vl-rig-breathe',
    ...Object.keys(RIG_STATE_LOOPS).map((state) => `[data-pet-rig][data-rig-state="${state}"] .vl-rig-root>.vl-l{`),
    '[data-pet-rig][data-rig-state="idle"][data-rig-blip="hop"] .vl-rig-root>.vl-l{animation:vl-rig-idleBob',
    '[data-pet-rig][data-rig-once="praise"] [data-part="eyes"]>.vl-l>.vl-o{',
    '@media (prefers-reduced-motion: reduce){[data-pet-rig],[data-pet-rig] *{animation:none!important}}',
  ].map((rule) => css.indexOf(rule))
  // A rule that isn't found gives -1, which could pass for a sorted place at the front.
  expect(order).not.toContain(-1)
  expect(order).toEqual([...order].sort((a, b) => a - b))
  expect(css).toContain(
    '[data-rig-state="happy"] .vl-rig-root>.vl-l>.vl-o{animation:vl-rig-bounce calc(1250ms * var(--vl-tempo,1)) cubic-bezier(.34,1.56,.64,1) 0ms 3}',
  )
})

test('a page has one sheet, written anew only for parts that are new to it', () => {
  installRigCss(['eyes', 'tail'])
  const sheet = document.getElementById(RIG_STYLE_ID)!
  // Writing `textContent` puts in a new text node, so the same node shows that nothing was
  // written, which equal text would not.
  const text = sheet.firstChild
  installRigCss(['tail'])
  expect(sheet.firstChild).toBe(text)
  installRigCss(['hair'])
  expect(sheet.textContent).toBe(buildRigCss(['eyes', 'tail', 'hair']))
  expect(document.querySelectorAll('style')).toHaveLength(1)
})
