import { Star } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import { type AttemptResult, attemptsApi, type ErrorAnalysis } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { type CorrectnessTone, hasLostPoints } from '../../feedback-tone.tsx'
import { TeachingImage } from '../../TeachingImage.tsx'
import { Fold } from '../Fold.tsx'
import { SixLayerCard } from '../SixLayerCard.tsx'
import { errorCauseOf } from '../verdict/verdictTexts.ts'
import styles from './AnalysisCard.module.css'
import { CorrectionDialog } from './CorrectionDialog.tsx'
import { ErrorCause } from './ErrorCause.tsx'
import { correctedAnalysis } from './errorCorrection.ts'
import { Qualities } from './Qualities.tsx'
import { QuestionAnalysis } from './QuestionAnalysis.tsx'

const TITLES: Record<CorrectnessTone, string> = {
  wrong: '为什么错',
  near: '怎么拿到缺的那几分',
  partial: '怎么拿到缺的那几分',
  ok: '本题解析',
  unknown: '本题解析',
}

interface AnalysisCardProps {
  result: AttemptResult
  question: PracticeQuestion
  studentId?: string
  tone: CorrectnessTone
  /** The analysis of what went wrong, as corrected on this page. */
  errors?: ErrorAnalysis
  onCorrected: (errors: ErrorAnalysis) => void
  /** The page's, which shows its failure. */
  action: Action
  /** Somebody is reading the explanation in six layers already. */
  isRead: boolean
  /** The attempt as far as the navigation brought it; a streamed one isn't named. */
  sourceAttemptId?: string
}

/** Why the answer was judged as it was, and what there is to learn from it. */
export function AnalysisCard(props: AnalysisCardProps) {
  const { result, question, studentId, tone, errors, onCorrected, action } = props
  const [isCorrecting, setCorrecting] = useState(false)
  const showsCause = hasLostPoints(tone) && errors?.hasError === true
  const correct = (cause: string) =>
    studentId &&
    action.run(() => attemptsApi.arbitrateError(result.attemptId, { studentId, to: cause, by: 'student' }), {
      id: 'correct',
      failed: '更正失败:',
      onDone: () => onCorrected(correctedAnalysis(errors, cause)),
      onSettled: () => setCorrecting(false),
    })
  return (
    <section className={`card ${styles.analysis}`}>
      <header className="card-head">
        <div className="row">
          <h2>{TITLES[tone]}</h2>
          <AiGeneratedBadge />
        </div>
        {showsCause && !errors.arbitrated && studentId && (
          <Button small tone="quiet" onClick={() => setCorrecting(true)}>
            归因不准?点此更正
          </Button>
        )}
      </header>
      {showsCause && <ErrorCause errors={errors} cause={errorCauseOf(errors)} />}
      <Qualities result={result} />
      {result.evidenceStatus === 'pending' && tone === 'ok' && (
        <Notice tone="warn">答案正确但思路不清晰,疑似蒙对 —— 证据已挂起,将由追问确认掌握情况后再决定是否计分。</Notice>
      )}
      <QuestionAnalysis question={question} studentId={studentId} sourceAttemptId={props.sourceAttemptId} />
      {result.recommendation && (
        <Fold
          icon={Star}
          title="AI 学习建议"
          subtitle={
            <>
              该内容<em>至关重要</em>：做题的真正价值在于发现<em>知识盲区</em>
              ，也就是下方的分析。若跳过分析，这道题便等同于<em>白做</em>。
            </>
          }
        >
          <RichHtml html={result.recommendation} noSelect />
        </Fold>
      )}
      <SixLayerCard question={question} open={props.isRead} embedded />
      {result.teachingImageId && <TeachingImage imageId={result.teachingImageId} label="教学图片" widthPercent={50} />}
      {isCorrecting && (
        <CorrectionDialog
          subject={question.subject}
          cause={errorCauseOf(errors)}
          busy={action.busy('correct')}
          onCorrect={correct}
          onClose={() => setCorrecting(false)}
        />
      )}
    </section>
  )
}
