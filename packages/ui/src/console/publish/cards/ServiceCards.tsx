import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import styles from '../publish.module.css'
import { Badge, type CardProps } from './pieces.tsx'
import { restartPublishService, startPublishService, switchDownloadService } from './serviceOperations.ts'

/** How the publishing service itself is. */
export function ServiceCards({ publisher }: CardProps) {
  if (!publisher.state.health) return null
  if (!publisher.isUp) return <NotRunningCard publisher={publisher} />
  return (
    <>
      <HealthBar publisher={publisher} />
      <DownloadCard publisher={publisher} />
    </>
  )
}

function NotRunningCard({ publisher }: CardProps) {
  const isStarting = publisher.action.busy('launch')
  return (
    <Card title="⚠️ 发布服务未运行" className={styles.warning}>
      <p>
        发布/后端启停/下载服务管理都依赖发布服务(8090)。桌面端可一键启动;浏览器端请双击{' '}
        <code>scripts/start-publish-server.bat</code>。
      </p>
      <div className="row">
        <Button tone="primary" busy={isStarting} onClick={() => startPublishService(publisher)}>
          {isStarting ? '启动中...' : '一键启动发布服务(桌面端)'}
        </Button>
        <Button onClick={() => publisher.reread('health')}>重试检测</Button>
      </div>
    </Card>
  )
}

function HealthBar({ publisher }: CardProps) {
  const { services, stale } = publisher.state.health ?? {}
  if (!services) return null
  const restart = (
    <Button
      small
      title="重启发布服务(8090):改过 scripts/publish-server 后必须重启才生效;有任务在跑时会被拒绝"
      disabled={publisher.action.busy('launch') || Boolean(publisher.currentAction)}
      onClick={() => restartPublishService(publisher)}
    >
      🔄 重启发布服务
    </Button>
  )
  return (
    <Card title="发布链路健康" actions={restart}>
      <div className="row">
        <Badge good>发布服务(8090) ✓</Badge>
        <Badge good={services.backend3001}>本地业务后端(3001) {services.backend3001 ? '✓' : '✗ 不可达'}</Badge>
        <Badge good={services.download8080}>本地下载(8080) {services.download8080 ? '✓' : '✗ 未运行'}</Badge>
        {stale ? <Chip tone="bad">进程跑的是旧代码(stale)</Chip> : <Badge good>进程代码为最新</Badge>}
      </div>
    </Card>
  )
}

function DownloadCard({ publisher }: CardProps) {
  const isRunning = publisher.state.localDownload
  const isBusy = publisher.action.busy('download')
  const label = isRunning ? '停止服务' : '启动服务'
  return (
    <Card
      title="本地 APK 下载服务(8080)"
      note="移动端新版现走云端出包与云端下载(8080,见云端环境卡);本地 8080 仅服务历史/局域网测试包分发"
      actions={
        <>
          <Chip tone={isRunning ? 'ok' : 'plain'}>{isRunning ? '🟢 运行中' : '⚪ 未运行'}</Chip>
          <Button
            small
            busy={isBusy}
            onClick={firstClick(() => switchDownloadService(publisher, isRunning ? 'stop' : 'start'))}
          >
            {isBusy ? '操作中...' : label}
          </Button>
        </>
      }
    />
  )
}
