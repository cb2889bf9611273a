import { expect, test } from 'vitest'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { GIVEN_ANSWERS } from './judge.answers.fixture.ts'
import { coverageOf, judgeAnswer, judgeReasoning } from './judge.ts'
import { ownRequirementOf } from './requirementQuestions.ts'

const ALL = [...QUESTIONS, ...TOPIC_QUESTIONS]
const question = (id: string) => ALL.find(({ _id }) => _id === id)!

test('the standard answer of every question is judged right, and an empty one wrong', () => {
  for (const each of ALL) {
    expect(judgeAnswer(each, each.answer).score, each._id).toBe(1)
    expect(judgeAnswer(each, '').score, each._id).toBe(0)
  }
})

test("each question's usual mistake is judged a mistake, for a cause of its subject", () => {
  for (const each of ALL) {
    const [answer = '', cause] = each.slip ?? []
    expect(judgeAnswer(each, answer).score, each._id).toBeLessThan(1)
    expect(entryOf(ERROR_CAUSES, each.subject), each._id).toContain(cause)
  }
})

test('the key information of every question stands in its stem', () => {
  const astray = ALL.filter(({ content, keyPoints }) => keyPoints.some(({ text }) => !content.includes(text)))
  expect(astray.map(({ _id }) => _id)).toEqual([])
})

test('questions that name a requirement belong to one of their stage', () => {
  const astray = TOPIC_QUESTIONS.filter((question) => !ownRequirementOf(question))
  expect(astray.map(({ _id }) => _id)).toEqual([])
})

test('answers that are filled in or written out are judged as a teacher would', () => {
  const verdictOf = (id: string, answer: string) => {
    const { score } = judgeAnswer(question(id), answer)
    return score === null ? 'unsure' : score === 1 ? 'right' : score ? 'partly' : 'wrong'
  }
  const astray = Object.entries(GIVEN_ANSWERS).flatMap(([id, given]) =>
    Object.entries(given).flatMap(([expected, answers]: [string, string[]]) =>
      answers.flatMap((answer) => {
        const verdict = verdictOf(id, answer)
        return verdict === expected ? [] : [`${id}: "${answer}" is ${expected}, judged ${verdict}`]
      }),
    ),
  )
  expect(astray).toEqual([])
})

test.each([
  ['q-math-extremum', 'A', 0],
  ['q-math-absolute', '|−5|→5|−|3|→8', 0.25],
])('%s answered with "%s" gets %d', (id, answer, score) => {
  expect(judgeAnswer(question(id), answer).score).toBe(score)
})

test('reasoning counts by what it touches', () => {
  const books = question('q-math-books')
  expect(judgeReasoning(books, ' ').level).toBe('blank')
  expect(judgeReasoning(books, '不会').level).toBe('error')
  expect([false, true].map((isWrong) => judgeReasoning(books, '我觉得应该先把它们加起来', isWrong).level)).toEqual([
    'partial',
    'error',
  ])
  const teens = question('q-first-teens')
  expect(['1个十是10，再加4个一就是14', '就是14'].map((text) => judgeReasoning(teens, text).level)).toEqual([
    'clear',
    'error',
  ])
  for (const guess of ['我是随便猜的一个答案', '哈哈哈哈哈哈哈哈哈哈'])
    expect(judgeReasoning(books, guess).level).toBe('error')
  expect(judgeReasoning(books, '把科普书看作 1 份，故事书就是 9 份，一共 10 份').level).toBe('clear')
})

test.each([
  ['二次项系数是负数，开口向下，配方后对称轴是 x=3', [true, false]],
  ['我没看到对称轴不在给的范围里，所以最大值在端点上', [false, true]],
  ['我太粗心了，下次一定要认真审题，多检查几遍', [false, false]],
])('the analysis "%s" covers %j', (text, hits) => {
  const statements = question('q-math-extremum-2').keyPoints.map((point) => `${point.text}：${point.expectation}`)
  expect(coverageOf(statements, text).map(({ hit }) => hit)).toEqual(hits)
})
