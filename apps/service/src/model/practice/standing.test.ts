import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { PracticeQuestion, RequirementScope } from '#api/practiceApi.ts'
import type { TutorSession } from '#api/tutorSessionsApi.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { findRequirement, type Requirement, requirementsOf } from '#model/school/syllabus.ts'
import { serviceForTests } from '#server/testing.ts'
import { thinkFor } from '#server/thinking.ts'
import { findQuestion } from './questions.ts'
import { tierOf } from './standing.ts'

const { service, newcomer } = await serviceForTests()
const { inWorld } = service
inWorld(() => thinkFor(0))
const PUPIL = 's-xiaomiao'

async function practiceOf(
  requirement: Requirement,
  place: { knowledgeNodeId: string } | { requirementScope: RequirementScope },
) {
  const session = await newcomer.post<TutorSession>('/sessions', { studentId: PUPIL, ...place })
  const practice = `/students/${PUPIL}/practice`
  const ask = async () => {
    if ('requirementScope' in place)
      return newcomer.post<PracticeQuestion>(`${practice}/requirement-question`, place.requirementScope)
    const { knowledgeNodeId } = place
    const question = await newcomer.get<PracticeQuestion>(`${practice}/next?knowledgeNodeId=${knowledgeNodeId}`)
    // The next one is made before this one is answered.
    await newcomer.post(`${practice}/prefetch`, { knowledgeNodeId, excludeFingerprint: question.fingerprint })
    return question
  }
  const answerNext = async (isPerfect = true) => {
    const { _id: questionId, answer, questionKind } = await ask()
    const reasoning = isPerfect ? inWorld(() => plainAnalysisOf(findQuestion(questionId))) : ''
    const submission = { studentId: PUPIL, sessionId: session._id, questionId, answer, reasoning }
    const result = await newcomer.post<AttemptResult>('/attempts', submission)
    return { ...result, isExam: questionKind === PROMOTION_EXAM_KIND }
  }
  const tier = () => inWorld(() => tierOf(PUPIL, requirement))
  const earnExam = async () => {
    for (let open = tier().modes.length - 1; open >= 0; open--) {
      expect(await answerNext()).toMatchObject({ isExam: false, isPerfect: true, promotionReady: open === 0 })
    }
  }
  return { answerNext, earnExam, tier }
}

test("at a knowledge point the points' own questions complete a tier, and the next one is the exam", async () => {
  const knowledgeNodeId = 'node-physics-bridge'
  const requirement = inWorld(() => findRequirement(pointOf(knowledgeNodeId)!.reqId)!)
  const { answerNext, earnExam, tier } = await practiceOf(requirement, { knowledgeNodeId })
  await earnExam()
  const exam = await answerNext()
  expect(exam).toMatchObject({ isExam: true, promotionResult: { passed: true, fromLevel: '1', toLevel: '2' } })
  expect(exam.candyReward).toBeGreaterThanOrEqual(50)
  expect(tier().level).toBe(2)
})

test('only a perfect answer raises the tier; after any other the exam is earned anew', async () => {
  const requirement = requirementsOf('数学').find(({ name }) => name === '一次函数的图象与性质')!
  const requirementScope = { scopeType: 'req' as const, subject: '数学', reqId: requirement.id }
  const { answerNext, earnExam, tier } = await practiceOf(requirement, { requirementScope })
  await earnExam()
  const failed = await answerNext(false)
  expect(failed).toMatchObject({ isExam: true, isCorrect: true, promotionReady: false })
  expect(failed.promotionResult).toMatchObject({ passed: false, fromLevel: '1' })
  expect(failed.candyReward).toBeLessThan(50)

  await earnExam()
  expect(tier().level).toBe(1)
  expect(await answerNext()).toMatchObject({ isExam: true, promotionResult: { passed: true } })
  expect(await answerNext()).toMatchObject({ isExam: false })
})
