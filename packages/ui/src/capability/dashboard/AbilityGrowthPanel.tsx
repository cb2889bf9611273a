/*
 * Shows today's change in each ability dimension as a card whose head sums it up and whose rows
 * unfold on a click. The data is one daily summary, null while it loads or when it could not be
 * read. Sums works out the head's figures; Rows derives two values from the whole list, the
 * largest change and whether grade scores are known, and hands them to each AbilityGrowthRow.
 * Wording, tones and number formats come from abilityTexts and figures.
 */
import { ChevronRight } from 'lucide'
import { type CSSProperties, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatNumber } from '#kit/format.ts'
import { isLowDevice } from '#kit/motion.ts'
import type { DailyStudySummary, DimensionDelta } from '#service/api/behaviorApi.ts'
import { useCountUp } from '../LoadReveal.tsx'
import { MoreLink, openTreeAtDimensions } from '../MoreLink.tsx'
import styles from './AbilityGrowthPanel.module.css'
import {
  ABILITY_LEGEND,
  AVERAGE_TIP,
  EFFECTIVE_SUM_TIP,
  foldTipOf,
  levelOf,
  levelToneOf,
  PROCESS_LEGEND,
  RAW_SUM_TIP,
  signedTenths,
} from './abilityTexts.ts'
import { formatCountValue, signOf, toneOf } from './figures.ts'

const ABILITY_COUNT_UP_MS = 600

interface PanelProps {
  daily: DailyStudySummary | null
  animated: boolean
}

/** What today has done to the eleven dimensions. */
export function AbilityGrowthPanel({ daily, animated }: PanelProps) {
  const [open, setOpen] = useState(false)
  // A missing summary and an empty list end up the same here, and both lead to the "not read" line
  // in the body.
  const rows = daily?.dimensionDeltas ?? []
  return (
    <Card className={styles.panel} data-low={isLowDevice() || undefined}>
      <header className={styles.head}>
        {/* The figures lie inside the button, where their tooltips can still be reached. */}
        <button type="button" className={styles.toggle} aria-expanded={open} onClick={() => setOpen(!open)}>
          <span className="sr-only">{open ? '收起今日能力增长' : '展开今日能力增长'}</span>
          <b aria-hidden>今日能力增长</b>
          <Sums daily={daily} animated={animated} />
          <Icon of={ChevronRight} className={classes(styles.chevron, open && styles.turned)} />
        </button>
        <MoreLink to="/capability-tree" onClick={openTreeAtDimensions}>
          能力明细
        </MoreLink>
      </header>
      {open && (
        <div className={styles.body}>
          {rows.length > 0 ? (
            <Rows rows={rows} animated={animated} />
          ) : (
            <p className="muted">暂时没读到 · 下拉刷新试试</p>
          )}
        </div>
      )}
    </Card>
  )
}

function Sums({ daily, animated }: PanelProps) {
  const rows = daily?.dimensionDeltas ?? []
  // Without rows the sum is null, even if the summary carries one. With rows the summary's own sum
  // wins, and adding up the deltas is the fallback.
  const sum = rows.length ? (daily?.dimensionDeltaSum ?? rows.reduce((all, { delta }) => all + delta, 0)) : null
  // The count runs on the magnitude, and signOf puts the sign back below. The guard passes null
  // and 0 on as they are, so "not read" does not turn into 0 through Math.abs(null).
  const counted = useCountUp(sum && Math.abs(sum), 60, animated, ABILITY_COUNT_UP_MS)
  const effective = daily?.dimensionEffectiveSum
  const average = daily?.abilityLevel?.avg
  const rising = rows.filter(({ delta }) => delta > 0).length

  let sumText = sum === null ? '暂时没读到' : '今天没有变化'
  // Both null and 0 skip this line and keep the text chosen above. While the count is still null a
  // dash stands in.
  if (sum) sumText = counted === null ? '—' : `${signOf(sum)}${formatCountValue(counted, sum)} 分`
  return (
    <span className={styles.sums}>
      <strong data-tone={sum === null ? 'na' : toneOf(sum)} title={RAW_SUM_TIP}>
        {sumText}
      </strong>
      {typeof effective === 'number' && (
        <span data-tone={toneOf(effective)} title={EFFECTIVE_SUM_TIP}>
          折合 {signedTenths(effective)} 分
        </span>
      )}
      {daily?.abilityLevel && (
        <span data-tone={typeof average === 'number' ? levelToneOf(average) : 'na'} title={AVERAGE_TIP}>
          {typeof average === 'number' ? `水平 ${formatNumber(average, 1, false)}` : '水平 暂无可评估'}
        </span>
      )}
      {rising > 0 && <span>{rising} 项在涨</span>}
    </span>
  )
}

