import { grouped } from '#kit/format.ts'
import styles from '../banks.module.css'
import { largest, Meter } from '../pieces.tsx'

export interface Share {
  label: string
  value: number
  note?: string
  onClick?: () => void
}

export const DistributionRow = ({ label, value, note, maximum, onClick }: Share & { maximum: number }) => (
  <Meter
    inline
    label={label}
    percent={Math.round((value / (maximum || 1)) * 100)}
    title={onClick && '点击按此条件筛选'}
    onClick={onClick}
    figure={
      <>
        {grouped(value)}
        {note && <span className="small"> · {note}</span>}
      </>
    }
  />
)

/** The bars are measured against the largest share, shown or not. */
export function DistributionRows({ shares = [], most }: { shares?: Share[]; most?: number }) {
  const maximum = largest(shares.map(({ value }) => value))
  return (
    <div className={styles.rows}>
      {shares.slice(0, most).map((share) => (
        <DistributionRow key={share.label} {...share} maximum={maximum} />
      ))}
    </div>
  )
}
