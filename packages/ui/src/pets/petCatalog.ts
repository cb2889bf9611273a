// What designers have published: drawings and texts of species, and styles of gear. They go before the built-in ones.
import { useSyncExternalStore } from 'react'
import { type Fields, fieldsOf, textOf } from '#domain/values.ts'
import { createStore, webStorage } from '#service/store.ts'
import { readList, versionOf } from './data/fields.ts'
import type { GearStyle } from './paint/catalogGear.ts'
import { normalizeGearFit } from './svg/gearFit.ts'

/** What is empty is as built in. */
export interface SpeciesSvgEntry {
  speciesId: string
  svgSource: string
  tag: string
  desc: string
  unlockRule: string
}

export const EMPTY_SPECIES_ENTRY: SpeciesSvgEntry = { speciesId: '', svgSource: '', tag: '', desc: '', unlockRule: '' }

const readSpecies = ({ speciesId, svgSource, tag, desc, unlockRule }: Fields): SpeciesSvgEntry | null =>
  typeof speciesId === 'string'
    ? {
        speciesId,
        svgSource: textOf(svgSource).trim() && textOf(svgSource),
        tag: textOf(tag),
        desc: textOf(desc),
        unlockRule: textOf(unlockRule),
      }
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
const GEAR_KEY = 'vellora_pet_gear_content'
const speciesStore = createStore(readSpeciesAnswer(null), { key: SPECIES_KEY, restore: readSpeciesAnswer })
const gearStore = createStore(readGearAnswer(null), { key: GEAR_KEY, restore: readGearAnswer })

/** Takes the backend's answer as it came. */
export const setSpeciesCatalog = (answer: unknown) => speciesStore.set(readSpeciesAnswer(answer))
export const setGearCatalog = (answer: unknown) => gearStore.set(readGearAnswer(answer))

/** Takes up what is kept from an earlier start, which both do by themselves as they load. */
export function restorePetCatalogs() {
  setSpeciesCatalog(webStorage.getJson(SPECIES_KEY) ?? speciesStore.get())
  setGearCatalog(webStorage.getJson(GEAR_KEY) ?? gearStore.get())
}

/** Forgets both, also what is kept for the next start. */
export function clearPetCatalogs() {
  setSpeciesCatalog(null)
  setGearCatalog(null)
  webStorage.remove(SPECIES_KEY)
  webStorage.remove(GEAR_KEY)
}

export const speciesCatalogEntry = (speciesId: string) =>
  speciesStore.get().species.find((entry) => entry.speciesId === speciesId) ?? EMPTY_SPECIES_ENTRY

/** The published drawing of a species, named with or without its "sp_"; empty when there is none. */
export function speciesSvgSource(species: string | null | undefined) {
  const id = species?.trim()
  return id ? speciesCatalogEntry(id.startsWith('sp_') ? id : `sp_${id}`).svgSource : ''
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
