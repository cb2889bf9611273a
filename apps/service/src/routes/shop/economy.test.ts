import { expect, test } from 'vitest'
import type { BadgeTiersOverview, GrantedGift, RewardRulesOverview } from '#api/currencyAdminApi.ts'
import type { Skill, StudentSkillList } from '#api/skillsApi.ts'
import type { BadgeRecord, InventoryRow, Outcome, QuestRecord, ShopItem } from '#api/walletApi.ts'
import { SKILL_EFFECT_DEFS } from '#domain/skills.ts'
import { findItem } from '#model/purse/inventory.ts'
import { serviceForTests } from '#server/testing.ts'

const { operator, pupil, designer, nobody, service } = await serviceForTests()
const [CURRENCY, PUPIL] = ['/admin/currency', '/students/s-xiaohe']

test('the daily quests have their factory sums, and what the first pays more is a rule of the operators', async () => {
  const { rows } = await operator.get<RewardRulesOverview>(`${CURRENCY}/rewards`)
  const daily = rows.filter(({ key }) => key.startsWith('quest.daily'))
  expect(daily.map(({ key, defaultRule, changed }) => [key, defaultRule, changed])).toEqual([
    ['quest.daily_correct_10', { kind: 'flat', amount: 15 }, true],
    ['quest.daily_answer_20', { kind: 'flat', amount: 15 }, false],
    ['quest.daily_savings_1', { kind: 'flat', amount: 10 }, false],
  ])
})

test('a rule reaches the pupil, and tiers and badge slots are one thing with one limit', async () => {
  await operator.put(`${CURRENCY}/rewards`, { overrides: { 'quest.daily_correct_10': { kind: 'flat', amount: 77 } } })
  expect(await pupil.get<QuestRecord[]>(`${PUPIL}/quests`)).toContainEqual(expect.objectContaining({ reward: 77 }))

  const issued = async () => (await operator.get<BadgeTiersOverview>(`${CURRENCY}/badges`)).summary.totalIssued
  const before = await issued()
  const { defs } = await operator.get<BadgeTiersOverview>(`${CURRENCY}/badges`)
  expect(defs.filter(({ unlockedCount, issuedCount }) => unlockedCount !== issuedCount)).toEqual([])
  await expect(operator.put(`${CURRENCY}/badges/tiers`, { medium: 1, easy: 501 })).rejects.toThrow('单笔上限 500')
  await operator.put(`${CURRENCY}/badges/tiers`, { easy: 0, hard: 120 })
  const { rows } = await operator.get<RewardRulesOverview>(`${CURRENCY}/rewards`)
  expect(rows.filter(({ changed }) => changed).map(({ key }) => key)).toEqual(['quest.daily_correct_10', 'badge.easy'])
  expect(await issued()).toBe(before)
  // What a pupil has won keeps the beans that it paid.
  const won = (await pupil.get<BadgeRecord[]>(`${PUPIL}/badges`)).filter(({ unlocked }) => unlocked)
  expect(won.find(({ difficulty }) => difficulty === 'easy')).toMatchObject({ reward: 30 })
})

test('what is owned or waiting is skipped, and a revoked prize frees its place', async () => {
  const grant = (itemId: string) => operator.post(`${CURRENCY}/gift`, { itemId, studentIds: ['s-xiaohe'], qty: 1 })
  expect(await grant('i_skin_forest')).toMatchObject({ sent: 0, skipped: [{ reason: '已拥有该物品' }] })
  expect([await grant('i_frame_mint'), await grant('i_frame_mint')]).toMatchObject([{ sent: 1 }, { sent: 0 }])
  const [{ giftId }] = await operator.get<GrantedGift[]>(`${CURRENCY}/gift`)
  const revoke = async () => (await operator.post<Outcome>(`${CURRENCY}/gift/${giftId}/revoke`)).ok
  expect([await revoke(), await revoke()]).toEqual([true, false])
  expect(await grant('i_frame_mint')).toMatchObject({ sent: 1 })
  // A planted seed has left the backpack, and there is no place for another one.
  await nobody.put('/_control/pupils/s-xiaohe', { englishTreeUnlocked: true })
  expect(await grant('i_english_tree_seed')).toMatchObject({ sent: 0 })
})

