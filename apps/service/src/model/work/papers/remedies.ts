// A wrong question of a paper is practised by way of similar ones.
import type { PaperQuestionRow, QuestionGate } from '#api/examPapersApi.ts'
import { REMEDIATION_ALREADY_PRACTICED } from '#domain/limits.ts'
import { requirePracticeAllowed } from '#model/family/dailyLimits.ts'
import type { Attempt } from '#model/practice/attempts.ts'
import {
  addQuestion,
  exactly,
  exactNameOf,
  findQuestion,
  type Question,
  questionSupply,
} from '#model/practice/questions.ts'
import { similarTo } from '#model/practice/similarQuestions.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { isWrongLikeOutcome } from '#page/papers/resultLabels.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { dayOf, today } from '#server/days.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { afterAttempt, afterConfirmation, answerBeans } from '../answers/answering.ts'
import { type QuestionRecord, questionOfRow, type Variant } from './paperMarking.ts'
import { type PaperRecord, papersOf } from './papers.ts'

/** Of understanding oneself: as many as for a whole analysis of one's own mistake. */
const FIRST_PERFECT_POINTS = 2

export function findRow(studentId: string, rowId: string | undefined): { paper: PaperRecord; row: QuestionRecord } {
  for (const paper of papersOf(studentId)) {
    const row = paper.questions?.find(({ id }) => id === rowId)
    if (row) return { paper, row }
  }
  throw notFound('这道题')
}

const variantsOf = (studentId: string) =>
  papersOf(studentId).flatMap(({ questions = [] }) => questions.flatMap(({ variants = [] }) => variants))

/** Full marks; a right answer that may be a guess needs a second one. */
export function isRemedied({ variants = [] }: QuestionRecord): boolean {
  const right = variants.filter(({ score }) => score === 100)
  return right.some(({ mayBeGuess }) => !mayBeGuess) || right.length > 1
}

const isOfToday = ({ createdAt }: PaperRecord) => dayOf(createdAt) === today()

/** One try a day, and none on the day of the paper: what was just read in its analysis proves nothing. */
export const restsToday = (row: QuestionRecord, paper: PaperRecord): boolean =>
  !isRemedied(row) && (isOfToday(paper) || row.variants?.at(-1)?.day === today())

/** So much in common has only what is about the same. */
const ALIKE = 0.6

function likeRow(studentId: string, row: QuestionRecord): Question | undefined {
  // The bank has nothing that is like a composition or a drawing.
  if (row.questionType) return undefined
  const used = new Set(variantsOf(studentId).map(({ questionId }) => exactNameOf(questionId)))
  const alike = similarTo(studentId, questionOfRow(row)).flatMap(({ similar, similarity }) =>
    similarity >= ALIKE && !used.has(exactly(similar)) ? similar : [],
  )
  return alike.find((question) => !questionSupply(studentId).isSolved(question)) ?? alike[0]
}

/** Gives the row the likest question that the pupil's papers haven't used yet: false where there is none. */
export function addVariant(studentId: string, row: QuestionRecord): boolean {
  const like = likeRow(studentId, row)
  row.hasNoneAlike = !like
  if (!like) return false
  const { _id } = questionSupply(studentId).keepDrawing(like)
  row.variants = [...(row.variants ?? []), { questionId: _id }]
  return true
}

/** Whether a paper has it ready to be practised, which would prove nothing once its solution was seen. */
export const isVariantWaiting = (studentId: string, question: Question): boolean =>
  variantsOf(studentId).some(({ questionId, day }) => !day && exactNameOf(questionId) === exactly(question))

const isOpen = (studentId: string, { questionId }: Variant): boolean =>
  questionSupply(studentId).openForms(findQuestion(questionId)).length > 0

/** Whether a similar question was made that is still to be practised. */
export function hasVariantWaiting(studentId: string, { variants = [] }: QuestionRecord): boolean {
  const latest = variants.at(-1)
  return latest !== undefined && !latest.day && isOpen(studentId, latest)
}

/**
 * The similar question to be practised now; another one where it was found faulty since. Of a row that is done it is one to look
 * back at.
 */
export function questionToPractise(studentId: string, row: QuestionRecord): Question | undefined {
  const latest = row.variants?.at(-1)
  const question = latest && isOpen(studentId, latest) ? findQuestion(latest.questionId) : undefined
  if (isRemedied(row)) {
    const shown = question ?? likeRow(studentId, row)
    return shown && addQuestion({ ...shown, _id: `${shown._id}.again`, isRepeat: true })
  }
  if (question || !addVariant(studentId, row)) return question
  return findQuestion(row.variants!.at(-1)!.questionId)
}

