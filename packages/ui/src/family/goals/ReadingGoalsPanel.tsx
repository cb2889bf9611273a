/*
 * Lets a parent set a child's training goals for a day, a week or a month and see how far the
 * child has come. The chosen period loads the stored goals and the progress plan, while the
 * theorem snapshot depends on the child alone. The stored goals feed a draft of rows; edits change
 * that draft, and a save sends the whole draft and rebuilds it from the reply. Rows carry the
 * period they were loaded for, and editing is blocked while that differs from the chosen one.
 */
import { useState } from 'react'
import { TRAINING_GOAL_PERIOD_META, TRAINING_GOAL_PERIODS, type TrainingGoalPeriod } from '#domain/trainings.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { GoalTable } from './GoalTable.tsx'
import {
  entriesOf,
  type GoalDraftRow,
  goalsDiffer,
  itemsWithoutGoal,
  progressTag,
  READING_GOAL_METRIC_HELP,
  readingGoalsSavedText,
  rewardHint,
  rowsOf,
  withNextGoal,
} from './goalRows.ts'
import styles from './ReadingGoalsPanel.module.css'
import { TheoremStatus } from './TheoremStatus.tsx'

/**
 * Tags the goals with the period they were asked for, so that the panel can tell whose rows it
 * still shows after a switch. Without a stored document the spread adds nothing, and what remains
 * is an empty list with its period.
 */
async function loadGoals(studentId: string, period: TrainingGoalPeriod) {
  const goals = await readingApi.goal(studentId, period)
  return { ...goals, entries: goals?.entries ?? [], period }
}

