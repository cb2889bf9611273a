/*
 * Checks the walks up the node list: their length limit, how they end on circles and missing
 * parents, and the filters built on them. Each case spreads `NODES` into a new list, so the
 * fixture stays as it is.
 */
import { expect, test } from 'vitest'
import type { ContentNode } from '#service/api/contentNodesApi.ts'
import { activeKnowledgePoints, stageOfNode, subjectNamesOf, subjectOfNode } from './nodeWalks.ts'
import { NODES } from './templates.fixture.ts'

const link = (_id: string, parentId: string): ContentNode => ({ _id, parentId, name: _id, nodeType: 'module' })

test('a walk looks at six nodes at most, which also ends a circle', () => {
  // From m5 the walk sees m5 down to m1 and then math as its sixth node; from m6 the sixth is m1,
  // so the subject is out of reach.
  const chain = [1, 2, 3, 4, 5, 6].map((depth) => link(`m${depth}`, depth > 1 ? `m${depth - 1}` : 'math'))
  const nodes = [...NODES, ...chain, link('a', 'b'), link('b', 'a'), link('orphan', 'gone')]
  const found = ['m5', 'm6', 'a', 'orphan', 'unknown'].map((id) => subjectOfNode(id, nodes))
  expect(found).toEqual(['数学', undefined, undefined, undefined, undefined])
  expect([stageOfNode('factor', nodes), stageOfNode('sentence', nodes)]).toEqual(['junior', undefined])
})

test('only points that are exactly active are offered, and each subject name once', () => {
  const nodes: ContentNode[] = [
    ...NODES,
    { ...NODES[0], _id: 'math-again' },
    { ...NODES[2], _id: 'offline', status: 'offline' },
    { ...NODES[2], _id: 'unknown', status: undefined },
  ]
  const offered = (subject?: string, stage?: string) =>
    activeKnowledgePoints(nodes, subject, stage).map(({ _id }) => _id)
  // An empty subject filters nothing. The last case is empty because `sentence` has no stage.
  expect([offered(), offered('语文'), offered('', 'junior'), offered('语文', 'junior')]).toEqual([
    ['equation', 'factor', 'sentence'],
    ['sentence'],
    ['equation', 'factor'],
    [],
  ])
  expect(subjectNamesOf(nodes)).toEqual(['数学', '语文'])
})
