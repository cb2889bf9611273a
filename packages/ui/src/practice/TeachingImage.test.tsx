// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchAuthedImage } from '#kit/images/authedImage.ts'
import { teachingImagesApi } from '#service/api/teachingImagesApi.ts'
import { TeachingImage } from './TeachingImage.tsx'

vi.mock('#kit/images/authedImage.ts', () => ({ fetchAuthedImage: vi.fn() }))

const status = vi.spyOn(teachingImagesApi, 'status')
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  vi.useFakeTimers()
  status.mockReset().mockResolvedValue({ status: 'pending' })
  vi.mocked(fetchAuthedImage).mockReset()
})
afterEach(() => {
  vi.useRealTimers()
})

test('a slow picture is waited for, and a failed load can be tried again', async () => {
  render(<TeachingImage imageId="f1" label="题目图片" />)
  await pass(2000)
  expect(screen.getByText('题目图片生成中…58s 后就绪自动显示')).toBeTruthy()
  await pass(60_000)
  expect(screen.getByText(/题目图片生成较慢/)).toBeTruthy()
  expect(status).toHaveBeenCalledTimes(21)

  status.mockResolvedValue({ status: 'ready' })
  vi.mocked(fetchAuthedImage).mockRejectedValueOnce(new Error('HTTP 502')).mockResolvedValue('blob:picture')
  await pass(3000)
  expect(fetchAuthedImage).toHaveBeenCalledWith('/teaching-images/f1')
  fireEvent.click(screen.getByRole('button', { name: '重试' }))
  await pass(0)
  expect(screen.getByRole('img', { name: '题目图片' }).getAttribute('src')).toBe('blob:picture')
})

test('another picture begins afresh, and the old one’s answer is dropped', async () => {
  let answerOld: (answer: { status: string }) => void = () => {}
  status.mockReturnValueOnce(
    new Promise((resolve) => {
      answerOld = resolve
    }),
  )
  const { rerender } = render(<TeachingImage imageId="old" />)
  rerender(<TeachingImage imageId="new" />)
  await act(async () => answerOld({ status: 'failed' }))
  expect(screen.getByText(/教学图片生成中/)).toBeTruthy()
  status.mockRejectedValue(new Error('offline'))
  await pass(3000)
  expect(screen.getByText('教学图片生成失败,请参考文字内容。')).toBeTruthy()
})
