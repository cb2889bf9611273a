import { expect, onTestFinished, test, vi } from 'vitest'
import type { DayPlan, PlanTask } from '#api/plansApi.ts'
import { gradeLabel, stageOfGrade } from '#domain/school.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { serviceForTests } from '#server/testing.ts'
import { recordAttempt } from './answering.ts'
import { addPupil } from './pupils.ts'
import { findQuestion, sameAs } from './questions.ts'
import { askAbout, askWithin, isAside } from './requirementQuestions.ts'
import { findRequirement } from './syllabus.ts'
import { volumesOf } from './textbook.ts'

const { service, signedIn } = await serviceForTests()
const { inWorld } = service

/** From the seventh year on physics, chemistry and biology take the place of science. */
const taughtIn = (grade: number) =>
  SUBJECTS.filter((subject) => subject !== '科学' || grade <= 6).filter((subject) =>
    volumesOf(subject).some((volume) => volume.grade === grade),
  )

const ask = (id: string, { reqId, knowledgeNodeId = '' }: PlanTask) =>
  inWorld(() => (reqId ? askWithin(id, [findRequirement(reqId)!]) : askAbout(id, knowledgeNodeId)))

function newChild(grade: number) {
  const subjects = taughtIn(grade).map((subject) => ({ subject, enabled: true, weight: 1 }))
  const stage = stageOfGrade('six_three', grade)!
  const minutes = subjects.length * 10
  const hours = { weekdayMinutes: minutes, holidayMinutes: minutes }
  const { _id: id } = addPupil({
    tenantId: 't-newcomer',
    name: gradeLabel(null, grade),
    stage,
    grade,
    subjects,
    ...hours,
  })
  return { id, grade, asked: new Set<string>() }
}

/** Does the tasks of today, and names those whose question is about something else or was asked before. */
async function astrayToday({ id, grade, asked }: ReturnType<typeof newChild>): Promise<string[]> {
  const { tasks } = await signedIn('admin').get<DayPlan>(`/students/${id}/plans`)
  const questions = await Promise.all(tasks.map((task) => ask(id, task)))
  expect(tasks.map(({ subject }) => subject)).toEqual(taughtIn(grade))
  return tasks.flatMap(({ subject, content }, place) => {
    const question = inWorld(() => findQuestion(questions[place]._id))
    inWorld(() => recordAttempt({ studentId: id, questionId: question._id, answer: question.answer }))
    const isAstray = isAside(question._id) || asked.has(sameAs(question))
    asked.add(sameAs(question))
    return isAstray ? [`${gradeLabel(null, grade)}${subject} ${content}`] : []
  })
}

test('in every school year the first three days have a new question on the topic of each task', async () => {
  const children = inWorld(() => Array.from({ length: 12 }, (_, place) => newChild(place + 1)))
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const astray: string[] = []
  for (let day = 0; day < 3; day++) {
    astray.push(...(await Promise.all(children.map(astrayToday))).flat())
    vi.setSystemTime(Date.now() + 86_400_000)
  }
  expect(astray).toEqual([])
}, 60_000)
