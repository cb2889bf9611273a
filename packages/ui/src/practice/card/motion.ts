import { useLayoutEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'

let fastDevice: boolean | undefined

/** Devices with four or fewer hardware threads go without animations. */
export function canAnimate(): boolean {
  fastDevice ??= (navigator.hardwareConcurrency || 8) > 4
  return fastDevice
}

/** Keeps a panel mounted while it folds away. */
export function useFoldAway<E extends HTMLElement>(open: boolean) {
  const panel = useRef<E>(null)
  const [mounted, setMounted] = useState(open)
  if (open && !mounted) setMounted(true)

  useLayoutEffect(() => {
    const element = panel.current
    if (open || !element) return
    if (!element.animate || !canAnimate() || prefersReducedMotion()) return setMounted(false)
    const height = `${element.offsetHeight}px`
    const folding = element.animate(
      [
        { height, opacity: 1, transform: 'none' },
        { height, opacity: 0, transform: 'translateY(-4px) scale(0.98)', offset: 0.4 },
        { height: '0px', opacity: 0, transform: 'translateY(-8px) scale(0.96)' },
      ],
      { duration: 240, easing: 'cubic-bezier(0.4, 0, 0.2, 1)', fill: 'forwards' },
    )
    folding.onfinish = () => setMounted(false)
    return () => folding.cancel()
  }, [open])

  return { panel, mounted }
}
