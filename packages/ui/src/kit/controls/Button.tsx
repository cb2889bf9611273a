import type { ComponentProps, ReactNode } from 'react'
import { Link, type LinkProps } from 'react-router'
import { classes } from './classes.ts'
import { Icon, type IconNode } from './Icon.tsx'

interface Look {
  /** One `primary` a view; `soft` for what else is offered, `quiet` for what rarely is; `danger` for what can't be undone. */
  tone?: 'plain' | 'primary' | 'soft' | 'quiet' | 'danger'
  small?: boolean
  icon?: IconNode
}

const lookClasses = ({ tone = 'plain', small }: Look, className?: string) =>
  classes('btn', tone !== 'plain' && `btn-${tone}`, small && 'btn-sm', className)

export type ButtonProps = ComponentProps<'button'> &
  Look & {
    /** Its action is under way: shows a spinner and takes no clicks. */
    busy?: boolean
  }

export function Button({ tone, small, icon, busy, className, disabled, children, ...rest }: ButtonProps) {
  return (
    <button
      type="button"
      className={lookClasses({ tone, small }, className)}
      disabled={disabled || busy}
      aria-busy={busy || undefined}
      {...rest}
    >
      {busy ? <span className="spinner" aria-hidden /> : icon && <Icon of={icon} size={small ? 15 : 17} />}
      {children}
    </button>
  )
}

/** A link that looks like a button: it leads somewhere rather than doing something. */
export function ButtonLink({
  tone,
  small,
  icon,
  className,
  children,
  ...rest
}: LinkProps & Look & { children?: ReactNode }) {
  return (
    <Link className={lookClasses({ tone, small }, className)} {...rest}>
      {icon && <Icon of={icon} size={small ? 15 : 17} />}
      {children}
    </Link>
  )
}
