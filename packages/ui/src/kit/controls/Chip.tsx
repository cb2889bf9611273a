import { type ComponentProps, type ComponentPropsWithoutRef, type ReactNode, useEffect, useRef } from 'react'
import { classes } from './classes.ts'
import { revealInRow } from './reveal.ts'

type Tone = 'plain' | 'on' | 'ok' | 'warn' | 'bad' | 'violet'

/** By the names that tables of states give their tones. */
export const CHIP_TONES = { muted: 'plain', info: 'on', ok: 'ok', warn: 'warn', danger: 'bad' } as const

/** A small label for a state, a count or a kind. */
export function Chip({ tone = 'plain', className, children, ...rest }: ComponentProps<'span'> & { tone?: Tone }) {
  return (
    <span className={classes('chip', tone !== 'plain' && tone, className)} {...rest}>
      {children}
    </span>
  )
}

/** A filter that is on or off, mostly one of a row. */
export function ChipButton({
  on,
  className,
  children,
  ...rest
}: ComponentPropsWithoutRef<'button'> & { on: boolean; children?: ReactNode }) {
  const button = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (on) revealInRow(button.current)
  }, [on])
  return (
    <button ref={button} type="button" aria-pressed={on} className={classes('chip', on && 'on', className)} {...rest}>
      {children}
    </button>
  )
}
