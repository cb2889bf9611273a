/*
 * Answers a pupil's capability tree in two shapes: with view=dimension, the dimensions worked out
 * from the id and the number of logged answers; otherwise the knowledge nodes, joined by node id
 * with the pupil's mastery.
 */
import { attemptLog } from '../attemptLog.ts'
import { KNOWLEDGE, masteryOf } from '../knowledge.ts'
import { dimensionsOf } from '../learner.ts'
import type { Area } from '../service.ts'

const capability: Area = ({ app, store, person }) => {
  app.get<{ Params: { id: string }; Querystring: { view?: string } }>(
    '/students/:id/capability/tree',
    async (request) => {
      person(request)
      const { id } = request.params
      if (request.query.view === 'dimension') {
        const answers = attemptLog(store).list.filter(({ submission }) => submission.studentId === id)
        return { dimensions: dimensionsOf(id, answers.length) }
      }
      const mastery = masteryOf(store, id)
      return { nodes: KNOWLEDGE.map((node) => ({ ...node, mastery: mastery[node.id] })) }
    },
  )
}

export default capability
