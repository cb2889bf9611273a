// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { answer, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { behaviorApi, type DailyStudySummary } from '#service/api/behaviorApi.ts'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { type PlanTask, plansApi } from '#service/api/plansApi.ts'
import { reportsApi } from '#service/api/reportsApi.ts'
import { type TextbookSyncView, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { materialAlertsOf, nextStageOf, planTaskRoute } from './nextSteps.ts'
import { StudentHomePage } from './StudentHomePage.tsx'

/**
 * Stands twice in the default plan, which makes a goal of 60 minutes for one subject.
 */
const TASK: PlanTask = { kind: 'knowledge', subject: '数学', content: '练因式分解', durationMinutes: 30 }
const BOOK = {
  subject: '数学',
  cursor: 0,
  total: 20,
  steps: [{ volumeName: '八上', unitName: '三角形' }],
} as TextbookSyncView
/**
 * The id comes first in the spread, so a paper that brings its own keeps it.
 */
const papersOf = (list: Partial<ExamPaper>[]) => list.map((paper) => ({ id: 'p', ...paper }))
const fail = () => refuse('坏了')
const open = () => renderPage(<StudentHomePage />, { as: 'pupil' })
const link = (name: string | RegExp) => screen.getByRole('link', { name })

// By default the plan is the only load that succeeds. Each test replaces just the answers it
// depends on, before opening the page or before a retry.
beforeEach(() => {
  answer(plansApi, 'get', { revision: 1, tasks: [TASK, TASK] })
  answer(tutorSessionsApi, 'active', fail)
  answer(behaviorApi, 'subjectTime', fail)
  answer(behaviorApi, 'dailyStudy', fail)
  answer(behaviorApi, 'dailySummary', fail)
  answer(examPapersApi, 'list', fail)
  answer(textbookSyncApi, 'view', fail)
  answer(reportsApi, 'errorTimeline', fail)
})

test('six loads fail, each into its own section', async () => {
  const { user } = await open()
  screen.getByText('今天的学习数据暂时没读到')
  expect(screen.getAllByText('下拉刷新试试')).toHaveLength(3)
  expect(screen.queryByRole('img', { name: /近 7 天/ })).toBeNull()
  // With no study times read, both tasks still count as undone.
  link('今天计划:0/ 2 项,还差 2 项')
  answer(examPapersApi, 'list', papersOf([{ status: 'failed' }]))
  answer(textbookSyncApi, 'view', BOOK)
  // The textbook's answer was changed too, and its tile is expected after this single click on the
  // papers' retry.
  await user.click(button(/手写题材料清单暂时读不到/))
  await screen.findByText('1 份材料识别没完成')
  link('教材进度:0%,按课时顺序')
})

test('only the plan takes the page with it', async () => {
  answer(plansApi, 'get', fail)
  const { user } = await open()
  expect(screen.queryByText('学习数据')).toBeNull()
  // A null plan is a valid answer, not a failure: the page appears and its list says that the plan
  // is being made.
  answer(plansApi, 'get', null)
  await user.click(button('重试'))
  await screen.findByText(/今日计划生成中/)
})

// The two tasks share a subject and are measured against its total: 2 × 30 minutes are 3600
// seconds. One second less leaves both undone, not just the second.
test.each([
  [3599, '还差 2 项'],
  [3600, '都做完了'],
])('%i seconds of a subject against its two half hours', async (activeStudySeconds, text) => {
  // The earlier report of the same subject must be replaced, not added. Added, 3599 would grow to
  // 3659 and finish the plan, and the strip would show 61 minutes.
  const overtaken = { subject: '数学', activeStudySeconds: 60 }
  answer(behaviorApi, 'subjectTime', { subjects: [overtaken, { subject: '数学', activeStudySeconds }] })
  await open()
  screen.getByText(text)
  // 3599 seconds round up to 60 minutes, so both cases read the same here although only one meets
  // the goal.
  expect(screen.getByText(/今天已学/).textContent).toContain('60 分钟 · 目标 60 分钟')
})

test('losses carry a true minus; without grade scores there is no legend', async () => {
  // The row has no gradeScore, hence the unread level and the missing legend. The raw -2.346 is
  // shown with two decimals, the converted -1 with one.
  const dimensionDeltas = [{ dimension: '理解力', delta: -2.346, effectiveDelta: -1, evidenceCount: 2 }]
  answer(behaviorApi, 'dailySummary', { questionCount: 0, masteryDelta: -2.5, dimensionDeltas } as DailyStudySummary)
  answer(textbookSyncApi, 'view', BOOK)
  const { user } = await open()
  link('掌握度:−2.5,今天的净下降')
  link('教材进度:0%,按课时顺序')
  await user.click(button(/展开今日能力增长/))
  screen.getByRole('listitem', { name: '理解力 今日 −2.35，折合 −1.0 分，水平分未读到' })
  expect(screen.queryByText('+N 分')).toBeNull()
})

/**
 * A confidence of 0.5 raises the alert about the subject; the first case below shows that 0 and
 * 0.6 do not.
 */
const UNSURE = { materialForm: { formConfidence: 0.5 } }
const GUESSED = { kindSource: 'auto', kindConfidence: 0.7 }
const STALE = { status: 'done', analysisStale: true } as const

// The alerts have an order of their own: the stale paper is listed first, yet its alert comes
// second. The last case has grounds for four alerts and expects two, so the guessed kind and the
// stale result give way.
test.each<[Partial<ExamPaper>[], string[]]>([
  [[{ materialForm: { formConfidence: 0 } }, { materialForm: { formConfidence: 0.6 } }, { kindSource: 'auto' }], []],
  [
    [STALE, GUESSED, GUESSED],
    ['2 份材料类别待确认', '1 份材料的结论已过时'],
  ],
  [
    [STALE, GUESSED, UNSURE, { status: 'partial_failed' }],
    ['1 份材料没认出是哪一科', '1 份材料识别没完成'],
  ],
])('alerts of %j', (papers, titles) => {
  expect(materialAlertsOf(papersOf(papers)).map(({ title }) => title)).toEqual(titles)
})

test('the next step: mistakes, then what was begun, then the plan, then the textbook', () => {
  const sources = {
    papers: papersOf([
      {},
      { subject: '物理', summary: { wrong: 2 }, createdAt: '2026-03-01T12:00' },
      { summary: { wrong: 1 } },
    ]),
    sessions: [{ _id: 'free' }, { _id: 'b', knowledgeNodeId: 'n 1', nodeName: '浮力' }],
    undone: [{ ...TASK, start: '09:00' }],
    textbook: BOOK,
    today: '2026-03-01',
  }
  // Empties the named sources, so that each expectation below reaches the next one in rank.
  const without = (...keys: string[]) =>
    nextStageOf({ ...sources, ...Object.fromEntries(keys.map((key) => [key, []])) })
  // 2 and 1 wrong answers make 3 over two entries, so no single subject is named. Only the physics
  // paper has today's date, which gives the 2 of today.
  expect(without()).toMatchObject({
    title: '手写题 · 3 道错题已归并成一组',
    description: '3 份材料 · 其中 2 道是今天拍的',
  })
  // Without the third paper, the mistakes all belong to physics, and the title names it.
  expect(nextStageOf({ ...sources, papers: sources.papers.slice(0, 2) })?.title).toBe('物理 · 2 道错题已归并成一组')
  // The first session has no knowledge node and is passed over for the second. The space in its
  // node id must arrive encoded.
  expect(without('papers')?.to).toBe(`/session?node=n%201&name=${encodeURIComponent('浮力')}`)
  expect(without('papers', 'sessions')?.description).toBe('数学 · 09:00 开始 · 30 分钟')
  expect(without('papers', 'sessions', 'undone')?.description).toBe('数学 · 八上 · 已学到 0%')
})

// A requirement with a reqId opens that scope under the task's content; without one it falls back
// to the knowledge node, named after the subject. A plain knowledge task without a node leads to
// the bare session.
test.each([
  [{ kind: 'reading' }, '/reading'],
  [{ kind: 'training', trainingKey: 'gone' }, '/training'],
  [
    { kind: 'requirement', reqId: 'r1' },
    '/session?rscope={"scopeType":"req","reqId":"r1","subject":"数学"}&name=练因式分解',
  ],
  [{ kind: 'requirement', knowledgeNodeId: 'n1' }, '/session?node=n1&name=数学'],
  [{}, '/session'],
])('the task %j leads to %s', (task, route) => {
  // Decoded before comparing, so the expected routes can be written in readable form.
  expect(decodeURIComponent(planTaskRoute({ ...TASK, ...task }))).toBe(route)
})
