/*
 * Renders the figures of an insight: sums per time window, the origins behind them and the latest
 * single changes. The three components keep no state; they take lists from the card and leave
 * wording and rounding to the helpers in insightView. Each writes a change through changeOf, so
 * text and sign agree everywhere.
 */
import type { CSSProperties } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import type { DimensionInsight } from '#service/api/capabilityApi.ts'
import {
  changeOf,
  changeTime,
  INSIGHT_WINDOW_LABELS,
  originLabel,
  reasonLabel,
  requirementName,
  requirementTitle,
  windowStart,
} from './insightView.ts'

interface InsightWindowsProps {
  windows: DimensionInsight['windows']
  error: string | null
  loading: boolean
  onRetry: () => void
}

export function InsightWindows({ windows, error, loading, onRetry }: InsightWindowsProps) {
  // The error comes first and hides the figures, even if earlier ones are at hand.
  if (error) {
    return (
      <div className="pt-dim-error" role="alert">
        <p>统计没拉到。</p>
        <p className="small">{inPlainWords(error)}</p>
        <Button small onClick={onRetry}>
          重试
        </Button>
      </div>
    )
  }
  if (loading) return <p className="small">正在统计…</p>
  return (
    <ul className="pt-dim-windows">
      {windows.map(({ key, start, delta, count, up, down }) => {
        // The sign follows the rounded text, so a delta of 0.04 reads 0 and is marked flat. The
        // count is told separately: ups and downs that cancel out still show as changes.
        const { text, sign } = changeOf(delta)
        return (
          <li key={key} data-sign={sign} title={`自 ${windowStart(start)} 起`}>
            <span>{entryOf(INSIGHT_WINDOW_LABELS, key) ?? key}</span>
            <b>{text}</b>
            <small>{count === 0 ? '无变化' : `上调 ${up} · 下调 ${down}`}</small>
          </li>
        )
      })}
    </ul>
  )
}

export function OriginList({ origins }: { origins: DimensionInsight['origins'] }) {
  // Also what stands here while the insight is loading or has failed, since the card then passes
  // an empty list.
  if (origins.length === 0) return <p className="small">本月还没有推动过这项能力的记录。</p>
  return (
    <ul className="pt-dim-origins">
      {origins.map((origin, index) => {
        // Entries without a reqId are marked none, and the title leaves out the id that stands for
        // the summed-up rest.
        const { text, sign } = changeOf(origin.delta)
        return (
          <li key={index} data-kind={origin.reqId ? 'req' : 'none'}>
            <span title={requirementTitle(origin.reqId)}>{originLabel(origin)}</span>
            <small>{origin.count} 次</small>
            <b data-sign={sign}>{text}</b>
          </li>
        )
      })}
    </ul>
  )
}

export function RecentChanges({ changes, isProcess }: { changes: DimensionInsight['recent']; isProcess: boolean }) {
  if (changes.length === 0) {
    // Process dimensions get a second sentence that says which behaviour builds them up.
    return <p className="small">还没有可追溯的记录。{isProcess && '这项能力靠行为证据积累(验算、审题、失焦等)。'}</p>
  }
  // The fade places start at 5, after the card's own blocks, so the first entry has 5 and the
  // third 7.
  return (
    <ol className="pt-dim-recent">
      {changes.map(({ at, delta, basis, reason, reqId, reqName, difficulty }, index) => {
        // A missing or empty basis gives way to the label of the reason. The difficulty is checked
        // by type, so 0 would still be shown while null and undefined are left out.
        const { text, sign } = changeOf(delta)
        return (
          <li key={index} style={{ '--i': 5 + index } as CSSProperties}>
            <b data-sign={sign}>{text}</b>
            <div>
              <p>{basis || reasonLabel(reason)}</p>
              <small data-kind={reqId ? 'req' : 'none'}>
                {requirementName(reqName)}
                {typeof difficulty === 'number' && ` · 难度 ${difficulty}`} · {reasonLabel(reason)}
              </small>
            </div>
            <time dateTime={at}>{changeTime(at)}</time>
          </li>
        )
      })}
    </ol>
  )
}
