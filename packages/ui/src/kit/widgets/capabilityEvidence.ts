import { isProcessDimension } from '#domain/dimensions.ts'
import { formatRatio } from '../format.ts'

export interface EvidenceRow {
  dimension: string
  /** Null until the dimension was assessed. */
  gradeScore: number | null
  confidence?: number | null
  gradePoolKnown?: boolean
  gradeTotalCount?: number | null
}

/** The caption under a capability's score: what it rests on, or why there is none. */
export function capabilityEvidenceText(row: EvidenceRow): { missed: boolean; text: string } {
  const scored = typeof row.gradeScore === 'number'
  if (isProcessDimension(row.dimension)) {
    return scored ? { missed: false, text: '按行为证据计分' } : { missed: true, text: '过程维度 · 暂无行为证据' }
  }
  if (scored) {
    const weak = (row.confidence ?? 1) < 0.3
    return { missed: false, text: `${weak ? '证据不足 · ' : ''}置信度 ${formatRatio(row.confidence)}` }
  }
  if (row.gradePoolKnown === false) return { missed: true, text: '尚未生成学年评估 · 待重算' }
  const points = row.gradeTotalCount ?? 0
  return { missed: true, text: points > 0 ? `本学年还没练过 · 共 ${points} 个考点` : '本学年暂无此类考点' }
}
