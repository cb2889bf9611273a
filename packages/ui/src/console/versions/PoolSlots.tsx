import { type FormEvent, memo, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { submitOnce } from '#kit/controls/firstClick.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import {
  attachToVersionPool,
  controlPoolSlot,
  type PoolSlot,
  type VersionPoolStatus,
} from '#service/api/versionPoolApi.ts'
import { API_BASES } from '#service/config.ts'
import { installerFileUrl } from '#service/identity.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { formatRawTime } from '../shared/times.ts'
import { serverVersionLabel } from '../shared/versions.ts'
import {
  attachedCore,
  attachOutcome,
  clientVersionsText,
  type SlotCommand,
  slotOutcome,
  slotQuestion,
} from './poolRules.ts'
import styles from './versions.module.css'

interface Acting {
  action: Action
  /** The pool is another one now. */
  onChanged: () => void
}

const TITLES = {
  start: 'docker start 并探活,通过后重新纳入路由(版本最高时自动接管最新槽)',
  stop: 'docker stop 容器并从路由摘除(槽位信息保留,可再启动恢复)',
  latest:
    '最新版本槽不允许停止:命中它的客户端会被强更到池内更低版本(装完仍不命中)。若要下线该版本,请先配套发布新版本。',
}
const VERBS = { stop: '停止', start: '启动' }

export function PoolSlots({ pool, action, onChanged }: Acting & { pool: NonNullable<VersionPoolStatus['pool']> }) {
  const [confirm, confirmation] = useConfirm()
  const isLatest = ({ slot }: PoolSlot) => slot === pool.latestSlot

  const control = async (slot: PoolSlot, command: SlotCommand) => {
    if (!(await confirm(slotQuestion(slot, command)))) return
    action.run(() => controlPoolSlot(slot.slot, command), {
      id: `slot ${slot.slot}`,
      failed: `${VERBS[command]}失败: `,
      onDone: (answer) => {
        action.tell(...slotOutcome(answer))
        onChanged()
      },
      onFailed: onChanged,
    })
  }

  const columns: Column<PoolSlot>[] = [
    { title: '队列号', cell: ({ slot }) => <b>#{slot}</b> },
    { title: '服务器版本', nowrap: true, cell: ({ version }) => serverVersionLabel(version) },
    {
      title: '服务客户端版本(同芯主配 + alias)',
      cell: (slot) => (
        <>
          {clientVersionsText(slot)}
          {isLatest(slot) && <span className="small">{' ·(最新槽,唯一跑定时/批量/JOBS)'}</span>}
        </>
      ),
    },
    { title: '业务口', cell: ({ port }) => port ?? '—' },
    { title: '管理口', cell: ({ adminPort }) => adminPort ?? '—' },
    {
      title: '标记',
      cell: (slot) => (
        <>
          {isLatest(slot) && !slot.stopped && <Chip tone="on">最新</Chip>}{' '}
          {slot.slot === pool.lastEvicted?.slot && <Chip>刚出池</Chip>}
        </>
      ),
    },
    {
      title: '状态',
      cell: ({ stopped, stoppedAt }) =>
        stopped ? (
          <Chip tone="warn" title={stoppedAt && `停止于 ${formatRawTime(stoppedAt)}`}>
            已停用
          </Chip>
        ) : (
          <Chip tone="ok">服务中</Chip>
        ),
    },
    {
      title: '操作',
      right: true,
      cell: (slot) => {
        const command = slot.stopped ? 'start' : 'stop'
        const isBarred = command === 'stop' && isLatest(slot)
        const isBusy = action.busy(`slot ${slot.slot}`)
        return (
          <Button
            small
            busy={isBusy}
            disabled={isBarred}
            title={TITLES[isBarred ? 'latest' : command]}
            onClick={() => control(slot, command)}
          >
            {isBusy ? `${VERBS[command]}中...` : VERBS[command]}
          </Button>
        )
      },
    },
  ]

  return (
    <>
      {confirmation}
      <Table
        className={styles.tight}
        columns={columns}
        rows={pool.slots.toSorted((one, other) => (one.slot ?? 0) - (other.slot ?? 0))}
        rowKey={({ slot }) => slot}
        rowClass={({ stopped }) => stopped && 'dimmed'}
      />
      <p className="small">
        每个服务器版本(前缀 sv)只服务同号芯的客户端及其 alias 列表;自 2026-09-08
        起,一个服务器可以服务多个客户端版本(例如客户端只改了界面)。队列号是物理槽位(从 1 起),即客户端「关于」里由
        X-Pool-Queue 给出的号码;每次发布顶替最老的槽。
        <b>停止 / 启动(2026-10-27)</b>
        :停止会停掉容器并把该槽摘出路由,它的客户端下一次请求按未命中处理(引导强更),槽位数据仍留在池内;启动会拉起容器,探活通过后才恢复路由。版本最高的槽不允许停止,否则它的客户端会被强更到更低版本,装完仍不命中,陷入反复升级。
        {pool.lastEvicted?.version &&
          ` 最近出池:${serverVersionLabel(pool.lastEvicted.version)}(保留窗口内,支撑发布后立即回滚)`}
        {pool.updatedAt && ` · pool.json 更新 ${formatRawTime(pool.updatedAt)}`}
        {pool.error && ` · ⚠ ${pool.error}`}
      </p>
      <AttachRow action={action} onChanged={onChanged} />
    </>
  )
}

/** Left untouched by the page's polls. */
const EntryInput = memo(FilterInput)

function AttachRow({ action, onChanged }: Acting) {
  const [entry, setEntry] = useState('')
  const isBusy = action.busy('attach')

  const attach = (event: FormEvent) => {
    event.preventDefault()
    const clientVersion = attachedCore(entry)
    if (!clientVersion) return action.tell('请输入客户端号芯(如 1.0.95),带 v/sv 前缀会先归一化。', 'bad')
    const downloadUrl = installerFileUrl(`Vellora-prod-v${clientVersion}.apk`, '', API_BASES.prod)
    action.run(() => attachToVersionPool({ clientVersion, env: 'prod', downloadUrl }), {
      id: 'attach',
      failed: '挂靠失败: ',
      onDone: (answer) => {
        action.tell(...attachOutcome(answer))
        if (!answer.attached) return
        setEntry('')
        onChanged()
      },
      onLost: onChanged,
    })
  }

  return (
    <form onSubmit={attach}>
      <FilterBar>
        <span>手动挂靠客户端版本(补救出包自动挂靠失败 / UI-only 升级补挂,写入最新服务器槽 alias + 登记):</span>
        <EntryInput placeholder="客户端号芯,如 1.0.95" width={170} value={entry} onChange={setEntry} />
        <Button type="submit" tone="soft" busy={isBusy} onClick={submitOnce}>
          {isBusy ? '挂靠中...' : '挂靠到最新服务器(sv)'}
        </Button>
      </FilterBar>
    </form>
  )
}
