import type { AttemptResult, AttemptSubmission, attemptsApi } from '#api/attemptsApi.ts'
import { SCORE_RECOVERY_MAX_RATIO } from '#domain/limits.ts'
import { modelFor } from '#model/family/aiModels.ts'
import { sessions } from '#model/family/sessions.ts'
import { keyPointsIn } from '#model/judge/ownWords.ts'
import { type Attempt, attemptsTo, changeAttempt, findAttempt } from '#model/practice/attempts.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { findQuestion, isCorrected, secondsSinceServed } from '#model/practice/questions.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { afterAttempt, bookAttempt } from '#model/work/answers/answering.ts'
import { activeDaysOf, attemptDetailOf, dayListOf } from '#model/work/answers/attemptRecords.ts'
import { answer, type Call, control } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { type StreamEvent, streamed, tokensOf } from '#server/eventStream.ts'
import { memory } from '#server/store.ts'
import { countOf, rounded } from '#server/sums.ts'
import { think } from '#server/thinking.ts'

/** What trials look at and switch: the answers of this run, and whether the page takes the analysis as a stream. */
const trial = memory(() => ({ list: [] as Attempt[], stream: true }))

afterAttempt((attempt) => trial().list.push(attempt))
control('GET /attempts', trial)
control<{ stream: boolean }>('PUT /attempts', ({ body }) => {
  trial().stream = body.stream
})

answer<typeof attemptsApi.analysisInfo>('GET /students/:id/analysis/info', ({ query }) => ({
  model: modelFor(query.subject, 'analysis'),
  maxWaitMs: 30_000,
  stream: trial().stream,
}))

/** What was handed out once is judged and charged once: another window may send it too, or this one again without a reply. */
function sentBefore(studentId: string, { questionId, answer, reasoning = '' }: AttemptSubmission): Attempt | undefined {
  const question = findQuestion(questionId)
  const servedAt = Date.now() - secondsSinceServed(question) * 1000
  return attemptsTo(studentId, question).findLast(
    ({ createdAt, submission }) =>
      submission.questionId === questionId &&
      submission.answer === answer &&
      (submission.reasoning ?? '') === reasoning &&
      Date.parse(createdAt) > servedAt,
  )
}

async function submit({ pupil, body }: Call<AttemptSubmission>): Promise<Attempt> {
  if (!body.answer?.trim()) throw badRequest('请先填写答案')
  const attempt = sentBefore(pupil._id, body) ?? bookAttempt({ ...body, studentId: pupil._id })
  await think(500)
  return attempt
}

/** Only practice of a requirement is told of in its terms; at a knowledge point the page offers to win points back. */
function told({ questionId, submission, result }: Attempt): AttemptResult {
  const { scope } = sessions().find(({ _id }) => _id === submission.sessionId) ?? {}
  const question = findQuestion(questionId)
  return {
    ...result,
    ...(!scope && !question.reqId && { requirementMastery: undefined }),
    ...(isCorrected(question) && { standardAnswer: question.answer }),
  }
}

const FIELDS = {
  'questionId!': 'text',
  answer: 'text',
  reasoning: 'text',
  verification: 'text',
  durationMs: 'number',
  reasoningInputStats: { editCount: 'number', charsTyped: 'number', deletes: 'number', spanMs: 'number' },
  answerChanges: [{ t: 'number' }],
  reasoningChanges: [{ t: 'number' }],
  waitSeconds: 'number',
} as const

answer<typeof attemptsApi.submit, AttemptSubmission>('POST /attempts', FIELDS, async (call) => told(await submit(call)))

answer<typeof attemptsApi.submitStream, AttemptSubmission>('POST /attempts/stream', FIELDS, async (call) => {
  const attempt = await submit(call)
  return streamed(analysisOf(attempt.result), told(attempt))
})

