import { isOneOf } from '#domain/lookup.ts'
import type { PetCollectionEntry } from '#service/api/petApi.ts'
import { PAINTER_SPECIES, PET_SPECIES_INFO, type PetSpeciesInfo } from '../../data/species.ts'
import { furOf, speciesProfile } from '../../petCatalog.ts'

const UNKNOWN_COLOR = '#9aa4b2'

const keyOf = ({ speciesId }: PetCollectionEntry) => speciesId.replace(/^sp_/, '')

function entry(key: string, pet?: PetCollectionEntry, builtIn?: PetSpeciesInfo) {
  const info = { ...builtIn, ...speciesProfile(key) }
  return {
    key,
    speciesId: pet?.speciesId ?? `sp_${key}`,
    title: pet?.name || info.name || key,
    speciesName: pet?.speciesName || info.name || key,
    icon: pet?.icon || info.icon || '❔',
    color: furOf(key) ?? info.color ?? UNKNOWN_COLOR,
    tag: info.tag ?? '',
    desc: info.desc ?? '',
    unlockRule: info.unlockRule ?? '',
    level: pet?.level ?? 0,
    isMain: pet?.isMain ?? false,
    owned: Boolean(pet),
  }
}

export type DexEntry = ReturnType<typeof entry>

/** Every built-in species, owned or not, and then the pupil's pets of other species. */
export const dexEntries = (pets: readonly PetCollectionEntry[]): DexEntry[] => [
  ...PAINTER_SPECIES.map((key) =>
    entry(
      key,
      pets.find((pet) => keyOf(pet) === key),
      PET_SPECIES_INFO[key],
    ),
  ),
  ...pets.filter((pet) => !isOneOf(PAINTER_SPECIES, keyOf(pet))).map((pet) => entry(keyOf(pet), pet)),
]
