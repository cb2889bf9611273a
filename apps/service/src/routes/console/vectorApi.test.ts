import { expect, test } from 'vitest'
import type { FullQuestion, SimilarAnswer, SimilarStudent, VectorStatus } from '#api/vectorApi.ts'
import type { IndexRebuild } from '#api/vectorMaintenanceApi.ts'
import { serviceForTests } from '#server/testing.ts'

const { operator, pupil } = await serviceForTests()
const similar = (text: string, more = '') =>
  operator.get<SimilarAnswer[]>(`/admin/vector/similar?text=${encodeURIComponent(text)}${more}`)

test('a question is nearest to its own stem, a family finds only what it answered, and pupils get no answers', async () => {
  const [{ questionId }] = await similar('等腰三角形')
  const [{ content = '' }] = await operator.get<FullQuestion[]>(`/content/questions?_id=${questionId}`)
  expect(await similar(content, '&limit=1')).toMatchObject([{ questionId }])
  expect(await similar(content, '&tenantId=t-newcomer')).toEqual([])
  await expect(pupil.get(`/content/questions?_id=${questionId}`)).rejects.toThrow('403')
})

test('a rebuild fills the profiles and brings back the links that were taken off', async () => {
  const alike = () =>
    operator.get<SimilarStudent[]>('/admin/vector/similar-students?studentId=s-xiaohe&tenantId=t-family')
  expect(await alike()).toEqual([])
  const { removed } = await operator.post<{ removed: number }>('/admin/vector/disable-derived-links?graphId=math')
  const rebuilt = await operator.post<IndexRebuild>('/admin/vector/rebuild')
  expect(rebuilt).toMatchObject({ linksRemoved: 0, links: { created: removed } })
  expect((await operator.get<VectorStatus>('/admin/vector/status')).collections).toEqual(rebuilt.collections)
  expect((await alike()).length).toBeGreaterThan(0)
})

test('with the switch off only the status answers', async () => {
  await operator.post('/admin/vector/switch', { enabled: false })
  expect(await operator.get('/admin/vector/status')).toMatchObject({ switchOn: false })
  for (const query of ['similar?text=a', 'search?q=a', 'recall?text=a', 'similar-students?studentId=s-xiaohe'])
    await expect(operator.get(`/admin/vector/${query}`)).rejects.toThrow('503')
  for (const job of ['rebuild', 'reembed-questions', 'backfill-students'])
    await expect(operator.post(`/admin/vector/${job}`)).rejects.toThrow('503')
})
