import type { ReactNode } from 'react'
import styles from './WeekFold.module.css'

const WEEK_MS = 604_800_000

/** A time that is missing or can't be read is never old. */
export const isOlderThanWeek = (time: string | number | Date | null | undefined, now = Date.now()): boolean =>
  now - new Date(time || Number.NaN).getTime() > WEEK_MS

/** Keeps the older records of a long list behind one line. */
export function WeekFold({ count, children }: { count: number; children: ReactNode }) {
  if (count <= 0) return null
  return (
    <details className={styles.fold}>
      <summary>📁 超出 1 周的记录({count} 条,点击展开)</summary>
      <div>{children}</div>
    </details>
  )
}
