/*
 * Holds the calculations behind the dimension view, without any rendering. `isAssessed` draws the
 * line that the averages, the sorting and the choice of focus share: a dimension counts only when
 * its `gradeScore` is a number. `focusIn` expects the order that `weakestFirst` produces.
 */
import {
  capabilityDimensionRank,
  hasNoLapses,
  isProcessDimension,
  SCORE_LEVELS,
  scoreLevel,
} from '#domain/dimensions.ts'
import { formatOneDecimal, formatSignedDelta } from '#kit/format.ts'
import { capabilityEvidenceText } from '#kit/widgets/capabilityEvidence.ts'
import type { CapabilityDimension } from '#service/api/capabilityApi.ts'

export interface DimensionOverview {
  /** Of the assessed dimensions; null when there is none. */
  avg: number | null
  assessed: number
  total: number
  weak: number
  strong: number
}

type Assessed = CapabilityDimension & { gradeScore: number }

/**
 * A score of 0 is assessed; null and undefined are not. As a type guard it lets the code after a
 * filter use `gradeScore` without a null check.
 */
export const isAssessed = (dimension: CapabilityDimension): dimension is Assessed =>
  typeof dimension.gradeScore === 'number'

export const scoreLevelClass = (score: number): string => `lv-${scoreLevel(score)}`

/**
 * Scores of 50, 70 and 90 give an average of 70, each dimension weighing the same; with a pass
 * mark of 60 and excellent from 85, one is weak and one strong. The length check is needed because
 * `reduce` without a start value throws on an empty array.
 */
export function overviewOf(dimensions: readonly CapabilityDimension[]): DimensionOverview {
  const scores = dimensions.filter(isAssessed).map(({ gradeScore }) => gradeScore)
  return {
    avg: scores.length ? scores.reduce((sum, score) => sum + score) / scores.length : null,
    assessed: scores.length,
    total: dimensions.length,
    weak: scores.filter((score) => score < SCORE_LEVELS.PASS.min).length,
    strong: scores.filter((score) => score >= SCORE_LEVELS.EXCELLENT.min).length,
  }
}

/**
 * `toSorted` returns a new array, so the caller's list keeps its order.
 */
export const inRadarOrder = (dimensions: readonly CapabilityDimension[]): CapabilityDimension[] =>
  dimensions.toSorted((one, other) => capabilityDimensionRank(one.name) - capabilityDimensionRank(other.name))

/**
 * Unassessed dimensions come last, in radar order. `sort` works in place, but on the fresh array
 * from `filter`.
 */
export const weakestFirst = (dimensions: readonly CapabilityDimension[]): CapabilityDimension[] => [
  ...dimensions.filter(isAssessed).sort((one, other) => one.gradeScore - other.gradeScore),
  ...inRadarOrder(dimensions.filter((dimension) => !isAssessed(dimension))),
]

/** Of the rows with the weakest first: the one to work on. */
export const focusIn = (rows: readonly CapabilityDimension[]): Assessed | undefined =>
  rows.filter(isAssessed).find(({ name, gradeScore }) => !hasNoLapses(name, gradeScore))

export const captionOf = (dimension: CapabilityDimension): string =>
  capabilityEvidenceText({ ...dimension, dimension: dimension.name }).text

/** How much practice, or for a process dimension how much behaviour, stands behind the score. */
export function practisedCell(dimension: CapabilityDimension): { text: string; tip: string; isLit?: boolean } {
  const covered = dimension.gradeCoveredCount ?? 0
  const total = dimension.gradeTotalCount ?? 0
  // Tested before the score, so a process dimension shows its net behaviour even while unassessed.
  // A net of 0 reads the same as no evidence: a dash.
  if (isProcessDimension(dimension.name)) {
    const delta = formatSignedDelta(dimension.deltaAccum)
    return dimension.deltaAccum
      ? {
          text: delta,
          tip: `行为证据净额 ${delta}：这一项不看"练了多少考点"，只看作答时的行为证据（是否回看/验算、是否失焦）。净额为正说明近期这类证据是加分项。`,
        }
      : {
          text: '—',
          tip: '还没有任何行为证据：元认知看「有没有回看/检验动作」，专注力看「作答窗口内有没有失焦」。这两项不靠刷题积累。',
        }
  }
  if (typeof dimension.gradeScore !== 'number') {
    // Only an explicit false means waiting for recalculation; a missing flag goes on to the total,
    // which tells "none practised" from "no content".
    const text = dimension.gradePoolKnown === false ? '待重算' : total > 0 ? '0 个' : '无内容'
    return { text, tip: captionOf(dimension) }
  }
  return {
    text: `${covered} 个`,
    tip: `已练 ${covered} 个，参与估计的证据量 ${formatOneDecimal(dimension.gradeEvidenceCount)}。练得越多，估计越准；不要求练完全部（本学年共 ${total} 个可练）。`,
    isLit: covered > 0,
  }
}
