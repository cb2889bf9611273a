// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type TextbookSyncView, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { TextbookSyncTab } from './TextbookSyncTab.tsx'
import { REQUIREMENT, textbook } from './textbook.fixture.ts'

/**
 * Views and requirements are answered at once, but a save stays open until the test replies or
 * refuses, which lets a test act while one is under way. `more` overrides fields of the view for
 * whichever subject is asked for; no subject means 数学.
 */
async function open(more: Partial<TextbookSyncView> = {}, readonly = false) {
  const views = answer(textbookSyncApi, 'view', (_, subject = '数学') => textbook(subject, more))
  const lessons = answer(textbookSyncApi, 'lessonRequirement', REQUIREMENT)
  const saves = answerLater(textbookSyncApi, 'save')
  const page = await renderPage(<TextbookSyncTab studentId="s1" readonly={readonly} studentGrade={null} />)
  await flush()
  const click = (name: string) => page.user.click(button(name))
  // Gives each save as subject, volume and unit within that volume. Three learned units read "数学
  // 数学下 1", because the second volume starts at 2 and 3 - 2 = 1.
  const sent = () =>
    saves.calls.map(([, { subject, progress }]) => `${subject} ${progress?.volumeId} ${progress?.unitIndex}`)
  return { ...page, views, lessons, saves, click, sent }
}

const shownLesson = () => screen.getByRole('region').getAttribute('aria-label')?.split(' ')[0]
const memory = () => JSON.parse(localStorage.getItem('vellora:sel:capTree.sync.lesson') ?? '')

test('quick nudges are saved one after another, and a failure puts the line where it was last saved', async () => {
  const { click, saves, sent } = await open()
  await click('下移一格')
  await click('下移一格')
  // The line starts at 2 and both clicks show at once, although the first save hasn't been
  // answered.
  screen.getByText('已学 4 / 4')
  expect(sent()).toEqual(['数学 数学下 1'])
  await saves.reply(textbook('数学', { cursor: 3 }))
  // The answer says 3, yet the second nudge is still to be saved, so the line must not jump back
  // from 4.
  screen.getByText('已学 4 / 4')
  screen.getByText('保存中…')
  expect(sent()).toEqual(['数学 数学下 1', '数学 数学下 2'])
  await saves.refuse('教材版本已经更换')
  // 3 is what the last successful save confirmed, neither the refused 4 nor the 2 from the start.
  screen.getByText('已学 3 / 4')
  screen.getByTitle('教材版本已经更换')
  // This lesson was chosen when the line stood at 2; moving the line doesn't open another.
  expect(shownLesson()).toBe('数学课1')
})

test('a save that is answered after a change of subject leaves the new subject alone', async () => {
  const { click, saves, sent } = await open()
  await click('下移一格')
  await click('物理')
  await saves.reply(textbook('数学', { cursor: 3 }))
  // The late answer carries 3 for 数学, while 物理 keeps the 2 of its own view.
  screen.getByText('已学 2 / 4')
  await click('上移一格')
  expect(sent()).toEqual(['数学 数学下 1', '物理 物理上 1'])
})

test('the line can be given back to the months only once the chosen subject is on screen', async () => {
  const { click, saves } = await open({ manualCursor: 0 })
  // Replaces the instant answer, so that 物理 is still loading when the button is first clicked.
  const views = answerLater(textbookSyncApi, 'view')
  await click('物理')
  await click('按月份重算')
  expect(saves.calls).toEqual([])
  await views.reply(textbook('物理', { manualCursor: 2 }))
  await click('按月份重算')
  // A null progress goes out in place of a position.
  expect(saves.calls).toEqual([['s1', { subject: '物理', progress: null }]])
})

test('an unknown line starts before the first unit; without a catalogue id nothing is sent', async () => {
  // The fixture's volumes name no version, so `progressAt` can take the id only from `catalog`,
  // not from `books`.
  const { click, saves } = await open({ cursor: null, catalog: { id: '', version: 'pep', versionLabel: '' } })
  screen.getByText(/推算不出位置/)
  await click('下移一格')
  screen.getByText('已学 0 / 4')
  screen.getByTitle('这本教材缺少目录标识，进度未保存')
  expect(saves.calls).toEqual([])
})

