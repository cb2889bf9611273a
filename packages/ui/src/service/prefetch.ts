import { mistakeFeedApi } from './api/mistakeFeedApi.ts'
import { notificationsApi } from './api/notificationsApi.ts'
import { petApi } from './api/petApi.ts'
import { walletApi } from './api/walletApi.ts'
import { PORTRAIT_PARTS, portraitSpan } from './portrait.ts'
import {
  isPortraitPrefetchOn,
  SHELL_PREFETCH_FLAGS,
  shellNavBadgeKey,
  shellPetKey,
  shellUnreadKey,
} from './prefetchKeys.ts'
import { prefetchQuery, QUERY_TTL_MS } from './queryCache.ts'

/** Counts shown in the navigation; null where the count couldn't be had. */
export interface NavBadges {
  claimableQuests: number | null
  pendingGifts: number | null
  wrongMistakes: number | null
}

const orNull = <T>(load: Promise<T>): Promise<T | null> => load.catch(() => null)

export async function loadNavBadges(studentId: string): Promise<NavBadges> {
  const [claimableQuests, pendingGifts, wrongMistakes] = await Promise.all([
    orNull(
      walletApi.quests(studentId).then((quests) => quests?.filter(({ status }) => status === 'claimable').length ?? 0),
    ),
    orNull(walletApi.gifts(studentId).then((gifts) => gifts.pending ?? 0)),
    orNull(mistakeFeedApi.list(studentId, { outcome: 'wrong', limit: 1 }).then(({ summary }) => summary?.wrong ?? 0)),
  ])
  return { claimableQuests, pendingGifts, wrongMistakes }
}

const inIdle = (key: string, loader: () => Promise<unknown>) => prefetchQuery(key, loader, QUERY_TTL_MS, 'idle')

/** What the shell's counters and the pet show; parents have no pupil id and get the unread count only. */
export function prefetchShellBadges(studentId: string | null): void {
  if (SHELL_PREFETCH_FLAGS.unread) inIdle(shellUnreadKey(), notificationsApi.summary)
  if (!studentId) return
  if (SHELL_PREFETCH_FLAGS.pet) inIdle(shellPetKey(studentId), () => petApi.state(studentId))
  if (SHELL_PREFETCH_FLAGS.navBadge) inIdle(shellNavBadgeKey(studentId), () => loadNavBadges(studentId))
}

/** The pupil's home: what shows first at once, the rest when the first screen has gone out. */
export function prefetchPortrait(id: string | null, { eagerOnly = false }: { eagerOnly?: boolean } = {}): void {
  if (!isPortraitPrefetchOn() || !id) return
  const span = portraitSpan()
  for (const { key, load, mode } of Object.values(PORTRAIT_PARTS)) {
    if (mode === 'now' || !eagerOnly) prefetchQuery(key(id, span), () => load(id, span), QUERY_TTL_MS, mode)
  }
}
