import { randomUUID } from 'node:crypto'
import type { CreditLedgerEntry } from '#api/creditsApi.ts'
import { type Dated, dated, fileByTime, onDay, type Span, within } from '#server/days.ts'
import { ServiceError } from '#server/errors.ts'
import { reductionOf } from '#server/growingLists.ts'
import { growing } from '#server/store.ts'
import { rounded, sumOf } from '#server/sums.ts'
import { findPupil, type Pupil } from './pupils.ts'

/** A change of a family's credits; `studentId` tells whose work it paid for. */
type CreditLine = Omit<CreditLedgerEntry, 'balanceAfter'> &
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

const balances = reductionOf(
  allCreditLines,
  ({ id }) => id,
  () => new Map<string, number>(),
  (sums, { tenantId, amount }) => sums.set(tenantId, (sums.get(tenantId) ?? 0) + amount),
)

export const creditBalanceOf = (tenantId: string): number => rounded(balances().get(tenantId) ?? 0, 4)

export type NewCreditLine = Omit<CreditLine, 'id' | keyof Dated> & { at?: string }

/** Charges are negative, and may take the balance below zero. Only a question that comes again leaves a line for nothing. */
export function bookCredits({ at, ...line }: NewCreditLine): void {
  if (line.amount || line.scene === 'question_reuse')
    fileByTime(allCreditLines(), { id: randomUUID(), ...line, ...dated(at) })
}

export const spendLimitReached = (credits: number) =>
  new ServiceError(403, 'STUDY_SPEND_LIMIT', `今日学习消费已达上限（${credits} 积分），明天再来吧。`)

/** How much may still be charged for the pupil's work of a day, by the limit that a parent has set. */
export function spendingLeft(pupil: Pupil, day?: string): number {
  const { _id, dailySpendLimitEnabled, dailySpendLimitCredits = 100 } = pupil
  if (!dailySpendLimitEnabled) return Number.POSITIVE_INFINITY
  const span = onDay(day)
  const spent = sumOf(allCreditLines(), (line) =>
    line.studentId === _id && line.type === 'consume' && within(span, line.day) ? -line.amount : 0,
  )
  return Math.max(0, rounded(dailySpendLimitCredits - spent, 4))
}

/**
 * Charges the family for what a pupil does, and gives the sum. Work that was begun before the day's limit was met is
 * finished, and costs no more than the limit leaves.
 */
export function charge(
  studentId: string,
  cost: number,
  line: Omit<NewCreditLine, 'tenantId' | 'studentId' | 'type' | 'amount'>,
): number {
  const pupil = findPupil(studentId)
  const charged = Math.min(cost, spendingLeft(pupil, dated(line.at).day))
  bookCredits({ ...line, tenantId: pupil.tenantId, studentId, type: 'consume', amount: -charged })
  return charged
}

/** No new AI work is begun for a family in debt, nor once the pupil's spending has reached what a parent allows a day. */
export function requireCredits(pupil: Pupil): void {
  const balance = creditBalanceOf(pupil.tenantId)
  if (balance < 0) throw new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance })
  if (spendingLeft(pupil) === 0) throw spendLimitReached(pupil.dailySpendLimitCredits ?? 100)
}
