import { expect, test } from 'vitest'
import type { KnowledgeGraph } from '#api/knowledgeGraphApi.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()

test('taking the derived links offline removes as many as it says, and no others', async () => {
  const edges = async () => (await as.pupil.get<KnowledgeGraph>('/knowledge-graph/math')).edges
  const before = await edges()
  const { removed } = await as.operator.post<{ removed: number }>('/admin/vector/disable-derived-links?graphId=math')
  const kept = before.filter(({ sourceOf }) => sourceOf !== 'derived')
  expect(removed).toBeGreaterThan(0)
  expect(removed).toBe(before.length - kept.length)
  expect(await edges()).toEqual(kept)
})
