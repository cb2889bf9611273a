import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'

interface QuoteProps {
  label: ReactNode
  kind?: 'original' | 'reference'
  children: ReactNode
}

/** A sentence or one of its translations under its label. */
export function Quote({ label, kind, children }: QuoteProps) {
  return (
    <div className={classes('cl-quote', kind === 'reference' && 'is-reference')}>
      <span className="small">{label}</span>
      <p lang={kind === 'original' ? 'en' : undefined}>{children}</p>
    </div>
  )
}
