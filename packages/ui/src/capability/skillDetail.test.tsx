// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import type { StudentSkillItem } from '#service/api/skillsApi.ts'
import { SkillDetailModal } from './SkillDetailModal.tsx'
import { SkillIcon } from './SkillIcon.tsx'
import { skillBonusShortText, skillBonusText } from './skillBonus.ts'

test('bonus texts: shares as percentages, beans as counts, nothing for nothing', () => {
  const bonus = { doubleChance: 0.3, extraRatio: 0.1, flatAmount: 2, dailyFirstDouble: true, shopDiscountRatio: 0.125 }
  expect(skillBonusText(bonus)).toBe('30% 概率双倍 · 每次 +10% · 每笔 +2 颗 · 每日首笔双倍 · 商城 −12.5%')
  expect(skillBonusShortText(bonus)).toBe('30% 概率双倍 · 每次 +10% · +3 项')
  expect(skillBonusShortText({ extraRatio: 0.05 })).toBe('每次 +5%')
  expect([skillBonusText({ flatAmount: 0, dailyFirstDouble: false }), skillBonusText(null)]).toEqual(['', ''])
})

test("a skill's frame stays when its picture can't be had", () => {
  const { container } = render(<SkillIcon iconUrl="/lost.png" name="找反例" domain="思维" size={40} />)
  fireEvent.error(screen.getByAltText('找反例'))
  expect(container.textContent).toBe('找')
  expect(container.querySelectorAll('img[src^="data:image/png"]')).toHaveLength(1)
})

const item = (more: Partial<StudentSkillItem>): StudentSkillItem => ({
  skill: { id: 's', name: '找反例', domain: '思维', description: '', acquisitionProbability: 0.125 },
  owned: true,
  level: 3,
  effective: 20,
  gate: 60,
  gateBlocked: false,
  nextRequiredAvg: 27.5,
  ...more,
})
const show = (entry: StudentSkillItem, more = {}) =>
  render(<SkillDetailModal item={entry} onClose={() => {}} {...more} />).baseElement.textContent

test('an owned skill: how far it is to the next level, and how it grew', () => {
  expect(show(item({}))).toMatch(/下一级需求27.5 还差 7.5.*获得「找反例」· L1 —还没有升级记录/)
  expect(show(item({ level: 10, nextRequiredAvg: null }))).toContain('已满级')
  const withoutLists = Object.assign(item({}), { upgrades: null, dimensionBreakdown: null })
  expect(show(withoutLists)).toContain('还没有升级记录')
})

test.each([
  [
    { unevaluable: true, excludedDimensions: ['创造力', '记忆力'] },
    '本学年暂不可评估',
    '涉及的「创造力、记忆力」在本学年',
  ],
  [
    { gateBlocked: true, blockedDimensions: [{ dimension: '元认知', score: 41.25 }] },
    '未达标',
    '核心能力未达标：元认知 41.3 分，低于金线 60 分。',
  ],
  [{}, '待获得', '有 12.5% 概率点亮它'],
])('a skill not owned yet: %j', (more, state, condition) => {
  const text = show(item({ owned: false, level: 0, ...more }))
  expect(text).toContain(state)
  expect(text).toContain(condition)
})

test('it can only be equipped where its owner allows it', async () => {
  show(item({}))
  expect(screen.queryByRole('button', { name: /装备/ })).toBeNull()
  const onToggleEquip = vi.fn()
  const plain = item({ equipped: false })
  show(plain, { onToggleEquip })
  await userEvent.dblClick(screen.getByRole('button', { name: '装备' }))
  expect(onToggleEquip.mock.calls).toEqual([[plain, true]])
})
