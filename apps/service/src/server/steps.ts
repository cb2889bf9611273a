// What the step of a new version can be when it needs no code of its own.
import { isPlainObject } from '#domain/values.ts'

type Entry = { [field: string]: unknown }

const idOf = (record: Entry): unknown =>
  record._id ?? record.id ?? record.key ?? record[Object.keys(record).find((name) => name.endsWith('Id')) ?? '']

const isList = (value: unknown): value is Entry[] => Array.isArray(value) && value.every(isPlainObject)

/** The ids of all records, and the names of the fields around them. */
export function idsIn(value: unknown): string[] {
  if (isList(value)) return value.map((record) => String(idOf(record)))
  if (!isPlainObject(value)) return []
  return Object.entries(value).flatMap(([name, inner]) => [name, ...idsIn(inner)])
}

/** The stored value with what only the fresh one has, except for what was there before and has been deleted. */
function withNew(stored: unknown, fresh: unknown, seeded: ReadonlySet<string>): unknown {
  if (isList(stored) && isList(fresh)) {
    const known = new Set([...seeded, ...idsIn(stored)])
    const [unnamed] = fresh.filter((record) => idOf(record) === undefined)
    if (unnamed) throw new Error(`Without an id, only a step of its own can add ${JSON.stringify(unnamed)}`)
    return [...stored, ...fresh.filter((record) => !known.has(String(idOf(record))))]
  }
  if (!isPlainObject(stored) || !isPlainObject(fresh)) return stored
  const added = Object.entries(fresh).filter(([name]) => !(name in stored) && !seeded.has(name))
  const kept = Object.entries(stored).map(([name, inner]) => [name, withNew(inner, fresh[name], seeded)])
  return Object.fromEntries([...kept, ...added])
}

/** Adds the seed's new records, by their id, and leaves the others as people and operators left them. */
export function newContent<T extends object>(stored: T, seed: () => T, seeded: Set<string>): T {
  const fresh = seed()
  const value = withNew(stored, fresh, seeded) as T
  for (const id of idsIn(fresh)) seeded.add(id)
  return value
}

/** As `newContent`, and the seed's other records become as they are now, save for the fields that operators set. */
export const revisedContent =
  (...setByOperators: string[]) =>
  <T extends object[]>(stored: T, seed: () => T, seeded: Set<string>): T => {
    const fresh = new Map((seed() as Entry[]).map((record) => [idOf(record), record]))
    const revised = (stored as Entry[]).map((record) => {
      const set = setByOperators.flatMap((field) => (field in record ? [[field, record[field]]] : []))
      return { ...(fresh.get(idOf(record)) ?? record), ...Object.fromEntries(set) }
    })
    return newContent(revised as object[] as T, seed, seeded)
  }

/** Only worlds that begin get the new seed. The one way for seeds that book records: those are there already. */
export const asItWas = <T>(stored: T): T => stored
