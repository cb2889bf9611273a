// @vitest-environment jsdom
import { fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { emitPetEvent, onPetChanged } from '#pets/petNews.ts'
import { authApi } from '#service/api/authApi.ts'
import { leaderboardApi } from '#service/api/leaderboardApi.ts'
import { petApi } from '#service/api/petApi.ts'
import { type ShopItem, walletApi } from '#service/api/walletApi.ts'
import { AppearancePage } from './appearance/AppearancePage.tsx'
import { GrowthPage } from './growth/GrowthPage.tsx'
import { LeaderboardPage } from './leaderboard/LeaderboardPage.tsx'
import { QuestsPage } from './quests/QuestsPage.tsx'
import { ShopItemCard } from './ShopItemCard.tsx'
import { ShopPage } from './shelf/ShopPage.tsx'

vi.mock('#pets/petContent.ts')

const WALLET = {
  balance: 100,
  totalEarned: 100,
  currencyName: '糖豆',
  currencyIcon: '🍬',
  todayEarned: 0,
  dailyEarnCap: 9,
}
const APPLE: ShopItem = { itemId: 'apple', type: 'pet_food', name: '苹果', price: 10 }
const MILK = { ...APPLE, itemId: 'milk', name: '牛奶' }
const SKIN = { itemId: 'sea', type: 'skin', name: '海', price: 50, ownedOnly: true, payload: { skinId: 'ocean' } }
const GOAL = { savings: { targetItemId: 'sea', saved: 40, targetPrice: 50 } }

const rowOf = (item: ShopItem) => ({ itemId: item.itemId, item, qty: 1, equipped: false })
const buttonAt = (text: string) =>
  within(screen.getByText(text).closest('li')!).getAllByRole<HTMLButtonElement>('button')[0]

beforeEach(() => {
  answer(walletApi, 'wallet', WALLET)
  answer(walletApi, 'shopItems', [APPLE, MILK, SKIN])
  answer(walletApi, 'savings', GOAL)
  answer(walletApi, 'inventory', [])
  answer(walletApi, 'gifts', { items: [] })
  answer(petApi, 'state', () => refuse('没有宠物服务'))
})

test('a purchase keeps its button shut whatever other purchases begin and end', async () => {
  const purchase = answerLater(walletApi, 'purchase')
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/shop' })
  for (const name of ['苹果', '牛奶']) {
    await user.click(buttonAt(name))
    await user.dblClick(button('确认购买'))
  }
  await purchase.call(1).reply({ ok: false, reason: '卖完了' })
  expect(screen.getByRole('alert').textContent).toBe('卖完了')
  expect([purchase.calls.length, buttonAt('苹果').disabled, buttonAt('牛奶').disabled]).toEqual([2, true, false])
})

test('beans that were earned in another window can be spent by whoever comes back to the shop', async () => {
  answer(walletApi, 'wallet', { ...WALLET, balance: 4 })
  await renderPage(<ShopPage />, { as: 'pupil', at: '/shop' })
  expect(buttonAt('苹果').textContent).toBe('差 6 糖豆')
  answer(walletApi, 'wallet', WALLET)
  fireEvent.focus(window)
  await flush()
  expect(buttonAt('苹果').textContent).toBe('购买')
})

test('a purchase is agreed to at the price of now, not at that of the open shelf', async () => {
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/shop' })
  answer(walletApi, 'shopItems', [{ ...APPLE, price: 30 }])
  await user.click(buttonAt('苹果'))
  within(screen.getByRole('dialog')).getByText('购买后余额 70')
})

test.each([
  [() => Promise.reject(new TypeError('Failed to fetch')), /可能已经生效/],
  [() => ({ ok: false, reason: '糖豆不够' }), '糖豆不够'],
])('a purchase that fails asks what has become of the beans, and sends nothing again: %#', async (outcome, message) => {
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/shop' })
  const purchase = answer(walletApi, 'purchase', outcome)
  answer(walletApi, 'wallet', { ...WALLET, balance: 5 })
  await user.click(buttonAt('苹果'))
  await user.click(button('确认购买'))
  await screen.findAllByText('差 5 糖豆')
  screen.getByText(message)
  expect(purchase.calls).toEqual([[expect.any(String), 'apple', 10]])
})

test.each([
  [() => ({ ok: true }), '已购买「海」;原存钱罐目标已取消，40 糖豆 已退回余额'],
  [() => refuse('忙'), /^已购买「海」；原存钱罐目标没能取消/],
])('a goal that is bought outright is paid and owned, given up or not: %#', async (cancel, message) => {
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/shop?type=skin' })
  answer(walletApi, 'purchase', { ok: true })
  answer(walletApi, 'cancelSavings', cancel)
  answer(walletApi, 'wallet', { ...WALLET, balance: 7 })
  answer(walletApi, 'inventory', [rowOf(SKIN)])
  await user.click(button('购买'))
  await user.click(button('确认购买'))
  await screen.findByText('已拥有')
  screen.getByText(message)
  screen.getByText('7')
})

test.each([
  [<ShopPage key="shop" />, 'sea', ['购买', '确认购买'], /它已经来到你身边/],
  [<GrowthPage key="growth" />, 'rabbit', ['🎉 兑换「团兔」', '确认兑换'], /「团兔」已经住进你的宠物图鉴/],
])('a pet is there as soon as it is paid: %#', async (page, targetItemId, buttons, message) => {
  const rabbit = { itemId: 'rabbit', type: 'pet_species', name: '团兔', price: 50 }
  answer(walletApi, 'shopItems', [rabbit])
  answer(walletApi, 'savings', { savings: { targetItemId, saved: 50, targetPrice: 50 } })
  answer(walletApi, 'badges', [])
  answer(walletApi, 'donations', { donationValue: 0, donationCount: 0 })
  for (const pay of ['purchase', 'redeemSavings'] as const) answer(walletApi, pay, { ok: true })
  const { user } = await renderPage(page, { as: 'pupil', at: '/shop?type=pet_species' })
  const told = vi.fn()
  onTestFinished(onPetChanged(told))
  for (const name of buttons) await user.click(button(name))
  await screen.findByText(message)
  expect(told).toHaveBeenCalled()
})

test('a linked type without items says so and leads back to all', async () => {
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/shop?type=pet_house' })
  expect(button('宠物小屋 0').getAttribute('aria-pressed')).toBe('true')
  await user.click(button('看全部'))
  expect(screen.getAllByRole('listitem')).toHaveLength(3)
})

test('a backpack that could not be read is not called empty', async () => {
  answer(walletApi, 'inventory', () => refuse('忙'))
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/inventory' })
  answer(walletApi, 'inventory', [rowOf(APPLE)])
  expect(screen.queryByText('背包空空如也')).toBeNull()
  await user.click(button('重试'))
  await screen.findByText('数量 ×1', { exact: false })
})

test('the backpack follows what the pet on the screen eats', async () => {
  answer(walletApi, 'inventory', [{ ...rowOf(APPLE), qty: 2 }])
  await renderPage(<ShopPage />, { as: 'pupil', at: '/inventory' })
  screen.getByText('数量 ×2', { exact: false })
  answer(walletApi, 'inventory', [rowOf(APPLE)])
  emitPetEvent('feed')
  await screen.findByText('数量 ×1', { exact: false })
})

test('a row whose item is gone offers nothing; equipping a skin shows it and leaves the message standing', async () => {
  answer(walletApi, 'inventory', [{ itemId: 'gone', qty: 2, equipped: false, item: null }, rowOf(APPLE), rowOf(SKIN)])
  answer(petApi, 'feed', { satiety: 80 })
  answer(walletApi, 'equip', undefined)
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/inventory' })
  expect(screen.getByText('gone').closest('li')!.textContent).toBe('📦gone数量 ×2')
  await user.click(button('喂给TA'))
  await user.click(button('装备'))
  await flush()
  screen.getByText('喂过啦，饱食度到 80')
  expect(document.documentElement.dataset.skin).toBe('ocean')
})

test('a skin whose change got no reply is worn if it was stored', async () => {
  answer(walletApi, 'inventory', [rowOf(SKIN)])
  const { user } = await renderPage(<ShopPage />, { as: 'pupil', at: '/inventory' })
  answer(walletApi, 'equip', loseReply)
  answer(authApi, 'me', { name: '小禾', skin: 'ocean', hasPassword: true })
  await user.click(button('装备'))
  await flush()
  expect(localStorage.getItem('vellora_user')).toContain('"skin":"ocean"')
})

test('a double click feeds once and saves once, however quick the answer', async () => {
  answer(walletApi, 'inventory', [{ ...rowOf(APPLE), qty: 2 }])
  answer(walletApi, 'badges', [])
  answer(walletApi, 'donations', { donationValue: 0, donationCount: 0 })
  const feed = answer(petApi, 'feed', { satiety: 80 })
  const deposit = answer(walletApi, 'depositSavings', { ok: true })
  await renderPage(
    <>
      <ShopPage />
      <GrowthPage />
    </>,
    { as: 'pupil', at: '/inventory' },
  )
  for (const name of ['喂给TA', '+50']) {
    for (const detail of [1, 2]) {
      fireEvent.click(button(name), { detail })
      await flush()
    }
  }
  expect([feed.calls.length, deposit.calls.length]).toEqual([1, 1])
})

test('what was typed for the jar outlasts a refusal and a reload', async () => {
  answer(walletApi, 'badges', [])
  answer(walletApi, 'donations', { donationValue: 0, donationCount: 0 })
  const deposit = answer(walletApi, 'depositSavings', { ok: false })
  const donate = answer(walletApi, 'donate', { ok: true })
  const { user } = await renderPage(<GrowthPage />, { as: 'pupil' })
  await user.type(screen.getByRole('spinbutton'), '12.7')
  await user.click(button('存入'))
  await screen.findByText('操作失败')
  const wallet = answerLater(walletApi, 'wallet')
  await user.dblClick(button(/捐 50/))
  await screen.findByText('加载成长数据...')
  await screen.findByText('感谢你的爱心！公益值 +1')
  await wallet.reply({ ...WALLET, balance: 49 })
  expect((await screen.findByRole<HTMLInputElement>('spinbutton')).value).toBe('12.7')
  expect([deposit.calls, donate.calls.length, button(/捐 50/).disabled]).toEqual([[['s1', 12]], 1, true])
})

test('each quest is claimed on its own; without an amount its own reward is told', async () => {
  const quest = {
    period: 'daily',
    icon: '',
    description: '',
    reward: 8,
    progress: 12,
    target: 10,
    status: 'claimable',
  } as const
  answer(
    walletApi,
    'quests',
    ['甲', '乙'].map((name) => ({ ...quest, name, questId: name })),
  )
  const claim = answerLater(walletApi, 'claimQuest')
  const { user } = await renderPage(<QuestsPage />, { as: 'pupil' })
  await user.click(buttonAt('甲'))
  await user.click(buttonAt('乙'))
  await claim.call(1).reply({ ok: true })
  screen.getByText('领取成功 +8 糖豆')
  expect(buttonAt('甲').disabled).toBe(true)
})

test('beans are read as beans until the answer of the next board has come', async () => {
  const me = { studentId: 's1', rank: 1, value: 350 }
  const view = { rows: [{ ...me, name: '禾' }], me, range: { refreshAt: '' }, currency: { name: '糖豆' } }
  answer(leaderboardApi, 'view', view)
  const { user } = await renderPage(<LeaderboardPage />, { as: 'pupil' })
  const next = answerLater(leaderboardApi, 'view')
  await user.click(screen.getByRole('tab', { name: '正确率榜' }))
  await user.click(screen.getByRole('radio', { name: '今日' }))
  screen.getByText('本周获得 350 糖豆 · 保持住')
  await next.call(1).reply({ ...view, rows: [], me: { ...me, rank: null, value: 0, reason: '题太少' } })
  screen.getByText('今日还没有人上榜')
})

test('with pets switched off nothing asks for one', async () => {
  answer(petApi, 'state', { enabled: false, hasPet: false })
  answer(walletApi, 'inventory', [rowOf(APPLE)])
  const { unmount } = await renderPage(<ShopPage />, { as: 'pupil', at: '/inventory' })
  screen.getByText(/宠物功能关着/)
  expect(screen.queryByRole('button', { name: '喂给TA' })).toBeNull()
  unmount()
  const me = { studentId: 's1', rank: null, value: 0, reason: '宠物功能关着' }
  answer(leaderboardApi, 'view', { rows: [], me, range: { refreshAt: '' }, currency: { name: '糖豆' } })
  const { user } = await renderPage(<LeaderboardPage />, { as: 'pupil' })
  await user.click(screen.getByRole('tab', { name: '宠物榜' }))
  expect(screen.queryByRole('link', { name: '去商城接新伙伴' })).toBeNull()
})

test('one switch of skin runs at a time, and one that fails is told and not undone', async () => {
  answer(walletApi, 'inventory', [rowOf(SKIN), rowOf({ ...SKIN, itemId: 'odd', payload: { skinId: 'odd' } })])
  const equip = answerLater(walletApi, 'equip')
  const { user } = await renderPage(<AppearancePage />, { as: 'pupil' })
  expect(screen.getAllByRole('button')).toHaveLength(2)
  await user.click(button(/深海探险/))
  await user.click(button(/经典/))
  await equip.refuse('忙')
  screen.getByText('切换失败: 忙')
  expect([document.documentElement.dataset.skin, button(/经典/).getAttribute('aria-pressed')]).toEqual([
    'ocean',
    'true',
  ])
})

test('the card of a credit pack tells its credits', async () => {
  const pack = { ...APPLE, type: 'consumable', payload: { effect: 'credit_pack', credits: 12.9 } }
  await renderPage(<ShopItemCard item={pack} />, { as: 'pupil' })
  expect(screen.getByText('苹果').closest('.card')!.textContent).toBe('📦道具苹果🍬 12 积分10 糖豆')
})
