// @vitest-environment jsdom
import { afterEach, expect, test } from 'vitest'
import { hasMovedOn, petChatScreenPayload, questionStemKey } from './chatContext.ts'
import { cleanPetReplyHtml } from './cleanPetReplyHtml.ts'
import { formatRelativeTime } from './formatRelativeTime.ts'
import { readScreenText } from './screenText.ts'

// The screen tests write into the shared document body, and what is left there would be read by
// the next case.
afterEach(() => document.body.replaceChildren())

// A tag with an attribute is escaped and not stripped, and so are closing tags that have no
// accepted opening. While typing, '<str' at the end may still become a tag and is held back; in '1
// < 2' a space follows the sign, so it stays as text.
test.each([
  ['```HTML\n<p>好</p>\n```', false, '<p>好</p>'],
  ['<b class="x">粗</b></i>', false, '&lt;b class="x"&gt;粗&lt;/b&gt;&lt;/i&gt;'],
  ['<img src=x onerror=a()><script>', false, '&lt;img src=x onerror=a()&gt;&lt;script&gt;'],
  ['&lt;b&gt;', false, '&amp;lt;b&amp;gt;'],
  ['一\n<BR/>\n二\r\n\r\n\r\n三\n<ul>\n<li>四</li>\n</ul>', false, '一<br />二\n\n三<ul><li>四</li></ul>'],
  ['<b><i>斜</b></i></b/>', false, '<b><i>斜</b></i>&lt;/b/&gt;'],
  ['看<str', true, '看'],
  ['看<str', false, '看&lt;str'],
  ['1 < 2', true, '1 &lt; 2'],
])('the reply %j is cleaned (typing: %s)', (text, typing, html) => {
  expect(cleanPetReplyHtml(text, { typing })).toBe(html)
})

// The marked main element wins over the rest of the body. Repeated lines are dropped only when
// they are neighbours, so the last '甲' stays. Line breaks count towards the limit: '一二', a break
// and '三四' make 5, and '五六' no longer fits.
test.each([
  ['<p>外</p><main data-pet-screen><p>一 <b>二</b></p>三</main>', 99, '一 二\n三'],
  [
    '<p hidden>a</p><p style="display:none">b</p><p aria-hidden="true">c</p><p data-pet-skip>d</p><textarea>e</textarea><svg><text>f</text></svg>',
    99,
    '',
  ],
  ['<img alt=" 圆  锥 "><img>', 99, '[图片:圆 锥]\n[图片]'],
  ['<p>甲</p><p>甲</p><p>乙</p><p>甲</p>', 99, '甲\n乙\n甲'],
  ['<p>一二</p><p>三四</p><p>五六</p>', 5, '一二\n三四'],
  ['<p>一二三四五六</p>', 4, '一二三四'],
])('the screen %s is read within %d', (html, limit, text) => {
  document.body.innerHTML = html
  expect(readScreenText(limit)).toBe(text)
})

test('a message carries the screen only when there is something on it', () => {
  expect(petChatScreenPayload()).toBeUndefined()
  document.body.textContent = '计划'
  expect(petChatScreenPayload()).toEqual({ scene: 'other', screenText: '计划' })
})

test('a question is told by its stem, and one that only shows up is no change', () => {
  // Without options the hashed text is still 'abc' followed by the separator, so the expected key
  // changes if the separator does.
  expect(questionStemKey({ scene: 'practice', stem: 'abc' })).toBe('s:6933dabe')
  const at = (question: string) => ({ route: '/session', scene: 'practice', question }) as const
  expect([hasMovedOn(at(''), at('q:1')), hasMovedOn(at('q:1'), at('q:2'))]).toEqual([false, true])
})

// The first time lies 30 seconds after now and still reads as just now. Days are counted by the
// calendar: 4 March at midnight is nearly seven full days back but reads as 6, and from the
// seventh day on the date is given.
test.each([
  ['03-10T23:59:30', '刚刚'],
  ['03-10T23:00:00', '59 分钟前'],
  ['03-10T00:01:00', '今天 00:01'],
  ['03-09T23:59:00', '昨天 23:59'],
  ['03-04T00:00:00', '6 天前'],
  ['03-03T01:00:00', '3 月 3 日'],
  ['never', ''],
])('%s reads %j', (time, label) => {
  expect(formatRelativeTime(`2026-${time}+08:00`, Date.parse('2026-03-10T23:59:00+08:00'))).toBe(label)
})
