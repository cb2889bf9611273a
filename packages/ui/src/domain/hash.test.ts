import { expect, test } from 'vitest'
import { fnv1a } from './hash.ts'

test('the hash is FNV-1a over whole code units', () => {
  expect(['', 'a', 'foobar'].map(fnv1a)).toEqual([0x811c9dc5, 0xe40c292c, 0xbf9cf968])
  expect(fnv1a('\u4e61')).not.toBe(fnv1a('a'))
})
