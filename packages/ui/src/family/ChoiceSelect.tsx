import type { ComponentProps } from 'react'
import { Select } from '#kit/controls/Field.tsx'

type ChoiceSelectProps<Value> = Omit<ComponentProps<'select'>, 'value' | 'onChange'> & {
  options: readonly { value: Value; label: string }[]
  value: Value
  onChange?: (value: Value) => void
}

/** A selection list that hands back the chosen value in its own type. */
export function ChoiceSelect<Value extends string | number>({ options, onChange, ...rest }: ChoiceSelectProps<Value>) {
  return (
    <Select {...rest} onChange={({ target }) => onChange?.(options[target.selectedIndex].value)}>
      {options.map(({ value, label }) => (
        <option key={value} value={value}>
          {label}
        </option>
      ))}
    </Select>
  )
}
