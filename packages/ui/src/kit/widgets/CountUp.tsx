import { useLayoutEffect, useRef, useState } from 'react'
import { formatNumber } from '../format.ts'
import { prefersReducedMotion } from '../motion.ts'

interface CountUpProps {
  value: number
  decimals?: number
  /** In milliseconds. */
  duration?: number
}

/** A number that runs from its old value to the new one: scores, balances. */
export function CountUp({ value, decimals = 1, duration = 500 }: CountUpProps) {
  const resting = useRef(value)
  const [moving, setMoving] = useState<number | null>(null)

  // Before painting, or the new value would flash up once before the run begins.
  useLayoutEffect(() => {
    const from = resting.current
    const arrive = () => {
      resting.current = value
      setMoving(null)
    }
    if (value === from || !Number.isFinite(value - from) || prefersReducedMotion()) return arrive()
    const start = performance.now()
    setMoving(from)
    let frame = requestAnimationFrame(function step(now) {
      const progress = Math.max(0, now - start) / duration
      if (!(progress < 1)) return arrive()
      setMoving(from + (value - from) * (1 - (1 - progress) ** 3))
      frame = requestAnimationFrame(step)
    })
    return () => cancelAnimationFrame(frame)
  }, [value, duration])

  return moving === null ? formatNumber(value, decimals) : moving.toFixed(decimals)
}
