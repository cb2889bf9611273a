/** Adds an item to the list under a key. */
export function listUnder<Key, Item>(groups: Map<Key, Item[]>, key: Key, item: Item): void {
  const group = groups.get(key)
  if (group) group.push(item)
  else groups.set(key, [item])
}

export function groupBy<Item, Key>(items: Iterable<Item>, groupOf: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>()
  for (const item of items) listUnder(groups, groupOf(item), item)
  return groups
}

/** What is known under a key, worked out when it is first asked for. */
export function remember<Key, Value>(
  known: { get: (key: Key) => Value | undefined; set: (key: Key, value: Value) => unknown },
  key: Key,
  workOut: () => Value,
): Value {
  const before = known.get(key)
  if (before !== undefined) return before
  const value = workOut()
  known.set(key, value)
  return value
}
