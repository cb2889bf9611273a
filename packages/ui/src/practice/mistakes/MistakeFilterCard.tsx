import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import {
  MISTAKE_RANGE_HINTS,
  MISTAKE_RANGE_LABELS,
  MISTAKE_RANGES,
  MISTAKE_SOURCE_HINTS,
  MISTAKE_SOURCE_LABELS,
  MISTAKE_SOURCES,
  type MistakeFilters,
  OUTCOME_CHOICES,
  type Summary,
  UNCLASSIFIED_SUBJECT,
} from './mistakeBook.ts'
import styles from './mistakes.module.css'

interface Choice {
  value: string
  label: string
  hint?: string
  count?: number
}

const sum = (counts: number[]) => counts.reduce((total, count) => total + count, 0)

function rowsOf(summary: Summary | null): [filter: keyof MistakeFilters, label: string, choices: Choice[]][] {
  const { byRange = {}, bySubject = {}, bySource = {}, subjects = [] } = summary ?? {}
  const ranges = MISTAKE_RANGES.map((value) => ({
    value,
    label: MISTAKE_RANGE_LABELS[value],
    hint: MISTAKE_RANGE_HINTS[value],
    count: byRange[value] ?? 0,
  }))
  const ofSubjects = subjects.map((value) => ({
    value,
    label: value,
    hint: value === UNCLASSIFIED_SUBJECT ? '这些题归不出学科：拍照题没有考点标注、老作答没有学科快照' : value,
    count: bySubject[value] ?? 0,
  }))
  const sources = MISTAKE_SOURCES.map((value) => ({
    value,
    label: MISTAKE_SOURCE_LABELS[value],
    hint: MISTAKE_SOURCE_HINTS[value],
    count: bySource[value] ?? 0,
  }))
  return [
    ['range', '时间', ranges],
    ['subject', '学科', [{ value: 'all', label: '全部学科', count: sum(Object.values(bySubject)) }, ...ofSubjects]],
    [
      'source',
      '来源',
      [{ value: 'all', label: '全部来源', count: sum(sources.map(({ count }) => count)) }, ...sources],
    ],
    ['outcome', '结论', Object.entries(OUTCOME_CHOICES).map(([value, label]) => ({ value, label }))],
  ]
}

interface MistakeFilterCardProps {
  summary: Summary | null
  filters: MistakeFilters
  /** Every choice reloads the page behind a loading box; the keyboard then goes on from this filter. */
  lastChosen: keyof MistakeFilters | null
  onChoose: (filter: keyof MistakeFilters, value: string) => void
}

export function MistakeFilterCard({ summary, filters, lastChosen, onChoose }: MistakeFilterCardProps) {
  return (
    <Card>
      {rowsOf(summary).map(([filter, name, choices]) => (
        <fieldset key={filter} className={styles.filter}>
          <legend>{name}</legend>
          <div className="row">
            {choices.map(({ value, label, hint, count }) => (
              <ChipButton
                key={value}
                on={filters[filter] === value}
                autoFocus={filter === lastChosen && filters[filter] === value}
                title={hint}
                onClick={() => onChoose(filter, value)}
              >
                {label} {summary && count !== undefined && <small>{count}</small>}
              </ChipButton>
            ))}
          </div>
        </fieldset>
      ))}
    </Card>
  )
}
