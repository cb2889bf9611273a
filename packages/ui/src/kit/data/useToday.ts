import { useRef, useState, useSyncExternalStore } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { usePoll } from './usePoll.ts'

const NEW_DAY_RETRY_MS = 5000

function onReturn(notice: () => void): () => void {
  window.addEventListener('focus', notice)
  document.addEventListener('visibilitychange', notice)
  return () => {
    window.removeEventListener('focus', notice)
    document.removeEventListener('visibilitychange', notice)
  }
}

/** Today's key. Whoever comes back on another day to a window that was left open finds that day. */
export const useToday = (): string => useSyncExternalStore(onReturn, todayKey, todayKey)

/** A day to look at: today, whichever that is by now, until another one is picked. */
export function useChosenDay(): [day: string, choose: (day: string) => void] {
  const today = useToday()
  const [picked, setPicked] = useState<string | null>(null)
  return [picked ?? today, (day) => setPicked(day === todayKey() ? null : day)]
}

/**
 * Calls `load` for whoever comes back on another day, and again until it answers with true: a computer that has only
 * just woken may have no network yet.
 */
export function useNewDay(load: () => Promise<boolean>): void {
  const today = useToday()
  const [loadedOn, setLoadedOn] = useState(today)
  const beats = useRef(0)
  const followDay = async () => {
    beats.current += 1
    // Each pause is twice as long as the one before: many loads wait for the same connection, perhaps all night.
    if (!Number.isInteger(Math.log2(beats.current)) || !(await load())) return
    beats.current = 0
    setLoadedOn(today)
  }
  usePoll(followDay, loadedOn === today ? null : NEW_DAY_RETRY_MS, { atOnce: true })
}
