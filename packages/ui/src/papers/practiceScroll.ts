/*
 * Remembers the scroll position and filter of a paper in window storage, for one return to it.
 * Saving overwrites the single record under the key; taking reads it, removes it and then checks
 * it.
 */
import { isOneOf } from '#domain/lookup.ts'
import { isNumber } from '#domain/values.ts'
import { scrollerOf } from '#kit/scrolling.ts'
import { windowStorage } from '#service/store.ts'
import { QUESTION_FILTERS, type QuestionFilter } from './resultLabels.ts'

export const PRACTICE_SCROLL_KEY = 'vl.examPapers.practiceScroll'

/**
 * Two hours in milliseconds.
 */
const VALID_MS = 7_200_000

/** Where a pupil stood in a paper on leaving it to practise one of its questions. */
export interface PracticeScrollRecord {
  paperId: string
  top: number
  filter: QuestionFilter
  ts: number
}

/**
 * Falls back to the window when no scrolling ancestor is found.
 */
export const scrollContainerOf = (element: Element | null): Element | Window => scrollerOf(element) ?? window

export const scrollTopOf = (container: Element | Window): number =>
  container instanceof Element ? container.scrollTop : container.scrollY

export function savePracticeScroll(paperId: string, filter: QuestionFilter, row: Element | null): void {
  const top = Math.round(scrollTopOf(scrollContainerOf(row)))
  // At the top there is nothing to restore, so an older record is removed rather than left to be
  // found later.
  if (top > 0) windowStorage.setJson(PRACTICE_SCROLL_KEY, { paperId, top, filter, ts: Date.now() })
  else windowStorage.remove(PRACTICE_SCROLL_KEY)
}

/** The record serves once: it is removed whatever it holds. */
export function takePracticeScroll(paperId: string): PracticeScrollRecord | null {
  const stored = (windowStorage.getJson(PRACTICE_SCROLL_KEY) ?? {}) as Record<string, unknown>
  windowStorage.remove(PRACTICE_SCROLL_KEY)
  const { top, ts, filter } = stored
  // Stored data is checked field by field, since its shape isn't guaranteed. A record of another
  // paper is lost too, as it has been removed by now.
  if (stored.paperId !== paperId || !isNumber(top) || top <= 0) return null
  if (!isNumber(ts) || Date.now() - ts > VALID_MS) return null
  // An unknown filter doesn't spoil the position; it becomes 'wrong'.
  return { paperId, top: Math.round(top), ts, filter: isOneOf(QUESTION_FILTERS, filter) ? filter : 'wrong' }
}
