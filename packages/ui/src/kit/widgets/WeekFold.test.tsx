// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { isOlderThanWeek, WeekFold } from './WeekFold.tsx'

const NOW = Date.parse('2026-03-08T00:00:00Z')

// 1 March is exactly seven days before `NOW`, and the comparison is strict, so that moment isn't
// old yet but one millisecond earlier is. Empty, null and unreadable times become NaN, which is
// never greater.
test.each([
  ['2026-03-01T00:00:00Z', false],
  [Date.parse('2026-03-01T00:00:00Z') - 1, true],
  ['', false],
  [null, false],
  ['上周', false],
])('%s is older than a week: %s', (time, isOlder) => {
  expect(isOlderThanWeek(time, NOW)).toBe(isOlder)
})

test('the fold is closed and names its number; without records it is absent', () => {
  const { container, rerender } = render(<WeekFold count={2}>旧</WeekFold>)
  // Matches only while the `details` element has no `open` attribute.
  expect(container.querySelector('details:not([open]) summary')?.textContent).toContain('(2 条,')
  rerender(<WeekFold count={0}>旧</WeekFold>)
  expect(container.innerHTML).toBe('')
})
