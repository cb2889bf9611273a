import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { readBreadcrumbs } from './breadcrumbs.ts'
import { currentRoute, incidentDetails, type ShownIncident } from './incident.ts'
import styles from './incidents.module.css'
import { exitAndReport } from './reports.ts'

const TITLE = '页面遇到无法自行恢复的错误'

/** Stops the user where a failure keeps coming back. */
export function IncidentModal({ shown, onRetry }: { shown: ShownIncident; onRetry: () => void }) {
  const { incident, fingerprint, count } = shown
  const [leaving, setLeaving] = useState(false)
  const leave = () => {
    setLeaving(true)
    void exitAndReport(incident)
  }
  return (
    <Modal label={TITLE} role="alertdialog" level={3} width={480} data-vl-crash="modal" data-vl-crash-fp={fingerprint}>
      <h2>{TITLE}</h2>
      <div className="modal-body">
        <p>
          这个错误刚才连续出现了 {count} 次。为避免影响你继续使用,建议退出到首页重来 ——{' '}
          <b>退出会自动把错误信息反馈给我们</b>,你不需要做任何额外操作。
        </p>
        <div className={classes(styles.summary, SELECTABLE_CLASS)}>
          <p>{incident.message}</p>
          <p className="small">
            指纹 {fingerprint} · {incident.route || currentRoute()}
          </p>
        </div>
        <details>
          <summary className={styles.more}>查看技术详情(可复制给我们)</summary>
          <pre className={classes(styles.details, SELECTABLE_CLASS)}>
            {incidentDetails(incident, fingerprint, readBreadcrumbs())}
          </pre>
        </details>
      </div>
      <footer className="modal-foot">
        <Button disabled={leaving} onClick={onRetry}>
          再试一次
        </Button>
        <Button tone="primary" busy={leaving} data-vl-crash-exit="1" onClick={leave}>
          {leaving ? '正在反馈…' : '退出并上报'}
        </Button>
      </footer>
    </Modal>
  )
}
