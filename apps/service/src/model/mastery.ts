/*
 * Works out from a pupil's stored attempts how well a requirement is mastered, and counts attempts
 * by mode; nothing is kept here, so each call reads the attempts afresh.
 */
import type { CapabilityNode } from '#api/capabilityApi.ts'
import { clamp } from '#domain/numbers.ts'
import { attemptsOf, masteryChangeOf, tally } from './attempts.ts'
import { pointOf } from './contentNodes.ts'
import { groupsOf, rounded, sumOf } from './sums.ts'

export type Mastery = NonNullable<CapabilityNode['mastery']>

/** Where a mastery stands before its first evidence. */
export const FIRST_MASTERY = 50

/** Nothing as long as no answer has counted. */
export function masteryOf(studentId: string, reqId: string | undefined): Mastery | undefined {
  const evidence = attemptsOf(studentId).filter(
    (attempt) => attempt.reqId === reqId && attempt.result.evidenceStatus === 'applied',
  )
  if (!evidence.length) return undefined
  // The sum is clamped once, at the end: changes of +60 and -20 give 90, not 80. Confidence grows
  // with the count alone, 2 answers giving 0.2 and 8 giving 0.5. The last entry counts as the
  // latest, which needs attempts listed oldest first.
  return {
    score: clamp(rounded(FIRST_MASTERY + sumOf(evidence, masteryChangeOf)), 0, 100),
    assessed: true,
    confidence: rounded(evidence.length / (evidence.length + 8), 2),
    evidenceCount: evidence.length,
    lastEvidenceAt: evidence.at(-1)!.createdAt,
  }
}

export const nodeMasteryOf = (studentId: string, nodeId: string | null | undefined): Mastery | undefined =>
  masteryOf(studentId, pointOf(nodeId)?.reqId)

/** Answers and perfect answers by way of examining. */
export function modeStatsOf(studentId: string): Record<string, { attempts: number; perfect: number }> {
  // Attempts without a mode are dropped, or they would form a group of their own.
  const examined = attemptsOf(studentId).filter(({ modeId }) => modeId)
  return Object.fromEntries(
    groupsOf(examined, ({ modeId }) => modeId).map(([modeId, attempts]) => [
      modeId,
      { attempts: attempts.length, perfect: tally(attempts).perfect },
    ]),
  )
}
