/*
 * Sends and redeems codes for a phone, and opens a family with its starting credits. Sent codes
 * stay in one list in memory, which serves both the cooldown and the check: sending appends to it,
 * redeeming marks the newest entry for the same phone and scene. Opening a family looks at no
 * code, so a caller that needs the phone proved redeems the code first.
 */
import { randomInt, randomUUID } from 'node:crypto'
import type { SmsScene } from '#api/smsCodeApi.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { bookCredits, REGISTER_BONUS } from './credits.ts'
import { addPerson, type Person } from './people.ts'

export const CODE_COOLDOWN_SECONDS = 60
const CODE_LIFE_MS = 5 * 60_000

export interface Purpose {
  phone: string
  scene: SmsScene
}

export interface SentCode extends Purpose {
  code: string
  sentAt: number
  expiresAt: number
  used: boolean
}

/** The text messages that would have gone out, oldest first. */
export const sentCodes = memory((): SentCode[] => [])

/**
 * Only the newest code counts, so sending another one replaces the one before. This relies on the
 * list being appended to in order of time.
 */
const lastCodeFor = ({ phone, scene }: Purpose) =>
  sentCodes().findLast((sent) => sent.phone === phone && sent.scene === scene)

export function sendCode({ phone, scene }: Purpose): SentCode {
  const sentAt = Date.now()
  // After 12.5 seconds this gives ceil(47.5) = 48, and after 60 it gives 0, which passes. Without
  // an earlier code the time 0 stands in, and the wait comes out far below zero.
  const wait = Math.ceil(CODE_COOLDOWN_SECONDS - (sentAt - (lastCodeFor({ phone, scene })?.sentAt ?? 0)) / 1000)
  if (wait > 0) throw new ServiceError(429, 'SMS_TOO_OFTEN', `发送太频繁,请 ${wait} 秒后再试`)
  // The upper bound is exclusive, so the code has six digits and never starts with a zero.
  const code = String(randomInt(100_000, 1_000_000))
  const sent = { phone, scene, code, sentAt, expiresAt: sentAt + CODE_LIFE_MS, used: false }
  sentCodes().push(sent)
  return sent
}

/** A code proves a phone once. */
export function useCode(purpose: Purpose, given: string): void {
  const sent = lastCodeFor(purpose)
  if (!sent || sent.used || sent.code !== given.trim() || sent.expiresAt < Date.now()) {
    throw badRequest('验证码不正确或已过期')
  }
  sent.used = true
}

/** A new family, as yet of one parent, with its first credits. */
export function addFamily(phone: string, name: string, password?: string): Person {
  const parent = addPerson({ tenantId: `t-${randomUUID()}`, roles: ['parent'], account: phone, phone, name, password })
  bookCredits({ tenantId: parent.tenantId, type: 'reward', scene: 'register_bonus', amount: REGISTER_BONUS })
  return parent
}
