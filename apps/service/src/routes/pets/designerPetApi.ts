import type {
  designerPetApi as api,
  DesignerPetShopItem,
  DesignerSpecies,
  RemovalOutcome,
} from '#api/designerPetApi.ts'
import type { ShopItem, ShopItemPayload } from '#api/walletApi.ts'
import { findItem, shopItems } from '#model/purse/inventory.ts'
import {
  allSpecies,
  FURNITURE,
  GEAR,
  idIn,
  overPresets,
  type PetLibrary,
  petLibrary,
  type Shelf,
  THEMES,
} from '#model/purse/petContent.ts'
import { checkItem, isHeld } from '#model/purse/usefulGoods.ts'
import { SKINS } from '#page/kit/skins/skins.ts'
import { PET_ACTION_PRESETS } from '#page/pets/petActions.ts'
import { readBodyAnchors } from '#page/pets/svg/anchors.ts'
import { formatSvgCheckResult, validatePetSvg } from '#page/pets/svg/validatePetSvg.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { upsert } from '#server/upsert.ts'

function requireName({ name }: { name?: unknown }) {
  if (typeof name !== 'string' || !name.trim()) throw badRequest('名称不能为空')
}

function checkedSvg(source: unknown) {
  const check = validatePetSvg(source)
  if (!check.ok) throw badRequest(`消毒未通过:${formatSvgCheckResult(check)}`)
  return check.svg
}

/** List, save and remove for records that lie over built-in ones. */
function open<Item extends { name: string; status: string }>(
  path: string,
  shelf: Shelf<Item>,
  check?: (item: Item) => unknown,
) {
  const { stored, keys, presets, givenBy } = shelf
  const idOf = idIn(shelf)
  const one = `${path}/${keys.map((key) => `:${key}`).join('/')}`
  answer.designer<{ items: Item[] }>(`GET /designer/pet/${path}`, () => ({
    items: overPresets(presets, stored(petLibrary()), idOf),
  }))
  answer.designer<void, Item>(`PUT /designer/pet/${one}`, ({ params, body }) => {
    const item = { ...body, ...params }
    requireName(item)
    check?.(item)
    upsert<Item>(stored(petLibrary()), item, (other) => idOf(other) === idOf(item))
  })
  answer.designer<RemovalOutcome>(`DELETE /designer/pet/${one}`, ({ params }) => {
    const items = stored(petLibrary())
    const id = keys.map((key) => params[key]).join('/')
    const item = items.find((one) => idOf(one) === id)
    const isBuiltIn = presets.some((preset) => idOf(preset) === id)
    // Who has paid for it keeps it.
    const withdrawn = !isBuiltIn && shopItems().some((goods) => givenBy?.(goods.payload ?? {}) === id && isHeld(goods))
    if (item && withdrawn) item.status = 'disabled'
    else if (item) items.splice(items.indexOf(item), 1)
    return { withdrawn }
  })
}

open('gear-styles', GEAR, (style) => checkedSvg(style.svgSource))
open('house/themes', THEMES)
open('house/furniture', FURNITURE)
open<PetLibrary['actions'][number]>('actions', {
  stored: (library) => library.actions,
  keys: ['actionKey'],
  presets: PET_ACTION_PRESETS.map(({ origin, ...action }) => ({ ...action, pivot: origin })),
})

const findSpecies = (id: string) => allSpecies().find(({ speciesId }) => speciesId === id)

function requireSpecies(id: string) {
  const species = findSpecies(id)
  if (!species) throw notFound('品种')
  return species
}

const storeSpecies = (species: PetLibrary['species'][number]) =>
  upsert(petLibrary().species, species, ({ speciesId }) => speciesId === species.speciesId)

answer.designer<typeof api.listSpecies>('GET /designer/pet/species', () => ({
  items: allSpecies().map((species) => ({
    ...species,
    hasLibrarySvg: Boolean(species.svgSource),
    anchors: readBodyAnchors(species.svgSource) ?? undefined,
  })),
}))

answer.designer<typeof api.upsertSpecies, DesignerSpecies>(
  'PUT /designer/pet/species/:key',
  {
    name: 'text',
    stageChain: [{ cond: { minLevel: 'number', minExp: 'number', minIntimacy: 'number', minAttrPeak: 'number' } }],
  },
  ({ params, body }) => {
    requireName(body)
    const speciesId = params.key!
    if (body.isFirstGift) for (const other of petLibrary().species) other.isFirstGift = false
    const stageChain = body.stageChain?.length ? body.stageChain : [{ stage: 'juvenile' as const }]
    storeSpecies({ ...body, speciesId, stageChain, svgSource: findSpecies(speciesId)?.svgSource })
  },
)

