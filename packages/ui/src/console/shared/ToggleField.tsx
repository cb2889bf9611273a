import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'

interface ToggleFieldProps {
  label: string
  hint?: ReactNode
  /** What the button reads while on, and while off. */
  texts?: readonly [on: string, off: string]
  value: boolean
  onChange: (value: boolean) => void
}

/** A switch of a form, as a button that tells its state. */
export function ToggleField({ label, hint, texts = ['已开启', '已关闭'], value, onChange }: ToggleFieldProps) {
  return (
    <Field group label={label} hint={hint}>
      <div>
        <Button tone={value ? 'soft' : 'plain'} aria-pressed={value} onClick={firstClick(() => onChange(!value))}>
          {texts[value ? 0 : 1]}
        </Button>
      </div>
    </Field>
  )
}
