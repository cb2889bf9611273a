import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { readBreadcrumbs } from './breadcrumbs.ts'
import { type IncidentInput, incidentFingerprint } from './incident.ts'
import styles from './incidents.module.css'
import { exitAndReport } from './reports.ts'

interface CrashScreenProps {
  message: string
  incident: IncidentInput
  /** The window still runs an older build. */
  staleBuild: boolean
  onRetry: () => void
}

/** Stands in for the whole program when it can't be drawn. */
export function CrashScreen({ message, incident, staleBuild, onRetry }: CrashScreenProps) {
  const trail = readBreadcrumbs()
  const [leaving, setLeaving] = useState(false)
  const leave = () => {
    setLeaving(true)
    void exitAndReport(incident)
  }
  const frame = incident.componentStack
    ?.split('\n')
    .map((line) => line.trim())
    .find((line) => line.startsWith('at '))
  return (
    <main className={styles.crash}>
      <span className={styles.crashIcon} aria-hidden>
        {staleBuild ? '🔄' : '😥'}
      </span>
      <h1>{staleBuild ? '应用已更新，需要重新载入' : '页面出了点问题'}</h1>
      {staleBuild && (
        <p className="muted">
          这个窗口还在用旧版本的程序文件，而它已经被新构建替换了。
          <br />
          重新载入即可恢复，不影响任何已保存的数据。
        </p>
      )}
      <div className={classes(styles.summary, SELECTABLE_CLASS)}>
        <p>{message}</p>
        <p className={styles.technical}>
          指纹 {incidentFingerprint(incident)}
          <br />
          {frame ?? '(无组件栈)'}
        </p>
      </div>
      {trail.length > 0 && (
        <details className={styles.trail}>
          <summary className={styles.more}>崩前最近动作({trail.length} 条)</summary>
          <pre className={classes(styles.details, SELECTABLE_CLASS)}>{trail.join('\n')}</pre>
        </details>
      )}
      <div className="row">
        <Button tone="primary" onClick={onRetry}>
          {staleBuild ? '重新载入' : '重试'}
        </Button>
        <Button busy={leaving} onClick={leave}>
          退出并上报
        </Button>
      </div>
    </main>
  )
}