export function ReadingGoalsPanel({ studentId, kidName }: { studentId: string; kidName: string }) {
  const [period, setPeriod] = useState<TrainingGoalPeriod>('week')
  const stored = useAsyncData(() => loadGoals(studentId, period), [studentId, period])
  // A failed plan does not block the editor: the progress chip, the note and the reward hint are
  // just left out.
  const progress = useAsyncData(() => readingApi.goalPlan(studentId, period), [studentId, period])
  const theorems = useAsyncData(() => theoremProgressApi.snapshot(studentId), [studentId])
  const goals = stored.data
  // The draft goes by the period of the loaded goals, not the chosen one. After a switch the old
  // rows therefore stay until the new goals are there, and a reload of the same period keeps
  // changed rows.
  const { draft: rows, set, reset, markSaved } = useDraft(rowsOf(goals?.entries ?? []), goals?.period)
  const action = useAction(studentId)
  const [confirm, confirmation] = useConfirm(studentId)

  const plan = progress.current
  // The built-in texts and reward serve until the plan is there; what the plan brings then
  // overrides them field by field.
  const meta = { ...TRAINING_GOAL_PERIOD_META[period], ...plan?.meta }
  const { noun } = meta
  const reward = plan?.reward ?? meta.reward
  const saving = action.busy()
  // Taken from the draft, so an item added but not yet saved is no longer offered.
  const unset = itemsWithoutGoal(rows)

  // Compares contents, so an edit that is typed back to the saved value counts as no change.
  const isDirty = goalsDiffer(rows, goals?.entries ?? [])
  useUnsaved({
    record: null,
    dirty: goals !== null && isDirty,
    draft: rows,
    question: '训练目标有没保存的修改，离开会丢掉。要直接离开吗？',
  })

  // Clears the last message along with the edit, since "saved" would no longer be true of the rows
  // in view.
  const edit = (next: GoalDraftRow[]) => {
    set(next)
    action.tell(null)
  }
  const choosePeriod = async (next: TrainingGoalPeriod) => {
    // A declined question returns before anything is touched, so the period and the edits both
    // stay.
    if (isDirty && !(await confirm('这一档有没保存的修改，切到别的周期会丢掉。要直接切吗？'))) return
    // The edits are dropped before the period changes. The old rows remain in view while the next
    // goals load, and they should not count as unsaved changes during that time.
    reset()
    action.tell(null)
    setPeriod(next)
  }
  // Sends every row under the chosen period, which matches the rows because the button is disabled
  // whenever the two differ. An empty reply is taken as no goals.
  const save = () =>
    action.run(async () => (await readingApi.setGoal(studentId, entriesOf(rows), period))?.entries ?? [], {
      // The message is built from the reply, so a row sent as 0 and dropped is not counted: two
      // rows sent may read as one saved.
      done: (entries) => readingGoalsSavedText(entries, noun),
      onDone: (entries) => {
        // The rows are rebuilt from the reply, which is how a row with a blank or 0 target
        // disappears from the table after a save.
        set(rowsOf(entries))
        markSaved(rowsOf(entries))
        // Changes the base of the comparison at once, so the page is clean before the reload ends.
        // Spreading the former value keeps its period tag, without which the editor would stay
        // disabled.
        stored.setData((before) => ({ ...before, entries }))
        stored.reload()
        // The plan is worked out from the stored goals, so its percentage and reward state are out
        // of date after a save.
        progress.reload()
      },
    })

  return (
    <div className="page">
      <PageHead title="专项训练计划" note={`为 ${kidName} 设定训练目标，日 / 周 / 月三档各自独立`} />
      <Card
        title={
          <span className="row">
            {meta.cardTitle}
            {stored.current?.source === 'migrated' && <Chip tone="warn">由旧口径迁移，请确认</Chip>}
          </span>
        }
        actions={plan && <Chip tone={plan.achieved ? 'ok' : 'on'}>{progressTag(plan, noun, reward)}</Chip>}
      >
        <div className={styles.period}>
          <span className="field-label">考核周期</span>
          <Segmented
            label="考核周期"
            options={TRAINING_GOAL_PERIODS.map((value) => ({
              value,
              label: TRAINING_GOAL_PERIOD_META[value].label,
              disabled: saving,
            }))}
            value={period}
            onChange={choosePeriod}
          />
          <span className="small">
            三档各自独立、互不影响；{noun}达成可得 {meta.reward} 颗糖豆
          </span>
        </div>
        <GoalHelp noun={noun} />

        {stored.loading && (
          <p className="small" role="status">
            正在读取目标…
          </p>
        )}
        {stored.error && (
          <RetryNotice tone="bad" onRetry={stored.reload}>
            目标读取失败：{inPlainWords(stored.error)}
          </RetryNotice>
        )}
        {goals && (
          // Another period's rows stay in sight until this one's arrive; saved now, they would take their place.
          <fieldset className={styles.editor} disabled={goals.period !== period || saving}>
            {rows.length > 0 ? (
              <GoalTable rows={rows} goals={goals} plan={plan} meta={meta} onChange={edit} />
            ) : (
              <p className="state-box">
                {`这一档还没有任何目标 —— 一条都不加等于${noun}不考核，孩子那边也不会出现这张卡。 点下面「＋ 添加目标」挑一个训练项（会带出系统建议值，按需改）。`}
              </p>
            )}
            <div className={styles.line}>
              <Button
                tone="soft"
                disabled={unset.length === 0}
                onClick={firstClick(() => edit(withNextGoal(rows, goals)))}
              >
                ＋ 添加目标
              </Button>
              <p className="small">
                {unset.length > 0
                  ? `还有 ${unset.length} 项未设目标：${unset.map(({ name }) => name).join('、')}`
                  : '全部训练项都已设目标'}
              </p>
            </div>
            {plan?.note && <Notice tone="warn">{plan.note}</Notice>}
            {rows.some(({ key }) => key === 'theorems-math') && <TheoremStatus snapshot={theorems} />}
            <footer className={styles.foot}>
              <Button tone="primary" busy={saving} onClick={save}>
                {saving ? '保存中…' : `保存${meta.label}目标`}
              </Button>
              <ActionNotice of={action} />
              {plan && <p className="small">{rewardHint(plan, rows.length, noun, reward)}</p>}
            </footer>
          </fieldset>
        )}
      </Card>
      {confirmation}
    </div>
  )
}

/**
 * Tells the parent the rules of the editor. The last one, that 0 or a blank removes a goal, is
 * carried out by entriesOf together with the rows rebuilt after a save.
 */
function GoalHelp({ noun }: { noun: string }) {
  return (
    <div className={styles.help}>
      <p>
        <Stressed
          text={`目标以**训练项**为单位：每条目标挑一个专项， 计量方式在**该项支持的那几种**里选一种（按钮只列支持的，比如逐句精读有「按篇」， 词性转换有「按组」）；可以加多条，只统计你加了的项，同一个训练项最多一条。 全部目标都达成，才算${noun}达标。`}
        />
      </p>
      <p className="small">
        {READING_GOAL_METRIC_HELP}
        <Stressed text={`。这一档一条目标都不加，${noun}不考核（也不发奖励）。填 **0** 或留空表示保存后删掉这一条。`} />
      </p>
    </div>
  )
}
