import { randomUUID } from 'node:crypto'
import type { Wallet } from '#api/walletApi.ts'
import { clamp } from '#domain/numbers.ts'
import { growing, slice } from '#server/store.ts'
import { withSkillBonus } from './beanBonus.ts'
import { type Dated, dated, fileByTime, onDay, type Span, today, within } from './days.ts'
import { skillBonusOf } from './skills.ts'
import { sumOf } from './sums.ts'

export interface BeanLine extends Dated {
  id: string
  studentId: string
  /** `earn` counts towards the daily cap and `gift` does not; a `refund` was earned before. */
  type: 'earn' | 'gift' | 'refund' | 'spend'
  /** What it was for, such as `answer`, `quest` or `shop`. */
  scene: string
  /** Negative when spent. */
  amount: number
  note?: string
  /** The attempt, quest or item behind it. */
  refId?: string
}

type Details = Pick<BeanLine, 'note' | 'refId'> & { at?: string }

export const allBeanLines = growing('beans', 1, (): BeanLine[] => [])

/** What operators can set. A spending cap of 0 is none. */
export const currency = slice('currency', 2, () => ({
  currencyName: '糖豆',
  currencyIcon: '🍬',
  dailyEarnCap: 120,
  dailySpendCap: 0,
}))

export const beanLinesOf = (studentId: string, span: Span = {}): BeanLine[] =>
  allBeanLines().filter((line) => line.studentId === studentId && within(span, line.day))

const total = (lines: BeanLine[], ...types: BeanLine['type'][]) =>
  sumOf(lines, ({ type, amount }) => (types.includes(type) ? amount : 0))

const earnedOn = (studentId: string, day: string) => total(beanLinesOf(studentId, onDay(day)), 'earn')

export const beansWonIn = (studentId: string, span: Span): number => total(beanLinesOf(studentId, span), 'earn', 'gift')

const earnCapOf = (studentId: string) =>
  Math.round(currency().dailyEarnCap * (1 + skillBonusOf(studentId).earnCapRatio))

export function walletOf(studentId: string): Wallet {
  const lines = beanLinesOf(studentId)
  const todayEarned = beansWonIn(studentId, onDay(today()))
  return {
    ...currency(),
    // Gifts are shown with the day's beans but leave room for as many to be earned.
    dailyEarnCap: earnCapOf(studentId) + todayEarned - earnedOn(studentId, today()),
    balance: sumOf(lines, ({ amount }) => amount),
    totalEarned: total(lines, 'earn', 'gift'),
    todayEarned,
  }
}

/** Books a line as it is, without cap or cover. */
export function bookBeans(
  studentId: string,
  type: BeanLine['type'],
  amount: number,
  scene: string,
  { at, ...details }: Details = {},
): void {
  if (amount) fileByTime(allBeanLines(), { id: randomUUID(), studentId, type, amount, scene, ...details, ...dated(at) })
}

/** Pays, with what equipped skills add, as much as the day's cap still allows, and tells how much that was. */
export function earnBeans(studentId: string, amount: number, scene: string, details: Details = {}): number {
  const earned = earnedOn(studentId, dated(details.at).day)
  const paid = clamp(earnCapOf(studentId) - earned, 0, withSkillBonus(studentId, amount, earned === 0))
  bookBeans(studentId, 'earn', paid, scene, details)
  return paid
}

/** Whether a purchase would take the day's shopping past its cap. */
export function isPastSpendCap(studentId: string, price: number): boolean {
  const cap = Math.round(currency().dailySpendCap * (1 + skillBonusOf(studentId).spendCapRatio))
  const spent = sumOf(beanLinesOf(studentId, onDay()), ({ scene, amount }) => (scene === 'shop' ? -amount : 0))
  return cap > 0 && spent + price > cap
}

/** False, and nothing is taken, when the pupil has too few. */
export function spendBeans(studentId: string, amount: number, scene: string, details: Details = {}): boolean {
  if (!(amount >= 0 && amount <= walletOf(studentId).balance)) return false
  bookBeans(studentId, 'spend', -amount, scene, details)
  return true
}
