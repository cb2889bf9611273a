import type { ComponentProps, CSSProperties, ReactNode } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import styles from './pieces.module.css'

/** A chip in a colour that carries meaning; ground and letters are mixed from it, so that it stays readable. */
export function TintChip({ tint, className, ...rest }: ComponentProps<'span'> & { tint: string }) {
  return <Chip className={classes(styles.tinted, className)} style={{ '--tint': tint } as CSSProperties} {...rest} />
}

/** A word or a line in the colour of good, doubtful or bad news. */
export function Ink({ tone, children }: { tone: 'ok' | 'warn' | 'bad' | 'muted'; children: ReactNode }) {
  return <span className={styles[tone]}>{children}</span>
}

/** What an action answered, next to its button. */
export function Message({ of }: { of: { text: string; tone: string } | null }) {
  if (!of) return null
  const isBad = of.tone === 'bad'
  return (
    <p className={classes(styles.message, isBad ? styles.bad : styles.muted)} role={isBad ? 'alert' : 'status'}>
      {of.text}
    </p>
  )
}

export function Fold({ summary, className, children, ...rest }: ComponentProps<'details'> & { summary: ReactNode }) {
  return (
    <details className={classes(styles.fold, className)} {...rest}>
      <summary>{summary}</summary>
      <div>{children}</div>
    </details>
  )
}

interface CalloutProps {
  tone?: 'info' | 'ok' | 'warn' | 'bad'
  title?: ReactNode
  /** The way out. */
  actions?: ReactNode
  className?: string
  children?: ReactNode
}

/** Something that is missing, out of date or waiting on a paper. */
export function Callout({ tone = 'warn', title, actions, className, children }: CalloutProps) {
  return (
    <div className={classes(styles.callout, className)} data-tone={tone}>
      <div className={styles.calloutText}>
        {title && <h2>{title}</h2>}
        {children}
      </div>
      {actions && <div className="row">{actions}</div>}
    </div>
  )
}

export interface Share {
  label: string
  color: string
  count: number
  /** Percent of the bar. */
  width: number
}

export function ShareBar({ title, note, shares }: { title: string; note: string; shares: Share[] }) {
  return (
    <>
      <div className="row spread">
        <h3>{title}</h3>
        <span className="small">{note}</span>
      </div>
      <div className={styles.shares} aria-hidden>
        {shares.map(({ label, color, width }) => (
          <i key={label} style={{ width: `${width}%`, background: color }} />
        ))}
      </div>
      <ul className={styles.legend}>
        {shares.map(({ label, color, count }) => (
          <li key={label}>
            <i style={{ background: color }} />
            {label} {count}
          </li>
        ))}
      </ul>
    </>
  )
}

/** Recognised text as it came, with its line breaks. */
export const RawText = ({ children }: { children: ReactNode }) => <pre className={styles.raw}>{children}</pre>
