import { isAudioLive, isAudioSupported } from './engine.ts'
import { isSoundName, SOUND_RECIPES, type SoundName } from './recipes.ts'
import { getSoundSettings } from './soundSettings.ts'

/** Two sounds closer than this are heard as one. */
const ANY_GAP_MS = 22
const SAME_GAP_MS = 70
/** Quick taps are meant to be heard one by one. */
const TAP_GAP_MS = 45
const TAPS: readonly SoundName[] = ['tap', 'tapSoft', 'tab']
const VOICE_GAP_MS = 260

const now = () => globalThis.performance?.now() ?? Date.now()

/** Remembers when something last happened, for all and for each key. */
class Spacing {
  private last = Number.NEGATIVE_INFINITY
  private readonly lastOf = new Map<string, number>()

  /** Whether the gaps have passed; if so this time counts as the last. */
  take(key: string, anyGap: number, sameGap: number): boolean {
    const time = now()
    if (time - this.last < anyGap || time - (this.lastOf.get(key) ?? Number.NEGATIVE_INFINITY) < sameGap) return false
    this.last = time
    this.lastOf.set(key, time)
    return true
  }
}

const sounds = new Spacing()
const utterances = new Spacing()

const canSound = () => isAudioSupported() && isAudioLive()

/** Plays a named sound now, unless sounds are off or one has only just been heard. */
export function playSound(name: SoundName): void {
  const { enabled, volume } = getSoundSettings()
  if (!enabled || volume <= 0 || !canSound() || !isSoundName(name)) return
  if (sounds.take(name, ANY_GAP_MS, TAPS.includes(name) ? TAP_GAP_MS : SAME_GAP_MS)) perform(name)
}

/** Plays a named sound whatever the settings say, for trying them out. */
export function previewSound(name: SoundName): void {
  if (canSound() && isSoundName(name)) perform(name)
}

function perform(name: SoundName): void {
  try {
    SOUND_RECIPES[name](0)
  } catch {
    // A sound that fails must not break what it accompanies.
  }
}

/** Whether a pet may speak now; asking counts as speaking. */
export function voiceGate(key: string, minimumGapMs = 0, demandsLiveAudio = false): boolean {
  const { enabled, voice, voiceVolume } = getSoundSettings()
  if (!enabled || !voice || voiceVolume <= 0 || (demandsLiveAudio && !canSound())) return false
  return utterances.take(key, VOICE_GAP_MS, Math.max(VOICE_GAP_MS, minimumGapMs))
}
