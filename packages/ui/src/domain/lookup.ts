/** A table with known keys that is also asked with keys from outside, which it may not hold. */
export type Table<Key extends string, Value> = Readonly<Record<Key, Value>> & Readonly<Partial<Record<string, Value>>>

/** The table's own entry for a key from outside; inherited names such as `constructor` are none. */
export function entryOf<Value>(table: Readonly<Partial<Record<string, Value>>>, key: unknown): Value | undefined {
  return typeof key === 'string' && Object.hasOwn(table, key) ? table[key] : undefined
}

/** A key's label; a key that has none stands for itself. */
export const labelIn = (labels: Readonly<Partial<Record<string, string>>>, key = ''): string =>
  entryOf(labels, key) ?? key

/** Whether a value from outside is one of a fixed list of keys. */
export function isOneOf<Key extends string>(keys: readonly Key[], value: unknown): value is Key {
  return (keys as readonly unknown[]).includes(value)
}
