import { useReducer } from 'react'
import { usePoll } from '#kit/data/usePoll.ts'

/** The present time, for a countdown: its component is drawn anew every second until the end is reached. */
export function useNowUntil(end: string | undefined): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0)
  const now = Date.now()
  usePoll(tick, Date.parse(end ?? '') > now ? 1000 : null)
  return now
}
