import { expect, test } from 'vitest'
import { formatDrillTime, formatLocalDateTime, formatLogStamp, formatMinuteTime, formatSecondTime } from './times.ts'

test.each([
  [formatMinuteTime, ['2026-09-03 00:05', '', 'soon']],
  [formatDrillTime, ['2026-09-03 00:05', '时间未知', 'soon']],
  [formatLogStamp, ['09-03 00:05:07', '', 'soon']],
  [formatSecondTime, ['2026-09-03 00:05:07', '', '']],
  [formatLocalDateTime, ['2026/9/3 00:05:07', '', 'soon']],
])('%o writes a time after midnight, none, and one that is unreadable', (format, texts) => {
  expect([new Date(2026, 8, 3, 0, 5, 7).toISOString(), null, 'soon'].map((time) => format(time))).toEqual(texts)
})
