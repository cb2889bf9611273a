/*
 * Keeps tutoring sessions in a slice of the store, from opening to end, and recommends the nodes
 * with the lowest mastery. A session without an end time is running, and opening one with the same
 * anchor returns it again. Mastery is read afresh on each request; only the score at the opening
 * is kept with the session, so that progress can be measured against it. Handlers that change the
 * list call store.touch() afterwards.
 */
import { randomUUID } from 'node:crypto'
import { notFound } from '../errors.ts'
import { KNOWLEDGE, masteryOf, nodeName } from '../knowledge.ts'
import type { Area } from '../service.ts'

interface TutorSession {
  _id: string
  studentId: string
  topic: string
  knowledgeNodeId?: string
  scope: object | null
  startTime: string
  startMastery?: number
  ended?: string
}

const sessions: Area = ({ app, store, person }) => {
  const slice = store.slice('sessions', (): { list: TutorSession[] } => ({ list: [] }))
  const open = (studentId: unknown) => slice.list.filter((entry) => entry.studentId === studentId && !entry.ended)
  const find = (id: string): TutorSession => {
    const session = slice.list.find(({ _id }) => _id === id)
    if (!session) throw notFound('学习会话')
    return session
  }

  app.post<{
    Body: { studentId: string; topic: string; knowledgeNodeId?: string; requirementScope: object | null }
  }>('/sessions', async (request) => {
    person(request)
    const { studentId, topic, knowledgeNodeId, requirementScope: scope } = request.body
    // Scopes from two requests are different objects, so they are compared as JSON text, in which
    // the order of keys matters. An empty node id equals a missing one. The topic plays no part:
    // another topic on the same anchor gets the running session.
    const anchor = JSON.stringify([knowledgeNodeId || null, scope])
    const running = open(studentId).find(
      (entry) => JSON.stringify([entry.knowledgeNodeId || null, entry.scope]) === anchor,
    )
    if (running) return running
    const startMastery = masteryOf(store, studentId)[knowledgeNodeId ?? '']?.score ?? 0
    const startTime = new Date().toISOString()
    const session = { _id: randomUUID(), studentId, topic, knowledgeNodeId, scope, startTime, startMastery }
    slice.list.push(session)
    store.touch()
    return session
  })

  app.get<{ Querystring: { studentId?: string; knowledgeNodeId?: string } }>('/sessions/active', async (request) => {
    person(request)
    const { studentId, knowledgeNodeId } = request.query
    return open(studentId)
      .filter((entry) => !knowledgeNodeId || entry.knowledgeNodeId === knowledgeNodeId)
      .map((entry) => ({ ...entry, nodeName: nodeName(entry.knowledgeNodeId ?? '') }))
  })

  app.get<{ Querystring: { studentId?: string } }>('/sessions/recommend', async (request) => {
    person(request)
    const mastery = masteryOf(store, request.query.studentId ?? '')
    return KNOWLEDGE.flatMap(({ id, name }) => {
      const { score, confidence } = mastery[id] ?? {}
      // Tests for undefined, not for falsiness: a score of 0 stays in and sorts to the front,
      // while nodes without a score drop out.
      return score === undefined ? [] : [{ nodeId: id, name, masteryScore: score, confidence }]
    })
      .sort((one, other) => one.masteryScore - other.masteryScore)
      .slice(0, 10)
  })

  app.get<{ Params: { id: string } }>('/sessions/:id/progress', async (request) => {
    person(request)
    const { studentId, knowledgeNodeId: nodeId = '', startMastery = 0 } = find(request.params.id)
    const score = masteryOf(store, studentId)[nodeId]?.score ?? 0
    // From a start of 40, a score of 61 hits the threshold and 60 does not; any score above 90
    // hits it whatever the start.
    return {
      nodeId,
      nodeName: nodeName(nodeId),
      currentMastery: score,
      startMastery,
      improveThresholdHit: score > 90 || score - startMastery > 20,
      masteryFull: score >= 100,
    }
  })

  app.post<{ Params: { id: string } }>('/sessions/:id/end', async (request) => {
    person(request)
    // A second end keeps the first time.
    find(request.params.id).ended ??= new Date().toISOString()
    store.touch()
    return {}
  })

  /** For trials: all that was stored. */
  app.get('/_control/sessions', async () => slice)
}

export default sessions
