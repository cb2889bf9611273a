import type { AttemptResult } from '#service/api/attemptsApi.ts'

/** A verdict in which no list is null: the backend sends that for an empty one. */
export function withLists(result: AttemptResult): AttemptResult {
  const { errorAnalysis, skillEvents } = result
  return {
    ...result,
    correctnessKeyPoints: result.correctnessKeyPoints ?? [],
    capabilityDeltas: result.capabilityDeltas ?? [],
    relatedDeltas: result.relatedDeltas ?? [],
    theoremDeltas: result.theoremDeltas ?? [],
    errorAnalysis: errorAnalysis && { ...errorAnalysis, errorTypes: errorAnalysis.errorTypes ?? [] },
    skillEvents: skillEvents && {
      ...skillEvents,
      gained: skillEvents.gained ?? [],
      upgraded: skillEvents.upgraded ?? [],
    },
  }
}
