import type { CSSProperties } from 'react'
import { classes } from '#kit/controls/classes.ts'
import type { ErrorTimelineSeries } from '#service/api/reportsApi.ts'
import './timelineChart.css'
import { dayPointsOf, type TimelineWindow, timelineTicks } from './timelineLayout.ts'
import {
  END_MARK_LEGEND_ORDER,
  type EndMark,
  ERROR_CELL_KINDS,
  ERROR_END_MARKS,
  EXPLAIN_TOGGLE_LABEL,
  endMarkOf,
  seriesOrdinal,
  TIMELINE_DISCLAIMER,
} from './timelineMarks.ts'
import { ERROR_TIMELINE_WINDOWS } from './timelineView.ts'

interface LaneProps {
  window: TimelineWindow
  hideEndMarks: boolean
  activeKey: string | null
  onActivate: (seriesKey: string) => void
}

interface ChartProps extends LaneProps {
  rows: readonly ErrorTimelineSeries[]
  hiddenCount: number
  wide: boolean
}

const placedAt = (xPercent: number) => ({ '--tl-x': `${xPercent}%` }) as CSSProperties

/** One lane for each cause, the oldest day on the left: it shows rhythm and gaps, and ranks nothing. */
export function ErrorTimelineChart({ rows, hiddenCount, wide, ...lane }: ChartProps) {
  if (rows.length === 0) return null
  const { days } = lane.window
  const up = rows.filter((series) => endMarkOf(series).side === 'up')
  const down = rows.filter((series) => !up.includes(series))
  const lanes = (side: ErrorTimelineSeries[], first: number) =>
    side.map((series, at) => <ErrorTimelineRow key={series.seriesKey} series={series} index={first + at} {...lane} />)
  return (
    <figure className={`rp-tl-chart ${ERROR_TIMELINE_WINDOWS.includes(days) ? `is-w${days}` : 'is-w-other'}`}>
      {lanes(up, 0)}
      <div className="rp-tl-axis">
        <span>旧 → 新</span>
        <i />
      </div>
      {lanes(down, up.length)}
      {hiddenCount > 0 && <p className="rp-tl-hidden small">还有 {hiddenCount} 条（图上画不下，见下方列表）</p>}
      <div className="rp-tl-ticks" aria-hidden>
        {timelineTicks(lane.window, wide).map(({ date, label, xPercent }) => (
          <span key={date} style={placedAt(xPercent)}>
            {label}
          </span>
        ))}
      </div>
      <Legend />
      <Help />
    </figure>
  )
}

function ErrorTimelineRow({ series, index, ...lane }: LaneProps & { series: ErrorTimelineSeries; index: number }) {
  const { seriesKey, causeLabel, firstHitAt, points } = series
  const beganEarlier = Boolean(firstHitAt && firstHitAt < lane.window.startDate)
  const name = `${seriesOrdinal(index)} ${causeLabel}`
  const { side, baseline } = endMarkOf(series)
  return (
    <div className={classes('rp-tl-lane', `is-${side}`, seriesKey === lane.activeKey && 'is-active')}>
      <button
        type="button"
        className="rp-tl-label"
        title={beganEarlier ? `${name}（窗口外出现过）` : name}
        onClick={() => lane.onActivate(seriesKey)}
      >
        {name}
      </button>
      <div className={`rp-tl-plot is-${baseline}`}>
        {beganEarlier && (
          <span className="rp-tl-earlier" role="img" title="窗口外出现过" aria-label="窗口外出现过">
            ◀
          </span>
        )}
        {dayPointsOf(points ?? [], lane.window).map(
          ({ day, result, sizeClass, isEvidence, nudge, xPercent, label }) => (
            <span
              key={day}
              className={classes(
                'rp-tl-point',
                `is-${result}`,
                sizeClass,
                isEvidence && 'is-evidence',
                nudge && `is-nudge-${nudge}`,
              )}
              style={placedAt(xPercent)}
              role="img"
              title={label}
              aria-label={label}
            />
          ),
        )}
      </div>
      {!lane.hideEndMarks && <ErrorTimelineEndMark series={series} onClick={() => lane.onActivate(seriesKey)} />}
    </div>
  )
}

function ErrorTimelineEndMark({ series, onClick }: { series: ErrorTimelineSeries; onClick: () => void }) {
  const mark = endMarkOf(series)
  if (!mark.drawMark) return null
  const label = `${mark.label} · ${series.endMark.explain.text}`
  return (
    <button
      type="button"
      className="rp-tl-end"
      data-end-mark={series.endMark.kind}
      title={label}
      aria-label={label}
      onClick={onClick}
    >
      <Glyph mark={mark} />
    </button>
  )
}

const Glyph = ({ mark: { shape, form, height } }: { mark: EndMark }) => (
  <i className={`rp-tl-glyph is-shape-${shape} is-form-${form} is-height-${height}`} />
)

function Legend() {
  return (
    <ul className="rp-tl-legend">
      {END_MARK_LEGEND_ORDER.map((kind) => (
        <li key={kind}>
          <Glyph mark={ERROR_END_MARKS[kind]} />
          {ERROR_END_MARKS[kind].legend}
        </li>
      ))}
      {(['hit', 'miss'] as const).map((result) => (
        <li key={result}>
          <i className={`rp-tl-point is-${result} is-size-2`} />
          {ERROR_CELL_KINDS[result].ariaLabel}
        </li>
      ))}
    </ul>
  )
}

function Help() {
  return (
    <details className="rp-tl-help small">
      <summary>怎么看这张图</summary>
      <ul>
        <li>
          这张图只回答「这个毛病是<b>偶发还是老毛病</b>、中间空了多久」——按出现节奏看，不排名、不预测。
        </li>
        <li>竖轴上方是「最近两周还在出现」的错因，下方是这段时间已经没再出现的。</li>
        <li>横轴从旧到新，右端就是今天；点越大表示那一次错的题越多。</li>
        <li>
          行尾的形状说明「之后有没有练到」：实心方块＝练到了也没再犯；空心圆＝只练了一两次；
          断口＝之后没有相关练习记录；空心方块＝有记录但没作答或判不出原因。
        </li>
        <li>{EXPLAIN_TOGGLE_LABEL}：点行尾的形状可以展开说明。</li>
        <li>{TIMELINE_DISCLAIMER}</li>
      </ul>
    </details>
  )
}
