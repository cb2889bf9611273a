import { expect, test } from 'vitest'
import type { TutorSession } from '#api/tutorSessionsApi.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer } = await serviceForTests()
const studentId = 's-xiaomiao'

test('the sitting that was left last comes first, also when it had begun earlier', async () => {
  const sitDown = (topic: string) =>
    newcomer.post<TutorSession>('/sessions', { studentId, topic, knowledgeNodeId: null, requirementScope: { topic } })
  for (const topic of ['周长', '面积', '周长']) await sitDown(topic)
  const open = await newcomer.get<TutorSession[]>(`/sessions/active?studentId=${studentId}`)
  expect(open.map(({ nodeName }) => nodeName)).toEqual(['周长', '面积'])
})
