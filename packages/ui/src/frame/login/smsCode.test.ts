/*
 * Tests which phone numbers are accepted and how the notice about a sent code is worded. A `now`
 * of 0 lets each expiry be given as plain seconds.
 */
import { expect, test } from 'vitest'
import { isMobileNumber } from '#domain/phone.ts'
import { codeNotice, sentNotice } from './smsCode.ts'

// Spaces around the number are allowed; a wrong length, a letter or a start of 128 is not.
test.each([
  [' 13800138000 ', true],
  ['19912345678', true],
  ['12800138000', false],
  ['1380013800', false],
  ['138001380000', false],
  ['1380013800a', false],
])('"%s" is a mobile number: %s', (phone, valid) => expect(isMobileNumber(phone)).toBe(valid))

// Minutes are rounded, then raised to at least 1: 330 s is 5.5 and gives 6, while -90 s still
// gives 1.
test.each([
  [30, '验证码已发送,1 分钟内有效'],
  [330, '验证码已发送,6 分钟内有效'],
  [-90, '验证码已发送,1 分钟内有效'],
  [Number.NaN, '验证码已发送,请留意短信'],
])('a code valid for %s more seconds: %s', (seconds, text) => {
  // `toISOString` throws on an invalid date, so the NaN case needs a string of its own.
  const expiresAt = Number.isNaN(seconds) ? '' : new Date(seconds * 1000).toISOString()
  expect(sentNotice({ expiresAt, cooldownSeconds: 60 }, 0)).toBe(text)
})

test('a test backend tells the code', () => {
  expect(codeNotice({ expiresAt: '', cooldownSeconds: 60, debugCode: '246810' })).toBe('验证码已生成(测试环境):246810')
})
