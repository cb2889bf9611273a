import { expect, test } from 'vitest'
import type { PracticeQuestion, SimilarQuestion } from '#api/practiceApi.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { formsOf } from '#seed/questionBank.ts'
import { serviceForTests } from '#server/testing.ts'
import { correctAnswer, exactly, findQuestion, questionSupply, withdrawQuestion } from './questions.ts'
import { questionsLike } from './requirementQuestions.ts'
import { similarTo } from './similarQuestions.ts'

const { service, newcomer } = await serviceForTests()
const similarOf = (id: string) => service.inWorld(() => similarTo('s-xiaomiao', findQuestion(id)))
const idsOf = (id: string) => similarOf(id).map(({ similar }) => similar._id)

test('what is about the same comes first, and what has little in common not at all', () => {
  const similar = similarOf('q-times-boxes')
  const isSame = similar.map(({ similar: { topic } }) => topic === '多位数乘法')
  expect(isSame[0]).toBe(true)
  expect(similar.map(({ similarity }) => similarity > 0.6)).toEqual(isSame)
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

test('what was shown with its answer is asked no more that day, even if it was made ahead', async () => {
  const at = '/students/s-xiaomiao/practice'
  const knowledgeNodeId = 'node-math-isosceles'
  const next = () => newcomer.get<PracticeQuestion>(`${at}/next?knowledgeNodeId=${knowledgeNodeId}`)
  const nameOf = ({ _id }: { _id: string }) => service.inWorld(() => exactly(findQuestion(_id)))
  const { _id } = await next()
  await newcomer.post(`${at}/prefetch`, { knowledgeNodeId })
  const shown = (await newcomer.get<SimilarQuestion[]>(`${at}/${_id}/similar`)).map(nameOf)
  expect(shown.length).toBeGreaterThan(2)
  for (let turn = 0; turn < 5; turn++) expect(shown).not.toContain(nameOf(await next()))
})

test('of a list whose rows were all seen comes another one than that just answered', () => {
  const studentId = 's-xiaomiao'
  service.inWorld(() => {
    const sample = questionsLike({ reqId: requirementsOf('语文').find(({ name }) => name === '词语与标点')!.id }).find(
      (each) => formsOf(each).length > 2,
    )!
    const rows = formsOf(sample)
    for (const row of rows) questionSupply(studentId).keepDrawing(row)
    for (const row of rows) {
      questionSupply(studentId).keepDrawing(row)
      expect(similarTo(studentId, row).map(({ similar }) => exactly(similar))).not.toContain(exactly(row))
    }
  })
})
