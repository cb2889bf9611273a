import { cutTo } from '#domain/texts.ts'
import { formatClock } from '#kit/format.ts'
import type { CheckLevel, DraftCheckResult } from '#service/api/writingApi.ts'
import type { Mark } from '../../paper/highlights.ts'
import { classifyFailure } from '../../retry.ts'

export type CheckFailure = { message: string; code: string; retryable: boolean }

export interface ParagraphCheckEntry {
  /** Null while every attempt has failed. */
  result: DraftCheckResult | null
  /** The paragraph has changed since. */
  stale: boolean
  collapsed: boolean
  at?: string
  error?: CheckFailure
}

export const CHECK_LEVEL_LABELS: Record<CheckLevel, string> = { pass: '通过', minor: '可优化', major: '需要改' }

export const NON_RETRYABLE_CHECK_CODES = [
  'SUGAR_NOT_ENOUGH',
  'DRAFT_TOO_SHORT',
  'BUDGET_EXCEEDED',
  'FORBIDDEN',
  'UNAUTHORIZED',
  '1001',
  '3001',
]

export const classifyCheckFailure = (error: unknown): CheckFailure =>
  classifyFailure(error, '这次没查成，也没拿到原因。', NON_RETRYABLE_CHECK_CODES)

/** The device's clock, after `today` or after the date. */
export function formatMoment(time: string, today = ''): string {
  const date = new Date(time)
  const isToday = date.toDateString() === new Date().toDateString()
  return (isToday ? today : `${date.getMonth() + 1} 月 ${date.getDate()} 日 `) + formatClock(date)
}

export const formatCheckedAt = (time?: string): string =>
  time && formatClock(time) ? formatMoment(time, '今天 ') : '之前查的'

type SummaryPart = { text: string; tone?: 'ok' | 'warn' | 'danger' | 'muted' }

export function checkSummaryParts({ result, stale, error }: ParagraphCheckEntry): SummaryPart[] {
  if (!result)
    return [{ text: error?.message ? `这一段没查成：${cutTo(error.message, 24)}` : '这一段没查成', tone: 'warn' }]
  const {
    checklist: { total, counts, failed },
    strengths,
    articleIssues,
    articleSkipped,
    reader,
  } = result
  const parts: SummaryPart[] = []
  const add = (text: string, tone?: SummaryPart['tone']) => parts.push({ text, tone })
  if (strengths?.length) add(`${strengths.length} 处写得好 · `, 'ok')
  add(`${total} 项：${counts?.pass ?? 0} 通过`)
  if (counts?.minor) add(` · ${counts.minor} 可优化`, 'warn')
  if (counts?.major) add(` · ${counts.major} 需要改${failed ? `（先改第 ${failed.index} 项）` : ''}`, 'danger')
  if (stale) add('（改动前的结论）', 'muted')
  if (articleSkipped === 'missing') add(' · 整段读感没拿到', 'muted')
  else if (articleIssues) add(` · 整段读感 ${articleIssues.length} 条`, 'muted')
  if (error) add(' · 上次没查成', 'warn')
  if (reader?.summary) add(` · 读者：${cutTo(reader.summary, 18)}`, 'muted')
  return parts
}

export const shortItemLabel = (label: string): string => label.split(/[，,（(]/)[0].slice(0, 8)

const EDGE_MARK = /[\s"'“”‘’()[\]{}【】「」『』《》…—–\-·、,，.。;；:：!！?？~～]/

/** A quote without what may differ between two mentions of the same sentence. */
export function normalizeQuote(text?: string | null): string {
  const chars = [...(text ?? '').normalize('NFKC').replace(/\s+/g, ' ')]
  const isWord = (char: string) => !EDGE_MARK.test(char)
  return chars.slice(chars.findIndex(isWord), chars.findLastIndex(isWord) + 1).join('')
}

export function awardLine(award: NonNullable<DraftCheckResult['goodSentences']>): string {
  const { repeated, awarded, beans, paragraphAwarded: used = 0, maxPerParagraph: max } = award
  if (repeated) return '这一段这次没有改动 —— 同一份文字只发一次奖励，再点检查也不会再加糖豆。'
  if (awarded?.length) return `好句子奖励 +${beans} 颗（每句 3 颗）· 本段已用 ${used}/${max ?? '—'} 句`
  if (max !== undefined && used >= max) return `本段 ${max} 句好句子的奖励名额已经用完了（每段最多 ${max} 句）`
  return '这几句之前已经领过奖励了 —— 同一句话只算一次。'
}

export function penaltyLine({ items, totalDeducted, skipped }: NonNullable<DraftCheckResult['wordPenalty']>): string {
  const words = items.map(
    ({ text, before, after, created }) => `「${text}」${before}→${after}${created ? '（新收进词库）' : ''}`,
  )
  const spared = skipped ? `另有 ${skipped} 个词之前已经扣过，不重复扣。` : ''
  return `词语积累扣分：${words.join('、')}，共 -${totalDeducted} 分（词条掌握度）。${spared} 这些词已排进词语复习。`
}

/** What is tinted on the sheet while its panel is open. */
export function marksOf(entry?: ParagraphCheckEntry): Mark[] {
  if (!entry?.result || entry.collapsed) return []
  const { strengths, issues, articleIssues } = entry.result
  const musts = [...(issues ?? []).filter(({ level }) => level === 'major'), ...(articleIssues ?? [])]
  return [
    ...(strengths ?? []).map(({ quote }): Mark => ({ quote, kind: 'good' })),
    ...musts.map(({ quote }): Mark => ({ quote, kind: 'must' })),
  ]
}
