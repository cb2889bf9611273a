import type { theoremPracticeApi } from '#api/theoremPracticeApi.ts'
import { questionSupply, questionsOfNode } from '#model/questions.ts'
import { answer } from '#server/answer.ts'

const STEPS = ['guess', 'conditions', 'proof', 'example', 'apply', 'archive']
const STEP_LABELS = ['猜一猜', '精读条件', '证明拆解', '正例反例', '分层应用', '错题自查']

answer<typeof theoremPracticeApi.practice, { stepKey?: string }>(
  'POST /students/:id/theorem-practice/:theoremId',
  async ({ pupil, body }) => {
    const index = STEPS.indexOf(body.stepKey ?? '')
    return {
      question: await questionSupply(pupil._id).make(questionsOfNode('node-math-isosceles')),
      hint: '先找出哪两条边相等，再说它们所对的角。',
      origin: { stem: '等腰三角形的性质' },
      step: index < 0 ? undefined : { index, total: STEPS.length, label: STEP_LABELS[index] },
    }
  },
)
