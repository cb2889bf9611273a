import { questionSupply, questionsOfNode } from '../questionSupply.ts'
import type { Area } from '../service.ts'

const STEPS = ['guess', 'conditions', 'proof', 'example', 'apply', 'archive']
const STEP_LABELS = ['猜一猜', '精读条件', '证明拆解', '正例反例', '分层应用', '错题自查']

const theorems: Area = ({ app, store, person }) => {
  app.post<{ Params: { id: string }; Body: { stepKey?: string } }>(
    '/students/:id/theorem-practice/:theoremId',
    async (request) => {
      person(request)
      const index = STEPS.indexOf(request.body?.stepKey ?? '')
      return {
        question: await questionSupply(store, request.params.id).make(questionsOfNode('node-math-isosceles')),
        hint: '先找出哪两条边相等，再说它们所对的角。',
        origin: { stem: '等腰三角形的性质' },
        step: index < 0 ? undefined : { index, total: STEPS.length, label: STEP_LABELS[index] },
      }
    },
  )
}

export default theorems
