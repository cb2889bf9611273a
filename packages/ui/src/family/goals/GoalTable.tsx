/*
 * An editable table of training goals with the progress of each. The rows are a draft owned by the
 * caller: every edit builds a new array and hands it to onChange, and nothing is kept or saved
 * here. Progress comes from the plan, which is matched to the draft by item and metric. Limits and
 * the values that follow a changed item or metric are worked out by the helpers in goalRows.
 */
import { entryOf } from '#domain/lookup.ts'
import {
  findTrainingItem,
  metricUnitOf,
  TRAINING_CATALOGUE,
  TRAINING_METRICS,
  type TrainingGoalPeriodMeta,
  trainingNameOf,
} from '#domain/trainings.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Input, Select } from '#kit/controls/Field.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import type { TrainingGoalDocument, TrainingGoalPlan } from '#service/api/readingApi.ts'
import { type GoalDraftRow, goalLimit, withItem, withMetric } from './goalRows.ts'
import styles from './ReadingGoalsPanel.module.css'

interface GoalTableProps {
  rows: GoalDraftRow[]
  goals: TrainingGoalDocument
  /**
   * Null leaves every row without progress.
   */
  plan: TrainingGoalPlan | null
  meta: TrainingGoalPeriodMeta
  /**
   * Receives the whole list, not just the changed row.
   */
  onChange: (rows: GoalDraftRow[]) => void
}

export function GoalTable(props: GoalTableProps) {
  const { rows, meta } = props
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <th>训练项</th>
          <th>计量方式</th>
          <th>{meta.unitSuffix}目标</th>
          <th>{meta.noun}进度</th>
          <td />
        </tr>
      </thead>
      <tbody>
        {rows.map((row) => (
          <GoalLine key={row.id} row={row} {...props} />
        ))}
      </tbody>
    </table>
  )
}

function GoalLine({ row, rows, goals, plan, meta, onChange }: GoalTableProps & { row: GoalDraftRow }) {
  const name = trainingNameOf(row.key)
  const unit = metricUnitOf(row.metric)
  // May be missing for a key that the catalogue lacks. The select then gets an extra option with
  // the raw key, and the row's own metric is the only one on offer.
  const item = findTrainingItem(row.key)
  // Compares by identity, so row must be the very object held in rows. The result serves twice: to
  // disable items that another row already uses, and as the new list when this row is removed.
  const others = rows.filter((other) => other !== row)
  // Both key and metric must match, so a row switched to a metric that the plan lacks shows the
  // text about saving instead of old figures.
  const progress = plan?.rows?.find(({ key, metric }) => key === row.key && metric === row.metric)
  // The row is replaced in its place, which keeps the order of the table.
  const change = (next: GoalDraftRow) => onChange(rows.map((other) => (other === row ? next : other)))

  // The target is kept as the text typed, so an empty field stays empty. The bar's maximum is at
  // least 1, which avoids an empty range for a target of 0; with 30 done of 20 its tone is ok.
  return (
    <tr>
      <td>
        <Select
          aria-label="训练项"
          value={row.key}
          onChange={({ target }) => change(withItem(row, target.value, goals))}
        >
          {!item && <option>{row.key}</option>}
          {TRAINING_CATALOGUE.map(({ subject, items }) => (
            <optgroup key={subject} label={subject}>
              {items.map(({ key, name }) => (
                <option key={key} value={key} disabled={key !== row.key && others.some((other) => other.key === key)}>
                  {name}
                </option>
              ))}
            </optgroup>
          ))}
        </Select>
      </td>
      <td>
        <Segmented<string>
          label="计量方式"
          options={(item?.metrics ?? [row.metric]).map((value) => ({
            value,
            label: entryOf(TRAINING_METRICS, value)?.label ?? value,
          }))}
          value={row.metric}
          onChange={(metric) => change(withMetric(row, metric, goals))}
        />
      </td>
      <td className={styles.target}>
        <Input
          type="number"
          min={0}
          max={goalLimit(goals, row.metric)}
          aria-label={`${name} 的${meta.unitSuffix}目标（${unit}）`}
          value={row.value}
          onChange={({ target }) => change({ ...row, value: target.value })}
        />
        {unit}
      </td>
      <td className={styles.progress}>
        {progress ? (
          <>
            <Bar
              label={`${name} ${meta.noun}进度`}
              value={progress.done}
              max={Math.max(1, progress.value)}
              tone={progress.done >= progress.value ? 'ok' : 'primary'}
            />
            {progress.done} / {progress.value} {unit}
          </>
        ) : (
          '保存后开始统计'
        )}
      </td>
      <td className={styles.remove}>
        <Button small tone="quiet" aria-label={`移除「${name}」的目标`} onClick={() => onChange(others)}>
          ✕
        </Button>
      </td>
    </tr>
  )
}
