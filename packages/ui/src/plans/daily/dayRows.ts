import { trainingRoute } from '#domain/trainings.ts'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import type { SubjectTime } from '#service/api/behaviorApi.ts'
import type { PlanTask } from '#service/api/plansApi.ts'
import { planTaskDone, studiedSecondsOf } from '../planTasks.ts'
import type { TaskClock } from '../scheduleView.ts'

export interface DayRow {
  task: PlanTask
  clock: TaskClock
  done: boolean
  state: 'done' | 'next' | 'overdue' | 'todo'
  /** Seconds of study that day in the task's subject; reading isn't measured by time. */
  studiedSeconds: number
}

interface Moment {
  /** Minutes since midnight. */
  now: number
  /** Only today's tasks can be overdue. */
  isToday: boolean
}

export function dayRows(
  tasks: readonly PlanTask[],
  clocks: readonly TaskClock[],
  times: readonly SubjectTime[],
  { now, isToday }: Moment,
): DayRow[] {
  const open = tasks.map((task, index) => ({ task, clock: clocks[index], done: planTaskDone(task, tasks, times) }))
  const next = nextTask(
    open.filter(({ done }) => !done),
    now,
  )
  return open.map((row) => ({
    ...row,
    state: row.done ? 'done' : row === next ? 'next' : isToday && row.clock.endMin <= now ? 'overdue' : 'todo',
    studiedSeconds: row.task.kind === 'reading' ? 0 : studiedSecondsOf(times, row.task.subject),
  }))
}

/** The first task that isn't over; late in the day the last one that has begun. */
const nextTask = <Row extends { clock: TaskClock }>(open: readonly Row[], now: number): Row | undefined =>
  open.find(({ clock }) => clock.endMin > now) ?? open.findLast(({ clock }) => clock.startMin <= now) ?? open[0]

/** Where a task is worked on. */
export function startTarget({ kind, subject, content, reqId, knowledgeNodeId, trainingKey }: PlanTask): string {
  if (kind === 'reading') return '/reading'
  if (kind === 'training') return trainingRoute(trainingKey)
  if (kind === 'requirement' && reqId) {
    return buildRequirementSessionUrl({ scope: { scopeType: 'req', reqId, subject }, label: content }) ?? '/'
  }
  if (!knowledgeNodeId) return '/session'
  return `/session?node=${encodeURIComponent(knowledgeNodeId)}&name=${encodeURIComponent(subject)}`
}

/** Splits off the words that every requirement task begins with. */
export function topicParts(content: string): [lead: string, topic: string] {
  const [, lead = '', topic = content] = /^(练习课标要求)(「.*」.*)$/s.exec(content) ?? []
  return [lead, topic]
}

/** 95 → 1h35min, 120 → 2h, 45 → 45min. */
export function minutesText(minutes: number): string {
  const rest = minutes % 60
  return minutes < 60 ? `${minutes}min` : `${Math.floor(minutes / 60)}h${rest ? `${rest}min` : ''}`
}
