// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { creditsApi } from '#service/api/creditsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { CreditsPricingPage } from './CreditsPricingPage.tsx'
import { readImagePricing, readPricing } from './prices.ts'

const typed = (texts: Record<string, string>) => new Map(Object.entries(texts))

function open() {
  answer(creditsApi, 'pricing', { coefficient: 30 })
  answer(creditsApi, 'imagePricing', { 'deepseek-v4-flash': 0, painter: 1 })
  answer(creditsApi, 'listTenants', [{ tenantId: 'tenant-123456', name: '林妈妈' }])
  answer(userSettingsApi, 'getCreditsShowTokenStats', () => refuse('繁忙'))
  return renderPage(<CreditsPricingPage />, { as: 'operator' })
}

test.each([
  [readPricing, { coefficient: ' ' }, '请至少填写一项价格或系数'],
  [readPricing, { coefficient: '', outputPricePerMillion: '0' }, { outputPricePerMillion: 0 }],
  [readPricing, { coefficient: '2', questionReuseRate: '-1' }, '价格与系数必须为非负数'],
  [readImagePricing, { painter: '' }, '请至少填写一个模型的单价'],
  [readImagePricing, { painter: '', 'deepseek-v4-flash': '0' }, { 'deepseek-v4-flash': 0 }],
  [readImagePricing, { 'deepseek-v4-flash': 'x', painter: '-1' }, '「DeepSeek(SVG 教学图)」单价必须为非负数'],
])('typed prices: %# %s %o', (read, texts, outcome) => {
  expect(read(typed(texts))).toEqual(outcome)
})

test('image prices are judged in the order typed; one save blocks the other; a failure keeps the texts, a save what came after it', async () => {
  const save = answerLater(creditsApi, 'setPricing')
  const { user } = await open()
  await user.type(screen.getByLabelText('painter 新单价'), '-1')
  await user.type(screen.getByLabelText(/^DeepSeek/), '-2')
  await user.click(screen.getByText('保存图片价格'))
  screen.getByText('「painter」单价必须为非负数')

  await user.type(screen.getByPlaceholderText('输出价(当前 8)'), '9{Enter}')
  expect(save.calls).toEqual([[{ outputPricePerMillion: 9 }]])
  expect(screen.getByText('保存图片价格')).toHaveProperty('disabled', true)
  await save.refuse('只读')
  screen.getByText('操作失败: 只读')
  screen.getByDisplayValue('9')

  await user.type(screen.getByDisplayValue('9'), '{Enter}')
  await user.type(screen.getByPlaceholderText('系数(当前 30)'), '31')
  await save.reply(undefined)
  screen.getByDisplayValue('31')
})

test('prices that may be saved without a reply are read anew, and what was typed stays', async () => {
  const { user } = await open()
  answer(creditsApi, 'setPricing', loseReply)
  answer(creditsApi, 'pricing', { coefficient: 31 })
  await user.type(screen.getByPlaceholderText('系数(当前 30)'), '31{Enter}')
  screen.getByText(/^操作失败: 没有收到服务器的答复/)
  expect(screen.getByPlaceholderText('系数(当前 31)')).toHaveProperty('value', '31')
})

test('a recharge needs its family, is sent once, and keeps only the family, which the shell may not remember', async () => {
  const recharge = answer(creditsApi, 'adminRecharge', { balance: 99.999 })
  const { user } = await open()
  const press = () => user.click(screen.getByText('确认充值'))
  await press()
  screen.getByText('请选择目标家长账户')
  await user.selectOptions(screen.getByRole('combobox'), '林妈妈(123456)')
  await press()
  screen.getByText('充值金额必须为正数')

  await user.type(screen.getByLabelText('充值金额(积分)'), '0.5')
  await user.type(screen.getByLabelText('备注(可选)'), '  ')
  await user.dblClick(screen.getByText('确认充值'))
  expect(recharge.calls).toMatchObject([[{ tenantId: 'tenant-123456', amount: 0.5 }]])
  screen.getByText('充值成功:目标家长余额 100')
  expect(screen.getByLabelText('充值金额(积分)')).toHaveProperty('value', '')
  expect(screen.getByDisplayValue('林妈妈(123456)').closest('[data-no-remember]')).not.toBeNull()
})

test('a recharge without a reply may be sent again as the same one, which stays said for as long as its amount stands there', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const lost = answer(creditsApi, 'adminRecharge', loseReply)
  const { user } = await open()
  await user.selectOptions(screen.getByRole('combobox'), '林妈妈(123456)')
  await user.type(screen.getByLabelText('充值金额(积分)'), '50')
  await user.click(screen.getByText('确认充值'))
  await act(() => vi.advanceTimersByTimeAsync(60_000))
  screen.getByText(/^充值失败: 没有收到服务器的答复,可能已经入账/)

  await user.click(screen.getByText('确认充值'))
  await user.type(screen.getByLabelText('充值金额(积分)'), '0')
  const answered = answer(creditsApi, 'adminRecharge', { balance: 500 })
  await user.click(screen.getByText('确认充值'))
  await user.type(screen.getByLabelText('充值金额(积分)'), '500')
  await user.click(screen.getByText('确认充值'))
  const ids = [...lost.calls, ...answered.calls].map(([{ clientRequestId }]) => clientRequestId)
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 2, 3])
})

test('the token switch stands on unread, is never blocked, and flips back on a failure, and is read anew when no reply came', async () => {
  const set = answerLater(userSettingsApi, 'setCreditsShowTokenStats')
  const { user } = await open()
  await user.click(screen.getByText('显示 token 统计'))
  await user.click(screen.getByText('隐藏 token 统计'))
  expect(set.calls).toEqual([[false], [true]])
  await set.reply(undefined)
  await set.refuse('繁忙')
  screen.getByText('操作失败: 繁忙')
  answer(userSettingsApi, 'setCreditsShowTokenStats', loseReply)
  answer(userSettingsApi, 'getCreditsShowTokenStats', { enabled: true })
  await user.click(screen.getByText('隐藏 token 统计'))
  screen.getByText(/^操作失败: 没有收到服务器的答复/)
  screen.getByText('显示 token 统计')
})
