import { groupBy } from '#domain/lists.ts'
import { roundTo } from '#domain/numbers.ts'

export const sumOf = <T>(list: readonly T[], amount: (entry: T) => number): number =>
  list.reduce((sum, entry) => sum + amount(entry), 0)

export const countOf = <T>(list: readonly T[], counts: (entry: T) => unknown): number => list.filter(counts).length

export const rounded = (value: number, decimals = 1): number => roundTo(value, decimals)

/** To one decimal; null of nothing. */
export const meanOf = <T>(list: readonly T[], amount: (entry: T) => number): number | null =>
  list.length ? rounded(sumOf(list, amount) / list.length) : null

/** In whole percent; 0 of nothing. */
export const shareOf = (part: number, whole: number): number => (whole ? Math.round((100 * part) / whole) : 0)

/** All parts of one whole in percent, rounded so that they add up to 100; each 0 of nothing. */
export function sharesOf(parts: readonly number[], decimals = 0): number[] {
  const steps = 100 * 10 ** decimals
  const whole = sumOf(parts, Number) || 1
  const cut = parts.map((part) => Math.floor((steps * part) / whole))
  const lost = (at: number) => (steps * parts[at]) / whole - cut[at]
  const missing = Math.round(sumOf([...cut.keys()], lost))
  const raised = [...cut.keys()].sort((one, other) => lost(other) - lost(one)).slice(0, missing)
  return cut.map((share, at) => (share + Number(raised.includes(at))) / 10 ** decimals)
}

/** The groups, the largest first. */
export function groupsOf<T, Key>(list: readonly T[], keyOf: (entry: T) => Key): [key: Key, entries: T[]][] {
  return [...groupBy(list, keyOf)].sort(([, one], [, other]) => other.length - one.length)
}

/** How many entries have each key, the most first; those without one are left out. */
export const countsBy = <T>(list: readonly T[], keyOf: (entry: T) => string | undefined): Record<string, number> =>
  Object.fromEntries(groupsOf(list, keyOf).flatMap(([key, { length }]) => (key === undefined ? [] : [[key, length]])))

/** The entry that comes first by its figures: the second ones decide where the first are equal, and so on. */
export const leastOf = <T>(list: readonly T[], figuresOf: (entry: T) => number[]): T | undefined =>
  list
    .map((entry) => ({ entry, figures: figuresOf(entry) }))
    .sort(({ figures: one }, { figures: other }) => {
      const place = one.findIndex((figure, at) => figure !== other[at])
      return place < 0 ? 0 : one[place] - other[place]
    })
    .at(0)?.entry
