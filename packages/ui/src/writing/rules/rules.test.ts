/*
 * Runs the rules through their public entry points against one sound card, changing a single part
 * per case. Small builders describe the change, and the large table names the rules expected to
 * fail, in order. Separate tests cover what the table can't show: message texts, unknown rules and
 * genres, the evaluation gate and the genre contracts. The cases depend on the shared fixture
 * passing every rule by itself, which the check row with no changes confirms.
 */
import { expect, test } from 'vitest'
import type { ConceptionContent, NarrativeNode } from '#service/api/writingApi.ts'
import { CHAIN, insert, node, SOUND } from '../conception.fixture.ts'
import { defineStep, findGenre } from '../genres.ts'
import { checkGenreContracts } from './contracts.ts'
import { evaluationGate } from './evaluationGate.ts'
import { runStepValidators, STEP_VALIDATORS } from './validators.ts'

const genre = findGenre('narrative')!
const snapshot = (steps: object, genreId = 'narrative') => ({
  genreId,
  stage: 'junior',
  steps: steps as ConceptionContent,
})
/**
 * Changes replace whole steps, and a step set to undefined overrides the sound one, which is how a
 * missing step is tested.
 */
const check = (key: string, changes: object = {}) => runStepValidators(genre, key, snapshot({ ...SOUND, ...changes }))

/**
 * Merges one level deep: a list given in fields replaces the fixture's list, while the step's
 * other fields stay.
 */
const but = (key: keyof typeof SOUND, fields: object) => ({ [key]: { ...SOUND[key], ...fields } })
const chain = (...nodes: NarrativeNode[]) => ({ narrative: { nodes } })
/**
 * with() returns a copy, so the fixture's chain stays intact for the other cases.
 */
const changed = (at: number, fields: object) => chain(...CHAIN.with(at, { ...CHAIN[at], ...fields }))
/**
 * One copy of the first sound material per argument, differing only in its node; no arguments give
 * an empty list.
 */
const placed = (...refs: (string | null)[]) =>
  but('materials', { items: refs.map((nodeRef) => ({ ...SOUND.materials.items[0], nodeRef })) })
/**
 * Each point is a node number, an intensity and an optional label, so [1, 2] means intensity 2 on
 * n1. The intensity is unknown so that wrong types can be tried.
 */
const moods = (...points: [number, unknown, string?][]) =>
  but('emotion', { points: points.map(([n, intensity, label = '急']) => ({ nodeId: `n${n}`, intensity, label })) })
const details = (...items: object[]) =>
  but('details', { items: items.map((item) => ({ ...SOUND.details.items[0], ...item })) })
/**
 * Two more steps without moods, so the fixture's emotion line stops too early for this chain.
 */
const FIVE = chain(...CHAIN, node(4), node(5))

