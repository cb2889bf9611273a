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
const FIRST_KEY = persistedKey('recite.owner')
const SHARED_KEY = persistedKey('recite.shared')
const NONE = {}

const orNone = <T>(stored: T): T | typeof NONE => (isPlainObject(stored) ? stored : NONE)

/** What another window has stored since counts, too. */
const withStored = <Entry>(key: string, live: Readonly<Partial<Record<string, Entry>>>): typeof live => ({
  ...orNone(live),
  ...orNone(webStorage.getJson(persistedKey(key)) as typeof live),
})

/** The passes of the older store. */
const olderPasses = (): Records => migratePassed(orNone(webStorage.getJson(OLDER_KEY) as Record<string, unknown>))

/**
 * Each pupil has stores of his own on this device. Earlier versions kept one for everybody, and nobody knows whose passes it
 * holds: the first pupil goes on with it, the others begin with a copy.
 */
function storesOfPupil() {
  const pupil = storedUserId()
  if (pupil && !webStorage.get(FIRST_KEY)) {
    const isCopied = webStorage.setJson(SHARED_KEY, withStored('recite.progress', olderPasses()))
    // Until a full storage has room for the copy, all go on with the one store.
    if (isCopied) webStorage.set(FIRST_KEY, pupil)
  }
  const first = webStorage.get(FIRST_KEY) ?? pupil
  const end = pupil === first ? '' : `.${pupil}`
  const shared: Records = orNone(webStorage.getJson(SHARED_KEY) as Records)
  return { progress: `recite.progress${end}`, peeks: `recite.peeks${end}`, shared }
}

export type ReciteProgress = ReturnType<typeof useReciteProgress>

/** What the pupil has passed and peeked at on this device. */
export function useReciteProgress(unitId: string) {
  const [stores] = useState(storesOfPupil)
  const [storedRecords, setRecords] = usePersistentState(stores.progress, stores.shared)
  const [storedPeeks, setPeeks] = usePersistentState<Peeks>(stores.peeks, NONE, (live) => prunePeeks(orNone(live)))
  const records: Records = orNone(storedRecords)
  const peeks: Peeks = orNone(storedPeeks)

  useEffect(() => {
    const older = olderPasses()
    // A full storage has no room for them elsewhere.
    if (webStorage.get(FIRST_KEY)) webStorage.remove(OLDER_KEY)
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
        const current = withStored(stores.progress, live)
        return { ...current, [key]: settleCard(current[key], know, now, reason) }
      })
    },
    markPeek(item: ReciteItem) {
      const now = Date.now()
      if (usesTypingSlots(item)) setPeeks((live) => ({ ...withStored(stores.peeks, live), [itemKeyOf(item)]: now }))
    },
  }
}
