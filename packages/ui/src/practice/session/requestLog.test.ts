import { expect, test } from 'vitest'
import type { ApiTrafficRecord } from '#service/trafficLog.ts'
import { practiceTraffic, questionIdOf, readableText, requestLines, responseLines } from './requestLog.ts'

let seq = 0
const record = (kind: ApiTrafficRecord['kind'], path: string, body?: string): ApiTrafficRecord => ({
  kind,
  path,
  body,
  method: 'GET',
  seq: ++seq,
  at: '18:30:00',
})

test.each([
  ['{}', '{}'],
  ['[]', '[]'],
  ['<p>甲 &amp; 乙</p>', '甲 & 乙'],
  ['<tr><td>一</td><td>二</td></tr>\n\n  <br>三', '一 | 二 |\n三'],
  ['3 < 5, &amp;lt; 6', '3 < 5, &lt; 6'],
  ['[1,"<b>x</b>",{"a":1,"b":[true]}]', '- 1\n- <b>x</b>\n- a: 1\n  b:\n    - true'],
  ['{"text":"<p>题</p>","n":null,"list":[],"in":{"k":"v"}}', 'text: 题\nn: null\nlist:\n  []\nin:\n  k: v'],
  ['{broken', '{broken'],
])('%s reads as an outline or as plain text', (text, expected) => {
  expect(readableText(text)).toBe(expected)
})

test('requests are told in words, with the prompt that the next answer made known', () => {
  const ask = record('request', '/students/s/practice/next?knowledgeNodeId=n&masteryScore=62')
  const answer = record('response', '/students/s/practice/next?knowledgeNodeId=n', '{"_id":"q1"}')
  const send = record(
    'request',
    '/attempts',
    JSON.stringify({ answer: 'B', reasoning: 'x'.repeat(90), mode: 'formal' }),
  )
  const { requests, responses } = practiceTraffic([record('request', '/tips'), ask, answer, send])
  expect(responses.map(questionIdOf)).toEqual(['q1'])
  expect(requestLines(requests, responses, { [answer.seq]: '出一道题' }, '最值').map(({ text }) => text)).toEqual([
    '请求 AI 出题(自动)\n考点: 最值\n掌握度: 62/100\n── 实际发送给 AI 的 prompt ──\n出一道题',
    `提交作答,请求 AI 分析(自动)\n答案: B\n思路: ${'x'.repeat(80)}\n模式: formal`,
  ])
  expect(responseLines(responses)).toMatchObject([{ tag: 'AI 出题', text: '_id: q1' }])
})
