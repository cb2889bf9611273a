/*
 * Draws the estimates as a line over a filled area, with the first date, the latest figure and the
 * last date in words below. The drawing is hidden from screen readers, so the caption has to carry
 * the figures.
 */
import styles from './estimate.module.css'
import { TREND_HEIGHT, TREND_WIDTH, type TrendPoint, trendPlaces } from './figures.ts'

const dateOf = ({ at }: TrendPoint) => new Date(at).toLocaleDateString('zh-CN')

/** A level's estimates one after the other, under the line of its library size. */
export function EstimateTrendChart({ snapshots, librarySize }: { snapshots: TrendPoint[]; librarySize: number }) {
  const places = trendPlaces(snapshots, librarySize)
  // Serves the line and the area alike; the polygon adds the two bottom corners to close the
  // shape.
  const line = places.map(({ x, y }) => `${x.toFixed(2)},${y.toFixed(2)}`).join(' ')
  // Taken as the latest, so the snapshots have to come oldest first, and there must be at least
  // one.
  const last = snapshots[snapshots.length - 1]
  return (
    <>
      <svg
        className={styles.trend}
        viewBox={`0 0 ${TREND_WIDTH} ${TREND_HEIGHT}`}
        preserveAspectRatio="none"
        aria-hidden
      >
        <line x2={TREND_WIDTH} />
        <polygon points={`0,${TREND_HEIGHT} ${line} ${TREND_WIDTH},${TREND_HEIGHT}`} />
        <polyline points={line} />
        {places.map(({ x, y }) => (
          <circle key={x} cx={x} cy={y} r={0.9} />
        ))}
      </svg>
      <p className={styles.caption}>
        <span>{dateOf(snapshots[0])}</span>
        <span>
          最新 {last.Nhat} / {librarySize}
        </span>
        <span>{dateOf(last)}</span>
      </p>
    </>
  )
}
