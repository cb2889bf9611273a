import { useMemo } from 'react'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { PORTRAIT_PARTS as PARTS, type PortraitPart, type PortraitSpan, portraitSpan } from '#service/portrait.ts'

/** The answer decides whether there is a portrait at all. */
export function useDimensions(studentId: string | null) {
  const span = portraitSpan()
  const cacheKey = studentId && PARTS.tree.key(studentId, span)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names all that is loaded
  return useAsyncData(
    async () => {
      if (!studentId) throw new Error('未登录')
      return PARTS.tree.load(studentId, span)
    },
    [cacheKey],
    cacheKey,
  )
}

/** One part of the portrait; null while it is missing, and then the part says that it has nothing. */
function usePart<T>({ key, load }: PortraitPart<T>, studentId: string | null, span: PortraitSpan): T | null {
  const cacheKey = studentId && key(studentId, span)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names all that is loaded
  return useAsyncData(async () => (studentId ? load(studentId, span) : null), [cacheKey], cacheKey).data
}

export type PortraitData = ReturnType<typeof usePortraitData>

export function usePortraitData(studentId: string | null, today: string) {
  const span = portraitSpan(today)
  const data = {
    summary: usePart(PARTS.summary, studentId, span),
    total: usePart(PARTS.total, studentId, span),
    beans: usePart(PARTS.beans, studentId, span),
    today: usePart(PARTS.today, studentId, span),
    cause: usePart(PARTS.cause, studentId, span),
    trend: usePart(PARTS.trend, studentId, span),
    hand: usePart(PARTS.hand, studentId, span),
    sync: usePart(PARTS.sync, studentId, span),
    words: usePart(PARTS.words, studentId, span),
    phrases: usePart(PARTS.phrases, studentId, span),
    writing: usePart(PARTS.writing, studentId, span),
    freq: usePart(PARTS.freq, studentId, span),
    reading: usePart(PARTS.reading, studentId, span),
    marks: usePart(PARTS.marks, studentId, span),
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same object while all its parts are the same
  return useMemo(() => data, Object.values(data))
}
