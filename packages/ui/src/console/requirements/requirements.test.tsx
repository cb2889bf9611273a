// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import {
  type RequirementItem,
  type RequirementLayers,
  type RequirementModeEntry,
  requirementsAdminApi,
} from '#service/api/requirementsAdminApi.ts'
import { figureTagOf } from './drillLabels.ts'
import { directionPrompt, elementPrompt } from './layers.ts'
import { RequirementSearchAdminPage } from './RequirementSearchAdminPage.tsx'

/**
 * The id is made from the difficulty, so modes within one fixture need different difficulties.
 */
const mode = (难度: number, questionCount?: number): RequirementModeEntry => ({
  modeId: `a#${难度}`,
  tier: 'pt',
  题型: '填空',
  任务功能: '巩固',
  情境: '生活',
  核心素养: '数感',
  难度,
  questionCount,
})
/**
 * One mode has 5 questions and the other has no count, so known and unknown stand side by side.
 */
const ELEMENT = { index: 0, text: '数位', modes: [mode(2, 5), mode(3)] }
/**
 * Its own mode has the highest difficulty, which shows in the range of the direction's prompt.
 */
const DIRECTION = { index: 0, canDoText: '能读数', elements: [ELEMENT], modes: [mode(4, 0)] }
const LAYERS: RequirementLayers = {
  contract: null,
  directions: [DIRECTION],
  itemModes: [],
  topicModes: [],
  looseQuestionCount: -1,
}
/**
 * No question count is set by default, so an item is of unknown count unless a test gives one.
 */
const item = (reqId: string, more: Partial<RequirementItem> = {}): RequirementItem => ({
  reqId,
  kind: 'content',
  shortName: `项${reqId}`,
  text: '原文',
  subject: '数学',
  domain: '数',
  stage: '一',
  topic: '认数',
  templateCount: 0,
  ...more,
})
const LINE = '填空｜巩固｜生活｜数感'

test('the prompts, to the letter', () => {
  // The range is 2-3: the direction's own mode of 4 stays out of an element's prompt.
  expect(elementPrompt('认数', DIRECTION, ELEMENT)).toBe(
    `为以下L3生成所有L4的题目\nL1 认数\nL2 能读数\nL3 数位\n难度2-3\n\n1. ${LINE}\n2. ${LINE}`,
  )
  expect(directionPrompt('认数', DIRECTION)).toBe(
    `为以下L2生成所有L3的题目\nL1 认数\nL2 能读数\n难度2-4\n\n1. 数位\n\n方向级考法(直接挂在该方向,不属于任何 L3)\n1. ${LINE}`,
  )
  // Without modes there is no difficulty line, and the empty blocks leave no blank lines at the
  // end.
  expect(directionPrompt('认数', { ...DIRECTION, elements: [], modes: [] })).toBe(
    '为以下L2生成所有L3的题目\nL1 认数\nL2 能读数',
  )
})

test.each([
  ['required', false, '必图 · 缺图', 'warn'],
  ['none', true, '无需图 · 却有图', 'odd'],
  ['maybe', false, '图形 maybe · 无图', 'odd'],
  [undefined, true, '图形需求未标注 · 有图', 'unknown'],
])('a figure that is %s and there: %s', (figureRequirement, hasFigure, text, tone) => {
  // The title is left out of the comparison; text and tone are what the table fixes.
  expect(figureTagOf({ figureRequirement, hasFigure })).toMatchObject({ text, tone })
})

/**
 * The answers are set before the page renders, as it starts reading at once. Each test sets up
 * `layers` itself before opening.
 */
function open(items: RequirementItem[]) {
  answer(requirementsAdminApi, 'list', { items })
  answer(requirementsAdminApi, 'templates', { items: [], total: 0, returned: 0 })
  return renderPage(<RequirementSearchAdminPage />, { as: 'operator' })
}

