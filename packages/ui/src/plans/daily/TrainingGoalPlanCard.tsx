import { Link } from 'react-router'
import { entryOf } from '#domain/lookup.ts'
import { metricUnitOf, trainingNameOf } from '#domain/trainings.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { TrainingGoalPlan } from '#service/api/readingApi.ts'
import styles from './TrainingGoalPlanCard.module.css'

const SOURCE_LABELS = { customized: '家长设定', migrated: '旧口径迁移' }

/** How far the special trainings of a day, week or month have come. */
export function TrainingGoalPlanCard({ plan }: { plan: TrainingGoalPlan }) {
  // A period without goals may come without a list, or without a plan.
  if (!plan?.rows?.length) return null
  const { rows, meta, achieved, claimed, percent } = plan
  const source = entryOf<string>(SOURCE_LABELS, plan.goalSource)
  const reward = meta.reward ?? plan.reward ?? 0
  const short = rows.filter(({ done, value }) => done < value)
  return (
    <Card
      className={styles.goal}
      data-achieved={achieved ? '1' : '0'}
      title={
        <span className="row">
          {meta.noun}训练计划 {source && <Chip>{source}</Chip>}
        </span>
      }
      actions={
        <Chip tone={achieved ? 'ok' : 'warn'}>
          {/* A period pays once, also when its goals were raised since. */}
          {claimed ? '已奖励' : achieved ? '达成!奖励' : '完成得'} {reward} 糖豆
        </Chip>
      }
    >
      <ul className={styles.rows}>
        {rows.map(({ key, metric, value, done }) => {
          const share = value > 0 ? done / value : 0
          return (
            <li key={`${key} ${metric}`}>
              <span>{trainingNameOf(key)}</span>
              <span className={styles.figure}>
                {done}/{value}
                {metricUnitOf(metric)}
              </span>
              <Bar
                label={`${trainingNameOf(key)} ${formatPercent(share)}`}
                value={share}
                max={1}
                tone={share < 1 ? 'primary' : 'ok'}
              />
            </li>
          )
        })}
      </ul>
      <div className={styles.whole}>
        <Bar label={`${meta.noun}训练计划`} value={percent} tone={achieved ? 'ok' : 'primary'} />
        <footer className="row spread">
          <span className="row muted">
            {achieved ? (
              <span>{meta.noun}目标已达成</span>
            ) : (
              short.length > 0 && (
                <span
                  title={`距离达标:${short.map((row) => `${trainingNameOf(row.key)} 还差 ${row.value - row.done} ${metricUnitOf(row.metric)}`).join('、')}`}
                >
                  还差 {short.length} 项达标
                </span>
              )
            )}
            <span>{meta.unitSuffix}考核</span>
          </span>
          <Link to="/training">去专项训练</Link>
        </footer>
      </div>
    </Card>
  )
}
