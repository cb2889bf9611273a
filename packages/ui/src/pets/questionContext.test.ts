import { expect, test, vi } from 'vitest'
import {
  getPetQuestionContext,
  getPetQuestionId,
  setPetQuestionContext,
  subscribePetQuestionContext,
} from './questionContext.ts'

test('the pet learns of another question in plain words, and of nothing that stayed the same', () => {
  const heard = vi.fn()
  const stop = subscribePetQuestionContext(heard)
  const question = {
    scene: 'practice',
    subject: '数'.repeat(25),
    difficulty: 0,
    topic: '',
    stem: '<p>若 a&nbsp;&lt; b</p><p>求<b>最值</b></p>',
    options: ['<i> </i>', '<b>1</b>'],
    phase: 'answering',
  } as const
  setPetQuestionContext(question, ' q1 ')
  expect(getPetQuestionContext()).toEqual({
    scene: 'practice',
    subject: '数'.repeat(20),
    stem: '若 a < b 求最值',
    options: ['1'],
    phase: 'answering',
  })
  setPetQuestionContext(question, 'q2')
  expect(getPetQuestionId()).toBe('q2')
  expect(heard).toHaveBeenCalledTimes(1)
  setPetQuestionContext({ ...question, scene: 'other' })
  expect(getPetQuestionContext()).toEqual({ scene: 'other' })
  setPetQuestionContext(null, 'q2')
  setPetQuestionContext(null)
  expect([getPetQuestionContext(), getPetQuestionId(), heard.mock.calls.length]).toEqual([null, null, 3])
  stop()
})
