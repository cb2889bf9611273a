import type { ComponentProps } from 'react'
import { Select } from './Field.tsx'

/** A value that is its own label, or both. */
export type Option<V> = V | { value: V; label: string; disabled?: boolean }

export type ChoiceSelectProps<V> = Omit<ComponentProps<'select'>, 'value' | 'onChange' | 'children'> & {
  value: V
  options: readonly Option<V>[]
  onChange?: (value: V) => void
  /** In the console: lets the shell put the last choice back at the next visit. Only for filters that nothing else keeps. */
  remember?: boolean
}

/** The options of a table of labels, after an optional first one with the empty value ("全部类型"). */
export function optionsOf<Key extends string>(labels: Readonly<Partial<Record<Key, string>>>): Option<Key>[]
export function optionsOf(labels: Readonly<Partial<Record<string, string>>>, all?: string): Option<string>[]
export function optionsOf(labels: Readonly<Partial<Record<string, string>>>, all?: string): Option<string>[] {
  return [
    ...(all === undefined ? [] : [{ value: '', label: all }]),
    ...Object.entries(labels).map(([value, label = value]) => ({ value, label })),
  ]
}

/** A drop-down that hands back the chosen value in its own type. */
export function ChoiceSelect<V extends string | number>({
  options,
  onChange,
  remember,
  ...rest
}: ChoiceSelectProps<V>) {
  const choices = options.map((option) =>
    typeof option === 'object' ? option : { value: option, label: String(option), disabled: false },
  )
  return (
    <Select
      data-no-remember={remember ? undefined : ''}
      onChange={({ target }) => onChange?.(choices[target.selectedIndex].value)}
      {...rest}
    >
      {choices.map(({ value, label, disabled }) => (
        <option key={value} value={value} disabled={disabled}>
          {label}
        </option>
      ))}
    </Select>
  )
}
