// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setMorphemeMarkingEnabled } from '#english/morphemeStore.ts'
import { answer, answerLater, button, flush, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { keptDrafts } from '#kit/unsaved/unsaved.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { type VocabCard, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import * as readOut from './readOut.ts'
import { VocabCardsPage } from './VocabCardsPage.tsx'

/**
 * The word doubles as its id, and each card starts at 40, the left-hand figure in the score line.
 */
const card = (word: string, meaning: string): VocabCard => ({
  vocabId: word,
  word,
  meaning,
  level: 'primary',
  masteryScore: 40,
})
const CARDS = [card('apple', '苹果'), card('pear', '梨')]
const field = () => screen.getByPlaceholderText('输入英文单词')

// Marking is off and speech is mocked, so a test sees only the card's own flow unless it sets up
// more.
beforeEach(() => {
  setMorphemeMarkingEnabled(false)
  answer(vocabularyApi, 'reverseReview', CARDS)
  answer(vocabularyApi, 'morphemeCards', { segments: [] })
  vi.spyOn(readOut, 'speakWord').mockReturnValue(true)
})
// Some tests fake the clock or the intervals, and the next test must not inherit that.
afterEach(() => void vi.useRealTimers())

test('a pass: case and blanks are forgiven, a plural is not, and the wrong card tears open by itself', async () => {
  const sent = answer(vocabularyApi, 'flashcardSubmit', [{ delta: -10, masteryScore: 30 }])
  const { user } = await renderPage(<VocabCardsPage />)
  // The leading blank and the capital still count as apple; below, pears does not count as pear.
  await user.keyboard(' Apple {Enter}')
  await screen.findByText('梨')
  await user.keyboard('pears{Enter}')
  await screen.findByText('掌握度 40 → 30(-10)')
  // Nobody clicked the seam: the card opened itself two frames after the wrong answer.
  await screen.findByRole('button', { name: '收起解释', expanded: true })
  expect(screen.getByRole('progressbar').getAttribute('aria-valuenow')).toBe('100')
  // No click comes first, so this Enter works only if the button to the next step already has the
  // focus.
  await user.keyboard('{Enter}')
  screen.getByText('50%')
  // Items are flattened over all calls, so the check holds however the answers are grouped into
  // requests.
  expect(sent.calls.flatMap(([, items]) => items.map(({ isCorrect }) => isCorrect))).toEqual([true, false])

  // The new queue is left unanswered to hold the page in its loading state, and the mock is
  // cleared so that reads from the first pass don't count.
  answerLater(vocabularyApi, 'reverseReview')
  vi.mocked(readOut.speakWord).mockClear()
  await user.click(button('再复习一轮'))
  screen.getByText('正在准备词卡...')
  expect(readOut.speakWord).not.toHaveBeenCalled()
})

test('a connection that comes back leaves the pass as it is, with what was typed', async () => {
  answer(vocabularyApi, 'flashcardSubmit', [])
  const { user } = await renderPage(<VocabCardsPage />)
  await user.keyboard('apple{Enter}')
  await screen.findByText('梨')
  await user.keyboard('pe')
  // Were the queue fetched again, it would now hold one card, and the place would no longer read 2
  // / 2.
  answer(vocabularyApi, 'reverseReview', CARDS.slice(1))
  await act(async () => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  screen.getByText('第 2 / 2 张')
  expect(field()).toHaveProperty('value', 'pe')
})

test('what was typed comes back on the same day, and not days later, when it would tell the word', async () => {
  // Only the date is faked; the timers that rendering and typing rely on keep running.
  vi.useFakeTimers({ toFake: ['Date'] })
  let page = await renderPage(<VocabCardsPage />)
  await page.user.keyboard('apple')
  // The turns build on each other: the first remounts at once and finds the text, the second
  // remounts five days later and finds an empty field.
  for (const [days, text] of [
    [0, 'apple'],
    [5, ''],
  ] as const) {
    page.unmount()
    vi.setSystemTime(Date.now() + days * 86_400_000)
    page = await renderPage(<VocabCardsPage />)
    expect(field()).toHaveProperty('value', text)
  }
})

test('what was typed is kept no longer once the card is answered, though its answer shows at once', async () => {
  answer(vocabularyApi, 'flashcardSubmit', [])
  const { user, unmount } = await renderPage(<VocabCardsPage />)
  await user.keyboard('aple')
  await user.click(button('想不起来,看答案 ›'))
  await screen.findByText('aple')
  unmount()
  // The text was still visible on the wrong face, so this shows that the stored draft goes when
  // the answer is given, not when the card is left.
  expect(keptDrafts('word.')).toEqual([])
})

test('the Enter of an input method sends nothing, and a failed answer leaves the card to be confirmed again', async () => {
  const sent = answer(vocabularyApi, 'flashcardSubmit', () => refuse('出错了'))
  const { user } = await renderPage(<VocabCardsPage />)
  await user.keyboard('apple')
  // Browsers mark a key that belongs to an input method in two ways, by isComposing or by key code
  // 229, and either must be enough to hold the answer back.
  fireEvent.keyDown(field(), { key: 'Enter', isComposing: true })
  fireEvent.keyDown(field(), { key: 'Enter', keyCode: 229 })
  await flush()
  expect(sent.calls).toEqual([])
  await user.keyboard('{Enter}')
  await flush()
  // One request went out and failed; the field still has its text, so the next Enter can send the
  // same answer again.
  expect([sent.calls.length, field()]).toMatchObject([1, { value: 'apple' }])
  answer(vocabularyApi, 'flashcardSubmit', [])
  await user.keyboard('{Enter}')
  await screen.findByText('本轮答对 1 张')
})

test('the word is read every 2 seconds, but not over the report form, while sending or on the wrong face', async () => {
  // Only intervals are faked, so promises and the click handling still run by themselves.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  answerLater(creditsApi, 'feedbackPolicy')
  const sent = answerLater(vocabularyApi, 'flashcardSubmit')
  await renderPage(<VocabCardsPage />)
  // Counts only the reads inside its own window: 4000 ms at one read per 2000 ms makes 2.
  const readsIn4Seconds = () => {
    vi.mocked(readOut.speakWord).mockClear()
    act(() => void vi.advanceTimersByTime(4000))
    return vi.mocked(readOut.speakWord).mock.calls.length
  }
  expect(readsIn4Seconds()).toBe(2)
  fireEvent.click(button('这个词有问题?'))
  expect(readsIn4Seconds()).toBe(0)
  fireEvent.click(button('取消'))
  expect(readsIn4Seconds()).toBe(2)
  fireEvent.click(button(/想不起来/))
  // The answer is still on its way here; the check after the reply covers the wrong face.
  expect(readsIn4Seconds()).toBe(0)
  await sent.reply([])
  screen.getByText('(没写,直接看的答案)')
  expect(readsIn4Seconds()).toBe(0)
})

test('a parent reviews for the child; another child starts over, and the way back is the parent’s own', async () => {
  const sent = answer(vocabularyApi, 'flashcardSubmit', [])
  const { user, chooseChild, address } = await renderPage(<VocabCardsPage />, { as: 'parent' })
  await chooseChild({ ...SIBLING, _id: 's1' })
  await flush()
  await user.type(field(), 'apple{Enter}')
  await screen.findByText('本轮答对 1 张')
  await user.type(field(), 'pe')
  // The pear card is in both children's queues, and pe was typed on it for the first child. The
  // empty field below therefore shows that drafts are kept apart by child.
  answer(vocabularyApi, 'reverseReview', [CARDS[1], card('milk', '牛奶')])
  await chooseChild(SIBLING)
  await screen.findByText('第 1 / 2 张')
  expect(field()).toHaveProperty('value', '')
  await user.click(button(/想不起来/))
  await user.click(button(/下一张/))
  await user.type(field(), 'milk{Enter}')
  // Pear was given up and milk was right, so 1 of 2.
  await screen.findByText('50%')
  await user.click(screen.getByText('返回单词积累'))
  // One answer was sent for the first child and two for the second, each under the child chosen at
  // that time.
  expect([address(), sent.calls.map(([studentId]) => studentId)]).toEqual(['/parent/vocab', ['s1', 's2', 's2']])
})

test.each([
  ['senior', 'senior'],
  ['beyond', 'junior'],
])('with level=%s in the address and junior remembered, %s is asked for', async (linked, asked) => {
  // The stored value is JSON, hence the quotes inside the string.
  localStorage.setItem('vellora:sel:vocabCards.level', '"junior"')
  const queue = answer(vocabularyApi, 'reverseReview', [])
  await renderPage(<VocabCardsPage />, { at: `/vocab-cards?level=${linked}` })
  // The unknown level beyond falls back to the remembered one and is never sent.
  expect(queue.calls).toEqual([['s1', asked, 30]])
})
