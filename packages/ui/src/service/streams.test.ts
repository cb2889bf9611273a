// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import type { AttemptSubmission } from './api/attemptsApi.ts'
import { creditsGateListener } from './apiError.ts'
import { beginSession, setAccessToken, setRefreshToken } from './identity.ts'
import {
  chatPetStream,
  chatReadingStream,
  judgeReviewStream,
  submitAttemptStream,
  submitReadingStream,
} from './streams.ts'

const frame = (event: unknown) => `data: ${JSON.stringify(event)}\n\n`
const cancelled = vi.fn()

/** The next answer is a stream of these chunks, which stays open behind them unless it is said to end. */
function answerWith(chunks: string[], ends = true) {
  const left = [...chunks]
  const body = new ReadableStream<Uint8Array>(
    {
      pull(controller) {
        const chunk = left.shift()
        if (chunk !== undefined) controller.enqueue(new TextEncoder().encode(chunk))
        else if (ends) controller.close()
        else return new Promise(() => {})
      },
      cancel: cancelled,
    },
    { highWaterMark: 0 },
  )
  return new Response(body)
}

const fetchMock = vi.fn()
beforeEach(() => {
  vi.clearAllMocks()
  vi.stubGlobal('fetch', fetchMock.mockReset())
  localStorage.clear()
  beginSession()
})

/** Callbacks that write down what they were told. */
function listen<Name extends string>(...names: Name[]) {
  const told: unknown[][] = []
  const callbacks = Object.fromEntries(
    names.map((name) => [name, (...args: unknown[]) => void told.push([name, ...args])]),
  )
  return { told, callbacks: callbacks as Record<Name, (...args: unknown[]) => void> }
}
const attempt = { questionId: 'q' } as AttemptSubmission

test('an answer is followed through its phases, parts and tokens to the result, which closes the connection', async () => {
  const events = [
    { type: 'phase', name: '判分' },
    { type: 'phase' },
    { type: 'judge', data: { ok: 1 } },
    { type: 'teach' },
    { type: 'stream-token', tag: 'domain', kind: 'text', token: 'a' },
    { type: 'stream-token', tag: 'other', kind: 'text', token: 'b' },
    { type: 'teach-token', token: 'c' },
    { type: 'news' },
    { type: 'result', data: { attemptId: '1' } },
    { type: 'phase', name: 'too late' },
  ]
  fetchMock.mockResolvedValue(answerWith(events.map(frame), false))
  const { told, callbacks } = listen('onPhase', 'onSubResult', 'onSubToken', 'onTeachToken')
  expect(await submitAttemptStream(attempt, callbacks)).toEqual({ attemptId: '1' })
  expect(told).toEqual([
    ['onPhase', '判分'],
    ['onSubResult', 'judge', { ok: 1 }],
    ['onSubToken', 'domain', 'text', 'a'],
    ['onTeachToken', 'c'],
  ])
  expect(cancelled).toHaveBeenCalledTimes(1)
})

test('the judging of a review tells everything that came with the result, and nothing after it', async () => {
  const together = [
    { type: 'result', data: null },
    { type: 'status', stage: 's', done: 1, chars: 4 },
    { type: 'result', data: { coverage: 'full' } },
    { type: 'token', text: 'with it' },
  ]
  fetchMock.mockResolvedValue(
    answerWith([together.map(frame).join(''), frame({ type: 'token', text: 'after' })], false),
  )
  const { told, callbacks } = listen('onToken', 'onStatus', 'onResult')
  expect(await judgeReviewStream('q', {}, callbacks)).toEqual({ coverage: 'full' })
  expect(told).toEqual([
    ['onStatus', { stage: 's', text: '', done: false, chars: 4 }],
    ['onResult', { coverage: 'full' }],
    ['onToken', 'with it'],
  ])
  expect(cancelled).toHaveBeenCalledTimes(1)
})

test('reading and chats give their own results', async () => {
  const { told, callbacks } = listen('onStart', 'onToken')
  fetchMock.mockResolvedValueOnce(
    answerWith([frame({ type: 'start', sentenceIndex: '2', nextIndex: 3 }), frame({ type: 'result', data: 7 })]),
  )
  expect(await submitReadingStream('s', 'r', {}, callbacks)).toBe(7)
  fetchMock.mockResolvedValueOnce(answerWith([frame({ type: 'token' }), frame({ type: 'done', blocked: 'yes' })]))
  expect(await chatReadingStream('s', 'r', {}, callbacks)).toEqual({ reply: '', blocked: false })
  fetchMock.mockResolvedValueOnce(
    answerWith([
      frame({ type: 'token', content: '你' }),
      frame({ type: 'done', reply: '你好', rejected: true, wordCards: {} }),
    ]),
  )
  expect(await chatPetStream('s', {}, callbacks)).toEqual({ reply: '你好', rejected: true, wordCards: [] })
  expect(told).toEqual([
    ['onStart', { sentenceIndex: 2, nextIndex: 3, finished: false }],
    ['onToken', ''],
    ['onToken', '你'],
  ])
  expect(fetchMock.mock.calls.map(([url]) => new URL(url).pathname)).toEqual([
    '/api/v1/reading/students/s/sessions/r/submit/stream',
    '/api/v1/reading/students/s/sessions/r/chat/stream',
    '/api/v1/students/s/pet/chat/stream',
  ])
})

