/*
 * Turns the summary of a composition into what the list shows: badge, progress, next link, hint on
 * the mark and date. The functions are pure and keep no state. Where several facts hold at once,
 * the order of the checks decides, and a grade comes before everything else.
 */
import { chinaDateKey } from '#domain/dateKeys.ts'
import type { WritingWorkspaceSummary as Summary } from '#service/api/writingApi.ts'
import { writingGradePath, writingPaperPath, writingWorkshopPath } from '../cards.ts'
import { findGenre, stageLabel, type WritingGenre } from '../genres.ts'
import { CURRENT_GRADING_SCHEME } from '../grades.ts'

type CardLook = 'draft' | 'submitted' | 'reviewed'

const STATUS_BADGES: Record<string, { text: string; look: CardLook }> = {
  draft: { text: '构思中', look: 'draft' },
  submitted: { text: '已提交', look: 'submitted' },
  reviewed: { text: '已出评价', look: 'reviewed' },
}

export function cardBadge({ grade, endingMarked, status }: Summary): { text: string; look: CardLook } {
  if (grade) return { text: '已评分', look: 'reviewed' }
  if (endingMarked) return { text: '已完稿', look: 'submitted' }
  // A status missing from the table is shown by its raw name with the look of a draft.
  return STATUS_BADGES[status] ?? { text: status, look: 'draft' }
}

/** A card of a genre that the table lacks is measured by the genre of the page. */
export function cardProgress(card: Summary, pageGenre: WritingGenre) {
  const { steps } = findGenre(card.genreId) ?? pageGenre
  // An unknown step gives -1, hence 0 steps done, and the text then names the first step. A match
  // at index 2 means 3 steps.
  const at = steps.findIndex(({ key }) => key === card.lastStepKey)
  const isReviewed = card.status === 'reviewed'
  const standing = isReviewed ? '整篇已评价' : `停在「${(steps[at] ?? steps[0])?.name ?? ''}」`
  return {
    done: isReviewed ? steps.length : at + 1,
    total: steps.length,
    meta: card.intro || `${card.genreName} · ${stageLabel(card.stage)} · ${standing}`,
  }
}

/** Where the work on the card goes on. */
export function cardLink(card: Summary): { label: string; path: string } {
  if (card.grade) return { label: '看评价', path: writingGradePath(card) }
  if (card.chars > 0) return { label: '继续写', path: writingPaperPath(card) }
  return { label: '继续构思', path: writingWorkshopPath(card) }
}

export function scoreHint({ stale, gradingScheme }: NonNullable<Summary['grade']>): string {
  // Checked first: a mark for an older text is called outdated whichever scheme it was given
  // under.
  if (stale) return '评分之后稿子又改过 —— 这个分数说的是改动之前那一版'
  return gradingScheme === CURRENT_GRADING_SCHEME
    ? '按 2019 上海中考作文评分标准估分（参考，不是官方阅卷结论）'
    : '旧口径估分（参考，与现在的分数不可比）'
}

/** The backend's times are in UTC, where a morning in Beijing still has yesterday's date. */
export function updatedText(updatedAt: string | undefined): string {
  const instant = Date.parse(updatedAt ?? '')
  // A missing or unreadable time yields no text at all, not a false date.
  return Number.isNaN(instant) ? '' : `更新于 ${chinaDateKey(instant)}`
}
