/*
 * Turns recognised text into React elements in three stages. The text is first parsed into blocks,
 * each block becomes an element by its kind, and headings, paragraphs, quotes, list items and
 * cells then go through an inline scanner. The scanner asks at each position whether a marked form
 * begins there and otherwise moves on by one, collecting plain text between forms. What stands
 * inside bold, italic, underline or code marks stays a plain string, so those marks don't nest.
 * Formulas are shown as words where they only set text, and typeset otherwise.
 */
import { Fragment, type ReactNode, useMemo } from 'react'
import { renderTex, TexBlock } from '../renderTex.ts'
import './ocr.css'
import { type OcrBlock, parseOcrBlocks } from './ocrBlocks.ts'

interface OcrMarkdownViewProps {
  markdown: string | null | undefined
  emptyHint?: string
}

/** The recognised text of a photographed page as a small document. */
export function OcrMarkdownView({ markdown, emptyHint = '没有任何内容。' }: OcrMarkdownViewProps) {
  const blocks = useMemo(() => parseOcrBlocks(markdown), [markdown])
  if (blocks.length === 0) return <div className="md-empty">{emptyHint}</div>
  return (
    <div className="md-doc">
      {blocks.map((block, index) => (
        <Block key={index} block={block} />
      ))}
    </div>
  )
}

function Block({ block }: { block: OcrBlock }) {
  switch (block.kind) {
    case 'heading': {
      // Levels 3 to 6 all become `h5`.
      const Heading = block.level === 1 ? 'h3' : block.level === 2 ? 'h4' : 'h5'
      return <Heading className="md-h">{renderOcrLines(block.text)}</Heading>
    }
    case 'paragraph':
      return <p className="md-p">{renderOcrLines(block.text)}</p>
    case 'quote':
      return <blockquote className="md-quote">{renderOcrLines(block.text)}</blockquote>
    case 'code':
      return <pre className="md-code">{block.text}</pre>
    case 'math':
      return <TexBlock tex={block.tex} />
    case 'rule':
      return <hr className="md-hr" />
    case 'list':
      return (
        <div className="md-list">
          {block.items.map(({ mark, text }, index) => (
            <div key={index} className="md-li">
              <span className="md-li-mark">{mark}</span>
              <span className="md-li-body">{renderOcrInline(text)}</span>
            </div>
          ))}
        </div>
      )
    case 'table': {
      // Recognised rows may differ in length, so the longest one sets the width and shorter ones
      // are filled with empty cells: a head of two cells over a row holding only `1` gives that
      // row an empty second cell.
      const columns = Math.max(block.head.length, ...block.rows.map((row) => row.length))
      const cells = (row: string[], Cell: 'th' | 'td') =>
        Array.from({ length: columns }, (_, column) => <Cell key={column}>{renderOcrInline(row[column] ?? '')}</Cell>)
      return (
        <div className="md-table-wrap">
          <table className="md-table">
            <thead>
              <tr>{cells(block.head, 'th')}</tr>
            </thead>
            <tbody>
              {block.rows.map((row, index) => (
                <tr key={index}>{cells(row, 'td')}</tr>
              ))}
            </tbody>
          </table>
        </div>
      )
    }
  }
}

const renderOcrLines = (text: string): ReactNode =>
  text.split('\n').map((line, index) => (
    <Fragment key={index}>
      {index > 0 && <br />}
      {renderOcrInline(line)}
    </Fragment>
  ))

interface InlineForm {
  end: number
  node: ReactNode
}

/** Finds the next place of a character from a place on; each stretch of the text is searched once. */
function finder(text: string) {
  const known = new Map<string, number>()
  return (char: string, from: number): number => {
    const found = known.get(char)
    if (found !== undefined && found >= from) return found
    const at = text.indexOf(char, from)
    // Infinity is not less than any later `from`, so a character that no longer occurs is looked
    // up once and not again. Without it, a long text of unclosed marks would be searched to its
    // end over and over.
    known.set(char, at < 0 ? Number.POSITIVE_INFINITY : at)
    return known.get(char)!
  }
}

