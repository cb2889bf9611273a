import { type ComponentProps, useState } from 'react'
import { Input } from './Field.tsx'

type NumberInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type'> & {
  value: number | null
  /** Null while the box holds no number. */
  onChange: (value: number | null) => void
}

/** A number to type. What is typed ("", "0.", "1" on the way to 15) stays until the box is left, whatever is made of it. */
export function NumberInput({ value, onChange, onBlur, ...rest }: NumberInputProps) {
  const [typed, setTyped] = useState<{ text: string; over?: number | null } | null>(null)
  // The value that follows a key is the owner's reading of it; a later one comes from elsewhere and shows.
  if (typed && typed.over === undefined) setTyped({ ...typed, over: value })
  else if (typed && !Object.is(typed.over, value)) setTyped(null)
  return (
    <Input
      type="number"
      {...rest}
      value={typed?.text ?? value ?? ''}
      onChange={({ target }) => {
        setTyped({ text: target.value })
        onChange(target.value === '' ? null : Number(target.value))
      }}
      onBlur={(event) => {
        setTyped(null)
        onBlur?.(event)
      }}
    />
  )
}
