// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { persistedKey } from '#kit/forms/persistentState.ts'
import { answer, answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import { stepAnchor } from './anchors.ts'
import { FamilyUsage } from './FamilyUsage.tsx'
import { usageReport, usageRow } from './usage.fixture.ts'
import { deltaOf } from './usageRules.ts'

const show = () => renderPage(<FamilyUsage />, { as: 'operator' })

test.each([
  ['2024-01-31', 'month', 1, '2024-02-29'],
  ['2025-01-15', 'month', -1, '2024-12-15'],
  ['2024-02-29', 'year', -1, '2023-02-28'],
  ['2025-12-29', 'week', 1, '2026-01-05'],
] as const)('%s by %s %d is %s', (anchor, period, steps, next) => {
  expect(stepAnchor(anchor, period, steps)).toBe(next)
})

test.each([
  [0, null, '持平', 'flat'],
  [5, 0, '新增', 'up'],
  [112.5, 100, '+12.5%', 'up'],
  [100.04, 100, '持平', 'flat'],
  [150, 200, '-25%', 'down'],
])('%s after %s is %s', (current, previous, text, tone) => {
  expect(deltaOf(current, previous)).toEqual({ text, tone })
})

test('the trend follows the period until its length was set; a row leads to its period; a lower rate is a fall, however many right answers there are', async () => {
  localStorage.setItem(persistedKey('admin.familyUsage.period'), '"week"')
  const { calls } = answer(familiesAdminApi, 'usage', usageReport())
  const { user } = await show()
  expect(screen.getByTitle('本期新创建的家庭数').textContent).toContain('本期新创建的家庭数')
  expect(screen.getByTitle('正确次数 / 作答次数').textContent).toBe('正确率60%较上周 -25%')
  await user.click(screen.getByTitle('2026-03-02 ~ 2026-03-08'))
  await screen.findByText('W10 ●')
  for (const label of ['年', '减少期数', '减少期数', '减少期数', '日']) await user.click(screen.getByLabelText(label))
  expect(calls.map(([wanted]) => wanted?.trend)).toEqual([12, 12, 5, 4, 3, 3])
  expect(calls.at(-1)).toEqual([{ period: 'day', anchor: '2026-03-02', trend: 3 }])
})

test('sorting is stable both ways, with no rate below every rate; filters count what is left', async () => {
  const rated = (name: string, correctRate: number) => usageRow(name, { correctRate, attempts: 1 })
  answer(
    familiesAdminApi,
    'usage',
    usageReport([usageRow('AB家'), rated('张家', 50), rated('李家', 0), rated('陈家', 50)]),
  )
  const { user } = await show()
  const names = () =>
    screen
      .getAllByText(/^(AB|[张李陈])家$/)
      .map(({ textContent }) => textContent[0])
      .join('')
  const after = async (title: string) => user.click(button(title)).then(names)
  expect([await after('正确率'), await after('正确率 ↓')]).toEqual(['张陈李A', 'A李张陈'])
  expect((await after('家庭')).replace('A', '')).toBe('陈李张')
  await user.type(screen.getByPlaceholderText('搜索家庭名'), ' ab')
  screen.getByText('共 4 个家庭 · 筛出 1 个')
  await user.click(screen.getByLabelText('仅显示有使用的家庭'))
  screen.getByText('当前筛选条件下本期没有家庭产生使用记录')
})

test('figures stay while the next ones load, but do not come back after a failure', async () => {
  const usage = answerLater(familiesAdminApi, 'usage')
  const { user } = await show()
  await usage.reply(usageReport())
  await user.click(screen.getByLabelText('月'))
  screen.getByText('今日家庭明细')
  await usage.refuse('繁忙')
  for (const text of ['加载失败:繁忙', '暂无数据']) screen.getByText(text)
  await user.click(screen.getByLabelText('上一期'))
  expect(screen.queryByText(/家庭明细|暂无数据/)).toBeNull()
})
