import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { RootSplit, RootTree } from '#service/api/vocabularyApi.ts'
import { chineseGlossOf, type SplitRow, splitRowsOf } from './rootTree.ts'
import './rootTree.css'

const FIRST_DEPTHS = 3

export const SEGMENT_TYPE_CLASSES: Readonly<Partial<Record<string, string>>> = {
  prefix: 'is-pre',
  root: 'is-root',
  suffix: 'is-suf',
  free: 'is-free',
  other: 'is-other',
}

const columns: Column<SplitRow>[] = [
  { title: '单词', cell: ({ node }) => <b>{node.word}</b> },
  { title: '拆法', cell: (row) => <SplitCell row={row} /> },
  { title: '意思推导', cell: (row) => <DerivationNote row={row} /> },
]

/** The words of a root's family, taken apart. */
export function WordSplitTable({ tree }: { tree: RootTree }) {
  const [maxDepth, setMaxDepth] = useState(FIRST_DEPTHS)
  const rows = splitRowsOf(tree, maxDepth)
  const deeper = (tree.nodes?.length ?? 0) - rows.length
  const explained = rows.filter(({ isSplit }) => isSplit).length
  if (explained === 0) return null
  return (
    <section className="wst">
      <header className="wst-head">
        <h3>拆解表</h3>
        <span className="small">
          {rows.length} 词 · {explained} 有拆法
        </span>
      </header>
      <Table
        columns={columns}
        rows={rows}
        rowKey={({ node }) => node.word}
        rowClass={({ node }) => node.depth === 1 && 'is-root'}
      />
      {deeper > 0 && (
        <Button small tone="soft" onClick={() => setMaxDepth(Number.POSITIVE_INFINITY)}>
          再看 {deeper} 个更深的同族词
        </Button>
      )}
      {explained < rows.length && (
        <p className="small">「无拆法」是词库没收录该词的构词分段，不是这个词根族里没有它。</p>
      )}
    </section>
  )
}

/** The root word itself is one piece, whether or not the library says so. */
const wholeRoot = ({ word, variant, rootMeaning }: SplitRow['node']): Pick<RootSplit, 'segments' | 'quality'> => ({
  segments: [{ text: variant || word, type: 'root', gloss: chineseGlossOf(rootMeaning) ?? undefined }],
  quality: 'clean',
})

function SplitCell({ row }: { row: SplitRow }) {
  const { node, spelling } = row
  const split = row.split ?? (node.depth === 1 ? wholeRoot(node) : undefined)
  const isKnown = Boolean(split?.segments?.length) && spelling?.ok !== false
  return (
    <div className="wst-split">
      {!isKnown && <span className="muted">无拆法</span>}
      {isKnown &&
        split?.segments.map(({ text, type, gloss }, index) => (
          <span key={index} className="wst-part">
            {index > 0 && <span className="wst-plus">+</span>}
            <b
              className={classes(
                'wst-seg',
                entryOf(SEGMENT_TYPE_CLASSES, type) ?? 'is-other',
                type === 'root' && split.quality === 'mismatch' && 'is-muted',
              )}
            >
              {split.segments.length === 1 ? node.word : text}
            </b>
            {gloss && <i>{gloss}</i>}
            {spelling?.note && spelling.at === index && <span className="wst-change">{spelling.note}</span>}
          </span>
        ))}
      <DerivationNote row={row} inline />
    </div>
  )
}

/** From the literal sense to the meaning. Stands in the split cell where there is no room for a column of its own. */
function DerivationNote({ row: { node, split }, inline }: { row: SplitRow; inline?: boolean }) {
  const meaning = split?.meaning || chineseGlossOf(node.meaning)
  const literal = split?.literal
  if (!meaning && !literal) return null
  return (
    <span className={classes('wst-derive', inline && 'is-inline')}>
      {literal && <span className="muted">{literal}</span>}
      {literal && meaning && ' → '}
      {meaning}
    </span>
  )
}
