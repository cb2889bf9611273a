// Fills a day with tasks: the parent's subjects and minutes, in the parent's order, with room for open training goals.
import type { DayPlan, KnowledgeOrder, PlanTask } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { findTrainingItem, TRAINING_GOAL_PERIODS, TRAINING_SESSION_MINUTES } from '#domain/trainings.ts'
import { isNumber } from '#domain/values.ts'
import {
  allocateSubjectMinutes,
  planTierOfDate,
  SUBJECT_MINUTES_STEP,
  subjectMinutesForTier,
  sumOfMinutes,
} from '#page/plans/subjectPlan.ts'
import { perPupil } from '#server/store.ts'
import { attemptsOf } from './attempts.ts'
import { isForGrade, isOffered, openPoints, pointOf } from './contentNodes.ts'
import { minutesAllowed } from './dailyLimits.ts'
import { dayAgo, daysOf } from './days.ts'
import { courseOf } from './learnedLine.ts'
import { masteryOf } from './mastery.ts'
import { hasHistory, type Pupil } from './pupils.ts'
import { hasQuestion, isAside } from './requirementQuestions.ts'
import { sumOf } from './sums.ts'
import { findRequirement, type Requirement } from './syllabus.ts'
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
/** Where fewer were taught, what the term still brings joins. */
const LEAST_TOPICS = 4

/** What is being taught, then back through last year; in a year that is left for revision the years before as a whole. */
function topicsToPractise(pupil: Pupil, subject: string): Requirement[] {
  const { units, place } = courseOf(pupil, subject)
  const now = units[place]
  if (!now) return []
  const isRevision = pupil.grade === 12 || (place === units.length - 1 && now.grade < pupil.grade)
  const since = (isRevision ? pupil.grade - 1 : now.grade) - 1
  const taught = units.slice(0, place + 1).filter(({ grade }) => grade >= since)
  const ahead = units.slice(place + 1).filter(({ volume }) => volume === now.volume)
  const topics: Requirement[] = []
  const takeUntil = (count: number, from: typeof units) => {
    for (const unit of from) if (topics.filter(hasQuestion).length < count) topics.push(...unit.topics)
  }
  takeUntil(isRevision ? Number.POSITIVE_INFINITY : TOPICS_IN_TURN, taught.reverse())
  takeUntil(LEAST_TOPICS, ahead)
  return topics
}

/** What the textbook has come to: what was never practised or planned, then what was longest ago. */
function dueRequirements(pupil: Pupil, subject: string, ahead: PlanTask[]): Requirement[] {
  const requirementIds = [
    ...attemptsOf(pupil._id).flatMap(({ reqId, questionId }) => (isAside(questionId) ? [] : reqId)),
    ...ahead.map(({ reqId, knowledgeNodeId }) => reqId ?? pointOf(knowledgeNodeId)?.reqId),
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

/** What a goal still asks for, the one that was planned longest ago first. */
function openTrainings(studentId: string, subject: string, date: string, before: PlanTask[]) {
  const rows = TRAINING_GOAL_PERIODS.flatMap((period) => goalPlanOf(studentId, period, date).rows)
  const open = new Set(rows.flatMap(({ key, done, value }) => (done < value && findTrainingItem(key)) || []))
  const turns = before.map(({ trainingKey }) => trainingKey)
  return [...open]
    .filter((item) => item.subject === subject)
    .sort((one, other) => turns.lastIndexOf(one.key) - turns.lastIndexOf(other.key))
}

/** What the parent put in order and the pupil doesn't master yet. Without a question of its own it has a single turn. */
function arrangedFor(studentId: string, subject: string, before: PlanTask[]): Requirement[] {
  const isOpen = (requirement: Requirement) =>
    hasQuestion(requirement)
      ? (masteryOf(studentId, requirement.id)?.score ?? 0) < SCORE_LEVELS.PASS.min
      : !before.some(({ reqId }) => reqId === requirement.id)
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

/** What is left for each subject that isn't finished. Where there is no room for all, they take turns. */
function openMinutes(pupil: Pupil, date: string, { kept, finished, ahead }: Given): Record<string, number> {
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
  const count = Math.max(1, Math.floor(room / LEAST_MINUTES))
  if (room === sumOfMinutes(minutes) && (isGiven || open.length <= count)) return minutes
  const before = tasksBefore(pupil._id, ahead)
  const turns = before.map(({ subject }) => subject)
  const arranged = Object.keys(minutes).filter((subject) => arrangedFor(pupil._id, subject, before).length > 0)
  // Of those that wait equally long, the parent's order goes before a goal.
  const inTurn = [...new Set([...arranged, ...Object.keys(minutes)])].sort(
    (one, other) => turns.lastIndexOf(one) - turns.lastIndexOf(other),
  )
  const isWished = (subject: string) =>
    arranged.includes(subject) || openTrainings(pupil._id, subject, date, before).length > 0
  const wished = inTurn.filter(isWished)
  const others = inTurn.filter((subject) => !wished.includes(subject))
  // What the parent arranged or set as a goal has every second turn: first, but never for weeks alone.
  const sides = wished.includes(turns.at(-1) ?? '') ? [others, wished] : [wished, others]
  const waiting = inTurn.flatMap((_, at) => sides.flatMap((side) => side[at] ?? []))
  const chosen = waiting.slice(0, count)
  const shares = allocateSubjectMinutes(room, chosen, minutes)
  return Object.values(shares).every((each) => each >= LEAST_MINUTES) ? shares : allocateSubjectMinutes(room, chosen)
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
  /** Those with a question of their own come first. */
  const dueOf = (subject: string, count: number) => {
    const due = dueRequirements(pupil, subject, ahead)
    return [due.filter(hasQuestion), due].flatMap((list) => turned(list, revision * count))
  }
  return Object.entries(openMinutes(pupil, date, given)).flatMap(([subject, allowed]): PlanTask[] => {
    if (allowed === 0) return []
    const [training] = turned(openTrainings(pupil._id, subject, date, before), revision)
    const besides = Math.min(TRAINING_SESSION_MINUTES, Math.floor(allowed / 2), allowed - LEAST_MINUTES)
    // Where there is no time for both, practice and trainings take turns.
    const last = before.findLast((task) => task.subject === subject)
    const instead = last && last.kind !== 'training' ? allowed : 0
    const trainingMinutes = training ? (besides >= LEAST_TRAINING_MINUTES ? besides : instead) : 0
    const minutes = allowed - trainingMinutes
    const count = minutes && Math.max(1, Math.floor(minutes / TASK_MINUTES))

    const arranged = arrangedFor(pupil._id, subject, before)
    const picked = [...new Set([...arranged, ...dueOf(subject, count)])]
      .filter(({ id }) => isOffered(id))
      .filter(({ id }) => !kept.some(({ reqId }) => reqId === id))
      .slice(0, count)
    const tasks: PlanTask[] = picked.map((requirement, at) => ({
      ...practiceOf(pupil, subject, requirement),
      durationMinutes: Math.floor((minutes + at) / picked.length),
      ...(arranged.includes(requirement) && { pick: { kind: 'parent_order' } }),
    }))
    if (trainingMinutes === 0) return tasks
    const { key: trainingKey, name } = training
    return [
      ...tasks,
      { kind: 'training', subject, content: `专项训练「${name}」`, durationMinutes: trainingMinutes, trainingKey },
    ]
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
