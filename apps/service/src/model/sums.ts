export const sumOf = <T>(list: readonly T[], amount: (entry: T) => number): number =>
  list.reduce((sum, entry) => sum + amount(entry), 0)

export const countOf = <T>(list: readonly T[], counts: (entry: T) => unknown): number => list.filter(counts).length

export const rounded = (value: number, decimals = 1): number => Math.round(value * 10 ** decimals) / 10 ** decimals

/** To one decimal; null of nothing. */
export const meanOf = <T>(list: readonly T[], amount: (entry: T) => number): number | null =>
  list.length ? rounded(sumOf(list, amount) / list.length) : null

/** In whole percent; 0 of nothing. */
export const shareOf = (part: number, whole: number): number => (whole ? Math.round((100 * part) / whole) : 0)

/** The groups, the largest first. */
export function groupsOf<T, Key>(list: readonly T[], keyOf: (entry: T) => Key): [key: Key, entries: T[]][] {
  const groups = new Map<Key, T[]>()
  for (const entry of list) {
    const key = keyOf(entry)
    if (!groups.has(key)) groups.set(key, [])
    groups.get(key)!.push(entry)
  }
  return [...groups].sort(([, one], [, other]) => other.length - one.length)
}
