import { expect, test } from 'vitest'
import { namePageRoutes } from '#kit/pageLinks.ts'
import { cleanNotificationText, cleanNotificationTitle, linkLabel } from './messageText.ts'
import { messageTime, notificationDayBucket } from './messageTime.ts'
import { notificationLink } from './messageTypes.ts'

test.each([
  ['报告已生成 , 请查看：https://a.cn/r.pdf', '报告已生成，请查看', ['查看文档']],
  ['新版:http://a.cn/v.APK?x=1,2，，说明（https://a.cn/pdf）。', '新版：，说明（ ）', ['下载安装包', '打开链接']],
  ['计划 ( M12 灰度) : 好了。。再看,  x, y', '计划：好了。再看，x, y', []],
  ['；、 7:30 出发（Max）\n\n别迟到。', '7:30 出发（Max） 别迟到', []],
  ['javascript:alert(1)', 'javascript:alert(1)', []],
])('cleans %j', (content, text, labels) => {
  const cleaned = cleanNotificationText(content)
  expect([cleaned.text, cleaned.links.map(linkLabel)]).toEqual([text, labels])
})

test('a title loses its note and keeps its last mark', () => {
  expect(cleanNotificationTitle('计划已生成（M3 内测）。 ')).toBe('计划已生成。')
})

test.each([
  ['2026-03-02T00:00:01', '今天', '00:00'],
  ['2026-03-03T08:00:00', '今天', '08:00'],
  ['2026-03-01T23:59:00', '昨天', '23:59'],
  ['2026-02-28T09:05:07', '更早', '2月28日 09:05'],
])('%s is of %s', (time, bucket, short) => {
  const now = Date.parse('2026-03-02T00:05:00')
  expect(notificationDayBucket(time, now)).toBe(bucket)
  expect(messageTime(time, now)).toEqual({ short, full: time.replace('T', ' ') })
})

test.each([
  [{ type: 'item_reward', link: '/inventory' }, '/inventory', null],
  [{ type: 'behavior_alert', link: '' }, null, '/parent/behavior'],
  [{ type: 'new_kind', link: '/x' }, '/x', '/x'],
  [{ type: 'plan_ready', link: 'https://a.cn' }, '/plans', '/parent'],
  [{ type: 'system', link: '//a.cn' }, null, null],
  [{ type: 'system', link: 'plans' }, null, null],
  [{ type: 'constructor' }, null, null],
  [{ type: 'system', link: '/plans?date=2027-01-01' }, '/plans?date=2027-01-01', null],
  [{ type: 'report_ready', link: '/parent/report' }, '/report', '/parent/report'],
])('%o leads a pupil to %s and a parent to %s', (message, pupil, parent) => {
  namePageRoutes([
    { path: '/plans', audience: 'student' },
    { path: '/parent/report', audience: 'parent' },
    { path: '/x' },
  ])
  expect([notificationLink(message, false), notificationLink(message, true)]).toEqual([pupil, parent])
})
