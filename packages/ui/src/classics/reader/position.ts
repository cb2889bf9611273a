import { clamp } from '#domain/numbers.ts'
import type { ClassicsChapter } from '#service/api/classicsApi.ts'

type DraftOf = (index: number) => string

/** The first sentence without a draft, from `at` on or else after the last one that has a draft. */
export function startSentence(count: number, at: string | null, draftOf: DraftOf): number {
  const hasDraft = (index: number) => draftOf(index).trim() !== ''
  let start = Number(at)
  if (!Number.isInteger(start) || start < 1 || start > count) {
    start = Math.max(1, count)
    while (start > 1 && !hasDraft(start) && !hasDraft(start - 1)) start--
  }
  while (start < count && hasDraft(start)) start++
  return start
}

/** Where the pupil was last, if that is worth offering. */
export function resumeSentence(
  { chapter, progress }: ClassicsChapter,
  count: number,
  current: number | null,
  draftOf: DraftOf,
): number | null {
  if (progress?.chapterIndex !== chapter.index) return null
  const index = clamp(progress.sentenceIndex, 1, count)
  return index > 1 && index !== current && !draftOf(index).trim() ? index : null
}
