import { twoDigits } from '#domain/numbers.ts'
import { formatClock } from '#kit/format.ts'

const DAY_MS = 24 * 60 * 60 * 1000
const midnight = (date: Date) => new Date(date).setHours(0, 0, 0, 0)

/** How long ago something happened, on this device's clock: "今天 09:05", "昨天 21:40", "5 天前", "03-02". */
export function relativeDayTime(time: string | number | Date): string {
  const date = new Date(time)
  if (Number.isNaN(date.getTime())) return ''
  // Rounded, since a day on which the clocks change is an hour shorter or longer.
  const days = Math.round((midnight(new Date()) - midnight(date)) / DAY_MS)
  if (days <= 0) return `今天 ${formatClock(date)}`
  if (days === 1) return `昨天 ${formatClock(date)}`
  return days < 7 ? `${days} 天前` : `${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}
