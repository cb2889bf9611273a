import { useEffect, useEffectEvent, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { playSound } from '#kit/sound/playSound.ts'
import { emitPetEvent } from '#pets/petNews.ts'
import type { AttemptResult, AttemptSubmission } from '#service/api/attemptsApi.ts'
import { windowStorage } from '#service/store.ts'
import { markTheoremPracticeJudged } from '#theorems/theoremPracticeQueue.ts'
import { type CorrectnessTone, correctnessTone } from '../feedback-tone.tsx'
import { SKIPPED_ATTEMPT } from '../feedbackNavigation.ts'
import { renewMastery } from '../subjectTree.ts'
import type { Practised } from './practised.ts'

const VERDICT_SOUNDS = { ok: 'success', near: 'partial', partial: 'partial', wrong: 'wrong' } as const

const soundOf = (tone: Exclude<CorrectnessTone, 'unknown'>, isPerfect: boolean) =>
  isPerfect ? 'perfect' : VERDICT_SOUNDS[tone]

const THEOREM_PAGE = '/training/theorems?'

/** The theorem that an answer was practice for; none for every other answer. */
const theoremOf = (returnTo = ''): string | null =>
  returnTo.startsWith(THEOREM_PAGE) ? new URLSearchParams(returnTo.slice(THEOREM_PAGE.length)).get('id') : null

/** Coming back to a verdict later is no news, not even when the window was loaded anew meanwhile. */
const greetedKey = (attemptId: string) => `vellora:greeted:${attemptId}`

interface Celebrations {
  isPerfect: boolean
  hasNewSkills: boolean
}

/** What happens once when a verdict is first seen; answers with the celebrations that are still to be shown. */
export function useArrival(result: AttemptResult, practised: Practised, streamed?: AttemptSubmission) {
  const [open, setOpen] = useState<Celebrations>({ isPerfect: false, hasNewSkills: false })
  const greet = useEffectEvent(() => {
    const { attemptId, isCorrect, isPerfect, skillEvents } = result
    if (attemptId === SKIPPED_ATTEMPT || windowStorage.get(greetedKey(attemptId))) return
    windowStorage.set(greetedKey(attemptId), '1')

    const tone = correctnessTone(result)
    if (tone !== 'unknown') {
      playSound(soundOf(tone, isPerfect))
      const theorem = theoremOf(practised.returnTo)
      if (theorem && !result.degraded) markTheoremPracticeJudged(practised.studentId, isPerfect, theorem)
    }
    const hasGained = Boolean(skillEvents?.gained?.length)
    const hasUpgraded = Boolean(skillEvents?.upgraded?.length)
    if (hasGained) emitPetEvent('correct')
    if (hasUpgraded) emitPetEvent('levelup')
    if (practised.studentId) renewMastery(practised.studentId)
    setOpen({ isPerfect, hasNewSkills: hasGained || hasUpgraded })
    if (streamed) {
      const { questionId, mode } = streamed
      behaviorTracker.track('answer_submit', { questionId, mode, isCorrect: isCorrect ?? undefined, isPerfect })
    }
  })
  useEffect(() => greet(), [result])

  return {
    showsBurst: open.isPerfect,
    /** They wait for the burst to end, or nobody would see them sparkle. */
    showsSkills: open.hasNewSkills && !open.isPerfect,
    closeBurst: () => setOpen((now) => ({ ...now, isPerfect: false })),
    closeSkills: () => setOpen((now) => ({ ...now, hasNewSkills: false })),
  }
}
