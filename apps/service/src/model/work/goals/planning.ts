// Fills a day with tasks: the parent's subjects and minutes, in the parent's order, with room for open training goals.
import type { DayPlan, KnowledgeOrder, PlanTask } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import type { TrainingItem } from '#domain/trainings.ts'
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
import {
  isDue,
  LEAST_MINUTES,
  minutesIn,
  type TaskAhead,
  type TrainingTurn,
  trainingsLeftOut,
  trainingTurns,
} from './trainingTurns.ts'

const TASK_MINUTES = 14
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

/** What waits to be planned: a subject to practise, or a training that a goal asks for. */
interface Turn extends Partial<TrainingTurn> {
  subject: string
  /** The least that it needs. */
  minutes: number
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
    // What trainings leave of a short day is practised in a shorter sitting.
    const minutes = Math.min(turn.minutes, turn.training ? room : Math.max(LEAST_MINUTES, left), room)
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
  ahead: TaskAhead[]
}

/** The minutes that the parent wants for each subject, and the room that the day has for those still open. */
function timeOn(pupil: Pupil, date: string, { kept, finished }: Given) {
  const tier = planTierOfDate(date)
  const wanted = subjectMinutesForTier(pupil, tier)
  const open = Object.keys(wanted).filter((subject) => wanted[subject] > 0 && !finished.includes(subject))
  // What the parent gave each subject holds.
  const isGiven =
    pupil.subjects?.some((entry) => isNumber(entry[`${tier}Minutes`])) &&
    open.every((subject) => wanted[subject] >= SUBJECT_MINUTES_STEP)
  const done = isGiven ? [] : kept.filter(({ subject }) => finished.includes(subject))
  const unplanned = Math.min(sumOfMinutes(wanted, open), sumOfMinutes(wanted) - minutesIn(done))
  // A training can be done before its subject is. It has had its part of the day.
  const trained = kept.filter(({ subject, trainingKey }) => trainingKey && !finished.includes(subject))
  const room = Math.max(0, Math.min(unplanned - minutesIn(trained), minutesAllowed(pupil) - minutesIn(kept)))
  // Less than a step only comes of sharing out a total. Such subjects take turns at what they have together, and leave
  // the others what the parent gave them.
  const small = open.filter((subject) => wanted[subject] < SUBJECT_MINUTES_STEP)
  const places = Math.max(1, Math.floor(sumOfMinutes(wanted, small) / LEAST_MINUTES))
  const sitting = Math.max(LEAST_MINUTES, Math.floor(sumOfMinutes(wanted, small) / places))
  const practice = open.map((subject): Turn => {
    const least = small.includes(subject) ? sitting : LEAST_MINUTES
    return { subject, minutes: isGiven ? Math.min(least, wanted[subject]) : least }
  })
  const withoutSurplus = (queue: Turn[]): Turn[] => {
    const later = queue.filter(({ subject, training }) => !training && small.includes(subject)).slice(places)
    return queue.filter((turn) => !later.includes(turn))
  }
  return { wanted, room, practice, isGiven, withoutSurplus }
}

const tasksIn = (minutes: number): number => Math.max(1, Math.round(minutes / TASK_MINUTES))

/** What a task of the subject usually takes on that day. */
export function usualMinutes(pupil: Pupil, subject: string, date: string): number {
  const { wanted, practice } = timeOn(pupil, date, { kept: [], finished: [], ahead: [] })
  const turn = practice.find((each) => each.subject === subject)
  if (!turn) return TASK_MINUTES
  const minutes = Math.max(turn.minutes, wanted[subject])
  return Math.round(minutes / tasksIn(minutes))
}

/** Of the trainings that can wait, no more in a day than it takes to reach all goals in time, the most pressing first. */
function withoutLater(queue: Turn[]): Turn[] {
  const waiting = queue
    .filter((turn) => turn.training && !isDue(turn))
    .sort((one, other) => (other.share ?? 0) - (one.share ?? 0))
  const later = waiting.slice(Math.ceil(sumOf(waiting, ({ share = 0 }) => share) - 0.01))
  return queue.filter((turn) => !later.includes(turn))
}

const trainingTask = ({ subject, name, key }: TrainingItem, durationMinutes: number): PlanTask => ({
  kind: 'training',
  subject,
  content: `专项训练「${name}」`,
  durationMinutes,
  trainingKey: key,
})

/** The subject's topics for that time. Each new planning of a day goes further down what is due. */
function practiceTasks(pupil: Pupil, { subject, minutes }: Turn, revision: number, before: PlanTask[], given: Given) {
  const keptIds = given.kept.map(reqIdOf)
  const count = tasksIn(minutes)
  const due = dueRequirements(pupil, subject, given.ahead)
  const arranged = arrangedFor(pupil._id, subject, before)
  // Those with a question of their own come first.
  const inOrder = [due.filter(hasQuestion), due].flatMap((list) => turned(list, revision * count))
  const picked = [...new Set([...arranged, ...inOrder])]
    .filter(({ id }) => isOffered(id) && !keptIds.includes(id))
    .slice(0, count)
  return picked.map(
    (requirement, at): PlanTask => ({
      ...practiceOf(pupil, subject, requirement),
      durationMinutes: Math.floor((minutes + at) / picked.length),
      ...(arranged.includes(requirement) && { pick: { kind: 'parent_order' } }),
    }),
  )
}

