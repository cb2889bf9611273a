import { type ReactNode, useId } from 'react'
import { classes } from './classes.ts'

export interface Choice<V> {
  value: V
  label: ReactNode
  disabled?: boolean
}

interface SegmentedProps<V> {
  /** Says what is chosen here, for those who can't see the row. */
  label: string
  options: readonly Choice<V>[]
  value: V
  onChange: (value: V) => void
  className?: string
}

/** One of two to five of a kind. */
export function Segmented<V extends string | number>({
  label,
  options,
  value,
  onChange,
  className,
}: SegmentedProps<V>) {
  const name = useId()
  return (
    <div className={classes('segmented', className)} role="radiogroup" aria-label={label}>
      {options.map((option) => (
        <label key={option.value} data-sfx="tab">
          <input
            type="radio"
            name={name}
            checked={option.value === value}
            disabled={option.disabled}
            onChange={() => onChange(option.value)}
          />
          <span>{option.label}</span>
        </label>
      ))}
    </div>
  )
}
