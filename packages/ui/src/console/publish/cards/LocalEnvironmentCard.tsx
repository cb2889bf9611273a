import { Card } from '#kit/controls/Card.tsx'
import type { BackendStatus, Backends } from '../protocol.ts'
import styles from '../publish.module.css'
import { BackendBadges, BackendButton } from './backendPieces.tsx'
import type { CardProps } from './pieces.tsx'

const isDeployed = (test?: BackendStatus) => test?.exists || test?.mode === 'local'

/** The business and the development backend, seen as one. */
function merged({ prod, test }: Backends): BackendStatus | undefined {
  const present = [prod, test].filter((backend) => backend != null)
  if (present.length === 0) return undefined
  return {
    running: present.some(({ running }) => running),
    healthy: present.some(({ running, healthy }) => running && healthy),
    exists: prod?.exists || isDeployed(test),
    container: present.flatMap(({ container }) => container || []).join(' / '),
  }
}

const stateText = (running?: boolean, deployed?: boolean) => (running ? '运行中' : deployed ? '已停止' : '未部署')

export function LocalEnvironmentCard({ publisher }: CardProps) {
  const { prod, test } = publisher.state.backends ?? {}
  const backend = merged({ prod, test })
  const button = { publisher, env: 'prod' } as const

  function controls() {
    if (!backend) return <span className="muted">状态查询中...</span>
    if (backend.running) {
      return (
        <>
          <BackendButton
            {...button}
            act="deploy"
            tone="soft"
            title="编译最新后端代码并同步到本地业务容器后重启(与云端部署/出包互斥)"
          />
          <BackendButton {...button} act="restart" />
          <BackendButton
            {...button}
            act="stop"
            title="仅停止业务容器 vellora-prod-backend;开发容器 vellora-backend(3100)不受影响"
          />
        </>
      )
    }
    if (backend.exists) return <BackendButton {...button} act="start" tone="soft" />
    return <span className="muted">本地后端未部署(先 scripts\deploy-prod.bat full 或部署后端)</span>
  }

  return (
    <Card title="本地环境(本机容器)" actions={<BackendBadges backend={backend} />}>
      <div className={styles.facts}>
        <p>业务后端: vellora-prod-backend(3000 业务 / 3001 管理) — {stateText(prod?.running, prod?.exists)}</p>
        <p>
          开发后端: 容器 vellora-backend(3100 / 3002,watch 模式)或本机进程 dev-backend.bat —{' '}
          {stateText(test?.running, isDeployed(test))}
        </p>
        <p className="muted">
          移动端安装包统一在「云端环境」出包,本地不产 APK;后端代码部署走下方按钮(编译→同步容器→重启)
        </p>
      </div>
      <div className="row">{controls()}</div>
      <p className={`small ${styles.foot}`}>
        后端状态为业务+开发容器合并视图;按钮作用于业务容器(vellora-prod-backend)。开发容器(3100)改动热重载,不受本页启停影响。
      </p>
    </Card>
  )
}
