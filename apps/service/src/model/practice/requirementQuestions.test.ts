import { expect, onTestFinished, test, vi } from 'vitest'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { addPupil } from '#model/family/pupils.ts'
import { sessions } from '#model/family/sessions.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { courseOf } from '#model/school/learnedLine.ts'
import { findRequirement, type Requirement, requirementsOf } from '#model/school/syllabus.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { formsOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'
import { takeIntoBank } from './questionIntake.ts'
import { addQuestion, findQuestion, questionSupply, sameAs, withdrawQuestion } from './questions.ts'
import {
  askAbout,
  askWithin,
  hasQuestion,
  isExamDue,
  ownRequirementOf,
  questionsLike,
  samplesFor,
} from './requirementQuestions.ts'
import { tierOf } from './standing.ts'

const { service, newcomer } = await serviceForTests()
const { inWorld } = service
const PUPIL = 's-xiaomiao'
const requirement = (subject: string, topic: string) => requirementsOf(subject).find(({ name }) => name === topic)!
/** Operators have withdrawn all its questions. */
const EMPTIED = requirement('数学', '数学探究活动')
inWorld(() => {
  for (const question of [...samplesFor(EMPTIED).flatMap(formsOf), ...TOPIC_QUESTIONS]) {
    if (ownRequirementOf(question) === EMPTIED) withdrawQuestion(question)
  }
})

test('every point of the grammar training has a question of its own', () => {
  const without = requirementsOf('英语').filter((point) => !hasQuestion(point))
  expect(without.map(({ name }) => name)).toEqual([])
})

test('a requirement that has no question left is asked with a near one, which names its own topic and counts for that', async () => {
  const { _id, content } = await inWorld(() => askWithin(PUPIL, [EMPTIED]))
  const { reqId } = inWorld(() => recordAttempt({ studentId: PUPIL, questionId: _id, answer: '0' }))
  expect(reqId).not.toBe(EMPTIED.id)
  expect(content).toContain(`先练一道「${findRequirement(reqId)!.name.replaceAll('、', ' ')}」`)
})

test('science of year 7 asks what physics asks, and counts it as science', async () => {
  const density = requirementsOf('科学').find(({ name }) => name === '密度')!
  const { _id, content } = await inWorld(() => askWithin(PUPIL, [density]))
  expect(content).not.toContain('先练一道')
  expect(inWorld(() => findQuestion(_id))).toMatchObject({ subject: '科学', reqId: density.id })
})

test('a question like those of a requirement counts for its own topic, whatever its session practises', () => {
  const practised = requirement('数学', '表内乘除法')
  const attempt = inWorld(() => {
    const scope = { scopeType: 'req' as const, subject: '数学', reqId: practised.id }
    sessions().push({ _id: 'sums', studentId: PUPIL, topic: practised.name, scope, startMastery: 50 })
    const near = questionsLike({ reqId: practised.id }).find(({ topic }) => topic === '整数加减法')!
    return recordAttempt({ studentId: PUPIL, questionId: near._id, answer: '0', sessionId: 'sums' })
  })
  expect(attempt).toMatchObject({ topic: '整数加减法', reqId: requirement('数学', '整数加减法').id })
})

test.each([
  ['a requirement', () => askWithin(PUPIL, [requirement('语文', '汉语拼音')])],
  ['a knowledge point', () => askAbout(PUPIL, 'node-biology-earlobe')],
])('%s asks nothing again on the same day, not even what went wrong', async (_, ask) => {
  const asked: string[] = []
  const missed: string[] = []
  for (let turn = 0; turn < 5; turn++) {
    const { _id: questionId, answer = '' } = await inWorld(ask)
    const question = inWorld(() => findQuestion(questionId))
    const same = sameAs(question)
    expect(missed).not.toContain(same)
    // After a right answer, a pattern may come again with other figures.
    asked.push(question.drawing?.id ?? same)
    if (turn % 2 === 0) missed.push(same)
    inWorld(() => recordAttempt({ studentId: PUPIL, questionId, answer: turn % 2 ? answer : '?' }))
  }
  expect(new Set(asked).size).toBe(5)
})