test('a pupil who is gone by now is skipped, and the others get their prize, which the record finds by each filter', async () => {
  const wanted = { itemId: 'i_frame_royal', studentIds: ['s-gone', 's-xiaomiao'], qty: 1 }
  const answer = await operator.post(`${CURRENCY}/gift`, wanted)
  expect(answer).toEqual({ sent: 1, skipped: [{ name: '已删除的学生', reason: '没有可用的登录账号' }] })
  const find = async (query: string) => (await operator.get<GrantedGift[]>(`${CURRENCY}/gift?${query}`)).length
  const found = ['studentId=s-xiaomiao', 'itemId=i_frame_royal', 'itemId=i_frame_royal&status=claimed'].map(find)
  expect(await Promise.all(found)).toEqual([1, 1, 0])
})

test('an item that a pupil has, was promised or saves for is taken off sale instead of deleted', async () => {
  const items = () => operator.get<ShopItem[]>(`${CURRENCY}/shop/items`)
  await operator.post(`${CURRENCY}/gift`, { itemId: 'i_frame_sakura', studentIds: ['s-xiaohe'], qty: 1 })
  await pupil.put(`${PUPIL}/wallet/savings/goal`, { targetItemId: 'i_frame_ocean' })
  for (const itemId of ['i_skin_forest', 'i_frame_sakura', 'i_frame_ocean', 'i_effect_water-drop'])
    await operator.del(`${CURRENCY}/shop/items/${itemId}`)
  const left = (await items()).filter(({ itemId }) => /i_skin_forest|frame_(sakura|ocean)|water-drop/.test(itemId))
  expect(left.map(({ itemId, status }) => [itemId, status])).toEqual([
    ['i_skin_forest', 'off'],
    ['i_frame_sakura', 'off'],
    ['i_frame_ocean', 'off'],
  ])
})

test.each([
  ['skin', 'payload 缺少 skinId', {}, { skinId: 'forest' }],
  ['consumable', 'payload 缺少 effect', {}, { effect: 'credit_pack', credits: 5 }],
  ['consumable', 'payload 缺少 credits', { effect: 'credit_pack' }, { effect: 'english_tree_seed' }],
  ['menu_effect', 'payload 的 effectId 没有「water-drop」', { effectId: 'water-drop' }, { effectId: 'top-mega' }],
  ['pet_supply', 'payload 缺少 effect', { cleanliness: 9 }, { effect: 'clean' }],
])('no %s is sold that does nothing: %s', async (type, reason, useless, payload) => {
  const item = { type, name: '新货', price: 1, status: 'on' }
  const create = (payload: object) => operator.post(`${CURRENCY}/shop/items`, { ...item, payload })
  await expect(create(useless)).rejects.toThrow(reason)
  await create(payload)
  const added = (await operator.get<ShopItem[]>(`${CURRENCY}/shop/items`)).at(-1)!
  await expect(operator.put(`${CURRENCY}/shop/items/${added.itemId}`, { payload: useless })).rejects.toThrow(reason)
})

test.each([
  ['i_hat', { gearKey: 'beanie' }, 'payload 缺少 slot'],
  ['i_hat', { gearKey: 'beanie', slot: 'head' }, 'slot 没有「head」'],
  ['i_house', { themeId: 'h_moon' }, 'themeId 没有「h_moon」'],
  ['i_feast', { satiety: -60 }, 'satiety 要大于 0'],
  ['i_petfood_apple', { speciesId: 'sp_tuantu' }, '不能换成别的类型'],
  ['i_petfood_apple', { satiety: 9 }, '价格需为非负整数', -9],
])('designers put nothing on sale that does nothing or harm: %s %j', async (itemId, payload, reason, price = 9) => {
  const path = `/designer/pet/shop-items/${itemId}`
  await expect(designer.put(path, { name: '新货', price, status: 'on', payload })).rejects.toThrow(reason)
})

test('designers see the goods of the types that they ask for', async () => {
  const typesOf = async (query = '') => {
    const { items } = await designer.get<{ items: ShopItem[] }>(`/designer/pet/shop-items${query}`)
    return new Set(items.map(({ type }) => type))
  }
  expect(await typesOf('?types=pet_house%2Cpet_food')).toEqual(new Set(['pet_house', 'pet_food']))
  expect((await typesOf()).size).toBeGreaterThan(2)
})

