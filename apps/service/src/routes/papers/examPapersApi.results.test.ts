import { expect, test } from 'vitest'
import type { ExamPaper } from '#api/examPapersApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PAPERS = '/students/s-xiaohe/exam-papers'
const detail = (id = '65f0c0ffee000000000000aa') => as.pupil.get<ExamPaper>(`${PAPERS}/${id}`)
const ended = async (id?: string) => {
  await as.nobody.put('/_control/papers/pace', { msPerStep: 1 })
  await expect.poll(async () => (await detail(id)).status).toBe('done')
  return detail(id)
}
const paperMistakes = async () =>
  (await as.pupil.get<MistakeFeed>('/mistake-book/students/s-xiaohe')).summary?.bySource?.paper ?? 0

test('only a parent raises a verdict; figures and mistake book follow, and a new analysis keeps it', async () => {
  const before = await detail()
  const mistakes = await paperMistakes()
  const row = `${PAPERS}/questions/${before.questions?.find(({ appeal }) => appeal)?.id}`
  await expect(as.pupil.put(`${row}/outcome`, { outcome: 'correct' })).rejects.toThrow('403')
  await expect(as.pupil.post(`${row}/appeal-decide`, { decision: 'approve' })).rejects.toThrow('403')
  expect(await as.pupil.post(`${row}/reanalyze`, {})).toMatchObject({ blocked: true })

  await as.parent.post(`${row}/appeal-decide`, { decision: 'approve' })
  await as.parent.post(`${PAPERS}/${before.id}/analyze-async?reExtract=1`, {})
  expect(await ended()).toMatchObject({ myScore: before.myScore! + 6, pendingAppeals: 0, remediationTotal: 4 })
  expect(await paperMistakes()).toBe(mistakes - 1)
})

test('a similar question that is answered right has all of its points, and with them the mistake is done', async () => {
  await as.pupil.post('/attempts', { studentId: 's-xiaohe', questionId: 'q-math-isosceles', answer: '36°' })
  const row = (await detail()).questions?.find(({ id }) => id === '65f0c0ffee00000000000001')
  expect(row).toMatchObject({ remediation: { status: 'done', bestScore: 100 }, gate: { canPractice: true } })
})

test('a split takes pages along with their questions', async () => {
  const { id, subjectGroups } = await detail('paper-mixed')
  await as.pupil.post(`${PAPERS}/${id}/split`, { pageIds: subjectGroups?.others?.flatMap(({ pageIds }) => pageIds) })
  const split = (await as.pupil.get<ExamPaper[]>(PAPERS)).find(({ title }) => title?.endsWith('（物理）'))
  const sizeOf = ({ pageCount, questions }: ExamPaper) => [pageCount, questions?.length]
  expect([await ended(id), await ended(split?.id)].map(sizeOf)).toEqual([
    [1, 4],
    [1, 5],
  ])
})
