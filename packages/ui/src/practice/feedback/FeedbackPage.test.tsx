// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { StrictMode } from 'react'
import { MemoryRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { playSound } from '#kit/sound/playSound.ts'
import {
  type AttemptDetail,
  type AttemptResult,
  type AttemptSubmission,
  attemptsApi,
} from '#service/api/attemptsApi.ts'
import { type DefectProbeStep, defectMiningApi } from '#service/api/defectMiningApi.ts'
import { practiceApi } from '#service/api/practiceApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { theoremPracticeKey } from '#theorems/theoremPracticeQueue.ts'
import type { FeedbackNavigationState } from '../feedbackNavigation.ts'
import { FeedbackPage } from './FeedbackPage.tsx'

vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))
vi.mock('#service/session.tsx', () => ({ useAuth: () => ({ studentId: 's1' }), storedUserId: () => 'u1' }))

const question = { _id: 'q1', subject: '数学', content: '1 + 1 = ?', answer: '2', knowledgePointIds: ['n1'] }
const verdict: AttemptResult = {
  attemptId: 'a1',
  eventId: 'e1',
  isCorrect: false,
  isPerfect: false,
  reasoningLevel: 'error',
  reasoningScore: 0.3,
  evidenceStatus: 'applied',
  evidenceScore: -1.3,
  masteryDelta: -3.4,
  newMasteryScore: 50,
  errorAnalysis: { hasError: true, primaryErrorType: '审题错误' },
}

let visits = 0
/** Opens the page on the last of some history entries of its own. */
const open = (...states: (Partial<FeedbackNavigationState> | null)[]) =>
  render(
    <StrictMode>
      <MemoryRouter
        initialEntries={states.map((state) => ({
          pathname: '/feedback',
          key: `visit-${visits++}`,
          state: state && { question, answer: '3', reasoning: '', verification: '', ...state },
        }))}
      >
        <FeedbackPage />
      </MemoryRouter>
    </StrictMode>,
  )

beforeEach(() => {
  vi.restoreAllMocks()
  vi.mocked(playSound).mockClear()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  vi.spyOn(userSettingsApi, 'getSessionPrefetch').mockResolvedValue({ enabled: true })
  localStorage.clear()
})

test('without an answer there is nothing to show', () => {
  open(null)
  screen.getByText('没有反馈数据')
  expect(screen.getByRole('link', { name: '去学习' }).getAttribute('href')).toBe('/session')
})

test('a double click on closing goes back one page', async () => {
  open(null, { result: verdict, answer: 'the one before' }, { result: verdict })
  await userEvent.dblClick(screen.getByRole('button', { name: '关闭 ✕' }))
  expect(screen.getAllByText('the one before')).not.toEqual([])
})

test('going back in the history shows nothing of a pupil who has signed out', () => {
  open({ studentId: 'former', result: verdict })
  screen.getByText('没有反馈数据')
})

test('a streamed verdict is greeted, reported and noted once, also when the page is opened again', async () => {
  const track = vi.spyOn(behaviorTracker, 'track')
  const submit = vi.spyOn(attemptsApi, 'submitStream').mockResolvedValue({ ...verdict, attemptId: 'streamed' })
  const ticket = { theoremId: 'isosceles', stepKey: 'proof', stepIndex: 2, startedAt: 1 }
  localStorage.setItem(theoremPracticeKey('s1'), JSON.stringify(ticket))
  const state: Partial<FeedbackNavigationState> = {
    streaming: true,
    streamInput: { questionId: 'q1', mode: 'formal' } as AttemptSubmission,
    returnTo: '/training/theorems?id=isosceles',
  }
  const page = open(state)
  await screen.findByRole('heading', { name: '本题答错' }, { timeout: 3000 })
  page.unmount()
  visits--
  open(state)
  screen.getByRole('heading', { name: '本题答错' })

  expect(submit).toHaveBeenCalledTimes(1)
  expect(playSound).toHaveBeenCalledExactlyOnceWith('wrong')
  const told = { questionId: 'q1', mode: 'formal', isCorrect: false, isPerfect: false }
  expect(track).toHaveBeenCalledExactlyOnceWith('answer_submit', told)
  expect(JSON.parse(localStorage.getItem(theoremPracticeKey('s1'))!)).toMatchObject({ ...ticket, perfect: false })
})

test('other answers leave a waiting theorem ticket alone', () => {
  const ticket = JSON.stringify({ theoremId: 'isosceles', stepKey: '', stepIndex: -1, startedAt: 1 })
  localStorage.setItem(theoremPracticeKey('s1'), ticket)
  open({ result: { ...verdict, attemptId: 'other' } })
  open({ result: { ...verdict, attemptId: 'another' }, returnTo: '/training/theorems?id=pythagoras' })
  open({ result: { ...verdict, attemptId: 'unjudged', degraded: true }, returnTo: '/training/theorems?id=isosceles' })
  expect(localStorage.getItem(theoremPracticeKey('s1'))).toBe(ticket)
})

test('beside the answer stands the key that it was judged by, and no explanation that leads to the earlier one', () => {
  const explained = { ...question, analysis: '<p>所以是 2。</p>' }
  open({ question: explained, answer: '2', result: { ...verdict, standardAnswer: 'x < 3 或 x > 4' } })
  expect(screen.getByText('标准答案').nextElementSibling?.textContent).toBe('x < 3 或 x > 4')
  expect(screen.queryByText('所以是 2。')).toBeNull()
})

