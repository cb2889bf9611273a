// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WordformItem, wordformApi } from '#service/api/wordformApi.ts'
import { hintOf } from './itemRules.ts'
import { WordformPlayPage } from './WordformPlayPage.tsx'

// Words pass through unmarked, so the tests find them as plain text.
vi.mock('../useMarkedWords.ts', () => ({ useMarkedWords: () => ({ marked: (word: string) => word, sheet: null }) }))

const KEY = 'vl:wordform:session:s1'
/**
 * Two adjectives but one noun and one verb: the page can reveal an answer for the latter two only,
 * on which the give-up tests rely.
 */
const forms = [
  { word: 'use', pos: 'verb' },
  { word: 'useful', pos: 'adjective' },
  { word: 'useless', pos: 'adjective' },
  { word: 'user', pos: 'noun' },
]
const SPELL: WordformItem = {
  idx: 4,
  kind: 'T2',
  from: { word: 'use', posLabel: '动词' },
  family: { base: 'use', zh: '使用', forms },
  targetPos: 'noun',
  progress: { index: 4, total: 5 },
}
const slots = [
  { pos: 'verb', posLabel: '动词' },
  { pos: 'adjective', posLabel: '形容词' },
  { pos: 'noun', posLabel: '名词' },
]

/**
 * Stands at four answered and three correct, so a resumed round has counts to build on.
 */
const starting = (nextItem: WordformItem | null) => ({ sessionId: 'new', nextItem, answeredCount: 4, correctCount: 3 })
const field = (name = '写出英文单词') => screen.getByRole<HTMLInputElement>('textbox', { name })

/**
 * The old id has to be stored before rendering, because the page reads it as soon as it opens.
 */
async function open() {
  localStorage.setItem(KEY, 'old')
  const page = await renderPage(<WordformPlayPage />, { at: '/training/wordform/play?mode=family&familyId=f1' })
  return { ...page, press: (name: string | RegExp) => page.user.click(button(name)) }
}

test('a stored round is resumed, counted whole and forgotten when it is completed', async () => {
  const starts = answer(wordformApi, 'start', starting(SPELL))
  const answers = answerLater(wordformApi, 'answer')
  const { user, press } = await open()
  expect(localStorage.getItem(KEY)).toBe('new')

  // Typing without a click works because the first field takes the focus on mount.
  await user.keyboard(' user {Enter}')
  await answers.lose()
  expect(field().value).toBe(' user ')
  // After the lost request the text is still there, untrimmed. The double Enter must lead to one
  // request, which makes two calls in all with the lost one.
  await user.type(field(), '{Enter}{Enter}')
  await answers.reply({ result: true, reward: { candy: 2 }, answeredCount: 5, completed: true })
  expect(answers.calls).toEqual(Array(2).fill(['s1', 'new', { idx: 4, input: 'user' }]))
  expect(localStorage.getItem(KEY)).toBeNull()

  await press('看结果')
  // The total of 5 is the reply's `answeredCount`; the 4 is the page's own sum of 3 resumed plus 1
  // right.
  expect(screen.getByText('答了 5 题，其中 4 题一次就对。')).toBeTruthy()
  await press('再来一轮')
  expect(field()).toMatchObject({ value: '', disabled: false })
  // The new round carries no id to resume. `toEqual` disregards a key whose value is undefined.
  expect(starts.calls.map(([, options]) => options)).toEqual([
    { mode: 'family', familyId: 'f1', resumeSessionId: 'old' },
    { mode: 'family', familyId: 'f1' },
  ])
})

// The mock reports a missing item both times. The second start has no id to resume, so it ends
// there instead of looping.
test('a resumed round that stands on a missing item makes way for a new one, once', async () => {
  const starts = answer(wordformApi, 'start', starting({ ...SPELL, missing: true }))
  await open()
  expect(starts.calls.map(([, options]) => options.resumeSessionId)).toEqual(['old', undefined])
  expect(screen.getByText('这道题的数据缺失')).toBeTruthy()
})

