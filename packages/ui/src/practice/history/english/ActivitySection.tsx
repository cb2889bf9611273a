import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import styles from '../history.module.css'
import type { Read } from '../read.ts'

interface ActivitySectionProps extends Read<unknown> {
  texts: { title: string; aside: string; loading: string; failed: string; foot: string }
  totals: string | false | undefined
  children: ReactNode[]
}

/** The day's records of a training that counts towards no rate; absent when there is nothing to tell. */
export function ActivitySection({
  data,
  loading,
  error,
  onRetry,
  texts,
  totals,
  children: rows,
}: ActivitySectionProps) {
  if (!loading && !error && rows.length === 0) return null
  return (
    <Card title={texts.title} note={totals} actions={totals && <i className="small">{texts.aside}</i>}>
      {loading && !data && <p className="muted">{texts.loading}</p>}
      {error && (
        <RetryNotice tone="bad" onRetry={onRetry}>
          {texts.failed}
          {inPlainWords(error)}
        </RetryNotice>
      )}
      {rows.length > 0 && (
        <>
          <ul className={styles.records}>{rows}</ul>
          <p className="small">{texts.foot}</p>
        </>
      )}
    </Card>
  )
}
