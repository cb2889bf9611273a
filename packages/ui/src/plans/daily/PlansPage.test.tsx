// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TRAINING_GOAL_PERIOD_META } from '#domain/trainings.ts'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { behaviorApi, type DailyStudySummary, type SubjectTime } from '#service/api/behaviorApi.ts'
import { type CapabilityNode, capabilityApi } from '#service/api/capabilityApi.ts'
import { type DayPlan, type PlanTask, plansApi } from '#service/api/plansApi.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { PlansPage } from './PlansPage.tsx'

const task = (content: string, fields: Partial<PlanTask>): PlanTask => ({
  kind: 'knowledge',
  subject: '数学',
  durationMinutes: 20,
  content,
  ...fields,
})
const PLAN: DayPlan = {
  revision: 3,
  tasks: [
    task('练习「因式分解」', { knowledgeNodeId: 'p1', userLocked: true }),
    task('练习「绝对值」', { knowledgeNodeId: 'p2', durationMinutes: 25 }),
    task('练习「病句辨析」', { knowledgeNodeId: 'p3', subject: '语文', durationMinutes: 50 }),
  ],
}
const studied = (subject: string, activeStudySeconds: number) =>
  answer(behaviorApi, 'subjectTime', (_id, from) => ({
    subjects: from === '2025-01-01' ? [{ subject, activeStudySeconds } as SubjectTime] : [],
  }))

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2025-01-01T10:00:00+08:00'), toFake: ['Date'] })
  answer(readingApi, 'goalPlans', [])
  answer(plansApi, 'get', PLAN)
  studied('数学', 2700)
})
afterEach(() => void vi.useRealTimers())

const open = () => renderPage(<PlansPage />, { pupil: { weekdayStartTime: '18:30', taskBreakMinutes: 5 } })
const states = () => screen.getAllByRole('listitem').map((row) => row.dataset.state)

test('without a pupil there is nothing to load', async () => {
  const plan = answer(plansApi, 'get', PLAN)
  await renderPage(<PlansPage />, { as: 'nobody' })
  screen.getByText('请先关联学生档案')
  expect(screen.queryByRole('button')).toBeNull()
  expect(plan.calls).toEqual([])
})

test('the day shows its times, what is done and what comes next', async () => {
  await open()
  screen.getByText('今天 3 项任务 · 共 1h35min')
  screen.getByText('19:25–20:15')
  expect(screen.getAllByText('已学 45min')).toHaveLength(2)
  expect(states()).toEqual(['done', 'done', 'next'])
})

test('a reward that was paid is not promised again after the goals were raised', async () => {
  const rows = [{ key: 'wordform-en', metric: 'groups' as const, value: 2, done: 1 }]
  const plan = { period: 'day' as const, meta: TRAINING_GOAL_PERIOD_META.day, goal: { entries: rows }, rows }
  answer(readingApi, 'goalPlans', [{ period: 'day', plan: { ...plan, percent: 50, achieved: false, claimed: true } }])
  await open()
  screen.getByText('已奖励 10 糖豆')
})

test('goals that come late never push the plan away from under the pointer', async () => {
  const goals = answerLater(readingApi, 'goalPlans')
  await open()
  expect(screen.queryAllByRole('listitem')).toEqual([])
  await goals.refuse('繁忙')
  expect(states()).toHaveLength(3)
})

test("another day never shows the day before's plan or study time, and the keyboard stays where it was", async () => {
  const { user } = await open()
  const days = answerLater(plansApi, 'get')
  const stepper = button('前一天')
  await user.click(stepper)
  screen.getByText('加载中...')
  expect(screen.queryAllByRole('listitem')).toEqual([])
  await days.reply(PLAN)
  expect(stepper.isConnected).toBe(true)
  screen.getByText('2024/12/31')
  expect(states()).toEqual(['next', 'todo', 'todo'])

  fireEvent.change(screen.getByLabelText('选择日期'), { target: { value: '' } })
  screen.getByText('2024/12/31')
  await user.click(button('前一天'))
  await days.refuse('暂时不可用')
  screen.getByText('暂时不可用')
  await user.click(button('重试'))
  await days.reply(PLAN)
  screen.getByText('2024/12/30')
  expect(days.calls.map(([, day]) => day)).toEqual(['2024-12-31', '2024-12-30', '2024-12-30'])
})

