import { type Dispatch, type SetStateAction, useEffect, useEffectEvent, useState } from 'react'
import { isPlainObject } from '#domain/values.ts'
import { webStorage } from '#service/store.ts'

/** Where a choice lies in web storage. */
export const persistedKey = (key: string) => `vellora:sel:${key}`

const read = (key: string) => webStorage.get(persistedKey(key))

/** True when a choice was kept under this key: tells a first visit from a remembered choice. */
export function hasPersistedState(key: string): boolean {
  return read(key) !== null
}

/** The stored choice, if it is of the same kind (text, number, boolean, object) as the initial value. */
function restore<T>(key: string, initial: T): T {
  try {
    const stored: unknown = JSON.parse(read(key) ?? '')
    return typeof stored === typeof initial ? (stored as T) : initial
  } catch {
    return initial
  }
}

/** What `JSON.stringify` gives, but several times as fast for an object of thousands of keys. */
export function textToKeep(value: unknown): string | undefined {
  if (!isPlainObject(value)) return JSON.stringify(value)
  const entries: string[] = []
  for (const key of Object.keys(value)) {
    const text: string | undefined = JSON.stringify(value[key])
    if (text !== undefined) entries.push(`${JSON.stringify(key)}:${text}`)
  }
  return `{${entries}}`
}

/**
 * `useState` whose value is still there on the next visit: filters, tabs, views, sort orders.
 * Keys are area, page and choice joined by dots, such as `leaderboard.period`.
 * `mapBeforeSave` makes what is stored smaller than what is live, for example without the search text.
 */
export function usePersistentState<T>(
  key: string,
  initial: T,
  mapBeforeSave?: (value: T) => unknown,
): [T, Dispatch<SetStateAction<T>>] {
  const [value, setValue] = useState(() => restore(key, initial))
  const toStore = useEffectEvent((live: T) => (mapBeforeSave ? mapBeforeSave(live) : live))
  useEffect(() => {
    const text = textToKeep(toStore(value))
    if (text !== undefined && text !== read(key)) webStorage.set(persistedKey(key), text)
  }, [key, value])
  return [value, setValue]
}

/** Falls back once the options are known (not null) and the chosen value is none of them. */
export function useResetInvalidChoice<T>(
  value: T,
  setValue: (value: T) => void,
  options: readonly T[] | null,
  fallback: T,
) {
  useEffect(() => {
    if (options && !options.includes(value)) setValue(fallback)
  }, [value, setValue, options, fallback])
}
