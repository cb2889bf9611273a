// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { llmPromptLogsApi as api, type PromptLogSummary } from '#service/api/llmPromptLogsApi.ts'
import { LlmPromptLogsAdminPage } from './LlmPromptLogsAdminPage.tsx'
import { formatTokenCount, promptRequestLabel } from './promptLogs.ts'

const at = '2026-03-05T04:00:00Z'
const CALL = { id: 'c1', at, model: 'm', ok: true, promptChars: 9 }
const QUESTION = { questionId: 'q1', lastAt: at, count: 45, logs: [{ ...CALL, prompt: '出一道题' }] }
const SCENE = { scene: 'writing.check', lastAt: at, count: 1, logs: [{ ...CALL, promptOmitted: true }] }

async function open(questions = [QUESTION]) {
  const recent = answer(api, 'recent', { groups: questions })
  answer(api, 'unscoped', { groups: [SCENE] })
  answer(api, 'summary', { total: 77, today: 0, questions: 1, retentionDays: 7 } as PromptLogSummary)
  return { ...(await renderPage(<LlmPromptLogsAdminPage />, { as: 'operator' })), recent }
}
async function comeBack() {
  fireEvent.focus(window)
  await flush()
}
const activeTab = () => screen.getByRole('tab', { selected: true }).textContent

test.each([
  ['review_judge', 'review_judge_stream', '② 审题·评判 · 评判(流式)'],
  ['question_generate', 'question_generate', '① 出题 · 题干生成'],
  ['analysis', 'analysis', '③ 判题/讲评'],
  ['analysis', 'x.y', '③ 判题/讲评 · x.y'],
  [null, undefined, '其他调用'],
])('scene %s with key %s reads %s', (scene, key, label) => expect(promptRequestLabel(scene, key)).toBe(label))

test('token counts are shortened', () => {
  expect([999, 1500, 2_340_000, undefined].map(formatTokenCount)).toEqual(['999', '1.5k', '2.34M', '—'])
})

test('the three requests fail one by one', async () => {
  const { user } = await open()
  screen.getByText('共 45 条（此处显示前 1 条）')
  screen.getByText('— / 0')

  answer(api, 'recent', () => refuse('数据库繁忙'))
  await comeBack()
  screen.getByText('读取失败：数据库繁忙')
  screen.getByText('77')
  expect(screen.queryByRole('tab')).toBeNull()

  answer(api, 'recent', { groups: [QUESTION] })
  answer(api, 'summary', () => refuse('数据库繁忙'))
  answer(api, 'unscoped', () => refuse('HTTP 404', { status: 404 }))
  await comeBack()
  screen.getByText('q1')
  expect(screen.queryByText('总记录')).toBeNull()
  await user.click(screen.getByRole('tab', { name: /^非题目调用/ }))
  screen.getByText(/^这一栏的后端接口不存在/)
})

test('without questions the page turns to the scenes, but never against a choice and never back', async () => {
  const { user } = await open([])
  answer(api, 'recent', { groups: [QUESTION] })
  await comeBack()
  expect(activeTab()).toBe('非题目调用 · 1 个场景')
  await user.click(screen.getByRole('tab', { name: /^题目分区/ }))
  answer(api, 'recent', { groups: [] })
  await comeBack()
  expect(activeTab()).toBe('题目分区 · 0 组')
})

test('a text is asked for again after a failure, and then kept through the timed refreshes until they are turned off', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const { user, recent } = await open([])
  const prompt = answerLater(api, 'recordPrompt')
  await user.click(screen.getByText('展开 ▼'))
  await prompt.refuse('稍后再取')
  screen.getByText('稍后再取')
  await user.click(screen.getByText('收起 ▲'))
  await user.click(screen.getByText('展开 ▼'))
  await prompt.reply({ prompt: '请查验这一段' })

  await act(() => vi.advanceTimersByTimeAsync(10_000))
  const loads = recent.calls.length
  expect(loads).toBeGreaterThan(1)
  screen.getByText('请查验这一段')
  expect(prompt.calls).toHaveLength(2)
  await user.click(screen.getByLabelText('自动刷新'))
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  await comeBack()
  expect(recent.calls).toHaveLength(loads)
})

test('a purged text is explained and cannot be copied', async () => {
  const { user } = await open([])
  answer(api, 'recordPrompt', { prompt: null })
  await user.click(screen.getByText('展开 ▼'))
  screen.getByText(/^原文已过保留期/)
  expect(screen.getByText<HTMLButtonElement>('复制全文').disabled).toBe(true)
})
