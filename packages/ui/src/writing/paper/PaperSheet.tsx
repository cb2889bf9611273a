/*
 * Wraps its children in a sheet whose text size, line pitch and cell width reach the stylesheet as
 * custom properties taken from `PAPER_STYLES`.
 */
import type { CSSProperties, ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import styles from './paper.module.css'
import { PAPER_STYLES, type PaperStyleId } from './paperStyles.ts'

/** Ruled paper, with the type that fits its ruling. */
export function PaperSheet({
  paper,
  className,
  children,
}: {
  paper: PaperStyleId
  className?: string
  children?: ReactNode
}) {
  const { font, line, col } = PAPER_STYLES[paper]
  // Styles without cells have `col` 0, which becomes 1px here.
  const metrics = { '--type': `${font}px`, '--line': `${line}px`, '--col': `${col || 1}px` } as CSSProperties
  return (
    <div className={classes(styles.sheet, className)} data-paper={paper} style={metrics}>
      <div className={styles.ruling}>{children}</div>
    </div>
  )
}
