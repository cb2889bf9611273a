import { CORRECTNESS_THRESHOLDS } from '#domain/dimensions.ts'
import { TAG } from '#domain/texts.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import type { AnswerDispute, CorrectnessKeyPoint, SoloLevel } from '#service/api/attemptsApi.ts'
import styles from './feedback-tone.module.css'

/** How a verdict reads: right, nearly, partly, wrong, not judged. */
export type CorrectnessTone = 'ok' | 'near' | 'partial' | 'wrong' | 'unknown'

interface Verdict {
  isCorrect?: boolean | null
  correctnessScore?: number | null
}

const scoreOf = ({ correctnessScore }: Verdict): number | null =>
  typeof correctnessScore === 'number' && Number.isFinite(correctnessScore) ? correctnessScore : null

export function correctnessTone(verdict: Verdict): CorrectnessTone {
  if (verdict.isCorrect === true) return 'ok'
  if (verdict.isCorrect !== false) return 'unknown'
  const score = scoreOf(verdict) ?? 0
  if (score >= CORRECTNESS_THRESHOLDS.near) return 'near'
  return score >= CORRECTNESS_THRESHOLDS.weak ? 'partial' : 'wrong'
}

const TONE_CLASSES = { ok: 'ok', near: 'warn', partial: 'warn', wrong: 'danger', unknown: 'muted' } as const

export const correctnessToneClass = (tone: CorrectnessTone): (typeof TONE_CLASSES)[CorrectnessTone] =>
  TONE_CLASSES[tone]

export const CORRECTNESS_TONE_TITLES: Record<CorrectnessTone, string> = {
  ok: '本题答对',
  near: '差一点',
  partial: '部分正确',
  wrong: '本题答错',
  unknown: '本题未判定',
}

const CORRECTNESS_TONE_LABELS: Record<CorrectnessTone, string> = {
  ok: '回答正确',
  near: '差一点',
  partial: '部分正确',
  wrong: '回答错误',
  unknown: '未记录',
}

const isNearMiss = (tone: CorrectnessTone): boolean => tone === 'near' || tone === 'partial'

/** The score of a nearly or partly right answer; none for every other. */
export function correctnessPercent(verdict: Verdict): number | null {
  const score = scoreOf(verdict)
  return score !== null && isNearMiss(correctnessTone(verdict)) ? Math.round(score * 100) : null
}

export function correctnessLabel(verdict: Verdict): string {
  const label = CORRECTNESS_TONE_LABELS[correctnessTone(verdict)]
  const percent = correctnessPercent(verdict)
  return percent === null ? label : `${label} ${percent}%`
}

/** What part of a nearly or partly right answer was right. */
export function correctnessDetail({
  tone,
  correctnessScore,
  correctnessKeyPoints,
}: {
  tone: CorrectnessTone
  correctnessScore?: number | null
  correctnessKeyPoints?: CorrectnessKeyPoint[] | null
}): string | null {
  if (!isNearMiss(tone)) return null
  if (correctnessKeyPoints?.length) {
    const hits = correctnessKeyPoints.filter((point) => point.hit).length
    return `对 ${hits} / ${correctnessKeyPoints.length} 个采分点`
  }
  const score = scoreOf({ correctnessScore })
  return score === null ? null : `${Math.round(score * 100)}% 正确`
}

export const hasLostPoints = (tone: CorrectnessTone): boolean => isNearMiss(tone) || tone === 'wrong'

/** The words of a piece of markup on one line; the signs of "x < 0, y > 0" open no tag and stay. */
export const htmlToPlainText = (value: unknown): string =>
  String(value ?? '')
    .replace(TAG, ' ')
    .replace(/\s+/g, ' ')
    .trim()

export const reasoningLevelLabels: Record<SoloLevel, string> = {
  P: '没抓要点',
  U: '只抓一点',
  M: '抓到几点',
  R: '连成因果',
  E: '跳出题目',
}

export const reasoningLevelDescriptions: Record<SoloLevel, string> = {
  P: '还没抓住题目要考的关键点',
  U: '只抓到一个关键点就下了结论',
  M: '抓到了几个关键点，但它们各说各的、没连起来',
  R: '把几个关键点连成了一条因果线，能说清为什么',
  E: '能跳出这道题：推广到一般、换个情境、给出第二种解法，或说出适用边界',
}

/** How far a reasoning stands from the level that the question asks for. */
export function soloGapText({ gap, target }: { gap: number; target: SoloLevel }): string {
  if (gap > 0) return '思路比题目要求的更完整'
  if (gap === 0) return '达到本题要求'
  return `还差 ${-gap} 步（本题要求：${reasoningLevelLabels[target] ?? target}）`
}

/** Shown when a question's standard answer was checked again against the pupil's. */
export function AnswerDisputePanel({ dispute }: { dispute?: AnswerDispute | null }) {
  if (!dispute?.conflict) return null
  const answerTitle = dispute.questionAnswerWrong ? '修正后的正确答案' : '正确答案'
  return (
    <section className={`card ${styles.dispute} ${dispute.studentCorrect ? styles.ok : styles.warn}`}>
      <h2>🎯 本题答案已复核</h2>
      {dispute.explanation && (
        <p>
          <b>📋 判别说明:</b>
          {dispute.explanation}
        </p>
      )}
      {dispute.correctAnswer && (
        <div className={styles.answer}>
          <b>✅ {answerTitle}:</b>
          <RichHtml html={dispute.correctAnswer} noSelect />
        </div>
      )}
      {dispute.evidenceSkipped && <Notice>ℹ️ 本题因题目答案有误不计入能力分,不会影响你的学习数据。</Notice>}
    </section>
  )
}
