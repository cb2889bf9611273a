import { useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { addDaysToLocalKey, shortDateLabel } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { errorText } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { type HomeworkTask, homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { HomeworkTaskRow } from './HomeworkTaskRow.tsx'
import styles from './HomeworkTasks.module.css'
import { HomeworkTaskAddForm, HomeworkTaskEditForm } from './TaskForms.tsx'
import { DAYS_IN_DRAWER, doneCount, groupTasks, type TaskRole } from './taskDay.ts'

interface AllTasksProps {
  studentId: string
  role: TaskRole
  /** The day of a new task. */
  focusDateKey: string
  onClose: () => void
  onChanged: () => void
}

export function AllHomeworkTasksDrawer({ open, ...rest }: AllTasksProps & { open: boolean }) {
  return open && <AllTasks {...rest} />
}

function AllTasks({ studentId, role, focusDateKey, onClose, onChanged }: AllTasksProps) {
  const isParent = role === 'parent'
  const to = todayKey()
  const from = addDaysToLocalKey(to, 1 - DAYS_IN_DRAWER)
  const days = useAsyncData(
    () =>
      homeworkTasksApi.list(studentId, { from, to }).then(
        ({ tasks }) => groupTasks(tasks ?? [], 'dateKey'),
        (failure) => Promise.reject(new Error(errorText(failure, '加载失败'))),
      ),
    [studentId, from, to],
  )
  const action = useAction(studentId)
  const [isAdding, setAdding] = useState(false)
  const [editedId, setEditedId] = useState<string | null>(null)

  const changed = () => {
    days.reload()
    onChanged()
  }
  /** After a failure the change may have been made all the same. */
  const readAgain = () => {
    days.refresh()
    onChanged()
  }
  // The list behind the drawer hears of a change even when the drawer was closed meanwhile.
  const change = (id: string, send: () => Promise<unknown>, fallback: string) =>
    action.run(() => send().then(changed), { id, fallback, onFailed: readAgain })

  const row = (task: HomeworkTask) => {
    const { id, done } = task
    if (id === editedId) {
      return (
        <li key={id}>
          <HomeworkTaskEditForm
            studentId={studentId}
            task={task}
            onCancel={() => setEditedId(null)}
            onDone={changed}
            onFailed={readAgain}
          />
        </li>
      )
    }
    return (
      <HomeworkTaskRow
        key={id}
        task={task}
        canEdit={isParent}
        busy={action.busy(id)}
        onToggle={() => change(id, () => homeworkTasksApi.update(studentId, id, { done: !done }), '没能更新，请重试')}
        onEdit={() => setEditedId(id)}
        onDelete={() => change(id, () => homeworkTasksApi.remove(studentId, id), '没能删除，请重试')}
      />
    )
  }

  return (
    <Drawer
      open
      width={560}
      title="全部作业任务"
      subtitle={`最近 30 天（${shortDateLabel(from, to)} — ${shortDateLabel(to, to)}）`}
      footer={
        isParent && (
          <Button tone="soft" onClick={() => setAdding(true)}>
            加一条
          </Button>
        )
      }
      onClose={onClose}
    >
      {isAdding && (
        <HomeworkTaskAddForm
          studentId={studentId}
          defaultDateKey={focusDateKey}
          onCancel={() => setAdding(false)}
          onDone={changed}
          onFailed={readAgain}
        />
      )}
      {days.error && <Notice tone="bad">{days.error}</Notice>}
      <ActionNotice of={action} />
      {days.initialLoading && <p className="muted">正在加载…</p>}
      {days.current?.length === 0 && (
        <p className="muted">
          {isParent
            ? '还没有任务。点下面的「加一条」，或者回到上面「上传作业单」。'
            : '还没有任务。可以回到上面「上传作业单」把今天的作业记下来。'}
        </p>
      )}
      {days.current?.map(([day, tasks]) => (
        <section key={day}>
          <header className={styles.dayHead}>
            <h3>{shortDateLabel(day, to)}</h3>
            <span className="small">
              {doneCount(tasks)}/{tasks.length}
            </span>
          </header>
          <ul className={styles.tasks}>{tasks.map(row)}</ul>
        </section>
      ))}
    </Drawer>
  )
}
