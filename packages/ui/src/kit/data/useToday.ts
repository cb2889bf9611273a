import { useState, useSyncExternalStore } from 'react'
import { todayKey } from '#domain/dateKeys.ts'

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
