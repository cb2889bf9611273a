import { inPlainWords } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type RequirementScopeSummary, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import type { SessionAnchor } from './sessionQuery.ts'

export type ScopeSummary = RequirementScopeSummary

export interface ScopeCheck {
  summary: ScopeSummary | null
  error: string | null
  /** The scope exists and covers something. */
  usable: boolean
}

/** What the visit's scope covers; null in a visit without one. */
export function useScopeSummary(studentId: string, anchor: SessionAnchor | null): ScopeCheck | null {
  // A word of the English tree is no part of a textbook, and the question for a summary can't name it.
  const scope = anchor?.kind === 'scope' && !anchor.scope.word ? anchor.scope : null
  const id = scope && JSON.stringify(scope)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `id` is the scope by its content
  const { data, error } = useAsyncData(
    async () => (scope ? textbookSyncApi.requirementScope(studentId, scope) : null),
    [studentId, id],
    id && `practice:${studentId}:scope:${id}`,
  )
  return scope && { summary: data, error, usable: !error && Boolean(data?.resolved && data.reqIds?.length) }
}

export function scopeProblem({ summary, error }: ScopeCheck): string {
  if (error) return `范围读取失败:${inPlainWords(error)}(不影响作答,出题时服务端会再校验一次)`
  if (!summary) return '正在确认练习范围…'
  return summary.resolved
    ? '这一层还没挂上课标要求(课标里该主题没有编号条目,或这个单元尚未挂载)—— 换一层再试。'
    : '这一层在教材目录里不存在(节点可能已改,或该学年还没录入册次)—— 回到「教材同步视图」换一层再试。'
}
