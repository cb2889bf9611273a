/*
 * Floats one confirm button beside a clause, drawn through a portal into the document body. The
 * clause's rectangle at opening both sets the place and serves as the measure for leaving: after a
 * scroll or a blur of the window the clause is measured again, and a large enough shift calls
 * `onClose`. Focus goes to the button on opening and back to the clause on Escape.
 */
import { useEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useHandler } from '#kit/useHandler.ts'
import styles from './MarkingBar.module.css'

const WIDTH = 170
const HEIGHT = 48
const EDGE = 8
const FAR = 24

/** Beside the clause: above it when there is room, else below. */
function placeMarkingBar(clause: DOMRect, window: { innerWidth: number; innerHeight: number }) {
  const centred = clause.left + clause.width / 2 - WIDTH / 2
  // A clause at top 100 gives 100 - 48 - 10 = 42, which is at least 8, so the bar goes above. At
  // top 50 it gives -8, and the bar goes 12 pixels below the clause, or higher if the window ends
  // first.
  const above = clause.top - HEIGHT - 10
  return {
    left: Math.max(EDGE, Math.min(centred, window.innerWidth - WIDTH - EDGE)),
    top: above >= EDGE ? above : Math.min(clause.bottom + 12, window.innerHeight - HEIGHT - EDGE),
  }
}

interface MarkingBarProps {
  clause: HTMLElement
  onConfirm: () => void
  onClose: () => void
}

/** Floats beside a clicked clause and goes away with it. */
export function MarkingBar({ clause, onConfirm, onClose }: MarkingBarProps) {
  const button = useRef<HTMLButtonElement>(null)
  // Measured once per mount, so the bar for another clause needs a new mount, which the parent
  // brings about with `key`.
  const [opened] = useState(() => clause.getBoundingClientRect())
  const leaveWithClause = useHandler(() => {
    const now = clause.getBoundingClientRect()
    // A shift of 23 pixels either way is tolerated; 24 closes the bar.
    if (Math.abs(now.top - opened.top) >= FAR || Math.abs(now.left - opened.left) >= FAR) onClose()
  })
  useEscape(() => {
    onClose()
    clause.focus({ preventScroll: true })
  })
  useEffect(() => {
    button.current?.focus({ preventScroll: true })
    // Scroll events of inner containers don't bubble, so the window hears them only in the capture
    // phase. Removal has to name the same `capture`, or the listener stays.
    window.addEventListener('scroll', leaveWithClause, { capture: true, passive: true })
    window.addEventListener('blur', leaveWithClause)
    return () => {
      window.removeEventListener('scroll', leaveWithClause, { capture: true })
      window.removeEventListener('blur', leaveWithClause)
    }
  }, [leaveWithClause])

  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: only keeps presses from what lies below
    <div
      data-over-stem
      className={styles.bar}
      style={{ ...placeMarkingBar(opened, window), width: WIDTH, height: HEIGHT }}
      onMouseDown={(event) => event.stopPropagation()}
      onTouchStart={(event) => event.stopPropagation()}
    >
      <button ref={button} type="button" className={styles.button} onClick={onConfirm}>
        ✏️ 这是关键信息
      </button>
    </div>,
    document.body,
  )
}
