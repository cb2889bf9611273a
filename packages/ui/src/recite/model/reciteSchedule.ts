import { twoDigits } from '#domain/numbers.ts'
import { itemKeyOf, passKeyOf, type ReciteItem, type ReciteUnit } from './recite.ts'

const MINUTE_MS = 60_000
const HOUR_MS = 60 * MINUTE_MS
const DAY_MS = 24 * HOUR_MS

/** After its answer was revealed, an item can't be passed for this long. */
export const PEEK_LOCK_MS = 30 * MINUTE_MS
export const RETRY_GAP_MS = 10 * MINUTE_MS
/** Passes closer together than this don't climb to the next stage. */
export const ADVANCE_GAP_MS = 6 * HOUR_MS
/** Time until the next review, by stage. */
export const REVIEW_GAPS: readonly number[] = [1, 3, 7, 15, 30].map((days) => days * DAY_MS)

/** How an item stands within its unit; all times in milliseconds since the epoch. */
export interface RecitePassRecord {
  /** Passed at least once; a later failure doesn't take that away. */
  ok: boolean
  /** Index into `REVIEW_GAPS`, or -1 after a failure. */
  stage: number
  /** Time of the last answer. */
  at: number
  due: number
  by: 'know' | 'forgot' | 'peek'
}

export type Records = Readonly<Partial<Record<string, RecitePassRecord>>>
/** When an item's answer was last revealed, by item key. */
export type Peeks = Readonly<Partial<Record<string, number>>>

export function settleCard(
  previous: RecitePassRecord | null | undefined,
  know: boolean,
  now: number,
  reason: 'forgot' | 'peek' = 'forgot',
): RecitePassRecord {
  if (!know) return { ok: previous?.ok === true, stage: -1, at: now, due: now + RETRY_GAP_MS, by: reason }
  const stage = nextStage(previous, now)
  return { ok: true, stage, at: now, due: now + REVIEW_GAPS[stage], by: 'know' }
}

function nextStage(previous: RecitePassRecord | null | undefined, now: number): number {
  if (!previous || previous.stage < 0) return 0
  const climbs = now - previous.at >= ADVANCE_GAP_MS
  return Math.min(previous.stage + (climbs ? 1 : 0), REVIEW_GAPS.length - 1)
}

const isTime = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value) && value > 0

/** How long a revealed item stays locked. A clock that was set back gives no more than a full lock. */
export function peekLockLeft(peekedAt: unknown, now: number): number {
  return isTime(peekedAt) ? Math.min(Math.max(peekedAt + PEEK_LOCK_MS - now, 0), PEEK_LOCK_MS) : 0
}

export function prunePeeks(peeks: Peeks): Record<string, number> {
  const now = Date.now()
  return Object.fromEntries(
    Object.entries(peeks).filter((entry): entry is [string, number] => peekLockLeft(entry[1], now) > 0),
  )
}

/** 1:02 */
export function formatLock(milliseconds: number): string {
  const seconds = Math.max(0, Math.ceil(milliseconds / 1000))
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`
}

/** Passes from the time when only their moment was kept. */
export function migratePassed(legacy: Readonly<Record<string, unknown>>): Record<string, RecitePassRecord> {
  return Object.fromEntries(
    Object.entries(legacy).flatMap(([key, at]) => (isTime(at) ? [[key, settleCard(null, true, at)]] : [])),
  )
}

/** A unit's items in order, each once. */
export function distinctItems({ sets }: ReciteUnit): ReciteItem[] {
  const items = new Map<string, ReciteItem>()
  for (const item of sets.flatMap((set) => set.items)) {
    const key = itemKeyOf(item)
    if (!items.has(key)) items.set(key, item)
  }
  return [...items.values()]
}

/** An item's key holds its answers. What was recorded before it gained another one counts for it as it is now. */
export function withRenewedKeys(records: Records, units: readonly ReciteUnit[]): Records {
  const promptOf = (key: string) => key.split('|', 2).join('|')
  const keys = units.flatMap((unit) => distinctItems(unit).map((item) => passKeyOf(unit.id, item)))
  const keyOfPrompt = new Map(keys.map((key) => [promptOf(key), key]))
  const entries = Object.entries(records)
  const renewed = entries.map(([key, record]) => [keyOfPrompt.get(promptOf(key)) ?? key, record])
  return Object.fromEntries([...renewed, ...entries.filter(([key]) => keyOfPrompt.get(promptOf(key)) === key)])
}

const isDue = (record: RecitePassRecord | undefined, now: number): record is RecitePassRecord =>
  record?.ok === true && record.stage >= 0 && record.due <= now

/** What is due for review, longest due first. */
export function reviewQueueOf(unit: ReciteUnit, records: Records, now: number): { it: ReciteItem }[] {
  return distinctItems(unit)
    .map((it) => ({ it, record: records[passKeyOf(unit.id, it)] }))
    .filter((entry): entry is { it: ReciteItem; record: RecitePassRecord } => isDue(entry.record, now))
    .sort((a, b) => a.record.due - b.record.due)
    .map(({ it }) => ({ it }))
}

export interface ReviewRow {
  it: ReciteItem
  /** Milliseconds until the lock ends. */
  left: number
  state: 'cooling' | 'peeked' | 'forgot'
}

/** The weak items: first those still locked, the nearest to be free in front, then those that failed. */
export function reviewRowsOf(
  unitId: string,
  items: readonly ReciteItem[],
  records: Records,
  peeks: Peeks,
  now: number,
): ReviewRow[] {
  const cooling: ReviewRow[] = []
  const failed: ReviewRow[] = []
  for (const it of items) {
    const left = peekLockLeft(peeks[itemKeyOf(it)], now)
    const record = records[passKeyOf(unitId, it)]
    if (left > 0) cooling.push({ it, left, state: 'cooling' })
    else if (record && record.stage < 0) failed.push({ it, left, state: record.by === 'peek' ? 'peeked' : 'forgot' })
  }
  return [...cooling.sort((a, b) => a.left - b.left), ...failed]
}

export function tallyOf(
  unit: ReciteUnit,
  records: Records,
  now: number,
): { total: number; passed: number; failed: number; due: number } {
  const standing = distinctItems(unit).map((item) => records[passKeyOf(unit.id, item)])
  const passed = standing.filter((record) => record?.ok).length
  const due = standing.filter((record) => isDue(record, now)).length
  return { total: standing.length, passed, failed: standing.length - passed, due }
}
