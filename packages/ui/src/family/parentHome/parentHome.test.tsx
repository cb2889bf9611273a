// @vitest-environment jsdom
import { cleanup, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { activitiesApi } from '#service/api/activitiesApi.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { partnerApi } from '#service/api/partnerApi.ts'
import { petApi } from '#service/api/petApi.ts'
import { plansApi } from '#service/api/plansApi.ts'
import { reportsApi, type WrongTheme } from '#service/api/reportsApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { describeActivity, formatFeedTime } from './activities.ts'
import { ParentHomePage } from './ParentHomePage.tsx'
import { weekFiguresOf } from './weekFigures.ts'

/**
 * The rate agrees with the counts, 3 / 4 = 0.75, and is read on the page as 错误率 75%.
 */
const THEME = { knowledgeNodeId: 'n1', name: '浮力', wrongCount: 3, totalAttempts: 4, errorRate: 0.75 } as WrongTheme
/**
 * With `masteryChanges` at 0 the hint of the third figure has no 上调 part.
 */
const week = (attempts: number, correctRate: number | null, capabilityDeltaSum: number) => ({
  attempts,
  correctRate,
  capabilityDeltaSum,
  masteryChanges: 0,
})
/**
 * The text 坏了 is what the pin and pet switch tests look for on the page.
 */
const fail = () => refuse('坏了')

/**
 * Storage is emptied before each test, so the notice is open at the first render and has to be
 * dismissed before the page can be used.
 */
async function open() {
  const page = await renderPage(<ParentHomePage />, { as: 'parent' })
  await page.user.click(button('我已了解'))
  return page
}

// By default the requests refuse, except for the switch and the wrong topics; a test overrides
// just the answers it is about. Child s1 has one theme and any other child has none, which the
// tests that change children rely on.
beforeEach(() => {
  localStorage.clear()
  answer(partnerApi, 'switch', { enabled: true })
  answer(reportsApi, 'summary', fail)
  answer(activitiesApi, 'list', fail)
  answer(capabilityApi, 'requirementWeakPoints', fail)
  answer(petApi, 'childPet', fail)
  answer(reportsApi, 'wrongTopics', (id) => ({ ready: true, themes: id === 's1' ? [THEME] : [] }))
})
afterEach(() => void vi.useRealTimers())

// In the first row 5 - 8 gives -3, both rates round to 50, and the sum's change of 1.25 is shown
// as +1.3. In the second row last week's attempts and rate are 0, so neither is compared, while
// the sums still are: -1 against -1 is no change. Without summaries the rate is a dash, not 0%.
test.each([
  [week(5, 0.5, 2.25), week(8, 0.5, 1), ['5 较上周 -3 题', '50% 与上周持平', '+2.3 较上周 +1.3']],
  [week(5, 0.5, -1), week(0, 0, -1), ['5 近 7 天', '50% 近 7 天', '-1.0 与上周持平']],
  [undefined, undefined, ['0 近 7 天', '— 暂无答题数据', '0 11 项能力值累计']],
])('the week %j against %j', (current, previous, texts) => {
  // The comparison, when there is one, is the last part of a hint, so looking at that part alone
  // covers both cases.
  expect(weekFiguresOf(current, previous).map(({ value, hint }) => `${value} ${hint.split(' · ').at(-1)}`)).toEqual(
    texts,
  )
})

// The first two payloads lack a number of their own, so the 3 in their details comes from `count`.
// A `correct` of 0 is a number and must still be told. The last two rows have no branch of their
// own: one finds its label, the other keeps its raw type.
test.each([
  ['test_attempted', { subject: '数学', correct: 0 }, '完成数学答题', '共 3 题 · 答对 0 题'],
  ['mastery_changed', { nodeName: '浮力', masteryDelta: 1.5 }, '能力评估更新 · 浮力', '3 次调整 · 最近 +1.5'],
  ['plan_regenerated', { kind: 'parent_pin', date: '2026-03-02' }, '家长指定考点已排入计划', '2026-03-02 的计划'],
  ['report_generated', { subject: '数学', nodeName: '浮力' }, '生成学习报告', '数学 · 浮力'],
  ['constructor', {}, 'constructor', ''],
])('the activity %s', (type, payload, title, detail) => {
  expect(describeActivity({ _id: 'a', type, payload, count: 3, createdAt: '' })).toEqual({ title, detail })
})

// At 00:10 a time of 23:59 is eleven minutes old and yet yesterday. Six days back is still counted
// in days, seven days back turns into a date, and text that is no time gives ''.
test('feed times count calendar days', () => {
  const times = ['2026-03-08 00:05', '2026-03-07T23:59', '2026-03-02T08:00', '2026-03-01T23:00', '从前']
  expect(times.map((time) => formatFeedTime(time, Date.parse('2026-03-08T00:10')))).toEqual([
    '今天 00:05',
    '昨天 23:59',
    '6 天前',
    '03-01',
    '',
  ])
})

// The two moments are twenty minutes apart but on different Beijing days; the explicit +08:00
// keeps that true in whatever zone the tests run. Only `Date` is faked, so the real timers that
// rendering may wait on go on running.
test('the notice opens once a Beijing day, in the view in which it was left, also without children', async () => {
  vi.useFakeTimers({ now: new Date('2026-03-01T23:50:00+08:00'), toFake: ['Date'] })
  answer(studentsApi, 'bound', [])
  // The earlier page is unmounted first, so each visit starts from what storage holds and not from
  // component state.
  const visit = () => {
    cleanup()
    return renderPage(<ParentHomePage />, { as: 'parent' })
  }
  await (await visit()).user.click(button('我想进一步了解'))
  await visit()
  expect(screen.queryByRole('dialog')).toBeNull()
  screen.getByText('还没有绑定孩子')
  vi.setSystemTime(new Date('2026-03-02T00:10:00+08:00'))
  await visit()
  // The first visit was left through 我想进一步了解, so the next day's notice opens in that view.
  screen.getByRole('dialog', { name: '进一步了解' })
})

// The summary stays pending while the other requests fail at once, so the first check covers both
// waiting and refusal. After the summary is refused too, each section names its own failure.
test('figures that are awaited or refused are no zeros, and each can be asked for again', async () => {
  const weeks = answerLater(reportsApi, 'summary')
  answer(reportsApi, 'wrongTopics', fail)
  const { user, container } = await open()
  expect(container.textContent).not.toMatch(/完成题数|暂无|暂未|没有/)
  await weeks.refuse('坏了')
  for (const what of ['近 7 天的学习数据', '学习动态', '错题统计', '今日建议']) screen.getByText(`${what}暂时没读到`)
  answer(reportsApi, 'summary', week(55, 0.5, 0))
  // The first retry button belongs to the week's figures, so the new 55 must appear after this one
  // click.
  await user.click(screen.getAllByRole('button', { name: '重试' })[0])
  screen.getByText('55')
})

// The second answer is in place before the focus event, so 12 can only come from a request made
// after it.
test('who comes back to the window finds what the child has done meanwhile', async () => {
  answer(reportsApi, 'summary', week(5, 0.5, 0))
  await open()
  screen.getByText('5')
  answer(reportsApi, 'summary', week(12, 0.5, 0))
  window.dispatchEvent(new Event('focus'))
  await screen.findByText('12')
})

// The theme with 3 mistakes stands second, so taking the first of the list would fail. Both themes
// share the node n1; the name 浮力 in the messages is what tells them apart.
test('without feed and weak requirement the theme with the most mistakes is shown and pinned by its node', async () => {
  const themes = [{ ...THEME, name: '密度', wrongCount: 1 }, THEME]
  answer(activitiesApi, 'list', [])
  answer(reportsApi, 'wrongTopics', { ready: true, themes })
  const pin = answer(plansApi, 'pinTopic', { duplicate: true, date: '2026-03-02', taskCount: 4 })
  const { user } = await open()
  screen.getByText('错 3 / 共 4 题 · 错误率 75%')
  await user.click(button('排进明日计划'))
  screen.getByText('「浮力」已在 2026-03-02 的计划中,无需重复添加。')
  expect(pin.calls).toEqual([['s1', 'n1']])
  // The same button is used again with a refusing answer, to see that the reason reaches the page.
  answer(plansApi, 'pinTopic', fail)
  await user.click(button('排进明日计划'))
  screen.getByText('排期失败:坏了')
})

// The only requirement is marked `isSound`, so it must not be offered as a weak point, and there
// is no theme to fall back on.
test('a child with nothing to make up for is told to go on, and has no weak point named', async () => {
  const sound = { reqId: 'r1', subject: '数学', shortName: '因式分解', text: '因式分解', isSound: true }
  answer(capabilityApi, 'requirementWeakPoints', [sound])
  answer(reportsApi, 'wrongTopics', { ready: true, themes: [] })
  await open()
  screen.getByText('今日建议:照着学习计划练下去')
  expect(document.body.textContent).not.toMatch(/因式分解|尚无足够/)
})

// Both the feed and the pin of the first child are still under way when the sibling is chosen.
// `call(0)` is the first child's feed request, and its 浮力 arrives after the change, as does the
// pin's reply. Neither may leave a trace on the sibling's page.
test('neither a late answer nor a running pin of one child shows under the other', async () => {
  const feed = answerLater(activitiesApi, 'list')
  answer(capabilityApi, 'requirementWeakPoints', null)
  const pin = answerLater(plansApi, 'pinTopic')
  const { user, chooseChild } = await open()
  await user.click(button('排进明日计划'))
  await chooseChild(SIBLING)
  await feed.call(0).reply([{ _id: 'a', type: 'task_completed', payload: { nodeName: '浮力' }, createdAt: '' }])
  await pin.reply({ duplicate: false, date: '2026-03-02', taskCount: 4 })
  screen.getByText('今日建议:先完成学习计划的第一个任务')
  expect(document.body.textContent).not.toMatch(/浮力|排期中/)
})

// Only s1 has `globalEnabled`. For that child the refusal is shown and the switch stays checked;
// for the sibling the switch is disabled although `petEnabled` is true.
test('a refused pet switch stays as it was; a closed platform locks it', async () => {
  answer(petApi, 'childPet', (id) => ({ petEnabled: true, globalEnabled: id === 's1', hasPet: false }))
  answer(petApi, 'setChildEnabled', fail)
  const { user, chooseChild } = await open()
  await user.click(screen.getByRole('switch'))
  screen.getByText('坏了')
  screen.getByRole('switch', { checked: true })
  await chooseChild(SIBLING)
  expect(screen.getByRole<HTMLInputElement>('switch').disabled).toBe(true)
})