test('a day that is known shows at once, and is asked for again behind that', async () => {
  const { unmount } = await open()
  unmount()
  const time = answerLater(behaviorApi, 'subjectTime')
  await open()
  expect(states()).toEqual(['done', 'done', 'next'])
  await time.reply({ subjects: [{ subject: '语文', activeStudySeconds: 3000 } as SubjectTime] })
  expect(states()).toEqual(['next', 'todo', 'done'])
})

test('a day without a plan gets one; a failure leaves the plan as it was', async () => {
  answer(plansApi, 'get', null)
  const regenerate = answer(plansApi, 'regenerate', undefined)
  const { user } = await open()
  await user.click(button('生成计划'))
  expect(screen.getByRole('dialog').textContent).toContain('(第 1 版)')
  expect(screen.getByRole('dialog').textContent).not.toContain('覆盖')
  answer(plansApi, 'get', PLAN)
  await user.click(button('确认重排'))
  expect(regenerate.calls).toEqual([['s1', '2025-01-01']])
  screen.getByText('计划已重新生成(保留手动锁定任务)')

  await user.click(button('自动调整'))
  expect(screen.getByRole('dialog').textContent).toContain('从第 3 版升到第 4 版。 手动锁定的 1 项任务会保留;')
  answer(plansApi, 'regenerate', () => refuse('排课繁忙'))
  await user.click(button('确认重排'))
  screen.getByText('重排失败: 排课繁忙')
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(states()).toHaveLength(3)

  await user.click(button('自动调整'))
  answer(plansApi, 'regenerate', loseReply)
  answer(plansApi, 'get', { ...PLAN, revision: 4 })
  await user.click(button('确认重排'))
  screen.getByText('第 4 版')
  screen.getByText(/可能已经生效/)
})

test('results of a day that went down carry one sign', async () => {
  const { user } = await open()
  const summary = answer(behaviorApi, 'dailySummary', {
    scoreGain: 0.1 + 0.2,
    scoreLoss: 4,
    masteryDelta: -2.5,
    dimensionDelta: -1,
    avgDimensionDelta: null,
  } as DailyStudySummary)
  await user.click(screen.getAllByRole('button', { name: '今日成果 ›' })[0]!)
  expect(summary.calls).toEqual([['s1', '2025-01-01', '数学']])
  const text = screen.getByRole('dialog', { name: '今日数学学习成果(2025-01-01)' }).textContent
  expect(text).toContain('总得分 +0.3 / 总扣分 -4')
  expect(text).toContain('掌握度净提升 -2.5 · 综合能力提升 -1')
})

test('the reasons for all tasks need the tree once, and a failed load is tried again', async () => {
  const { user } = await open()
  const askWhy = () => user.click(screen.getAllByRole('button', { name: /选点依据/ })[0]!)
  answer(capabilityApi, 'tree', () => refuse('坏了'))
  await askWhy()
  expect(screen.getByRole('dialog').textContent).toContain('为什么今天学「病句辨析」?语文 · 50 分钟 · 通用规则')
  await user.click(button('知道了'))

  const node = { id: 'p3', name: '病句辨析', nodeType: 'knowledge_point', subject: '语文', gradeRange: [] }
  const tree = answer(capabilityApi, 'tree', { nodes: [node as unknown as CapabilityNode] } as never)
  for (let visit = 0; visit < 2; visit++) {
    await askWhy()
    expect(screen.getByRole('dialog').textContent).toContain('学段内通用考点')
    await user.click(button('知道了'))
  }
  expect(tree.calls).toHaveLength(1)
})