test('unknown counts are no zeros, and a filter that hides the selected item leaves its detail', async () => {
  answer(requirementsAdminApi, 'layers', LAYERS)
  // One item lacks the count and the other has null. Both read as unknown, so the whole count is
  // reported as failed.
  const { user } = await open([item('a'), item('b', { questionCount: null })])
  screen.getByText(/题量统计失败/)
  screen.getByText('未知(统计失败)')
  // An unknown count passes neither choice, so the list is empty both times.
  for (const choice of ['has', 'none']) {
    await user.selectOptions(screen.getByLabelText('按题量筛选'), choice)
    screen.getByText('没有匹配的学习项')
  }
  // The first item was selected on loading and stays open although the filter hides it.
  screen.getByRole('heading', { name: '项a 内容要求' })
})

test('a structure stays with its item: a late one is dropped, and a failed recount keeps the last', async () => {
  const layers = answerLater(requirementsAdminApi, 'layers')
  const { user } = await open([item('a', { questionCount: 0 }), item('b', { isSpecial: true })])
  // The leading space is trimmed and the case ignored. The rest matches stage and id joined by a
  // space, which the other item's id does not fit.
  await user.type(screen.getByLabelText('搜索学习项'), ' 一 B')
  expect(screen.queryByRole('button', { name: /项a/ })).toBeNull()
  await user.click(button(/项b/))
  // Call 1 belongs to the item just clicked, and call 0 to the one selected on loading. Answering
  // them in reverse order makes the first item's structure arrive late.
  await layers.call(1).reply({ ...LAYERS, directions: [{ ...DIRECTION, index: -1 }] })
  await layers.call(0).reply(LAYERS)
  expect(screen.queryByText('能读数')).toBeNull()
  await user.click(screen.getByTitle(/^重新统计/))
  // The old tree stays up while the recount runs. The direction with index −1 is not counted as a
  // direction, but its one mode is.
  screen.getByText('共 0 条 L2 方向 · 1 种考法 · 题量更新中…')
  await layers.refuse('超出配额')
  screen.getByText(/分支题量刷新失败:超出配额/)
  // After the refusal the warning and the last structure are shown together.
  screen.getByText(/^未挂到任何方向的考法/)
})

test('the drill repeats its scope, tells a contradiction from an empty cell, and closes on Escape', async () => {
  answer(requirementsAdminApi, 'layers', LAYERS)
  answer(requirementsAdminApi, 'questions', () => refuse('库忙'))
  const { user } = await open([item('a')])
  await user.click(screen.getByTitle('点击查看这一种考法下的 5 道题'))
  // Replaces the refusing answer before the retry and starts a record of calls of its own, so the
  // first, refused call is not in it.
  const drills = answer(requirementsAdminApi, 'questions', { items: [], total: 5, returned: 0, limit: 100 })
  await user.click(within(screen.getByRole('dialog', { name: '题目下钻' })).getByRole('button', { name: '重试' }))
  // The answer claims a total of 5 but holds no items, which has to be told apart from a mode
  // without questions.
  screen.getByText(/^数字与列表不一致/)
  await user.keyboard('{Escape}')
  // The retry sent the same item and mode once, and closing sent nothing more.
  expect([screen.queryByRole('dialog'), drills.calls]).toEqual([null, [[{ reqId: 'a', modeId: 'a#2' }]]])
})

test('a refused copy is not called copied', async () => {
  answer(requirementsAdminApi, 'layers', LAYERS)
  const { user } = await open([item('a')])
  const copy = screen.getByTitle(/^复制这条 L3/)
  await user.click(copy)
  // The clipboard has to hold the exact prompt, besides the button saying so.
  expect([copy.textContent, await navigator.clipboard.readText()]).toEqual([
    '已复制',
    elementPrompt('项a', DIRECTION, ELEMENT),
  ])
  // Rejects just the next write, so the same button that succeeded now has to change its words.
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValueOnce(new Error('denied'))
  await user.click(copy)
  expect(copy.textContent).toBe('复制失败')
})
