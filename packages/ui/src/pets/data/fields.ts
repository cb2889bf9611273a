// Reading answers and caches, which may hold anything.

export type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null
export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {})
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
export const textOf = (value: unknown) => (typeof value === 'string' ? value : '')
export const versionOf = (answer: Fields) => textOf(answer.version) || '0'

/** The usable items of an answer's list; of several with one key the last. */
export function readList<T>(list: unknown, read: (item: Fields) => T | null, keyOf: (item: T) => string) {
  const items = listOf(list).flatMap((item) => read(fieldsOf(item)) ?? [])
  return [...new Map(items.map((item) => [keyOf(item), item])).values()]
}
