// Fills a day with tasks: the parent's subjects and minutes, in the parent's order, with room for open training goals.
import type { DayPlan, KnowledgeOrder, PlanTask } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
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
import { isNumber } from '#domain/values.ts'
import { minutesAllowed } from '#model/family/dailyLimits.ts'
import { hasHistory, type Pupil } from '#model/family/pupils.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { hasQuestion, isAside } from '#model/practice/requirementQuestions.ts'
import { isForGrade, isOffered, openPoints, pointOf } from '#model/school/contentNodes.ts'
import { courseOf } from '#model/school/learnedLine.ts'
import { findRequirement, type Requirement } from '#model/school/syllabus.ts'
import {
  allocateSubjectMinutes,
  PLAN_TIERS,
  planTierOfDate,
  planTotalMinutes,
  SUBJECT_MINUTES_STEP,
  subjectMinutesForTier,
  sumOfMinutes,
} from '#page/plans/subjectPlan.ts'
import { dayAgo, daysOf } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { goalPlanOf } from './trainingGoals.ts'

const TASK_MINUTES = 14
/** Less is too short to read, think and look at the explanation. */
const LEAST_MINUTES = 10
const LEAST_TRAINING_MINUTES = 5
/** By day. */
export const plansOf = perPupil('plans', 1, (): Partial<Record<string, DayPlan>> => ({}))

/** By subject. The practised pupil's holds an item that has left the library, and an older order by nodes. */
export const knowledgeOrdersOf = perPupil(
  'knowledgeOrders',
  1,
  (studentId): Partial<Record<string, KnowledgeOrder>> => {
    if (!hasHistory(studentId)) return {}
    const orderedNodeIds = ['node-math-extremum', 'node-math-factor', 'node-math-isosceles']
    return {
      数学: { orderedNodeIds, orderedReqIds: [...orderedNodeIds.map((id) => pointOf(id)!.reqId), 'req-retired'] },
    }
  },
)

/** So many topics of a subject take turns. */
const TOPICS_IN_TURN = 12
/** Where fewer were ever taught, what the term still brings joins. */
const LEAST_TOPICS = 4

/** What is being taught, then back through the years; in a year that is left for revision the last two as a whole. */
function topicsToPractise(pupil: Pupil, subject: string): Requirement[] {
  const { units, place } = courseOf(pupil, subject)
  const now = units[place]
  if (!now) return []
  const isRevision = pupil.grade === 12 || (place === units.length - 1 && now.grade < pupil.grade)
  const taught = units.slice(0, place + 1).reverse()
  const ahead = units.slice(place + 1).filter(({ volume }) => volume === now.volume)
  const topics = new Set<Requirement>()
  const takeUntil = (count: number, from: typeof units) => {
    for (const unit of from)
      if ([...topics].filter(hasQuestion).length < count) for (const topic of unit.topics) topics.add(topic)
  }
  if (isRevision)
    takeUntil(
      Number.POSITIVE_INFINITY,
      taught.filter(({ grade }) => grade >= pupil.grade - 2),
    )
  takeUntil(TOPICS_IN_TURN, taught)
  takeUntil(LEAST_TOPICS, ahead)
  return [...topics]
}

/** What a task practises, whichever way it names it. */
export const reqIdOf = ({ reqId, knowledgeNodeId }: PlanTask): string | undefined =>
  reqId ?? pointOf(knowledgeNodeId)?.reqId

/** What the textbook has come to: what was never practised or planned, then what was longest ago. */
function dueRequirements(pupil: Pupil, subject: string, ahead: PlanTask[]): Requirement[] {
  const requirementIds = [
    ...attemptsOf(pupil._id).flatMap(({ reqId, questionId }) => (isAside(questionId) ? [] : reqId)),
    ...ahead.map(reqIdOf),
  ]
  const lastTurn = new Map(requirementIds.map((id, turn) => [id, turn]))
  const turnOf = ({ id }: Requirement) => lastTurn.get(id) ?? -1
  return topicsToPractise(pupil, subject).sort((one, other) => turnOf(one) - turnOf(other))
}

