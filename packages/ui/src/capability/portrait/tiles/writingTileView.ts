/*
 * Turns the list of compositions into the writing tile's view. The list is ordered newest first,
 * and that order decides both the key line and which compositions get a cell. Totals and genre
 * counts cover the whole list, not just the newest ones.
 */
import { countEach } from '#domain/lists.ts'
import type { WritingStatsItem } from '#service/api/writingApi.ts'
import { type BackView, dayOf, emptyBack, sumOf, toCount } from './portraitTiles.ts'

const CELLS_MAX = 20

interface WritingData extends BackView {
  mode: 'data'
  window: string
  total: number
  genreLine: string
  /** One for each of the latest compositions: whether it was graded. */
  cells: boolean[]
  readLine: string
  genres: string
}

export type WritingView = WritingData | (ReturnType<typeof emptyBack> & { window: string; hint: string })

export function writingTileView(list: readonly WritingStatsItem[] | null | undefined): WritingView {
  // Copied first because `sort` works in place and the list belongs to the caller.
  const items = [...(list ?? [])].sort((a, b) => timeOf(b) - timeOf(a))
  const latest = items[0]
  if (!latest) {
    const hint = '在「写作」里建一张构思卡，写完会自动出现在这里'
    return { ...emptyBack('去写作'), window: '积累 · 语文', hint }
  }
  const total = items.length
  const graded = items.filter(({ completed }) => completed === true).length
  const genres = countEach(items.map(genreOf))
  const segments = Math.round(toCount(latest.segments))
  // Missing parts become false or undefined and are filtered out before joining. `slice(5)` drops
  // the year: 2026-02-25 becomes 02-25.
  const parts = [`最近 · ${genreOf(latest)}`, segments > 0 && `${segments} 段`, dayOf(latest.lastAt)?.slice(5)]
  // The cells are cut to the newest 20 before graded ones move to the front, so their order says
  // nothing about time.
  return {
    mode: 'data',
    window: total >= CELLS_MAX ? '最近 20 篇 · 语文' : '积累 · 语文',
    total,
    genreLine: `${genres.size} 种文体`,
    cells: items
      .slice(0, CELLS_MAX)
      .map(({ completed }) => completed === true)
      .sort((a, b) => Number(b) - Number(a)),
    readLine: `评过 ${graded} 篇 · ${total - graded} 篇在写`,
    genres: genreText(genres),
    figs: [
      { value: total, label: '篇数' },
      { value: graded, label: '评过' },
      { value: genres.size, label: '种文体' },
    ],
    keyLine: parts.filter(Boolean).join(' · '),
    exit: '去写作',
  }
}

/** Unreadable times count as the oldest. */
const timeOf = ({ lastAt }: WritingStatsItem): number => Date.parse(lastAt ?? '') || 0

/**
 * Missing and blank names share one label, so they count as a single genre.
 */
const genreOf = ({ genreName }: WritingStatsItem): string => genreName?.trim() || '未命名文体'

/**
 * Three genres are named and the others summed: counts of 6, 5, 5, 5 and 5 leave a rest of 10.
 */
function genreText(genres: ReadonlyMap<string, number>): string {
  const ranked = [...genres].sort(([, a], [, b]) => b - a)
  const rest = sumOf(ranked.slice(3), ([, count]) => count)
  const shown = ranked.slice(0, 3).map(([genre, count]) => `${genre} ${count}`)
  return [...shown, ...(rest > 0 ? [`其他 ${rest}`] : [])].join(' · ')
}
