// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { createStore, useStore, webStorage } from './store.ts'

beforeEach(() => localStorage.clear())

const asNumber = (stored: unknown) => (typeof stored === 'number' ? stored : null)

test.each([
  ['7', 7],
  ['"7"', 1],
  ['{', 1],
])('a stored %s is restored as %s', (text, value) => {
  localStorage.setItem('k', text)
  expect(createStore(1, { key: 'k', restore: asNumber }).get()).toBe(value)
})

test('components follow the value, which is kept', () => {
  const store = createStore(1, { key: 'k', restore: asNumber })
  const { result } = renderHook(() => useStore(store))
  act(() => store.set((value) => value + 1))
  act(() => store.set(2))
  expect([result.current, store.version(), localStorage.getItem('k')]).toEqual([2, 1, '2'])
})

test('storage that refuses to work counts as empty', () => {
  const refuse = () => {
    throw new DOMException('denied', 'SecurityError')
  }
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse, removeItem: refuse })
  expect([webStorage.get('k'), webStorage.getJson('k'), webStorage.set('k', 'v')]).toEqual([null, null, false])
  expect(() => webStorage.remove('k')).not.toThrow()
  vi.unstubAllGlobals()
})
