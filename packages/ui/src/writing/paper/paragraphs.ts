import type { ConceptionContent, WritingParagraph } from '#service/api/writingApi.ts'
import { mainNodes } from '../chain.ts'

export const PARAGRAPH_INDENT = '\u3000\u3000'

export const isBlank = (text: string): boolean => text.trim() === ''

export const indentParagraph = (text: string): string =>
  isBlank(text) || text.startsWith(PARAGRAPH_INDENT) ? text : PARAGRAPH_INDENT + text

export const newParagraphId = (): string => `p${Date.now().toString(36)}${Math.random().toString(36).slice(2, 5)}`

/** What Enter leaves in a paragraph and what it takes to the next; nothing in an empty one. */
export function splitText(text: string, caret: number): { head: string; tail: string } | null {
  if (isBlank(text)) return null
  const at = Math.max(0, caret)
  const tail = text.slice(at).replace(/^[\r\n]+/, '')
  return { head: text.slice(0, at), tail: isBlank(tail) ? PARAGRAPH_INDENT : indentParagraph(tail) }
}

/** Only the pupil's own words: the opening, the events of the main line, the ending. */
export const draftFromConception = ({ opening, narrative, ending }: ConceptionContent): WritingParagraph[] =>
  [opening?.draft, ...mainNodes(narrative?.nodes).map(({ event }) => event), ending?.draft]
    .map((text) => text?.trim() ?? '')
    .filter(Boolean)
    .map((text) => ({ id: newParagraphId(), text: indentParagraph(text) }))
