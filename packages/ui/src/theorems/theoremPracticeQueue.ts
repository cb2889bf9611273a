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

export const theoremPracticeKey = (studentId: string | null | undefined): string =>
  `vellora:thm:v1:${studentId?.trim() || 'anon'}:practice`

const isTicket = (stored: unknown): stored is TheoremPracticeTicket => {
  const { theoremId, stepKey, startedAt } = (stored ?? {}) as Partial<TheoremPracticeTicket>
  return typeof theoremId === 'string' && typeof stepKey === 'string' && Number.isFinite(startedAt)
}

/** Notes on the ticket of this theorem how its practice went; the first judgement stays. */
export function markTheoremPracticeJudged(
  studentId: string | null | undefined,
  perfect: boolean,
  theoremId: string,
): void {
  const key = theoremPracticeKey(studentId)
  const ticket = webStorage.getJson(key)
  if (!isTicket(ticket) || ticket.theoremId !== theoremId || ticket.judgedAt !== undefined) return
  webStorage.setJson(key, { ...ticket, judgedAt: Date.now(), perfect })
}
