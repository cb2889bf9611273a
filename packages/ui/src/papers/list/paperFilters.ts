/*
 * Decides which papers the list shows and which counts stand beside the filters. facetsOf narrows
 * by kind, date and subject, then listedPapers applies status, search and sort to its `shown`
 * papers, and nothingListedTexts words an empty result. Dates are handled as text keys throughout,
 * so a month or a year is simply a prefix of its days.
 */
import { EXAM_PAPER_KIND_LABELS, type ExamPaperKind, NO_SUBJECT_KEY } from '#domain/examPapers.ts'
import { countEach } from '#domain/lists.ts'
import { addDaysToKey } from '#domain/periods.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { dateKeyLabel, paperDayKey } from '../paperDates.ts'
import { isPaperFinished, isPaperRunning, paperKindOf, pendingPracticeCount } from '../paperKinds.ts'

export type StatusFilter = 'all' | 'done' | 'running' | 'failed'
type DateMode = 'all' | 'day' | 'month' | 'year'

export const SORT_LABELS = { pending: '待练最多', recent: '最近上传', wrong: '错题最多', accuracy: '正确率最低' }

export type PaperSort = keyof typeof SORT_LABELS

export interface PaperFilters {
  kind: ExamPaperKind
  status: StatusFilter
  search: string
  sort: PaperSort
  /** Empty for all subjects. */
  subject: string
  /**
   * Narrows nothing by itself, as facetsOf looks at dateKey alone; in these functions only the
   * wording of an empty list reads it.
   */
  dateMode: DateMode
  /** A day, a month or a year; empty for all times. */
  dateKey: string
}

/**
 * Mode and key are reset together. The empty key is a prefix of every day and so matches all
 * papers.
 */
export const ANY_DATE = { dateMode: 'all', dateKey: '' } as const
/**
 * Holds neither kind nor sort, so spreading it over the current filters keeps both.
 */
export const NO_FILTERS = { status: 'all', search: '', subject: '', ...ANY_DATE } as const

/** How the tab of a kind opens: on today. */
export const filtersOfKind = (kind: ExamPaperKind, today: string) =>
  ({ ...NO_FILTERS, kind, dateMode: 'day', dateKey: today }) as const

/**
 * A partly failed paper counts as finished and is found under `done`, not under `failed`.
 */
const STATUS_TESTS: Record<StatusFilter, (status: string | undefined) => boolean> = {
  all: () => true,
  done: isPaperFinished,
  running: isPaperRunning,
  failed: (status) => status === 'failed',
}

const numberOr = (value: unknown, missing: number): number => (typeof value === 'number' ? value : missing)

/** Lowest first. */
const SORT_KEYS: Record<PaperSort, (paper: ExamPaper) => number> = {
  // Negated, so that the largest count comes first in an ascending sort.
  pending: (paper) => -pendingPracticeCount(paper),
  // Equal keys leave the order to the stable sort: the papers stay as they were handed in.
  recent: () => 0,
  // Wrong counts of 5 and 0 become -5 and 0, and a missing one becomes 1, so papers without a
  // summary come after those with no mistakes.
  wrong: ({ summary }) => -numberOr(summary?.wrong, -1),
  // One above the highest percentage puts papers without an accuracy last.
  accuracy: ({ summary }) => numberOr(summary?.accuracyPct, 101),
}

const SUBJECT_ORDER: readonly string[] = [...SUBJECTS, NO_SUBJECT_KEY]
/**
 * Subjects outside the fixed list come last, even after the key for papers without a subject.
 */
const subjectRank = (key: string) => (SUBJECT_ORDER.includes(key) ? SUBJECT_ORDER.indexOf(key) : SUBJECT_ORDER.length)
/**
 * A blank subject falls under the same key as a missing one.
 */
const subjectKeyOf = (paper: ExamPaper) => paper.subject?.trim() || NO_SUBJECT_KEY

interface Bucket {
  key: string
  count: number
}

function bucketsOf(keys: string[]): Bucket[] {
  return [...countEach(keys)].map(([key, count]) => ({ key, count }))
}

export type PaperFacets = ReturnType<typeof facetsOf>