function practiceOf(pupil: Pupil, subject: string, { id, name }: Requirement) {
  const point = openPoints().find((each) => each.reqId === id && isForGrade(each, pupil))
  return point
    ? { kind: 'knowledge', subject, content: `练习「${point.name}」`, knowledgeNodeId: point.id }
    : { kind: 'requirement', subject, content: `练习课标要求「${name}」`, reqId: id }
}

const MINUTES_OF: Table<TrainingMetric, number> = { minutes: 1, passages: TRAINING_SESSION_MINUTES, groups: 10 }
/** What one of a goal's units takes. */
const unitMinutes = (metric: string): number => entryOf(MINUTES_OF, metric) ?? 1

/** What waits to be planned: a subject to practise, or a training that a goal asks for. */
interface Turn {
  subject: string
  training?: TrainingItem
  /** The least that it needs. */
  minutes: number
  /** The share of the days left that its goal needs. */
  share?: number
}

/** A goal without a day to spare. */
const isDue = ({ share }: Turn) => share === 1

/** What the goals still ask for, in sittings of about the usual length: a goal for the day in a single one. */
function trainingTurns(studentId: string, date: string): Turn[] {
  const turns = TRAINING_GOAL_PERIODS.flatMap((period) => {
    const days = daysOf({ from: date, to: periodRange(period, date)!.to }).length
    return goalPlanOf(studentId, period, date).rows.flatMap(({ key, metric, done, value }) => {
      const training = findTrainingItem(key)
      if (!training || done >= value) return []
      const left = unitMinutes(metric) * (value - done)
      const sittings = clamp(Math.round(left / TRAINING_SESSION_MINUTES), 1, days)
      const minutes = Math.max(LEAST_TRAINING_MINUTES, Math.ceil(left / sittings))
      return [{ subject: training.subject, training, minutes, share: sittings / days }]
    })
  })
  return [...groupBy(turns, ({ training }) => training).values()].map((same) => ({
    ...same[0],
    minutes: Math.max(...same.map(({ minutes }) => minutes)),
    share: Math.max(...same.map(({ share }) => share)),
  }))
}

/** The trainings that can't wait for another day, and for which these tasks have too little time or none. */
export function trainingsLeftOut(studentId: string, date: string, tasks: PlanTask[]): string[] {
  return trainingTurns(studentId, date)
    .filter(isDue)
    .flatMap(({ training, minutes }) => {
      const planned = tasks.filter(({ trainingKey }) => trainingKey === training?.key)
      return training && minutesIn(planned) < minutes ? training.name : []
    })
}

/** For a parent whose goals for each day need more time than each day has. */
export function timeNoteFor(pupil: Pupil): string | undefined {
  const needed = sumOf(goalPlanOf(pupil._id, 'day').rows, ({ metric, value }) => value * unitMinutes(metric))
  const minutes = PLAN_TIERS.map((tier) => Math.min(planTotalMinutes(pupil, tier), minutesAllowed(pupil)))
  const least = Math.min(...minutes)
  return needed && needed + LEAST_MINUTES > least
    ? `每日目标共需 ${needed} 分钟，而有的日子只安排了 ${least} 分钟学习，还要留出做题的时间，所以不能每天都排满。可以调低目标，或在「孩子管理」里放宽学习时间。`
    : undefined
}

/** What the parent put in order and the pupil doesn't master yet. Without a question of its own it has a single turn. */
function arrangedFor(studentId: string, subject: string, before: PlanTask[]): Requirement[] {
  const isOpen = (requirement: Requirement) =>
    hasQuestion(requirement)
      ? (masteryOf(studentId, requirement.id)?.score ?? 0) < SCORE_LEVELS.PASS.min
      : !before.some((task) => reqIdOf(task) === requirement.id)
  return (knowledgeOrdersOf(studentId)[subject]?.orderedReqIds ?? [])
    .flatMap((reqId) => findRequirement(reqId) ?? [])
    .filter(isOpen)
}

