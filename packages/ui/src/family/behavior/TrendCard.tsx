import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { formatDuration, formatOneDecimal } from '#kit/format.ts'
import type { BehaviourStats } from '#service/api/behaviorApi.ts'
import type { CapabilityDimension } from '#service/api/capabilityApi.ts'
import { Awaited } from '../Awaited.tsx'
import styles from './BehaviorMonitorPage.module.css'
import { type BehaviorRange, trendAxisLabel } from './behaviorRules.ts'

interface TrendCardProps {
  range: BehaviorRange
  stats: AsyncData<BehaviourStats>
  focus?: CapabilityDimension
}

export function TrendCard({ range, stats, focus }: TrendCardProps) {
  const isDay = range.summaryScope === 'day'
  const change = stats.current?.momChange
  const body = () => {
    if (isDay) return <p className={styles.blank}>「今日」是单日视图，无趋势。切到「近 7 天」可看逐日专注度。</p>
    if (stats.loading) return <LoadingState />
    return (
      <Awaited of={stats} what="专注度">
        {({ series }) =>
          series?.length ? (
            <FocusTrendBars series={series} granularity={range.granularity} />
          ) : (
            <p className={styles.blank}>该范围内暂无专注度数据。</p>
          )
        }
      </Awaited>
    )
  }

  return (
    <Card title="专注度趋势" note={isDay ? range.trend : `${range.trend} · ${range.label}`}>
      <div className={styles.chart}>{body()}</div>
      {focus && (
        <p className="small">
          专注力维度（能力树联动）：
          <strong>{focus.assessed === true ? `${formatOneDecimal(focus.gradeScore ?? 0)}%` : '未评估'}</strong>
        </p>
      )}
      {change && <Comparison label={range.label} change={change} />}
      {!change && isDay && <p className="small">提示：切到「近 7 天 / 近 30 天」可按区间查看环比上一周期。</p>}
    </Card>
  )
}

const BAR_HEIGHT = 90

function FocusTrendBars({ series, granularity }: Pick<BehaviourStats, 'series'> & Pick<BehaviorRange, 'granularity'>) {
  const scale = Math.max(100, ...series.map(({ focusScore }) => focusScore ?? 0))
  return (
    <ol className={styles.bars}>
      {series.map(({ key, focusScore, activeStudySeconds }) => {
        const score = focusScore ?? 0
        return (
          <li key={key}>
            <span
              role="img"
              className={classes(styles.bar, score >= 60 && styles.goodBar)}
              style={{ height: Math.max(4, (score / scale) * BAR_HEIGHT) }}
              title={`专注度 ${score}% · 学习 ${formatDuration(activeStudySeconds)}`}
            />
            <span className="small">{trendAxisLabel(key, granularity)}</span>
          </li>
        )
      })}
    </ol>
  )
}

function Comparison({ label, change }: { label: string; change: NonNullable<BehaviourStats['momChange']> }) {
  const study = change.activeStudySeconds ?? 0
  const breaks = change.breakCount ?? 0
  return (
    <p className="small">
      环比上一个等长周期（{label}）：学习时长 {study === 0 && '持平'}
      {study > 0 && <strong className={styles.good}>↑ {formatDuration(study)}</strong>}
      {study < 0 && <strong className={styles.warn}>↓ {formatDuration(-study)}</strong>}
      {' · 中断 '}
      {breaks === 0 && '持平'}
      {breaks > 0 && <strong className={styles.warn}>+{breaks} 次</strong>}
      {breaks < 0 && <strong className={styles.good}>−{-breaks} 次</strong>}
    </p>
  )
}
