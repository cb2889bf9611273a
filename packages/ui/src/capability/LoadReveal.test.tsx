// @vitest-environment jsdom
import { act, render, renderHook, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { loadEffectOrNull, StudyTrendSection, useCountUp } from './LoadReveal.tsx'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))

test('a figure grows once, fast at first, and later ones are taken at once', () => {
  const { result, rerender } = renderHook(({ target }) => useCountUp(target, 100), {
    initialProps: { target: null as number | null },
  })
  pass(500)
  expect(result.current).toBeNull()
  rerender({ target: 50 })
  pass(90)
  expect(result.current).toBeNull()
  pass(10 + 16 + 450)
  expect(result.current).toBeGreaterThan(40)
  expect(result.current).toBeLessThan(48)
  pass(500)
  expect(result.current).toBe(50)
  rerender({ target: 80 })
  expect(result.current).toBe(80)
})

test('zero, and figures that are not to grow, stand at once', () => {
  expect(renderHook(() => useCountUp(0, 100)).result.current).toBe(0)
  expect(renderHook(() => useCountUp(50, 100, false)).result.current).toBe(50)
  expect(renderHook(() => useCountUp(null, 100, false)).result.current).toBeNull()
})

test('the trend draws days with study; without any it says why there is nothing', () => {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(316)
  const days = [
    { date: '2026-03-01', seconds: 89 },
    { date: '2026-03-02', seconds: 91 },
  ]
  const { container, rerender } = render(<StudyTrendSection days={days} loading={false} error={null} />)
  screen.getByText('峰值 2 分钟')
  screen.getByRole('img', { name: '近 7 天每天学习时长：3/1 1 分钟，3/2 2 分钟' })
  expect(container.querySelector('path[pathLength]')?.getAttribute('d')).toBe('M8.00 42.00L308.00 8.00')

  const idle = days.map(({ date }) => ({ date, seconds: 0 }))
  rerender(<StudyTrendSection days={idle} loading={false} error={null} />)
  screen.getByText('最近 7 天还没有学习记录，今天开始就有了')
  rerender(<StudyTrendSection days={null} loading={false} error="断线" />)
  screen.getByText('趋势数据没拉到，稍后会自动重试')
  rerender(<StudyTrendSection days={null} loading error={null} />)
  screen.getByText('正在读取最近 7 天的学习记录…')
})

test('only effects that exist are passed on', () => {
  expect(['data-reveal', 'gone', 3, null].map(loadEffectOrNull)).toEqual(['data-reveal', null, null, null])
})
