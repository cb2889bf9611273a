import type { Table } from '#domain/lookup.ts'
import { subjectRank } from '#domain/subjects.ts'
import type { MistakeFeedEntry, MistakeFeedSummary, MistakeSource } from '#service/api/mistakeFeedApi.ts'

export const MISTAKE_SOURCES: readonly MistakeSource[] = ['photo', 'paper', 'practice']

export const MISTAKE_SOURCE_LABELS: Table<MistakeSource, string> = {
  photo: '拍照错题',
  paper: '手写题',
  practice: '练习题',
}

export const MISTAKE_SOURCE_HINTS: Table<MistakeSource, string> = {
  photo: '拍照上传后判定出来的题（含做对的，M57 全量存证）',
  paper: '「我的手写题」上传的整卷 / 作业里判错的题',
  practice: '学习会话里做错的题（教材同步、课标项练习、计划任务、专项训练）',
}

export const MISTAKE_SOURCE_TONES = { photo: 'on', paper: 'violet', practice: 'ok' } as const

export const MISTAKE_RANGES = ['today', 'week', 'month', 'year', 'all'] as const

export type MistakeRange = (typeof MISTAKE_RANGES)[number]

export const MISTAKE_RANGE_LABELS: Table<MistakeRange, string> = {
  today: '今日',
  week: '近一周',
  month: '近一月',
  year: '今年',
  all: '全部',
}

export const MISTAKE_RANGE_HINTS: Table<MistakeRange, string> = {
  today: '家庭时区（北京时间）今天 0 点起',
  week: '今天往前数 7 个自然日（含今天）',
  month: '今天往前数 30 个自然日（含今天）',
  year: '今年 1 月 1 日 0 点起',
  all: '不限时间（仍受各来源扫描上限约束）',
}

export const MISTAKE_OUTCOME_LABELS: Table<MistakeFeedEntry['outcome'], string> = {
  wrong: '做错',
  partial: '部分对',
  correct: '做对',
  unknown: '未判定',
}

export const MISTAKE_OUTCOME_TONES = { wrong: 'bad', partial: 'warn', correct: 'ok', unknown: 'plain' } as const

export const OUTCOME_CHOICES = { wrong: '错题', partial: '部分对', correct: '做对的', all: '全部' }

export const MATERIAL_FROM_LABELS: Table<'exam' | 'manual', string> = { exam: '来自原卷', manual: '人工补录' }

export const UNCLASSIFIED_SUBJECT = '未分学科'

export const mistakeSubjectLabel = (subject?: string | null): string => subject?.trim() || UNCLASSIFIED_SUBJECT

export function compareMistakeSubjects(one: string, other: string): number {
  return (
    Number(one === UNCLASSIFIED_SUBJECT) - Number(other === UNCLASSIFIED_SUBJECT) ||
    subjectRank(one) - subjectRank(other) ||
    one.localeCompare(other, 'zh-Hans-CN')
  )
}

export function groupBySubject(entries: readonly MistakeFeedEntry[]): [subject: string, entries: MistakeFeedEntry[]][] {
  const subjects = new Set(entries.map(({ subject }) => mistakeSubjectLabel(subject)))
  return [...subjects]
    .sort(compareMistakeSubjects)
    .map((label) => [label, entries.filter(({ subject }) => mistakeSubjectLabel(subject) === label)])
}

export type MistakeFilters = Record<'source' | 'subject' | 'range' | 'outcome', string>

export const DEFAULT_FILTERS: MistakeFilters = { source: 'all', subject: 'all', range: 'all', outcome: 'wrong' }

export function emptyListText({ source, subject, range, outcome }: MistakeFilters): string {
  if (outcome === 'correct') {
    return '这个筛选下没有记录。做对的题目前只有拍照来源会存档（错题本只留错题，其余来源不产生做对条目）。'
  }
  return outcome === 'wrong' && [source, subject, range].every((choice) => choice === 'all')
    ? '还没有错题。去做一次练习、上传一份手写题，或者拍一张作业试试。'
    : '这个组合下没有错题。把时间放宽到「全部」、或切回「全部学科 / 全部来源」再看看。'
}

export type Summary = Required<MistakeFeedSummary>

export function fillSummary(summary: MistakeFeedSummary | null | undefined): Summary | null {
  if (!summary) return null
  const total = summary.total ?? 0
  return {
    total,
    wrong: summary.wrong ?? 0,
    partial: summary.partial ?? 0,
    bySource: summary.bySource ?? {},
    bySubject: summary.bySubject ?? {},
    byRange: summary.byRange ?? { all: total },
    subjects: summary.subjects ?? [],
  }
}

export const isLongMaterial = (material: string): boolean =>
  material.length > 260 || material.split('\n').filter((line) => line.trim()).length > 6

const DATE_AND_TIME = new Intl.DateTimeFormat('zh-CN', { dateStyle: 'short', timeStyle: 'medium' })

/** On this device's clock. */
export const occurredText = ({ occurredAt }: MistakeFeedEntry): string =>
  Number.isNaN(Date.parse(occurredAt)) ? '' : DATE_AND_TIME.format(Date.parse(occurredAt))
