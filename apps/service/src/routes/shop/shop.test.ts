import { expect, test } from 'vitest'
import type { LeaderboardView } from '#api/leaderboardApi.ts'
import type { PetState } from '#api/petApi.ts'
import type { InventoryRow, Outcome, QuestRecord, ShopItem, Wallet } from '#api/walletApi.ts'
import { SHOP_ITEM_TYPES } from '#domain/shopItems.ts'
import { creditBalanceOf } from '#model/family/credits.ts'
import { addPupil, findPupil } from '#model/family/pupils.ts'
import { addSiblings } from '#model/history/siblings.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { equipmentOf, ownedSkillsOf, skillBonusOf } from '#model/practice/skills.ts'
import { awardBeans, beanLinesOf, bookBeans, currency, earnBeans, payBeans, walletOf } from '#model/purse/beans.ts'
import { grantReward } from '#model/purse/feedback.ts'
import { giftsOf, grantGift } from '#model/purse/gifts.ts'
import { findItem } from '#model/purse/inventory.ts'
import { purchase, setGoal } from '#model/purse/shop.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { rewardBadges } from '#model/work/goals/badges.ts'
import { claimQuest, questsOf } from '#model/work/goals/quests.ts'
import { countTowardsGoals, goalsOf } from '#model/work/goals/trainingGoals.ts'
import { onDay } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const get = <T>(path: string) => as.pupil.get<T>(`/students/s-xiaohe/${path}`)
const post = (path: string, body = {}) => as.pupil.post<Outcome>(`/students/s-xiaohe/${path}`, body)
const balance = async () => (await get<Wallet>('wallet')).balance

test('the shelf has every type; what is owned or too dear is refused and costs nothing', async () => {
  expect(new Set((await get<ShopItem[]>('shop/items')).map(({ type }) => type))).toEqual(new Set(SHOP_ITEM_TYPES))
  const before = await balance()
  inWorld(() => Object.assign(findItem('i_skin_ink')!, { price: before + 1 }))
  const paid = []
  for (const itemId of ['i_frame_ring', 'i_frame_ring', 'i_skin_ink'])
    paid.push((await post('shop/orders', { itemId })).ok)
  expect([paid, await balance()]).toEqual([[true, false, false], before - 40])
})

test('a pupil without pets is sold nothing for one', async () => {
  const letHavePets = (petEnabled: boolean) => inWorld(() => Object.assign(findPupil('s-xiaohe'), { petEnabled }))
  letHavePets(false)
  expect((await get<ShopItem[]>('shop/items')).filter(({ type }) => type.startsWith('pet_'))).toEqual([])
  letHavePets(true)
})

test('a goal settles at the price of its day and gives back the rest', async () => {
  const before = await get<Wallet>('wallet')
  await as.pupil.put('/students/s-xiaohe/wallet/savings/goal', { targetItemId: 'i_avatar_owl' })
  inWorld(() => Object.assign(findItem('i_avatar_owl')!, { price: 999 }))
  expect((await post('wallet/savings/redeem')).ok).toBe(false)
  await post('wallet/savings/deposit', { amount: 100 })
  expect((await post('wallet/savings/redeem')).ok).toBe(true)
  expect(await get('wallet')).toEqual({ ...before, balance: before.balance - 60 })
})

test('a prize arrives once, in the backpack or among the pets', async () => {
  const pack = inWorld(() => giftsOf('s-xiaohe')[0])
  const pet = inWorld(() => grantGift('s-xiaohe', { itemId: 'i_pet_dodo', qty: 1, snapshot: findItem('i_pet_dodo')! }))
  for (const { giftId } of [pack, pack, pet]) await post(`gifts/${giftId}/claim`)
  const prizes = (await get<InventoryRow[]>('inventory')).filter(({ itemId }) =>
    [pack.itemId, pet.itemId].includes(itemId),
  )
  expect(prizes).toMatchObject([{ itemId: pack.itemId, qty: 1 }])
  expect((await get<PetState>('pet')).pets?.map(({ speciesId }) => speciesId)).toContain('sp_dodo')

  const credits = inWorld(() => creditBalanceOf('t-family'))
  const used = [await post(`inventory/${pack.itemId}/use`), await post(`inventory/${pack.itemId}/use`)]
  expect(used.map(({ ok }) => ok)).toEqual([true, false])
  expect(inWorld(() => creditBalanceOf('t-family'))).toBeCloseTo(credits + 50)
})

