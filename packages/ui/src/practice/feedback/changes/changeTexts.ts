import type { CapabilityDelta } from '#service/api/attemptsApi.ts'

/** Closer to 1 than this, a factor isn't worth telling. */
const FACTOR_NOISE = 0.005

export const DISPLAY_CONFIDENCE_BASE = 0.62

/** How sure the picture of the pupil is after this answer; an estimate for the eye, not a stored figure. */
export const displayConfidence = (evidenceScore: number): number =>
  Math.min(1, Math.max(0.1, DISPLAY_CONFIDENCE_BASE + 0.01 * evidenceScore))

/** A figure as it came, with its sign also when it went up or stayed. */
export const signed = (value: number): string => `${value >= 0 ? '+' : ''}${value}`

/** Where the change of a dimension comes from, one reason a line. */
export function capabilityBasis(change: CapabilityDelta, difficulty?: number): string {
  const { basis, difficultyFactor, difficultyBand, balanceFactor, systemAdjusted } = change
  const lines: string[] = []
  if (basis) lines.push(basis)
  if (typeof difficultyFactor === 'number') {
    lines.push(`难度 ${difficulty ?? '?'}（折 5 档尺第 ${difficultyBand ?? '?'} 档）· 难度系数 ×${difficultyFactor}`)
  }
  if (typeof balanceFactor === 'number' && Math.abs(balanceFactor - 1) > FACTOR_NOISE) {
    lines.push(
      balanceFactor < 1
        ? `本维已高于 50 分：答对少加、答错多扣 ×${balanceFactor}`
        : `本维低于 50 分：答对多加、答错少扣 ×${balanceFactor}`,
    )
  }
  if (systemAdjusted) lines.push('系统规则约束调整')
  return lines.join('\n')
}
