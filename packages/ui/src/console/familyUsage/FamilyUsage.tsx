import { useState } from 'react'
import { isOneOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import {
  PERIOD_COMPARE_LABELS,
  PERIOD_CURRENT_LABELS,
  PERIOD_HISTORY_COUNTS,
  PERIOD_KINDS,
  PERIOD_UNIT_LABELS,
  type PeriodKind,
  periodRange,
} from '#domain/periods.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useChosenDay, useToday } from '#kit/data/useToday.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type FamilyUsageReport, familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { useUnlessFailed } from '../shared/useUnlessFailed.ts'
import { periodKeyOf, stepAnchor } from './anchors.ts'
import { type FamilyFilter, FamilyTable } from './FamilyTable.tsx'
import { TrendCard } from './TrendCard.tsx'
import styles from './usage.module.css'
import { deltaOf, deltaToneColour, FAMILY_USAGE_METRICS, rangeText } from './usageRules.ts'

const PERIODS = PERIOD_KINDS.map((value) => ({ value, label: PERIOD_UNIT_LABELS[value] }))
const BADGE =
  '数据来源:作答记录 / 学习时长 / 积分流水 / 糖豆流水 · 按中国标准时间(CST)自然日聚合 · 不含系统账户与停用账户'
const FOOTNOTES = [
  '「活跃学生 / 账号」= 本期有作答的学生数 / 该家庭启用中的学生账号数。学习时长口径为**真实学习时长**(已排除 中断与未完成题目),与家长端「行为监控」同源。正确率、平均专注在本期无样本时显示「—」。',
  '**账户范围**:系统账户(含 admin 角色的平台管理租户)与停用账户(全员已停用,即「注销家庭 · soft」后的 状态)整户排除 —— 它们的历史流水也不计入任何指标;家庭行里的人数与账号数同样只数启用中的账号 (括号内为已停用数量)。',
]

export function FamilyUsage() {
  const today = useToday()
  const [keptPeriod, setPeriod] = usePersistentState('admin.familyUsage.period', 'day')
  const period = isOneOf(PERIOD_KINDS, keptPeriod) ? keptPeriod : 'day'
  const [anchor, setAnchor] = useChosenDay()
  const [ownLength, setOwnLength] = useState<number | null>(null)
  const trend = ownLength ?? PERIOD_HISTORY_COUNTS[period]
  const [filter, setFilter] = useState<FamilyFilter>({ search: '', usedOnly: false })
  // An answer stays while the next one loads, and keeps the captions of its own period.
  const usage = useAsyncData(
    async () => ({ ...(await familiesAdminApi.usage({ period, anchor, trend })), period }),
    [period, anchor, trend],
  )
  const report = useUnlessFailed(usage)
  const moveTo = (day: string) => /^\d{4}-\d\d-\d\d$/.test(day) && setAnchor(day)

  return (
    <ConsoleFrame title="家庭使用统计" badge={BADGE}>
      <Card>
        <FilterBar>
          <Segmented label="统计周期" options={PERIODS} value={period} onChange={setPeriod} />
          <span className={styles.anchor}>
            <Button title="上一期" aria-label="上一期" onClick={() => moveTo(stepAnchor(anchor, period, -1))}>
              ‹
            </Button>
            <FilterInput type="date" aria-label="日期" max="9999-12-31" width={150} value={anchor} onChange={moveTo} />
            <Button title="下一期" aria-label="下一期" onClick={() => moveTo(stepAnchor(anchor, period, 1))}>
              ›
            </Button>
            <Button onClick={() => setAnchor(today)}>今天</Button>
          </span>
          <span className="small">
            统计区间 {rangeText(report?.range ?? periodRange(period, anchor)!)}
            {report && ` · 上一期 ${rangeText(report.prevRange)}`}
          </span>
          {report?.anchorClamped && <Chip tone="warn">已收口到今天(锚点在未来)</Chip>}
        </FilterBar>
      </Card>
      {usage.error && <Notice tone="bad">加载失败:{inPlainWords(usage.error)}</Notice>}
      {report ? (
        <>
          <Metrics report={report} period={report.period} />
          <TrendCard
            report={report}
            period={report.period}
            currentKey={periodKeyOf(anchor, report.period)}
            onAnchor={setAnchor}
            onLengthen={(by) => setOwnLength(clamp(trend + by, 3, 60))}
          />
          <FamilyTable
            title={`${PERIOD_CURRENT_LABELS[report.period]}家庭明细`}
            report={report}
            filter={filter}
            onFilter={setFilter}
          />
          {FOOTNOTES.map((text) => (
            <p key={text} className="small">
              {text}
            </p>
          ))}
        </>
      ) : usage.loading ? (
        <SkeletonBox />
      ) : (
        <Card>
          <EmptyState title="暂无数据" />
        </Card>
      )}
    </ConsoleFrame>
  )
}

function Metrics({ report: { summary, prevSummary }, period }: { report: FamilyUsageReport; period: PeriodKind }) {
  return (
    <Card className={styles.metrics}>
      {FAMILY_USAGE_METRICS.map(({ label, key, format, hint, isNews }) => {
        const delta = isNews ? null : deltaOf(summary[key], prevSummary[key])
        const change = delta && (
          <span style={{ color: deltaToneColour(delta.tone) }}>{`${PERIOD_COMPARE_LABELS[period]} ${delta.text}`}</span>
        )
        return (
          <div key={key} title={hint}>
            <Stat label={label} value={format(summary[key])} hint={change ?? hint} />
          </div>
        )
      })}
    </Card>
  )
}
