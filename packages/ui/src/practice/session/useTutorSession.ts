import { useEffect, useEffectEvent, useRef } from 'react'
import { syncScopeKey } from '#capability/syncScope.ts'
import type { RequirementScope } from '#service/api/practiceApi.ts'
import { type TutorSession, tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import type { SessionQuery } from './sessionQuery.ts'

/** The backend's session that a visit's answers belong to. It is made with the first answer, or an open one goes on. */
export function useTutorSession(studentId: string, { anchor, nodeId }: SessionQuery) {
  const known = useRef<string | null>(null)

  const resumeOpen = useEffectEvent(() => {
    if (anchor?.kind !== 'node') return
    findOpen(nodeId).then((id) => {
      known.current ??= id
    })
  })
  useEffect(() => resumeOpen(), [])

  const findOpen = (ofNode: string | null, fits: (session: TutorSession) => boolean = () => true) =>
    tutorSessionsApi
      .active(studentId, ofNode)
      .then((sessions) => sessions?.find(fits)?._id ?? null)
      .catch(() => null)

  return {
    /** Null when the visit has nothing that a session could be about, or when the backend gives none. */
    async ensureTutorSession(topic: string, scope: RequirementScope | null): Promise<string | null> {
      if (known.current || (!nodeId && !scope)) return known.current
      try {
        known.current = (await tutorSessionsApi.create(studentId, topic, nodeId ?? '', scope))._id
      } catch (error) {
        console.error('[会话] 创建/复用会话失败:', error)
      }
      return known.current
    },
    /** Ends the session; one that an earlier visit left open is looked for. Never fails. */
    async end(): Promise<void> {
      let id = known.current
      if (!id && nodeId) id = await findOpen(nodeId)
      if (!id && anchor?.kind === 'scope') {
        const key = syncScopeKey(anchor.scope)
        id = await findOpen(null, (session) => syncScopeKey(session.scope) === key)
      }
      if (id) await tutorSessionsApi.end(id).catch(() => {})
    },
    /** Ends the session if this visit has one, without waiting for the answer. */
    endKnown(): void {
      if (known.current) tutorSessionsApi.end(known.current).catch(() => {})
    },
  }
}

export type VisitSession = ReturnType<typeof useTutorSession>