// Each row holds the step key, the changes and the failing rules joined by spaces; an empty string
// means the step passes.
test.each<[string, object, string]>([
  ['prompt', { prompt: undefined }, 'prompt-missing'],
  ['prompt', { prompt: {} }, 'prompt-too-short prompt-genre prompt-words'],
  ...[300, 1200].map((targetWords): [string, object, string] => ['prompt', but('prompt', { targetWords }), '']),
  ...[299, 1201, '600'].map((targetWords): [string, object, string] => [
    'prompt',
    but('prompt', { targetWords }),
    'prompt-words',
  ]),

  ['theme', but('theme', { sentence: ' ' }), 'theme-missing'],
  ['theme', but('theme', { sentence: '我要好好学习' }), 'theme-too-short theme-slogan theme-no-change'],
  ['theme', but('theme', { sentence: '我懂了'.repeat(20) }), ''],
  ['theme', but('theme', { sentence: `原来${'美'.repeat(59)}` }), 'theme-too-long theme-no-concrete'],

  ['materials', placed(), 'materials-empty'],
  ['materials', placed('n1', 'n1', 'n1'), 'material-node-crowded'],
  [
    'materials',
    placed('n1', null, 'n9', 'n9', 'n9'),
    `materials-too-many materials-over-nodes material-node${' material-node-missing'.repeat(3)}`,
  ],
  ['materials', { ...placed(null, 'n9'), ...chain() }, ''],
  ['materials', but('materials', { items: [{ purpose: '生动' }] }), 'material-purpose material-node'],

  ['narrative', { narrative: undefined }, 'chain-too-short detail-too-few turn-count climax-count'],
  ['narrative', chain(...CHAIN, ...[4, 5, 6, 7].map((n) => node(n))), 'chain-too-long'],
  ['narrative', changed(1, { event: '短', cause: ' 短 ' }), 'node-event-short node-cause-same'],
  ['narrative', changed(0, { fromNodeId: 'n3' }), 'chain-first-has-parent'],
  ['narrative', changed(2, { fromNodeId: null }), 'chain-orphan'],
  ['narrative', changed(2, { fromNodeId: 'n3' }), 'chain-cycle'],
  ['narrative', changed(2, { fromNodeId: 'n9' }), 'chain-dangling'],
  ['narrative', changed(2, { fromNodeId: 'n1' }), 'chain-fork'],
  [
    'narrative',
    chain(...CHAIN, insert(4, null), insert(5, 'n4'), insert(6, 'n1'), insert(7, 'n1')),
    'chain-insert-too-many insert-no-attach insert-attach-missing',
  ],
  ['narrative', changed(0, { role: 'climax' }), 'climax-count climax-first climax-not-detailed climax-edge'],
  ['narrative', changed(0, { role: 'turn' }), 'turn-count'],

  ['emotion', moods(), 'emotion-too-few'],
  ['emotion', moods([1, 9], [1, 2], [2, 2]), 'emotion-too-few'],
  ['emotion', moods([3, 3], [1, 1], [2, 2]), 'emotion-no-reverse'],
  ['emotion', moods([1, 2], [2, 2], [2, 4], [3, 1]), ''],
  ['emotion', moods([1, 2], [2, 3], [3, 2]), 'emotion-flat'],
  [
    'emotion',
    moods([1, 2], [2, 6], [3, 2], [9, '3', ' ']),
    'emotion-intensity emotion-node-missing emotion-intensity emotion-label',
  ],
  ['emotion', FIVE, 'emotion-end'],
  ['emotion', { ...FIVE, ...moods([1, 2], [3, 4], [4, 3]) }, 'emotion-turn'],

  ['details', { details: undefined }, ''],
  ['details', details({ nodeRef: 'n1' }), 'detail-after-turn'],
  [
    'details',
    details({}, { nodeRef: 'n9' }, { nodeRef: '', kind: '' }, { text: '短' }),
    'detail-too-many detail-node-missing detail-node detail-kind detail-text-short',
  ],

  ['opening', { opening: undefined }, 'opening-missing'],
  ['opening', { opening: {} }, 'opening-type opening-draft-short opening-purpose opening-echo'],
  ['opening', but('narrative', { order: 'flashback' }), 'opening-flashback'],
  ['opening', { ...but('narrative', { order: 'flashback' }), ...but('opening', { type: '悬念切入' }) }, ''],
  [
    'opening',
    but('opening', { type: '别的', draft: '非常感动', echoNodeId: 'n9' }),
    'opening-type-unknown opening-draft-short opening-echo-missing opening-concrete',
  ],

  ['ending', { ending: undefined }, 'ending-missing'],
  ['ending', { ending: {} }, 'ending-type ending-draft-short ending-echo'],
  ['ending', but('ending', { type: '别的', setupNodeIds: ['n9'] }), 'ending-type-unknown'],
  ['ending', but('ending', { type: '主题升华' }), 'ending-setup'],
  [
    'ending',
    but('ending', { type: '主题升华', setupNodeIds: ['n3', 'n9', 'n2'] }),
    'ending-setup-missing ending-setup-late',
  ],

  ['check', {}, ''],
  ['check', { ending: undefined, theme: undefined }, 'theme-missing ending-missing'],
])('%s, case %#', (key, changes, rules) => {
  const { ok, failed } = check(key, changes)
  // Joining keeps order and repeats, so reordering rules or reporting one twice breaks a case even
  // if the same rules fail.
  expect(failed.map(({ rule }) => rule).join(' ')).toBe(rules)
  expect(ok).toBe(rules === '')
})

