import type { GoalEntry, readingApi } from '#api/readingApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { findTrainingItem, TRAINING_GOAL_PERIODS } from '#domain/trainings.ts'
import { goalPlanOf, goalsOf, payReachedGoals } from '#model/work/goals/trainingGoals.ts'
import { timeNoteFor } from '#model/work/goals/trainingTurns.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const GOAL_LIMITS = { passages: 14, minutes: 600, groups: 10 }
const SUGGESTED_GOALS = {
  day: { passages: 1, minutes: 15, groups: 1 },
  week: { passages: 3, minutes: 60, groups: 4 },
  month: { passages: 10, minutes: 240, groups: 10 },
}

function periodOf(period = 'week') {
  if (!isOneOf(TRAINING_GOAL_PERIODS, period)) throw badRequest('考核周期不正确')
  return period
}

function checkedGoal({ key, metric, value }: GoalEntry): GoalEntry {
  const item = findTrainingItem(key)
  if (!item || !isOneOf(item.metrics, metric)) throw badRequest('训练项或计量方式不正确')
  if (!Number.isInteger(value) || value < 0 || value > GOAL_LIMITS[metric]) {
    throw badRequest(`「${item.name}」的目标应是 0 到 ${GOAL_LIMITS[metric]} 之间的整数`)
  }
  return { key, metric, value }
}

answer<typeof readingApi.goal>('GET /reading/students/:id/week-goal', ({ pupil, query }) => {
  const period = periodOf(query.period)
  return { entries: goalsOf(pupil._id)[period], metricDefaults: SUGGESTED_GOALS[period], limits: GOAL_LIMITS }
})

answer.parent<typeof readingApi.setGoal, { entries?: GoalEntry[]; period?: string }>(
  'PUT /reading/students/:id/week-goal',
  { entries: [{ value: 'number' }] },
  ({ pupil, body }) => {
    const entries = (body.entries ?? []).map(checkedGoal).filter(({ value }) => value > 0)
    goalsOf(pupil._id)[periodOf(body.period)] = entries
    payReachedGoals(pupil._id)
    return { entries }
  },
)

answer<typeof readingApi.goalPlan>('GET /reading/students/:id/week-plan', ({ pupil, query }) => {
  const period = periodOf(query.period)
  return { ...goalPlanOf(pupil._id, period), note: period === 'day' ? timeNoteFor(pupil) : undefined }
})

answer<typeof readingApi.goalPlans>('GET /reading/students/:id/goal-plans', ({ pupil }) =>
  TRAINING_GOAL_PERIODS.map((period) => ({ period, plan: goalPlanOf(pupil._id, period) })).filter(
    ({ plan }) => plan.rows.length > 0,
  ),
)
