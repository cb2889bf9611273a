import { expect, test } from 'vitest'
import type { PlanTask } from '#service/api/plansApi.ts'
import { planTaskDone } from './planTasks.ts'
import { scheduleSettingsFor, taskClockTimes } from './scheduleView.ts'
import {
  allocateSubjectMinutes,
  buildTaskSchedule,
  planStartTimes,
  planTierOfDate,
  planTotalMinutes,
  subjectMinutesForTier,
} from './subjectPlan.ts'
import { subjectToneVar } from './subjectTone.ts'
import { entriesOfVolume, type VolumeSchedule, volumeGradeTermLabel } from './volumeLabels.ts'

test.each([
  ['2025-03-01', 'holiday'],
  ['2025-03-02T08:00', 'holiday'],
  ['2025-03-03', 'weekday'],
  // Would be a Sunday if it rolled over into March.
  ['2025-02-30', 'weekday'],
  ['', 'weekday'],
  [undefined, 'weekday'],
])('%s is a day of the tier %s', (day, tier) => expect(planTierOfDate(day)).toBe(tier))

test.each([
  [100, {}, undefined, [34, 33, 33]],
  [300, { a: 3, b: 1, c: 1 }, 120, [120, 90, 90]],
  [500, {}, 120, [120, 120, 120]],
  [0, { a: 3 }, 120, [0, 0, 0]],
  [75, { a: 40, b: 20 }, 120, [50, 25, 0]],
  [10, { a: -1, b: 'x', c: 2 }, undefined, [0, 0, 10]],
  // Equal remainders that binary fractions would tell apart.
  [10, { a: 1, b: 4, c: 1 }, undefined, [2, 7, 1]],
])('%i minutes by %j, at most %s each', (total, weights, cap, shares) =>
  expect(Object.values(allocateSubjectMinutes(total, ['a', 'b', 'c'], weights, cap))).toEqual(shares),
)

test('minutes come from the subjects, or from weights and a total in older profiles', () => {
  const weighted = [
    { subject: '数学', weight: 2 },
    { subject: '语文', weight: 1 },
    { subject: '物理', weight: 9, enabled: false },
  ]
  expect(subjectMinutesForTier({ subjects: weighted, weekdayMinutes: 45 }, 'weekday')).toEqual({ 数学: 30, 语文: 15 })
  expect(subjectMinutesForTier({ subjects: weighted }, 'weekday')).toEqual({ 数学: 20, 语文: 10 })
  const timed = [{ subject: '数学', weekdayMinutes: 130.2 }, { subject: '语文' }]
  expect(subjectMinutesForTier({ subjects: timed }, 'weekday')).toEqual({ 数学: 120, 语文: 0 })
  expect(planTotalMinutes({ subjects: weighted.slice(2) }, 'weekday')).toBe(0)
  expect([planTotalMinutes({}, 'weekday'), planTotalMinutes(null, 'holiday')]).toEqual([30, 60])
})

test('tasks follow each other from the start time, past midnight too', () => {
  const clocks = (...schedule: Parameters<typeof buildTaskSchedule>) =>
    buildTaskSchedule(...schedule).map(({ start, end }) => `${start}-${end}`)
  expect(clocks([30, 30], '21:40', 10)).toEqual(['21:40-22:10', '22:20-22:50'])
  expect(clocks([60, 60], '23:00', 0)).toEqual(['23:00-次日 00:00', '次日 00:00-次日 01:00'])
  expect(clocks([0, -5, 'x', 20], '7:30', 75)).toEqual(['00:00-00:00', '01:00-01:00', '02:00-02:00', '03:00-03:20'])
})

test('a day starts as its tier says, and what can not be read is passed over', () => {
  expect(planStartTimes({ weekdayStartTime: '7:30', holidayStartTime: ' 07:30 ', dailyStartTime: '18:00' })).toEqual({
    weekday: '18:00',
    holiday: '07:30',
  })
  expect(scheduleSettingsFor({ taskBreakMinutes: -5 }, '2025-03-01')).toEqual({
    tier: 'holiday',
    start: '09:00',
    breakMin: 0,
  })
  const tasks = [{ durationMinutes: 20, startMinute: 545 }, { durationMinutes: 30 }]
  expect(taskClockTimes(tasks, null, '2025-03-03')).toEqual([
    { start: '09:05', end: '09:20', startMin: 545, endMin: 560 },
    { start: '09:30', end: '10:00', startMin: 570, endMin: 600 },
  ])
})

test('the tasks of a subject are done together by study time, reading and a reached training by themselves', () => {
  const task = (fields: Partial<PlanTask>) => ({
    kind: '',
    subject: '数学',
    content: '',
    durationMinutes: 20,
    ...fields,
  })
  const tasks = [
    task({}),
    task({ durationMinutes: 15 }),
    task({ durationMinutes: 10, kind: 'training', status: 'done' }),
    task({ subject: '语文', kind: 'reading', status: 'todo' }),
  ]
  const done = (seconds: number) =>
    tasks.map((each) =>
      planTaskDone(each, tasks, [
        { subject: '数学', activeStudySeconds: seconds },
        { subject: '语文', activeStudySeconds: 9999 },
      ]),
    )
  expect(done(2699)).toEqual([false, false, true, false])
  expect(done(2700)).toEqual([true, true, true, false])
})

test('subject colours', () => {
  expect([subjectToneVar('数学', 7), subjectToneVar('信息科技', 3), subjectToneVar('信息科技', 10)]).toEqual([
    'var(--subj-3)',
    'var(--subj-4)',
    'var(--subj-1)',
  ])
})

test.each<[Partial<VolumeSchedule>, string | null]>([
  [{ grade: 6, system: 'five_four' }, '预备班'],
  [{ grade: 10, term: 'down' }, '高一下'],
  [{ stage: 'junior' }, '初中'],
  [{ stage: 'primary', term: 'up' }, '小学上'],
  [{ term: 'up' }, null],
])('a volume for %j reads %s', (fields, label) => {
  expect(volumeGradeTermLabel({ system: null, grade: null, term: null, source: 'parsed', ...fields })).toBe(label)
})

test('entries of a volume', () => {
  const entries = [{ volumeId: 'a' }, { volumeId: 'b' }]
  expect(entriesOfVolume(entries, 'b')).toEqual([entries[1]])
  expect(entriesOfVolume(undefined, 'b')).toEqual([])
})
