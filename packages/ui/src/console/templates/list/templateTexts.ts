/*
 * Words the figures of a template, namely its use, its questions and its error reports, for chips,
 * tooltips and paragraphs. These are plain functions from stats to strings, and parts with nothing
 * to say are mostly left out. `tallyText` writes the counts by kind for both usage and reports.
 */
import { TEMPLATE_REPORT_ALERT_THRESHOLD } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import type { TemplateRecord, TemplateReportStats } from '#service/api/templatesAdminApi.ts'
import { formatLocalDateTime } from '../../shared/times.ts'
import { TEMPLATE_REPORT_TYPE_LABELS } from '../templateTables.ts'

/** " · 错因: 审题错误×2 计算错误×1", or nothing without counts. */
function tallyText(lead: string, counts: Record<string, number> | undefined, labels = {}): string {
  // A key without a label stands for itself.
  const entries = Object.entries(counts ?? {}).map(([key, count]) => `${entryOf<string>(labels, key) ?? key}×${count}`)
  return entries.length > 0 ? lead + entries.join(' ') : ''
}

/**
 * `accuracy` is a fraction: 0.756 shows as 76%, and a missing one as 0%.
 */
export const usageText = (stats: NonNullable<TemplateRecord['stats']>): string =>
  `作答 ${stats.attempt_count ?? 0} 次 · 正确率 ${Math.round((stats.accuracy ?? 0) * 100)}%` +
  tallyText(' · 错因: ', stats.error_distribution)

export const questionCountText = ({ questionCount: count }: TemplateRecord): string =>
  `📚 题目 ${count?.total ?? 0} 道${count?.realExam ? `(真题 ${count.realExam})` : ''}`

/**
 * Without an alert, 3 reports of which 1 is open give "🚩 报错 3 · 待处理 1"; with none open the last
 * part goes.
 */
export const reportBadgeText = ({ alert, total, open }: TemplateReportStats): string =>
  `${alert ? '⚠️ 疑似模板问题 · ' : '🚩 '}报错 ${total}${open > 0 ? ` · 待处理 ${open}` : ''}`

/**
 * The threshold is just printed here; whether it was reached is read from `alert`.
 */
export const reportTooltip = ({ total, student, autoFlag, open, invalid, valid, alert }: TemplateReportStats): string =>
  [
    `报错 ${total} 次(学生上报 ${student} · 自动检测 ${autoFlag})`,
    `未处理 ${open} · 已判误报 ${invalid}`,
    `有效报错 ${valid} 次${alert ? `(≥${TEMPLATE_REPORT_ALERT_THRESHOLD} → 疑似模板问题,建议审查或下线)` : ''}`,
  ].join('\n')

export const reportTotalsText = ({ total, valid, invalid, open }: TemplateReportStats): string =>
  ` 共 ${total} 次(有效 ${valid}${invalid > 0 ? ` · 误报 ${invalid}` : ''} · 未处理 ${open})`

export const reportSourcesText = ({ student, autoFlag, byType, lastReportAt }: TemplateReportStats): string =>
  `来源: 学生上报 ${student} · 自动检测 ${autoFlag}` +
  tallyText(' · 类型: ', byType, TEMPLATE_REPORT_TYPE_LABELS) +
  (lastReportAt ? ` · 最近 ${formatLocalDateTime(lastReportAt)}` : '')

export const reportAdvice = ({ valid }: TemplateReportStats): string =>
  `有效报错已达 ${valid} 次(阈值 ${TEMPLATE_REPORT_ALERT_THRESHOLD})—— 建议在「题目报错」页查看该模板报错明细,确认后下线或重生成该模板。`
