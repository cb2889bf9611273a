import { useEffect, useEffectEvent } from 'react'
import { UNREAD_CHANGED_EVENT } from '#kit/data/events.ts'
import { useLatest } from '#kit/data/latest.ts'
import { unreadMessages } from '#kit/data/unreadMessages.ts'
import { useFollow } from '#kit/data/useFollow.ts'
import { type NotificationSummary, notificationsApi } from '#service/api/notificationsApi.ts'
import { shellUnreadKey } from '#service/prefetchKeys.ts'
import { cachedQuery, readCachedQuery } from '#service/queryCache.ts'
import { useStore } from '#service/store.ts'

const REFRESH_MS = 30_000

/** The number of unread messages, kept up to date for as long as somebody is signed in and looks at the window. */
export function useUnreadCount(token: string | null): number {
  const latest = useLatest()
  const load = useEffectEvent(async (ask: () => Promise<NotificationSummary>) => {
    const isLatest = latest()
    try {
      const { unread } = await ask()
      if (isLatest()) unreadMessages.set(unread)
    } catch {
      // The number known before stays.
    }
  })
  useEffect(() => {
    if (!token) return
    // The sign-in has mostly asked already.
    void load(() => cachedQuery(shellUnreadKey(), notificationsApi.summary))
    return () => {
      latest.cancel()
      unreadMessages.set(null)
    }
  }, [token, latest])
  useFollow(() => load(notificationsApi.summary), token ? REFRESH_MS : null, UNREAD_CHANGED_EVENT)

  const answered = useStore(unreadMessages)
  if (!token) return 0
  return answered ?? readCachedQuery<NotificationSummary>(shellUnreadKey())?.unread ?? 0
}
