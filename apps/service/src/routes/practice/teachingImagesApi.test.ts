import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import { imagePricing } from '#model/family/billing.ts'
import { allCreditLines } from '#model/family/credits.ts'
import { findQuestion, questionSupply } from '#model/practice/questions.ts'
import { serviceForTests } from '#server/testing.ts'

const { pupil, parent, service } = await serviceForTests()
const studentId = 's-xiaohe'
const NEEDS_FIGURE = 'q-math-cubes'

test('a family that switched pictures on gets them with question and analysis, and pays for each once', async () => {
  const ask = () => service.inWorld(() => questionSupply(studentId).serve(findQuestion(NEEDS_FIGURE)))
  const answerIt = () => pupil.post<AttemptResult>('/attempts', { studentId, questionId: NEEDS_FIGURE, answer: '8' })
  const paid = () =>
    service.inWorld(() => allCreditLines().flatMap(({ scene, amount }) => (scene === 'image_generate' ? amount : [])))
  expect(ask().figureImageId).toBeUndefined()
  expect((await answerIt()).teachingImageId).toBeUndefined()

  const { model = '' } = await parent.put<{ model?: string }>('/settings/teaching-image', { enabled: true })
  service.inWorld(() => Object.assign(imagePricing(), { [model]: 0.7 }))
  expect(ask().figureImageId).toBe(ask().figureImageId)
  expect(ask().figureImageId).toBeTruthy()
  expect(paid()).toEqual([-0.7])

  await parent.put('/settings/teaching-image', { model: 'deepseek-v4-flash', depth: 'low' })
  const { teachingImageId, creditCost = 0 } = await answerIt()
  expect(teachingImageId).toBeTruthy()
  expect(paid()).toEqual([-0.7, expect.any(Number)])
  ask()
  expect(creditCost).toBeCloseTo(((await answerIt()).creditCost ?? 0) - paid()[1], 2)
})
