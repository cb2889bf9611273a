/*
 * Puts together what floats around the stem during the review, with all its state in `review`. A
 * `marking` shows as the bar until `writing` is set and as the dialog from then on. The
 * judgement's view hides that dialog but keeps it mounted, so the note is still there if the view
 * closes while the marking lasts. Only the peek is drawn when read-only; the other parts are for a
 * pupil at work.
 */
import { useEffect } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { useHandler } from '#kit/useHandler.ts'
import { JudgementDialog } from './JudgementDialog.tsx'
import { MarkingBar } from './MarkingBar.tsx'
import { MarkingDialog } from './MarkingDialog.tsx'
import { RevealDialogs } from './RevealDialogs.tsx'
import styles from './ReviewOverlays.module.css'
import type { ReviewState } from './useReview.ts'

interface ReviewOverlaysProps {
  review: ReviewState
  markCount: number
  clauses: readonly string[]
  subject?: string
  readOnly: boolean
}

/** All that opens over or under the stem while it is reviewed. */
export function ReviewOverlays({ review, markCount, clauses, subject, readOnly }: ReviewOverlaysProps) {
  const { marking, judgement, peek } = review
  // Listens while a clause is current, the bar is up or a peek is open, but not during writing, so
  // that a stray click can't cost the pupil the dialog.
  useLookAway(!marking?.writing && (review.current !== null || Boolean(marking || peek)), review.lookAway)

  return (
    <>
      {peek && (
        <div data-over-stem className={styles.peek}>
          <div className="row spread">
            <b>{peek.label || '已标注'}</b>
            <Button small onClick={review.closePeek}>
              知道了
            </Button>
          </div>
          <p>「{renderMathText(peek.clause)}」</p>
          {peek.note && <p className="muted">{peek.note}</p>}
        </div>
      )}
      {!readOnly && marking && !marking.writing && (
        <MarkingBar
          key={marking.clause.from}
          clause={marking.anchor}
          onConfirm={() => {
            // The bar goes away; from the dialog the focus comes back to the clause.
            marking.anchor.focus({ preventScroll: true })
            review.startWriting()
          }}
          onClose={review.closeBar}
        />
      )}
      {!readOnly && marking?.writing && (
        <MarkingDialog
          hidden={judgement.view !== null}
          clause={marking.clause.text}
          clauses={clauses}
          subject={subject}
          initialNote={review.draftOf(marking.clause)}
          submitting={judgement.submitting}
          problem={marking.problem}
          onSubmit={review.submit}
          onCancel={review.giveUp}
        />
      )}
      {!readOnly && judgement.view && (
        <JudgementDialog view={judgement.view} onClose={judgement.close} onShowAnswer={review.showSegmentAnswer} />
      )}
      {!readOnly && <RevealDialogs review={review} markCount={markCount} />}
    </>
  )
}

/** A click beside the clauses and what floats over them. */
function useLookAway(active: boolean, onLookAway: () => void) {
  const look = useHandler((event: MouseEvent) => {
    // `closest` climbs the DOM tree, so a click on a formula inside a clause counts as the clause.
    // The bar sits in the document body and not inside the stem, hence its own `data-over-stem`. A
    // target without `closest`, such as the document itself, counts as beside.
    const target = event.target as Element | null
    if (!target?.closest?.('[data-clause], [data-over-stem], .modal-mask')) onLookAway()
  })
  useEffect(() => {
    // The listener is on the document only while there is something to look away from; the cleanup
    // takes it off when `active` turns false.
    if (!active) return
    document.addEventListener('click', look)
    return () => document.removeEventListener('click', look)
  }, [active, look])
}