test('what went wrong comes back on another day, before anything else that stands in', async () => {
  const { _id: studentId } = inWorld(() =>
    addPupil({ tenantId: 't-newcomer', name: '小错', stage: 'junior', grade: 8 }),
  )
  const ask = async () => {
    const { _id } = await inWorld(() => askWithin(studentId, [EMPTIED]))
    return inWorld(() => findQuestion(_id))
  }
  const missed = await ask()
  inWorld(() => recordAttempt({ studentId, questionId: missed._id, answer: '?' }, timeAgo(2)))
  expect(sameAs(await ask())).toBe(sameAs(missed))
})

test("the exam of a topic with two questions isn't the one that was missed today", async () => {
  const { _id: studentId } = inWorld(() =>
    addPupil({ tenantId: 't-newcomer', name: '小考', stage: 'senior', grade: 11 }),
  )
  const answerNext = async (isRight: boolean, daysAgo?: number) => {
    const { _id: questionId } = await inWorld(() => askWithin(studentId, [requirement('语文', '词义的辨析与运用')]))
    return inWorld(() => {
      const question = findQuestion(questionId)
      const given = isRight ? { answer: question.answer, reasoning: plainAnalysisOf(question) } : { answer: '?' }
      recordAttempt({ studentId, questionId, ...given }, daysAgo ? timeAgo(daysAgo) : undefined)
      return question
    })
  }
  await answerNext(true, 3)
  await answerNext(true, 2)
  const missed = await answerNext(false)
  await answerNext(true)
  const exam = await answerNext(true)
  expect(exam.questionKind).toBe(PROMOTION_EXAM_KIND)
  expect(sameAs(exam)).not.toBe(sameAs(missed))
})

test('of two exams that are due comes that of the requirement practised last', async () => {
  const { _id: studentId } = inWorld(() =>
    addPupil({ tenantId: 't-newcomer', name: '小试', stage: 'senior', grade: 11 }),
  )
  const topics = ['词义的辨析与运用', '病句的辨析与修改'].map((topic) => requirement('语文', topic))
  /** The newest answer is given to the first one, so that it was begun first and practised last. */
  const answered = (topic: Requirement, day: number) =>
    inWorld(() => {
      for (const { modeId } of tierOf(studentId, topic).modes) {
        const question = addQuestion({ ...samplesFor(topic)[0], _id: `for-${modeId}`, reqId: topic.id, modeId })
        const reasoning = plainAnalysisOf(question)
        recordAttempt({ studentId, questionId: question._id, answer: question.answer, reasoning }, timeAgo(day))
      }
    })
  answered(topics[0], 4)
  answered(topics[1], 3)
  answered(topics[0], 2)
  expect(topics.map((topic) => inWorld(() => isExamDue(studentId, topic)))).toEqual([true, true])
  const { _id } = await inWorld(() => askWithin(studentId, topics))
  expect(inWorld(() => findQuestion(_id))).toMatchObject({ questionKind: PROMOTION_EXAM_KIND, reqId: topics[0].id })
})

test('what operators took in comes once in ten questions at least, whatever its difficulty, unless its answer was shown', async () => {
  const { _id: studentId } = inWorld(() =>
    addPupil({ tenantId: 't-newcomer', name: '小真', stage: 'junior', grade: 8 }),
  )
  const [shown, ...taken] = inWorld(() =>
    [3, 4, 5].map((difficulty) => {
      const content = `难度 ${difficulty} 的真题`
      const question = { content, answer: '1', type: 'fill', difficulty } as const
      return takeIntoBank(question, 'node-physics-units', undefined, { source: 'exam_import' })._id
    }),
  )
  inWorld(() => questionSupply(studentId).solve(findQuestion(shown)))
  const asked: string[] = []
  for (let turn = 0; turn < 20; turn++) {
    const { _id: questionId } = await inWorld(() => askAbout(studentId, 'node-physics-units'))
    inWorld(() => recordAttempt({ studentId, questionId, answer: findQuestion(questionId).answer }))
    asked.push(questionId)
  }
  expect([asked.slice(0, 10), asked.slice(10)].map((ten) => ten.filter((id) => taken.includes(id)))).toEqual([
    [taken[0]],
    [taken[1]],
  ])
  expect(asked).not.toContain(shown)
})

