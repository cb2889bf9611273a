import { sortTheoremsByLevel, THEOREM_LEVEL_META } from '#domain/theorems.ts'
import type { TheoremDef, TheoremModule } from '../catalogue/written.ts'
import type { TheoremProgress } from '../progress/entries.ts'
import { isStarted, isTheoremReviewDue } from '../progress/ladder.ts'

export const THEOREM_LEVEL_FILTERS = [
  { value: 'all', label: '全部' },
  ...(['A', 'B', 'C'] as const).map((value) => ({ value, label: THEOREM_LEVEL_META[value].short })),
]

export const THEOREM_STAGE_FILTERS = [
  { value: 'all', label: '不分学段' },
  { value: '初中', label: '初中' },
  { value: '高中', label: '高中' },
]

export const STARTER_THEOREM_IDS = ['vieta', 'cosine-rule', 'am-gm']

export interface TheoremFilter {
  level: string
  stage: string
  search: string
  dueOnly: boolean
}

export const NO_FILTER: TheoremFilter = { level: 'all', stage: 'all', search: '', dueOnly: false }

const FULL_WIDTH_OFFSET = 0xfee0

export const normalizeSearchText = (text: string): string =>
  text
    .replace(/[\uff01-\uff5e]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - FULL_WIDTH_OFFSET))
    .replace(/\s+/g, '')
    .toLowerCase()

export function listTheorems(
  module: TheoremModule,
  { level, stage, search, dueOnly }: TheoremFilter,
  progress: TheoremProgress,
  today: string,
): TheoremDef[] {
  const sought = normalizeSearchText(search)
  const textOf = ({ name, conclusion, note, triggers }: TheoremDef) => [name, conclusion, note, ...triggers].join(' ')
  return sortTheoremsByLevel(module).filter(
    (theorem) =>
      (level === 'all' || level === theorem.level) &&
      (stage === 'all' || stage === theorem.stage || theorem.stage === '初高中') &&
      normalizeSearchText(textOf(theorem)).includes(sought) &&
      (!dueOnly || isTheoremReviewDue(progress[theorem.id], today)),
  )
}

export function emptyListText({ search, dueOnly }: TheoremFilter): string {
  if (search.trim()) return `没有匹配「${search.trim()}」的定理。`
  return dueOnly ? '这一支今天没有到期复习的定理。' : '当前筛选下这一支没有定理（试试放宽学段或等级）。'
}

export function progressFigures(progress: TheoremProgress, today: string) {
  const entries = Object.values(progress)
  return {
    started: entries.filter((entry) => isStarted(entry) || entry.ladder).length,
    mastered: entries.filter(({ ladder }) => ladder).length,
    due: entries.filter((entry) => isTheoremReviewDue(entry, today)).length,
  }
}

/** The window's own query counts before that of the route. */
export function theoremIdInAddress({ search, hash }: Pick<Location, 'search' | 'hash'>): string | null {
  const idIn = (query: string) => new URLSearchParams(query).get('id')?.trim()
  const id = idIn(search) || idIn(hash.replace(/^[^?]*/, '')) || ''
  return /^[a-z0-9][a-z0-9-]{1,39}$/i.test(id) ? id : null
}
