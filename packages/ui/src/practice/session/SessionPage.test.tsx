// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hasOpenWork } from '#kit/attention/openWork.ts'
import { takeSceneExit } from '#kit/attention/sceneExit.ts'
import type { AttemptSubmission } from '#service/api/attemptsApi.ts'
import { ApiError } from '#service/apiError.ts'
import { resetQueryCache } from '#service/queryCache.ts'
import { closeAnswer, sendAnswer } from './openAnswers.ts'
import { SessionPage } from './SessionPage.tsx'

vi.mock('#kit/data/pupil.ts', () => ({ useCurrentStudentId: () => 's1' }))
vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))

const question = (id: string) => ({ _id: id, content: `题目 ${id}`, type: 'fill', subject: '数学', fingerprint: id })

/** An answer, a refusal with `status`, or a promise of one. */
type Answer = object | Promise<object>
let answers: Record<string, Answer | (() => Answer)>
let calls: { name: string; body: unknown }[]
const bodies = (name: string) => calls.filter((call) => call.name === name).map(({ body }) => body)
const refusal = (code: string, message = '', details?: object) => ({ status: 409, code, message, details })

beforeEach(() => {
  resetQueryCache()
  localStorage.clear()
  calls = []
  answers = {
    'GET /students/s1/capability/tree': {
      nodes: [{ id: 'n1', name: '绝对值', nodeType: 'knowledge_point', subject: '数学', mastery: { score: 83 } }],
    },
    'GET /sessions/recommend': [{ nodeId: 'n9', name: '别的知识点', masteryScore: 12 }],
    'GET /sessions/active': [],
    'GET /behavior/focus-consent': { enabled: true },
    'GET /students/s1/practice/next': question('q1'),
    'GET /students/s1/analysis/info': { model: 'm', maxWaitMs: 30_000, stream: false },
    'POST /sessions': { _id: 'session-1' },
    'GET /sessions/session-1/progress': { nodeId: 'n1' },
    'POST /attempts': { attemptId: 'a1', isCorrect: true, isPerfect: false },
  }
  vi.stubGlobal('fetch', async (url: string, init: RequestInit = {}) => {
    const path = url.replace(/^.*\/api\/v1/, '')
    const name = `${init.method ?? 'GET'} ${path.replace(/\?.*/, '')}`
    calls.push({ name, body: typeof init.body === 'string' ? JSON.parse(init.body) : path })
    const found = answers[name]
    const answer = await (typeof found === 'function' ? found() : (found ?? { status: 404, code: 'NO', message: '' }))
    const { status = 200 } = answer as { status?: number }
    return new Response(JSON.stringify(answer), { status })
  })
  window.matchMedia = vi
    .fn()
    .mockReturnValue({ matches: true, addEventListener: vi.fn(), removeEventListener: vi.fn() })
  takeSceneExit()
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

function open(address: string, loader?: () => Promise<object>) {
  const router = createMemoryRouter(
    [
      { path: '/session', element: <SessionPage /> },
      { path: '*', element: <p>elsewhere</p>, loader },
    ],
    { initialEntries: [address] },
  )
  render(<RouterProvider router={router} />)
  return router
}

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const write = (field: string, text: string) =>
  fireEvent.change(screen.getByRole('textbox', { name: field }), { target: { value: text } })

async function answerQuestion(reasoning = '先去掉绝对值') {
  await screen.findByRole('textbox', { name: '答案' })
  write('答题思路', reasoning)
  write('答案', '5')
}

/** An answer that doesn't reach the backend. */
async function submitInVain() {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  answers['POST /attempts'] = () => Promise.reject(new TypeError('Failed to fetch'))
  answers['GET /attempts/history'] = []
  open('/session?node=n1')
  await answerQuestion()
  press('提交正式作答')
  await screen.findByText(/没有收到服务器的答复/)
}

/** An answer whose analysis is streamed; returns what the feedback page is handed. */
async function submitStreamed() {
  answers['GET /students/s1/analysis/info'] = { model: 'm', maxWaitMs: 1000, stream: true }
  const router = open('/session?node=n1')
  await answerQuestion()
  press('提交正式作答')
  await screen.findByText('elsewhere')
  return router.state.location.state
}

/** A promise that is kept when the test says so. */
function later<T extends object>() {
  let answer!: (value: T) => void
  const promise = new Promise<T>((resolve) => {
    answer = resolve
  })
  return { promise, answer: (value: T) => act(async () => answer(value)) }
}

test('an answer is sent with its session and leads to the verdict', async () => {
  const router = open('/session?node=n1&name=x')
  await answerQuestion()
  expect(bodies('GET /students/s1/practice/next')).toEqual([expect.stringContaining('masteryScore=83')])
  press('提交正式作答')
  await screen.findByText('elsewhere')
  expect(bodies('POST /attempts')).toMatchObject([{ answer: '5', sessionId: 'session-1', mode: 'formal' }])
  expect(router.state.location).toMatchObject({
    pathname: '/feedback',
    state: { result: { attemptId: 'a1' }, progress: { nodeId: 'n1' }, answer: '5', question: { _id: 'q1' } },
  })
})

test('without reasoning the pupil is asked first, and the submission tells so', async () => {
  open('/session?node=n1')
  await answerQuestion(' ')
  press('提交正式作答')
  await act(async () => press('我写一下思路'))
  expect(bodies('POST /attempts')).toEqual([])
  press('提交正式作答')
  press('我确实没有什么思路')
  await screen.findByText('elsewhere')
  expect(bodies('POST /attempts')).toMatchObject([{ reasoningPromptShown: true }])
})

test('a failed submission says why and keeps the answer', async () => {
  answers['POST /attempts'] = refusal('X', '服务繁忙')
  open('/session?node=n1')
  await answerQuestion()
  press('提交正式作答')
  await screen.findByText(/提交失败：服务繁忙/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('value', '5')
})

const RECORD = { questionId: 'q1', answer: '5', reasoning: '先去掉绝对值' }

const scoped = (scope: object) => `/session?rscope=${encodeURIComponent(JSON.stringify(scope))}`

test.each([
  ['/session?node=n1', '/session?node=n1&from=etree'],
  [scoped({ scopeType: 'req', reqId: 'r1' }), scoped({ reqId: 'r1', scopeType: 'req' })],
])('a question comes back with what was written and seen when the window closed: %s', async (address, sameAgain) => {
  const supply = (id: string) => {
    answers['GET /students/s1/practice/next'] = question(id)
    answers['POST /students/s1/practice/requirement-question'] = question(id)
  }
  supply('q1')
  open(address)
  await answerQuestion()
  press(/点击公布答案/)
  fireEvent.click(await screen.findByRole('button', { name: '公布答案' }))
  cleanup()
  const AWAY = 600_000
  vi.setSystemTime(Date.now() + AWAY)
  supply('q2')
  open(sameAgain)
  await screen.findAllByText(/题目 q1/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('value', '5')
  screen.getByRole('button', { name: /已公布审题答案/ })
  press('提交正式作答')
  await screen.findByText('elsewhere')
  const durationMs = expect.toSatisfy((time: number) => time >= AWAY)
  expect(bodies('POST /attempts')).toMatchObject([{ helpViewed: { keyPointsRevealed: true }, durationMs }])
  cleanup()
  open(address)
  await screen.findAllByText(/题目 q2/)
})

test.each(['at the next visit', 'when it is sent again'])(
  'an answer whose reply was lost is not sent twice when it turns up in the records: %s',
  async (when) => {
    answers['POST /attempts'] = () => Promise.reject(new TypeError('Failed to fetch'))
    answers['GET /attempts/history'] = []
    answers['GET /attempts/a1'] = RECORD
    open('/session?node=n1')
    await answerQuestion()
    press('提交正式作答')
    await screen.findByText(/没有收到服务器的答复/)
    const recorded = () => {
      answers['GET /attempts/history'] = [{ id: 'a1', createdAt: new Date().toISOString() }]
      answers['GET /students/s1/practice/next'] = question('q2')
    }
    if (when === 'at the next visit') recorded()
    cleanup()
    open('/session?node=n1')
    if (when === 'when it is sent again') {
      await screen.findAllByText(/题目 q1/)
      recorded()
      write('答案', '6')
      press('提交正式作答')
    }
    await screen.findAllByText(/题目 q2/)
    screen.getByText(/上次提交的那道题已经记录好了/)
    expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('value', '')
    expect(bodies('POST /attempts')).toHaveLength(1)
  },
)

test('an answer that never arrived is sent again once the backend can no longer be at it', async () => {
  await submitInVain()
  answers['POST /attempts'] = { attemptId: 'a1' }
  press('提交正式作答')
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  screen.getByText(/正在确认那次有没有记录下来/)
  expect(screen.queryByText(/AI 正在分析/)).toBeNull()
  expect(bodies('POST /attempts')).toHaveLength(1)
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  await screen.findByText('elsewhere')
  expect(bodies('POST /attempts')).toHaveLength(2)
})

test('an analysis that is streamed is left to the feedback page', async () => {
  const state = await submitStreamed()
  expect(state).toMatchObject({ streaming: true, streamInput: { questionId: 'q1', sessionId: 'session-1' } })
  expect(state).not.toHaveProperty('result')
  expect(bodies('POST /attempts')).toEqual([])
})

test('once its solution was shown an answer goes again as it was, and after a clear refusal at once', async () => {
  const state = await submitStreamed()
  const refused = sendAnswer(state.streamInput, () =>
    Promise.reject(new ApiError(402, { code: 'CREDITS_INSUFFICIENT' })),
  )
  await expect(refused).rejects.toThrow()
  closeAnswer('s1', 'q1', state)
  cleanup()

  answers['GET /students/s1/analysis/info'] = { model: 'm', maxWaitMs: 1000, stream: false }
  open('/session?node=n1')
  await screen.findByText(/答案不能再改了/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('disabled', true)
  press('提交正式作答')
  await screen.findByText('elsewhere')
  expect(bodies('POST /attempts')).toMatchObject([{ questionId: 'q1', answer: '5' }])
})

test('an answer that is refused for good once its solution was shown gives way to the next question', async () => {
  const state = await submitStreamed()
  const unfit = () => Promise.reject(new ApiError(409, { code: 'CONFLICT' }))
  await expect(sendAnswer(state.streamInput, unfit)).rejects.toThrow()
  closeAnswer('s1', 'q1', state)
  // It can still be sent by a newer page, with new credits, or once the backend is found again.
  for (const refusal of [{ code: 'H5_REFRESH_REQUIRED' }, { message: '积分余额为负(-3)' }, { code: 409 }])
    await expect(sendAnswer(state.streamInput, () => Promise.reject(new ApiError(409, refusal)))).rejects.toThrow()
  cleanup()
  answers['GET /students/s1/analysis/info'] = { model: 'm', maxWaitMs: 1000, stream: false }
  answers['POST /attempts'] = { status: 409, code: 'CONFLICT', message: '已经作答' }
  open('/session?node=n1')
  await screen.findByText(/答案不能再改了/)
  answers['GET /students/s1/practice/next'] = () => new Promise((come) => setTimeout(come, 20, question('q2')))
  press('提交正式作答')
  await screen.findAllByText(/题目 q2/)
  screen.getByText(/没有被接受.*换一道新题/)
  cleanup()
  open('/session?node=n1')
  await screen.findAllByText(/题目 q2/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('disabled', false)
})

test('an answer to a question that is there no more gives way too, while one that is only unfit can be changed', async () => {
  open('/session?node=n1')
  await answerQuestion()
  answers['POST /attempts'] = { status: 400, code: 'BAD_REQUEST', message: '答案太长' }
  press('提交正式作答')
  await screen.findByText(/答案太长/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('disabled', false)
  answers['GET /students/s1/practice/next'] = () => new Promise((come) => setTimeout(come, 20, question('q2')))
  answers['POST /attempts'] = { status: 404, code: 'NOT_FOUND', message: '题目不存在' }
  press('提交正式作答')
  await screen.findAllByText(/题目 q2/)
})

test.each(['when it is answered', 'at the next visit'])(
  'a question that was withdrawn gives way to the next one: %s',
  async (when) => {
    const gone = { status: 410, code: 'QUESTION_WITHDRAWN', message: '下线' }
    open('/session?node=n1')
    await answerQuestion()
    answers['GET /students/s1/practice/next'] = () => new Promise((come) => setTimeout(come, 20, question('q2')))
    answers['POST /attempts'] = gone
    if (when === 'when it is answered') press('提交正式作答')
    else {
      cleanup()
      const lights = () => (String(calls.at(-1)?.body).includes('q1') ? gone : { enabled: false, tasks: [] })
      answers['GET /background-tasks'] = lights
      open('/session?node=n1')
    }
    await screen.findAllByText(/题目 q2/)
    screen.getByText(/已经下线/)
    expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('value', '')
    cleanup()
    open('/session?node=n1')
    await screen.findAllByText(/题目 q2/)
  },
)

test('an answer on its way is not offered again at the next visit', async () => {
  await submitInVain()
  press('提交正式作答')
  await act(() => vi.advanceTimersByTimeAsync(10_000))
  press('跳过分析,仅记录答案')
  await screen.findByText('elsewhere')
  cleanup()
  answers['GET /students/s1/practice/next'] = question('q2')
  open('/session?node=n1')
  await screen.findAllByText(/题目 q2/)
})

test('a skipped analysis is sent once and never again, even when it was to be streamed', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const info = later()
  answers['GET /students/s1/analysis/info'] = info.promise
  const router = open('/session?node=n1')
  await answerQuestion()
  press('提交正式作答')
  // What is written from now on would not be sent.
  expect(screen.getByRole('textbox', { name: '答案' }).closest('fieldset[disabled]')).toBeTruthy()
  expect(screen.queryByText('跳过分析,仅记录答案')).toBeNull()
  await act(() => vi.advanceTimersByTimeAsync(10_000))
  const skip = screen.getByRole('button', { name: '跳过分析,仅记录答案' })
  act(() => {
    skip.click()
    skip.click()
  })
  await screen.findByText('elsewhere')
  const { key, state } = router.state.location
  expect(state.result).toMatchObject({ attemptId: 'skipped', newMasteryScore: 83 })
  expect(bodies('POST /attempts')).toEqual([])

  answers['POST /attempts'] = { status: 504, code: 'GATEWAY', message: '' }
  await info.answer({ model: 'm', maxWaitMs: 1000, stream: true })
  await act(() => vi.advanceTimersByTimeAsync(200_000))
  expect(bodies('POST /attempts')).toHaveLength(1)
  expect(router.state.location.key).toBe(key)
  await act(() => router.navigate(-1))
  expect(router.state.location.pathname).toBe('/session')
})

test('a pupil who walks away between the submission and the feedback loses nothing', async () => {
  answers['GET /students/s1/analysis/info'] = { model: 'm', maxWaitMs: 1000, stream: true }
  window.matchMedia = vi.fn().mockReturnValue({ matches: false, addEventListener: vi.fn() })
  const router = open('/session?node=n1')
  await answerQuestion()
  press('提交正式作答')
  await waitFor(() => expect(document.querySelector('.is-ok')).toBeTruthy())
  await act(() => router.navigate('/plans'))
  expect((bodies('POST /attempts')[0] as AttemptSubmission).answer).toBe('5')
})

test('a reported question is given up at once, and goes away when no other can be had', async () => {
  answers['GET /students/s1/plans'] = { tasks: [{ subject: '数学', durationMinutes: 10 }] }
  answers['GET /students/s1/behavior/subject-time'] = { subjects: [] }
  answers['POST /questions/q1/report'] = { duplicate: false }
  open('/session?node=n1')
  await answerQuestion()
  screen.getByText(/剩余约 10 分钟/)
  const next = later()
  answers['GET /students/s1/practice/next'] = next.promise
  press(/题目有问题/)
  write('问题描述(必填)', '答案不对')
  press('提交报错')
  press('确认提交')
  fireEvent.click(await screen.findByRole('button', { name: '继续下一题' }))
  expect(screen.getByText(/已提交报错并跳过本题/)).toBeTruthy()
  expect(screen.getByText('提交正式作答').closest('[inert]')).toBeTruthy()
  await next.answer(refusal('X', '每日学习时长已达上限'))
  await screen.findByText('今日学习时长已达上限')
  expect(screen.queryByText(/提交正式作答|剩余约/)).toBeNull()
})

test('a new question begins with nothing of the old one', async () => {
  answers['POST /questions/q1/report'] = { duplicate: false }
  open('/session?node=n1')
  await answerQuestion()
  answers['GET /students/s1/practice/next'] = question('q2')
  press(/题目有问题/)
  write('问题描述(必填)', '答案不对')
  press('提交报错')
  press('确认提交')
  fireEvent.click(await screen.findByRole('button', { name: '继续下一题' }))
  await screen.findAllByText(/题目 q2/)
  expect(screen.getByRole('textbox', { name: '答案' })).toHaveProperty('value', '')
  write('答案', '7')
  write('答题思路', '再')
  press('提交正式作答')
  await screen.findByText('elsewhere')
  const [sent] = bodies('POST /attempts') as AttemptSubmission[]
  expect(sent).toMatchObject({ questionId: 'q2', answer: '7', reasoning: '再', reviewAttempts: [] })
  expect(sent?.reasoningInputStats).toBeUndefined()
  expect(sent?.reasoningChanges?.map(({ v }) => v)).toEqual(['再'])
})

test('another address is another visit, and late answers of the old one reach nobody', async () => {
  const first = later()
  answers['GET /students/s1/practice/next'] = first.promise
  const router = open('/session?node=n1')
  await waitFor(() => expect(bodies('GET /students/s1/practice/next')).toHaveLength(1))
  answers['POST /students/s1/practice/requirement-question'] = question('q3')
  await act(() => router.navigate('/session?rscope=%7B%22scopeType%22%3A%22subject%22%7D&name=y'))
  await screen.findAllByText(/题目 q3/)
  await first.answer(question('q1'))
  expect(screen.queryByText(/题目 q1/)).toBeNull()
})

test.each([
  [refusal('GEN_ANCHOR_REQUIRED', 'x'), '去教材同步视图选题', '/capability-tree'],
  [refusal('REMEDIATION_DAY_LOCKED'), '回试卷看错题分析', '/exam-papers'],
  [refusal('CREDITS_INSUFFICIENT', 'x'), '返回首页', '/'],
])('a page without a question may be left for free: %o', async (failure, button, path) => {
  answers['GET /students/s1/practice/next'] = failure
  const router = open('/session?node=n1')
  fireEvent.click(await screen.findByRole('button', { name: button }))
  expect(router.state.location.pathname).toBe(path)
  expect(hasOpenWork()).toBe(false)
})

test('the way to the textbook leads there, whatever view of the tree was chosen last', async () => {
  localStorage.setItem('vellora:sel:capTree.view', '"graph"')
  answers['GET /students/s1/practice/next'] = refusal('GEN_ANCHOR_REQUIRED', 'x')
  open('/session?node=n1')
  fireEvent.click(await screen.findByRole('button', { name: '去教材同步视图选题' }))
  expect(localStorage.getItem('vellora:sel:capTree.view')).toBe('"sync"')
})

test('an unknown point borrows nothing from another one', async () => {
  open('/session?node=n5&name=分数')
  await screen.findByRole('textbox', { name: '答案' })
  expect(screen.getByRole('heading', { level: 1 }).textContent).toBe('分数')
  expect(screen.queryByText('别的知识点')).toBeNull()
})

test('ending before the plan is met costs a point, ends the open session of the scope, and leaves whatever fails', async () => {
  answers['POST /students/s1/practice/requirement-question'] = question('q3')
  answers['GET /students/s1/behavior/unfinished'] = { hasUnfinished: true, seconds: 90 }
  answers['GET /sessions/active'] = [
    { _id: 'other', scope: { scopeType: 'req', reqId: 'r2' } },
    { _id: 'mine', scope: { reqId: 'r1', scopeType: 'req' } },
  ]
  const router = open('/session?rscope=%7B%22scopeType%22%3A%22req%22%2C%22reqId%22%3A%22r1%22%7D&from=etree')
  await screen.findAllByText(/题目 q3/)
  press('结束学习 · 回英语树 ✕')
  await screen.findByText(/当前题目未完成,约 2 分钟学习时长将被扣除/)
  press('结束并扣 1 分')
  await screen.findByText('elsewhere')
  // The lights in the head ask for the tasks under way at any moment.
  const asked = calls.map(({ name }) => name).filter((name) => name !== 'GET /background-tasks')
  expect(asked.slice(-3)).toEqual([
    'POST /students/s1/behavior/end-study-penalty',
    'GET /sessions/active',
    'POST /sessions/mine/end',
  ])
  expect(router.state.location.pathname).toBe('/training/english-tree')
  expect(takeSceneExit()).toBe(true)
})

test('a double click ends a visit for one point, however long the next page takes to load', async () => {
  const loaded = later()
  open('/session?node=n1', () => loaded.promise)
  await answerQuestion()
  press(/^结束学习/)
  press('结束并扣 1 分')
  await waitFor(() => expect(screen.getByRole('button', { name: '结束并扣 1 分' })).toHaveProperty('disabled', false))
  press('结束并扣 1 分')
  await loaded.answer({})
  await screen.findByText('elsewhere')
  expect(bodies('POST /students/s1/behavior/end-study-penalty')).toHaveLength(1)
})

test('an end that is answered late leaves a newer visit alone', async () => {
  const ended = later()
  answers['GET /sessions/active'] = [{ _id: 'open' }]
  answers['POST /sessions/open/end'] = ended.promise
  const router = open('/session?node=n1')
  await answerQuestion()
  press(/^结束学习/)
  press('结束并扣 1 分')
  await waitFor(() => expect(bodies('POST /sessions/open/end')).toHaveLength(1))
  await act(() => router.navigate('/session?node=n9'))
  await ended.answer({})
  await answerQuestion()
  expect(router.state.location.search).toBe('?node=n9')
})

test.each(['node=n1', 'rscope=%7B%22scopeType%22%3A%22req%22%2C%22reqId%22%3A%22r1%22%7D'])(
  'once the plan is met, ending is free and another subject is offered: %s',
  async (query) => {
    answers['POST /students/s1/practice/requirement-question'] = question('q3')
    answers['GET /textbook-sync/s1/requirement-scope'] = { resolved: true, reqIds: ['r1'], subject: '数学' }
    answers['GET /students/s1/plans'] = { tasks: [{ subject: '数学', durationMinutes: 30 }] }
    answers['GET /students/s1/behavior/subject-time'] = { subjects: [{ subject: '数学', activeStudySeconds: 1800 }] }
    const router = open(`/session?${query}`)
    await screen.findByRole('textbox', { name: '答案' })
    await screen.findByText(/已完成今日「数学」学习计划\(30min ≥ 计划 30min\)!/)
    press('结束学习 ✕')
    await screen.findByText('elsewhere')
    expect(router.state.location.pathname).toBe('/')
    expect(bodies('POST /students/s1/behavior/end-study-penalty')).toEqual([])
  },
)

test('a practised variant can be followed by a new one', async () => {
  const row = '65f0c0ffee00000000000003'
  const practice = `GET /students/s1/exam-papers/remediation/${row}/practice`
  answers[practice] = refusal('REMEDIATION_ALREADY_PRACTICED', '练过了', { paperId: 'p1' })
  answers['POST /students/s1/exam-papers/p1/remediation/generate'] = {
    generated: false,
    skipped: [{ reason: ' 题干不完整 ' }],
  }
  open(`/session?remedy=${row}`)
  fireEvent.click(await screen.findByRole('button', { name: '再出一道类似题' }))
  await screen.findByText('这次没出成：题干不完整')
  answers['POST /students/s1/exam-papers/p1/remediation/generate'] = { generated: true }
  answers[practice] = { question: question('q8'), paperId: 'p1', origin: { questionNo: '9' } }
  press('再出一道类似题')
  await screen.findAllByText(/题目 q8/)
  expect(screen.getByText('第 9 题')).toBeTruthy()
})
