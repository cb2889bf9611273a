import { chinaDateKey, todayKey } from '#domain/dateKeys.ts'
import { behaviorApi } from './api/behaviorApi.ts'
import { capabilityApi } from './api/capabilityApi.ts'
import { cnPhrasesApi } from './api/cnPhrasesApi.ts'
import { examPapersApi } from './api/examPapersApi.ts'
import { mistakeFeedApi } from './api/mistakeFeedApi.ts'
import { notificationsApi } from './api/notificationsApi.ts'
import { petApi } from './api/petApi.ts'
import { readingApi } from './api/readingApi.ts'
import { reportsApi } from './api/reportsApi.ts'
import { skillsApi } from './api/skillsApi.ts'
import { textbookSyncApi } from './api/textbookSyncApi.ts'
import { vocabularyApi } from './api/vocabularyApi.ts'
import { walletApi } from './api/walletApi.ts'
import { writingApi } from './api/writingApi.ts'
import {
  isPortraitPrefetchOn,
  PORTRAIT_CACHE_KEYS,
  SHELL_PREFETCH_FLAGS,
  shellNavBadgeKey,
  shellPetKey,
  shellUnreadKey,
} from './prefetchKeys.ts'
import { prefetchQuery, QUERY_TTL_MS } from './queryCache.ts'

const DAYS_29_MS = 29 * 24 * 60 * 60 * 1000

/** Counts shown in the navigation; null where the count couldn't be had. */
export interface NavBadges {
  claimableQuests: number | null
  pendingGifts: number | null
  wrongMistakes: number | null
}

const orNull = <T>(load: Promise<T>): Promise<T | null> => load.catch(() => null)

export async function loadNavBadges(studentId: string): Promise<NavBadges> {
  const [claimableQuests, pendingGifts, wrongMistakes] = await Promise.all([
    orNull(walletApi.quests(studentId).then((quests) => quests.filter(({ status }) => status === 'claimable').length)),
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

/** The pupil's home: five answers at once, the others when the first screen has gone out. */
export function prefetchPortrait(id: string | null, { eagerOnly = false }: { eagerOnly?: boolean } = {}): void {
  if (!isPortraitPrefetchOn() || !id) return
  const keys = PORTRAIT_CACHE_KEYS
  const today = todayKey()
  const from = chinaDateKey(Date.now() - DAYS_29_MS)
  prefetchQuery(keys.tree(id), () => capabilityApi.tree(id, 'dimension'))
  prefetchQuery(keys.summary(id, from, today), () => reportsApi.summary(id, from, today))
  prefetchQuery(keys.total(id), () => behaviorApi.totalStudy(id))
  prefetchQuery(keys.today(id, today), () => behaviorApi.dailySummary(id, today))
  prefetchQuery(keys.beans(id, today), () => walletApi.wallet(id))
  if (eagerOnly) return
  inIdle(keys.cause(id), () => reportsApi.errorAttribution(id, 30))
  inIdle(keys.trend(id), () => reportsApi.attributionTrend(id, 8))
  inIdle(keys.hand(id), () => examPapersApi.list(id, 30))
  inIdle(keys.sync(id), () => textbookSyncApi.view(id))
  inIdle(keys.words(id), () => vocabularyApi.report(id))
  inIdle(keys.phrases(id), () => cnPhrasesApi.report(id))
  inIdle(keys.writing(id), () => writingApi.stats(id))
  inIdle(keys.freq(id), () => behaviorApi.dailyStudy(id, 30))
  inIdle(keys.reading(id), () => readingApi.progress(id))
  inIdle(keys.marks(id), () => skillsApi.skillMarks(id))
}
