import { expect, test } from 'vitest'
import { CLASSICAL_WORDS, USAGE_COUNT, WORD_COUNT } from './catalogue.ts'
import { filterWords } from './filters.ts'
import { buildUsageQuestion, glossesOverlap, usageSourceLabel } from './question.ts'
import { GRADE_OF_TEXT } from './words/texts.ts'

// Worked out by a separate program. The last one draws from the whole catalogue and moves when that grows.
test.each([
  ['jue', 0, ['消失', '极高的', '与世隔开的', '极，非常'], 0],
  [' jue ', '3', ['消失', '阻断', '极高的', '极，非常'], 3],
  ['dao', 2, ['正确的方法', '说', '路', '仁政'], 0],
  ['zhi-of', 1, ['用在主谓之间，不译', '到，往', '饭', '的'], 1],
])('the options of %s, usage %s, stand in their fixed order', (id, usage, options, answerIndex) => {
  const question = buildUsageQuestion(id, usage)
  expect(question?.options.map(({ text }) => text)).toEqual(options)
  expect(question?.answerIndex).toBe(answerIndex)
})

test('what the catalogue lacks gives no question', () => {
  expect([buildUsageQuestion('nothing', 0), buildUsageQuestion('jue', 9)]).toEqual([null, null])
})

test('every usage marks its word in a known text and gives four options that differ', () => {
  expect(WORD_COUNT).toBeGreaterThanOrEqual(180)
  expect(USAGE_COUNT).toBeGreaterThanOrEqual(600)
  expect(new Set(CLASSICAL_WORDS.map(({ id }) => id)).size).toBe(WORD_COUNT)
  const faulty = CLASSICAL_WORDS.flatMap(({ id, word, usages }) =>
    usages.filter(({ i, sentence, at, title }) => {
      const { options } = buildUsageQuestion(id, i)!
      const clash = options.some((one) =>
        options.some((other) => one !== other && glossesOverlap(one.text, other.text)),
      )
      return at < 0 || !sentence.startsWith(word, at) || !GRADE_OF_TEXT.has(title) || options.length !== 4 || clash
    }),
  )
  expect(faulty).toEqual([])
})

test.each([
  ['到，往', '（到 往）', true],
  ['逃跑', '跑', true],
  ['跑', '，', true],
  ['跑', '走', false],
])('%s and %s overlap: %s', (one, other, overlap) => expect(glossesOverlap(one, other)).toBe(overlap))

test.each([
  [' 狼 ', '《狼》七年级'],
  ['《狼》', '《狼》七年级'],
  ['', '七年级'],
])('the source of %s', (title, label) => expect(usageSourceLabel({ title, grade: '七年级' })).toBe(label))

test('the search finds a source and an id, and the stages leave out the words of none', () => {
  const found = (query: string, stage: 'all' | '初中' = 'all') =>
    filterWords({ query, stage, status: 'all' }, {}, '2025-03-01').map(({ word }) => word)
  expect(found('核\u3000舟记')).toEqual(expect.arrayContaining(['奇', '简', '左']))
  expect(found('核舟记', '初中')).not.toContain('左')
  expect(found('QIZI')).toEqual(['妻子'])
})

test('a word that means the same in two sentences is never offered its other gloss as a wrong choice', () => {
  const wrong = [0, 1].flatMap((usage) =>
    buildUsageQuestion('bi-mean', usage)!.options.filter(({ correct }) => !correct),
  )
  expect(wrong.filter(({ text }) => text.includes('短浅'))).toEqual([])
})
