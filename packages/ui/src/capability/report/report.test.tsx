// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ErrorAttributionReport, reportsApi } from '#service/api/reportsApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { ParentReportPage } from './ParentReportPage.tsx'
import { ReportPage } from './ReportPage.tsx'
import { analysisWindowNote, matrixHeatClass, reportConclusion, reportRangeDays } from './reportRules.ts'

const SUMMARY = { attempts: 25, correctRate: 0.6, masteryChanges: 2, capabilityDeltaSum: 0 }
const CAUSES: ErrorAttributionReport = {
  ready: true,
  totals: { wrong: 10, attributed: 5, unAttributed: 3, unconfirmed: 2, coveragePct: 50 },
  families: [],
  percentagesAvailable: false,
  topErrorTypes: [],
  recentWrongs: [{ attemptId: 'a1', name: '浮力', at: '2026-03-06T23:30:00Z' }],
  suggestions: [],
}
const fail = () => refuse('坏了')
const open = () => renderPage(<ReportPage />, { as: 'pupil' })

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-07T17:00:00Z'), toFake: ['Date'] })
  answer(reportsApi, 'summary', SUMMARY)
  answer(reportsApi, 'errorTimeline', fail)
  answer(userSettingsApi, 'getSemanticQuery', { enabled: false })
})
afterEach(() => void vi.useRealTimers())

test.each([
  ['2024-03-01', '2024-03-01', 1],
  ['2024-01-01', '2024-12-31', 90],
  ['', '2024-03-01', 7],
  ['2024-03-02', '2024-03-01', 7],
])('%s to %s are %i days', (from, to, days) => {
  expect(reportRangeDays(from, to)).toBe(days)
})

test.each([
  ['2026-03-02', '2026-03-08', null],
  ['2026-03-01', '2026-03-07', '7 天'],
  ['2025-11-11', '2026-03-08', '90 天'],
])('the cards of a report from %s to %s tell their own days: %s', (from, to, told) => {
  expect(analysisWindowNote({ from, to }, '2026-03-08')?.match(/\d+ 天/)?.[0] ?? null).toBe(told)
})

test.each([
  [{ rate: 59, raises: 0, sum: -1.25 }, ',正确率 59%,能力值累计 -1.3。正确率偏低'],
  [{ rate: 60, raises: 2, sum: 0 }, ',正确率 60%,能力上调 2 次。整体平稳'],
  [{ rate: 85, raises: 2, sum: 1 }, ',正确率 85%,能力值累计 +1.0(上调 2 次)。表现稳定'],
  [{ rate: null, raises: 0, sum: 0 }, '。'],
])('the conclusion of %j', (figures, text) => {
  expect(reportConclusion({ attempts: 9, ...figures })).toContain(`本周期完成 9 题${text}`)
})

test('cells heat up from the least count to half of their row', () => {
  expect([0, 1, 2, 3].map((count) => matrixHeatClass(count, 6, 2))).toEqual(['is-0', 'is-1', 'is-2', 'is-3'])
})

test('only whole dates are asked for, and the pickers outlast a failure', async () => {
  const summary = answer(reportsApi, 'summary', (_, from) => (from === '2026-03-09' ? fail() : SUMMARY))
  await open()
  screen.getByText('1.3h')
  const start = screen.getByLabelText('起始日期')
  for (const value of ['', '0002-03-09', '0202-03-09', '2026-03-09']) fireEvent.change(start, { target: { value } })
  await screen.findByText('坏了')
  fireEvent.change(start, { target: { value: '2026-03-05' } })
  await screen.findByText(/共 5 天/)
  expect(screen.getAllByText('这里统计的是从今天往回数的 5 天,不是上面选的日期。')).toHaveLength(3)
  expect(summary.calls.map(([, from, to]) => `${from} ${to}`)).toEqual([
    '2026-03-02 2026-03-08',
    '2026-03-09 2026-03-09',
    '2026-03-05 2026-03-09',
  ])
})

test('a card asks on its first opening and keeps the answer', async () => {
  const topics = answer(reportsApi, 'wrongTopics', { ready: false, themes: [] })
  const { user } = await open()
  expect(topics.calls).toEqual([])
  for (const name of ['查看错题主题', '收起', '查看错题主题']) await user.click(button(name))
  screen.getByText('暂不可用,请稍后重试。')
  expect(topics.calls).toEqual([['s1', 7]])
})

test('the cause profile asks again until it is ready, does without matrix and trend, and counts Beijing days', async () => {
  answer(reportsApi, 'errorAttribution', { ...CAUSES, ready: false })
  answer(reportsApi, 'attributionMatrix', fail)
  answer(reportsApi, 'attributionTrend', fail)
  answer(reportsApi, 'attemptAttribution', fail)
  const { user } = await open()
  await user.click(button('查看错因画像'))
  await user.click(button('收起'))
  screen.getByText('暂不可用,请稍后重试。')
  answer(reportsApi, 'errorAttribution', CAUSES)
  await user.click(button('查看错因画像'))
  screen.getByText('5 道 · 50%')

  await user.click(button(/浮力.*03-07/))
  expect(screen.queryByRole('alert')).toBeNull()
  answer(reportsApi, 'attemptAttribution', { ready: true, changedAnswer: true, helpViewed: true })
  await user.click(button(/浮力/))
  screen.getByText('提交前改过 1 次答案 · 查看过提示')
})

test('search is offered when its switch cannot be read, and a failure keeps the last hits', async () => {
  answer(userSettingsApi, 'getSemanticQuery', fail)
  const search = answer(reportsApi, 'semanticSearch', { knowledge: [{ nodeId: 'n', name: '浮力' }], questions: [] })
  const { user } = await open()
  await user.type(screen.getByRole('textbox'), ' {Enter}浮 {Enter}')
  expect(search.calls).toEqual([['浮', 8]])
  answer(reportsApi, 'semanticSearch', fail)
  await user.click(button('搜索'))
  screen.getByText('坏了')
  screen.getByText('浮力')
})

test('a parent gets the retry of the child list, then the card for no child', async () => {
  answer(studentsApi, 'bound', fail)
  const { user } = await renderPage(<ParentReportPage />, { as: 'parent' })
  answer(studentsApi, 'bound', [])
  await user.click(button('重试'))
  await flush()
  screen.getByRole('heading', { name: '暂无可查看的孩子' })
})
