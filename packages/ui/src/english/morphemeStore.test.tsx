// @vitest-environment jsdom
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import {
  loadMorphemeFamily,
  setMorphemeMarkingEnabled,
  useCoreMorphemes,
  useMorphemeDefs,
  useMorphemeMarking,
  useRootMark,
  useTextMorphemes,
} from './morphemeStore.ts'

/** Every test has words of its own, since the store keeps what it learned. */
let tests = 0
const newWords = (count: number) => {
  tests += 1
  const letters = (index: number) => String.fromCharCode(97 + Math.floor(index / 26), 97 + (index % 26))
  return Array.from({ length: count }, (_, index) => `${letters(tests)}x${letters(index)}`)
}
const whole = (word: string) => ({
  word,
  segments: [{ text: word, start: 0, end: word.length, role: 'root' as const }],
})
const asked = () => vi.mocked(vocabularyApi.morphemes).mock.calls.map(([, words]) => words.length)

beforeEach(() => {
  vi.restoreAllMocks()
  vi.spyOn(vocabularyApi, 'morphemes').mockImplementation(async (_student, words) => words.map(whole))
})

test('a long text is asked for in batches, once for all who show it, and never again', async () => {
  const text = newWords(250).join(' ')
  const first = renderHook(() => useTextMorphemes(text, 's1'))
  renderHook(() => useTextMorphemes(text, 's1'))
  await waitFor(() => expect(first.result.current.morphemes.size).toBe(250))
  expect(asked()).toEqual([120, 120, 10])

  const again = renderHook(() => useTextMorphemes(text, 's1'))
  expect(again.result.current.morphemes.size).toBe(250)
  await act(async () => {})
  expect(asked()).toHaveLength(3)
})

test('words whose batch failed are asked for again, even when their root became known meanwhile', async () => {
  const [word = ''] = newWords(1)
  vi.mocked(vocabularyApi.morphemes).mockRejectedValueOnce(new Error('offline'))
  vi.spyOn(vocabularyApi, 'rootTree').mockResolvedValue({ primary: { rootKey: 'x', start: 0, end: 2, treeSize: 3 } })
  const failed = renderHook(() => useTextMorphemes(word, 's1'))
  const root = renderHook(() => useRootMark(word, 's1'))
  await waitFor(() => expect(root.result.current?.rootKey).toBe('x'))
  expect(failed.result.current.morphemes.size).toBe(0)

  const later = renderHook(() => useTextMorphemes(word, 's1'))
  await waitFor(() => expect(later.result.current.morphemes.size).toBe(1))
  expect(asked()).toEqual([1, 1])
})

test('the switch is off until the setting is known; switching off forgets the segments', async () => {
  const setting = vi.spyOn(userSettingsApi, 'getMorphemeMarking').mockRejectedValue(new Error('offline'))
  const marking = renderHook(() => useMorphemeMarking())
  renderHook(() => useMorphemeMarking())
  expect(marking.result.current).toBe(false)
  await waitFor(() => expect(marking.result.current).toBe(true))
  expect(setting).toHaveBeenCalledTimes(1)

  const [word = ''] = newWords(1)
  const shown = renderHook(() => useTextMorphemes(word, 's1'))
  await waitFor(() => expect(shown.result.current.morphemes.size).toBe(1))
  act(() => setMorphemeMarkingEnabled(false))
  expect(marking.result.current).toBe(false)
  renderHook(() => useTextMorphemes(word, 's1'))
  await waitFor(() => expect(asked()).toEqual([1, 1]))
})

test('definitions come in the order of the keys, with a kind that the page knows', async () => {
  const load = vi
    .spyOn(vocabularyApi, 'morphemeDefs')
    .mockResolvedValue(['-ness', 'un'].map((key) => ({ key, morpheme: key, type: 'odd', meanings: [] })))
  const { result } = renderHook(() => useMorphemeDefs(['un-', 'ness', '–', 'un'], 's1'))
  await waitFor(() => expect([...result.current.keys()]).toEqual(['un', 'ness']))
  expect(result.current.get('un')?.type).toBe('unknown')
  expect(load).toHaveBeenCalledExactlyOnceWith('s1', ['un', 'ness'])
})

test('the core list is loaded once, whatever limit is asked for later', async () => {
  const load = vi
    .spyOn(vocabularyApi, 'morphemeDefsCore')
    .mockResolvedValue([{ key: 'un', morpheme: 'un-', type: 'prefix', meanings: [] }])
  const { result } = renderHook(() => useCoreMorphemes('s1', 18))
  await waitFor(() => expect(result.current).toHaveLength(1))
  expect(renderHook(() => useCoreMorphemes('s2', 24)).result.current).toHaveLength(1)
  expect(load).toHaveBeenCalledExactlyOnceWith('s1', { limit: 18 })
})

test('a family is asked for by its bare key', async () => {
  const load = vi.spyOn(vocabularyApi, 'morphemeFamily').mockResolvedValue({ members: [], memberTotal: 0 })
  await loadMorphemeFamily('s1', '-ness', { limit: 3 })
  expect(await loadMorphemeFamily('s1', '—')).toBeNull()
  expect(load).toHaveBeenCalledExactlyOnceWith('s1', 'ness', { limit: 3 })
})