test('what waits as a prize is not sold besides, whoever gave it; what can be had again is', () =>
  inWorld(() => {
    const { _id: id } = addPupil({ tenantId: 't-newcomer', name: '小秋', stage: 'primary', grade: 4 })
    bookBeans(id, 'gift', 2000, 'feedback_reward')
    const [pet, skin, cake] = ['i_pet_tuantu', 'i_skin_ocean', 'i_petfood_cake'].map((itemId) => findItem(itemId)!)
    grantGift(id, { itemId: 'first-topup:VL1', qty: 1, snapshot: pet })
    const [prize] = [skin, cake].map((snapshot) => grantGift(id, { itemId: snapshot.itemId, qty: 1, snapshot }))
    const buy = ({ itemId }: ShopItem) => purchase(id, itemId).ok
    expect([pet, skin, cake].map(buy)).toEqual([false, false, true])
    expect(setGoal(id, skin.itemId).ok).toBe(false)
    // Dearer than it was when the pupil agreed.
    expect(purchase(id, cake.itemId, cake.price - 1).ok).toBe(false)
    prize.status = 'revoked'
    expect([pet, skin].map(buy)).toEqual([false, true])
  }))

test('nobody pays for a pet that was there from the start', () =>
  inWorld(() => {
    findItem('i_pet_xingmi')!.status = 'on'
    expect(purchase('s-xiaohe', 'i_pet_xingmi').reason).toBe('你已经有这件商品了')
  }))

test('the third donation wins a badge, which pays once', async () => {
  const before = await balance()
  for (let turn = 0; turn < 4; turn++) await post('donations')
  expect(await balance()).toBe(before - 4 * 50 + 60)
})

test('what is bought from the shelf for donations is a donation, for quest and badge too', async () => {
  const path = '/students/s-xiaomiao'
  inWorld(() => bookBeans('s-xiaomiao', 'gift', 150, 'feedback_reward'))
  for (let turn = 0; turn < 3; turn++) await as.newcomer.post(`${path}/shop/orders`, { itemId: 'i_donation' })
  expect(await as.newcomer.get(`${path}/donations`)).toEqual({ donationValue: 3, donationCount: 3 })
  const quests = await as.newcomer.get<QuestRecord[]>(`${path}/quests`)
  expect(quests.find(({ questId }) => questId === 'weekly_donate_3')?.status).toBe('claimable')
  expect(inWorld(() => walletOf('s-xiaomiao').balance)).toBe(60)
})

test('a day’s spending cap holds for all ways to spend, and what was saved up can be dearer', async () => {
  const savings = (path: string, body = {}) => post(`wallet/savings/${path}`, body)
  const setGoal = () => as.pupil.put('/students/s-xiaohe/wallet/savings/goal', { targetItemId: 'i_skin_ink' })
  const price = 100
  inWorld(() => {
    Object.assign(findItem('i_skin_ink')!, { price })
    bookBeans('s-xiaohe', 'gift', 500, 'feedback_reward')
    const lines = beanLinesOf('s-xiaohe', onDay()).filter(({ type }) => type === 'spend' || type === 'refund')
    currency().dailySpendCap = price - sumOf(lines, ({ amount }) => amount)
  })
  await setGoal()
  expect(await savings('deposit', { amount: price })).toEqual({ ok: true })
  const before = await balance()
  const reason = '超过今天能花的糖豆上限了'
  for (const outcome of [
    await savings('deposit', { amount: 1 }),
    await post('donations'),
    await post('shop/orders', { itemId: 'i_donation' }),
  ])
    expect(outcome).toEqual({ ok: false, reason })
  expect(await balance()).toBe(before)

  // Taken back and put by again, it counts once.
  await savings('cancel')
  await setGoal()
  expect(await savings('deposit', { amount: price })).toEqual({ ok: true })
  expect(await savings('redeem')).toEqual({ ok: true })
  inWorld(() => Object.assign(currency(), { dailySpendCap: 0 }))
})

