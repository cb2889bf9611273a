import type { SkinTokens } from './skins.ts'

type Triple = [number, number, number]

/** The greys of the default skin: lines, muted blocks, and a progress bar's track and middle. */
export const SKIN_DEFAULT_NEUTRALS = {
  border: '#e9ecef',
  bgMuted: '#f2f3f5',
  barTrack: '#edf0f5',
  barMid: '#c8d0dc',
} as const

type NeutralKey = keyof typeof SKIN_DEFAULT_NEUTRALS
export const NEUTRAL_KEYS = Object.keys(SKIN_DEFAULT_NEUTRALS) as NeutralKey[]

export function hexToRgb(hex: string): Triple {
  const value = Number.parseInt(hex.slice(1, 7), 16)
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255]
}

export function rgbToHex(rgb: Triple): string {
  const byte = (channel: number) => Math.min(255, Math.max(0, Math.round(channel)))
  return `#${rgb.map((channel) => byte(channel).toString(16).padStart(2, '0')).join('')}`
}

/** How bright a colour looks, from 0 to 1. */
export function relativeLuminance(rgb: Triple): number {
  const [red, green, blue] = rgb.map((channel) => {
    const share = channel / 255
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
  }) as Triple
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** Hue in degrees, saturation and lightness from 0 to 1. */
export function rgbToHsl(rgb: Triple): Triple {
  const [r, g, b] = rgb.map((channel) => channel / 255) as Triple
  const max = Math.max(r, g, b)
  const min = Math.min(r, g, b)
  const lightness = (max + min) / 2
  const spread = max - min
  if (spread === 0) return [0, 0, lightness]
  const saturation = spread / (lightness > 0.5 ? 2 - max - min : max + min)
  const sector = max === r ? ((g - b) / spread) % 6 : max === g ? (b - r) / spread + 2 : (r - g) / spread + 4
  return [(sector * 60 + 360) % 360, saturation, lightness]
}

export function hslToRgb([hue, saturation, lightness]: Triple): Triple {
  const sector = (((hue % 360) + 360) % 360) / 60
  const chroma = (1 - Math.abs(2 * lightness - 1)) * saturation
  const second = chroma * (1 - Math.abs((sector % 2) - 1))
  const sectors: Triple[] = [
    [chroma, second, 0],
    [second, chroma, 0],
    [0, chroma, second],
    [0, second, chroma],
    [second, 0, chroma],
    [chroma, 0, second],
  ]
  const base = lightness - chroma / 2
  return sectors[Math.floor(sector)].map((channel) => (channel + base) * 255) as Triple
}

/** The colour of this hue and saturation that looks exactly as bright as asked. */
function matchLuminance(hue: number, saturation: number, luminance: number): Triple {
  let low = 0
  let high = 1
  let colour: Triple = [0, 0, 0]
  for (let step = 0; step < 40; step++) {
    const middle = (low + high) / 2
    colour = hslToRgb([hue, saturation, middle])
    if (relativeLuminance(colour) < luminance) low = middle
    else high = middle
  }
  return colour
}

/** The default greys, as bright and as faint as they are, in the hue of a skin's background. */
export function deriveNeutralTokens(bg: string): Record<NeutralKey, string> {
  const [hue] = rgbToHsl(hexToRgb(bg))
  const derive = (key: NeutralKey) => {
    const grey = hexToRgb(SKIN_DEFAULT_NEUTRALS[key])
    return rgbToHex(matchLuminance(hue, rgbToHsl(grey)[1], relativeLuminance(grey)))
  }
  return Object.fromEntries(NEUTRAL_KEYS.map((key) => [key, derive(key)])) as Record<NeutralKey, string>
}

/** A delta that changes the background without naming greys gets the greys that belong to it. */
export function withDerivedNeutrals(skinId: string, delta: SkinTokens): SkinTokens {
  if (skinId === 'default') return {}
  const bg = typeof delta.bg === 'string' && delta.bg.trim()
  if (!bg || NEUTRAL_KEYS.some((key) => delta[key])) return { ...delta }
  return { ...delta, ...deriveNeutralTokens(bg) }
}
