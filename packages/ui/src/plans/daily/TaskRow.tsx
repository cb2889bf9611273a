import { HelpCircle, Lock } from 'lucide'
import type { CSSProperties } from 'react'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { PlanTask } from '#service/api/plansApi.ts'
import { subjectToneVar } from '../subjectTone.ts'
import { type DayRow, minutesText, startTarget, topicParts } from './dayRows.ts'
import styles from './TaskRow.module.css'

const WHY = '选点依据:为什么今天安排这一项'

interface TaskRowProps {
  row: DayRow
  index: number
  onWhy: (task: PlanTask) => void
  onResults: (subject: string) => void
}

export function TaskRow({ row, index, onWhy, onResults }: TaskRowProps) {
  const { task, clock, state, studiedSeconds } = row
  const [lead, topic] = topicParts(task.content)
  return (
    <li className={styles.row} data-state={state}>
      <span className={styles.time}>
        {clock.start}–{clock.end}
      </span>
      <div className={styles.task}>
        <p className={styles.topic} title={task.content}>
          <span className={styles.subject} style={{ '--tone': subjectToneVar(task.subject, index) } as CSSProperties}>
            {task.subject}
          </span>
          {lead && <span className="muted">{lead}</span>}
          {topic}
        </p>
        <p className={styles.facts}>
          <span>{task.durationMinutes}min</span>
          {studiedSeconds > 0 && <span>已学 {minutesText(Math.round(studiedSeconds / 60))}</span>}
          {state === 'next' && <Chip tone="on">接下来</Chip>}
          {task.userLocked && (
            <span className={styles.locked}>
              <Icon of={Lock} size={13} />
              已锁定
            </span>
          )}
        </p>
      </div>
      <div className={styles.actions}>
        {row.done ? (
          <DoneActions task={task} onResults={onResults} />
        ) : (
          <OpenActions task={task} isNext={state === 'next'} onWhy={onWhy} />
        )}
      </div>
    </li>
  )
}

function whyDone({ kind, status, subject }: PlanTask): string {
  if (kind === 'reading') return '整篇逐句精读已完成'
  if (kind === 'training' && status === 'done') return '这一天的专项训练已完成'
  return `已学时长达到今日「${subject}」计划,已完成`
}

function DoneActions({ task, onResults }: { task: PlanTask } & Pick<TaskRowProps, 'onResults'>) {
  return (
    <>
      {task.kind !== 'reading' && (
        <Button tone="quiet" small onClick={() => onResults(task.subject)}>
          今日成果 ›
        </Button>
      )}
      <Chip tone="ok" title={whyDone(task)}>
        已完成
      </Chip>
    </>
  )
}

function OpenActions({ task, isNext, onWhy }: { task: PlanTask; isNext: boolean } & Pick<TaskRowProps, 'onWhy'>) {
  return (
    <>
      {task.kind !== 'reading' && task.kind !== 'training' && (
        <Button
          tone="quiet"
          small
          className="btn-icon"
          icon={HelpCircle}
          title={WHY}
          aria-label={WHY}
          onClick={() => onWhy(task)}
        />
      )}
      <ButtonLink tone={isNext ? 'primary' : 'soft'} small to={startTarget(task)}>
        {isNext ? '开始' : '开始 ›'}
      </ButtonLink>
    </>
  )
}
