/*
 * Fetches the feed that merges a pupil's mistakes from photos, papers and practice into one list
 * of entries, with an optional summary. Flags beside the items tell when the answer isn't
 * complete.
 */
import { get } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

export type MistakeSource = 'photo' | 'paper' | 'practice'

export type MistakeFeedEntry = {
  id: string
  subject?: string
  source: MistakeSource
  outcome: 'wrong' | 'partial' | 'correct' | 'unknown'
  questionText?: string
  /** The passage that the stem relies on. */
  material?: string
  materialFrom?: 'exam' | 'manual'
  contextLabel?: string
  occurredAt: string
  wrongCount?: number
  options?: string[]
  myAnswer?: string
  correctAnswer?: string
  answerHint?: string
  wrongCause?: string
  curriculumNames?: string[]
  analysis?: string
  contributionState?: 'archived' | 'contribution_started' | 'promoted' | 'rejected'
  /** Of photo entries: names the photographed question when its contribution is withdrawn. */
  photoEntryId?: string
}

export type MistakeFeedSummary = {
  total?: number
  wrong?: number
  partial?: number
  /**
   * Partial, so a source without a figure is missing here and not zero.
   */
  bySource?: Partial<Record<MistakeSource, number>>
  bySubject?: Record<string, number>
  byRange?: Record<string, number>
  subjects?: string[]
}

export type MistakeFeed = {
  items: MistakeFeedEntry[]
  summary?: MistakeFeedSummary
  truncated?: boolean
  /** Sources that were not read to their end. */
  scanLimited?: MistakeSource[]
  materialLimited?: boolean
}

type Filters = { source?: string; subject?: string; range?: string; outcome?: string; limit?: number }

export const mistakeFeedApi = {
  // `all` is a choice on the page and not a range for the backend: it becomes undefined, so `{
  // range: 'all' }` builds the same query as no range. The other filters are passed on as they
  // are.
  list: (studentId: string, { source, subject, range, outcome, limit }: Filters = {}) =>
    get<MistakeFeed>(
      path`/mistake-book/students/${studentId}${listQuery({
        source,
        subject,
        range: range === 'all' ? undefined : range,
        outcome,
        limit,
      })}`,
    ),
}
