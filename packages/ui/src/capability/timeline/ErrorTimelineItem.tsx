import { ChevronDown, ChevronUp } from 'lucide'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ErrorTimelineSeries } from '#service/api/reportsApi.ts'
import { MoreLink } from '../MoreLink.tsx'
import styles from './ErrorTimelineCard.module.css'
import { EXPLAIN_TOGGLE_LABEL, endMarkOf, seriesOrdinal, sourcesText, TIMELINE_DISCLAIMER } from './timelineMarks.ts'
import { isInsufficientState } from './timelineView.ts'

const BADGE_TONES = { frequent: 'bad', recurring: 'bad', relapsed: 'bad', resolving: 'ok', stable: 'ok' } as const

export const itemIdOf = (seriesKey: string) => `rp-tl-item-${seriesKey}`

interface ItemProps {
  series: ErrorTimelineSeries
  index: number
  treePath: string
  isDrawn: boolean
  isActive: boolean
  isDisclosed: boolean
  isFolded: boolean
  onFold: () => void
  onDisclose: () => void
  onDrillDown: (causeType: string) => void
}

export function ErrorTimelineItem(props: ItemProps) {
  const { series, index, treePath, isDrawn, isActive, isDisclosed, isFolded, onFold, onDisclose, onDrillDown } = props
  const { state, sentences, causeType } = series
  const tag = series.subject || series.axisLabel
  return (
    <li
      id={itemIdOf(series.seriesKey)}
      className={classes(styles.item, isActive && styles.active, isFolded && styles.tight)}
      data-tone={state}
    >
      <div className="row">
        <b>
          {seriesOrdinal(index)} {series.causeLabel}
        </b>
        {tag && <span className="small">{tag}</span>}
        <Chip tone={entryOf(BADGE_TONES, state)} className={styles.badge}>
          {series.stateLabel}
        </Chip>
        {isInsufficientState(state) && (
          <Button
            tone="quiet"
            small
            icon={isFolded ? ChevronDown : ChevronUp}
            aria-expanded={!isFolded}
            onClick={onFold}
          >
            {isFolded ? '看依据' : '收起'}
          </Button>
        )}
      </div>
      {!isFolded && (
        <>
          <p>{sentences.state}</p>
          {sentences.fact && <p className="muted">{sentences.fact}</p>}
          {sentences.tip && (
            <p className="muted">
              {sentences.tip.text} {sentences.tip.action && <MoreLink to={treePath}>{sentences.tip.action}</MoreLink>}
            </p>
          )}
          <div className={`row ${styles.itemFoot}`}>
            <span className="small">{endMarkOf(series).label}</span>
            {!isDrawn && <Chip title="这一条超出图上容量，只在列表里列出">图上未画</Chip>}
            {series.chartAvailable === false && <Chip title="有数据的周数还不够">这一条暂不画曲线</Chip>}
            <span>
              {series.level === 'errorType' && causeType && (
                <Button tone="quiet" small onClick={() => onDrillDown(causeType)}>
                  在哪些学习项上出现
                </Button>
              )}
              <Button tone="quiet" small aria-expanded={isDisclosed} onClick={onDisclose}>
                {EXPLAIN_TOGGLE_LABEL}
              </Button>
            </span>
          </div>
          {isDisclosed && <Evidence series={series} />}
        </>
      )}
    </li>
  )
}

function Evidence({ series: { endMark, items, repeatHitsOnSameQuestion: repeats } }: { series: ErrorTimelineSeries }) {
  const sources = (items.bySource ?? []).flatMap(({ sourceKind, hit }) => (hit > 0 ? { sourceKind, count: hit } : []))
  return (
    <div className={styles.evidence}>
      <p>{endMark.explain.text}</p>
      {endMark.explain.action && <p>{endMark.explain.action}</p>}
      {sources.length > 0 && <p>来源：{sourcesText(sources)}</p>}
      {repeats > 0 && <p>其中同一道题练过 {repeats} 次，只算 1 次遭遇。</p>}
      <p className="small">{TIMELINE_DISCLAIMER}</p>
    </div>
  )
}
