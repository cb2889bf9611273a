// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { persistedKey } from '#kit/forms/persistentState.ts'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ReadingPassage, type ReadingProgress, readingApi } from '#service/api/readingApi.ts'
import { visiblePassages } from './library.ts'
import { ReadingLibraryPage } from './ReadingLibraryPage.tsx'

const PASSAGES: ReadingPassage[] = [
  { id: '春', title: '春', author: '朱自清', subject: '语文', genre: '现代文', sentenceCount: 7 },
  { id: '铭', title: '铭', subject: '语文', genre: '文言文', stage: 'junior', sentenceCount: 9 },
  { id: 'Crow', title: 'Crow', author: 'Aesop', subject: '英语', sentenceCount: 7 },
]
const progressAt = (passageId: string, more: Partial<ReadingProgress>): ReadingProgress => ({
  passageId,
  title: passageId,
  finished: false,
  answered: 2,
  total: 7,
  resumeFrom: 3,
  ...more,
})
const PROGRESS = [
  progressAt('Crow', { lastPracticedAt: '2026-01-01' }),
  progressAt('铭', { finished: true, resumeFrom: null, lastPracticedAt: '2026-02-01' }),
]
const SUBJECT = persistedKey('readingLibrary.subject')

function open(query = '') {
  answer(readingApi, 'passages', PASSAGES)
  answer(readingApi, 'progress', PROGRESS)
  answer(readingApi, 'goalPlans', loseReply)
  return renderPage(<ReadingLibraryPage />, { at: `/reading${encodeURI(query)}` })
}
const listed = () => screen.queryAllByRole('listitem').map((item) => item.querySelector('h2')?.firstChild?.textContent)

test.each([
  [{ sort: 'recent' }, '铭 Crow 春'],
  [{ sort: 'sentAsc' }, '春 Crow 铭'],
  [{ sort: 'sentDesc' }, '铭 春 Crow'],
  [{ search: ' AESOP ' }, 'Crow'],
  [{ status: 'todo' }, '春'],
  [{ status: 'doing' }, 'Crow'],
  [{ status: 'done', search: '春' }, ''],
])('the list under %j', (filters, titles) => {
  const progressOf = new Map(PROGRESS.map((entry) => [entry.passageId, entry]))
  const visible = visiblePassages(PASSAGES, progressOf, { search: '', status: 'all', sort: 'default', ...filters })
  expect(visible.map(({ title }) => title).join(' ')).toBe(titles)
})

test.each([
  ['?subject=语文', ['春', '铭'], '语文'],
  ['?subject=数学', ['Crow'], '英语'],
  ['?subject=语文&genre=现代文', ['春'], '英语'],
  ['?subject=语文&genre=文言文', [], '英语'],
  ['?subject=语文&genre=诗歌', ['春', '铭'], '语文'],
])('with English stored, %s', async (query, titles, stored) => {
  localStorage.setItem(SUBJECT, '"英语"')
  await open(query)
  expect([listed(), localStorage.getItem(SUBJECT)]).toEqual([titles, `"${stored}"`])
  expect(screen.queryByText('继续上次') !== null).toBe(titles.includes('Crow'))
})

test('an empty stage leads to one with passages, where a finished one can only be previewed', async () => {
  answer(readingApi, 'passage', { ...PASSAGES[1], paragraphs: ['山不在高'] })
  const { user } = await open('?genre=文言文')
  screen.getByText('小学文言文库正在筹备中')
  await user.click(button('去初中文库'))
  await user.click(button('预览全文'))
  screen.getByText('山不在高')
  expect(screen.queryByRole('button', { name: /训练/ })).toBeNull()
})

test('one passage is pinned at a time, and a refused start is told', async () => {
  const pins = answerLater(readingApi, 'pinToPlan')
  answer(readingApi, 'createSession', () => refuse('今天学够了'))
  const { user } = await open()
  for (const plan of screen.getAllByRole('button', { name: '排入计划' })) await user.click(plan)
  await pins.reply({ duplicate: true })
  expect([pins.calls, screen.getByRole('alert').textContent]).toEqual([[['s1', '春']], '这篇已在学习计划里'])
  button('已排入计划')
  await user.click(button('开始训练'))
  expect(screen.getByRole('alert').textContent).toBe('今天学够了')
})