test('messages name the place and the count', () => {
  // Index 0 must appear as step 1, and both followers are counted.
  expect(check('narrative', changed(2, { fromNodeId: 'n1' })).failed[0]?.message).toMatch(/^第 1 步被 2 步同时接上/)
  // Two points share n1, so three points cover only two nodes.
  expect(check('emotion', moods([1, 1], [1, 2], [2, 2])).failed[0]?.message).toMatch(/覆盖 2 个节点、3 个点/)
  // Entry 0 is the general note on materials; the one on unplaced items is added after it.
  expect(check('materials', { ...placed(null, null), ...chain() }).notCovered[1]).toMatch(/^第 1、2 个素材还没定/)
  // A part that is missing altogether leaves nothing for the evaluation to judge, so there is no
  // note.
  expect(check('theme', { theme: undefined }).notCovered).toEqual([])
})

test('an unknown rule is passed over, an unknown genre is not', () => {
  // The rule is listed twice on purpose: its note must come out once, because stepResult removes
  // duplicates.
  const odd = { ...genre, steps: [defineStep('odd', '怪', [], [], ['x', 'x'])] }
  expect(runStepValidators(odd, 'odd', snapshot({}))).toEqual({
    ok: true,
    failed: [],
    notCovered: ['规则 x 还没实现，这一条暂时不判。'],
  })
  // Called directly, since the check helper is bound to the narrative genre and its snapshots.
  expect(STEP_VALIDATORS['check-all'](snapshot(SOUND, 'poem')).failed).toMatchObject([{ rule: 'check-genre-unknown' }])
})

test('the gate asks for the steps, and for segments unless told not to', () => {
  // Each segment lacks something different: the node has no reflection, the opening has no fresh
  // mirror and needs more than L1. Neither was edited after its mirror.
  const segments = [
    { kind: 'node', states: { L1: 'passed' }, mirrorFresh: true },
    { kind: 'opening', states: { L1: 'passed' }, reflectionDone: true },
  ]
  // The same segments would raise issues, so a single entry proves they were skipped.
  expect(evaluationGate(false, ['theme', 'emotion'], segments, { requireSegments: false })).toMatchObject([
    { message: '还有 2 步没通过：theme、emotion。' },
  ])
  // With the steps passed and no segments at all, nothing is demanded.
  expect(evaluationGate(true, [], [])).toEqual([])
  expect(evaluationGate(true, [], segments).map(({ code, missing }) => `${code} ${missing}`)).toEqual([
    'SEGMENT_NOT_PASSED opening',
    'MIRROR_STALE opening',
    'REFLECTION_MISSING node',
    'NO_EDIT_AFTER_MIRROR at least-one',
  ])
})

test('only a live genre must be complete', () => {
  // The first validator is cut off to create a gap, and the empty canvas list accepts none. Guide
  // keys and prompts are left out, so they aren't checked and don't appear in the message.
  const known = { canvasIds: [], validatorIds: Object.keys(STEP_VALIDATORS).slice(1) }
  expect(() => checkGenreContracts([genre], known)).toThrow('narrative 缺：canvas:timeline、validator:prompt-basic。')
  // The same gaps as above, but a planned genre may have them.
  expect(() => checkGenreContracts([{ ...genre, status: 'planned' }], known)).not.toThrow()
})
