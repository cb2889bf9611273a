// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { hasPersistedState, textToKeep, usePersistentState, useResetInvalidChoice } from './persistentState.ts'

const KEY = 'vellora:sel:leaderboard.period'
beforeEach(() => localStorage.clear())

test.each([
  ['"month"', 'week', 'month'],
  ['3', 'week', 'week'],
  ['{"open":true}', [], { open: true }],
  ['no json', 'week', 'week'],
])('stored %s, initially %j: starts with %j', (stored, initial, expected) => {
  localStorage.setItem(KEY, stored)
  const { result } = renderHook(() => usePersistentState<unknown>('leaderboard.period', initial))
  expect(result.current[0]).toEqual(expected)
})

test('stores what mapBeforeSave leaves, and only when it changed', () => {
  const { result } = renderHook(() =>
    usePersistentState('list.filter', { kind: 'all', text: '' }, ({ kind }) => ({ kind })),
  )
  const write = vi.spyOn(Storage.prototype, 'setItem')
  act(() => result.current[1]({ kind: 'all', text: '函数' }))
  expect(write).not.toHaveBeenCalled()
  act(() => result.current[1]({ kind: 'wrong', text: '函数' }))
  expect(localStorage.getItem('vellora:sel:list.filter')).toBe('{"kind":"wrong"}')
  expect(hasPersistedState('list.filter')).toBe(true)
  write.mockRestore()
})

test.each([
  [{}],
  [{ '7a|"学": |a': { ok: true, by: undefined }, gone: undefined, 2: [null] }],
  [[1, undefined]],
  ['"'],
  [null],
  [undefined],
])('what is kept of %j reads like any JSON', (value) => expect(textToKeep(value)).toBe(JSON.stringify(value)))

test('a choice that no longer exists falls back once the options are known', () => {
  const set = vi.fn()
  const { rerender } = renderHook(({ options }) => useResetInvalidChoice('math', set, options, 'all'), {
    initialProps: { options: null as string[] | null },
  })
  expect(set).not.toHaveBeenCalled()
  rerender({ options: ['all', 'english'] })
  expect(set).toHaveBeenCalledWith('all')
})
