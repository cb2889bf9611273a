import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { API_BASES, CLOUD_INSTANCE_ID } from '#service/config.ts'
import { formatLocalDateTime } from '../../shared/times.ts'
import { type BumpLevel, bumpVersion } from '../../shared/versions.ts'
import type { CloudDeployState, Reading } from '../protocol.ts'
import styles from '../publish.module.css'
import { buildMobile } from './backendOperations.ts'
import { BackendBadges, BackendButton } from './backendPieces.tsx'
import { Badge, BumpSelect, type CardProps } from './pieces.tsx'
import { restartPublishService } from './serviceOperations.ts'

const FOOTER = [
  '出包 = Vellora-prod.apk 构建 + 自动上传云端下载目录(/data/apk,云端 8080 下载服务需在线);手机「检查更新」读云端版本记录。 2026-09-08 起出包成功自动',
  '(同号芯主配/跨号芯 alias,经版本池总览可查对应关系)。 2026-10-05 起出包可选',
  '(x3 修订默认 / x2 次版本 / x1 主版本;低位归零),只作用于本次客户端号芯,与服务器 sv 段位互不影响。 数据同步(本地↔云端 MongoDB/Milvus): infra/sync/ 下执行 bash sync-all.sh push|pull,见 阿里云服务器使用说明.md。',
]

export function CloudEnvironmentCard({ publisher }: CardProps) {
  const { backends, mobileVersion, cloudDownload, deployState, health } = publisher.state
  const [level, setLevel] = useState<BumpLevel>('patch')
  const { latestVersion, downloadUrl, updatedAt } = mobileVersion ?? {}
  const isLocked = publisher.busyEnv === 'cloud' || Boolean(publisher.currentAction)
  return (
    <Card title="云端环境(阿里云 ECS)" actions={<BackendBadges backend={backends?.cloud} />}>
      <div className={styles.facts}>
        <p className="muted">
          实例: {CLOUD_INSTANCE_ID}(无公网 IP,workbench 云助手通道) / 后端: 容器内 3000/3001(host
          网络,mongo/redis/milvus 同机)
        </p>
        <p className="row">
          <span>
            当前版本: <b>{latestVersion || '—'}</b>
          </span>
          {cloudDownload === false ? (
            <Chip>云端 APK 下载(8080): ⚪ 未运行</Chip>
          ) : (
            <Badge good={cloudDownload}>云端 APK 下载(8080): {cloudDownload ? '🟢 运行中' : '...'}</Badge>
          )}
        </p>
        <DeployStateRow reading={deployState} />
        {downloadUrl && <p className="muted">下载: {downloadUrl}</p>}
        {updatedAt && <p className="muted">更新时间: {formatLocalDateTime(updatedAt)}</p>}
      </div>
      <div className="row">
        <BumpSelect
          title="选择本次移动端出包把客户端版本号(x1.x2.x3)的哪一位 +1;低位归零:x1 → 2.0.0 / x2 → 1.2.0 / x3 → 1.1.9"
          value={level}
          disabled={isLocked}
          onChange={setLevel}
        />
        <span className="small">
          {latestVersion ? `将升到 v${bumpVersion(latestVersion, level)}` : '云端版本读取中,定版以宿主读数为准'}
        </span>
      </div>
      {health?.stale && (
        <Notice tone="bad">
          <p>
            ⚠️ 发布服务(8090)跑的是旧代码(本次进程启动后 publish-server 已被修改),此时所选定版段位会被忽略并回落 x3 修订
            —— 请重启发布服务后再出包。
          </p>
          <p className="row">
            <Button
              small
              title="由发布服务自己拉起新实例(接管 8090)并让旧实例退出;有出包/部署任务在执行时会被服务端拒绝"
              disabled={isLocked}
              onClick={() => restartPublishService(publisher)}
            >
              🔄 一键重启发布服务
            </Button>
            或双击 scripts/start-publish-server.bat(须先关掉旧窗口)
          </p>
        </Notice>
      )}
      <CloudButtons publisher={publisher} level={level} />
      <p className={`small ${styles.foot}`}>
        {FOOTER[0]}
        <b>挂靠当前服务器版本</b>
        {FOOTER[1]}
        <b>定版段位</b>
        {FOOTER[2]}
      </p>
    </Card>
  )
}

