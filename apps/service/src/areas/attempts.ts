/*
 * Takes submitted answers, has them judged and logs them, and sums up study time from that log. A
 * submission is judged with the question, the student's mastery and earlier perfect results;
 * evidence that applies then changes the mastery before the attempt is logged. The log's slice
 * also carries the stream setting, which the info route reports and the control route switches.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { attemptLog, type Submission } from '../attemptLog.ts'
import { badRequest } from '../errors.ts'
import { findQuestion, masteryOf } from '../knowledge.ts'
import { dayAgo, hasHistory } from '../learner.ts'
import type { Area } from '../service.ts'
import type { Store } from '../store.ts'
import { verdictOf } from '../verdict.ts'
import { notePractised } from './examPapers.ts'

/** Minutes of study before the first attempt of the day, so that a new day isn't empty. */
const EARLIER_MINUTES: Record<string, number> = { 数学: 12, 语文: 31, 英语: 8 }

/** The item of the curriculum that a session was opened for. */
function requirementOf(store: Store, sessionId?: string | null) {
  const { list } = store.slice('sessions', (): { list: { _id: string; topic: string; scope: Scope | null }[] } => ({
    list: [],
  }))
  const session = list.find(({ _id }) => _id === sessionId)
  // Without a matching session, or with one that has no reqId in its scope, the answer is judged
  // without a requirement.
  return session?.scope?.reqId ? { reqId: session.scope.reqId, label: session.topic } : undefined
}

interface Scope {
  reqId?: string
}

const attempts: Area = ({ app, store, person }) => {
  const slice = attemptLog(store)

  app.post<{ Body: Submission }>('/attempts', async (request) => {
    person(request)
    const submission = request.body
    const { studentId, questionId, answer, sessionId } = submission
    if (!answer?.trim()) throw badRequest('请先填写答案')
    const question = findQuestion(questionId)
    // A question may list several knowledge points; the first one alone has its mastery read and
    // changed here.
    const nodeId = question.knowledgePointIds[0] ?? ''
    const mastery = masteryOf(store, studentId)
    // Gathered before the new attempt is pushed, so perfectBefore doesn't count the present one.
    const own = slice.list.filter((entry) => entry.submission.studentId === studentId)
    const result = verdictOf({
      question,
      submission,
      mastery: mastery[nodeId],
      requirement: requirementOf(store, sessionId),
      perfectBefore: own.filter((entry) => entry.result.isPerfect).length,
    })
    if (result.evidenceStatus === 'applied') {
      // With no earlier record, the first applied answer gives confidence 0.2 + 0.05 = 0.25 and a
      // count of 1; confidence stops at 1.
      const { confidence = 0.2, evidenceCount = 0 } = mastery[nodeId] ?? {}
      mastery[nodeId] = {
        score: result.newMasteryScore,
        assessed: true,
        confidence: Math.min(1, confidence + 0.05),
        evidenceCount: evidenceCount + 1,
        lastEvidenceAt: new Date().toISOString(),
      }
    }
    notePractised(store, questionId)
    // Attempts whose evidence wasn't applied are logged too, so their time counts as study.
    slice.list.push({ attemptId: result.attemptId, createdAt: new Date().toISOString(), submission, result })
    store.touch()
    // The state is already updated by now; the half second delays just the reply.
    await wait(500)
    return result
  })

  app.get('/students/:id/analysis/info', async (request) => {
    person(request)
    return { model: 'deepseek-v4-flash', maxWaitMs: 30_000, stream: slice.stream }
  })

  /** Study time by subject, counted from the answers that were sent. */
  app.get<{ Params: { id: string }; Querystring: { from: string; to: string } }>(
    '/students/:id/behavior/subject-time',
    async (request) => {
      person(request)
      const { from, to } = request.query
      const earlier = hasHistory(request.params.id) && from <= dayAgo(0) ? EARLIER_MINUTES : {}
      const seconds = new Map(Object.entries(earlier).map(([subject, minutes]) => [subject, minutes * 60]))
      for (const { createdAt, submission } of slice.list) {
        // Days are counted in UTC+8: an answer at 17:30 UTC on 1 May becomes 01:30 on 2 May and
        // belongs to the second.
        const day = new Date(Date.parse(createdAt) + 8 * 3_600_000).toISOString().slice(0, 10)
        // Dates written as YYYY-MM-DD sort as text, so plain comparison works, and both ends of
        // the range are included.
        if (submission.studentId !== request.params.id || day < from || day > to) continue
        const { subject } = findQuestion(submission.questionId)
        // Each attempt is rounded by itself, 90,400 ms to 90 seconds; one without a duration adds
        // 0 but still makes its subject appear.
        seconds.set(subject, (seconds.get(subject) ?? 0) + Math.round((submission.durationMs ?? 0) / 1000))
      }
      return { subjects: [...seconds].map(([subject, activeStudySeconds]) => ({ subject, activeStudySeconds })) }
    },
  )

  /** For trials: all that was submitted, and the way the analysis arrives. */
  app.get('/_control/attempts', async () => slice)
  app.put<{ Body: { stream: boolean } }>('/_control/attempts', async (request) => {
    slice.stream = request.body.stream
    return slice
  })
}

export default attempts
