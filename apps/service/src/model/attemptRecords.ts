// Answers as they are read back: a day's list, the days with answers, and one answer in full.
import type { AttemptDetail, AttemptHistoryItem } from '#api/attemptsApi.ts'
import { oldRecords } from '#seed/oldRecords.ts'
import { type Attempt, attemptsOf, findAttempt, historyItemOf } from './attempts.ts'
import { causeOf } from './causes.ts'
import { onDay, type Span } from './days.ts'
import { usualMistakeOf } from './judge.ts'
import { findQuestion } from './questions.ts'
import { groupsOf, rounded } from './sums.ts'

/** Newest first; without a day, the latest hundred. */
export function dayListOf(studentId: string, day?: string): AttemptHistoryItem[] {
  // Taking the last hundred and reversing at the end both rest on `attemptsOf` giving the oldest
  // first. An empty `day` counts as none.
  return (day ? attemptsOf(studentId, onDay(day)) : attemptsOf(studentId).slice(-100))
    .map(historyItemOf)
    .map((item) => (item.id === oldRecords().withoutSnapshot ? { ...item, question: { content: '', type: '' } } : item))
    .reverse()
}

/**
 * Days without answers are absent rather than listed with 0, and the result runs from the oldest
 * day to the newest.
 */
export const activeDaysOf = (studentId: string, { from, to }: Span): { date: string; count: number }[] =>
  groupsOf(attemptsOf(studentId, { from, to }), ({ day }) => day)
    .map(([date, { length }]) => ({ date, count: length }))
    .sort((one, other) => one.date.localeCompare(other.date))

/** Which of the question's usual mistakes it was. One cause is never found and missed at once. */
function misconceptionsOf(attempt: Attempt): AttemptDetail['misconceptionHits'] {
  const question = findQuestion(attempt.questionId)
  const usual = usualMistakeOf(question, attempt.submission.answer)
  const cause = causeOf(attempt)
  // A slip is a hit only if the answer matches it and its name is also the cause found. If the
  // cause is A but the answer matches B, B is listed as no hit and A is dropped, since listing A
  // as missed would contradict the cause shown elsewhere.
  return (question.slips ?? [])
    .map((slip) => ({ name: slip[1], hit: slip === usual && slip[1] === cause, basis: slip[2] }))
    .filter(({ name, hit }) => hit || name !== cause)
}

export function attemptDetailOf(studentId: string, attemptId: string): AttemptDetail {
  const attempt = findAttempt(studentId, attemptId)
  const { questionId, submission, result } = attempt
  const { answer, reasoning = '', verification = '', reviewAttempts = [], answerChanges } = submission
  const { helpViewed, reviewSkipped, reasoningChanges, waitSeconds, reasoningPromptShown } = submission
  const { evidenceStatus, answerDispute, reviewEval, relatedDeltas, theoremDeltas, masteryDelta } = result
  // Taken out here so that neither `slips` nor `points` travels with the question in the detail.
  const { slips, points, ...question } = findQuestion(questionId)
  // Two old records keep their older shapes: one has no question at all, where the day list shows
  // it with empty fields, and the other has its answer changes as bare values.
  const { withoutSnapshot, withPlainChanges } = oldRecords()
  // The score before the answer is not read from the record but worked back: a new score of 66
  // with a delta of 2.5 gives 63.5. Evidence that is not `applied` has no score impact.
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
    aiAnalysis: result,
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
