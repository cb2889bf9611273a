// What the pupil's notebook and the parent's copy of it have in common.

import { type ReactNode, useState } from 'react'
import { COLLOCATION_MASTERED_SCORE } from '#english/phrases.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { EmptyState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type CollocationBookEntry, type CollocationStats, collocationsApi } from '#service/api/collocationsApi.ts'
import styles from './collocations.module.css'
import { COLLOCATION_BOOK_FILTERS, pagesOf, sensesText, sourceLabel, standingText } from './notebook.ts'

/**
 * What the book is asked for, handed to the API as a whole. q and source are missing until someone
 * sets them, while filter and page have a value from the start. Choosing all sources again sends
 * 'all' and doesn't remove the field.
 */
interface BookQuery {
  q?: string
  source?: string
  filter: string
  page: number
}

/**
 * Holds two loads side by side: the stats depend on the student alone, the book on student and
 * query. A change of tab or page therefore asks for the book and leaves the numbers as they are.
 * The query isn't reset when studentId changes, so callers key their component by student.
 */
export function useNotebook(studentId: string) {
  const [query, setQuery] = useState<BookQuery>({ filter: 'all', page: 1 })
  const stats = useAsyncData(() => collocationsApi.stats(studentId), [studentId])
  const book = useAsyncData(() => collocationsApi.book(studentId, query), [studentId, query])
  /** Every change but that of the page leads back to the first one. */
  const ask = (change: Partial<BookQuery>) => setQuery({ ...query, page: 1, ...change })
  // From page 3, ask({ filter: 'due' }) leads to page 1, while ask({ page: 4 }) keeps its 4,
  // because the change is spread after the 1. ask builds on the query of the current render, so
  // changes that belong together go into one call; a second call in the same render would undo the
  // first.
  return { stats, book, query, ask }
}

/**
 * Stats that are null show as zeros. The row of levels is left out when there are none, so that no
 * empty row stands under the numbers.
 */
export function NotebookOverview({ stats }: { stats: CollocationStats | null }) {
  const levels = stats?.byLevel ?? []
  return (
    <Card>
      <div className={styles.numbers}>
        <Stat label="已积累" value={stats?.total ?? 0} />
        <Stat label="待复习" value={stats?.due ?? 0} className={styles.due} />
        <Stat label="已掌握" value={stats?.mastered ?? 0} />
        <Stat label="待强化" value={stats?.weak ?? 0} />
      </div>
      {levels.length > 0 && (
        <div className="row">
          {levels.map(({ level, count }) => (
            <Chip key={level}>
              {level} · {count}
            </Chip>
          ))}
        </div>
      )}
    </Card>
  )
}

/**
 * The joined text is tested, not the array, so an empty list of senses counts as no meaning. Then
 * noSenses takes its place, and without that the phrase stands alone.
 */
export function Phrase({ phrase, senses, noSenses }: { phrase: string; senses: string[]; noSenses?: string }) {
  const meaning = sensesText(senses)
  return (
    <p className={styles.phrase}>
      <b lang="en">{phrase}</b>
      {meaning ? <span>{meaning}</span> : noSenses && <span className="muted">{noSenses}</span>}
    </p>
  )
}

interface NotebookListProps {
  of: ReturnType<typeof useNotebook>
  /** Said under the title of a notebook without entries. */
  emptyHint: string
  /** Stands beside the tabs. */
  children: ReactNode
}

/**
 * Entries at hand stay on screen during a reload and beside an error. The loading and the empty
 * box are for a list without entries, and an error rules out the empty box, since a book that
 * could not be read isn't known to be empty.
 */
export function NotebookList({ of: { book, query, ask }, emptyHint, children }: NotebookListProps) {
  const { q, filter, page } = query
  const items = book.data?.items ?? []
  // Without data one page is assumed, which keeps the pager hidden. With 31 entries at 30 a page
  // it is 2, and the buttons stop at 1 and at 2.
  const pages = book.data ? pagesOf(book.data) : 1
  const empty =
    q || filter !== 'all'
      ? { title: '这个条件下没有搭配', description: '换个筛选试试' }
      : { title: '本子还是空的', description: emptyHint }
  return (
    <Card aria-label="搭配本">
      <div className="row spread">
        <Tabs
          label="按状态筛选"
          tabs={COLLOCATION_BOOK_FILTERS}
          value={filter}
          onChange={(next) => ask({ filter: next })}
        />
        {children}
      </div>
      {book.error && (
        <RetryNotice tone="warn" onRetry={book.reload}>
          {inPlainWords(book.error)}
        </RetryNotice>
      )}
      {items.length > 0 && (
        <ul className={styles.rows}>
          {items.map((entry) => (
            <EntryRow key={entry.phrase} entry={entry} />
          ))}
        </ul>
      )}
      {items.length === 0 && book.loading && <LoadingState label="读取中…" />}
      {items.length === 0 && !book.loading && !book.error && <EmptyState {...empty} />}
      {pages > 1 && (
        <div className="row spread">
          <Button small disabled={page <= 1} onClick={() => ask({ page: page - 1 })}>
            上一页
          </Button>
          <span className="small">
            第 {page} / {pages} 页 · 共 {book.data?.total} 条
          </span>
          <Button small disabled={page >= pages} onClick={() => ask({ page: page + 1 })}>
            下一页
          </Button>
        </div>
      )}
    </Card>
  )
}

/**
 * The bar is never drawn below 4, so that a low score still shows as a sliver: a score of 3 is
 * drawn as 4, one of 40 as 40. Its tone goes by the real score and turns at the one that counts as
 * mastered. Of several exam levels the first is shown.
 */
function EntryRow({ entry }: { entry: CollocationBookEntry }) {
  const level = entry.examLevels?.[0]
  return (
    <li>
      <div className={styles.entry}>
        <Phrase {...entry} />
        <p className="row small">
          <Chip>{sourceLabel(entry.sourceKind)}</Chip>
          {level && <Chip tone="on">{level}</Chip>}
          <span>{standingText(entry)}</span>
        </p>
      </div>
      <Bar
        className={styles.score}
        label="掌握分"
        value={Math.max(4, entry.masteryScore)}
        tone={entry.masteryScore >= COLLOCATION_MASTERED_SCORE ? 'ok' : 'primary'}
      />
    </li>
  )
}
