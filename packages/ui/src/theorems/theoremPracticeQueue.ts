import { isPlainObject } from '#domain/values.ts'
import { ownerOf, type PupilId } from '#kit/data/progressCopy.ts'
import { webStorage } from '#service/store.ts'

/** A practice begun on the theorem page that waits for its answer to be judged; a pupil has at most one. */
export interface TheoremPracticeTicket {
  theoremId: string
  /** Empty for a review. */
  stepKey: string
  stepIndex: number
  /** In milliseconds, as is `judgedAt`. */
  startedAt: number
  judgedAt?: number
  perfect?: boolean
}

const TICKET_LIFE_MS = 6 * 3_600_000

export const theoremPracticeKey = (studentId: PupilId): string => `vellora:thm:v1:${ownerOf(studentId)}:practice`

function readTicket(studentId: PupilId): TheoremPracticeTicket | null {
  const stored = webStorage.getJson(theoremPracticeKey(studentId))
  if (!isPlainObject(stored)) return null
  const { theoremId, stepKey, stepIndex, startedAt, judgedAt, perfect } = stored
  if (typeof theoremId !== 'string' || typeof stepKey !== 'string' || !Number.isFinite(startedAt)) return null
  return {
    theoremId,
    stepKey,
    stepIndex: typeof stepIndex === 'number' && stepIndex >= -1 ? Math.floor(stepIndex) : 0,
    startedAt: Number(startedAt),
    ...(typeof judgedAt === 'number' && { judgedAt }),
    ...(typeof perfect === 'boolean' && { perfect }),
  }
}

/** Replaces whatever ticket there was. */
export function beginTheoremPractice(
  studentId: PupilId,
  practice: Pick<TheoremPracticeTicket, 'theoremId' | 'stepKey' | 'stepIndex'>,
): void {
  webStorage.setJson(theoremPracticeKey(studentId), { ...practice, startedAt: Date.now() })
}

/** Notes on the ticket how its practice went; the first judgement stays. With a theorem only when the ticket is for it. */
export function markTheoremPracticeJudged(studentId: PupilId, perfect: boolean, theoremId?: string): void {
  const ticket = readTicket(studentId)
  if (!ticket || ticket.judgedAt !== undefined || (theoremId && theoremId !== ticket.theoremId)) return
  webStorage.setJson(theoremPracticeKey(studentId), { ...ticket, judgedAt: Date.now(), perfect })
}

/** A judged ticket is used up, and counts unless it is too old; one that still waits stays. */
export function takeTheoremPracticeResult(studentId: PupilId, now = Date.now()): TheoremPracticeTicket | null {
  const ticket = readTicket(studentId)
  if (ticket?.judgedAt === undefined) return null
  webStorage.remove(theoremPracticeKey(studentId))
  const age = now - ticket.startedAt
  return age >= 0 && age <= TICKET_LIFE_MS ? ticket : null
}
