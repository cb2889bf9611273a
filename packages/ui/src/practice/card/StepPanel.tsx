import type { ReactNode, Ref } from 'react'
import { classes } from '#kit/controls/classes.ts'
import styles from './StepPanel.module.css'
import type { Step } from './steps.ts'

/** What the step's place in the row says: done, passed over, or its number. */
export const stepSign = ({ done, missed }: Step, number: number): ReactNode => (done ? '✓' : missed ? '✗' : number)

interface StepPanelProps {
  step: Step
  number: number
  title: ReactNode
  /** Stands opposite the title. */
  tools?: ReactNode
  panelRef?: Ref<HTMLElement>
  children: ReactNode
}

/** One step of the work on a question, on the rail that leads from step to step. */
export function StepPanel({ step, number, title, tools, panelRef, children }: StepPanelProps) {
  return (
    <section ref={panelRef} className={styles.panel} data-step={step.key} aria-label={step.label}>
      <span
        aria-hidden
        className={classes(
          styles.dot,
          step.done && styles.done,
          step.missed && styles.missed,
          step.active && styles.active,
        )}
      >
        {stepSign(step, number)}
      </span>
      <div className={styles.content}>
        <header className={styles.head}>
          <h2>{title}</h2>
          {tools && <div className={styles.tools}>{tools}</div>}
        </header>
        {children}
      </div>
    </section>
  )
}
