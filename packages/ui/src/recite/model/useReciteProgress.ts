import { useEffect } from 'react'
import { isPlainObject } from '#domain/values.ts'
import { persistedKey, usePersistentState } from '#kit/forms/persistentState.ts'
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

export type ReciteProgress = ReturnType<typeof useReciteProgress>

/** What was passed and peeked at on this device, whoever is signed in. */
export function useReciteProgress(unitId: string) {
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
      setRecords((live) => {
        const current = withStored(PROGRESS, live)
        return { ...current, [key]: settleCard(current[key], know, now, reason) }
      })
    },
    markPeek(item: ReciteItem) {
      const now = Date.now()
      if (usesTypingSlots(item)) setPeeks((live) => ({ ...withStored(PEEKS, live), [itemKeyOf(item)]: now }))
    },
  }
}
