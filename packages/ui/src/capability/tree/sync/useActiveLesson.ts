/*
 * Holds the open lesson and a cache of requirement entries by lesson key. A pick and a change of
 * search hits both end in openLesson, which puts the lesson on show and then loads its
 * requirements if the cache lacks them. The caller gets the cache entry of the lesson on show,
 * undefined until its loading has begun.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type LessonRequirement, type TextbookSyncView, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import {
  type ActiveLesson,
  type CatalogueSearchHits,
  findLesson,
  lessonMemoryKey,
  resolveActiveLesson,
} from './catalogue.ts'

export type RequirementEntry =
  { status: 'loading' } | { status: 'ok'; data: LessonRequirement | null } | { status: 'error'; message: string }

/** The lesson on show and its requirements, each loaded once. It serves one pupil and one subject. */
export function useActiveLesson(studentId: string, view: TextbookSyncView, hits: CatalogueSearchHits | null) {
  const { subject } = view
  const memoryKey = lessonMemoryKey(studentId, subject)
  // One stored record serves several pupils and subjects, so reads and writes go through
  // memoryKey.
  const [memory, setMemory] = usePersistentState<Record<string, string> | null>('capTree.sync.lesson', {})
  const [lesson, setLesson] = useState(() => resolveActiveLesson(view, memory?.[memoryKey]))
  const [cache, setCache] = useState<Record<string, RequirementEntry | undefined>>({})
  const reading = useAction()

  function openLesson(next: ActiveLesson | null) {
    if (!next) return
    const { key, volumeId, lessonId, version } = next
    setLesson(next)
    // A loading or loaded entry is not asked for again, but a failed one is, so reopening a lesson
    // retries it.
    if (cache[key] && cache[key].status !== 'error') return
    const keep = (entry: RequirementEntry) => setCache((before) => ({ ...before, [key]: entry }))
    keep({ status: 'loading' })
    reading.run(() => textbookSyncApi.lessonRequirement(studentId, { subject, volumeId, lessonId, version }), {
      id: key,
      onDone: (data) => keep({ status: 'ok', data }),
      onFailed: (failure) => keep({ status: 'error', message: errorText(failure, '') }),
    })
  }

  const followSearch = useEffectEvent(() => {
    const isHit = (key: string) => Boolean(hits?.rows.has(key))
    // A lesson that is itself a hit stays open; otherwise the first hit in the view replaces it.
    const firstHit = hits && !(lesson && isHit(lesson.key)) ? findLesson(view, isHit) : null
    // Without a hit to turn to, only the very first lesson has still to be loaded.
    openLesson(firstHit ?? (lesson && !cache[lesson.key] ? lesson : null))
  })
  // Runs on mount too, which loads the first lesson. Other changes do not move the lesson, as
  // followSearch reads them without being a dependency.
  useEffect(() => followSearch(), [hits])

  /** Only a lesson that the pupil picked is remembered. */
  function pickLesson(key: string) {
    setMemory((before) => ({ ...before, [memoryKey]: key }))
    openLesson(findLesson(view, (other) => other === key))
  }

  return { lesson, entry: lesson ? cache[lesson.key] : undefined, pickLesson }
}
