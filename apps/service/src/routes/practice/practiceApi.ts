import type { practiceApi, RequirementScope } from '#api/practiceApi.ts'
import { GEN_ANCHOR_REQUIRED, REMEDIATION_DAY_LOCKED } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { modelFor } from '#model/family/aiModels.ts'
import { requireCredits, spendLimitReached } from '#model/family/credits.ts'
import { timeLimitReached } from '#model/family/dailyLimits.ts'
import { switches } from '#model/family/switches.ts'
import { makeImage } from '#model/family/teachingImages.ts'
import {
  addQuestion,
  findQuestion,
  noteFigure,
  type Question,
  questionSupply,
  questionsOfNode,
} from '#model/practice/questions.ts'
import { askAbout, askedAt, askWithin, chooseAbout, isExamDue } from '#model/practice/requirementQuestions.ts'
import { similarTo } from '#model/practice/similarQuestions.ts'
import { pointFor, pointOf } from '#model/school/contentNodes.ts'
import { requirementsIn } from '#model/school/pupilBook.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { englishTree, isAbout } from '#model/work/english/englishTree.ts'
import { askAboutWord } from '#model/work/english/rootWordStudy.ts'
import { alreadyPractised, isVariantWaiting } from '#model/work/papers/remedies.ts'
import { answer } from '#server/answer.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { think } from '#server/thinking.ts'

/** Nodes that give no question, one for each reason that the page tells apart. */
const REFUSALS: Partial<Record<string, () => ServiceError>> = {
  balance: () => new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance: -12 }),
  limit: () => timeLimitReached(120),
  spend: () => spendLimitReached(50),
  anchor: () => new ServiceError(409, GEN_ANCHOR_REQUIRED, '请在「教材同步视图」里选一个课时或课标项。'),
  grade: () => new ServiceError(409, 'GRADE_MISMATCH', '这个知识点属于高一年级，现在还不能练'),
  locked: () => new ServiceError(409, REMEDIATION_DAY_LOCKED, ''),
  done: () => alreadyPractised('65f0c0ffee00000000000003'),
}

/** Questions made ahead, by pupil and node. */
const madeAhead = memory(() => new Map<string, Question | undefined>())

answer<typeof practiceApi.next>('GET /students/:id/practice/next', async ({ pupil, query }) => {
  const { knowledgeNodeId = '' } = query
  const refusal = entryOf(REFUSALS, knowledgeNodeId)
  if (refusal) throw refusal()
  requireCredits(pupil)
  const supply = questionSupply(pupil._id)
  const key = `${pupil._id} ${knowledgeNodeId}`
  const ahead = madeAhead().get(key)
  madeAhead().delete(key)
  const requirement = findRequirement(pointOf(knowledgeNodeId)?.reqId)
  const isExam = requirement && isExamDue(pupil._id, requirement)
  const question =
    ahead && !isExam && !supply.isSolved(ahead) && supply.choose([ahead])
      ? supply.serve({ ...askedAt(pupil._id, knowledgeNodeId, ahead), formSource: 'cache' })
      : await askAbout(pupil._id, knowledgeNodeId)
  // Practice goes on there, also after a question from near by.
  return { ...question, knowledgePointIds: [knowledgeNodeId] }
})

answer<typeof practiceApi.prefetch, { knowledgeNodeId: string; excludeFingerprint?: string }>(
  'POST /students/:id/practice/prefetch',
  { knowledgeNodeId: 'text', excludeFingerprint: 'text' },
  ({ pupil, body: { knowledgeNodeId, excludeFingerprint } }) => {
    madeAhead().set(`${pupil._id} ${knowledgeNodeId}`, chooseAbout(pupil._id, knowledgeNodeId, excludeFingerprint))
  },
)

answer<typeof practiceApi.cacheStatus>('GET /students/:id/practice/question-cache/status', ({ pupil, query }) => ({
  hasCache: Boolean(madeAhead().get(`${pupil._id} ${query.knowledgeNodeId}`)),
}))

answer<typeof practiceApi.requirementQuestion, RequirementScope>(
  'POST /students/:id/practice/requirement-question',
  { grade: 'number' },
  ({ pupil, body: scope }) => {
    requireCredits(pupil)
    const requirements = requirementsIn(pupil, scope)
    if (requirements) return askWithin(pupil._id, requirements)
    // What lies outside the syllabus: a point of the bank alone, or a word or a leaf of the English tree.
    if (scope.scopeType !== 'req') throw notFound('练习范围')
    if (scope.word) return askAboutWord(pupil._id, scope.word)
    const point = pointFor(scope.reqId)
    const leaf = englishTree().leaves.find((one) => isAbout(one, scope.reqId))
    const questions = questionsOfNode(point?.id ?? `subject-${scope.subject ?? '英语'}`)
    const forLeaf = (question: Question) =>
      addQuestion({ ...question, _id: `${question._id}.${scope.reqId}`, reqId: scope.reqId, topic: leaf?.shortName })
    return questionSupply(pupil._id).make(leaf ? questions.map(forLeaf) : questions)
  },
)

answer<typeof practiceApi.generationInfo>('GET /students/:id/practice/generation-info', ({ query }) => ({
  model: modelFor(pointOf(query.knowledgeNodeId)?.subject, 'model'),
  maxWaitMs: 45_000,
}))

answer<typeof practiceApi.promptUsed>('GET /students/:id/practice/:questionId/prompt-used', ({ params }) => {
  const { subject, topic, knowledgePointIds } = findQuestion(params.questionId)
  return { promptUsed: `请出一道${subject}题，考查「${topic ?? pointOf(knowledgePointIds[0])?.name}」。` }
})

answer<typeof practiceApi.figure>('POST /students/:id/practice/:questionId/figure', async ({ pupil, params }) => {
  requireCredits(pupil)
  const question = findQuestion(params.questionId)
  await think(600)
  const figure = makeImage(pupil._id, question, 'figure')
  if (!figure) return { ok: false }
  noteFigure(pupil._id, question)
  return { ok: true, figureImageId: figure.image }
})

answer<typeof practiceApi.similar>('GET /students/:id/practice/:questionId/similar', ({ pupil, params, query }) =>
  (switches().semanticQuery ? similarTo(pupil._id, findQuestion(params.questionId)) : [])
    // Pairs can't be shown in the list.
    .filter(({ similar }) => ANSWER_KINDS[similar.type] !== 'pairs' && !isVariantWaiting(pupil._id, similar))
    .slice(0, Number(query.limit ?? 5))
    .map(({ similar, similarity: distance }) => {
      const { _id, content, options, answer, analysis } = questionSupply(pupil._id).solve(similar)
      return { _id, content, options, answer, analysis, distance }
    }),
)
