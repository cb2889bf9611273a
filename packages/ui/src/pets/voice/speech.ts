// Lines spoken by the platform, where it has a Chinese voice. Its failures count as having none.
import { clamp } from '#domain/numbers.ts'

/** A line that is handed over at the moment of a cancel gets swallowed. */
const RESTART_MS = 30

let chosen: SpeechSynthesisVoice | null = null
let isWatching = false
let restart: ReturnType<typeof setTimeout> | undefined

function attempt<T>(action: () => T, otherwise: T): T {
  try {
    return action()
  } catch {
    return otherwise
  }
}

export const speechSynth = (): SpeechSynthesis | null => attempt(() => globalThis.speechSynthesis ?? null, null)

const installedVoices = () => attempt(() => speechSynth()?.getVoices() ?? [], [])
const isChinese = ({ lang }: { lang: string }) => /^zh/i.test(lang)

/** One that works offline before all others, then the mainland's. */
export function pickChineseVoice<Voice extends { lang: string; localService: boolean }>(voices: readonly Voice[]) {
  const chinese = voices.filter(isChinese)
  const local = chinese.filter(({ localService }) => localService)
  const candidates = local.length > 0 ? local : chinese
  return candidates.find(({ lang }) => /zh[-_]cn/i.test(lang)) ?? candidates.at(0) ?? null
}

export function ensureChineseVoice(): boolean {
  if (!speechSynth()) return false
  chosen ??= pickChineseVoice(installedVoices())
  return chosen !== null
}

/** Platforms list their voices only some time after they are first asked. */
export function watchChineseVoice(): void {
  if (isWatching) return
  isWatching = true
  if (!ensureChineseVoice())
    attempt(() => speechSynth()?.addEventListener('voiceschanged', ensureChineseVoice), undefined)
}

export function speechVoiceStatus() {
  const voice = ensureChineseVoice() ? chosen : null
  return {
    supported: speechSynth() !== null,
    ready: voice !== null,
    name: voice?.name || null,
    local: voice?.localService ?? false,
    zhCount: installedVoices().filter(isChinese).length,
  }
}

/** True when the platform has taken the line; it replaces the one before. */
export function speakLine(text: string, { pitch, rate, volume }: { pitch: number; rate: number; volume: number }) {
  const synth = speechSynth()
  if (!synth || !ensureChineseVoice()) return false
  return attempt(() => {
    const utterance = Object.assign(new SpeechSynthesisUtterance(text), {
      voice: chosen,
      lang: chosen?.lang || 'zh-CN',
      pitch: clamp(pitch, 0, 2),
      rate: clamp(rate, 0.5, 2),
      volume: clamp(volume, 0, 1),
    })
    clearTimeout(restart)
    if (synth.speaking || synth.pending) {
      synth.cancel()
      restart = setTimeout(() => attempt(() => synth.speak(utterance), undefined), RESTART_MS)
    } else {
      synth.speak(utterance)
    }
    return true
  }, false)
}

export function stopSpeech(): void {
  clearTimeout(restart)
  attempt(() => speechSynth()?.cancel(), undefined)
}
