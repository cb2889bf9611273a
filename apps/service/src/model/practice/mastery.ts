import type { CapabilityNode } from '#api/capabilityApi.ts'
import { groupBy } from '#domain/lists.ts'
import { clamp } from '#domain/numbers.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { groupsOf, rounded, sumOf } from '#server/sums.ts'
import { type Attempt, attemptsAt, attemptsOf, masteryChangeOf, tally } from './attempts.ts'

export type Mastery = NonNullable<CapabilityNode['mastery']>

/** Where a mastery stands before its first evidence. */
export const FIRST_MASTERY = 50

/** Nothing as long as no answer has counted. */
function masteryFrom(attempts: Attempt[]): Mastery | undefined {
  const evidence = attempts.filter(({ result }) => result.evidenceStatus === 'applied')
  if (!evidence.length) return undefined
  return {
    score: clamp(rounded(FIRST_MASTERY + sumOf(evidence, masteryChangeOf)), 0, 100),
    assessed: true,
    confidence: rounded(evidence.length / (evidence.length + 8), 2),
    evidenceCount: evidence.length,
    lastEvidenceAt: evidence.at(-1)!.createdAt,
  }
}

export const masteryOf = (studentId: string, reqId: string | undefined): Mastery | undefined =>
  masteryFrom(attemptsAt(studentId, reqId))

/** Those of all requirements, for whatever asks for many. */
export const masteriesOf = (studentId: string): Map<string, Mastery> =>
  new Map(
    [...groupBy(attemptsOf(studentId), ({ reqId }) => reqId)].flatMap(([reqId, attempts]) => {
      const mastery = masteryFrom(attempts)
      return mastery ? [[reqId, mastery]] : []
    }),
  )

export const nodeMasteryOf = (studentId: string, nodeId: string | null | undefined): Mastery | undefined =>
  masteryOf(studentId, pointOf(nodeId)?.reqId)

/** Answers and perfect answers by way of examining. */
export function modeStatsOf(studentId: string): Record<string, { attempts: number; perfect: number }> {
  const examined = attemptsOf(studentId).filter(({ modeId }) => modeId)
  return Object.fromEntries(
    groupsOf(examined, ({ modeId }) => modeId).map(([modeId, attempts]) => [
      modeId,
      { attempts: attempts.length, perfect: tally(attempts).perfect },
    ]),
  )
}
