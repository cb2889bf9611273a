// What designers have published: species, drawn by them or not, and styles of gear. They go before the built-in ones.
import { useSyncExternalStore } from 'react'
import { type Fields, fieldsOf, listOf, textOf } from '#domain/values.ts'
import { createStore, webStorage } from '#service/store.ts'
import { readList, versionOf } from './data/fields.ts'
import type { GearStyle } from './paint/catalogGear.ts'
import { PET_SPECIES_PRESETS } from './petDefaults.ts'
import { normalizeGearFit } from './svg/gearFit.ts'

export interface SpeciesSvgEntry {
  speciesId: string
  svgSource: string
  tag: string
  desc: string
}

export const EMPTY_SPECIES_ENTRY: SpeciesSvgEntry = { speciesId: '', svgSource: '', tag: '', desc: '' }

const readSpecies = ({ speciesId, svgSource, tag, desc }: Fields): SpeciesSvgEntry | null =>
  typeof speciesId === 'string' && textOf(svgSource).trim()
    ? { speciesId, svgSource: textOf(svgSource), tag: textOf(tag), desc: textOf(desc) }
    : null

function numberOf(value: unknown) {
  const number = typeof value === 'number' || textOf(value).trim() ? Number(value) : 0
  return Number.isFinite(number) ? number : 0
}

function readStyle({ slot, key, name, svgSource, anchor, scale, fit }: Fields): GearStyle | null {
  if (typeof slot !== 'string' || typeof key !== 'string' || !textOf(svgSource).trim()) return null
  const { x, y } = fieldsOf(anchor)
  return {
    slot,
    key,
    name: textOf(name),
    svgSource: textOf(svgSource),
    anchor: { x: numberOf(x), y: numberOf(y) },
    scale: Math.max(0, numberOf(scale)) || 1,
    fit: normalizeGearFit(fit),
  }
}

export const gearStyleKey = (slot: string, key: string) => `${slot}:${key}`

function readSpeciesAnswer(answer: unknown) {
  const fields = fieldsOf(answer)
  return { version: versionOf(fields), species: readList(fields.species, readSpecies, ({ speciesId }) => speciesId) }
}

function readGearAnswer(answer: unknown) {
  const fields = fieldsOf(answer)
  const styles = readList(fields.styles, readStyle, ({ slot, key }) => gearStyleKey(slot, key))
  return { version: versionOf(fields), styles }
}

const SPECIES_KEY = 'vellora_pet_species_content'
const PROFILES_KEY = 'vellora_pet_species_profiles'
const GEAR_KEY = 'vellora_pet_gear_content'
const speciesStore = createStore(readSpeciesAnswer(null), { key: SPECIES_KEY, restore: readSpeciesAnswer })
const gearStore = createStore(readGearAnswer(null), { key: GEAR_KEY, restore: readGearAnswer })

const PROFILE_FIELDS = ['speciesId', 'name', 'icon', 'defaultColor', 'tag', 'desc', 'unlockRule'] as const
/** What designers say of a species, as far as they have filled it in. */
type SpeciesProfile = Partial<Record<(typeof PROFILE_FIELDS)[number], string>>

const readProfiles = (species: unknown): SpeciesProfile[] =>
  listOf(species)
    .map(fieldsOf)
    .map((fields) =>
      Object.fromEntries(
        PROFILE_FIELDS.flatMap((key) => (textOf(fields[key]).trim() ? [[key, textOf(fields[key])]] : [])),
      ),
    )

/** Kept like the drawings, or pets would change their colour shortly after each start. */
const profileStore = createStore<SpeciesProfile[]>([], { key: PROFILES_KEY, restore: readProfiles })

/** Takes the backend's answer as it came. */
export function setSpeciesCatalog(answer: unknown) {
  // First, since listeners are told by the drawings.
  profileStore.set(readProfiles(fieldsOf(answer).species))
  speciesStore.set(readSpeciesAnswer(answer))
}
export const setGearCatalog = (answer: unknown) => gearStore.set(readGearAnswer(answer))

/** Takes up what is kept from an earlier start, which both do by themselves as they load. */
export function restorePetCatalogs() {
  speciesStore.set(readSpeciesAnswer(webStorage.getJson(SPECIES_KEY) ?? speciesStore.get()))
  setGearCatalog(webStorage.getJson(GEAR_KEY) ?? gearStore.get())
}

/** Forgets both, also what is kept for the next start. */
export function clearPetCatalogs() {
  setSpeciesCatalog(null)
  setGearCatalog(null)
  webStorage.remove(SPECIES_KEY)
  webStorage.remove(PROFILES_KEY)
  webStorage.remove(GEAR_KEY)
}

export const speciesCatalogEntry = (speciesId: string) =>
  speciesStore.get().species.find((entry) => entry.speciesId === speciesId) ?? EMPTY_SPECIES_ENTRY

/** Species are named with or without their "sp_". */
const fullId = (species: string | null | undefined) => species?.trim().replace(/^(?!sp_|$)/, 'sp_') ?? ''

/** The published drawing of a species; empty when there is none. */
export const speciesSvgSource = (species: string | null | undefined) => speciesCatalogEntry(fullId(species)).svgSource

export const speciesProfile = (species: string | null | undefined): SpeciesProfile =>
  profileStore.get().find(({ speciesId }) => speciesId === fullId(species)) ?? {}

/**
 * The colour in which to paint a species: the wanted one, else what designers chose. Nothing where that is the preset's,
 * for its painter knows better.
 */
export function furOf(species: string | null | undefined, wanted?: string | null) {
  const colour = wanted || speciesProfile(species).defaultColor
  const preset = PET_SPECIES_PRESETS.find(({ speciesId }) => speciesId === fullId(species))
  return colour?.toLowerCase() === preset?.defaultColor ? undefined : colour
}

/** The published style of a slot and key; "constant" means that only the built-in painting can draw it. */
export function gearStyleFor(slot: string, key: string): { kind: 'library'; style: GearStyle } | { kind: 'constant' } {
  const style = gearStore.get().styles.find((published) => published.slot === slot && published.key === key)
  return style ? { kind: 'library', style } : { kind: 'constant' }
}

export function subscribePetCatalog(listener: () => void) {
  const leave = [speciesStore.subscribe(listener), gearStore.subscribe(listener)]
  return () => {
    for (const end of leave) end()
  }
}

export const petCatalogVersion = () => `${speciesStore.get().version}|${gearStore.get().version}`

/** Draws the caller again when new drawings are published. */
export const usePetCatalogVersion = () => useSyncExternalStore(subscribePetCatalog, petCatalogVersion)
