/*
 * Gathers the limits, the tabs and the wording that the collocation views share. The functions
 * turn scores, counts and card fields into the text on screen; they keep no state and send no
 * requests, so they can be tested without a page.
 */
import { entryOf } from '#domain/lookup.ts'
import { COLLOCATION_FAMILIAR_SCORE, COLLOCATION_MASTERED_SCORE, COLLOCATION_SOURCE_LABELS } from '#english/phrases.ts'
import type {
  CollocationBook,
  CollocationBookEntry,
  CollocationReviewCard,
  CollocationStats,
} from '#service/api/collocationsApi.ts'
import { monthDay } from '../dates.ts'

export const COLLOCATION_PAGE_SIZE_DEFAULT = 30
export const COLLOCATION_LOOKUP_LIMIT = 20
export const COLLOCATION_REVIEW_LIMIT = 30

export const COLLOCATION_BOOK_FILTERS = [
  { value: 'all', label: '全部' },
  { value: 'due', label: '待复习' },
  { value: 'weak', label: '待强化' },
  { value: 'mastered', label: '已掌握' },
]

export const sensesText = (senses: readonly string[] | null): string => (senses ?? []).join('；')

/**
 * A kind without a label reads 手动, so the chip isn't left blank.
 */
export const sourceLabel = (kind: string): string => entryOf(COLLOCATION_SOURCE_LABELS, kind) ?? '手动'

/**
 * Checked from the top down, each threshold included: 89 is 已掌握, 50 is 有点印象, 49 is 待强化.
 */
export function collocationMasteryLabel(score: number): string {
  if (score >= 90) return '熟练'
  if (score >= COLLOCATION_MASTERED_SCORE) return '已掌握'
  return score >= COLLOCATION_FAMILIAR_SCORE ? '有点印象' : '待强化'
}

/**
 * Being due goes before the date. An entry that is neither due nor dated shows its standing alone.
 */
export function standingText({ masteryScore, reviewCount, due, nextReviewAt }: CollocationBookEntry): string {
  const standing = `${collocationMasteryLabel(masteryScore)} · ${masteryScore} 分 · 复习 ${reviewCount} 次`
  if (due) return `${standing} · 该复习了`
  return nextReviewAt ? `${standing} · ${monthDay(nextReviewAt)} 到期` : standing
}

/**
 * 31 entries at 30 a page are rounded up to 2 pages. An empty book still has 1, and a page size
 * that is missing or 0 falls back to the default.
 */
export const pagesOf = ({ total, pageSize }: Pick<CollocationBook, 'total' | 'pageSize'>): number =>
  Math.max(1, Math.ceil(total / (pageSize || COLLOCATION_PAGE_SIZE_DEFAULT)))

/**
 * The first match wins, so the order is a ranking. The empty notebook has to come first: 0
 * mastered of 0 would pass the 60% check and earn praise.
 */
export function parentCollocationVerdict(
  stats: Pick<CollocationStats, 'total' | 'due' | 'weak' | 'mastered'> | null,
): string {
  if (!stats?.total) return '还没有开始积累固定搭配。'
  const { total, due, weak, mastered } = stats
  if (due >= 10) return `有 ${due} 条积压着没复习，建议这两天先清一轮。`
  if (weak >= 10) return `${weak} 条还没稳（掌握分低于 ${COLLOCATION_FAMILIAR_SCORE}），是当前的薄弱区。`
  if (mastered >= 0.6 * total) return `${mastered} 条已经掌握，整体比较稳。`
  return `收了 ${total} 条，${due} 条该复习了。`
}

/**
 * Lead "take" with 2 blanks and an open end gives "take ＿＿ ＿＿ …".
 */
export const hintText = ({ lead, blanks, openEnded }: CollocationReviewCard): string =>
  `${lead} ${Array.from({ length: blanks }, () => '＿＿').join(' ')}${openEnded ? ' …' : ''}`