test.each([
  ['analysis', () => submitAttemptStream(attempt), '分析失败', 'stream_no_result', '未收到分析结果'],
  ['judging', () => judgeReviewStream('q', {}), '审题评判失败', 'stream_no_result', '未收到审题评判结果'],
  ['reading', () => submitReadingStream('s', 'r', {}), '判分失败', 'stream_no_result', '未收到判分结果'],
  ['reading chat', () => chatReadingStream('s', 'r', {}), '对话失败', 'chat_stream_no_result', '未收到回复'],
  ['pet chat', () => chatPetStream('s', {}), '对话失败', 'chat_stream_no_result', '未收到回复'],
])(
  '%s: an error event fails at once, an end without a result too, and only the first may open the credits gate',
  async (_name, run, fallback, code, missing) => {
    const gate = vi.fn()
    const leave = creditsGateListener.fill(gate)
    fetchMock.mockResolvedValueOnce(answerWith([frame({ type: 'error', message: '' })], false))
    await expect(run()).rejects.toMatchObject({
      status: 500,
      code: 'stream_error',
      message: fallback,
      requestId: 'unknown',
    })
    fetchMock.mockResolvedValueOnce(answerWith([frame({ type: 'phase', name: 'x' })]))
    await expect(run()).rejects.toMatchObject({ status: 500, code, message: missing, requestId: 'unknown' })
    expect(gate).not.toHaveBeenCalled()
    const shortage = { type: 'error', code: 'CREDITS_INSUFFICIENT', details: { balance: -3 } }
    fetchMock.mockResolvedValueOnce(answerWith([frame(shortage)], false))
    await expect(run()).rejects.toMatchObject({ code: 'CREDITS_INSUFFICIENT' })
    expect(gate).toHaveBeenCalledWith({ balance: -3, message: fallback })
    leave()
  },
)

test('an expired token costs one refresh and one repeat; a refused stream fails with the backend’s words', async () => {
  setAccessToken('a1')
  setRefreshToken('r1')
  fetchMock
    .mockResolvedValueOnce(new Response('{}', { status: 401 }))
    .mockResolvedValueOnce(Response.json({ accessToken: 'a2', refreshToken: 'r2' }))
    .mockResolvedValueOnce(Response.json({ code: 'BUSY', message: '忙' }, { status: 503 }))
  await expect(submitAttemptStream(attempt)).rejects.toMatchObject({ status: 503, code: 'BUSY', message: '忙' })
  expect(fetchMock.mock.calls.map(([, { headers }]) => new Headers(headers).get('authorization'))).toEqual([
    'Bearer a1',
    null,
    'Bearer a2',
  ])

  fetchMock
    .mockResolvedValueOnce(new Response('{}', { status: 401 }))
    .mockResolvedValueOnce(new Response('', { status: 401 }))
  await expect(submitAttemptStream(attempt)).rejects.toMatchObject({ status: 401 })
})

test('a callback that fails ends the stream', async () => {
  fetchMock.mockResolvedValue(answerWith([frame({ type: 'token', content: 'a' })], false))
  const onToken = () => {
    throw new Error('screen is gone')
  }
  await expect(chatPetStream('s', {}, { onToken })).rejects.toThrow('screen is gone')
  expect(cancelled).toHaveBeenCalledTimes(1)
})

test('a sign-out ends a stream: nothing more is told, no gate opens', async () => {
  const gate = vi.fn()
  const leave = creditsGateListener.fill(gate)
  const shortage = frame({ type: 'error', code: 'CREDITS_INSUFFICIENT' })
  fetchMock.mockResolvedValue(answerWith([frame({ type: 'token', content: 'a' }), shortage], false))
  const onToken = vi.fn(beginSession)
  await expect(chatPetStream('s', {}, { onToken })).rejects.toMatchObject({ code: 'chat_stream_no_result' })
  expect([onToken.mock.calls.length, cancelled.mock.calls.length, gate.mock.calls.length]).toEqual([1, 1, 0])
  leave()
})
