// A wrong question of a paper is practised by way of the questions of its knowledge point.
import type { PaperQuestionRow, QuestionGate } from '#api/examPapersApi.ts'
import { REMEDIATION_ALREADY_PRACTICED } from '#domain/limits.ts'
import { isWrongLikeOutcome } from '#page/papers/resultLabels.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { stepOf } from '#seed/questionBank.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { afterAttempt, afterConfirmation } from './answering.ts'
import type { Attempt } from './attempts.ts'
import { dayOf, today } from './days.ts'
import { drawAnew } from './drawnQuestions.ts'
import { pointOfRow, type QuestionRecord } from './paperMarking.ts'
import { type PaperRecord, papersOf } from './papers.ts'
import { findQuestion, isWithdrawn, type Question, questionSupply, sameAs } from './questions.ts'
import { samplesFor } from './requirementQuestions.ts'
import { countOf } from './sums.ts'
import { findRequirement } from './syllabus.ts'

/**
 * Searches only the papers of this pupil, so a row of somebody else's paper is not found. Papers
 * that have no questions yet are passed over.
 */
export function findRow(studentId: string, rowId: string | undefined): { paper: PaperRecord; row: QuestionRecord } {
  for (const paper of papersOf(studentId)) {
    const row = paper.questions?.find(({ id }) => id === rowId)
    if (row) return { paper, row }
  }
  throw notFound('这道题')
}

/**
 * These are the stored objects, not copies: the handlers at the end write day and score straight
 * into them.
 */
const variantsOf = (studentId: string) =>
  papersOf(studentId).flatMap(({ questions = [] }) => questions.flatMap(({ variants = [] }) => variants))

/** Full marks, whatever was written of the way there. */
export const isRemedied = ({ variants = [] }: QuestionRecord): boolean => variants.some(({ score }) => score === 100)

const isOfToday = ({ createdAt }: PaperRecord) => dayOf(createdAt) === today()

/** One try a day, and none on the day of the paper: what was just read in its analysis proves nothing. */
export const restsToday = (row: QuestionRecord, paper: PaperRecord): boolean =>
  !isRemedied(row) && (isOfToday(paper) || row.variants?.at(-1)?.day === today())

/** Takes the question on the same that the pupil's papers have used least; a pattern gives new figures each time. */
export function addVariant(studentId: string, row: QuestionRecord): void {
  const { reqId, practice } = pointOfRow(row)
  // Compared by `sameAs` rather than by id, since a question drawn anew is kept under an id of its
  // own.
  const used = variantsOf(studentId).map(({ questionId }) => sameAs(findQuestion(questionId)))
  const usesOf = (question: Question) => countOf(used, (one) => one === sameAs(question))
  // The sort is stable, so among equally used questions the samples of the requirement come before
  // those of `practice`. With uses of 1, 0 and 0 the second is taken.
  const [least] = [...samplesFor(findRequirement(reqId)), ...practice()]
    .filter((question) => !isWithdrawn(question))
    .sort((one, other) => usesOf(one) - usesOf(other))
  // The drawn question has to be kept in the supply, because the variant stores nothing but its
  // id. Day and score are absent until the pupil answers.
  const { _id } = questionSupply(studentId).keepDrawing(drawAnew(studentId, least, stepOf(least)))
  row.variants = [...(row.variants ?? []), { questionId: _id }]
}

/**
 * Resting is decided first, and a resting row may be explained even if nothing was practised. The
 * lock on the answer therefore applies only when the pupil could practise right now.
 */
function gateOf(row: QuestionRecord, paper: PaperRecord): QuestionGate {
  if (restsToday(row, paper)) {
    const why = isOfToday(paper) ? '这张卷是今天上传的' : '这道题今天已经练过一次了'
    const practiceBlockText = `${why}，先看看讲解，明天再练。`
    return { canPractice: false, canExplain: true, practiceBlockText }
  }
  // A row with a `questionType` does not wait. For others one practised variant is enough,
  // whatever its score; a variant that was merely drawn has no day and does not count.
  const waitsForPractice = !row.questionType && !row.variants?.some(({ day }) => day)
  if (!waitsForPractice) return { canPractice: true, canExplain: true }
  const explainBlockText = '先练一道相似题，再看判题结果和讲解。'
  return { canPractice: true, canExplain: false, explainBlock: 'need_practice', explainBlockText }
}

/** The answer and what went wrong stay hidden from the pupil until a similar question was practised. */
export const isAnswerLocked = (row: QuestionRecord, paper: PaperRecord): boolean =>
  gateOf(row, paper).explainBlock === 'need_practice'

export function questionView(record: QuestionRecord, paper: PaperRecord): PaperQuestionRow {
  const { variants = [], ...row } = record
  // Rows that did not go wrong carry neither gate nor remediation, and their variants are left out
  // too.
  if (!isWrongLikeOutcome(row.outcome)) return row
  const latest = variants.at(-1)
  // Stays undefined until a first variant is drawn. The status and the best score look at all
  // variants, the question and the attempts only at the latest: after a 40 and a fresh, unanswered
  // variant, `bestScore` is 40 and `attempts` is empty.
  const remediation = latest && {
    status: isRemedied(record) ? 'done' : 'open',
    question: { stem: findQuestion(latest.questionId).content },
    attempts: latest.day ? [latest] : [],
    bestScore: Math.max(...variants.map(({ score = 0 }) => score)),
  }
  return { ...row, gate: gateOf(record, paper), remediation }
}

/**
 * Returns the error for the caller to throw, but throws not-found itself when the pupil has no
 * such row.
 */
export function alreadyPractised(rowId: string, studentId = PRACTISED_PUPIL): ServiceError {
  const { paper, row } = findRow(studentId, rowId)
  return new ServiceError(409, REMEDIATION_ALREADY_PRACTICED, '这道变式题你已经练过了，再出一道新的吧。', {
    rowId,
    paperId: paper.id,
    questionId: row.variants?.at(-1)?.questionId,
  })
}

/**
 * Rounding decides what is remedied, as that takes exactly 100: a correctness of 0.996 becomes
 * 100, while 0.994 becomes 99. A missing score counts as 0.
 */
const scoreOf = ({ result }: Attempt) => Math.round(100 * (result.correctnessScore ?? 0))

// A variant is practised once.
afterAttempt((attempt) => {
  const { studentId, questionId, day } = attempt
  // A variant that already has a day is skipped, so answering the same question again leaves its
  // first result alone. Setting the day is also what starts the rest for today and lifts the lock.
  const variant = variantsOf(studentId).find((one) => one.questionId === questionId && !one.day)
  if (variant) Object.assign(variant, { day, score: scoreOf(attempt) })
})

afterConfirmation((attempt) => {
  const { studentId, questionId, day } = attempt
  // Here the variant was already practised, so it is found by the day of the attempt, and only its
  // score is replaced.
  const variant = variantsOf(studentId).find((one) => one.questionId === questionId && one.day === day)
  if (variant) variant.score = scoreOf(attempt)
})
