// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { resetQueryCache } from '#service/queryCache.ts'
import { controlBackend } from '#service/testBackend.fixture.ts'
import { PlansPage } from './PlansPage.tsx'

const auth = { studentId: 'pupil' as string | null, studentProfile: { weekdayStartTime: '18:30', taskBreakMinutes: 5 } }
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth }))

let backend: ReturnType<typeof controlBackend>
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2025-01-01T10:00:00+08:00'), toFake: ['Date'] })
  backend = controlBackend()
  resetQueryCache()
  auth.studentId = 'pupil'
})
afterEach(() => void vi.useRealTimers())

const answer = (path: string, status: number, body?: unknown) =>
  act(() => backend.call(`/students/pupil/${path}`).answer(status, body))
const task = (fields: object) => ({ kind: 'knowledge', subject: '数学', durationMinutes: 20, ...fields })
const plan = {
  revision: 3,
  tasks: [
    task({ content: '练习「因式分解」', knowledgeNodeId: 'p1', userLocked: true }),
    task({ content: '练习「绝对值」', knowledgeNodeId: 'p2', durationMinutes: 25 }),
    task({ content: '练习「病句辨析」', knowledgeNodeId: 'p3', subject: '语文', durationMinutes: 50 }),
  ],
}
const states = () => screen.getAllByRole('listitem').map((row) => row.dataset.state)
const press = (name: string | RegExp) => fireEvent.click(screen.getAllByRole('button', { name })[0])

async function open() {
  render(<PlansPage />, { wrapper: MemoryRouter })
  await answer('behavior/subject-time?from=2025-01-01&to=2025-01-01', 200, {
    subjects: [{ subject: '数学', activeStudySeconds: 2700 }],
  })
  await answer('plans?date=2025-01-01', 200, plan)
}

test('without a pupil there is nothing to load', () => {
  auth.studentId = null
  render(<PlansPage />, { wrapper: MemoryRouter })
  expect(screen.getByText('请先关联学生档案')).toBeTruthy()
  expect(screen.queryByRole('button')).toBeNull()
  expect(backend.waiting).toEqual([])
})

test('the day shows its times, what is done and what comes next', async () => {
  await open()
  expect(screen.getByText('今天 3 项任务 · 共 1h35min')).toBeTruthy()
  expect(screen.getByText('19:25–20:15')).toBeTruthy()
  expect(screen.getAllByText('已学 45min')).toHaveLength(2)
  expect(states()).toEqual(['done', 'done', 'next'])
})

test("another day never shows the day before's plan or study time, and the keyboard stays where it was", async () => {
  await open()
  const stepper = screen.getByRole('button', { name: '前一天' })
  press('前一天')
  expect(screen.getByText('加载中...')).toBeTruthy()
  expect(screen.queryAllByRole('listitem')).toEqual([])
  await answer('plans?date=2024-12-31', 200, plan)
  expect(stepper.isConnected).toBe(true)
  expect(screen.getByText('2024/12/31')).toBeTruthy()
  expect(states()).toEqual(['next', 'todo', 'todo'])

  fireEvent.change(screen.getByLabelText('选择日期'), { target: { value: '' } })
  expect(screen.getByText('2024/12/31')).toBeTruthy()
  press('前一天')
  await answer('plans?date=2024-12-30', 500, { message: '暂时不可用' })
  expect(screen.getByText('暂时不可用')).toBeTruthy()
  press('重试')
  await answer('plans?date=2024-12-30', 200, plan)
  expect(screen.getByText('2024/12/30')).toBeTruthy()
})

test('a day that is known shows at once, and is asked for again behind that', async () => {
  await open()
  cleanup()
  render(<PlansPage />, { wrapper: MemoryRouter })
  expect(states()).toEqual(['done', 'done', 'next'])
  await answer('behavior/subject-time', 200, { subjects: [{ subject: '语文', activeStudySeconds: 3000 }] })
  expect(states()).toEqual(['next', 'todo', 'done'])
})

test('a day without a plan gets one; a failure leaves the plan as it was', async () => {
  render(<PlansPage />, { wrapper: MemoryRouter })
  await answer('plans?date=2025-01-01', 200, null)
  press('生成计划')
  expect(screen.getByRole('dialog').textContent).toContain('(第 1 版)')
  expect(screen.getByRole('dialog').textContent).not.toContain('覆盖')
  press('确认重排')
  expect(backend.call('/students/pupil/plans/regenerate').body).toEqual({ date: '2025-01-01' })
  await answer('plans/regenerate', 200, {})
  await answer('plans?date=2025-01-01', 200, plan)
  expect(screen.getByText('计划已重新生成(保留手动锁定任务)')).toBeTruthy()

  press('自动调整')
  expect(screen.getByRole('dialog').textContent).toContain('从第 3 版升到第 4 版。 手动锁定的 1 项任务会保留;')
  press('确认重排')
  await answer('plans/regenerate', 503, { message: '排课繁忙' })
  expect(screen.getByText('重排失败: 排课繁忙')).toBeTruthy()
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(states()).toHaveLength(3)

  press('自动调整')
  press('确认重排')
  await act(() => backend.call('/students/pupil/plans/regenerate').lose())
  await answer('plans?date=2025-01-01', 200, { ...plan, revision: 4 })
  expect(screen.getByText('第 4 版')).toBeTruthy()
  expect(screen.getByText(/可能已经生效/)).toBeTruthy()
})

test('results of a day that went down carry one sign', async () => {
  await open()
  press('今日成果 ›')
  const summary = {
    scoreGain: 0.1 + 0.2,
    scoreLoss: 4,
    masteryDelta: -2.5,
    dimensionDelta: -1,
    avgDimensionDelta: null,
  }
  await answer(`behavior/daily-summary?date=2025-01-01&subject=${encodeURIComponent('数学')}`, 200, summary)
  const text = screen.getByRole('dialog', { name: '今日数学学习成果(2025-01-01)' }).textContent
  expect(text).toContain('总得分 +0.3 / 总扣分 -4')
  expect(text).toContain('掌握度净提升 -2.5 · 综合能力提升 -1')
})

test('the reasons for all tasks need the tree once, and a failed load is tried again', async () => {
  await open()
  const why = /选点依据/
  press(why)
  await answer('capability/tree?view=subject', 500, {})
  expect(screen.getByRole('dialog').textContent).toContain('为什么今天学「病句辨析」?语文 · 50 分钟 · 通用规则')
  press('知道了')
  press(why)
  const nodes = [{ id: 'p3', name: '病句辨析', nodeType: 'knowledge_point', subject: '语文', gradeRange: [] }]
  await answer('capability/tree?view=subject', 200, { nodes })
  expect(screen.getByRole('dialog').textContent).toContain('学段内通用考点')
  press('知道了')
  press(why)
  expect(screen.getByRole('dialog').textContent).toContain('学段内通用考点')
  expect(backend.paths().filter((path) => path.includes('tree'))).toEqual([])
})
