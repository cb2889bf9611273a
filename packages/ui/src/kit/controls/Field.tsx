import { type ComponentProps, createContext, type ReactNode, useContext, useId, type WheelEvent } from 'react'
import { classes } from './classes.ts'

interface FieldProps {
  label: ReactNode
  /** A line of help below the control. */
  hint?: ReactNode
  /** What is wrong with the present value; shown instead of the hint. */
  error?: ReactNode
  /** Several controls under one label: the label then names the group and no single control. */
  group?: boolean
  className?: string
  children: ReactNode
}

const FieldNote = createContext<{ note?: string; invalid: boolean }>({ invalid: false })

/** A control with its label: `<Field label="昵称"><Input value={name} onChange={…} /></Field>`. */
export function Field({ label, hint, error, group, className, children }: FieldProps) {
  const id = useId()
  const note = error || hint
  // The label encloses its control, so no id has to be made up: the console keys what it remembers of a select by id.
  const Label = group ? 'div' : 'label'
  return (
    <FieldNote value={{ note: note ? id : undefined, invalid: Boolean(error) }}>
      <div className={classes('field', className)}>
        <Label
          className="field-body"
          role={group ? 'group' : undefined}
          aria-label={group && typeof label === 'string' ? label : undefined}
        >
          <span className="field-label">{label}</span>
          {children}
        </Label>
        {note && (
          <small id={id} className={error ? 'field-error' : 'field-hint'} role={error ? 'alert' : undefined}>
            {note}
          </small>
        )}
      </div>
    </FieldNote>
  )
}

function useFieldNote() {
  const { note, invalid } = useContext(FieldNote)
  return { 'aria-describedby': note, 'aria-invalid': invalid || undefined }
}

/** Over a number that is being typed Chromium would step the number instead of scrolling the page. */
const letPageScroll = ({ currentTarget }: WheelEvent<HTMLInputElement>) => currentTarget.blur()

export function Input({ className, ...rest }: ComponentProps<'input'>) {
  const onWheel = rest.type === 'number' ? letPageScroll : undefined
  return <input className={classes('input', className)} onWheel={onWheel} {...useFieldNote()} {...rest} />
}

export function TextArea({ className, ...rest }: ComponentProps<'textarea'>) {
  return <textarea className={classes('input', className)} {...useFieldNote()} {...rest} />
}

export function Select({ className, ...rest }: ComponentProps<'select'>) {
  return <select className={classes('input', className)} {...useFieldNote()} {...rest} />
}

/** A choice of yes or no with its text beside it. */
export function Checkbox({ children, className, ...rest }: ComponentProps<'input'>) {
  return (
    <label className={classes('check', className)}>
      <input type="checkbox" {...rest} />
      <span>{children}</span>
    </label>
  )
}
