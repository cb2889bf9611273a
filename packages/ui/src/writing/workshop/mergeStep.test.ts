/*
 * Checks how two windows' versions of one step are joined: new words from the other window come
 * in, and the own ones stay. The first table compares merged values, the second asks for the very
 * same object back.
 */
import { expect, test } from 'vitest'
import { insert, node, SOUND } from '../conception.fixture.ts'
import { mergeStep } from './mergeStep.ts'

const item = (id: string, text: string) => ({ id, kind: 'event', text })

// Columns are the case name, then before, own, other and the expected result. In the rows case m1
// changed on both sides, so the other's version is appended; m2 changed only there and is replaced
// in place.
test.each([
  ['both wrote on', { draft: '雨。' }, { draft: '雨很大。' }, { draft: '雨停了。' }, { draft: '雨很大。\n雨停了。' }],
  [
    'only the other wrote',
    { draft: '雨。', type: '留白' },
    { draft: '雨。', type: '照应' },
    { draft: '雨停了。', type: '留白' },
    { draft: '雨停了。', type: '照应' },
  ],
  ['each wrote another field', {}, { draft: '雨。' }, { purpose: '先看见雨' }, { draft: '雨。', purpose: '先看见雨' }],
  [
    'rows changed on both sides, and a new one with a number that is taken',
    { items: [item('m1', '伞'), item('m2', '门')] },
    { items: [item('m1', '旧伞'), item('m2', '门'), item('m3', '灯')] },
    { items: [item('m1', '红伞'), item('m2', '铁门'), item('m3', '路')] },
    { items: [item('m1', '旧伞'), item('m2', '铁门'), item('m3', '灯'), item('m1', '红伞'), item('m3', '路')] },
  ],
  [
    'both went on with the chain',
    { nodes: [node(1)] },
    { nodes: [node(1), node(2, { event: '雨大了' })] },
    { nodes: [node(1), node(2, { event: '灯灭了' }), insert(3, 'n1')] },
    { nodes: [node(1), node(2, { event: '雨大了' }), node(3, { event: '灯灭了' }), { ...insert(3, 'n1'), id: 'n4' }] },
  ],
])('%s: nothing written is lost', (_case, before, own, other, merged) => {
  expect(mergeStep(before, own, other)).toEqual(merged)
})

test.each([
  ['nothing was saved elsewhere', SOUND.materials, { items: [] }, SOUND.materials],
  ['the other window only took away', SOUND.theme, { sentence: '伞是斜的' }, { sentence: '' }],
  ['the own words hold the others', { sentence: '伞' }, { sentence: '伞是斜的，我才知道' }, { sentence: '伞是斜的' }],
])('%s: the step stays as it is', (_case, before, own, other) => {
  // toBe compares identity: an equal copy would fail.
  expect(mergeStep(before, own, other)).toBe(own)
})