/** The verdict in the parts in which an analysis finishes. */
function analysisOf(result: AttemptResult): StreamEvent[] {
  const { isCorrect, reasoningLevel, reasoningScore, requirementMastery = [], recommendation = '' } = result
  const thought =
    isCorrect === null
      ? '这个答案还不能下结论，要再问几句。'
      : isCorrect
        ? '答案正确，再看推理。'
        : '先找出哪一步走偏了。'
  const completion = requirementMastery.map(({ newScore, gaps = [] }) => ({ completion: newScore, gaps }))
  return [
    { type: 'phase', name: 'judge' },
    ...tokensOf(thought, 8).map((token) => ({ type: 'stream-token', tag: 'judge', kind: 'text', token })),
    {
      type: 'judge',
      data: {
        correctness: isCorrect === null ? undefined : { is_correct: isCorrect },
        reasoning_quality: { level: reasoningLevel, score: reasoningScore },
      },
    },
    { type: 'phase', name: 'domain' },
    { type: 'domain', data: { requirement_completion: completion } },
    { type: 'phase', name: 'capability' },
    { type: 'capability', data: { capability_deltas: result.capabilityDeltas ?? [] } },
    ...tokensOf(recommendation, 8).map((token) => ({ type: 'teach-token', token })),
    { type: 'teach', data: { recommendation } },
    { type: 'phase', name: 'teach' },
  ]
}

answer<typeof attemptsApi.history>('GET /attempts/history', ({ pupil, query }) => dayListOf(pupil._id, query.date))

answer<typeof attemptsApi.activeDays>('GET /attempts/active-days', ({ pupil, query }) => activeDaysOf(pupil._id, query))

answer<typeof attemptsApi.detail>('GET /attempts/:attemptId', ({ pupil, params }) =>
  attemptDetailOf(pupil._id, params.attemptId),
)

answer<typeof attemptsApi.arbitrateError, { to?: string; by?: string }>(
  'POST /attempts/:attemptId/error-arbitration',
  ({ pupil, params, body: { to, by } }) => {
    const attempt = findAttempt(pupil._id, params.attemptId)
    const { errorAnalysis } = attempt.result
    if (!to) throw badRequest('请选择错因')
    if (!errorAnalysis) throw badRequest('这道题没有错因可以更正')
    const from = errorAnalysis.arbitrated?.from ?? errorAnalysis.primaryErrorType ?? ''
    const corrected = { ...errorAnalysis, errorType: to, primaryErrorType: to, arbitrated: { from, to, by, at: now() } }
    changeAttempt(attempt, { result: { ...attempt.result, errorAnalysis: corrected } })
  },
)

answer<typeof attemptsApi.recoverScore, { selfAnalysis?: string }>(
  'POST /attempts/:attemptId/recover-score',
  async ({ pupil, params, body }) => {
    const attempt = findAttempt(pupil._id, params.attemptId)
    if (attempt.recovery) return { ...attempt.recovery, alreadyRecovered: true }
    const { masteryDelta, evidenceScore } = attempt.result
    if (evidenceScore >= 0) throw badRequest('这道题没有扣分')

    const question = findQuestion(attempt.questionId)
    const keyPoints = keyPointsIn(question, body.selfAnalysis ?? '')
    // An imported question may have nothing to compare with, and there is only one try.
    if (!keyPoints.length) throw badRequest('这道题还没有解析,没有关键点可以对照,暂时不能追回得分')
    const hitCount = countOf(keyPoints, ({ hit }) => hit)
    const score = hitCount / keyPoints.length
    const recoverRatio = rounded(score * SCORE_RECOVERY_MAX_RATIO, 2)
    const change = (old: number, lost: number, decimals: number) => {
      const recovered = rounded(-lost * recoverRatio, decimals)
      return { old, new: rounded(old + recovered, decimals), recovered }
    }
    const metacognitionPoints = score >= 0.9 ? 2 : score >= 0.8 ? 1 : 0
    const gain = { dimension: '元认知', delta: metacognitionPoints, basis: '自己分析清楚了错在哪里。' }
    const capabilityDeltas = metacognitionPoints
      ? attempt.result.capabilityDeltas?.concat(gain)
      : attempt.result.capabilityDeltas
    const recovery = {
      mastery: change(masteryOf(pupil._id, attempt.reqId)!.score, masteryDelta, 1),
      evidence: change(evidenceScore, evidenceScore, 2),
      coverage: score,
      recoverRatio,
      keyPointCount: keyPoints.length,
      hitCount,
      keyPoints,
      metacognitionPoints,
      sugarBeans: earnBeans(pupil._id, beansFor('answer.selfReview', metacognitionPoints), 'self_review', {
        refId: attempt.id,
      }),
      aiSummary: '说到具体的条件,下次就能早一点发现它。',
      alreadyRecovered: false,
    }
    changeAttempt(attempt, { recovery, result: { ...attempt.result, capabilityDeltas } })
    await think(1200)
    return recovery
  },
)
