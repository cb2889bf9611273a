// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { creditsApi } from '#service/api/creditsApi.ts'
import { type FeedbackRecord, feedbackApi } from '#service/api/feedbackApi.ts'
import { type QuestionReport, questionReportsApi } from '#service/api/questionReportsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { FeedbackAdminPage } from './inbox/FeedbackAdminPage.tsx'
import { FeedbackPolicyAdminPage } from './policy/FeedbackPolicyAdminPage.tsx'
import { QuestionReportsAdminPage } from './reports/QuestionReportsAdminPage.tsx'

const open = { status: 'open', createdAt: new Date().toISOString() } as const
const feedback = (_id: string, more: Partial<FeedbackRecord> = {}): FeedbackRecord => ({
  _id,
  ...open,
  category: 'bug',
  userId: 'u1',
  roles: ['parent'],
  content: `反馈 ${_id}`,
  ...more,
})
const report = (_id: string, more: Partial<QuestionReport> = {}): QuestionReport => ({
  _id,
  ...open,
  type: 'answer',
  questionId: 'q1',
  description: `报错 ${_id}`,
  ...more,
})

function show(page: ReactNode) {
  answer(creditsApi, 'feedbackPolicy', () => refuse('繁忙'))
  return renderPage(page, { as: 'operator' })
}
const valuesOf = (fields: HTMLElement[]) => fields.map((field) => (field as HTMLInputElement).value)

