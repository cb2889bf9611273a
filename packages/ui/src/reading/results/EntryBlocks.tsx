import { Check, X } from 'lucide'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { ReadingFeedback, ReadingSentenceResult } from '#service/api/readingApi.ts'
import { GRADING_STAGES, type LiveGrading } from '../session/sessionState.ts'
import styles from './results.module.css'

export const SLOT_NAMES = { thought: '思路', translation: '译文' }

export function GradingProgress({ live }: { live?: LiveGrading }) {
  const failure =
    live?.status === 'rejected'
      ? `本句判分失败：${live.message || '判分服务暂时不可用'}(可继续作答下一句)`
      : live?.status === 'failed' && '本句判分未完成，稍后会自动重试（不影响继续答题）'
  return (
    <div role="status" className={styles.block}>
      <p className={failure ? styles.failure : 'muted'}>{failure || '本句判分中…'}</p>
      <div className="row">
        {GRADING_STAGES.map(({ key, label }) => {
          const isDone = live?.done.includes(key)
          const isLive = live?.phase === key
          return (
            <Chip key={key} tone={isDone ? 'ok' : isLive ? 'on' : 'plain'} aria-current={isLive ? 'step' : undefined}>
              {isDone && <Icon of={Check} size={13} label="已完成" />}
              {label}
            </Chip>
          )
        })}
      </div>
    </div>
  )
}

export function KeyPoints({ result: { correctnessReason, correctnessKeyPoints } }: { result: ReadingSentenceResult }) {
  const points = correctnessKeyPoints ?? []
  if (points.length === 0 && !correctnessReason) return null
  return (
    <section className={withNoCopy(styles.block)}>
      <Section title="给分理由" text={correctnessReason} />
      {points.length > 0 && (
        <div>
          <h3>考点命中</h3>
          {points.map(({ hit, slot, text, reason }, at) => (
            <p key={at} className={styles.point} data-hit={hit}>
              <Icon of={hit ? Check : X} size={16} stroke={2.5} label={hit ? '命中' : '未命中'} />
              <span className={styles.label}>{SLOT_NAMES[slot === 'translation' ? slot : 'thought']}</span>
              <span>
                {text}
                {reason && <span className="muted">（{reason}）</span>}
              </span>
            </p>
          ))}
        </div>
      )}
      <AiGeneratedBadge variant="note" />
    </section>
  )
}

export function Analysis({ feedback }: { feedback?: ReadingFeedback }) {
  if (!feedback || feedback.status === 'pending') {
    return <p className="muted">本句分析生成中，稍后会自动出现在这里（不影响继续下一句）</p>
  }
  if (feedback.status === 'failed') return <p className={styles.failure}>本句分析生成失败，稍后重进本句可自动补跑</p>
  const marks = feedback.marks ?? []
  return (
    <section className={withNoCopy(styles.block)}>
      <Section title="思路分析" text={feedback.thoughtAnalysis} />
      <Section title="翻译分析" text={feedback.translationAnalysis} />
      <Section title="参考译文" text={feedback.refTranslation} className={styles.serif} />
      {marks.length > 0 && (
        <div>
          <h3>逐块对照</h3>
          <p className="small">绿色 = 说对了 · 红色 = 写错了 · 灰色 = 多写了 · 金色 = 漏掉了</p>
          <p className={styles.marks}>
            {marks.map(({ kind, text }, at) => (
              <span key={at} className={withNoCopy()} data-kind={kind}>
                {kind === 'missing' ? `〔补：${text}〕` : text}
              </span>
            ))}
          </p>
        </div>
      )}
      <AiGeneratedBadge variant="note" />
    </section>
  )
}

function Section({ title, text, className }: { title: string; text?: string; className?: string }) {
  return (
    text && (
      <div>
        <h3>{title}</h3>
        <p className={className}>{text}</p>
      </div>
    )
  )
}
