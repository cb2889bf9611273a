/*
 * Pins the texts, numbers and order that the portrait's view functions give for hand-made answers;
 * nothing is rendered. Dimensions come from one small builder, and the day is passed in as a fixed
 * string, so the results don't hang on the clock. Most cases sit on an edge: just below a limit, a
 * missing answer, a negative or broken value. The first test changes its list step by step, so its
 * lines must keep their order.
 */
import { expect, test } from 'vitest'
import type { CapabilityDimension } from '#service/api/capabilityApi.ts'
import { caseLine, nameSize, summaryLine, totalStudyView } from './coreView.ts'
import { dimensionCaption, dimensionOverview } from './dimensionView.ts'
import { beansView, todayView, weekLabel } from './todayView.ts'

/**
 * `more` is spread last and so can override any field. A null score also makes the dimension
 * unassessed. The counts 4, 9 and 12 come back in the caption test.
 */
const dimension = (name: string, gradeScore: number | null, confidence: number, more = {}): CapabilityDimension => ({
  dimensionId: name,
  name,
  gradeScore,
  assessed: gradeScore !== null,
  confidence,
  gradePoolKnown: true,
  gradeTotalCount: 12,
  gradeCoveredCount: 4,
  gradeEvidenceCount: 9,
  ...more,
})

test('the weakest of the eight best known dimensions is the one to work on, below 75', () => {
  const names = ['记忆力', '理解力', '逻辑推理', '语言表达', '计算能力', '空间想象', '专注力', '阅读能力']
  const known = names.map((name) => dimension(name, 90, 0.9))
  const focusOf = (...more: CapabilityDimension[]) => dimensionOverview([...known, ...more]).focus?.name
  // Eight dimensions with confidence 0.9 fill the places, so a ninth with 0.1 isn't looked at,
  // though its 20 is the lowest score.
  expect(focusOf(dimension('元认知', 20, 0.1))).toBeUndefined()
  known[2] = dimension('逻辑推理', 75, 0.9)
  expect(focusOf()).toBeUndefined()
  // The raw score is compared: 74.6 is below 75, though it would round to 75. An unscored
  // dimension doesn't become the focus, even with confidence 1.
  known[5] = dimension('空间想象', 74.6, 0.9)
  expect(focusOf(dimension('创造力', null, 1))).toBe('空间想象')
  // Attention without a lapse isn't weak, though it has only begun.
  known[6] = dimension('专注力', 50, 0.9)
  expect(focusOf()).toBe('空间想象')
  // At 50 attention was passed over in favour of 74.6; at 49.9 it counts as weak and, being lower,
  // takes the focus.
  known[6] = dimension('专注力', 49.9, 0.9)
  expect(focusOf()).toBe('专注力')
})

test('dimensions stand in their fixed order, whatever the answer brings', () => {
  // The code numbers the place after sorting: 元认知 comes last in the answer and still gets D01. An
  // unknown name goes to the end and keeps its full text.
  const { views, isEmpty } = dimensionOverview(['新维度', '空间想象', '元认知'].map((name) => dimension(name, null, 0)))
  expect(views.map(({ code, short }) => `${code} ${short}`)).toEqual(['D01 元认知', 'D02 空间', 'D03 新维度'])
  expect(isEmpty).toBe(true)
  expect(dimensionOverview([]).focus).toBeNull()
})

test('a caption tells what a score rests on', () => {
  const captionOf = (entry: CapabilityDimension) => dimensionCaption(dimensionOverview([entry]).views[0])
  expect(captionOf(dimension('理解力', 70, 1))).toBe('已练 4 个 · 证据 9')
  expect(captionOf(dimension('专注力', 70, 1))).toBe('按行为证据计分 · 证据 9')
  expect(captionOf(dimension('理解力', null, 0))).toBe('本学年还没练过 · 共 12 个考点')
})

const today = '2026-03-01'