test('after a failed load only what was edited is saved, an empty field as 0; only a reload that was asked for refills the fields', async () => {
  const { calls } = answer(creditsApi, 'setFeedbackPolicy', (policy) => ({
    ...policy,
    updatedAt: '今天',
    updatedBy: '运营',
  }))
  const { user } = await show(<FeedbackPolicyAdminPage />)
  screen.getByText('加载失败: 繁忙')
  screen.getByText(/下面显示的是默认值/)
  expect(screen.getByText('保存')).toHaveProperty('disabled', true)
  await user.clear(screen.getByLabelText('奖励下限'))
  answer(creditsApi, 'feedbackPolicy', { submitCost: 4, rewardMin: 20, rewardMax: 1000 })
  await user.click(screen.getByText('保存'))
  expect(calls).toEqual([[{ submitCost: 4, rewardMin: 0, rewardMax: 1000 }]])
  screen.getByText('最后修改 今天 · 运营')
  expect(screen.queryByText(/下面显示的是默认值/)).toBeNull()

  await user.type(screen.getByLabelText('奖励上限'), '5')
  answer(creditsApi, 'feedbackPolicy', { submitCost: 4, rewardMin: 0, rewardMax: 1000 })
  await act(async () => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  expect(await screen.findByLabelText('奖励上限')).toHaveProperty('value', '10005')
  await user.click(screen.getByText('重新加载'))
  expect(valuesOf(await screen.findAllByRole('spinbutton'))).toEqual(['4', '0', '1000'])
})

describe('the feedback inbox', () => {
  test('a slow answer for the former filter is dropped, and a failure keeps the list', async () => {
    const list = answerLater(feedbackApi, 'list')
    const { user } = await show(<FeedbackAdminPage />)
    await user.click(screen.getByLabelText('已处理'))
    await list.call(1).reply([feedback('new', { status: 'handled' })])
    await list.call(0).reply([feedback('old')])
    await user.click(screen.getByText('刷新'))
    await list.refuse('繁忙')
    screen.getByText('加载失败: 繁忙')
    expect(screen.getAllByText(/^反馈 /).map(({ textContent }) => textContent)).toEqual(['反馈 new'])
  })

  test('a grant holds both buttons, is told beyond its reload, and empties its own fields only', async () => {
    answer(feedbackApi, 'list', [feedback('a'), feedback('b', { roles: ['parent', 'student'] })])
    const reward = answerLater(feedbackApi, 'reward')
    const { user } = await show(<FeedbackAdminPage />)
    for (const field of screen.getAllByRole('spinbutton')) await user.type(field, '20')
    await user.click(screen.getAllByText('发放奖励')[0])
    for (const label of ['发放中...', '处理中...']) expect(screen.getByText(label)).toHaveProperty('disabled', true)
    await reward.reply({ amount: 20, balance: 30, notified: 1 })
    expect(reward.calls).toEqual([['a', { amount: 20 }]])
    expect(valuesOf(await screen.findAllByRole('spinbutton'))).toEqual(['', '20', '20'])
    screen.getByText(/^已发放 20 积分/)
  })

  test('the viewer wraps around, tells of a broken picture and of a refused window, and releases what it opened', async () => {
    answer(feedbackApi, 'list', [
      feedback('a', {
        images: [
          { data: 'AAAA', size: 500 },
          { data: 'BBBB', size: 2048 },
        ],
      }),
    ])
    const { user } = await show(<FeedbackAdminPage />)
    await user.click(screen.getByAltText('附件 1'))
    fireEvent.error(screen.getByRole('dialog').querySelector('img')!)
    screen.getByText('图片数据无法解析(附件可能已损坏)')
    await user.keyboard('{ArrowLeft}')
    screen.getByText('2 / 2 · 2 KB')
    expect(screen.queryByText(/^图片数据无法解析/)).toBeNull()
    await user.keyboard('{ArrowRight}')
    screen.getByText('1 / 2')

    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    URL.createObjectURL = vi.fn().mockReturnValueOnce('blob:opened').mockReturnValueOnce('blob:blocked')
    const released: string[] = []
    URL.revokeObjectURL = (address) => released.push(address)
    window.open = vi.fn().mockReturnValueOnce(window).mockReturnValueOnce(null)
    for (const isRefused of [false, true]) {
      fireEvent.click(screen.getByText('新标签打开'))
      expect(Boolean(screen.queryByText(/打不开新窗口/))).toBe(isRefused)
    }
    vi.advanceTimersByTime(59_000)
    expect(released).toEqual(['blob:blocked'])
    vi.advanceTimersByTime(1000)
    expect(released).toEqual(['blob:blocked', 'blob:opened'])
    expect(fireEvent.keyDown(document.body, { key: 'Escape' })).toBe(false)
    expect(screen.queryByRole('dialog')).toBeNull()
  })
})

describe('the question reports', () => {
  test('only a pupil found right may leave the answer empty; a failure keeps the form', async () => {
    answer(questionReportsApi, 'list', [report('r1'), report('r2', { targetKind: 'vocab_card' })])
    const arbitrate = answerLater(questionReportsApi, 'arbitrate')
    const { user } = await show(<QuestionReportsAdminPage />)
    const confirm = () => user.click(screen.getByText('确认仲裁 ✓'))
    await user.click(screen.getByText('仲裁 ⚖️'))
    await confirm()
    screen.getByText('请选择仲裁结论')
    await user.click(screen.getByLabelText(/^题目有误/))
    await user.type(screen.getByLabelText('正确标准答案'), ' ')
    await confirm()
    expect(screen.getByRole('alert').textContent).toContain('请填写正确标准答案')
    expect(arbitrate.calls).toEqual([])

    await user.click(screen.getByLabelText(/^学生正确/))
    await confirm()
    expect(screen.getByText('取消')).toHaveProperty('disabled', true)
    expect(screen.getAllByText('标记已处理 ✓')[0]).toHaveProperty('disabled', false)
    await arbitrate.refuse('繁忙')
    screen.getByText('仲裁失败: 繁忙')
    await confirm()
    await arbitrate.reply({ verdict: 'student_correct', scoreCorrectedAttempts: 2 })
    expect(arbitrate.calls[1]).toEqual(['r1', { verdict: 'student_correct' }])
    screen.getByText('仲裁完成 ✓ 已回溯修正该生评判与分数(修正 2 条作答)')
    expect(screen.queryByText('确认仲裁 ✓')).toBeNull()
  })

  test('a question is deleted only when that was confirmed', async () => {
    answer(questionReportsApi, 'list', [report('r1')])
    const { calls } = answer(questionReportsApi, 'deleteQuestion', { deleted: false })
    const { user } = await show(<QuestionReportsAdminPage />)
    for (const button of ['删除此题 🗑', '取消', '删除此题 🗑', '确认']) await user.click(screen.getByText(button))
    await screen.findByText('该题已不在题库中(可能此前已被删除)')
    expect(calls).toEqual([['r1']])
  })

  test('a template leads to all its reports, and its counts outlast a failed load', async () => {
    const list = answer(questionReportsApi, 'list', [])
    const counts = { total: 3, valid: 3, invalid: 0, open: 1, student: 3, autoFlag: 0, byType: { answer: 3 } }
    answer(questionReportsApi, 'byTemplate', {
      items: [{ templateId: 't1', alert: true, ...counts }],
      total: 3,
      unassigned: 0,
    })
    const { user } = await show(<QuestionReportsAdminPage />)
    for (const button of ['按模板', '查看报错明细 →', '清除筛选 ✕']) await user.click(await screen.findByText(button))
    expect(list.calls.flat()).toEqual([{ status: 'open' }, { templateId: 't1' }, {}])

    answer(questionReportsApi, 'byTemplate', () => refuse('繁忙'))
    await user.click(screen.getByText('按模板'))
    await screen.findByText('模板聚合加载失败: 繁忙')
    screen.getByText('共 3 条报错 · 1 个模板有报错归属')
  })
})
