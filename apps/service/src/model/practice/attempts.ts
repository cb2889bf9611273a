import type {
  AttemptCurriculum,
  AttemptHistoryItem,
  AttemptResult,
  AttemptSubmission,
  ScoreRecoveryResult,
} from '#api/attemptsApi.ts'
import type { DefectProbeStep } from '#api/defectMiningApi.ts'
import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import { CORRECTNESS_THRESHOLDS } from '#domain/dimensions.ts'
import { causeOf } from '#model/judge/causes.ts'
import { judgeAnswer } from '#model/judge/judge.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { answerLines } from '#page/practice/card/matchAnswer.ts'
import { type Dated, type Span, within } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { entriesBy } from '#server/growingLists.ts'
import { asItWas } from '#server/steps.ts'
import { growing } from '#server/store.ts'
import { countOf, groupsOf, rounded, sumOf } from '#server/sums.ts'
import { exactly, exactNameOf, findQuestion, isCorrected, type Question } from './questions.ts'

/** What an answer is booked on. */
export interface Topic {
  /** The requirement; every knowledge point has one. */
  reqId: string
  /** Its short name. */
  topic: string
  /** Missing for a requirement that is no knowledge point. */
  nodeId?: string
  /** The way of examining that the question stood for. */
  modeId?: string
}

export type Submission = Pick<AttemptSubmission, 'studentId' | 'questionId' | 'answer'> & Partial<AttemptSubmission>

/** One answer to one question: all that the pupil sent, and the verdict as it was given. */
export interface Attempt extends Dated, Topic {
  id: string
  studentId: string
  subject: string
  questionId: string
  seconds: number
  /** How often the pupil was away while answering. */
  distractionCount: number
  /** How often the day's practice without a distraction has become three minutes longer with it. */
  undistracted?: number
  curriculum: AttemptCurriculum
  submission: Submission
  result: AttemptResult
  /** What the pupil won back, once that was asked for. */
  recovery?: ScoreRecoveryResult
  /** How the follow-up questions about it ended. */
  followUp?: DefectProbeStep
}

/** What lists and counts take of an answer, be it to a question or to a sentence of a passage. */
export interface Answer
  extends Pick<Attempt, 'id' | 'subject' | 'reqId' | 'topic' | 'seconds' | 'recovery' | keyof Dated> {
  submission: Pick<Submission, 'reviewAttempts'>
  result: Pick<AttemptResult, 'isCorrect' | 'isPerfect' | 'correctnessScore' | 'masteryDelta' | 'newMasteryScore'>
}

/** Thoughts that said too little were filed like an empty box. */
const withUnclearThoughts = (old: Attempt[]): Attempt[] =>
  old.map((attempt) =>
    attempt.result.reasoningLevel === 'blank' && attempt.submission.reasoning?.trim()
      ? { ...attempt, result: { ...attempt.result, reasoningLevel: 'unclear' } }
      : attempt,
  )

export const allAttempts = growing('attempts', 4, (): Attempt[] => [], {
  2: asItWas,
  3: withUnclearThoughts,
  4: asItWas,
})

export function attemptsOf(studentId: string, span: Span = {}, subject?: string): Attempt[] {
  // The last days are asked for most, and after years they are a small part.
  const { from = '' } = span
  const before = from ? allAttempts().findLastIndex(({ day }) => day < from) : -1
  return allAttempts()
    .slice(before + 1)
    .filter(
      (attempt) =>
        attempt.studentId === studentId && within(span, attempt.day) && (!subject || attempt.subject === subject),
    )
}

const byRequirement = entriesBy(
  allAttempts,
  ({ id }) => id,
  ({ studentId, reqId }) => `${studentId} ${reqId}`,
)

/** The same as `attemptsOf` gives for a single requirement, however long the pupil has practised. */
export const attemptsAt = (studentId: string, reqId: string | undefined): Attempt[] =>
  byRequirement(`${studentId} ${reqId}`)

const byQuestion = entriesBy(
  allAttempts,
  ({ id }) => id,
  ({ studentId, questionId }) => `${studentId} ${exactNameOf(questionId)}`,
)

/** The answers to a question, under whatever id it was asked. */
export const attemptsTo = (studentId: string, question: Question): Attempt[] =>
  byQuestion(`${studentId} ${exactly(question)}`)

export function findAttempt(studentId: string, attemptId: string): Attempt {
  const attempt = allAttempts().find(({ id }) => id === attemptId)
  if (attempt?.studentId !== studentId) throw notFound('作答记录')
  return attempt
}

