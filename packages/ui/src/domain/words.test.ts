import { expect, test } from 'vitest'
import {
  affixKindOfMorphemeType,
  isCoreMorpheme,
  morphemeLabel,
  normalizeAffix,
  tokenizeEnglishWords,
} from './words.ts'

test('words keep inner apostrophes and hyphens', () => {
  const text = "It’s a well-known fact, isn't it? co--op x1y"
  const tokens = tokenizeEnglishWords(text)
  expect(tokens.map((token) => token.word)).toEqual([
    'It’s',
    'a',
    'well-known',
    'fact',
    "isn't",
    'it',
    'co',
    'op',
    'x',
    'y',
  ])
  expect(tokens.every(({ word, start, end }) => text.slice(start, end) === word)).toBe(true)
  expect(tokenizeEnglishWords(null)).toEqual([])
})

test('morphemes', () => {
  expect(['-Tion', '–tion', 're\u00ad-', null].map(normalizeAffix)).toEqual(['tion', 'tion', 're', ''])
  expect(['free', 'prefix', 'bound'].map(affixKindOfMorphemeType)).toEqual(['root', 'prefix', null])
  expect(isCoreMorpheme({ morpheme: 'x', type: 'root', inJuniorSyllabus: true, frequencyLevel: 3 })).toBe(true)
  expect(isCoreMorpheme({ morpheme: 'x', type: 'root', frequencyLevel: 9 })).toBe(false)
  expect(morphemeLabel({ morpheme: 'scrib', type: 'root', meanings: ['写', '书写', '笔', '记'] })).toBe(
    'scrib(词根 · 写、书写、笔)',
  )
  expect(morphemeLabel({ morpheme: 'un', type: 'strange', meanings: [] })).toBe('un(strange)')
})
