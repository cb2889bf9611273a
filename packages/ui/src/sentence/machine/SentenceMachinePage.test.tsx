// @vitest-environment jsdom
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { STUDY_TIME_LIMIT } from '#domain/limits.ts'
import { GRAMMAR_FEATURES } from '#english/grammarFeatures.ts'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { hasUnsaved } from '#kit/unsaved/unsaved.ts'
import { type SentenceRound, type SentenceSubmitResult, sentenceApi } from '#service/api/sentenceApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { SentenceMachinePage } from './SentenceMachinePage.tsx'
import { payoutNote } from './settlement.ts'

/**
 * A run at its first step with nothing banked. Its round has no requirements, so the main button
 * stays off until something is written.
 */
const run = { runNo: 3, steps: 0, stepNo: 1, banked: 0, stepValue: 1, status: 'active' }
const rings = { verbIdx: 0, verbRing: ['eat'], reqRing: [...GRAMMAR_FEATURES] }
const ROUND: SentenceRound = { roundNo: 7, verb: 'eat', ...rings, requirements: [], req: null, run }
/**
 * The run in the answer has already moved on to step 2 with 1 bean banked, while settle still
 * speaks of step 1; the dialog's title takes its number from settle.
 */
const PASSED: SentenceSubmitResult = {
  verdict: 'pass',
  settle: { stepNo: 1, value: 1, banked: 1 },
  run: { ...run, steps: 1, stepNo: 2, banked: 1 },
  nextToken: 'on',
}

// The faked clock also moves on with real time, so clicks and typing that wait on timers do not
// hang, while the waits of 45 seconds can be skipped.
beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }))
afterEach(() => void vi.useRealTimers())

/**
 * Wrapped in act so that state set by a timer is rendered before the next expectation reads the
 * page.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const field = () => screen.getByRole<HTMLTextAreaElement>('textbox')
/**
 * Gives null for a missing dialog instead of throwing, so the expectation on it is what fails.
 */
const dialog = (name: string) => screen.queryByRole('dialog', { name })

/**
 * Takes the page through its first spin and types a sentence, which is where each page test
 * begins. The names given to press are clicked one after another, as the second button often
 * exists only in the dialog opened by the first. submit relies on that too: main button, then the
 * one in the confirmation.
 */
async function write(sentence = 'I eat rice.') {
  answer(skillsApi, 'equippedSkills', () => refuse('读不到'))
  answer(sentenceApi, 'start', ROUND)
  const { user } = await renderPage(<SentenceMachinePage />)
  const press = async (...names: (string | RegExp)[]) => {
    for (const name of names) await user.click(button(name))
  }
  await press('开始 · 转内圈', '转内圈')
  // The idle text stands in place of the field while the inner ring spins, so typing has to wait
  // for the spin to end.
  await wait(300)
  await user.type(field(), sentence)
  return { press, submit: () => press('提交 · 判这一句', '提交') }
}

test('a misspelt verb is pointed out while it is typed', async () => {
  await write('I eet rice')
  expect(screen.getByText('你写的是 eet，题目给的词是 eat')).toBeTruthy()
  expect(field().classList).toContain('warn')
})

test('a visit that was cut off goes on with the same sentence and the beans at stake', async () => {
  await write('I eat')
  // The event plays the cut-off while the page is still mounted with its draft; cleanup then
  // removes it, and the next render is a new visit by the same student.
  window.dispatchEvent(new Event('pagehide'))
  cleanup()
  const starts = answer(sentenceApi, 'start', ROUND)
  await renderPage(<SentenceMachinePage />)
  await wait(300)
  expect(starts.calls).toEqual([['s1', { resume: true }]])
  expect(field().value).toBe('I eat')
})

test('a visit that was cut off waits until a start succeeds', async () => {
  await write('I eat')
  window.dispatchEvent(new Event('pagehide'))
  answer(sentenceApi, 'start', () => refuse('开不了'))
  // Two visits in a row fail to start. The draft has to outlive both, which is why the page counts
  // a kept sentence as unsaved until its run goes on.
  for (const _visit of [1, 2]) {
    cleanup()
    await renderPage(<SentenceMachinePage />)
    await wait(2000)
  }
  const starts = answer(sentenceApi, 'start', ROUND)
  fireEvent.click(button('重试'))
  await wait(300)
  expect(starts.calls).toEqual([['s1', { resume: true }]])
  expect(field().value).toBe('I eat')
})

