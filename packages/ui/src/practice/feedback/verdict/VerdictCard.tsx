/*
 * Puts the verdict together from one result and its tone: the mark and title, a status line, the
 * figures, and two notes that appear only when they apply. The wording comes from the helpers in
 * verdictTexts, while this code decides what is shown at all. The tone is translated once by
 * toneLook and handed to the styles as data-tone.
 */
import { Check, Minus, X } from 'lucide'
import type { ReactNode, Ref } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatAmount, formatOneDecimal } from '#kit/format.ts'
import type { AttemptResult, ErrorAnalysis } from '#service/api/attemptsApi.ts'
import {
  CORRECTNESS_TONE_TITLES,
  type CorrectnessTone,
  correctnessPercent,
  correctnessToneClass,
} from '../../feedback-tone.tsx'
import styles from './VerdictCard.module.css'
import { reviewFigure, statusBadge, statusNote, verdictSubtitle } from './verdictTexts.ts'

interface VerdictCardProps {
  ref?: Ref<HTMLElement>
  result: AttemptResult
  tone: CorrectnessTone
  errors?: ErrorAnalysis | null
}

/** The tone as the style sheets know it. */
export function toneLook(tone: CorrectnessTone): 'ok' | 'warn' | 'bad' | 'muted' {
  // Only 'danger' is renamed; the other classes already carry the names used here.
  const toneClass = correctnessToneClass(tone)
  return toneClass === 'danger' ? 'bad' : toneClass
}

/** The verdict in one glance, and what the answer brought. */
export function VerdictCard({ ref, result, tone, errors }: VerdictCardProps) {
  const look = toneLook(tone)
  // Null means that an icon takes the place of the number; 0 is a number and shows as 0%.
  const percent = correctnessPercent(result)
  const subtitle = verdictSubtitle(result, tone, errors)
  const badge = statusBadge(result, tone)
  const note = statusNote(result, tone)
  return (
    <section ref={ref} className={`card ${styles.verdict}`} data-tone={look}>
      <div className={styles.head}>
        <span className={styles.mark} data-tone={look}>
          {percent === null ? (
            <Icon of={tone === 'wrong' ? X : tone === 'unknown' ? Minus : Check} size={30} stroke={2.5} />
          ) : (
            `${percent}%`
          )}
        </span>
        <div>
          <h2>{CORRECTNESS_TONE_TITLES[tone]}</h2>
          {subtitle && <p>{subtitle}</p>}
        </div>
      </div>
      <p className={styles.status}>
        <Chip tone={badge.tone}>{badge.text}</Chip>
        {note && <span className="muted">{note}</span>}
      </p>
      <VerdictFigures result={result} />
      <BeanNote result={result} />
      <RemediationNote bonus={result.remediationFirstPerfect} />
    </section>
  )
}

function VerdictFigures({ result }: { result: AttemptResult }) {
  // The old mastery is worked back from the new: 62.5 with a delta of 2.5 reads as 60 → 62.5. A
  // delta of 0 counts as 'ok'. A credit cost of 0 is shown, a candy reward of 0 is not.
  const { newMasteryScore, masteryDelta, creditCost, candyReward = 0, reviewEval } = result
  return (
    <dl className={styles.figures}>
      <Figure label="考点掌握度" tone={masteryDelta >= 0 ? 'ok' : 'bad'}>
        {formatOneDecimal(newMasteryScore - masteryDelta)}% → {formatOneDecimal(newMasteryScore)}%
      </Figure>
      {typeof creditCost === 'number' && <Figure label="本次消耗积分">{formatAmount(creditCost)}</Figure>}
      {candyReward > 0 && (
        <Figure label="获得糖豆" data-candy="1">
          <span className={styles.bean}>🍬</span>+{candyReward}
        </Figure>
      )}
      <Figure label="审题表现" tone={reviewEval?.reviewLevel === 'not_reviewed' ? 'bad' : undefined}>
        {reviewFigure(result)}
      </Figure>
    </dl>
  )
}

interface FigureProps {
  label: string
  tone?: 'ok' | 'bad'
  'data-candy'?: string
  children: ReactNode
}

/**
 * Whatever is not named here, such as 'data-candy', lands on the div as an attribute.
 */
function Figure({ label, tone, children, ...marks }: FigureProps) {
  return (
    <div className={classes(tone && styles[tone])} {...marks}>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  )
}

function BeanNote({ result: { isCorrect, candyReward = 0 } }: { result: AttemptResult }) {
  // Strictly false: an answer whose correctness is unknown gets no such note. It explains why a
  // wrong answer can still bring candy.
  if (isCorrect !== false || candyReward <= 0) return null
  return (
    <p className="small">
      这 {candyReward} 颗不是答对奖励 —— 来自「每日首练」等与答对答错无关的奖励(每天第一次练题就送)。
    </p>
  )
}

function RemediationNote({ bonus }: { bonus: AttemptResult['remediationFirstPerfect'] }) {
  // The defaults cover a missing bonus as well as missing fields, so the checks below deal with
  // numbers only.
  const { bonusBeans = 0, metacognitionPoints = 0 } = bonus ?? {}
  // One of the two is enough: 0 beans with 5 points still shows the note, which then says that the
  // day's doubling is used up.
  if (bonusBeans <= 0 && metacognitionPoints <= 0) return null
  return (
    <p className={styles.firstPerfect} data-remediation-first-perfect="1">
      这道类似题你<b>第一次就答到完美</b>：
      {bonusBeans > 0 ? `糖豆翻倍（多拿 ${bonusBeans} 颗）` : '糖豆翻倍额度今日已满'}
      {metacognitionPoints > 0 && `，元认知 +${metacognitionPoints} 分`}。
    </p>
  )
}
