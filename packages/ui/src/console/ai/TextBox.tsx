import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import styles from './ai.module.css'

/** Preformatted, wrapping text in a box that scrolls once the text is long. */
export function TextBox({ short, children }: { short?: boolean; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it
    <pre className={classes(styles.text, short && styles.short)} tabIndex={0}>
      {children}
    </pre>
  )
}
