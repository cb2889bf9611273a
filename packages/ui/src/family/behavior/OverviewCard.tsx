import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { formatDuration } from '#kit/format.ts'
import type { BehaviourStats } from '#service/api/behaviorApi.ts'
import { Awaited } from '../Awaited.tsx'
import styles from './BehaviorMonitorPage.module.css'
import { type BehaviorRange, focusBandLabel, focusBandTone } from './behaviorRules.ts'

interface OverviewCardProps {
  range: BehaviorRange
  from: string
  today: string
  stats: AsyncData<BehaviourStats>
}

export function OverviewCard({ range, from, today, stats }: OverviewCardProps) {
  const isDay = range.summaryScope === 'day'
  return (
    <Card
      title={`${range.label}行为概览`}
      actions={<span className="small">{isDay ? today : `${from} ~ ${today}`}</span>}
    >
      <Awaited of={stats} what="行为数据">
        {(figures) => <Figures range={range} summary={figures?.summary ?? {}} />}
      </Awaited>
    </Card>
  )
}

interface FiguresProps {
  range: BehaviorRange
  summary: NonNullable<BehaviourStats['summary']>
}

function Figures({ range: { label, summaryScope }, summary }: FiguresProps) {
  const isDay = summaryScope === 'day'
  const unfinished = summary.unfinishedTotalDeducted ?? 0
  const penalties = summary.distractionPenaltyCount ?? 0
  const score = summary.avgFocusScore ?? 0

  return (
    <>
      <div className={styles.cells}>
        <Stat label="真实学习时长" value={formatDuration(summary.activeStudySeconds)}>
          <p className="small">{!isDay && `${label}内`}活跃段合计（答题 / 反馈 / 逐句精读）</p>
          {unfinished > 0 && (
            <p className="small">
              其中未完成 {formatDuration(unfinished)}（有效 {formatDuration(summary.effectiveStudySeconds)}）
            </p>
          )}
        </Stat>
        <Stat
          label="中断"
          value={summary.breakCount ?? 0}
          unit="次"
          hint={`合计 ${formatDuration(summary.breakSeconds)}`}
        />
        <Stat label="失焦" value={summary.distractionCount ?? 0} unit="次">
          <p className="small">合计 {formatDuration(summary.distractionSeconds)}</p>
          <p className="small">
            专注力扣分 <strong className={penalties > 0 ? styles.bad : styles.good}>{penalties} 次</strong>
            （每次失焦扣 1 分，仅桌面端且经家长同意后计入）
          </p>
        </Stat>
        <Stat
          label="专注度"
          value={
            <span className="row">
              {score > 0 ? `${score}%` : '—'}
              <Chip tone={focusBandTone(score)}>{focusBandLabel(score)}</Chip>
            </span>
          }
        >
          <p className="small">行为 + 答题综合{!isDay && '（区间内有学习日的日均）'}（ADR-023）</p>
          {summary.focusRewardApplied === true && (
            <p className="small">
              <span className={styles.good}>
                {!isDay && `${label}累计 `}单科时长达标，专注力 +{summary.focusRewardBonus ?? 3}
              </span>
            </p>
          )}
        </Stat>
      </div>
      {summary.activeStudySeconds === 0 && summary.breakCount === 0 && (
        <Notice>
          <b>{label}暂无学习行为记录</b>
          <p>
            {`请确认：① 右上角选中的是否为${isDay ? '今天' : '这段时间内'}学习的孩子（可切换）；② 孩子端保持登录，出题 / 作答 / 输入会自动采集上报。`}
          </p>
        </Notice>
      )}
    </>
  )
}
