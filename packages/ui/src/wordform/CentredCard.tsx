import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import styles from './wordform.module.css'

/** A page that has only one thing to say. */
export function CentredCard({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <div className="page">
      <Card className={styles.centred}>
        <h1>{title}</h1>
        {children}
      </Card>
    </div>
  )
}
