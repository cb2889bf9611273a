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
