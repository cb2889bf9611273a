import { del, get, post, put } from './http.ts'
import type { FurniturePreset, HouseTheme } from './publishedContentApi.ts'
import { encode, joinQuery } from './query.ts'
import type { ShopItemPayload } from './walletApi.ts'

export type ContentStatus = 'active' | 'disabled'

/** Where a record comes from: the library, the built-in presets or both. */
type Sources = { origin?: string; hasDoc?: boolean; hasConstant?: boolean }

export type EvolutionStage = {
  stage: 'egg' | 'juvenile' | 'adult' | 'rare'
  require?: string
  cond?: { minLevel?: number; minExp?: number; minIntimacy?: number; minAttrPeak?: number }
}

export type DesignerSpecies = {
  name: string
  ear: string
  icon: string
  defaultColor: string
  unlockRule: string
  status: ContentStatus
  tag: string
  desc: string
  isFirstGift: boolean
  stageChain: EvolutionStage[]
}

export type DesignerSpeciesRecord = DesignerSpecies & {
  speciesId: string
  hasLibrarySvg?: boolean
  svgSource?: string
  anchors?: unknown
  origin?: string
}

export type DesignerGearStyle = {
  name: string
  desc: string
  svgSource?: string
  anchor: { x: number; y: number }
  scale: number
  fit: 'host' | 'fixed'
  status: ContentStatus
}

export type DesignerGearStyleRecord = DesignerGearStyle & Sources & { slot: string; key: string }

export type ActionKeyframe = {
  at: number
  x?: number
  y?: number
  scale?: number
  rotate?: number
  opacity?: number
}

export type DesignerPetAction = {
  name: string
  desc: string
  bindings: string[]
  frames: ActionKeyframe[]
  durationMs: number
  easing: string
  loop: 'infinite' | 'once'
  amplitude: number
  moveUnit: '%' | 'px'
  pivot: 'feet' | 'center' | 'top'
  status: ContentStatus
}

export type DesignerPetActionRecord = DesignerPetAction & Sources & { actionKey: string }

export type DesignerPetShopItem = {
  name: string
  icon: string
  desc?: string
  price: number
  sortOrder: number
  status: 'on' | 'off'
  payload: ShopItemPayload
}

export type DesignerPetShopItemRecord = DesignerPetShopItem & { itemId: string; type: string }

export type DesignerHouseThemeRecord = HouseTheme & { status: ContentStatus; origin?: string }

export type DesignerFurnitureRecord = FurniturePreset & { status: ContentStatus; origin?: string }

export type DesignerSkinTokenRecord = {
  skinId: string
  name: string
  emoji: string
  readonly?: boolean
  origin?: string
  hasDoc?: boolean
  delta?: Record<string, string>
}

type Items<Record> = { items: Record[] }

const species = (speciesId: string) => `/designer/pet/species/${encode(speciesId)}`
const gearStyle = (slot: string, key: string) => `/designer/pet/gear-styles/${encode(slot)}/${encode(key)}`

/** Deleting a record of the library brings the built-in one back. */
export const designerPetApi = {
  listSpecies: () => get<Items<DesignerSpeciesRecord>>('/designer/pet/species'),
  upsertSpecies: (speciesId: string, record: DesignerSpecies) => put(species(speciesId), record),
  upsertSpeciesSvg: (speciesId: string, svgSource: string) => put(`${species(speciesId)}/svg`, { svgSource }),
  deleteSpeciesSvg: (speciesId: string) => del(`${species(speciesId)}/svg`),
  generateShopItemForSpecies: (speciesId: string) =>
    post<{ created: boolean; itemId: string }>(`${species(speciesId)}/shop-item`),
  listGearStyles: () => get<Items<DesignerGearStyleRecord>>('/designer/pet/gear-styles'),
  upsertGearStyle: (slot: string, key: string, style: DesignerGearStyle) => put(gearStyle(slot, key), style),
  deleteGearStyle: (slot: string, key: string) => del(gearStyle(slot, key)),
  listPetActions: () => get<Items<DesignerPetActionRecord>>('/designer/pet/actions'),
  upsertPetAction: (actionId: string, action: DesignerPetAction) =>
    put(`/designer/pet/actions/${encode(actionId)}`, action),
  deletePetAction: (actionId: string) => del(`/designer/pet/actions/${encode(actionId)}`),
  listPetShopItems: (types: string[] = []) =>
    get<Items<DesignerPetShopItemRecord>>(
      `/designer/pet/shop-items${joinQuery(types.length && `types=${encode(types.join(','))}`)}`,
    ),
  upsertPetShopItem: (itemId: string, item: DesignerPetShopItem) =>
    put(`/designer/pet/shop-items/${encode(itemId)}`, item),
  listHouseThemes: () => get<Items<DesignerHouseThemeRecord>>('/designer/pet/house/themes'),
  upsertHouseTheme: (themeId: string, theme: Omit<DesignerHouseThemeRecord, 'themeId' | 'origin'>) =>
    put(`/designer/pet/house/themes/${encode(themeId)}`, theme),
  deleteHouseTheme: (themeId: string) => del(`/designer/pet/house/themes/${encode(themeId)}`),
  listFurniture: () => get<Items<DesignerFurnitureRecord>>('/designer/pet/house/furniture'),
  upsertFurniture: (furnitureId: string, furniture: Omit<DesignerFurnitureRecord, 'furnitureId' | 'origin'>) =>
    put(`/designer/pet/house/furniture/${encode(furnitureId)}`, furniture),
  deleteFurniture: (furnitureId: string) => del(`/designer/pet/house/furniture/${encode(furnitureId)}`),
  listSkinTokens: () => get<Items<DesignerSkinTokenRecord>>('/designer/skin/tokens'),
  upsertSkinToken: (skinId: string, tokens: Record<string, string>) =>
    put<DesignerSkinTokenRecord>(`/designer/skin/tokens/${encode(skinId)}`, { tokens }),
  deleteSkinToken: (skinId: string) => del(`/designer/skin/tokens/${encode(skinId)}`),
}