function canPractise(studentId: string): boolean {
  try {
    requirePracticeAllowed(studentId)
    return true
  } catch {
    return false
  }
}

function gateOf(row: QuestionRecord, paper: PaperRecord, studentId: string): QuestionGate {
  if (restsToday(row, paper)) {
    const why = isOfToday(paper) ? '这张卷是今天上传的' : '这道题今天已经练过一次了'
    const practiceBlockText = `${why}，先看看讲解，明天再练。`
    return { canPractice: false, canExplain: true, practiceBlockText }
  }
  const waitsForPractice = !row.questionType && !row.hasNoneAlike && !row.variants?.some(({ day }) => day)
  if (!waitsForPractice || !canPractise(studentId)) return { canPractice: true, canExplain: true }
  const explainBlockText = '先练一道相似题，再看判题结果和讲解。'
  return { canPractice: true, canExplain: false, explainBlock: 'need_practice', explainBlockText }
}

/** The answer and what went wrong stay hidden from the pupil until a similar question was practised, if one can be. */
export const isAnswerLocked = (row: QuestionRecord, paper: PaperRecord, studentId: string): boolean =>
  gateOf(row, paper, studentId).explainBlock === 'need_practice'

export function questionView(record: QuestionRecord, paper: PaperRecord, studentId: string): PaperQuestionRow {
  const { variants = [], hasNoneAlike, ...row } = record
  if (!isWrongLikeOutcome(row.outcome)) return row
  const latest = variants.at(-1)
  // One that was found faulty, and has no other to take its place, is nothing to go on with.
  const isGone = hasNoneAlike && !latest?.day
  const remediation = latest && {
    status: isRemedied(record) ? 'done' : 'open',
    question: isGone ? undefined : { stem: findQuestion(latest.questionId).content },
    attempts: latest.day ? [latest] : [],
    bestScore: Math.max(...variants.map(({ score = 0 }) => score)),
  }
  return { ...row, gate: gateOf(record, paper, studentId), remediation }
}

export function alreadyPractised(rowId: string, studentId = PRACTISED_PUPIL): ServiceError {
  const { paper, row } = findRow(studentId, rowId)
  return new ServiceError(409, REMEDIATION_ALREADY_PRACTICED, '这道变式题你已经练过了，再出一道新的吧。', {
    rowId,
    paperId: paper.id,
    questionId: row.variants?.at(-1)?.questionId,
  })
}

const outcomeOf = ({ result }: Attempt): Partial<Variant> => ({
  score: Math.round(100 * (result.correctnessScore ?? 0)),
  mayBeGuess: result.evidenceStatus === 'pending',
})

/** A first similar question that is answered perfectly pays twice, as far as the day's cap allows. */
function praiseFirst({ id, studentId, questionId, result }: Attempt): void {
  const beans = answerBeans(result, findQuestion(questionId).difficulty)
  const bonusBeans = earnBeans(studentId, beans, 'answer', { refId: id, note: '类似题第一次就答到完美' })
  const gain = { dimension: '元认知', delta: FIRST_PERFECT_POINTS, basis: '弄懂了错题，类似题第一次就答到完美。' }
  Object.assign(result, {
    candyReward: (result.candyReward ?? 0) + bonusBeans,
    capabilityDeltas: [...(result.capabilityDeltas ?? []), gain],
    remediationFirstPerfect: { bonusBeans, metacognitionPoints: FIRST_PERFECT_POINTS },
  })
}

// A variant is practised once.
afterAttempt((attempt) => {
  const { studentId, questionId, day, result } = attempt
  const isAnswered = (variant: Variant) => variant.questionId === questionId && !variant.day
  const variants = papersOf(studentId)
    .flatMap(({ questions = [] }) => questions.map((row) => row.variants ?? []))
    .find((each) => each.some(isAnswered))
  if (!variants) return
  if (result.isPerfect && variants.every((variant) => !variant.day)) praiseFirst(attempt)
  Object.assign(variants.find(isAnswered)!, { day, ...outcomeOf(attempt) })
})

afterConfirmation((attempt) => {
  const { studentId, questionId, day } = attempt
  const variant = variantsOf(studentId).find((one) => one.questionId === questionId && one.day === day)
  if (variant) Object.assign(variant, outcomeOf(attempt))
})