test('a picked lesson is remembered for its subject, one that a search opens is not, and each loads once', async () => {
  const { click, user, lessons } = await open()
  expect(memory()).toEqual({})
  await click('数学课3')
  await user.type(screen.getByRole('textbox'), '单元0')
  expect(shownLesson()).toBe('数学课0')
  await click('清除搜索')
  expect(memory()).toEqual({ 's1|数学': '数学:数学下:l3' })
  await click('数学课3')
  // l1 opened with the tab, l3 was picked and l0 came from the search. The second click on l3 asks
  // for nothing new.
  expect(lessons.calls.map(([, { lessonId }]) => lessonId)).toEqual(['l1', 'l3', 'l0'])
  await click('物理')
  // Nothing is remembered for 物理, so the lesson nearest above its line opens.
  expect(shownLesson()).toBe('物理课1')
  await click('数学')
  expect(shownLesson()).toBe('数学课3')
})

test('a lesson that failed is tried again by the next click', async () => {
  const { click } = await open()
  answer(textbookSyncApi, 'lessonRequirement', () => refuse('课时不存在'))
  await click('数学课0')
  screen.getByText('课标要求读取失败:课时不存在')
  // The same lesson is clicked again. Were the failure kept the way a loaded requirement is, this
  // answer would not be fetched.
  answer(textbookSyncApi, 'lessonRequirement', REQUIREMENT)
  await click('数学课0')
  screen.getByText('4 条')
})

test('a stored subject that the pupil no longer has gives way to the current one', async () => {
  // The value is stored as JSON, hence the inner quotes. The fixture lists only 数学 and 物理.
  localStorage.setItem('vellora:sel:capTree.sync.subject', '"化学"')
  const { views } = await open()
  // The stored subject is asked for first, since only its view tells which subjects exist; then
  // the choice is reset and the backend decides.
  expect(views.calls.map(([, subject]) => subject)).toEqual(['化学', undefined])
})

test('practice starts only after the question, with the scope and its subject', async () => {
  const { click, address } = await open()
  await click('专项练习：乘方')
  await click('先不练')
  expect(address()).toBe('/')
  await click('本课时')
  await click('开始练习')
  const query = new URLSearchParams(address().split('?')[1])
  // l1 is the lesson on show, the nearest with a requirement above the line at 2.
  expect(JSON.parse(query.get('rscope') ?? '')).toEqual({ scopeType: 'lesson', lessonId: 'l1', subject: '数学' })
  expect(query.get('name')).toBe('数学课1')
})

test('a parent reads the mastery and how it came about, but neither moves the line nor practises', async () => {
  // For a pupil this manual cursor would bring up the recompute button, so its absence below is
  // due to `readonly`.
  const { click } = await open({ manualCursor: 2 }, true)
  expect(screen.queryAllByRole('button', { name: /一格|重算|专项练习|本课时/ })).toEqual([])
  await click('掌握度 42.5%')
  // The change is worked out from the score and the starting value: 42.5 - 50.1 = -7.6.
  expect(screen.getByRole('dialog', { name: '掌握度计算过程' }).textContent).toContain(
    '初始 50.1 ＋ 历次作答变化 -7.6 ＝ 42.5',
  )
})

test('a year at university marks no place in the book', async () => {
  // The view names no grade, so the pupil's 1 would be the fallback and would be read as a school
  // grade if the stage were not looked at.
  answer(textbookSyncApi, 'view', textbook('数学', { grade: undefined, stage: 'university' }))
  answer(textbookSyncApi, 'lessonRequirement', REQUIREMENT)
  await renderPage(<TextbookSyncTab studentId="s1" readonly={false} studentGrade={1} />)
  await flush()
  expect(screen.queryByText('你在这里')).toBeNull()
  expect(screen.queryByText(/年级 ·/)).toBeNull()
})
