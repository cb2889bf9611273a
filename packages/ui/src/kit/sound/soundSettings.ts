import { createStore, useStore } from '#service/store.ts'
import { setMasterEnabled, setSfxVolume, setVoiceVolume } from './engine.ts'

interface SoundSettings {
  enabled: boolean
  /** Of the interface's sounds, 0 to 1. */
  volume: number
  /** Of the pets' voices, 0 to 1. */
  voiceVolume: number
  /** Whether pets speak. */
  voice: boolean
}

const DEFAULTS: SoundSettings = { enabled: true, volume: 0.7, voiceVolume: 0.7, voice: true }

const volumeOf = (value: unknown, fallback = 0.7) =>
  typeof value === 'number' && Number.isFinite(value) ? Math.min(1, Math.max(0, value)) : fallback

const store = createStore(DEFAULTS, { key: 'vellora:sound:v1', restore: restoreSoundSettings })

/** Records from before pets had a volume of their own use that of the interface for both. */
export function restoreSoundSettings(stored: unknown): SoundSettings | null {
  if (typeof stored !== 'object' || stored === null) return null
  const { enabled, volume, voiceVolume, voice } = stored as Partial<Record<keyof SoundSettings, unknown>>
  const loaded = volumeOf(volume)
  return {
    enabled: enabled !== false,
    volume: loaded,
    voiceVolume: voiceVolume === undefined ? loaded : volumeOf(voiceVolume),
    voice: voice !== false,
  }
}

export const getSoundSettings = (): SoundSettings => store.get()

export const useSoundSettings = (): SoundSettings => useStore(store)

export function setSoundSettings(change: Partial<SoundSettings>): void {
  const present = store.get()
  const asked = { ...present, ...change }
  const next: SoundSettings = {
    enabled: asked.enabled !== false,
    volume: volumeOf(asked.volume),
    voiceVolume: volumeOf(asked.voiceVolume),
    voice: asked.voice !== false,
  }
  if ((Object.keys(next) as (keyof SoundSettings)[]).every((field) => next[field] === present[field])) return
  store.set(next)
  applySoundSettings()
}

/** Brings the settings to the audio output, which keeps levels of its own. */
export function applySoundSettings(): void {
  const { enabled, volume, voiceVolume } = store.get()
  setMasterEnabled(enabled)
  setSfxVolume(volume)
  setVoiceVolume(voiceVolume)
}
