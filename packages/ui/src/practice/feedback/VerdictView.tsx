import { useLayoutEffect, useMemo, useState } from 'react'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import {
  type AttemptResult,
  type AttemptSubmission,
  attemptsApi,
  type ErrorAnalysis,
  type ScoreRecoveryResult,
} from '#service/api/attemptsApi.ts'
import { QuestionCard } from '../card/QuestionCard.tsx'
import { AnswerDisputePanel, correctnessTone } from '../feedback-tone.tsx'
import { SKIPPED_ATTEMPT } from '../feedbackNavigation.ts'
import { QuestionReportModal, questionBrief } from '../QuestionReportModal.tsx'
import { afterFollowUp } from './afterFollowUp.ts'
import { AnalysisCard } from './analysis/AnalysisCard.tsx'
import { WhatChanged } from './changes/WhatChanged.tsx'
import { FeedbackHead } from './FeedbackHead.tsx'
import { DefectProbeCard } from './next/DefectProbeCard.tsx'
import { KnowledgePointCard } from './next/KnowledgePointCard.tsx'
import { NextSteps } from './next/NextSteps.tsx'
import { PromotionNotice } from './next/PromotionNotice.tsx'
import { SimilarQuestionsCard } from './next/SimilarQuestionsCard.tsx'
import type { Practised } from './practised.ts'
import { PerfectBurst } from './rewards/PerfectBurst.tsx'
import { SkillBurstModal } from './rewards/SkillBurstModal.tsx'
import { type ReadingPlace, returnToPlace } from './sixLayers.ts'
import { useArrival } from './useArrival.ts'
import { useSeen } from './useSeen.ts'
import { FigureBonus } from './verdict/FigureBonus.tsx'
import { ScoreCard } from './verdict/ScoreCard.tsx'
import { VerdictCard } from './verdict/VerdictCard.tsx'
import { VerdictPill } from './verdict/VerdictPill.tsx'

interface VerdictViewProps {
  result: AttemptResult
  practised: Practised
  /** The submission, when this page had it analysed. */
  streamed?: AttemptSubmission
  /** Where somebody was reading the explanation when the verdict came; the text stays under the eyes. */
  reading: ReadingPlace | null
}

/** The verdict, why it is so, what it changed, and what to do next. */
export function VerdictView({ result: first, practised, streamed, reading }: VerdictViewProps) {
  const { question: asked, studentId } = practised
  const { standardAnswer = asked.answer } = first
  const question = useMemo(
    () =>
      standardAnswer === asked.answer
        ? asked
        : // Its explanation leads to the answer that was wrong.
          { ...asked, answer: standardAnswer, analysis: '', sixLayerAnalysis: undefined },
    [asked, standardAnswer],
  )
  const arrival = useArrival(first, practised, streamed)
  const { attemptId } = first
  const [isFollowedUp, setFollowedUp] = useState(false)
  // Without an answer the first verdict stays.
  const followedUp = useAsyncData(
    async () => (isFollowedUp && studentId ? attemptsApi.detail(attemptId, studentId) : null),
    [isFollowedUp, attemptId, studentId],
  ).data
  const result = followedUp ? afterFollowUp(first, followedUp) : first
  const [hasSeenLateSkills, setSeenLateSkills] = useState(false)
  const lateSkills = !first.skillEvents && !hasSeenLateSkills && result.skillEvents
  const [corrected, setCorrected] = useState<ErrorAnalysis | null>(null)
  const [recovered, setRecovered] = useState<ScoreRecoveryResult | null>(null)
  const action = useAction()
  const [isReporting, setReporting] = useState(false)
  const tone = correctnessTone(result)
  const errors = corrected ?? result.errorAnalysis
  const [verdict, isVerdictSeen] = useSeen<HTMLElement>()
  useLayoutEffect(() => {
    if (reading) returnToPlace(reading)
    else scrollTo(0, 0)
  }, [reading])
  return (
    <div className="page">
      <FeedbackHead />
      <VerdictCard ref={verdict} result={result} tone={tone} errors={errors} />
      <PromotionNotice result={result} />
      <ScoreCard result={result} />
      <QuestionCard
        readOnly
        question={question}
        value={practised.work}
        correctness={result.isCorrect}
        knowledgeNodeName={practised.nodeName}
        reviewAttempts={practised.reviewAttempts}
        reviewEval={result.reviewEval}
        studentId={studentId}
        onReport={() => setReporting(true)}
        reportDisabled={!studentId}
      />
      <AnswerDisputePanel dispute={result.answerDispute} />
      {result.figureBonusApplied && <FigureBonus />}
      <AnalysisCard
        result={result}
        question={question}
        studentId={studentId}
        tone={tone}
        errors={errors}
        onCorrected={setCorrected}
        action={action}
        isRead={reading !== null}
        sourceAttemptId={streamed ? undefined : result.attemptId}
      />
      {first.evidenceStatus === 'pending' && attemptId !== SKIPPED_ATTEMPT && (
        <DefectProbeCard
          attemptId={attemptId}
          onEnd={() => setFollowedUp(true)}
          requirementContext={practised.requirementContext}
          sessionFrom={practised.sessionFrom}
        />
      )}
      <WhatChanged result={result} question={question} tone={tone} recovered={recovered} onRecovered={setRecovered} />
      <KnowledgePointCard practised={practised} action={action} />
      <ActionNotice of={action} />
      <SimilarQuestionsCard question={question} studentId={studentId} />
      <NextSteps practised={practised} />

      {reading && !isVerdictSeen && <VerdictPill tone={tone} />}
      <QuestionReportModal
        open={isReporting}
        onClose={() => setReporting(false)}
        questionId={question._id}
        questionBrief={questionBrief(question.content)}
        studentId={studentId}
      />
      {arrival.showsBurst && (
        <PerfectBurst
          masteryDelta={result.masteryDelta}
          evidenceScore={result.evidenceScore}
          petExp={result.petExp}
          onClose={arrival.closeBurst}
        />
      )}
      {arrival.showsSkills && result.skillEvents && (
        <SkillBurstModal skillEvents={result.skillEvents} onClose={arrival.closeSkills} />
      )}
      {lateSkills && <SkillBurstModal skillEvents={lateSkills} onClose={() => setSeenLateSkills(true)} />}
    </div>
  )
}
