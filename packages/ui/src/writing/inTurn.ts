const last = new Map<string, Promise<unknown>>()

/**
 * Saves of one record go one after another: an older one that arrived last would take back newer words, and it may still be
 * under way when its page is opened again.
 */
export function inTurn<T>(record: string, save: () => Promise<T>): Promise<T> {
  const saved = last.get(record)?.then(save, save) ?? save()
  last.set(record, saved)
  return saved
}
