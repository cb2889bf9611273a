import { PERIOD_UNIT_LABELS, type PeriodKind, periodTickLabel } from '#domain/periods.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { formatAmount, formatDuration, formatInteger } from '#kit/format.ts'
import type { FamilyUsagePoint, FamilyUsageReport } from '#service/api/familiesAdminApi.ts'
import styles from './usage.module.css'
import { formatRatePercent } from './usageRules.ts'

const FIGURES: Column<FamilyUsagePoint>[] = [
  { title: '活跃家庭', right: true, cell: (point) => formatInteger(point.activeFamilies) },
  { title: '活跃学生', right: true, cell: (point) => formatInteger(point.activeStudents) },
  { title: '答题', right: true, cell: (point) => formatInteger(point.attempts) },
  { title: '正确率', right: true, cell: (point) => formatRatePercent(point.correctRate) },
  { title: '学习时长', right: true, cell: (point) => formatDuration(point.studySeconds) },
  { title: '积分消耗', right: true, cell: (point) => formatAmount(point.creditsConsumed) },
  { title: '糖豆发放', right: true, cell: (point) => formatInteger(point.beansEarned) },
  { title: '精读', right: true, cell: (point) => formatInteger(point.readingPassages) },
]

interface TrendCardProps {
  report: FamilyUsageReport
  period: PeriodKind
  currentKey: string
  onAnchor: (day: string) => void
  onLengthen: (by: number) => void
}

export function TrendCard({ report, period, currentKey, onAnchor, onLengthen }: TrendCardProps) {
  const { trendLength, trendRange } = report
  const series = report.series ?? []
  const most = Math.max(1, ...series.map(({ attempts }) => attempts))
  const label: Column<FamilyUsagePoint> = {
    title: '期',
    width: '22%',
    nowrap: true,
    cell: ({ key, from, attempts }) => (
      <button type="button" className={styles.period} aria-current={key === currentKey} onClick={() => onAnchor(from)}>
        <i style={{ width: `${(100 * attempts) / most}%` }} />
        {periodTickLabel(key, period)}
        {key === currentKey && ' ●'}
      </button>
    ),
  }
  const length = (
    <>
      <span className="small">期数</span>
      <Button small aria-label="减少期数" onClick={() => onLengthen(-1)}>
        −
      </Button>
      <b>{trendLength}</b>
      <Button small aria-label="增加期数" onClick={() => onLengthen(1)}>
        ＋
      </Button>
    </>
  )
  return (
    <Card
      title={`近 ${trendLength} ${PERIOD_UNIT_LABELS[period]}趋势`}
      note={`${trendRange.from} ~ ${trendRange.to} · 点任意一行可跳到那一期`}
      actions={length}
    >
      <Table
        className={styles.trend}
        columns={[label, ...FIGURES]}
        rows={series}
        rowKey={({ key }) => key}
        rowClass={({ key }) => key === currentKey && styles.current}
        rowTitle={({ from, to }) => `${from} ~ ${to}`}
        onRowClick={({ from }) => onAnchor(from)}
      />
    </Card>
  )
}
