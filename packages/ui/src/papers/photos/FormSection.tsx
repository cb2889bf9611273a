import type { ReactNode } from 'react'
import styles from './photos.module.css'

interface FormSectionProps {
  title: ReactNode
  /** A muted remark beside the title. */
  caption?: string
  /** Stands opposite the title: a count of characters. */
  counter?: string
  children: ReactNode
}

/** One subject of the upload card or of the edit drawer. */
export function FormSection({ title, caption, counter, children }: FormSectionProps) {
  return (
    <div className={styles.section}>
      <div className={styles.sectionHead}>
        <h3>{title}</h3>
        {caption && <span className="small">{caption}</span>}
        {counter && <span className={`small ${styles.counter}`}>{counter}</span>}
      </div>
      {children}
    </div>
  )
}
