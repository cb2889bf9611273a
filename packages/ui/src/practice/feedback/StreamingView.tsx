import { questionAnalysisHtml } from '#domain/sixLayer.ts'
import type { AttemptResult, AttemptSubmission } from '#service/api/attemptsApi.ts'
import { QuestionCard } from '../card/QuestionCard.tsx'
import { FeedbackHead } from './FeedbackHead.tsx'
import { Fold } from './Fold.tsx'
import { AnalysisLivePanel } from './live/AnalysisLivePanel.tsx'
import { continueTarget, type Practised } from './practised.ts'
import { SixLayerCard } from './SixLayerCard.tsx'
import styles from './StreamingView.module.css'

interface StreamingViewProps {
  practised: Practised
  submission: AttemptSubmission
  onResult: (result: AttemptResult) => void
}

/** While the answer is being analysed: the teacher's explanation to read, and how far the analysis is. */
export function StreamingView({ practised, submission, onResult }: StreamingViewProps) {
  const { question, work, nodeName, studentId } = practised
  return (
    <div className="page">
      <FeedbackHead />
      <Fold title="本题(题目与选项)" className={styles.question} open={!questionAnalysisHtml(question)}>
        <QuestionCard readOnly question={question} value={work} studentId={studentId} knowledgeNodeName={nodeName} />
      </Fold>
      <SixLayerCard question={question} open />
      <AnalysisLivePanel attemptInput={submission} returnTo={continueTarget(practised)} onResult={onResult} />
    </div>
  )
}
