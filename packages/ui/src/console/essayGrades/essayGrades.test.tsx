// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingGradeStats, writingAdminApi } from '#service/api/writingAdminApi.ts'
import { histogramBars } from './gradeStats.ts'
import { WritingGradeAdminPage } from './WritingGradeAdminPage.tsx'

const NONE: WritingGradeStats = {
  totals: { records: 0, scored: 0, legacy: 0 },
  resolution: { mode: null, modePct: 0, stdDev: 0, distinct: 0, min: null, max: null },
  bands: [],
  histogram: [],
  tops: [],
  dims: [],
  threeSamePct: 0,
  versions: [],
}

test.each([
  [0.4, 'filled'],
  [0.41, 'mode'],
])('with a mode of %d its bar is "%s", and small bars keep their floors', (modePct, kind) => {
  const histogram = [0, 1, 50].map((n, score) => ({ score, n }))
  const bars = histogramBars({ histogram, resolution: { ...NONE.resolution, mode: 2, modePct } })
  expect(bars.map((bar) => [bar.height, bar.kind])).toEqual([
    [1, 'empty'],
    [6, 'filled'],
    [100, kind],
  ])
})

test('only a share above 0.3 is red, a chosen version stays chosen in an empty window, and a failure hides the figures', async () => {
  const versions = [0.3, 0.31].map((aPct, at) => ({ promptVersion: `v${at + 2}`, n: 100, avgTotal: 45, aPct }))
  const loads = answer(writingAdminApi, 'stats', (filters) =>
    filters?.days === 0 ? refuse('库忙') : filters?.days === 7 ? NONE : { ...NONE, versions },
  )
  const { user } = await renderPage(<WritingGradeAdminPage />, { as: 'operator' })
  expect(['30.0%', '31.0%'].map((share) => screen.getByText(share).className !== '')).toEqual([false, true])
  await user.selectOptions(screen.getByLabelText('模板版本'), 'v2')
  await user.click(screen.getByRole('radio', { name: '7 天' }))
  screen.getByText('这个窗口里还没有评分记录')
  screen.getByDisplayValue('v2（0 条）')
  await user.click(screen.getByRole('radio', { name: '全部' }))
  screen.getByText('库忙')
  expect([screen.queryByText('分档占比'), loads.calls.at(-1)]).toEqual([null, [{ days: 0, promptVersion: 'v2' }]])
})
