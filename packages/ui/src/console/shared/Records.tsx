import type { ReactNode } from 'react'
import { reveal } from '#kit/controls/reveal.ts'
import styles from './records.module.css'

/** Records that are too wordy for a table; `empty` stands in place of none. */
export function Records({ empty, children }: { empty: string; children: ReactNode[] }) {
  return children.length === 0 ? <p className="state-box">{empty}</p> : <ul className={styles.records}>{children}</ul>
}

interface RecordRowProps {
  /** The first line: its name and its chips. */
  head: ReactNode
  actions?: ReactNode
  /** Opened under the row, across its width. */
  panel?: ReactNode
  children: ReactNode
}

export function RecordRow({ head, actions, panel, children }: RecordRowProps) {
  return (
    <li className={styles.record}>
      <div className={styles.body}>
        <div className="row">{head}</div>
        {children}
      </div>
      <div className={styles.actions}>{actions}</div>
      {panel && (
        <div ref={reveal} className={styles.panel}>
          {panel}
        </div>
      )}
    </li>
  )
}
