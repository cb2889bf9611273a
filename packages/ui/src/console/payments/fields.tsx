/*
 * Small inputs that take a value and report the next one directly, instead of a DOM event. This
 * lets them be fed from `bind` or from plain props, and they hold no value themselves.
 */
import { type ReactNode, useId } from 'react'
import { Checkbox, Field, Input } from '#kit/controls/Field.tsx'
import styles from './payments.module.css'

interface Bound<V> {
  value: V
  onChange: (value: V) => void
}

export function Tick({ value, onChange, children }: Bound<boolean> & { children: ReactNode }) {
  return (
    <Checkbox checked={value} onChange={({ target }) => onChange(target.checked)}>
      {children}
    </Checkbox>
  )
}

export function Choices<V extends string>({
  label,
  options,
  value,
  onChange,
}: Bound<V> & { label: string; options: Record<V, string> }) {
  // Radio buttons with the same name exclude each other. Both channel cards offer the same modes,
  // so a fixed name would let a choice in one card clear the other's.
  const name = useId()
  return (
    <div className={styles.choices} role="radiogroup" aria-label={label}>
      <span className="muted">{label}</span>
      {(Object.keys(options) as V[]).map((option) => (
        <Checkbox key={option} type="radio" name={name} checked={option === value} onChange={() => onChange(option)}>
          {options[option]}
        </Checkbox>
      ))}
    </div>
  )
}

/** A number as it is typed, before its unit. */
export function UnitField({ label, unit, value, onChange }: Bound<string> & { label: string; unit: string }) {
  return (
    <Field label={label}>
      <span className={styles.withUnit}>
        <Input inputMode="decimal" value={value} onChange={({ target }) => onChange(target.value)} />
        {unit}
      </span>
    </Field>
  )
}
