import { type ScoreLevel, scoreLevel } from '#domain/dimensions.ts'

/** Mastery is banded like every other score. */
export const masteryBand = scoreLevel

export const MASTERY_BAND_LABELS: Record<ScoreLevel, string> = {
  excellent: '优秀',
  good: '良好',
  pass: '合格',
  needs_improvement: '待提升',
}
