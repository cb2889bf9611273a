import { KNOWLEDGE } from '../knowledge.ts'
import type { Area } from '../service.ts'

const TASKS: [nodeId: string, minutes: number][] = [
  ['node-math-extremum', 15],
  ['node-math-factor', 15],
  ['node-chinese-sentence', 30],
  ['node-english-borrow', 20],
]

const plans: Area = ({ app, person }) => {
  app.get('/students/:id/plans', async (request) => {
    person(request)
    const tasks = TASKS.map(([knowledgeNodeId, durationMinutes]) => {
      const node = KNOWLEDGE.find(({ id }) => id === knowledgeNodeId)
      return { kind: 'knowledge', subject: node?.subject, content: node?.name, durationMinutes, knowledgeNodeId }
    })
    return { tasks, revision: 1 }
  })
}

export default plans
