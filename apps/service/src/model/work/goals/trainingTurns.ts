// What the training goals ask of a day's plan, and what the day has no room for.
import type { PlanTask } from '#api/plansApi.ts'
import type { TrainingGoalPlan } from '#api/readingApi.ts'
import { groupBy } from '#domain/lists.ts'
import { entryOf, type Table } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { periodRange } from '#domain/periods.ts'
import {
  findTrainingItem,
  TRAINING_GOAL_PERIODS,
  TRAINING_SESSION_MINUTES,
  type TrainingItem,
  type TrainingMetric,
} from '#domain/trainings.ts'
import { minutesAllowed } from '#model/family/dailyLimits.ts'
import { findPupil, type Pupil } from '#model/family/pupils.ts'
import { PLAN_TIERS, planTotalMinutes } from '#page/plans/subjectPlan.ts'
import { daysOf, onDay, type Span, today, within } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { doneOf, goalPlanOf } from './trainingGoals.ts'

/** Less is too short to read, think and look at the explanation. */
export const LEAST_MINUTES = 10
const LEAST_TRAINING_MINUTES = 5

const MINUTES_OF: Table<TrainingMetric, number> = { minutes: 1, passages: TRAINING_SESSION_MINUTES, groups: 10 }
/** Primary pupils explain a few short sentences. */
const PRIMARY_PASSAGE_MINUTES = 10
/** What one of a goal's units takes the pupil. */
const unitMinutes = ({ stage }: Pupil, metric: string): number =>
  stage === 'primary' && metric === 'passages' ? PRIMARY_PASSAGE_MINUTES : (entryOf(MINUTES_OF, metric) ?? 1)

export const minutesIn = (tasks: PlanTask[]): number => sumOf(tasks, ({ durationMinutes }) => durationMinutes)

/** A task of today or of a day to come. */
export interface TaskAhead extends PlanTask {
  date: string
}

/** A training that waits to be planned. */
export interface TrainingTurn {
  subject: string
  training: TrainingItem
  minutes: number
  /** The share of the days left that its goal needs. */
  share: number
}

type Goal = TrainingGoalPlan['rows'][number]

/** The minutes that a goal still needs when all that is planned before was done. */
function minutesLeft(studentId: string, goal: Goal, unit: number, span: Span, ahead: TaskAhead[]) {
  const planned = ahead.filter(({ trainingKey, date }) => trainingKey === goal.key && within(span, date))
  const ofToday = planned.filter(({ date }) => date === today())
  const doneOfToday = Math.min(minutesIn(ofToday), unit * doneOf(studentId, goal, onDay()))
  return unit * (goal.value - goal.done) - (minutesIn(planned) - doneOfToday)
}

/** What the goals still ask for, in whole units and sittings of about the usual length: a goal for the day in a single one. */
export function trainingTurns(studentId: string, date: string, ahead: TaskAhead[]): TrainingTurn[] {
  const turns = TRAINING_GOAL_PERIODS.flatMap((period) => {
    const span = periodRange(period, date)!
    const days = daysOf({ from: date, to: span.to }).length
    return goalPlanOf(studentId, period, date).rows.flatMap((goal) => {
      const training = findTrainingItem(goal.key)
      const unit = unitMinutes(findPupil(studentId), goal.metric)
      const left = minutesLeft(studentId, goal, unit, span, ahead)
      if (!training || left <= 0) return []
      const sittings = clamp(Math.round(left / TRAINING_SESSION_MINUTES), 1, days)
      const minutes = Math.max(LEAST_TRAINING_MINUTES, unit * Math.ceil(left / sittings / unit))
      return [{ subject: training.subject, training, minutes, share: sittings / days }]
    })
  })
  return [...groupBy(turns, ({ training }) => training).values()].map((same) => ({
    ...same[0],
    minutes: Math.max(...same.map(({ minutes }) => minutes)),
    share: Math.max(...same.map(({ share }) => share)),
  }))
}

/** Whether the training's goal is reached, the shortest where it has several, or the day's part of it is done. */
export function isTrainingDone(studentId: string, date: string, { trainingKey, durationMinutes }: PlanTask): boolean {
  if (!trainingKey) return false
  const goals = TRAINING_GOAL_PERIODS.flatMap((period) => goalPlanOf(studentId, period, date).rows)
  const goal = goals.find(({ key }) => key === trainingKey)
  if (!goal) return false
  const minutesDone = unitMinutes(findPupil(studentId), goal.metric) * doneOf(studentId, goal, onDay(date))
  return goal.done >= goal.value || minutesDone >= durationMinutes
}

/** A goal without a day to spare. */
export const isDue = ({ share }: Partial<TrainingTurn>): boolean => share === 1

/** The trainings that can't wait for another day, and for which these tasks have too little time or none. */
export function trainingsLeftOut(studentId: string, date: string, tasks: PlanTask[], ahead: TaskAhead[]): string[] {
  return trainingTurns(studentId, date, ahead)
    .filter(isDue)
    .filter(({ training, minutes }) => minutesIn(tasks.filter((task) => task.trainingKey === training.key)) < minutes)
    .map(({ training }) => training.name)
}

/** For a parent whose goals for each day need more time than each day has. */
export function timeNoteFor(pupil: Pupil): string | undefined {
  const needed = sumOf(goalPlanOf(pupil._id, 'day').rows, ({ metric, value }) => value * unitMinutes(pupil, metric))
  const minutes = PLAN_TIERS.map((tier) => Math.min(planTotalMinutes(pupil, tier), minutesAllowed(pupil)))
  const least = Math.min(...minutes)
  return needed && needed + LEAST_MINUTES > least
    ? `每日目标共需 ${needed} 分钟，另外还要留 ${LEAST_MINUTES} 分钟做题，而有的日子只安排了 ${least} 分钟学习，所以不能每天都排满。可以调低目标，或在「孩子管理」里放宽学习时间。`
    : undefined
}
