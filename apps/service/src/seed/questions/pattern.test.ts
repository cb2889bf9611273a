import { expect, test } from 'vitest'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { ownRequirementOf } from '#model/practice/requirementQuestions.ts'
import { sampleOf } from '../questionBank.ts'
import { asServed } from './bank.ts'
import { amountOf, fraction, inBankWriting, money, worthOf } from './figures.ts'
import { asked, PATTERNS, type Pattern } from './pattern.ts'
import { SHARED } from './shared.ts'

const isShared = ({ id }: Pattern) => id.startsWith(SHARED)

test('every pattern belongs to a requirement of its stage', () => {
  expect(PATTERNS.filter((pattern) => !ownRequirementOf(pattern)).map(({ id }) => id)).toEqual([])
})

test('what science shares with other subjects has the causes of science', () => {
  const causes = PATTERNS.filter(isShared).flatMap((pattern) => sampleOf(pattern).slips!.map(([, cause]) => cause))
  expect(causes.length).toBeGreaterThan(100)
  expect(causes.filter((cause) => !ERROR_CAUSES.科学.includes(cause))).toEqual([])
})

test('options are given and shuffled as texts, and told apart by their letters', () => {
  const ask = () => ({
    content: 'I ____ home.',
    keys: [],
    options: ['went', 'goed', 'go'],
    answer: 'went',
    analysis: '',
    slips: [['goed'], ['go']],
  })
  const { options = [], answer, slips = [] } = asked({ id: 'past', ask } as unknown as Pattern, [])
  const textOf = (letter: string) => options['ABC'.indexOf(letter)]
  expect([answer, ...slips.map(([letter]) => letter)].map(textOf)).toEqual(['went', 'goed', 'go'])
})

test('a key that an option repeats is told by its whole clause', () => {
  const keysOf = (content: string, ...options: string[]) =>
    asServed({
      _id: 'q-ball',
      subject: '语文',
      type: 'choice',
      topic: '记叙文写作',
      content,
      options,
      answer: 'A',
      analysis: '',
      keys: [['舍不得', '舍不得的时候，手会怎样？']],
    }).keyPoints.map(({ text }) => text)
  const story = '“弟弟舍不得那只旧足球。”哪一句用动作写出了他的心情？'
  expect(keysOf(story, '他又把球拿了出来。', '他真的非常舍不得。')).toEqual(['弟弟舍不得那只旧足球'])
  expect(keysOf(story, '他又把球拿了出来。', '球是三年前买的。')).toEqual(['舍不得'])
  expect(keysOf('“舍不得”和“舍得”差在哪里？', '舍不得')).toEqual(['“舍不得”和“舍得”差在哪里'])
})

test('terms are written as in the bank', () => {
  expect(inBankWriting(['y = 1x + -3', '(-2, 5)', 'x² + 21x', 0.1 + 0.2, '- 易错'])).toEqual([
    'y = x − 3',
    '(−2, 5)',
    'x² + 21x',
    '0.3',
    '- 易错',
  ])
  expect([fraction(4, 6), fraction(3, -6), fraction(6, 3)]).toEqual(['2/3', '-1/2', '2'])
  expect([money(35), money(40), money(5)]).toEqual(['3 元 5 角', '4 元', '5 角'])
})

test.each([
  ['5/6', {}, 5 / 6],
  ['y = −2x² + 3(x − 1)', { x: 3 }, -12],
  ['2 + 3 × 4 cm', {}, 14],
  ['√16 − (−1)²', {}, 3],
  ['7……3', {}, 7],
])('"%s" with %o is worth %d', (term, letters, worth) => {
  expect(worthOf(term, letters)).toBeCloseTo(worth)
})

test.each([
  ['1 小时 20 分钟', '分钟', 80],
  ['3 元 5 角', '角', 35],
  ['3 米 5 分米', '米', 3.5],
])('%s in %s are %d', (text, unit, amount) => {
  expect(amountOf(text, unit)).toBeCloseTo(amount)
})
