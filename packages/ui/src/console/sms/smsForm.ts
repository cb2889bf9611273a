/*
 * Converts SMS settings between the backend's shape and a flat form whose numbers are strings, and
 * formats the detail line of a code record. NUMBER_LABELS drives both conversions, so its keys
 * must be number settings of SmsConfig.
 */
import type { SmsCodeRecord, SmsConfig } from '#service/api/smsAdminApi.ts'
import { formatLocalDateTime, formatTimeOfDay } from '../shared/times.ts'

export const NUMBER_LABELS = {
  codeLength: '验证码位数',
  ttlSeconds: '有效期(秒)',
  resendIntervalSeconds: '重发冷却(秒)',
  dailyLimitPerPhone: '单手机号日上限',
  dailyLimitPerIp: '单 IP 日上限',
  maxVerifyAttempts: '单码失败上限',
}

type NumberKey = keyof typeof NUMBER_LABELS
export const NUMBER_KEYS = Object.keys(NUMBER_LABELS) as NumberKey[]

/**
 * Builds a record with one entry per number key; both conversions use it so that they cover the
 * same keys.
 */
const forEachNumber = <T>(read: (key: NumberKey) => T) =>
  Object.fromEntries(NUMBER_KEYS.map((key) => [key, read(key)])) as Record<NumberKey, T>

export type SmsConfigForm = Pick<SmsConfig, 'enabled' | 'mode'> &
  Record<NumberKey, string> &
  Required<SmsConfig['aliyun']>

/**
 * Accepts a partial config, so the page can build a form before anything has loaded. Missing texts
 * and numbers become empty strings, and any mode but real reads as mock.
 */
export const smsConfigToForm = (config: Partial<SmsConfig>): SmsConfigForm => ({
  enabled: config.enabled === true,
  mode: config.mode === 'real' ? 'real' : 'mock',
  ...forEachNumber((key) => String(config[key] ?? '')),
  accessKeyId: config.aliyun?.accessKeyId ?? '',
  accessKeySecret: config.aliyun?.accessKeySecret ?? '',
  signName: config.aliyun?.signName ?? '',
  templateCode: config.aliyun?.templateCode ?? '',
  endpoint: config.aliyun?.endpoint ?? '',
})

/** What is to be sent, or why nothing is. An empty field reads as 0. */
export function smsFormToConfig(form: SmsConfigForm): Omit<SmsConfig, 'secretsFromEnv'> | string {
  const numbers = forEachNumber((key) => Number(form[key]))
  // Refuses '12a' (NaN), 'Infinity' and '-1', but lets 0 and fractions such as '4.5' through.
  if (Object.values(numbers).some((value) => !Number.isFinite(value) || value < 0)) return '参数必须为有效数字'
  const { enabled, mode, accessKeyId, accessKeySecret, signName, templateCode, endpoint } = form
  return { enabled, mode, ...numbers, aliyun: { accessKeyId, accessKeySecret, signName, templateCode, endpoint } }
}

/**
 * Falsy parts are dropped before joining: 0 attempts leave no trace, while 2 of 5 give ' · 失败 2/5
 * 次'.
 */
export const codeDetails = (record: SmsCodeRecord): string =>
  [
    formatLocalDateTime(record.createdAt),
    ` · 渠道 ${record.provider === 'aliyun' ? '阿里云' : 'mock'}`,
    record.attempts && ` · 失败 ${record.attempts}/${record.maxAttempts} 次`,
    record.expiresAt && ` · 过期 ${formatTimeOfDay(record.expiresAt)}`,
    record.ip && ` · ${record.ip}`,
    record.providerMsg && ` · ${record.providerMsg}`,
  ]
    .filter(Boolean)
    .join('')
