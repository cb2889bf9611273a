// @vitest-environment jsdom
import { screen, waitFor, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type Skill, skillsApi } from '#service/api/skillsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { SkillsAdminPage } from './SkillsAdminPage.tsx'
import { iconProblem, ladderFrom, type SkillDraft, skillDraftProblem, skillToDraft } from './skillDraft.ts'
import { filterSkills, pageButtons } from './skillList.ts'

/**
 * The single weight of 1 makes the draft of this skill add up to 100%, so it can be saved as it
 * is. It has no difficulty and no probabilities, which leaves those to the defaults.
 */
const skill = (number: number, more: Partial<Skill> = {}): Skill => ({
  id: `k${number}`,
  name: `技能${number}`,
  description: '描述',
  domain: '学习',
  status: 'active',
  abilityComposition: [{ dimension: '记忆力', weight: 1 }],
  ...more,
})

/**
 * Takes a function and not a list, so a test can change what the server holds and have the next
 * load see it.
 */
async function open(skills: () => Skill[]) {
  answer(skillsApi, 'list', skills)
  answer(userSettingsApi, 'getSkillsShowUnowned', { enabled: true })
  const { user } = await renderPage(<SkillsAdminPage />, { as: 'operator' })
  // Looks inside the dialog while one is open, since the page behind may carry the same text, such
  // as the delete button.
  const press = (text: string) =>
    user.click(within(screen.queryByRole('dialog') ?? document.body).getByText(text)).then(flush)
  return { user, press, tick: (label: string) => user.click(screen.getByLabelText(label)).then(flush) }
}

// Covers the three shapes: few enough pages to show them all, a gap on both sides, and a gap on
// the right alone because page 2 touches the start.
test.each([
  [4, 7, '1 2 3 4 5 6 7'],
  [6, 12, '1 … 5 6 7 … 12'],
  [2, 8, '1 2 3 … 8'],
])('page %i of %i offers %s', (page, pages, buttons) => {
  expect(pageButtons(page, pages).join(' ')).toBe(buttons)
})

test('the search reads ids too, and a skill without a difficulty is sorted last', () => {
  const skills = [skill(1), skill(12, { difficulty: 1 }), skill(13, { difficulty: 2 }), skill(2)]
  // The blanks around the text must be trimmed for anything to match. The names don't contain k1,
  // so k1, k12 and k13 are found by id and k2 drops out.
  const query = { domain: 'all', subject: 'all', status: 'all', search: ' k1 ' }
  const order = (sort: 'ascending' | 'descending') => filterSkills(skills, { ...query, sort }).map(({ id }) => id)
  expect([order('ascending'), order('descending')]).toEqual([
    ['k12', 'k13', 'k1'],
    ['k13', 'k12', 'k1'],
  ])
})

test.each<[Partial<SkillDraft>, string | null]>([
  [{ name: ' ', description: '' }, '技能名称不能为空'],
  [{ weights: { 记忆力: '33.3', 理解力: '66.1' }, difficulty: '' }, '能力占比合计必须为 100%(当前 99.4%)'],
  [{ weights: { 记忆力: '120', 理解力: '-20' } }, '能力占比合计必须为 100%(当前 120%)'],
  [{ weights: { 记忆力: '99.6' } }, null],
  [{ difficulty: '' }, '难度系数必须在 1-3.34 之间'],
  [{ probabilities: ['1', '100', '', '101'] }, 'L3 的概率必须在 1-100% 之间'],
])('a draft with %j: %s', (fields, problem) => {
  expect(skillDraftProblem({ ...skillToDraft(skill(1)), ...fields })).toBe(problem)
})

test('the ladder stays between 1 and 100 %, and icons within their kinds and size', () => {
  // Starting at 60 in steps of 10, the fifth level reaches 100 and the remaining ones stay there.
  // The list holds one cell, which shows that the length doesn't come from the input.
  expect(ladderFrom(['60'], '10').join()).toBe('60,70,80,90,100,100,100,100,100,100')
  expect(ladderFrom([''], '0.5').slice(0, 2)).toEqual(['1', '1.5'])
  expect([512_000, 512_001].map((size) => Boolean(iconProblem({ type: 'image/png', size })))).toEqual([false, true])
  expect(iconProblem({ type: 'image/svg+xml', size: 1 })).toBe('仅支持 PNG/JPEG/WebP 图片')
})

test('a bulk delete across pages stops at a failure, and its retry goes on with what is left', async () => {
  // 22 skills at 20 per page leave k21 and k22 on the second page, so the selection has to survive
  // the change of page.
  let skills = Array.from({ length: 22 }, (_, place) => skill(place + 1))
  let locked = 'k21'
  // Removes from the shared list as the server would, so what is loaded later no longer holds the
  // deleted skills.
  const removals = answer(skillsApi, 'remove', (id) => {
    if (id === locked) refuse('被占用')
    skills = skills.filter((other) => other.id !== id)
  })
  const { press, tick } = await open(() => skills)
  await tick('选择 技能1')
  await press('下一页')
  await tick('全选本页')
  await press('删除')
  await press('删除 3 项')
  within(screen.getByRole('dialog')).getByText('操作失败: 被占用')
  locked = ''
  // k1 is gone and k21 was refused, so two of the three are left to do.
  await press('删除 2 项')
  screen.getByText('已处理 2 项(已有学生获得的技能转为停用)')
  // The second k21 is the retry. k22 comes after it because the first run stopped at the failure,
  // and k1 isn't sent again.
  expect(removals.calls.flat()).toEqual(['k1', 'k21', 'k21', 'k22'])
})

