import type { NewFeedback } from '#service/api/feedbackApi.ts'
import { base64Of, type IssueImage } from './issueImages.ts'

/** What people report here, and an example of each. */
export const FEEDBACK_ISSUE_KINDS = [
  { value: 'bug', label: '问题反馈', hint: '卡顿 / 报错 / 显示异常' },
  { value: 'suggestion', label: '功能建议', hint: '希望新增或改进的能力' },
  { value: 'rights', label: '权利人主张申诉', hint: '版权 / 肖像 / 名誉等权利异议' },
  { value: 'complaint', label: '投诉举报', hint: '违法违规或不适龄内容 / 未成年人权益受损' },
  { value: 'other', label: '其他', hint: '不属于以上几类' },
] as const

export type IssueKind = (typeof FEEDBACK_ISSUE_KINDS)[number]['value']

/** The kind that a link asks for. */
export const issueKindOf = (category: string | null): IssueKind =>
  FEEDBACK_ISSUE_KINDS.find(({ value }) => value === category)?.value ?? 'bug'

export interface IssueDraft {
  kind: IssueKind
  content: string
  contact: string
  /** Who holds the right, and which one it is; for claims of a rights holder. */
  claimant: string
  rightsType: string
}

export const isComplete = ({ kind, content, claimant }: IssueDraft): boolean =>
  content.trim() !== '' && (kind !== 'rights' || claimant.trim() !== '')

export function issueBody({ kind, ...draft }: IssueDraft, images: IssueImage[]): NewFeedback {
  const given = (text: string) => text.trim() || undefined
  const isClaim = kind === 'rights'
  return {
    category: kind,
    content: draft.content.trim(),
    contact: given(draft.contact),
    images: images.length
      ? images.map(({ mimeType, size, dataUrl }) => ({ mimeType, size, data: base64Of(dataUrl) }))
      : undefined,
    claimant: isClaim ? given(draft.claimant) : undefined,
    rightsType: isClaim ? given(draft.rightsType) : undefined,
  }
}