// An id is stored only along with an item, so a start that brings none leaves 'old' in place.
test('the retry of a failed start goes without the stored id, which a round without items leaves alone', async () => {
  answer(wordformApi, 'start', () => refuse('出不了题'))
  const { press } = await open()
  const starts = answer(wordformApi, 'start', starting(null))
  await press('重试')
  expect(starts.calls[0][1].resumeSessionId).toBeUndefined()
  expect(screen.getByText('这一轮结束了')).toBeTruthy()
  expect(localStorage.getItem(KEY)).toBe('old')
})

// Storing happens in the request itself and not in component state, so unmounting can't prevent
// it.
test('a reply that comes after the page has closed still stores the round', async () => {
  const starts = answerLater(wordformApi, 'start')
  ;(await open()).unmount()
  await starts.reply(starting(SPELL))
  expect(localStorage.getItem(KEY)).toBe('new')
})

test('undoing a give-up puts back what was typed, and holds off the next for 300 ms', async () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(1000)
  onTestFinished(() => clock.mockRestore())
  answer(wordformApi, 'start', starting(SPELL))
  const answers = answer(wordformApi, 'answer', { result: false, answeredCount: 5, completed: false })
  const { user, press } = await open()
  await user.keyboard('usr ')
  await press(/^不会/)
  // The noun's only form covers the typed 'usr ', which is kept underneath for the undo.
  expect(field()).toMatchObject({ value: 'user', disabled: true })
  await press(/撤销/)
  // The undo was at 1000, so 299 ms have passed and giving up is still ignored.
  clock.mockReturnValue(1299)
  await press(/^不会/)
  expect(field()).toMatchObject({ value: 'usr ', disabled: false })
  // Exactly 300 ms is enough, as the guard compares with `>=`.
  clock.mockReturnValue(1300)
  await press(/^不会/)
  await press('提交')
  expect(answers.calls[0][2]).toEqual({ idx: 4, input: 'user', giveUp: true })
  expect(screen.getByText('标了「不会」，这题按错记')).toBeTruthy()
  expect(localStorage.getItem(KEY)).toBe('new')
})

test('Enter walks the slots and sends only when none is blank; a slot with two forms cannot be given up', async () => {
  answer(wordformApi, 'start', starting({ ...SPELL, kind: 'T6', slots }))
  const answers = answerLater(wordformApi, 'answer')
  const { user } = await open()
  // The first slot is left blank on purpose: the last Enter finds no further slot, but the item
  // isn't complete, so nothing is sent.
  await user.keyboard('{Enter}useful{Enter}user{Enter}')
  expect(answers.calls).toEqual([])
  const giveUps = screen.getAllByRole('button', { name: '不会' })
  // The adjective slot has no such button, because 'useful' and 'useless' both fit. Giving up the
  // verb then fills in 'use' and completes the item.
  expect(giveUps).toHaveLength(2)
  await user.click(giveUps[0])
  await user.type(field('名词的英文'), '{Enter}')
  expect(answers.calls[0][2]).toEqual({ idx: 4, inputs: ['use', 'useful', 'user'], giveUpSlots: [0] })
})

// Without slots the single field counts as the mistake. With slots the first wrong one decides:
// index 1 given up hides the hint, while giving up only index 2 leaves it showing.
test.each([
  [undefined, [true], false],
  [undefined, [false], true],
  [[true, false, false], [false, true, false], false],
  [[true, false, false], [false, false, true], true],
])('the hint for slots %j with %j given up', (rights, givenUp, isShown) => {
  const slotResults = rights?.map((correct) => ({ pos: 'noun', correct, expected: 'user' }))
  const result = { result: false, slotResults, hint: { detail: '看后缀' }, answeredCount: 1, completed: false }
  expect(Boolean(hintOf(result, givenUp))).toBe(isShown)
})
