import { ChevronDown } from 'lucide'
import type { ReactNode } from 'react'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatTimeOfDay } from './attemptTexts.ts'
import styles from './history.module.css'

interface RecordRowProps {
  at: string
  /** Stands between the time and the text. */
  mark?: ReactNode
  text: string
  tags: ReactNode
  figures?: ReactNode
  tone?: 'good' | 'failed'
  open: boolean
  onToggle: () => void
  /** Drawn only while the row is open. */
  children: ReactNode
}

/** One record of a day: a line that unfolds. */
export function RecordRow({ at, mark, text, tags, figures, tone, open, onToggle, children }: RecordRowProps) {
  return (
    <li className={styles.record} data-tone={tone}>
      <button type="button" className={styles.line} aria-expanded={open} onClick={onToggle}>
        <time dateTime={at}>{formatTimeOfDay(at)}</time>
        {mark}
        <span className={styles.text}>{text}</span>
        <span className={styles.tags}>{tags}</span>
        {figures && <span className={styles.figures}>{figures}</span>}
        <Icon of={ChevronDown} size={16} className={styles.arrow} />
      </button>
      {open && <div className={styles.unfolded}>{children}</div>}
    </li>
  )
}

/** A titled part of an unfolded record. */
export function Block({ title, aside, children }: { title: ReactNode; aside?: ReactNode; children: ReactNode }) {
  return (
    <section className={styles.block}>
      <div className="row">
        <h3>{title}</h3>
        {aside}
      </div>
      {children}
    </section>
  )
}
