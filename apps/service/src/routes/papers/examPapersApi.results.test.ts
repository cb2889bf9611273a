import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { CreditLedgerEntry } from '#api/creditsApi.ts'
import type { ExamPaper, RemediationPractice } from '#api/examPapersApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import type { SimilarQuestion } from '#api/practiceApi.ts'
import { bookCredits } from '#model/family/credits.ts'
import { findPupil } from '#model/family/pupils.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { findQuestion, questionSupply } from '#model/practice/questions.ts'
import { addVariant, findRow } from '#model/work/papers/remedies.ts'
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

const rowOf = async (id: string, paperId?: string) => (await detail(paperId)).questions?.find((row) => row.id === id)
const practise = async (id: string) =>
  (await as.pupil.get<RemediationPractice>(`${PAPERS}/remediation/${id}/practice`)).question
const similarTo = async (questionId: string) =>
  (await as.pupil.get<SimilarQuestion[]>(`/students/s-xiaohe/practice/${questionId}/similar`)).map(({ _id }) => _id)
const make = (paperId: string, id: string) =>
  as.pupil.post<{ skipped?: object[] }>(`${PAPERS}/${paperId}/remediation/generate`, { questionIds: [id] })
const reply = (questionId: string, more: object = {}) => {
  const question = as.service.inWorld(() => findQuestion(questionId))
  const given = { answer: question.answer, reasoning: plainAnalysisOf(question), ...more }
  return as.pupil.post<AttemptResult>('/attempts', { studentId: 's-xiaohe', questionId, ...given })
}

test('a right answer that may be a guess ends a mistake with the second one; to look back at it counts for nothing', async () => {
  const id = '65f0c0ffee00000000000001'
  await reply('q-math-isosceles', { reasoning: '我猜的' })
  expect(await rowOf(id)).toMatchObject({ remediation: { status: 'open', bestScore: 100 } })
  const second = as.service.inWorld(() => {
    const { row } = findRow('s-xiaohe', id)
    addVariant('s-xiaohe', row)
    return row.variants!.at(-1)!.questionId
  })
  await reply(second, { reasoning: '' })
  expect(await rowOf(id)).toMatchObject({ remediation: { status: 'done' }, gate: { canPractice: true } })

  const again = await reply((await practise(id))._id)
  expect(again).toMatchObject({ isCorrect: true, evidenceStatus: 'skipped', candyReward: 0, masteryDelta: 0 })
  expect([again.creditCost, again.promotionReady]).toEqual([undefined, false])
})

test('a similar question that was reported gives way to another, which pays twice when it is perfect at once', async () => {
  const row = (await detail('paper-english')).questions!.find(({ questionNo }) => questionNo === '4')!
  expect(row.gate).toMatchObject({ explainBlock: 'need_practice' })
  await make('paper-english', row.id)
  const faulty = await practise(row.id)
  as.service.inWorld(() => questionSupply('s-xiaohe').report(faulty._id))
  const other = await practise(row.id)
  expect(other.content).not.toBe(faulty.content)
  const { remediationFirstPerfect, candyReward } = await reply(other._id)
  expect(remediationFirstPerfect).toEqual({ bonusBeans: candyReward! / 2, metacognitionPoints: 2 })
})

test('asked for three times at once, a similar question is made once', async () => {
  const { id } = (await detail('paper-english')).questions!.find(({ questionNo }) => questionNo === '2')!
  const variants = () => as.service.inWorld(() => findRow('s-xiaohe', id).row.variants!.length)
  const before = variants()
  await Promise.all([1, 2, 3].map(() => make('paper-english', id)))
  expect(variants()).toBe(before + 1)
})

test('a similar question that waits to be practised is not shown with its answer elsewhere', async () => {
  const before = await similarTo('q-math-factor')
  // Drawings are new each time.
  const kept = (await similarTo('q-math-factor')).find((id) => before.includes(id))!
  as.service.inWorld(() => findRow('s-xiaohe', '65f0c0ffee00000000000001').row.variants!.push({ questionId: kept }))
  expect(await similarTo('q-math-factor')).not.toContain(kept)
})

test('where nothing is alike it is said, and results are locked only while a practice can be had', async () => {
  const [essay] = (await detail('paper-english')).questions!.filter(({ questionType }) => questionType === 'essay')
  expect((await make('paper-english', essay.id)).skipped).toMatchObject([{ questionId: essay.id }])
  const { summary, remediationTotal } = await detail('paper-english')
  expect(remediationTotal).toBe(summary!.wrong! - 1)

  const lockedIn = async () => {
    const { questions = [] } = await detail('paper-mixed')
    return questions.filter(({ gate }) => gate?.explainBlock).length
  }
  expect(await lockedIn()).toBeGreaterThan(0)
  const debt = {
    tenantId: as.service.inWorld(() => findPupil('s-xiaohe').tenantId),
    type: 'consume',
    scene: 'exam_paper',
    amount: -99_999,
  } as const
  as.service.inWorld(() => bookCredits(debt))
  expect(await lockedIn()).toBe(0)
  as.service.inWorld(() => bookCredits({ ...debt, type: 'recharge', amount: 99_999 }))
})

test('a split takes pages along with their questions, and is neither a new upload nor paid again', async () => {
  const { id, createdAt, subjectGroups } = await detail('paper-mixed')
  const { tenantId } = as.service.inWorld(() => findPupil('s-xiaohe'))
  as.service.inWorld(() => bookCredits({ tenantId, type: 'consume', scene: 'exam_paper', amount: -99_999 }))
  await as.pupil.post(`${PAPERS}/${id}/split`, { pageIds: subjectGroups?.others?.flatMap(({ pageIds }) => pageIds) })
  const split = (await as.pupil.get<ExamPaper[]>(PAPERS)).find((paper) => paper.createdAt === createdAt)!
  const sizeOf = ({ pageCount, questions }: ExamPaper) => [pageCount, questions?.length]
  expect([await ended(id), await ended(split.id)].map(sizeOf)).toEqual([
    [1, 4],
    [1, 5],
  ])
  // What is said of the pages that are gone went with them.
  expect(await detail(id)).toMatchObject({ preprocessWarnings: [], dedupedCount: 0 })
  const { items } = await as.parent.get<{ items: CreditLedgerEntry[] }>('/credits/ledger')
  expect(items.filter(({ meta }) => meta?.paperId === split.id)).toEqual([])
})
