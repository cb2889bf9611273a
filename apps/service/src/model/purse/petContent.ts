// The designers' library: only what they saved, never the built-in presets.
import type {
  DesignerFurnitureRecord,
  DesignerGearStyleRecord,
  DesignerHouseThemeRecord,
  DesignerPetActionRecord,
  DesignerSpeciesRecord,
} from '#api/designerPetApi.ts'
import type { ShopItem, ShopItemPayload } from '#api/walletApi.ts'
import { PET_SPECIES_INFO, type PetSpeciesKey } from '#page/pets/data/species.ts'
import { FURNITURE_PRESETS, HOUSE_THEME_PRESETS, PET_SPECIES_PRESETS } from '#page/pets/petDefaults.ts'
import { PET_SHOP_PRESETS } from '#page/pets/petGoods.ts'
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

/** Records that lie over built-in ones. `keys` are the fields that name one. */
export interface Shelf<Item> {
  stored: (library: PetLibrary) => Item[]
  keys: (keyof Item & string)[]
  presets: Item[]
  /** The id of the one that an item of the shop gives. */
  givenBy?: (payload: ShopItemPayload) => string | undefined
}

export const idIn =
  <Item>({ keys }: Shelf<Item>) =>
  (item: Item): string =>
    keys.map((key) => item[key]).join('/')

const active = <Item>(item: Item) => ({ ...item, status: 'active' as const })

export const GEAR: Shelf<DesignerGearStyleRecord> = {
  stored: (library) => library.gearStyles,
  keys: ['slot', 'key'],
  // Each built-in style has its item in the shop, which names it.
  presets: PET_SHOP_PRESETS.flatMap(({ name, desc = '', payload }) => {
    const key = payload?.outfitKey ?? payload?.gearKey
    const slot = payload?.slot ?? 'outfit'
    return key ? [active({ slot, key, name, desc, anchor: { x: 60, y: 60 }, scale: 1, fit: 'host' as const })] : []
  }),
  givenBy: ({ outfitKey, slot, gearKey }) => (outfitKey ? `outfit/${outfitKey}` : gearKey && `${slot}/${gearKey}`),
}
export const THEMES: Shelf<DesignerHouseThemeRecord> = {
  stored: (library) => library.themes,
  keys: ['themeId'],
  presets: HOUSE_THEME_PRESETS.map(active),
  givenBy: ({ themeId }) => themeId,
}
export const FURNITURE: Shelf<DesignerFurnitureRecord> = {
  stored: (library) => library.furniture,
  keys: ['furnitureId'],
  presets: FURNITURE_PRESETS.map(active),
  givenBy: ({ furnitureId }) => furnitureId,
}

/**
 * What pupils are sent. Those who own something that was withdrawn keep it; a withdrawn change to something built in gives
 * way to that.
 */
export function published<Item extends { status: string }>(shelf: Shelf<Item>): Item[] {
  const builtIn = new Set(shelf.presets.map(idIn(shelf)))
  return shelf.stored(petLibrary()).filter((item) => item.status === 'active' || !builtIn.has(idIn(shelf)(item)))
}

/** What a shelf holds for pupils, built in or published. */
export const contentOf = <Item extends { status: string }>(shelf: Shelf<Item>) =>
  overPresets(shelf.presets, published(shelf), idIn(shelf))

/** Whether designers let nobody have any more of what an item gives. */
export function isWithdrawn({ type, payload = {} }: Pick<ShopItem, 'type' | 'payload'>): boolean {
  const isOpenOn = <Item extends { status: string }>(shelf: Shelf<Item>) =>
    contentOf(shelf).some((item) => item.status === 'active' && idIn(shelf)(item) === shelf.givenBy?.(payload))
  switch (type) {
    case 'pet_species':
      return !allSpecies().some(({ status, speciesId }) => status === 'active' && speciesId === payload.speciesId)
    case 'pet_outfit':
    case 'pet_accessory':
      return !isOpenOn(GEAR)
    case 'pet_house':
      return !isOpenOn(THEMES)
    case 'pet_furniture':
      return !isOpenOn(FURNITURE)
    default:
      return false
  }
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
