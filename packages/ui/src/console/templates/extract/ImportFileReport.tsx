/*
 * Draws what is known about one import file: its meta line, a failed check or the findings of a
 * finished one, and the outcome of a commit once there are rows. It is derived wholly from the
 * FileResult passed in, and no state is kept here. The check part reads the server's stats and
 * verdicts, while the commit part separates imported, refused and interrupted rows. The
 * showsRejected switch affects only the list of refused rows.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { ImportCheckResult, ImportVerdict } from '#service/api/templatesAdminApi.ts'
import { Fold, ScrollBox } from '../pieces.tsx'
import styles from '../templates.module.css'
import type { ImportMeta } from './importFiles.ts'
import type { CommitRow, FileResult } from './importRuns.ts'
import { dispositionOf, formatGateIssue, percentLabel } from './importTables.ts'

/**
 * The values come from parsed JSON and are typed unknown, so the template string turns them into
 * text. Null or absent ones leave a blank, or a dash for the version and review status.
 */
const metaText = ({ source_book, subject, stage, knowledge_point, format_version, review_status }: ImportMeta) =>
  `${source_book ?? ''} · ${subject ?? ''}/${stage ?? ''} · 考点「${knowledge_point ?? ''}」 · ${format_version ?? '-'}/${review_status ?? '-'}`

export function ImportFileReport({ result, showsRejected }: { result: FileResult; showsRejected: boolean }) {
  const { name, meta, check, error, commitRows } = result
  return (
    <Card title={name} note={metaText(meta)}>
      {error && <Notice tone="bad">{`预检失败:${error}`}</Notice>}
      {check && <Checked check={check} />}
      {!check && !error && <p className="muted">尚未预检</p>}
      {!!commitRows?.length && <Committed rows={commitRows} showsRejected={showsRejected} />}
    </Card>
  )
}

/**
 * The keys are the kinds that dispositionOf returns, so a new kind needs a tone here as well.
 */
const TONES = { 入库: 'ok', 可裁剪: 'warn', 处理: 'plain' } as const

/**
 * Each row is a field with the number of questions in which it is present. The total comes in as a
 * parameter because the share column needs it and a row does not carry it.
 */
const fieldColumns = (total: number): Column<[field: string, count: number]>[] => [
  { title: '字段', nowrap: true, cell: ([field]) => <code>{field}</code> },
  { title: '非空题数', right: true, cell: ([, count]) => count },
  { title: '占比', right: true, cell: ([, count]) => percentLabel(count, total) },
  {
    title: '处置',
    nowrap: true,
    width: '55%',
    cell: ([field]) => {
      const [kind, note] = dispositionOf(field)
      return (
        <>
          <Chip tone={TONES[kind]}>{kind}</Chip> <span className="muted">{note}</span>
        </>
      )
    },
  },
]

/**
 * An error about the file as a whole refuses all of it, so the statistics and verdicts are not
 * drawn in that case. An empty error list has length 0 and falls through to them.
 */
