import { expect, test } from 'vitest'
import { serviceForTests } from '#server/testing.ts'
import { correctAnswer, findQuestion, withdrawQuestion } from './questions.ts'
import { similarTo } from './similarQuestions.ts'

const { service } = await serviceForTests()
const similarOf = (id: string) => service.inWorld(() => similarTo('s-xiaomiao', findQuestion(id)))
const idsOf = (id: string) => similarOf(id).map(({ similar }) => similar._id)

test('what is about the same comes first, and what has little in common not at all', () => {
  const [first, ...others] = similarOf('q-times-boxes')
  expect(first.similar._id).toBe('q-times-pages')
  expect(first.similarity).toBeGreaterThan(0.6)
  for (const { similarity } of others) expect(similarity).toBeLessThan(0.6)
  expect(idsOf('q-calendar-leap')).not.toContain('q-weight-elephant')
})

test('a question made for a leaf of the English tree has those of its knowledge point', () => {
  const similar = service.inWorld(() =>
    similarTo('s-xiaomiao', { ...findQuestion('q-english-borrow'), _id: 'leaf', topic: '借与还' }),
  )
  expect(similar).toEqual(similarOf('q-english-borrow'))
  expect(similar.length).toBeGreaterThan(0)
})

test('withdrawn questions are left out, and corrected answers are given', () => {
  service.inWorld(() => {
    withdrawQuestion(findQuestion('q-first-sum-2'))
    correctAnswer(findQuestion('q-first-minus'), '八')
  })
  const similar = similarOf('q-first-sum').map((each) => each.similar)
  expect(similar.map(({ _id }) => _id)).not.toContain('q-first-sum-2')
  expect(similar.find(({ _id }) => _id === 'q-first-minus')?.answer).toBe('八')
})
