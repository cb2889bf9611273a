// @vitest-environment jsdom
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { ApiError } from '#service/apiError.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { cachedQuery } from '#service/queryCache.ts'
import { NumberInput } from '../controls/NumberInput.tsx'
import { useConfirm } from '../dialogs/useConfirm.tsx'
import { useDraft } from '../forms/useDraft.ts'
import { REPLY_LOST_TEXT } from './errorText.ts'
import { Loaded } from './Loaded.tsx'
import { ActionNotice, useAction } from './useAction.tsx'
import { useAsyncData } from './useAsyncData.ts'
import { usePoll } from './usePoll.ts'

afterEach(() => vi.useRealTimers())

/** Requests that are answered by hand, in any order. */
function byHand<T>() {
  const calls: { answer: (value: T) => Promise<void>; fail: (failure: unknown) => Promise<void> }[] = []
  const send = (..._sent: unknown[]) =>
    new Promise<T>((resolve, reject) => {
      calls.push({ answer: (value) => act(async () => resolve(value)), fail: (why) => act(async () => reject(why)) })
    })
  return { calls, send }
}

type NotePageProps = { child: string; load: (child: string) => Promise<string | null>; store: () => Promise<void> }

function NotePage({ child, load, store }: NotePageProps) {
  const note = useAsyncData(() => load(child), [child, load])
  const { draft, set, dirty, markSaved } = useDraft(note.current ?? '', child)
  const action = useAction(child)
  const onDone = () => {
    markSaved(draft)
    note.reload()
  }
  const save = () => action.run(store, { done: '已保存', failed: '保存失败: ', onDone })
  return (
    <>
      <ActionNotice of={action} />
      <Loaded of={note}>{() => <input value={draft} onChange={({ target }) => set(target.value)} />}</Loaded>
      <button type="button" aria-busy={action.busy()} onClick={save}>
        {dirty ? '未保存' : '无改动'}
      </button>
    </>
  )
}

async function openNotePage() {
  const loads = byHand<string | null>()
  const saves = byHand<void>()
  const pageOf = (child: string) => <NotePage child={child} load={loads.send} store={saves.send} />
  const { rerender } = render(pageOf('a'))
  await loads.calls[0].answer('甲的备注')
  return { loads: loads.calls, saves: saves.calls, choose: (child: string) => rerender(pageOf(child)) }
}

const box = () => screen.getByRole<HTMLInputElement>('textbox')
const type = (value: string) => fireEvent.change(box(), { target: { value } })
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const reconnect = () => act(() => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))

test('neither a failed reload nor a newer answer takes away what was typed', async () => {
  const { loads } = await openNotePage()
  const field = box()
  type('写到一半')
  reconnect()
  await loads[1].fail(new TypeError('Failed to fetch'))
  expect(screen.getByRole('status').textContent).toContain('连接不上服务器')
  press('重试')
  await loads[2].answer('别处改过')
  expect(box()).toBe(field)
  expect(field.value).toBe('写到一半')
})

test('after a change of child nothing of the first shows, however late it comes', async () => {
  const { loads, saves, choose } = await openNotePage()
  type('给甲')
  press('未保存')
  reconnect()
  choose('b')
  expect(screen.queryByRole('textbox')).toBeNull()
  expect(screen.getByRole('button', { name: '无改动', busy: false })).toBeTruthy()
  await loads[1].answer('甲的新备注')
  await loads[2].fail(new Error('读不到乙'))
  expect(screen.queryByRole('textbox')).toBeNull()
  press('重试')
  await loads[3].answer('乙的备注')
  await saves[0].answer()
  expect(box().value).toBe('乙的备注')
  expect(screen.queryByText('已保存')).toBeNull()
})

test('a double click saves once; what is typed meanwhile stays unsaved, and a failed reload is not its failure', async () => {
  const { loads, saves } = await openNotePage()
  type('一')
  press('未保存')
  press('未保存')
  expect(saves).toHaveLength(1)
  type('一二')
  await saves[0].answer()
  await loads[1].fail(new Error('忙'))
  expect(screen.getByText('已保存')).toBeTruthy()
  expect(screen.getByRole('button', { name: '未保存' })).toBeTruthy()
  type('一')
  expect(screen.getByRole('button', { name: '无改动' })).toBeTruthy()
})

