import { expect, test } from 'vitest'
import { masteryOf } from '#model/practice/mastery.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'
import { recordAttempt } from './answering.ts'

const { service } = await serviceForTests()

test.each([
  ['s-xiaomiao', 'right nine times in ten without reasons hardly sinks', 10, 45, 50],
  ['s-dahe', 'wrong every other time sinks', 2, 0, 10],
])('%s, who is %s', (studentId, _, mistakeEvery, least, most) => {
  const masteryAfter = service.inWorld(() => {
    const attempts = Array.from({ length: 60 }, (_, day) => {
      const answer = (day + 1) % mistakeEvery ? '4条' : '3条'
      return recordAttempt({ studentId, questionId: 'q-explain-boats', answer }, timeAgo(60 - day))
    })
    return masteryOf(studentId, attempts[0].reqId)!.score
  })
  expect(masteryAfter).toBeGreaterThanOrEqual(least)
  expect(masteryAfter).toBeLessThanOrEqual(most)
})
