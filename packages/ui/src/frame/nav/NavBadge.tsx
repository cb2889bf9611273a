/*
 * Shows a count as a badge and holds its last number for 360 ms after it falls to zero, so that it
 * can animate out. Then the idle mark or nothing remains.
 */
import { useEffect, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import type { NavBadgeTone } from './navBadgeCounts.ts'
import { RollingNumber } from './RollingNumber.tsx'
import './badges.css'

const LEAVE_MS = 360

interface NavBadgeProps {
  count: number
  tone: NavBadgeTone
  /** Shows a quiet mark while nothing waits. */
  idle?: boolean
}

export function NavBadge({ count, tone, idle = false }: NavBadgeProps) {
  // The last number that stood here; it stays for its way out.
  const [shown, setShown] = useState(count)
  // Set while rendering, so React starts over before the old number is painted; the comparison
  // prevents a loop.
  if (count > 0 && shown !== count) setShown(count)
  const leaving = count <= 0 && shown > 0
  // A count that rises again in time, say 3, 0, 5, ends leaving, and the cleanup cancels the
  // removal.
  useEffect(() => {
    if (!leaving) return
    const timer = setTimeout(() => setShown(0), LEAVE_MS)
    return () => clearTimeout(timer)
  }, [leaving])

  if (shown > 0) {
    return (
      <span className={classes('nb', leaving && 'is-out')} data-tone={tone}>
        <span className="nb-dot" />
        <span className="nb-pill" aria-hidden>
          <RollingNumber value={shown} />
        </span>
        <span className="sr-only">，{shown} 项待处理</span>
      </span>
    )
  }
  if (!idle) return null
  return (
    <span className="nb-idle" data-tone={tone} title="待办提醒已开启，当前没有待办">
      <span className="nb-dot" />
      <span className="sr-only">，待办提醒已开启，当前没有待办</span>
    </span>
  )
}