test.each([
  [new TypeError('Failed to fetch'), REPLY_LOST_TEXT],
  [new ApiError(504, { message: 'HTTP 504' }), REPLY_LOST_TEXT],
  [new ApiError(503, { message: 'HTTP 503' }), '服务暂时不可用,请稍后重试(HTTP 503)'],
  [new ApiError(400, { message: 'timeout 不能为负' }), 'timeout 不能为负'],
  [new Error(''), '请稍后再试'],
])('a failed action is worded: %s', async (failure, reason) => {
  const { saves } = await openNotePage()
  press('无改动')
  await saves[0].fail(failure)
  expect(screen.getByRole('alert').textContent).toBe(`保存失败: ${reason}`)
})

test('an answer of null is an answer: a reload keeps the page', async () => {
  const { loads } = await openNotePage()
  reconnect()
  await loads[1].answer(null)
  reconnect()
  expect(box().value).toBe('')
})

test('an older answer never overwrites what an action has put in', async () => {
  const { calls, send } = byHand<number>()
  const { result, rerender } = renderHook((child) => useAsyncData(() => send(child), [child]), { initialProps: 'a' })
  await calls[0].answer(1)
  act(() => void result.current.refresh())
  act(() => result.current.setData((beans) => beans + 1))
  await calls[1].answer(1)
  expect(result.current).toMatchObject({ data: 2, loading: false })

  act(result.current.reload)
  act(() => result.current.setData(3))
  await calls[2].answer(2)
  expect(result.current.data).toBe(3)
  await calls[3].answer(4)
  expect(result.current).toMatchObject({ data: 4, loading: false })

  const { setData } = result.current
  rerender('b')
  await calls[4].answer(50)
  act(() => setData(5))
  expect(result.current.data).toBe(50)
})

test('a cached answer shows while it is asked anew', async () => {
  await cachedQuery('minutes', async () => 39)
  const { calls, send } = byHand<number>()
  const { result } = renderHook(() => useAsyncData(send, [], 'minutes', { askAnew: true }))
  expect(result.current).toMatchObject({ data: 39, loading: false })
  await calls[0].answer(41)
  expect(result.current.data).toBe(41)
})

test('a poll never asks twice at once, outlives a failure and rests on null', async () => {
  vi.useFakeTimers()
  const { calls, send } = byHand<void>()
  const { rerender } = renderHook((ms: number | null) => usePoll(send, ms), { initialProps: 1000 as number | null })
  await vi.advanceTimersByTimeAsync(3500)
  expect(calls).toHaveLength(1)
  await calls[0].fail(new Error('忙'))
  await vi.advanceTimersByTimeAsync(1000)
  await calls[1].answer()
  rerender(null)
  await vi.advanceTimersByTimeAsync(5000)
  expect(calls).toHaveLength(2)
})

test('a question that is left standing is answered with no', async () => {
  const { result, rerender } = renderHook((child) => useConfirm(child), { initialProps: 'a' })
  let answer: Promise<boolean> | undefined
  act(() => {
    answer = result.current[0]('删除?')
  })
  rerender('b')
  expect(await answer).toBe(false)
  expect(result.current[1]).toBeNull()
})

function Minutes() {
  const [minutes, setMinutes] = useState(20)
  return (
    <>
      <NumberInput value={minutes} onChange={(typed) => setMinutes(Math.max(10, typed ?? 0))} />
      <button type="button" onClick={() => setMinutes(45)}>
        默认
      </button>
    </>
  )
}

test('a number keeps its typed text until the box is left or the number is set from outside', () => {
  render(<Minutes />)
  const field = screen.getByRole<HTMLInputElement>('spinbutton')
  for (const value of ['', '1']) {
    fireEvent.change(field, { target: { value } })
    expect(field.value).toBe(value)
  }
  fireEvent.blur(field)
  expect(field.value).toBe('10')
  fireEvent.change(field, { target: { value: '2' } })
  press('默认')
  expect(field.value).toBe('45')
})
