import { expect, test } from 'vitest'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { FIRST_QUESTIONS, QUESTIONS } from '#seed/questionBank.ts'
import { judgeAnswer, judgeReasoning } from './judge.ts'
import { requirementsOf } from './syllabus.ts'

const ALL = [...QUESTIONS, ...FIRST_QUESTIONS]
const question = (id: string) => QUESTIONS.find(({ _id }) => _id === id)!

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

test('the questions for the first school years belong to requirements of the primary school', () => {
  for (const { _id, subject, topic } of FIRST_QUESTIONS) {
    expect(requirementsOf(subject).find(({ name }) => name === topic)?.stage, _id).toMatch(/^(第一学段|小学)$/)
  }
})

test.each([
  ['q-math-extremum', 'A', 0],
  ['q-math-books', ' １２ ', 1],
  ['q-math-books', '1', 0],
  ['q-math-factor', 'x (x - 2)(x + 2)', 1],
  ['q-math-isosceles', '∠B 是 36 度，因为两底角相等', 1],
  ['q-math-isosceles', '136°', 0],
  ['q-science-seeds', '只改变有没有光', 0.5],
  ['q-math-absolute', '|−5|→5|−|3|→8', 0.25],
])('%s answered with "%s" gets %d', (id, answer, score) => {
  expect(judgeAnswer(question(id), answer).score).toBe(score)
})

test('reasoning counts by what it touches', () => {
  const books = question('q-math-books')
  expect(judgeReasoning(books, ' ').level).toBe('blank')
  expect(judgeReasoning(books, '不会').level).toBe('error')
  expect(judgeReasoning(books, '把科普书看作 1 份，故事书就是 9 份，一共 10 份').level).toBe('clear')
})
