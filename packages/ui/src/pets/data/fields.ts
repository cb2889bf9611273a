import { type Fields, fieldsOf, listOf, textOf } from '#domain/values.ts'

export const versionOf = (answer: Fields) => textOf(answer.version) || '0'

/** The usable items of an answer's list; of several with one key the last. */
export function readList<T>(list: unknown, read: (item: Fields) => T | null, keyOf: (item: T) => string) {
  const items = listOf(list).flatMap((item) => read(fieldsOf(item)) ?? [])
  return [...new Map(items.map((item) => [keyOf(item), item])).values()]
}
