import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import {
  type ClassicsReview,
  type ClassicsReviewMark,
  type ClassicsSentence,
  type ClassicsSentenceReviewRecord,
  classicsApi,
} from '#service/api/classicsApi.ts'

export type ReviewCardState = { index: number } & (
  | { status: 'reviewing' }
  | { status: 'ready'; review: ClassicsReview }
  | { status: 'failed'; message?: string; reason?: string; text: string }
)

export type ReviewMarks = ReadonlyMap<number, ClassicsReviewMark>

export interface ChapterPlace {
  studentId: string
  bookId: string
  chapterIndex: number
}

export const isLocked = (
  mark: ClassicsReviewMark | undefined,
): mark is ClassicsReviewMark & { referenceUnlocked: false } => mark !== undefined && !mark.referenceUnlocked

export const hasDetail = ({ issues, knowledgeHtml }: ClassicsReview): boolean =>
  Boolean(issues?.length || knowledgeHtml)

const NO_ANSWER = { ok: false, reason: 'ai_error', message: '网络没接上，这次没评上。不影响继续翻译。' } as const

export type Reviews = ReturnType<typeof useReviews>

/** The reviews of one visit of a chapter, and the reference translations that they or the pupil bring to light. */
export function useReviews({ studentId, bookId, chapterIndex }: ChapterPlace, sentences: readonly ClassicsSentence[]) {
  const chapter = [studentId, bookId, chapterIndex] as const
  const action = useAction()
  const [marks, setMarks] = useState<ReviewMarks>(new Map())
  const [references, setReferences] = useState<ReadonlyMap<number, string>>(new Map())
  // Who has read a translation is told that the sentence earns nothing more: that holds here even if the backend never heard.
  const [closedHere, setClosedHere] = usePersistentState<number[]>(`classics.revealed.${chapter.join('.')}`, [])
  const [revealed, setRevealed] = useState<ReadonlySet<number>>(() => new Set(closedHere))
  const [card, setCard] = useState<ReviewCardState | null>(null)
  const [isDetailOpen, setDetailOpen] = useState(false)
  const [isUnavailable, setUnavailable] = useState(false)
  const [openIndex, setOpenIndex] = useState<number | null>(null)
  /** The sentence whose review the card waits for. */
  const pending = useRef(0)
  const [{ reviewedTexts, records, shownOnce }] = useState(() => ({
    reviewedTexts: new Map<number, string>(),
    records: new Map<number, ClassicsSentenceReviewRecord>(),
    shownOnce: new Set<number>(),
  }))

  useLayoutEffect(() => {
    setMarks(new Map(sentences.flatMap(({ index, review }) => (review ? [[index, review]] : []))))
    const closed = sentences.flatMap(({ index, isRevealed }) => (isRevealed ? index : []))
    setRevealed((before) => new Set([...before, ...closed]))
  }, [sentences])

  const keepReference = (index: number, text: string | undefined) =>
    text && setReferences((before) => new Map(before).set(index, text))

  const recordOf = useCallback(
    async (index: number) => {
      const record = records.get(index) ?? (await classicsApi.sentenceReview(studentId, bookId, chapterIndex, index))
      records.set(index, record)
      return record
    },
    [records, studentId, bookId, chapterIndex],
  )

  /** A review of an earlier visit doesn't say what it judged: its record does, or else the draft that came with it. */
  async function textReviewedEarlier(index: number) {
    const record = await recordOf(index).catch(() => null)
    return record?.mine ?? sentences.find((sentence) => sentence.index === index)?.draft
  }

  async function send(index: number, text: string) {
    const before = reviewedTexts.get(index) ?? (marks.has(index) ? await textReviewedEarlier(index) : undefined)
    if (before?.trim() === text.trim()) return

    pending.current = index
    setCard({ index, status: 'reviewing' })
    behaviorTracker.track('answer_submit', { bookId, chapterIndex, sentenceIndex: index })
    const answer = await classicsApi.reviewSentence(...chapter, index, text).catch(() => NO_ANSWER)
    if (answer.ok) {
      const { accuracy, rewarded, beansEarned, referenceUnlocked, attempts, referenceZh } = answer.review
      setMarks((all) => new Map(all).set(index, { accuracy, rewarded, beansEarned, referenceUnlocked, attempts }))
      keepReference(index, referenceZh)
      reviewedTexts.set(index, text)
      records.delete(index)
    }
    if (pending.current !== index) return
    if (answer.ok) {
      setCard({ index, status: 'ready', review: answer.review })
      if (!shownOnce.has(index) && hasDetail(answer.review)) setDetailOpen(true)
      shownOnce.add(index)
    } else {
      if (answer.reason === 'ai_unavailable') setUnavailable(true)
      setCard({ index, status: 'failed', message: answer.message, reason: answer.reason, text })
      setDetailOpen(false)
    }
  }

  /** A sentence has two chances and each costs credits: none is spent on the same text, or while one is being used. */
  function reviewClassicsSentence(index: number, text: string) {
    if (text.trim().length < 2 || isUnavailable || revealed.has(index) || marks.get(index)?.referenceUnlocked) return
    action.run(() => send(index, text), { id: index })
  }

  function reveal(index: number) {
    if (pending.current === index) pending.current = 0
    setCard((shown) => (shown?.index === index && shown.status !== 'ready' ? null : shown))
    setDetailOpen(false)
    setRevealed((before) => new Set(before).add(index))
    const mark = marks.get(index)
    if (mark?.referenceUnlocked) return
    // The revision goes with it: neither the list nor the card may offer it any longer.
    if (mark) setMarks((all) => new Map(all).set(index, { ...mark, referenceUnlocked: true }))
    else setClosedHere((before) => [...before, index])
    setCard((shown) =>
      shown?.index === index && shown.status === 'ready'
        ? { ...shown, review: { ...shown.review, referenceUnlocked: true, retriesLeft: 0 } }
        : shown,
    )
    action.run(() => classicsApi.revealSentence(...chapter, index), {
      id: `reference ${index}`,
      onDone: (answer) => keepReference(index, answer?.referenceZh),
    })
  }

  const openMark = marks.get(openIndex ?? 0)
  const asked = useAsyncData(
    async () => (openIndex === null ? null : recordOf(openIndex)),
    [recordOf, openIndex, openMark],
  )
  const record = records.get(openIndex ?? 0) ?? asked.current

  return {
    marks,
    references,
    revealed,
    isUnavailable,
    reviewClassicsSentence,
    reveal,
    isFetchingReference: (index: number) => action.busy(`reference ${index}`),
    card,
    isDetailOpen,
    setDetailOpen,
    closeCard: () => {
      setDetailOpen(false)
      setCard(null)
    },
    setOpenIndex,
    opened: {
      index: openIndex,
      record,
      loading: asked.loading && !record,
      error: asked.error && '这一句的评价没取到，再点一次试试。',
    },
  }
}
