import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { NotificationRecord } from '#service/api/notificationsApi.ts'
import styles from './BehaviorMonitorPage.module.css'
import { relativeTimeText } from './behaviorRules.ts'

const SHOWN = 5

export function AlertsCard({ alerts }: { alerts: NotificationRecord[] }) {
  return (
    <Card title="行为异常提醒" actions={<Chip tone="warn">{alerts.length} 条未读</Chip>}>
      <ul className={styles.alerts}>
        {alerts.slice(0, SHOWN).map(({ _id, title, content, createdAt }) => (
          <li key={_id}>
            <span className={styles.mark} aria-hidden>
              !
            </span>
            <div>
              <h3>{title}</h3>
              <p className="muted">{content}</p>
            </div>
            <span className="small">{relativeTimeText(createdAt)}</span>
          </li>
        ))}
      </ul>
      {alerts.length > SHOWN && <p className="small">仅显示最近 5 条，共 {alerts.length} 条未读。</p>}
    </Card>
  )
}
