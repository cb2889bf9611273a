import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Table } from '#kit/controls/Table.tsx'
import { grouped } from '#kit/format.ts'
import type { CollocationBankStats } from '#service/api/collocationsAdminApi.ts'
import type { BoardProps } from '../BankFrame.tsx'
import styles from '../banks.module.css'
import { Empty, largest, Meter, Opener } from '../pieces.tsx'
import { type CollocationBankQuery, compareExamLevels, sourceKindLabel } from './collocationQuery.ts'

type Props = CollocationBankStats & BoardProps<CollocationBankQuery>

interface CountBarsProps {
  rows: { label: string; count: number; onClick?: () => void }[]
  /** The largest count when left out. */
  total?: number
  empty?: string
}

export function CountBars({ rows, total = largest(rows.map(({ count }) => count)), empty }: CountBarsProps) {
  if (rows.length === 0) return <Empty>{empty}</Empty>
  return (
    <div>
      {rows.map(({ label, count, onClick }) => (
        <Meter
          key={label}
          label={label}
          figure={<span className="muted">{grouped(count)}</span>}
          percent={Math.max(1, Math.round((count / (total || 1)) * 100))}
          title={onClick && '点击按这一档筛选'}
          onClick={onClick}
        />
      ))}
    </div>
  )
}

export function Spreads({ library, usage, goTo }: Props) {
  const lengths = (library.byN ?? []).map(({ n, count }) => ({ label: `${n} 词`, count, onClick: () => goTo({ n }) }))
  const levels = (library.byLevel ?? [])
    .map(({ level, count }) => ({ label: level, count, onClick: () => goTo({ level }) }))
    .sort((one, other) => compareExamLevels(one.label, other.label))
  const sources = (usage.bySourceKind ?? []).map(({ kind, count }) => ({ label: sourceKindLabel(kind), count }))
  return (
    <div className={styles.cards}>
      <Card title="按词数分布">
        <CountBars rows={lengths} total={library.total} />
      </Card>
      <Card title="按学段/考试档（一条可命中多档）">
        <CountBars rows={levels} empty="没有学段标注。" />
      </Card>
      <Card title="收录来源（学生从哪儿收的）">
        <CountBars rows={sources} empty="还没有学生收录。" />
      </Card>
    </div>
  )
}

export function CompactTable({ headers, rows }: { headers: string[]; rows: ReactNode[][] }) {
  const columns = headers.map((title, at) => ({ title, cell: (row: ReactNode[]) => row[at] }))
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
    <div className={`${styles.list} ${styles.compact}`} tabIndex={0}>
      <Table columns={columns} rows={rows} rowKey={(_, at) => at} />
    </div>
  )
}

const sensesCell = (senses: string[] | null) => senses?.join('；') || <span className={styles.warn}>无释义</span>

export function Rankings({ library, usage, goTo }: Props) {
  const frequent = (library.topPhrases ?? []).map(({ phrase, n, freq, senses }) => [
    <code key="phrase">{phrase}</code>,
    n,
    grouped(freq),
    sensesCell(senses),
  ])
  const collected = (usage.topPhrases ?? []).map(({ phrase, students, avgScore, senses }) => [
    <Opener key="phrase" onClick={() => goTo({ q: phrase })}>
      {phrase}
    </Opener>,
    students,
    avgScore ?? '—',
    sensesCell(senses),
  ])
  return (
    <>
      <Card title="中心词 Top 24（一个词族能挂多少搭配）">
        <div className="row">
          {library.topHeads?.map(({ head, count, maxFreq }) => (
            <Button key={head} small title={`最高频次 ${grouped(maxFreq)}`} onClick={() => goTo({ q: head })}>
              {head} <span className="small">{grouped(count)}</span>
            </Button>
          ))}
        </div>
      </Card>
      <div className={styles.cards}>
        <Card title="高频搭配 Top 20（含无释义的）">
          <CompactTable headers={['搭配', 'n', '频次', '释义']} rows={frequent} />
        </Card>
        <Card title="最常被收的搭配 Top 30（收录人数越多，标注越可信）">
          {collected.length > 0 ? (
            <CompactTable headers={['搭配', '学生数', '平均分', '释义']} rows={collected} />
          ) : (
            <Empty>还没有学生收录。</Empty>
          )}
        </Card>
      </div>
    </>
  )
}
