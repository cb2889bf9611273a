/*
 * Opens a tutoring session for a pupil, follows it, moves it to another node and ends it. The
 * `_id` of the session that comes back is what the later calls take. Since creating may hand back
 * a session that is already open, a caller can't assume that it starts empty.
 */
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import type { RequirementScope } from './practiceApi.ts'
import { joinQuery } from './query.ts'

export type TutorSession = {
  _id: string
  scope?: RequirementScope | null
  knowledgeNodeId?: string
  nodeName?: string
  startTime?: string
  messageCount?: number
}

export type SessionProgress = {
  nodeId?: string
  nodeName?: string
  improveThresholdHit?: boolean
  masteryFull?: boolean
  /** 0 to 100, as is the one below. */
  currentMastery?: number
  startMastery?: number
}

export type RecommendedNode = { nodeId: string; name: string; masteryScore?: number; confidence?: number }

export const tutorSessionsApi = {
  /** May answer with the open session of the same anchor. */
  create: (
    studentId: string,
    topic: string,
    knowledgeNodeId: string | null,
    requirementScope?: RequirementScope | null,
  ) =>
    post<TutorSession>(path`/sessions`, {
      studentId,
      topic,
      knowledgeNodeId,
      requirementScope: requirementScope ?? null,
    }),
  recommend: (studentId: string) => getList<RecommendedNode>(path`/sessions/recommend?studentId=${studentId}`),
  progress: (sessionId: string) => get<SessionProgress>(path`/sessions/${sessionId}/progress`),
  switchNode: (sessionId: string, nextNodeId: string, nextTopic: string) =>
    post<unknown>(path`/sessions/${sessionId}/switch`, { nextNodeId, nextTopic }),
  end: (sessionId: string) => post(path`/sessions/${sessionId}/end`),
  // Typed as unknown, so the caller has to check the shape before reading any message.
  messages: (sessionId: string) => get<unknown>(path`/sessions/${sessionId}/messages`),
  // Null, undefined and an empty node id all stop at the `&&`, so the query never carries the text
  // `knowledgeNodeId=null` and names the pupil alone.
  active: (studentId: string, knowledgeNodeId?: string | null) =>
    getList<TutorSession>(
      path`/sessions/active${joinQuery(param`studentId=${studentId}`, knowledgeNodeId && param`knowledgeNodeId=${knowledgeNodeId}`)}`,
    ),
}
