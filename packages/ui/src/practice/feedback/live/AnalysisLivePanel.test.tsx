// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { Profiler, StrictMode } from 'react'
import { MemoryRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { passTurns } from '#kit/testing/turns.fixture.ts'
import type { AttemptSubmission } from '#service/api/attemptsApi.ts'

const submission = { studentId: 's1', questionId: 'q1' } as AttemptSubmission
const frame = (event: object) => new TextEncoder().encode(`data: ${JSON.stringify(event)}\n\n`)

let feed: ReadableStreamDefaultController<Uint8Array>
const fetchMock = vi.fn()

/** As after a start of the program; what the window keeps stays. */
async function openPanel(onResult = vi.fn(), onRender = vi.fn()) {
  const { AnalysisLivePanel } = await import('./AnalysisLivePanel.tsx')
  const view = render(
    <StrictMode>
      <MemoryRouter initialEntries={[{ pathname: '/feedback', key: 'entry' }]}>
        <Profiler id="panel" onRender={onRender}>
          <AnalysisLivePanel attemptInput={submission} returnTo="/session" onResult={onResult} />
        </Profiler>
      </MemoryRouter>
    </StrictMode>,
  )
  await passTurns()
  return view
}

beforeEach(() => {
  vi.resetModules()
  sessionStorage.clear()
  fetchMock.mockReset().mockImplementation(
    async () =>
      new Response(
        new ReadableStream({
          start(controller) {
            feed = controller
          },
        }),
      ),
  )
  vi.stubGlobal('fetch', fetchMock)
})

test('5,000 tokens cost no rendering; each finished strand shows at once', async () => {
  const onRender = vi.fn()
  await openPanel(vi.fn(), onRender)
  const before = onRender.mock.calls.length
  for (let token = 0; token < 5000; token++) feed.enqueue(frame({ type: 'teach-token', token: '字' }))
  await passTurns()
  expect(onRender.mock.calls.length).toBe(before)

  feed.enqueue(frame({ type: 'judge', data: { correctness: { is_correct: true } } }))
  feed.enqueue(frame({ type: 'phase', name: 'teach' }))
  await passTurns()
  screen.getByText('答案正确')
  screen.getByText('已完成 2 / 4')
})

test('an answer is sent once, whether its page is opened again or the window was loaded anew', async () => {
  const first = await openPanel()
  first.unmount()
  const second = await openPanel()
  feed.enqueue(frame({ type: 'judge', data: { correctness: { is_correct: false } } }))
  await passTurns()
  screen.getByText('答案有误')
  second.unmount()

  vi.resetModules()
  await openPanel()
  screen.getByText(/^分析失败: 这次作答已经提交过/)
  expect(fetchMock).toHaveBeenCalledTimes(1)
})

test('a verdict that nobody waits for counts for the next question', async () => {
  const panel = await openPanel()
  const { cachedQuery, readCachedQuery } = await import('#service/queryCache.ts')
  await cachedQuery('practice:s1:tree', async () => 'the mastery before')
  panel.unmount()
  feed.enqueue(frame({ type: 'result', data: { attemptId: 'a1' } }))
  await passTurns()
  expect(readCachedQuery('practice:s1:tree')).toBeNull()
})

test('the verdict is handed over once, and is still known after the window was loaded anew', async () => {
  const onResult = vi.fn()
  await openPanel(onResult)
  feed.enqueue(frame({ type: 'result', data: { attemptId: 'a1', recommendation: '再想想' } }))
  await passTurns()
  screen.getByText('已完成 1 / 4')
  expect(onResult).not.toHaveBeenCalled()
  await vi.waitFor(() => expect(onResult).toHaveBeenCalledTimes(1), 2000)
  expect(onResult).toHaveBeenCalledWith(expect.objectContaining({ attemptId: 'a1' }))

  vi.resetModules()
  const { knownResult } = await import('./analysisRuns.ts')
  expect(knownResult('entry')).toMatchObject({ attemptId: 'a1' })
  expect(knownResult('other')).toBeNull()
})

test.each([
  ['a broken connection', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['a gateway that gave up', async () => new Response('', { status: 504 })],
])('after %s nobody knows whether the answer arrived: it is not offered again', async (_case, outcome) => {
  fetchMock.mockImplementationOnce(outcome)
  await openPanel()
  screen.getByText(/这次作答可能已经记录/)
  expect(screen.queryByRole('button', { name: '重新提交' })).toBeNull()
})

test('an answer that was refused can be sent again', async () => {
  fetchMock.mockResolvedValueOnce(new Response('{"code":"BUSY","message":"服务繁忙"}', { status: 429 }))
  await openPanel()
  screen.getByText('分析失败: 服务繁忙')
  fireEvent.click(screen.getByRole('button', { name: '重新提交' }))
  await passTurns()
  expect(screen.queryByText(/分析失败/)).toBeNull()
  feed.error(new TypeError('network error'))
  await passTurns()
  screen.getByText(/分析失败/)
  expect(screen.queryByRole('button', { name: '重新提交' })).toBeNull()
  expect(fetchMock).toHaveBeenCalledTimes(2)
})

test('an answer to a question that was withdrawn is not sent again', async () => {
  const refusal = { code: 'QUESTION_WITHDRAWN', message: '这道题已经下线' }
  fetchMock.mockResolvedValueOnce(new Response(JSON.stringify(refusal), { status: 410 }))
  await openPanel()
  screen.getByText('分析失败: 这道题已经下线')
  expect(screen.queryByRole('button', { name: '重新提交' })).toBeNull()
  screen.getByRole('link', { name: '返回学习' })
})

test.each([
  [
    'without a verdict',
    [],
    '分析失败: 未收到分析结果。这次作答已经提交过,分析在中途断开了;不会重复提交,也不会重复扣积分',
  ],
  ['with an error that says nothing', [{ type: 'error' }], '分析失败'],
  ['with an error of its own', [{ type: 'error', message: '积分不足' }], '分析失败: 积分不足'],
])('a stream that ends %s', async (_case, events, text) => {
  await openPanel()
  for (const event of events) feed.enqueue(frame(event))
  feed.close()
  await passTurns()
  screen.getByText(text)
})
