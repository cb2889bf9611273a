// A young pet calls like its animal. A grown one says a line: recorded, else spoken by the platform, else babbled.
import { isAudioLive, isAudioSupported } from '#kit/sound/engine.ts'
import { voiceGate } from '#kit/sound/playSound.ts'
import { getSoundSettings } from '#kit/sound/soundSettings.ts'
import { BEHAVIOR_VOICES, isPetVoiceBehaviour, petClipKey, petLineFor } from './voice/behaviours.ts'
import { loadPetClips, playPetClip, stopPetClip } from './voice/clips.ts'
import { planPetCall } from './voice/planCall.ts'
import { renderPetCall } from './voice/renderCall.ts'
import { ensureChineseVoice, speakLine, stopSpeech, watchChineseVoice } from './voice/speech.ts'
import {
  clipRateFor,
  isSpeakingStage,
  normalizeVoiceStage,
  speciesVoice,
  speechPitchFor,
  type VoiceStage,
} from './voice/voices.ts'

export { speechVoiceStatus } from './voice/speech.ts'
export { PET_VOICE_STAGES, SPECIES_VOICES, type VoiceStage } from './voice/voices.ts'

let currentStage: VoiceStage = 'juvenile'

/** The stage of the pet on the screen, for those who make it speak without knowing it. */
export function setPetVoiceStage(stage: string | null | undefined): void {
  currentStage = normalizeVoiceStage(stage)
}

/** Voices a behaviour now, whatever the switches say and however recently it was heard. */
export function speakPet(speciesId: string | null | undefined, behaviour = 'greet', stage?: string | null): void {
  const age = normalizeVoiceStage(stage)
  const { speciesKey } = speciesVoice(speciesId)
  if (isSpeakingStage(age)) {
    const volume = getSoundSettings().voiceVolume
    if (playPetClip(petClipKey(behaviour, age), clipRateFor(speciesKey, age), volume)) return
    const line = petLineFor(behaviour, age)
    if (line && ensureChineseVoice()) {
      speakLine(line, { ...speechPitchFor(speciesKey, age), volume })
      return
    }
  }
  const plan = planPetCall(speciesKey, behaviour, age)
  if (!plan || !isAudioSupported() || !isAudioLive()) return
  try {
    renderPetCall(plan)
  } catch {
    // A sound that fails must not break what it accompanies.
  }
}

/** Voices a behaviour unless pets are to be quiet or it was heard a moment ago. */
export function speakPetThrottled(behaviour: string, speciesId?: string | null, stage?: string | null): void {
  if (isPetVoiceBehaviour(behaviour) && voiceGate(behaviour, BEHAVIOR_VOICES[behaviour].gapMs)) {
    speakPet(speciesId, behaviour, stage ?? currentStage)
  }
}

export function warmPetVoice(): void {
  loadPetClips()
  watchChineseVoice()
}

export function stopPetVoice(): void {
  stopPetClip()
  stopSpeech()
}
