// The designers' form controls. They report what was entered and leave every check to the editor.
import { createContext, type ReactNode, useContext, useId } from 'react'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox, Input, TextArea } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { HEX_COLOR_PATTERN } from '../../petContentRules.ts'
import styles from './designer.module.css'
import { DesignerHint } from './panel.tsx'

interface Control<Value> {
  value: Value
  onChange: (value: Value) => void
  disabled?: boolean
  /** In place of the label of its field. */
  ariaLabel?: string
}

export interface Option<Value extends string = string> {
  value: Value
  label: string
}

const FieldAria = createContext<{ 'aria-label'?: string; 'aria-describedby'?: string; 'aria-invalid'?: true }>({})

function useAria(ariaLabel?: string) {
  const aria = useContext(FieldAria)
  return ariaLabel ? { ...aria, 'aria-label': ariaLabel } : aria
}

interface FieldProps {
  label: string
  hint?: string
  error?: string | null
  children: ReactNode
}

export function DesignerField({ label, hint, error, children }: FieldProps) {
  const id = useId()
  const hasNotes = Boolean(error || hint)
  return (
    <div className={styles.field}>
      <span className={styles.label}>{label}</span>
      <div className={styles.control}>
        <FieldAria
          value={{
            'aria-label': label,
            'aria-describedby': hasNotes ? id : undefined,
            'aria-invalid': error ? true : undefined,
          }}
        >
          {children}
        </FieldAria>
        {hasNotes && (
          <div id={id}>
            {error && <DesignerHint tone="error">{error}</DesignerHint>}
            {hint && <DesignerHint>{hint}</DesignerHint>}
          </div>
        )}
      </div>
    </div>
  )
}

type TextProps = Control<string> & { placeholder?: string; width?: number }

export function DesignerTextInput({ onChange, ariaLabel, width, ...rest }: TextProps) {
  return <Input {...useAria(ariaLabel)} {...rest} style={{ width }} onChange={({ target }) => onChange(target.value)} />
}

type NumberProps<Value> = Control<Value> & { min?: number; max?: number; step?: number; width?: number }

/** A number that may be left out. */
export function DesignerOptionalNumber({ ariaLabel, width = 96, step = 1, ...rest }: NumberProps<number | null>) {
  return <NumberInput {...useAria(ariaLabel)} {...rest} step={step} style={{ width }} />
}

/** An emptied field reports 0. */
export function DesignerNumberInput({ value, onChange, ...rest }: NumberProps<number>) {
  const shown = Number.isFinite(value) ? value : null
  return <DesignerOptionalNumber {...rest} value={shown} onChange={(number) => onChange(number ?? 0)} />
}

export function DesignerColorInput({ value, onChange, disabled }: Control<string>) {
  return (
    <div className="row">
      <input
        type="color"
        className={styles.picker}
        aria-label="取色"
        data-unset={!HEX_COLOR_PATTERN.test(value) || undefined}
        value={HEX_COLOR_PATTERN.test(value) ? value : '#000000'}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value)}
      />
      <Input
        {...useAria()}
        style={{ width: 108 }}
        spellCheck={false}
        value={value}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value)}
      />
    </div>
  )
}

type ChoiceProps<Value extends string> = Control<Value> & { options: readonly Option<NoInfer<Value>>[] }

export function DesignerRadioGroup<Value extends string>({ value, options, onChange, disabled }: ChoiceProps<Value>) {
  const name = useId()
  return (
    <div className={styles.choices} role="radiogroup" {...useAria()}>
      {options.map((option) => (
        <Checkbox
          key={option.value}
          type="radio"
          name={name}
          checked={option.value === value}
          disabled={disabled}
          onChange={() => onChange(option.value)}
        >
          {option.label}
        </Checkbox>
      ))}
    </div>
  )
}

export function DesignerSelect<Value extends string>({ ariaLabel, ...rest }: ChoiceProps<Value>) {
  return <ChoiceSelect {...useAria(ariaLabel)} {...rest} style={{ width: 154 }} />
}

type CheckboxProps = Omit<Control<boolean>, 'value' | 'ariaLabel'> & { checked: boolean; label: string }

export function DesignerCheckbox({ label, onChange, ...rest }: CheckboxProps) {
  return (
    <Checkbox {...rest} onChange={({ target }) => onChange(target.checked)}>
      {label}
    </Checkbox>
  )
}

type CodeProps = Omit<Control<string>, 'onChange'> &
  Partial<Pick<Control<string>, 'onChange'>> & { rows?: number; mono?: boolean; placeholder?: string }

export function DesignerCodeArea({ onChange, ariaLabel, rows = 6, mono, ...rest }: CodeProps) {
  return (
    <TextArea
      {...useAria(ariaLabel)}
      {...rest}
      className={mono ? styles.mono : undefined}
      rows={rows}
      spellCheck={false}
      onChange={({ target }) => onChange?.(target.value)}
    />
  )
}
