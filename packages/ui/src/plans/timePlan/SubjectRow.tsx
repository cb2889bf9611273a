import type { CSSProperties } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { Switch } from '#kit/controls/Switch.tsx'
import { MAX_SUBJECT_MINUTES, SUBJECT_MINUTES_STEP } from '../subjectPlan.ts'
import { subjectToneVar } from '../subjectTone.ts'
import { MinutesField } from './MinutesField.tsx'
import styles from './SubjectPlanPanel.module.css'

interface SubjectRowProps {
  subject: string
  index: number
  tierLabel: string
  minutes: number
  /** Minutes before a suggestion changed them. */
  before: number | null
  busy: boolean
  onChange: (minutes: number) => void
  onDisable: () => void
}

export function SubjectRow(props: SubjectRowProps) {
  const { subject, index, tierLabel, minutes, before, busy, onChange, onDisable } = props
  const reach = Math.max(MAX_SUBJECT_MINUTES, minutes)
  const tone = { '--tone': subjectToneVar(subject, index), '--share': `${(100 * minutes) / reach}%` } as CSSProperties
  return (
    <li className={styles.subject} style={tone} data-suggested={before !== null || undefined}>
      <span className={styles.name}>
        <Switch aria-label={`停用${subject}`} checked onChange={onDisable} />
        {subject}
        {before !== null && (
          <Chip tone="violet" title={`AI 评估前:${before} 分钟`}>
            {before} →
          </Chip>
        )}
      </span>
      <MinutesField
        label={`${subject}每天分钟数(${tierLabel})`}
        what={`${subject}时间`}
        value={minutes}
        max={MAX_SUBJECT_MINUTES}
        step={SUBJECT_MINUTES_STEP}
        busy={busy}
        onStep={(by) => onChange(Math.max(0, minutes) + by)}
        onType={onChange}
      />
      <input
        type="range"
        className={styles.slider}
        min={0}
        max={reach}
        aria-label={`${subject}每天分钟数滑块,当前 ${minutes} 分钟`}
        value={minutes}
        onChange={({ target }) => onChange(Number(target.value))}
      />
    </li>
  )
}
