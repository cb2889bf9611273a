/*
 * Lists, saves and removes the designer's content for pets, their houses and the skins. Most kinds
 * have two types: the one that is saved, and a record that adds the id and origin for the list. On
 * saving, the id travels in the path and the rest in the body, so one call serves for creating and
 * replacing. Lists arrive wrapped in an object with `items`. A species is spread over two calls,
 * because its drawing is saved apart from its other fields.
 */
import { del, get, post, put } from './http.ts'
import { param, path } from './path.ts'
import type { FurniturePreset, HouseTheme } from './publishedContentApi.ts'
import { joinQuery } from './query.ts'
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

/**
 * What a list entry has beyond the fields that are saved. TypeScript accepts a whole record where
 * `DesignerSpecies` is asked for and `upsertSpecies` sends what it gets, so pick out the plain
 * fields before saving.
 */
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

/**
 * Apart from `at`, a frame may leave out any property, so whoever plays the frames has to settle
 * what an absent one means.
 */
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

/**
 * `actionKey` is the identifier that a listed action carries, and so the value to pass as
 * `actionId` when saving or deleting.
 */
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

/**
 * `type` is listed but is no part of what `upsertPetShopItem` takes, so an edit cannot turn an
 * item into another type through that call's own fields.
 */
export type DesignerPetShopItemRecord = DesignerPetShopItem & { itemId: string; type: string }

/**
 * Themes and furniture have no separate type for saving. Their upserts derive it from the record
 * by omitting the id and `origin`, so a field added here becomes part of the saved body as well.
 */
export type DesignerHouseThemeRecord = HouseTheme & { status: ContentStatus; origin?: string }

export type DesignerFurnitureRecord = FurniturePreset & { status: ContentStatus; origin?: string }

export type DesignerSkinTokenRecord = {
  skinId: string
  name: string
  emoji: string
  readonly?: boolean
  origin?: string
  hasDoc?: boolean
  /**
   * A listed skin holds its map under `delta`, whereas `upsertSkinToken` sends one as `tokens`. An
   * entry of the list can therefore not be sent back as it is.
   */
  delta?: Record<string, string>
}

/**
 * The type parameter hides the built-in `Record` inside this alias. Elsewhere, as in `delta`,
 * `Record` is the built-in type.
 */
type Items<Record> = { items: Record[] }

/** What pupils own and has no built-in version is only withdrawn. */
export type RemovalOutcome = { withdrawn: boolean }

const species = (speciesId: string) => path`/designer/pet/species/${speciesId}`
/**
 * Slot and key identify a style together. The same key in two slots names two styles, so a lookup
 * by key alone may hit the wrong one.
 */
const gearStyle = (slot: string, key: string) => path`/designer/pet/gear-styles/${slot}/${key}`

/** Deleting a record of the library brings the built-in one back. */
export const designerPetApi = {
  listSpecies: () => get<Items<DesignerSpeciesRecord>>(path`/designer/pet/species`),
  upsertSpecies: (speciesId: string, record: DesignerSpecies) => put(species(speciesId), record),
  // The drawing has its own call because `DesignerSpecies` has no field for it. An editor that
  // changed both has to make both requests, and one of them may fail while the other succeeds.
  upsertSpeciesSvg: (speciesId: string, svgSource: string) => put(path`${species(speciesId)}/svg`, { svgSource }),
  deleteSpeciesSvg: (speciesId: string) => del(path`${species(speciesId)}/svg`),
  // `itemId` comes back whether or not this call made the item, so the caller can open it either
  // way; `created` tells the two cases apart.
  generateShopItemForSpecies: (speciesId: string) =>
    post<{ created: boolean; itemId: string }>(path`${species(speciesId)}/shop-item`),
  listGearStyles: () => get<Items<DesignerGearStyleRecord>>(path`/designer/pet/gear-styles`),
  upsertGearStyle: (slot: string, key: string, style: DesignerGearStyle) => put(gearStyle(slot, key), style),
  // A resolved call does not mean that the style is gone. Where `withdrawn` is true it still
  // exists, and the list should be fetched again instead of dropping the row.
  deleteGearStyle: (slot: string, key: string) => del<RemovalOutcome>(gearStyle(slot, key)),
  listPetActions: () => get<Items<DesignerPetActionRecord>>(path`/designer/pet/actions`),
  upsertPetAction: (actionId: string, action: DesignerPetAction) =>
    put(path`/designer/pet/actions/${actionId}`, action),
  deletePetAction: (actionId: string) => del(path`/designer/pet/actions/${actionId}`),
  // For an empty list `types.length` is 0, so `joinQuery` gets 0 in place of a parameter and no
  // empty `types=` is sent. With two types, `a` and `b`, the single value is `a,b`.
  listPetShopItems: (types: string[] = []) =>
    get<Items<DesignerPetShopItemRecord>>(
      path`/designer/pet/shop-items${joinQuery(types.length && param`types=${types.join(',')}`)}`,
    ),
  upsertPetShopItem: (itemId: string, item: DesignerPetShopItem) => put(path`/designer/pet/shop-items/${itemId}`, item),
  listHouseThemes: () => get<Items<DesignerHouseThemeRecord>>(path`/designer/pet/house/themes`),
  upsertHouseTheme: (themeId: string, theme: Omit<DesignerHouseThemeRecord, 'themeId' | 'origin'>) =>
    put(path`/designer/pet/house/themes/${themeId}`, theme),
  deleteHouseTheme: (themeId: string) => del<RemovalOutcome>(path`/designer/pet/house/themes/${themeId}`),
  listFurniture: () => get<Items<DesignerFurnitureRecord>>(path`/designer/pet/house/furniture`),
  upsertFurniture: (furnitureId: string, furniture: Omit<DesignerFurnitureRecord, 'furnitureId' | 'origin'>) =>
    put(path`/designer/pet/house/furniture/${furnitureId}`, furniture),
  deleteFurniture: (furnitureId: string) => del<RemovalOutcome>(path`/designer/pet/house/furniture/${furnitureId}`),
  listSkinTokens: () => get<Items<DesignerSkinTokenRecord>>(path`/designer/skin/tokens`),
  // Its answer is typed as a complete skin record, so the caller can put it into the list without
  // loading all skins again.
  upsertSkinToken: (skinId: string, tokens: Record<string, string>) =>
    put<DesignerSkinTokenRecord>(path`/designer/skin/tokens/${skinId}`, { tokens }),
  deleteSkinToken: (skinId: string) => del(path`/designer/skin/tokens/${skinId}`),
}
