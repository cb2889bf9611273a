import type { theoremPracticeApi } from '#api/theoremPracticeApi.ts'
import { theoremStepsOfLevel } from '#domain/theorems.ts'
import { afterAttempt } from '#model/answering.ts'
import { addQuestion, questionSupply } from '#model/questions.ts'
import { theoremQuestion } from '#model/theoremQuestions.ts'
import { countTowardsGoals } from '#model/trainingGoals.ts'
import { findTheorem } from '#page/theorems/theoremCatalogue.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'

answer<typeof theoremPracticeApi.practice, { stepKey?: string; drillIndex?: number }>(
  'POST /students/:id/theorem-practice/:theoremId',
  ({ pupil, params, body }) => {
    const theorem = findTheorem(params.theoremId)
    if (!theorem) throw notFound('定理')
    const steps = theoremStepsOfLevel(theorem.level)
    const index = steps.findIndex(({ key }) => key === body.stepKey)
    const { question, hint } = theoremQuestion(theorem, steps[index]?.key, body.drillIndex)
    return {
      question: questionSupply(pupil._id).serve(addQuestion(question)),
      hint,
      origin: { stem: theorem.name },
      step: index < 0 ? undefined : { index, total: steps.length, label: steps[index].label },
    }
  },
)

afterAttempt(({ studentId, questionId, seconds }) => {
  if (questionId.startsWith('q-theorem-')) countTowardsGoals(studentId, 'theorems-math', { seconds })
})
