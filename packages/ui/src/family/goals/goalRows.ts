/*
 * Holds the rules of the goal editor as plain functions without state. Stored entries become draft
 * rows with text targets, edits return new rows, and the rows turn back into numeric entries for a
 * save. Other functions compare a draft with what is saved and word the progress, reward and
 * theorem counts.
 */
import { entryOf } from '#domain/lookup.ts'
import {
  findTrainingItem,
  metricUnitOf,
  TRAINING_ITEMS,
  TRAINING_METRICS,
  type TrainingItem,
  trainingNameOf,
} from '#domain/trainings.ts'
import type { GoalEntry, TrainingGoalDocument, TrainingGoalPlan } from '#service/api/readingApi.ts'
import type { TheoremProgressEntry } from '#service/api/theoremProgressApi.ts'

export interface GoalDraftRow {
  /**
   * Tells rows apart within a draft while their item changes; it is neither sent nor compared.
   */
  id: number
  key: string
  metric: string
  /** The target as it is typed. */
  value: string
}

const USUAL_LIMITS = { passages: 14, minutes: 600, groups: 10 }

/**
 * The document's own limits replace the usual ones as a whole; the two are not merged metric by
 * metric.
 */
export const goalLimit = ({ limits }: TrainingGoalDocument, metric: string) => entryOf(limits ?? USUAL_LIMITS, metric)

export const READING_GOAL_METRIC_HELP = (['passages', 'minutes', 'groups'] as const)
  .map((metric) => `「${TRAINING_METRICS[metric].label}」＝ ${TRAINING_METRICS[metric].hint}`)
  .join('；')

export function readingGoalsSavedText(entries: readonly GoalEntry[], noun: string): string {
  if (entries.length === 0) return `已保存：当前一条目标都没有，${noun}不考核（也不发奖励）。`
  const goals = entries.map(({ key, metric, value }) => `${trainingNameOf(key)} ${value} ${metricUnitOf(metric)}`)
  return `已保存 ${entries.length} 条：${goals.join(' · ')}`
}

/**
 * A default for the metric comes first, even when it is 0, then the first default entry with that
 * metric. With neither, the target stays blank.
 */
export function goalDefaultValue({ metricDefaults, defaults }: TrainingGoalDocument, metric: string): string {
  const preferred = metricDefaults?.[metric]
  if (typeof preferred === 'number') return String(preferred)
  return String(defaults?.find((entry) => entry.metric === metric)?.value ?? '')
}

export const rowsOf = (entries: readonly GoalEntry[]): GoalDraftRow[] =>
  entries.map(({ key, metric, value }, at) => ({ id: at + 1, key, metric, value: String(value) }))

/** A blank target becomes 0, which drops the goal. */
export const entriesOf = (rows: readonly GoalDraftRow[]): GoalEntry[] =>
  rows.map(({ key, metric, value }) => ({ key, metric, value: Number(value) }))

/**
 * A typed target survives the change, so 30 passages become 30 minutes; a blank one gets the new
 * metric's default.
 */
export const withMetric = (row: GoalDraftRow, metric: string, goals: TrainingGoalDocument): GoalDraftRow => ({
  ...row,
  metric,
  value: row.value.trim() ? row.value : goalDefaultValue(goals, metric),
})

/**
 * Keeps the row's metric if the new item supports it and takes the item's first one otherwise. An
 * unknown key leaves the row as it was.
 */
export function withItem(row: GoalDraftRow, key: string, goals: TrainingGoalDocument): GoalDraftRow {
  const metrics = findTrainingItem(key)?.metrics
  if (!metrics) return row
  return withMetric({ ...row, key }, metrics.find((metric) => metric === row.metric) ?? metrics[0], goals)
}

export const itemsWithoutGoal = (rows: readonly GoalDraftRow[]): TrainingItem[] =>
  TRAINING_ITEMS.filter((item) => !rows.some(({ key }) => key === item.key))

export function withNextGoal(rows: GoalDraftRow[], goals: TrainingGoalDocument): GoalDraftRow[] {
  const [item] = itemsWithoutGoal(rows)
  if (!item) return rows
  // Goes by the highest id, not the row count: with ids 1 and 3 left, the next is 4, where a count
  // would give 3 twice. The leading 0 makes the first id 1 in an empty list.
  const id = Math.max(0, ...rows.map((row) => row.id)) + 1
  return [...rows, withMetric({ id, key: item.key, metric: '', value: '' }, item.metrics[0], goals)]
}

/**
 * Sorting makes the order of rows irrelevant. Targets are compared as trimmed text, so "3" and
 * "3.0" differ.
 */
const fingerprint = (rows: readonly GoalDraftRow[]) =>
  rows
    .map(({ key, metric, value }) => `${key}#${metric}#${value.trim()}`)
    .sort()
    .join('|')

export const goalsDiffer = (rows: readonly GoalDraftRow[], saved: readonly GoalEntry[]): boolean =>
  fingerprint(rows) !== fingerprint(rowsOf(saved))

export function progressTag(
  { goal, achieved, claimed, percent }: TrainingGoalPlan,
  noun: string,
  reward: number,
): string {
  if (!goal?.entries?.length) return '未设目标（不考核）'
  if (!achieved) return `${noun}进度 ${percent}%`
  return claimed ? `已奖励 ${reward} 糖豆` : `达成！奖励 ${reward} 糖豆`
}

/**
 * The row count comes from the draft, so the promise of a reward also covers rows that are not
 * saved yet.
 */
export function rewardHint(
  { achieved, claimed }: TrainingGoalPlan,
  rowCount: number,
  noun: string,
  reward: number,
): string {
  if (achieved) return `${noun}目标已达成${claimed ? `，已发 ${reward} 糖豆` : ''}。`
  // A period pays once, also when its goals were raised since.
  if (claimed) return `${noun}已发 ${reward} 糖豆。`
  return rowCount > 0 ? `${rowCount} 条全部达成 → ${noun}得 ${reward} 颗糖豆` : ''
}

/**
 * The three counts overlap. Review dates are compared as text, which works for year-month-day
 * keys: "2026-03-02" is due on that day, "2026-03-03" is not.
 */
export function theoremCounters(entries: Readonly<Record<string, TheoremProgressEntry>>, today: string) {
  const count = (counts: (entry: TheoremProgressEntry) => unknown) => Object.values(entries).filter(counts).length
  return {
    started: count(({ steps, mastery }) => steps?.length || mastery),
    mastered: count(({ ladder }) => (ladder ?? 0) > 0),
    due: count(({ reviewAt }) => reviewAt && reviewAt <= today),
  }
}
