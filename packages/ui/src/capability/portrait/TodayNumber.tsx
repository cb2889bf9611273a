import { useCountUp } from '../LoadReveal.tsx'

const GROWING_MS = 700

interface TodayNumberProps {
  target: number | null
  unit?: string
  digits?: number
  /** With one decimal, and a plus sign when it went up. */
  signed?: boolean
  /** A whole number with a plus sign. */
  plus?: boolean
  animate: boolean
  delay: number
}

export function TodayNumber({ target, unit, digits = 0, signed, plus, animate, delay }: TodayNumberProps) {
  const value = useCountUp(target, delay, animate, GROWING_MS)
  if (target === null || value === null) {
    return (
      <b className="pt-number is-missing" role="img" aria-label="没有数据">
        —
      </b>
    )
  }
  const decimals = signed ? 1 : digits
  // On its way up from 0 a loss would show as "-0.0".
  const text = (Number(value.toFixed(decimals)) || 0).toFixed(decimals)
  return (
    <b className="pt-number">
      {(signed || plus) && Number(text) > 0 && '+'}
      {text}
      {unit && <small>{unit}</small>}
    </b>
  )
}
