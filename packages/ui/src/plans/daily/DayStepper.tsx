import { CalendarDays } from 'lucide'
import { useRef, useState } from 'react'
import { addDaysToKey } from '#domain/periods.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './DayStepper.module.css'

export const slashedDate = (date: string): string => date.replaceAll('-', '/')

const weekdayName = (date: string): string =>
  new Intl.DateTimeFormat('zh-CN', { weekday: 'long', timeZone: 'UTC' }).format(Date.parse(`${date}T00:00:00Z`))

interface DayStepperProps {
  date: string
  onChange: (date: string) => void
}

export function DayStepper({ date, onChange }: DayStepperProps) {
  return (
    <div className={styles.stepper}>
      <Button small onClick={() => onChange(addDaysToKey(date, -1))}>
        前一天
      </Button>
      <DayField date={date} onChange={onChange} />
      <Button small onClick={() => onChange(addDaysToKey(date, 1))}>
        后一天
      </Button>
    </div>
  )
}

function DayField({ date, onChange }: DayStepperProps) {
  /** Typed month by month and day by day, a date passes through others: it counts once it is complete. */
  const [typed, setTyped] = useState<string | null>(null)
  const isTyping = useRef(false)
  const shown = typed ?? date
  const settle = () => {
    setTyped(null)
    if (shown !== date) onChange(shown)
  }
  return (
    <label className={styles.field}>
      <Icon of={CalendarDays} size={16} />
      <span>{slashedDate(shown)}</span>
      <span className="muted">{weekdayName(shown)}</span>
      <input
        type="date"
        aria-label="选择日期"
        required
        value={shown}
        onPointerDown={() => {
          isTyping.current = false
        }}
        onKeyDown={({ key }) => {
          isTyping.current = key !== 'Enter'
          if (key === 'Enter') settle()
        }}
        onBlur={settle}
        onChange={({ target: { value } }) => {
          if (!value) return
          if (isTyping.current) setTyped(value)
          else onChange(value)
        }}
      />
    </label>
  )
}
