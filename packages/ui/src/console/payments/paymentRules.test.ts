/*
 * Checks the rules for payment settings without rendering anything: how edits merge with what
 * others stored, how form text becomes a configuration, and how a credited order is announced.
 */
import { expect, test } from 'vitest'
import type { OrderConfirmation } from '#service/api/paymentsAdminApi.ts'
import { withEdits } from '../shared/withEdits.ts'
import { creditedNotice } from './orderTexts.ts'
import {
  newPackage,
  type PaymentsForm,
  paymentsConfigToForm,
  paymentsFormToConfig,
  withPaymentEdits,
} from './paymentsForm.ts'

test('a save changes only what was edited, whatever others have saved meanwhile', () => {
  const package_ = (id: string, priceYuan: number, label = '包') => ({ id, priceYuan, credits: 10, label })
  const read = {
    rate: '10',
    alipay: { appId: 'a', mode: 'mock' },
    labels: { chat: '问' } as object,
    hidden: ['x', 'y'],
  }
  // The common starting point of both sides, from which each then departs.
  const packages = [package_('p1', 1), package_('p2', 2), package_('p3', 3)]
  // Here p1 gets a new price, p2 is untouched, p3 is deleted and one package is added.
  const edited = {
    ...read,
    alipay: { appId: 'mine', mode: 'mock' },
    labels: {},
    hidden: ['y', 'z'],
    packages: [package_('p1', 100), packages[1], package_('new', 5)],
  }
  // Meanwhile p1 was renamed, p2 deleted and another package added, while p3 stayed as it was.
  const theirs = {
    rate: '12',
    alipay: { appId: 'a', mode: 'real' },
    labels: { chat: '问', recharge: '充' },
    hidden: ['x', 'y', 'w'],
    packages: [package_('p1', 1, '大包'), package_('their', 6), packages[2]],
  }
  // Deletions by either side hold, so p2 and p3 are both gone, and p1 carries the new price along
  // with the new name. In `hidden`, x is removed and z added here, while w comes from the others.
  expect(withEdits({ ...read, packages }, edited, theirs)).toEqual({
    rate: '12',
    alipay: { appId: 'mine', mode: 'real' },
    labels: { recharge: '充' },
    hidden: ['y', 'z', 'w'],
    packages: [package_('p1', 100, '大包'), package_('their', 6), package_('new', 5)],
  })
})

const BLANK = paymentsConfigToForm({})

test("a package is never sold at one operator's price with another's credits", () => {
  const selling = (priceYuan: number, credits: number, enabled = true) => ({
    ...BLANK,
    packages: [{ id: 'p1', priceYuan, credits, enabled }],
  })
  // Read at 100 for 1000, edited to 50 for 1000, stored by now as 100 for 2000. Merging field by
  // field would sell 2000 credits for 50; the edited pair wins whole, while `enabled` still
  // follows the stored value.
  expect(withPaymentEdits(selling(100, 1000), selling(50, 1000), selling(100, 2000, false))).toEqual(
    selling(50, 1000, false),
  )
})

const alipay = { ...BLANK.alipay, enabled: true, mode: 'real' } as const

// A blank rate is saved as 0, but a blank or unreadable expiry becomes 30. The row with rate -1
// also lacks both addresses, which fixes the order of the checks: the rate is refused first.
// Addresses are trimmed for the check only and sent as typed.
test.each<[Partial<PaymentsForm>, object | RegExp]>([
  [
    { creditsPerYuan: '', orderExpireMinutes: '15' },
    { creditsPerYuan: 0, orderExpireMinutes: 15 },
  ],
  [{ orderExpireMinutes: 'soon' }, { orderExpireMinutes: 30 }],
  [{ orderExpireMinutes: ' ' }, { orderExpireMinutes: 30 }],
  [{ creditsPerYuan: '-1', alipay }, /^积分兑换比例/],
  [{ creditsPerYuan: 'ten' }, /^积分兑换比例/],
  [{ alipay, notifyBaseUrl: ' ' }, /^真实模式必须填「回调基址」/],
  [{ alipay, notifyBaseUrl: 'a' }, /「支付后回跳」\(建议 https:.+\/pay-done\.html\)/],
  [
    { alipay, notifyBaseUrl: ' a', returnUrl: 'b ' },
    { notifyBaseUrl: ' a', returnUrl: 'b ' },
  ],
  [{ alipay: { ...alipay, enabled: false } }, { notifyBaseUrl: '' }],
  [{ alipay: { ...alipay, mode: 'mock' } }, { notifyBaseUrl: '' }],
])('saving %#', (fields, outcome) => {
  const wanted = paymentsFormToConfig({ ...BLANK, ...fields })
  if (outcome instanceof RegExp) expect(wanted).toMatch(outcome)
  else expect(wanted).toMatchObject(outcome)
})

test('unknown and missing choices of a channel read as the usual ones', () => {
  // The cast lets values through that the types forbid but a stored configuration might hold.
  const channels = { alipay: { mode: 'sandbox', appPay: 'always' } } as never
  expect(paymentsConfigToForm({ channels }).alipay).toMatchObject({ mode: 'mock', appPay: 'off', embedQr: true })
})

// A blank rate counts as 1 here, unlike in saving, whereas a typed 0 is respected. For 1.1 the
// bare product would be 110.00000000000001.
test.each([
  ['12', 1200],
  ['1.1', 110],
  ['', 100],
  ['0', 0],
])('at the rate "%s" a new package holds %d credits', (creditsPerYuan, credits) => {
  expect(newPackage({ ...BLANK, creditsPerYuan })).toMatchObject({ priceYuan: 100, credits, enabled: true })
})

// The first row sets both flags to show that "already credited" takes precedence.
test.each<[Partial<OrderConfirmation>, string]>([
  [{ alreadyCredited: true, channelChecked: false }, '该订单此前已入账,余额未变:订单 A,余额 12.5'],
  [{ channelChecked: false, channelError: '超时' }, '已入账(未与渠道核对:超时):订单 A,余额 12.5'],
  [{ channelChecked: false }, '已入账(未与渠道核对:原因未知):订单 A,余额 12.5'],
  [{}, '已入账:订单 A,账户余额 12.5'],
])('the answer %o is told', (answer, notice) => {
  expect(creditedNotice({ orderNo: 'A', balance: 12.5, ...answer })).toBe(notice)
})