export function plannedTasks(pupil: Pupil, date: string, revision: number, given: Given): PlanTask[] {
  const { kept, finished, ahead } = given
  const earlier = tasksBefore(pupil._id, ahead)
  // The subjects that the day keeps have had their turn.
  const before = [...earlier, ...kept]
  const { wanted, room, practice, isGiven, withoutSurplus } = timeOn(pupil, date, given)
  // A goal that can wait leaves alone the days on which its subject has no time.
  const isKept = ({ training }: TrainingTurn) => kept.some(({ trainingKey }) => trainingKey === training.key)
  const trainings = trainingTurns(pupil._id, date, ahead).filter(
    (turn) => !finished.includes(turn.subject) && !isKept(turn) && (isDue(turn) || wanted[turn.subject] > 0),
  )
  const queue = withoutSurplus(withoutLater(inTurn(pupil._id, [...practice, ...trainings], before)))
  const fill = (turns: Turn[]) => (room ? fitting(room, turns, kept) : [])

  const timeOf = (some: Turn[]) => sumOf(some, ({ minutes }) => minutes)
  const trainedIn = (subject: string) => minutesIn(kept.filter((task) => task.trainingKey && task.subject === subject))
  const lackOf = (subject: string, turns: Turn[]) =>
    wanted[subject] - trainedIn(subject) - timeOf(turns.filter((turn) => turn.subject === subject))
  // Where trainings leave a subject less than a sitting of what the parent gave it, it has one every second time.
  const full = fill(queue)
  const trained = full.filter(({ training }) => training)
  const lastOf = (subject: string, isTraining: boolean) =>
    earlier.findLastIndex((task) => task.subject === subject && Boolean(task.trainingKey) === isTraining)
  const isSpared = ({ subject, training, minutes }: Turn) =>
    isGiven && !training && lackOf(subject, trained) < minutes && lastOf(subject, false) > lastOf(subject, true)
  const others = fill(queue.filter((turn) => !isSpared(turn)))
  const chosen = others.some(({ training }) => !training) ? others : full

  // What is still free goes to the subjects that have less than the parent wants.
  const practised = chosen.flatMap(({ subject, training }) => (training ? [] : subject))
  const lacks = Object.fromEntries(practised.map((subject) => [subject, lackOf(subject, chosen)]))
  const more = allocateSubjectMinutes(room - timeOf(chosen), practised, lacks)

  return [...chosen]
    .sort((one, other) => Number(!one.training) - Number(!other.training))
    .flatMap((turn) => {
      const { subject, training, minutes } = turn
      return training
        ? trainingTask(training, minutes)
        : practiceTasks(pupil, { subject, minutes: minutes + more[subject] }, revision, before, given)
    })
}

/** Whether the parent's daily limit has room for all of them. */
export const fitsLimit = (pupil: Pupil, tasks: PlanTask[]): boolean => minutesIn(tasks) <= minutesAllowed(pupil)

const nameOf = ({ content }: PlanTask): string => /[「《](.+)[」》]/.exec(content)?.[1] ?? content

/** What the day has too little time for, or none: of what the parent has locked, and of the goals that can't wait. */
export function tasksLeftOut(pupil: Pupil, date: string, tasks: PlanTask[], ahead: TaskAhead[]): string[] {
  const locked = tasks.filter(({ userLocked }) => userLocked)
  const tooMany = locked.filter((_, at) => !fitsLimit(pupil, locked.slice(0, at + 1)))
  return [...tooMany.map(nameOf), ...trainingsLeftOut(pupil._id, date, tasks, ahead)]
}

export function briefOf(tasks: PlanTask[], leftOut: string[]): string | undefined {
  const subjects = [...new Set(tasks.map(({ subject }) => subject))]
  const isArranged = ({ pick, userLocked }: PlanTask) => userLocked || pick?.kind === 'parent_order'
  const order = tasks.some(isArranged) ? '家长排好的学习项在前，其余' : ''
  // Goals for trainings are the parent's, too.
  const isAllArranged = tasks.every((task) => task.trainingKey || isArranged(task))
  const rule = isAllArranged ? '按家长排好的来练。' : `${order}先补没练过的，再练久没练的。`
  const lack = leftOut.length ? `时间不够，「${leftOut.join('」「')}」这一天做不完。` : ''
  return subjects.length ? `这一天学${subjects.join('、')}：${rule}${lack}` : undefined
}