answer.designer<typeof api.upsertSpeciesSvg, { svgSource?: string }>(
  'PUT /designer/pet/species/:key/svg',
  ({ params, body }) => storeSpecies({ ...requireSpecies(params.key!), svgSource: checkedSvg(body.svgSource) }),
)

answer.designer<typeof api.deleteSpeciesSvg>('DELETE /designer/pet/species/:key/svg', ({ params }) =>
  storeSpecies({ ...requireSpecies(params.key!), svgSource: undefined }),
)

const TYPE_BY_FIELD: [keyof ShopItemPayload, string][] = [
  ['speciesId', 'pet_species'],
  ['outfitKey', 'pet_outfit'],
  ['gearKey', 'pet_accessory'],
  ['themeId', 'pet_house'],
  ['furnitureId', 'pet_furniture'],
  ['satiety', 'pet_food'],
  ['effect', 'pet_supply'],
]
const NEW_SPECIES_PRICE = 1000
const isPetItem = ({ type }: ShopItem) => type.startsWith('pet_')

function storeItem(itemId: string, item: DesignerPetShopItem) {
  const before = findItem(itemId)
  if (before && !isPetItem(before)) throw badRequest('该 ID 已被宠物类以外的商品占用')
  const type = TYPE_BY_FIELD.find(([field]) => item.payload?.[field])?.[1] ?? before?.type
  if (!type) throw badRequest('无法从 payload 推断条目类型')
  const ownedOnly = type !== 'pet_food' && type !== 'pet_supply'
  const stored = { scope: 'global', ...before, ...item, itemId, type, ownedOnly }
  checkItem(stored)
  upsert(shopItems(), stored, (other) => other === before)
}

answer.designer<typeof api.listPetShopItems>('GET /designer/pet/shop-items', ({ query: { types } }) => ({
  items: shopItems()
    .filter((item) => isPetItem(item) && (!types || types.split(',').includes(item.type)))
    .map((item) => ({ icon: '', sortOrder: 0, status: 'on' as const, payload: {}, ...item })),
}))

answer.designer<typeof api.upsertPetShopItem, DesignerPetShopItem>(
  'PUT /designer/pet/shop-items/:itemId',
  {
    name: 'text',
    price: 'number',
    sortOrder: 'number',
    payload: { credits: 'number', satiety: 'number', cleanliness: 'number', intimacy: 'number' },
  },
  ({ params, body }) => storeItem(params.itemId!, body),
)

answer.designer<typeof api.generateShopItemForSpecies>('POST /designer/pet/species/:key/shop-item', ({ params }) => {
  const { speciesId, name, icon, desc } = requireSpecies(params.key!)
  const itemId = speciesId.replace(/^sp_/, 'i_pet_')
  if (findItem(itemId)) return { created: false, itemId }
  const sortOrder = shopItems().length
  storeItem(itemId, { name, icon, desc, price: NEW_SPECIES_PRICE, sortOrder, status: 'on', payload: { speciesId } })
  return { created: true, itemId }
})

const skinRecords = () =>
  SKINS.map(({ id, name, emoji }) => {
    const delta = petLibrary().skins[id]
    const origin = delta ? 'library' : 'constant'
    return { skinId: id, name, emoji, readonly: id === 'default', origin, hasDoc: Boolean(delta), delta: delta ?? {} }
  })

function editableSkin(id?: string) {
  const skin = skinRecords().find(({ skinId }) => skinId === id)
  if (!skin) throw notFound('皮肤')
  if (skin.readonly) throw badRequest('该皮肤只读')
  return skin
}

answer.designer<typeof api.listSkinTokens>('GET /designer/skin/tokens', () => ({ items: skinRecords() }))

answer.designer<typeof api.upsertSkinToken, { tokens: Record<string, string> }>(
  'PUT /designer/skin/tokens/:skinId',
  ({ params, body }) => {
    petLibrary().skins[editableSkin(params.skinId).skinId] = body.tokens
    return editableSkin(params.skinId)
  },
)

answer.designer<typeof api.deleteSkinToken>('DELETE /designer/skin/tokens/:skinId', ({ params }) => {
  delete petLibrary().skins[editableSkin(params.skinId).skinId]
})
