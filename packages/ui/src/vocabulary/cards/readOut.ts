// Reads English words aloud: by speech synthesis where it works, else from the backend's recordings.
import { clamp } from '#domain/numbers.ts'
import { getSoundSettings } from '#kit/sound/soundSettings.ts'

export const SPEAKABLE_WORD = /^[A-Za-z][A-Za-z'’-]*(?: [A-Za-z][A-Za-z'’-]*)*$/

const SHORTEST_PAUSE_MS = 600
/** An utterance that is started right after a cancel gets swallowed by some engines. */
const RESTART_MS = 30
const HARMLESS_ERRORS = ['not-allowed', 'interrupted', 'canceled']

// All of this lasts as long as the program runs.
let voice: SpeechSynthesisVoice | null = null
let isWarm = false
let hasSpeechFailed = false
let spoken: string | null = null
let lastAttempt = 0
let pendingStart: ReturnType<typeof setTimeout> | undefined
let audio: HTMLAudioElement | null = null

const synthesiser = (): SpeechSynthesis | undefined => globalThis.speechSynthesis

/** Speech and audio differ from one web view to the next, and no fault of theirs may reach the card. */
function attempt<T>(work: () => T): T | undefined {
  try {
    return work()
  } catch {
    return undefined
  }
}

/** 0 when nothing may sound. */
function volume(): number {
  const { enabled, voiceVolume } = getSoundSettings()
  return enabled ? clamp(voiceVolume, 0, 1) : 0
}

export function pickEnglishVoice<Voice extends { lang: string; localService: boolean }>(
  voices: readonly Voice[],
): Voice | null {
  const english = voices.filter(({ lang }) => /^en/i.test(lang))
  const local = english.filter(({ localService }) => localService)
  const preferred = local.length > 0 ? local : english
  return preferred.find(({ lang }) => /en[-_]US/i.test(lang)) ?? preferred[0] ?? null
}

function chooseVoice(): SpeechSynthesisVoice | null {
  voice ??= pickEnglishVoice(attempt(() => synthesiser()?.getVoices()) ?? [])
  return voice
}

/** Voices may arrive some time after the start. */
export function warmEnglishVoice(): void {
  const speech = synthesiser()
  if (isWarm || !speech) return
  isWarm = true
  if (!chooseVoice()) attempt(() => speech.addEventListener('voiceschanged', chooseVoice))
}

const isPlaying = (element: HTMLAudioElement) => !element.paused && !element.ended

export function playWordAudio(url?: string): boolean {
  if (!url || volume() <= 0) return false
  const play = () => {
    audio ??= Object.assign(new Audio(), { preload: 'auto' })
    const element = audio
    if (element.getAttribute('src') !== url) element.src = url
    else if (isPlaying(element)) return true
    element.volume = volume()
    attempt(() => {
      element.currentTime = 0
    })
    element.play()?.catch(() => {})
    return true
  }
  return attempt(play) ?? false
}

/** True when a read-out started, or this text is being spoken already. */
export function speakWord(word: string, { audioUrl, rate = 0.9 }: { audioUrl?: string; rate?: number } = {}): boolean {
  const text = word.trim()
  if (!SPEAKABLE_WORD.test(text) || volume() <= 0) return false
  const now = globalThis.performance?.now() ?? Date.now()
  if (now - lastAttempt < SHORTEST_PAUSE_MS) return false
  lastAttempt = now

  const speech = synthesiser()
  const english = speech && !hasSpeechFailed && chooseVoice()
  const utterance = english && attempt(() => new SpeechSynthesisUtterance(text))
  if (!utterance) return playWordAudio(audioUrl)

  const forget = () => {
    if (spoken === text) spoken = null
  }
  const fallBack = () => {
    forget()
    hasSpeechFailed = true
    playWordAudio(audioUrl)
  }
  const orFallBack = (work: () => void) => {
    try {
      work()
    } catch {
      fallBack()
    }
  }
  utterance.onstart = () => {
    spoken = text
  }
  utterance.onend = forget
  utterance.onerror = ({ error }) => (HARMLESS_ERRORS.includes(error) ? forget() : fallBack())

  orFallBack(() => {
    const lang = english.lang || 'en-US'
    Object.assign(utterance, { voice: english, lang, pitch: 1, rate: clamp(rate, 0.5, 2), volume: volume() })
    if (!speech.speaking && !speech.pending) return speech.speak(utterance)
    if (speech.speaking && spoken === text) return
    speech.cancel()
    clearTimeout(pendingStart)
    pendingStart = setTimeout(() => orFallBack(() => speech.speak(utterance)), RESTART_MS)
  })
  return true
}

export function stopWordReadOut(): void {
  clearTimeout(pendingStart)
  spoken = null
  attempt(() => audio && isPlaying(audio) && audio.pause())
  attempt(() => synthesiser()?.cancel())
}
