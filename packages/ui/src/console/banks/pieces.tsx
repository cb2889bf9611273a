import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { grouped } from '#kit/format.ts'
import styles from './banks.module.css'

export const largest = (values: number[]): number => Math.max(1, ...values)

export const Titled = ({ tip, children }: { tip: string; children: ReactNode }) => <span title={tip}>{children}</span>

/** A small caption over its content, inside a card. */
export const Section = ({ caption, children }: { caption: ReactNode; children: ReactNode }) => (
  <section className={styles.section}>
    <h3>{caption}</h3>
    {children}
  </section>
)

export const Empty = ({ children }: { children: ReactNode }) => <p className="small">{children}</p>

/** A word or phrase in a table that opens something; the keyboard's way to what a click on its row does. */
export const Opener = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <button type="button" className={styles.opener} onClick={onClick}>
    {children}
  </button>
)

interface MeterProps {
  label: ReactNode
  figure: ReactNode
  percent: number
  colour?: string
  /** Label, bar and figure stand on one line; otherwise the bar lies under the two. */
  inline?: boolean
  hint?: string
  title?: string
  onClick?: () => void
}

/** A count as a bar. */
export function Meter({ label, figure, percent, colour, inline, hint, title, onClick }: MeterProps) {
  const Line = onClick ? 'button' : 'div'
  return (
    <Line
      type={onClick && 'button'}
      className={classes(styles.meter, inline && styles.inline)}
      title={title}
      onClick={onClick}
    >
      <span>{label}</span>
      <span className={styles.figure}>{figure}</span>
      <span className={styles.track}>
        <i style={{ width: `${Math.min(100, percent)}%`, background: colour }} />
      </span>
      {hint && <small className="small">{hint}</small>}
    </Line>
  )
}

/** A column a day, the highest 70 pixels. */
export function DayColumns({ days }: { days: { date: string; count: number; title: string }[] }) {
  const most = largest(days.map(({ count }) => count))
  return (
    <ol className={styles.days}>
      {days.map(({ date, count, title }) => (
        <li key={date} title={title}>
          {count > 0 && <b>{grouped(count)}</b>}
          <i style={{ height: Math.max(2, Math.round((count / most) * 70)) }} />
          <span>{date.slice(5)}</span>
        </li>
      ))}
    </ol>
  )
}
