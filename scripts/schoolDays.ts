// Lets children of several school years practise by their plans from September on, with a week of illness, and prints what
// repeats, what was planned and reached, how a pet fares, what parents hear, what beginners are asked, and how long a next
// question takes:
// npx tsx scripts/schoolDays.ts [days, else 60]
import { mock } from 'node:test'
import { bookCredits } from '../apps/service/src/model/family/credits.ts'
import { allMessages, type Message } from '../apps/service/src/model/family/messages.ts'
import { addPerson } from '../apps/service/src/model/family/people.ts'
import { addPupil, findPupil } from '../apps/service/src/model/family/pupils.ts'
import { sessions } from '../apps/service/src/model/family/sessions.ts'
import { plainAnalysisOf } from '../apps/service/src/model/judge/wording.ts'
import { exactly, findQuestion, type Question, sameAs } from '../apps/service/src/model/practice/questions.ts'
import { isAside } from '../apps/service/src/model/practice/requirementQuestions.ts'
import { requirePet, secondsLeft, welcomeFirstPet } from '../apps/service/src/model/purse/pets.ts'
import { purchase } from '../apps/service/src/model/purse/shop.ts'
import { requirementsOf } from '../apps/service/src/model/school/syllabus.ts'
import { bookAttempt } from '../apps/service/src/model/work/answers/answering.ts'
import { claimQuest, questsOf } from '../apps/service/src/model/work/goals/quests.ts'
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
const tenantId = 't-newcomer'

mock.timers.enable({ apis: ['Date'], now: new Date('2026-08-28T08:00:00+08:00') })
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

interface Habits {
  grade: number
  /** On a school day. */
  minutes: number
  minutesAQuestion: number
  /** Of ten answers, else nine. */
  right?: number
  /** The parent has saved the time panel, and pins a topic every third day. */
  isArranged?: boolean
  hasPet?: boolean
}

const HABITS: Habits[] = [
  { grade: 1, minutes: 40, minutesAQuestion: 2 },
  { grade: 4, minutes: 30, minutesAQuestion: 2, hasPet: true },
  { grade: 6, minutes: 80, minutesAQuestion: 3, isArranged: true },
  { grade: 9, minutes: 80, minutesAQuestion: 3, right: 7 },
  { grade: 11, minutes: 80, minutesAQuestion: 3 },
]

function addChild(grade: number, more = {}): string {
  const stage = grade < 7 ? 'primary' : grade < 10 ? 'junior' : 'senior'
  const subjects = schoolSubjects({ stage, grade })
  return addPupil({ tenantId, name: `${grade} 年级`, stage, grade, subjects, ...more } as const)._id
}

