/*
 * Splits recognised text into typed blocks in one pass from top to bottom. Region marks are
 * stripped and line ends unified first; then the line at the shared position `at` decides the kind
 * of block, and its branch moves `at` past all lines it used. Two arrays with the same indices
 * serve this: trimmed lines for recognising blocks, and source lines where indentation counts.
 * Code and formulas that are never closed run to the end of the text.
 */
import { stripOcrGrounding } from './ocrText.ts'

export type OcrBlock =
  | { kind: 'heading'; level: number; text: string }
  | { kind: 'paragraph' | 'quote' | 'code'; text: string }
  | { kind: 'list'; items: { mark: string; text: string }[] }
  | { kind: 'math'; tex: string }
  | { kind: 'table'; head: string[]; rows: string[][] }
  | { kind: 'rule' }

/**
 * The first group keeps the mark as written, so the numbering of the page survives. The space
 * after it is required, which keeps `-5` or `3.14` from becoming items.
 */
const LIST_ITEM = /^([-*+]|\d+[.)]|[（(]\d+[）)]|[①-⑳])\s+(.*)$/
const HEADING = /^(#{1,6})\s+(.*)$/
const RULE = /^(?:-{3,}|\*{3,}|_{3,})$/

const isTableRow = (line: string | undefined): line is string =>
  line !== undefined && line.length > 1 && line[0] === '|'
/**
 * A bar must stand after the first character, so a plain `---` under a row is not a separator. The
 * default covers a row on the last line, which has no line after it.
 */
const isSeparator = (line = ''): boolean => /^[\s:|-]+$/.test(line) && line.includes('-') && line.lastIndexOf('|') > 0
const startsTable = (lines: readonly string[], at: number): boolean =>
  isTableRow(lines[at]) && isSeparator(lines[at + 1])

/**
 * Tells a paragraph where to stop. A kind of block that is added to the parser but not here would
 * be swallowed by a paragraph directly above it.
 */
const startsBlock = (lines: readonly string[], at: number): boolean => {
  const line = lines[at]
  return (
    line.startsWith('```') ||
    line.startsWith('$$') ||
    line.startsWith('>') ||
    RULE.test(line) ||
    HEADING.test(line) ||
    LIST_ITEM.test(line) ||
    startsTable(lines, at)
  )
}

const cellsOf = (row: string): string[] =>
  row
    .replace(/^\|/, '')
    .replace(/\|$/, '')
    .split('|')
    .map((cell) => cell.trim())

/** The recognised text of a page as the blocks of a small document. */
export function parseOcrBlocks(markdown: string | null | undefined): OcrBlock[] {
  const source = stripOcrGrounding(markdown).replace(/\r\n?/g, '\n').split('\n')
  const lines = source.map((line) => line.trim())
  const blocks: OcrBlock[] = []
  let at = 0
  /** The trimmed lines from here on for as long as they belong to the block. */
  const take = (belongs: (line: string) => boolean): string[] => {
    // Moves the shared `at` as it reads, so the caller goes on behind the lines taken. It may take
    // none, as for a table without rows.
    const from = at
    while (at < lines.length && belongs(lines[at])) at += 1
    return lines.slice(from, at)
  }

  while (at < lines.length) {
    const line = lines[at]
    const heading = line.match(HEADING)
    if (!line) {
      at += 1
    } else if (line.startsWith('```')) {
      const from = at + 1
      at = from
      take((next) => !next.startsWith('```'))
      // Taken from the source lines to keep the indentation of the code. The step after it skips
      // the closing fence.
      blocks.push({ kind: 'code', text: source.slice(from, at).join('\n') })
      at += 1
    } else if (line.startsWith('$$')) {
      const [tex, next] = readMath(source, lines, at)
      blocks.push({ kind: 'math', tex })
      at = next
    } else if (RULE.test(line)) {
      blocks.push({ kind: 'rule' })
      at += 1
    } else if (heading) {
      blocks.push({ kind: 'heading', level: heading[1].length, text: heading[2].trim() })
      at += 1
    } else if (startsTable(lines, at)) {
      // Skips the head and the separator. After that a leading bar with something behind it is
      // enough for a row, so `|不是表` still joins the table.
      at += 2
      blocks.push({ kind: 'table', head: cellsOf(line), rows: take(isTableRow).map(cellsOf) })
    } else if (line.startsWith('>')) {
      const quoted = take((next) => next.startsWith('>'))
      blocks.push({ kind: 'quote', text: quoted.map((next) => next.replace(/^>\s?/, '')).join('\n') })
    } else if (LIST_ITEM.test(line)) {
      const [items, next] = readList(source, lines, at)
      blocks.push({ kind: 'list', items })
      at = next
    } else {
      const from = at
      // The first line is taken without a test, as the branches above have ruled out other blocks;
      // this also ensures that the outer loop moves on.
      do at += 1
      while (at < lines.length && lines[at] && !startsBlock(lines, at))
      blocks.push({ kind: 'paragraph', text: lines.slice(from, at).join('\n') })
    }
  }
  return blocks
}

function readMath(source: readonly string[], lines: readonly string[], start: number): [tex: string, next: number] {
  const first = lines[start]
  // The length check keeps a lone `$$`, which both starts and ends with the mark, from closing
  // itself. `$$x^2$$` gives `x^2`.
  if (first.length > 4 && first.endsWith('$$')) return [first.slice(2, -2), start + 1]
  const parts = [first.slice(2)]
  for (let at = start + 1; at < lines.length; at += 1) {
    const line = lines[at]
    // Text before the closing mark belongs to the formula, while a bare `$$` adds no line.
    if (line.endsWith('$$')) return [[...parts, ...(line === '$$' ? [] : [line.slice(0, -2)])].join('\n'), at + 1]
    parts.push(source[at])
  }
  return [parts.join('\n'), lines.length]
}

type ListItem = { mark: string; text: string }

/**
 * A line without a mark continues the item above if its source is indented by at least two spaces;
 * the trimmed line can't show that. A blank or less indented line ends the list and is left to the
 * caller.
 */
function readList(source: readonly string[], lines: readonly string[], start: number): [ListItem[], next: number] {
  const items: ListItem[] = []
  let at = start
  for (; at < lines.length; at += 1) {
    const item = lines[at].match(LIST_ITEM)
    const last = items.at(-1)
    if (item) items.push({ mark: item[1], text: item[2].trim() })
    else if (last && /^\s{2,}\S/.test(source[at])) last.text += ` ${lines[at]}`
    else break
  }
  return [items, at]
}
