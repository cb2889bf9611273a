// The recorded lines. They are large, so they are fetched when a voice is first wanted.
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'

let clips: Readonly<Record<string, string>> | null = null
let isLoading = false
let player: HTMLAudioElement | null = null

export function loadPetClips(): void {
  if (clips || isLoading) return
  isLoading = true
  import('./audio-data.ts')
    .then(({ PET_CLIPS }) => {
      clips = PET_CLIPS
    })
    // The next call that needs them asks again.
    .catch(() => {})
    .finally(() => {
      isLoading = false
    })
}

const addresses = new Map<string, string>()

/** The page's content policy lets media come from blobs, but not from data URLs. */
function addressOf(key: string, dataUrl: string) {
  if (!addresses.has(key)) {
    const bytes = Uint8Array.from(atob(dataUrl.slice(dataUrl.indexOf(',') + 1)), (byte) => byte.charCodeAt(0))
    addresses.set(key, URL.createObjectURL(new Blob([bytes], { type: 'audio/mpeg' })))
  }
  return addresses.get(key)!
}

/** False when the line has to be voiced another way; nobody waits for the clips. */
export function playPetClip(key: string, rate: number, volume: number): boolean {
  loadPetClips()
  const clip = clips && entryOf(clips, key)
  if (!clip) return false
  try {
    player ??= Object.assign(new Audio(), { preload: 'auto' })
    stopPetClip()
    player.src = addressOf(key, clip)
    player.volume = clamp(volume, 0, 1)
    // The rate shifts the pitch too: that makes one recording fourteen voices.
    player.preservesPitch = false
    player.playbackRate = clamp(rate, 0.5, 2)
    player.currentTime = 0
    player.play().catch(() => {})
    return true
  } catch {
    return false
  }
}

export function stopPetClip(): void {
  if (player && !player.paused) player.pause()
}
