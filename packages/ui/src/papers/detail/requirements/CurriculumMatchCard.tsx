import { REQUIREMENT_TRAINING_STATUS_LABELS } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import type { CurriculumEntry, ExamPaper } from '#service/api/examPapersApi.ts'
import { RequirementStartButton } from '../../PaperPieces.tsx'
import { paperKindOf } from '../../paperKinds.ts'
import { TRAINING_STATUS_COLORS } from '../../resultLabels.ts'
import { Fold, TintChip } from '../pieces.tsx'
import styles from './requirements.module.css'

const SHOWN_IN_FULL = 3

export interface RequirementStart {
  canPractice: boolean
  onStart: (reqId: string, label: string) => void
}

export function TrainingStatusChip({ status }: { status: string }) {
  return (
    <TintChip tint={entryOf(TRAINING_STATUS_COLORS, status) ?? 'var(--muted)'}>
      {entryOf(REQUIREMENT_TRAINING_STATUS_LABELS, status) ?? status}
    </TintChip>
  )
}

/** The requirements that the wrong questions point to. */
export function CurriculumMatchCard({ paper, canPractice, onStart }: RequirementStart & { paper: ExamPaper }) {
  const entries = paper.curriculum ?? []
  const further = entries.slice(SHOWN_IN_FULL)
  const unmapped = paper.analysis?.unmappedCount ?? 0
  const nameOf = ({ reqId, shortName }: CurriculumEntry) => (
    <RequirementStartButton canPractice={canPractice} shortName={shortName} onStart={() => onStart(reqId, shortName)} />
  )

  return (
    <Card
      title={`对应到课标 · ${entries.length} 项`}
      note={canPractice ? '点条目名直接开始学这一条' : '没练过 ≠ 掌握度 0'}
    >
      {entries.slice(0, SHOWN_IN_FULL).map((entry) => (
        <div key={entry.reqId} className={styles.entry}>
          <div className="row">
            {nameOf(entry)}
            <TrainingStatusChip status={entry.trainingStatus} />
            <span className="small">错 {entry.wrongCount} 题</span>
            {typeof entry.masteryScore === 'number' && (
              <span className="small">掌握度 {Math.round(entry.masteryScore)}</span>
            )}
          </div>
          {entry.cause && <p className="muted">{entry.cause}</p>}
          <OpenPoints entry={entry} />
        </div>
      ))}
      {further.length > 0 && (
        <Fold summary={`其余 ${further.length} 项`}>
          {further.map((entry) => (
            <div key={entry.reqId} className={styles.entry}>
              <div className="row">
                {nameOf(entry)}
                <span className="small">错 {entry.wrongCount} 题</span>
                <span className="small">{[entry.domain, entry.topic].filter(Boolean).join(' · ')}</span>
              </div>
              {entry.cause && <p className="muted">{entry.cause}</p>}
            </div>
          ))}
        </Fold>
      )}
      {unmapped > 0 && (
        <p className="small">
          {`另有 ${unmapped} 道错题没有归到课标条目 —— 这几道照样能补，按「题目本身」来： 盖住参考答案，把当时错的那一步重写一遍；隔两天不看答案再做一次； 能自己说出「上次为什么那么写」，这道题就算学会了。`}
        </p>
      )}
    </Card>
  )
}

function OpenPoints({ entry: { gaps, suggestion } }: { entry: CurriculumEntry }) {
  const points = (gaps ?? []).slice(0, 3).join('、')
  if (!points && !suggestion) return null
  return (
    <Fold summary="待练点与建议">
      {points && <p>系统记录的待练点：{points}</p>}
      {suggestion && <p>建议：{suggestion}</p>}
    </Fold>
  )
}

export function NextStepsCard({ paper }: { paper: ExamPaper }) {
  const suggestions = paper.analysis?.suggestions ?? []
  if (suggestions.length === 0) return null
  return (
    <Card title={suggestions.length === 3 ? '下次先做这三件事' : '下次可以这样做'}>
      <ol className={styles.steps}>
        {suggestions.map((suggestion, place) => (
          <li key={place}>{suggestion}</li>
        ))}
      </ol>
      <p className="small">
        {paperKindOf(paper) === 'homework'
          ? '都来自这次作业的错题，不是通用建议。'
          : '都来自这次卷面的错题，不是通用建议。'}
      </p>
    </Card>
  )
}
