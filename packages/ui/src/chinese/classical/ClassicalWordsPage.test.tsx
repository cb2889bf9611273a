// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, answerLater, loseReply, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { type ClassicalWordEntry, classicalWordsApi } from '#service/api/classicalWordsApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { ClassicalWordsPage } from './ClassicalWordsPage.tsx'
import { loadClassicalProgress } from './storage.ts'

// 00:30 on 2 March in Beijing.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse('2025-03-01T16:30:00Z') }))
// Gives the real clock back, so that the fixed time does not leak into other tests.
afterEach(() => void vi.useRealTimers())

/**
 * Searches the dialog alone, because the page behind it can hold the same text. The async act lets
 * the promises that a click starts settle before the next step.
 */
const click = (text: string | RegExp) =>
  act(async () => void fireEvent.click(within(screen.getByRole('dialog')).getByText(text)))
/**
 * WordCell begins its label with the word and a full-width comma, so the anchored pattern finds
 * that one cell.
 */
const open = (word: string) => fireEvent.click(screen.getByLabelText(new RegExp(`^${word}，`)))
const dialogText = () => screen.getByRole('dialog').textContent
/**
 * A verdict appears only after a delay, which the fake clock has to be moved past.
 */
const verdictTime = () => act(() => vi.advanceTimersByTimeAsync(720))

/**
 * Progress must be in storage before the page renders, since the page reads it from there. The
 * returned recorder lists the calls to save.
 */
async function show(stored: Record<string, Partial<ClassicalWordEntry>> = {}, pupil?: Partial<StudentProfile>) {
  localStorage.setItem('vellora:cw:v1:s1', JSON.stringify(stored))
  answer(skillsApi, 'equippedSkills', { items: [] })
  answer(userSettingsApi, 'getMorphemeMarking', { enabled: false })
  answer(classicalWordsApi, 'snapshot', null)
  const saves = answer(classicalWordsApi, 'save', {})
  await renderPage(<ClassicalWordsPage />, { pupil })
  return saves
}

async function recall(text: string) {
  fireEvent.change(screen.getByLabelText('写出这个字在这句里的意思'), { target: { value: text } })
  await click('提交')
}

test('a pick is recorded once and at once, shown after the effect, and locks the word for the Beijing day', async () => {
  const saves = await show()
  open('走')
  await click('跑')
  await click('提交')
  await click('提交')
  // Two submits leave one call. The lock bears 2 March although it is still 1 March in UTC.
  expect(saves.calls).toMatchObject([['s1', { zou: { passed: [0], lockedOn: '2025-03-02' } }]])
  expect(dialogText()).not.toMatch(/答对了|今天已经测过了/)
  await verdictTime()
  expect(dialogText()).toContain('这个字点亮了，奖励 10 颗糖豆')
  fireEvent.click(screen.getByLabelText('关闭'))
  open('走')
  expect(dialogText()).toContain('「走」今天已经测过了。')
})

test('a day whose time is up opens no further word, and says why', async () => {
  // 1800 seconds on the Beijing day are enough to use up the limit.
  answer(behaviorApi, 'dailyStudy', { days: [{ date: '2025-03-02', seconds: 1800 }] })
  await show({}, { dailyLimitEnabled: true })
  screen.getByText(/每日学习时长已达上限/)
  open('走')
  expect(dialogText()).toContain('每日学习时长已达上限')
  expect(screen.queryByText('提交')).toBeNull()
})

test('a miss in a review keeps the review’s wording, and no meaning is shown before it', async () => {
  // The word is due today, so the miss must be worded as a review.
  await show({ ri: { passed: [0, 1, 2], wrong: 1, dueOn: '2025-03-02' } })
  open('日')
  expect(screen.queryByLabelText('用法方向')).toBeNull()
  await click('白天')
  await click('提交')
  await verdictTime()
  expect(dialogText()).toContain('不对 —— 这一轮复习今天先到这里。正确答案是「太阳」。')
})

test('a recall whose request fails records nothing and may be tried again', async () => {
  // With both usages passed and no review due the word is lit, which makes the dialog ask for a
  // recall.
  const saves = await show({ qu: { passed: [0, 1] } })
  answer(classicalWordsApi, 'recallEvaluate', loseReply)
  open('去')
  await recall('离开')
  expect(dialogText()).toContain('网络没通，这次没批上')
  expect(screen.queryByLabelText('用法方向')).toBeNull()
  // An unsaved failure does not use up the day's one try.
  expect(saves.calls).toEqual([])
  await click('再试一次')
  expect(document.activeElement).toBe(screen.getByLabelText('写出这个字在这句里的意思'))
  answer(classicalWordsApi, 'recallEvaluate', { ok: true, passed: false, verdict: 'other_sense', gloss: '离开' })
  // Thirty characters go in and the quote keeps 24 of them, followed by an ellipsis.
  await recall('远'.repeat(30))
  expect(dialogText()).toContain(`你写的是「${'远'.repeat(24)}…」；这句里「去」指的是「离开」。`)
  screen.getByLabelText('用法方向')
  expect(loadClassicalProgress('s1').qu).toMatchObject({ wrong: 1, dueOn: '2025-03-03' })
})

test('a judgement that arrives under another word is recorded but not shown there', async () => {
  await show({ qu: { passed: [0, 1] }, zou: { passed: [0] } })
  // The reply is held back until the dialog shows another word.
  const judging = answerLater(classicalWordsApi, 'recallEvaluate')
  open('去')
  await recall('离开')
  fireEvent.click(screen.getByLabelText('关闭'))
  open('走')
  await judging.reply({ ok: true, passed: true, gloss: '离开' })
  expect(dialogText()).not.toContain('这个方向变成紫色')
  // The pass belongs to the word it was asked for, whichever word is open when it arrives.
  expect(loadClassicalProgress('s1').qu.recalled).toEqual([0])
})
