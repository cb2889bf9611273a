import { useRef, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { KeyPoint, PracticeQuestion } from '#service/api/practiceApi.ts'
import type { ReviewCoverage } from '#service/api/questionReviewApi.ts'
import { findKeyPoint, type ReviewRange } from '../reviewMarks.ts'
import type { StemClause } from '../stemClauses.ts'
import type { SignalOnce } from '../useProcessSignals.ts'
import { useJudgement } from './useJudgement.ts'
import { useKeyInformation } from './useKeyInformation.ts'

interface Review {
  question: PracticeQuestion
  clauses: readonly StemClause[]
  interactive: boolean
  attempts: readonly ReviewAttempt[]
  answerSeen?: boolean
  onReviewChange?: (attempts: ReviewAttempt[]) => void
  signalOnce: SignalOnce
}

interface Marking {
  clause: StemClause
  anchor: HTMLElement
  writing?: boolean
  /** Why the note couldn't be judged. */
  problem?: string
}

export interface ReviewTip {
  ok?: boolean
  text: string
}

/** The longest time that a timer takes. */
const STAYS = 2 ** 31 - 1

const TIPS: Record<ReviewCoverage, ReviewTip> = {
  full: { ok: true, text: '✓ 完全覆盖关键信息,该区域已高亮标记' },
  partial: { text: '○ 部分覆盖,仅标记满足的子区域' },
  none: { text: '✗ 未覆盖关键信息(仅记录,不标记)' },
}

/**
 * A mark on the stem goes from the clicked clause (a small bar beside it) through the note to the verdict; the answer to
 * the review can be had at any time, which ends the marking.
 */
export function useReview(props: Review) {
  const { question, clauses, interactive, attempts, answerSeen = false, onReviewChange, signalOnce } = props
  const [current, setCurrent] = useState<number | null>(null)
  const [marking, setMarking] = useState<Marking | null>(null)
  const [tip, flashTip] = useFlash<ReviewTip>(3000)
  const [peek, setPeek] = useState<ReviewRange | null>(null)
  const [isRevealed, setRevealed] = useState(false)
  const revealed = isRevealed || answerSeen
  const [answerDialog, setAnswerDialog] = useState<'ask' | 'open' | null>(null)
  const [isAsking, setAsking] = useState(false)
  const [clauseAnswer, setClauseAnswer] = useState<{ clause: string; keyPoint: KeyPoint | null } | null>(null)
  const answered = useRef(new Set<string>())
  /** The note of a marking that was given up, for when the pupil comes back to the clause. */
  const draft = useRef<{ clause: StemClause; note: string } | null>(null)
  const keys = useKeyInformation(question, !interactive)
  const latest = useLatest()

  const leaveClause = () => {
    setMarking(null)
    setCurrent(null)
  }

  const reveal = () => {
    signalOnce('keyPointsRevealed')
    setRevealed(true)
    setMarking(null)
    setAnswerDialog('open')
  }

  const judgement = useJudgement({
    questionId: question._id,
    onJudged: (attempt, coverage) => {
      onReviewChange?.([...attempts, attempt])
      if (attempts.length === 0) keys.refreshOnce()
      flashTip((coverage && TIPS[coverage]) ?? { text: '(AI 评判暂不可用)已仅记录,联网后可补评' })
      draft.current = null
      leaveClause()
    },
    onFailed: (problem) => {
      flashTip({ text: problem }, STAYS)
      // The note's dialog, which is open again, hides the tip.
      setMarking((open) => open && { ...open, problem })
    },
  })

  return {
    keys,
    current,
    marking,
    tip,
    peek,
    revealed,
    answerDialog,
    /** The newest key information is on its way. */
    isAsking,
    clauseAnswer,
    judgement,

    pickClause(index: number, anchor: HTMLElement) {
      const clause = clauses[index]
      if (!clause) return
      setCurrent(index)
      setPeek(null)
      if (!interactive || revealed) return
      if (answered.current.has(clause.text)) return flashTip({ text: '该语段答案已公布,无法再次审题标注' })
      behaviorTracker.track('review_mark', {
        questionId: question._id,
        start: clause.start,
        end: clause.end,
        selectionText: clause.text.slice(0, 30),
      })
      setMarking({ clause, anchor })
    },
    peekAt(range: ReviewRange) {
      setMarking(null)
      setPeek(range)
    },
    /** A click beside the stem and all that floats over it. */
    lookAway() {
      setPeek(null)
      if (interactive) leaveClause()
    },
    closePeek: () => setPeek(null),
    closeBar: () => setMarking(null),
    startWriting: () => setMarking((open) => open && { ...open, writing: true }),
    draftOf: (clause: StemClause) =>
      draft.current?.clause.start === clause.start && draft.current.clause.end === clause.end ? draft.current.note : '',
    giveUp(note: string) {
      if (judgement.submitting) return
      if (marking && note.trim()) draft.current = { clause: marking.clause, note }
      leaveClause()
    },
    submit(note: string) {
      const text = note.trim()
      if (!marking || !text || judgement.submitting) return
      setMarking({ ...marking, problem: undefined })
      void judgement.judgeReviewMark(marking.clause, text)
    },

    /** The review's answer: at once when there are as many marks as key points, else after asking. */
    async askForAnswer() {
      if (revealed) return setAnswerDialog('open')
      const isLatest = latest()
      setAsking(true)
      const count = await keys.refresh()
      if (!isLatest()) return
      setAsking(false)
      if (count > 0 && attempts.length >= count) reveal()
      else setAnswerDialog('ask')
    },
    reveal,
    closeAnswer: () => setAnswerDialog(null),

    /** Whether the clause of the last verdict was key information at all. */
    showSegmentAnswer(clause: string) {
      signalOnce('segmentRevealed')
      // Of some questions the key information is ready only after they have arrived.
      const keyPoint = findKeyPoint(clause, question.keyPoints) ?? findKeyPoint(clause, keys.all)
      if (keyPoint) answered.current.add(clause)
      setClauseAnswer({ clause, keyPoint })
      judgement.close()
    },
    closeClauseAnswer: () => setClauseAnswer(null),
  }
}

export type ReviewState = ReturnType<typeof useReview>
