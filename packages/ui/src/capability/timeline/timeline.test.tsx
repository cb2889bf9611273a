// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { addDaysToKey } from '#domain/periods.ts'
import { answer, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import {
  type ErrorTimeline,
  type ErrorTimelinePoint,
  type ErrorTimelineSeries,
  reportsApi,
} from '#service/api/reportsApi.ts'
import { ErrorTimelineCard } from './ErrorTimelineCard.tsx'
import { dragAfterMove, dragEndsOpen, rubberBandHeight } from './sheetDrag.ts'
import { dayPointsOf, limitSeriesRows, timelineTicks, timelineXPercent } from './timelineLayout.ts'
import { seriesOrdinal } from './timelineMarks.ts'
import { timelineFootNotes } from './timelineView.ts'

const windowOf = (days: number) => ({ days, startDate: '2026-03-01', endDate: addDaysToKey('2026-03-01', days - 1) })

const cause = (key: string, kind: string, more?: Partial<ErrorTimelineSeries>): ErrorTimelineSeries => ({
  seriesKey: key,
  causeLabel: `错因${key}`,
  causeType: `类型${key}`,
  level: 'errorType',
  subject: '数学',
  state: 'recurring',
  stateLabel: '反复出现',
  endMark: { kind, atDate: '2026-03-05', explain: { text: `依据${key}` } },
  firstHitAt: null,
  points: [],
  chartAvailable: true,
  items: { hit: 2, bySource: [] },
  sentences: { state: `说明${key}` },
  repeatHitsOnSameQuestion: 0,
  exposureGapDays: null,
  ...more,
})

const recordOf = (series: ErrorTimelineSeries[], more?: Partial<ErrorTimeline>): ErrorTimeline => ({
  ready: true,
  window: windowOf(56),
  subject: null,
  series,
  degrades: [],
  conservation: { ok: true },
  axisSummary: null,
  dataNotes: [],
  otherSubjectCount: 0,
  unattributed: { outOfScopeItems: 0, noSubjectItems: 0 },
  pendingConfirm: { items: 0, note: '' },
  ...more,
})

const openCard = () => renderPage(<ErrorTimelineCard studentId="s1" defaultOpen />, { as: 'pupil' })

test.each([
  [28, true, '3/01 3/08 3/15 3/22'],
  [56, false, '3/01 3/15 3/29 4/12'],
  [180, false, '3/01 4/30 6/29'],
])('ticks of %i days, wide %s', (days, wide, labels) => {
  expect(timelineTicks(windowOf(days), wide).map(({ label }) => label)).toEqual(labels.split(' '))
})

test('days stay within the lane, and ordinals go on past twenty', () => {
  const days = ['2026-02-01', '2026-03-08', '2026-05-01', '2026-02-31']
  expect(days.map((day) => timelineXPercent(day, windowOf(28)))).toEqual([0, 25.93, 100, 0])
  expect([-1, 19, 20].map(seriesOrdinal)).toEqual(['①', '⑳', '21.'])
})

test('a day is its worst result, and neighbours are nudged apart', () => {
  const point = (day: number, result: ErrorTimelinePoint['result'], hitsInEvent = 0, sourceKind = 'practice') => ({
    atDate: `2026-03-0${day}`,
    result,
    hitsInEvent,
    sourceKind,
  })
  const points = [
    point(5, 'miss'),
    point(1, 'hit', 3, 'exam'),
    point(1, 'miss'),
    point(2, 'miss'),
    point(3, 'out_of_scope'),
  ]
  expect(dayPointsOf(points, windowOf(28))).toMatchObject([
    { result: 'hit', sizeClass: 'is-size-2', nudge: null, label: '3月1日：练习 1 次、试卷 1 次' },
    { result: 'miss', isEvidence: true, nudge: 'up' },
    { result: 'out_of_scope', nudge: 'down' },
    { nudge: null },
  ])
})

test('each side keeps its latest causes', () => {
  const undated = { kind: 'settled', atDate: null, explain: { text: '' } }
  const later = cause('d', '', { endMark: undated, lastOpportunityAt: '2026-03-09' })
  const { rows, hidden } = limitSeriesRows([cause('c', 'thin'), later, cause('b', 'ongoing'), cause('a', 'ongoing')], 1)
  expect([rows.map(({ seriesKey }) => seriesKey), hidden]).toEqual([['a', 'd'], 2])
})

test('a drag begins after six pixels, resists beyond the content, and ends by flick or by half', () => {
  const start = { startY: 0, y: 0, time: 0, velocity: 0, hasMoved: false }
  expect(dragAfterMove(start, 5, 10).hasMoved).toBe(false)
  expect([dragAfterMove(start, 10, 20).velocity, dragAfterMove(start, 90, 101).velocity]).toEqual([0.5, 0])
  expect([-20, 120, 400].map((wanted) => rubberBandHeight(wanted, 300))).toEqual([0, 120, 330])
  const endings = [
    [0.1, 40],
    [0.5, 40],
    [0, 151],
    [-0.35, 290],
  ]
  expect(endings.map(([velocity, height]) => dragEndsOpen(velocity, height, 300))).toEqual([false, true, true, false])
})

test('filters and the drill-down ask anew, and subjects once met stay on offer', async () => {
  const both = [cause('a', 'ongoing'), cause('b', 'thin', { subject: '英语' })]
  const timeline = answer(reportsApi, 'errorTimeline', (_, asked) =>
    recordOf(asked?.subject === '数学' ? [both[0]] : both),
  )
  const { user } = await openCard()
  await user.selectOptions(screen.getByRole('combobox', { name: '学科' }), '数学')
  screen.getByRole('option', { name: '英语' })
  await user.click(await screen.findByRole('button', { name: '在哪些学习项上出现' }))
  screen.getByText(/正在按学习项看「类型a」/)
  await user.selectOptions(screen.getByRole('combobox', { name: '错因层级' }), '错因大类')
  expect(timeline.calls.map(([, asked]) => asked)).toEqual([
    { days: 56, level: 'errorType', subject: 'auto' },
    { days: 56, level: 'errorType', subject: '数学' },
    { days: 56, level: 'anchor', subject: '数学', causeKey: '类型a' },
    { days: 56, level: 'axis', subject: '数学' },
  ])
})

test('more causes than lanes; thin evidence starts folded; a failed cross-check hides the end marks', async () => {
  const series = [...[...'abcdefgh'].map((key) => cause(key, 'ongoing')), cause('z', 'thin', { state: 'insufficient' })]
  answer(reportsApi, 'errorTimeline', recordOf(series, { conservation: { ok: false } }))
  const { user } = await openCard()
  screen.getByText(/这次的数据核对不一致/)
  expect(document.querySelector('[data-end-mark]')).toBeNull()
  await user.click(button('看更多（共 9 条）'))
  expect(screen.getAllByText('图上未画')).toHaveLength(2)
  expect(screen.queryByText('说明z')).toBeNull()
  await user.click(button('看依据'))
  screen.getByText('依据z')
})

test('only the cause that lacks practice is called so, and its end mark opens why', async () => {
  const idle = cause('z', 'thin', { state: 'insufficient', exposureGapDays: 20 })
  answer(reportsApi, 'errorTimeline', recordOf([cause('a', 'settled', { exposureGapDays: 3 }), idle]))
  const { user } = await openCard()
  screen.getByText('「数学 · 错因z」最近两周没有相关练习记录，无法判断好坏。')
  await user.click(button(/依据z$/))
  screen.getByText('依据z')
})

test('the note on what waits for confirmation stands only beside such items', () => {
  const notesFor = (items: number) => timelineFootNotes(recordOf([], { pendingConfirm: { items, note: '待核实' } }))
  expect([notesFor(2), notesFor(0)].map((notes) => notes.includes('待核实'))).toEqual([true, false])
})

test('a failure hides the whole card', async () => {
  answer(reportsApi, 'errorTimeline', () => refuse('坏了'))
  await openCard()
  expect(screen.queryByText('错因走势')).toBeNull()
})
