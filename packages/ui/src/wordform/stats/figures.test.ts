import { expect, test } from 'vitest'
import { dayBars } from './figures.ts'

test.each([
  [40, 32, 88, 'green'],
  [10, 5, 22, 'amber'],
  [10, 4, 22, 'red'],
  [1, 1, 3, 'green'],
  [0, 0, 3, 'red'],
])('%i answers with %i right, beside a day of 40', (answered, correct, height, colour) => {
  const [bar] = dayBars([
    { day: '2026-03-09', answered, correct },
    { day: '2026-03-10', answered: 40, correct: 0 },
  ])
  expect(bar).toMatchObject({ label: '03-09', height, colour })
})
