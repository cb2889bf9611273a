import { cloneElement, type ReactElement, type ReactNode, useId } from 'react'
import { classes } from '#kit/controls/classes.ts'
import styles from './LoginField.module.css'

interface LoginFieldProps {
  label: string
  icon: ReactNode
  /** A small button at the end of the row. */
  trailing?: ReactNode
  children: ReactElement<{ id?: string }>
}

/** A form row: the label above, then icon, input and trailing button in one frame. */
export function LoginField({ label, icon, trailing, children }: LoginFieldProps) {
  const id = useId()
  return (
    <div className="field">
      <label className="field-label" htmlFor={id}>
        {label}
      </label>
      <div className={classes(styles.frame, Boolean(trailing) && styles.withTrailing)}>
        {cloneElement(children, { id })}
        <span className={styles.icon}>{icon}</span>
        {trailing && <span className={styles.trailing}>{trailing}</span>}
      </div>
    </div>
  )
}
