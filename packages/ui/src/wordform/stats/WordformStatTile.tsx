import { Stat } from '#kit/controls/Stat.tsx'
import styles from './stats.module.css'

interface TileProps {
  label: string
  value: string | number
  sub?: string
  tone?: 'warn'
}

export function WordformStatTile({ label, value, sub, tone }: TileProps) {
  return <Stat label={label} value={value} hint={sub} className={tone && styles[tone]} />
}
