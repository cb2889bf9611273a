import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox, Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import {
  type BumpLevel,
  bumpLabel,
  bumpVersion,
  serverVersionLabel,
  slotClientVersions,
} from '../../shared/versions.ts'
import type { CloudPoolSlot, CloudPoolStatus } from '../protocol.ts'
import styles from '../publish.module.css'
import { Badge, BumpSelect, type CardProps, LogRow } from './pieces.tsx'
import { publishToPool, saveRollbackSwitch } from './poolOperations.ts'

const TABLE_NOTE =
  '服务端版本=sv 前缀(镜像 tag/SERVER_VERSION);对应客户端版本=主配同号芯 v{号芯} + alias(跨号芯,如 UI-only 客户端升级而服务器未变,一服务器可服务多客户端); 业务/管理口均 BIND 127.0.0.1(host 网络,仅本机直连,公网经接入编排器按版本路由)。'

export function VersionPoolCard({ publisher }: CardProps) {
  const { state, reread, trackers, setOpenLog } = publisher
  const status = state.poolStatus
  const pool = status?.reachable ? status.pool : undefined
  const reach = status?.reachable ? '🟢 编排器在线(3005)' : '⚪ 编排器不可达'
  return (
    <Card
      title="版本池(ADR-057)"
      actions={
        <>
          {pool && (
            <span className="small">
              size={pool.size} · 在服务 {(pool.slots ?? []).filter(({ version }) => version).length} 槽
            </span>
          )}
          <Badge good={status?.reachable}>{status ? reach : '... 查询中'}</Badge>
          <Button small onClick={() => reread('poolStatus', 'poolConfig')}>
            刷新
          </Button>
        </>
      }
    >
      {status && !status.reachable && (
        <Notice tone="warn">
          编排器(vellora-edge :3005)未部署/不可达——云端接入仍由老容器(:latest)提供。测试环境无 edge 属正常;生产请部署{' '}
          <code>scripts/vellora-edge</code> 后重试。({status.message || status.error})
        </Notice>
      )}
      {pool && <SlotTable pool={pool} />}
      {pool && <p className="small">{TABLE_NOTE}</p>}
      <PoolControls publisher={publisher} />
      <div className={styles.foot}>
        <LogRow
          label="📄 查看配套发布日志"
          task={trackers.pool.task}
          empty="尚未产生日志,发起配套发布后自动弹出"
          onOpen={() => setOpenLog('pool')}
        />
      </div>
    </Card>
  )
}

function SlotTable({ pool: { size, slots, latestSlot } }: { pool: NonNullable<CloudPoolStatus['pool']> }) {
  const rows = Array.from({ length: size }, (_, at) => slots?.find(({ slot }) => slot === at + 1) ?? { slot: at + 1 })
  const columns: Column<CloudPoolSlot>[] = [
    { title: '队列号', cell: ({ slot }) => slot },
    {
      title: '服务端版本',
      cell: ({ slot, version }) =>
        version ? (
          <>
            <b>{serverVersionLabel(version)}</b> {slot === latestSlot && <Badge good>最新</Badge>}
          </>
        ) : (
          <span className="muted">空槽(下次发布落位)</span>
        ),
    },
    {
      title: '对应客户端版本(同芯主配+alias)',
      cell: (row) => (row.version ? slotClientVersions(row).join('、') : '—'),
    },
    { title: '业务口', cell: ({ port }) => <code>{port ?? '—'}</code> },
    { title: '管理口', cell: ({ adminPort }) => <code>{adminPort ?? '—'}</code> },
    {
      title: '状态',
      cell({ version, healthy }) {
        if (!version) return '—'
        return healthy === false ? (
          <span className={styles.bad}>⚠️ 健康异常</span>
        ) : (
          <span className={styles.ok}>服务中</span>
        )
      },
    },
  ]
  return <Table className={styles.slots} columns={columns} rows={rows} rowKey={({ slot }) => slot} />
}

function PoolControls({ publisher }: CardProps) {
  const { state, isUp, action, trackers } = publisher
  const [bump, setBump] = useState<BumpLevel>('patch')
  const [rollback, setRollback] = useState('')
  const isRunning = Boolean(trackers.pool.task?.running)
  const base = state.mobileVersion?.latestVersion
  return (
    <>
      {/* In a row, or its label would take a click across the whole card, and save. */}
      <div className="row">
        <Checkbox
          checked={state.poolConfig?.allowRollback ?? true}
          disabled={action.busy('poolConfig') || !isUp}
          onChange={({ target }) => saveRollbackSwitch(publisher, target.checked)}
        >
          允许客户端回退版本(隐蔽入口,切换即保存)
        </Checkbox>
      </div>
      <div className="row">
        <BumpSelect
          title="选择本次配套发布把服务器版本号(x1.x2.x3)的哪一位 +1;低位归零:x1 → 2.0.0 / x2 → 1.2.0 / x3 → 1.1.9"
          value={bump}
          disabled={isRunning || !isUp}
          onChange={setBump}
        />
        {base && <span className="small">将升到 sv{bumpVersion(base, bump)}</span>}
        <Button
          tone="soft"
          title="CHANGELOG 闸 → 构建 sv(next) → 环替入池 → 登记 → GC(无停机)"
          busy={isRunning}
          disabled={!isUp}
          onClick={() => publishToPool(publisher, { bump })}
        >
          {isRunning ? '配套发布中...' : `🚀 配套发布(${bumpLabel(bump).replace('(默认)', '')})`}
        </Button>
      </div>
      <form
        className="row"
        onSubmit={(event) => {
          event.preventDefault()
          if (rollback.trim()) void publishToPool(publisher, { rollback: rollback.trim() })
        }}
      >
        {/* biome-ignore lint/a11y/noLabelWithoutControl: the input is one */}
        <label className="row">
          回滚(应急,弱入口):
          <Input
            className={styles.short}
            placeholder="如 1.0.35"
            value={rollback}
            disabled={isRunning}
            onChange={({ target }) => setRollback(target.value)}
          />
        </label>
        <span className="small">仅池内最近 P+1 保留窗口内版本可回;breaking 回滚会在客户端强更弹窗红字提醒</span>
      </form>
    </>
  )
}
