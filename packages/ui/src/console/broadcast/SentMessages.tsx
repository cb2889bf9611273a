import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { SentMessageEntry } from '#service/api/notificationsAdminApi.ts'
import { SkeletonBox } from '../shared/ConsoleFrame.tsx'
import styles from './broadcast.module.css'

export function SentMessages({ sent }: { sent: AsyncData<SentMessageEntry[] | null> }) {
  const refresh = (
    <Button small onClick={sent.reload}>
      刷新
    </Button>
  )
  return (
    <Card title="发送历史" actions={refresh}>
      {sent.loading ? (
        <SkeletonBox />
      ) : !sent.data?.length ? (
        <p className="muted">暂无发送记录</p>
      ) : (
        sent.data.map(({ _id, createdAt, scope, title, content, userName, userId }) => (
          <article key={_id} className={styles.sent}>
            <div className="row">
              <span className="small">{formatLocalTime(createdAt, 'YYYY-MM-DD HH:mm', { unreadable: '' })}</span>
              {scope === 'broadcast' ? <Chip tone="on">📢 群发</Chip> : <Chip>👤 单发</Chip>}
              <Chip className={styles.title}>{title}</Chip>
              {scope === 'single' && <span className="small">→ {userName || userId}</span>}
            </div>
            <p className="keep-lines">{content}</p>
          </article>
        ))
      )}
    </Card>
  )
}
