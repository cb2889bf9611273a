/*
 * Provides the forms for adding and editing a task, two thin wrappers that give one shared form
 * its starting values, wording and request. Unfinished input is kept as a draft under a record
 * name until it is cancelled or saved. A save trims the text, refuses blank content, sends,
 * forgets the draft and tells the caller, in this order. Closing the form is a separate step after
 * that.
 */
import { type FormEvent, useState } from 'react'
import { SUBJECTS } from '#domain/subjects.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Field, Input, Select } from '#kit/controls/Field.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { forgetDraft, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type HomeworkTask, homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import styles from './HomeworkTasks.module.css'
import { NO_SUBJECT, TASK_FIELD_MAX } from './taskDay.ts'

/**
 * Plain strings throughout, with '' for a missing value, because the controlled inputs need one.
 */
type Fields = Record<'dateKey' | 'subject' | 'content' | 'detail', string>

interface Ends {
  /** Takes the form away; called after saving too. */
  onCancel: () => void
  /** The task is saved, be the form still there or not. */
  onDone: () => void
  /** It may be saved all the same. */
  onFailed?: () => void
}

type AddProps = Ends & { studentId: string; defaultDateKey: string }

/**
 * The record name has no date in it, so a pupil has one unfinished new task whatever day the form
 * is opened from. Empty subject and detail are left out of the request.
 */
export function HomeworkTaskAddForm({ studentId, defaultDateKey, ...ends }: AddProps) {
  return (
    <TaskForm
      {...ends}
      record={`homeworkTask.${studentId}.new`}
      first={{ dateKey: defaultDateKey, subject: '', content: '', detail: '' }}
      whenBlank="写一下要做什么"
      detailPlaceholder="补充要求（可选：明天交 / 家长签字）"
      send={({ subject, detail, ...fields }) =>
        homeworkTasksApi.create(studentId, { ...fields, ...(subject && { subject }), ...(detail && { detail }) })
      }
    />
  )
}

/**
 * Unlike adding, this sends empty strings too, so that a subject or detail taken away reaches the
 * service as a change.
 */
export function HomeworkTaskEditForm({ studentId, task, ...ends }: Ends & { studentId: string; task: HomeworkTask }) {
  return (
    <TaskForm
      {...ends}
      record={`homeworkTask.${studentId}.${task.id}`}
      first={{ dateKey: task.dateKey, subject: task.subject ?? '', content: task.content, detail: task.detail ?? '' }}
      whenBlank="作业内容不能为空"
      detailPlaceholder="补充要求（可选）"
      send={(fields) => homeworkTasksApi.update(studentId, task.id, fields)}
    />
  )
}

interface TaskFormProps extends Ends {
  /** Its name on this device, where an unfinished one waits for the next opening. */
  record: string
  /**
   * Both the starting values and the measure of what has changed. The fields take it on mounting
   * only, while the comparison reads it at each render.
   */
  first: Fields
  whenBlank: string
  detailPlaceholder: string
  /**
   * The result is ignored; only a rejection counts as a failure.
   */
  send: (fields: Fields) => Promise<unknown>
}

function TaskForm({ record, first, whenBlank, detailPlaceholder, send, onDone, onFailed, ...ends }: TaskFormProps) {
  const [fields, setFields] = useState(first)
  const action = useAction()
  // Another day or subject alone does not make the form dirty.
  const isChanged = fields.content !== first.content || fields.detail !== first.detail
  const settled = useUnsaved({ record, dirty: isChanged, draft: fields, restore: setFields })
  // Serves both 取消 and a successful save.
  const close = () => {
    settled()
    ends.onCancel()
  }
  const bind = (name: keyof Fields) => ({
    value: fields[name],
    // Replaces one field and copies the others from the current render.
    onChange: ({ target }: { target: { value: string } }) => setFields({ ...fields, [name]: target.value }),
  })
  const save = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault()
    const content = fields.content.trim()
    // Blanks alone count as nothing, and no request is made. A missing date is caught earlier, by
    // the input's required.
    if (!content) return action.tell(whenBlank, 'bad')
    const work = async () => {
      // Only the request gets the trimmed text; the fields stay as typed, so they are still there
      // after a refusal.
      await send({ ...fields, content, detail: fields.detail.trim() })
      // Reached only when the request succeeded: a rejection skips this line and the next, and the
      // draft survives.
      forgetDraft(record)
      // Called inside the work, not from the action's onDone, so the caller hears of the save even
      // when the form has gone.
      onDone()
    }
    action.run(work, { fallback: '没能保存', onDone: close, onFailed })
  }
  return (
    <form className={styles.form} onSubmit={save}>
      <div className={styles.pair}>
        <Field label="哪一天">
          <Input type="date" required {...bind('dateKey')} />
        </Field>
        <Field label="学科">
          <Select {...bind('subject')}>
            <option value="">{NO_SUBJECT}</option>
            {SUBJECTS.map((subject) => (
              <option key={subject}>{subject}</option>
            ))}
          </Select>
        </Field>
      </div>
      <Input
        autoFocus
        aria-label="要做什么"
        placeholder="要做什么（如：练习册 P32-33 第 1-8 题）"
        maxLength={TASK_FIELD_MAX}
        {...bind('content')}
      />
      <Input aria-label="补充要求" placeholder={detailPlaceholder} maxLength={TASK_FIELD_MAX} {...bind('detail')} />
      <ActionNotice of={action} />
      <div className="row">
        <Button type="submit" tone="primary" small busy={action.busy()}>
          {action.busy() ? '保存中…' : '保存'}
        </Button>
        <Button small onClick={close}>
          取消
        </Button>
      </div>
    </form>
  )
}
