import { attemptsOf } from '#model/practice/attempts.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { slice } from '#server/store.ts'

/** Two of the first answers stand for what earlier versions stored: no question, and changes without their times. */
export const oldRecords = slice('oldRecords', 1, () => {
  const right = attemptsOf(PRACTISED_PUPIL).filter(({ result }) => result.isCorrect)
  return {
    withoutSnapshot: right.find(({ submission }) => !submission.answerChanges)?.id,
    withPlainChanges: right.find(({ submission }) => submission.answerChanges)?.id,
  }
})
