import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer } = await serviceForTests()

test('right answers bring the first skill even if none of them is perfect', async () => {
  const verdicts: AttemptResult[] = []
  for (let answers = 0; answers < 10; answers++) {
    const given = { studentId: 's-xiaomiao', questionId: 'q-math-books', answer: '12', reasoning: '科普书看作 1 份' }
    verdicts.push(await newcomer.post<AttemptResult>('/attempts', given))
  }
  expect(verdicts.some(({ isPerfect }) => isPerfect)).toBe(false)
  expect(verdicts.flatMap(({ skillEvents }) => skillEvents?.gained ?? [])).toHaveLength(1)
})
