import { findTrainingItem, TRAINING_METRICS } from '#domain/trainings.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { readingApi, type TrainingGoalPlan } from '#service/api/readingApi.ts'
import styles from './library.module.css'

export function TrainingGoalPlanCards({ studentId }: { studentId: string }) {
  const goals = useAsyncData(() => readingApi.goalPlans(studentId), [studentId])
  const plans = (goals.current ?? []).filter(({ plan }) => plan?.rows?.length)
  if (plans.length === 0) return null
  return (
    <div className="grid">
      {plans.map(({ period, plan }) => (
        <GoalCard key={period} plan={plan} />
      ))}
    </div>
  )
}

function GoalCard({
  plan: { meta, rows, percent, achieved, claimed, reward = meta.reward },
}: {
  plan: TrainingGoalPlan
}) {
  const title = `${meta.noun}训练计划`
  // A period pays once, also when its goals were raised since.
  const prize = claimed ? '已奖励' : achieved ? '达成！奖励' : '完成得'
  return (
    <Card
      title={title}
      data-achieved={achieved}
      actions={<Chip tone={achieved ? 'ok' : 'plain'}>{`${prize} ${reward} 糖豆`}</Chip>}
    >
      <ul className={styles.goals}>
        {rows.map(({ key, metric, done, value }) => (
          <li key={`${key} ${metric}`}>
            <span className="muted">{findTrainingItem(key)?.name ?? key}</span>{' '}
            <b>
              {done}/{value}
            </b>{' '}
            <span className="small">{TRAINING_METRICS[metric]?.unit}</span>
          </li>
        ))}
      </ul>
      <Bar label={title} value={percent} tone={achieved ? 'ok' : 'primary'} />
      <p className="small">{`${rows.length} 条${meta.unitSuffix}目标，全部达成即得 ${reward} 颗糖豆`}</p>
    </Card>
  )
}
