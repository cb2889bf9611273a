import { useRef, useState } from 'react'
import type { PetMood } from '../data/moods.ts'
import { actionForBinding, actionForEvent, usePetActionsVersion } from '../petActionCatalog.ts'
import { usePetEventListener } from '../petNews.ts'
import type { PetAction } from './vocabulary.ts'

/** "idle" plays the mood's action; "full" also answers events and taps. */
export type PetMotion = 'none' | 'idle' | 'full'

/** The action, of those that `plays` accepts, that a picture plays now. `turn` counts the requests and is 0 without one. */
export function usePetAction(motion: PetMotion, mood: PetMood, plays: (action: PetAction) => boolean = () => true) {
  usePetActionsVersion()
  const [request, setRequest] = useState<{ name: string; token: number } | null>(null)
  const tokens = useRef(0)
  const play = (name: string) => setRequest({ name, token: ++tokens.current })
  usePetEventListener(play, motion === 'full')

  const wanted = motion === 'none' ? [] : [request && actionForEvent(request.name), actionForBinding(`idle:${mood}`)]
  const action = wanted.find((one) => one && plays(one)) ?? null
  return { action, turn: request?.token ?? 0, play, rest: () => setRequest(null) }
}
