// Questions whose figures are drawn when they are asked. Serving one keeps it; whoever offers one calls `keepDrawing`.
import { fnv1a } from '#domain/hash.ts'
import { drawnQuestion } from '#seed/questionBank.ts'
import { patternWith, STEPS, type Step } from '#seed/questions/pattern.ts'
import { dice } from '#seed/random.ts'
import { attemptsOf, isWrong } from './attempts.ts'
import { onDay } from './days.ts'
import { judgeAnswer } from './judge.ts'
import { courseOf } from './learnedLine.ts'
import { findPupil } from './pupils.ts'
import { exactly, findQuestion, type Question, questionSupply, sameAs } from './questions.ts'
import { placeOfTerm } from './textbook.ts'

/** So many drawings of a step are tried for one that a pupil hasn't met yet. */
const TRIES = 60

/** Whether no usual mistake leads to the right result. */
export const isFair = (question: Question): boolean =>
  !question.slips?.some(([given]) => judgeAnswer(question, given).score === 1)

const patternOf = (question: Question) => patternWith(sameAs(question))

/** Whether it is a row of a list: its other rows are other questions, not the same one with other figures. */
export const isRow = (question: Question): boolean => {
  const pattern = patternOf(question)
  return pattern !== undefined && !pattern.proves
}

/** The steps of a pattern that the pupil was taught. Any other question is taught as a whole or not yet. */
export function stepsTaught(studentId: string, question: Question): Step[] {
  const since = question.drawing ? patternOf(question)?.since : question.since && STEPS.map(() => question.since!)
  if (!since) return [...STEPS]
  const { units, place } = courseOf(findPupil(studentId), question.subject)
  const { grade, volume } = units[place]
  return STEPS.filter((step) => placeOfTerm(since[step]) <= 2 * (grade - 1) + volume.term)
}

/** The same with other figures: some that are new to the pupil, of the nearest step that still has any. */
export function drawAnew(studentId: string, question: Question, near: number): Question {
  const pattern = patternOf(question)
  if (!pattern) return question
  const { timesOf, timesDrawn } = questionSupply(studentId)
  const roll = dice(fnv1a(`${studentId} ${pattern.id} ${timesOf(question)}`))
  const wrongToday = attemptsOf(studentId, onDay()).filter(isWrong)
  const missedToday = wrongToday.map(({ questionId }) => exactly(findQuestion(questionId)))
  let leastKnown: Question | undefined
  for (const step of stepsTaught(studentId, question).sort(
    (one, other) => Math.abs(one - near) - Math.abs(other - near),
  )) {
    for (let turn = 0; turn < TRIES; turn++) {
      const drawn = drawnQuestion(pattern, step, pattern.draw(roll, step))
      if (leastKnown && timesDrawn(drawn) >= timesDrawn(leastKnown)) continue
      if (missedToday.includes(exactly(drawn)) || !isFair(drawn)) continue
      leastKnown = drawn
      if (!timesDrawn(drawn)) return drawn
    }
  }
  return leastKnown ?? question
}
