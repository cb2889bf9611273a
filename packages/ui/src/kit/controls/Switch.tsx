import type { ComponentProps } from 'react'
import { classes } from './classes.ts'

type SwitchProps = Omit<ComponentProps<'input'>, 'checked' | 'onChange' | 'type'> & {
  checked: boolean
  onChange: (checked: boolean) => void
}

/** On or off, with its text beside it or an `aria-label`. */
export function Switch({ checked, onChange, className, children, ...rest }: SwitchProps) {
  return (
    <label className={classes('check', className)}>
      <input
        type="checkbox"
        role="switch"
        className="switch"
        checked={checked}
        aria-checked={checked}
        onChange={({ target }) => onChange(target.checked)}
        {...rest}
      />
      {children && <span>{children}</span>}
    </label>
  )
}