test('today in numbers, rounded as they are shown', () => {
  // The accuracy follows `correctRate` (75.49 becomes 75.5) and not 9 of 12, which would be 75.
  const summary = { studySeconds: 95 * 60, questionCount: 12, correctCount: 9, correctRate: 0.7549 }
  expect(todayView({ ...summary, dimensionEffectiveSum: -1.26 }, null, today)).toMatchObject({
    mode: 'data',
    dateLine: '3月1日 周日',
    minutes: 95,
    questions: 12,
    correct: 9,
    accuracy: 75.5,
    abilityChange: -1.3,
  })
  expect(todayView({ studySeconds: 20, questionCount: 0, correctRate: null }, null, today)).toMatchObject({
    mode: 'idle',
    minutes: 0,
    accuracy: null,
  })
  expect(todayView(null, null, 'nonsense')).toMatchObject({ mode: 'na', dateLine: '', minutes: null })
})

test('the last seven days, against the longest of them', () => {
  // The seconds run from 0 on 2/20 to 4800 on 2/28. The window is 2/23 to 3/1, so the heights
  // start at 1800 / 4800 = 37.5, shown as 38. The broken date must drop out, or its 9999 would be
  // the longest; the negative day counts as 0.
  const days = Array.from({ length: 9 }, (_, index) => ({ date: `2026-02-${20 + index}`, seconds: index * 600 }))
  const { bars } = todayView(null, [...days, { date: 'broken', seconds: 9999 }, { date: today, seconds: -5 }], today)
  expect(bars.map(({ height }) => height)).toEqual([38, 50, 63, 75, 88, 100, 0])
  expect(bars.at(-1)).toMatchObject({ today: true, active: false })
  expect(weekLabel(bars.slice(-2))).toBe('近 2 天学习时长：2/28 80 分钟，3/1 0 分钟')
})

test.each([
  [null, '今日获取糖豆：暂无数据', null],
  [{ currencyName: ' 星星 ', currencyIcon: '⭐', todayEarned: 7.6 }, '今日已获 8 ⭐', 8],
  [{ todayEarned: -3, dailyEarnCap: 50 }, '今日已获 0 🍬，今日上限 50', 0],
])('beans of %j', (wallet, title, beans) => {
  expect(beansView(wallet)).toMatchObject({ title, beans })
})

// Minutes are rounded down, so 3599 seconds stay 59 minutes. From 100 hours on the minutes are
// left out: 363,000 seconds are 100 hours and 50 minutes.
test.each([
  [undefined, '累计学了 —'],
  [59, '累计学了 不到 1 分钟'],
  [3599, '累计学了 59 分钟'],
  [6000, '累计学了 1 小时 40 分'],
  [7200, '累计学了 2 小时'],
  [360_000, '累计学了 100 小时'],
  [363_000, '累计学了 100 小时'],
])('%s seconds of study in all', (seconds, text) => {
  expect(totalStudyView(seconds).text).toBe(text)
})

// Alone, 90 seconds in all would round down to 1 minute. With 90 given as the second argument too,
// the text says 2, the rounded figure.
test('a first day is no longer than all days', () => {
  expect(totalStudyView(90, 90).text).toBe('累计学了 2 分钟')
  expect(totalStudyView(150, 90).text).toBe('累计学了 2 分钟')
})

test('the pupil in a few words', () => {
  const subjects = [
    { subject: '语文', enabled: true, weight: 1 },
    { subject: '数学', enabled: false, weight: 1 },
  ]
  expect(caseLine({ stage: 'junior', grade: 8, subjects })).toBe('初中 · 8年级 · 1 科')
  expect(caseLine(null)).toBe('学习画像')
  expect(summaryLine(null)).toBe('近 30 天 · 暂无判分')
  expect(summaryLine({ attempts: 0, correctRate: 0.5 })).toBe('近 30 天 0 题 · 正确 50%')
  expect([nameSize('一二三四五六七八九十百千', false), nameSize('禾', false)]).toEqual(['1.11em', '6.60em'])
})
