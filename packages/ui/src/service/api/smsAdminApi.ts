/*
 * Lets operators read and change the SMS settings, list codes and send a test to a phone number.
 * `config` and `setConfig` share one shape, apart from the flag that only the server reports.
 */
import { get, post, put } from './http.ts'
import { path } from './path.ts'
import { listParams } from './query.ts'

/**
 * `Partial` makes a lookup possibly undefined, so a status without a label needs a fallback, such
 * as the raw text.
 */
export const SMS_CODE_STATUS_LABELS: Readonly<Partial<Record<string, string>>> = {
  sent: '待校验',
  used: '已使用',
  failed: '已作废',
}

export type SmsConfig = {
  enabled: boolean
  mode: 'mock' | 'real'
  codeLength: number
  ttlSeconds: number
  resendIntervalSeconds: number
  dailyLimitPerPhone: number
  dailyLimitPerIp: number
  maxVerifyAttempts: number
  aliyun: {
    accessKeyId?: string
    /** Never comes back; blank or masked it keeps the stored secret. */
    accessKeySecret?: string
    signName?: string
    templateCode?: string
    endpoint?: string
  }
  secretsFromEnv?: boolean
}

export type SmsCodeRecord = {
  id: string
  phone: string
  scene: string
  /** The code itself, of codes that were never sent. */
  debugCode?: string
  createdAt: string
  provider?: string
  attempts: number
  maxAttempts: number
  expiresAt: string
  ip?: string
  providerMsg?: string
  status: string
}

type CodeFilters = { phone?: string; scene?: string; ip?: string; limit?: number }

export const smsAdminApi = {
  config: () => get<SmsConfig>(path`/admin/sms/config`),
  // `secretsFromEnv` is taken out of the type because it is reported and not set. Strip it from a
  // loaded config before sending that back, since a variable with extra fields would still pass
  // the type check.
  setConfig: (config: Omit<SmsConfig, 'secretsFromEnv'>) => put<SmsConfig>(path`/admin/sms/config`, config),
  // `limit` becomes text because the list parameters are strings; without a value it is 50.
  codes: ({ phone, scene, ip, limit = 50 }: CodeFilters = {}) =>
    get<{ items: SmsCodeRecord[] }>(path`/admin/sms/codes?${listParams({ phone, scene, ip, limit: String(limit) })}`),
  test: (phone: string) => post<{ ok: boolean; message?: string }>(path`/admin/sms/test`, { phone }),
}
