// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { backgroundTasksApi } from '#service/api/backgroundTasksApi.ts'
import { practiceApi } from '#service/api/practiceApi.ts'
import { tipsApi } from '#service/api/tipsApi.ts'
import { clearApiTraffic, recordApiTraffic } from '#service/trafficLog.ts'
import { AiDebugPanel } from './AiDebugPanel.tsx'
import { BackgroundTaskLights } from './BackgroundTaskLights.tsx'
import { StudyNoteCarousel } from './StudyNoteCarousel.tsx'
import { TipStrip } from './TipStrip.tsx'

// vi.mock is hoisted above the imports, so the panels get the silent stub.
vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))

beforeEach(() => {
  // The clock is faked before anything renders, so that the panels' timers run on it.
  vi.useFakeTimers()
})
afterEach(() => {
  // The tracker is shared by the whole module; stopping it here works even after a failed test.
  behaviorTracker.stop()
  vi.useRealTimers()
  vi.restoreAllMocks()
})
/**
 * The async form also lets promises settle, so pass(0) is enough to deliver a mocked reply.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

test('another tip comes with the pupil’s activity, every two seconds at most', async () => {
  vi.spyOn(tipsApi, 'active').mockResolvedValue([{ content: '甲' }, { content: '乙' }])
  behaviorTracker.start('s1')
  const { container } = render(<TipStrip />)
  await pass(0)
  const shown = () => container.querySelector('p:not([hidden])')?.textContent
  const first = shown()
  act(() => behaviorTracker.track('click'))
  expect(shown()).toBe(first)
  await pass(2000)
  // Time alone changes nothing; it takes activity after the two seconds.
  expect(shown()).toBe(first)
  act(() => behaviorTracker.track('click'))
  // Either tip may come first, but the two shown must differ.
  expect(`${first}${shown()}`).toMatch(/甲.*乙|乙.*甲/)
})

test('the lights follow the tasks, hide while these are unknown, and come back', async () => {
  // This reply has neither tasks nor an analysis, so the pending light below comes from the prop.
  const list = vi.spyOn(backgroundTasksApi, 'list').mockResolvedValue({ enabled: true } as never)
  render(
    <BackgroundTaskLights
      scope="s1"
      questionId="q1"
      source="bank"
      sixLayerAnalysis={{ status: 'pending' }}
      onTakenDown={vi.fn()}
    />,
  )
  expect(screen.queryByRole('button')).toBeNull()
  await pass(0)
  fireEvent.click(screen.getByRole('button', { name: '后台任务' }))
  expect(screen.getByText('暂无其他后台任务(本次会话)')).toBeTruthy()
  expect(screen.getByTitle('六层解析·题面(进行中)')).toBeTruthy()

  // Only the next poll fails; the one after it gets the reply set below, whose finished analysis
  // takes the place of the pending prop.
  list.mockRejectedValueOnce(new Error('x'))
  await pass(1800)
  expect(screen.queryByRole('button')).toBeNull()
  list.mockResolvedValue({ enabled: true, tasks: [], sixLayerAnalysis: { status: 'done' } })
  await pass(1800)
  expect(screen.getByTitle('六层解析·题面(完成)')).toBeTruthy()

  // A slow answer is waited for, not asked for again.
  list.mockReset().mockReturnValue(new Promise(() => {}))
  // Time for five polls of 1800 ms, yet the promise never settles, so one call is all there may
  // be. The reset above also cleared the earlier calls from the count.
  await pass(9000)
  expect(list).toHaveBeenCalledTimes(1)
})

test('study notes take turns', async () => {
  const note = (reqId: string) => ({ reqId, note: { points: [`${reqId} 要点`], pitfalls: ['<i>易错</i>'] } })
  const { container, rerender } = render(<StudyNoteCarousel items={[note('甲'), note('乙')]} total={5} />)
  // Two of five notes are given, hence the three said to remain. The pitfall's markup doesn't
  // show.
  expect(container.textContent).toBe('📌 学习速记甲1/2速记知识点甲 要点易错点易错本次范围还有 3 条学习项的速记')
  await pass(6000)
  expect(container.textContent).toContain('乙2/2')
  // The carousel stood at its second note, which the shorter list no longer has.
  rerender(<StudyNoteCarousel items={[note('丙')]} total={1} />)
  expect(container.textContent).toBe('📌 学习速记丙速记知识点丙 要点易错点易错')
  rerender(<StudyNoteCarousel items={[{ reqId: '丁', note: {} }]} />)
  expect(container.textContent).toBe('')
})

test('the log keeps what concerns the practice when other requests have pushed it out', async () => {
  // The prompt isn't in the recorded traffic, so finding it on screen proves that the panel asked
  // for it.
  vi.spyOn(practiceApi, 'promptUsed').mockResolvedValue({ promptUsed: '出一道题' })
  // The traffic log is shared state and must be empty before the panel reads it.
  clearApiTraffic()
  render(<AiDebugPanel studentId="s1" topic="最值" />)
  act(() => {
    recordApiTraffic({ kind: 'request', method: 'GET', path: '/practice/next?masteryScore=62' })
    recordApiTraffic({ kind: 'response', method: 'GET', path: '/practice/next', status: 200, body: '{"_id":"q1"}' })
  })
  await pass(0)
  act(() => {
    // Unrelated requests, enough to push the two practice records out of the shared log.
    for (let count = 0; count < 70; count++) recordApiTraffic({ kind: 'request', method: 'GET', path: '/tips' })
  })
  expect(screen.getByText(/掌握度: 62\/100\s+── 实际发送给 AI 的 prompt ──\s+出一道题/)).toBeTruthy()
  expect(screen.getByText('_id: q1')).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: '清空' }))
  expect(screen.getByText('暂无提问')).toBeTruthy()
})
