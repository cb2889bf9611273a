import { useDeferredValue, useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { useLocation } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { AttemptResult } from '#service/api/attemptsApi.ts'
import { useAuth } from '#service/session.tsx'
import { CORRECTNESS_TONE_TITLES, correctnessTone } from '../feedback-tone.tsx'
import type { FeedbackNavigationState } from '../feedbackNavigation.ts'
import { closeAnswer } from '../session/openAnswers.ts'
import { knownResult } from './live/analysisRuns.ts'
import { practisedOf } from './practised.ts'
import { StreamingView } from './StreamingView.tsx'
import { type ReadingPlace, readingPlace } from './sixLayers.ts'
import { VerdictView } from './VerdictView.tsx'
import { withLists } from './withLists.ts'

/** What one answer earned, and why; opened by the practice page only, which hands everything over. */
export function FeedbackPage() {
  const { state, key } = useLocation()
  const { studentId } = useAuth()
  if (!state || (state.studentId && state.studentId !== studentId)) {
    return (
      <div className="page">
        <PageHead title="答题反馈" />
        <EmptyState
          title="没有反馈数据"
          description="请先在学习会话中作答并提交。"
          action={
            <ButtonLink tone="primary" to="/session">
              去学习
            </ButtonLink>
          }
        />
      </div>
    )
  }
  return <Feedback key={key} entry={key} state={state as FeedbackNavigationState} />
}

function Feedback({ entry, state }: { entry: string; state: FeedbackNavigationState }) {
  const { studentId } = useAuth()
  const { streamInput } = state
  const [answered, setResult] = useState(() => state.result ?? knownResult(entry))
  const result = useMemo(() => answered && withLists(answered), [answered])
  const [reading, setReading] = useState<ReadingPlace | null>(null)
  const practised = practisedOf(state, studentId)
  // The practice page was left at its end.
  useLayoutEffect(() => {
    scrollTo(0, 0)
  }, [])
  useEffect(() => {
    if (studentId) closeAnswer(studentId, state.question._id, state)
  }, [studentId, state])

  const showVerdict = (verdict: AttemptResult) => {
    setReading(readingPlace())
    setResult(verdict)
  }
  const streamed = state.result ? undefined : streamInput
  return (
    <>
      <Announcement text={result ? CORRECTNESS_TONE_TITLES[correctnessTone(result)] : ''} />
      {result ? (
        <VerdictView result={result} practised={practised} streamed={streamed} reading={reading} />
      ) : (
        streamInput && <StreamingView practised={practised} submission={streamInput} onResult={showVerdict} />
      )}
    </>
  )
}

/** Screen readers tell only what changes, so the text follows its region. */
function Announcement({ text }: { text: string }) {
  const told = useDeferredValue(text, '')
  return (
    <p className="sr-only" aria-live="polite">
      {told && `判定:${told}`}
    </p>
  )
}
