import { ChevronDown } from 'lucide'
import { type ReactNode, useState } from 'react'
import { Icon } from '../controls/Icon.tsx'
import styles from './Folded.module.css'

/** An explanation of which a phone shows the first line until it is pressed. `about` names it. */
export function Folded({ about, children }: { about: string; children: ReactNode }) {
  const [open, setOpen] = useState(false)
  return (
    <span className={styles.folded} data-open={open || undefined}>
      <span className={styles.text}>{children}</span>
      <button
        type="button"
        className={styles.toggle}
        aria-label={`${open ? '收起' : '展开'}${about}`}
        aria-expanded={open}
        onClick={() => setOpen(!open)}
      >
        <Icon of={ChevronDown} size={16} />
      </button>
    </span>
  )
}
