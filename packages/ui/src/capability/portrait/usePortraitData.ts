import { useMemo } from 'react'
import { chinaDateKey } from '#domain/dateKeys.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { cnPhrasesApi } from '#service/api/cnPhrasesApi.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { reportsApi } from '#service/api/reportsApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { writingApi } from '#service/api/writingApi.ts'
import { PORTRAIT_CACHE_KEYS as KEYS } from '#service/prefetchKeys.ts'

const DAYS_29_MS = 29 * 86_400_000

/** The answer decides whether there is a portrait at all. */
export function useDimensions(studentId: string | null) {
  return useAsyncData(
    async () => {
      if (!studentId) throw new Error('未登录')
      return capabilityApi.tree(studentId, 'dimension')
    },
    [studentId],
    studentId && KEYS.tree(studentId),
  )
}

/** One part of the portrait; null while it is missing, and then the part says that it has nothing. */
function usePart<T>(
  studentId: string | null,
  keyOf: (id: string) => string,
  load: (id: string) => Promise<T>,
): T | null {
  const key = studentId && keyOf(studentId)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names all that is loaded
  return useAsyncData(async () => (studentId ? load(studentId) : null), [key], key).data
}

export type PortraitData = ReturnType<typeof usePortraitData>

/** The keys are those of the prefetch after the sign-in, so that the page opens with everything in place. */
export function usePortraitData(studentId: string | null, today: string) {
  const from = chinaDateKey(Date.now() - DAYS_29_MS)
  const data = {
    summary: usePart(
      studentId,
      (id) => KEYS.summary(id, from, today),
      (id) => reportsApi.summary(id, from, today),
    ),
    total: usePart(studentId, KEYS.total, behaviorApi.totalStudy),
    beans: usePart(studentId, (id) => KEYS.beans(id, today), walletApi.wallet),
    today: usePart(
      studentId,
      (id) => KEYS.today(id, today),
      (id) => behaviorApi.dailySummary(id, today),
    ),
    cause: usePart(studentId, KEYS.cause, (id) => reportsApi.errorAttribution(id, 30)),
    trend: usePart(studentId, KEYS.trend, (id) => reportsApi.attributionTrend(id, 8)),
    hand: usePart(studentId, KEYS.hand, (id) => examPapersApi.list(id, 30)),
    sync: usePart(studentId, KEYS.sync, (id) => textbookSyncApi.view(id)),
    words: usePart(studentId, KEYS.words, vocabularyApi.report),
    phrases: usePart(studentId, KEYS.phrases, cnPhrasesApi.report),
    writing: usePart(studentId, KEYS.writing, writingApi.stats),
    freq: usePart(studentId, KEYS.freq, (id) => behaviorApi.dailyStudy(id, 30)),
    reading: usePart(studentId, KEYS.reading, readingApi.progress),
    marks: usePart(studentId, KEYS.marks, skillsApi.skillMarks),
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same object while all its parts are the same
  return useMemo(() => data, Object.values(data))
}
