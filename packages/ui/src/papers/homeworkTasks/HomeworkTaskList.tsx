/*
 * Shows one pupil's homework for one day as a card, where a parent can tick tasks off and either
 * role can import a sheet or clear the day. The outer component only keys the inner one by pupil.
 * The tasks, the polling and the running action live in useTaskDay, whose result is shared by the
 * card, the notice about the check and the foot. Both drawers hang on one state value, so at most
 * one is open, and what they change comes back through a reload of the day.
 */
import { ClipboardList } from 'lucide'
import { memo, type ReactNode, useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { shortDateLabel } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type HomeworkTask, homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { AllHomeworkTasksDrawer } from './AllHomeworkTasksDrawer.tsx'
import { AssignmentSheetImportDrawer } from './AssignmentSheetImportDrawer.tsx'
import { HomeworkTaskRow } from './HomeworkTaskRow.tsx'
import styles from './HomeworkTasks.module.css'
import {
  type ClearDayResult,
  clearOutcomeText,
  clearQuestion,
  doneCount,
  isDoneByAi,
  NO_SUBJECT,
  subjectGroups,
  TASKS_SHOWN,
  type TaskRole,
} from './taskDay.ts'
import { type TaskDay, useTaskDay } from './useTaskDay.ts'

interface HomeworkTaskListProps {
  studentId: string
  /**
   * Decides whether rows can be ticked, whether papers are watched and how clearing is worded.
   */
  role: TaskRole
  /** Today when empty. */
  dateKey?: string | null
  /** A paper is being analysed, which may end in tasks marked as done. */
  watchPapers?: boolean
}

/** A day's homework: the parent ticks it off, the pupil reads it. */
export const HomeworkTaskList = memo(function HomeworkTaskList(props: HomeworkTaskListProps) {
  // A new key mounts everything afresh, so an open drawer, a hidden state or an action of one
  // child is not carried to the next. useTaskDay relies on its caller for this.
  return <PupilsTaskList key={props.studentId} {...props} />
})

function PupilsTaskList({ studentId, role, dateKey: asked, watchPapers = false }: HomeworkTaskListProps) {
  // Worked out at each render: with no dateKey given, a list left open past midnight moves to the
  // new day when it next renders.
  const today = todayKey()
  // With || an empty string falls back to today just as null does.
  const dateKey = asked || today
  const isParent = role === 'parent'
  // For a pupil the flag is dropped here, so watching papers causes no polling on that side.
  const day = useTaskDay(studentId, dateKey, isParent && watchPapers)
  // Asked per pupil, not per day: turning to another date does not ask again.
  const availability = useAsyncData(() => homeworkTasksApi.availability(studentId), [studentId])
  const [drawer, setDrawer] = useState<'import' | 'all' | null>(null)
  // Stays below the hooks, since React needs the same hooks in the same order at every render.
  if (day.isHidden) return null

  // Empty while the day is still loading too, which is why the text for an empty day also checks
  // isLoaded.
  const { tasks } = day
  // Only an explicit false turns importing off. While the answer is pending, or when there is
  // none, the button stays usable.
  const canImport = availability.data?.enabled !== false
  const when = dateKey === today ? '今天' : '这一天'
  const date = shortDateLabel(dateKey, today)
  const closeDrawer = () => setDrawer(null)

  return (
    <Card
      aria-label={`${when}的作业任务`}
      title={`${when}的作业`}
      note={dateKey === today ? `${date}（今天）` : date}
      actions={
        <>
          {tasks.length > 0 && <Progress label="做完了" tasks={tasks} />}
          <Button
            tone="soft"
            icon={ClipboardList}
            disabled={!canImport}
            title={
              canImport
                ? `拍作业单或粘文字，整理成 ${date} 的任务`
                : '作业单整理暂未开通（管理端还没配置可用的识别模型）'
            }
            onClick={() => setDrawer('import')}
          >
            上传作业单
          </Button>
        </>
      }
    >
      {tasks.length > 0 && (
        <div className="row">
          {subjectGroups(tasks).map(([subject, group]) => (
            <Progress key={subject} label={subject || NO_SUBJECT} tasks={group} />
          ))}
        </div>
      )}
      <AutoCheck day={day} when={when} isParent={isParent} />
      {day.isParsing && <Working>正在整理作业单…（可以离开这一页，整理好会出现在这里）</Working>}
      {day.failedBatches.map(({ id, error }) => (
        <Trouble key={id} text={error || '这次没整理出来'}>
          <Button small onClick={firstClick(() => day.acknowledge(id))}>
            知道了
          </Button>
        </Trouble>
      ))}
      {day.error && (
        <Trouble text={day.error}>
          <Button small onClick={day.retry}>
            重试
          </Button>
        </Trouble>
      )}
      {!day.isLoaded && !day.error && <p className="muted">正在读{when}的作业…</p>}
      {day.isLoaded && tasks.length === 0 && !day.isParsing && (
        <p className="muted">
          {canImport
            ? `${when}还没有记作业。点「上传作业单」拍一张，或者把老师发的文字粘进去。`
            : `${when}还没有记作业。作业单整理暂未开通（还没配置可用的识别模型），可以先让家长手工录入。`}
        </p>
      )}
      {tasks.length > 0 && (
        <ul className={styles.tasks}>
          {tasks.slice(0, TASKS_SHOWN).map((task) => (
            <HomeworkTaskRow
              key={task.id}
              task={task}
              canEdit={isParent}
              busy={day.action.busy('tick')}
              onToggle={() => day.toggleHomeworkTask(task)}
            />
          ))}
        </ul>
      )}
      {!isParent && tasks.length > 0 && (
        <p className="small">勾完成由家长确认，你这边只显示状态；传错了可以清空重传，记漏了点「上传作业单」补上。</p>
      )}
      <Foot
        key={dateKey}
        day={day}
        role={role}
        clearDay={() => homeworkTasksApi.clearDay(studentId, dateKey)}
        onShowAll={() => setDrawer('all')}
      />
      <AllHomeworkTasksDrawer
        open={drawer === 'all'}
        studentId={studentId}
        role={role}
        focusDateKey={dateKey}
        onClose={closeDrawer}
        onChanged={day.reload}
      />
      <AssignmentSheetImportDrawer
        open={drawer === 'import'}
        studentId={studentId}
        dateKey={dateKey}
        onClose={closeDrawer}
        onDone={() => {
          // An import that ends late leaves the other drawer open, with the task being written in it.
          setDrawer((shown) => (shown === 'import' ? null : shown))
          // Needed whichever drawer is open: the reloaded day contains the new batch, and its
          // status 'parsing' is what starts the polling.
          day.reload()
        }}
        onFailed={day.reload}
      />
    </Card>
  )
}

/**
 * Ticks by the automatic check count as well: one manual, one AI and one open task give 2/3. An
 * empty list would read 0/0 in the tone for finished, so callers show this only where there are
 * tasks.
 */
function Progress({ label, tasks }: { label: string; tasks: HomeworkTask[] }) {
  const done = doneCount(tasks)
  return <Chip tone={done === tasks.length ? 'ok' : 'plain'}>{`${label} ${done}/${tasks.length}`}</Chip>
}

function Working({ children }: { children: ReactNode }) {
  return (
    <p className={styles.working} role="status">
      <span className="spinner" aria-hidden />
      {children}
    </p>
  )
}

/**
 * Puts a message beside its remedy. The children may come to nothing, as when a pupil sees a
 * failed check without the button to repeat it.
 */
function Trouble({ text, children }: { text: string; children: ReactNode }) {
  return (
    <Notice tone="bad">
      <span className="row spread">
        {text}
        {children}
      </span>
    </Notice>
  )
}

function AutoCheck({ day, when, isParent }: { day: TaskDay; when: string; isParent: boolean }) {
  // While a new check runs, the outcome of the last one is not shown beside it.
  if (day.isChecking) return <Working>正在按{when}交上来的材料核对哪几条写完了…</Working>
  // A day without a check leaves both values undefined, and then neither the reason nor the
  // failure appears.
  const { status, reason } = day.autoCheck ?? {}
  // Counted from the tasks, not from the check's own record, so the number falls as soon as a
  // parent unticks one. Only at 0 does a finished check show its reason instead.
  const byAi = day.tasks.filter(isDoneByAi).length
  // Covers the request that starts a check; once the reload reports it as running, the early
  // return above takes over.
  const isRestarting = day.action.busy('check')
  return (
    <>
      {byAi > 0 && (
        <Notice>
          {isParent
            ? `核对过：标着「AI 判定」的 ${byAi} 条是系统按交上来的材料判的，不是你自己勾的 —— 判错了把勾去掉就行，之后不会再自动标回来。`
            : `核对过：标着「AI 判定」的 ${byAi} 条是系统按交上来的材料判的，不是你勾的 —— 觉得不对可以让家长看一下。`}
        </Notice>
      )}
      {byAi === 0 && status === 'done' && reason && <p className="small">{reason}</p>}
      {status === 'failed' && (
        <Trouble text={reason || '这次没能核对完成'}>
          {isParent && (
            <Button small busy={isRestarting} onClick={day.checkAgain}>
              {isRestarting ? '核对中…' : '重新核对'}
            </Button>
          )}
        </Trouble>
      )}
    </>
  )
}

interface FootProps {
  day: TaskDay
  role: TaskRole
  /**
   * Already bound to the pupil and the day, so the foot needs to know neither.
   */
  clearDay: () => Promise<ClearDayResult>
  onShowAll: () => void
}

/**
 * The caller keys this by date, so another day starts without the question and without an old
 * outcome. The action is the day's own, so a failed clearing is told in the card's error notice.
 */
function Foot({ day: { tasks, isLoaded, isParsing, action, reload }, role, clearDay, onShowAll }: FootProps) {
  const [isAsking, setAsking] = useState(false)
  const [outcome, setOutcome] = useState<ClearDayResult | null>(null)
  // The question depends on this as well, so it disappears when a poll finds the day empty.
  const hasTasks = tasks.length > 0
  const isClearing = action.busy('clear')
  // Seven tasks give 2 and the button names them; three give -2, and it takes the general label.
  const more = tasks.length - TASKS_SHOWN
  const byDay = role === 'parent' ? '全部任务（按天查看 / 修改）›' : '全部任务（按天查看）›'

  const clear = () => {
    // The last outcome goes first, or it could be read as the result of the clearing now running.
    setOutcome(null)
    action.run(clearDay, {
      id: 'clear',
      fallback: '清空没成功，请重试',
      onDone: (result) => {
        setAsking(false)
        // The counts are the service's, not taken from the list shown. With nothing kept, the
        // message lasts only until the reload brings an empty day; with something kept it stays.
        setOutcome(result)
      },
      // The question counts what the list holds now, which may be what is left.
      onLost: () => setAsking(false),
      // After a failure too: the day may be empty all the same.
      onSettled: reload,
    })
  }

  // Question and buttons take turns in one place. The clear button is held back while a sheet is
  // being parsed, and the question puts the focus on 取消, so a stray Enter does not clear the day.
  return (
    <>
      {hasTasks && isAsking ? (
        <div className={styles.question} role="alertdialog" aria-label="确认清空这一天的清单">
          <p>{clearQuestion(role, tasks)}</p>
          <div className="row">
            <Button tone="danger" small busy={isClearing} onClick={firstClick(clear)}>
              {isClearing ? '清空中…' : '确认清空'}
            </Button>
            <Button small autoFocus disabled={isClearing} onClick={firstClick(() => setAsking(false))}>
              取消
            </Button>
          </div>
        </div>
      ) : (
        // A parent's only way to add a task by hand leads through the drawer, so it is offered on an empty day too.
        (hasTasks || (isLoaded && role === 'parent')) && (
          <div className={styles.foot}>
            <Button tone="quiet" small onClick={onShowAll}>
              {more > 0 ? `还有 ${more} 条 · 看全部任务 ›` : byDay}
            </Button>
            {hasTasks && !isParsing && (
              <Button tone="quiet" small onClick={() => setAsking(true)}>
                清空重新上传
              </Button>
            )}
          </div>
        )
      )}
      {outcome && (hasTasks || outcome.kept > 0) && (
        <p className="small" role="status">
          {clearOutcomeText(outcome)}
        </p>
      )}
    </>
  )
}
