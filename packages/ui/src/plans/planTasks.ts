import type { SubjectTime } from '#service/api/behaviorApi.ts'
import type { PlanTask } from '#service/api/plansApi.ts'

export const plannedMinutesOf = (tasks: readonly PlanTask[], subject: string): number =>
  tasks.reduce((sum, task) => sum + (task.subject === subject ? task.durationMinutes || 0 : 0), 0)

export const studiedSecondsOf = (times: readonly SubjectTime[], subject: string): number =>
  times.find((entry) => entry.subject === subject)?.activeStudySeconds ?? 0

/**
 * Reading counts when the passage is finished, and a training when its goal is reached, if not before. Everything else of a
 * subject is done together, by its study time.
 */
export function planTaskDone(task: PlanTask, tasks: readonly PlanTask[], times: readonly SubjectTime[]): boolean {
  const isClosed = task.status === 'done'
  if (task.kind === 'reading' || (task.kind === 'training' && isClosed)) return isClosed
  const planned = plannedMinutesOf(tasks, task.subject)
  return planned > 0 && studiedSecondsOf(times, task.subject) >= 60 * planned
}
