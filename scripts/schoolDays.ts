// Lets children of four school years practise by their plans from September on, with a week of illness, and prints what
// repeats, what was planned and reached, and how long a next question takes: npx tsx scripts/schoolDays.ts [days, else 60]
import { mock } from 'node:test'
import { bookCredits } from '../apps/service/src/model/family/credits.ts'
import { addPupil } from '../apps/service/src/model/family/pupils.ts'
import { sessions } from '../apps/service/src/model/family/sessions.ts'
import { plainAnalysisOf } from '../apps/service/src/model/judge/wording.ts'
import { exactly, findQuestion, type Question, sameAs } from '../apps/service/src/model/practice/questions.ts'
import { isAside } from '../apps/service/src/model/practice/requirementQuestions.ts'
import { bookAttempt } from '../apps/service/src/model/work/answers/answering.ts'
import { countTowardsGoals, goalPlanOf, goalsOf } from '../apps/service/src/model/work/goals/trainingGoals.ts'
import { schoolSubjects } from '../apps/service/src/seed/schooling.ts'
import { dice } from '../apps/service/src/server/random.ts'
import { countsBy } from '../apps/service/src/server/sums.ts'
import { startService } from '../apps/service/src/service.ts'
import { groupBy } from '../packages/ui/src/domain/lists.ts'
import type { DayPlan, PlanTask } from '../packages/ui/src/service/api/plansApi.ts'
import type { PracticeQuestion } from '../packages/ui/src/service/api/practiceApi.ts'

const DAYS = Number(process.argv[2] ?? 60)
const DAY = 86_400_000
const MINUTE = 60_000
/** One child after the other, as time goes: records that come late are put in order, which takes longer than any question. */
const TURN = 180 * MINUTE
const ILL = [24, 30]
const MINUTES_A_QUESTION = 3
const tenantId = 't-newcomer'

mock.timers.enable({ apis: ['Date'], now: new Date('2026-09-07T08:00:00+08:00') })
const adminToken = 'school-days'
const service = await startService({ stateFile: null, adminToken, port: 0, consolePort: 0, thinking: 0 })
const { inWorld } = service

async function call<Answer>(method: string, path: string, body?: unknown): Promise<Answer> {
  const headers = { 'content-type': 'application/json', 'x-admin-token': adminToken }
  const answer = await fetch(service.pupils + path, { method, headers, body: JSON.stringify(body) })
  const json = await answer.json()
  if (!answer.ok) throw new Error(`${method} ${path}: ${json.message}`)
  return json
}

interface Answered {
  day: number
  task: string
  topic: string
  question: Question
  isRight: boolean
}

function newChild(grade: number) {
  const stage = grade < 7 ? 'primary' : grade < 10 ? 'junior' : 'senior'
  const subjects = schoolSubjects({ stage, grade })
  const child = {
    tenantId,
    name: `${grade} 年级`,
    stage,
    grade,
    subjects,
    weekdayMinutes: 80,
    holidayMinutes: 120,
  } as const
  const { _id: id } = addPupil(child)
  Object.assign(goalsOf(id), {
    day: [{ key: 'recite-en', metric: 'minutes', value: 10 }],
    week: [{ key: 'writing-zh', metric: 'minutes', value: 40 }],
  })
  const planned = { days: 0, goalDays: 0, reachedDays: 0, weeks: 0, reachedWeeks: 0 }
  return { id, grade, roll: dice(grade), answered: [] as Answered[], planned }
}

type Child = ReturnType<typeof newChild>

/** The processor's milliseconds for each next question, by day. */
const times: number[][] = []

async function nextQuestion({ id }: Child, { subject, reqId, knowledgeNodeId }: PlanTask, day: number) {
  const begun = process.cpuUsage()
  const question = await (reqId
    ? call<PracticeQuestion>('POST', `/students/${id}/practice/requirement-question`, {
        scopeType: 'req',
        subject,
        reqId,
      })
    : call<PracticeQuestion>('GET', `/students/${id}/practice/next?knowledgeNodeId=${knowledgeNodeId}`))
  const { user, system } = process.cpuUsage(begun)
  times[day] = [...(times[day] ?? []), (user + system) / 1000]
  return inWorld(() => findQuestion(question._id))
}

/** Right nine times in ten, a third of them with a reason; the other answers are usual mistakes. */
async function practise(child: Child, task: PlanTask, day: number): Promise<void> {
  const { id: studentId, roll, answered } = child
  const { subject, reqId, knowledgeNodeId, content } = task
  const session = { _id: `${studentId}-${day}-${content}`, studentId, topic: content, startMastery: 50 }
  const scope = reqId ? { scopeType: 'req' as const, subject, reqId } : undefined
  inWorld(() => sessions().push({ ...session, knowledgeNodeId, scope }))
  for (let minutes = 0; minutes < task.durationMinutes; minutes += MINUTES_A_QUESTION) {
    const question = await nextQuestion(child, task, day)
    mock.timers.setTime(Date.now() + MINUTES_A_QUESTION * MINUTE)
    const isRight = roll.chance(0.9)
    const answer = isRight ? question.answer : (question.slips?.[0]?.[0] ?? '?')
    const reasoning = isRight && roll.chance(1 / 3) ? plainAnalysisOf(question) : ''
    const sent = { studentId, questionId: question._id, answer, reasoning, sessionId: session._id }
    const { result, topic } = inWorld(() => bookAttempt({ ...sent, durationMs: MINUTES_A_QUESTION * MINUTE }))
    if (isRight && result.isCorrect === false) console.log(`! refused as wrong: ${answer} to ${question.content}`)
    answered.push({ day, task: session._id, topic, question, isRight: result.isCorrect !== false })
  }
}