test.each(['math-books', 'english-look', 'physics-units'])(
  'the knowledge point %s is asked nothing else of its requirement',
  async (point) => {
    const { _id: studentId } = inWorld(() =>
      addPupil({ tenantId: 't-newcomer', name: '小点', stage: 'junior', grade: 9 }),
    )
    for (let turn = 0; turn < 12; turn++) {
      const { _id: questionId } = await inWorld(() => askAbout(studentId, `node-${point}`))
      const question = inWorld(() => findQuestion(questionId))
      expect(question.knowledgePointIds).toEqual([`node-${point}`])
      inWorld(() => recordAttempt({ studentId, questionId, answer: question.answer }))
    }
  },
)

test('the whole subject is what the pupil was taught, the latest first; a lesson ahead is asked when it is chosen', async () => {
  const beginner = { tenantId: 't-newcomer', name: '小一', stage: 'primary', grade: 1 } as const
  const pupil = inWorld(() => addPupil(beginner))
  const { place, units } = inWorld(() => courseOf(pupil, '数学'))
  const topicIn = async (requirements: Requirement[]) => {
    const question = await inWorld(() => askWithin(pupil._id, requirements))
    return inWorld(() => findQuestion(question._id).topic)
  }
  expect(units[place].topics.map(({ name }) => name)).toContain(await topicIn(requirementsOf('数学')))
  expect(await topicIn([requirement('数学', '勾股定理')])).toBe('勾股定理')
})

test('whoever is not moved up in September keeps the old school year as learned', () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-06-10T08:00:00+08:00') })
  const pupil = inWorld(() => addPupil({ tenantId: 't-newcomer', name: '小留', stage: 'primary', grade: 6 }))
  const placeOn = (day: string) => {
    vi.setSystemTime(Date.parse(`${day}T08:00:00+08:00`))
    return inWorld(() => courseOf(pupil, '数学').place)
  }
  const [summer, ...later] = ['2026-08-31', '2026-09-01', '2027-01-10', '2027-03-10'].map(placeOn)
  expect(later).toEqual([summer, summer, summer])
})

test.each([
  ['2026-07-10', 6],
  ['2026-08-28', 6],
  ['2026-09-01', 7],
])('on %s a child who was entered for year 7 in the summer holiday is taught year %i', (day, grade) => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-07-10T08:00:00+08:00') })
  const pupil = inWorld(() => addPupil({ tenantId: 't-newcomer', name: '小升', stage: 'junior', grade: 7 }))
  vi.setSystemTime(Date.parse(`${day}T08:00:00+08:00`))
  const { units, place } = inWorld(() => courseOf(pupil, '数学'))
  expect(units[place].grade).toBe(grade)
})

test("all questions of a point's requirement are its own", async () => {
  const { _id } = inWorld(() => addPupil({ tenantId: 't-newcomer', name: '小数', stage: 'junior', grade: 8 }))
  const contents: string[] = []
  for (let turn = 0; turn < 2; turn++) {
    const { _id: questionId, content, answer = '' } = await inWorld(() => askAbout(_id, 'node-math-isosceles'))
    contents.push(content)
    inWorld(() => recordAttempt({ studentId: _id, questionId, answer }))
  }
  expect(contents.join()).toMatch(/等腰.*,.*等腰/)
  expect(contents.join()).not.toContain('先练一道')
})

test('a question that is made ahead is none of those that rest, the one on screen included', async () => {
  const [nodeId, at] = ['node-physics-bridge', `/students/${PUPIL}/practice`]
  // A pattern may come again, with other figures.
  const asked: string[] = []
  for (let turn = 0; turn < 6; turn++) {
    const { _id, answer, fingerprint } = await newcomer.get<PracticeQuestion>(`${at}/next?knowledgeNodeId=${nodeId}`)
    await newcomer.post(`${at}/prefetch`, { knowledgeNodeId: nodeId, excludeFingerprint: fingerprint })
    inWorld(() => recordAttempt({ studentId: PUPIL, questionId: _id, answer: answer! }))
    asked.push(_id)
  }
  expect(new Set(asked).size).toBe(6)
})
