import { memo, type ReactNode } from 'react'
import { renderMathText } from '#kit/text/renderTex.ts'
import { endStemDrag, STEM_DRAG_ATTRS, startStemDrag, stemDragJustEnded } from '#kit/text/stemDrag.ts'
import { focusNeighbour } from './focusNeighbour.ts'
import styles from './StemClauseStrip.module.css'

interface StemClauseStripProps {
  clauses: readonly string[]
  onPick: (clause: string) => void
  hint?: string
}

/** The stem's clauses as chips that go into a text box by dragging or clicking. */
export const StemClauseStrip = memo(function StemClauseStrip({
  clauses,
  onPick,
  hint = '题干短句 · 拖进输入框，或点一下插入',
}: StemClauseStripProps) {
  if (clauses.length === 0) return null
  return (
    <div className={styles.strip}>
      <span className="small">{hint}</span>
      <div className={styles.chips} role="toolbar" aria-label={hint} onKeyDown={focusNeighbour}>
        {clauses.map((clause, index) => (
          <StemClauseChip key={index} clause={clause} onPick={onPick} tabIndex={index === 0 ? 0 : -1} />
        ))}
      </div>
    </div>
  )
})

interface StemClauseChipProps {
  clause: string
  onPick: (clause: string) => void
  tabIndex?: number
  /** What the chip shows in place of the bare clause. */
  children?: ReactNode
}

export function StemClauseChip({ clause, onPick, tabIndex, children = renderMathText(clause) }: StemClauseChipProps) {
  return (
    <button
      type="button"
      className={styles.chip}
      title="拖进输入框，或点一下插入"
      tabIndex={tabIndex}
      draggable
      {...STEM_DRAG_ATTRS}
      onDragStart={(event) => startStemDrag(event.dataTransfer, clause)}
      onDragEnd={endStemDrag}
      onClick={() => {
        // A drag that ends on its own chip is followed by a click.
        if (!stemDragJustEnded()) onPick(clause)
      }}
    >
      {children}
    </button>
  )
}
