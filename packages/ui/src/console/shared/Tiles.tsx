import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { grouped } from '#kit/format.ts'
import styles from './console.module.css'

/** Tiles share a row and wrap. */
export function Tiles({ children }: { children: ReactNode }) {
  return <div className={styles.tiles}>{children}</div>
}

interface StatTileProps {
  label: ReactNode
  value: ReactNode
  /** The figure is red. */
  accent?: boolean
  /** The border is. */
  framed?: boolean
}

/** A large figure over its name. */
export function StatTile({ label, value, accent, framed }: StatTileProps) {
  return (
    <div className={classes(styles.tile, accent && styles.accent, framed && styles.alarmed)}>
      <b>{value}</b>
      <span className="small">{label}</span>
    </div>
  )
}

interface KpiTileProps {
  label: ReactNode
  /** A text stands as it is. */
  value: number | string
  hint?: ReactNode
  /** Opens the list behind the figure. */
  onClick?: () => void
  /** What the click does. */
  title?: string
  /** Anything above 0 wants attention. */
  warn?: boolean
}

export function KpiTile({ label, value, hint, onClick, title = '点击查看对应清单', warn }: KpiTileProps) {
  const className = classes(styles.tile, warn && Number(value) > 0 && styles.alarmed)
  const content = (
    <>
      <span className="small">{label}</span>
      <b>{typeof value === 'string' ? value : grouped(value)}</b>
      {hint && <span className="small">{hint}</span>}
    </>
  )
  return onClick ? (
    <button type="button" className={className} title={title} onClick={onClick}>
      {content}
    </button>
  ) : (
    <div className={className}>{content}</div>
  )
}
