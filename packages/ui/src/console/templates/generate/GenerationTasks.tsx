/*
 * Asks whether an AI plan should be carried out and tracks each generation started from it as a
 * card. A confirmed plan becomes a task with status `running`, and from then on each step only
 * merges fields into that task. In the foreground one long request brings the result; in the
 * background the first reply brings a job id, which makes the card poll until the status changes.
 * Several generations may run side by side.
 */
import { useRef, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { Outcome } from '../pieces.tsx'
import styles from '../templates.module.css'
import { type GenerationTask, generationRequestOf, type Plan, pollGenerationJob } from './generationRules.ts'

type Change = Partial<GenerationTask>

/** The question about a plan, and the generations that were started by its answers, newest first. */
export function GenerationTasks({ plan, onAnswered }: { plan: Plan | null; onAnswered: () => void }) {
  const [tasks, setTasks] = useState<GenerationTask[]>([])
  // Kept outside the dialog's content, so the choice carries over to the next plan.
  const [inBackground, setInBackground] = useState(false)
  // A ref gives a fresh number at once, without a render. The job id can't serve as the key: it
  // arrives late, and foreground tasks have none.
  const counter = useRef(0)
  const action = useAction()
  // Works on the latest list and not on the one from the render, since answers of parallel
  // generations would otherwise overwrite each other's changes.
  const change = (id: number, fields: Change) =>
    setTasks((all) => all.map((task) => (task.id === id ? { ...task, ...fields } : task)))

  const start = (confirmed: Plan) => {
    // Closes the question before anything is sent. The parent then sets `plan` to null, which is
    // why the confirmed plan is handed over as an argument.
    onAnswered()
    const id = ++counter.current
    const { kpId, kpName } = confirmed
    const request = generationRequestOf(confirmed)
    // `jobState` tells the two kinds apart from the start: 'queued' for background tasks,
    // undefined for foreground ones. TaskCard picks its explanation by it, even before a job id
    // exists.
    setTasks((all) => [{ id, kpId, kpName, status: 'running', jobState: inBackground ? 'queued' : undefined }, ...all])
    // Both ways return the fields to merge. The background one leaves the status at `running`, so
    // the new `jobId` sets off polling; the foreground one delivers status and result together.
    const send = async (): Promise<Change> =>
      inBackground
        ? { jobId: (await templatesAdminApi.generateAsync(request)).jobId }
        : { status: 'done', result: await templatesAdminApi.generate(request) }
    action.run(send, {
      id,
      onDone: (fields) => change(id, fields),
      // The error is written to the task, so it shows on the card it belongs to.
      failed: (error) => {
        change(id, { status: 'error', error })
        return null
      },
    })
  }

  return (
    <>
      {tasks.map((task) => (
        <TaskCard key={task.id} task={task} onChange={(fields) => change(task.id, fields)} />
      ))}
      {plan && (
        <ConfirmModal
          open
          title="批量生成模板(AI 规划)"
          confirmText="确认按计划生成"
          cancelText="再想想"
          onConfirm={() => start(plan)}
          onCancel={onAnswered}
        >
          <p>{`将为考点「${plan.kpName}」按以下 AI 规划生成模板(共 ${plan.rows.length} 种题型),逐个查重后入库:`}</p>
          {plan.rows.map(({ type, min_difficulty, max_difficulty, reason }, row) => (
            <p key={row} className={styles.chips}>
              <b>{type}</b>
              <Chip tone="on">{`难度 ${min_difficulty}-${max_difficulty}`}</Chip>
              {reason && <span className="small">{reason}</span>}
            </p>
          ))}
          <p className="small">生成耗时较长,期间可继续发起其他考点的生成;新任务显示在任务列表最上方。确认开始?</p>
          <Checkbox checked={inBackground} onChange={({ target }) => setInBackground(target.checked)}>
            异步生成(后台执行,可继续操作界面;生成结果在任务列表自动更新)
          </Checkbox>
        </ConfirmModal>
      )}
    </>
  )
}

const POLL_MS = 3000

function TaskCard({ task, onChange }: { task: GenerationTask; onChange: (fields: Change) => void }) {
  const { kpName, status, jobId, jobState, result, error } = task
  // Holds the job id only while there is something to ask: foreground tasks have none, and a
  // finished or failed task is no longer running.
  const polled = status === 'running' && jobId
  // A null interval stops the polling. What a poll yields goes through `onChange` into the task,
  // so a status other than `running` ends the polling by the next render.
  usePoll(() => polled && pollGenerationJob(polled).then(onChange), polled ? POLL_MS : null, { atOnce: true })
  // A task has no result until it is done, and either list may be absent; empty ones keep the
  // counts and the outcome below working.
  const [created, skipped] = [result?.created ?? [], result?.skipped ?? []]
  return (
    <Card ref={reveal} className={styles.revealed}>
      <div className={styles.chips} role="status">
        <h2>{kpName}</h2>
        {status === 'running' && (
          <Chip tone="on">{jobId ? `⏳ 异步生成中(${jobState} · #${jobId})` : '⏳ 生成中...'}</Chip>
        )}
        {status === 'done' && <Chip tone="ok">{`完成:新增 ${created.length} / 跳过 ${skipped.length}`}</Chip>}
        {status === 'error' && <Chip tone="bad">失败</Chip>}
      </div>
      {status === 'running' && (
        <p className="small">
          {jobState === undefined
            ? '按 AI 规划的计划顺序生成中,单点失败自动跳过;可在本批进行时继续发起其他考点的生成'
            : '异步任务后台执行中(每 3s 刷新状态),期间可继续操作界面发起其他考点的生成;完成/失败后自动更新本任务。'}
        </p>
      )}
      {status === 'error' && <p className={styles.bad}>{`错误:${error}`}</p>}
      <Outcome
        created={created.map(({ type, difficulty }) => `${type} · d${difficulty}`)}
        skipped={skipped.map(({ type, difficulty, reason }) => `${type} d${difficulty}: ${reason}`)}
      />
    </Card>
  )
}
