import { ChevronDown } from 'lucide'
import { useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import { type BackgroundTasks, backgroundTasksApi } from '#service/api/backgroundTasksApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import styles from './BackgroundTaskLights.module.css'
import { isOfWithdrawn } from './openAnswers.ts'
import { type Light, otherTasks, overallLook, taskLights } from './taskLights.ts'

const POLL_MS = 1800

interface BackgroundTaskLightsProps {
  scope: string
  questionId: string
  source: PracticeQuestion['formSource']
  /** As the question brought it. */
  sixLayerAnalysis: PracticeQuestion['sixLayerAnalysis']
  /** The question was found faulty. */
  onTakenDown?: () => void
}

/** What the backend still does for the question, as a row of lights behind one small light. */
export function BackgroundTaskLights(props: BackgroundTaskLightsProps) {
  const { scope, questionId, source, sixLayerAnalysis, onTakenDown } = props
  const [work, setWork] = useState<BackgroundTasks>({ enabled: false, tasks: [], sixLayerAnalysis })
  const [open, setOpen] = useState(false)

  const ask = async () => {
    const answer = await backgroundTasksApi.list(scope, questionId).catch((failure) => {
      if (isOfWithdrawn(failure)) onTakenDown?.()
      return null
    })
    setWork((last) => ({
      enabled: answer?.enabled ?? false,
      tasks: answer?.tasks ?? [],
      sixLayerAnalysis: answer?.sixLayerAnalysis ?? last.sixLayerAnalysis,
    }))
  }
  usePoll(ask, POLL_MS, { atOnce: true })

  if (!work.enabled) return null
  const others = otherTasks(work.tasks)
  return (
    <div className={styles.tasks}>
      <button
        type="button"
        className="btn btn-quiet btn-sm"
        title="本题后台任务进度(点开看详情)"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
      >
        <Lamp {...overallLook(work.sixLayerAnalysis, others)} />
        {others.length ? `后台任务 · ${others.length} 项` : '后台任务'}
        <Icon of={ChevronDown} size={14} className={open ? styles.turned : styles.chevron} />
      </button>
      {open && (
        <div className={styles.panel}>
          <ul>
            {taskLights(source, work.sixLayerAnalysis, others).map(({ key, label, title, ...look }) => (
              <li key={key} title={title}>
                <Lamp {...look} />
                {label}
              </li>
            ))}
          </ul>
          {others.length === 0 && <p className="small">暂无其他后台任务(本次会话)</p>}
          <p className="small">首灯为本题来源，其后 6 颗为六层解析；悬停任一颗看状态、结果与耗时。</p>
        </div>
      )}
    </div>
  )
}

function Lamp({ tone, blinking }: Pick<Light, 'tone' | 'blinking'>) {
  return <i className={classes(styles.lamp, styles[tone], blinking && styles.blinking)} aria-hidden />
}