test('a skipped analysis claims nothing and asks for nothing', () => {
  const skipped = {
    ...verdict,
    attemptId: 'skipped',
    isCorrect: null,
    degraded: true,
    evidenceStatus: 'skipped' as const,
  }
  open({ result: skipped })
  screen.getByRole('heading', { name: '本题未判定' })
  screen.getByText('规则评分(离线 / AI 降级)')
  expect(screen.queryByText('思路质量 · 讲得对不对')).toBeNull()
  expect(playSound).not.toHaveBeenCalled()
  expect(screen.queryByText('归因不准?点此更正')).toBeNull()
  expect(screen.queryByText('缺陷挖掘(苏格拉底追问)')).toBeNull()
})

test('once the follow-up is over, the verdict tells how the answer counts after all', async () => {
  const outcome: DefectProbeStep = { round: 3, done: true, verdict: 'mastered', feedback: '这道题算数。' }
  vi.spyOn(defectMiningApi, 'probe').mockResolvedValue(outcome)
  vi.spyOn(attemptsApi, 'detail').mockResolvedValue({
    isCorrect: true,
    evidenceStatus: 'applied',
    scoreImpact: { oldMasteryScore: 50, newMasteryScore: 56, masteryDelta: 6 },
    aiAnalysis: { skillEvents: { gained: [{ skillId: 'skill-2', name: '估一估', level: 1 }] } },
  } as AttemptDetail)
  const pending = { isCorrect: true, evidenceStatus: 'pending', masteryDelta: 0, requirementMastery: [] } as const
  open({ studentId: 's1', result: { ...verdict, ...pending, attemptId: 'followed-up', requirementMastery: [] } })
  await screen.findByText('本题已计入能力树')
  expect(screen.getAllByText('50% → 56%')).toHaveLength(2)
  screen.getByText('这道题算数。')
  expect(screen.queryByText(/挂起/)).toBeNull()
  screen.getByRole('dialog', { name: '技能成长' })
})

test('after a lost reply the follow-up begins anew: the next answer might count for a question that nobody saw', async () => {
  const first: DefectProbeStep = { round: 1, done: false, question: '先看什么?' }
  const probe = vi.spyOn(defectMiningApi, 'probe').mockResolvedValue(first)
  open({ studentId: 's1', result: { ...verdict, evidenceStatus: 'pending', attemptId: 'lost' } })
  await screen.findByText(/先看什么/)
  await userEvent.type(screen.getByRole('textbox', { name: '你的回答' }), '先看分母')
  const submit = screen.getByRole('button', { name: '提交回答' })
  probe.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await userEvent.click(submit)
  await screen.findByText(/刚才的回答可能已经记下/)
  expect(submit).toHaveProperty('disabled', true)
  await userEvent.click(screen.getByRole('button', { name: '重新提问' }))
  await vi.waitFor(() => expect(submit).toHaveProperty('disabled', false))
  expect(probe).toHaveBeenLastCalledWith('s1', 'lost', undefined)
  expect(screen.getByRole('textbox', { name: '你的回答' })).toHaveProperty('value', '先看分母')

  probe.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await userEvent.type(screen.getByRole('textbox', { name: '你的回答' }), '，我不想活了')
  await userEvent.click(submit)
  await screen.findByText(/12356/)
})

test('lists that arrive as null are empty', () => {
  const nulls = { correctnessKeyPoints: null, capabilityDeltas: null, relatedDeltas: null, theoremDeltas: null }
  const inner = { errorAnalysis: { hasError: true, errorTypes: null }, skillEvents: { gained: null, upgraded: null } }
  open({ result: { ...verdict, correctnessScore: 0.3, ...nulls, ...inner } as unknown as AttemptResult })
  screen.getByText(/^判定:/)
})

test('a failed correction says so and changes nothing', async () => {
  vi.spyOn(attemptsApi, 'arbitrateError').mockRejectedValue(new Error('网络不通'))
  open({ result: verdict })
  await userEvent.click(screen.getByText('归因不准?点此更正'))
  await userEvent.click(screen.getByRole('button', { name: '计算错误' }))
  await userEvent.click(screen.getByRole('button', { name: '确认更正' }))
  await screen.findByText('更正失败:网络不通')
  screen.getByText('归因不准?点此更正')
})

test('a lost score can be won back only where it was lost for good on a knowledge point', () => {
  const offers = (fields: Partial<AttemptResult>) => {
    const page = open({ result: { ...verdict, ...fields } })
    const offered = screen.queryByRole('button', { name: '我要追回得分' }) !== null
    page.unmount()
    return offered
  }
  expect(offers({})).toBe(true)
  expect(offers({ evidenceStatus: 'skipped' })).toBe(false)
  expect(offers({ masteryDelta: 0 })).toBe(false)
  expect(offers({ requirementMastery: [{ reqId: 'r', shortName: '', oldScore: 3, newScore: 2, delta: -1 }] })).toBe(
    false,
  )
})

test('whoever was too quick is asked to look again; a paper is left with its session ended', async () => {
  const cacheStatus = vi.spyOn(practiceApi, 'cacheStatus').mockResolvedValue({ hasCache: false })
  const page = open({ result: verdict })
  await vi.waitFor(async () => {
    await userEvent.click(screen.getByRole('button', { name: '继续学习' }))
    screen.getByRole('dialog', { name: '做题太快了' })
  })
  expect(cacheStatus).toHaveBeenCalledWith('s1', 'n1')
  page.unmount()

  cacheStatus.mockRejectedValue(new Error())
  const end = vi.spyOn(tutorSessionsApi, 'end').mockRejectedValue(new Error())
  open({ result: verdict, sessionId: 't1', returnTo: '/exam-papers?paper=1' })
  await userEvent.click(screen.getByRole('button', { name: '继续学习' }))
  await vi.waitFor(() => expect(end).toHaveBeenCalledWith('t1'))
})
