// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useAction } from '#kit/data/useAction.tsx'
import { answer, answerLater, flush } from '#kit/testing/answers.fixture.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { useFailureNotice } from './useFailureNotice.ts'
import { useGrowingList } from './useGrowingList.ts'
import { usePagedList } from './usePagedList.ts'
import { useSelection } from './useSelection.ts'

const backend = {
  page: async (_word: string, _page: number) => ({ total: 0 }),
  batch: async (_word: string, _offset?: number) => ({ rows: [] as string[] }),
}
const ids = (from: number, count: number) => Array.from({ length: count }, (_, at) => `r${from + at}`)

const renderPaged = (stepsBack?: boolean) =>
  renderHook((word) => usePagedList(({ page }) => backend.page(word, page), { word }, { pageSize: 20, stepsBack }), {
    initialProps: 'a',
  })

test('other filters ask for the first page and for no other, also when they are the former ones again', async () => {
  const { calls } = answer(backend, 'page', { total: 41 })
  const { result, rerender } = renderPaged()
  await flush()
  await act(async () => result.current.setPage(3))
  for (const word of ['a', 'b', 'a']) await act(async () => rerender(word))
  expect(calls.map((call) => call.join(''))).toEqual(['a1', 'a3', 'b1', 'a1'])
})

test.each([
  [true, 2],
  [false, 3],
])('when the last page is emptied and stepsBack is %s, page %i is shown', async (stepsBack, page) => {
  let total = 41
  answer(backend, 'page', () => ({ total }))
  const { result } = renderPaged(stepsBack)
  await flush()
  await act(async () => result.current.setPage(3))
  total = 40
  await act(async () => result.current.reload())
  expect(result.current).toMatchObject({ page, pages: 2, loading: false })
})

const renderGrowing = () =>
  renderHook(
    (word) => useGrowingList(({ offset }) => backend.batch(word, offset), word, { notices: useAction(), idOf: String }),
    { initialProps: 'a' },
  )

test('a slow batch of the former filter is neither shown nor appended', async () => {
  const batch = answerLater(backend, 'batch')
  const { result, rerender } = renderGrowing()
  await batch.reply({ rows: ids(0, 50) })
  act(() => result.current.loadMore())
  rerender('b')
  await batch.call(2).reply({ rows: ['b1'] })
  await batch.call(1).reply({ rows: ids(50, 50) })
  expect(result.current).toMatchObject({ rows: ['b1'], hasMore: false, loading: false, loadingMore: false })
})

test('a list that an outage left empty loads when the connection is back; one with rows is left alone', async () => {
  const batch = answerLater(backend, 'batch')
  const { result } = renderGrowing()
  const reconnect = () => act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await batch.lose()
  await reconnect()
  await batch.call(1).reply({ rows: ['a1'] })
  await reconnect()
  expect(result.current).toMatchObject({ rows: ['a1'], loading: false })
})

test.each([
  ['goes with the next load', null],
  ['leaves a later notice alone', '已保存'],
])('the notice of a failed load %s', (_name, later) => {
  const { result, rerender } = renderHook(
    (error: string | null) => {
      const notices = useAction()
      useFailureNotice({ error }, notices)
      return notices
    },
    { initialProps: '维护中' as string | null },
  )
  expect(result.current.notice?.text).toBe('加载失败: 维护中')
  if (later) act(() => result.current.tell(later))
  rerender(null)
  expect(result.current.notice?.text ?? null).toBe(later)
})

test('rows that newer records push into the next batch are shown once, and an empty batch ends the list', async () => {
  const { calls } = answer(backend, 'batch', (_, offset = 0) => ({
    rows: { 0: ids(0, 50), 50: ids(48, 50) }[offset] ?? [],
  }))
  const { result } = renderGrowing()
  await flush()
  await act(async () => result.current.loadMore())
  expect(result.current).toMatchObject({ rows: ids(0, 98), hasMore: true })
  await act(async () => result.current.loadMore())
  expect(result.current.hasMore).toBe(false)
  expect(calls.map(([, offset]) => offset)).toEqual([undefined, 50, 100])
})

test('a row that has left the list is not ticked when it returns', () => {
  const { result, rerender } = renderHook(useSelection, { initialProps: ['a', 'b'] })
  act(() => result.current.setAll(true))
  rerender(['a'])
  expect(result.current.hasAll()).toBe(true)
  rerender(['a', 'b'])
  expect(result.current.ids).toEqual(['a'])
  expect(result.current.hasAll()).toBe(false)
})
