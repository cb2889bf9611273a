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
  planTierOfDate,
  SUBJECT_MINUTES_STEP,
  subjectMinutesForTier,
  sumOfMinutes,
} from '#page/plans/subjectPlan.ts'
import { dayAgo, daysOf } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { goalPlanOf } from './trainingGoals.ts'

const TASK_MINUTES = 15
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

/** What one of a goal's units takes. */
const MINUTES_OF: Table<TrainingMetric, number> = { minutes: 1, passages: TRAINING_SESSION_MINUTES, groups: 10 }

interface DueTraining {
  item: TrainingItem
  /** Until its goal ends, with this one. */
  days: number
  /** What that day has to give, so that the goal is reached. */
  minutes: number
}

/** What the goals still ask for: first what ends soonest, then what was planned longest ago. */
function dueTrainings(studentId: string, date: string, before: PlanTask[]): DueTraining[] {
  const turns = before.map(({ trainingKey }) => trainingKey)
  const due = TRAINING_GOAL_PERIODS.flatMap((period) => {
    const days = daysOf({ from: date, to: periodRange(period, date)!.to }).length
    return goalPlanOf(studentId, period, date).rows.flatMap(({ key, metric, done, value }): DueTraining[] => {
      const item = findTrainingItem(key)
      if (!item || done >= value) return []
      const minutes = (entryOf(MINUTES_OF, metric) ?? 1) * Math.ceil((value - done) / days)
      return [{ item, days, minutes: Math.max(LEAST_TRAINING_MINUTES, minutes) }]
    })
  })
  return [...groupBy(due, ({ item }) => item).values()]
    .map((goals) => ({
      item: goals[0].item,
      days: Math.min(...goals.map(({ days }) => days)),
      minutes: Math.max(...goals.map(({ minutes }) => minutes)),
    }))
    .sort((one, other) => one.days - other.days || turns.lastIndexOf(one.item.key) - turns.lastIndexOf(other.item.key))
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

const trainingsIn = (subject: string, trainings: DueTraining[]) =>
  trainings.filter(({ item }) => item.subject === subject)

/** Who waits longest comes first, then the goals that end on that day, then the others by turns. */
function subjectsInTurn(studentId: string, subjects: string[], trainings: DueTraining[], before: PlanTask[]): string[] {
  const turns = before.map(({ subject }) => subject)
  const arranged = subjects.filter((subject) => arrangedFor(studentId, subject, before).length > 0)
  // Of those that wait equally long, the parent's order goes before a goal.
  const inTurn = [...new Set([...arranged, ...subjects])].sort(
    (one, other) => turns.lastIndexOf(one) - turns.lastIndexOf(other),
  )
  const wished = inTurn.filter((subject) => arranged.includes(subject) || trainingsIn(subject, trainings).length > 0)
  const others = inTurn.filter((subject) => !wished.includes(subject))
  // What the parent arranged or set as a goal has every second turn: first, but never for weeks alone.
  const sides = wished.includes(turns.at(-1) ?? '') ? [others, wished] : [wished, others]
  const waiting = inTurn.flatMap((_, at) => sides.flatMap((side) => side[at] ?? []))
  const ending = waiting.filter((subject) => trainingsIn(subject, trainings).some(({ days }) => days === 1))
  return [...new Set([...waiting.slice(0, 1), ...ending, ...waiting])]
}

/** As many of the subjects as the time has room for, each with the least that practice needs and what its goals ask for. */
function sharedOut(room: number, subjects: string[], weights: Record<string, number>, trainings: DueTraining[]) {
  const forGoals: Record<string, number> = {}
  let left = room
  for (const subject of subjects) {
    if (left < LEAST_MINUTES && left < room) break
    left -= LEAST_MINUTES
    const asked = sumOf(trainingsIn(subject, trainings), ({ minutes }) => minutes)
    forGoals[subject] = clamp(asked, 0, Math.max(0, left))
    left -= forGoals[subject]
  }
  const chosen = Object.keys(forGoals)
  const forPractice = room - sumOfMinutes(forGoals)
  const byWeight = allocateSubjectMinutes(forPractice, chosen, weights)
  const isEnough = Object.values(byWeight).every((each) => each >= LEAST_MINUTES)
  const shares = isEnough ? byWeight : allocateSubjectMinutes(forPractice, chosen)
  return Object.fromEntries(chosen.map((subject) => [subject, shares[subject] + forGoals[subject]]))
}

interface DayShares {
  minutes: Record<string, number>
  /** Subjects that have only trainings on that day, while the turn to practise is another's. */
  onlyTrained?: string[]
}

/** What is left for each subject that isn't finished. Where there is no room for all, they take turns. */
function openMinutes(
  pupil: Pupil,
  date: string,
  { kept, finished }: Given,
  trainings: DueTraining[],
  before: PlanTask[],
): DayShares {
  const tier = planTierOfDate(date)
  const wanted = subjectMinutesForTier(pupil, tier)
  const open = Object.entries(wanted).filter(([subject, each]) => each > 0 && !finished.includes(subject))
  const minutes = Object.fromEntries(open)
  // What the parent gave each subject holds. Less than a step of the panel only comes of sharing out a total.
  const isGiven =
    pupil.subjects?.some((entry) => isNumber(entry[`${tier}Minutes`])) &&
    open.every(([, each]) => each >= SUBJECT_MINUTES_STEP)
  const done = isGiven ? [] : kept.filter(({ subject }) => finished.includes(subject))
  const room = Math.min(
    sumOfMinutes(minutes),
    Math.max(0, sumOfMinutes(wanted) - minutesIn(done)),
    Math.max(0, minutesAllowed(pupil) - minutesIn(kept)),
  )
  const isRoomy = trainings.length === 0 && open.length * LEAST_MINUTES <= room
  if (room === sumOfMinutes(minutes) && (isGiven || isRoomy)) return { minutes }
  // Trainings cost their subject no turn to practise where the day has time for both, at least those whose goals end.
  const offered = trainings.filter(({ item }) => item.subject in minutes)
  const timeBeside = (list: DueTraining[]) => room - sumOf(list, (training) => training.minutes)
  const ending = offered.filter(({ days }) => days === 1)
  const first = [offered, ending].find((list) => timeBeside(list) >= LEAST_MINUTES) ?? []
  const others = trainings.filter((training) => !first.includes(training))
  const turns = before.filter(({ trainingKey }) => !first.some(({ item }) => item.key === trainingKey))
  const order = subjectsInTurn(pupil._id, Object.keys(minutes), others, turns)
  const shares = sharedOut(timeBeside(first), order, minutes, others)
  const onlyTrained = first.flatMap(({ item }) => (item.subject in shares ? [] : item.subject))
  for (const { item, minutes } of first) shares[item.subject] = (shares[item.subject] ?? 0) + minutes
  return { minutes: shares, onlyTrained }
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
export function plannedTasks(pupil: Pupil, date: string, revision: number, given: Given) {
  const { kept, ahead } = given
  const before = tasksBefore(pupil._id, ahead)
  const trainings = dueTrainings(pupil._id, date, before)
  /** Those with a question of their own come first. */
  const dueOf = (subject: string, count: number) => {
    const due = dueRequirements(pupil, subject, ahead)
    return [due.filter(hasQuestion), due].flatMap((list) => turned(list, revision * count))
  }
  const keptIds = kept.map(reqIdOf)
  const shares = openMinutes(pupil, date, given, trainings, before)
  return Object.entries(shares.minutes).flatMap(([subject, allowed]): PlanTask[] => {
    if (allowed === 0) return []
    const forPractice = shares.onlyTrained?.includes(subject) ? 0 : LEAST_MINUTES
    const due = trainingsIn(subject, trainings)
    let minutes = allowed
    const planned = due.flatMap((training) => {
      const share = Math.min(training.minutes, minutes - forPractice)
      if (share < LEAST_TRAINING_MINUTES) return []
      minutes -= share
      return [{ ...training, minutes: share }]
    })
    // Where there is no time for both, practice and trainings take turns.
    const last = before.findLast((task) => task.subject === subject)
    if (due.length && !planned.length && last && last.kind !== 'training') {
      planned.push({ ...due[0], minutes: allowed })
      minutes = 0
    }
    const count = minutes && Math.max(1, Math.floor(minutes / TASK_MINUTES))

    const arranged = arrangedFor(pupil._id, subject, before)
    const picked = [...new Set([...arranged, ...dueOf(subject, count)])]
      .filter(({ id }) => isOffered(id))
      .filter(({ id }) => !keptIds.includes(id))
      .slice(0, count)
    const tasks: PlanTask[] = picked.map((requirement, at) => ({
      ...practiceOf(pupil, subject, requirement),
      durationMinutes: Math.floor((minutes + at) / picked.length),
      ...(arranged.includes(requirement) && { pick: { kind: 'parent_order' } }),
    }))
    const goals = planned.map(({ item: { key, name }, minutes }): PlanTask => {
      return { kind: 'training', subject, content: `专项训练「${name}」`, durationMinutes: minutes, trainingKey: key }
    })
    return [...tasks, ...goals]
  })
}

/** Whether the parent's daily limit has room for all of them. */
export const fitsLimit = (pupil: Pupil, tasks: PlanTask[]): boolean => minutesIn(tasks) <= minutesAllowed(pupil)

/** The day with one task more: where the limit leaves no room for it, others give way. */
export function withPinned(pupil: Pupil, tasks: PlanTask[], pinned: PlanTask): PlanTask[] {
  const fitted = [pinned, ...tasks]
  const givesWay = ({ userLocked }: PlanTask) => !userLocked
  while (!fitsLimit(pupil, fitted) && fitted.some(givesWay)) fitted.splice(fitted.findLastIndex(givesWay), 1)
  return fitted
}

export function briefOf(tasks: PlanTask[]): string | undefined {
  const subjects = [...new Set(tasks.map(({ subject }) => subject))]
  const isArranged = ({ pick, userLocked }: PlanTask) => userLocked || pick?.kind === 'parent_order'
  const order = tasks.some(isArranged) ? '家长排好的学习项在前，其余' : ''
  const rule = tasks.every(isArranged) ? '按家长排好的来练。' : `${order}先补没练过的，再练久没练的。`
  return subjects.length ? `这一天学${subjects.join('、')}：${rule}` : undefined
}
