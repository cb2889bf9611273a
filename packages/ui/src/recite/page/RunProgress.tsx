import { Bar } from '#kit/controls/Bar.tsx'
import styles from './stage.module.css'

interface RunProgressProps {
  position: number
  length: number
  prefix?: string
  tally: string
}

export function RunProgress({ position, length, prefix = '', tally }: RunProgressProps) {
  return (
    <div className={styles.progress}>
      <Bar label="练习进度" value={position} max={length || 1} />
      <b>{`${prefix}${Math.min(position + 1, length)} / ${length}`}</b>
      <span className="small">{tally}</span>
    </div>
  )
}