test('a judge that is silent for 45 seconds gives the sentence back, and its late answer changes nothing', async () => {
  const judge = answerLater(sentenceApi, 'submit')
  const { press, submit } = await write()
  await submit()
  // At 30 seconds the field is still locked; the next 15 complete the 45 after which the machine
  // gives up on the judge.
  await wait(30_000)
  expect(field().readOnly).toBe(true)
  await wait(15_000)
  expect(dialog('判题服务没回结果')).toBeTruthy()
  await press('知道了')
  await submit()
  // The first call answers 'fail' while the second is still open. Had it been taken, the run would
  // be shown as ended; instead the button still says that judging goes on.
  await judge.call(0).reply({ verdict: 'fail' })
  expect(button('判定中…')).toBeTruthy()
  await judge.call(1).reply(PASSED)
  expect(dialog('这一句过了 · 第 1 步')).toBeTruthy()
  expect(judge.calls[1]).toEqual(['s1', { roundNo: 7, text: 'I eat rice.' }])
})

// The first three rows end as 'unjudged' settlements: one timed out, one with judging off, and an
// empty answer without verdict or reason. A blocked submission has a notice in place of a result,
// hence its other button.
test.each<[string, SentenceSubmitResult, string]>([
  ['判题服务没回结果', { verdict: 'unjudged', judgeSkipped: 'timeout' }, '回去再交一次'],
  ['这一轮当时没有判题', { verdict: 'unjudged', judgeSkipped: 'off' }, '回去再交一次'],
  ['这次没判成', {}, '回去再交一次'],
  ['还不能提交', { blocked: true }, '知道了'],
])('"%s" leads back to the sentence', async (title, result, way) => {
  answer(sentenceApi, 'submit', result)
  const { press, submit } = await write()
  await submit()
  expect(dialog(title)).toBeTruthy()
  await press(way)
  expect(field().value).toBe('I eat rice.')
  expect(button('提交 · 判这一句')).toHaveProperty('disabled', false)
})

test('when the next step and the resumption both fail, the retry still resumes', async () => {
  answer(sentenceApi, 'submit', PASSED)
  answer(sentenceApi, 'next', () => refuse('稍后再来'))
  const { press, submit } = await write()
  await submit()
  const starts = answer(sentenceApi, 'start', () => refuse('开不了'))
  await press(/继续加练/)
  expect(dialog('没能取到下一步')?.textContent).toContain('稍后再来')
  await press('知道了', '重试')
  // One call follows the refused next step by itself, the other comes from the retry button. Both
  // must resume, as a fresh start would give up the bean at stake.
  expect(starts.calls.map(([, options]) => options)).toEqual([{ resume: true }, { resume: true }])
})

test('when the day has no time left for a next step, the beans can still be taken', async () => {
  answer(sentenceApi, 'submit', PASSED)
  answer(sentenceApi, 'next', () => refuse('每日学习时长已达上限', { status: 403, code: STUDY_TIME_LIMIT }))
  answer(sentenceApi, 'cash', { amount: 1, paid: 1 })
  const { press, submit } = await write()
  await submit()
  await press(/继续加练/)
  // The refusal comes as a notice, and the passed result has to be there still once it is closed,
  // or the bean could not be taken.
  expect(dialog('没能取到下一步')?.textContent).toContain('每日学习时长已达上限')
  await press('知道了', '收下 1 颗')
  expect(dialog('这一句过了 · 第 1 步')?.textContent).toContain('✓ 已到账 1 颗')
})

test('a cash-in without an answer blocks the run for 45 seconds and can then be asked for again', async () => {
  answer(sentenceApi, 'submit', PASSED)
  const cash = answerLater(sentenceApi, 'cash')
  const { press, submit } = await write()
  await submit()
  expect(hasUnsaved()).toBe(true)
  await press('收下 1 颗', /继续加练/)
  await wait(45_000)
  expect(dialog('收下还没回话')).toBeTruthy()
  expect(hasUnsaved()).toBe(false)
  // The late answer to the first cash-in names 9 beans, so it would show if it were applied; the
  // dialog must end with the 1 bean of the second.
  await cash.reply({ amount: 1, paid: 9 })
  await press('知道了', '收下 1 颗')
  await cash.reply({ amount: 1, paid: 1 })
  expect(dialog('这一句过了 · 第 1 步')?.textContent).toContain('✓ 已到账 1 颗')
  expect(cash.calls[1]).toEqual(['s1', 3])
  expect(hasUnsaved()).toBe(false)
})

// Each row has 10 staked. Without a bonus the difference decides: 12 is 2 more, 8 is 2 less. A
// bonus without extra says nothing, so the third row also falls back to the difference. In the
// last row 10 + 1 = 11 is doubled to 22.
test.each([
  [10, null, null],
  [12, null, '（账上 10 颗，多出来的来自技能加成）'],
  [8, { base: 10, amount: 10 }, '（账上 10 颗，今日封顶少给 2 颗）'],
  [12, { base: 10, extra: 2, amount: 12 }, '⚡ 技能加成 · 多给 2 颗（账上 12 颗）'],
  [22, { base: 10, extra: 1, doubled: true, dailyFirst: true, amount: 22 }, '⚡ 每日首笔翻倍 · 11 → 22 颗'],
])('%i beans paid for 10 staked', (paid, bonus, note) => {
  expect(payoutNote({ amount: 10, paid, bonus })).toBe(note)
})
