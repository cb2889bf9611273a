import { useLocation } from 'react-router'
import { todayKey } from '#domain/dateKeys.ts'
import { useActiveKid } from '#kit/data/pupil.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { attemptsApi } from '#service/api/attemptsApi.ts'

/** The child a parent works on, and what the child answered today. */
export function useActiveChildSummary() {
  const { kid: activeKid, list, loading, error, setKidId } = useActiveKid()
  const id = activeKid?._id
  const day = todayKey()
  // The child may have answered since the page before was opened, and this one would tell another number.
  const { pathname } = useLocation()
  const today = useAsyncData(
    async () => (id ? attemptsApi.history(id, day) : []),
    [id, day, pathname],
    // The sidebar and the content area both show it.
    id && `shell:${id}:today:${day}`,
  )
  useReturn(today.refresh)
  const answers = (!today.error && today.current) || []
  const todayCount = answers.length
  const isKnown = today.current !== null || !today.loading
  return {
    list,
    activeKid,
    loading,
    error,
    setKidId,
    todayCount,
    /** A blank holds its place until it is known. */
    todayText: todayCount > 0 ? `今日已完成 ${todayCount} 题` : isKnown ? '今天还没有答题记录' : '\u00a0',
    latestAt: answers[0]?.createdAt,
  }
}
