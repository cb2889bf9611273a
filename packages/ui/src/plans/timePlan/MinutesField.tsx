import { Minus, Plus } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Input } from '#kit/controls/Field.tsx'
import styles from './SubjectPlanPanel.module.css'

interface MinutesFieldProps {
  /** Names the number; `what` names its two buttons. */
  label: string
  what: string
  value: number
  max: number
  step: number
  busy: boolean
  onStep: (by: number) => void
  onType: (value: number) => void
  /** Typing begins, or ends. */
  onFocusChange?: (focused: boolean) => void
}

/** Minutes to type, with a button for less and one for more. */
export function MinutesField(props: MinutesFieldProps) {
  const { label, what, value, max, step, busy, onStep, onType, onFocusChange } = props
  // An emptied field stays empty until something is typed.
  const [isEmpty, setEmpty] = useState(false)
  return (
    <span className={styles.minutes}>
      <Button
        small
        className="btn-icon"
        icon={Minus}
        aria-label={`减少${what}`}
        disabled={busy || value <= 0}
        onClick={() => onStep(-step)}
      />
      <Input
        type="number"
        inputMode="numeric"
        min={0}
        max={max}
        aria-label={label}
        value={isEmpty ? '' : value}
        onFocus={({ target }) => {
          target.select()
          onFocusChange?.(true)
        }}
        onBlur={() => {
          setEmpty(false)
          onFocusChange?.(false)
        }}
        onChange={({ target }) => {
          setEmpty(target.value === '')
          onType(Number(target.value))
        }}
      />
      <Button
        small
        className="btn-icon"
        icon={Plus}
        aria-label={`增加${what}`}
        disabled={busy || value >= max}
        onClick={() => onStep(step)}
      />
      <span className="muted">分钟</span>
    </span>
  )
}