const turned = <T>(list: T[], by: number): T[] => [...list.slice(by % list.length), ...list.slice(0, by % list.length)]

const minutesIn = (tasks: PlanTask[]) => sumOf(tasks, ({ durationMinutes }) => durationMinutes)

/** Long enough for every subject to have had its turn, even where a day has room for one only. */
const tasksBefore = (studentId: string, ahead: PlanTask[]): PlanTask[] => [
  ...daysOf({ from: dayAgo(30), to: dayAgo(1) }).flatMap((day) => plansOf(studentId)[day]?.tasks ?? []),
  ...ahead,
]

/** Who waits longest comes first; but what the parent arranged has every second turn. */
function inTurn(studentId: string, turns: Turn[], before: PlanTask[]): Turn[] {
  const practised = before.filter(({ trainingKey }) => !trainingKey)
  const isArranged = (subject = '') => arrangedFor(studentId, subject, before).length > 0
  const isParentsTurn = !isArranged(practised.at(-1)?.subject)
  const orderOf = ({ subject, training }: Turn) => {
    const lastTurn = training
      ? before.findLastIndex(({ trainingKey }) => trainingKey === training.key)
      : before.findLastIndex((task) => task.subject === subject && !task.trainingKey)
    return { lastTurn, isLater: (!training && isArranged(subject)) !== isParentsTurn }
  }
  return turns
    .map((turn) => ({ turn, ...orderOf(turn) }))
    .sort((one, other) => Number(one.isLater) - Number(other.isLater) || one.lastTurn - other.lastTurn)
    .map(({ turn }) => turn)
}

/** As many as the time has room for, first those that can't wait for another day; beside the tasks that the day keeps. */
function fitting(room: number, queue: Turn[], kept: PlanTask[]): Turn[] {
  const chosen: Turn[] = []
  let left = room
  for (const turn of new Set([...queue.filter(isDue), ...queue])) {
    const minutes = Math.min(turn.minutes, room)
    const isPractised = chosen.some(({ training }) => !training) || kept.some(({ trainingKey }) => !trainingKey)
    // Trainings leave time to practise. Where a day is too short for both, they take turns.
    const isNext = turn === queue[0] && !chosen.length
    const needed = minutes + (turn.training && !isPractised && !isNext ? LEAST_MINUTES : 0)
    if (needed > left) continue
    chosen.push({ ...turn, minutes })
    left -= minutes
  }
  return chosen
}

/** What a planning has to respect. */
export interface Given {
  /** Tasks that the day has already, on top of the subjects' minutes. */
  kept: PlanTask[]
  /** Subjects of which nothing more is to be done on that day. */
  finished: string[]
  /** The tasks of the days until then. */
  ahead: PlanTask[]
}

