import { type ReactNode, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import styles from './ReportPage.module.css'

/** Whose analysis, over how many of the last days. */
export interface AnalysisProps {
  studentId: string
  days: number
  /** That these aren't the days chosen for the report. */
  windowNote: string | null
}

interface CardProps<T> {
  title: string
  hint: ReactNode
  windowNote: string | null
  openLabel: string
  load: () => Promise<T>
  children: (answer: T) => ReactNode
}

/** Asks when it is first opened and keeps the answer; after a failure the next opening asks again. */
export function AnalysisCard<T>({ title, hint, windowNote, openLabel, load, children }: CardProps<T>) {
  const [open, setOpen] = useState(false)
  const [answer, setAnswer] = useState<T | null>(null)
  const action = useAction()

  function toggle() {
    setOpen(!open)
    if (!open && !answer) action.run(load, { reads: true, onDone: setAnswer })
  }

  return (
    <Card
      className={styles.card}
      title={title}
      note={hint}
      actions={
        <Button tone={open ? 'plain' : 'soft'} small busy={action.busy()} aria-expanded={open} onClick={toggle}>
          {action.busy() ? '分析中…' : open ? '收起' : openLabel}
        </Button>
      }
    >
      {windowNote && <p className="small">{windowNote}</p>}
      <ActionNotice of={action} />
      {open && answer && <div className={styles.analysis}>{children(answer)}</div>}
    </Card>
  )
}

export function Section({ title, half, children }: { title: string; half?: boolean; children: ReactNode }) {
  return (
    <section className={styles.section} data-half={half}>
      <h3>{title}</h3>
      {children}
    </section>
  )
}

export interface BarRow {
  label: string
  count: number
  /** Left out while there is too little for shares to mean anything. */
  share?: number
  tip?: string
}

export function BarRows({ rows }: { rows: readonly BarRow[] }) {
  const top = Math.max(1, ...rows.map(({ count }) => count))
  return (
    <ul className={styles.bars}>
      {rows.map(({ label, count, share, tip }) => (
        <li key={label} title={tip}>
          <span>{label}</span>
          <span className="bar">
            <i style={{ width: `${Math.round((count / top) * 100)}%` }} />
          </span>
          <span className="muted">
            {count} 道{share !== undefined && ` · ${share}%`}
          </span>
        </li>
      ))}
    </ul>
  )
}

/** Figures side by side, each with its captions below. */
export function Figures({ of }: { of: readonly (readonly [figure: ReactNode, ...captions: string[]])[] }) {
  return (
    <ul className={styles.figures}>
      {of.map(([figure, ...captions], index) => (
        <li key={index}>
          <b>{figure}</b>
          {captions.map((caption) => (
            <span key={caption} className="small">
              {caption}
            </span>
          ))}
        </li>
      ))}
    </ul>
  )
}