/** The counts of every filter. Those of the dates leave the chosen date out, those of the subjects the chosen subject. */
export function facetsOf(
  papers: readonly ExamPaper[],
  filters: Pick<PaperFilters, 'kind' | 'subject' | 'dateKey'>,
  today: string,
) {
  const ofKind = (kind: ExamPaperKind) => papers.filter((paper) => paperKindOf(paper) === kind)
  const kindPapers = ofKind(filters.kind)
  const inSubject = (paper: ExamPaper) => !filters.subject || subjectKeyOf(paper) === filters.subject
  // The key 2026-03 keeps every day of that month. A paper with an empty day key remains only when
  // no date is chosen.
  const ofDate = kindPapers.filter((paper) => paperDayKey(paper.createdAt).startsWith(filters.dateKey))
  const ofSubject = kindPapers.filter(inSubject)
  const shown = ofDate.filter(inSubject)
  // Empty keys are dropped, or they would make a month and a year without a name.
  const dayKeys = ofSubject.map((paper) => paperDayKey(paper.createdAt)).filter(Boolean)
  // The length picks the unit: 7 characters give 2026-03 and 4 give 2026. Such keys sort by time
  // when compared as text.
  const newestFirst = (length: number) =>
    bucketsOf(dayKeys.map((key) => key.slice(0, length))).sort((one, other) => other.key.localeCompare(one.key))
  // The seven days up to today are listed even with a count of 0, while months and years appear
  // only if they have papers. The status counts follow the chosen date and subject but not the
  // search text, which isn't passed in here.
  return {
    kindPapers,
    shown,
    kindCount: (kind: ExamPaperKind) => ofKind(kind).length,
    statusCount: (filter: StatusFilter) => shown.filter(({ status }) => STATUS_TESTS[filter](status)).length,
    anySubjectCount: ofDate.length,
    subjects: bucketsOf(ofDate.map(subjectKeyOf)).sort((one, other) => subjectRank(one.key) - subjectRank(other.key)),
    anyDateCount: ofSubject.length,
    days: Array.from({ length: 7 }, (_, back) => addDaysToKey(today, -back)).map((key) => ({
      key,
      count: dayKeys.filter((day) => day === key).length,
    })),
    months: newestFirst(7),
    years: newestFirst(4),
  }
}

export function listedPapers(
  shown: readonly ExamPaper[],
  { status, search, sort }: Pick<PaperFilters, 'status' | 'search' | 'sort'>,
) {
  const words = search.trim().toLowerCase()
  const keyOf = SORT_KEYS[sort]
  // The joined text turns missing fields into empty strings, so a search for "undefined" doesn't
  // match them, and an empty search matches everything. Sorting works in place, but on the new
  // array that filter returns, so `shown` keeps its order.
  return shown
    .filter((paper) => STATUS_TESTS[status](paper.status))
    .filter(({ title, subject, examName }) => [title, subject, examName].join(' ').toLowerCase().includes(words))
    .sort((one, other) => keyOf(one) - keyOf(other))
}

/** What to say when the kind has papers and the filters leave none. */
export function nothingListedTexts(
  { kind, status, subject, dateMode, dateKey, ...filters }: PaperFilters,
  today: string,
) {
  const name = EXAM_PAPER_KIND_LABELS[kind]
  const search = filters.search.trim()
  // Only a plain day, with no other filter set, may be described as a day without uploads; with a
  // search or subject the papers of that day could merely be hidden.
  if (dateMode !== 'day' || !dateKey || search || subject || status !== 'all') {
    return {
      title: `没有符合条件的${name}`,
      description: search ? `名字里没有带「${search}」的${name}。` : `当前筛选条件下没有${name}。`,
    }
  }
  return dateKey === today
    ? {
        title: `今天还没有上传${name}`,
        description: '时间条默认只看今天。想看更早的，点上面的日期，或者用「按月 / 按年」往回翻。',
      }
    : {
        title: `${dateKeyLabel(dateKey)}没有上传${name}`,
        description: '可以点上方的日期，或者用「按月 / 按年」往回翻。',
      }
}
