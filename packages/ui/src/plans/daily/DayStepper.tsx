import { CalendarDays } from 'lucide'
import { useRef, useState } from 'react'
import { addDaysToKey } from '#domain/periods.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './DayStepper.module.css'

export const slashedDate = (date: string): string => date.replaceAll('-', '/')

const weekdayName = (date: string): string =>
  new Intl.DateTimeFormat('zh-CN', { weekday: 'long', timeZone: 'UTC' }).format(Date.parse(`${date}T00:00:00Z`))

/** What the day was last changed with. */
export type DayChange = 'back' | 'forth' | 'field'

interface DayStepperProps {
  date: string
  /** Gets the focus, as the page is drawn anew for another day. */
  focused: DayChange | null
  onChange: (date: string, by: DayChange) => void
}

export function DayStepper({ date, focused, onChange }: DayStepperProps) {
  return (
    <div className={styles.stepper}>
      <Button small autoFocus={focused === 'back'} onClick={() => onChange(addDaysToKey(date, -1), 'back')}>
        前一天
      </Button>
      <DayField date={date} focused={focused === 'field'} onChange={(day) => onChange(day, 'field')} />
      <Button small autoFocus={focused === 'forth'} onClick={() => onChange(addDaysToKey(date, 1), 'forth')}>
        后一天
      </Button>
    </div>
  )
}

function DayField({ date, focused, onChange }: { date: string; focused: boolean; onChange: (date: string) => void }) {
  const [draft, setDraft] = useState(date)
  const typing = useRef(false)
  const settle = () => {
    if (draft !== date) onChange(draft)
  }
  return (
    <label className={styles.field}>
      <Icon of={CalendarDays} size={16} />
      <span>{slashedDate(draft)}</span>
      <span className="muted">{weekdayName(draft)}</span>
      <input
        type="date"
        aria-label="选择日期"
        required
        // biome-ignore lint/a11y/noAutofocus: it had the focus before the page was drawn anew
        autoFocus={focused}
        value={draft}
        onPointerDown={() => {
          typing.current = false
        }}
        onKeyDown={({ key }) => {
          typing.current = key !== 'Enter'
          if (key === 'Enter') settle()
        }}
        onBlur={settle}
        // Typed month by month and day by day, a date passes through others: it counts once it is complete.
        onChange={({ target: { value } }) => {
          if (!value) return
          setDraft(value)
          if (!typing.current) onChange(value)
        }}
      />
    </label>
  )
}
