import type { ComponentProps, ReactNode } from 'react'
import { ChoiceSelect, type ChoiceSelectProps } from '#kit/controls/ChoiceSelect.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import styles from './console.module.css'

/** A wrapping row of compact filters; `end` stands at its right. Bare, so it may lie in a card or in a card's head. */
export function FilterBar({ end, children }: { end?: ReactNode; children?: ReactNode }) {
  return (
    <div className={styles.filterBar}>
      {children}
      {end && <div className={styles.filterEnd}>{end}</div>}
    </div>
  )
}

/** A drop-down after its caption. With `bare` the caption is only read aloud. */
export function FilterSelect<V extends string | number>({
  caption,
  bare,
  ...rest
}: ChoiceSelectProps<V> & { caption: string; bare?: boolean }) {
  const select = <ChoiceSelect aria-label={caption} {...rest} />
  return bare ? (
    select
  ) : (
    <div className={styles.captioned}>
      <span aria-hidden>{caption}</span>
      {select}
    </div>
  )
}

type FilterInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'width'> & {
  value: string
  onChange: (text: string) => void
  /** Enter, unless it only picks the characters of an input method. */
  onEnter?: () => void
  width?: number
}

/** A text to filter by, or any short text in a row of buttons. Its placeholder names it unless it has a label. */
export function FilterInput({ onChange, onEnter, width = 200, className, ...rest }: FilterInputProps) {
  return (
    <Input
      aria-label={rest.placeholder}
      className={classes(styles.filterInput, className)}
      style={{ width }}
      onChange={({ target }) => onChange(target.value)}
      onKeyDown={({ key, nativeEvent }) => {
        if (key === 'Enter' && !nativeEvent.isComposing) onEnter?.()
      }}
      {...rest}
    />
  )
}
