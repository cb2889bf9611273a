import type { SmsCodeSent } from '#service/api/smsCodeApi.ts'

export function sentNotice({ expiresAt }: SmsCodeSent, now = Date.now()): string {
  const minutes = Math.round((Date.parse(expiresAt) - now) / 60_000)
  return Number.isNaN(minutes) ? '验证码已发送,请留意短信' : `验证码已发送,${Math.max(1, minutes)} 分钟内有效`
}

/** A test backend sends no message and tells the code itself. */
export const codeNotice = (answer: SmsCodeSent): string =>
  answer.debugCode ? `验证码已生成(测试环境):${answer.debugCode}` : sentNotice(answer)
