import { useMemo } from 'react'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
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

function usePart<T>({ key, load }: PortraitPart<T>, studentId: string | null, span: PortraitSpan) {
  const cacheKey = studentId && key(studentId, span)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names all that is loaded
  return useAsyncData(async () => (studentId ? load(studentId, span) : null), [cacheKey], cacheKey)
}

/** What is missing is null, and then its place says that there is nothing. */
type DataOf<Parts> = { [Name in keyof Parts]: Parts[Name] extends AsyncData<infer T> ? T | null : never }

export type PortraitData = ReturnType<typeof usePortraitData>['data']

export function usePortraitData(studentId: string | null, today: string) {
  const span = portraitSpan(today)
  const parts = {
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
  const all = Object.values(parts)
  const answers = all.map(({ data }) => data)
  const data = Object.fromEntries(Object.keys(parts).map((name, at) => [name, answers[at]])) as DataOf<typeof parts>
  return {
    // biome-ignore lint/correctness/useExhaustiveDependencies: the same object while all its parts are the same
    data: useMemo(() => data, answers),
    refresh: () => {
      for (const { refresh } of all) void refresh()
    },
  }
}
