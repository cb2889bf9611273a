/*
 * Builds sound writing data for tests: nodes make up a chain, the chain goes into a full set of
 * step contents, and that set fills a workspace. The constants are shared by reference, so a test
 * that changed one in place would change it for later uses too; pass other values through `fields`
 * instead.
 */
import type { ConceptionContent, NarrativeNode, WritingWorkspace } from '#service/api/writingApi.ts'

/** Main node number `n`, following the one before it. */
export const node = (n: number, fields: Partial<NarrativeNode> = {}): NarrativeNode => ({
  id: `n${n}`,
  event: `第${n}件事发生在放学的路上`,
  fromNodeId: n > 1 ? `n${n - 1}` : null,
  edgeKind: 'temporal',
  chainRole: 'main',
  attachTo: null,
  detail: '略',
  role: null,
  ...fields,
})

/**
 * Drops the link to the node before, since an insert hangs on `attachTo`: insert(4, 'n2') has the
 * id n4 and a null `fromNodeId`.
 */
export const insert = (n: number, attachTo: string | null) =>
  node(n, { chainRole: 'insert', fromNodeId: null, attachTo })

/**
 * Links n1, n2 and n3 without a break, with one turn and one climax.
 */
export const CHAIN = [
  node(1),
  node(2, { role: 'turn', detail: '详' }),
  node(3, { role: 'climax', detail: '详', edgeKind: 'causal' }),
]

/** Passes every rule. */
export const SOUND = {
  prompt: { promptText: '那把雨伞', genreId: 'narrative', targetWords: 600 },
  theme: { sentence: '我才知道伞是斜的' },
  materials: {
    items: [{ id: 'm1', kind: 'event', text: '湿透的肩膀', purpose: '说明她一直把伞让给我', nodeRef: 'n2' }],
  },
  narrative: { order: 'chronological', nodes: CHAIN },
  emotion: { points: [2, 4, 3].map((intensity, at) => ({ nodeId: `n${at + 1}`, label: '着急', intensity })) },
  details: { items: [{ id: 'd1', nodeRef: 'n2', kind: 'action', text: '她把伞柄往我这边推' }] },
  opening: { type: '场景切入', draft: '雨很大，我等在门口。', purpose: '先让读者看见那场大雨', echoNodeId: 'n2' },
  ending: { type: '留白', draft: '又下雨了。'.repeat(6), echoTarget: '开头' },
} satisfies ConceptionContent

/**
 * `stepStates` comes from the keys of SOUND, not from `fields.steps`, so a test with other steps
 * must pass its own states if they should differ.
 */
export const workspace = (fields: Partial<WritingWorkspace> = {}): WritingWorkspace => ({
  genreId: 'narrative',
  genreName: '记叙文',
  stage: 'junior',
  status: 'draft',
  steps: SOUND,
  stepStates: Object.fromEntries(Object.keys(SOUND).map((key) => [key, 'passed'])),
  stepFailures: [],
  stepsPassed: true,
  staleBy: {},
  callsUsed: 0,
  callsMax: 40,
  review: null,
  segments: [],
  article: [],
  grade: null,
  ...fields,
})
