import { expect, test } from 'vitest'
import { classicsChapterRoute, findClassicsBook, normalizeClassicsMode, normalizeLookupWord } from './books.ts'
import { nextTheoremStep, sortTheoremsByLevel, theoremReviewStep } from './theorems.ts'
import { clampCandyMatureValue, findTrainingItem, trainingRoute, VISIBLE_TRAINING_ITEMS } from './trainings.ts'

test('a hidden training keeps its route', () => {
  expect(trainingRoute(' english-tree-en ')).toBe('/training/english-tree')
  expect(VISIBLE_TRAINING_ITEMS).toHaveLength(11)
  expect(VISIBLE_TRAINING_ITEMS).not.toContain(findTrainingItem('english-tree-en'))
  expect([trainingRoute('nothing'), trainingRoute(undefined)]).toEqual(['/training', '/training'])
  expect(trainingRoute('reading-classic')).toBe('/reading?subject=%E8%AF%AD%E6%96%87&genre=%E6%96%87%E8%A8%80%E6%96%87')
})

test('the candy maturity value stays usable', () => {
  expect(['250.9', 5, 0, '', 'x', null, 1e9].map((value) => clampCandyMatureValue(value))).toEqual([
    250, 10, 500, 500, 500, 500, 100_000,
  ])
})

test('books and their reader', () => {
  expect(findClassicsBook(' oz-3-ozma ')).toMatchObject({ volume: 3, chapters: 21 })
  expect([findClassicsBook(''), findClassicsBook(3)]).toEqual([null, null])
  expect(classicsChapterRoute('a b', 2)).toBe('/training/classics/a%20b/2')
  expect([' original ', 'audio', null].map(normalizeClassicsMode)).toEqual(['original', 'translate', 'translate'])
})

test.each([
  [" Don't ", "don't"],
  ['Well-Known', 'well-known'],
  ['well--known', ''],
  ['mp3', ''],
  ['two words', ''],
  ['a'.repeat(40), 'a'.repeat(40)],
  ['a'.repeat(41), ''],
])('looking up %j', (text, word) => {
  expect(normalizeLookupWord(text)).toBe(word)
})

test('theorem steps and reviews climb their ladders', () => {
  expect(nextTheoremStep('B', ['statement', 'recognize'])).toMatchObject({ step: { key: 'triggers' }, index: 1 })
  expect(nextTheoremStep('D', [])).toMatchObject({ step: { key: 'note' }, index: 0 })
  expect(nextTheoremStep('C', ['note'])).toBeNull()
  const reviews = [0, 2.7, 5, 6, 9, -2, Number.NaN].map((rung) => Object.values(theoremReviewStep(rung)))
  expect(reviews).toEqual([
    [1, 1],
    [3, 7],
    [6, 60],
    [6, null],
    [6, null],
    [1, 1],
    [1, 1],
  ])
  const theorems = ['C', 'A', 'B', 'A'].map((level, index) => ({ level, index }))
  expect(sortTheoremsByLevel({ theorems }).map((theorem) => theorem.index)).toEqual([1, 3, 2, 0])
})