function CloudButtons({ publisher, level }: CardProps & { level: BumpLevel }) {
  const { state, latestSlot: slot, currentAction, busyEnv } = publisher
  const isBuilding = busyEnv === 'cloud'
  const cloud = state.backends?.cloud
  const button = { publisher, env: 'cloud' } as const
  const buildLabel = slot ? `出包并挂载到槽${slot}` : '移动端出包'
  return (
    <div className="row">
      <Button
        tone="primary"
        title={`构建生产 APK(内置云端后端 ${API_BASES.prod}),完成后自动上传云端下载服务并更新版本记录${slot ? `,新包挂载到最新槽 槽${slot}` : ''}(约 2-4 分钟)`}
        busy={isBuilding}
        disabled={Boolean(currentAction) || state.health?.stale}
        onClick={() => buildMobile(publisher, level)}
      >
        {isBuilding ? '出包中...' : buildLabel}
      </Button>
      <BackendButton
        {...button}
        act="deploy"
        tone="soft"
        disabled={isBuilding}
        title={
          slot
            ? `池模式:编译最新后端代码 → 热更新最新槽位 槽${slot}(vellora-prod-slot-${slot},仅替换 dist + 重启,版本登记不变;升版本请走「配套发布」)`
            : '本地构建镜像 → push 阿里云 ACR(仅增量层) → 云端 VPC 拉取并重建容器(日常约 1-2 分钟)'
        }
      >
        {slot && `后端热部署到槽${slot}`}
      </BackendButton>
      {cloud?.running && <BackendButton {...button} act="restart" />}
      {cloud?.running && <BackendButton {...button} act="stop" />}
      {!cloud?.running && cloud?.exists && <BackendButton {...button} act="start" />}
    </div>
  )
}

const ASKING_AGAIN = '(查询中,稍候自动重试)'
const UNKNOWN_DEPLOY_STATES = {
  unread: ['云端代码状态判定中...', ASKING_AGAIN],
  old: [
    '⚠️ 发布服务(8090)版本过旧,缺少 /cloud-deploy-state——请重启发布服务后自动恢复',
    '(重启发布服务:桌面端「一键启动发布服务」会先停旧进程,或关闭后双击 scripts/start-publish-server.bat)',
  ],
  offline: ['发布服务未运行/不可达,无法判定', '(需先运行发布服务,管理端「环境发布」页顶部可一键启动)'],
  fail: ['发布服务响应异常,无法判定', ASKING_AGAIN],
}

const deployStateTexts = ({ needDeploy, known, lastDeployAt, deployedHash, localHash }: CloudDeployState) => [
  needDeploy ? '云端后端需要更新(本地代码有未部署改动)' : '云端后端已是最新代码',
  known
    ? `上次经发布服务部署 ${lastDeployAt ? formatLocalDateTime(lastDeployAt) : '—'} · 指纹 ${deployedHash || '—'} vs 本地 ${localHash || '—'}`
    : '尚无经发布服务部署记录(首次判定前请先完成一次「部署后端」)',
]

function DeployStateRow({ reading }: { reading: Reading<CloudDeployState> | null }) {
  const isRead = reading?.kind === 'read'
  const [text, note] = isRead ? deployStateTexts(reading.body) : UNKNOWN_DEPLOY_STATES[reading?.kind ?? 'unread']
  const tone = isRead ? styles[reading.body.needDeploy ? 'bad' : 'ok'] : undefined
  return (
    <p className="row">
      <span
        className={classes(styles.dot, tone)}
        title="依据:本地后端/shared 源码与构建配置指纹,对比最近一次经发布服务成功部署到云端的快照"
      />
      {isRead ? <b className={tone}>{text}</b> : text}
      <span className="small">{note}</span>
    </p>
  )
}
