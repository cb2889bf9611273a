// One question of a paper: its verdict, its appeal, its explanation and its practice.
import type { examPapersApi as api, QuestionOutcome, ReanalyzeResult } from '#api/examPapersApi.ts'
import { REMEDIATION_DAY_LOCKED } from '#domain/limits.ts'
import { isOneOf } from '#domain/lookup.ts'
import { requireOcr } from '#model/family/aiModels.ts'
import { requireCredits } from '#model/family/credits.ts'
import { linkToChild, sendMessage } from '#model/family/messages.ts'
import type { Person } from '#model/family/people.ts'
import { parentsOf } from '#model/family/pupils.ts'
import { questionSupply } from '#model/practice/questions.ts'
import { pointOfRow, type QuestionRecord, writtenOf } from '#model/work/papers/paperMarking.ts'
import {
  addVariant,
  alreadyPractised,
  findRow,
  hasVariantWaiting,
  isRemedied,
  questionToPractise,
  restsToday,
} from '#model/work/papers/remedies.ts'
import { isWrongLikeOutcome } from '#page/papers/resultLabels.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest, forbidden, notFound, ServiceError } from '#server/errors.ts'
import { think } from '#server/thinking.ts'

const MODEL_MS = 700
/** The page offers a retry unless it reads 补全. */
const NONE_ALIKE = '题库里没有新的相似题了，要等题库补全'

const mayRaise = ({ roles }: Person) => !roles.includes('student')

function setOutcome(row: QuestionRecord, outcome: QuestionOutcome): void {
  row.outcome = outcome
  row.earnedScore = outcome === 'correct' ? row.maxScore : 0
  if (outcome === 'correct' && row.appeal?.status === 'pending')
    Object.assign(row.appeal, { status: 'approved', decidedAt: now() })
}

function revise(row: QuestionRecord, outcome: QuestionOutcome): void {
  row.autoOutcome ??= row.outcome
  row.outcomeBasis = 'user'
  setOutcome(row, outcome)
}

answer<typeof api.revise, { outcome?: string }>(
  'PUT /students/:id/exam-papers/questions/:rowId/outcome',
  ({ pupil, person, params, body: { outcome } }) => {
    if (!isOneOf(['correct', 'wrong', 'blank'], outcome)) throw badRequest('不支持这个结论')
    if (outcome !== 'wrong' && !mayRaise(person)) throw forbidden('改成「对」要由家长确认')
    revise(findRow(pupil._id, params.rowId).row, outcome)
    return {}
  },
)

answer<typeof api.appealQuestion, { note?: string }>(
  'POST /students/:id/exam-papers/questions/:rowId/appeal',
  { note: 'text' },
  ({ pupil, params, body }) => {
    const { paper, row } = findRow(pupil._id, params.rowId)
    if (!isWrongLikeOutcome(row.outcome)) throw badRequest('这道题没有判错，不用申诉')
    if (row.appeal?.status === 'pending') return { alreadyPending: true }
    row.appeal = { status: 'pending', note: body.note, requestedAt: now() }
    const content = `${pupil.name}认为「${paper.title}」第 ${row.questionNo} 题做对了，等你确认。`
    const link = linkToChild('/parent/exam-papers', pupil._id, { paper: paper.id })
    for (const { userId } of parentsOf(pupil._id))
      sendMessage(userId, { type: 'system', title: '有一道题等你确认', content, link })
    return {}
  },
)

function pendingAppealOf({ appeal }: QuestionRecord) {
  if (appeal?.status !== 'pending') throw badRequest('这道题没有等待确认的申诉')
  return appeal
}

answer<typeof api.revokeAppeal>('DELETE /students/:id/exam-papers/questions/:rowId/appeal', ({ pupil, params }) => {
  Object.assign(pendingAppealOf(findRow(pupil._id, params.rowId).row), { status: 'revoked', decidedAt: now() })
})

answer.parent<typeof api.decideAppeal, { decision?: string }>(
  'POST /students/:id/exam-papers/questions/:rowId/appeal-decide',
  ({ pupil, params, body }) => {
    const { row } = findRow(pupil._id, params.rowId)
    const appeal = pendingAppealOf(row)
    if (body.decision === 'approve') revise(row, 'correct')
    else Object.assign(appeal, { status: 'rejected', decidedAt: now() })
    return { outcome: row.outcome }
  },
)

