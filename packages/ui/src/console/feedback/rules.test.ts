import { expect, test } from 'vitest'
import { downloadName, pictureAddress } from './inbox/pictures.ts'
import { policyRefusal } from './policy/policyRules.ts'
import { stripTags } from './reports/reportRules.ts'
import { FEEDBACK_WORDING, grantNotice, REPORT_WORDING, readGrant } from './rewards.ts'

test.each([
  [1000, 10, 10, null],
  [0.5, 0, 0, null],
  [-1, 9, 1, '提交扣费必须是不小于 0 的数字'],
  [1001, -1, 1, '提交扣费不能超过 1000(防止一次把家庭余额扣爆)'],
  [0, 0, -1, '奖励区间必须是不小于 0 的数字'],
  [0, 11, 10, '奖励上限不能小于奖励下限'],
])('a charge of %d with the range %d ~ %d: %s', (submitCost, rewardMin, rewardMax, refusal) => {
  expect(policyRefusal({ submitCost, rewardMin, rewardMax })).toBe(refusal)
})

const OUT_OF_RANGE = '奖励积分须在 10 ~ 100 之间(可在「反馈激励配置」调整区间)'
test.each([
  ['', '5', '请先填写奖励积分'],
  ['9.9', '', OUT_OF_RANGE],
  ['101', '', OUT_OF_RANGE],
  ['10', '2.7', { amount: 10, sugarBeans: 2 }],
  ['100', '-3', { amount: 100 }],
  ['12.5', '', { amount: 12.5 }],
])('credits "%s" and beans "%s" give %j', (amount, beans, grant) => {
  expect(readGrant({ amount, beans }, { min: 10, max: 100 })).toEqual(grant)
})

test.each([
  [FEEDBACK_WORDING, { notified: 1 }, '已发放 10 积分,该家庭当前余额 1.23;已通知 1 人(发起人)'],
  [FEEDBACK_WORDING, { notified: 0 }, '已发放 10 积分,该家庭当前余额 1.23;⚠️ 站内通知未送达'],
  [FEEDBACK_WORDING, { notified: 2, notifyFailed: true }, '已发放 10 积分,该家庭当前余额 1.23;⚠️ 站内通知未送达'],
  [
    REPORT_WORDING,
    { notified: 2, sugarBeansGranted: 3 },
    '已发放 10 积分 + 3 糖豆,该家庭当前余额 1.234;已通知 2 人(学生及绑定家长)',
  ],
  [REPORT_WORDING, { sugarBeansGranted: 0 }, '已发放 10 积分,该家庭当前余额 1.234'],
])('the notice of a grant %#', (wording, result, notice) => {
  expect(grantNotice({ amount: 10, balance: 1.234, ...result }, wording)).toBe(notice)
})

test.each([
  [{ data: 'AAAA', mimeType: 'image/png' }, 'png', 'png'],
  [{ data: 'data:image/png;base64,AAAA' }, 'png', 'png'],
  [{ data: 'AAAA' }, 'jpeg', 'jpg'],
  [{ data: 'AAAA', mimeType: 'text/html' }, 'jpeg', 'jpg'],
  [{ data: 'data:image/svg+xml;base64,AAAA', mimeType: 'image/svg+xml' }, 'jpeg', 'jpg'],
])('%j is shown as %s', (image, type, extension) => {
  expect([pictureAddress(image), downloadName(image, 0)]).toEqual([
    `data:image/${type};base64,AAAA`,
    `反馈附件-1.${extension}`,
  ])
})

test('tags go, and an inequality stays whole', () => {
  expect(stripTags('<p>当 x < 3 或<b>x &gt; 5</b>时</p>\n<br/>')).toBe('当 x < 3 或 x > 5 时')
})