function newChild(habits: Habits) {
  const { grade, minutes, isArranged, hasPet } = habits
  const id = addChild(grade, { weekdayMinutes: minutes, holidayMinutes: 1.5 * minutes })
  if (isArranged) {
    const child = findPupil(id)
    const share = Math.round(minutes / child.subjects!.length)
    child.subjects = child.subjects!.map((each) => ({ ...each, weekdayMinutes: share, holidayMinutes: share }))
  }
  if (hasPet) welcomeFirstPet(id)
  else {
    Object.assign(goalsOf(id), {
      day: [{ key: 'recite-en', metric: 'minutes', value: 10 }],
      week: [{ key: 'writing-zh', metric: 'minutes', value: 40 }],
    })
  }
  const planned = { days: 0, goalDays: 0, reachedDays: 0, weeks: 0, reachedWeeks: 0 }
  return { id, habits, roll: dice(grade), answered: [] as Answered[], planned, petDays: [] as number[] }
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

/** A third of the right answers come with a reason; the other answers are usual mistakes. */
async function practise(child: Child, task: PlanTask, day: number): Promise<void> {
  const { id: studentId, roll, answered } = child
  const { minutesAQuestion, right = 9 } = child.habits
  const { subject, reqId, knowledgeNodeId, content } = task
  const session = { _id: `${studentId}-${day}-${content}`, studentId, topic: content, startMastery: 50 }
  const scope = reqId ? { scopeType: 'req' as const, subject, reqId } : undefined
  inWorld(() => sessions().push({ ...session, knowledgeNodeId, scope }))
  for (let minutes = 0; minutes < task.durationMinutes; minutes += minutesAQuestion) {
    const question = await nextQuestion(child, task, day)
    mock.timers.setTime(Date.now() + minutesAQuestion * MINUTE)
    const isRight = roll.chance(right / 10)
    const answer = isRight ? question.answer : (question.slips?.[0]?.[0] ?? '?')
    const reasoning = isRight && roll.chance(1 / 3) ? plainAnalysisOf(question) : ''
    const sent = { studentId, questionId: question._id, answer, reasoning, sessionId: session._id }
    const { result, topic } = inWorld(() => bookAttempt({ ...sent, durationMs: minutesAQuestion * MINUTE }))
    if (isRight && result.isCorrect === false) console.log(`! refused as wrong: ${answer} to ${question.content}`)
    answered.push({ day, task: session._id, topic, question, isRight: result.isCorrect !== false })
  }
}

const CARE = { feed: ['satiety', 'i_petfood_cake'], clean: ['cleanliness', 'i_petsup_soap'] } as const

/** Feeds and washes the pet as far as the beans go, and tells how it was found: the lower of the two. */
async function lookAfterPet(id: string): Promise<number> {
  for (const { questId, status } of inWorld(() => questsOf(id)))
    if (status === 'claimable') inWorld(() => claimQuest(id, questId))
  const found = inWorld(() => ({ ...requirePet(id) }))
  for (const care of ['feed', 'clean'] as const) {
    const [need, itemId] = CARE[care]
    const isWanted = found[need] < 85 && inWorld(() => !secondsLeft(requirePet(id), care))
    if (isWanted && inWorld(() => purchase(id, itemId)).ok)
      await call('POST', `/students/${id}/pet/${care}`, { itemId })
  }
  return Math.min(found.satiety, found.cleanliness)
}

async function spendDay(child: Child, day: number): Promise<void> {
  const { id, planned, habits, petDays } = child
  if (habits.hasPet) petDays.push(await lookAfterPet(id))
  const { tasks } = await call<DayPlan>('GET', `/students/${id}/plans`)
  planned.days++
  if (tasks.some((task) => task.trainingKey === 'recite-en' && task.durationMinutes >= 10)) planned.goalDays++
  for (const task of tasks) {
    const { trainingKey, durationMinutes } = task
    if (trainingKey) inWorld(() => countTowardsGoals(id, trainingKey, { seconds: 60 * durationMinutes, finished: 1 }))
    else await practise(child, task, day)
  }
  if (inWorld(() => goalPlanOf(id, 'day').achieved)) planned.reachedDays++
  if (habits.hasPet) await lookAfterPet(id)
  const reqId = requirementsOf('数学')[day].id
  if (habits.isArranged && day % 3 === 0) await call('POST', `/students/${id}/plans/pin-topic`, { reqId })
}

/** What parents who look each evening find new, in the order of time. */
const toldParents: Message[] = []

function tellParents(): void {
  for (const message of inWorld(allMessages)) {
    if (message.status !== 'unread' || message.userId !== parent.userId) continue
    toldParents.push({ ...message })
    message.status = 'read'
  }
}

/** What a child who is registered on that day is asked in mathematics. */
async function askBeginner(day: string, grade: number): Promise<string> {
  mock.timers.setTime(Date.parse(`${day}T08:00:00+08:00`))
  const id = inWorld(() => addChild(grade))
  const asked: Question[] = []
  for (let turn = 0; turn < 30; turn++) {
    const scope = { scopeType: 'subject', subject: '数学' }
    const { _id } = await call<PracticeQuestion>('POST', `/students/${id}/practice/requirement-question`, scope)
    const question = inWorld(() => findQuestion(_id))
    inWorld(() => bookAttempt({ studentId: id, questionId: _id, answer: question.answer }))
    asked.push(question)
  }
  const numbers = asked.flatMap(({ content, answer }) => `${content} ${answer}`.match(/\d+/g) ?? []).map(Number)
  const topics = new Set(asked.map(({ topic }) => topic))
  return `year ${grade} on ${day}: numbers up to ${Math.max(...numbers)}; ${[...topics].join('、')}`
}

const beginners = [await askBeginner('2026-08-28', 7), await askBeginner('2026-09-07', 1)]
const parent = inWorld(() => addPerson({ tenantId, roles: ['parent'], account: 'school-days', name: '家长' }))
const children = inWorld(() => HABITS.map(newChild))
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
  tellParents()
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

for (const { habits, answered, planned, petDays } of children) {
  const { days, goalDays, reachedDays, weeks, reachedWeeks } = planned
  const { grade, minutes, isArranged } = habits
  const arranged = isArranged ? ', by subject and with pinned topics' : ''
  console.log(`\nYear ${grade}, ${minutes} minutes a day${arranged}: ${answered.length} answers on ${days} days`)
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
  if (petDays.length) {
    const weeks3 = petDays.slice(0, 21)
    say('pet', `fed and clean to ${Math.min(...weeks3).toFixed(0)} of 100 at least, in the first three weeks`)
    continue
  }
  say('daily goal', `planned in full on ${goalDays} of ${days} days, reached on ${reachedDays}`)
  say('weekly goal', `reached in ${reachedWeeks} of ${weeks} weeks`)
}

console.log('\nTold to parents')
for (const { habits, id } of children) {
  const about = toldParents.filter(({ link }) => link?.includes(id))
  const kinds = Object.entries(countsBy(about, ({ type }) => type)).map(([type, count]) => `${count} × ${type}`)
  say(`year ${habits.grade}`, kinds.join(', '))
}
for (const { day, title, content } of toldParents) say(day, `${title} | ${content}`)

console.log('\nBeginners')
for (const told of [...beginners, await askBeginner('2027-02-04', 1)]) console.log(`  ${told}`)

console.log('\nProcessor time of a next question in ms, the median and the longest')
for (const [day, list] of times.entries()) {
  const sorted = list?.toSorted((one, other) => one - other)
  if (sorted && day % Math.ceil(DAYS / 10) === 0)
    say(`day ${day + 1}`, `${sorted[sorted.length >> 1].toFixed(1)}, ${sorted.at(-1)!.toFixed(1)}`)
}
await service.close()
