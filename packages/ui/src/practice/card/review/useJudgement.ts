import { useEffect, useRef, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useHandler } from '#kit/useHandler.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import { questionReviewApi, type ReviewCoverage, type ReviewJudgeResult } from '#service/api/questionReviewApi.ts'
import { stripCoverageJson } from '../reviewMarks.ts'
import type { StemClause } from '../stemClauses.ts'

const NO_REASON: Partial<Record<ReviewCoverage, string>> = {
  none: 'AI 未给出具体理由,请重新阅读题干关键信息后再尝试。',
}
const NO_REASON_ELSE = 'AI 未给出具体理由,请对照关键信息检查遗漏点。'

/** What the dialog shows of a judgement: its progress, and then its verdict unless the mark was a full hit. */
export interface JudgementView {
  clause: string
  explanation: string
  status: string
  /** Absent while the judging goes on. */
  verdict?: { coverage: 'partial' | 'none'; guidance: string }
}

interface Judging {
  questionId: string
  onJudged: (attempt: ReviewAttempt, coverage: ReviewCoverage | undefined) => void
  onFailed: (message: string) => void
}

/** Has marks judged, one at a time, and follows the explanation as it is written. */
export function useJudgement({ questionId, onJudged, onFailed }: Judging) {
  const [submitting, setSubmitting] = useState(false)
  const [view, setView] = useState<JudgementView | null>(null)
  const latest = useLatest()
  const judged = useHandler(onJudged)
  const failed = useHandler(onFailed)
  const frame = useRef(0)
  const stopWriting = () => {
    cancelAnimationFrame(frame.current)
    frame.current = 0
  }
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  /** Changes the dialog while it is open; a dialog the pupil has closed stays closed. */
  const update = (patch: Partial<JudgementView>) => setView((open) => open && { ...open, ...patch })

  const judgeReviewMark = async ({ text, start, end }: StemClause, note: string) => {
    const mark = { selectionText: text, startOffset: start, endOffset: end, text: note }
    const isLatest = latest()
    let written = ''
    // Tokens come faster than the screen is drawn.
    const showWritten = () => {
      frame.current ||= requestAnimationFrame(() => {
        frame.current = 0
        update({ explanation: stripCoverageJson(written) })
      })
    }
    setSubmitting(true)
    setView({ clause: text, explanation: '', status: '' })
    try {
      const result: Partial<ReviewJudgeResult> = await questionReviewApi.judgeStream(questionId, mark, {
        onToken: (token) => {
          written += token
          if (isLatest()) showWritten()
        },
        onStatus: (status) => {
          if (isLatest()) update({ status: status.done ? '' : status.text })
        },
      })
      // The page has moved on to another question: nothing of this one may reach it.
      if (!isLatest()) return
      stopWriting()
      const { coverage, guidance = '' } = result
      const explanation =
        stripCoverageJson(written) || result.reason || (coverage && NO_REASON[coverage]) || NO_REASON_ELSE
      setView(
        coverage === 'partial' || coverage === 'none'
          ? { clause: text, explanation, status: '', verdict: { coverage, guidance } }
          : null,
      )
      const verdict = coverage ? ({ ...result, guidance } as ReviewJudgeResult) : null
      judged({ ...mark, judge: verdict, createdAt: new Date().toISOString() }, coverage)
    } catch (error) {
      if (!isLatest()) return
      stopWriting()
      setView(null)
      failed(errorText(error, '评判提交失败,请重试'))
    } finally {
      if (isLatest()) setSubmitting(false)
    }
  }

  return { view, submitting, judgeReviewMark, close: () => setView(null) }
}
