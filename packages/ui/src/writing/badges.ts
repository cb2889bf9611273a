import type { WritingStepState } from '#service/api/writingApi.ts'

export const REVIEW_VERDICT_LABELS: Record<string, string> = {
  no_issue: '未发现问题',
  suggestion: '可改进点',
  not_assessed: '未评',
  out_of_scope: '不属本维度',
}

interface StateBadge {
  label: string
  background: string
  color: string
  hint?: string
}

export const STEP_STATE_BADGES: Record<WritingStepState, StateBadge> = {
  passed: { label: '已通过', background: 'var(--ok-soft)', color: 'var(--ok-ink)' },
  draft: { label: '未通过', background: 'var(--warn-soft)', color: 'var(--warn-ink)' },
  blocked: { label: '待处理', background: 'var(--warn-soft)', color: 'var(--warn-ink)' },
  stale: {
    label: '需重看',
    background: 'var(--violet-soft)',
    color: 'var(--violet-ink)',
    hint: '上游改过了，这一层的判断作废，要重评',
  },
  missing: { label: '没开始', background: 'var(--bg-muted)', color: 'var(--muted)' },
  // The fainter text needs a fainter ground to stay readable.
  locked: {
    label: '先过前面',
    background: 'color-mix(in srgb, var(--bg-muted) 50%, var(--card))',
    color: 'var(--muted-2)',
  },
}

/** An absent or unknown state reads as `missing`. */
export const knownStepState = (state: string | null | undefined): WritingStepState =>
  state && Object.hasOwn(STEP_STATE_BADGES, state) ? (state as WritingStepState) : 'missing'

export const stepStateBadge = (state: string | null | undefined): StateBadge => STEP_STATE_BADGES[knownStepState(state)]
