/*
 * Reads a pupil's mistake book and its entries, withdraws the contribution of an entry and lists
 * the drafts made from contributed questions. The calls on the book build their addresses on one
 * shared prefix.
 */
import { del, get, getList } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

type MistakeBookSummary = Record<string, unknown>

export type QuestionDraft = {
  id: string
  content: string
  status: string
  knowledgePointName?: string
  matchedTemplate?: { templateId?: string } | null
  candidateTemplateDraftId?: string
  promotedQuestionId?: string
}

type Filters = { outcome?: string; contributionState?: string; limit?: number }

/**
 * Returns a `Path` and not a string, so the outer template inserts it as it is; a string would
 * have its slashes encoded. The pupil's id is encoded here, and a refused one throws only when the
 * whole address is written.
 */
const book = (studentId: string) => path`/students/${studentId}/mistake-book`

export const mistakeBookApi = {
  listMistakeBook: (studentId: string, { outcome, contributionState, limit }: Filters = {}) =>
    get<{ items?: unknown[]; summary?: MistakeBookSummary }>(
      path`${book(studentId)}${listQuery({ outcome, contributionState, limit })}`,
    ),
  /** The counts alone, without loading the book. */
  mistakeBookSummary: async (studentId: string) =>
    (await get<{ summary?: MistakeBookSummary } | null>(path`${book(studentId)}?limit=1`))?.summary,
  getEntry: (studentId: string, entryId: string) => get<unknown>(path`${book(studentId)}/${entryId}`),
  withdrawContribution: (studentId: string, entryId: string) => del(path`${book(studentId)}/${entryId}/contribution`),
  /** What became of the questions that the pupil contributed. */
  listMyDrafts: (studentId: string) => getList<QuestionDraft>(path`/students/${studentId}/question-drafts`),
}
