// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import {
  type PartnerConfig,
  type PartnerEarningRow,
  type PartnerProfileRow,
  type PartnerSummary,
  type PartnerWithdrawalRow,
  partnerAdminApi,
} from '#service/api/partnerAdminApi.ts'
import { PartnerAdminPage } from './PartnerAdminPage.tsx'
import {
  configProblem,
  hasChanges,
  type PartnerForm,
  partnerConfigToForm,
  partnerFormToConfig,
} from './partnerConfig.ts'
import { shortOrderNo } from './partnerTexts.ts'

/**
 * The rate is a fraction: 0.07 is 7 on the form.
 */
const CONFIG: PartnerConfig = {
  enabled: true,
  commissionPct: 0.07,
  minWithdrawYuan: 20,
  weeklyLimit: 1,
  replaceShareReward: true,
  agreementVersion: '1.4',
}
/**
 * The name doubles as the id, so the recorded calls show whose row was reviewed.
 */
const applicant = (realName: string) =>
  ({ id: realName, realName, phone: '138', status: 'pending' }) as PartnerProfileRow

/**
 * Opens the page on its default tab with two pending applicants. The stubs have to be in place
 * before rendering, since the page loads at once. `summary` and `profiles` are handed out so that
 * tests can count their calls.
 */
async function open() {
  const summary = answer(partnerAdminApi, 'summary', {
    pendingWithdrawals: 2,
    approvedWithdrawals: 1,
  } as PartnerSummary)
  answer(partnerAdminApi, 'config', CONFIG)
  const profiles = answer(partnerAdminApi, 'profiles', { items: [applicant('何静'), applicant('唐伟')] })
  const page = await renderPage(<PartnerAdminPage />, { as: 'operator' })
  return { summary, profiles, ...page, press: (text: string) => page.user.click(screen.getByText(text)) }
}
/**
 * Every row has the same buttons, so a query has to be confined to the list item around the name.
 */
const row = (name: string) => within(screen.getByText(name).closest('li')!)

// An omitted problem defaults to a pattern matching only the empty text, meaning none. An empty
// percentage is read as 0, which is a valid rate, whereas an empty weekly limit is also 0 and
// fails its minimum of 1. Where two fields are wrong, the one checked first is reported.
test.each<[Partial<PartnerForm>, changed: boolean, problem?: RegExp]>([
  [{ agreementVersion: ' 1.4 ', minWithdrawYuan: '20.0' }, false],
  [{ percentage: '' }, true],
  [{ percentage: '100' }, true],
  [{ percentage: '100.5', weeklyLimit: '0' }, true, /^计佣比例/],
  [{ percentage: '-1' }, true, /^计佣比例/],
  [{ minWithdrawYuan: '-1', weeklyLimit: '0' }, true, /^单笔最低/],
  [{ weeklyLimit: '1.5' }, true, /^每周/],
  [{ weeklyLimit: '' }, true, /^每周/],
])('the form with %o', (fields, changed, problem = /^$/) => {
  const wanted = partnerFormToConfig({ ...partnerConfigToForm(CONFIG), ...fields })
  expect(hasChanges(wanted, CONFIG)).toBe(changed)
  expect(configProblem(wanted) ?? '').toMatch(problem)
})

test('an order number is cut from 21 characters on', () => {
  // Twenty characters stay whole. Of twenty-one, the first ten and the last eight remain, so `abc`
  // gives way to the ellipsis.
  const numbers = [undefined, '01234567890123456789', '0123456789abc01234567']
  expect(numbers.map(shortOrderNo)).toEqual(['—', numbers[1], '0123456789…01234567'])
})

test('a first load that fails is asked again whole', async () => {
  answer(partnerAdminApi, 'summary', {} as PartnerSummary)
  // Only the configuration fails here, yet the page shows the error in place of everything else.
  answer(partnerAdminApi, 'config', () => refuse('繁忙'))
  answer(partnerAdminApi, 'profiles', { items: [] })
  const { user } = await renderPage(<PartnerAdminPage />, { as: 'operator' })
  screen.getByText('合伙人数据加载失败:繁忙')
  // The new answer must be set before the retry is pressed, or the reload would be refused again.
  answer(partnerAdminApi, 'config', CONFIG)
  await user.click(screen.getByText('重试'))
  await screen.findByText('该状态下暂无合伙人申请')
})

