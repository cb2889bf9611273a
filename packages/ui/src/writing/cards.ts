import type { WritingWorkspaceSummary } from '#service/api/writingApi.ts'
import { findGenre, findStep } from './genres.ts'

export const WRITING_HOME_PATH = '/training/writing'

type Card = { workspaceId: string }

const cardPath = ({ workspaceId }: Card) => `${WRITING_HOME_PATH}/${encodeURIComponent(workspaceId)}`

/** Opens the step that was worked on last, if the card names one. */
export function writingWorkshopPath(card: Card & { genreId?: string; lastStepKey?: string }): string {
  const step = findStep(findGenre(card.genreId), card.lastStepKey)
  return step ? `${cardPath(card)}?step=${step.key}` : cardPath(card)
}

export const writingPaperPath = (card: Card): string => `${cardPath(card)}/write`
export const writingGradePath = (card: Card): string => `${cardPath(card)}/grade`
export const writingResultPath = (card: Card): string => `${cardPath(card)}/result`

export function workspaceDisplayTitle({ prompt }: Pick<WritingWorkspaceSummary, 'prompt'>) {
  const written = (prompt ?? '').trim()
  const title = written.replace(/^《|》$/g, '')
  if (!title) return { text: '还没写题目', empty: true }
  // "《背影》读后感" only begins with a book's title, which keeps its marks.
  const isWhole = title.split('《').length === title.split('》').length
  return { text: isWhole ? `《${title}》` : written, empty: false }
}

/** Evaluations, grades and checks are told in the device's time. */
export const localTime = (time: string): string => new Date(time).toLocaleString('zh-CN', { hour12: false })
