// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DimensionInsight } from '#service/api/capabilityApi.ts'
import { DimensionInsightCard } from './DimensionInsightCard.tsx'
import { changeOf, originLabel } from './insightView.ts'
import { revealCircle } from './useReveal.ts'

// The reveal runs on timers, so each test moves the clock by hand instead of waiting.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
/**
 * Wrapped in act, so that state changes made by the timers are rendered before the next
 * expectation.
 */
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))

test.each([
  [0.04, '0', 'flat'],
  [0.05, '+0.1', 'up'],
  [-1.26, '-1.3', 'down'],
  [Number.NaN, '0', 'flat'],
])('a change of %s is told as %s', (delta, text, sign) => {
  // The cases stand on both sides of the 0.05 limit; NaN stands for a value that can't be used.
  expect(changeOf(delta)).toEqual({ text, sign })
})

test('an origin without a name is named after its reason', () => {
  // In turn: a name that gets trimmed, a blank name with a known reason, an unknown reason shown
  // as it is, and nothing at all.
  const labels = [{ name: ' 压强 ' }, { name: ' ', reason: 'decay' }, { reason: 'new_one' }, {}].map(originLabel)
  expect(labels).toEqual(['压强', '遗忘衰减', 'new_one', '未记录课标项'])
})

test('the card is uncovered from where it was opened, as far as its farthest corner', () => {
  const card = { left: 100, top: 50, width: 400, height: 300 } as DOMRect
  // Without an anchor the circle starts at half the width and 0.3 of the height, (200, 90). The
  // farthest corner is hypot(200, 210), exactly 290, and 2 more make 292.
  expect(revealCircle(card, null)).toEqual({ x: 200, y: 90, r: 292 })
  // The anchor lies 40 pixels left of the card, so x is clamped to 0. From (0, 40) the farthest
  // corner is hypot(400, 260), about 477.1, rounded up to 478, plus 2.
  expect(revealCircle(card, { x: 60, y: 90 })).toEqual({ x: 0, y: 40, r: 480 })
})

/**
 * Shared by the tests below, so the second half of the closing test counts on top of the first:
 * once, then twice.
 */
const onClose = vi.fn()
const onRetry = vi.fn()
const view = { code: 'D01', name: '元认知', score: 62.4, tone: '#8f3b4f', isProcess: true }
const card = (more: Partial<Parameters<typeof DimensionInsightCard>[0]> = {}) => (
  <DimensionInsightCard
    view={view}
    line="按行为证据计分"
    insight={null}
    error={null}
    loading={false}
    anchor={null}
    quiet={false}
    onClose={onClose}
    onRetry={onRetry}
    {...more}
  />
)

test('it closes after fading, or at once where nothing may move', () => {
  const { unmount } = render(card())
  // The second half of the double click that opened it.
  fireEvent.click(screen.getByRole('dialog').parentElement!, { detail: 2 })
  // Far longer than the fade, so a close begun by the ignored click would have shown by now.
  pass(2000)
  expect(onClose).not.toHaveBeenCalled()
  fireEvent.keyDown(document.activeElement!, { key: 'Escape' })
  expect(onClose).not.toHaveBeenCalled()
  // As long as the fade in useReveal; the two numbers must change together.
  pass(320)
  expect(onClose).toHaveBeenCalledOnce()
  unmount()
  render(card({ quiet: true }))
  expect(screen.getByRole('dialog', { name: '元认知' }).dataset.reveal).toBe('done')
  fireEvent.click(screen.getByRole('button', { name: '关闭' }))
  // No time passes before this, which shows that the quiet card skips the fade.
  expect(onClose).toHaveBeenCalledTimes(2)
})

test('a failure shows where the figures would be, with a way to try again', () => {
  render(card({ error: '服务暂时不可用' }))
  expect(screen.getByRole('alert').textContent).toContain('统计没拉到。服务暂时不可用')
  fireEvent.click(screen.getByRole('button', { name: '重试' }))
  expect(onRetry).toHaveBeenCalledOnce()
  // With no insight the recent list is empty, and the view is a process dimension, so both
  // sentences appear.
  screen.getByText(/^还没有可追溯的记录。这项能力靠行为证据积累/)
})

test('what moved the dimension, with what is not known said so', () => {
  // Leaves out basis and reqName and uses a dimension name made up for the test, to reach the
  // fallbacks.
  const insight: DimensionInsight = {
    dimensionId: 'x',
    description: '新的能力',
    windows: [{ key: 'today', start: '2026-03-01', delta: 0, count: 0, up: 0, down: 0 }],
    origins: [{ reqId: '__other__', name: '其他', reason: '', count: 3, delta: 2 }],
    recent: [{ at: '2026-03-01T08:05:00', delta: 1, reason: 'manual', difficulty: 4 }],
  }
  render(card({ view: { ...view, name: '新维度', score: null, isProcess: false }, insight }))
  const text = screen.getByRole('dialog').textContent
  expect(text).toContain('D01新维度按行为证据计分—学年达成')
  expect(text).toContain('新的能力')
  expect(text).toContain('今日0无变化')
  // The reason's label appears twice, first in place of the missing basis and then in the small
  // line.
  expect(text).toContain('+1.0家长/老师调整未记录课标项 · 难度 4 · 家长/老师调整03-01 08:05')
  // The collective id gives no title, which the DOM reports as an empty string.
  expect(screen.getByText('其他').title).toBe('')
})
