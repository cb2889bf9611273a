// What the recognition dialog and the page viewer both show of a page and of a segment.
import type { CSSProperties, ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import { examPapersApi, type PageRect, type QuestionSegment } from '#service/api/examPapersApi.ts'
import { OUTCOME_COLORS } from '../../resultLabels.ts'
import { Ink, TintChip } from '../pieces.tsx'
import styles from './recognition.module.css'
import { cleanDisplayText, VERDICT_OUTCOME_LABELS } from './recognitionLabels.ts'

/** In percent, so that a box fits the picture at whatever size it is shown. */
export const placeOf = ({ x, y, w, h }: PageRect): CSSProperties => ({
  left: `${x * 100}%`,
  top: `${y * 100}%`,
  width: `${w * 100}%`,
  height: `${h * 100}%`,
})

/** A picture whose children lie over it. */
export function BoxedImage({
  url,
  alt,
  className,
  children,
}: {
  url: string
  alt: string
  className?: string
  children: ReactNode
}) {
  return (
    <div className={classes(styles.boxed, className)}>
      <img src={url} alt={alt} />
      {children}
    </div>
  )
}

interface SegmentCropProps {
  studentId: string
  segment: QuestionSegment
  alt: string
  failure: string
}

export function SegmentCrop({ studentId, segment, alt, failure }: SegmentCropProps) {
  const { url, error } = useAuthedImageUrl(segment.id && examPapersApi.questionSegmentImagePath(studentId, segment.id))
  if (url) return <img className={styles.crop} src={url} alt={alt} />
  if (!error) return <p className="muted">正在按题目框裁出整题原图…</p>
  return (
    <p role="alert">
      <Ink tone="warn">{failure}</Ink>
    </p>
  )
}

function verdictOf({ judgeStatus, judgeMode, judgeError, verdict }: QuestionSegment): ReactNode {
  if (judgeStatus === 'failed') return `判分失败：${judgeError || '原因未记录'}`
  if (judgeStatus === 'skipped') return `跳过判分：${judgeError || '本题未送模型'}`
  if (judgeStatus !== 'done' || !verdict) return '判分中／未判'
  const { outcome } = verdict
  return (
    <>
      <TintChip tint={entryOf(OUTCOME_COLORS, outcome) ?? 'var(--muted)'} className={`is-${outcome}`}>
        {entryOf(VERDICT_OUTCOME_LABELS, outcome) ?? outcome}
      </TintChip>
      {(judgeMode === 'text-fallback' || judgeMode === 'text-only') && ' · 按纯文本判（带图未成功）'}
    </>
  )
}

const FINDINGS = [
  ['handwriting', '读到手写：'],
  ['correctAnswer', '参考答案：'],
  ['reason', '依据：'],
] as const

/** How the segment was judged when it was looked at with its picture. */
export function SegmentVerdict({ segment, lead, note }: { segment: QuestionSegment; lead: string; note?: string }) {
  return (
    <div className={styles.verdict}>
      <p>
        <b>逐题图文复核</b>
        {lead}
        {verdictOf(segment)}
      </p>
      {FINDINGS.map(([field, label]) => {
        const text = cleanDisplayText(segment.verdict?.[field])
        return text && <p key={field}>{label + text}</p>
      })}
      {note && <p className="small">{note}</p>}
    </div>
  )
}
