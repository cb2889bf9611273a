import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { behaviorTracker, trackAmbientEvent } from '#kit/attention/behaviorTracker.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { forgetDraft, keptDrafts } from '#kit/unsaved/unsaved.ts'
import { classicsApi } from '#service/api/classicsApi.ts'
import { type ChapterPlace, useReviews } from '../review/useReviews.ts'
import { DraftKeeper } from './draftKeeper.ts'
import { startSentence } from './position.ts'

const PROGRESS_MS = 400

/** Of chapters that were left before the service had all their texts; the next visit takes them over. */
const unsettledKeepers = new Map<string, DraftKeeper>()

/** Runs when the reader is left, by whatever way, and when its window goes. */
function useClosing(onClose: () => void) {
  const close = useEffectEvent(onClose)
  useEffect(() => {
    const onHide = () => close()
    window.addEventListener('pagehide', onHide)
    return () => {
      window.removeEventListener('pagehide', onHide)
      close()
    }
  }, [])
}

/** Names what a reload leaves of the chapter's texts on this device. With the dot at its end, chapter 1 isn't 10 too. */
const recordOf = ({ studentId, bookId, chapterIndex }: ChapterPlace) =>
  `classics.${studentId}.${bookId}.${chapterIndex}.`

/** Nobody is asked about a copy on this device that holds nothing new. */
export function forgetIfKnown(record: string, textOf: (index: number) => string): void {
  const [texts = {}] = keptDrafts<Record<number, string>>(record)
  if (Object.entries(texts).every(([index, text]) => textOf(Number(index)) === text)) forgetDraft(record)
}

function useDraftKeeper(place: ChapterPlace): DraftKeeper {
  const { studentId, bookId, chapterIndex } = place
  const key = recordOf(place)
  const [keeper] = useState(
    () =>
      unsettledKeepers.get(key) ??
      new DraftKeeper((index, text) => classicsApi.saveDraft(studentId, bookId, chapterIndex, index, text)),
  )
  useClosing(async () => {
    unsettledKeepers.set(key, keeper)
    await keeper.save()
    if (!keeper.isSettled) return
    unsettledKeepers.delete(key)
    forgetDraft(key)
  })
  return keeper
}

function useProgressSave({ studentId, bookId, chapterIndex }: ChapterPlace, sentenceIndex: number | null) {
  const isDue = useRef(false)
  const save = () => {
    if (!isDue.current || sentenceIndex === null) return
    isDue.current = false
    // Only the bookmark is lost with it, and the next move sets that again.
    classicsApi.saveProgress(studentId, bookId, { chapterIndex, sentenceIndex }).catch(() => {})
  }
  const saveLater = useEffectEvent(save)
  useEffect(() => {
    isDue.current = true
    const timer = setTimeout(() => saveLater(), PROGRESS_MS)
    return () => clearTimeout(timer)
  }, [sentenceIndex])
  useClosing(save)
}

export type ChapterVisit = ReturnType<typeof useChapterVisit>

/** One visit of a chapter: where the pupil stands, and the steps from there. It outlives a failed reload. */
export function useChapterVisit(place: ChapterPlace, at: string | null) {
  const { studentId, bookId, chapterIndex } = place
  const keeper = useDraftKeeper(place)
  const record = recordOf(place)
  const chapter = useAsyncData(() => {
    keeper.beforeLoad()
    return classicsApi.chapter(studentId, bookId, chapterIndex)
  }, [keeper, studentId, bookId, chapterIndex])
  const sentences = useMemo(() => chapter.data?.paragraphs?.flat() ?? [], [chapter.data])
  const reviews = useReviews(place, sentences)
  const [current, setCurrent] = useState<number | null>(null)
  const [hasMoved, setMoved] = useState(false)
  const [isNudged, setNudged] = useState(false)
  const [isAskingReveal, setAskingReveal] = useState(false)

  const position = useEffectEvent((mayStay: boolean) => {
    // A reload doesn't take the sentence away from under the pupil's hands.
    if (sentences.length === 0 || (mayStay && current !== null && keeper.isEdited(current))) return
    setCurrent(startSentence(sentences.length, at, keeper.savedOf))
    setAskingReveal(false)
  })
  useLayoutEffect(() => {
    keeper.adopt(sentences)
    // The window may have been closed on a save that arrived.
    forgetIfKnown(record, keeper.savedOf)
    position(true)
  }, [keeper, record, sentences])
  useLayoutEffect(() => position(false), [at])
  useEffect(() => {
    if (current !== null) behaviorTracker.track('question_show', { bookId, chapterIndex, sentenceIndex: current })
  }, [bookId, chapterIndex, current])
  useProgressSave(place, hasMoved ? current : null)

  function moveTo(index: number) {
    if (current === null) return
    setMoved(true)
    keeper.record(current)
    setCurrent(clamp(index, 1, sentences.length))
    setAskingReveal(false)
    keeper.saveState.set('idle')
    setNudged(false)
  }

  /** False when there is nothing to finish yet. */
  function finish(): boolean {
    if (current === null) return false
    const text = keeper.textOf(current)
    const isEmpty = !reviews.revealed.has(current) && !text.trim()
    setNudged(isEmpty)
    if (isEmpty) return false
    reviews.reviewClassicsSentence(current, text)
    if (current >= sentences.length) keeper.record(current)
    else moveTo(current + 1)
    return true
  }

  function type(text: string) {
    if (current === null || text === keeper.textOf(current)) return
    keeper.type(current, text)
    if (isNudged && text.trim()) setNudged(false)
    trackAmbientEvent('reasoning_input', { bookId, chapterIndex, sentenceIndex: current, length: text.length })
  }

  function reveal() {
    if (current === null) return
    keeper.record(current)
    reviews.reveal(current)
    setAskingReveal(false)
  }

  /** With the reference translation that has come since the chapter did. */
  function sentenceAt(index: number | null) {
    const sentence = sentences.find((each) => each.index === index)
    return sentence && { ...sentence, zh: sentence.zh || reviews.references.get(sentence.index) }
  }

  return {
    record,
    chapter,
    sentences,
    sentenceAt,
    keeper,
    reviews,
    current,
    isNudged,
    isAskingReveal,
    setAskingReveal,
    moveTo,
    finish,
    type,
    reveal,
  }
}
