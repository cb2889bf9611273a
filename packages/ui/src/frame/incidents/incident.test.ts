import fc from 'fast-check'
import { expect, test } from 'vitest'
import { buildIncidentReport, type IncidentInput, incidentFingerprint } from './incident.ts'

const failure = (message: string, more: Partial<IncidentInput> = {}): IncidentInput => ({
  source: 'error',
  message,
  route: '#/practice',
  ...more,
})

test('a fault keeps its fingerprint whatever ids and numbers it names', () => {
  expect(incidentFingerprint(failure('Item 42 not found'))).toBe('219187515d62')
  const print = (message: string) => incidentFingerprint(failure(message))
  expect(print('Item 7  not\nfound ')).toBe('219187515d62')
  expect(print('no 0B54D7A4-52cc-4f0e-9d07-2f63e2b1a001')).toBe(print('no 11111111-2222-3333-4444-555555555555'))
  expect(print('no 65f0c2aa19be0c33')).toBe(print('no aaaaaaaaaaaaaaaaaaaaaaaa'))
  expect(print('no x_65f0c2aa19be0c33')).not.toBe(print('no x_aaaaaaaaaaaaaaaa'))
  expect(incidentFingerprint(failure('Item 42 not found', { source: 'promise' }))).not.toBe('219187515d62')
})

test('a report names the fault, where it happened and what led to it', () => {
  const stack = 'Error: boom\n    at judge (judge.js:3:7)\n    at submit (session.js:9:1)'
  const report = buildIncidentReport(failure('boom', { stack, extra: { thread: 'main', at: 5 } }), 'f1', ['a', 'b'])
  expect(report.split('\n').slice(2)).toEqual([
    '错误 boom',
    '位置 #/practice / at judge (judge.js:3:7)',
    '堆栈 Error: boom at judge (judge.js:3:7) at submit (session.js:9:1)',
    '补充 thread=main at=5',
    '崩前 a ／ b',
  ])
})

test('no report outgrows what the backend takes, and a long message leaves room for the rest', () => {
  const text = fc.string({ maxLength: 1500 })
  fc.assert(
    fc.property(text, text, text, fc.array(text, { maxLength: 20 }), (message, stack, route, trail) => {
      const report = buildIncidentReport(failure(message, { stack, route, extra: { message } }), 'f'.repeat(12), trail)
      expect(report.length).toBeLessThanOrEqual(1000)
    }),
  )
  const long = '长'.repeat(2000)
  const report = buildIncidentReport(failure(long, { stack: long }), 'f'.repeat(12), Array(20).fill(long))
  expect(report.length).toBeGreaterThan(950)
  expect(report).toContain('\n位置 #/practice')
  expect(report).toMatch(/\n堆栈 长+…$/)
})
