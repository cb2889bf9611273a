import type { ReactNode } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { formulasTyped } from '#kit/text/withoutTex.ts'
import type { AttemptHistoryItem } from '#service/api/attemptsApi.ts'
import { correctnessLabel, correctnessPercent, htmlToPlainText } from '../feedback-tone.tsx'
import {
  curriculumLabel,
  curriculumText,
  curriculumTooltip,
  effectiveDurationSeconds,
  formatAttemptDuration,
  joined,
  questionTypeLabel,
  subjectOf,
} from './attemptTexts.ts'
import styles from './history.module.css'
import { AttemptStatusDot, ReadingTag } from './marks.tsx'
import { RecordRow } from './RecordRow.tsx'

interface AttemptRowProps {
  attempt: AttemptHistoryItem
  open: boolean
  onToggle: () => void
  children: ReactNode
}

export function AttemptRow({ attempt, ...row }: AttemptRowProps) {
  const { curriculum, reviewCount } = attempt
  const { content, type, difficulty = 0 } = attempt.question ?? {}
  const kind = joined([questionTypeLabel(type), difficulty > 0 && `难度 ${difficulty}`])
  return (
    <RecordRow
      {...row}
      at={attempt.createdAt}
      mark={<AttemptStatusDot isCorrect={attempt.isCorrect} correctnessScore={attempt.correctnessScore} />}
      text={formulasTyped(htmlToPlainText(content)) || '(无题干文本)'}
      tags={
        <>
          {kind && <span>{kind}</span>}
          <Chip tone="on">{subjectOf(attempt)}</Chip>
          {curriculum && (
            <Chip className={styles.cut} title={curriculumTooltip(curriculum)}>
              {joined([curriculumLabel(curriculum), curriculumText(curriculum.direction)], ' › ')}
            </Chip>
          )}
          <ReadingTag of={attempt} />
          <Chip>{attempt.mode === 'practice' ? '练习' : '正式'}</Chip>
          {correctnessPercent(attempt) !== null && <Chip tone="warn">{correctnessLabel(attempt)}</Chip>}
          {attempt.hasVerification && <Chip>已验算</Chip>}
          {attempt.isPerfect && <Chip tone="ok">完美回答</Chip>}
        </>
      }
      figures={
        <>
          <b>{formatAttemptDuration(effectiveDurationSeconds(attempt))}</b>
          {!attempt.passageId &&
            (reviewCount > 0 ? <span>{reviewCount} 条审题</span> : <span className={styles.warn}>未审题</span>)}
        </>
      }
    />
  )
}
