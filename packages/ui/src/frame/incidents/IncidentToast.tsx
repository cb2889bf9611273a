import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { readBreadcrumbs } from './breadcrumbs.ts'
import { incidentDetails, type ShownIncident } from './incident.ts'
import styles from './incidents.module.css'

/** Mentions a failure in passing. */
export function IncidentToast({ shown, onClose }: { shown: ShownIncident; onClose: () => void }) {
  const { incident, fingerprint } = shown
  const [open, setOpen] = useState(false)
  return (
    <div className={styles.toast} role="alert" data-vl-crash="toast" data-vl-crash-fp={fingerprint}>
      <div className={styles.toastLine}>
        <span className={styles.toastText}>⚠️ {incident.message}</span>
        <Button small tone="quiet" aria-expanded={open} onClick={() => setOpen(!open)}>
          {open ? '收起' : '详情'}
        </Button>
        <Button small tone="quiet" aria-label="关闭" onClick={onClose}>
          ✕
        </Button>
      </div>
      {open && (
        <pre
          className={classes(styles.details, styles.toastDetails, SELECTABLE_CLASS)}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: a long text scrolls, with the keyboard too
          tabIndex={0}
          data-vl-crash="toast-detail"
          data-vl-crash-fp={fingerprint}
        >
          {incidentDetails(incident, fingerprint, readBreadcrumbs())}
        </pre>
      )}
    </div>
  )
}
