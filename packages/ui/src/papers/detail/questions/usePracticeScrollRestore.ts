import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { type PracticeScrollRecord, scrollContainerOf, scrollTopOf, takePracticeScroll } from '../../practiceScroll.ts'
import type { QuestionFilter } from '../../resultLabels.ts'

const BEAT_MS = 150
const HOLD_MS = 2500
const TOLERANCE = 2
const USERS_OWN_MOVES = ['wheel', 'touchstart', 'keydown']

/** Pictures and explanations arrive late and shift the page, so the place is held for a while, unless the user moves. */
function holdScrollAt(top: number, inside: Element | null): () => void {
  function restore() {
    const container = scrollContainerOf(inside)
    if (Math.abs(scrollTopOf(container) - top) <= TOLERANCE) return
    if (container instanceof Element) container.scrollTop = top
    else container.scrollTo({ top, behavior: 'instant' })
  }

  let beat: ReturnType<typeof setInterval> | undefined
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      restore()
      beat = setInterval(restore, BEAT_MS)
    })
  })
  const deadline = setTimeout(end, HOLD_MS)
  for (const move of USERS_OWN_MOVES) window.addEventListener(move, end, { capture: true, passive: true })

  function end() {
    cancelAnimationFrame(frame)
    clearInterval(beat)
    clearTimeout(deadline)
    for (const move of USERS_OWN_MOVES) window.removeEventListener(move, end, { capture: true })
  }
  return end
}

/** Brings a pupil who comes back from practice to the filter and the place that were left. */
export function usePracticeScrollRestore(
  paperId: string,
  inside: RefObject<Element | null>,
  setFilter: (filter: QuestionFilter) => void,
): void {
  // The stored record serves once, and an effect may run twice.
  const record = useRef<PracticeScrollRecord | null>(null)
  const begin = useEffectEvent(() => {
    record.current ??= takePracticeScroll(paperId)
    if (!record.current) return
    setFilter(record.current.filter)
    return holdScrollAt(record.current.top, inside.current)
  })
  useEffect(() => begin(), [])
}
