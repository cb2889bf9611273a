// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { wordformApi } from '#service/api/wordformApi.ts'
import { groupFamilies, roundLine } from './familyRules.ts'
import { WordformFamilyPage } from './WordformFamilyPage.tsx'
import { WordformHomePage } from './WordformHomePage.tsx'

/**
 * The base doubles as the id, and each family has 4 pairs, so a test need only state what is
 * learned and due.
 */
const family = (base: string, learnedPairs = 0, duePairs = 0) => ({
  familyId: base,
  base,
  forms: [],
  pairCount: 4,
  learnedPairs,
  duePairs,
})

// The statistics are refused on purpose: the link for 2 due pairs can then only come from the
// listed family, which shows that the hero manages without them.
test('the search waits for a pause or Enter, and the list stays until the next is there', async () => {
  const lists = answerLater(wordformApi, 'families')
  answer(wordformApi, 'stats', () => refuse('统计不了'))
  await renderPage(<WordformHomePage />)
  await lists.reply({ items: [family('care', 3, 2)], total: 90 })
  expect(screen.getByRole('link', { name: '只练到期（2 组）' })).toBeTruthy()
  fireEvent.click(button('待复习 1 族'))

  // The clock is faked only after the first list has been shown. The restoring is registered right
  // away, so it also happens when a later expectation fails.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const search = screen.getByRole('textbox')
  const type = (value: string, ms: number) => {
    fireEvent.change(search, { target: { value } })
    return act(() => vi.advanceTimersByTimeAsync(ms))
  }
  // 349 ms is one short of the pause, and the next change starts the wait anew, so "ho" is not
  // sent. After 350 ms "hope " goes out without its space.
  await type('ho', 349)
  await type('hope ', 350)
  // The request for "hope" is still open here, so the earlier list must be on the page.
  expect(screen.getByText('care')).toBeTruthy()
  await lists.reply({ items: [family('hope')], total: 1 })
  // The new family has nothing due, which empties the chosen group: its chip is disabled but still
  // pressed, and the text points to the full list.
  expect(screen.getByRole('button', { name: '待复习 0 族', pressed: true })).toHaveProperty('disabled', true)
  expect(screen.getByText(/「待复习」里没有匹配「hope」的词族，「全部」里有 1 族/)).toBeTruthy()

  // No time passes after the blank text, so the last request can only stem from Enter. Blank text
  // is trimmed to an empty query and sent as undefined.
  await type('  ', 0)
  fireEvent.keyDown(search, { key: 'Enter' })
  expect(lists.calls.map(([, filters]) => filters?.q)).toEqual([undefined, 'hope', undefined])
})

test('families are ordered by what is due, then by what was practised, then by their base', () => {
  // Given out of order so that each sorting key has to work: c has more due than b, e more learned
  // than d, and act comes before use by name.
  const groups = groupFamilies([
    family('use'),
    family('b', 3, 1),
    family('c', 2, 2),
    family('d', 1),
    family('e', 2),
    family('act'),
  ])
  expect(Object.values(groups).map((group) => group.map(({ base }) => base).join())).toEqual(['c,b', 'e,d', 'act,use'])
})

// With 5 due, 12 - 5 = 7 are left for new words. 30 is capped at the length of the round, which
// leaves no remainder to mention. Only the text before the first full stop is compared.
test.each([
  [0, '本轮 12 题：全是新词'],
  [5, '本轮 12 题：到期的 5 组优先，其余 7 题用新词补'],
  [30, '本轮 12 题：到期的 12 组优先'],
])('the round with %i pairs due', (due, line) => {
  expect(roundLine(due).split('。')[0]).toBe(line)
})

test('a family id from the address stays one segment of the path, and an unknown one says so', async () => {
  // The router decodes `%2F`, so the id holds a real slash. It must be encoded again when the
  // request path is built, or the id would spread over several segments.
  const at = '/training/wordform/family/..%2Fstats'
  const asked = answer(wordformApi, 'family', null)
  await renderPage(<WordformFamilyPage />, { at, route: '/training/wordform/family/:familyId' })
  expect(screen.getByText('词族不存在')).toBeTruthy()

  // The first half only records the arguments the page passes. Now the real method runs with them
  // against a mocked `fetch`, so the path it builds can be checked.
  vi.mocked(wordformApi.family).mockRestore()
  vi.mocked(fetch).mockResolvedValueOnce(Response.json({ data: null }))
  await wordformApi.family(...asked.calls[0])
  expect(vi.mocked(fetch).mock.lastCall?.[0]).toMatch(/\/wordform\/family\/\.\.%2Fstats$/)
})
