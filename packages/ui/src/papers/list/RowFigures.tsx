/*
 * Shows a row's three counts and its progress ring. It reads the `known` loops, so a paper with no
 * wrong questions shows 0 while one without figures shows a dash, with a hint that says why.
 * AccuracyRing shows what loopProgressOf chose as ring value and label.
 */
import { clamp } from '#domain/numbers.ts'
import { classes } from '#kit/controls/classes.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { isPaperFinished, isPaperRunning } from '../paperKinds.ts'
import styles from './PaperListItem.module.css'
import type { LoopProgress } from './paperFigures.ts'

/**
 * ItemStat also compares against this to recognise an empty figure, so callers must pass this very
 * string for "no value".
 */
const NOTHING = '—'
/**
 * The 33 is the radius of both circles in AccuracyRing; change them together or the arc no longer
 * fits its percentage.
 */
const CIRCUMFERENCE = 2 * Math.PI * 33

export function RowFigures({ paper, progress }: { paper: ExamPaper; progress: LoopProgress }) {
  const { knownWrong: wrong, knownKnowledge: knowledge } = progress
  const running = isPaperRunning(paper.status)
  // These two hints are used only where the loop is null, and they tell "not yet" from "none".
  const noWrong = running ? '还在判卷，暂时没有闭环统计' : '没拿到闭环统计（没分析过，或后端版本较旧）'
  const noKnowledge = running ? '还在判卷，暂时没有知识点缺口统计' : '这份材料没有知识点缺口统计'
  // The question count waits for a finished paper, even if a summary is already there.
  return (
    <div className={styles.figures}>
      <ItemStat
        label="待练错题"
        value={wrong?.pending ?? NOTHING}
        hint={wrong ? `本卷 ${wrong.total} 道错题，已练到满分 ${wrong.done} 道` : noWrong}
      />
      <ItemStat
        label="待掌握"
        value={knowledge?.pending ?? NOTHING}
        hint={knowledge ? `本卷暴露 ${knowledge.total} 个未掌握学习项，已通过升级考 ${knowledge.done} 个` : noKnowledge}
      />
      <ItemStat label="题量" value={(isPaperFinished(paper.status) ? paper.summary?.questionCount : null) ?? NOTHING} />
      <AccuracyRing pct={progress.ringValue} label={progress.ringLabel} spinning={running} />
    </div>
  )
}

export function ItemStat({ label, value, hint }: { label: string; value: string | number; hint?: string }) {
  // A count of 0 is a real figure and doesn't get the empty look.
  return (
    <div className={classes('exam-item-stat', styles.stat, value === NOTHING && 'is-empty')} title={hint}>
      <b>{value}</b>
      <span className="small">{label}</span>
    </div>
  )
}

export function AccuracyRing({
  pct,
  label = '正确率',
  spinning,
}: {
  pct: number | null
  label?: string
  spinning?: boolean
}) {
  // While spinning, a percentage that is passed in is ignored: the ring shows a dash and no
  // number.
  const solid = pct !== null && !spinning
  // A quarter arc gives the spinner something visible to turn. The clamp applies to the arc alone;
  // the printed number stays as it came.
  const share = solid ? clamp(pct, 0, 100) / 100 : spinning ? 0.25 : 0
  // Dash and gap together make one full turn. For 80 that is 165.9 and 41.5 of about 207.3.
  const dashes = [share, 1 - share].map((part) => (part * CIRCUMFERENCE).toFixed(1)).join(' ')
  // The arc is left out at 0 because round line caps would still paint a dot. It is rotated by -90
  // degrees since a circle's stroke starts at three o'clock, and the ring should fill from the
  // top.
  return (
    <div className={classes(styles.ring, spinning && styles.spinning)}>
      <svg width={76} height={76} viewBox="0 0 76 76" fill="none" strokeWidth={6} aria-hidden>
        <circle cx={38} cy={38} r={33} stroke="var(--bar-track)" />
        {share > 0 && (
          <circle
            cx={38}
            cy={38}
            r={33}
            stroke="currentColor"
            strokeLinecap="round"
            strokeDasharray={dashes}
            transform="rotate(-90 38 38)"
          />
        )}
      </svg>
      <b>{solid ? `${pct}%` : NOTHING}</b>
      <span>{label}</span>
    </div>
  )
}
