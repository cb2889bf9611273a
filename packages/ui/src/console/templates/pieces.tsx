import { type ComponentProps, type ReactNode, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import styles from './templates.module.css'

export function StatusChip({ status }: { status: string }) {
  return status === 'active' ? <Chip tone="ok">启用</Chip> : <Chip tone="warn">下线</Chip>
}

/** A line of a record: its muted name, then what it says. */
export function Fact({ name, children }: { name: string; children: ReactNode }) {
  return (
    <p className={styles.fact}>
      <span className="muted">{name}</span>
      {children}
    </p>
  )
}

export function Fold({ title, open, children }: { title: ReactNode; open?: boolean; children: ReactNode }) {
  return (
    <details className={styles.fold} open={open}>
      <summary>{title}</summary>
      <div>{children}</div>
    </details>
  )
}

interface ScrollBoxProps {
  label: string
  height?: number
  className?: string
  children: ReactNode
}

/** Lines that may be many; the keyboard can scroll them. */
export function ScrollBox({ label, height = 260, className, children }: ScrollBoxProps) {
  return (
    <section
      aria-label={label}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
      tabIndex={0}
      className={classes(styles.scroll, className)}
      style={{ maxHeight: height }}
    >
      {children}
    </section>
  )
}

/** A form that the browser checks against its fields' limits before `onSend`. */
export function CheckedForm({ onSend, children }: { onSend: () => void; children: ReactNode }) {
  return (
    <form
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault()
        onSend()
      }}
    >
      {children}
    </form>
  )
}

type FileButtonProps = ComponentProps<typeof Button> & { accept: string; onPick: (files: File[]) => void }

/** Opens the chooser for several files; the same ones can be picked twice in a row. */
export function FileButton({ accept, onPick, ...button }: FileButtonProps) {
  const chooser = useRef<HTMLInputElement>(null)
  return (
    <>
      <Button onClick={() => chooser.current?.click()} {...button} />
      <input
        ref={chooser}
        type="file"
        multiple
        hidden
        accept={accept}
        disabled={button.disabled || button.busy}
        onChange={({ target }) => {
          const files = [...(target.files ?? [])]
          target.value = ''
          if (files.length > 0) onPick(files)
        }}
      />
    </>
  )
}

/** What a generation added, and what it left out and why. */
export function Outcome({ created, skipped }: { created: string[]; skipped: string[] }) {
  return (
    <>
      {created.length > 0 && (
        <div className={styles.chips}>
          <b>{`新增 ${created.length} 个:`}</b>
          {created.map((label, place) => (
            <Chip key={place}>{label}</Chip>
          ))}
        </div>
      )}
      {skipped.length > 0 && (
        <div>
          <b>{`跳过 ${skipped.length} 个:`}</b>
          {skipped.map((line, place) => (
            <p key={place} className="small">{`· ${line}`}</p>
          ))}
        </div>
      )}
    </>
  )
}
