import { TriangleAlert } from 'lucide'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatDuration } from '#kit/format.ts'
import styles from './BehaviorMonitorPage.module.css'
import { type ChannelStatus, useLiveBehaviour } from './useLiveBehaviour.ts'

const CHANNEL_TEXTS: Record<ChannelStatus, string> = {
  connected: '实时推送',
  connecting: '连接中',
  offline: '轮询兜底 30s',
}

export function LiveCard({ studentId, alertCount }: { studentId: string; alertCount: number }) {
  const { snapshot, status } = useLiveBehaviour(studentId)
  const isOnline = snapshot?.online === true

  return (
    <Card aria-label="实时学习状态">
      <div className={styles.live}>
        <div className={styles.state} role="status">
          <span className={classes(styles.dot, isOnline && styles.lit)} />
          <b>{isOnline ? '学习中' : snapshot ? '未在学习' : '状态获取中'}</b>
          {isOnline && snapshot.currentNodeName && (
            <Chip tone="on" className={styles.node}>
              {snapshot.currentNodeName}
            </Chip>
          )}
        </div>
        <p className={styles.fact}>
          <b>{snapshot ? formatDuration(snapshot.continuousSeconds) : '—'}</b>
          <span className="small">连续学习</span>
        </p>
        <p className={styles.fact}>
          <b>{snapshot ? `${snapshot.todayBreakCount ?? 0} 次` : '—'}</b>
          <span className="small">今日中断</span>
        </p>
        <div className="row">
          <Chip tone={status === 'connected' ? 'ok' : 'plain'}>{CHANNEL_TEXTS[status]}</Chip>
          {alertCount > 0 && (
            <Chip tone="warn">
              <Icon of={TriangleAlert} size={14} />
              {alertCount} 条异常提醒
            </Chip>
          )}
        </div>
      </div>
      {!isOnline && (
        <p className="small">
          {snapshot ? '学生端当前未在线。开始学习后，此处会实时更新。' : '正在获取学生端实时状态…'}
        </p>
      )}
    </Card>
  )
}