/** Each new planning of a day goes further down what is due. */
export function plannedTasks(pupil: Pupil, date: string, revision: number, { kept, finished, ahead }: Given) {
  const before = tasksBefore(pupil._id, ahead)
  const tier = planTierOfDate(date)
  const wanted = subjectMinutesForTier(pupil, tier)
  const open = Object.keys(wanted).filter((subject) => wanted[subject] > 0 && !finished.includes(subject))
  // What the parent gave each subject holds. Less than a step of the panel only comes of sharing out a total.
  const isGiven =
    pupil.subjects?.some((entry) => isNumber(entry[`${tier}Minutes`])) &&
    open.every((subject) => wanted[subject] >= SUBJECT_MINUTES_STEP)
  const done = isGiven ? [] : kept.filter(({ subject }) => finished.includes(subject))
  const room = Math.max(
    0,
    Math.min(
      sumOfMinutes(wanted, open),
      sumOfMinutes(wanted) - minutesIn(done),
      minutesAllowed(pupil) - minutesIn(kept),
    ),
  )
  const turns = [
    ...open.map((subject): Turn => {
      return { subject, minutes: isGiven ? Math.min(LEAST_MINUTES, wanted[subject]) : LEAST_MINUTES }
    }),
    // A goal that can wait leaves alone the days on which its subject has no time.
    ...trainingTurns(pupil._id, date).filter(
      (turn) => !finished.includes(turn.subject) && (isDue(turn) || wanted[turn.subject] > 0),
    ),
  ]
  const queue = inTurn(pupil._id, turns, before)
  // Of those that can wait, no more in a day than it takes to reach all goals in time.
  const waiting = queue.filter((turn) => turn.training && !isDue(turn))
  const later = waiting.slice(Math.ceil(sumOf(waiting, ({ share = 0 }) => share) - 0.01))
  const next = queue.filter((turn) => !later.includes(turn))
  const chosen = room ? fitting(room, next, kept) : []

  const trainings = chosen.flatMap(({ subject, training, minutes }): PlanTask[] => {
    if (!training) return []
    const { key: trainingKey, name } = training
    return [{ kind: 'training', subject, content: `专项训练「${name}」`, durationMinutes: minutes, trainingKey }]
  })
  const timeOf = (some: Turn[]) => sumOf(some, ({ minutes }) => minutes)
  const practised = chosen.filter(({ training }) => !training)
  const lackOf = (subject: string) => wanted[subject] - timeOf(chosen.filter((turn) => turn.subject === subject))
  // What is still free goes to the subjects that have less than the parent wants.
  const more = allocateSubjectMinutes(
    room - timeOf(chosen),
    practised.map(({ subject }) => subject),
    Object.fromEntries(practised.map(({ subject }) => [subject, lackOf(subject)])),
  )

  const keptIds = kept.map(reqIdOf)
  const practice = practised.flatMap(({ subject, minutes: least }): PlanTask[] => {
    const minutes = least + more[subject]
    const count = Math.max(1, Math.round(minutes / TASK_MINUTES))
    const due = dueRequirements(pupil, subject, ahead)
    const arranged = arrangedFor(pupil._id, subject, before)
    // Those with a question of their own come first.
    const inOrder = [due.filter(hasQuestion), due].flatMap((list) => turned(list, revision * count))
    const picked = [...new Set([...arranged, ...inOrder])]
      .filter(({ id }) => isOffered(id))
      .filter(({ id }) => !keptIds.includes(id))
      .slice(0, count)
    return picked.map((requirement, at) => ({
      ...practiceOf(pupil, subject, requirement),
      durationMinutes: Math.floor((minutes + at) / picked.length),
      ...(arranged.includes(requirement) && { pick: { kind: 'parent_order' } }),
    }))
  })
  return [...trainings, ...practice]
}

/** Whether the parent's daily limit has room for all of them. */
export const fitsLimit = (pupil: Pupil, tasks: PlanTask[]): boolean => minutesIn(tasks) <= minutesAllowed(pupil)

export function briefOf(studentId: string, date: string, tasks: PlanTask[]): string | undefined {
  const subjects = [...new Set(tasks.map(({ subject }) => subject))]
  const isArranged = ({ pick, userLocked }: PlanTask) => userLocked || pick?.kind === 'parent_order'
  const order = tasks.some(isArranged) ? '家长排好的学习项在前，其余' : ''
  const rule = tasks.every(isArranged) ? '按家长排好的来练。' : `${order}先补没练过的，再练久没练的。`
  const leftOut = trainingsLeftOut(studentId, date, tasks).map((name) => `「${name}」`)
  const lack = leftOut.length ? `时间不够，${leftOut.join('')}的目标这一天排不满。` : ''
  return subjects.length ? `这一天学${subjects.join('、')}：${rule}${lack}` : undefined
}
