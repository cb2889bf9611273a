import { Bar } from '#kit/controls/Bar.tsx'
import { DEFAULT_WAIT_MS, waitInfo } from './waitTexts.ts'

interface WaitProgressProps {
  label: string
  /** Said as long as no model is known. */
  busy: string
  seconds: number
  by?: { model: string; maxWaitMs: number }
}

/** How long the AI has been at work, against how long it may take. */
export function WaitProgress({ label, busy, seconds, by }: WaitProgressProps) {
  return (
    <>
      <Bar label={label} value={seconds} max={(by?.maxWaitMs ?? DEFAULT_WAIT_MS) / 1000} />
      <p className="small">{waitInfo(busy, seconds, by)}</p>
    </>
  )
}
