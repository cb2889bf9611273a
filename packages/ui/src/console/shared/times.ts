import { twoDigits } from '#domain/numbers.ts'

export type Time = string | number | Date | null | undefined

interface Fallbacks {
  /** For no time at all; empty when left out. */
  missing?: string
  /** For what is no time; the value itself when left out. */
  unreadable?: string
}

function written(time: Time, write: (date: Date) => string, { missing = '', unreadable }: Fallbacks = {}): string {
  if (!time) return missing
  const date = new Date(time)
  return Number.isNaN(date.getTime()) ? (unreadable ?? String(time)) : write(date)
}

/** A time on the operator's own clock, by a pattern of YYYY, MM, DD, HH, mm and ss. */
export const formatLocalTime = (time: Time, pattern: string, fallbacks?: Fallbacks): string =>
  written(
    time,
    (date) =>
      pattern
        .replace('YYYY', String(date.getFullYear()))
        .replace('MM', twoDigits(date.getMonth() + 1))
        .replace('DD', twoDigits(date.getDate()))
        .replace('HH', twoDigits(date.getHours()))
        .replace('mm', twoDigits(date.getMinutes()))
        .replace('ss', twoDigits(date.getSeconds())),
    fallbacks,
  )

const TO_THE_MINUTE = 'YYYY-MM-DD HH:mm'

export const formatMinuteTime = (time: Time) => formatLocalTime(time, TO_THE_MINUTE)
export const formatMinuteStamp = (time: Time) => formatLocalTime(time, TO_THE_MINUTE, { missing: '—' })
export const formatDrillTime = (time: Time) => formatLocalTime(time, TO_THE_MINUTE, { missing: '时间未知' })
export const formatLogStamp = (time: Time) => formatLocalTime(time, 'MM-DD HH:mm:ss')
export const formatSecondTime = (time: Time) => formatLocalTime(time, 'YYYY-MM-DD HH:mm:ss', { unreadable: '' })

/** The Chinese locale's own forms: 2026/9/13 08:05:00, and 08:05:00. */
export const formatLocalDateTime = (time: Time, fallbacks?: Fallbacks) =>
  written(time, (date) => date.toLocaleString('zh-CN', { hourCycle: 'h23' }), fallbacks)
export const formatTimeOfDay = (time: Time) =>
  written(time, (date) => date.toLocaleTimeString('zh-CN', { hourCycle: 'h23' }))

/** A date-time as the backend wrote it, in its zone, to the second. */
export const formatRawTime = (time: string | null | undefined): string => (time ?? '').slice(0, 19).replace('T', ' ')
