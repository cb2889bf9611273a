import { type Fallbacks, formatLocalTime, type Time, writeTime } from '#kit/localTime.ts'

const TO_THE_MINUTE = 'YYYY-MM-DD HH:mm'

export const formatMinuteTime = (time: Time) => formatLocalTime(time, TO_THE_MINUTE)
export const formatMinuteStamp = (time: Time) => formatLocalTime(time, TO_THE_MINUTE, { missing: '—' })
export const formatDrillTime = (time: Time) => formatLocalTime(time, TO_THE_MINUTE, { missing: '时间未知' })
export const formatLogStamp = (time: Time) => formatLocalTime(time, 'MM-DD HH:mm:ss')
export const formatSecondTime = (time: Time) => formatLocalTime(time, 'YYYY-MM-DD HH:mm:ss', { unreadable: '' })

/** As the backend wrote it, to compare with what its own files and logs say. */
export const formatRawTime = (time: string | null | undefined): string => (time ?? '').slice(0, 19).replace('T', ' ')

/** The Chinese locale's own forms: 2026/9/13 08:05:00, and 08:05:00. */
export const formatLocalDateTime = (time: Time, fallbacks?: Fallbacks) =>
  writeTime(time, (date) => date.toLocaleString('zh-CN', { hourCycle: 'h23' }), fallbacks)
export const formatTimeOfDay = (time: Time) =>
  writeTime(time, (date) => date.toLocaleTimeString('zh-CN', { hourCycle: 'h23' }))
