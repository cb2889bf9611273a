import type { theoremPracticeApi } from '#api/theoremPracticeApi.ts'
import { theoremStepsOfLevel } from '#domain/theorems.ts'
import { attemptsTo } from '#model/practice/attempts.ts'
import { addQuestion, type Question, questionSupply } from '#model/practice/questions.ts'
import { theoremQuestions } from '#model/practice/theoremQuestions.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { countTowardsGoals } from '#model/work/goals/trainingGoals.ts'
import { findTheorem } from '#page/theorems/theoremCatalogue.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { leastOf } from '#server/sums.ts'

/**
 * The least answered question that nobody found faulty. One whose solution was read today gives way to whatever else the
 * theorem's card has.
 */
function chooseFrom(studentId: string, { own, others }: ReturnType<typeof theoremQuestions>): Question {
  const supply = questionSupply(studentId)
  const question = leastOf(
    [...own, ...others].filter((each) => supply.openForms(each).length),
    (each) => {
      const given = attemptsTo(studentId, each)
      return [Number(given.at(-1)?.day === today()), Number(!own.includes(each)), given.length]
    },
  )
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这条定理的题目都报过错了，请先练别的定理')
  return addQuestion(question)
}

answer<typeof theoremPracticeApi.practice, { stepKey?: string; drillIndex?: number }>(
  'POST /students/:id/theorem-practice/:theoremId',
  { drillIndex: 'number' },
  ({ pupil, params, body }) => {
    const theorem = findTheorem(params.theoremId)
    if (!theorem) throw notFound('定理')
    const steps = theoremStepsOfLevel(theorem.level)
    const index = steps.findIndex(({ key }) => key === body.stepKey)
    const question = chooseFrom(pupil._id, theoremQuestions(theorem, steps[index]?.key, body.drillIndex))
    return {
      question: questionSupply(pupil._id).serve(question),
      hint: question.keyPoints[0].expectation,
      origin: { stem: theorem.name },
      step: index < 0 ? undefined : { index, total: steps.length, label: steps[index].label },
    }
  },
)

afterAttempt(({ studentId, questionId, seconds }) => {
  if (questionId.startsWith('q-theorem-')) countTowardsGoals(studentId, 'theorems-math', { seconds })
})
