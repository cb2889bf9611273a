import { expect, test } from 'vitest'
import { moveToStep, questionSteps, startOfSteps, stepKeys } from './steps.ts'

const empty = { answer: '', reasoning: '', verification: '' }
const fill = { _id: 'q', content: '', subject: '数学', type: 'fill' }

test('steps of a question', () => {
  expect(stepKeys(fill)).toEqual(['review', 'reasoning', 'answer', 'verification'])
  expect(stepKeys({ ...fill, type: 'choice', passageId: 'p' })).toEqual(['reasoning', 'answer'])
  expect(startOfSteps({ ...fill, passageId: 'p' }).active).toBe('reasoning')
})

test('what is jumped over is missed until it is done or visited', () => {
  const missed = (value: typeof empty, progress: ReturnType<typeof startOfSteps>) =>
    questionSteps(fill, value, 0, progress)
      .filter((step) => step.missed)
      .map((step) => step.key)
  const jumped = moveToStep(stepKeys(fill), startOfSteps(fill), 'answer')
  expect(missed(empty, jumped)).toEqual(['review', 'reasoning'])
  expect(missed({ ...empty, reasoning: '设 x' }, jumped)).toEqual(['review'])
  expect(missed(empty, jumped)).toEqual(['review', 'reasoning'])
  const back = moveToStep(stepKeys(fill), jumped, 'review')
  expect(back.active).toBe('review')
  expect(missed(empty, back)).toEqual(['reasoning'])
})
