import { useEffect } from 'react'
import { currentPath, type SceneKind, sceneOf } from './learningScenes.ts'

let open = 0

/**
 * Call it where a pupil has something to finish. Whoever hasn't may leave a learning scene freely: a page without a
 * question, or with nothing left to do, is none.
 */
export function useOpenWork(isOpen = true): void {
  // No layout effect: the exit is judged while the page that was left still counts.
  useEffect(() => {
    if (!isOpen) return
    open += 1
    return () => {
      open -= 1
    }
  }, [isOpen])
}

export const hasOpenWork = (): boolean => open > 0

/** The learning scene in which the pupil is at work now. */
export const openScene = (): SceneKind | null => (hasOpenWork() ? sceneOf(currentPath()) : null)
