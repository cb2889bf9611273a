import { expect, test } from 'vitest'
import type { ShopItem } from '#service/api/walletApi.ts'
import { belongingOf, buttonsOf, hintsOf, showsInUse } from './backpack/backpackRules.ts'
import { depositAmount, quickAmounts } from './growth/growthRules.ts'
import { boardDeltaText, LEADERBOARD_PERIODS, myStandingText, refreshCountdownText } from './leaderboard/boards.ts'
import { avatarFrameIdOf, creditPackAmount, shopItemEmoji, shopItemName } from './shopItem.ts'

const item = (type: string, payload = {}, itemId = 'i'): ShopItem => ({ itemId, type, name: '货', price: 1, payload })

test.each([
  [item('skin', { skinId: 'ocean' }), '🐬深海探险'],
  [item('skin', { skinId: 'constructor' }), '📦货'],
  [item('menu_effect', { effectId: 'liquid-pill' }), '🫧液态胶囊'],
  [item('load_effect', { effectId: 'liquid-pill' }), '📦货'],
])('built-in names win: %o', (one, text) => expect(shopItemEmoji(one) + shopItemName(one)).toBe(text))

test('credits and frames are read from payloads that may hold anything', () => {
  const packs = [12.9, '7', 0, -1, undefined, '多'].map((credits) =>
    item('consumable', { effect: 'credit_pack', credits }),
  )
  expect(packs.map(creditPackAmount)).toEqual([12, 7, null, null, null, null])
  const frames = ['i_frame_mint', 'other'].map((itemId) => item('avatar_frame', { frameId: 'none' }, itemId))
  expect(frames.map(avatarFrameIdOf)).toEqual(['mint', null])
})

test.each([
  [item('consumable', { effect: 'credit_pack', credits: 5 }), false, '使用', '使用可得 5 积分', false],
  [item('consumable', { effect: 'english_tree_seed' }), false, '种下', '种下后', false],
  [item('pet_food'), false, '喂给TA', '填饱肚子', false],
  [item('pet_supply', { effect: 'clean' }), false, '用它清洁', '洗白白', false],
  [item('pet_supply', { effect: 'play' }), false, '陪TA玩', '亲密度', false],
  [item('pet_supply', { effect: 'care' }), false, '喂它升级', '升 1 级', false],
  [item('pet_outfit'), true, '脱下', '给宠物穿上', true],
  [item('pet_house', { themeId: 'h_night' }), false, '', '正在住的小屋', true],
  [item('pet_house', { themeId: 'h_cream' }), true, '用作小屋', '点右侧「用作小屋」', false],
  [item('pet_furniture', {}, 'lamp'), false, '收起', '已摆在', true],
  [item('pet_furniture'), false, '摆上', '点右侧「摆上」', false],
  [item('menu_effect', { effectId: 'top-mega' }), true, '卸下', '导航在窗口顶部', false],
  [item('filter_effect'), false, '装备', '筛选胶囊', false],
  [item('load_effect'), true, '卸下', '学习看板', false],
  [item('avatar_frame'), true, '卸下', /^$/, true],
  [item('pet_species'), false, '', '活体宠物', false],
  [item('donation'), false, '', /^$/, false],
])('the backpack row of %o, equipped %s', (one, equipped, button, hint, isTagged) => {
  const own = belongingOf(
    { itemId: one.itemId, item: one, qty: 1, equipped },
    { themeId: 'h_night', furniture: ['lamp'] },
  )!
  expect([
    buttonsOf(own)
      .map(({ label }) => label)
      .join(),
    showsInUse(own),
  ]).toEqual([button, isTagged])
  expect(hintsOf(own).join()).toMatch(hint)
})

test.each([
  [30, 25, '补满差额(25) +10 全部存入(30)'],
  [60, 10, '补满差额(10) +50 全部存入(60)'],
  [5, 100, ''],
])('quick amounts with %i beans and a gap of %i', (balance, gap, labels) => {
  expect(
    quickAmounts(balance, gap)
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels)
})

test('a deposit is a whole number within the balance', () => {
  const typed = ['12.7', '30', '31', '0.5', '-3', '']
  expect(typed.map((text) => depositAmount(text, 30))).toEqual([12, 30, null, null, null, null])
})

test.each([
  ['beans', { rank: 1, value: 350 }, '本周获得 350 糖豆 · 保持住'],
  ['duration', { rank: 2, value: 3720, gapToPrev: 45 }, '本周学习 1h02min · 距前一名还差 45 秒'],
  ['duration', { rank: 2, value: 60, gapToPrev: 120 }, '本周学习 1min · 距前一名还差 2min'],
  [
    'accuracy',
    { rank: 2, value: 0.875, total: 24, gapToPrev: 0.0125 },
    '本周正确率 88%（24 题） · 距前一名还差 1.3 个百分点',
  ],
  ['accuracy', { rank: null, value: 0, total: 3, reason: '题太少' }, '本周正确率 0%（3 题） · 题太少'],
  ['pet', { rank: null, value: 0 }, '本周期还没有数据'],
] as const)('the own standing on the %s board: %o', (board, me, text) => {
  expect(myStandingText({ board, period: LEADERBOARD_PERIODS[1], currency: '糖豆' }, { studentId: 's', ...me })).toBe(
    text,
  )
})

test('changes and the countdown', () => {
  const changes = [null, 0.1 + 0.2, 0.425, 0].map((prevValue) => boardDeltaText('accuracy', { value: 0.3, prevValue }))
  expect(changes).toEqual(['—', '0', '−12.5', '+30'])
  const end = '2026-01-05T00:00:00Z'
  const texts = [1640, 200, 59, 0].map((minutes) => refreshCountdownText(end, Date.parse(end) - minutes * 60_000))
  expect(texts).toEqual(['距刷新 1 天 3 小时', '距刷新 3 小时 20 分', '距刷新 59 分', '即将刷新'])
})
