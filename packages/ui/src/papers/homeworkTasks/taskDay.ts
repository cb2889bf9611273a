import { subjectRank } from '#domain/subjects.ts'
import { formatClock } from '#kit/format.ts'
import type { HomeworkTask } from '#service/api/homeworkTasksApi.ts'

export const HOMEWORK_TASK_PHOTOS_MAX = 6
export const HOMEWORK_TASK_TEXT_MAX = 4000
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
export const isConfirmed = (task: HomeworkTask): boolean => task.done && task.doneBy !== 'ai'
export const doneCount = (tasks: readonly HomeworkTask[]): number => tasks.filter(({ done }) => done).length

/** The groups in the order in which their keys first appear. */
export function groupTasks(tasks: readonly HomeworkTask[], by: 'subject' | 'dateKey'): [string, HomeworkTask[]][] {
  const groups = new Map<string, HomeworkTask[]>()
  for (const task of tasks) groups.set(task[by] ?? '', [...(groups.get(task[by] ?? '') ?? []), task])
  return [...groups]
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
  return confirmed
    ? `会清掉 ${total - confirmed} 条；家长已确认的 ${confirmed} 条会留着。`
    : `会清掉这一天 ${total} 条，删完可以重新上传。`
}

export function clearOutcomeText({ cleared, kept }: ClearDayResult): string {
  if (!kept) return `已清空 ${cleared} 条，可以重新上传了。`
  return cleared
    ? `已清空 ${cleared} 条；家长确认过的 ${kept} 条留着没动（要一起清得由家长来）。`
    : `没有可清的：这一天的 ${kept} 条都已由家长确认完成。`
}

interface Habit {
  habit: string
  max: number
  savedAt: string | null
  phase: 'idle' | 'loading' | 'saving' | 'saved' | 'error'
  error: string | null
}

export function habitStatusText({ habit, max, savedAt, phase, error }: Habit): string {
  if (phase === 'loading') return '正在读上次写的…'
  if (phase === 'saving') return '正在记…'
  if (phase === 'error') return error || '没能记住，稍后再试'
  const clock = formatClock(savedAt)
  const isEmpty = habit.trim() === ''
  if (phase === 'saved') {
    return isEmpty ? '已清空 —— 之后整理清单不再带这段' : `已记住${clock && ` · ${clock}`} —— 之后每次整理清单都会带上`
  }
  if (isEmpty) return `不写也能整理；写了会按你们的习惯归类（最多 ${max} 字）`
  return clock ? `上次记住 · ${clock}（改完自动更新）` : '改完自动记住'
}
