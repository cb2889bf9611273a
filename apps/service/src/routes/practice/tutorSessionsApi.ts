import { randomUUID } from 'node:crypto'
import type { RequirementScope } from '#api/practiceApi.ts'
import type { tutorSessionsApi } from '#api/tutorSessionsApi.ts'
import { type Session, sessions } from '#model/family/sessions.ts'
import { FIRST_MASTERY, masteryOf } from '#model/practice/mastery.ts'
import { openPoints, pointOf } from '#model/school/contentNodes.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { answer, type Call, control } from '#server/answer.ts'
import { dayOf, now } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { rounded } from '#server/sums.ts'

type Anchor = Pick<Session, 'studentId' | 'knowledgeNodeId' | 'scope'>

const openSessionsOf = (studentId: string) =>
  sessions().filter((entry) => entry.studentId === studentId && !entry.ended)
const keyOf = ({ knowledgeNodeId, scope }: Anchor) => JSON.stringify([knowledgeNodeId, scope])
const scoreOf = ({ studentId, knowledgeNodeId, scope }: Anchor) =>
  masteryOf(studentId, scope?.reqId ?? pointOf(knowledgeNodeId)?.reqId)?.score ?? FIRST_MASTERY

function sessionOf({ params, checkPupil }: Call): Session {
  const session = sessions().find(({ _id }) => _id === params.sessionId)
  if (!session) throw notFound('学习会话')
  checkPupil(session.studentId)
  return session
}

answer<
  typeof tutorSessionsApi.create,
  { topic: string; knowledgeNodeId: string | null; requirementScope: RequirementScope | null }
>(
  'POST /sessions',
  { 'requirementScope?': { grade: 'number' } },
  ({ pupil, body: { topic, knowledgeNodeId, requirementScope: scope } }) => {
    const anchor = { studentId: pupil._id, knowledgeNodeId: knowledgeNodeId || undefined, scope }
    const running = openSessionsOf(pupil._id).find((entry) => keyOf(entry) === keyOf(anchor))
    if (running) {
      // The list stays in the order in which the sittings were last taken up.
      sessions().push(...sessions().splice(sessions().indexOf(running), 1))
      return running
    }
    // A plan's topic is a sentence: 练习课标要求「…」.
    const nodeName = pointOf(knowledgeNodeId)?.name ?? findRequirement(scope?.reqId)?.name ?? topic
    const session = { _id: randomUUID(), ...anchor, topic, nodeName, startTime: now(), startMastery: scoreOf(anchor) }
    sessions().push(session)
    return session
  },
)

/** Whoever takes up a sitting on another day begins it anew. */
afterAttempt(({ studentId, day, createdAt, submission, result }) => {
  const session = sessions().find((entry) => entry._id === submission.sessionId && entry.studentId === studentId)
  if (!session?.startTime || dayOf(session.startTime) === day) return
  session.startTime = createdAt
  session.startMastery = rounded(scoreOf(session) - result.masteryDelta)
})

answer<typeof tutorSessionsApi.active>('GET /sessions/active', ({ pupil, query: { knowledgeNodeId } }) =>
  openSessionsOf(pupil._id)
    .filter((entry) => !knowledgeNodeId || entry.knowledgeNodeId === knowledgeNodeId)
    .toReversed(),
)

answer<typeof tutorSessionsApi.recommend>('GET /sessions/recommend', ({ pupil }) =>
  openPoints()
    .flatMap(({ id: nodeId, name, reqId }) => {
      const mastery = masteryOf(pupil._id, reqId)
      return mastery ? [{ nodeId, name, masteryScore: mastery.score, confidence: mastery.confidence }] : []
    })
    .sort((one, other) => one.masteryScore - other.masteryScore)
    .slice(0, 10),
)

answer<typeof tutorSessionsApi.progress>('GET /sessions/:sessionId/progress', (call) => {
  const session = sessionOf(call)
  const { knowledgeNodeId: nodeId, nodeName, startMastery } = session
  const currentMastery = scoreOf(session)
  return {
    nodeId,
    nodeName,
    currentMastery,
    startMastery,
    improveThresholdHit: currentMastery > 90 || currentMastery - startMastery > 20,
    masteryFull: currentMastery >= 100,
  }
})

answer<typeof tutorSessionsApi.end>('POST /sessions/:sessionId/end', (call) => {
  sessionOf(call).ended ??= now()
})

control('GET /sessions', () => ({ list: sessions() }))
