import { fieldsOf, isPlainObject, isRecord } from '#domain/values.ts'
import { errorText } from '#kit/data/errorText.ts'

/** The entries of a list are known by their ids, or by themselves. */
const keyOf = (entry: unknown) => (isPlainObject(entry) && 'id' in entry ? entry.id : entry)

const entriesOf = (value: unknown): Map<unknown, unknown> =>
  new Map(Array.isArray(value) ? value.map((entry) => [keyOf(entry), entry]) : Object.entries(fieldsOf(value)))

/** What is stored by now, with those fields and entries put in that were edited since `read`. */
export function withEdits<T>(read: T, edited: T, stored: T): T {
  if (!isRecord(edited) || !isRecord(stored)) return JSON.stringify(edited) === JSON.stringify(read) ? stored : edited
  const [before, mine, theirs] = [read, edited, stored].map(entriesOf)
  const merged = [...new Set([...mine.keys(), ...theirs.keys()])]
    .map((key) => [key, withEdits(before.get(key), mine.get(key), theirs.get(key))] as const)
    .filter(([, value]) => value !== undefined)
  return (Array.isArray(edited) ? merged.map(([, value]) => value) : Object.fromEntries(merged)) as T
}

/** For the settings as they are just before a save: where they can't be read, nothing was sent yet, and the notice says so. */
export const readAnew = <T>(load: () => Promise<T>): Promise<T> =>
  load().catch((failure) => {
    throw new Error(errorText(failure))
  })
