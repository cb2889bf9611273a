// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { answer, answerLater, button, refuse } from '#kit/testing/renderPage.fixture.tsx'
import { examPapersApi, type KnowledgeGap, type PaperAnalysisStatus } from '#service/api/examPapersApi.ts'
import { PRACTICE_SCROLL_KEY } from '../practiceScroll.ts'
import { openPaper, paper, question } from './detail.fixture.tsx'

const status = (more: Partial<PaperAnalysisStatus>): PaperAnalysisStatus => ({
  phase: 'extract',
  running: false,
  elapsedMs: 61_000,
  pagesDone: 1,
  pagesTotal: 4,
  ...more,
})
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const GIVEN_UP = /^查不到处理进度/

describe('with the clock', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())

  test('a running analysis is asked after every two seconds, and its end brings the conclusions', async () => {
    const running = answer(examPapersApi, 'analyzeStatus', status({ running: true }))
    await openPaper(paper({ status: 'analyzing' }))
    screen.getByText('1 / 4 页')
    screen.getByText('已用 1 分 1 秒')
    await pass(1999)
    expect(running.calls).toHaveLength(1)

    const ended = answer(
      examPapersApi,
      'analyzeStatus',
      status({ result: { reExtracted: true, restoredRevisions: 2 } }),
    )
    answer(examPapersApi, 'detail', paper({ analysis: { headline: '有进步' } }))
    await pass(1)
    screen.getByText('已把全部照片重新识别一遍。已保留你之前的 2 条人工改判。')
    screen.getByText('有进步')
    expect(screen.queryByRole('progressbar')).toBeNull()
    await pass(60_000)
    expect(ended.calls).toHaveLength(1)
  })

  test('while a paper is read for the first time nothing is said of its subject or its mistakes', async () => {
    answer(examPapersApi, 'analyzeStatus', status({ running: true, reExtract: false }))
    await openPaper(paper({ status: 'analyzing', subject: '', subjectSource: 'pending', questions: [] }))
    screen.getByText(/可以离开这一页/)
    for (const untrue of [/复用已识别的结果/, '还没确认这份卷子是哪一科', '这份卷子没有判出错题'])
      expect(screen.queryByText(untrue)).toBeNull()
  })

  test('a paper that was never judged isn’t said to be without mistakes', async () => {
    const { unmount } = await openPaper(paper({ status: 'pending', subject: '', questions: [] }))
    screen.getByText('这份手写题还没有分析')
    for (const untrue of ['还没确认这份卷子是哪一科', '这份卷子没有判出错题'])
      expect(screen.queryByText(untrue)).toBeNull()
    unmount()
    await openPaper(paper({ status: 'done', subject: '', questions: [] }))
    screen.getByText('还没确认这份卷子是哪一科')
    screen.getByText('没有识别到题目')
  })

  test.each(['analyzeStatus', 'detail'] as const)(
    'the seventh failure of %s in a row ends the polling',
    async (failing) => {
      answer(examPapersApi, 'analyzeStatus', status({ running: true }))
      await openPaper(paper({ status: 'analyzing' }))
      answer(examPapersApi, 'analyzeStatus', status({}))
      const failures = answer(examPapersApi, failing, () => refuse('坏了'))
      await pass(2000 + 5 * 5000)
      expect([failures.calls.length, screen.queryByText(GIVEN_UP)]).toEqual([6, null])
      await pass(60_000)
      expect(failures.calls).toHaveLength(7)
      screen.getByText(GIVEN_UP)
      expect(screen.queryByRole('progressbar')).toBeNull()
    },
  )

  test('an answer that arrives after the view has closed asks for nothing more', async () => {
    const asked = answerLater(examPapersApi, 'analyzeStatus')
    const { unmount } = await openPaper(paper({ status: 'analyzing' }))
    unmount()
    await asked.reply(status({ running: true }))
    await pass(10_000)
    expect(asked.calls).toHaveLength(1)
  })

  test.each([
    ['until the user moves', () => fireEvent.wheel(window)],
    ['for two and a half seconds', () => pass(2500)],
  ])('the place before the practice is held %s', async (_how, end) => {
    const scrollTo = vi.fn()
    vi.stubGlobal('scrollTo', scrollTo)
    sessionStorage.setItem(
      PRACTICE_SCROLL_KEY,
      JSON.stringify({ paperId: 'p1', top: 900, filter: 'all', ts: Date.now() }),
    )
    await openPaper(paper())
    screen.getByRole('heading', { name: '全部题目 · 1 道' })
    await pass(400)
    expect(scrollTo.mock.calls).toEqual(Array(3).fill([{ top: 900, behavior: 'instant' }]))
    await end()
    scrollTo.mockClear()
    await pass(1000)
    expect(scrollTo).not.toHaveBeenCalled()
  })
})

test('a failed recognition waits for the decision, and goes on page by page', async () => {
  answer(examPapersApi, 'analyzeStatus', status({ awaitingFallback: true, error: '输出被截断' }))
  const decided = answer(examPapersApi, 'confirmExtractFallback', undefined)
  const { user, detail } = await openPaper(paper({ status: 'analyzing' }))
  screen.getByText('输出被截断')
  expect(detail.calls).toHaveLength(1)
  answer(examPapersApi, 'analyzeStatus', status({ running: true, phase: 'judge' }))
  await user.click(button('改用逐页识别'))
  expect(decided.calls).toEqual([['s1', 'p1', 'per_page']])
  screen.getByText('正在逐题判分与归因')
  expect(screen.queryByText('输出被截断')).toBeNull()
})

