// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { UnsavedRouter } from '#kit/unsaved/UnsavedRouter.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { controlBackend } from '#service/testBackend.fixture.ts'
import { SubjectPlanPanel } from '../SubjectPlanPanel.tsx'
import { planFormOf, withSubject } from './planForm.ts'

vi.mock('#domain/dateKeys.ts', async (load) => ({ ...(await load<object>()), todayKey: () => '2025-03-03' }))

const profile: StudentProfile = {
  _id: 'kid',
  name: '小禾',
  stage: 'junior',
  grade: 8,
  subjects: [
    { subject: '数学', weekdayMinutes: 40, holidayMinutes: 60 },
    { subject: '英语', weekdayMinutes: 20, holidayMinutes: 50 },
    { subject: '物理', enabled: false, weight: 2 },
  ],
}

let backend: ReturnType<typeof controlBackend>
beforeEach(() => {
  backend = controlBackend()
})

const minutesOf = (subject: string, tier = '工作日') =>
  Number((screen.getByLabelText(`${subject}每天分钟数(${tier})`) as HTMLInputElement).value)
const both = () => [minutesOf('数学'), minutesOf('英语')]
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const answer = (path: string, status: number, body?: unknown) =>
  act(() => backend.call(`/students/kid${path}`).answer(status, body))

test('a subject that joins gets the average of the others, in both tiers', () => {
  const form = planFormOf(profile)
  const joined = withSubject(form, '物理', true)
  expect([joined.minutes.weekday.物理, joined.minutes.holiday.物理]).toEqual([30, 55])
  const none = withSubject(withSubject(form, '数学', false), '英语', false)
  expect(none.minutes.weekday).toMatchObject({ 数学: 0, 英语: 0 })
  const first = withSubject(none, '物理', true)
  expect([first.minutes.weekday.物理, first.minutes.holiday.物理]).toEqual([30, 60])
})

test('the total keeps the ratio of the subjects, also while it is typed', async () => {
  render(<SubjectPlanPanel profile={profile} />)
  press('增加工作日总时长')
  expect(both()).toEqual([50, 25])
  const total = screen.getByLabelText('工作日每天总时长(分钟)')
  await userEvent.clear(total)
  await userEvent.type(total, '120')
  expect(both()).toEqual([80, 40])
  await userEvent.type(total, '0')
  expect(both()).toEqual([120, 120])
  expect(total).toHaveProperty('value', '240')
})

test('saving writes both tiers, then has the day planned anew', async () => {
  const saved = vi.fn()
  render(<SubjectPlanPanel profile={profile} onSaved={saved} />)
  press('增加数学时间')
  press('把本档复制到节假日')
  press('保存设置')
  expect(backend.call('/students/kid').body).toEqual({
    subjects: [
      { subject: '数学', enabled: true, weight: 0, weekdayMinutes: 45, holidayMinutes: 45 },
      { subject: '英语', enabled: true, weight: 0, weekdayMinutes: 20, holidayMinutes: 20 },
      { subject: '物理', enabled: false, weight: 2, weekdayMinutes: 0, holidayMinutes: 0 },
    ],
    weekdayStartTime: '09:00',
    holidayStartTime: '09:00',
    taskBreakMinutes: 10,
  })
  await answer('', 200, {})
  await answer('/plans/regenerate', 500, {})
  expect(screen.getByText(/^设置已保存; 计划重排失败/)).toBeTruthy()
  expect(saved).toHaveBeenCalledOnce()
  press('增加数学时间')
  expect(screen.queryByText(/^设置已保存/)).toBeNull()
  expect(screen.getByText('有未保存的改动,离开前请先保存')).toBeTruthy()
})

test('what is changed while saving stays unsaved, and a failed save keeps the edits', async () => {
  const close = vi.fn()
  render(
    <UnsavedRouter>
      <SubjectPlanPanel profile={profile} onClose={close} />
    </UnsavedRouter>,
  )
  press('保存设置')
  fireEvent.change(screen.getByLabelText(/^数学每天分钟数滑块/), { target: { value: '90' } })
  await answer('', 200, {})
  await answer('/plans/regenerate', 200, {})
  await act(async () => press('关闭'))
  await act(async () => press('取消'))
  expect(close).not.toHaveBeenCalled()
  press('保存设置')
  await answer('', 500, { message: '暂时不可用' })
  expect(screen.getByText('保存失败: 暂时不可用')).toBeTruthy()
  expect(minutesOf('数学')).toBe(90)
})

test('a suggestion is marked, and no reload takes no unsaved edits away', async () => {
  const { rerender } = render(<SubjectPlanPanel profile={profile} onSaved={() => {}} />)
  fireEvent.click(screen.getByRole('tab', { name: '节假日' }))
  press('增加数学时间')
  fireEvent.click(screen.getByRole('tab', { name: /工作日/ }))
  press('AI 评估')
  expect(backend.call('/students/kid/evaluate-weights').body).toEqual({ tier: 'weekday' })
  await answer('/evaluate-weights', 200, [
    { subject: '数学', minutes: 25 },
    { subject: '英语', minutes: 35 },
    { subject: '物理', minutes: 10 },
  ])
  expect(both()).toEqual([25, 35])
  expect(screen.getByTitle('AI 评估前:40 分钟')).toBeTruthy()

  rerender(<SubjectPlanPanel profile={{ ...profile }} onSaved={() => {}} />)
  expect(both()).toEqual([25, 35])
  fireEvent.click(screen.getByRole('tab', { name: '节假日' }))
  expect(minutesOf('数学', '节假日')).toBe(65)
  expect(screen.queryByTitle(/^AI 评估前/)).toBeNull()

  rerender(<SubjectPlanPanel profile={{ ...profile, taskBreakMinutes: 5 }} onSaved={() => {}} />)
  expect(minutesOf('数学', '节假日')).toBe(65)
})

test('a suggestion is shown as it was answered, and its ratio shares out a total that is not saved yet', async () => {
  render(<SubjectPlanPanel profile={profile} />)
  const evaluate = async () => {
    press('AI 评估')
    await answer('/evaluate-weights', 200, [
      { subject: '数学', minutes: 33 },
      { subject: '英语', minutes: 27 },
    ])
  }
  await evaluate()
  expect(both()).toEqual([33, 27])
  fireEvent.change(screen.getByLabelText('工作日每天总时长(分钟)'), { target: { value: '120' } })
  await evaluate()
  expect(both()).toEqual([66, 54])
  // The saved plan, which was evaluated, doesn't have 物理 yet.
  press('启用物理')
  await evaluate()
  expect([...both(), minutesOf('物理')]).toEqual([66, 54, 60])
})

test.each([
  ['600', 60],
  ['-5', 0],
  ['7.5', 8],
])('a break typed as %s is saved as %i', (value, taskBreakMinutes) => {
  render(<SubjectPlanPanel profile={profile} />)
  fireEvent.change(screen.getByLabelText('每个计划完成后的休息时间(分钟)'), { target: { value } })
  press('保存设置')
  expect(backend.call('/students/kid').body).toMatchObject({ taskBreakMinutes })
})

test('the pupil sees how the day is set up', () => {
  render(<SubjectPlanPanel profile={{ ...profile, taskBreakMinutes: 0 }} readOnly />)
  expect(document.body.textContent).toContain('未启用:物理工作日今天60 分钟节假日110 分钟')
  expect(document.body.textContent).toContain('从 09:00 开始排, 每完成一个任务休息 不休息。')
  expect(screen.queryByRole('button')).toBeNull()
})
