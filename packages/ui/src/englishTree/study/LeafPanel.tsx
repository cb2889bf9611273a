import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import styles from './leafPanel.module.css'

export function LeafPanel(props: { title: string; note: string; onClose: () => void; children: ReactNode }) {
  return (
    <Card className={styles.panel} aria-label={props.title}>
      <header className={styles.head}>
        <div>
          <h2>{props.title}</h2>
          <span className="small">{props.note}</span>
        </div>
        <Button small tone="quiet" onClick={props.onClose}>
          收起 ×
        </Button>
      </header>
      {props.children}
    </Card>
  )
}
