import { randomUUID } from 'node:crypto'
import type { Outcome, Wallet } from '#api/walletApi.ts'
import { skillBonusOf } from '#model/practice/skills.ts'
import { type Dated, dated, fileByTime, onDay, type Span, today, within } from '#server/days.ts'
import { reductionOf } from '#server/growingLists.ts'
import { growing, slice } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { withSkillBonus } from './beanBonus.ts'

interface BeanLine extends Dated {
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
export const currency = slice(
  'currency',
  3,
  () => ({
    currencyName: '糖豆',
    currencyIcon: '🍬',
    dailyEarnCap: 300,
    dailySpendCap: 0,
  }),
  {
    // Worlds began with 120, which a diligent pupil had earned after the first perfect answers.
    3: (old: { currencyName: string; currencyIcon: string; dailyEarnCap: number; dailySpendCap: number }) => ({
      ...old,
      dailyEarnCap: old.dailyEarnCap === 120 ? 300 : old.dailyEarnCap,
    }),
  },
)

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

/** What operators and pets give is no reward: it arrives as it was promised. */
const PRESENTS = ['feedback_reward', 'pet_gift']

/** How many rewards a pupil has had, in all and on each day. */
const rewardCounts = reductionOf(
  allBeanLines,
  ({ id }) => id,
  () => new Map<string, number>(),
  (counts, { studentId, day, type, scene }) => {
    if (type !== 'earn' && (type !== 'gift' || PRESENTS.includes(scene))) return
    for (const key of [studentId, `${studentId} ${day}`]) counts.set(key, (counts.get(key) ?? 0) + 1)
  },
)

/** A reward with what equipped skills add, as far as there is room for it. */
function raised(studentId: string, amount: number, { at }: Details, room = Number.POSITIVE_INFINITY): number {
  const counts = rewardCounts()
  const isFirstOfDay = !counts.has(`${studentId} ${dated(at).day}`)
  return withSkillBonus(studentId, amount, { isFirstOfDay, rewardsBefore: counts.get(studentId) ?? 0, room })
}

/** Pays a reward as far as the day's cap still allows, and tells how much that was. */
export function earnBeans(studentId: string, amount: number, scene: string, details: Details = {}): number {
  const room = earnCapOf(studentId) - earnedOn(studentId, dated(details.at).day)
  const paid = room > 0 ? raised(studentId, amount, details, room) : 0
  bookBeans(studentId, 'earn', paid, scene, details)
  return paid
}

/** Pays a reward that the day's cap leaves alone, as those for quests and badges, and tells how much that was. */
export function awardBeans(studentId: string, amount: number, scene: string, details: Details = {}): number {
  const paid = raised(studentId, amount, details)
  bookBeans(studentId, 'gift', paid, scene, details)
  return paid
}

/** What a pupil has spent on a day, and by how much the savings grew. What is bought with those was counted then. */
function spentOn(studentId: string, day: string): number {
  const lines = beanLinesOf(studentId, onDay(day))
  const sumWhere = (isSaved: boolean) =>
    sumOf(lines, ({ type, scene, amount }) =>
      (type === 'spend' || type === 'refund') && (scene === 'savings') === isSaved ? -amount : 0,
    )
  return sumWhere(false) + Math.max(0, sumWhere(true))
}

/** Takes beans out of the purse; a refusal says why, and takes nothing. */
export function payBeans(studentId: string, amount: number, scene: string, details: Details = {}): Outcome {
  const cap = Math.round(currency().dailySpendCap * (1 + skillBonusOf(studentId).spendCapRatio))
  if (cap > 0 && spentOn(studentId, dated(details.at).day) + amount > cap)
    return { ok: false, reason: '超过今天能花的糖豆上限了' }
  if (!(amount >= 0 && amount <= walletOf(studentId).balance))
    return { ok: false, reason: '糖豆不够，先去答题赚一些吧' }
  bookBeans(studentId, 'spend', -amount, scene, details)
  return { ok: true }
}
