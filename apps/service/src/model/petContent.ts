// The designers' library: only what they saved, never the built-in presets. Pupils are sent its active records.
import type {
  DesignerFurnitureRecord,
  DesignerGearStyleRecord,
  DesignerHouseThemeRecord,
  DesignerPetActionRecord,
  DesignerSpeciesRecord,
} from '#api/designerPetApi.ts'
import { PET_SPECIES_INFO, type PetSpeciesKey } from '#page/pets/data/species.ts'
import { PET_SPECIES_PRESETS } from '#page/pets/petDefaults.ts'
import { slice } from '#server/store.ts'

export interface PetLibrary {
  species: DesignerSpeciesRecord[]
  gearStyles: DesignerGearStyleRecord[]
  actions: DesignerPetActionRecord[]
  themes: DesignerHouseThemeRecord[]
  furniture: DesignerFurnitureRecord[]
  /** Skin id to the tokens that differ from the built-in skin. */
  skins: Record<string, Record<string, string>>
}

const STRAW_HAT = `<svg viewBox="0 0 120 120" fill="none">
  <path d="M43 44q1-21 17-21t17 21Z" fill="#f4d58d" stroke="#b7791f" stroke-width="2.4"/>
  <path d="M46 32q14 4 28 0l2.4 9h-32.8Z" fill="#e0655f"/>
  <ellipse cx="60" cy="45" rx="31" ry="5.6" fill="#f4d58d" stroke="#b7791f" stroke-width="2.4"/>
</svg>`

export const petLibrary = slice(
  'petLibrary',
  1,
  (): PetLibrary => ({
    species: [],
    gearStyles: [
      {
        slot: 'hat',
        key: 'strawhat',
        name: '小草帽',
        desc: '宽帽檐配红丝带',
        svgSource: STRAW_HAT,
        anchor: { x: 60, y: 52 },
        scale: 1,
        fit: 'host',
        status: 'active',
      },
    ],
    actions: [],
    themes: [],
    furniture: [],
    skins: { ocean: { bg: '#e3f4f4', cardRadius: '18px', deco: 'linear-gradient(90deg, #0369a1, #0f766e)' } },
  }),
)

/** The presets in their order, each replaced by its stored record, then what only the library has. */
export function overPresets<Item extends object>(
  presets: readonly Item[],
  stored: Item[],
  idOf: (item: Item) => string,
) {
  const byId = (items: readonly Item[]) => new Map(items.map((item) => [idOf(item), item]))
  const [constants, docs] = [byId(presets), byId(stored)]
  return [...new Map([...constants, ...docs])].map(([id, item]) => {
    const [hasConstant, hasDoc] = [constants.has(id), docs.has(id)]
    return { ...item, hasConstant, hasDoc, origin: !hasDoc ? 'constant' : hasConstant ? 'library' : 'custom' }
  })
}

/** Every species, built in or saved, the disabled ones too. Without another first gift it is the default pet. */
export function allSpecies() {
  const { species } = petLibrary()
  const hasOwnGift = species.some(({ isFirstGift, status }) => isFirstGift && status === 'active')
  const presets = PET_SPECIES_PRESETS.map(
    ({ svgTemplate: _, ...preset }, place): DesignerSpeciesRecord => ({
      ...preset,
      ear: preset.ear ?? 'round',
      status: 'active',
      tag: PET_SPECIES_INFO[preset.speciesId.slice('sp_'.length) as PetSpeciesKey].tag,
      desc: '',
      isFirstGift: place === 0 && !hasOwnGift,
      stageChain: [{ stage: 'juvenile' }],
    }),
  )
  return overPresets(presets, species, ({ speciesId }) => speciesId)
}
