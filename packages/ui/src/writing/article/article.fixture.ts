/*
 * Builds test data for the article page: a card whose paragraphs are the given texts, and the
 * result of a check that fails on one item.
 */
import type { DraftCheckResult, WritingWorkspace } from '#service/api/writingApi.ts'
import { PARAGRAPH_INDENT } from '../paper/paragraphs.ts'

/**
 * Texts get the indent and ids by position, so two texts become `p1` and `p2`. `more` is spread
 * last and can replace any default, the article included.
 */
export const cardWith = (texts: string[], more: Partial<WritingWorkspace> = {}): WritingWorkspace => ({
  genreId: 'narrative',
  genreName: '记叙文',
  stage: 'junior',
  status: 'draft',
  steps: {},
  stepStates: {},
  stepFailures: [],
  stepsPassed: false,
  staleBy: {},
  callsUsed: 0,
  callsMax: 40,
  review: null,
  segments: [],
  grade: null,
  article: texts.map((text, at) => ({ id: `p${at + 1}`, text: PARAGRAPH_INDENT + text })),
  ...more,
})

/** A check that finds wrong characters in each of the quotes. */
export function checkFinding(...quotes: string[]): DraftCheckResult {
  const item = { id: 'characters', index: 1, label: '错别字', level: 'major' } as const
  return {
    checklist: { total: 14, counts: { pass: 13, major: 1 }, failed: item, items: [item] },
    issues: quotes.map((quote) => ({ itemId: item.id, level: 'major', quote, problem: '写错了' })),
  }
}
