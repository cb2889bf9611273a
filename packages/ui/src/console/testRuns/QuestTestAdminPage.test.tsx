// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type QuestTestRecord, questTestApi } from '#service/api/questTestApi.ts'
import { QuestTestAdminPage } from './QuestTestAdminPage.tsx'

const subject = (id: string) => ({
  id,
  name: id,
  stages: [{ id: `${id}7`, name: '初中' }],
  knowledgePoints: [{ id: `${id}P`, name: '考点', stageId: `${id}7` }],
})
const record = (id: string): QuestTestRecord => ({
  id,
  createdAt: '',
  subjectName: '数学',
  stageName: '初中',
  knowledgeNodeName: '角',
  totalMs: 9,
  ok: false,
  errors: ['判分失败'],
  steps: { judge: -1 },
})
const chosen = () => ['学科', '学年', '考点'].map((label) => screen.getByLabelText<HTMLSelectElement>(label).value)

function open(stored: Record<string, string> = {}) {
  for (const [key, id] of Object.entries(stored)) localStorage.setItem(`vellora:sel:admin.questTest.${key}`, `"${id}"`)
  answer(questTestApi, 'meta', [subject('m'), subject('e')])
  return renderPage(<QuestTestAdminPage />, { as: 'operator' })
}

test('stored choices come back and run; another subject clears the two below', async () => {
  answer(questTestApi, 'history', () => refuse('库忙'))
  const runs = answer(questTestApi, 'run', () => refuse('没有模型'))
  const { user } = await open({ subjectId: 'm', stageId: 'm7', kpId: 'mP' })
  screen.getByText('暂无记录,先运行一次测试。')
  expect(chosen()).toEqual(['m', 'm7', 'mP'])
  for (const keys of ['{End}', '0']) {
    await user.clear(screen.getByLabelText('掌握度'))
    await user.keyboard(keys)
    await user.click(button('运行测试'))
  }
  screen.getByText('运行失败: 没有模型')
  expect(runs.calls.map(([{ masteryScore }]) => masteryScore)).toEqual([50, 0])
  await user.selectOptions(screen.getByLabelText('学科'), 'e')
  expect(chosen()).toEqual(['e', '', ''])
})

test('a subject that is gone takes its point with it', async () => {
  answer(questTestApi, 'history', [])
  await open({ subjectId: 'gone', kpId: 'goneP' })
  expect(button('运行测试').disabled).toBe(true)
})

test("one run's record never shows under another", async () => {
  answer(questTestApi, 'history', [record('a'), record('b')])
  const details = answerLater(questTestApi, 'detail')
  const { user } = await open()
  for (const opener of screen.getAllByRole('button', { name: '详情' })) await user.click(opener)
  await details.call(1).reply({ ...record('b'), analyze: {} })
  await details.call(0).reply(record('a'))
  expect(screen.getByText(/^测试详情/).textContent).toMatch('#b')
  screen.getByText('judge: 失败')
  screen.getByText('审题聚合: -')
})
