/*
 * Draws a set's band counts twice from one ordered table: as a strip whose segments grow in
 * proportion to their counts, and as a legend of labels with numbers. Both take their colour from
 * the same `--tier-` variable, so a segment and its legend entry match.
 */
import type { MasteryRadar } from '#service/api/vocabularyApi.ts'
import styles from './MasteryStack.module.css'

const BANDS = [
  { key: 'needsImprovement', label: '需强化', tone: 'needs' },
  { key: 'pass', label: '合格', tone: 'pass' },
  { key: 'good', label: '良好', tone: 'good' },
  { key: 'excellent', label: '优秀', tone: 'excellent' },
] as const

/** How the measured items of a set spread over the four bands. The legend says the same in words. */
export function MasteryStack({ radar }: { radar: MasteryRadar }) {
  // Written as `!(x > 0)` so that a missing or NaN count is empty too. With nothing to show, all
  // four segments are drawn, without colour or growth.
  const isEmpty = BANDS.every(({ key }) => !(radar[key] > 0))
  return (
    <div className={styles.stack} aria-hidden>
      {BANDS.filter(({ key }) => isEmpty || radar[key] > 0).map(({ key, tone }) => (
        <i key={key} style={isEmpty ? undefined : { flexGrow: radar[key], background: `var(--tier-${tone})` }} />
      ))}
    </div>
  )
}

export function MasteryLegend({ radar }: { radar: MasteryRadar }) {
  return (
    <div className={styles.legend}>
      {BANDS.map(({ key, label, tone }) => (
        <span key={key}>
          <i style={{ background: `var(--tier-${tone})` }} />
          {label} {radar[key]}
        </span>
      ))}
    </div>
  )
}
