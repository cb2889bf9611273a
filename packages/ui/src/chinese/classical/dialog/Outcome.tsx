import type { ReactNode } from 'react'
import { Notice } from '#kit/controls/Notice.tsx'
import styles from './dialog.module.css'

interface OutcomeProps {
  tone: 'ok' | 'warn' | 'bad'
  title: string
  buttons: ReactNode
  children: ReactNode
}

/** The button that was pressed is gone by now: its place in the keyboard's order goes to the way on. */
const takeFocus = (row: HTMLDivElement | null) => row?.querySelector('button')?.focus()

/** How an answer went, and where to go from here. */
export function Outcome({ tone, title, buttons, children }: OutcomeProps) {
  return (
    <>
      <Notice tone={tone} className={styles.lines}>
        <b>{title}</b>
        {children}
      </Notice>
      <div className={styles.actions} ref={takeFocus}>
        {buttons}
      </div>
    </>
  )
}
