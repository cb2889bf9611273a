import { DAY_MS } from '#domain/dateKeys.ts'

const MINUTE_MS = 60_000
const BEIJING_MS = 8 * 3_600_000

const dayNumber = (instant: number) => Math.floor((instant + BEIJING_MS) / DAY_MS)

/** How long ago, by the calendar and the clock of Beijing. */
export function formatRelativeTime(time: string, now = Date.now()): string {
  const instant = Date.parse(time)
  if (Number.isNaN(instant)) return ''
  const inBeijing = new Date(instant + BEIJING_MS)
  const clock = inBeijing.toISOString().slice(11, 16)
  const days = dayNumber(now) - dayNumber(instant)
  if (days >= 7) return `${inBeijing.getUTCMonth() + 1} 月 ${inBeijing.getUTCDate()} 日`
  if (days > 1) return `${days} 天前`
  if (days === 1) return `昨天 ${clock}`
  const minutes = Math.floor((now - instant) / MINUTE_MS)
  return minutes < 1 ? '刚刚' : minutes < 60 ? `${minutes} 分钟前` : `今天 ${clock}`
}
