import { entryOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { QuestionRevision, QuestionVersionHistory } from '#service/api/questionBankApi.ts'
import entries from '../shared/entries.module.css'
import { formatMinuteStamp } from '../shared/times.ts'
import { dotted, formatRevisionValue, REVISION_KIND_COLORS, REVISION_KIND_LABELS } from './bankVersions.ts'

const valueIn = (tone: string, value: unknown) => (
  <span className={classes('mono', tone)}>{formatRevisionValue(value)}</span>
)

const CHANGE_COLUMNS: Column<QuestionRevision['changes'][number]>[] = [
  { title: '字段', width: '16%', nowrap: true, cell: ({ field }) => <code>{field}</code> },
  { title: '改前', width: '42%', cell: ({ before }) => valueIn(entries.bad, before) },
  { title: '改后', width: '42%', cell: ({ after }) => valueIn(entries.good, after) },
]

function Revision({ revision }: { revision: QuestionRevision }) {
  const { seq, kind, seqBump, at, by, source, actionId, reason, changes } = revision
  const color = entryOf(REVISION_KIND_COLORS, kind) ?? REVISION_KIND_COLORS.enrich
  return (
    <li className={entries.entry}>
      <div className="row">
        <b>第 {seq} 版</b>
        <Chip style={{ color, background: 'none', boxShadow: 'inset 0 0 0 1px' }}>
          {entryOf(REVISION_KIND_LABELS, kind) ?? kind}
          {seqBump === false && '（不加版）'}
        </Chip>
        <span className={classes('small', entries.end)}>{formatMinuteStamp(at) + dotted(by, source, actionId)}</span>
      </div>
      {reason && <p className="muted">原因：{reason}</p>}
      <Table columns={CHANGE_COLUMNS} rows={changes ?? []} rowKey={(_, place) => place} />
    </li>
  )
}

export function VersionHistory({ history }: { history: QuestionVersionHistory }) {
  const { revisionSeq, baselineId, scoringHash, status, preview } = history
  const revisions = history.revisions ?? []
  const moves = history.statusHistory ?? []
  return (
    <>
      <Card>
        <p>
          当前版本：<b>第 {revisionSeq} 版</b>
          {baselineId ? ` · 基线 ${baselineId}` : ' · 未纳入基线（基线后新题）'}
        </p>
        <p>判分指纹：{scoringHash ? <code>{scoringHash}</code> : '（未生成）'}</p>
        <p>{`状态：${status || '—'} · 题干：${preview || '（无题干）'}`}</p>
      </Card>
      <Card title={`内容修订（${revisions.length} 条）`}>
        {revisions.length === 0 ? (
          <p className="muted">
            {
              '无修订记录。🔴 这不是「没改过」——基线之前的改动被基线**吸收**（不补逐题历史）， 线上旧镜像期间也不会有新记录；出包上线后才会开始累积。'
            }
          </p>
        ) : (
          <ul className={entries.list}>
            {revisions.map((revision, place) => <Revision key={place} revision={revision} />).reverse()}
          </ul>
        )}
      </Card>
      <Card title={`状态流（${moves.length} 条，不进版本号）`}>
        {moves.length === 0 && <p className="muted">无状态迁移记录。</p>}
        {moves.map(({ at, from, to, by, reason, actionId }, place) => (
          <p key={place}>
            <span className="muted">{formatMinuteStamp(at)}</span>
            {`\u3000${from || '（无）'} → `}
            <b>{to}</b>
            {'\u3000'}
            <span className="muted">{by}</span>
            {dotted(reason, actionId)}
          </p>
        ))}
      </Card>
    </>
  )
}
