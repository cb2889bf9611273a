// @vitest-environment jsdom
import { afterEach, expect, test } from 'vitest'
import {
  actionForBinding,
  clearPetActionCatalog,
  injectPetActionStyles,
  listPetActions,
  setPetActionCatalog,
} from '../petActionCatalog.ts'
import {
  buildActionKeyframes,
  normalizePetAction,
  PET_ACTION_PRESETS,
  PET_ACTION_PRESETS_BY_KEY,
  petActionAnimationStyle,
} from '../petActions.ts'

afterEach(clearPetActionCatalog)

const at = (...places: unknown[]) => places.map((place) => ({ at: place }))
const raw = (fields: object = {}) => ({ actionKey: 'wave', bindings: ['tap'], frames: at(0, 100), ...fields })
const upTo = (count: number) => Array.from({ length: count }, (_, i) => i)

test.each<[given: unknown[], kept: number[] | undefined]>([
  [at(80, '20'), [0, 20, 80, 100]],
  [at(-5, 33.33, 140), [0, 33.3, 100]],
  [at(50, 50), undefined],
  [[...at(50, '', null, 'x'), 7, null], undefined],
  [at(...upTo(20)), [0, 2, 3, 5, 7, 9, 10, 12, 14, 16, 17, 19, 100]],
  [at(...upTo(13)), [0, 1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 12, 100]],
])('frames %j', (frames, kept) => {
  expect(normalizePetAction(raw({ frames }))?.frames.map((frame) => frame.at)).toEqual(kept)
})

test.each<[given: object, read: object]>([
  [{}, { name: 'wave', durationMs: 600, easing: 'ease-in-out', loop: 'once', amplitude: 1, origin: 'feet' }],
  [
    { loop: 'infinite', amplitude: 9, sortOrder: '2.6' },
    { durationMs: 3200, amplitude: 3, sortOrder: 3 },
  ],
  [
    { durationMs: 5, easing: 'linear}body{', name: ` ${'长'.repeat(20)}` },
    { durationMs: 200, easing: 'ease-in-out', name: '长'.repeat(16) },
  ],
  [{ bindings: ['feed', 'nap', 'tap', 'feed'] }, { bindings: ['feed', 'tap'] }],
  [{ origin: 'library', pivot: 'top' }, { origin: 'top' }],
  [{ origin: 'center', pivot: 'top' }, { origin: 'center' }],
])('the record %j', (given, read) => {
  expect(normalizePetAction(raw(given))).toMatchObject(read)
})

test('keys that could not name keyframes are refused, and the presets pass unchanged', () => {
  for (const actionKey of ['Wave', 'w', 'a{}b', 7]) expect(normalizePetAction(raw({ actionKey }))).toBeNull()
  expect(PET_ACTION_PRESETS.map(normalizePetAction)).toEqual(PET_ACTION_PRESETS)
})

test.each<[frame: object, more: object, css: string]>([
  [{ scale: 0.5 }, { amplitude: 3 }, 'transform:scale(0.1)'],
  [{ scale: 0.5, rotate: 90 }, { amplitude: 0.5 }, 'transform:rotate(22.5deg) scale(0.75)'],
  [{ opacity: 0.2 }, { amplitude: 2 }, 'transform:translate(0, 0);opacity:0'],
  [{ x: 99, y: 0 }, {}, 'transform:translate(40%, 0%)'],
  [{ y: -99 }, { moveUnit: 'px' }, 'transform:translate(0px, -60px)'],
])('the keyframe of %j with %j', (frame, more, css) => {
  const action = normalizePetAction(raw({ frames: [{ at: 0 }, { at: 100, ...frame }], ...more }))!
  expect(buildActionKeyframes(action)).toBe(`@keyframes vl-pet-a-wave{0%{transform:translate(0, 0)}100%{${css}}}`)
})

test('an action is played by the name of its keyframes', () => {
  expect(petActionAnimationStyle(PET_ACTION_PRESETS_BY_KEY['idle-calm'])).toEqual({
    animation: 'vl-pet-a-idle-calm 3200ms ease-in-out infinite both',
    transformOrigin: '50% 90%',
  })
})

test('published actions go before the presets, in the lookup and in the sheet', () => {
  setPetActionCatalog([
    raw({ actionKey: 'late', sortOrder: 30 }),
    raw({ actionKey: 'first', sortOrder: 20 }),
    raw({ actionKey: 'equal', sortOrder: 20 }),
    raw({ actionKey: 'off', status: 'disabled' }),
    raw({ actionKey: 'unbound', bindings: [] }),
    raw({ actionKey: 'feed-nom', bindings: ['feed'], name: '新的' }),
  ])
  expect(['tap', 'clean', 'nap'].map((name) => actionForBinding(name)?.actionKey)).toEqual([
    'first',
    'clean-shake',
    undefined,
  ])
  expect(
    listPetActions()
      .map(({ name }) => name)
      .slice(-4),
  ).toEqual(['答对庆祝', 'equal', 'first', 'late'])
  expect(listPetActions()[0]).toMatchObject({ actionKey: 'feed-nom', name: '新的' })

  const sheet = document.getElementById('vellora-pet-actions')!
  expect(sheet.textContent.split('\n')).toHaveLength(17)
  const text = sheet.firstChild
  injectPetActionStyles()
  expect(sheet.firstChild).toBe(text)
  clearPetActionCatalog()
  expect(sheet.textContent.split('\n')).toHaveLength(14)
})
