/*
 * Draws the controls that narrow the list of papers: status, search and sorting in one bar, the
 * date in a second, the subject in a third. None of them keeps state; they show the filters and
 * counts they are given and report a partial change, which the owner merges. The date and subject
 * bars are memoized and take single fields instead of the whole filters, so they rely on the
 * facets and the callback keeping their identity between renders.
 */
import { BookOpen, CalendarDays, Search } from 'lucide'
import { memo, type ReactNode } from 'react'
import { EXAM_PAPER_KIND_LABELS, NO_SUBJECT_KEY } from '#domain/examPapers.ts'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Input, Select } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { dateKeyLabel } from '../paperDates.ts'
import { PAPER_KIND_TEXTS } from '../paperKinds.ts'
import styles from './ExamPapersPage.module.css'
import { FilterTabs } from './FilterTabs.tsx'
import {
  ANY_DATE,
  type PaperFacets,
  type PaperFilters,
  type PaperSort,
  SORT_LABELS,
  type StatusFilter,
} from './paperFilters.ts'

/**
 * A change names just the fields that are to differ; the others keep their values.
 */
interface BarProps {
  filters: PaperFilters
  facets: PaperFacets
  onChange: (changes: Partial<PaperFilters>) => void
}

export function Toolbar({ filters, facets, onChange, effect }: BarProps & { effect?: string }) {
  // The order of these keys is the order of the tabs, and each key has to be a valid status, for
  // the cast below hides a wrong one from the type checker. The wording for running papers depends
  // on the kind.
  const labels = { all: '全部', done: '已完成', running: PAPER_KIND_TEXTS[filters.kind].running, failed: '失败' }
  const options = (Object.keys(labels) as StatusFilter[]).map((key) => ({
    key,
    label: labels[key],
    count: facets.statusCount(key),
  }))
  const searchLabel = `搜索${EXAM_PAPER_KIND_LABELS[filters.kind]}名称`
  return (
    <div className={styles.toolbar}>
      <FilterTabs
        ariaLabel="按状态筛选"
        options={options}
        value={filters.status}
        effect={effect}
        onChange={(status) => onChange({ status })}
      />
      <div className={styles.finding}>
        <div className={styles.search}>
          <Icon of={Search} size={16} />
          <Input
            type="search"
            aria-label={searchLabel}
            placeholder={searchLabel}
            value={filters.search}
            onChange={(event) => onChange({ search: event.target.value })}
          />
        </div>
        <Select
          aria-label="排序方式"
          value={filters.sort}
          onChange={(event) => onChange({ sort: event.target.value as PaperSort })}
        >
          {Object.entries(SORT_LABELS).map(([key, label]) => (
            <option key={key} value={key}>
              {label}
            </option>
          ))}
        </Select>
      </div>
    </div>
  )
}

/**
 * The lead is optional: the row of months or years has none, as it continues the row above it.
 */
function ChipGroup({ label, lead, children }: { label: string; lead?: ReactNode; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a frame and a legend
    <div className={styles.chips} role="group" aria-label={label}>
      <span className={styles.lead}>{lead}</span>
      <div className="row">{children}</div>
    </div>
  )
}

/**
 * Everything but label and count goes on to the chip, so a caller can switch it on, disable it or
 * give it a title.
 */
function CountChip({ label, count, ...rest }: Parameters<typeof ChipButton>[0] & { label: string; count: number }) {
  return (
    <ChipButton {...rest}>
      {label} <span className={styles.count}>{count}</span>
    </ChipButton>
  )
}

/**
 * The whole filters object is left out because it is a new one after each typed letter, which
 * would defeat the memo.
 */
type DateBarProps = Omit<BarProps, 'filters'> & Pick<PaperFilters, 'dateMode' | 'dateKey'>

