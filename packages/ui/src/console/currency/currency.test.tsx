// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { persistedKey } from '#kit/forms/persistentState.ts'
import { answer, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { hasUnsaved } from '#kit/unsaved/unsaved.ts'
import {
  currencyAdminApi as api,
  type RewardRule,
  type RewardRulesOverview,
  type RewardSlotRow,
} from '#service/api/currencyAdminApi.ts'
import { englishTreeCandyConfigApi } from '#service/api/englishTreeCandyConfigApi.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { CurrencyAdminPage } from './CurrencyAdminPage.tsx'
import { checkRewardRule, withRuleEdits } from './rewards/rewardRules.ts'
import { groupByType, NEW_ITEM, newItemBody, packsText, unlistedItems } from './shop/shelfRules.ts'

const item = (itemId: string, more: Partial<ShopItem> = {}): ShopItem => ({
  itemId,
  name: itemId,
  type: 'consumable',
  price: 10,
  status: 'on',
  ...more,
})
const GIFT = { qty: 1, status: 'pending' as const, snapshot: { name: '苹果' } }
const button = (name: string | RegExp, scope = document.body) =>
  within(scope).getByRole<HTMLButtonElement>('button', { name })
const field = (name: string | RegExp) => screen.getByLabelText<HTMLInputElement>(name)

async function open(tab: string) {
  localStorage.setItem(persistedKey('admin.currency.tab'), JSON.stringify(tab))
  const { user } = await renderPage(<CurrencyAdminPage />, { as: 'operator' })
  const fill = async (box: HTMLElement, text: string) => {
    await user.clear(box)
    if (text) await user.type(box, text)
  }
  return { user, fill, click: (target: HTMLElement) => user.click(target).then(flush) }
}

test('unlisted are the presets that the shop lacks, then what is off sale, but never a voucher', () => {
  const voucher = item('voucher', { status: 'off', payload: { effect: 'credit_pack', credits: 5 } })
  const items = [item('odd', { type: 'sticker', status: 'off' }), item('sold'), voucher]
  const presets = ['sold', 'listed', 'new'].map((id) => ({ ...item(id), listed: id === 'listed' }))
  expect(unlistedItems(items, presets).map(({ itemId, isPreset }) => [itemId, isPreset])).toEqual([
    ['new', true],
    ['odd', false],
  ])
  expect(groupByType(items).map(({ label }) => label)).toEqual(['道具', 'sticker'])
})

test('a new item is limited by its type, and needs a JSON payload', () => {
  expect(newItemBody({ ...NEW_ITEM, type: 'avatar_frame' })).toMatchObject({ ownedOnly: true, perStudentLimit: 1 })
  expect(newItemBody(NEW_ITEM)).not.toHaveProperty('perStudentLimit')
  expect(newItemBody({ ...NEW_ITEM, payload: '{frameId:"mint"}' })).toBeNull()
})

test('a voucher without its package is pointed out', () => {
  expect(packsText({ created: 0, packs: [{ name: '赠送体验包', credits: 100, fromPackage: false }] })).toBe(
    '3 件已刷新积分包道具（按当前充值套餐档位）：体验包 100(兜底值⚠️)；⚠️ 有档位在「支付配置」里找不到，已用兜底面额',
  )
})

test('a type that the frame puts back is nothing unsaved, a name is', async () => {
  answer(api, 'shopItems', [])
  answer(api, 'shopPresets', [])
  const { user, fill } = await open('shop')
  await user.selectOptions(field('类型'), 'skin')
  expect(hasUnsaved()).toBe(false)
  await fill(field('名称'), '新皮肤')
  expect(hasUnsaved()).toBe(true)
})

test('prices are checked and rounded one by one, also without the presets and with a category that is gone', async () => {
  answer(api, 'shopItems', [item('甲'), item('乙')])
  answer(api, 'shopPresets', () => refuse('没有这个接口'))
  const updates = answer(api, 'updateItem', undefined)
  localStorage.setItem(persistedKey('admin.currency.shop.typeFilter'), '"skin"')
  const { click, fill } = await open('shop')
  screen.getByText(/预设货品目录加载失败/)
  await fill(field('甲 价格'), '-1')
  await click(button('保存'))
  screen.getByText('价格需为非负整数')
  await fill(field('甲 价格'), '12.6')
  await fill(field('乙 价格'), '')
  await click(screen.getAllByRole('button', { name: '保存' })[0])
  screen.getByText('已更新「甲」价格为 13 糖豆')
  await click(button('保存'))
  expect(updates.calls).toEqual([
    ['甲', { price: 13 }],
    ['乙', { price: 0 }],
  ])
})

test('a pupil beyond a full list is found by the backend; a grant that skips everybody keeps the choice', async () => {
  answer(api, 'giftItems', [item('苹果')])
  answer(api, 'gifts', [])
  const first = Array.from({ length: 200 }, (_, place) => ({ studentId: `s${place}`, name: `学生${place}号` }))
  const asked = answer(api, 'giftStudents', (text) => (text ? [{ studentId: 'far', name: 'Zoe' }] : first))
  const grants = answer(api, 'grantGift', { sent: 0, skipped: [{ name: 'Zoe', reason: '已拥有' }] })
  const { user, click } = await open('gift')
  await click(screen.getByText('苹果'))
  await click(screen.getByText('学生7号'))
  await click(field('按学生姓名搜索'))
  await user.paste('ZO')
  expect(screen.queryByText('无匹配学生')).toBeNull()
  await click(await screen.findByText('Zoe', {}, { timeout: 5000 }))
  await user.type(field(/老师留言/), '  ')
  await click(button('发放「苹果」给 2 位学生'))
  expect(asked.calls).toEqual([[''], ['ZO']])
  expect(grants.calls).toEqual([[{ itemId: '苹果', studentIds: ['s7', 'far'], qty: 1, note: undefined }]])
  screen.getByText('没有成功发出任何奖品，请查看下方跳过原因')
  screen.getByText('已跳过 1 人：Zoe（已拥有）')
  button('发放「苹果」给 2 位学生')
})

test('prizes whose reply was lost are found in the record, and not given a second time', async () => {
  answer(api, 'giftItems', [item('苹果')])
  answer(api, 'giftStudents', [{ studentId: 's1', name: '小禾' }])
  const gift = (giftId: string) => ({ ...GIFT, giftId, itemId: '苹果', studentId: 's1' })
  answer(api, 'gifts', [gift('earlier')])
  const grants = answer(api, 'grantGift', loseReply)
  const { click } = await open('gift')
  await click(screen.getByText('苹果', { selector: 'button *' }))
  await click(screen.getByLabelText(/小禾/))
  const give = () => click(button('发放「苹果」给 1 位学生'))
  await give()
  screen.getByText(/^发放失败：没有收到服务器的答复/)
  answer(api, 'gifts', [gift('new'), gift('earlier')])
  await give()
  screen.getByText(/^奖品已发出/)
  expect(grants.calls).toHaveLength(1)
})

test.each<[RewardRule, boolean, string | null]>([
  [{ kind: 'complexity', tiers: [0, 99, 2.5] }, false, '只能填非负整数'],
  [{ kind: 'linear', mult: 60, add: 0 }, false, '超过该点位单笔上限 50 颗'],
  [{ kind: 'ratio', max: 0, min: 8 }, false, '这是「答了就有」的点位，不能设为 0（要控总量请用日封顶）'],
  [{ kind: 'ratio', max: 5, min: 8 }, false, '最低额不能大于满分额'],
  [{ kind: 'flat', amount: 0 }, true, null],
])('the rule %j, zero allowed %s: %s', (rule, zeroAllowed, problem) => {
  expect(checkRewardRule(rule, { maxAmount: 50, zeroAllowed })).toBe(problem)
})

test('a rule is saved after a question with the loaded sample, and other pending rules outlive the reload', async () => {
  const rule: RewardRule = { kind: 'flat', amount: 2 }
  const row = (key: string, group = 'answer'): RewardSlotRow => ({
    key,
    group,
    label: key,
    maxAmount: 50,
    defaultRule: rule,
    effective: rule,
  })
  const overview: RewardRulesOverview = {
    totalCount: 3,
    changedCount: 0,
    groups: {},
    unknown: [],
    sampleTotal: 90,
    dailyEarnCap: 100,
    capUsage: 90,
    rows: [row('甲'), row('乙'), row('丙', 'daily')],
    sample: { answerTier5: 90, firstPerfectD10: 0, promotionExam: 0, dailyFirstPractice: 0 },
    capWarning: 'warn',
  }
  answer(api, 'rewards', overview)
  const saves = answer(api, 'setRewards', { warnings: ['留意'] })
  const { click, fill } = await open('rewards')
  const amounts = () => screen.getAllByLabelText<HTMLInputElement>('颗数')
  await fill(amounts()[0], '7')
  await fill(amounts()[1], '9')
  const save = () => click(screen.getAllByRole('button', { name: '保存' })[0])
  await save()
  screen.getByText(/修改「甲」：2 颗 → 7 颗.*≈ 90 颗，占日上限 90%。 ⚠️ 已接近日上限/)
  await click(button('取消'))
  expect(saves.calls).toEqual([])
  await save()
  await click(button('确认'))
  screen.getByText('已保存「甲」：7 颗 ⚠️ 留意')
  expect(saves.calls).toEqual([[{ 甲: { kind: 'flat', amount: 7 } }]])
  expect(amounts().map(({ value }) => value)).toEqual(['2', '9'])
})

test('a rule keeps the amounts that another operator has saved since it was read', () => {
  const tiers = (...amounts: number[]): RewardRule => ({ kind: 'complexity', tiers: amounts })
  expect(withRuleEdits(tiers(1, 2, 3), tiers(1, 6, 3), tiers(4, 2, 3))).toEqual(tiers(4, 6, 3))
})

test('only the tiers that differ are sent, and they stay after a refusal', async () => {
  const tier = (difficulty: 'easy' | 'hard') => ({
    difficulty,
    label: difficulty,
    reward: 30,
    defaultReward: 30,
    overridden: false,
  })
  const figures = { badgeCount: 0, totalUnlocked: 0, totalInProgress: 0, totalIssued: 0, totalRewardAll: 0 }
  const summary = { ...figures, tiersOverridden: 0, walletCount: 0 }
  answer(api, 'badges', { tiers: [tier('easy'), tier('hard')], summary, defs: [] })
  const saves = answer(api, 'setBadgeTiers', () => refuse('太多了'))
  const { click, fill } = await open('badges')
  await fill(field('easy'), '30')
  expect(button('保存档位').disabled).toBe(true)
  await fill(field('hard'), '2000')
  await click(button('保存档位'))
  expect(saves.calls).toEqual([[{ hard: 2000 }]])
  screen.getByText('保存失败：太多了')
  screen.getByText('有未保存的改动')
})

test('the settings keep the stored name and unknown caps, and clamp the maturity', async () => {
  answer(api, 'config', { name: '糖豆', caps: { dailyEarnCap: 120, dailySpendCap: 30, weekly: 9 } })
  answer(englishTreeCandyConfigApi, 'get', null)
  const [saves, candies] = [answer(api, 'setConfig', undefined), answer(englishTreeCandyConfigApi, 'set', undefined)]
  const { click, fill } = await open('config')
  screen.getByText('当前生效：500 点（库里未配置，用默认值）')
  await fill(field('货币名称'), '')
  await fill(field(/每日消费上限/), '')
  await click(button('保存'))
  expect(saves.calls).toEqual([[{ name: '糖豆', caps: { dailyEarnCap: 120, dailySpendCap: 0, weekly: 9 } }]])
  await fill(field(/成熟值/), '5')
  await click(button('保存成熟值'))
  expect([candies.calls, field(/成熟值/).value]).toEqual([[[10]], '10'])
})

test('a maturity that could not be read is neither told nor saved over, nor one that another operator has set', async () => {
  answer(api, 'config', { name: '糖豆', caps: { dailyEarnCap: 300, dailySpendCap: 0 } })
  answer(englishTreeCandyConfigApi, 'get', () => refuse('数据库繁忙'))
  const { click } = await open('config')
  screen.getByText('读取失败: 数据库繁忙')
  expect([screen.queryByText(/当前生效/), button('保存成熟值').disabled]).toEqual([null, true])
  answer(englishTreeCandyConfigApi, 'get', { matureThreshold: 800 })
  await click(button('重试'))
  screen.getByText('当前生效：800 点')
  answer(englishTreeCandyConfigApi, 'get', { matureThreshold: 900 })
  const saves = answer(englishTreeCandyConfigApi, 'set', undefined)
  await click(button('保存成熟值'))
  expect(saves.calls).toEqual([[900]])
})
