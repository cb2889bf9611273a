// How the value of a slice, a list or an object, lies in rows.

/** So many entries make a row: few enough to write one for each change, enough to read them all quickly. */
export const ROW = 32

export interface Entries {
  /** How many make a row. */
  perRow: number
  /** Those of an object. */
  keys?: string[]
  values: unknown[]
}

/** A list's own values, so that they aren't copied each time. */
export const entriesOf = (value: object, perRow = ROW): Entries =>
  Array.isArray(value) ? { perRow, values: value } : { perRow, keys: Object.keys(value), values: Object.values(value) }

export const valueFrom = ({ keys, values }: Pick<Entries, 'keys' | 'values'>): object =>
  keys ? Object.fromEntries(keys.map((key, place) => [key, values[place]])) : [...values]

/** An empty slice has a row too, which tells whether it is a list. */
export const rowCountOf = ({ perRow, values }: Entries): number => Math.max(1, Math.ceil(values.length / perRow))

const part = ({ perRow, keys, values }: Entries, row: number) => {
  const [from, to] = [row * perRow, (row + 1) * perRow]
  return { keys: keys?.slice(from, to), values: values.slice(from, to) }
}

export const rowText = (entries: Entries, row: number): string => JSON.stringify(valueFrom(part(entries, row)))

export const textsOf = (value: object): string[] => {
  const entries = entriesOf(value)
  return Array.from({ length: rowCountOf(entries) }, (_, row) => rowText(entries, row))
}

export function valueFromTexts(texts: readonly string[]): object {
  const parts: object[] = texts.map((text) => JSON.parse(text))
  return Array.isArray(parts[0]) ? parts.flat() : Object.fromEntries(parts.flatMap((each) => Object.entries(each)))
}

/** Whether the row holds the very same entries. */
export function isSameRow(one: Entries, other: Entries, row: number): boolean {
  for (let at = row * one.perRow; at < (row + 1) * one.perRow; at++) {
    if (one.values[at] !== other.values[at] || one.keys?.[at] !== other.keys?.[at]) return false
  }
  return true
}

export function freezeRow({ perRow, values }: Entries, row: number): void {
  for (let at = row * perRow; at < Math.min((row + 1) * perRow, values.length); at++) freezeAll(values[at])
}

function freezeAll(value: unknown): void {
  if (Object.isFrozen(value)) return
  Object.freeze(value)
  for (const inner of Object.values(value as object)) freezeAll(inner)
}
