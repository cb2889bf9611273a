import { loadNavBadges, type NavBadges } from '#service/prefetch.ts'
import { shellNavBadgeKey } from '#service/prefetchKeys.ts'
import { readCachedQuery } from '#service/queryCache.ts'
import { webStorage } from '#service/store.ts'
import { isShellRootPath, navPathMatches } from './navMatch.ts'

export type NavBadgeTone = 'danger' | 'ok' | 'warn'

/** The entries that tell of pending work, each with its colour. */
export const NAV_BADGE_TONES = {
  '/messages': 'danger',
  '/quests': 'ok',
  '/mistake-book': 'warn',
} as const satisfies Record<string, NavBadgeTone>

export type NavBadgePath = keyof typeof NAV_BADGE_TONES
export const NAV_BADGE_PATHS = Object.keys(NAV_BADGE_TONES) as NavBadgePath[]

/** What waits behind each entry. A count that couldn't be had is left out and counts as 0. */
export type NavBadgeCounts = Partial<Record<NavBadgePath, number>>

const REUSE_MS = 15_000

/** The drawer and the sidebar, and a list shown again, share one set of requests. */
let navBadgeCountsCache: { studentId: string; at: number; counts: NavBadgeCounts } | null = null

function countsOf({ claimableQuests, pendingGifts, wrongMistakes }: NavBadges): NavBadgeCounts {
  return {
    '/messages': pendingGifts ?? undefined,
    '/quests': claimableQuests ?? undefined,
    '/mistake-book': wrongMistakes ?? undefined,
  }
}

export async function navBadgeCounts(studentId: string): Promise<NavBadgeCounts> {
  const at = Date.now()
  const known = navBadgeCountsCache
  if (known?.studentId === studentId && at - known.at < REUSE_MS) return known.counts
  const ahead = readCachedQuery<NavBadges>(shellNavBadgeKey(studentId))
  const counts = countsOf(ahead ?? (await loadNavBadges(studentId)))
  navBadgeCountsCache = { studentId, at, counts }
  return counts
}

const seenKey = (studentId: string) => `vellora:navbadge:seen:${studentId}`

/** What the pupil last saw on each page, from earlier visits too. */
export function readSeenBadgeCounts(studentId: string): NavBadgeCounts {
  const stored = webStorage.getJson(seenKey(studentId))
  if (typeof stored !== 'object' || stored === null) return {}
  return Object.fromEntries(Object.entries(stored).filter(([, count]) => Number.isFinite(count)))
}

export function storeSeenBadgeCounts(studentId: string, seen: NavBadgeCounts): void {
  webStorage.setJson(seenKey(studentId), { ...readSeenBadgeCounts(studentId), ...seen })
}

export const navBadgePathMatches = (current: string, path: string): boolean =>
  navPathMatches(current, path, isShellRootPath)

/**
 * What counts as seen now: the whole count on the page itself, and elsewhere never more than there is, so that new work
 * shows again. Only an answered count lowers it. Gives back `seen` itself when nothing changed.
 */
export function followSeenCounts(
  seen: NavBadgeCounts,
  counts: NavBadgeCounts,
  isAnswered: (path: NavBadgePath) => boolean,
  current: string,
): NavBadgeCounts {
  const next = { ...seen }
  for (const path of NAV_BADGE_PATHS) {
    const count = counts[path] ?? 0
    const before = seen[path] ?? 0
    const follows = count > before ? navBadgePathMatches(current, path) : isAnswered(path)
    if (count !== before && follows) next[path] = count
  }
  return NAV_BADGE_PATHS.some((path) => next[path] !== seen[path]) ? next : seen
}
