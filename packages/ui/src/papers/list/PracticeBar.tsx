/*
 * Adds up the practice over the given papers and shows a progress bar for wrong questions and one
 * for learning items. practiceTotalsOf does the sums, and LoopTotal draws either result, leaving
 * itself out when its total is 0. The bar is memoized on the array it gets, so a caller that
 * builds a new array on each render loses that benefit.
 */
import { memo, type ReactNode } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import styles from './ExamPapersPage.module.css'
import { type Loop, practiceTotalsOf } from './paperFigures.ts'

/** How far the practice over all these papers has come. */
export const PracticeBar = memo(function PracticeBar({ papers }: { papers: readonly ExamPaper[] }) {
  const { wrong, knowledge, promotionBlocked } = practiceTotalsOf(papers)
  // Stops before the card is drawn, as both LoopTotals would return null and leave an empty box.
  if (wrong.total <= 0 && knowledge.total <= 0) return null
  // The status role makes screen readers announce new totals politely. The chip about the closed
  // promotion exam can't get lost with a hidden section, because promotionBlocked requires a
  // knowledge total above 0.
  return (
    <div className={classes('card', styles.practice)} role="status" aria-label="练习进度合计">
      <LoopTotal
        loop={wrong}
        label="错题练习完成度"
        title={`已练到满分 ${wrong.done} 道，还有 ${wrong.pending} 道没练完`}
        sum={`已练 ${wrong.done} / 应练 ${wrong.total} 道`}
        rest={`还差 ${wrong.pending} 道`}
      />
      <LoopTotal
        loop={knowledge}
        label="掌握完成度"
        title={`已通过升级考 ${knowledge.done} 个学习项，还有 ${knowledge.pending} 个没通过`}
        sum={`已通过 ${knowledge.done} / 共 ${knowledge.total} 个`}
        rest={`还差 ${knowledge.pending} 个`}
      >
        {promotionBlocked && (
          <Chip tone="warn" title="升级考还没开放：练到门槛也判不出「通过」，所以这一栏会一直停在未完成">
            升级考未开放
          </Chip>
        )}
      </LoopTotal>
    </div>
  )
})

/**
 * The texts arrive finished because the two loops count different things, 道 for questions and 个
 * for learning items.
 */
interface LoopTotalProps {
  loop: Loop
  label: string
  title: string
  sum: string
  rest: string
  children?: ReactNode
}

function LoopTotal({ loop, label, title, sum, rest, children }: LoopTotalProps) {
  // One loop can be empty while the other isn't, so each checks for itself.
  if (loop.total <= 0) return null
  const complete = loop.percent >= 100
  // The remainder is printed only while something is pending, so 还差 0 never appears.
  return (
    <div className={styles.total}>
      <p className="row">
        {label}
        {children}
        <b className={classes(complete && 'is-ok')}>{loop.percent}%</b>
      </p>
      <div title={title}>
        <Bar label={label} value={loop.percent} tone={complete ? 'ok' : 'primary'} />
      </div>
      <p className="row spread small">
        <span>{sum}</span>
        {loop.pending > 0 && <span>{rest}</span>}
      </p>
    </div>
  )
}
