// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, button, flush, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { ReciteTrainingPage } from './ReciteTrainingPage.tsx'

vi.mock('../content/9a.txt?raw', () => ({
  default: `# 25 Home
## 甲
look after|take care of 照顾
It's mine. 这是我的。
watch n. 手表
## 乙
cat n. 猫`,
}))

const MINUTE = 60_000
beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }))
afterEach(() => void vi.useRealTimers())

const open = () => renderPage(<ReciteTrainingPage />)
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const press = (name: string | RegExp) => fireEvent.click(button(name))
const key = (name: string) => fireEvent.keyDown(document.body, { key: name })
const shows = (text: string) => expect(document.body.textContent).toContain(text)
const field = () => screen.getByRole<HTMLInputElement>('textbox')
const write = (value: string) => fireEvent.change(field(), { target: { value } })
const enter = (more = {}) => fireEvent.keyDown(field(), { key: 'Enter', ...more })
const store = (name: string, value: unknown) =>
  localStorage.setItem(`vellora:sel:recite.${name}`, JSON.stringify(value))
const stored = (name: string) => JSON.parse(localStorage.getItem(`vellora:sel:recite.${name}`) ?? 'null')
const LOOK_AFTER = 'u25#phrase|照顾|look after|take care of'
const CAT = 'u25#word|猫|cat'
const WATCH = 'u25#word|手表|watch'

test('a day whose time is up has no new round, but the one that was begun goes on', async () => {
  const study = (seconds: number) => answer(behaviorApi, 'dailyStudy', { days: [{ date: '2025-03-01', seconds }] })
  study(599)
  const pupil = { dailyLimitEnabled: true, dailyLimitMinutes: 10 }
  await renderPage(<ReciteTrainingPage />, { pupil })
  study(600)
  write('look after')
  pass(480)
  key('ArrowRight')
  await flush()
  shows('这是我的。')
  press('打字默写')
  await flush()
  shows('每日学习时长已达上限')
})

test('letters typed right turn the card and pass it without a lock', async () => {
  await open()
  const state = () => field().parentElement?.dataset.state
  write('look 4 later')
  expect([field().value, state()]).toEqual(['looklater', 'typing'])
  write('looklaterx')
  expect(state()).toBe('bad')
  write('TakeCareOf')
  pass(480)
  shows('也可写作：take care of')
  key('ArrowRight')
  expect(stored('progress')[LOOK_AFTER]).toMatchObject({ ok: true, stage: 0 })
  expect(stored('peeks')).toEqual({})
})

test('what another window recited and peeked at meanwhile stays', async () => {
  await open()
  const passed = { ok: true, stage: 2, at: Date.now(), due: Date.now() + MINUTE, by: 'know' }
  store('progress', { [CAT]: passed })
  store('peeks', { 'word|猫|cat': Date.now() })
  key(' ')
  press(/看过了 · 不计通过/)
  expect(stored('progress')).toEqual({ [CAT]: passed, [LOOK_AFTER]: expect.objectContaining({ by: 'peek' }) })
  expect(Object.keys(stored('peeks'))).toHaveLength(2)
})

test('an input method keeps its text and its Enter until the composition ends', async () => {
  await open()
  fireEvent.compositionStart(field())
  write("look'after")
  enter({ isComposing: true })
  pass(1000)
  expect(field().value).toBe("look'after")
  fireEvent.compositionEnd(field())
  pass(480)
  shows('回到正面')
  expect(stored('peeks')).toEqual({})

  press('打字默写')
  write('look')
  enter({ isComposing: true })
  enter({ keyCode: 229 })
  enter({ repeat: true })
  expect(stored('progress')).toEqual({})
})

test('a peek holds the pass back for half an hour, on the card and in the test', async () => {
  await open()
  key(' ')
  press(/看过了 · 不计通过/)
  expect(stored('progress')[LOOK_AFTER]).toMatchObject({ ok: false, by: 'peek' })
  // A sentence has no slots, so turning it is no peek.
  key(' ')
  press(/^记住了/)
  shows('1 条还在计时 · 到点再写一遍才算通过')

  press('打字默写')
  write('Look after.')
  enter()
  pass(5000)
  shows('写对了，但这次不算通过')
  press('翻转卡片')
  shows('3 / 3记住 1 · 待加强 1')
  vi.setSystemTime(Date.now() + 30 * MINUTE)
  await act(() => vi.advanceTimersByTimeAsync(1000))
  shows('1 条还没拿下')
})