function renderOcrInline(text: string): ReactNode[] {
  const nodes: ReactNode[] = []
  const next = finder(text)
  let plainFrom = 0
  let at = 0
  while (at < text.length) {
    const form = readInlineForm(text, at, next)
    if (!form) {
      at += 1
      continue
    }
    // Plain text is added only when a form ends it, as one slice from `plainFrom`, not character
    // by character.
    if (at > plainFrom) nodes.push(text.slice(plainFrom, at))
    nodes.push(<Fragment key={at}>{form.node}</Fragment>)
    at = form.end
    plainFrom = at
  }
  nodes.push(text.slice(plainFrom))
  return nodes
}

function readInlineForm(text: string, at: number, next: ReturnType<typeof finder>): InlineForm | null {
  /** The text between marks that doesn't hold the mark's own character. */
  const between = (mark: string): { end: number; inner: string } | null => {
    if (!text.startsWith(mark, at)) return null
    const from = at + mark.length
    // The nearest mark character must itself begin the closing mark, so `**a*b**` is not bold: the
    // search stops at the single star.
    const close = next(mark[0], from)
    // `close > from` refuses an empty inside. If nothing was found, `close` is Infinity, which
    // `startsWith` clamps to the end of the text, where no mark can match.
    return close > from && text.startsWith(mark, close)
      ? { end: close + mark.length, inner: text.slice(from, close) }
      : null
  }
  switch (text[at]) {
    case '*': {
      // The double star has to be tried first, since a single one also matches where it begins.
      const bold = between('**')
      if (bold) return { end: bold.end, node: <b>{bold.inner}</b> }
      const italic = between('*')
      // A star followed by a space is taken as a plain sign, so `* 不斜 *` stays as written.
      return italic && /^\S/.test(italic.inner) ? { end: italic.end, node: <i>{italic.inner}</i> } : null
    }
    case '_': {
      const underlined = between('__')
      return underlined && { end: underlined.end, node: <u>{underlined.inner}</u> }
    }
    case '`': {
      const code = between('`')
      return code && { end: code.end, node: <code>{code.inner}</code> }
    }
    case '$': {
      const formula = between('$')
      return formula && { end: formula.end, node: renderFormula(formula.inner.trim()) }
    }
    case '!':
    case '[': {
      const isImage = text[at] === '!'
      const open = isImage ? at + 1 : at
      if (text[open] !== '[') return null
      const close = next(']', open + 1)
      // `[1]` has no parenthesis after it and remains text. An empty label is refused for a link,
      // which would show nothing, but allowed for an image, which still leaves a placeholder.
      if (text[close + 1] !== '(' || (!isImage && close === open + 1)) return null
      const end = next(')', close + 2)
      if (!Number.isFinite(end)) return null
      const label = text.slice(open + 1, close)
      // Only the label of a link is shown; its address is dropped.
      if (!isImage) return { end: end + 1, node: label }
      const alt = label.trim()
      return { end: end + 1, node: <span className="md-imgph">{`〔图${alt && `：${alt}`}〕`}</span> }
    }
    default:
      return null
  }
}

const withoutEscapes = (text: string): string => text.replace(/\\(?=[_%&#{}])/g, '').trim()

/** What a command encloses, when its own closing brace ends the formula. */
function wholeArgument(command: string, tex: string): string | null {
  const inner = tex.match(new RegExp(`^\\\\${command}\\s*\\{(.*)\\}$`))?.[1]
  if (inner === undefined) return null
  let depth = 0
  // An escaped sign is matched as a pair, so `\{` and `\}` don't count. For `a}^{2` the first
  // brace takes the depth to -1: the command's own group closed early and more follows it.
  for (const [sign] of inner.matchAll(/\\.|[{}]/g)) {
    if (sign === '{') depth++
    else if (sign === '}' && --depth < 0) return null
  }
  return depth === 0 ? inner : null
}

/** Formulas that only set or underline words are shown as words. */
function renderFormula(tex: string): ReactNode {
  const underlined = wholeArgument('underline', tex)
  const words = wholeArgument('text', underlined?.trim() ?? tex)
  if (underlined === null && words !== null) return withoutEscapes(words)
  // A backslash before a letter begins a command; any other only escapes a sign.
  if (underlined !== null && (words !== null || !/\\[a-z]/i.test(underlined))) {
    return <u>{withoutEscapes(words ?? underlined)}</u>
  }
  return <span className="md-math">{renderTex(tex)}</span>
}
