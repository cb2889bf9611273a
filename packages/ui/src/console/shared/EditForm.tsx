import type { ComponentProps, ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ChoiceSelect, type ChoiceSelectProps } from '#kit/controls/ChoiceSelect.tsx'
import { Field, Input, TextArea } from '#kit/controls/Field.tsx'
import { submitOnce } from '#kit/controls/firstClick.ts'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import styles from './console.module.css'

interface EditFormProps {
  onSave: () => void
  saving: boolean
  saveText?: string
  savingText?: string
  /** Nothing may be saved now, by the button or by Enter. */
  disabled?: boolean
  /** Further buttons and notes beside the one that saves. */
  beside?: ReactNode
  children: ReactNode
}

/** Fields or whole cards, and the button that saves them. The page judges the values, not the browser. */
export function EditForm(props: EditFormProps) {
  const { onSave, saving, saveText = '保存', savingText = '保存中...', disabled, beside, children } = props
  return (
    <form
      className={styles.form}
      noValidate
      data-no-remember=""
      onSubmit={(event) => {
        event.preventDefault()
        if (!saving && !disabled) onSave()
      }}
    >
      {children}
      <div className="row">
        <Button type="submit" tone="primary" busy={saving} disabled={disabled} onClick={submitOnce}>
          {saving ? savingText : saveText}
        </Button>
        {beside}
      </div>
    </form>
  )
}

/** Fields side by side, at most `columns` of them and fewer in a narrow window. */
export function FormGrid({ columns = 3, children }: { columns?: number; children: ReactNode }) {
  return (
    <div className={styles.formGrid} style={{ '--columns': columns } as object} data-no-remember="">
      {children}
    </div>
  )
}

/** Ties a field to one key of a draft: `<TextField label="名称" {...bind(form, 'name')} />`. */
export const bind = <T, K extends keyof T>(form: Pick<Draft<T>, 'draft' | 'set'>, key: K) => ({
  value: form.draft[key],
  onChange: (value: T[K]) => form.set((draft) => ({ ...draft, [key]: value })),
})

interface Labelled<V> {
  label: ReactNode
  hint?: ReactNode
  /** Takes the whole row of a `FormGrid`. */
  wide?: boolean
  value: V
  onChange: (value: V) => void
}

type Attributes<Tag extends 'input' | 'textarea'> = Omit<ComponentProps<Tag>, 'value' | 'onChange'>

const across = (wide?: boolean) => (wide ? styles.wide : undefined)

export function TextField({ label, hint, wide, onChange, ...rest }: Labelled<string> & Attributes<'input'>) {
  return (
    <Field label={label} hint={hint} className={across(wide)}>
      <Input onChange={({ target }) => onChange(target.value)} {...rest} />
    </Field>
  )
}

export function TextAreaField({ label, hint, wide, onChange, ...rest }: Labelled<string> & Attributes<'textarea'>) {
  return (
    <Field label={label} hint={hint} className={across(wide)}>
      <TextArea onChange={({ target }) => onChange(target.value)} {...rest} />
    </Field>
  )
}

/** An empty box reads as 0. */
export function NumberField({ label, hint, wide, onChange, ...rest }: Labelled<number> & Attributes<'input'>) {
  return (
    <Field label={label} hint={hint} className={across(wide)}>
      <NumberInput onChange={(value) => onChange(value ?? 0)} {...rest} />
    </Field>
  )
}

export function SelectField<V extends string | number>({
  label,
  hint,
  wide,
  ...rest
}: Labelled<V> & ChoiceSelectProps<V>) {
  return (
    <Field label={label} hint={hint} className={across(wide)}>
      <ChoiceSelect {...rest} />
    </Field>
  )
}
