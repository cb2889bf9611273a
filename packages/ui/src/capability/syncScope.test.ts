import { expect, test } from 'vitest'
import { isWordScopeKey, syncScopeKey, volumeKey } from './syncScope.ts'

test('a key tells scopes apart by all of their fields, and words by their letters only', () => {
  expect(syncScopeKey(null)).toBe('')
  expect(syncScopeKey({ scopeType: 'subject' })).toBe('subject||||||||')
  expect(syncScopeKey({ scopeType: 'grade', grade: 7 })).toBe('grade||||||||7')
  expect(syncScopeKey({ scopeType: 'req', word: ' Apple ' })).toBe(syncScopeKey({ scopeType: 'req', word: 'apple' }))
  expect(syncScopeKey({ scopeType: 'req', reqId: 'A' })).not.toBe(syncScopeKey({ scopeType: 'req', reqId: 'a' }))
})

test.each([
  ['w|apple', true],
  ['w|  apple', true],
  ['w|  ', false],
  ['2022|junior', false],
  [undefined, false],
])('%s names a word: %s', (key, expected) => {
  expect(isWordScopeKey(key)).toBe(expected)
})

test('a volume is known by its edition too, where it has one', () => {
  expect([volumeKey({ version: 'pep', volumeId: '8a' }), volumeKey({ version: '', volumeId: '8a' })]).toEqual([
    'pep:8a',
    '8a',
  ])
})
