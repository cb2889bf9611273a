import { readable } from './unreadable.ts'

/** How long an answer counts as fresh. */
export const QUERY_TTL_MS = 60_000
const IDLE_DELAY_MS = 120

const values = new Map<string, { at: number; value: unknown }>()
const inFlight = new Map<string, Promise<unknown>>()
/** The newest load of each key. Numbers are never used twice, so a load from before a reset can't pass for a new one. */
const newest = new Map<string, number>()
let loads = 0
let idleQueue: (() => void)[] = []
let idleTimer: ReturnType<typeof setTimeout> | null = null

/** The stored answer, or null when there is none that is fresh enough. */
export function readCachedQuery<T>(key: string, ttl = QUERY_TTL_MS): T | null {
  const entry = values.get(key)
  if (!entry) return null
  if (Date.now() - entry.at <= ttl) return entry.value as T
  values.delete(key)
  return null
}

/** Answers from the cache, joins a load under way, or loads. `force` always loads; only the newest load may store. */
export function cachedQuery<T>(
  key: string,
  loader: () => Promise<T>,
  ttl = QUERY_TTL_MS,
  { force = false }: { force?: boolean } = {},
): Promise<T> {
  if (!force) {
    const value = readCachedQuery<T>(key, ttl)
    if (value !== null) return Promise.resolve(value)
    const running = inFlight.get(key)
    if (running) return running as Promise<T>
  }
  loads += 1
  const number = loads
  newest.set(key, number)
  const load = new Promise<T>((resolve) => resolve(loader()))
    .then((value) => {
      readable(value)
      if (newest.get(key) === number) values.set(key, { at: Date.now(), value })
      return value
    })
    .finally(() => {
      if (inFlight.get(key) === load) inFlight.delete(key)
    })
  inFlight.set(key, load)
  return load
}

/** Loads ahead of need; a failure only means that the page loads for itself. `idle` lets the first screen go first. */
export function prefetchQuery(
  key: string,
  loader: () => Promise<unknown>,
  ttl = QUERY_TTL_MS,
  mode: 'now' | 'idle' = 'now',
): void {
  const run = () => {
    cachedQuery(key, loader, ttl).catch(() => {})
  }
  if (mode === 'now') {
    run()
    return
  }
  idleQueue.push(run)
  idleTimer ??= setTimeout(() => {
    const batch = idleQueue
    idleTimer = null
    idleQueue = []
    for (const start of batch) start()
  }, IDLE_DELAY_MS)
}

/** Forgets one answer, also one still to come, after something was changed that it tells of. */
export function forgetQuery(key: string): void {
  values.delete(key)
  inFlight.delete(key)
  newest.delete(key)
}

export function forgetQueries(keyStart: string): void {
  for (const key of [...values.keys(), ...inFlight.keys()]) if (key.startsWith(keyStart)) forgetQuery(key)
}

/** Forgets everything of the user who signs out, answers still to come included. */
export function resetQueryCache(): void {
  values.clear()
  inFlight.clear()
  newest.clear()
  idleQueue = []
  if (idleTimer) clearTimeout(idleTimer)
  idleTimer = null
}
