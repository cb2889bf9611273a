// @vitest-environment jsdom
import { act, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CountUp } from './CountUp.tsx'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))

test('runs from the old value to the new one and rests there', () => {
  const { container, rerender } = render(<CountUp value={3} />)
  expect(container.textContent).toBe('3')
  rerender(<CountUp value={4.5} />)
  expect(container.textContent).toBe('3.0')
  pass(250)
  expect(Number(container.textContent)).toBeGreaterThan(3.7)
  expect(container.textContent).toMatch(/^4\.\d$/)
  // A change on the way starts again from the last value at rest.
  rerender(<CountUp value={9} />)
  expect(container.textContent).toBe('3.0')
  pass(600)
  expect(container.textContent).toBe('9')
})

test('what is no number is a dash at once', () => {
  const { container, rerender } = render(<CountUp value={2.5} decimals={2} />)
  expect(container.textContent).toBe('2.5')
  rerender(<CountUp value={Number.NaN} />)
  expect(container.textContent).toBe('—')
})
