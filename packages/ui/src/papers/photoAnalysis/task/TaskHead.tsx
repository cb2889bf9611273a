import { labelIn } from '#domain/lookup.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import type { HomeworkPhotoTask, HomeworkPhotoTaskDetail } from '#service/api/homeworkPhotosApi.ts'
import styles from '../PhotoAnalysis.module.css'
import { figuresOf, type Recognition } from '../taskFigures.ts'
import { HW_BG_JOB_LABELS, HW_BG_STATUS_LABELS } from '../vocabulary.ts'

const LAMP_TONES = { idle: 'plain', running: 'on', done: 'ok', failed: 'bad', skipped: 'plain' } as const

type Jobs = NonNullable<HomeworkPhotoTask['bg']>

export function JobLamps({ jobs }: { jobs: Jobs }) {
  return (
    <ul className={styles.lamps} aria-label="后台任务状态">
      {Object.entries(HW_BG_JOB_LABELS).map(([name, label]) => {
        const { done, total, error, ...job } = jobs[name as keyof Jobs] ?? { status: 'idle' }
        const status = job.status ?? 'idle'
        return (
          <li key={name}>
            <Chip
              tone={LAMP_TONES[status]}
              title={`${label}：${labelIn(HW_BG_STATUS_LABELS, status)}${error ? ` — ${error}` : ''}`}
            >
              <i className={status === 'running' ? 'spinner' : styles.lamp} aria-hidden />
              {label}
              {status === 'running' && (done && total ? ` ${done}/${total}` : '中…')}
            </Chip>
          </li>
        )
      })}
    </ul>
  )
}

export function Statistics({ detail }: { detail: HomeworkPhotoTaskDetail }) {
  const { total, correct, wrong, undecided, deleted, proofread, toProofread, autoConfirmed, progress } =
    figuresOf(detail)
  if (total === 0) return null
  return (
    <div className={styles.statistics}>
      <div className={styles.progress}>
        <div className="row spread">
          <b>校对进度</b>
          <span className="small">{toProofread ? `已校对 ${proofread} / ${toProofread}` : '无需人工校对'}</span>
        </div>
        <Bar label="校对进度" value={progress} />
        <p className="small">
          本次识别出 {total} 道题{toProofread > 0 && `，其中 ${toProofread} 道要你逐块校对`}
          ；每一道题默认只显示一行，点「第 N 题」展开它的全部信息（识别文本、校对、判定结果）
          {autoConfirmed > 0 && `（其中 ${autoConfirmed} 道识别清晰、系统已自动确认，通常不必展开）`}。
        </p>
      </div>
      <div className={styles.tiles}>
        <Stat label="识别题数" value={total} />
        <Stat label="做对" value={correct} className={styles.ok} />
        <Stat label="做错" value={wrong} className={styles.bad} />
        {undecided > 0 && <Stat label="未判定" value={undecided} />}
        {deleted > 0 && (
          <div title="你删掉的题（识别不准、又不打算重新输入）。删错了可以点顶部的「撤销」还原。">
            <Stat label="已删除" value={deleted} className="muted" />
          </div>
        )}
      </div>
    </div>
  )
}

interface Obstacle {
  title: string
  text: string
  canRetry?: boolean
}

/** What stands in the place of the items, if anything does. */
export function obstacleOf(detail: HomeworkPhotoTaskDetail, recognition: Recognition): Obstacle | null {
  const { isAnalysing, isStalled, haveAllFailed, elapsed } = recognition
  if (isStalled) {
    return {
      title: '识别迟迟没有结束',
      text: '已经超过 12 分钟还没结果，多半是识别过程中服务端中断了（照片本身没问题）。点下面的「重试识别」即可，已完成的页不会重复识别、不会重复计费。',
      canRetry: true,
    }
  }
  if (isAnalysing) {
    return {
      title: `正在识别…（已 ${elapsed}）`,
      text: '整页题目较多时识别较慢（通常 1~5 分钟，忙时更久）。这个页面会自己刷新，不用反复重开，也不要删除这次任务。',
    }
  }
  if (haveAllFailed) {
    return {
      title: '这一页没有识别成功',
      text: '这不是「没有题目」，而是识别请求失败（常见原因是上游模型超时）。照片没问题，直接重试即可；已完成的页不会重复识别、不会重复计费。',
      canRetry: true,
    }
  }
  if (detail.items.length > 0) return null
  const deleted = detail.task.discardedCount
  return deleted
    ? {
        title: '这次识别出的题都被你删掉了',
        text: `共删掉 ${deleted} 道。删错了点上面的「撤销」可以还原最近删掉的那一道； 要重新识别请重新上传，原来的照片仍在服务端留存期内。`,
      }
    : {
        title: '本次没有识别出题目',
        text: '若照片里确实有题，说明这页漏识了 —— 请重拍一次，并让整页题目（题干与作答）都在画面内、清晰可见。',
      }
}

interface UndoBarProps {
  slot: { label: string; isEntryKept: boolean }
  disabled: boolean
  onUndo: () => void
  onClose: () => void
}

export function UndoBar({ slot, disabled, onUndo, onClose }: UndoBarProps) {
  return (
    <div className={styles.undo} role="status">
      <span>
        已删掉「{slot.label}」{slot.isEntryKept && '——它的错题本记录已发起沉淀，那条仍会保留'}
      </span>
      <Button small disabled={disabled} onClick={onUndo}>
        撤销
      </Button>
      <Button tone="quiet" small onClick={onClose}>
        关闭
      </Button>
    </div>
  )
}