test('a rejection needs its reason, holds every row while it runs, and refreshes only once it is done', async () => {
  const review = answerLater(partnerAdminApi, 'reviewProfile')
  const { user, press, summary, profiles } = await open()
  await user.click(row('何静').getByText('驳回'))
  // Confirming without a reason sends nothing: it only brings up the demand for one.
  await press('确认')
  screen.getByText(/^请填写驳回原因\(会展示给申请人/)
  await user.type(screen.getByRole('textbox'), ' 户名不符 ')
  await press('确认')
  // The request is still open at this point, and the other applicant's button is blocked too.
  expect(row('唐伟').getByText('通过')).toHaveProperty('disabled', true)
  await review.refuse('繁忙')
  screen.getByText('繁忙')
  // One call is the first load: a refused verdict changed nothing, so nothing is read again.
  expect(profiles.calls).toHaveLength(1)

  // The reason has outlived the refusal and need not be typed again.
  await press('确认')
  await review.reply(undefined)
  // Index 1 is the second attempt; the spaces typed around the reason are gone.
  expect(review.calls[1]).toEqual(['何静', 'reject', '户名不符'])
  screen.getByText('何静(138)已驳回,申请人可修正后重新提交')
  expect(screen.queryByRole('textbox')).toBeNull()
  expect(summary.calls).toHaveLength(2)
  // The first load and the refresh both ask with the same filter.
  expect(profiles.calls).toEqual(Array(2).fill(['pending', 200]))
})

test("approving one application leaves another's panel open, and its reason unsent", async () => {
  const review = answer(partnerAdminApi, 'reviewProfile', undefined)
  const { user } = await open()
  await user.click(row('何静').getByText('驳回'))
  await user.type(screen.getByRole('textbox'), '户名不符')
  await user.click(row('唐伟').getByText('通过'))
  // The approval carries no reason, although one has been typed in the other row's panel.
  expect(review.calls).toEqual([['唐伟', 'approve', undefined]])
  row('何静').getByDisplayValue('户名不符')
})

test('a verdict without a reply may have counted, so the list is read anew', async () => {
  // Unlike a refusal, a lost reply leaves open whether the verdict was carried out.
  answer(partnerAdminApi, 'reviewProfile', loseReply)
  const { user, profiles } = await open()
  await user.click(row('唐伟').getByText('通过'))
  expect(profiles.calls).toHaveLength(2)
})

test('a payout needs its voucher and sends no empty remark; a reversal needs its reason', async () => {
  const items = [{ id: 'w', amountYuan: 45, status: 'approved' } as PartnerWithdrawalRow]
  answer(partnerAdminApi, 'withdrawals', { items })
  answer(partnerAdminApi, 'earnings', { items: [{ id: 'e', rate: 0.125, status: 'settled' } as PartnerEarningRow] })
  const review = answer(partnerAdminApi, 'reviewWithdrawal', undefined)
  const reverse = answer(partnerAdminApi, 'reverseEarning', undefined)
  const { user, press } = await open()
  // The 3 is the sum of 2 pending and 1 approved withdrawals from the summary in `open`.
  await user.click(screen.getByRole('tab', { name: /^提现审核\s*3$/ }))
  await press('登记打款')
  // No voucher has been entered yet, so this press must not send anything; the single call
  // expected below proves it.
  await press('确认已打款')
  await user.type(screen.getByPlaceholderText('对账唯一依据'), ' P1 ')
  await press('确认已打款')
  expect(review.calls).toEqual([['w', 'paid', { payoutRef: 'P1' }]])
  screen.getByText('合伙人 ¥45.00 已登记打款,该笔台账结清')

  await press('佣金台账')
  // The row has no amounts and shows zero; its rate of 0.125 appears as 12.5%.
  screen.getByText('¥0.00 × 12.5%')
  await press('扣回')
  // Stopped for want of a reason, which is why only one reversal is recorded.
  await press('确认扣回')
  await user.type(screen.getByRole('textbox'), '退款')
  await press('确认扣回')
  expect(reverse.calls).toEqual([['e', '退款']])
})

test('another agreement version takes a second press, anew after each edit; edits outlast a change of tab', async () => {
  const save = answer(partnerAdminApi, 'setConfig', (config) => config)
  const { user, press } = await open()
  const version = () => screen.getByLabelText(/^协议版本\(/)
  await press('项目配置')
  // Typing appends to the stored 1.4, making 1.4.1 here and 1.4.10 after the next edit.
  await user.type(version(), '.1')
  // A double click raises the warning but doesn't count as the confirmation.
  await user.dblClick(screen.getByText('保存配置'))
  await user.type(version(), '0')
  await press('申请审核')
  await press('项目配置')
  // The edit has withdrawn the earlier warning, so the button has its plain text again and this
  // press only warns anew.
  await press('保存配置')
  expect(save.calls).toEqual([])
  await press('仍要保存(客户端更新前申请会失败)')
  expect(save.calls).toEqual([[{ ...CONFIG, agreementVersion: '1.4.10' }]])
  screen.getByText('当前无未保存的修改')

  await user.type(version(), '0')
  await press('放弃修改')
  // Discarding goes back to what was last saved, not to the 1.4 with which the page opened.
  screen.getByDisplayValue('1.4.10')
})
