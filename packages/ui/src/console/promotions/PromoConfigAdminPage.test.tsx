// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type PaymentsConfig, type PromotionConfig, paymentsAdminApi } from '#service/api/paymentsAdminApi.ts'
import { petAdminApi } from '#service/api/petAdminApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { type CampaignForm, formToPromotion, promotionToForm } from './campaigns.ts'
import { PromoConfigAdminPage } from './PromoConfigAdminPage.tsx'

const [EARLY, LATE] = ['2027-01-01T08:00', '2027-01-02T08:00']
const STORED: PromotionConfig = {
  limitedEnabled: false,
  extraPct: 0,
  shareEnabled: true,
  shareRewardPct: 0,
  firstTopupPet: { enabled: false, speciesId: 'fox', minYuan: 0 },
}
const store = (promotion: PromotionConfig) => answer(paymentsAdminApi, 'config', { promotion } as PaymentsConfig)
const sent = (fields: Partial<CampaignForm>) => formToPromotion({ ...promotionToForm({}), ...fields })

function open() {
  store(STORED)
  answer(petAdminApi, 'speciesOptions', [{ speciesId: 'fox', name: '小狐', source: 'custom', status: 'disabled' }])
  return renderPage(<PromoConfigAdminPage />, { as: 'operator' })
}

test.each<[Partial<CampaignForm>, RegExp]>([
  [{ extraPct: '-1', shareRewardPct: '2' }, /^额外比例/],
  [{ shareRewardPct: '1.01', limitedEnabled: true }, /^分享奖励比例/],
  [{ limitedEnabled: true }, /大于 0 的额外比例/],
  [{ limitedEnabled: true, extraPct: '0.5', endAt: LATE }, /有效的开始与结束/],
  [{ limitedEnabled: true, extraPct: '0.5', startAt: LATE, endAt: LATE }, /有效的开始与结束/],
  [{ minYuan: '-1', giftEnabled: true }, /最低金额/],
  [{ giftEnabled: true }, /宠物品种/],
  [{ giftEnabled: true, speciesId: 'fox', giftStartAt: LATE, giftEndAt: EARLY }, /独立的开始与结束/],
])('%o is refused', (fields, refusal) => {
  expect(sent(fields)).toMatch(refusal)
})

test('the window of a bonus that is off and empty gift fields are left out; times go as instants and come back', () => {
  expect(JSON.parse(JSON.stringify(sent({ startAt: LATE, endAt: EARLY, giftEndAt: LATE })))).toStrictEqual({
    limitedEnabled: false,
    extraPct: 0,
    shareEnabled: false,
    shareRewardPct: 0.1,
    firstTopupPet: { enabled: false, minYuan: 0, endAt: new Date(2027, 0, 2, 8).toISOString() },
  })
  const bonus = { limitedEnabled: true, extraPct: '0.5', startAt: EARLY, endAt: LATE }
  expect(promotionToForm(sent(bonus) as PromotionConfig)).toMatchObject(bonus)
})

test('a share ratio of 0 stays 0, and a failure after a success has its own three seconds', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const save = answer(paymentsAdminApi, 'setConfig', {} as PaymentsConfig)
  const { user } = await open()
  expect(screen.getByDisplayValue('小狐(自造)(已停用)').closest('[data-no-remember]')).not.toBeNull()
  screen.getByText('该品种已停用,建议换一个')
  await user.click(screen.getByText('保存配置'))
  expect(save.calls).toEqual([[{ promotion: STORED }]])

  await act(() => vi.advanceTimersByTimeAsync(2500))
  answer(paymentsAdminApi, 'setConfig', () => refuse('只读'))
  await user.click(screen.getByText('保存配置'))
  await act(() => vi.advanceTimersByTimeAsync(1000))
  expect(screen.getByRole('alert').textContent).toBe('保存失败: 只读')
  await act(() => vi.advanceTimersByTimeAsync(2000))
  expect(screen.queryByRole('alert')).toBeNull()
})

test('a later answer refills the form only when a switch or the species has changed', async () => {
  const { user } = await open()
  const arrives = async (change: Partial<PromotionConfig>) => {
    store({ ...STORED, ...change })
    await act(async () => void dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  }
  const ratio = () => screen.getByLabelText<HTMLInputElement>('额外比例').value
  await arrives({ extraPct: 0.3 })
  expect(ratio()).toBe('')
  await user.type(screen.getByLabelText('额外比例'), '2')
  await arrives({ extraPct: 0.3, shareEnabled: false })
  expect(ratio()).toBe('0.3')
  within(screen.getByRole('group', { name: '奖励开关' })).getByText('已关闭')
})

test('more than twice the credits are asked about before they are saved', async () => {
  const save = answer(paymentsAdminApi, 'setConfig', {} as PaymentsConfig)
  const { user } = await open()
  await user.type(screen.getByLabelText('额外比例'), '5')
  for (const reply of ['取消', '确认']) {
    await user.click(screen.getByText('保存配置'))
    const question = within(screen.getByRole('dialog'))
    question.getByText(/多送 500%/)
    expect(save.calls).toEqual([])
    await user.click(question.getByText(reply))
  }
  expect(save.calls).toMatchObject([[{ promotion: { extraPct: 5 } }]])
})
