/*
 * Fetches the looks that designers publish: skins, house themes and furniture, species, gear and
 * actions. Each function is a single read without arguments, and each answer carries a `version`
 * next to its content. The skins are the one answer that may be null, so a caller has to handle
 * that before reading `deltas`.
 */
import { get } from './http.ts'
import { path } from './path.ts'

/** Designers' overrides: skin id to token values. */
export type SkinDeltas = { version: string; deltas: Record<string, Record<string, string>> }

export type HouseTheme = { themeId: string; name: string; icon: string; wallpaper: string; floor: string }

export type FurniturePreset = {
  furnitureId: string
  name: string
  emoji: string
  x: number
  y: number
  fontSize?: number
}

type PublishedSpecies = { speciesId: string; svgSource?: string; tag?: string; desc?: string }

/**
 * Only `slot` and `key` are certain; position, scale and drawing may be missing, and `anchor` may
 * hold just one of its two coordinates.
 */
type PublishedGearStyle = {
  slot: string
  key: string
  name?: string
  svgSource?: string
  anchor?: { x?: number; y?: number }
  scale?: number
  fit?: string
}

export const fetchSkinContent = () => get<SkinDeltas | null>(path`/content/skins`)

export const fetchPetHouseContent = () =>
  get<{ themes: HouseTheme[]; furniture: FurniturePreset[]; version: string }>(path`/content/pet-house`)

export const fetchPetSpeciesContent = () =>
  get<{ species: PublishedSpecies[]; version: string }>(path`/content/pet-species`)

export const fetchPetGearContent = () => get<{ styles: PublishedGearStyle[]; version: string }>(path`/content/pet-gear`)

/** Actions come as the designers saved them; the catalogue checks each one. */
export const fetchPetActionsContent = () => get<{ actions: unknown[]; version: string }>(path`/content/pet-actions`)
