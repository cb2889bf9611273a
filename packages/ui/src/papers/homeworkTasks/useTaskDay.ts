import { errorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { type HomeworkTask, homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { ApiError } from '#service/apiError.ts'
import { prefetchQuery } from '#service/queryCache.ts'
import { tickedByHand } from './taskDay.ts'

/** Null where there are no such lists. */
const loadTaskDay = (studentId: string, dateKey: string) =>
  homeworkTasksApi.list(studentId, { dateKey }).catch((failure) => {
    if (failure instanceof ApiError && [403, 404].includes(failure.status)) return null
    throw new Error(errorText(failure, '作业任务加载失败'))
  })

const taskDayKey = (studentId: string, dateKey: string) => `homeworkTasks:${studentId}:${dateKey}`

/** For a page that shows the day above what it loads itself, which would slide away when the day came later. */
export const prefetchTaskDay = (studentId: string, dateKey: string): void =>
  prefetchQuery(taskDayKey(studentId, dateKey), () => loadTaskDay(studentId, dateKey))

/** One day's tasks, kept fresh while the service works on them. The caller begins anew for another pupil. */
export function useTaskDay(studentId: string, dateKey: string, watchesPapers: boolean) {
  const day = useAsyncData(
    () => loadTaskDay(studentId, dateKey),
    [studentId, dateKey],
    taskDayKey(studentId, dateKey),
    { askAnew: true },
  )
  const isHidden = day.loaded && day.data === null
  const action = useAction(dateKey)
  const { current, reload } = day
  const batches = current?.batches ?? []
  const isParsing = batches.some(({ status }) => status === 'parsing')
  const isChecking = current?.autoCheck?.status === 'running'

  const pace = isParsing || isChecking ? 2500 : watchesPapers ? 5000 : null
  const poll = async () => {
    // A failure that is told already stands still until a beat succeeds, instead of blinking.
    if (!(await day.refresh()) && !day.error) reload()
  }
  usePoll(poll, isHidden ? null : pace)

  const toggleHomeworkTask = ({ id, done }: HomeworkTask) => {
    const show = () =>
      day.setData(
        (data) =>
          data && {
            ...data,
            tasks: data.tasks.map((task) => (task.id === id ? tickedByHand(task, !done) : task)),
          },
      )
    const tick = () => {
      show()
      return homeworkTasksApi.update(studentId, id, { done: !done })
    }
    // Shown once more at the end: a poll in between may have brought the older state back.
    action.run(tick, { id: 'tick', fallback: '没能更新，请重试', onDone: show, onFailed: reload })
  }

  return {
    isHidden,
    isLoaded: current !== null,
    isParsing,
    isChecking,
    tasks: current?.tasks ?? [],
    failedBatches: batches.filter(({ status }) => status === 'failed'),
    autoCheck: current?.autoCheck,
    error: action.notice?.text ?? day.error,
    action,
    reload,
    toggleHomeworkTask,
    retry: () => {
      action.tell(null)
      reload()
    },
    checkAgain: () =>
      action.run(() => homeworkTasksApi.autoCheck(studentId, dateKey), {
        id: 'check',
        fallback: '重新核对没成功，请稍后再试',
        onSettled: reload,
      }),
    acknowledge: (id: string) =>
      action.run(() => homeworkTasksApi.ackBatch(studentId, id), { id, failed: () => null, onDone: reload }),
  }
}

export type TaskDay = ReturnType<typeof useTaskDay>
