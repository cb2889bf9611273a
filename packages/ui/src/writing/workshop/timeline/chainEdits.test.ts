/*
 * Checks the edits to the narrative chain: links and hung inserts after a deletion, the moving of
 * roles, and where a new node goes and which id it gets.
 */
import { expect, test } from 'vitest'
import { CHAIN, insert, node } from '../../conception.fixture.ts'
import { addNode, deleteNode, toggleRole } from './chainEdits.ts'

test('deleting closes the chain and frees the inserts', () => {
  expect(deleteNode([...CHAIN, insert(4, 'n2')], CHAIN[1])).toMatchObject([
    { id: 'n1' },
    { id: 'n3', fromNodeId: 'n1' },
    { id: 'n4', attachTo: null },
  ])
  // Without its first step the chain starts at n2, which then follows nothing.
  expect(deleteNode(CHAIN, CHAIN[0])[0]).toMatchObject({ id: 'n2', fromNodeId: null })
})

test('a role moves; the climax makes its step detailed and causal, and leaves it so', () => {
  const moved = toggleRole([...CHAIN, node(4)], node(4), 'climax')
  expect(moved.map(({ role }) => role)).toEqual([null, 'turn', null, 'climax'])
  expect(moved[3]).toMatchObject({ detail: '详', edgeKind: 'causal' })
  // Taking the climax off resets the role alone; detail and edge kind keep what the climax set.
  expect(toggleRole(moved, moved[3], 'climax')[3]).toEqual({ ...moved[3], role: null })
})

test('a step follows the last main node, an insert hangs on the first', () => {
  const steps = { narrative: { nodes: [...CHAIN, insert(4, 'n2')] } }
  // The insert n4 comes last in the list, yet the new step follows n3, the last main node.
  expect(addNode(steps, 'main').at(-1)).toMatchObject({ id: 'n5', fromNodeId: 'n3', attachTo: null })
  expect(addNode(steps, 'insert').at(-1)).toMatchObject({ id: 'n5', fromNodeId: null, attachTo: 'n1' })
})

test.each([
  { materials: { items: [{ id: 'm1', kind: 'event' as const, nodeRef: 'n4' }] } },
  { emotion: { points: [{ nodeId: 'n4', intensity: 3 }] } },
  { details: { items: [{ id: 'd1', kind: 'action' as const, nodeRef: 'n4' }] } },
  { opening: { echoNodeId: 'n4' } },
  { ending: { setupNodeIds: ['n4'] } },
])('the id of a deleted node is not given again while a step points at it, case %#', (steps) => {
  // The chain ends at n3, so n4 would be next if no step still named it.
  expect(addNode({ ...steps, narrative: { nodes: CHAIN } }, 'main').at(-1)?.id).toBe('n5')
})
