import type { AdminPetGift, petAdminApi as api, PetConfig, PetSpecies } from '#api/petAdminApi.ts'
import { pupils } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { isPrize } from '#model/purse/gifts.ts'
import { findItem, shopItems } from '#model/purse/inventory.ts'
import { allSpecies, petLibrary } from '#model/purse/petContent.ts'
import { mainPetOf, petConfig, petGiftDraws, petGifts, settle } from '#model/purse/pets.ts'
import { giftDraftProblem, giftToDraft } from '#page/console/pets/giftDraft.ts'
import { petConfigToForm, petFormProblem } from '#page/console/pets/petConfigForm.ts'
import { PET_SPECIES_ID_PATTERN } from '#page/pets/petContentRules.ts'
import { seedShopItems } from '#seed/shopItems.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { sharesOf, sumOf } from '#server/sums.ts'
import { upsert } from '#server/upsert.ts'

answer<typeof api.getConfig>('GET /admin/pet/config', () => ({ ...petConfig(), enabled: switches().pets }))

answer<typeof api.patchConfig, PetConfig>(
  'PUT /admin/pet/config',
  {
    enabled: 'flag',
    decay: {
      satietyPerHour: 'number',
      cleanlinessPerHour: 'number',
      nightQuietEnabled: 'flag',
      nightStartHour: 'number',
      nightEndHour: 'number',
      nightFactor: 'number',
    },
    cooldown: { feed: 'number', clean: 'number', play: 'number' },
    interact: { feedSatiety: 'number', cleanCleanliness: 'number', playIntimacy: 'number', playCapPerDay: 'number' },
    attribute: { levelWeight: 'flag' },
    unlock: { firstSkill: 'flag', evolutionByAttribute: 'flag' },
    gift: { enabled: 'flag', threshold: 'number' },
    exp: { perfectChanceMax: 'number' },
    autoCare: { enabled: 'flag' },
  },
  ({ body }) => {
    const problem = petFormProblem(petConfigToForm(body))
    if (problem) throw badRequest(problem)
    // The time until now passes by the rules that held until now.
    for (const { _id } of pupils()) {
      const pet = mainPetOf(_id)
      if (pet) settle(pet)
    }
    Object.assign(petConfig(), body)
    switches().pets = body.enabled !== false
  },
)

answer<typeof api.listSpecies>('GET /admin/pet/species', allSpecies)

answer<typeof api.speciesOptions>('GET /admin/pet/species-options', () =>
  allSpecies().map(({ speciesId, name, status, origin }) => ({ speciesId, name, status, source: origin })),
)

answer<typeof api.upsertSpecies, Partial<PetSpecies>>(
  'PUT /admin/pet/species/:speciesId',
  { name: 'text' },
  ({ params, body }) => {
    const { speciesId } = params
    if (!PET_SPECIES_ID_PATTERN.test(speciesId) || !body.name?.trim()) throw badRequest('品种的 ID 或名称不合法')
    const isSame = (other: { speciesId: string }) => other.speciesId === speciesId
    const blank = { ...allSpecies()[0], icon: '🐾', tag: '', desc: '', isFirstGift: false, svgSource: undefined }
    const before = allSpecies().find(isSame) ?? { ...blank, status: 'active' as const }
    upsert(petLibrary().species, { ...before, ...body, speciesId }, isSame)
  },
)

answer<typeof api.seed>('POST /admin/pet/seed', () => {
  const lacking = seedShopItems().filter(({ type, itemId }) => type.startsWith('pet_') && !findItem(itemId))
  shopItems().push(...lacking)
  return { created: lacking.length }
})

answer<typeof api.listGifts>('GET /admin/pet/gifts', () => {
  const weightOf = ({ status, weight }: AdminPetGift) => (status === 'active' ? weight : 0)
  const weights = petGifts().map(weightOf)
  const percents = sharesOf(weights, 1)
  const gifts = petGifts().map((gift, at) => ({
    ...gift,
    percent: percents[at],
    item: gift.kind === 'item' ? findItem(gift.itemId) : undefined,
  }))
  return { gifts: gifts.sort((one, other) => one.sortOrder - other.sortOrder), totalWeight: sumOf(weights, Number) }
})

answer<typeof api.upsertGift, AdminPetGift>(
  'PUT /admin/pet/gifts/:giftId',
  { 'name!': 'text', weight: 'number', sortOrder: 'number' },
  ({ params: { giftId }, body }) => {
    const gift = { ...body, giftId }
    const problem = giftDraftProblem(giftToDraft(gift))
    if (problem) throw badRequest(problem)
    // What has left the shop can still be switched off.
    if (gift.status === 'active' && gift.kind === 'item' && !isPrize(findItem(gift.itemId)))
      throw badRequest('礼物须是商城里的商品，捐赠类除外')
    upsert(petGifts(), gift, (other) => other.giftId === giftId)
  },
)

answer<typeof api.listGiftDraws>('GET /admin/pet/gifts/draws', ({ query: { studentId } }) =>
  petGiftDraws()
    .filter((draw) => !studentId || draw.studentId === studentId)
    .slice(-50)
    .reverse(),
)