function Rows({ rows, animated }: { rows: DimensionDelta[]; animated: boolean }) {
  // One row with a grade score is enough, and a null score counts too, since only undefined means
  // that the field was not sent. If no row has it, the legend is left out and levelOf answers with
  // a dash.
  const isFoldKnown = rows.some(({ gradeScore }) => gradeScore !== undefined)
  const hasProcess = rows.some(({ foldReason }) => foldReason === 'process')
  // Needs at least one row, because Math.max of nothing is -Infinity; the panel renders Rows only
  // for a non-empty list. For deltas 2 and -4 it is 4, so the bars are 50% and 100% wide. If all
  // deltas are 0, the division gives NaN and the bar falls back to 0%.
  const largest = Math.max(...rows.map(({ delta }) => Math.abs(delta)))
  return (
    <>
      {isFoldKnown && (
        <div className={`small ${styles.legend}`}>
          {(hasProcess ? [...ABILITY_LEGEND, PROCESS_LEGEND] : ABILITY_LEGEND).map(([term, text]) => (
            <p key={term}>
              <b>{term}</b> {text}
            </p>
          ))}
        </div>
      )}
      <ul className={styles.rows} aria-label="今日 11 项能力增长">
        {rows.map((row, index) => (
          <AbilityGrowthRow
            key={row.dimension}
            row={row}
            index={index}
            largest={largest}
            isFoldKnown={isFoldKnown}
            animated={animated}
          />
        ))}
      </ul>
    </>
  )
}

interface RowProps {
  row: DimensionDelta
  index: number
  largest: number
  isFoldKnown: boolean
  animated: boolean
}

function AbilityGrowthRow({ row, index, largest, isFoldKnown, animated }: RowProps) {
  const { dimension, delta, effectiveDelta } = row
  // The second argument grows by 20 a row, from 80 to 240, and stays there from the ninth row on.
  const counted = useCountUp(Math.abs(delta), 80 + 20 * Math.min(index, 8), animated, ABILITY_COUNT_UP_MS)
  const value = delta === 0 ? '持平' : counted === null ? '—' : signOf(delta) + formatCountValue(counted, delta)
  // Held back until the count has a value, so the converted figure does not appear beside a dash.
  // A converted 0 becomes the text "0", which is truthy and is therefore still shown.
  const fold = typeof effectiveDelta === 'number' && counted !== null ? signedTenths(effectiveDelta) : null
  const level = levelOf(row, isFoldKnown)
  return (
    <li
      aria-label={`${dimension} 今日 ${value}${fold ? `，折合 ${fold} 分` : ''}，${level.spoken}`}
      style={{ '--i': index } as CSSProperties}
    >
      <span>{dimension}</span>
      <span className={styles.track} data-tone={toneOf(delta)}>
        <i style={{ width: `${Math.round((Math.abs(delta) / largest) * 100) || 0}%` }} />
      </span>
      <b data-tone={toneOf(delta)}>{value}</b>
      <span data-tone={toneOf(effectiveDelta)} title={fold ? foldTipOf(row) : undefined}>
        {fold && `≈${fold}`}
      </span>
      <span data-tone={level.tone ?? 'na'} title={level.tip}>
        {level.text}
      </span>
    </li>
  )
}
