import { type ReactNode, useContext } from 'react'
import type { ExamPaperKind } from '#domain/examPapers.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { ScenarioFlagRow } from '../../PaperPieces.tsx'
import { monthDayLabel } from '../../paperDates.ts'
import { paperKindOf } from '../../paperKinds.ts'
import { DENOMINATOR_LABELS, isWrongLikeOutcome, scenarioHeading } from '../../resultLabels.ts'
import { AutoKindBadge } from '../AutoKindBadge.tsx'
import { ANSWER_LOCK_TEXT, LockedQuestions } from '../answerLock.ts'
import { Fold, Ink, ShareBar } from '../pieces.tsx'
import { CoverageBar, EvidenceMixBar } from './PaperEvidence.tsx'
import styles from './verdict.module.css'
import { causeSegmentsOf, type MainVerdict, mainVerdictOf, scenarioOf } from './verdict.ts'

interface PaperVerdictCardProps {
  paper: ExamPaper
  canRevise: boolean
  busy: boolean
  onChangeKind: (kind: ExamPaperKind) => void
}

export function PaperVerdictCard({ paper, canRevise, busy, onChangeKind }: PaperVerdictCardProps) {
  // The causes tell how single questions went wrong, without naming them.
  const hidesCauses = useContext(LockedQuestions).length > 0
  const { generatedAt, headline, causes } = paper.analysis ?? {}
  const verdict = mainVerdictOf(paper)
  const hasAnswers = verdict.kind !== 'blank'
  const questionCount = paper.summary?.questionCount ?? paper.questions?.length ?? 0

  return (
    <Card
      className={styles.card}
      title={scenarioHeading(scenarioOf(paper))}
      actions={generatedAt && <span className="small">{monthDayLabel(generatedAt)}分析完成</span>}
    >
      <AutoKindBadge paper={paper} busy={busy} onPick={onChangeKind} />
      <ScenarioFlagRow flags={paper.scenarioFlags} />
      <div className={styles.main}>
        {verdict.kind !== 'noRatio' && (
          <p className={styles.score} data-words={verdict.kind !== 'ratio' || undefined}>
            <b>{verdict.big}</b>
            <span>{verdict.small}</span>
          </p>
        )}
        <div className={styles.text}>
          {verdict.kind === 'noRatio' && <Chip>{DENOMINATOR_LABELS.none}</Chip>}
          <p className={styles.headline}>{headline}</p>
          <p className="muted">{guideOf(verdict, canRevise)}</p>
        </div>
      </div>
      <CoverageBar coverage={paper.coverage} />
      {hasAnswers && <Metrics paper={paper} questionCount={questionCount} />}
      {hasAnswers && paper.evidenceMix && <EvidenceMixBar mix={paper.evidenceMix} questionCount={questionCount} />}
      {paperKindOf(paper) === 'homework' && (
        <p className="small">
          判卷方式：这份作业没有参考答案，每题的标准答案由系统独立解出，解答题按关键步骤给分。
          {canRevise
            ? '答案仅供参考 —— 判错了可以点开任意一题改判。'
            : '答案仅供参考 —— 判错了可以点开这一题，让 AI 重新分析；还不对就请家长改。'}
        </p>
      )}
      <Duplicates paper={paper} />
      {hasAnswers && <CauseDistribution paper={paper} />}
      {causes && causes.length > 0 && (
        <Fold summary="为什么这样判断">
          {causes.map(({ title, count, detail }) => (
            <div key={title}>
              <b>{title}</b>
              {count ? ` · ${count} 题` : ''}
              {!hidesCauses && <p className="muted">{detail}</p>}
            </div>
          ))}
          {hidesCauses && <p className="muted">🔒 {ANSWER_LOCK_TEXT}</p>}
        </Fold>
      )}
    </Card>
  )
}

function guideOf(verdict: MainVerdict, canRevise: boolean): string {
  if (verdict.kind === 'blank') return verdict.advice
  if (verdict.kind !== 'ratio') return '下面只列事实与逐题判断，不给比例 —— 原因写在下面那一条里。'
  return canRevise
    ? '下面按「错因 → 课标对照 → 逐题」排列；错题可以点开改判。'
    : '下面按「错因 → 课标对照 → 逐题」排列；错题可以点开看作答与正解，判错了能让 AI 重新分析这一题。'
}

const GOOD_ESSAY = 0.85

function Metrics({ paper, questionCount }: { paper: ExamPaper; questionCount: number }) {
  const outcomes = (paper.questions ?? []).map(({ outcome }) => outcome)
  const wrong = outcomes.filter(isWrongLikeOutcome).length
  const judged = outcomes.filter((outcome) => outcome !== 'unknown').length
  const essay = paper.summary?.essay
  return (
    <ul className={styles.metrics}>
      <Metric value={questionCount} label="题（去重后）" />
      <Metric value={<Ink tone={wrong > 0 ? 'bad' : 'ok'}>{wrong}</Ink>} label="道错题" />
      <Metric value={paper.dedupedCount ?? 0} label="道重复题已合并" />
      {essay && (
        <Metric
          value={<Ink tone={essay.score / Math.max(1, essay.maxScore) >= GOOD_ESSAY ? 'ok' : 'bad'}>{essay.score}</Ink>}
          label={`/${essay.maxScore} 分作文${essay.blank ? `（${essay.blank} 题未写）` : ''}`}
        />
      )}
      {paperKindOf(paper) === 'homework' && <Metric value={judged} label={`题已判卷（共 ${questionCount} 题）`} />}
    </ul>
  )
}

const Metric = ({ value, label }: { value: ReactNode; label: string }) => (
  <li>
    <b className={styles.value}>{value}</b>
    {label}
  </li>
)

function Duplicates({ paper: { dedupedCount, duplicates } }: { paper: ExamPaper }) {
  if (!dedupedCount) return null
  return (
    <Fold summary={`已自动合并 ${dedupedCount} 道重复题（点开核对）`}>
      {(duplicates ?? []).map(({ questionNo, stem, kind }, place) => (
        <p key={place}>
          {questionNo && `第 ${questionNo} 题：`}
          {stem}…（{kind === 'exact' ? '完全相同' : '高度相似'}）
        </p>
      ))}
    </Fold>
  )
}

function CauseDistribution({ paper }: { paper: ExamPaper }) {
  const { total, segments } = causeSegmentsOf(paper)
  const types = (paper.errorProfile ?? []).slice(0, 8)
  if (segments.length === 0) return null
  return (
    <div className={styles.part}>
      <ShareBar title="错因分布" note={`按 ${total} 道错题归因`} shares={segments} />
      {types.length > 0 && (
        <Fold summary="具体错因（按题数）">
          {types.map(({ errorType, count }) => (
            <ErrorTypeBar key={errorType} label={errorType} count={count} max={types[0].count ?? 1} />
          ))}
        </Fold>
      )}
    </div>
  )
}

export function ErrorTypeBar({ label, count, max }: { label: string; count: number; max: number }) {
  return (
    <p className={styles.errorType}>
      <span>{label}</span>
      <span className={styles.track}>
        <i style={{ width: `${Math.max(6, Math.round((count / Math.max(1, max)) * 100))}%` }} />
      </span>
      <span>{count}</span>
    </p>
  )
}
