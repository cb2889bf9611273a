import { useEffect, useEffectEvent } from 'react'
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { playSound } from '#kit/sound/playSound.ts'
import { getSoundSettings } from '#kit/sound/soundSettings.ts'
import type { PetExpGrant } from '#service/api/attemptsApi.ts'
import { speakPetThrottled } from './petVoice.ts'

type Listener<News> = (news: News) => void

/** Whoever shows a pet listens; a listener that fails keeps nothing from the others. */
export function createChannel<News>() {
  const listeners = new Set<Listener<News>>()
  return {
    listeners,
    tell(news: News): void {
      for (const listener of [...listeners]) {
        try {
          listener(news)
        } catch (failure) {
          reportError(failure)
        }
      }
    },
    /** Returns the function that removes the listener. */
    listen(listener: Listener<News>): () => void {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

const events = createChannel<string>()
const expGrants = createChannel<PetExpGrant>()
const changes = createChannel<void>()

/** The events that are voiced, each as the behaviour of its own name. */
const PET_EVENT_VOICES = ['feed', 'clean', 'play', 'tap', 'praise', 'greet', 'levelup']
const PET_EVENT_SOUNDS = { levelup: 'levelup' } as const

let voiceSpecies: string | null = null

/** Whose voice events speak with: the floating pet's, while there is one. */
export function setPetVoiceSpecies(speciesId: string | null | undefined): void {
  voiceSpecies = speciesId ?? null
}

/**
 * Lets it be heard, and tells every pet on the screen, that something happened: "feed", "levelup" or another event, or an
 * action that designers made, by its key. `voice` names another behaviour to voice; an empty one is silence.
 */
export function emitPetEvent(event: string, options: { voice?: string | null } = {}): void {
  const name = event.trim()
  if (!name) return
  const behaviour = 'voice' in options ? options.voice : isOneOf(PET_EVENT_VOICES, name) && name
  // The effect goes first: of two sounds at one moment only the first is played, and a fanfare outranks the chirp.
  const effect = entryOf(PET_EVENT_SOUNDS, name)
  if (effect) playSound(effect)
  if (behaviour && getSoundSettings().voice) speakPetThrottled(behaviour, voiceSpecies)
  else if (behaviour) playSound('pet')
  events.tell(name)
}

export const onPetEvent = events.listen

export function usePetEventListener(handler: (name: string) => void, active = true): void {
  const onEvent = useEffectEvent(handler)
  useEffect(() => (active ? onPetEvent((name) => onEvent(name)) : undefined), [active])
}

/** Hands experience that an answer earned to the pet on the screen. */
export function notifyPetExpGrant(grant: PetExpGrant | null | undefined): void {
  if (grant?.granted === true) expGrants.tell(grant)
}
export const onPetExpGrant = expGrants.listen
export const petExpGrantListeners = expGrants.listeners

/** After a pet came, was fed or was dressed outside its own panels: the one on the screen is loaded again. */
export const tellPetChanged = (): void => changes.tell()
export const onPetChanged = changes.listen
