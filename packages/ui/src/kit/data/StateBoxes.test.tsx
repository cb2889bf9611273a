// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { NETWORK_FAILURE_PATTERN } from './errorText.ts'
import { LoadErrorState, LoadingState, OfflineBanner } from './StateBoxes.tsx'

test.each([
  ['Failed to fetch', true],
  ['NetworkError when attempting to fetch resource.', true],
  ['The user aborted a request', true],
  ['Request timed out', true],
  ['connect time-out', true],
  ['TIMEOUT', true],
  ['服务器内部错误', false],
  ['time is out of range', false],
])('%s: server out of reach %s', (message, unreachable) => {
  expect(NETWORK_FAILURE_PATTERN.test(message)).toBe(unreachable)
})

test('a backend error can be tried again; a lost server shows its announcement page', async () => {
  const retry = vi.fn()
  const { rerender } = render(<LoadErrorState message="服务器内部错误" onRetry={retry} />)
  expect(screen.getByText('😥 数据加载失败')).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: '重试' }))
  expect(retry).toHaveBeenCalledOnce()

  rerender(<LoadErrorState message="Failed to fetch" />)
  expect(screen.getByTitle('系统公告').getAttribute('src')).toMatch(/\/announcement$/)
  expect(screen.queryByRole('button')).toBeNull()
})

test('a limit that a parent has set is no failure', () => {
  render(<LoadErrorState message="每日学习时长已达上限（30 分钟），明天再来吧。" />)
  expect(screen.getByRole('status').textContent).toContain('今天先到这里每日学习时长已达上限（30 分钟）')
  expect(screen.queryByText(/失败/)).toBeNull()
})

test('the loading box keeps the start-up splash', () => {
  const { container } = render(<LoadingState />)
  expect(container.querySelector('[data-vl-boot-fallback=""]')?.textContent).toBe('加载中...')
})

test('the offline banner tells how things were when it appeared', () => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const { container, rerender } = render(<OfflineBanner />)
  online.mockReturnValue(true)
  rerender(<OfflineBanner />)
  expect(container.querySelector('.offline-banner')).toBeTruthy()
})
