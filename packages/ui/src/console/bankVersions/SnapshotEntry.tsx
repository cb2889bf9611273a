import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { BankSnapshot } from '#service/api/questionBankApi.ts'
import entries from '../shared/entries.module.css'
import { formatMinuteStamp } from '../shared/times.ts'
import { BANK_ACTION_LABELS, dotted } from './bankVersions.ts'

const STATUS_TONES = { applied: 'ok', failed: 'bad' } as const

const poolText = (pool: BankSnapshot['before']) =>
  `reused ${pool?.reused ?? '—'} · disabled ${pool?.disabled ?? '—'} · total ${pool?.total ?? '—'}`

interface SnapshotEntryProps {
  snapshot: BankSnapshot
  open: boolean
  onToggle: () => void
}

export function SnapshotEntry({ snapshot, open, onToggle }: SnapshotEntryProps) {
  const { act, status, verifyFailed, fields, note, byStatus } = snapshot
  const statusCounts = Object.entries(byStatus ?? {}).map(([key, count]) => `${key}=${count}`)
  return (
    <li className={entries.entry}>
      <div className="row">
        <b className="mono">{snapshot.snapshotId}</b>
        <Chip tone={act === 'baseline' ? 'violet' : 'plain'}>{entryOf(BANK_ACTION_LABELS, act) ?? act}</Chip>
        <Chip tone={entryOf(STATUS_TONES, status)}>{status}</Chip>
        {(verifyFailed ?? 0) > 0 && <Chip tone="bad">verify 失败 {verifyFailed} 项</Chip>}
        <span className={classes('small', entries.end)}>{formatMinuteStamp(snapshot.at) + dotted(snapshot.by)}</span>
      </div>
      <p>
        影响题数 <b>{snapshot.modified}</b> / 命中 <b>{snapshot.asked}</b>（affected {snapshot.affectedCount}）
        {fields?.length ? ` · 字段 ${fields.join('、')}` : ''}
      </p>
      {note && <p className="muted">说明：{note}</p>}
      <div>
        <Button small aria-expanded={open} onClick={onToggle}>
          {open ? '收起' : '池账 / 文件路径'}
        </Button>
      </div>
      {open && (
        <div className={classes(entries.inset, 'mono')}>
          <p>池账 before：{poolText(snapshot.before)}</p>
          <p>池账 after：{poolText(snapshot.after)}</p>
          {byStatus && <p>全状态：{statusCounts.join(' · ')}</p>}
          <p>清单：{snapshot.manifestPath || '—'}</p>
          <p>回滚：{snapshot.rollbackPath || '—'}</p>
        </div>
      )}
    </li>
  )
}
