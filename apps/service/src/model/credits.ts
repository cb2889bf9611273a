import { randomUUID } from 'node:crypto'
import type { CreditLedgerEntry } from '#api/creditsApi.ts'
import { ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { type Dated, dated, fileByTime, type Span, within } from './days.ts'
import { rounded, sumOf } from './sums.ts'

/** A change of a family's credits; `studentId` tells whose work it paid for. */
export type CreditLine = Omit<CreditLedgerEntry, 'balanceAfter'> & Dated & { tenantId: string; studentId?: string }

export const REGISTER_BONUS = 500

export const allCreditLines = slice('credits', 1, (): CreditLine[] => [])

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

/** Charges are negative, and may take the balance below zero. */
export function bookCredits({ at, ...line }: Omit<CreditLine, 'id' | keyof Dated> & { at?: string }): void {
  if (line.amount) fileByTime(allCreditLines(), { id: randomUUID(), ...line, ...dated(at) })
}

/** No new AI work is begun for a family in debt. */
export function requireCredits(tenantId: string): void {
  const balance = creditBalanceOf(tenantId)
  if (balance < 0) throw new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance })
}