/** A verdict that a person gave stands. */
function rejudge(row: QuestionRecord, person: Person): ReanalyzeResult {
  const prevOutcome = row.outcome
  const changed = Boolean(writtenOf(row).isRightAfterAll) && prevOutcome !== 'correct' && !row.autoOutcome
  if (changed && !mayRaise(person)) return { blocked: true, aiOutcome: 'correct' }
  if (changed) setOutcome(row, 'correct')
  return {
    changed,
    prevOutcome,
    outcome: row.outcome,
    errorCount: row.errorTypes?.length,
    reqCount: row.reqIds?.length,
  }
}

answer<typeof api.reanalyzeQuestion>(
  'POST /students/:id/exam-papers/questions/:rowId/reanalyze',
  async ({ pupil, person, params }) => {
    requireCredits(pupil)
    await think(MODEL_MS)
    return rejudge(findRow(pupil._id, params.rowId).row, person)
  },
)

answer<typeof api.rescanQuestion>(
  'POST /students/:id/exam-papers/questions/:rowId/rescan',
  async ({ pupil, person, params }) => {
    requireOcr()
    requireCredits(pupil)
    await think(MODEL_MS)
    const { row } = findRow(pupil._id, params.rowId)
    const read = {
      prevAnswer: row.studentAnswer,
      studentAnswer: writtenOf(row).written,
      via: row.bbox ? 'segment' : 'page',
    }
    if (read.studentAnswer === read.prevAnswer) return read
    Object.assign(row, {
      studentAnswer: read.studentAnswer,
      studentAnswerSource: 'rescan',
      confidence: 0.93,
      needsReview: false,
      outcomeNote: undefined,
    })
    return { ...read, answerChanged: true, reanalysis: rejudge(row, person) }
  },
)

answer<typeof api.explainQuestion>(
  'POST /students/:id/exam-papers/questions/:rowId/explain',
  async ({ pupil, params, query }) => {
    const { row } = findRow(pupil._id, params.rowId)
    if (row.explain && !query.force) return row.explain
    requireCredits(pupil)
    await think(MODEL_MS)
    const { key, slip } = writtenOf(row)
    row.explain = {
      generatedAt: now(),
      model: '本地示例',
      verdict: slip?.reason ?? '这道题没有找到错因，请对照参考答案再看一遍。',
      asked: `这题考的是「${pointOfRow(row).name}」。${slip?.gap?.[1] ?? ''}`,
      yourStep: row.studentAnswer ? `你写的是「${row.studentAnswer}」。` : '',
      steps: slip?.steps,
      answerNote: `参考答案是「${key}」。`,
      pitfalls: slip && [slip.advice],
      check: '盖住答案重做一遍，再把一道类似题答到满分。',
    }
    return row.explain
  },
)

answer<typeof api.generateRemediation, { questionIds?: string[] }>(
  'POST /students/:id/exam-papers/:paperId/remediation/generate',
  { questionIds: ['text'] },
  async ({ pupil, body }) => {
    requireCredits(pupil)
    await think(MODEL_MS)
    const { paper, row } = findRow(pupil._id, body.questionIds?.[0])
    if (restsToday(row, paper)) throw new ServiceError(409, REMEDIATION_DAY_LOCKED, '这道题今天不能再练了，明天再来')
    if (row.needsStemCompletion) {
      Object.assign(row, {
        needsStemCompletion: false,
        stemSupplement: writtenOf(row).material,
        stemSupplementSource: 'paper',
      })
    }
    const isMade = hasVariantWaiting(pupil._id, row) || addVariant(pupil._id, row)
    return isMade ? { generated: true } : { generated: false, skipped: [{ questionId: row.id, reason: NONE_ALIKE }] }
  },
)

answer<typeof api.remediationPractice>(
  'GET /students/:id/exam-papers/remediation/:rowId/practice',
  async ({ pupil, params }) => {
    const { paper, row } = findRow(pupil._id, params.rowId)
    const variant = row.variants?.at(-1)
    if (!variant) throw notFound('类似题')
    if (restsToday(row, paper)) throw new ServiceError(409, REMEDIATION_DAY_LOCKED, '')
    if (variant.day && !isRemedied(row)) throw alreadyPractised(row.id, pupil._id)
    const question = questionToPractise(pupil._id, row)
    if (!question) throw new ServiceError(503, 'NO_QUESTION', NONE_ALIKE)
    const { reqId, subject, name } = pointOfRow(row)
    return {
      question: await questionSupply(pupil._id).make([question]),
      hint: writtenOf(row).slip?.advice,
      origin: { questionNo: row.questionNo },
      paperId: paper.id,
      scope: { scopeType: 'req' as const, reqId, subject },
      topic: name,
    }
  },
)
