import type { AttemptDetail, AttemptResult } from '#service/api/attemptsApi.ts'

/** The verdict as it stands once the follow-up questions have decided whether the answer counts. */
export function afterFollowUp(result: AttemptResult, detail: AttemptDetail): AttemptResult {
  const { scoreImpact, aiAnalysis, evidenceStatus = result.evidenceStatus } = detail
  return {
    ...result,
    isFollowedUp: true,
    isCorrect: detail.isCorrect ?? result.isCorrect,
    correctnessScore: detail.correctnessScore ?? result.correctnessScore,
    reasoningLevel: aiAnalysis?.reasoningLevel ?? result.reasoningLevel,
    reasoningScore: aiAnalysis?.reasoningScore ?? result.reasoningScore,
    evidenceStatus: evidenceStatus as AttemptResult['evidenceStatus'],
    evidenceScore: aiAnalysis?.evidenceScore ?? result.evidenceScore,
    recommendation: aiAnalysis?.recommendation ?? result.recommendation,
    capabilityDeltas: aiAnalysis?.capabilityDeltas ?? [],
    skillEvents: result.skillEvents ?? aiAnalysis?.skillEvents,
    relatedDeltas: detail.relatedDeltas ?? [],
    theoremDeltas: detail.theoremDeltas ?? [],
    // The record tells of the point alone, not of the curriculum's items.
    ...(scoreImpact && {
      masteryDelta: scoreImpact.masteryDelta,
      newMasteryScore: scoreImpact.newMasteryScore,
      requirementMastery: undefined,
    }),
  }
}
