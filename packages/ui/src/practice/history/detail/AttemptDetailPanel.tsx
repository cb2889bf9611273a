import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { AttemptDetail } from '#service/api/attemptsApi.ts'
import { AnswerDisputePanel, correctnessLabel, correctnessTone } from '../../feedback-tone.tsx'
import { QuestionReportModal, questionBrief } from '../../QuestionReportModal.tsx'
import {
  curriculumLabel,
  EVIDENCE_STATUS_LABELS,
  effectiveDurationSeconds,
  formatAttemptDuration,
  formatTimeOfDay,
  labelOf,
} from '../attemptTexts.ts'
import { AttemptStatusDot, ReadingTag } from '../marks.tsx'
import type { Read } from '../read.ts'
import styles from './detail.module.css'
import { AnswerProcessBlock, ChatRecord, ReviewRecord } from './ProcessBlocks.tsx'
import { Answers, CurriculumBlock, QuestionAsServed, StandardAnalysis } from './QuestionBlocks.tsx'
import { AiVerdict, Misconceptions, ScoreChanges } from './VerdictBlocks.tsx'

interface AttemptDetailPanelProps extends Read<AttemptDetail> {
  reportStudentId: string | null
  canReport?: boolean
}

/** The whole working of one attempt, as it was stored. */
export function AttemptDetailPanel(props: AttemptDetailPanelProps) {
  const { data: attempt, loading, error, onRetry, reportStudentId, canReport = true } = props
  const [isReporting, setReporting] = useState(false)
  if (loading) return <LoadingState label="加载做题过程..." />
  if (error) return <LoadErrorState message={error} onRetry={onRetry} />
  if (!attempt) return <EmptyState title="无数据" />
  const { question, curriculum } = attempt

  return (
    <>
      <BadgeRow attempt={attempt} />
      <AnswerDisputePanel dispute={attempt.answerDispute} />
      {question ? (
        <>
          <QuestionAsServed attempt={attempt} question={question} />
          {curriculum && <CurriculumBlock curriculum={curriculum} />}
          {canReport && (
            <Button small className={styles.report} onClick={() => setReporting(true)}>
              题目有问题？报错
            </Button>
          )}
          <Answers attempt={attempt} />
          <StandardAnalysis question={question} />
          <ReviewRecord attempt={attempt} question={question} />
          <AnswerProcessBlock attempt={attempt} />
          <ChatRecord messages={attempt.chatMessages ?? []} />
          {attempt.aiAnalysis && <AiVerdict analysis={attempt.aiAnalysis} />}
          <ScoreChanges attempt={attempt} />
          <Misconceptions hits={attempt.misconceptionHits ?? []} />
          <QuestionReportModal
            open={canReport && isReporting}
            onClose={() => setReporting(false)}
            questionId={attempt.questionId}
            studentId={reportStudentId}
            questionBrief={questionBrief(question.content ?? '')}
          />
        </>
      ) : (
        <p className={styles.warn}>题目快照缺失(历史数据不完整)</p>
      )}
    </>
  )
}

const VERDICT_TONES = { ok: 'ok', wrong: 'bad', near: 'warn', partial: 'warn', unknown: 'plain' } as const

function BadgeRow({ attempt }: { attempt: AttemptDetail }) {
  const { curriculum, knowledgeNodeId, answerDispute, evidenceStatus, aiAnalysis } = attempt
  const evidence = answerDispute?.questionAnswerWrong
    ? '题目有误不计分'
    : evidenceStatus === 'skipped' && aiAnalysis?.evidenceStatus === 'pending'
      ? '追问后未计分'
      : labelOf(EVIDENCE_STATUS_LABELS, evidenceStatus)
  const link = curriculum?.reqId ? '已关联课标' : knowledgeNodeId ? '已关联考点' : '未关联'
  return (
    <div className="row">
      <span className="small">{formatTimeOfDay(attempt.createdAt)}</span>
      <Chip tone={VERDICT_TONES[correctnessTone(attempt)]}>
        <AttemptStatusDot isCorrect={attempt.isCorrect} correctnessScore={attempt.correctnessScore} />
        {correctnessLabel(attempt)}
      </Chip>
      {attempt.isPerfect && <Chip tone="ok">完美回答</Chip>}
      <Chip>{attempt.mode === 'practice' ? '练习(不计分)' : '正式'}</Chip>
      <ReadingTag of={attempt} />
      {evidence && <Chip tone="warn">{evidence}</Chip>}
      <span
        className={styles.spent}
        title={curriculum?.reqId ? `课标学习项:${curriculumLabel(curriculum)}` : undefined}
      >
        用时 {formatAttemptDuration(effectiveDurationSeconds(attempt))} · 学习项 {link}
      </span>
    </div>
  )
}
