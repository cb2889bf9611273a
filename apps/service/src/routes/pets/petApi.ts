import type { PetAttribute, PetChatRequest, petApi } from '#api/petApi.ts'
import type { ShopItem } from '#api/walletApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { requireCredits } from '#model/family/credits.ts'
import { switches } from '#model/family/switches.ts'
import { findStock, inventoryOf, takeItem } from '#model/purse/inventory.ts'
import { careInChat, chatWith, findThread, threadsOf } from '#model/purse/petChat.ts'
import {
  attributesOf,
  befriend,
  type Care,
  expChanceOf,
  growUp,
  isPetEnabled,
  mainPetOf,
  NEEDY_BELOW,
  type Pet,
  petConfig,
  petHomeOf,
  petRecordOf,
  playsToday,
  requirePet,
  requirePetsOn,
  secondsLeft,
  settle,
  speciesOf,
} from '#model/purse/pets.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { PET_NAME_MAX_LENGTH } from '#page/pets/petDefaults.ts'
import type { PetInventory } from '#page/pets/petState.ts'
import { derivePetPerkEffects, groupPetInventory, PET_ATTRIBUTE_MAX, PET_ATTRIBUTES } from '#page/pets/petState.ts'
import { answer } from '#server/answer.ts'
import { now, today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'

const EXP_OF_A_PERFECT_ANSWER = 12
const INTIMACY_OF_CARE = 3
const GROUPS = { feed: 'food', clean: 'cleaning', play: 'toys' } as const

type WithItem = { itemId?: string }

const goodsOf = (studentId: string) => groupPetInventory(inventoryOf(studentId))

function ownedItem(studentId: string, itemId: string | undefined, ...groups: (keyof PetInventory)[]): ShopItem {
  const goods = goodsOf(studentId)
  const row = groups.flatMap((group) => goods[group]).find((owned) => owned.itemId === itemId)
  if (!row) throw badRequest('背包里没有这件物品')
  return row.item
}

function useUp(studentId: string, pet: Pet, care: Care, { itemId, payload }: ShopItem): void {
  const { feedSatiety, cleanCleanliness } = petConfig().interact
  takeItem(studentId, itemId)
  if (care === 'feed') pet.satiety = Math.min(100, pet.satiety + (payload?.satiety ?? feedSatiety))
  if (care === 'clean') pet.cleanliness = Math.min(100, pet.cleanliness + (payload?.cleanliness ?? cleanCleanliness))
}

/** The main pet as it is now. While it is switched off its time stands still. */
function currentPet(studentId: string): Pet | undefined {
  const pet = mainPetOf(studentId)
  if (pet) settle(pet)
  if (!pet || !isPetEnabled(studentId) || petConfig().autoCare?.enabled === false) return pet
  const { autoFeed, autoClean } = derivePetPerkEffects(attributesOf(pet))
  const needs = { feed: autoFeed && pet.satiety < NEEDY_BELOW, clean: autoClean && pet.cleanliness < NEEDY_BELOW }
  for (const care of ['feed', 'clean'] as const) {
    const row = needs[care] && pet.selfCaredOn[care] !== today() && goodsOf(studentId)[GROUPS[care]][0]
    if (!row) continue
    pet.selfCaredOn[care] = today()
    useUp(studentId, pet, care, row.item)
  }
  return pet
}

afterAttempt(({ studentId, result }) => {
  const home = petHomeOf(studentId)
  const pet = result.isPerfect && isPetEnabled(studentId) && currentPet(studentId)
  if (!pet) return
  home.luck += expChanceOf(pet)
  if (home.luck < 1) return
  home.luck -= 1
  pet.exp += EXP_OF_A_PERFECT_ANSWER
  const { level, exp, maxed = false, pendingLevels } = petRecordOf(pet)
  result.petExp = { granted: true, delta: EXP_OF_A_PERFECT_ANSWER, level, exp, maxed, canLevelUp: !!pendingLevels }
})

answer<typeof petApi.state>('GET /students/:id/pet', ({ pupil }) => {
  const main = currentPet(pupil._id)
  const { pets, house } = petHomeOf(pupil._id)
  return {
    enabled: isPetEnabled(pupil._id),
    hasPet: Boolean(main),
    pet: main ? petRecordOf(main) : null,
    pets: pets.map(({ speciesId, name, level }) => {
      const { name: speciesName, icon } = speciesOf(speciesId)
      return { speciesId, name, speciesName, icon, level, isMain: speciesId === main?.speciesId }
    }),
    house,
  }
})

for (const care of ['feed', 'clean', 'play'] as const) {
  answer<(typeof petApi)[Care], WithItem>(`POST /students/:id/pet/${care}`, ({ pupil, body }) => {
    const pet = requirePet(pupil._id)
    const item = ownedItem(pupil._id, body.itemId, GROUPS[care])
    const { playCapPerDay, playIntimacy } = petConfig().interact
    const wait = Math.ceil(secondsLeft(pet, care) / 60)
    if (wait > 0) throw badRequest(`让它歇一歇，${wait} 分钟后再来`)
    if (care === 'play' && playsToday(pet) >= playCapPerDay) throw badRequest('今天玩得够多啦，明天再来')
    useUp(pupil._id, pet, care, item)
    const gain = care === 'play' ? (item.payload?.intimacy ?? playIntimacy) : INTIMACY_OF_CARE
    befriend(pet, gain * derivePetPerkEffects(attributesOf(pet)).intimacyScale)
    pet.caredAt[care] = Date.now()
    if (care === 'play') pet.playedAt.push(now())
    const { satiety, cleanliness, intimacy } = petRecordOf(pet)
    return { satiety, cleanliness, intimacy }
  })
}

answer<typeof petApi.levelUp, WithItem>('POST /students/:id/pet/levelup', ({ pupil, body }) => {
  const pet = requirePet(pupil._id)
  const candy = ownedItem(pupil._id, body.itemId, 'candies')
  const { stage } = pet
  const { pendingLevels = 0 } = petRecordOf(pet)
  if (pendingLevels === 0) throw badRequest('经验还没攒够，先去答题吧')
  takeItem(pupil._id, candy.itemId)
  pet.level += 1
  pet.freeAttrPoints += 1
  growUp(pet)
  return { evolved: pet.stage !== stage, itemName: candy.name, level: pet.level, pendingLevels: pendingLevels - 1 }
})

/** The backpack marks what the main pet wears. */
function markWorn(studentId: string): void {
  const { outfit, accessories } = requirePet(studentId)
  const goods = goodsOf(studentId)
  for (const { itemId } of [...goods.outfits, ...goods.accessories])
    findStock(studentId, itemId)!.equipped = itemId === outfit || accessories.includes(itemId)
}

answer<typeof petApi.dress, WithItem & { equipped?: boolean }>('POST /students/:id/pet/dress', ({ pupil, body }) => {
  const pet = requirePet(pupil._id)
  const { itemId, type, payload } = ownedItem(pupil._id, body.itemId, 'outfits', 'accessories')
  if (type === 'pet_outfit') {
    if (body.equipped || pet.outfit === itemId) pet.outfit = body.equipped ? itemId : null
  } else {
    const rivals = goodsOf(pupil._id).accessories.filter(({ item }) => item.payload?.slot === payload?.slot)
    const takenOff = body.equipped ? rivals.map((row) => row.itemId) : [itemId]
    pet.accessories = pet.accessories.filter((worn) => !takenOff.includes(worn)).concat(body.equipped ? itemId : [])
  }
  markWorn(pupil._id)
})

answer<typeof petApi.allocateAttribute, { key?: PetAttribute; points?: number }>(
  'POST /students/:id/pet/attributes/allocate',
  { points: 'number' },
  ({ pupil, body: { key, points = 1 } }) => {
    const pet = requirePet(pupil._id)
    if (!isOneOf(PET_ATTRIBUTES, key)) throw notFound('属性')
    if (!(Number.isInteger(points) && points > 0 && points <= pet.freeAttrPoints)) throw badRequest('自由属性点不够')
    if (attributesOf(pet)[key] + points > PET_ATTRIBUTE_MAX) throw badRequest('这一项已经满了')
    pet.placed[key] += points
    pet.freeAttrPoints -= points
  },
)

answer<typeof petApi.rename, { name?: string }>('PUT /students/:id/pet/name', { name: 'text' }, ({ pupil, body }) => {
  const name = body.name?.trim()
  if (!name || name.length > PET_NAME_MAX_LENGTH) throw badRequest(`名字要有 1 到 ${PET_NAME_MAX_LENGTH} 个字`)
  requirePet(pupil._id).name = name
})

answer<typeof petApi.setMain, { speciesId?: string }>('POST /students/:id/pet/main', ({ pupil, body }) => {
  requirePet(pupil._id)
  const home = petHomeOf(pupil._id)
  const pet = home.pets.find(({ speciesId }) => speciesId === body.speciesId)
  if (!pet) throw notFound('宠物')
  home.main = pet.speciesId
  // Only the main pet gets hungry.
  pet.settledAt = Date.now()
  markWorn(pupil._id)
})

answer<typeof petApi.setHouseTheme, WithItem>('PUT /students/:id/pet/house/theme', ({ pupil, body }) => {
  requirePetsOn(pupil._id)
  const item = body.itemId ? ownedItem(pupil._id, body.itemId, 'houses') : null
  petHomeOf(pupil._id).house.themeId = item?.payload?.themeId ?? ''
  for (const { itemId } of goodsOf(pupil._id).houses) findStock(pupil._id, itemId)!.equipped = itemId === item?.itemId
})

answer<typeof petApi.toggleHouseFurniture, WithItem & { placed?: boolean }>(
  'PUT /students/:id/pet/house/furniture',
  ({ pupil, body }) => {
    requirePetsOn(pupil._id)
    const { itemId } = ownedItem(pupil._id, body.itemId, 'furniture')
    const { house } = petHomeOf(pupil._id)
    house.furniture = house.furniture.filter((placed) => placed !== itemId).concat(body.placed ? itemId : [])
    findStock(pupil._id, itemId)!.equipped = body.placed === true
  },
)

answer.parent<typeof petApi.childPet>('GET /pet/children/:id', ({ pupil }) => {
  const pet = currentPet(pupil._id)
  return {
    petEnabled: pupil.petEnabled !== false,
    globalEnabled: switches().pets,
    hasPet: Boolean(pet),
    pet: pet ? petRecordOf(pet) : null,
  }
})

answer.parent<typeof petApi.setChildEnabled, { enabled?: boolean }>(
  'PUT /pet/children/:id/enabled',
  { enabled: 'flag' },
  ({ pupil, body }) => {
    currentPet(pupil._id)
    pupil.petEnabled = body.enabled === true
  },
)

answer<typeof petApi.chatHistory>(
  'GET /students/:id/pet/chat',
  ({ pupil, query }) => findThread(pupil._id, query.threadId)?.messages ?? [],
)

answer<typeof petApi.chatThreads>('GET /students/:id/pet/chat/threads', ({ pupil }) =>
  threadsOf(pupil._id).map(({ threadId, at, messages }) => ({
    threadId,
    at,
    title: messages[0].content.slice(0, 20),
    count: messages.length,
  })),
)

answer<typeof petApi.chatStream, Partial<PetChatRequest>>(
  'POST /students/:id/pet/chat/stream',
  { message: 'text' },
  ({ pupil, body }) => {
    const { tone } = derivePetPerkEffects(attributesOf(requirePet(pupil._id)))
    // No debt keeps a child in trouble from being heard.
    if (!careInChat(pupil._id, body)) requireCredits(pupil)
    return chatWith(pupil._id, tone, body)
  },
)
