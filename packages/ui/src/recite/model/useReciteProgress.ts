import { useEffect, useState } from 'react'
import { isPlainObject } from '#domain/values.ts'
import { persistedKey, usePersistentState } from '#kit/forms/persistentState.ts'
import { storedUserId } from '#service/session.tsx'
import { webStorage } from '#service/store.ts'
import { RECITE_UNITS } from '../content/reciteUnits.ts'
import { itemKeyOf, passKeyOf, type ReciteItem, usesTypingSlots } from './recite.ts'
import {
  migratePassed,
  type Peeks,
  peekLockLeft,
  prunePeeks,
  type Records,
  settleCard,
  withRenewedKeys,
} from './reciteSchedule.ts'

const OLDER_KEY = persistedKey('recite.passed')
const PROGRESS = 'recite.progress'
const PEEKS = 'recite.peeks'
const OWNER_KEY = persistedKey('recite.owner')
const NONE = {}

const orNone = <T>(stored: T): T | typeof NONE => (isPlainObject(stored) ? stored : NONE)

/** What another window has stored since counts, too. */
const withStored = <Entry>(key: string, live: Readonly<Partial<Record<string, Entry>>>): typeof live => ({
  ...orNone(live),
  ...orNone(webStorage.getJson(persistedKey(key)) as typeof live),
})

/** Reads the passes of the older store and removes it. */
function takeOlderPasses(): Records {
  const text = webStorage.get(OLDER_KEY)
  if (!text) return NONE
  webStorage.remove(OLDER_KEY)
  try {
    return migratePassed(orNone(JSON.parse(text)))
  } catch {
    return NONE
  }
}

/** The stores are those of one pupil. When another one comes, also in a window beside, they wait under their owner's id. */
function handOver(): void {
  const [owner, pupil] = [webStorage.get(OWNER_KEY), storedUserId()]
  if (!pupil || owner === pupil) return
  // What earlier versions kept for everybody goes to the first who comes.
  const stores = owner ? [PROGRESS, PEEKS].map(persistedKey) : []
  // All of it is kept before anything makes room.
  if (!stores.every((key) => webStorage.set(`${key}.${owner}`, webStorage.get(key) ?? '{}'))) return
  for (const key of stores) {
    const own = webStorage.get(`${key}.${pupil}`) ?? '{}'
    webStorage.remove(`${key}.${pupil}`)
    webStorage.set(key, own)
  }
  webStorage.set(OWNER_KEY, pupil)
}

export type ReciteProgress = ReturnType<typeof useReciteProgress>

/** What the pupil has passed and peeked at on this device. */
export function useReciteProgress(unitId: string) {
  // Before they are read.
  useState(handOver)
  const [storedRecords, setRecords] = usePersistentState<Records>(PROGRESS, NONE)
  const [storedPeeks, setPeeks] = usePersistentState<Peeks>(PEEKS, NONE, (live) => prunePeeks(orNone(live)))
  const records: Records = orNone(storedRecords)
  const peeks: Peeks = orNone(storedPeeks)

  useEffect(() => {
    const older = takeOlderPasses()
    setRecords((current) => withRenewedKeys({ ...older, ...orNone(current) }, RECITE_UNITS))
  }, [setRecords])

  return {
    records,
    peeks,
    lockLeft: (item: ReciteItem | undefined, now: number) => (item ? peekLockLeft(peeks[itemKeyOf(item)], now) : 0),
    settle(item: ReciteItem, know: boolean, reason: 'forgot' | 'peek' = 'forgot') {
      const key = passKeyOf(unitId, item)
      const now = Date.now()
      handOver()
      setRecords((live) => {
        const current = withStored(PROGRESS, live)
        return { ...current, [key]: settleCard(current[key], know, now, reason) }
      })
    },
    markPeek(item: ReciteItem) {
      const now = Date.now()
      handOver()
      if (usesTypingSlots(item)) setPeeks((live) => ({ ...withStored(PEEKS, live), [itemKeyOf(item)]: now }))
    },
  }
}
