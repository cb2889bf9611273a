import { expect, onTestFinished, test, vi } from 'vitest'
import type { QuestionReport } from '#api/questionReportsApi.ts'
import { addPupil } from '#model/family/pupils.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import type { QuestionRecord } from '#model/work/papers/paperMarking.ts'
import { addVariant } from '#model/work/papers/remedies.ts'
import { PRIMARY_SHEETS } from '#seed/primarySheets.ts'
import { formsOf, sampleOf } from '#seed/questionBank.ts'
import { fingerprintOf, patternOfDrawing, patternWith } from '#seed/questions/pattern.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'
import { thinkFor } from '#server/thinking.ts'
import { drawAnew, stepsTaught } from './drawnQuestions.ts'
import {
  allQuestions,
  correctAnswer,
  exactly,
  findQuestion,
  type Question,
  questionSupply,
  sameAs,
  withdrawQuestion,
} from './questions.ts'
import { askWithin, isAside } from './requirementQuestions.ts'
import { similarTo } from './similarQuestions.ts'

const { service, newcomer, operator } = await serviceForTests()
const { inWorld } = service
inWorld(() => thinkFor(0))

const newPupil = () => inWorld(() => addPupil({ tenantId: 't-newcomer', name: '小算', stage: 'junior', grade: 8 }))._id

async function ask(studentId: string, subject: string, topic: string) {
  const requirement = requirementsOf(subject).find(({ name }) => name === topic)!
  const { _id } = await inWorld(() => askWithin(studentId, [requirement]))
  return inWorld(() => findQuestion(_id))
}

const answer = (studentId: string, { _id: questionId }: { _id: string }, given: string, reasoning = '', at?: string) =>
  inWorld(() => recordAttempt({ studentId, questionId, answer: given, reasoning }, at))

/** Answers the written questions that come first. */
async function askDrawn(studentId: string, subject: string, topic: string) {
  for (;;) {
    const question = await ask(studentId, subject, topic)
    if (question.drawing) return question
    answer(studentId, question, question.answer)
  }
}

test('practice goes on with new figures, which grow harder after right answers and easier after mistakes', async () => {
  const studentId = newPupil()
  const asked: Question[] = []
  for (let turn = 0; turn < 24; turn++) {
    const question = await ask(studentId, '数学', '一次函数的图象与性质')
    answer(studentId, question, question.answer, plainAnalysisOf(question))
    asked.push(question)
  }
  expect(new Set(asked.map(({ content }) => content)).size).toBe(asked.length)
  expect([0, 4, 6].map((turn) => asked[turn].difficulty)).toEqual([4, 5, 6])
  answer(studentId, await ask(studentId, '数学', '一次函数的图象与性质'), '?')
  expect((await ask(studentId, '数学', '一次函数的图象与性质')).difficulty).toBeLessThan(6)
})

test('once all rows of a list were asked, it rests as a written question does', async () => {
  const studentId = newPupil()
  const asked: Question[] = []
  for (let turn = 0; turn < 30; turn++) {
    const question = await ask(studentId, '英语', '名词复数的不规则变化')
    answer(studentId, question, question.answer)
    asked.push(question)
  }
  expect(new Set(asked.map(sameAs)).size).toBe(30)
  expect(asked.some(({ _id }) => isAside(_id))).toBe(true)
})

test('a missed row comes back on another day, whatever was answered since', async () => {
  const studentId = newPupil()
  const next = () => ask(studentId, '英语', '名词复数的不规则变化')
  const missed = await askDrawn(studentId, '英语', '名词复数的不规则变化')
  answer(studentId, missed, '?', '', timeAgo(12))
  for (let day = 11; day > 8; day--) {
    const other = formsOf(sampleOf(patternOfDrawing(missed._id)!))[day - 8]
    inWorld(() => questionSupply(studentId).keepDrawing(other))
    answer(studentId, other, other.answer, '', timeAgo(day))
  }
  const again = await next()
  expect(sameAs(again)).toBe(sameAs(missed))
  answer(studentId, again, again.answer)
  expect(sameAs(await next())).not.toBe(sameAs(missed))
})

test('of a list only the faulty row goes, until a report was ruled on', async () => {
  const studentId = 's-xiaomiao'
  const list = sampleOf(patternWith(fingerprintOf('which-look'))!)
  const rows = formsOf(list)
  const [faulty, ...others] = rows
  const openRows = () => inWorld(() => questionSupply(studentId).openForms(list))
  inWorld(() => questionSupply(studentId).keepDrawing(faulty))
  const report = async () => {
    await newcomer.post(`/questions/${faulty._id}/report`, { studentId, type: 'answer' })
    expect(openRows()).toEqual(others)
    const [{ _id }] = await operator.get<QuestionReport[]>('/admin/question-reports')
    return `/admin/question-reports/${_id}`
  }
  await operator.post(`${await report()}/arbitrate`, { verdict: 'invalid' })
  expect(openRows()).toEqual(rows)
  await operator.post(`${await report()}/arbitrate`, { verdict: 'question_wrong', correctAnswer: 'E' })
  expect(openRows()).toEqual(rows)
  expect(inWorld(() => findQuestion(faulty._id).answer)).toBe('E')

  await operator.post(`${await report()}/delete-question`)
  expect(openRows()).toEqual(others)
  inWorld(() => others.forEach(withdrawQuestion))
  expect(inWorld(() => questionSupply(studentId).choose([list]))).toBeUndefined()
})

