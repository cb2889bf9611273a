import { expect, test } from 'vitest'
import { chineseGlossOf, spellingChangeNote } from './rootTree.ts'

test.each([
  ['making', 'make ing', '去 e', 0],
  ['running', 'run ing', '双写', 0],
  ['happiness', 'happy ness', 'y→i', 0],
  ['boxes', 'box s', '补 e', 0],
  ['unhappily', 'un happy ly', 'y→i', 1],
  ['import', 'Im port', null, -1],
  ['port', 'x', null, -1],
])('%s from %s', (word, parts, note, at) => {
  const segments = parts.split(' ').map((text) => ({ text }))
  expect(spellingChangeNote(segments, word)).toEqual({ note, at, ok: true })
})

test.each([
  ['caught', 'catch ed'],
  ["o'clock", "o' clocks"],
])('%s isn’t explained by %s', (word, parts) => {
  const segments = parts.split(' ').map((text) => ({ text }))
  expect(spellingChangeNote(segments, word).ok).toBe(false)
})

test('the Chinese part of a meaning', () => {
  expect(chineseGlossOf('to carry 拿、搬运；拿 (carry)')).toBe('拿，搬运')
  expect(chineseGlossOf(' to carry ')).toBe('to carry')
  expect(chineseGlossOf('')).toBeNull()
})
