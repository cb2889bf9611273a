import { expect, test } from 'vitest'
import type { DesignerSpeciesRecord } from '#api/designerPetApi.ts'
import type { PetConfig } from '#api/petAdminApi.ts'
import type { PetChatRecord, PetState } from '#api/petApi.ts'
import { addItem, findItem } from '#model/purse/inventory.ts'
import { mainPetOf, type Pet, petHomeOf, welcomeFirstPet } from '#model/purse/pets.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { PET_CONFIG_DEFAULTS } from '#page/pets/petDefaults.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const PET = '/students/s-xiaohe/pet'
const petNow = async () => (await as.pupil.get<PetState>(PET)).pet!
const set = (part: Partial<PetConfig> = {}) => as.operator.put('/admin/pet/config', { ...PET_CONFIG_DEFAULTS, ...part })
const letBe = (fields: Partial<Pet>) => inWorld(() => void Object.assign(mainPetOf('s-xiaohe')!, fields))
const HOUR = 3_600_000

/** A pupil without skills, so that the figures are plain. */
const NEWCOMER = 's-xiaomiao'
const nothing = { wisdom: 0, express: 0, practice: 0, vitality: 0, inspire: 0 }
inWorld(() => welcomeFirstPet(NEWCOMER))

test('skills make the pet stronger by difficulty and level, and placed points come on top', async () => {
  const attributes = async () => (await as.newcomer.get<PetState>(`/students/${NEWCOMER}/pet`)).pet!.attributes
  expect(await attributes()).toEqual(nothing)
  // 数据侦探 is a skill of reckoning, at 2.1.
  inWorld(() => {
    const { result } = recordAttempt({ studentId: NEWCOMER, questionId: 'q-math-books', answer: '1' })
    result.skillEvents = { gained: [{ skillId: 'skill-6', name: '', level: 3 }] }
    mainPetOf(NEWCOMER)!.freeAttrPoints = 1
  })
  expect(await attributes()).toEqual({ ...nothing, practice: 6 })
  await as.newcomer.post(`/students/${NEWCOMER}/pet/attributes/allocate`, { key: 'practice' })
  expect(await attributes()).toEqual({ ...nothing, practice: 7 })
  await set({ attribute: { levelWeight: false } })
  expect(await attributes()).toEqual({ ...nothing, practice: 3 })
  await set()
})

test.each<
  [what: string, conds: DesignerSpeciesRecord['stageChain'][number]['cond'][], byAttribute: boolean, stage: string]
>([
  ['without conditions holds the pet where it is', [undefined, { minLevel: 1 }], true, 'juvenile'],
  [
    'that is met is reached, up to one that is not',
    [{ minLevel: 2, minIntimacy: 90 }, { minLevel: 99 }],
    true,
    'adult',
  ],
  ['that wants more intimacy than there can be is reached when it is full', [{ minIntimacy: 500 }], true, 'adult'],
  ['by attributes is ignored while that is off', [{ minAttrPeak: 1 }], false, 'juvenile'],
  ['by attributes is reached while that is on', [{ minAttrPeak: 1 }], true, 'adult'],
])('a stage %s', async (_, conds, evolutionByAttribute, stage) => {
  await set({ unlock: { firstSkill: true, evolutionByAttribute } })
  const { items } = await as.designer.get<{ items: DesignerSpeciesRecord[] }>('/designer/pet/species')
  const stageChain = ['juvenile', 'adult', 'rare'].slice(0, conds.length + 1).map((name, place) => {
    return { stage: name, cond: conds[place - 1] }
  })
  await as.designer.put('/designer/pet/species/sp_xuezi', { ...items[0], stageChain })
  letBe({ stage: 'juvenile', intimacy: 100 })
  expect((await petNow()).stage).toBe(stage)
  // The gift takes the intimacy, not the years.
  await as.pupil.post(`${PET}/gift/draw`, {})
  expect((await petNow()).stage).toBe(stage)
})

test('a pet that is switched off or rests stands still, whatever operators save', async () => {
  const [main, resting] = inWorld(() => petHomeOf('s-xiaohe').pets)
  const yesterday = { satiety: 80, settledAt: Date.now() - 5 * HOUR }
  inWorld(() => [main, resting].map((pet) => Object.assign(pet, yesterday)))
  await as.parent.put('/pet/children/s-xiaohe/enabled', { enabled: false })
  const asleep = (await petNow()).satiety
  letBe({ settledAt: yesterday.settledAt })
  await set()
  expect((await petNow()).satiety).toBe(asleep)
  const refused = await Promise.all([
    as.pupil.send('PUT', `${PET}/house/theme`, { itemId: 'i_house_forest' }),
    as.pupil.send('PUT', `${PET}/house/furniture`, { itemId: 'i_furn_plant', placed: true }),
  ])
  expect(refused.map(({ status }) => status)).toEqual([403, 403])
  // The shop may still be open from before.
  const order = await as.pupil.post('/students/s-xiaohe/shop/orders', { itemId: 'i_petfood_apple' })
  expect(order).toMatchObject({ ok: false })
  await as.parent.put('/pet/children/s-xiaohe/enabled', { enabled: true })
  expect((await petNow()).satiety).toBe(asleep)
  expect(resting.satiety).toBe(80)
})

test('a hungry pet helps itself once a day', async () => {
  inWorld(() => addItem('s-xiaohe', findItem('i_petfood_apple')!, 5))
  const meals = []
  letBe({ placed: { ...nothing, vitality: 40 } })
  for (const _ of [1, 2]) {
    letBe({ satiety: 10 })
    meals.push((await petNow()).satiety)
  }
  expect(meals).toEqual([35, 10])
})

test('a pet that expresses itself well is livelier, and adds something from 70 on', async () => {
  const replies: string[] = []
  for (const express of [39, 40, 70]) {
    inWorld(() => Object.assign(mainPetOf(NEWCOMER)!, { placed: { ...nothing, express } }))
    const stream = await as.newcomer.send('POST', `/students/${NEWCOMER}/pet/chat/stream`, { message: '你好' })
    await stream.text()
    const messages = await as.newcomer.get<PetChatRecord[]>(`/students/${NEWCOMER}/pet/chat`)
    replies.push(messages.at(-1)!.content)
  }
  const [plain, lively, chatty] = replies
  expect(lively).not.toBe(plain)
  expect(chatty.startsWith(lively)).toBe(true)
  expect(chatty.length).toBeGreaterThan(lively.length)
})

test('the first skill brings the first gift, or another species while that one is disabled', async () => {
  const [first] = (await as.operator.get<{ speciesId: string; name: string }[]>('/admin/pet/species')) ?? []
  await as.operator.put(`/admin/pet/species/${first.speciesId}`, { name: first.name, status: 'disabled' })
  const given = inWorld(() => {
    welcomeFirstPet('s-dahe')
    return mainPetOf('s-dahe')?.speciesId
  })
  expect(given).toMatch(/^sp_/)
  expect(given).not.toBe(first.speciesId)
})

test('the pool gives what the shop has, and no donations; a gift whose item is gone can still be switched off', async () => {
  const save = (itemId: string, status = 'active') => {
    const gift = { name: '礼物', icon: '🎁', kind: 'item', itemId, qty: 1, weight: 9, sortOrder: 9, status }
    return as.operator.put('/admin/pet/gifts/pg_new', gift)
  }
  for (const itemId of ['i_donation', 'i_nowhere']) await expect(save(itemId)).rejects.toThrow('400')
  await save('i_petfood_apple')
  await save('i_nowhere', 'disabled')
})
