// Brings the catalogues up to date. Each of them starts from its cache when its module loads, before any pet is drawn.

import { type Fields, isRecord } from '#domain/values.ts'
import { createLatest } from '#kit/data/latest.ts'
import {
  fetchPetActionsContent,
  fetchPetGearContent,
  fetchPetHouseContent,
  fetchPetSpeciesContent,
} from '#service/api/publishedContentApi.ts'
import { clearPetActionCatalog, setPetActionCatalog } from './petActionCatalog.ts'
import { clearPetCatalogs, setGearCatalog, setSpeciesCatalog } from './petCatalog.ts'
import { clearPetHouseCatalog, setPetHouseCatalog } from './petHouseCatalog.ts'

/** One request at a time. Without a usable answer, what is known stays. */
function loaderOf(fetch: () => Promise<unknown>, take: (answer: Fields) => void) {
  const latest = createLatest()
  let isInFlight = false
  return {
    async load() {
      if (isInFlight) return
      isInFlight = true
      const isWanted = latest()
      const answer = await fetch().catch(() => null)
      if (!isWanted()) return
      isInFlight = false
      if (isRecord(answer)) take(answer)
    },
    abandon() {
      latest.cancel()
      isInFlight = false
    },
  }
}

const house = loaderOf(() => fetchPetHouseContent(), setPetHouseCatalog)
const species = loaderOf(() => fetchPetSpeciesContent(), setSpeciesCatalog)
const gear = loaderOf(() => fetchPetGearContent(), setGearCatalog)
const actions = loaderOf(
  () => fetchPetActionsContent(),
  (answer) => setPetActionCatalog(answer.actions, answer.version),
)
const LOADERS = [house, species, gear, actions]

export const loadPetHouseCatalog = house.load
export const loadPetActionCatalog = actions.load

export async function loadPetContent() {
  await Promise.all(LOADERS.map(({ load }) => load()))
}

/** Empties the catalogues and their caches; answers that are still on their way are dropped. */
export function clearPetContent() {
  for (const { abandon } of LOADERS) abandon()
  clearPetHouseCatalog()
  clearPetCatalogs()
  clearPetActionCatalog()
}
