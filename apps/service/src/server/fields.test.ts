import { expect, test } from 'vitest'
import { serviceForTests } from './testing.ts'

const as = await serviceForTests()

test('what may be null is let through', async () => {
  await as.operator.put('/textbook-sync/s-xiaohe', { subject: '数学', progress: null })
})

test.each([
  ['a number as text', 'POST', '/admin/feedback/f-1/reward', { amount: '5' }, 'amount'],
  ['a list as text', 'POST', '/auth/login', { account: ['x'], password: 'x' }, 'account'],
  ['a text in a list', 'POST', '/admin/currency/gift', { itemId: 'x', studentIds: 's-xiaohe', qty: 1 }, 'studentIds'],
  ['a text that is missing', 'POST', '/admin/ai-toolbox/tts', {}, 'text'],
  ['an answer to no question', 'POST', '/attempts', { answer: 'x' }, 'questionId'],
  ['no day of the calendar', 'POST', '/students/s-xiaohe/plans/regenerate', { date: '2026-13-01' }, 'date'],
  ['null', 'PUT', '/students/s-xiaohe', { stage: null }, 'stage'],
  ['a number inside', 'PUT', '/credits/image-pricing', { pricing: { low: '1' } }, 'low'],
  ['more than any number', 'POST', '/credits/recharge/admin', '{"amount":1e999}', 'amount'],
  ['a number that every page would show', 'PUT', '/admin/announcement', { html: 7 }, 'html'],
  ['a record as text', 'PUT', '/students/s-xiaohe', { province: {} }, 'province'],
  ['a record that has no text', 'POST', '/students/s-xiaohe/collocations/scan', { text: { toString: 1 } }, 'text'],
  ['what is nested too deep', 'POST', '/attempts', '['.repeat(6000) + ']'.repeat(6000), '嵌套'],
  ['no record at all', 'POST', '/auth/login', '[]', '内容'],
])('%s is refused, and the field named', async (_, method, path, body, field) => {
  const answer = await fetch(as.service.pupils + path, {
    method,
    headers: { 'content-type': 'application/json', 'x-admin-token': 'test-token' },
    body: typeof body === 'string' ? body : JSON.stringify(body),
  })
  expect([answer.status, (await answer.json()).message]).toEqual([400, expect.stringContaining(field)])
})
