// How a photographed question's way into the question bank reads, in the mistake book and in the console.
import type { Table } from './lookup.ts'

/** Of an entry of the mistake book. */
export const CONTRIBUTION_STATE_LABELS: Table<'archived' | 'contribution_started' | 'promoted' | 'rejected', string> = {
  archived: '已存档',
  contribution_started: '已发起沉淀',
  promoted: '已转正',
  rejected: '沉淀被驳回',
}

type DraftStatus = 'candidate' | 'pending_review' | 'promoted' | 'rejected'

export const DRAFT_STATUS_LABELS: Table<DraftStatus | 'linked', string> = {
  candidate: '待匹配',
  pending_review: '待审核',
  promoted: '已转正',
  linked: '已并入模板',
  rejected: '已驳回',
}

export const TEMPLATE_DRAFT_STATUS_LABELS: Table<DraftStatus | 'merged', string> = {
  candidate: '待审核',
  pending_review: '待审核',
  promoted: '已转正',
  merged: '已并入既有模板',
  rejected: '已驳回',
}

/** Why a draft cannot become a regular question. */
export const CONTRIBUTION_BLOCK_REASON_LABELS: Table<
  'kp_unconfirmed' | 'answer_unverified' | 'copyright_undeclared' | 'auto_source_unconfirmed',
  string
> = {
  kp_unconfirmed: '考点未确认',
  answer_unverified: '答案未核验',
  copyright_undeclared: '权属未声明,不可转为正式题',
  auto_source_unconfirmed: '该题含系统自动入池的来源(未经用户声明权属),请先代为确认授权依据',
}

export const CONTRIBUTION_PAGE_SIZE = 20
