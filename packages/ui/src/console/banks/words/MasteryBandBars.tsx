import { entryOf } from '#domain/lookup.ts'
import { grouped } from '#kit/format.ts'
import styles from '../banks.module.css'
import { Meter } from '../pieces.tsx'
import { MASTERY_BAND_LABELS, percentOf } from './wordBank.ts'

export function MasteryBandBars({ bands, total }: { bands: { label: string; count: number }[] | null; total: number }) {
  return (
    <div className={styles.rows}>
      {bands?.map(({ label, count }) => {
        const percent = percentOf(count, total)
        const band = entryOf(MASTERY_BAND_LABELS, label) ?? { label }
        return <Meter key={label} inline {...band} percent={percent} figure={`${grouped(count)} · ${percent}%`} />
      })}
    </div>
  )
}
