// House themes and furniture that designers published. They go before the built-in ones.
import { useSyncExternalStore } from 'react'
import { fieldsOf, isRecord, listOf } from '#domain/values.ts'
import type { FurniturePreset, HouseTheme } from '#service/api/publishedContentApi.ts'
import { createStore, webStorage } from '#service/store.ts'
import { versionOf } from './data/fields.ts'
import { FURNITURE_PRESETS, HOUSE_THEME_PRESETS } from './petDefaults.ts'

const CACHE_KEY = 'vellora_pet_house_content'

function readAnswer(answer: unknown) {
  const fields = fieldsOf(answer)
  return {
    version: versionOf(fields),
    themes: listOf(fields.themes).filter(isRecord) as HouseTheme[],
    furniture: listOf(fields.furniture).filter(isRecord) as FurniturePreset[],
  }
}

const petHouseCatalog = createStore(readAnswer(null), { key: CACHE_KEY, restore: readAnswer })

/** Takes the backend's answer as it came. */
export const setPetHouseCatalog = (answer: unknown) => petHouseCatalog.set(readAnswer(answer))

/** Takes up what is kept from an earlier start, which the catalogue does by itself as it loads. */
export const restorePetHouseCatalog = () => setPetHouseCatalog(webStorage.getJson(CACHE_KEY) ?? petHouseCatalog.get())

/** Also forgets what is kept for the next start. */
export function clearPetHouseCatalog() {
  setPetHouseCatalog(null)
  webStorage.remove(CACHE_KEY)
}

export const subscribePetHouseCatalog = petHouseCatalog.subscribe
export const petHouseCatalogVersion = () => petHouseCatalog.get().version

/** Draws the caller again when new themes or furniture are published. */
export const usePetHouseCatalogVersion = () => useSyncExternalStore(subscribePetHouseCatalog, petHouseCatalogVersion)

/** Without an id, or with one that nobody knows, the default house. */
export function houseTheme(themeId: string | null | undefined): HouseTheme {
  const known = themeId ? [...petHouseCatalog.get().themes, ...HOUSE_THEME_PRESETS] : []
  return known.find((theme) => theme.themeId === themeId) ?? HOUSE_THEME_PRESETS[0]
}

export function houseFurniture(furnitureId: string | null | undefined): FurniturePreset | undefined {
  const known = furnitureId ? [...petHouseCatalog.get().furniture, ...FURNITURE_PRESETS] : []
  return known.find((piece) => piece.furnitureId === furnitureId)
}
