import { createElement as h, type ReactNode } from 'react'
import './markdown.css'

/** Plain text with `**bold**` marks as safe markup. */
export function boldMarkdownToHtml(text: string | null | undefined): string {
  if (!text) return ''
  return text
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replace(/\*\*([^*\n]+)\*\*/g, '<b>$1</b>')
    .replaceAll('**', '')
}

/** Text spans and, between double asterisks, bold ones. */
export function InlineMarkdown(text: string, keyPrefix: string): ReactNode[] {
  return text
    .split(/\*\*(.+?)\*\*/g)
    .map((part, index) => (part ? h(index % 2 ? 'b' : 'span', { key: `${keyPrefix}-${index}` }, part) : null))
    .filter(Boolean)
}

const TABLE = /^\|/
const HEADING = /^(#{1,4})\s+/
const RULE = /^-{3,}$/
const BULLET = /^[-*]\s+/
const NUMBER = /^\d+\.\s+/
const QUOTE = /^>\s?/
const startsBlock = (line: string) =>
  line === '' || [TABLE, HEADING, RULE, BULLET, NUMBER, QUOTE].some((start) => start.test(line))

/** A document of headings, paragraphs, lists, quotes, rules and tables. */
export function MarkdownBlocks({ text }: { text: string }) {
  const lines = text.split(/\r?\n/).map((line) => line.trim())
  const blocks: ReactNode[] = []
  let at = 0
  const takeWhile = (belongs: (line: string) => boolean) => {
    const start = at
    do at++
    while (at < lines.length && belongs(lines[at]))
    return lines.slice(start, at)
  }
  const takeMarked = (mark: RegExp) => takeWhile((line) => mark.test(line)).map((line) => line.replace(mark, ''))

  while (at < lines.length) {
    const line = lines[at]
    const key = `md-${at}`
    const heading = HEADING.exec(line)
    if (line === '') at++
    else if (TABLE.test(line))
      blocks.push(
        table(
          takeWhile((next) => TABLE.test(next)),
          key,
        ),
      )
    else if (heading) {
      // The dialog around the document shows its title.
      const level = heading[1].length
      if (level > 1)
        blocks.push(h(level === 2 ? 'h3' : 'h4', { key }, InlineMarkdown(line.slice(heading[0].length), key)))
      at++
    } else if (RULE.test(line)) {
      blocks.push(h('hr', { key }))
      at++
    } else if (BULLET.test(line)) blocks.push(h('ul', { key }, items(takeMarked(BULLET), key)))
    else if (NUMBER.test(line)) blocks.push(h('ol', { key }, items(takeMarked(NUMBER), key)))
    else if (QUOTE.test(line)) blocks.push(h('blockquote', { key }, InlineMarkdown(takeMarked(QUOTE).join(' '), key)))
    else blocks.push(h('p', { key }, InlineMarkdown(takeWhile((next) => !startsBlock(next)).join(' '), key)))
  }
  return h('div', { className: 'md-blocks' }, blocks)
}

const items = (texts: string[], key: string) =>
  texts.map((text, index) => h('li', { key: index }, InlineMarkdown(text, `${key}-${index}`)))

function table(lines: string[], key: string) {
  const rows = lines
    .map((line) =>
      line
        .replace(/^\|/, '')
        .replace(/\|$/, '')
        .split('|')
        .map((cell) => cell.trim()),
    )
    // Rows without text only say how columns are aligned.
    .filter((cells) => !cells.every((cell) => /^(?::?-{2,}:?)?$/.test(cell)))
  const row = (cells: string[], tag: 'th' | 'td', index: number) =>
    h(
      'tr',
      { key: index },
      cells.map((cell, column) => h(tag, { key: column }, InlineMarkdown(cell, `${key}-${index}-${column}`))),
    )
  const [head, ...body] = rows
  return h(
    'div',
    { key, className: 'md-blocks-table' },
    h(
      'table',
      null,
      head && h('thead', null, row(head, 'th', 0)),
      h(
        'tbody',
        null,
        body.map((cells, index) => row(cells, 'td', index + 1)),
      ),
    ),
  )
}
