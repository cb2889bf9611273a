import type { TexNode } from './texRun.tsx'
import { TEX_GRIDS } from './texTables.ts'

/** For each `\begin` that has its `\end`, by its place in the text: where the body ends and where to read on. */
export type Environments = ReadonlyMap<number, { body: number; next: number }>

export function scanEnvironments(text: string): Environments {
  const pairs = new Map<number, { body: number; next: number }>()
  const open: { name: string; start: number }[] = []
  const waiting = new Map<string, number>()
  for (const match of text.matchAll(/\\(?:(begin|end) *\{([A-Za-z]+\*?)\}|.)/gs)) {
    const [whole, command, name] = match
    if (!command || !name || !Object.hasOwn(TEX_GRIDS, name)) continue
    const count = waiting.get(name) ?? 0
    if (command === 'begin') {
      open.push({ name, start: match.index })
      waiting.set(name, count + 1)
    } else if (count > 0) {
      // What was begun inside and never ended stays open.
      for (;;) {
        const last = open.pop()
        if (!last) break
        waiting.set(last.name, (waiting.get(last.name) ?? 1) - 1)
        if (last.name !== name) continue
        pairs.set(last.start, { body: match.index, next: match.index + whole.length })
        break
      }
    }
  }
  return pairs
}

interface CellReader {
  i: number
  readonly src: string
  key: () => string
  parse: (inCell: boolean) => TexNode[]
}

/** What may stand between two rows: blanks and an extra distance such as `[4pt]`, since ours are even. */
const BETWEEN_ROWS = /\s*(?:\[-?[\d.]+ *(?:pt|em|ex|mm|cm)\]\s*)?/y

/** Rows end at `\\\\`, cells at `&`. `columns` names how each column is aligned and then begins again. */
export function readRows(reader: CellReader, columns: string): TexNode {
  const rows: TexNode[] = []
  let cells: TexNode[] = []
  const endRow = () => {
    rows.push(
      <span key={reader.key()} className="md-grid-row">
        {cells}
      </span>,
    )
    cells = []
  }
  while (reader.i < reader.src.length) {
    cells.push(
      <span key={reader.key()} className="md-grid-cell" data-align={columns[cells.length % columns.length]}>
        {reader.parse(true)}
      </span>,
    )
    if (reader.src[reader.i] === '&') reader.i++
    else if (reader.i < reader.src.length) {
      BETWEEN_ROWS.lastIndex = reader.i + 2
      BETWEEN_ROWS.exec(reader.src)
      reader.i = BETWEEN_ROWS.lastIndex
      endRow()
    }
  }
  if (cells.length) endRow()
  return <span className="md-grid">{rows}</span>
}

const ALIGNED = { begin: '\\begin{aligned}', end: '\\end{aligned}' }

/** The rows of a text that is one `aligned` environment, each parted at its first `&`; null for any other text. */
export function splitAligned(tex: string): [left: string, right: string][] | null {
  if (!tex.startsWith(ALIGNED.begin) || !tex.endsWith(ALIGNED.end)) return null
  const body = tex.slice(ALIGNED.begin.length, -ALIGNED.end.length)
  const rows: [string, string][] = []
  let start = 0
  let cut = -1
  let depth = 0
  const endRow = (end: number) => {
    const left = cut < 0 ? '' : body.slice(start, cut).trim()
    const right = body.slice(cut < 0 ? start : cut + 1, end).trim()
    if (left || right) rows.push([left, right])
    cut = -1
  }
  // Only marks of the block itself count, not those of a table or a group inside it.
  for (const { 0: part, index } of body.matchAll(/\\(?:begin|end)(?![A-Za-z])|\\.|[{}&]/gs)) {
    if (part === '{' || part === '\\begin') depth++
    else if (part === '}' || part === '\\end') depth = Math.max(0, depth - 1)
    else if (part === '&' && depth === 0 && cut < 0) cut = index
    else if (part === '\\\\' && depth === 0) {
      endRow(index)
      BETWEEN_ROWS.lastIndex = index + 2
      BETWEEN_ROWS.exec(body)
      start = BETWEEN_ROWS.lastIndex
    }
  }
  endRow(body.length)
  return rows
}
