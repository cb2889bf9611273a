import { classes } from './classes.ts'

interface BarProps {
  /** What is measured, for those who can't see the bar. */
  label: string
  value: number
  max?: number
  tone?: 'primary' | 'ok' | 'warn' | 'bad'
  className?: string
}

/** How much of a whole is reached. */
export function Bar({ label, value, max = 100, tone = 'primary', className }: BarProps) {
  const share = Math.min(1, Math.max(0, value / max)) || 0
  return (
    <div
      className={classes('bar', tone !== 'primary' && tone, className)}
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(share * 100)}
    >
      <i style={{ width: `${share * 100}%` }} />
    </div>
  )
}