function Checked({ check: { fileErrors, stats, verdicts } }: { check: ImportCheckResult }) {
  if (fileErrors?.length) return <Notice tone="bad">{`整文件拒入:${fileErrors.map(formatGateIssue).join(';')}`}</Notice>
  // The predicate may return anything and is judged by truthiness, which lets callers pass
  // warns?.length directly. Absent verdicts count as none.
  const those = (fits: (verdict: ImportVerdict) => unknown) => (verdicts ?? []).filter(fits)
  const boundBy = (way: string) => those(({ templateFrom }) => templateFrom === way).length
  // Questions that passed without a warning are left out. With two refused, one of which also has
  // a warning, and one passed with a warning, three are listed and the title counts 2 refused and
  // 2 warned, as the two figures may overlap.
  const remarked = those(({ ok, warns }) => !ok || warns?.length)
  // The most frequent fields come first, and equal counts keep the order in which they arrived,
  // since the sort is stable.
  const fields = Object.entries(stats.fieldPresence ?? {}).sort(([, one], [, other]) => other - one)
  return (
    <>
      <div className={styles.chips}>
        <Chip tone="ok">{`可入库 ${stats.passed}`}</Chip>
        <Chip tone={stats.blocked > 0 ? 'bad' : 'plain'}>{`拒入 ${stats.blocked}`}</Chip>
        <Chip>{`共 ${stats.total} 题`}</Chip>
        <Chip>{`带图 ${stats.withFigures} 题 / ${stats.figureCount} 张`}</Chip>
        <Chip>{`模板绑定: 评估表 ${boundBy('map')} / 自动 ${boundBy('auto')}`}</Chip>
        {Object.entries(stats.copyrightTierDist ?? {}).map(([tier, count]) => (
          <Chip key={tier}>{`版权 ${tier}:${count}`}</Chip>
        ))}
      </div>
      <Fold open title="入库字段统计(出现率与处置)">
        <Table columns={fieldColumns(stats.total)} rows={fields} rowKey={([field]) => field} />
      </Fold>
      {remarked.length > 0 && (
        <Fold
          title={`逐题判定明细(拒入 ${those(({ ok }) => !ok).length} / 警告 ${those(({ warns }) => warns?.length).length})`}
        >
          <ScrollBox label="逐题判定明细" height={320}>
            {remarked.map((verdict) => (
              <Verdict key={verdict.index} of={verdict} />
            ))}
          </ScrollBox>
        </Fold>
      )}
    </>
  )
}

/**
 * Only refused or warned questions get here, which is why ok can be labelled as passed with
 * warnings. A question without a source number is named by its index.
 */
function Verdict({ of: { index, sourceNo, ok, errs, warns } }: { of: ImportVerdict }) {
  const lines = (issues: ImportVerdict['errs'] | null, className: string) =>
    issues?.map((issue, place) => (
      <p key={place} className={className}>
        {formatGateIssue(issue)}
      </p>
    ))
  return (
    <div>
      <p className="row">
        <code>{sourceNo || `#${index}`}</code>
        <Chip tone={ok ? 'warn' : 'bad'}>{ok ? '可入库(有警告)' : '拒入'}</Chip>
      </p>
      {lines(errs, styles.bad)}
      {lines(warns, styles.warn)}
    </div>
  )
}

/**
 * Two kinds of interruption are told apart. With inDoubt 2 and unsent 3, the outcome of two
 * questions is unknown and three more were never sent; with unsent 0 the second half is dropped.
 * Without inDoubt, unsent counts from the broken batch onwards.
 */
function leftText({ unsent, inDoubt }: CommitRow): string {
  if (!inDoubt) return `从这一批起共 ${unsent} 题未送出`
  const later = unsent ? `;其后 ${unsent} 题未送出` : ''
  return `这一批 ${inDoubt} 题是否入库未知,已入库的再次提交时会判为拒入${later}`
}

const rowText = ({ sourceNo, reasons }: CommitRow) => `${sourceNo ?? ''}:${(reasons ?? []).join(';')}`

function Committed({ rows, showsRejected }: { rows: CommitRow[]; showsRejected: boolean }) {
  const left = rows.filter(({ imported }) => !imported)
  // A defined unsent marks the row where sending stopped. The comparison with undefined matters,
  // because 0 is a valid value when the last batch broke off.
  const broken = left.find(({ unsent }) => unsent !== undefined)
  // The interrupted row is told in its own notice, so it is taken out of the refused rows by
  // identity.
  const rejected = left.filter((row) => row !== broken)
  return (
    <>
      <Notice tone={left.length > 0 ? 'warn' : 'ok'} reveal>
        {`入库结果: 成功 ${rows.length - left.length} / 拒入 ${left.length}`}
      </Notice>
      {broken && <Notice tone="bad">{`${rowText(broken)}(${leftText(broken)})`}</Notice>}
      {showsRejected && rejected.length > 0 && (
        <ScrollBox label="拒入明细" className={styles.bad}>
          {rejected.map((row, place) => (
            <p key={place}>{rowText(row)}</p>
          ))}
        </ScrollBox>
      )}
    </>
  )
}
