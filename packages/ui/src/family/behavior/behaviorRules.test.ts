import { expect, test } from 'vitest'
import { focusBandLabel, focusBandTone, relativeTimeText, trendAxisLabel } from './behaviorRules.ts'
import { placeLabels, scaleOf, segmentPlace, ticksOf } from './timelineLayout.ts'

const at = (clock: string) => `2026-03-02T${clock}+08:00`
const segment = (from: string, to: string) => ({ start: at(from), end: at(to), kind: 'active' as const, seconds: 0 })

test.each([
  [80, '专注', 'ok'],
  [60, '较专注', 'on'],
  [40, '一般', 'on'],
  [39, '需关注', 'warn'],
  [0, '暂无数据', 'plain'],
])('a focus score of %i is %s', (score, label, tone) => {
  expect([focusBandLabel(score), focusBandTone(score)]).toEqual([label, tone])
})

test.each([
  [at('11:59:01'), '刚刚'],
  [at('11:00:01'), '59 分钟前'],
  [at('11:00:00'), '1 小时前'],
  ['2026-01-31T12:00:01+08:00', '29 天前'],
  ['2026-01-30T17:00:00Z', '2026-01-31'],
  ['soon', ''],
])('the age of %s', (time, text) => {
  expect(relativeTimeText(time, Date.parse(at('12:00:00')))).toBe(text)
})

test.each([
  ['2026-03', 'month', '3 月'],
  ['2026-W09', 'week', 'W09'],
  ['2026-03-02', 'day', '03-02'],
] as const)('the axis names %s', (key, granularity, label) => {
  expect(trendAxisLabel(key, granularity)).toBe(label)
})

test.each([
  [['09:00', '09:30', '09:40']],
  [['09:10', '10:00', '12:00', '14:00']],
  [['07:00', '08:00', '11:00', '14:00', '15:01']],
  [['06:00', '08:00', '12:00', '16:00', '20:00', '21:00']],
])('the ticks %j', (clocks) => {
  const scale = scaleOf([segment(clocks[0], clocks[clocks.length - 1])])
  expect(ticksOf(scale)).toEqual(clocks.map((clock) => Date.parse(at(clock))))
})

test('a moment is still drawn', () => {
  const moment = segment('10:00:00', '10:00:01')
  expect(segmentPlace(moment, scaleOf([moment, segment('09:00', '11:00')]))).toEqual({ left: '50%', width: '0.3%' })
})

test.each([
  ['give way to the right', [0, 10, 300], [0, 50, 264]],
  ['are left out rather than push the last one off the bar', [0, 150, 290, 300], [0, 132, undefined, 264]],
])('labels %s', (_name, ideals, lefts) => {
  const labels = ideals.map((ideal) => ({ ideal, width: 0 }))
  expect(placeLabels(labels, 300).map((place) => place?.left)).toEqual(lefts)
})
