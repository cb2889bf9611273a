// @vitest-environment jsdom
import { act, render, screen, within } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { setMorphemeMarkingEnabled } from '#english/morphemeStore.ts'
import { answer, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { MasteryLegend, MasteryStack } from '#kit/widgets/MasteryStack.tsx'
import { type VocabLevel, type VocabularyReport, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { daysOverdue } from '../dates.ts'
import { figuresOf, noWeakWordsText, pupilConclusion, trendOf, trendPlaces } from './figures.ts'
import { ParentVocabPage } from './ParentVocabPage.tsx'
import { StudentVocabPage } from './StudentVocabPage.tsx'

const radar = { needsImprovement: -2, pass: 0, good: 1, excellent: 3 }
const level = (name: VocabLevel) => ({ level: name, measuredCount: 4, masteredCount: 4, radar })
const report = (overall = {}): VocabularyReport => ({
  overall: { N: 200, Nhat: 0, proportion: 0, measuredCount: 0, ...overall },
  levels: [level('primary'), level('junior')],
  weakWords: [],
  atRiskWords: [],
})
const region = (name: string) => within(screen.getByRole('region', { name }))

beforeEach(() => {
  setMorphemeMarkingEnabled(false)
  answer(vocabularyApi, 'report', report())
  answer(vocabularyApi, 'morphemeDefsCore', [])
  answer(vocabularyApi, 'selfCheckGet', null)
  answer(vocabularyApi, 'estimateHistory', () => refuse('没有快照'))
})

test('counts that disagree never give a negative rest, and words only met are no evidence', () => {
  expect(figuresOf(report({ measuredCount: 5, N: 3 }))).toMatchObject({ mastered: 8, unmastered: 0, unmeasured: 0 })
  const onlyMet = figuresOf(report({ everSeenCount: 20, everSeenProportion: 0.1, unassessedSeenCount: 20 }))
  expect(pupilConclusion(onlyMet)).toContain('已接触 20 个词,占词库 10.0%')
  expect(noWeakWordsText(onlyMet).title).toBe('还没有可判定的薄弱词')
})

test('only whole days count as overdue', () => {
  const due = '2026-03-01T08:00:00Z'
  expect([-5, 23, 49].map((hours) => daysOverdue(due, Date.parse(due) + hours * 3_600_000))).toEqual([0, 0, 2])
})

test('a trend is sorted by time and scaled to the larger of library and estimate', () => {
  const trend = trendOf([{ at: '2026-03-02', Nhat: 200 }, { Nhat: 1 }, { createdAt: '2026-03-01', Nhat: 100 }])
  expect(trendPlaces(trend, 150)).toEqual([
    { x: 0, y: 17 },
    { x: 100, y: 0 },
  ])
})

test('a negative band is drawn as none but named as it is', () => {
  const { container } = render(<MasteryStack radar={radar} />)
  expect([...container.querySelectorAll('i')].map(({ style }) => style.flexGrow)).toEqual(['1', '3'])
  render(<MasteryLegend radar={radar} />).getByText('需强化 -2')
})

test('the probe sends its state back as it came, survives a failure, and starts afresh for another level', async () => {
  const item = { vocabId: 'v1', word: 'apple', difficulty: 2 }
  const state = { theta: 0.5, se: 0.1, asked: { sealed: ['x'] }, answered: 2 }
  answer(vocabularyApi, 'adaptiveStart', { state, item, minItems: 3, maxItems: 40 })
  const sent = answer(vocabularyApi, 'adaptiveAnswer', () => refuse('稍后再答'))
  const { user } = await renderPage(<StudentVocabPage />)
  await user.click(region('小学').getByText('词汇量体检'))
  await user.click(button('开始自适应体检'))
  await user.click(await screen.findByText('不认识'))
  await screen.findByText('稍后再答')
  expect(sent.calls).toEqual([
    ['s1', { level: 'primary', vocabId: 'v1', isCorrect: false, theta: 0.5, se: 0.1, asked: state.asked, round: 2 }],
  ])

  answer(vocabularyApi, 'adaptiveAnswer', { state: { ...state, se: 0.05, answered: 3 }, item })
  await user.click(button('认识'))
  await screen.findByText('共 3 题 · 标准误 SE 0.050(阈值 0.08)· 95% 区间约 ±9.8 个百分点')
  await user.click(region('初中').getByText('词汇量体检'))
  region('自适应体检 · 初中').getByText('开始自适应体检')
})

test('the self-check wants every word answered, keeps the answers over a failure, and ends in its baseline', async () => {
  const items = [
    { vocabId: 'v1', word: 'apple', pseudo: false },
    { vocabId: 'v2', word: 'morlish', pseudo: true },
  ]
  answer(vocabularyApi, 'selfCheckItems', { items })
  answer(vocabularyApi, 'selfCheckSubmit', () => refuse('没交上'))
  const { user } = await renderPage(<StudentVocabPage />)
  await user.click(region('小学').getByText('词汇量体检'))
  await user.click(button('开始自陈体检'))
  await user.click((await screen.findAllByText('认识'))[1])
  // The connection was lost and is back.
  await act(async () => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  expect(button('提交(1/2)')).toHaveProperty('disabled', true)
  await user.click(screen.getAllByText('不认识')[0])
  await user.click(button('提交(2/2)'))
  await screen.findByText('没交上')

  const sent = answer(vocabularyApi, 'selfCheckSubmit', undefined)
  const rates = { rawRate: 0, falseAlarmRate: 1, correctedRate: 0, askedReal: 1, askedPseudo: 1 }
  answer(vocabularyApi, 'selfCheckGet', { estimateNhat: 0, reliable: false, ...rates })
  await user.click(button('提交(2/2)'))
  await screen.findByText('不可信', {}, { timeout: 10_000 })
  expect(sent.calls.at(-1)?.[1].items).toEqual([
    { vocabId: 'v1', known: false, pseudo: false },
    { vocabId: 'v2', known: true, pseudo: true },
  ])
})

test('the parent’s report is loaded again after a recomputation, but not after a failed one', async () => {
  const loads = answer(vocabularyApi, 'report', report())
  answer(vocabularyApi, 'recomputeEstimate', (_, name) => (name === 'primary' ? refuse('忙') : undefined))
  const { user } = await renderPage(<ParentVocabPage />, { as: 'parent' })
  const before = loads.calls.length
  for (const [name, reloads] of [
    ['小学', 0],
    ['初中', 1],
  ] as const) {
    await user.click(region(name).getByText('估算总量'))
    await flush()
    expect(loads.calls.length).toBe(before + reloads)
  }
  // There was nothing to go by.
  region('初中').getByText(/暂时估算不了/)
  region('小学').getByText(/^尚未估算/)
})
