import { pause } from '#kit/pause.ts'

/** One that is never answered must not hold back all later ones. */
const LONGEST_WAIT_MS = 30_000

const last = new Map<string, Promise<unknown>>()

/**
 * Saves of one record go one after another: an older one that arrived last would take back newer words, and it may still be
 * under way when its page is opened again.
 */
export function inTurn<T>(record: string, save: () => Promise<T>): Promise<T> {
  const before = last.get(record)
  const saved = before ? Promise.race([before, pause(LONGEST_WAIT_MS)]).then(save, save) : save()
  last.set(record, saved)
  return saved
}
