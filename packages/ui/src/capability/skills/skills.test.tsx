// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { EQUIPPED_SKILLS_CHANGED_EVENT } from '#kit/data/events.ts'
import { answer, answerLater, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type StudentSkillItem, skillsApi } from '#service/api/skillsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { SkillsPage } from './SkillsPage.tsx'
import { skillProgressOf, skillStateOf, unlockedCellsOf } from './skillViews.ts'

const levels = [10, 20].map((requiredAvg, index) => ({ level: index + 1, requiredAvg, description: '初识「它」' }))
const item = (name: string, more?: Partial<StudentSkillItem>): StudentSkillItem => ({
  skill: { id: name, name, description: '', domain: '学习', levels },
  owned: true,
  level: 1,
  effective: 14,
  nextRequiredAvg: 20,
  gate: 60,
  gateBlocked: false,
  ...more,
})
const TWO = { items: [item('速算'), item('估算')] }
const open = () => renderPage(<SkillsPage />, { as: 'pupil' })
const equipButton = () => screen.getAllByRole('button', { name: '装备' })[0]
const worn = () => screen.queryAllByRole('button', { name: /^卸下/ }).map((button) => button.ariaLabel)

beforeEach(() => {
  localStorage.clear()
  answer(userSettingsApi, 'getSkillsShowUnowned', { enabled: true })
})

test.each([
  [{}, 'owned', 40],
  [{ nextRequiredAvg: null }, 'owned', 100],
  [{ gateBlocked: true }, 'owned', 0],
  [{ owned: false, gateBlocked: true }, 'blocked', 0],
  [{ owned: false, gateBlocked: true, unevaluable: true }, 'unevaluable', 0],
  [{ owned: false, effective: 10 }, 'unlockable', 100],
  [{ owned: false, effective: 3.2 }, 'locked', 32],
])('%j is %s at %i percent', (more, state, percent) => {
  expect([skillStateOf(item('它', more)), Math.round(skillProgressOf(item('它', more)))]).toEqual([state, percent])
})

test('what is worn beyond the slots keeps its cell', () => {
  expect([unlockedCellsOf(2, 0), unlockedCellsOf(2, 3), unlockedCellsOf(9, 5)]).toEqual([2, 3, 3])
})

test('a change shows at once, runs alone, and holds only until the reloaded list is there', async () => {
  answer(skillsApi, 'studentSkills', { ...TWO, slots: 2 })
  const equip = answerLater(skillsApi, 'equip')
  const { user } = await open()
  await user.click(equipButton())
  await user.click(equipButton())
  expect([worn(), equip.calls]).toEqual([['卸下速算的装备'], [['s1', '速算', true]]])

  const reloaded = answerLater(skillsApi, 'studentSkills')
  await equip.reply(undefined)
  screen.getByText('已装备「速算」')
  expect(worn()).toEqual(['卸下速算的装备'])
  await reloaded.reply(TWO)
  expect(worn()).toEqual([])
})

test('a refused change is undone', async () => {
  answer(skillsApi, 'studentSkills', TWO)
  const equip = answerLater(skillsApi, 'equip')
  const { user } = await open()
  await user.click(equipButton())
  answerLater(skillsApi, 'studentSkills')
  await equip.refuse('还没有获得')
  screen.getByText('还没有获得')
  expect(worn()).toEqual([])
})

test('trimmed slots are told and announced; full slots refuse without a request', async () => {
  const heard = vi.fn()
  window.addEventListener(EQUIPPED_SKILLS_CHANGED_EVENT, heard, { once: true })
  answer(skillsApi, 'studentSkills', { items: [item('速算', { equipped: true }), item('估算')], slotsTrimmed: 2 })
  const { user } = await open()
  screen.getByText(/调整为 1 格，此前多装的 2 个技能/)
  expect(heard).toHaveBeenCalled()
  await user.click(equipButton())
  screen.getByText('装备栏只有 1 格，先卸下当前技能再装备')
})

test('unowned skills tell what is missing', async () => {
  const blockedDimensions = [
    { dimension: '理解力', score: 41.25, weight: 0.6 },
    { dimension: '记忆力', score: 50 },
  ]
  const items = [
    item('速算', { owned: false, effective: 3.2 }),
    item('估算', { owned: false, gateBlocked: true, blockedDimensions }),
  ]
  answer(skillsApi, 'studentSkills', { items })
  await open()
  screen.getByText(/有效分还需 7 分/)
  screen.getByText(/理解力 41.3 分（占 60%）、记忆力 50 分，低于金线 60 分/)
})

test('with unowned skills switched off, a remembered view of them shows nothing', async () => {
  localStorage.setItem('vellora:sel:skills.view', '"unowned"')
  answer(userSettingsApi, 'getSkillsShowUnowned', { enabled: false })
  answer(skillsApi, 'studentSkills', { items: [item('速算'), item('估算', { owned: false })] })
  await open()
  screen.getByText('这个筛选下没有技能')
  expect(screen.getAllByRole('radio').map((radio) => radio.parentElement?.textContent)).toEqual(['全部 1', '已获得 1'])
})
