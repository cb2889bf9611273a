import type { SmsConfig, smsAdminApi } from '#api/smsAdminApi.ts'
import { NO_GATEWAY, sentCodes, smsConfig } from '#model/family/registration.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const MASK = '__UNCHANGED__'

answer<typeof smsAdminApi.config>('GET /admin/sms/config', smsConfig)

answer<typeof smsAdminApi.setConfig, Partial<SmsConfig>>('PUT /admin/sms/config', { aliyun: {} }, ({ body }) => {
  const wanted = { ...smsConfig(), ...body }
  const { codeLength, ttlSeconds, resendIntervalSeconds, dailyLimitPerPhone, dailyLimitPerIp, maxVerifyAttempts } =
    wanted
  const numbers = [
    codeLength,
    ttlSeconds,
    resendIntervalSeconds,
    dailyLimitPerPhone,
    dailyLimitPerIp,
    maxVerifyAttempts,
  ]
  if (!numbers.every((value) => Number.isInteger(value) && value >= 0)) throw badRequest('参数须为非负整数')
  if (codeLength < 4 || codeLength > 6) throw badRequest('验证码位数须为 4 到 6')
  if (ttlSeconds < 30) throw badRequest('有效期至少 30 秒')
  // Nothing is ever sent from here, so all that is kept of a secret is that there is one.
  const hasSecret = wanted.aliyun.accessKeySecret || smsConfig().aliyun.accessKeySecret
  return Object.assign(smsConfig(), wanted, { aliyun: { ...wanted.aliyun, accessKeySecret: hasSecret ? MASK : '' } })
})

answer<typeof smsAdminApi.codes>('GET /admin/sms/codes', ({ query: { phone = '', scene, ip = '', limit = 50 } }) => ({
  items: sentCodes()
    .filter((sent) => sent.phone.includes(phone) && (!scene || sent.scene === scene) && sent.ip.includes(ip))
    .reverse()
    .slice(0, Number(limit))
    .map(({ code, ...sent }) => ({ ...sent, debugCode: sent.provider === 'mock' ? code : undefined })),
}))

answer<typeof smsAdminApi.test>('POST /admin/sms/test', () => {
  if (!smsConfig().enabled) return { ok: false, message: '短信服务已关闭' }
  return smsConfig().mode === 'real'
    ? { ok: false, message: NO_GATEWAY }
    : { ok: true, message: 'mock 模式,未真实下发' }
})