/** Like the subjects' bar it rests while somebody types in the search. */
export const DateBar = memo(function DateBar({ dateMode, dateKey, facets, onChange }: DateBarProps) {
  // Relies on the facets listing at least one day, with today first and yesterday second, even if
  // no paper was uploaded then. The labels below go by the same positions.
  const today = facets.days[0].key
  const spans = [
    { mode: 'month', label: '按月', choice: '选择月份', buckets: facets.months },
    { mode: 'year', label: '按年', choice: '选择年份', buckets: facets.years },
  ] as const
  // The second row of chips exists just for the month and year modes, and only when there is
  // something to choose from.
  const span = spans.find(({ mode, buckets }) => mode === dateMode && buckets.length > 0)
  return (
    <>
      <ChipGroup
        label="按时间筛选"
        lead={
          <>
            <Icon of={CalendarDays} size={14} /> 时间
          </>
        }
      >
        <CountChip
          label="全部"
          count={facets.anyDateCount}
          on={dateMode === 'all'}
          onClick={() => onChange(ANY_DATE)}
        />
        {facets.days.map(({ key, count }, back) => {
          // The mode is checked along with the key, since the same field holds a month or a year
          // in the other modes.
          const on = dateMode === 'day' && dateKey === key
          // A day without papers can't be chosen, but if it is the chosen one, as today may be
          // when the page opens, its chip stays usable. Pressing it again lifts the date filter.
          return (
            <CountChip
              key={key}
              label={['今天', '昨天'][back] ?? dateKeyLabel(key)}
              count={count}
              on={on}
              title={count > 0 ? `${key} 上传的 ${count} 份` : `${key} 没有上传`}
              disabled={count === 0 && !on}
              onClick={() => onChange(on ? ANY_DATE : { dateMode: 'day', dateKey: key })}
            />
          )
        })}
        <span className="row">
          <span className="small">更早</span>
          {spans.map(({ mode, label, buckets }) => {
            // Prefers the span that today lies in. On 2026-03-05 the key 2026-03 is a prefix of
            // the date and wins; if 2026-01 is the only month, nothing matches and the first
            // bucket is taken. Without buckets the result is undefined, and the disabled button
            // keeps the handler from reading its key.
            const first = buckets.find(({ key }) => today.startsWith(key)) ?? buckets[0]
            return (
              <ChipButton
                key={mode}
                on={dateMode === mode}
                disabled={!first}
                onClick={() => onChange(dateMode === mode ? ANY_DATE : { dateMode: mode, dateKey: first.key })}
              >
                {label}
              </ChipButton>
            )
          })}
        </span>
      </ChipGroup>
      {span && (
        <ChipGroup label={span.choice}>
          {span.buckets.map(({ key, count }) => (
            <CountChip
              key={key}
              label={dateKeyLabel(key)}
              count={count}
              on={key === dateKey}
              onClick={() => onChange({ dateKey: key })}
            />
          ))}
        </ChipGroup>
      )}
    </>
  )
})

type SubjectBarProps = Omit<BarProps, 'filters'> & Pick<PaperFilters, 'subject'>

export const SubjectBar = memo(function SubjectBar({ subject, facets, onChange }: SubjectBarProps) {
  // One subject leaves nothing to choose. A chosen subject keeps the bar in place even then, or
  // there would be no chip left to lift the filter.
  if (facets.subjects.length <= 1 && !subject) return null
  // Pressing the chosen subject again doesn't lift it, unlike a day's chip; that is what the first
  // chip is for. Papers without a recognised subject have a key of their own and can be filtered
  // like the others.
  return (
    <ChipGroup
      label="按科目筛选"
      lead={
        <>
          <Icon of={BookOpen} size={14} /> 科目
        </>
      }
    >
      <CountChip
        label="全部科目"
        count={facets.anySubjectCount}
        on={!subject}
        onClick={() => onChange({ subject: '' })}
      />
      {facets.subjects.map(({ key, count }) => (
        <CountChip
          key={key}
          label={key === NO_SUBJECT_KEY ? '待识别学科' : key}
          count={count}
          on={key === subject}
          onClick={() => onChange({ subject: key })}
        />
      ))}
    </ChipGroup>
  )
})
