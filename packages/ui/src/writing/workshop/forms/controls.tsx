import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { NodeOption } from '../nodeOptions.ts'
import styles from './forms.module.css'

interface ChoiceProps<V> {
  label: string
  value: V | null | undefined
  disabled: boolean
  onChange: (value: V) => void
}

/** `none` is the text of the first entry, which stands for no node and has the empty value. */
export function NodeSelect(props: ChoiceProps<string> & { none: string; options: NodeOption[] }) {
  const { label, value, disabled, onChange, none, options } = props
  return (
    <Select
      className={styles.nodeSelect}
      aria-label={label}
      value={value ?? ''}
      disabled={disabled}
      onChange={({ target }) => onChange(target.value)}
    >
      <option value="">{none}</option>
      {options.map((option) => (
        <option key={option.value} value={option.value}>
          {option.label}
        </option>
      ))}
    </Select>
  )
}

/** Shows its first entry while there is no value. */
export function KindSelect<V extends string>(props: ChoiceProps<V> & { labels: Record<V, string> }) {
  const { label, value, disabled, onChange, labels } = props
  return (
    <Select
      className={styles.kindSelect}
      aria-label={label}
      value={value || Object.keys(labels)[0]}
      disabled={disabled}
      onChange={({ target }) => onChange(target.value as V)}
    >
      {Object.entries<string>(labels).map(([kind, text]) => (
        <option key={kind} value={kind}>
          {text}
        </option>
      ))}
    </Select>
  )
}

/** A row of buttons of which at most one is on; each stands for its own text. */
export function ChoiceButtons({
  label,
  value,
  disabled,
  onChange,
  choices,
}: ChoiceProps<string> & { choices: string[] }) {
  return (
    <fieldset className={styles.choices} aria-label={label}>
      {choices.map((choice) => (
        <ChipButton key={choice} on={choice === value} disabled={disabled} onClick={() => onChange(choice)}>
          {choice}
        </ChipButton>
      ))}
    </fieldset>
  )
}

export function RemoveButton({ disabled, onRemove }: { disabled: boolean; onRemove: () => void }) {
  return (
    <Button small tone="quiet" className={styles.remove} disabled={disabled} onClick={firstClick(onRemove)}>
      删除
    </Button>
  )
}

export function AddButton({ disabled, onAdd, children }: { disabled: boolean; onAdd: () => void; children: string }) {
  return (
    <Button tone="soft" className={styles.add} disabled={disabled} onClick={onAdd}>
      {`＋ ${children}`}
    </Button>
  )
}
