import { Lock } from 'lucide'
import { Link } from 'react-router'
import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { DayPlan, PlanTask } from '#service/api/plansApi.ts'
import type { DayRow } from './dayRows.ts'
import styles from './PlansPage.module.css'
import { TaskRow } from './TaskRow.tsx'

interface PlanCardProps {
  plan: DayPlan
  rows: DayRow[]
  lockedCount: number
  /** Whether any subject has time on this day. */
  hasSubjects: boolean
  onWhy: (task: PlanTask) => void
  onResults: (subject: string) => void
}

export function PlanCard({ plan, rows, lockedCount, hasSubjects, onWhy, onResults }: PlanCardProps) {
  if (rows.length === 0) {
    return (
      <EmptyState
        title="这一天没有学习任务"
        description={
          hasSubjects
            ? '可以点上面的「自动调整」重新排一次。'
            : '还没有一门学科排了学习时间。请家长打开「孩子管理」，在「学科与时间」里勾选要学的科目。'
        }
      />
    )
  }
  const doneCount = rows.filter(({ done }) => done).length
  return (
    <Card
      title={
        <span className="row">
          今日计划 <Chip>第 {plan.revision} 版</Chip>
        </span>
      }
      actions={
        lockedCount > 0 && (
          <span className="small">
            <Icon of={Lock} size={13} /> {lockedCount} 项锁定
          </span>
        )
      }
    >
      {plan.aiBrief && <p className="muted">{plan.aiBrief}</p>}
      <ol className={styles.tasks}>
        {rows.map((row, index) => (
          <TaskRow key={index} row={row} index={index} onWhy={onWhy} onResults={onResults} />
        ))}
      </ol>
      <footer className={styles.foot}>
        <div className="row spread">
          <span>
            已完成 <b>{doneCount}</b> / {rows.length} 项
          </span>
          <Link to="/report">查看学习报告 ›</Link>
        </div>
        <Bar
          label="已完成"
          value={Math.round((doneCount / rows.length) * 100)}
          tone={doneCount === rows.length ? 'ok' : 'primary'}
        />
      </footer>
    </Card>
  )
}
