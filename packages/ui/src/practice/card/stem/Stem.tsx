import { type KeyboardEvent, type MouseEvent, memo, type ReactNode, useState } from 'react'
import { createPortal } from 'react-dom'
import { classes } from '#kit/controls/classes.ts'
import { renderMathText } from '#kit/text/renderTex.ts'
import { endStemDrag, STEM_DRAG_ATTRS, startStemDrag } from '#kit/text/stemDrag.ts'
import { useHandler } from '#kit/useHandler.ts'
import { cutAtRanges, type ReviewRange } from '../reviewMarks.ts'
import type { StemClause } from '../stemClauses.ts'
import { focusNeighbour } from './focusNeighbour.ts'
import styles from './Stem.module.css'

/** A pointer that can't hover, or is a finger, taps marks instead of resting on them. */
const isTouchLike = () => globalThis.matchMedia?.('(hover: none), (pointer: coarse)').matches ?? false

interface StemProps {
  content: string
  clauses: readonly StemClause[]
  ranges: readonly ReviewRange[]
  /** The clause the pupil is at. */
  current: number | null
  /** Clauses can be dragged into the answer. */
  draggable: boolean
  onPick: (index: number, clause: HTMLElement) => void
  /** A highlighted stretch was tapped on a touch device. */
  onPeek: (range: ReviewRange) => void
  renderText?: (text: string, start: number) => ReactNode
  /** `renderText` makes words that can be pressed. */
  hasButtons?: boolean
}

type StemContent = Omit<StemProps, 'onPick' | 'onPeek'>

/** The stem as clauses to click and drag, with the judged marks highlighted and explained under the pointer. */
export function Stem({ onPick, onPeek, ...text }: StemProps) {
  const [tip, setTip] = useState<{ range: ReviewRange; x: number; y: number } | null>(null)
  const { ranges } = text
  const rangeAt = (target: EventTarget) => {
    const mark = (target as Element).closest?.<HTMLElement>('[data-mark]')
    return mark ? ranges[Number(mark.dataset.mark)] : undefined
  }

  const click = useHandler((event: MouseEvent) => {
    const clause = clauseOf(event.target)
    const range = rangeAt(event.target)
    if (range && isTouchLike()) onPeek(range)
    else if (clause) onPick(Number(clause.dataset.clause), clause)
  })
  const hover = useHandler((event: MouseEvent) => {
    const range = rangeAt(event.target)
    if (range && !isTouchLike()) setTip({ range, x: event.clientX, y: event.clientY })
    else if (tip) setTip(null)
  })

  return (
    <>
      <StemText {...text} onClick={click} onHover={hover} />
      {tip && ranges.includes(tip.range) && <MarkTip {...tip} />}
    </>
  )
}

const clauseOf = (target: EventTarget) => (target as Element).closest?.<HTMLElement>('[data-clause]') ?? null

type StemTextProps = StemContent & {
  onClick: (event: MouseEvent) => void
  onHover: (event: MouseEvent) => void
}

/** Apart from what changes while the pupil writes, so that a long stem isn't drawn again at every key press. */
const StemText = memo(function StemText({ onClick, onHover, ...stem }: StemTextProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the clauses inside take the focus and the keys
    <div
      className={styles.stem}
      onClick={onClick}
      onKeyDown={moveByKeys}
      onMouseMove={onHover}
      onMouseLeave={onHover}
      onDragStart={(event) => {
        const clause = stem.clauses[Number(clauseOf(event.target)?.dataset.clause)]
        if (clause) startStemDrag(event.dataTransfer, clause.text)
      }}
      onDragEnd={endStemDrag}
    >
      {renderStemClauses(stem)}
    </div>
  )
})

const renderStemClauses = ({ current, draggable, ...stem }: StemContent) =>
  stem.clauses.map((clause, index) => (
    // Not a button element, which wouldn't break over lines; a group where its words are buttons of their own.
    <span
      key={clause.from}
      data-clause={index}
      role={stem.hasButtons && /[a-z]{2}/.test(clause.text) ? 'group' : 'button'}
      tabIndex={index === (current ?? 0) ? 0 : -1}
      className={classes(styles.clause, draggable && styles.draggable, index === current && styles.current)}
      {...(draggable && { draggable: true, ...STEM_DRAG_ATTRS })}
    >
      {stem.content.slice(clause.from, clause.start)}
      <span className={styles.core}>{renderReviewMarks(clause, stem)}</span>
      {stem.content.slice(clause.end, clause.to)}
    </span>
  ))

/** The core of a clause with what the judged marks highlight in it. */
const renderReviewMarks = (
  clause: StemClause,
  { content, ranges, renderText }: Pick<StemContent, 'content' | 'ranges' | 'renderText'>,
) =>
  cutAtRanges(clause, ranges).map(({ start, end, range }) => {
    const text = content.slice(start, end)
    return range ? (
      <mark key={start} data-mark={ranges.indexOf(range)} className={styles.mark}>
        {renderMathText(text)}
      </mark>
    ) : (
      <span key={start}>{renderText ? renderText(text, start) : text}</span>
    )
  })

function moveByKeys(event: KeyboardEvent) {
  const clause = clauseOf(event.target)
  if (!clause || clause !== event.target || focusNeighbour(event)) return
  if (event.key !== 'Enter' && event.key !== ' ') return
  clause.click()
  event.preventDefault()
}

function MarkTip({ range, x, y }: { range: ReviewRange; x: number; y: number }) {
  return createPortal(
    <div className={styles.tip} style={{ left: Math.min(x + 14, window.innerWidth - 300), top: y + 16 }}>
      <b>{range.label}</b>
      {range.clause && <span>「{renderMathText(range.clause)}」</span>}
      {range.note && <span>{range.note}</span>}
    </div>,
    document.body,
  )
}
