import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import type { ScreenPoint } from '../dial/CapabilityDial.tsx'

const START_MS = 400
const PLAY_MS = 560
const CLOSE_MS = 320

type RevealState = 'hold' | 'play' | 'done' | 'closing'

/** Where the circle that uncovers the card begins, and how large it gets; in pixels of the card. */
interface RevealCircle {
  x: number
  y: number
  r: number
}

export function revealCircle(card: DOMRect, anchor: ScreenPoint | null): RevealCircle {
  const within = (value: number, size: number) => Math.min(size, Math.max(0, value))
  const x = anchor ? within(anchor.x - card.left, card.width) : card.width / 2
  const y = anchor ? within(anchor.y - card.top, card.height) : card.height * 0.3
  const farthest = Math.hypot(Math.max(x, card.width - x), Math.max(y, card.height - y))
  return { x, y, r: Math.ceil(farthest) + 2 }
}

/** Uncovers a card from the point that was clicked, and lets it fade before it closes. */
export function useReveal(
  card: RefObject<HTMLElement | null>,
  anchor: ScreenPoint | null,
  /** What the card holds: it grows with it, and the circle must grow too. */
  content: unknown,
  isQuiet: boolean,
  onClose: () => void,
) {
  const [state, setState] = useState<RevealState>(isQuiet ? 'done' : 'hold')
  const [circle, setCircle] = useState<RevealCircle | null>(null)

  useLayoutEffect(() => {
    if (card.current) setCircle(revealCircle(card.current.getBoundingClientRect(), anchor))
  }, [card, anchor, content])

  const isMeasured = circle !== null
  useEffect(() => {
    if (state !== 'hold' || !isMeasured) return
    const play = () => setState('play')
    // Two frames, so that the covered card was painted; a busy machine doesn't keep it covered for long.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(play)
    })
    const timer = setTimeout(play, START_MS)
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [state, isMeasured])

  const closed = useEffectEvent(onClose)
  useEffect(() => {
    if (state !== 'play' && state !== 'closing') return
    const timer = state === 'play' ? setTimeout(() => setState('done'), PLAY_MS) : setTimeout(() => closed(), CLOSE_MS)
    return () => clearTimeout(timer)
  }, [state])

  return { state, circle, close: () => (isQuiet ? onClose() : setState('closing')) }
}
