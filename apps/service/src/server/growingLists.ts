import { memory } from './store.ts'

/**
 * What follows from all entries of a growing list: kept until the service ends, so that each time only the new ones are
 * added. The ids tell whether the list has become another one.
 */
export function reductionOf<Entry, Result>(
  list: () => Entry[],
  idOf: (entry: Entry) => string,
  begin: () => Result,
  add: (result: Result, entry: Entry, place: number) => void,
): () => Result {
  const known = memory(() => ({ result: begin(), count: 0, last: '' }))
  return () => {
    const entries = list()
    const kept = known()
    // What can't be stored is taken back, and after a deletion others stand there.
    if (kept.count && (kept.count > entries.length || idOf(entries[kept.count - 1]) !== kept.last))
      Object.assign(kept, { result: begin(), count: 0 })
    for (; kept.count < entries.length; kept.count++) {
      kept.last = idOf(entries[kept.count])
      add(kept.result, entries[kept.count], kept.count)
    }
    return kept.result
  }
}

/** Finds the last entry of a name in a growing list: its place, or -1. */
export function placesIn<Entry>(list: () => Entry[], nameOf: (entry: Entry) => string): (name: string) => number {
  const places = reductionOf(
    list,
    nameOf,
    () => new Map<string, number>(),
    (known, entry, place) => known.set(nameOf(entry), place),
  )
  return (name) => places().get(name) ?? -1
}

/** Finds all entries of a name in a growing list, in their order. An entry may be replaced by a copy of the same name. */
export function entriesBy<Entry>(
  list: () => Entry[],
  idOf: (entry: Entry) => string,
  nameOf: (entry: Entry) => string,
): (name: string) => Entry[] {
  const places = reductionOf(
    list,
    idOf,
    () => new Map<string, number[]>(),
    (known, entry, place) => {
      const name = nameOf(entry)
      known
        .set(name, known.get(name) ?? [])
        .get(name)!
        .push(place)
    },
  )
  return (name) => {
    const entries = list()
    return (places().get(name) ?? []).map((place) => entries[place])
  }
}
