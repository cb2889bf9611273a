// Questions whose figures are drawn when they are asked. Serving one keeps it; whoever offers one calls `keepDrawing`.
import { fnv1a } from '#domain/hash.ts'
import { findPupil } from '#model/family/pupils.ts'
import { judgeAnswer } from '#model/judge/judge.ts'
import { termsTaught } from '#model/school/learnedLine.ts'
import { placeOfTerm } from '#model/school/textbook.ts'
import { drawnQuestion, isAmbiguous, stepOf } from '#seed/questionBank.ts'
import { patternWith, STEPS, type Step } from '#seed/questions/pattern.ts'
import { onDay } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { leastOf } from '#server/sums.ts'
import { attemptsOf, isWrong } from './attempts.ts'
import { exactly, findQuestion, type Question, questionSupply, sameAs } from './questions.ts'

/** So many drawings of a step are tried for one that a pupil hasn't met yet. */
const TRIES = 60

/** Whether no usual mistake leads to the right result, nor two of them to the same wrong one. */
const isFair = (question: Question): boolean =>
  !isAmbiguous(question) && !question.slips?.some(([given]) => judgeAnswer(question, given).score === 1)

const patternOf = (question: Question) => patternWith(sameAs(question))

/** The steps of a pattern that the pupil was taught. Any other question is taught as a whole or not yet. */
export function stepsTaught(studentId: string, question: Question): Step[] {
  const since = patternOf(question)?.since ?? (question.since && STEPS.map(() => question.since!))
  if (!since) return [...STEPS]
  const taught = termsTaught(findPupil(studentId), question.subject)
  // A term begins with what is easy, and comes to what is demanding in its second half.
  const opensAt = (step: Step) => Math.max(placeOfTerm(since[step]), Math.floor(placeOfTerm(since[step])) + step / 4)
  return STEPS.filter((step) => opensAt(step) <= taught)
}

/** The same with other figures: some that are new to the pupil, of the nearest step that still has any. */
export function drawAnew(studentId: string, question: Question, near: number): Question {
  const pattern = patternOf(question)
  if (!pattern) return question
  const { timesOf, lastGiven, openForms } = questionSupply(studentId)
  const wrongToday = attemptsOf(studentId, onDay()).filter(isWrong)
  const missedToday = wrongToday.map(({ questionId }) => exactly(findQuestion(questionId)))
  const isMissedToday = (drawn: Question) => missedToday.includes(exactly(drawn))
  const stepsOff = (step: number) => Math.abs(step - near)
  const taught = stepsTaught(studentId, question)
  if (pattern.rows) {
    const isUnfit = (row: Question) => isMissedToday(row) || !taught.some((step) => step === stepOf(row))
    const orderOf = (row: Question) => [Number(isUnfit(row)), lastGiven(row), stepsOff(stepOf(row))]
    return leastOf(openForms(question), orderOf) ?? question
  }
  const roll = dice(fnv1a(`${studentId} ${pattern.id} ${timesOf(question)}`))
  let leastKnown: Question | undefined
  for (const step of taught.sort((one, other) => stepsOff(one) - stepsOff(other))) {
    for (let turn = 0; turn < TRIES; turn++) {
      const drawn = drawnQuestion(pattern, step, pattern.draw(roll, step))
      if (leastKnown && lastGiven(drawn) >= lastGiven(leastKnown)) continue
      if (isMissedToday(drawn) || !isFair(drawn)) continue
      leastKnown = drawn
      if (lastGiven(drawn) < 0) return drawn
    }
  }
  return leastKnown ?? question
}
