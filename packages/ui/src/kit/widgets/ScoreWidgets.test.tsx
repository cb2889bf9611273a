// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ConfidenceDots, scoreLevelLabel } from './ScoreWidgets.tsx'

// 3 × 0.5 is 1.5 and rounds up to two dots; 0.16 gives 0.48 and none; 0.84 gives 2.52 and three.
// Outside 0 to 1 the dots are clamped, while the label keeps the number.
test.each([
  [0.5, '●●○', '0.50'],
  [0.16, '○○○', '0.16'],
  [0.84, '●●●', '0.84'],
  [1.4, '●●●', '1.40'],
  [-0.2, '○○○', '-0.20'],
  [Number.NaN, '○○○', '—'],
])('confidence %d is %s', (value, dots, label) => {
  const { container } = render(<ConfidenceDots value={value} />)
  expect(container.textContent).toBe(dots)
  expect(container.firstElementChild?.getAttribute('aria-label')).toBe(`置信度 ${label}`)
})

// The lookup minds case, so 'Excellent' gets the fallback.
test.each([
  ['good', '良好'],
  ['Excellent', '待提升'],
  [undefined, '待提升'],
])('level %s is %s', (level, label) => expect(scoreLevelLabel(level)).toBe(label))
