// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { PET_CONFIG_DEFAULTS } from '#pets/petDefaults.ts'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { type AdminPetGift, petAdminApi } from '#service/api/petAdminApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import {
  applyGiftPatch,
  blankGiftDraft,
  type GiftAutoFill,
  giftDraftProblem,
  giftDraftToBody,
  giftItemChoices,
  NO_AUTO_FILL,
  nextGiftId,
  type PetGiftDraft,
} from './giftDraft.ts'
import { PetAdminPage } from './PetAdminPage.tsx'
import { DEFAULT_FORM, petConfigToForm, petFormProblem, petFormToConfig } from './petConfigForm.ts'
import { completeSpecies } from './useSpeciesLibrary.ts'

const ITEMS = [
  { itemId: 'cake', name: '星星蛋糕', icon: '🍰', type: 'pet_food', price: 1 },
  { itemId: 'milk', name: '暖暖牛奶', icon: '🥛', type: 'pet_food', price: 1 },
]
const GIFT: AdminPetGift = {
  giftId: 'pg_gift1',
  name: '糖',
  icon: '🍬',
  weight: 1,
  status: 'active',
  sortOrder: 0,
  kind: 'beans',
  beans: 1,
}

test.each([
  [{ 'decay.nightFactor': '100', 'decay.nightStartHour': '23' }, null],
  [{ 'decay.nightFactor': '100.5' }, '「夜间消耗倍率」不能超过 100%'],
  [{ 'decay.nightStartHour': '24', 'gift.threshold': '-1' }, '「礼物门槛」须为 ≥ 0 的数字'],
  [{ 'decay.nightStartHour': '24' }, '「夜间起点」须为 0–23 的整点'],
  [{ 'decay.nightEndHour': '7.5' }, '「夜间终点」须为 0–23 的整点'],
])('a form with %j: %s', (fields, problem) => {
  expect(petFormProblem({ ...DEFAULT_FORM, ...fields })).toBe(problem)
})

test('what is missing or emptied is its default, and a typed 0 is 0', () => {
  const { gift, exp, autoCare, ...older } = PET_CONFIG_DEFAULTS
  const form = petConfigToForm({ ...older, enabled: false })
  const emptied = { 'gift.threshold': '', 'decay.nightFactor': ' ', 'cooldown.feed': '0' }
  expect(petFormToConfig({ ...form, ...emptied })).toEqual({
    ...PET_CONFIG_DEFAULTS,
    enabled: false,
    cooldown: { ...PET_CONFIG_DEFAULTS.cooldown, feed: 0 },
  })
})

test('name and icon follow the content until they are typed', () => {
  const auto: GiftAutoFill = { name: '糖豆', icon: null }
  let state = { draft: { ...blankGiftDraft(), name: '糖豆' }, auto }
  const patches: Partial<PetGiftDraft>[] = [
    { kind: 'item' },
    { itemId: 'cake' },
    { itemId: 'milk' },
    { name: '星星糖果' },
    { itemId: 'cake' },
    { kind: 'beans' },
  ]
  const shown = patches.map((patch) => {
    state = applyGiftPatch(state.draft, patch, ITEMS, state.auto)
    return state.draft.icon + state.draft.name
  })
  expect(shown).toEqual(['🎁糖豆', '🍰星星蛋糕', '🥛暖暖牛奶', '🥛星星糖果', '🍰星星糖果', '🍰星星糖果'])
  const stored = { ...state.draft, kind: 'item' as const }
  expect(applyGiftPatch(stored, { itemId: 'milk' }, ITEMS, NO_AUTO_FILL).draft.icon).toBe('🍰')
})

test("ids go on from the largest, and used items are hidden but for the gift's own", () => {
  expect([nextGiftId([]), nextGiftId(['pg_gift007', 'pg_gift3', 'pg_gift9x'])]).toEqual(['pg_gift1', 'pg_gift8'])
  expect(giftItemChoices(ITEMS, ['cake', 'milk'], 'cake')).toEqual({ choices: [ITEMS[0]], hidden: 1 })
})

test.each<[Partial<PetGiftDraft>, RegExp]>([
  [{ giftId: 'pg_A', name: '' }, /^礼物 ID 须为/],
  [{ weight: '' }, /^权重须为/],
  [{ beans: '10001' }, /^糖豆数量须为/],
  [{ kind: 'item', beans: '' }, /^商品礼物必须/],
  [{ kind: 'item', itemId: 'cake', qty: '11' }, /^数量须为/],
])('a gift with %j is refused: %s', (fields, problem) => {
  expect(giftDraftProblem({ ...blankGiftDraft('pg_a'), name: '糖', ...fields })).toMatch(problem)
})

test('only the chosen kind is sent, in whole numbers', () => {
  const body = giftDraftToBody({ ...blankGiftDraft(), name: ' 糖 ', icon: ' ', weight: '2.5', itemId: 'cake' })
  expect(body).toEqual({ name: '糖', icon: '🎁', weight: 3, status: 'active', sortOrder: 0, kind: 'beans', beans: 20 })
})

async function open(gifts: () => AdminPetGift[]) {
  answer(petAdminApi, 'getConfig', PET_CONFIG_DEFAULTS)
  answer(petAdminApi, 'listSpecies', [completeSpecies({ speciesId: 'sp_cat', name: '猫' })])
  answer(petAdminApi, 'listGifts', () => ({ gifts: gifts(), totalWeight: 1 }))
  answer(petAdminApi, 'listGiftDraws', [])
  answer(currencyAdminApi, 'shopItems', ITEMS)
  answer(userSettingsApi, 'getPetChatPrompt', { role: '小猫', constraints: '', output: '' })
  const { user } = await renderPage(<PetAdminPage />, { as: 'operator' })
  return { user, press: (text: string) => user.click(screen.getByText(text)).then(flush) }
}
const field = (label: string | RegExp) => screen.getByLabelText<HTMLInputElement>(label)

