import type { ReactNode } from 'react'
import { classes } from './classes.ts'

interface StatProps {
  label: ReactNode
  value: ReactNode
  unit?: ReactNode
  /** A short line below: a comparison or what the figure covers. */
  hint?: ReactNode
  className?: string
  children?: ReactNode
}

/** A figure with its name, mostly inside a card. */
export function Stat({ label, value, unit, hint, className, children }: StatProps) {
  return (
    <div className={classes('stat', className)}>
      <span className="stat-label">{label}</span>
      <b>
        {value}
        {unit && <span className="stat-unit">{unit}</span>}
      </b>
      {children}
      {hint && <span className="small">{hint}</span>}
    </div>
  )
}
