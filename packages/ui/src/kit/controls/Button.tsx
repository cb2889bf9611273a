import {
  type ComponentProps,
  type ReactNode,
  type RefObject,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react'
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

export function Button({ ref, tone, small, icon, busy, className, disabled, children, ...rest }: ButtonProps) {
  const button = useRef<HTMLButtonElement>(null)
  // With no dependency but `ref`: one that takes the focus must not do so with each drawing.
  useImperativeHandle(ref, () => button.current!, [])
  useKeptFocus(button, Boolean(busy))
  return (
    <button
      ref={button}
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

/**
 * The browser takes the focus from what is disabled: whoever pressed the button by key gets it back. After a click it would
 * only let the space bar, which scrolls the page, press the button once more.
 */
function useKeptFocus(button: RefObject<HTMLButtonElement | null>, busy: boolean) {
  const hadFocus = useRef(false)
  useLayoutEffect(() => {
    if (busy) hadFocus.current = button.current?.matches(':focus-visible') ?? false
    else if (hadFocus.current && document.activeElement === document.body)
      button.current?.focus({ preventScroll: true })
  }, [button, busy])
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
