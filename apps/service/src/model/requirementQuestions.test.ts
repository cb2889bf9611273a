/*
 * Checks which question a pupil gets for a requirement or knowledge point, and which topic the
 * answer counts for. The tests ask, record attempts and ask again within one shared service, so
 * attempts made for `PUPIL` by one test are still there for the next. The test on mistakes adds a
 * pupil of its own for a blank record.
 */
import { expect, test } from 'vitest'
import { serviceForTests } from '#server/testing.ts'
import { recordAttempt } from './answering.ts'
import { timeAgo } from './days.ts'
import { addPupil } from './pupils.ts'
import { findQuestion, sameAs } from './questions.ts'
import { askAbout, askWithin, hasQuestion, questionsLike } from './requirementQuestions.ts'
import { sessions } from './sessions.ts'
import { requirementsOf } from './syllabus.ts'

const { service } = await serviceForTests()
const { inWorld } = service
const PUPIL = 's-xiaomiao'
const requirement = (subject: string, topic: string) => requirementsOf(subject).find(({ name }) => name === topic)!

test('every point of the grammar training has a question of its own', () => {
  // Collecting the names, rather than a yes or no, lets a failure show which points lack a
  // question.
  const without = requirementsOf('英语').filter((point) => !hasQuestion(point))
  expect(without.map(({ name }) => name)).toEqual([])
})

test('a requirement without a question is asked with a near one, which names its own topic and counts for that', async () => {
  const { _id, content } = await inWorld(() => askWithin(PUPIL, [requirement('数学', '东、南、西、北')]))
  // The answer itself does not matter here, only the requirement that the attempt is booked under.
  const { reqId } = inWorld(() => recordAttempt({ studentId: PUPIL, questionId: _id, answer: '0' }))
  expect(content).toMatch(/先练一道「认识人民币」/)
  expect(reqId).toBe(requirement('数学', '认识人民币').id)
})

test('a question like those of a requirement counts for its own topic, whatever its session practises', () => {
  const practised = requirement('数学', '整数加减法')
  const attempt = inWorld(() => {
    const scope = { scopeType: 'req' as const, subject: '数学', reqId: practised.id }
    sessions().push({ _id: 'sums', studentId: PUPIL, topic: practised.name, scope, startMastery: 50 })
    // `questionsLike` also returns questions of earlier requirements on the same topic, which is
    // how one on 表内乘除法 turns up for a session on 整数加减法.
    const near = questionsLike({ reqId: practised.id }).find(({ topic }) => topic === '表内乘除法')!
    return recordAttempt({ studentId: PUPIL, questionId: near._id, answer: '0', sessionId: 'sums' })
  })
  expect(attempt).toMatchObject({ topic: '表内乘除法', reqId: requirement('数学', '表内乘除法').id })
})

test.each([
  ['a requirement', () => askWithin(PUPIL, [requirement('语文', '汉语拼音')])],
  ['a knowledge point', () => askAbout(PUPIL, 'node-biology-earlobe')],
])('%s asks nothing again on the same day that was answered rightly', async (_, ask) => {
  const asked: string[] = []
  for (let turn = 0; turn < 5; turn++) {
    const { _id: questionId, answer = '' } = await inWorld(ask)
    // Ids would not do for comparing: they also depend on the way of examining, so one question
    // can be asked under several. `sameAs` sees through that, and five turns must give five
    // different values.
    asked.push(inWorld(() => sameAs(findQuestion(questionId))))
    inWorld(() => recordAttempt({ studentId: PUPIL, questionId, answer }))
  }
  expect(new Set(asked).size).toBe(5)
})

test('what went wrong comes back on another day, right after the questions on the topic itself', async () => {
  // With no attempts but those made here, the only mistake that can come back is the one below.
  const { _id: studentId } = inWorld(() =>
    addPupil({ tenantId: 't-newcomer', name: '小错', stage: 'junior', grade: 8 }),
  )
  const ask = (topic: string) => inWorld(() => askWithin(studentId, [requirement('数学', topic)]))
  const missed = await ask('多边形的内角和与外角和')
  // The mistake is dated two days back because one of today would not be due again as a missed
  // question, while one older than the days of rest would no longer be looked up.
  inWorld(() => recordAttempt({ studentId, questionId: missed._id, answer: '0' }, timeAgo(2)))
  let next = await ask('命题与证明')
  // The topic's own questions are answered rightly until they run out. The first stem that opens
  // with the aside is a question on another topic, and that one has to be the earlier mistake.
  while (!next.content.startsWith('（先练')) {
    inWorld(() => recordAttempt({ studentId, questionId: next._id, answer: next.answer! }))
    next = await ask('命题与证明')
  }
  // Contained rather than equal, since the aside stands before the original stem.
  expect(next.content).toContain(missed.content)
})