// All three saves are refused on purpose: the form stays open, and one test can compare three
// states of the icon.
test('the form previews the ladder, drops legacy codes, and sends the icon only when it was touched', async () => {
  const updates = answer(skillsApi, 'update', () => refuse('未知属性 x'))
  const stored = skill(1, { iconUrl: '/i', attributeCodes: ['bean_double_5', 'lucky_double'] })
  const { user, press } = await open(() => [stored])
  await press('编辑')
  screen.getByText(/另有 1 条旧档位\(bean_double_5\)/)
  // Ten levels at 10% each: 1 − 0.9^10 is about 0.65.
  screen.getByText('末级累计 65%')
  await press('填充至 L1–L10')
  // The ladder now runs from 10% to 55% in steps of 5, and missing all ten has a chance of about
  // 0.016.
  screen.getByText('末级累计 98%')
  screen.getByText(/^L1：10% 概率双倍 → L10：55% 概率双倍$/)
  await press('保存')
  within(screen.getByRole('dialog')).getByText(/^保存失败:未知属性 x —— 云端后端/)
  await press('清除图标')
  await press('保存')
  await user.upload(screen.getByLabelText('技能图标'), new File(['p'], 'p.png', { type: 'image/png' }))
  // The picked file is read asynchronously, so saving has to wait until its preview is there.
  await waitFor(() => expect(document.querySelector('[src^="data:image/png"]')).not.toBeNull())
  await press('保存')
  // Untouched, cleared and newly picked, in this order: no icon, null and the picture as a data
  // URL.
  expect(updates.calls.map(([, { icon }]) => icon)).toEqual([undefined, null, 'data:image/png;base64,cA=='])
  expect(updates.calls[0][1]).toMatchObject({ attributeCodes: ['lucky_double'], acquisitionProbability: 0.1 })
})

test('a save keeps the fields that another operator has changed meanwhile', async () => {
  const probabilities = (first: number) => [first, 0.2, 0.2, 0.3, 0.3, 0.4, 0.4, 0.5, 0.5, 0.6]
  let stored = skill(1, { levelProbabilities: probabilities(0.1), difficulty: 1 })
  const updates = answer(skillsApi, 'update', undefined)
  const { user, press } = await open(() => [stored])
  await press('编辑')
  // Changes the stored skill while the form is open with the older values. The difficulty differs
  // as well, so the test shows both outcomes: a field edited here wins, one left alone follows the
  // store.
  stored = { ...stored, levelProbabilities: probabilities(0.3), description: '他写的', difficulty: 2 }
  // Typing goes on behind the 1 that the form was opened with, which makes 1.5 and not 2.5.
  await user.type(screen.getByLabelText(/^难度系数/), '.5')
  await press('保存')
  const kept = { levelProbabilities: probabilities(0.3), acquisitionProbability: 0.3, description: '他写的' }
  expect(updates.calls).toMatchObject([['k1', { ...kept, difficulty: 1.5 }]])
})

test('a save that fails after its form was closed is still told, and the focus is back at the row', async () => {
  const updates = answerLater(skillsApi, 'update')
  const { press, tick } = await open(() => [skill(1)])
  await tick('技能1 更多操作')
  await press('编辑技能配置')
  // Pressed twice while the first request is still open; the count below expects a single call.
  await press('保存')
  await press('保存')
  await press('取消')
  await updates.refuse('只读')
  screen.getByText('保存失败:只读')
  expect(updates.calls).toHaveLength(1)
  // The dialog was opened from this row's menu, so the focus has to return to the control that led
  // there.
  expect(document.activeElement).toBe(screen.getByLabelText('技能1 更多操作'))
})

test('a copy is created as a new skill; a refused switch of the display returns its mark', async () => {
  const creations = answer(skillsApi, 'create', undefined)
  answer(userSettingsApi, 'setSkillsShowUnowned', () => refuse('不行'))
  const { press, tick } = await open(() => [skill(1, { iconUrl: '/i' })])
  await tick('技能1 更多操作')
  await press('复制为新技能')
  await press('创建并生成等级描述')
  screen.getByText('已新建「技能1 副本」并生成 1-10 级描述')
  // The copied skill has a stored picture, yet the copy is sent without an icon field, since
  // nobody picked one in this form.
  expect(creations.calls[0][0]).not.toHaveProperty('icon')
  await tick('仅显示已获得')
  screen.getByText('操作失败: 不行')
  // The choice was shown before the request was answered, so the refusal has to move the mark
  // back.
  expect(screen.getByLabelText<HTMLInputElement>('显示全部(含未获得)').checked).toBe(true)
})

test('a new skill whose reply was lost is changed instead of made twice', async () => {
  // k2 already bears the name that the copy will get, so the name alone can't tell which skill was
  // just made.
  let skills = [skill(1), skill(2, { name: '技能1 副本' })]
  const creations = answer(skillsApi, 'create', (form) => {
    skills = [...skills, skill(3, { name: form.name })]
    // The skill is stored before the reply gets lost: the page sees a failure although the
    // creation succeeded.
    return loseReply()
  })
  const updates = answer(skillsApi, 'update', undefined)
  const { press, tick } = await open(() => skills)
  await tick('技能1 更多操作')
  await press('复制为新技能')
  await press('创建并生成等级描述')
  await press('创建并生成等级描述')
  // The second press finds k3 as the new skill and updates it, so there is one creation and k2
  // stays untouched.
  expect([creations.calls.length, updates.calls.map(([id]) => id)]).toEqual([1, ['k3']])
  screen.getByText('已新建「技能1 副本」并生成 1-10 级描述')
})
