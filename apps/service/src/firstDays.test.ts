import { expect, onTestFinished, test, vi } from 'vitest'
import type { DayPlan, PlanTask } from '#api/plansApi.ts'
import { gradeLabel, stageOfGrade } from '#domain/school.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { bookCredits } from '#model/family/credits.ts'
import { addPupil } from '#model/family/pupils.ts'
import { findQuestion, type Question, sameAs } from '#model/practice/questions.ts'
import { askAbout, askWithin, isAside, ownRequirementOf } from '#model/practice/requirementQuestions.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { type Unit, volumesOf } from '#model/school/textbook.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { serviceForTests } from '#server/testing.ts'

type Lesson = Unit['lessons'][number]

const { service, signedIn } = await serviceForTests()
const { inWorld } = service

/** From the seventh year on physics, chemistry and biology take the place of science. The last one is for revision. */
const taughtIn = (grade: number) =>
  SUBJECTS.filter((subject) => subject !== '科学' || grade <= 6).filter((subject) =>
    volumesOf(subject).some((volume) => volume.grade === Math.min(grade, 11)),
  )

/** Whether a question is about something that a later term brings. */
function isEarly(question: Question, grade: number, term: number): boolean {
  const isAsked = ({ requirement }: Lesson) => requirement === ownRequirementOf(question)
  const volume = volumesOf(question.subject).find(({ units }) => units.some(({ lessons }) => lessons.some(isAsked)))!
  return volume.grade > grade || (volume.grade === grade && volume.term > term)
}

const ask = (id: string, { reqId, knowledgeNodeId = '' }: PlanTask) =>
  inWorld(() => (reqId ? askWithin(id, [findRequirement(reqId)!]) : askAbout(id, knowledgeNodeId)))

function newChild(grade: number) {
  const subjects = taughtIn(grade).map((subject) => ({ subject, enabled: true, weight: 1 }))
  const stage = stageOfGrade('six_three', grade)!
  const minutes = subjects.length * 10
  const hours = { weekdayMinutes: minutes, holidayMinutes: minutes }
  const tenantId = 't-newcomer'
  // So many children would be in debt soon.
  bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 100 })
  const { _id: id } = addPupil({
    tenantId,
    name: gradeLabel(null, grade),
    stage,
    grade,
    subjects,
    ...hours,
  })
  return { id, grade, asked: new Set<string>() }
}

/** Does the tasks of today, and names those whose question is about something else, early or was asked before. */
async function astrayToday({ id, grade, asked }: ReturnType<typeof newChild>, term: number): Promise<string[]> {
  const { tasks } = await signedIn('admin').get<DayPlan>(`/students/${id}/plans`)
  const questions = await Promise.all(tasks.map((task) => ask(id, task)))
  expect(tasks.map(({ subject }) => subject)).toEqual(taughtIn(grade))
  return tasks.flatMap(({ subject, content }, place) => {
    const question = inWorld(() => findQuestion(questions[place]._id))
    inWorld(() => recordAttempt({ studentId: id, questionId: question._id, answer: question.answer }))
    const isAstray = isAside(question._id) || isEarly(question, grade, term) || asked.has(sameAs(question))
    asked.add(sameAs(question))
    return isAstray ? [`${gradeLabel(null, grade)}${subject} ${content}`] : []
  })
}

test.each([
  ['September', '2026-09-07', 0],
  ['February', '2027-02-22', 1],
])(
  'in every school year the first days of %s have a new question on the topic of each task',
  async (_, day, term) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T08:00:00`) })
    onTestFinished(() => void vi.useRealTimers())
    const children = inWorld(() => Array.from({ length: 12 }, (_, place) => newChild(place + 1)))
    const astray: string[] = []
    for (let day = 0; day < 3; day++) {
      astray.push(...(await Promise.all(children.map((child) => astrayToday(child, term)))).flat())
      vi.setSystemTime(Date.now() + 86_400_000)
    }
    expect(astray).toEqual([])
  },
  60_000,
)

test('a subject that paused for a year is practised from all that was taught before', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-09-07T08:00:00') })
  onTestFinished(() => void vi.useRealTimers())
  const { id } = inWorld(() => newChild(10))
  const week = Array.from({ length: 7 }, (_, day) => `2026-09-${String(7 + day).padStart(2, '0')}`)
  const plans = await Promise.all(
    week.map((day) => signedIn('admin').get<DayPlan>(`/students/${id}/plans?date=${day}`)),
  )
  const topics = plans.flatMap(({ tasks }) => tasks.flatMap((task) => (task.subject === '生物' ? task.content : [])))
  expect(new Set(topics).size).toBe(7)
})
