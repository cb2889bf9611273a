// @vitest-environment jsdom
import { screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type AiFailureRecord, aiFailuresApi } from '#service/api/aiFailuresApi.ts'
import { AiFailuresAdminPage } from './AiFailuresAdminPage.tsx'
import { contextBadges, effortText, sceneOptions, upstreamText } from './failures.ts'

const record = (_id: string, daysAgo = 0): AiFailureRecord => ({
  _id,
  at: new Date(Date.now() - daysAgo * 86_400_000).toISOString(),
  source: 'llm',
  code: 'timeout',
})
const RECORDS = [record('a'), record('b'), record('old', 8)]

async function open() {
  const list = answerLater(aiFailuresApi, 'list')
  const counts = { total: 41, unresolvedTotal: 3, todayTotal: 2, unresolvedToday: 2 }
  answer(aiFailuresApi, 'summary', { ...counts, bySource: {}, byCode: {}, byScene: {} })
  const page = await renderPage(<AiFailuresAdminPage />, { as: 'operator' })
  await list.reply(RECORDS)
  await page.user.click(screen.getByLabelText('全选本页'))
  return { ...page, list }
}

test('scenes are offered by their summed counts; equals keep the order of table, recent, overall', () => {
  const options = sceneOptions({
    bySceneRecent: { lately: 2, analysis: 1, exam_paper: 2 },
    byScene: { once: 2, analysis: 2 },
  })
  expect(options.slice(0, 5).map(({ label }) => label)).toEqual([
    '答题分析',
    '手写题分析',
    'lately',
    'once',
    '出题链路(无场景)',
  ])
})

test.each<[Partial<AiFailureRecord>, string]>([
  [{ durationMs: 0, attempt: 1, maxRetries: 3, attempts: 9 }, '0ms · 尝试 1/3'],
  [{ attempt: 1, attempts: 9 }, ''],
  [{ attempts: 2 }, ' · 尝试 2'],
  [{ retryAfterSec: 5, rateLimitRemaining: 0 }, ' · Retry-After: 5s · X-RateLimit-Remaining: 0'],
  [{ draftNo: 0, studentId: 'abc123456' }, '候选 0,学生 123456'],
])('%j reads "%s"', (fields, text) => {
  const one = { ...record('a'), ...fields }
  expect(effortText(one) + upstreamText(one) + contextBadges(one).map(([, badge]) => badge)).toBe(text)
})

test('all means the week fold too; the outcome is told after the reload and goes with the next load', async () => {
  const { user, list } = await open()
  const resolved = answer(aiFailuresApi, 'resolve', { requested: 3, updated: 2 })
  await user.click(screen.getByText('标记已解决'))
  await waitFor(() => expect(list.calls).toHaveLength(2))
  expect(resolved.calls).toEqual([[['a', 'b', 'old'], true]])
  expect(screen.queryByText(/^已标记/)).toBeNull()
  await list.reply([])
  screen.getByText('已标记 2 条为已解决(1 条本就是该状态)')
  screen.getByText('没有未解决的失败记录(👌 干净)')

  await user.click(screen.getByLabelText('只显示未解决'))
  await list.reply([])
  expect(list.calls.map(([filters]) => filters?.unresolved)).toEqual(['1', '1', undefined])
  screen.getByText('暂无失败记录')
  expect(screen.queryByText(/^已标记/)).toBeNull()
})

test('a failed reload stays in sight after a resolve, and the log is not called clean', async () => {
  const { user, list } = await open()
  answer(aiFailuresApi, 'resolve', { requested: 3, updated: 3 })
  await user.click(screen.getByText('标记已解决'))
  await waitFor(() => expect(list.calls).toHaveLength(2))
  await list.refuse('数据库繁忙')
  screen.getByText('加载失败: 数据库繁忙')
  screen.getByText('41')
  expect(screen.queryByText(/干净/)).toBeNull()
})

test('a refused mark keeps the selection, and a load drops what is no longer listed', async () => {
  const { user, list } = await open()
  answer(aiFailuresApi, 'resolve', () => refuse('只读'))
  await user.click(screen.getByText('取消已解决'))
  screen.getByText('取消标记失败: 只读')
  screen.getByText('已选 3 条')
  await user.click(screen.getByText('刷新'))
  await list.reply([RECORDS[0], record('new')])
  screen.getByText('已选 1 条')
})
