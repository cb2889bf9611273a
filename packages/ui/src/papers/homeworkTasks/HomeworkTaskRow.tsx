/*
 * Draws one task as a list item, with controls for someone who may edit and as plain state for
 * others. It keeps no state: a control appears only when canEdit is true and the caller has passed
 * its handler. The day's card passes only onToggle, so its rows get a checkbox but no buttons.
 */
import { Check } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { clickCount } from '#kit/controls/clickCount.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import type { HomeworkTask } from '#service/api/homeworkTasksApi.ts'
import styles from './HomeworkTasks.module.css'
import { isDoneByAi, NO_SUBJECT } from './taskDay.ts'

interface HomeworkTaskRowProps {
  task: HomeworkTask
  canEdit: boolean
  /**
   * Locks every control of the row. The card gives all its rows the same value, so one tick under
   * way holds back the others.
   */
  busy: boolean
  /**
   * Gets no new value: the caller derives it as the opposite of the task's done. The checkbox is
   * controlled, so it changes only when a changed task is passed in.
   */
  onToggle?: () => void
  onEdit?: () => void
  onDelete?: () => void
}

export function HomeworkTaskRow({ task, canEdit, busy, onToggle, onEdit, onDelete }: HomeworkTaskRowProps) {
  // An empty subject is treated like an absent one. The reason is shown only beside an AI tick,
  // never for one made by hand.
  const { done, subject, content, detail, doneReason } = task
  return (
    <li className={classes(styles.task, done && styles.done)}>
      {canEdit && onToggle ? (
        <input
          type="checkbox"
          aria-label={done ? '标记为没做完' : '标记为做完了'}
          checked={done}
          disabled={busy}
          // The second half of a double click, perhaps on what stood here before, would undo or do a tick.
          onChange={({ nativeEvent: click }) => clickCount(click as UIEvent) > 1 || onToggle()}
        />
      ) : (
        <span className={styles.dot} role="img" aria-label={done ? '已完成（由家长确认）' : '未完成'}>
          {done && <Icon of={Check} size={13} />}
        </span>
      )}
      <div className={styles.text}>
        <div className={styles.line}>
          <Chip tone={subject ? 'on' : 'plain'}>{subject || NO_SUBJECT}</Chip>
          <span className={styles.content}>{content}</span>
          {task.edited && <span className="small">已修改</span>}
          {isDoneByAi(task) && (
            <Chip tone="violet" title="系统按当天交上来的材料判的，不是你勾的">
              AI 判定
            </Chip>
          )}
        </div>
        {detail && <p className="small">{detail}</p>}
        {isDoneByAi(task) && doneReason && <p className="small">依据：{doneReason}</p>}
      </div>
      {canEdit && onEdit && (
        <Button tone="quiet" small disabled={busy} onClick={onEdit}>
          改
        </Button>
      )}
      {canEdit && onDelete && (
        <Button tone="quiet" small aria-label="删除这条" disabled={busy} onClick={firstClick(onDelete)}>
          删
        </Button>
      )}
    </li>
  )
}
