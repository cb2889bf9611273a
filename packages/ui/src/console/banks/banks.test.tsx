// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { collocationsAdminApi } from '#service/api/collocationsAdminApi.ts'
import { type VocabBankDetail, vocabularyAdminApi } from '#service/api/vocabularyAdminApi.ts'
import { CollocationBankAdminPage } from './collocations/CollocationBankAdminPage.tsx'
import { sortExamLevels } from './collocations/collocationQuery.ts'
import { VocabBankAdminPage } from './words/VocabBankAdminPage.tsx'
import { type Entry, formOf, patchOf } from './words/wordBank.ts'

const APPLE: Entry = {
  id: 'a',
  word: 'apple',
  status: 'active',
  phonetic: 'ˈæp.əl',
  pos: 'noun',
  level: 'primary',
  frequency: 1,
  difficulty: 3,
  wordbooks: ['A', 'B'],
}
const PEAR: Entry = { ...APPLE, id: 'p', word: 'pear' }
const detailOf = (item: Entry) => ({ item, mastery: { students: 0, rows: 0 } }) as VocabBankDetail
const openWords = () => renderPage(<VocabBankAdminPage />, { as: 'operator', at: '/admin/vocabulary' })

test.each([
  [{}, {}],
  [{ wordbooks: 'A, B、' }, {}],
  [
    { wordbooks: 'B；A', forms: 'apples' },
    { wordbooks: ['B', 'A'], forms: ['apples'] },
  ],
  [
    { phonetic: '', difficulty: 0 },
    { phonetic: '', difficulty: 0 },
  ],
])('a form changed by %j sends %j', (typed, patch) =>
  expect(patchOf({ ...formOf(APPLE), ...typed }, APPLE)).toEqual(patch),
)

test('unknown exam levels come last', () => {
  expect(sortExamLevels(['b', '托福', 'a', '初中'])).toEqual(['初中', '托福', 'a', 'b'])
})

test('the search waits, Enter leads to the first page, and a failed reload keeps the rows', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const { calls } = answer(vocabularyAdminApi, 'items', { items: [APPLE], total: 51 })
  const { user } = await openWords()
  await user.click(button('下一页'))
  const search = screen.getByPlaceholderText(/^搜单词/)
  const type = (...texts: string[]) => texts.map((value) => fireEvent.change(search, { target: { value } }))
  type('a', '')
  await act(() => vi.advanceTimersByTimeAsync(400))
  await user.type(search, '{Enter}{Enter}')
  type('p', 'pe ')
  await act(() => vi.advanceTimersByTimeAsync(400))
  expect(calls.map(([query]) => [query?.page, query?.q])).toEqual([
    [1, undefined],
    [2, undefined],
    [1, undefined],
    [1, 'pe'],
  ])

  answer(vocabularyAdminApi, 'items', () => refuse('库正忙'))
  await user.click(button('刷新'))
  await screen.findByText('库正忙')
  button('apple')
})

test('when the last word of the last page has left the list, the page before is shown', async () => {
  answer(vocabularyAdminApi, 'items', { items: [APPLE], total: 51 })
  const { user } = await openWords()
  const { calls } = answer(vocabularyAdminApi, 'items', (query) => ({
    items: query?.page === 1 ? [PEAR] : [],
    total: 50,
  }))
  await user.click(button('下一页'))
  await screen.findByRole('button', { name: 'pear' })
  expect(calls.map(([query]) => query?.page)).toEqual([2, 1])
})

test('the word clicked last is shown, and a refused correction stays typed through a cancel', async () => {
  answer(vocabularyAdminApi, 'items', { items: [APPLE, PEAR], total: 2 })
  const details = answerLater(vocabularyAdminApi, 'detail')
  const updates = answer(vocabularyAdminApi, 'update', () => refuse('难度须为 1 到 5'))
  const { user } = await openWords()
  await user.click(button('pear'))
  await user.click(button('apple'))
  await details.call(1).reply(detailOf(APPLE))
  await details.call(0).reply(detailOf(PEAR))
  screen.getByRole('heading', { name: 'apple' })
  screen.getByText('/ˈæp.əl/')

  await user.click(button('修正'))
  await user.click(button('保存'))
  await user.click(button('修正'))
  await user.clear(screen.getByLabelText('难度 1–5'))
  // Another operator has corrected it meanwhile.
  answer(vocabularyAdminApi, 'detail', detailOf({ ...APPLE, meaning: '苹果' }))
  await user.click(button('保存'))
  await screen.findByText('难度须为 1 到 5')
  expect(updates.calls).toEqual([['a', { difficulty: 0 }]])
  await user.click(button('取消'))
  await user.click(button('修正'))
  expect(screen.getByLabelText<HTMLInputElement>('难度 1–5').value).toBe('0')
})

test('rows that a failure took away stay away during the retry, and their card returns without a jump', async () => {
  const scroll = vi.fn()
  Element.prototype.scrollIntoView = scroll
  const page = {
    items: [{ phrase: 'give up', n: 2, senses: [], examLevels: [], pmi: null, collectors: 0, hasSense: true }],
    total: 1,
  }
  answer(collocationsAdminApi, 'items', page)
  answer(collocationsAdminApi, 'detail', () => refuse('没有这一条'))
  const { user } = await renderPage(<CollocationBankAdminPage />, { as: 'operator', at: '/admin/collocations' })
  await user.click(button('give up'))
  await screen.findByText('没有这一条')
  expect(scroll).toHaveBeenCalled()

  answer(collocationsAdminApi, 'items', () => refuse('库正忙'))
  await user.selectOptions(screen.getByLabelText('词数'), '2 词')
  const retries = answerLater(collocationsAdminApi, 'items')
  await user.click(await screen.findByRole('button', { name: /重试/ }))
  screen.getByText('正在查词库…')
  scroll.mockClear()
  await retries.call(0).reply({ ...page })
  screen.getByText('搭配详情')
  expect(scroll).not.toHaveBeenCalled()
})

test('senses and gaps exclude each other, also in what is remembered', async () => {
  const { calls } = answer(collocationsAdminApi, 'items', { items: [], total: 0 })
  const { user } = await renderPage(<CollocationBankAdminPage />, { as: 'operator', at: '/admin/collocations' })
  screen.getByText(/^库里一条都没有/)
  await user.selectOptions(screen.getByLabelText('数据缺口'), '无 PMI')
  await user.selectOptions(screen.getByLabelText('中文释义'), '无释义')
  expect(calls.at(-1)).toEqual([{ page: 1, pageSize: 50, sort: 'freq', order: 'desc', hasSenses: false }])
  expect(localStorage.getItem('vellora:sel:admin.collocations.missing')).toBe('""')
  screen.getByText(/^换个关键词/)
})
