/*
 * Turns polled counts of pending work into the badges of the navigation. A refresh fills `polled`,
 * the unread messages are added on top, and an effect compares the sums with the counts this pupil
 * has already seen, which it keeps in state and passes on to be stored. A badge is shown only
 * where the current count exceeds the seen one.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { useLocation } from 'react-router'
import { UNREAD_CHANGED_EVENT } from '#kit/data/events.ts'
import { useLatest } from '#kit/data/latest.ts'
import { unreadMessages } from '#kit/data/unreadMessages.ts'
import { useFollow } from '#kit/data/useFollow.ts'
import { useAuth } from '#service/session.tsx'
import { useStore } from '#service/store.ts'
import {
  followSeenCounts,
  NAV_BADGE_PATHS,
  NAV_BADGE_TONES,
  type NavBadgeCounts,
  type NavBadgePath,
  type NavBadgeTone,
  navBadgeCounts,
  readSeenBadgeCounts,
  storeSeenBadgeCounts,
} from './navBadgeCounts.ts'

const REFRESH_MS = 60_000

type VisibleBadges = Partial<Record<string, { count: number; tone: NavBadgeTone }>>

/** The badges to show now: pending work that the pupil hasn't looked at yet. */
export function useNavBadges(enabled: boolean, unread: number): VisibleBadges {
  const { studentId } = useAuth()
  const pupilId = enabled ? studentId : null
  const { pathname } = useLocation()
  const unreadAnswered = useStore(unreadMessages) !== null
  const [polled, setPolled] = useState<NavBadgeCounts>({})
  const [seen, setSeen] = useState<{ of: string; counts: NavBadgeCounts } | null>(null)

  const latest = useLatest()
  const refresh = useEffectEvent(async () => {
    if (!pupilId || document.hidden) return
    const isLatest = latest()
    const counts = await navBadgeCounts(pupilId)
    if (isLatest()) setPolled(counts)
  })
  useEffect(() => {
    setPolled({})
    // `of` names the owner, because after a change of pupil one render still holds the former
    // pupil's counts; the checks below skip it.
    setSeen(pupilId ? { of: pupilId, counts: readSeenBadgeCounts(pupilId) } : null)
    void refresh()
    return latest.cancel
  }, [pupilId, latest])
  useFollow(() => refresh(), pupilId ? REFRESH_MS : null, UNREAD_CHANGED_EVENT)

  const counts = useMemo(
    () => ({ ...polled, '/messages': (polled['/messages'] ?? 0) + Math.max(0, unread) }),
    [polled, unread],
  )

  useEffect(() => {
    if (!pupilId || seen?.of !== pupilId) return
    // A path without a polled answer isn't taken as zero. For messages the sum is a number even
    // before the unread count is known, so that answer is required too.
    const isAnswered = (path: NavBadgePath) => polled[path] !== undefined && (path !== '/messages' || unreadAnswered)
    const next = followSeenCounts(seen.counts, counts, isAnswered, pathname)
    // Setting `seen` runs this effect again, so it settles only when followSeenCounts hands back
    // the same object.
    if (next === seen.counts) return
    setSeen({ of: pupilId, counts: next })
    storeSeenBadgeCounts(pupilId, next)
  }, [pupilId, seen, counts, polled, unreadAnswered, pathname])

  if (!pupilId || seen?.of !== pupilId) return {}
  const badges: VisibleBadges = {}
  for (const path of NAV_BADGE_PATHS) {
    const count = counts[path] ?? 0
    // With 3 pending and 2 seen the badge says 3, not 1; with 3 seen there is none.
    if (count > (seen.counts[path] ?? 0)) badges[path] = { count, tone: NAV_BADGE_TONES[path] }
  }
  return badges
}
