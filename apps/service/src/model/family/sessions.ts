import type { TutorSession } from '#api/tutorSessionsApi.ts'
import { slice } from '#server/store.ts'

/** A sitting at one knowledge point or one part of the curriculum. */
export interface Session extends TutorSession {
  studentId: string
  topic: string
  startMastery: number
  ended?: string
}

export const sessions = slice('sessions', 1, (): Session[] => [])
