/*
 * Checks the search for a node's subject and the wording of study time, mainly at the limits where
 * rounding or a zero could mislead.
 */
import { expect, test } from 'vitest'
import type { CapabilityNode } from '#service/api/capabilityApi.ts'
import { isPlanMet, studyProgressText, subjectOfNode, unfinishedText } from './studyTime.ts'

const node = (id: string, parentId: string | null, more: Partial<CapabilityNode> = {}): CapabilityNode => ({
  id,
  name: id,
  parentId,
  nodeType: 'module',
  ...more,
})

test("a node's subject is its own, else that of the tree it hangs in", () => {
  // The empty subject of b counts as absent, so the search climbs through a to 数学. x and y are
  // each other's parents, which must not loop forever.
  const nodes = [
    node('数学', null, { nodeType: 'subject' }),
    node('a', '数学'),
    node('b', 'a', { subject: '' }),
    node('c', 'a', { subject: '物理' }),
    node('x', 'y'),
    node('y', 'x'),
    node('lost', 'nowhere'),
  ]
  expect(['b', 'c', 'x', 'lost', 'none', null].map((id) => subjectOfNode(nodes, id))).toEqual([
    '数学',
    '物理',
    null,
    null,
    null,
    null,
  ])
})

// 1799 of 1800 seconds is 99.94%, rounded down to 99, while the remaining second is rounded up to
// a minute.
test.each([
  [30, 1800, '已达标 ✓', true],
  [30, 1799, '99% · 剩余约 1 分钟', false],
  [30, 0, '0% · 剩余约 30 分钟', false],
  [0, 900, '100% · 剩余约 0 分钟', false],
])('%d planned minutes and %d studied seconds', (plannedMinutes, studiedSeconds, text, met) => {
  const time = { subject: '数学', plannedMinutes, studiedSeconds }
  expect(studyProgressText(time)).toBe(text)
  expect(isPlanMet(time)).toBe(met)
})

test('the time that ending would lose', () => {
  expect([45, 60, 90].map(unfinishedText)).toEqual(['不足 1 分钟', '约 1 分钟', '约 2 分钟'])
})
