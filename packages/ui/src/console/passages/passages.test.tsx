// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ReadingPassageEntry, readingAdminApi } from '#service/api/readingAdminApi.ts'
import { missingLine } from './passages.ts'
import { ReadingPassagesAdminPage } from './ReadingPassagesAdminPage.tsx'

/**
 * A complete, unpublished passage whose title equals its id, so that a notice or a call can be
 * matched by one name.
 */
const passage = (id: string, more: Partial<ReadingPassageEntry> = {}): ReadingPassageEntry => ({
  id,
  title: id,
  status: 'pending_review',
  readyToPublish: true,
  questionCount: 3,
  sentenceCount: 3,
  subject: '语文',
  ...more,
})
/**
 * Three can be published: 甲, 乙 (disabled) and 丙. 丁 lacks questions and 戊 is already published.
 */
const PASSAGES = [
  passage('甲'),
  passage('乙', { status: 'disabled' }),
  passage('丙', { subject: '英语' }),
  passage('丁', { readyToPublish: false, missingIndices: [2, 3], missingTotal: 35 }),
  passage('戊', { status: 'active' }),
]

test('a bulk run takes the listed of the selected, goes on after a refusal and names it', async () => {
  // Answers by subject as the server would; an empty filter compares the subject with itself and
  // lets all through.
  answer(readingAdminApi, 'list', (filters) => ({
    items: PASSAGES.filter(({ subject }) => subject === (filters?.subject || subject)),
  }))
  // The refusal has 41 characters, one more than a notice keeps, so the cut shows.
  const changes = answer(readingAdminApi, 'setStatus', (id) => (id === '甲' ? refuse('长'.repeat(41)) : undefined))
  const { user } = await renderPage(<ReadingPassagesAdminPage />, { as: 'operator' })
  screen.getByText('共 5 篇 · 已上架 1 · 待上架 4 · 其中可上架 3')
  // Two indices are given but 35 are missing in total, more than 30, hence the ellipsis.
  screen.getByTitle('缺题句序: 2, 3 …')
  await user.click(button('全选可上架的(3)'))
  // Takes 丙 off the list while it stays selected: the button still counts 3, but only 甲 and 乙 are
  // sent.
  await user.click(screen.getByRole('radio', { name: '语文' }))
  await user.click(button('批量上架所选(3)'))
  screen.getByText(`上架 1 篇,失败 1 篇:甲(${'长'.repeat(40)})`)
  button('批量上架所选(0)')
  // 乙 comes after the refused 甲, which proves that the run went on.
  expect(changes.calls.map(([id]) => id)).toEqual(['甲', '乙'])
})

test('failed loads are told, and the entries stay', async () => {
  answer(readingAdminApi, 'list', { items: PASSAGES })
  // The detail resolves to nothing, so the opened entry has only its empty text to show.
  answer(readingAdminApi, 'detail', () => refuse('选文不存在'))
  const { user } = await renderPage(<ReadingPassagesAdminPage />, { as: 'operator' })
  await user.click(screen.getAllByRole('button', { name: '展开核对' })[0])
  await screen.findByText('详情加载失败: 选文不存在')
  // Replaces the first answer, so only the reload fails.
  answer(readingAdminApi, 'list', () => refuse('库忙'))
  await user.click(button('刷新'))
  await screen.findByText('加载失败: 库忙')
  // This text is inside the opened entry, so finding it shows that the failed reload removed
  // neither the rows nor the open state.
  screen.getByText('无详情')
})

test('the rows stay while they are read anew after a change, whose failure is told', async () => {
  answer(readingAdminApi, 'list', { items: PASSAGES })
  answer(readingAdminApi, 'setStatus', undefined)
  const { user } = await renderPage(<ReadingPassagesAdminPage />, { as: 'operator' })
  // Set after the first render, so the page has its rows and only the later reads are held back.
  const lists = answerLater(readingAdminApi, 'list')
  await user.click(button('下架'))
  screen.getByText('「戊」已下架(回到待上架,逐句题保留)')
  // The list request is still pending here, and the row is there all the same.
  screen.getByText('甲')
  // Two requests are refused: the refresh in place, then the full reload that readAnew falls back
  // to.
  await lists.refuse('库忙')
  await lists.refuse('库忙')
  screen.getByText('加载失败: 库忙')
})

test('of many missing sentences the first 60 are named', () => {
  // Counts from 1, as the sentence numbers do: upTo(3) is 1, 2, 3.
  const upTo = (last: number) => Array.from({ length: last }, (_, at) => at + 1)
  // 60 is the last length without a tail; at 75 the list still ends at 60, followed by the total.
  expect(missingLine(upTo(60))).toMatch(/59, 60$/)
  expect(missingLine(upTo(75))).toMatch(/59, 60 … 共 75 句$/)
})