test('the test moves on by itself, waits at a study page and drills its misses', async () => {
  await open()
  press('打字默写')
  press('给首字母')
  shows('l___ a____')
  enter()
  pass(1000)
  shows('你写的是：（空）')
  pass(2200)
  write('IT’S MINE')
  enter()
  pass(600)
  enter() // comes too late for the item that has gone, and is no answer to the next one
  shows('3 / 3未通过 1')
  write('watch')
  press('提交')
  pass(5000)
  await screen.findByText('核心意象', {}, { timeout: 20_000 })
  expect(document.activeElement).toBe(field())
  enter()
  shows('这一卷默完了：3 条，未通过 1 条')
  press('只练未通过的（1）')
  shows('1 / 1未通过 0 · 错题重练')
  write('Take care of.')
  enter()
  shows('对了也可写作：look after')
})

test('another set starts over and calls off what was pending', async () => {
  await open()
  write('lookafter')
  press('打字默写')
  enter()
  press(/Period 2/)
  pass(5000)
  shows('1 / 1未通过 0')
  press('翻转卡片')
  shows('翻面看答案')
})

test('older passes are taken over once and come up for review, whatever the filter', async () => {
  store('passed', { [CAT]: 1000, [LOOK_AFTER]: 1000, other: 'x' })
  store('progress', { [LOOK_AFTER]: { ok: false, stage: -1, at: 1, due: 2, by: 'forgot' } })
  store('peeks', null)
  store('unit', 'gone')
  await open()
  expect([stored('passed'), stored('unit')]).toEqual([null, 'gone'])
  screen.getByRole('group', { name: '本单元共 4 条，已通过 1 条，未通过 3 条，今天该复习 1 条' })
  press('句子')
  press(/Period 2/)
  shows('这一卷没有「句子」类条目')
  press('开始复习')
  write('cat')
  pass(480)
  key('ArrowRight')
  shows('复习完成：1 条里 1 条还写得出来')
  expect(stored('progress')[CAT].stage).toBe(1)
})

test('each pupil of a device goes on from what was kept for everybody, and then on his own', async () => {
  store('progress', { [CAT]: { ok: true, stage: 2, at: 1, due: 2, by: 'know' } })
  store('passed', { [WATCH]: 1000 })
  const first = await renderPage(<ReciteTrainingPage />, { as: 'parent' })
  write('lookafter')
  pass(480)
  key('ArrowRight')
  first.unmount()
  await open()
  screen.getByRole('group', { name: /已通过 2 条/ })
  expect(Object.keys(stored('progress'))).toEqual([WATCH, CAT, LOOK_AFTER])
})

test('a full storage keeps older passes until there is room', async () => {
  store('passed', { [CAT]: 1000 })
  const write = Storage.prototype.setItem
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, name, text) {
    if (name.includes('recite.')) throw new DOMException('full', 'QuotaExceededError')
    write.call(this, name, text)
  })
  const visit = await open()
  screen.getByRole('group', { name: /已通过 1 条/ })
  visit.unmount()
  full.mockRestore()
  await open()
  screen.getByRole('group', { name: /已通过 1 条/ })
  expect([stored('passed'), Object.keys(stored('progress'))]).toEqual([null, [CAT]])
})

test('printing takes the shown items and leaves nothing behind', async () => {
  const print = vi.spyOn(window, 'print').mockImplementation(() => {})
  const copy = () => document.querySelector('[data-rc-print-root]')
  await open()
  press('单词')
  press('打印卡片')
  key(' ')
  expect(stored('peeks')).toEqual({})
  fireEvent.click(within(screen.getByRole('dialog')).getByRole('checkbox'))
  press('打印')
  pass(60)
  expect(print).toHaveBeenCalledOnce()
  expect(document.body.dataset.rcPrint).toBe('on')
  expect(copy()?.textContent).toContain('共 1 条 · 默写版1\u3000n.手表沪教版')
  fireEvent(window, new Event('afterprint'))
  expect([copy(), document.body.dataset.rcPrint]).toEqual([null, undefined])

  press('打印')
  key('Escape')
  pass(60)
  expect(print).toHaveBeenCalledOnce()
  expect([copy(), document.body.dataset.rcPrint]).toEqual([null, undefined])
  screen.getByRole('checkbox', { name: '英文留空', checked: true })
})
