// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { copyText } from '../clipboard.ts'
import { useBackNavigation } from '../useBackNavigation.ts'
import { useLatest } from './latest.ts'
import { useFlash } from './useFlash.ts'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('only the newest run is the latest, and none after the component has gone', () => {
  const { result, unmount } = renderHook(useLatest)
  const first = result.current()
  const second = result.current()
  expect([first(), second()]).toEqual([false, true])
  unmount()
  expect(second()).toBe(false)
})

test('a new notice has its full time', () => {
  vi.useFakeTimers()
  const { result } = renderHook(() => useFlash(1000))
  const flash = (text: string) => act(() => result.current[1](text))
  const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  flash('已保存')
  pass(900)
  flash('已复制')
  pass(900)
  expect(result.current[0]).toBe('已复制')
  pass(100)
  expect(result.current[0]).toBeNull()
})

test('copying falls back to a selection, and says so when nothing works', async () => {
  vi.stubGlobal('navigator', { clipboard: { writeText: () => Promise.reject(new Error('denied')) } })
  const copied: (string | undefined)[] = []
  document.execCommand = () => copied.push((document.activeElement as HTMLTextAreaElement).value) > 0
  expect(await copyText('邀请码 AB12')).toBe(true)
  expect(copied).toEqual(['邀请码 AB12'])
  expect(document.querySelector('textarea')).toBeNull()
  document.execCommand = () => false
  expect(await copyText('邀请码 AB12')).toBe(false)
})

test('going back from the first page opened leads to the fallback', () => {
  const { result } = renderHook(() => ({ back: useBackNavigation('/home'), at: useLocation().pathname }), {
    wrapper: ({ children }) => <MemoryRouter initialEntries={['/direct']}>{children}</MemoryRouter>,
  })
  act(result.current.back)
  expect(result.current.at).toBe('/home')
})
