import { useEffect, useEffectEvent, useRef } from 'react'
import type { PetRecord } from '#service/api/petApi.ts'
import { emitPetEvent, setPetVoiceSpecies } from '../petNews.ts'
import { setPetVoiceStage, speakPetThrottled, stopPetVoice, warmPetVoice } from '../petVoice.ts'

/** Where the pupil is learning. */
export const PET_QUIET_ROUTES = [
  '/session',
  '/assessment',
  '/reading/session/',
  '/training/classics/',
  '/photo-analysis',
  '/exam-papers',
]

export const isQuietRoute = (path: string): boolean => PET_QUIET_ROUTES.some((route) => path.startsWith(route))

/** Gives the pet its voice, and lets it tell of a new mood and a new level. */
export function usePetReactions(pet: PetRecord, isQuiet: boolean): void {
  const { speciesId, stage } = pet
  useEffect(() => {
    setPetVoiceSpecies(speciesId)
    setPetVoiceStage(stage)
    warmPetVoice()
    return () => {
      setPetVoiceSpecies(null)
      setPetVoiceStage(null)
      stopPetVoice()
    }
  }, [speciesId, stage])

  const seen = useRef(pet)
  const react = useEffectEvent((before: PetRecord) => {
    if (pet.mood !== before.mood && !isQuiet) speakPetThrottled(`idle:${pet.mood}`, speciesId, stage)
    // Another, stronger pet has not risen.
    if (speciesId === before.speciesId && pet.level > before.level) emitPetEvent('levelup')
  })
  useEffect(() => {
    react(seen.current)
    seen.current = pet
  }, [pet])
}
