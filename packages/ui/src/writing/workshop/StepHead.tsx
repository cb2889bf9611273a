import { type ReactNode, useEffect, useRef } from 'react'
import type { WritingGenre, WritingStepDef } from '../genres.ts'
import styles from './workshop.module.css'

interface StepHeadProps {
  genre: WritingGenre
  step: WritingStepDef
  title?: string
  children?: ReactNode
}

export function StepHead({ genre, step, title = step.name, children }: StepHeadProps) {
  const head = useRef<HTMLElement>(null)
  // The button to the next step stands at the foot of a long form, and the next step begins at its head.
  useEffect(() => {
    head.current?.scrollIntoView({ block: 'nearest' })
  }, [step.key])
  return (
    <header ref={head} className={styles.head}>
      <div>
        <p className="small">
          {`第 ${genre.steps.indexOf(step) + 1} 步 · 共 ${genre.steps.length} 步${step.optional ? ' · 可选' : ''}`}
        </p>
        <h2>{title}</h2>
      </div>
      {children && <div className="row">{children}</div>}
    </header>
  )
}