test('a new gift or species never takes the place of an existing one', async () => {
  let isDown = true
  const gifts: AdminPetGift[] = []
  const { user, press } = await open(() => (isDown ? refuse('超时') : gifts))
  expect(screen.getByText<HTMLButtonElement>('+ 新增礼物').disabled).toBe(true)
  isDown = false
  await press('重试')
  await press('+ 新增礼物')
  // Another operator adds one meanwhile, who was offered the same id.
  gifts.push(GIFT)
  await press('保存')
  screen.getByText('礼物 ID「pg_gift1」已存在，请换一个')
  await press('取消')

  await press('+ 新增品种')
  await user.type(field('品种 ID'), 'sp_dog')
  await user.type(field('名称'), '狗')
  answer(petAdminApi, 'listSpecies', [completeSpecies({ speciesId: 'sp_dog', name: '柴犬' })])
  await press('创建')
  screen.getByText('品种 ID「sp_dog」已存在,请换一个')
})

test('a saved gift or species keeps what another operator has changed meanwhile', async () => {
  let gift = GIFT
  const { user, press } = await open(() => [gift])
  const gifts = answer(petAdminApi, 'upsertGift', undefined)
  const species = answer(petAdminApi, 'upsertSpecies', undefined)
  await user.click(screen.getAllByText('编辑')[1])
  gift = { ...GIFT, weight: 9, status: 'disabled' }
  await user.type(field('礼物名称'), '果')
  await press('保存')
  expect(gifts.calls).toMatchObject([['pg_gift1', { name: '糖果', weight: 9, status: 'disabled' }]])

  await user.click(screen.getAllByText('编辑')[0])
  answer(petAdminApi, 'listSpecies', [completeSpecies({ speciesId: 'sp_cat', name: '猫', status: 'disabled' })])
  await user.type(field('名称'), '咪')
  await press('保存')
  expect(species.calls).toMatchObject([['sp_cat', { name: '猫咪', status: 'disabled' }]])
})

test('a gift whose save fails after its editor was closed says so on the page', async () => {
  const saves = answerLater(petAdminApi, 'upsertGift')
  const { press } = await open(() => [])
  await press('+ 新增礼物')
  await press('保存')
  await press('取消')
  await saves.refuse('只读')
  screen.getByText('只读')
})

test('a new gift saved without a reply is saved again as the same one, and the next one gets another id', async () => {
  const stored: AdminPetGift[] = []
  const { press } = await open(() => stored)
  answer(petAdminApi, 'upsertGift', (giftId, gift) => {
    stored.push({ ...GIFT, ...gift, giftId } as AdminPetGift)
    return loseReply()
  })
  await press('+ 新增礼物')
  await press('保存')
  const again = answer(petAdminApi, 'upsertGift', undefined)
  await press('保存')
  expect(again.calls[0][0]).toBe('pg_gift1')
  await press('+ 新增礼物')
  expect(field('礼物 ID').value).toBe('pg_gift2')
})

test('a new gift that never arrived takes no place that another operator has filled meanwhile', async () => {
  const stored: AdminPetGift[] = []
  const { user, press } = await open(() => stored)
  answer(petAdminApi, 'upsertGift', () => loseReply())
  await press('+ 新增礼物')
  await press('保存')
  stored.push(GIFT)
  const again = answer(petAdminApi, 'upsertGift', undefined)
  await press('保存')
  screen.getByText('礼物 ID「pg_gift1」已存在，请换一个')
  await user.type(field('礼物 ID'), '0')
  await press('保存')
  expect(again.calls).toMatchObject([['pg_gift10', { name: '糖豆' }]])
})

test('what is typed while a gift or species is being stored stays', async () => {
  const { user, press } = await open(() => [])
  const slowGift = answerLater(petAdminApi, 'upsertGift')
  await press('+ 新增礼物')
  await press('保存')
  await user.type(field('礼物名称'), '罐')
  await slowGift.reply()
  expect([field('礼物名称').value, field('礼物 ID').disabled]).toEqual(['糖豆罐', true])
  await press('取消')

  const slow = answerLater(petAdminApi, 'upsertSpecies')
  await press('+ 新增品种')
  await user.type(field('品种 ID'), 'sp_dog')
  await user.type(field('名称'), '狗')
  await press('创建')
  await user.type(field('名称'), '熊')
  await slow.reply()
  expect(field('名称').value).toBe('狗熊')
})

test('what was typed lives on under the error box, and no select is left to the select memory', async () => {
  const { user, press } = await open(() => [])
  await user.type(field(/^礼物门槛/), '0')
  await user.type(field('角色定位'), '咪')
  await press('编辑')
  await user.type(field('名称'), '咪')
  answer(petAdminApi, 'getConfig', () => refuse('维护中'))
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  screen.getByText('维护中')
  answer(petAdminApi, 'getConfig', PET_CONFIG_DEFAULTS)
  await press('重试')
  expect([/^礼物门槛/, '角色定位', '名称'].map((label) => field(label).value)).toEqual(['1000', '小猫咪', '猫咪'])
  expect(field('状态').closest('[data-no-remember]')).not.toBeNull()
})