/** Puts a changed copy in the answer's place: what is stored is frozen. */
export function changeAttempt({ id }: Attempt, changes: Partial<Attempt>): Attempt {
  const place = allAttempts().findIndex((attempt) => attempt.id === id)
  allAttempts()[place] = { ...allAttempts()[place], ...changes }
  return allAttempts()[place]
}

export const isWrong = ({ result }: Answer): boolean => result.isCorrect === false

/**
 * How often the question could have been read before the answer came. Ten signs a second, or twenty-five letters, are more
 * than anybody reads; an answer takes its time, too.
 */
function readingsIn({ questionId, submission: { durationMs } }: Pick<Attempt, 'questionId' | 'submission'>): number {
  const { content, options = [] } = findQuestion(questionId)
  const text = [content, ...options].join('')
  const signs = countOf([...text], (sign) => /\p{Script=Han}/u.test(sign))
  return (durationMs || Number.POSITIVE_INFINITY) / 1000 / Math.max(2, signs / 10 + (text.length - signs) / 25)
}

export const isHasty = (attempt: Pick<Attempt, 'questionId' | 'submission'>): boolean => readingsIn(attempt) < 1

/** A quick child may be right, but not without reading; who was quick and wrong hasn't thought. */
export const isGuess = (attempt: Attempt): boolean => readingsIn(attempt) < (attempt.result.isCorrect ? 1 : 3)

/** By how much the answer moved its mastery, with what was won back afterwards. */
export const masteryChangeOf = ({ result, recovery }: Answer): number =>
  result.masteryDelta + (recovery?.mastery.recovered ?? 0)

/** The counts that every summary of answers is made of. */
export function tally(attempts: readonly Answer[]) {
  const correct = countOf(attempts, ({ result }) => result.isCorrect)
  return {
    count: attempts.length,
    correct,
    wrong: countOf(attempts, isWrong),
    perfect: countOf(attempts, ({ result }) => result.isPerfect),
    /** Answers for which the stem was reviewed. */
    reviewed: countOf(attempts, ({ submission }) => submission.reviewAttempts?.length),
    correctRate: attempts.length ? correct / attempts.length : null,
    masteryDelta: rounded(sumOf(attempts, masteryChangeOf)),
  }
}

export function historyItemOf(attempt: Attempt): AttemptHistoryItem {
  const { id, createdAt, subject, seconds, curriculum, submission, result } = attempt
  const { content, type, difficulty } = findQuestion(attempt.questionId)
  return {
    id,
    createdAt,
    subject,
    curriculum,
    isCorrect: result.isCorrect,
    correctnessScore: result.correctnessScore,
    isPerfect: result.isPerfect,
    mode: submission.mode ?? 'formal',
    reviewCount: submission.reviewAttempts?.length ?? 0,
    hasVerification: Boolean(submission.verification?.trim()),
    durationSeconds: seconds,
    question: { content, type, difficulty },
  }
}

/**
 * What the key says of an answer that was judged before it was corrected: only the reporter's records are put right. Undefined
 * where both say the same, and where a comparison can't take back what people or a follow-up found right.
 */
export function isRightByNow({ questionId, submission, result }: Attempt): boolean | undefined {
  const question = findQuestion(questionId)
  if (!isCorrected(question) || result.isCorrect === null) return undefined
  const { score, scope } = judgeAnswer(question, submission.answer)
  const isRight = score === 1
  const isOpen = score === null || scope === 'subjective'
  return isRight === result.isCorrect || (!isRight && isOpen) ? undefined : isRight
}

/** The mistake book's entries from practice: one for each question, told by its last wrong answer. */
export function mistakesOf(studentId: string, span?: Span): MistakeFeedEntry[] {
  const mistakes = attemptsOf(studentId, span).filter((attempt) => isWrong(attempt) && !isRightByNow(attempt))
  return groupsOf(mistakes, ({ questionId }) => exactly(findQuestion(questionId)))
    .map(([, wrongs]): MistakeFeedEntry => {
      const last = wrongs.at(-1)!
      const question = findQuestion(last.questionId)
      const { content, options, answer } = question
      return {
        id: last.id,
        subject: last.subject,
        source: 'practice',
        outcome: (last.result.correctnessScore ?? 0) >= CORRECTNESS_THRESHOLDS.weak ? 'partial' : 'wrong',
        questionText: content,
        options: options?.map((text, place) => `${'ABCDEF'[place]}. ${text}`),
        occurredAt: last.createdAt,
        wrongCount: wrongs.length,
        myAnswer: answerLines(question, last.submission.answer),
        correctAnswer: answerLines(question, answer),
        wrongCause: causeOf(last),
        curriculumNames: [last.topic],
        analysis: plainAnalysisOf(question),
      }
    })
    .sort((one, other) => one.occurredAt.localeCompare(other.occurredAt))
}
