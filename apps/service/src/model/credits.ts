import { randomUUID } from 'node:crypto'
import type { CreditLedgerEntry } from '#api/creditsApi.ts'
import { ServiceError } from '#server/errors.ts'
import { growing } from '#server/store.ts'
import { type Dated, dated, fileByTime, onDay, type Span, within } from './days.ts'
import type { Pupil } from './pupils.ts'
import { rounded, sumOf } from './sums.ts'

/** A change of a family's credits; `studentId` tells whose work it paid for. */
export type CreditLine = Omit<CreditLedgerEntry, 'balanceAfter'> &
  Dated & {
    tenantId: string
    studentId?: string
    /** Of an operator's recharge: sent again, it is booked no second time. */
    clientRequestId?: string
  }

export const REGISTER_BONUS = 500

export const allCreditLines = growing('credits', 1, (): CreditLine[] => [])

export function creditLinesOf(tenantId: string, span: Span = {}): (CreditLine & CreditLedgerEntry)[] {
  let balance = 0
  return allCreditLines()
    .filter((line) => line.tenantId === tenantId)
    .map((line) => {
      balance = rounded(balance + line.amount, 4)
      return { ...line, balanceAfter: balance }
    })
    .filter(({ day }) => within(span, day))
}

export const creditBalanceOf = (tenantId: string): number =>
  rounded(
    sumOf(allCreditLines(), (line) => (line.tenantId === tenantId ? line.amount : 0)),
    4,
  )

export type NewCreditLine = Omit<CreditLine, 'id' | keyof Dated> & { at?: string }

/** Charges are negative, and may take the balance below zero. Only a question that comes again leaves a line for nothing. */
export function bookCredits({ at, ...line }: NewCreditLine): void {
  if (line.amount || line.scene === 'question_reuse')
    fileByTime(allCreditLines(), { id: randomUUID(), ...line, ...dated(at) })
}

export const spendLimitReached = (credits: number) =>
  new ServiceError(403, 'STUDY_SPEND_LIMIT', `今日学习消费已达上限（${credits} 积分），明天再来吧。`)

/** No new AI work is begun for a family in debt, nor once the pupil's spending has reached what a parent allows a day. */
export function requireCredits({ _id, tenantId, dailySpendLimitEnabled, dailySpendLimitCredits = 100 }: Pupil): void {
  const balance = creditBalanceOf(tenantId)
  if (balance < 0) throw new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance })
  if (!dailySpendLimitEnabled) return
  const spent = sumOf(creditLinesOf(tenantId, onDay()), ({ studentId, type, amount }) =>
    studentId === _id && type === 'consume' ? -amount : 0,
  )
  if (spent >= dailySpendLimitCredits) throw spendLimitReached(dailySpendLimitCredits)
}
