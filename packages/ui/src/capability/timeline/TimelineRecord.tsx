import { useState } from 'react'
import { flushSync } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { ErrorTimeline } from '#service/api/reportsApi.ts'
import styles from './ErrorTimelineCard.module.css'
import { ErrorTimelineChart } from './ErrorTimelineChart.tsx'
import { ErrorTimelineItem, itemIdOf } from './ErrorTimelineItem.tsx'
import { limitSeriesRows, splitSeriesBySide, visibleSeriesLimit } from './timelineLayout.ts'
import { isInsufficientState, SERIES_FILTER_ALL, type TimelineFilters, timelineFootNotes } from './timelineView.ts'
import { useWideTimeline } from './useViewport.ts'

/** How much of the list is shown; it outlasts an answer. */
export interface ListState {
  expanded: boolean
  unfolded: string[]
}

interface RecordProps {
  record: ErrorTimeline
  treePath: string
  list: ListState
  onList: (list: ListState) => void
  onFilter: (change: Partial<TimelineFilters>) => void
}

const NO_FOCUS = { key: null as string | null, disclosed: false }

// Centred in its row, since from the edge the row may snap back over half of it.
const showItem = (key: string) =>
  document.getElementById(itemIdOf(key))?.scrollIntoView({ block: 'nearest', inline: 'center' })

/** One answer: its warnings, the chart, the list of causes and the notes. */
export function TimelineRecord({ record, treePath, list, onList, onFilter }: RecordProps) {
  const [focus, setFocus] = useState(NO_FOCUS)
  const wide = useWideTimeline()
  const { expanded, unfolded } = list
  const series = record.series ?? []
  const degrades = record.degrades ?? []
  const isSound = record.conservation?.ok !== false
  const { rows, hidden } = limitSeriesRows(series, visibleSeriesLimit(expanded, wide))
  const firstNote = record.dataNotes?.[0]

  function toggleFold(key: string) {
    const folds = unfolded.includes(key)
    onList({ expanded, unfolded: folds ? unfolded.filter((other) => other !== key) : [...unfolded, key] })
    setFocus(folds ? NO_FOCUS : { key, disclosed: true })
    if (folds) showItem(key)
  }

  function activate(key: string) {
    // Drawn first, so that the evidence comes into view with the item.
    flushSync(() => {
      setFocus({ key, disclosed: true })
      if (!unfolded.includes(key)) onList({ expanded, unfolded: [...unfolded, key] })
    })
    showItem(key)
  }

  return (
    <>
      {degrades.map(({ message }, index) => (
        <Notice key={index} tone="warn">
          {message}
        </Notice>
      ))}
      {!isSound && <Notice tone="warn">这次的数据核对不一致，结论请谨慎参考（问题已记录）。</Notice>}
      {record.axisSummary?.text && <p>{record.axisSummary.text}</p>}
      {!record.ready ? (
        <p className={styles.quiet}>暂无：这段时间还没有可分析的作答或材料记录{firstNote && `（${firstNote}）`}</p>
      ) : series.length === 0 ? (
        <p className={styles.quiet}>暂无：这个范围内还没有能看清原因的错题。</p>
      ) : (
        <>
          <p className="small">
            当前学科：{record.subject || '全部学科'}
            {record.otherSubjectCount > 0 && (
              <button type="button" className={styles.inline} onClick={() => onFilter({ subject: SERIES_FILTER_ALL })}>
                {` · 其它学科还有 ${record.otherSubjectCount} 条`}
              </button>
            )}
          </p>
          {!degrades.some(({ code }) => code === 'figure_capacity_exceeded') && (
            <ErrorTimelineChart
              rows={rows}
              window={record.window}
              hiddenCount={hidden}
              hideEndMarks={!isSound}
              activeKey={focus.key}
              onActivate={activate}
              wide={wide}
            />
          )}
        </>
      )}
      <ul className={styles.items}>
        {(expanded ? splitSeriesBySide(series).ordered : rows).map((each, index) => {
          const key = each.seriesKey
          const isDisclosed = focus.key === key && focus.disclosed
          return (
            <ErrorTimelineItem
              key={key}
              series={each}
              index={index}
              treePath={treePath}
              isDrawn={rows.includes(each)}
              isActive={focus.key === key}
              isDisclosed={isDisclosed}
              isFolded={isInsufficientState(each.state) && !unfolded.includes(key)}
              onFold={() => toggleFold(key)}
              onDisclose={() => setFocus({ key, disclosed: !isDisclosed })}
              onDrillDown={(causeKey) => onFilter({ level: 'anchor', causeKey })}
            />
          )
        })}
      </ul>
      {(hidden > 0 || expanded) && (
        <Button small className={styles.more} onClick={() => onList({ unfolded, expanded: !expanded })}>
          {expanded ? '收起' : `看更多（共 ${series.length} 条）`}
        </Button>
      )}
      <footer className="small">
        {timelineFootNotes(record).map((note) => (
          <p key={note}>{note}</p>
        ))}
      </footer>
    </>
  )
}
