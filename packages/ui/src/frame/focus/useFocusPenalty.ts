import { useEffect, useRef } from 'react'
import { readFocusConsent } from '#kit/attention/focusConsent.ts'
import type { SceneKind } from '#kit/attention/learningScenes.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { currentSession } from '#service/identity.ts'
import { useAuth } from '#service/session.tsx'
import { penaltyText } from './focusTexts.ts'

type AskConsent = () => Promise<boolean>
const noConsent: AskConsent = async () => false

/** Takes focus points off the signed-in pupil, if a parent has agreed to that; `tell` gets what was taken. */
export function useFocusPenalty(tell: (text: string) => void) {
  const { isStudent, studentId } = useAuth()
  const hasConsent = useRef(noConsent)
  useEffect(() => {
    if (!isStudent) return
    let answer: Promise<boolean> | undefined
    hasConsent.current = () => {
      answer ??= behaviorApi.focusConsent().then(
        ({ enabled }) => enabled,
        () => readFocusConsent(),
      )
      return answer
    }
    return () => {
      hasConsent.current = noConsent
    }
  }, [isStudent, studentId])

  return async (scene: SceneKind, points: 1 | 2): Promise<void> => {
    const session = currentSession()
    if (!studentId || !(await hasConsent.current())) return
    try {
      const outcome = await behaviorApi.distractionPenalty(studentId, points === 2 ? -2 : undefined)
      if (outcome.applied && session === currentSession()) {
        tell(penaltyText(scene, points, outcome.unfinishedSeconds ?? 0))
      }
    } catch {
      // Nothing was taken, so there is nothing to tell.
    }
  }
}
