import { useCallback, useRef, useState } from 'react'

export interface RunningIds<Id> {
  has(id: Id): boolean
  /** Runs the action unless one is already under way for this id; then nothing happens. Failures reach the caller. */
  run<T>(id: Id, action: () => Promise<T>): Promise<T | undefined>
}

/**
 * Which rows have an action under way, so that each button is busy by itself and a second click does nothing.
 *
 *     const claiming = useRunningIds()
 *     <Button busy={claiming.has(quest._id)} onClick={() => claiming.run(quest._id, () => claim(quest))}>
 */
export function useRunningIds<Id = string>(): RunningIds<Id> {
  const running = useRef(new Set<Id>())
  const [ids, setIds] = useState<ReadonlySet<Id>>(new Set())
  const run = useCallback(async <T>(id: Id, action: () => Promise<T>) => {
    if (running.current.has(id)) return undefined
    running.current.add(id)
    setIds(new Set(running.current))
    try {
      return await action()
    } finally {
      running.current.delete(id)
      setIds(new Set(running.current))
    }
  }, [])
  return { has: (id) => ids.has(id), run }
}
