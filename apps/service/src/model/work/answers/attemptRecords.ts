// Answers as they are read back: a day's list, the days with answers, and one answer in full.
import type { AttemptDetail, AttemptHistoryItem } from '#api/attemptsApi.ts'
import { figureMadeFor } from '#model/family/teachingImages.ts'
import { causeOf } from '#model/judge/causes.ts'
import { usualMistakeOf } from '#model/judge/judge.ts'
import { answersOf, type ReadSentence, readSentencesOf } from '#model/practice/answers.ts'
import { type Attempt, attemptsOf, findAttempt, historyItemOf, isRightByNow } from '#model/practice/attempts.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { onDay, type Span } from '#server/days.ts'
import { groupsOf, rounded } from '#server/sums.ts'
import { oldRecords } from './oldRecords.ts'

function sentenceItemOf({ id, createdAt, subject, seconds, passageId, given, result }: ReadSentence) {
  const { content, type } = findQuestion(id)
  const { isCorrect, correctnessScore, isPerfect } = result
  return {
    id,
    createdAt,
    subject,
    passageId,
    sentenceIndex: given.sentenceIndex,
    isCorrect,
    correctnessScore,
    isPerfect,
    mode: 'formal',
    reviewCount: 0,
    hasVerification: false,
    durationSeconds: seconds,
    question: { content, type },
  }
}

/** Newest first; without a day, the latest hundred. */
export function dayListOf(studentId: string, day?: string): AttemptHistoryItem[] {
  const span = day ? onDay(day) : {}
  const items: AttemptHistoryItem[] = [
    ...attemptsOf(studentId, span)
      .slice(day ? 0 : -100)
      .map(historyItemOf),
    ...readSentencesOf(studentId, span).map(sentenceItemOf),
  ]
  return items
    .reverse()
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))
    .slice(0, day ? undefined : 100)
    .map((item) => (item.id === oldRecords().withoutSnapshot ? { ...item, question: { content: '', type: '' } } : item))
}

function sentenceDetailOf(sentence: ReadSentence): AttemptDetail {
  const { id, given } = sentence
  const { thought = '', translation = '', outcome } = given
  const { correctnessScore, correctnessReason } = outcome.result ?? {}
  return {
    ...sentenceItemOf(sentence),
    questionId: id,
    question: findQuestion(id),
    // Modern Chinese is explained, and has no translation.
    answer: translation || thought,
    reasoning: translation && thought,
    verification: '',
    reviewAttempts: [],
    aiAnalysis: { correctnessScore, recommendation: correctnessReason },
    misconceptionHits: [],
  }
}

export const activeDaysOf = (studentId: string, { from, to }: Span): { date: string; count: number }[] =>
  groupsOf(answersOf(studentId, { from, to }), ({ day }) => day)
    .map(([date, { length }]) => ({ date, count: length }))
    .sort((one, other) => one.date.localeCompare(other.date))

/** Which of the question's usual mistakes it was. One cause is never found and missed at once, nor missed twice. */
function misconceptionsOf(attempt: Attempt): AttemptDetail['misconceptionHits'] {
  const question = findQuestion(attempt.questionId)
  const usual = usualMistakeOf(question, attempt.submission.answer)
  const cause = causeOf(attempt)
  return (question.slips ?? [])
    .map((slip) => {
      const [, name, basis] = slip
      // Who only miscalculated may have come to the same figure.
      return { name, hit: slip === usual && name === cause && basis === attempt.result.errorAnalysis?.detail, basis }
    })
    .filter(({ name, hit }, at, all) => hit || (name !== cause && all.findIndex((one) => one.name === name) === at))
}

/** Beside a key that was corrected since, the verdict would contradict itself. */
function disputeOf(attempt: Attempt): AttemptDetail['answerDispute'] {
  const studentCorrect = isRightByNow(attempt)
  if (studentCorrect === undefined) return attempt.result.answerDispute
  const explanation = studentCorrect
    ? '标准答案后来更正过：按现在的答案，这次作答是对的。'
    : '标准答案后来更正过：这次作答是按当时的答案判对的。'
  return { conflict: true, studentCorrect, questionAnswerWrong: false, evidenceSkipped: false, explanation }
}

export function attemptDetailOf(studentId: string, attemptId: string): AttemptDetail {
  const sentence = readSentencesOf(studentId).find(({ id }) => id === attemptId)
  if (sentence) return sentenceDetailOf(sentence)
  const attempt = findAttempt(studentId, attemptId)
  const { questionId, submission, result, followUp } = attempt
  const { answer, reasoning = '', verification = '', reviewAttempts = [], answerChanges } = submission
  const { helpViewed, reviewSkipped, reasoningChanges, waitSeconds, reasoningPromptShown } = submission
  const { reviewEval, relatedDeltas, theoremDeltas, masteryDelta } = result
  const answerDispute = disputeOf(attempt)
  // A follow-up that confirmed nothing has decided as well: the answer will never count.
  const evidenceStatus = followUp && result.evidenceStatus === 'pending' ? 'skipped' : result.evidenceStatus
  const asked = findQuestion(questionId)
  const { slips, cause, points, reason, ...question } = asked
  question.figureImageId ??= helpViewed?.figure ? figureMadeFor(studentId, asked) : undefined
  const { withoutSnapshot, withPlainChanges } = oldRecords()
  return {
    ...historyItemOf(attempt),
    questionId,
    answer,
    reasoning,
    verification,
    reviewAttempts,
    helpViewed,
    reviewSkipped,
    reasoningChanges,
    waitSeconds,
    reasoningPromptShown,
    evidenceStatus,
    answerDispute,
    reviewEval,
    relatedDeltas,
    theoremDeltas,
    knowledgeNodeId: attempt.nodeId,
    question: attemptId === withoutSnapshot ? undefined : question,
    answerChanges: attemptId === withPlainChanges ? answerChanges?.map(({ v }) => v) : answerChanges,
    // Advice that asks to answer the follow-up is out of date with it.
    aiAnalysis: {
      ...result,
      ...(followUp?.feedback && { recommendation: followUp.feedback }),
      // There was no mistake to explain.
      ...(answerDispute?.studentCorrect && { errorAnalysis: undefined }),
    },
    scoreImpact:
      evidenceStatus === 'applied'
        ? {
            oldMasteryScore: rounded(result.newMasteryScore - masteryDelta),
            newMasteryScore: result.newMasteryScore,
            masteryDelta,
          }
        : undefined,
    misconceptionHits: misconceptionsOf(attempt),
  }
}
