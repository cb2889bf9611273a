/*
 * Holds the rules and texts for a day's tasks as constants and pure functions. Who ticked a task
 * decides how it is treated: the clearing texts rest on the split between AI ticks and confirmed
 * ones. Tasks are grouped in order of appearance, and only the subject groups are then sorted.
 */
import { groupBy } from '#domain/lists.ts'
import { subjectRank } from '#domain/subjects.ts'
import type { HabitState } from '#kit/forms/useHabitNote.ts'
import type { HomeworkTask } from '#service/api/homeworkTasksApi.ts'
import { habitStatus } from '../habitStatus.ts'

export const TASK_FIELD_MAX = 200
export const TASKS_SHOWN = 5
export const DAYS_IN_DRAWER = 30
export const NO_SUBJECT = '未标学科'

export type TaskRole = 'parent' | 'student'

export interface ClearDayResult {
  cleared: number
  kept: number
}

export const isDoneByAi = (task: HomeworkTask): boolean => task.done && task.doneBy === 'ai'
/**
 * A done task without any doneBy counts as confirmed too, so it is protected when in doubt.
 */
export const isConfirmed = (task: HomeworkTask): boolean => task.done && task.doneBy !== 'ai'
export const doneCount = (tasks: readonly HomeworkTask[]): number => tasks.filter(({ done }) => done).length

/** The groups in the order in which their keys first appear. */
export function groupTasks(tasks: readonly HomeworkTask[], by: 'subject' | 'dateKey'): [string, HomeworkTask[]][] {
  // Tasks with an absent and with an empty value share the group ''.
  return [...groupBy(tasks, (task) => task[by] ?? '')]
}

export const subjectGroups = (tasks: readonly HomeworkTask[]) =>
  groupTasks(tasks, 'subject').sort(([one], [other]) => subjectRank(one) - subjectRank(other))

/** As a parent's tick leaves it: whatever the automatic check had found is gone. */
export const tickedByHand = (task: HomeworkTask, done: boolean): HomeworkTask => ({
  ...task,
  done,
  doneBy: done ? 'manual' : undefined,
  doneReason: '',
  donePaperId: undefined,
})

export function clearQuestion(role: TaskRole, tasks: readonly HomeworkTask[]): string {
  const total = tasks.length
  const confirmed = tasks.filter(isConfirmed).length
  if (role === 'parent') {
    return `会删掉这一天 ${total} 条${confirmed ? `（其中 ${confirmed} 条家长已确认）` : ''}，删完可以重新上传。`
  }
  // A pupil's clearing spares confirmed tasks: 3 with 1 confirmed announce 2.
  return confirmed
    ? `会清掉 ${total - confirmed} 条；家长已确认的 ${confirmed} 条会留着。`
    : `会清掉这一天 ${total} 条，删完可以重新上传。`
}

export function clearOutcomeText({ cleared, kept }: ClearDayResult): string {
  // Comes first, so a day where nothing was cleared or kept reads as cleared with 0.
  if (!kept) return `已清空 ${cleared} 条，可以重新上传了。`
  return cleared
    ? `已清空 ${cleared} 条；家长确认过的 ${kept} 条留着没动（要一起清得由家长来）。`
    : `没有可清的：这一天的 ${kept} 条都已由家长确认完成。`
}

export const habitStatusText = (note: HabitState): string =>
  habitStatus(note, {
    unwritten: `不写也能整理；写了会按你们的习惯归类（最多 ${note.max} 字）`,
    cleared: '已清空 —— 之后整理清单不再带这段',
    kept: '之后每次整理清单都会带上',
  })