test('a pattern that was missed comes back on another day, first and with other figures', async () => {
  const studentId = newPupil()
  const missed = await askDrawn(studentId, '数学', '分数加减法')
  answer(studentId, missed, '0', '', timeAgo(1))
  const next = await ask(studentId, '数学', '分数加减法')
  expect([sameAs(next), next.content === missed.content]).toEqual([sameAs(missed), false])
  answer(studentId, next, '0')
  expect(sameAs(await ask(studentId, '数学', '分数加减法'))).not.toBe(sameAs(missed))
})

test('after a missed row the others of its list are still asked, and it rests for the day', async () => {
  const studentId = newPupil()
  const missed = await askDrawn(studentId, '英语', '倍数的表达')
  answer(studentId, missed, '?')
  const next = []
  for (let turn = 0; turn < 20; turn++) {
    const question = await ask(studentId, '英语', '倍数的表达')
    answer(studentId, question, question.answer)
    next.push(question)
  }
  const listOf = ({ drawing }: Question) => drawing?.id.replace(/-\w+$/, '')
  expect(next.map(listOf)).toContain(listOf(missed))
  expect(next.map(({ content }) => content)).not.toContain(missed.content)
})

test('a similar question is a new drawing of the same pattern', async () => {
  const studentId = newPupil()
  const question = await askDrawn(studentId, '数学', '一次函数的图象与性质')
  const [{ similar }] = inWorld(() => similarTo(studentId, question))
  expect([sameAs(similar), similar.content === question.content]).toEqual([sameAs(question), false])
})

test('each wrong answer that is explained comes from one mistake', () => {
  const sample = sampleOf(patternWith(fingerprintOf('m10-complex-product'))!)
  const drawings = Array.from({ length: 12 }, newPupil).map((studentId) =>
    inWorld(() => drawAnew(studentId, sample, 0)),
  )
  for (const { content, slips } of drawings)
    expect(new Set(slips!.map(([given]) => given)).size, content).toBe(slips!.length)
})

test('the variants of a wrong question in a paper are new drawings, which can be looked up', () => {
  const stem = PRIMARY_SHEETS.firstMaths.questions.find(({ point }) => point === '整数加减法')!.stem
  const row = { id: 'row', stem } as QuestionRecord
  const variants = inWorld(() => {
    for (let turn = 0; turn < 3; turn++) addVariant('s-xiaomiao', row)
    return row.variants!.map(({ questionId }) => findQuestion(questionId))
  })
  expect(variants.map(({ drawing }) => Boolean(drawing))).toEqual([true, true, true])
  expect(new Set(variants.map(({ content }) => content)).size).toBe(3)
})

test('what a pupil reports takes the pattern from that pupil, what an operator corrects from all', async () => {
  const topic = ['数学', '一次函数的图象与性质'] as const
  const first = async (studentId = newPupil()) => ({ studentId, question: await askDrawn(studentId, ...topic) })
  const { studentId, question: faulty } = await first()
  let { studentId: other, question: kept } = await first()
  // Two pupils may be given the same figures.
  while (exactly(kept) === exactly(faulty)) ({ studentId: other, question: kept } = await first())
  const pattern = [sampleOf(patternWith(sameAs(faulty))!)]
  const mayMeet = () => inWorld(() => [studentId, other].map((id) => questionSupply(id).choose(pattern) !== undefined))
  inWorld(() => questionSupply(studentId).report(faulty._id))
  expect(mayMeet()).toEqual([false, true])

  inWorld(() => correctAnswer(faulty, 'y = 0'))
  expect(mayMeet()).toEqual([false, false])
  expect(inWorld(() => [faulty, kept].map(({ _id }) => findQuestion(_id).answer))).toEqual(['y = 0', kept.answer])
  expect(inWorld(() => allQuestions().map(({ _id }) => _id))).toContain(faulty._id)
})

test.each([
  ['2026-11-16', 1, []],
  ['2027-02-04', 1, []],
  ['2027-03-15', 1, [0]],
  ['2027-05-15', 1, [0]],
  ['2027-05-15', 2, [0, 1, 2]],
])('on %s a child of year %i has been taught to break up a ten at the steps %j', (day, grade, steps) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T08:00:00`) })
  onTestFinished(() => void vi.useRealTimers())
  const subtraction = sampleOf(patternWith(fingerprintOf('take-away'))!)
  const child = { tenantId: 't-newcomer', name: '小减', stage: 'primary', grade } as const
  expect(inWorld(() => stepsTaught(addPupil(child)._id, subtraction))).toEqual(steps)
})

test.each([
  ['2026-09-07', 10, false],
  ['2026-12-01', 20, true],
  ['2027-02-04', 20, true],
])('on %s a first-grader meets no number above %i', async (day, most, hasSums) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T08:00:00`) })
  onTestFinished(() => void vi.useRealTimers())
  const child = { tenantId: 't-newcomer', name: '小一', stage: 'primary', grade: 1 } as const
  const { _id } = inWorld(() => addPupil(child))
  const asked: string[] = []
  for (let turn = 0; turn < 40; turn++) {
    const { _id: id } = await inWorld(() => askWithin(_id, requirementsOf('数学')))
    const question = inWorld(() => findQuestion(id))
    answer(_id, question, question.answer)
    asked.push(`${question.content} ${question.answer}`)
  }
  const numbers = asked.flatMap((text) => text.match(/\d+/g) ?? []).map(Number)
  expect(Math.max(...numbers)).toBeLessThanOrEqual(most)
  expect(asked.some((text) => /[+−]/.test(text))).toBe(hasSums)
})
