// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type CapabilityDimension, capabilityApi } from '#service/api/capabilityApi.ts'
import { CapabilityTreePage } from './CapabilityTreePage.tsx'
import { CapabilityRadar } from './dimensions/CapabilityRadar.tsx'
import { practisedCell } from './dimensions/dimensionRules.ts'

const dimension = (name: string, gradeScore: number | null, more: Partial<CapabilityDimension> = {}) =>
  ({ dimensionId: name, name, gradeScore, confidence: 0.5, ...more }) as CapabilityDimension

function openDimensions() {
  localStorage.setItem('vellora:sel:capTree.view', '"dimension"')
  return renderPage(<CapabilityTreePage />)
}

test('dimensions stand weakest first, the earlier of two equals in focus, coloured by the unrounded score', async () => {
  const dimensions = [
    dimension('记忆力', null),
    dimension('理解力', 84.96),
    dimension('计算能力', 40),
    dimension('元认知', 40),
  ]
  answer(capabilityApi, 'tree', { dimensions: [...dimensions, dimension('创造力', null)] })
  const { user } = await openDimensions()
  const rows = screen.getAllByTitle('点击查看该维度说明')
  expect(rows.map((row) => row.querySelector('b')?.textContent)).toEqual([
    '计算能力',
    '元认知',
    '理解力',
    '创造力',
    '记忆力',
  ])
  screen.getByText('最需关注 · 计算能力')
  screen.getByText('55%')
  expect(screen.getByText('85%').className).toBe('lv-good')
  await user.click(screen.getByText('理解力', { selector: 'text' }))
  screen.getByRole('dialog', { name: '理解力能力解释' })
})

test('attention without a lapse needs no care, and what does is called the lowest only where it is', async () => {
  answer(capabilityApi, 'tree', { dimensions: [dimension('专注力', 50.1), dimension('计算能力', 55)] })
  await openDimensions()
  expect(screen.getByText('最需关注 · 计算能力').parentElement!.textContent).toMatch(/当前 55%。$/)
})

test('a failed tree is shown, and the retry asks for both; an answer without dimensions is an empty card', async () => {
  answer(capabilityApi, 'tree', (_, view) => refuse(`${view} 不可用`))
  const { user } = await openDimensions()
  screen.getByText('subject 不可用')
  const trees = answer(capabilityApi, 'tree', {} as never)
  await user.click(button('重试'))
  expect(trees.calls).toHaveLength(2)
  screen.getByText('暂无维度数据,完成能力评估后生成。')
})

test('without a pupil nothing is asked', async () => {
  await renderPage(<CapabilityTreePage />, { as: 'designer' })
  screen.getByText('请先关联学生档案')
})

test.each([
  [dimension('专注力', 70, { deltaAccum: 1.25 }), '+1.3'],
  [dimension('专注力', null, { gradePoolKnown: false }), '—'],
  [dimension('记忆力', null, { gradePoolKnown: false }), '待重算'],
  [dimension('记忆力', null, { gradeTotalCount: 3 }), '0 个'],
  [dimension('记忆力', null), '无内容'],
  [dimension('记忆力', 0, { gradeCoveredCount: 2 }), '2 个'],
])('what was practised for %j reads %s', (given, text) => {
  expect(practisedCell(given).text).toBe(text)
})

test('the radar keeps values between its centre and its outer ring', async () => {
  const series = [{ name: '当前', values: [60, 120, -5, 0] }]
  const { container } = await renderPage(
    <CapabilityRadar labels={[...'上右下左']} series={series} size={380} toneByValue missedIndexes={[3]} />,
  )
  const dots = [...container.querySelectorAll('circle')].map((dot) =>
    ['cx', 'cy', 'fill'].map((name) => dot.getAttribute(name)?.slice(0, name === 'fill' ? undefined : 5)).join(' '),
  )
  expect(dots).toEqual(['190 109.2 var(--warn)', '338 198 var(--ok)', '190 198 var(--danger)', '190 198 var(--card)'])
})
