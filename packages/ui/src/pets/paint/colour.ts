import { hexToRgb, rgbToHex } from '#kit/skins/neutrals.ts'

export interface PetPalette {
  /** highlight, light, the base colour itself, dark, deep, outline */
  hi: string
  lt: string
  bd: string
  dk: string
  dp: string
  ink: string
}

interface LightPreset {
  hi: number
  lt: number
  dk: number
  dp: number
  /** opacity of the body's occlusion shade */
  ao: number
  ink: number
}

export const LIGHT_PRESETS = {
  soft: { hi: 0.55, lt: 0.26, dk: 0.22, dp: 0.45, ao: 0.26, ink: 0.8 },
} satisfies Record<string, LightPreset>

export const PAINTER_LIGHT = LIGHT_PRESETS.soft

export const FACE_PATCH_COLOUR = '#F2F7FF'
export const SHADE_COLOUR = '#2A2A5C'

/** The colour t of the way from a to b. */
export function mixHex(a: string, b: string, t: number): string {
  const to = hexToRgb(b)
  const [red, green, blue] = hexToRgb(a).map((value, i) => value + (to[i] - value) * t)
  return rgbToHex([red!, green!, blue!])
}

export const petPalette = (colour: string, light: LightPreset): PetPalette => ({
  hi: mixHex(colour, '#BFD3FF', light.hi),
  lt: mixHex(colour, '#BFD3FF', light.lt),
  bd: colour,
  dk: mixHex(colour, SHADE_COLOUR, light.dk),
  dp: mixHex(colour, SHADE_COLOUR, light.dp),
  ink: mixHex(colour, '#241F3D', light.ink),
})

// Colours of pets and outfits reach the painters as text from outside and end up in markup, so nothing but a colour
// may pass.
const HEX_COLOUR = /^#[0-9a-f]{6}$/i
const PAINT_COLOUR = /^(#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})|(rgb|hsl)a?\([\d\s.,%/]+\)|[a-z]+)$/i

/** The colour when a palette can be made of it, else the other one. */
export const baseColour = (colour: string | null | undefined, otherwise: string) =>
  colour && HEX_COLOUR.test(colour) ? colour : otherwise

export const DEFAULT_OUTFIT_TONE = '#5b6cff'

export const outfitTone = (tone: string | null | undefined) =>
  tone && PAINT_COLOUR.test(tone) ? tone : DEFAULT_OUTFIT_TONE
