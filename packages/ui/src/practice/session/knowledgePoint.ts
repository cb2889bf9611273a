import type { CapabilityNode } from '#service/api/capabilityApi.ts'
import type { RecommendedNode } from '#service/api/tutorSessionsApi.ts'

export interface KnowledgePoint {
  name: string
  /** Missing as long as the point was never practised. */
  score?: number
}

/** Asked for when nothing is known of the pupil yet. */
export const UNKNOWN_MASTERY = 50

/** The point a visit is about, from the pupil's tree or, while that doesn't hold it, from the recommendations. */
export function knowledgePointOf(
  nodeId: string | null,
  nodes: readonly CapabilityNode[],
  recommended: readonly RecommendedNode[],
): KnowledgePoint | null {
  const node = nodes.find(({ id }) => id === nodeId)
  if (node) return { name: node.name, score: node.mastery?.score ?? undefined }
  const named = recommended.find((entry) => entry.nodeId === nodeId)
  return named ? { name: named.name, score: named.masteryScore ?? undefined } : null
}

/** The mastery that a new question is made for. */
export const masteryForQuestion = (
  nodeId: string | null,
  nodes: readonly CapabilityNode[],
  recommended: readonly RecommendedNode[],
): number =>
  nodes.find(({ id }) => id === nodeId)?.mastery?.score ??
  recommended.find((entry) => entry.nodeId === nodeId)?.masteryScore ??
  UNKNOWN_MASTERY
