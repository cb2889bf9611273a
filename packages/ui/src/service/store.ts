import { useSyncExternalStore } from 'react'

/** Web storage that never throws: what can't be read counts as empty, a failed write answers false. */
interface GuardedStorage {
  get: (key: string) => string | null
  set: (key: string, text: string) => boolean
  remove: (key: string) => void
  keys: () => string[]
  /** The parsed value, or null when there is none or it is damaged. */
  getJson: (key: string) => unknown
  setJson: (key: string, value: unknown) => boolean
}

function guarded(open: () => Storage): GuardedStorage {
  const attempt = <T>(action: (storage: Storage) => T, otherwise: T): T => {
    try {
      return action(open())
    } catch {
      return otherwise
    }
  }
  const set = (key: string, text: string) =>
    attempt((storage) => {
      storage.setItem(key, text)
      return true
    }, false)
  return {
    get: (key) => attempt((storage) => storage.getItem(key), null),
    set,
    keys: () => attempt((storage) => Object.keys(storage), []),
    remove: (key) => attempt((storage) => storage.removeItem(key), undefined),
    getJson: (key) => attempt((storage) => JSON.parse(storage.getItem(key) ?? 'null') as unknown, null),
    setJson: (key, value) => set(key, JSON.stringify(value)),
  }
}

/** Survives restarts. */
export const webStorage = guarded(() => localStorage)
/** Lives as long as the window. */
export const windowStorage = guarded(() => sessionStorage)

export interface Store<T> {
  get: () => T
  /** Takes the next value, or a function that makes it from the present one. */
  set: (next: T | ((present: T) => T)) => void
  /** Grows with every change. */
  version: () => number
  /** Returns the function that removes the listener. */
  subscribe: (listener: () => void) => () => void
}

export interface Keeping<T> {
  /** Web-storage key under which the value is kept as JSON. */
  key: string
  /** Checks what was stored, which may be anything; null stands for the initial value. */
  restore: (stored: unknown) => T | null
  storage?: GuardedStorage
}

/** Shared state outside React; components read it with `useStore`. */
export function createStore<T>(initial: T, keep?: Keeping<T>): Store<T> {
  const storage = keep?.storage ?? webStorage
  const stored = keep ? storage.getJson(keep.key) : null
  let value = stored === null ? initial : (keep?.restore(stored) ?? initial)
  let version = 0
  const listeners = new Set<() => void>()
  return {
    get: () => value,
    set: (next) => {
      const changed = typeof next === 'function' ? (next as (present: T) => T)(value) : next
      if (Object.is(changed, value)) return
      value = changed
      version += 1
      if (keep) storage.setJson(keep.key, value)
      for (const listener of [...listeners]) listener()
    },
    version: () => version,
    subscribe: (listener) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

export const useStore = <T>(store: Store<T>): T => useSyncExternalStore(store.subscribe, store.get)
