// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ScenarioFlagRow } from './PaperPieces.tsx'
import { dateKeyLabel, monthDayLabel, shortTimeLabel } from './paperDates.ts'
import { paperStatusLabel } from './paperKinds.ts'
import { PRACTICE_SCROLL_KEY, takePracticeScroll } from './practiceScroll.ts'
import { matchesQuestionFilter, QUESTION_FILTERS, scenarioHeading } from './resultLabels.ts'
import { withChipText } from './uploadTexts.ts'

test('labels follow the kind, and what is unknown stays harmless', () => {
  expect([paperStatusLabel('pending', 'homework'), paperStatusLabel('analyzing', 'sheet')]).toEqual([
    '待判卷',
    '分析中',
  ])
  expect([paperStatusLabel('constructor', 'exam'), scenarioHeading('quiz')]).toEqual(['constructor', '结论'])
  const { container } = render(<ScenarioFlagRow flags={['numbering_gap', 'toString', 'low_coverage']} />)
  expect(container.textContent).toBe('题号有断档页/题没收全')
  expect(container.querySelector('.is-low-coverage')).not.toBeNull()
})

test.each([
  ['correct', 'correct'],
  ['partial', 'wrong'],
  ['blank', 'wrong'],
  ['unknown', 'undecided'],
])('a question that is %s is found under %s alone', (outcome, filter) => {
  expect(QUESTION_FILTERS.filter((one) => matchesQuestionFilter(outcome, one))).toEqual([filter, 'all'])
})

test('dates', () => {
  expect(['2026-03-05', '2026-03', '2026', '2026-3'].map(dateKeyLabel)).toEqual([
    '3月5日',
    '2026年3月',
    '2026年',
    '2026-3',
  ])
  expect(['2026-03-04T23:30:00Z', 'soon', null].map(monthDayLabel)).toEqual(['3 月 5 日', '', ''])
  expect([new Date().setHours(8, 5), new Date(2020, 2, 4, 8, 5), 'soon'].map(shortTimeLabel)).toEqual([
    '08:05',
    '3/4 08:05',
    '',
  ])
})

test.each([
  ['', 9, '丙丁'],
  ['甲 \n ', 9, '甲\n丙丁'],
  ['甲乙', 4, '甲乙\n丙'],
])('a chip is added to %j within %i characters', (field, max, result) => {
  expect(withChipText(field, '丙丁', max)).toBe(result)
})

test.each([
  [{}, { top: 121, filter: 'all' }],
  [{ filter: 'odd' }, { top: 121, filter: 'wrong' }],
  [{ paperId: 'other' }, null],
  [{ top: 0 }, null],
  [{ ts: Date.now() - 7_200_001 }, null],
])('the place in a paper, with %j, serves once at most', (change, place) => {
  sessionStorage.setItem(
    PRACTICE_SCROLL_KEY,
    JSON.stringify({ paperId: 'p', top: 120.6, filter: 'all', ts: Date.now(), ...change }),
  )
  expect(takePracticeScroll('p')).toEqual(place && expect.objectContaining(place))
  expect(sessionStorage.getItem(PRACTICE_SCROLL_KEY)).toBeNull()
})
