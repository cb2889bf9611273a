import type { ActivityRecord, activitiesApi } from '#api/activitiesApi.ts'
import { groupBy } from '#domain/lists.ts'
import { bookedActivitiesOf } from '#model/family/activities.ts'
import { sessions } from '#model/family/sessions.ts'
import { answersOf } from '#model/practice/answers.ts'
import { type Answer, attemptsOf, masteryChangeOf, tally } from '#model/practice/attempts.ts'
import { answer } from '#server/answer.ts'
import { groupsOf, rounded, sumOf } from '#server/sums.ts'

/** The answers of one sitting, and what they did to the mastery. */
function recordsOf(attempts: Answer[]): ActivityRecord[] {
  const { id, createdAt, subject, topic: nodeName } = attempts.at(-1)!
  const { count, correct, correctRate } = tally(attempts)
  const payload = { nodeName, subject, total: count, correct, correctRate: correctRate ?? undefined }
  const answered = { _id: id, type: 'test_attempted', createdAt, count, payload }
  const changes = attempts.filter(masteryChangeOf)
  const last = changes.at(-1)
  if (!last) return [answered]
  const mastery = { masteryDelta: rounded(masteryChangeOf(last)), newMasteryScore: last.result.newMasteryScore }
  const changed = { nodeName, subject, times: changes.length, ...mastery }
  return [answered, { _id: `${id}:mastery`, type: 'mastery_changed', createdAt: last.createdAt, payload: changed }]
}

/** A session may have been left open for days, so that only its answers tell how long the pupil was at it. */
function endedSessionsOf(pupilId: string): ActivityRecord[] {
  const answers = groupBy(attemptsOf(pupilId), ({ submission }) => submission.sessionId)
  return sessions().flatMap(({ _id, studentId, ended, startTime = '', nodeName, messageCount }) => {
    if (studentId !== pupilId || !ended) return []
    const ofSitting = answers.get(_id)?.filter(({ createdAt }) => createdAt >= startTime) ?? []
    const minutes = Math.round(sumOf(ofSitting, ({ seconds }) => seconds) / 60)
    return { _id, type: 'session_ended', createdAt: ended, payload: { nodeName, minutes, messageCount } }
  })
}

answer<typeof activitiesApi.list>('GET /students/:id/activities', ({ pupil: { _id }, query }) => {
  const sittings = groupsOf(answersOf(_id), ({ id, day, reqId }) => (query.group ? day + reqId : id))
  return [
    ...sittings.flatMap(([, attempts]) => recordsOf(attempts)),
    ...endedSessionsOf(_id),
    ...bookedActivitiesOf(_id),
  ]
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))
    .slice(0, Number(query.limit ?? 20))
})
