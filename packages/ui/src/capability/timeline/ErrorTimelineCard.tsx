import { ChevronRight } from 'lucide'
import { useRef, useState } from 'react'
import { isNumber } from '#domain/values.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Field, Select } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { DrawingGuard } from '#kit/data/DrawingGuard.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type ErrorTimeline, reportsApi } from '#service/api/reportsApi.ts'
import { treePathFor } from '../MoreLink.tsx'
import styles from './ErrorTimelineCard.module.css'
import { type ListState, TimelineRecord } from './TimelineRecord.tsx'
import {
  DEFAULT_ERROR_GROUPING,
  DEFAULT_ERROR_TIMELINE_WINDOW,
  ERROR_GROUPING_LABELS,
  ERROR_TIMELINE_WINDOWS,
  SERIES_FILTER_ALL,
  SERIES_FILTER_AUTO,
  type TimelineFilters,
  timelineHeaderSummary,
  timelineSubjectText,
} from './timelineView.ts'
import { useTimelineSheet } from './useTimelineSheet.ts'
import { useSeen } from './useViewport.ts'

interface CardProps {
  studentId: string
  isParent?: boolean
  defaultOpen?: boolean
}

const FIRST_FILTERS: TimelineFilters = {
  days: DEFAULT_ERROR_TIMELINE_WINDOW,
  level: DEFAULT_ERROR_GROUPING,
  subject: SERIES_FILTER_AUTO,
}

/** Tells of each cause of wrong answers whether it is a one-off or an old habit, and how long it has been quiet. */
export const ErrorTimelineCard = (props: CardProps) => (
  <DrawingGuard of={props.studentId}>
    <TimelineCard {...props} />
  </DrawingGuard>
)

function TimelineCard({ studentId, isParent = false, defaultOpen = false }: CardProps) {
  const root = useRef<HTMLElement>(null)
  const seen = useSeen(root)
  const [open, setOpen] = useState(defaultOpen)
  const [filters, setFilters] = useState(FIRST_FILTERS)
  const [list, setList] = useState<ListState>({ expanded: false, unfolded: [] })
  const { sheet, phase, hasContent, bar } = useTimelineSheet(open, setOpen)
  const timeline = useAsyncData(
    async () => (open || seen ? reportsApi.errorTimeline(studentId, filters) : null),
    [open, seen, studentId, filters],
  )
  const record = timeline.data
  const subjects = useSubjectsMet(record)
  const filter = (change: Partial<TimelineFilters>) => setFilters({ ...filters, ...change })

  if ((open || seen) && !timeline.loading && (timeline.error || !record)) return null
  const { days, loaded, ready, live, causes, hits } = timelineHeaderSummary(record, filters.days)
  return (
    <section
      ref={root}
      className={classes(
        'card',
        styles.card,
        phase.entering && 'is-entering',
        phase.dragging && 'is-dragging',
        phase.live && 'is-live',
      )}
    >
      <header className={styles.bar}>
        <i className={classes(styles.dot, live && styles.lit)} />
        <h2>错因走势</h2>
        <p className={styles.metrics}>
          <span>
            近 {days} 天 · {timelineSubjectText(record, filters.subject)} ·
          </span>
          {ready && (
            <span>
              <TimelineCount value={causes} />
              类错因 <TimelineCount value={hits} />
              次出现
            </span>
          )}
          {loaded && !ready && <span>暂无记录</span>}
        </p>
        <Icon of={ChevronRight} className={classes(styles.chevron, open && styles.turned)} />
        <button type="button" className={styles.toggle} aria-expanded={open} aria-controls="rp-tl-sheet" {...bar}>
          <span className="sr-only">{open ? '收起错因走势' : '展开错因走势'}</span>
          <span className={styles.grip} data-grip />
        </button>
      </header>
      <div ref={sheet} id="rp-tl-sheet" className={styles.sheet}>
        {hasContent && (
          <div className={styles.content}>
            <Filters filters={filters} subjects={subjects} onFilter={filter} />
            {timeline.loading ? (
              <p className={styles.quiet}>正在统计这段时间的出现节奏…</p>
            ) : (
              record && (
                <TimelineRecord
                  record={record}
                  treePath={treePathFor(isParent)}
                  list={list}
                  onList={setList}
                  onFilter={filter}
                />
              )
            )}
          </div>
        )}
      </div>
    </section>
  )
}

/** Every subject that an answer has named so far, so that choosing one doesn't take the others off the list. */
function useSubjectsMet(record: ErrorTimeline | null): string[] {
  const [met, setMet] = useState<string[]>([])
  const all = [...new Set([...met, ...(record?.series ?? []).flatMap(({ subject }) => subject || [])])]
  if (all.length > met.length) setMet(all)
  return all
}

/** A new value is a new element, so that it is counted in again. */
function TimelineCount({ value }: { value?: number | null }) {
  const text = isNumber(value) ? Math.max(0, Math.trunc(value)) : '—'
  return (
    <b key={text} className={styles.count}>
      {text}
    </b>
  )
}

interface FiltersProps {
  filters: TimelineFilters
  subjects: string[]
  onFilter: (change: Partial<TimelineFilters>) => void
}

function Filters({ filters: { days, level, subject, causeKey }, subjects, onFilter }: FiltersProps) {
  const groupBy = (grouping: string) => onFilter({ level: grouping, causeKey: undefined })
  return (
    <>
      <div className={styles.filters}>
        <Field label="周期">
          <Select
            aria-label="分析周期"
            value={days}
            onChange={({ target }) => onFilter({ days: Number(target.value) })}
          >
            {ERROR_TIMELINE_WINDOWS.map((count) => (
              <option key={count} value={count}>
                近 {count} 天
              </option>
            ))}
          </Select>
        </Field>
        <Field label="层级">
          <Select
            aria-label="错因层级"
            value={causeKey ? DEFAULT_ERROR_GROUPING : level}
            onChange={({ target }) => groupBy(target.value)}
          >
            {Object.entries(ERROR_GROUPING_LABELS).map(([grouping, label]) => (
              <option key={grouping} value={grouping}>
                {label}
              </option>
            ))}
          </Select>
        </Field>
        <Field label="学科">
          <Select aria-label="学科" value={subject} onChange={({ target }) => onFilter({ subject: target.value })}>
            <option value={SERIES_FILTER_AUTO}>默认学科</option>
            <option value={SERIES_FILTER_ALL}>全部学科</option>
            {subjects.map((name) => (
              <option key={name}>{name}</option>
            ))}
          </Select>
        </Field>
      </div>
      {causeKey && (
        <p className="row">
          正在按学习项看「{causeKey}」
          <Button tone="soft" small onClick={() => groupBy(DEFAULT_ERROR_GROUPING)}>
            返回错因类型
          </Button>
        </p>
      )}
    </>
  )
}
