// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type PartnerOverview, partnerApi } from '#service/api/partnerApi.ts'
import { promotionsApi } from '#service/api/promotionsApi.ts'
import { PartnerPage } from './PartnerPage.tsx'
import { applicationHint, EMPTY_FORM, mayWithdraw } from './partner.ts'

/**
 * An approved partner with money to withdraw. The agreement version differs from the program's
 * own, so the notice about it is due wherever the form appears.
 */
const overview = (fields: Partial<PartnerOverview> = {}): PartnerOverview => ({
  status: 'approved',
  enabled: true,
  config: { commissionPct: 0.125, minWithdrawYuan: 20, agreementVersion: '1.5' },
  weekly: { limit: 1, used: 0, canRequest: true },
  stats: { availableYuan: 123.456, earnedYuan: 123.456, earningCount: 1, lockedYuan: 0, withdrawnYuan: 0 },
  ...fields,
})

/**
 * The answers are set before the page is drawn, as it starts loading at once. Two of the side
 * requests are refused, so the tests also show that the page stands without them.
 */
function open(fields?: Partial<PartnerOverview>) {
  answer(partnerApi, 'overview', overview(fields))
  answer(promotionsApi, 'account', () => refuse('繁忙'))
  answer(partnerApi, 'withdrawals', () => refuse('繁忙'))
  const earning = { id: 'e1', baseAmountYuan: 50, rate: 0.1, commissionYuan: 5, createdAt: '', reverseReason: '退款' }
  answer(partnerApi, 'earnings', { items: [{ ...earning, status: 'reversed', sourceOrderNo: 'VL123456789012345' }] })
  return renderPage(<PartnerPage />, { as: 'parent' })
}

// Each case spoils one field: a name of one character once trimmed, a phone of ten digits, one
// that starts with 2, and an account of three characters once trimmed.
test.each([{ realName: '林 ' }, { phone: '1380000000' }, { phone: '23800000001' }, { payoutAccount: 'abc ' }])(
  '%j is not sent',
  (fault) => {
    const form = { ...EMPTY_FORM, realName: '林青', phone: '13800000001', payoutAccount: 'abcd', isAgreed: true }
    // The sound form is checked beside the spoilt one, so the hint can only come from the one
    // fault.
    expect([applicationHint(form), applicationHint({ ...form, ...fault })]).toEqual([
      null,
      '请填写真实姓名、11 位手机号与收款账号',
    ])
  },
)

test('an amount lies between the minimum and what is available, in a week that allows one', () => {
  // 19.99 lies below the minimum of 20 and 123.46 above the available 123.456, while both limits
  // themselves are accepted.
  expect(['', '19.99', '20', '123.456', '123.46', '1.2.3'].filter((typed) => mayWithdraw(typed, overview()))).toEqual([
    '20',
    '123.456',
  ])
  // The amount would do; the week alone forbids it.
  expect(mayWithdraw('20', overview({ weekly: { limit: 1, used: 1, canRequest: false } }))).toBe(false)
})

test('a newer agreement is told beside the form only, and never covers the outcome', async () => {
  // Holds the replies back, so the test decides when each request is refused or answered.
  const applications = answerLater(partnerApi, 'apply')
  const { user } = await open({ status: 'none' })
  screen.getByText(/^协议已更新/)
  await user.type(screen.getByLabelText('真实姓名'), ' 林青')
  await user.click(screen.getByLabelText('手机号'))
  // Holds twelve digits between a blank and a hyphen; after cleaning, the last one is cut off.
  await user.paste('138 0000-00019')
  await user.type(screen.getByLabelText('收款账号'), 'lin@example.cn')
  await user.click(button(/合伙人推广合作协议/))
  // The only consent given here, as the checkbox is never clicked.
  await user.click(button('已阅读并同意'))
  await user.click(button('提交申请'))
  await applications.refuse('实名不符')
  screen.getByText('实名不符')
  // Nothing is typed again: the draft has outlived the refusal.
  await user.click(button('提交申请'))
  // Set before the reply, because success reloads the overview at once.
  answer(partnerApi, 'overview', overview({ status: 'pending' }))
  await applications.reply()
  // The blank before the name is gone, and the version is the program's own 1.4, not the 1.5 from
  // the overview.
  expect(applications.calls[1]).toEqual([
    {
      realName: '林青',
      phone: '13800000001',
      payoutChannel: 'alipay',
      payoutAccount: 'lin@example.cn',
      agreementAccepted: true,
      agreementVersion: '1.4',
    },
  ])
  expect(screen.getAllByText(/^申请已提交/)).toHaveLength(2)
  expect(screen.queryByText(/^协议已更新/)).toBeNull()
})

test('a withdrawal is sent once, in whole cents; a refusal keeps the amount', async () => {
  const requests = answerLater(partnerApi, 'requestWithdrawal')
  // Even with the programme closed, an approved partner can withdraw.
  const { user } = await open({ enabled: false })
  // Looks the field up anew each time, since a reload may have replaced it.
  const amount = () => screen.getByLabelText<HTMLInputElement>('提现金额（元）').value
  screen.getByText('订单 VL12345678…2345 · — · 已扣回（退款）')
  screen.getByText('-¥5.00')
  screen.getByText('还没有提现记录。')
  await user.click(button('全部'))
  await user.dblClick(button('提交提现申请'))
  // The double click made one call. 123.456 was rounded for sending, while the field keeps it in
  // full.
  expect(requests.calls).toEqual([[123.46]])
  await requests.refuse('账户待核实')
  expect(amount()).toBe('123.456')
  await user.click(button('提交提现申请'))
  await requests.reply()
  screen.getByText('提现申请已提交，审核通过后由平台打款。')
  expect(amount()).toBe('')
})

// The application form needs an open programme and the withdrawal form an approved partner;
// neither case has what its form needs.
test.each([{ status: 'suspended' }, { status: 'none', enabled: false }] as const)(
  '%j has no form of either kind',
  async (fields) => {
    await open(fields)
    expect(screen.queryByRole('textbox')).toBeNull()
  },
)