async function spendDay(child: Child, day: number): Promise<void> {
  const { id, planned } = child
  const { tasks } = await call<DayPlan>('GET', `/students/${id}/plans`)
  planned.days++
  if (tasks.some(({ trainingKey }) => trainingKey === 'recite-en')) planned.goalDays++
  for (const task of tasks) {
    const { trainingKey, durationMinutes } = task
    if (trainingKey) inWorld(() => countTowardsGoals(id, trainingKey, { seconds: 60 * durationMinutes, finished: 1 }))
    else await practise(child, task, day)
  }
  if (inWorld(() => goalPlanOf(id, 'day').achieved)) planned.reachedDays++
}

const children = inWorld(() => [3, 6, 9, 11].map(newChild))
for (let day = 0; day < DAYS; day++) {
  const morning = Date.now()
  inWorld(() => bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 10_000 }))
  for (const [place, child] of children.entries()) {
    mock.timers.setTime(morning + place * TURN)
    if (day < ILL[0] || day > ILL[1]) await spendDay(child, day)
    if (new Date(morning).getDay() !== 0) continue
    child.planned.weeks++
    if (inWorld(() => goalPlanOf(child.id, 'week').achieved)) child.planned.reachedWeeks++
  }
  mock.timers.setTime(morning + DAY)
}

const say = (name: string, told: unknown) => console.log(`  ${name}: ${told}`)
const mean = (list: number[]) => (list.reduce((sum, each) => sum + each, 0) / list.length).toFixed(1)

/** What had been answered rightly shortly before, within so many days or in the same task. */
const repeatsIn = (answered: Answered[], isNear: (one: Answered, other: Answered) => boolean) =>
  answered.filter((one, place) =>
    answered.slice(0, place).some((other) => other.isRight && isNear(one, other) && isSame(one, other)),
  )
const isSame = (one: Answered, other: Answered) => exactly(one.question) === exactly(other.question)

/** Of the mistakes whose topic came again on another day, those that came with it. */
function mended(answered: Answered[]): string {
  const isAgain = (one: Answered, later: Answered) => sameAs(one.question) === sameAs(later.question)
  const sittings = answered.flatMap((missed) => {
    const next = answered.find(({ day, topic }) => day > missed.day && topic === missed.topic)
    return missed.isRight || !next ? [] : [answered.some((later) => later.day === next.day && isAgain(missed, later))]
  })
  return `${sittings.filter(Boolean).length} of ${sittings.length}`
}

for (const { grade, answered, planned } of children) {
  const { days, goalDays, reachedDays, weeks, reachedWeeks } = planned
  console.log(`\nYear ${grade}: ${answered.length} answers on ${days} days`)
  const repeats = repeatsIn(answered, (one, other) => one.day - other.day < 7)
  say(
    'again within the task, after a right answer',
    repeatsIn(answered, (one, other) => one.task === other.task).length,
  )
  say('again within a week, after a right answer', repeats.length)
  for (const [text, count] of Object.entries(countsBy(repeats, ({ question }) => question.content)).slice(0, 5))
    console.log(`    ${count} × ${text.slice(0, 60)}`)
  say('about something else', answered.filter(({ question }) => isAside(question._id)).length)
  say('mistakes that came back with their topic', mended(answered))
  for (const [subject, given] of groupBy(answered, ({ question }) => question.subject)) {
    const sittings = new Set(given.map(({ day, topic }) => `${topic} ${day}`))
    const [[topic, most]] = Object.entries(countsBy([...sittings], (sitting) => sitting.replace(/ \d+$/, '')))
    const topics = new Set(given.map((each) => each.topic)).size
    const steps = given.map(({ question }) => question.difficulty)
    const half = Math.ceil(steps.length / 2)
    const rise = `${mean(steps.slice(0, half))} → ${mean(steps.slice(half))}`
    say(subject, `${topics} topics, most often ${topic} on ${most} days; difficulty ${rise}`)
  }
  say('daily goal', `planned on ${goalDays} of ${days} days, reached on ${reachedDays}`)
  say('weekly goal', `reached in ${reachedWeeks} of ${weeks} weeks`)
}

console.log('\nProcessor time of a next question in ms, the median and the longest')
for (const [day, list] of times.entries()) {
  const sorted = list?.toSorted((one, other) => one - other)
  if (sorted && day % Math.ceil(DAYS / 10) === 0)
    say(`day ${day + 1}`, `${sorted[sorted.length >> 1].toFixed(1)}, ${sorted.at(-1)!.toFixed(1)}`)
}
await service.close()