test('a start leaves at once, and its later failure goes to the list', async () => {
  const start = answerLater(examPapersApi, 'startAnalyze')
  const { user, onBack, onBackgroundFail, unmount } = await openPaper(
    paper({ status: 'pending', kind: 'homework', subject: '' }),
  )
  await user.dblClick(button('开始判卷并分析'))
  expect(start.calls).toEqual([['s1', 'p1', { reExtract: false, allowAutoSubject: true }]])
  expect(onBack).toHaveBeenCalledWith(expect.stringMatching(/^已开始判卷/), 'p1')
  unmount()
  await start.refuse('积分不足')
  expect(onBackgroundFail).toHaveBeenCalledWith('没能开始判卷：积分不足。列表里这份还在，点进去可以再试一次。')
})

test('an analysis that the edit drawer could not start is told of in the drawer, until something is saved', async () => {
  answer(examPapersApi, 'orderSuggestion', { changed: false, order: [] })
  answer(examPapersApi, 'startAnalyze', () => refuse('服务暂时不可用'))
  const { user } = await openPaper(paper({ analysis: {} }))
  await user.click(button('编辑手写题'))
  const drawer = within(screen.getByRole('dialog'))
  await user.click(drawer.getByRole('button', { name: '保存并重新分析' }))
  drawer.getByText('服务暂时不可用')
  answer(examPapersApi, 'update', { changed: ['title'], titleSource: 'user' })
  await user.type(drawer.getByLabelText('标题'), '二')
  await user.click(drawer.getByRole('button', { name: '只保存' }))
  drawer.getByText('标题已保存。')
  expect(drawer.queryByText('服务暂时不可用')).toBeNull()
})

test('a changed kind is reported as changed even when the reload fails', async () => {
  answer(examPapersApi, 'update', { changed: ['kind'] })
  const { user } = await openPaper(paper({ analysis: {}, kindSource: 'auto', kindConfidence: 0.74 }))
  answer(examPapersApi, 'detail', () => refuse('坏了'))
  await user.click(button('其实是作业'))
  screen.getByText(/^已改成「作业」/)
  screen.getByText(/^刷新失败/)
  expect(screen.queryByRole('alert')).toBeNull()
})

test('the appeals callout finds its question under another filter', async () => {
  const questions = [
    question({ id: 'q0', outcome: 'correct' }),
    question({ appeal: { status: 'pending', requestedAt: '2026-03-04T23:30:00Z' } }),
  ]
  const { user } = await openPaper(paper({ questions, pendingAppeals: 1 }), 'parent')
  await user.click(button('做对的 1'))
  await user.click(button('逐题确认'))
  button('同意，算做对')
  screen.getByText(/孩子提交于 2026-03-05/)
})

test('gaps are explained unasked once for each set of them, however often the paper is opened', async () => {
  const gap = (key: string): KnowledgeGap => ({
    key,
    reqId: 'r',
    shortName: '因式分解',
    point: key,
    trainingStatus: 'weak',
    wrongCount: 1,
  })
  const asked = answer(examPapersApi, 'explainKnowledge', { clusters: [] })
  const open = (...keys: string[]) => openPaper(paper({ knowledgeGaps: keys.map(gap) }))
  const first = await open('a')
  screen.getByText(/^这次没生成出讲解/)
  first.unmount()
  ;(await open('a')).unmount()
  expect(asked.calls).toHaveLength(1)

  const cluster = { key: 'a', title: '分解到底', what: '', why: '', how: '', example: '', drill: '' }
  const again = answer(examPapersApi, 'explainKnowledge', { clusters: [cluster], scopeVersion: 2 })
  const { user } = await open('a', 'b')
  screen.getByText('怎么学这一条 · 分解到底')
  screen.getByText(/^这一处的讲解没生成出来/)
  expect(screen.queryByText(/每一处都已有讲解/)).toBeNull()
  await user.click(button('重新讲一遍'))
  expect(again.calls.map(([, , force]) => force)).toEqual([false, true])

  // What a similar question has to come before can't be opened yet.
  const locked = question({ gate: { canPractice: true, canExplain: false, explainBlock: 'need_practice' } })
  const explained = { knowledgeGaps: [gap('a')], knowledgeExplain: { clusters: [cluster], scopeVersion: 2 } }
  const { unmount } = await openPaper(paper(explained))
  screen.getByText(/每一处都已有讲解/)
  unmount()
  await openPaper(paper({ ...explained, questions: [locked] }))
  expect(screen.queryByText(/每一处都已有讲解/)).toBeNull()
})

test('a practice record is claimed only for a chosen question', async () => {
  const claims = answer(examPapersApi, 'claimPracticeState', undefined)
  const { user } = await openPaper(
    paper({ practiceArchive: { archiveId: 'a1', pendingCount: 1, rows: [{ rowKey: 'k' }] } }),
  )
  await user.click(button(/点此认领/))
  await user.click(button('认领'))
  screen.getByText('请先选出这条练习记录对应的是哪一题')
  await user.selectOptions(screen.getByLabelText('对应的题'), 'q1')
  await user.click(button('认领'))
  expect(claims.calls).toEqual([['s1', 'p1', 'a1', { rowKey: 'k', targetQuestionId: 'q1' }]])
})
