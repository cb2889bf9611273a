import type { ReactNode } from 'react'
import type { Column } from '#kit/controls/Table.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { formatPercent } from '#kit/format.ts'
import type { KnowledgeHit } from '#service/api/vectorApi.ts'
import { FilterInput } from '../shared/FilterBar.tsx'
import type { Answering } from './useAnswer.ts'
import styles from './vector.module.css'

export const SIMILARITY_COLUMN: Column<{ distance: number }> = {
  title: '相似度',
  cell: ({ distance }) => <b>{formatPercent(distance)}</b>,
}

export const idCell = (id: string | undefined) => <span className="mono">{id || '-'}</span>

export const optional = (text: string): string | undefined => text.trim() || undefined

export function TenantField(props: { value: string; onChange: (text: string) => void }) {
  return <FilterInput placeholder="租户ID(留空=全量)" {...props} />
}

interface OutcomeProps<T> {
  of: Answering<T>
  /** Stands while there is no answer. */
  hint: string
  /** Stands for an empty list. */
  none?: string
  children: (answer: T) => ReactNode
}

/** What a query has brought, under its failure. */
export function Outcome<T>({ of: { action, answer }, hint, none, children }: OutcomeProps<T>) {
  const isEmpty = Array.isArray(answer) && answer.length === 0
  return (
    <>
      <ActionNotice of={action} />
      {answer && !isEmpty ? children(answer) : <p className={styles.hint}>{isEmpty ? none : hint}</p>}
    </>
  )
}

export function KnowledgeHitCard({ hit: { distance, name, nodeType, text } }: { hit: KnowledgeHit }) {
  return (
    <div className={styles.hit}>
      <p>
        <b>{formatPercent(distance)}</b> · {name || '-'} {nodeType && <span className="small">#{nodeType}</span>}
      </p>
      {text && <p className={styles.oneLine}>{text}</p>}
    </div>
  )
}