test('harmful goods that are on sale already can be taken off it, and stay off', async () => {
  service.inWorld(() => Object.assign(findItem('i_petfood_apple')!.payload!, { satiety: -60 }))
  const turn = (status: string) => operator.put(`${CURRENCY}/shop/items/i_petfood_apple`, { status })
  await turn('off')
  await expect(turn('on')).rejects.toThrow('satiety 要大于 0')
})

test('what designers withdraw leaves the shop, and those who have it keep it', async () => {
  const save = (id: string, status: string) =>
    designer.put(`/designer/pet/house/furniture/${id}`, { name: '秋千', emoji: '🪢', x: 50, y: 90, status })
  const payload = { furnitureId: 'f_swing' }
  const onSale = async () =>
    (await pupil.get<ShopItem[]>(`${PUPIL}/shop/items`)).flatMap(({ payload }) => payload?.furnitureId ?? [])
  const sent = async () => {
    const { furniture } = await pupil.get<{ furniture: { furnitureId: string }[] }>('/content/pet-house')
    return furniture.map(({ furnitureId }) => furnitureId)
  }
  await save('f_swing', 'active')
  await designer.put('/designer/pet/shop-items/i_swing', { name: '秋千', price: 9, status: 'on', payload })
  expect(await onSale()).toContain('f_swing')
  await save('f_swing', 'disabled')
  // Only its change is withdrawn: the built-in desk is there again.
  await save('f_desk', 'disabled')
  expect(await sent()).toEqual(['f_swing'])
  expect(await onSale()).not.toContain('f_swing')
  expect(await onSale()).toContain('f_desk')
})

test('a voucher pays what it was given with, and the backpack shows what the next one pays', async () => {
  const sellFor = (credits: number) =>
    operator.put('/admin/payments/config', { packages: [{ id: 'p50', priceYuan: 50, credits }] })
  const claimOne = async () => {
    await operator.post(`${CURRENCY}/shop/items/seed-packs`)
    await operator.post(`${CURRENCY}/gift`, { itemId: 'i_voucher_p50', studentIds: ['s-xiaohe'], qty: 1 })
    const [{ giftId }] = await operator.get<GrantedGift[]>(`${CURRENCY}/gift`)
    await pupil.post(`${PUPIL}/gifts/${giftId}/claim`)
  }
  const paid: (number | undefined)[] = []
  for (const credits of [500, 300]) {
    await sellFor(credits)
    await claimOne()
  }
  for (const _ of [1, 2]) {
    const rows = await pupil.get<InventoryRow[]>(`${PUPIL}/inventory`)
    paid.push(rows.find(({ itemId }) => itemId === 'i_voucher_p50')?.item?.payload?.credits)
    paid.push((await pupil.post<{ credits: number }>(`${PUPIL}/inventory/i_voucher_p50/use`)).credits)
  }
  expect(paid).toEqual([500, 500, 300, 300])
})

test('an owned skill is disabled instead of deleted, and an uploaded picture is served', async () => {
  const { items } = await pupil.get<StudentSkillList>(`${PUPIL}/skills`)
  const [owned, free] = [true, false].map((wanted) => items.find(({ owned }) => owned === wanted)!.skill.id)
  await expect(pupil.del(`/skills/${free}`)).rejects.toThrow('403')
  for (const id of [owned, free]) await operator.del(`/skills/${id}`)
  await operator.put(`/skills/${owned}`, { icon: 'data:image/png;base64,cA==' })
  const left = (await operator.get<Skill[]>('/skills?status=all')).filter(({ id }) => id === owned || id === free)
  expect(left).toMatchObject([{ id: owned, status: 'disabled' }])
  expect(await (await nobody.send('GET', left[0].iconUrl!)).text()).toBe('p')
})

test('a skill keeps to the limits of its form, whoever sends it', async () => {
  const [{ id }] = await operator.get<Skill[]>('/skills')
  for (const wrong of [
    { difficulty: 9 },
    { levelProbabilities: [2] },
    { levelProbabilities: Array(10).fill(2) },
    { abilityComposition: [{ dimension: '逻辑推理', weight: 3 }] },
    { attributeCodes: SKILL_EFFECT_DEFS.slice(0, 6).map(({ code }) => code) },
  ]) {
    await expect(operator.put(`/skills/${id}`, wrong)).rejects.toThrow('400')
  }
  await operator.put(`/skills/${id}`, { difficulty: 2 })
})
