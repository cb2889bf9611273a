import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { prefersReducedMotion } from '#kit/motion.ts'

/** Blurs what lies behind, which is too costly while the panel moves. */
const GLASS = 'is-glass'

/** The transform that lays the panel on its origin; null when there is nothing to measure. */
function shrunk(panel: HTMLElement, origin: DOMRect | null): string | null {
  const { left, top, width, height } = panel.getBoundingClientRect()
  if (!origin || !width || !height) return null
  const scale = [origin.width / width, origin.height / height].map((share) => clamp(share, 0.12, 1))
  return `translate(${origin.left - left}px, ${origin.top - top}px) scale(${scale.join(', ')})`
}

/** Lets the panel grow out of the pet when it opens. Returns the function that shrinks it back and then closes it. */
export function useZoom(
  ref: RefObject<HTMLElement | null>,
  open: boolean,
  origin: DOMRect | null,
  onClose: () => void,
) {
  const [isCalm] = useState(prefersReducedMotion)
  const running = useRef<Animation>(undefined)

  function halt(panel: HTMLElement) {
    running.current?.cancel()
    panel.classList.remove(GLASS)
  }

  function play(panel: HTMLElement, keyframes: Keyframe[], timing: KeyframeAnimationOptions, onFinish: () => void) {
    running.current = panel.animate?.(keyframes, timing)
    if (running.current) running.current.onfinish = onFinish
  }

  const grow = useEffectEvent((panel: HTMLElement) => {
    halt(panel)
    const transform = isCalm ? null : shrunk(panel, origin)
    const from = transform ? { transform, opacity: 0.7 } : { opacity: 0 }
    const fade = isCalm ? { duration: 120, easing: 'ease-out' } : { duration: 160 }
    const timing = transform ? { duration: 420, easing: 'cubic-bezier(.22,1,.36,1)' } : fade
    play(panel, [from, { transform: 'none', opacity: 1 }], timing, () => panel.classList.add(GLASS))
  })
  useLayoutEffect(() => {
    if (open && ref.current) grow(ref.current)
  }, [open, ref])

  return function close() {
    const panel = ref.current
    if (panel) halt(panel)
    const transform = panel && !isCalm && shrunk(panel, origin)
    if (!transform) return onClose()
    const timing = { duration: 320, easing: 'cubic-bezier(.4,0,.2,1)', fill: 'forwards' } as const
    play(
      panel,
      [
        { transform: 'none', opacity: 1 },
        { transform, opacity: 0.6 },
      ],
      timing,
      onClose,
    )
  }
}
