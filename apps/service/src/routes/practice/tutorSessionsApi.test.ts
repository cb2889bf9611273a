import { expect, onTestFinished, test, vi } from 'vitest'
import type { ActivityRecord } from '#api/activitiesApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import type { TutorSession } from '#api/tutorSessionsApi.ts'
import { sessions } from '#model/family/sessions.ts'
import { pinnedQuestions } from '#model/practice/requirementQuestions.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { newcomer, service } = as
const studentId = 's-xiaomiao'

test('the sitting that was left last comes first, also when it had begun earlier', async () => {
  const sitDown = (topic: string) =>
    newcomer.post<TutorSession>('/sessions', { studentId, topic, knowledgeNodeId: null, requirementScope: { topic } })
  for (const topic of ['周长', '面积', '周长']) await sitDown(topic)
  const open = await newcomer.get<TutorSession[]>(`/sessions/active?studentId=${studentId}`)
  expect(open.map(({ nodeName }) => nodeName)).toEqual(['周长', '面积'])
})

test("a sitting from the plan bears its requirement's name", async () => {
  const [{ id: reqId, name }] = requirementsOf('语文')
  const body = { studentId, topic: `练习课标要求「${name}」`, requirementScope: { reqId } }
  expect((await newcomer.post<TutorSession>('/sessions', body)).nodeName).toBe(name)
})

test('a sitting that was left open for days is told with the time of its answers', async () => {
  const { _id: sessionId } = await newcomer.post<TutorSession>('/sessions', { studentId, topic: '和倍问题' })
  service.inWorld(() => Object.assign(sessions().at(-1)!, { startTime: timeAgo(3) }))
  const answer = { studentId, sessionId, questionId: 'q-math-books', answer: '12', durationMs: 4 * 60_000 }
  await newcomer.post('/attempts', answer)
  await newcomer.post(`/sessions/${sessionId}/end`)
  const feed = await newcomer.get<ActivityRecord[]>(`/students/${studentId}/activities`)
  expect(feed.find(({ type }) => type === 'session_ended')?.payload).toMatchObject({ nodeName: '和倍问题', minutes: 4 })
})

test('practice of a point goes on there, also after a question from near by', async () => {
  const node = 'node-math-extremum'
  service.inWorld(() => Object.assign(pinnedQuestions(), { [node]: 'q-math-books' }))
  const asked = await newcomer.get<PracticeQuestion>(`/students/${studentId}/practice/next?knowledgeNodeId=${node}`)
  expect(asked.knowledgePointIds).toEqual([node])
})

test('a sitting that is taken up weeks later begins anew, and lasted as long as its answers', async () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-03-01T18:00:00+08:00') })
  const pupil = () => as.signedIn('xiaomiao')
  const node = 'node-math-extremum'
  const sitting = { studentId, topic: '最值', knowledgeNodeId: node, requirementScope: null }
  const { _id: sessionId } = await pupil().post<TutorSession>('/sessions', sitting)
  const practise = async (day: string) => {
    vi.setSystemTime(Date.parse(`${day}T18:00:00+08:00`))
    const { _id: questionId } = await pupil().get<PracticeQuestion>(
      `/students/${studentId}/practice/next?knowledgeNodeId=${node}`,
    )
    await pupil().post('/attempts', { studentId, questionId, sessionId, answer: '?', durationMs: 120_000 })
  }
  await practise('2027-03-01')
  await practise('2027-03-20')
  const [open] = await pupil().get<TutorSession[]>(`/sessions/active?studentId=${studentId}`)
  expect(open).toMatchObject({ _id: sessionId, startTime: '2027-03-20T10:00:00.000Z' })

  vi.setSystemTime(Date.parse('2027-03-21T18:00:00+08:00'))
  await pupil().post(`/sessions/${sessionId}/end`)
  const activities = await pupil().get<ActivityRecord[]>(`/students/${studentId}/activities`)
  expect(activities.find(({ _id }) => _id === sessionId)?.payload).toMatchObject({ minutes: 2 })
})
