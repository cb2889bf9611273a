// Questions whose figures are drawn when they are asked. Serving one keeps it; whoever offers one calls `keepDrawing`.
import { fnv1a } from '#domain/hash.ts'
import { drawnQuestion } from '#seed/questionBank.ts'
import { fingerprintOf, PATTERNS, STEPS } from '#seed/questions/pattern.ts'
import { dice } from '#seed/random.ts'
import { judgeAnswer } from './judge.ts'
import { type Question, questionSupply, sameAs } from './questions.ts'

/** So many drawings of a step are tried for one that a pupil hasn't met yet. */
const TRIES = 60

/** Whether no usual mistake leads to the right result. */
export const isFair = (question: Question): boolean =>
  !question.slips?.some(([given]) => judgeAnswer(question, given).score === 1)

/** The same with other figures: some that are new to the pupil, of the nearest step that still has any. */
export function drawAnew(studentId: string, question: Question, near: number): Question {
  const pattern = PATTERNS.find(({ id }) => fingerprintOf(id) === sameAs(question))
  if (!pattern) return question
  const { timesOf, timesDrawn } = questionSupply(studentId)
  const roll = dice(fnv1a(`${studentId} ${pattern.id} ${timesOf(question)}`))
  let leastKnown: Question | undefined
  for (const step of STEPS.toSorted((one, other) => Math.abs(one - near) - Math.abs(other - near))) {
    for (let turn = 0; turn < TRIES; turn++) {
      const drawn = drawnQuestion(pattern, step, pattern.draw(roll, step))
      if ((leastKnown && timesDrawn(drawn) >= timesDrawn(leastKnown)) || !isFair(drawn)) continue
      leastKnown = drawn
      if (!timesDrawn(drawn)) return drawn
    }
  }
  return leastKnown ?? question
}
