/*
 * Shows a pupil's capability dimensions as summary figures, a radar chart and a list of rows.
 * Everything is derived from the `dimensions` prop on each render through the functions in
 * dimensionRules.ts: the rows stand weakest first, the focus is picked from those rows, and the
 * radar has its own fixed order. The only state is the name being explained, which opens the modal
 * and is cleared when that closes.
 */
import { useState } from 'react'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { clamp } from '#domain/numbers.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Stat } from '#kit/controls/Stat.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatOneDecimal } from '#kit/format.ts'
import type { CapabilityDimension } from '#service/api/capabilityApi.ts'
import { DimensionInfoModal } from '../../DimensionInfoModal.tsx'
import { CapabilityRadar } from './CapabilityRadar.tsx'
import styles from './DimensionView.module.css'
import {
  captionOf,
  type DimensionOverview,
  focusIn,
  inRadarOrder,
  isAssessed,
  overviewOf,
  practisedCell,
  scoreLevelClass,
  weakestFirst,
} from './dimensionRules.ts'

/**
 * The keys are the class names that `scoreLevelClass` builds, so the swatches take the same styles
 * as the scores. The bounds are written out as text and have to be kept in step with
 * `SCORE_LEVELS` by hand.
 */
const LEVEL_LEGEND = {
  'lv-excellent': '优秀 ≥85',
  'lv-good': '良好 70–84',
  'lv-pass': '合格 60–69',
  'lv-needs_improvement': '待提升 <60',
}

const NOTES = [
  '虚线环 = 合格线 60',
  '灰轴 = 本学年没有可用证据(无此类考点 / 还没练过),不是 0 分',
  '分 = 本学年达标程度,100% 需本学年该维度考点全部练到接近满分',
  '点击行或轴名查看维度说明',
]

export function DimensionView({ dimensions }: { dimensions: readonly CapabilityDimension[] }) {
  // Stands before the early return below, since hooks must run in the same order on every render.
  const [explained, setExplained] = useState<string | null>(null)
  if (dimensions.length === 0) {
    return (
      <Card>
        <EmptyState title="暂无维度数据,完成能力评估后生成。" />
      </Card>
    )
  }
  const overview = overviewOf(dimensions)
  const rows = weakestFirst(dimensions)
  // `focus` is one of the objects in `dimensions`, not a copy. The comparison with `rows[0]`, the
  // one in each row and `axes.indexOf(focus)` rely on that identity. Without a focus,
  // `highlightIndex` is undefined and the radar falls back to its default of -1.
  const focus = focusIn(rows)
  // Labels, values and missed indexes are all taken from this one array, so they agree on
  // positions. An unassessed axis is passed as 0 to keep the values aligned, and is also listed in
  // `missedIndexes` so that it is not drawn as a real 0.
  const axes = inRadarOrder(dimensions)

  return (
    <div className={styles.view}>
      <OverviewCard overview={overview} focus={focus} isLowest={focus === rows[0]} />
      <Card
        title="能力维度分布"
        note={`${overview.total} 个维度 · 已评估 ${overview.assessed} 个`}
        actions={<span className="small">已按学年能力分升序排列(薄弱优先)</span>}
      >
        <div className={styles.distribution}>
          <CapabilityRadar
            labels={axes.map(({ name }) => name.slice(0, 4))}
            series={[{ name: '当前', values: axes.map(({ gradeScore }) => gradeScore ?? 0) }]}
            size={380}
            spokes
            passLine={SCORE_LEVELS.PASS.min}
            toneByValue
            showSeriesLabel={false}
            highlightIndex={focus && axes.indexOf(focus)}
            highlightStyle="wedge"
            missedIndexes={axes.flatMap((axis, at) => (isAssessed(axis) ? [] : at))}
            onLabelClick={setExplained}
          />
          <div className={styles.rows}>
            {rows.map((row) => (
              <DimensionRow key={row.dimensionId} dimension={row} isFocus={row === focus} onExplain={setExplained} />
            ))}
          </div>
        </div>
        <footer className={styles.legend}>
          <p>
            <b>掌握度分级</b>
            {Object.entries(LEVEL_LEGEND).map(([level, text]) => (
              <span key={level} className={classes(styles.swatch, level)}>
                {text}
              </span>
            ))}
          </p>
          <p>
            {NOTES.map((note) => (
              <span key={note}>{note}</span>
            ))}
          </p>
        </footer>
      </Card>
      {explained && <DimensionInfoModal name={explained} onClose={() => setExplained(null)} />}
    </div>
  )
}

/**
 * A score of 0 is printed as a percentage; the dash is kept for null and undefined.
 */
function Score({ value }: { value: number | null | undefined }) {
  return typeof value === 'number' ? <span className={scoreLevelClass(value)}>{formatOneDecimal(value)}%</span> : '—'
}

interface OverviewProps {
  overview: DimensionOverview
  focus?: CapabilityDimension
  /**
   * False when a dimension with a lower score was passed over by `focusIn`; the notice then leaves
   * out the claim that this is the lowest.
   */
  isLowest: boolean
}

function OverviewCard({ overview, focus, isLowest }: OverviewProps) {
  const { avg, assessed, total, weak, strong } = overview
  // A count of 0 gets no level class, so no warning or praise colour appears when there is nothing
  // to report.
  const count = (value: number, level: string) => <span className={value > 0 ? level : undefined}>{value}</span>
  return (
    <Card>
      <div className={styles.figures}>
        <Stat label="综合掌握度" value={<Score value={avg} />} hint="已评估维度平均" />
        <Stat label="已评估维度" value={assessed} hint={`共 ${total} 项基础能力维度`} />
        <Stat label="待提升" value={count(weak, 'lv-needs_improvement')} hint="低于合格线 60%" />
        <Stat label="强项" value={count(strong, 'lv-excellent')} hint="优秀 ≥85%" />
      </div>
      {focus && (
        <p className={classes('notice warn', styles.focus)}>
          <i aria-hidden>!</i>
          <b>最需关注 · {focus.name}</b>
          <span>
            当前 {formatOneDecimal(focus.gradeScore)}%{isLowest && ',为已评估维度中最低'}。
          </span>
        </p>
      )}
    </Card>
  )
}

interface DimensionRowProps {
  dimension: CapabilityDimension
  isFocus: boolean
  onExplain: (name: string) => void
}

/**
 * A row without a score is styled as missed whatever its confidence; `unsure` is for rows that
 * have a score but a confidence below 0.3.
 */
function DimensionRow({ dimension, isFocus, onExplain }: DimensionRowProps) {
  // Undefined becomes null here, so the checks below need only one comparison and a score of 0
  // still gets its bar element. The bar's width is clamped to 0–100, while the printed score is
  // not.
  const score = dimension.gradeScore ?? null
  const practised = practisedCell(dimension)
  return (
    <button
      type="button"
      className={classes(styles.row, score === null ? styles.missed : dimension.confidence < 0.3 && styles.unsure)}
      title="点击查看该维度说明"
      onClick={() => onExplain(dimension.name)}
    >
      <span className={styles.name}>
        <b>{dimension.name}</b>
        {isFocus && <Chip tone="warn">最需关注</Chip>}
        <small>{captionOf(dimension)}</small>
      </span>
      <span className="bar">
        {score !== null && <i className={scoreLevelClass(score)} style={{ width: `${clamp(score, 0, 100)}%` }} />}
      </span>
      <b className={styles.score}>
        <Score value={score} />
      </b>
      <span className={classes(styles.practised, practised.isLit && styles.lit)} title={practised.tip}>
        {practised.text}
      </span>
    </button>
  )
}
