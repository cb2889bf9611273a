import { clamp } from '#domain/numbers.ts'
import { classes } from '#kit/controls/classes.ts'

const CIRCLE = { cx: 23, cy: 23, r: 18 }
const CIRCUMFERENCE = 2 * Math.PI * CIRCLE.r

interface PetStatRingProps {
  label: string
  value: number
  tone: 'hunger' | 'clean' | 'love'
  gift?: boolean
  giftReady?: boolean
  /** Makes the dial a button. */
  onActivate?: () => void
}

export function PetStatRing({ label, value, tone, gift, giftReady, onActivate }: PetStatRingProps) {
  const share = clamp(value, 0, 100) / 100
  const dial = (
    <>
      <span className="pet-stat-dial">
        <svg viewBox="0 0 46 46" aria-hidden="true">
          <circle className="pet-stat-track" {...CIRCLE} />
          {share > 0 && (
            <circle
              {...CIRCLE}
              strokeDasharray={`${share * CIRCUMFERENCE} ${CIRCUMFERENCE}`}
              transform="rotate(-90 23 23)"
            />
          )}
        </svg>
        <b>{value}</b>
        {gift && <span className={classes('pet-stat-gift', giftReady && 'is-ready')}>🎁</span>}
      </span>
      {label}
    </>
  )
  if (!onActivate) return <div className={classes('pet-stat-ring', tone)}>{dial}</div>
  return (
    <button
      type="button"
      className={classes('pet-stat-ring is-action', tone, giftReady && 'is-ready')}
      aria-label={giftReady ? `${label} ${value}，可以抽礼物了` : `${label} ${value}，查看亲密礼物`}
      onClick={onActivate}
    >
      {dial}
    </button>
  )
}
