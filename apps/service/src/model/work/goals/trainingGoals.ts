// The goals that a parent sets for the special trainings, and the work that counts towards them.
import type { GoalEntry, TrainingGoalPlan } from '#api/readingApi.ts'
import { periodRange } from '#domain/periods.ts'
import { TRAINING_GOAL_PERIOD_META, TRAINING_GOAL_PERIODS, type TrainingGoalPeriod } from '#domain/trainings.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { awardBeans, beanLinesOf } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { type Dated, dated, type Span, timeAgo, today, within } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { shareOf, sumOf } from '#server/sums.ts'

/** A training's work of a day. `finished` counts whole passages or runs, whichever the training has. */
type Work = Dated & { key: string; seconds: number; finished: number }

const WEEK_OF_THE_PRACTISED: GoalEntry[] = [
  { key: 'reading-modern', metric: 'passages', value: 2 },
  { key: 'theorems-math', metric: 'minutes', value: 40 },
  { key: 'wordform-en', metric: 'groups', value: 5 },
]

export const goalsOf = perPupil(
  'trainingGoals',
  1,
  (studentId): Record<TrainingGoalPeriod, GoalEntry[]> => ({
    day: [],
    week: hasHistory(studentId) ? structuredClone(WEEK_OF_THE_PRACTISED) : [],
    month: [],
  }),
)

const PAST_WORK = [
  ['reading-en', 10],
  ['reading-modern', 6],
  ['wordform-en', 3],
  ['wordform-en', 1],
  ['wordform-en', 0],
] as const

const workOf = perPupil('trainingWork', 1, (studentId): Work[] =>
  (hasHistory(studentId) ? PAST_WORK : []).map(([key, daysBack]) => ({
    key,
    seconds: 0,
    finished: 1,
    ...dated(timeAgo(daysBack, '21:00')),
  })),
)

const REWARD_SCENE = 'training_goal'

const finished = new Map<string, (studentId: string) => boolean>()

/** For a training whose work comes to an end: whether the pupil has nothing left to do there. */
export function endsWhen(key: string, isFinished: (studentId: string) => boolean): void {
  finished.set(key, isFinished)
}

/** What was done towards a goal in that time, in its own unit. */
export function doneOf(studentId: string, { key, metric }: GoalEntry, span: Span): number {
  const work = workOf(studentId).filter((each) => each.key === key && within(span, each.day))
  return metric === 'minutes'
    ? Math.round(sumOf(work, ({ seconds }) => seconds) / 60)
    : sumOf(work, (each) => each.finished)
}

export function goalPlanOf(studentId: string, period: TrainingGoalPeriod, day = today()): TrainingGoalPlan {
  const span = periodRange(period, day)!
  const entries = goalsOf(studentId)[period]
  const isOpen = ({ key }: GoalEntry) => key !== 'english-tree-en' || switches().englishTree
  const rows = entries.filter(isOpen).map((entry) => {
    const done = doneOf(studentId, entry, span)
    return { ...entry, done: finished.get(entry.key)?.(studentId) ? Math.max(done, entry.value) : done }
  })
  const paid = beanLinesOf(studentId, span).find(({ scene, refId }) => scene === REWARD_SCENE && refId === period)
  // A rule that operators change later changes nothing about what was paid.
  const reward = paid?.amount ?? beansFor(`reading.planTarget.${period}`)
  return {
    period,
    meta: { ...TRAINING_GOAL_PERIOD_META[period], reward },
    reward,
    goal: { entries },
    goalSource: 'customized',
    rows,
    percent: shareOf(
      sumOf(rows, ({ done, value }) => Math.min(1, done / value)),
      rows.length,
    ),
    achieved: rows.length > 0 && rows.every(({ done, value }) => done >= value),
    claimed: Boolean(paid),
  }
}

/** Each period pays once, and only for work. */
export function payReachedGoals(studentId: string, at?: string): void {
  const { day: date } = dated(at)
  for (const period of TRAINING_GOAL_PERIODS) {
    const { achieved, claimed, reward = 0, rows } = goalPlanOf(studentId, period, date)
    const span = periodRange(period, date)!
    if (!workOf(studentId).some(({ key, day }) => within(span, day) && rows.some((row) => row.key === key))) continue
    const { cardTitle: note } = TRAINING_GOAL_PERIOD_META[period]
    if (achieved && !claimed) awardBeans(studentId, reward, REWARD_SCENE, { refId: period, note, at })
  }
}

/** Work at a training whose study time is booked already; `finished` counts whole passages or runs. */
export function countTowardsGoals(
  studentId: string,
  key: string,
  { seconds = 0, finished = 0, at }: { seconds?: number; finished?: number; at?: string },
): void {
  const when = dated(at)
  const work = workOf(studentId)
  const sameDay = work.find((each) => each.key === key && each.day === when.day)
  if (sameDay) Object.assign(sameDay, { seconds: sameDay.seconds + seconds, finished: sameDay.finished + finished })
  else work.push({ key, seconds, finished, ...when })
  payReachedGoals(studentId, at)
}
