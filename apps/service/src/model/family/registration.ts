import { randomInt, randomUUID } from 'node:crypto'
import type { SmsCodeRecord, SmsConfig } from '#api/smsAdminApi.ts'
import type { SmsScene } from '#api/smsCodeApi.ts'
import { dayOf, now, today } from '#server/days.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { memory, slice } from '#server/store.ts'
import { bookCredits, REGISTER_BONUS } from './credits.ts'
import { addPerson, findPerson, type Person } from './people.ts'

export const NO_GATEWAY = '本地服务不连接短信网关,无法真实下发'

/** A limit of 0 is none. */
export const smsConfig = slice(
  'smsConfig',
  1,
  (): SmsConfig => ({
    enabled: true,
    mode: 'mock',
    codeLength: 6,
    ttlSeconds: 300,
    resendIntervalSeconds: 60,
    dailyLimitPerPhone: 10,
    dailyLimitPerIp: 200,
    maxVerifyAttempts: 5,
    aliyun: {},
  }),
)

export interface Purpose {
  phone: string
  scene: SmsScene
}

type SentCode = SmsCodeRecord & { code: string; ip: string }

/** The text messages that would have gone out, oldest first. */
export const sentCodes = memory((): SentCode[] => [])

const lastCodeFor = ({ phone, scene }: Purpose) =>
  sentCodes().findLast((sent) => sent.phone === phone && sent.scene === scene)

const reaches = (count: number, limit: number): boolean => limit > 0 && count >= limit

function requireSms(): SmsConfig {
  if (!smsConfig().enabled) throw new ServiceError(403, 'SMS_DISABLED', '短信服务暂未开放,请稍后再试')
  return smsConfig()
}

export function sendCode({ phone, scene }: Purpose, ip: string): SentCode {
  const config = requireSms()
  const last = lastCodeFor({ phone, scene })
  const wait = last ? Math.ceil(config.resendIntervalSeconds - (Date.now() - Date.parse(last.createdAt)) / 1000) : 0
  if (wait > 0) throw new ServiceError(429, 'SMS_TOO_OFTEN', `发送太频繁,请 ${wait} 秒后再试`)
  const todays = sentCodes().filter(({ createdAt }) => dayOf(createdAt) === today())
  if (
    reaches(todays.filter((sent) => sent.phone === phone).length, config.dailyLimitPerPhone) ||
    reaches(todays.filter((sent) => sent.ip === ip).length, config.dailyLimitPerIp)
  ) {
    throw new ServiceError(429, 'SMS_DAILY_LIMIT', '今天获取验证码的次数已用完,请明天再试')
  }

  const isMock = config.mode !== 'real'
  const sent: SentCode = {
    id: randomUUID(),
    phone,
    scene,
    ip,
    code: String(randomInt(10 ** (config.codeLength - 1), 10 ** config.codeLength)),
    createdAt: now(),
    expiresAt: new Date(Date.now() + config.ttlSeconds * 1000).toISOString(),
    attempts: 0,
    maxAttempts: config.maxVerifyAttempts,
    ...(isMock
      ? { provider: 'mock', status: 'sent' }
      : { provider: 'aliyun', status: 'failed', providerMsg: NO_GATEWAY }),
  }
  sentCodes().push(sent)
  if (!isMock) throw new ServiceError(400, 'SMS_SEND_FAILED', NO_GATEWAY)
  return sent
}

/** A code proves a phone once, and is void after too many wrong guesses. */
export function useCode(purpose: Purpose, given: string): void {
  requireSms()
  const sent = lastCodeFor(purpose)
  if (sent?.status === 'sent' && Date.parse(sent.expiresAt) >= Date.now()) {
    if (sent.code === given.trim()) {
      sent.status = 'used'
      return
    }
    sent.attempts += 1
    if (reaches(sent.attempts, sent.maxAttempts)) sent.status = 'failed'
  }
  throw badRequest('验证码不正确或已过期')
}

export function requireNewPhone(phone: string): void {
  if (findPerson(phone)) throw new ServiceError(409, 'ACCOUNT_EXISTS', '该手机号已注册,请直接登录')
}

/** A new family, as yet of one parent, with its first credits. */
export function addFamily(phone: string, name: string, password?: string): Person {
  const parent = addPerson({ tenantId: `t-${randomUUID()}`, roles: ['parent'], account: phone, phone, name, password })
  bookCredits({ tenantId: parent.tenantId, type: 'reward', scene: 'register_bonus', amount: REGISTER_BONUS })
  return parent
}
