import { useCostsFocus } from '#kit/attention/focusConsent.ts'
import type { SceneKind } from '#kit/attention/learningScenes.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { currentSession } from '#service/identity.ts'
import { penaltyText } from './focusTexts.ts'

/** Takes focus points off the signed-in pupil, if a parent has agreed to that; `tell` gets what was taken. */
export function useFocusPenalty(pupilId: string | null, tell: (text: string) => void) {
  const costsFocus = useCostsFocus(pupilId)

  const penalise = async (scene: SceneKind, points: 1 | 2): Promise<void> => {
    const session = currentSession()
    if (!pupilId || !costsFocus) return
    try {
      const outcome = await behaviorApi.distractionPenalty(pupilId, points === 2 ? -2 : undefined)
      if (outcome.applied && session === currentSession()) {
        tell(penaltyText(scene, points, outcome.unfinishedSeconds ?? 0))
      }
    } catch {
      // Nothing was taken, so there is nothing to tell.
    }
  }
  return { costsFocus, penalise }
}
