import { CalendarDays } from 'lucide'
import { useState } from 'react'
import { addMonths, monthGrid, monthKeyOf, todayKey } from '#domain/dateKeys.ts'
import { addDaysToKey } from '#domain/periods.ts'
import { Button } from '../controls/Button.tsx'
import { ChipButton } from '../controls/Chip.tsx'
import { classes } from '../controls/classes.ts'
import { useLayer } from '../dialogs/layers.ts'
import styles from './DayPicker.module.css'

export const previousDayKey = (day: string): string => addDaysToKey(day, -1)

const WEEKDAYS = ['一', '二', '三', '四', '五', '六', '日']

interface DayPickerProps {
  value: string
  onChange: (day: string) => void
  /** The month that the calendar shows; it follows the day only if the host makes it. */
  month: string
  onMonth: (month: string) => void
  /** The number of records by day. */
  activeDays?: ReadonlyMap<string, number>
  loading?: boolean
  dotLabel?: string
  ariaLabel?: string
}

/** Yesterday, today, or any day from a calendar in which the days with records carry a dot. */
export function DayPicker({ ariaLabel = '日期快捷选择', ...props }: DayPickerProps) {
  const { value, onChange, month, activeDays, loading } = props
  const [open, setOpen] = useState(false)
  const today = todayKey()
  const yesterday = previousDayKey(today)
  const recordDays = [...(activeDays?.keys() ?? [])].filter((day) => monthKeyOf(day) === month).length

  return (
    <div className={styles.picker}>
      <fieldset className={styles.quick} aria-label={ariaLabel}>
        <ChipButton on={value === yesterday} onClick={() => onChange(yesterday)}>
          昨日
        </ChipButton>
        <ChipButton on={value === today} onClick={() => onChange(today)}>
          今日
        </ChipButton>
      </fieldset>
      <Button
        icon={CalendarDays}
        aria-label={`选择日期,当前 ${value}`}
        aria-haspopup="dialog"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
      >
        {value}
        {!loading && recordDays > 0 && <span className={styles.count}>{recordDays}</span>}
      </Button>
      {open && <Calendar {...props} today={today} recordDays={recordDays} onClose={() => setOpen(false)} />}
    </div>
  )
}

function Calendar(props: DayPickerProps & { today: string; recordDays: number; onClose: () => void }) {
  const { value, month, onMonth, activeDays, loading, today, recordDays, onClose } = props
  const panel = useLayer<HTMLDivElement>(onClose)
  const [year, monthOfYear] = month.split('-').map(Number)
  const choose = (day: string) => {
    props.onChange(day)
    onClose()
  }

  return (
    <>
      <div className={styles.mask} aria-hidden onClick={onClose} />
      <div ref={panel} className={styles.calendar} role="dialog" aria-label="选择日期" tabIndex={-1}>
        <div className={styles.head}>
          <Button tone="quiet" aria-label="上一个月" onClick={() => onMonth(addMonths(month, -1))}>
            ‹
          </Button>
          <div aria-live="polite">
            <b>{`${year} 年 ${monthOfYear} 月`}</b>
            <p className="small">{loading ? '读取中…' : recordDays > 0 ? `${recordDays} 天有记录` : '本月无记录'}</p>
          </div>
          <Button
            tone="quiet"
            aria-label="下一个月"
            disabled={month >= monthKeyOf(today)}
            onClick={() => onMonth(addMonths(month, 1))}
          >
            ›
          </Button>
        </div>
        <div className={styles.days}>
          {WEEKDAYS.map((weekday) => (
            <span key={weekday} className="small">
              {weekday}
            </span>
          ))}
          {monthGrid(month).map((day, cell) => {
            if (!day) return <span key={cell} />
            const count = activeDays?.get(day) ?? 0
            return (
              <button
                key={day}
                type="button"
                className={classes(styles.day, count > 0 && styles.dotted)}
                aria-label={count > 0 ? `${day},${count} 条记录` : day}
                title={count > 0 ? `${count} 条记录` : undefined}
                aria-pressed={day === value}
                aria-current={day === today ? 'date' : undefined}
                disabled={day > today}
                onClick={() => choose(day)}
              >
                {Number(day.slice(8))}
              </button>
            )
          })}
        </div>
        <p className={classes('small', styles.foot)}>{props.dotLabel ?? '有圆点的日期表示有记录'}</p>
      </div>
    </>
  )
}
