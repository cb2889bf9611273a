// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react'
import { HashRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { writeFocusConsent } from '#kit/attention/focusConsent.ts'
import { useOpenWork } from '#kit/attention/openWork.ts'
import { allowNextSceneExit } from '#kit/attention/sceneExit.ts'
import { resetQueryCache } from '#service/queryCache.ts'
import { AuthProvider, useAuth } from '#service/session.tsx'
import { FocusMonitor } from './FocusMonitor.tsx'

/**
 * Counted in seconds, the unit that `seconds` below takes.
 */
const MINUTE = 60
/** What the backend answers; a missing answer is a failed request. */
let answers: Record<string, unknown>
/**
 * The query of each deduction request, or 'one' for a request without a query. A confirmed leave
 * shows up as 'points=-2', a lost focus as 'one'.
 */
let penalties: string[]
/**
 * The types of the tracker's events in the order in which they were reported.
 */
let recorded: string[]
let stopListening: () => void
/** Whether the page has something to finish. */
let isWorkOpen: boolean

// Storage and the query cache are both emptied, so no consent, sign-in or answer of one test
// reaches the next. The defaults describe a pupil with consent and 90 unfinished seconds.
beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockReturnValue()
  localStorage.clear()
  sessionStorage.clear()
  resetQueryCache()
  answers = {
    '/students/me': [{ _id: 's-1', name: '小禾' }],
    '/behavior/focus-consent': { enabled: true },
    '/students/s-1/behavior/unfinished': { hasUnfinished: true, seconds: 90 },
    '/students/s-1/behavior/distraction-penalty': { applied: true, unfinishedSeconds: 0 },
  }
  penalties = []
  recorded = []
  isWorkOpen = true
  stopListening = behaviorTracker.subscribe(({ eventType }) => recorded.push(eventType))
  // Strips the API prefix and the query to find the answer, and gives 503 where there is none. A
  // deduction is noted before the answer is looked up, so refused ones count as well.
  vi.stubGlobal('fetch', async (url: string) => {
    const [path = '', query] = url.replace(/^.*\/api\/v1/, '').split('?')
    if (path.endsWith('/distraction-penalty')) penalties.push(query ?? 'one')
    return new Response(JSON.stringify(answers[path] ?? {}), { status: answers[path] ? 200 : 503 })
  })
})
// The tracker is a module-wide object, so a listener left behind would go on filling `recorded` in
// later tests.
afterEach(() => {
  stopListening()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * The async form also lets promises settle between timers, and `act` applies the state changes
 * that follow.
 */
const seconds = (count: number) => act(() => vi.advanceTimersByTimeAsync(count * 1000))
/**
 * Changes the address as the browser's history does. No link is clicked, so the click guard sees
 * nothing and only the route change can be judged.
 */
const go = async (path: string) => {
  await act(async () => {
    location.hash = path
    window.dispatchEvent(new PopStateEvent('popstate'))
  })
  await seconds(0.1)
}
/**
 * The selector admits a span within a link because 结束 is written in one; the click then starts on
 * the span and the guard has to find the link around it.
 */
const click = async (name: string) => {
  await act(async () => screen.getByText(name, { selector: 'a, a span, button' }).click())
  await seconds(0.1)
}
const turnWindow = async (event: 'blur' | 'focus') => {
  window.dispatchEvent(new Event(event))
  await seconds(0.1)
}
const dialog = () => screen.queryByRole('dialog')
const path = () => location.hash.slice(1)

/**
 * The links cover the cases of the click guard: a page outside, the next question, the feedback,
 * an exit marked by the page, and an address outside the program. `useOpenWork` tells the guard
 * whether there is something to finish.
 */
function Page() {
  const { logout, token } = useAuth()
  useOpenWork(isWorkOpen)
  return (
    <>
      <p>{token ? '已登录' : '已退出'}</p>
      <a href="#/shop?type=hat&from=a">商店</a>
      <a href="#/session/next">下一题</a>
      <a href="#/feedback?id=1">反馈</a>
      <a href="#/shop" data-scene-exit="1">
        <span>结束</span>
      </a>
      <a href="https://example.com/">站外</a>
      <label>
        拍照上传
        <input type="file" />
      </label>
      <button type="button" onClick={logout}>
        退出
      </button>
    </>
  )
}

/**
 * The sign-in is written to storage before rendering, because `AuthProvider` has to find it there.
 * The short wait at the end lets the consent answer arrive before a test acts.
 */
async function open(at: string, roles = ['student']) {
  localStorage.setItem('vellora_access_token', 'token')
  localStorage.setItem('vellora_student_id', 's-1')
  localStorage.setItem('vellora_user', JSON.stringify({ userId: 'u', tenantId: 't', roles }))
  location.hash = at
  render(
    <AuthProvider>
      <HashRouter>
        <FocusMonitor>
          <Page />
        </FocusMonitor>
      </HashRouter>
    </AuthProvider>,
  )
  await seconds(0.1)
}

// Of the four links only the shop holds the pupil at /session with a question; the others must
// open at once.
test.each([
  ['a page outside, after asking', '商店', true],
  ['the next question', '下一题', false],
  ['the feedback', '反馈', false],
  ['an exit of the page itself', '结束', false],
])('a link out of a practice to %s', async (_case, link, asks) => {
  await open('/session')
  await click(link)
  expect(dialog() !== null).toBe(asks)
  expect(path() === '/session').toBe(asks)
  // After 商店 and 下一题 the pupil is still in a learning scene, so going home costs one point. After
  // the feedback and the marked exit the scene is already behind, and the same step is free.
  await go('/')
  // Going home with the history instead is an exit that nobody allowed.
  expect(penalties).toEqual(asks || link === '下一题' ? ['one'] : [])
  // The route change also closes a question that was still open.
  expect(dialog()).toBeNull()
})

// The 90 unfinished seconds are told as about 2 minutes. Cancelling must leave the address and the
// deductions untouched.
test('staying is free; a confirmed leave costs two points once and opens the whole address', async () => {
  await open('/session')
  await click('商店')
  expect(dialog()?.textContent).toContain(
    '离开学习会话将扣除 2 分专注度分数；当前题目未完成，约 2 分钟学习时长将被扣除(未成年人保护机制)。确定要离开吗?',
  )
  await click('继续学习')
  expect([path(), dialog(), penalties]).toEqual(['/session', null, []])

  await click('商店')
  await click('确定离开并扣 2 分')
  expect(path()).toBe('/shop?type=hat&from=a')
  // One entry only: the route change that follows the confirmation must not be charged as a second
  // exit.
  expect(penalties).toEqual(['points=-2'])
  expect(screen.getByRole('status').textContent).toContain('⚠️ 专注力能力 -2 分:离开学习会话一次,请保持专注')
  await go('/session')
  // A permission given in code, without a link, also makes the next exit free, so the count stays
  // at 1.
  allowNextSceneExit()
  await go('/')
  expect(penalties).toHaveLength(1)
})

// The sign-out is held until it is confirmed, which is why 已登录 is checked in between.
// `session_end` has to be the last event, and it has to be in the outbox after the sign-out.
test('a sign-out from a practice is asked about, happens once, and takes the last events along', async () => {
  await open('/session')
  await click('退出')
  expect(screen.getByText('已登录')).toBeTruthy()
  await click('确定退出并扣 2 分')
  expect(screen.getByText('已退出')).toBeTruthy()
  expect(penalties).toEqual(['points=-2'])
  expect(recorded.at(-1)).toBe('session_end')
  expect(localStorage.getItem('vellora_behavior_outbox')).toContain('session_end')
})

// A second blur without a focus in between belongs to the same absence and costs nothing; after a
// return the next blur counts again. The toast is gone three seconds after the last deduction.
test('a lost window focus costs one point until the pupil is back', async () => {
  await open('/session')
  await turnWindow('blur')
  expect(screen.getByRole('status').textContent).toContain(
    '⚠️ 专注力能力 -1 分:学习会话中切出窗口一次,请保持专注点击查看原因 ▾',
  )
  await turnWindow('blur')
  expect(penalties).toHaveLength(1)
  await turnWindow('focus')
  await turnWindow('blur')
  expect(penalties).toHaveLength(2)
  await seconds(3)
  expect(screen.queryByRole('status')).toBeNull()
})

// The deduction's explanation and the leave dialog must not be open together, so the question
// closes the explanation.
test('an open explanation makes room for the question before leaving', async () => {
  await open('/session')
  await turnWindow('blur')
  await act(async () => screen.getByText('点击查看原因 ▾').click())
  expect(screen.getByText('📋 专注力扣分原因')).toBeTruthy()
  await click('商店')
  expect(dialog()).not.toBeNull()
  expect(screen.queryByText('📋 专注力扣分原因')).toBeNull()
})

// Opening a file picker blurs the window too. Within the minute the blur is neither charged nor
// recorded, so 'click' is the only event; after 61 seconds the same blur is both.
test('choosing a file is no lost focus, for a minute', async () => {
  await open('/session')
  const choose = () => act(async () => screen.getByText('拍照上传').click())
  recorded = []
  await choose()
  await turnWindow('blur')
  await turnWindow('focus')
  expect([penalties, recorded]).toEqual([[], ['click']])
  await choose()
  await seconds(61)
  await turnWindow('blur')
  expect([penalties, recorded.at(-1)]).toEqual([['one'], 'window_blur'])
})

// Without consent only the start and the page entry are recorded, even though the window is
// blurred and a link clicked. Leaving unfinished work is still asked about, but the question names
// no points and confirming it sends no deduction.
test('without consent nothing is taken, and the focus of the window is nobody’s business', async () => {
  answers['/behavior/focus-consent'] = { enabled: false }
  await open('/session')
  await turnWindow('focus')
  await turnWindow('blur')
  expect(penalties).toEqual([])
  expect(new Set(recorded)).toEqual(new Set(['session_start', 'page_enter']))
  expect(screen.queryByRole('status')).toBeNull()
  await click('商店')
  expect(dialog()?.textContent).not.toMatch(/分|扣/)
  await click('确定离开')
  expect([path(), penalties]).toEqual(['/shop?type=hat&from=a', []])
})

// Four ways out are tried in turn: losing the window, the history, a link and the sign-out. None
// may ask or cost anything while no work is open.
test.each(['/session', '/reading/session/7'])(
  'with nothing to finish, %s is left freely by every way',
  async (scene) => {
    isWorkOpen = false
    await open(scene)
    await turnWindow('blur')
    await go('/')
    await go(scene)
    await click('商店')
    expect([dialog(), path()]).toEqual([null, '/shop?type=hat&from=a'])
    await go(scene)
    await click('退出')
    expect([dialog(), penalties]).toEqual([null, []])
    expect(screen.getByText('已退出')).toBeTruthy()
  },
)

// Without its answer the consent request fails with 503, so the deduction can only rest on what
// `writeFocusConsent` stored.
test('when the backend cannot be asked, the consent given on this device holds', async () => {
  delete answers['/behavior/focus-consent']
  writeFocusConsent(true)
  await open('/session')
  await turnWindow('blur')
  expect(penalties).toEqual(['one'])
})

// Only time in front counts: 10 minutes, then 60 away that add nothing, then 20 more make 30. The
// blur itself costs a point, so `penalties` is emptied before the leave is judged.
test('after thirty minutes in front of a training leaving it is free', async () => {
  await open('/reading/session/7')
  await seconds(10 * MINUTE)
  await turnWindow('blur')
  await seconds(60 * MINUTE)
  await turnWindow('focus')
  penalties = []
  await click('商店')
  expect(dialog()?.textContent).toContain('本次专项训练已练 10 分钟，再练约 20 分钟即学满 30 分钟')
  await click('继续练习')
  await seconds(20 * MINUTE)
  await click('商店')
  expect(dialog()).toBeNull()
  expect(path()).toBe('/shop?type=hat&from=a')
  expect(screen.getByRole('status').textContent).toBe('✅ 本次专项训练已学满 30 分钟，离开不扣专注力分')
  expect(penalties).toEqual([])

  // The wait outlasts the toast. The next training starts its own count, so the goal reached
  // before does not free this exit.
  await seconds(10)
  await go('/training/classics/b/1')
  await click('商店')
  expect(dialog()?.textContent).toContain('本次专项训练学满 30 分钟后再离开，不扣这 2 分。')
})

// The blur and the link are the same as for a pupil, but neither events nor deductions may come of
// them.
test('a parent is left alone', async () => {
  await open('/session', ['parent'])
  await turnWindow('blur')
  await click('商店')
  expect([dialog(), path(), penalties, recorded]).toEqual([null, '/shop?type=hat&from=a', [], []])
})
