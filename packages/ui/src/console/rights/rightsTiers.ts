/*
 * Holds the tiers and origin kinds with their labels, and the rule that decides whether a tag may
 * be set.
 */
import type { RightsTier } from '#service/api/copyrightAdminApi.ts'

export const RIGHTS_TIER_LABELS: Readonly<Record<RightsTier, string>> = {
  R0: 'R0 自有',
  R1: 'R1 公版',
  R2: 'R2 真题',
  R3: 'R3 改写',
  R4: 'R4 受保护',
  unknown: 'unknown 未确证',
}

/**
 * The key order of the labels is the order of the chips and of the tier choices.
 */
export const RIGHTS_TIERS = Object.keys(RIGHTS_TIER_LABELS) as RightsTier[]

export const RIGHTS_ORIGIN_KINDS = {
  ai_generated: 'AI 生成',
  exam_import: '真题入库',
  docx_extract: 'docx 提取',
  inherited_passage: '选文继承',
  manual: '人工登记',
}

/**
 * R0, R4 and unknown need only a reviewer; these three need basis and evidence both.
 */
const NEEDS_GROUNDS: RightsTier[] = ['R1', 'R2', 'R3']

/** Why a tag may not be set; null when it may. */
export function tagRefusal(tag: { tier: RightsTier; reviewedBy: string; basis: string; evidence: string }) {
  if (!tag.reviewedBy.trim()) return '定档人(reviewedBy)必填 —— 人工终审留痕是硬要求'
  if (NEEDS_GROUNDS.includes(tag.tier) && !(tag.basis.trim() && tag.evidence.trim()))
    return `置为 ${tag.tier} 必须填判定依据(basis)+事实依据(evidence),§3.3 无据不确认`
  return null
}
