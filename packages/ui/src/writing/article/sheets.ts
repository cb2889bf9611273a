import type { FixOption, WritingParagraph, WritingWorkspace } from '#service/api/writingApi.ts'
import { indentParagraph, isBlank, newParagraphId, PARAGRAPH_INDENT } from '../paper/paragraphs.ts'
import type { ParagraphCheckEntry } from './check/checkTexts.ts'

export type FixedPassage = { quote: string; replacement: string }

/** `sentText` is the paragraph from which the options were made. */
export type PaidFix = { quote: string; options: FixOption[]; balance: number; sentText: string }

/** A paragraph with all that the page knows of it. A save may change the paragraph's id; the sheet's `key` stays. */
export interface Sheet {
  key: number
  paragraph: WritingParagraph
  entry?: ParagraphCheckEntry
  /** Written in since the last check. */
  fixed: FixedPassage[]
  /** Paid for and not yet picked. */
  paid: PaidFix[]
}

let lastKey = 0

export const newSheet = (paragraph: WritingParagraph): Sheet => ({ key: ++lastKey, paragraph, fixed: [], paid: [] })

export const indented = (paragraph: WritingParagraph): WritingParagraph => ({
  ...paragraph,
  text: indentParagraph(paragraph.text),
})

export const joinTexts = (sheets: readonly Sheet[]): string => sheets.map(({ paragraph }) => paragraph.text).join('\n')

export const withText = (sheet: Sheet, text: string): Sheet => ({
  ...sheet,
  paragraph: { ...sheet.paragraph, text },
  entry:
    sheet.entry && !sheet.entry.stale && text !== sheet.paragraph.text ? { ...sheet.entry, stale: true } : sheet.entry,
})

export const withCollapsed = (sheet: Sheet, collapsed: boolean): Sheet =>
  sheet.entry && sheet.entry.collapsed !== collapsed ? { ...sheet, entry: { ...sheet.entry, collapsed } } : sheet

export type WritingArticle = Pick<WritingWorkspace, 'article' | 'articleEndingId' | 'articleChecks'>

function storedEntry(
  { article, articleChecks }: WritingArticle,
  { id, text }: WritingParagraph,
  folded: Record<string, boolean>,
) {
  const check = articleChecks?.[id]
  if (!check) return undefined
  const storedText = article?.find((paragraph) => paragraph.id === id)?.text ?? ''
  const stale = check.stale || indentParagraph(storedText) !== indentParagraph(text)
  return { result: check.result, stale, collapsed: folded[id] ?? true, at: check.at || undefined }
}

/** The stored article. Sheets that were on the paper `before` keep their keys, and so the focus. */
export function loadSheets(
  card: WritingArticle,
  folded: Record<string, boolean>,
  paidFixes: readonly PaidFix[],
  before: readonly Sheet[] = [],
) {
  const stored = card.article?.length ? card.article : [{ id: 'p1', text: PARAGRAPH_INDENT }]
  const sheets = stored.map(indented).map((paragraph): Sheet => {
    const fresh = newSheet(paragraph)
    const known = before.find((sheet) => sheet.paragraph.id === paragraph.id)
    const key = known?.key ?? fresh.key
    const paid = known?.paid ?? paidFixes.filter(({ quote }) => paragraph.text.includes(quote))
    return { ...fresh, key, paid, fixed: known?.fixed ?? [], entry: storedEntry(card, paragraph, folded) }
  })
  return { sheets, dirty: stored.some(({ text }) => text !== indentParagraph(text)) }
}

/** The paper with the stored paragraphs that it doesn't know, each after the sheet whose place it shares. */
export function addForeignWords(list: Sheet[], stored: readonly WritingParagraph[], known: ReadonlySet<string>) {
  const own = new Set(list.map(({ paragraph }) => paragraph.text.trim()))
  const isForeign = ({ text }: WritingParagraph) => !isBlank(text) && !known.has(text.trim()) && !own.has(text.trim())
  const merged = [...list]
  for (const paragraph of stored.filter(isForeign)) {
    const at = merged.findLastIndex(({ paragraph: { id } }) => id === paragraph.id)
    const id = at < 0 ? paragraph.id : newParagraphId()
    merged.splice(at < 0 ? merged.length : at + 1, 0, newSheet(indented({ ...paragraph, id })))
  }
  return merged.length > list.length ? merged : list
}

/** For a paper that is ahead of the card: its words stay, and only checks that it doesn't have yet come in. */
export const takeChecks = (sheets: readonly Sheet[], card: WritingArticle, folded: Record<string, boolean>): Sheet[] =>
  sheets.map((sheet) => {
    const entry = storedEntry(card, sheet.paragraph, folded)
    const timeOf = (check?: { at?: string }) => Date.parse(check?.at ?? '') || 0
    return entry && (!sheet.entry?.result || timeOf(entry) > timeOf(sheet.entry)) ? { ...sheet, entry } : sheet
  })

/** The paper once `sent` is stored as `kept`, and whether that is all of it. */
export function afterSave(now: readonly Sheet[], sent: readonly Sheet[], kept: readonly WritingParagraph[]) {
  const textOf = (sheet?: Sheet) => sheet && indentParagraph(sheet.paragraph.text)
  const isSaved = now.length === sent.length && now.every((sheet, at) => textOf(sheet) === textOf(sent[at]))
  const isAligned = kept.length === sent.length
  if (!isSaved) {
    const renamed = (sheet: Sheet) => {
      const id = isAligned ? kept[sent.findIndex(({ key }) => key === sheet.key)]?.id : undefined
      return id && id !== sheet.paragraph.id ? { ...sheet, paragraph: { ...sheet.paragraph, id } } : sheet
    }
    return { sheets: now.map(renamed), isSaved }
  }
  // Where the backend has dropped or added a paragraph, positions say nothing any more.
  const unclaimed = new Set(now)
  const sheets = kept.map((paragraph, at) => {
    const sheet = isAligned ? now[at] : [...unclaimed].find((other) => textOf(other) === paragraph.text)
    if (!sheet) return newSheet(paragraph)
    unclaimed.delete(sheet)
    return { ...sheet, paragraph }
  })
  return { sheets, isSaved }
}

/** An option's whole text would undo what was written since it was made; then only its passage goes in, if it can. */
export function textWithFix(text: string, { quote, sentText }: PaidFix, option: FixOption): string | null {
  if (text === sentText) return option.text
  return text.includes(quote) ? text.replaceAll(quote, () => option.replacement) : null
}
