import { Fragment, useEffect, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { canAnimate } from './motion.ts'
import { stepSign } from './StepPanel.tsx'
import styles from './Stepper.module.css'
import type { Step, StepKey } from './steps.ts'

const PULSE_MS = 300

/** The way through the question: what is done, what was passed over, where the pupil is. */
export function Stepper({ steps, onGo }: { steps: Step[]; onGo: (key: StepKey) => void }) {
  const pulse = usePulse(steps)
  const active = Math.max(1, steps.findIndex((step) => step.active) + 1)
  return (
    <fieldset className={styles.stepper} aria-label="作答步骤">
      <div className={styles.row}>
        {steps.map((step, index) => {
          const before = steps[index - 1]
          return (
            <Fragment key={step.key}>
              {before && (
                <span
                  aria-hidden
                  className={classes(styles.link, before.done && styles.done, before.missed && styles.missed)}
                />
              )}
              <button
                type="button"
                className={classes(
                  styles.step,
                  step.done && styles.done,
                  step.missed && styles.missed,
                  step.active && styles.active,
                  step.key === pulse && canAnimate() && styles.pulse,
                )}
                aria-current={step.active ? 'step' : undefined}
                disabled={step.key === 'verification'}
                title={step.missed ? `「${step.label}」没有完成，直接进入了后面的步骤` : undefined}
                onClick={() => onGo(step.key)}
              >
                <span className={styles.dot}>{stepSign(step, index + 1)}</span>
                <span>{step.label}</span>
                {step.active && step.state && <span className={styles.state}>{step.state}</span>}
              </button>
            </Fragment>
          )
        })}
      </div>
      <p className={styles.count}>
        第 {active} 步 / 共 {steps.length} 步 · 点任意一步可回看
      </p>
      <span className="sr-only" role="status">
        {pulse && `「${steps.find((step) => step.key === pulse)?.label}」已完成`}
      </span>
    </fieldset>
  )
}

/** The step that has just become done, for a moment. */
function usePulse(steps: Step[]): StepKey | null {
  const done = steps.filter((step) => step.done).map((step) => step.key)
  const [known, setKnown] = useState(done)
  const [pulse, setPulse] = useState<StepKey | null>(null)
  if (done.join() !== known.join()) {
    setKnown(done)
    const fresh = done.find((key) => !known.includes(key))
    if (fresh) setPulse(fresh)
  }
  useEffect(() => {
    if (!pulse) return
    const timer = setTimeout(() => setPulse(null), PULSE_MS)
    return () => clearTimeout(timer)
  }, [pulse])
  return pulse
}