test('quests, badges, goals and gifts arrive on a day on which the cap is met', () =>
  inWorld(() => {
    const { _id: id, tenantId } = addPupil({ tenantId: 't-newcomer', name: '小满', stage: 'primary', grade: 4 })
    const cap = currency().dailyEarnCap
    expect([earnBeans(id, cap - 1, 'answer'), earnBeans(id, 5, 'answer')]).toEqual([cap - 1, 1])
    const gained = (win: () => void) => {
      const before = walletOf(id).balance
      win()
      return walletOf(id).balance - before
    }
    expect(payBeans(id, 1, 'savings').ok).toBe(true)
    for (let turn = 0; turn < 3; turn++) payBeans(id, 50, 'donation')
    goalsOf(id).day = [{ key: 'wordform-en', metric: 'groups', value: 1 }]
    expect([
      gained(() => claimQuest(id, 'daily_savings_1')),
      gained(() => rewardBadges(id)),
      gained(() => countTowardsGoals(id, 'wordform-en', { finished: 1 })),
      gained(() => grantReward({ status: 'open' }, { amount: 10, sugarBeans: 7 }, { tenantId, studentId: id }, '反馈')),
      gained(() => earnBeans(id, 5, 'answer')),
    ]).toEqual([10, 60, 10, 7, 0])
  }))

test('a quest for answers counts mistakes, but no guesses', () =>
  inWorld(() => {
    const { _id: studentId } = addPupil({ tenantId: 't-newcomer', name: '小夏', stage: 'junior', grade: 9 })
    const progressAfter = ([answer, durationMs]: [string, number]) => {
      recordAttempt({ studentId, questionId: 'q-math-books', answer, durationMs })
      return questsOf(studentId).find(({ questId }) => questId === 'daily_answer_20')!.progress
    }
    const { answer } = findQuestion('q-math-books')
    const given: [string, number][] = [
      ['1', 5000],
      ['1', 60_000],
      [answer, 1000],
      [answer, 8000],
    ]
    expect(given.map(progressAfter)).toEqual([0, 1, 1, 2])
  }))

test('an equipped skill raises what is earned', () =>
  inWorld(() => {
    const [{ skill, level }] = ownedSkillsOf('s-xiaohe')
    skill.attributeCodes = ['bean_pocket']
    equipmentOf('s-xiaohe').worn.push({ skillId: skill.id, at: '' })
    const raised = 2 + Math.ceil(level / 2)
    expect([earnBeans, awardBeans].map((pay) => pay('s-xiaohe', 2, 'answer'))).toEqual([raised, raised])

    // A share of small rewards is less than a bean each time, and comes together.
    skill.attributeCodes = ['bean_harvest']
    const { extraRatio } = skillBonusOf('s-xiaohe')
    expect(sumOf(Array(20).fill(2), (beans) => awardBeans('s-xiaohe', beans, 'answer'))).toBe(
      40 + Math.floor(40 * extraRatio),
    )

    // What the day's cap cuts uses up nothing: the bean that has come together is paid with the next reward.
    for (let sum = 40; Math.floor((sum + 1) * extraRatio) === Math.floor(sum * extraRatio); sum++)
      awardBeans('s-xiaohe', 1, 'answer')
    const { dailyEarnCap, todayEarned } = walletOf('s-xiaohe')
    bookBeans('s-xiaohe', 'earn', dailyEarnCap - todayEarned - 1, 'answer')
    expect([earnBeans, earnBeans, awardBeans].map((pay) => pay('s-xiaohe', 1, 'answer'))).toEqual([1, 0, 2])
  }))

test('the twins share a rank, too few answers give none, and a quest pays once', async () => {
  inWorld(addSiblings)
  const view = (query: string) => as.parent.get<LeaderboardView>(`/leaderboard?period=today&board=${query}`)
  const { rows, me } = await view('accuracy&studentId=s-dahe')
  const twins = rows.filter(({ value }) => value === 21 / 24)
  expect([twins.length, twins[0].rank]).toEqual([2, twins[1].rank])
  expect(me?.gapToPrev).toBeGreaterThan(0)
  expect(rows.map(({ name }) => name)).not.toContain('林小芽')
  expect((await view('beans')).rows).toHaveLength(5)

  const claim = () => as.parent.post<Outcome>('/students/s-dahe/quests/daily_correct_10/claim', {})
  expect([(await claim()).ok, (await claim()).ok]).toEqual([true, false])
})
