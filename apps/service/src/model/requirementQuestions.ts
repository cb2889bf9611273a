// The backend writes a question for each way of examining. Here one of the bank stands in: the requirement's own
// where there is one, else the nearest of its subject, which then says what it is about and counts for that.

import { digest } from '@vellora/curriculum/modeIds.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { groupBy } from '#domain/lists.ts'
import { stageOfGrade } from '#domain/school.ts'
import { QUESTIONS, sampleOf, stepOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { PATTERNS, STEPS, type Step } from '#seed/questions/pattern.ts'
import { ServiceError } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { type Attempt, attemptsOf, isWrong } from './attempts.ts'
import { findNode, pointOf } from './contentNodes.ts'
import { lastDays, onDay, today } from './days.ts'
import { drawAnew, isRow, stepsTaught } from './drawnQuestions.ts'
import { POINTS } from './knowledge.ts'
import { courseOf } from './learnedLine.ts'
import { findPupil, type Pupil } from './pupils.ts'
import {
  addQuestion,
  findQuestion,
  type Question,
  questionSupply,
  questionsOfNode,
  sameAs,
  takenIn,
} from './questions.ts'
import { openModeOf, tierOf } from './standing.ts'
import { findRequirement, type Requirement, requirementsOf, SYLLABUS, subjectOf } from './syllabus.ts'
import { gradesOf, volumesOf } from './textbook.ts'

/** So many of the latest answers have to lie between two to the same question, as long as there are others. */
const REST = 2
/** What was answered rightly rests so many days, as long as there are others. */
const DAYS_OF_REST = 7

const stageOf = (requirement: Requirement) =>
  stageOfGrade('six_three', gradesOf(subjectOf(requirement), requirement.stage)[0])

const nameIn = (subject: string, name: string) => `${subject} ${name}`
const NAMED = groupBy([...SYLLABUS.keys()].flatMap(requirementsOf), (each) => nameIn(subjectOf(each), each.name))

type About = Pick<Question, 'subject' | 'stage' | 'topic'> & Partial<Pick<Question, 'knowledgePointIds'>>

/** The requirement that a question of the bank, or a pattern, is about. */
export function ownRequirementOf({ subject, stage, topic, knowledgePointIds = [] }: About): Requirement | undefined {
  if (!topic) return findRequirement(POINTS.find(({ id }) => id === knowledgePointIds[0])?.reqId)
  return NAMED.get(nameIn(subject, topic))?.find((requirement) => stageOf(requirement) === stage)
}

const WRITTEN = groupBy([...QUESTIONS, ...TOPIC_QUESTIONS], ownRequirementOf)
const DRAWN = groupBy(PATTERNS, ownRequirementOf)

/** One question of each pattern. */
export const samplesFor = (requirement: Requirement | undefined): Question[] =>
  (DRAWN.get(requirement) ?? []).map(sampleOf)

const questionsFor = (requirements: Requirement[]): Question[] => [
  ...requirements.flatMap((requirement) => [...(WRITTEN.get(requirement) ?? []), ...samplesFor(requirement)]),
  ...takenIn().filter((question) => requirements.some((requirement) => requirement === ownRequirementOf(question))),
]

export const hasQuestion = (requirement: Requirement): boolean => WRITTEN.has(requirement) || DRAWN.has(requirement)

interface Around {
  /** A knowledge point's very own first. */
  own: Question[][]
  /** What the pupil was taught, then what the same term still brings; the nearest first. */
  near: Question[][]
  /** Only where there is nothing else; the nearest first. */
  far: Question[]
}

/** One that is due again, of its own or near by; a mistake of another day comes first. `onScreen` is about to be answered. */
function chooseFresh(studentId: string, { own, near, far }: Around, onScreen?: string): Question | undefined {
  const supply = questionSupply(studentId)
  const askedIn = ({ questionId }: Attempt) => sameAs(findQuestion(questionId))
  const justNow = [...attemptsOf(studentId, onDay()).map(askedIn), ...(onScreen ? [onScreen] : [])].slice(-REST)
  // A pattern rests only after a mistake: otherwise it comes with other figures next time. Of a list only the row rests.
  const counts = (attempt: Attempt, question: Question) =>
    !question.drawing || (isWrong(attempt) && !(attempt.day === today() && isRow(question)))
  const lately = new Map(
    attemptsOf(studentId, lastDays(DAYS_OF_REST)).map((attempt) => [
      askedIn(attempt),
      counts(attempt, findQuestion(attempt.questionId)) ? attempt : undefined,
    ]),
  )
  const isJustAsked = (question: Question) => justNow.slice(question.drawing ? -1 : 0).includes(sameAs(question))
  const isOfAnotherDay = (last?: Attempt) => last?.day !== today()
  const wasMissed = (last?: Attempt) => last && isWrong(last) && isOfAnotherDay(last)
  const isRested = (last?: Attempt) => !last || wasMissed(last)
  const isNotMissedToday = (last?: Attempt) => !last || !isWrong(last) || isOfAnotherDay(last)
  const stepsOff = (question: Question) =>
    question.drawing ? 0 : Math.abs(stepOf(question) - stepAt(studentId, question))
  const rounds: [lists: Question[][], isDue: (last?: Attempt) => unknown, mayRepeat?: boolean][] = [
    [own, wasMissed],
    [own, isRested],
    [own, isOfAnotherDay],
    // Rather the same pattern twice running than another topic.
    [[own.flat().filter(({ drawing }) => drawing)], isOfAnotherDay, true],
    [[near.flat()], wasMissed],
    [near, isRested],
    // When all were asked this week, the least seen one comes rather than the nearest.
    [[near.flat()], isOfAnotherDay],
    [[[...own.flat(), ...near.flat()], far], isNotMissedToday],
  ]
  for (const [lists, isDue, mayRepeat] of rounds) {
    for (const list of lists) {
      const due = list.filter((each) => (mayRepeat || !isJustAsked(each)) && isDue(lately.get(sameAs(each))))
      const question = supply.choose(
        due.filter((each) => (each.drawing || sameAs(each) !== onScreen) && stepsTaught(studentId, each).length),
        stepsOff,
      )
      if (question) return question
    }
  }
  const all = [...own.flat(), ...near.flat(), ...far]
  // An exam with few questions of its own rather repeats a right answer than today's mistake.
  const due = all.filter((each) => isNotMissedToday(lately.get(sameAs(each))) && stepsTaught(studentId, each).length)
  return supply.choose(due) ?? supply.choose(all)
}

/** How difficult the pupil's questions are: the tiers from the third on ask for the demanding ones. */
function stepAt(studentId: string, question: Question): Step {
  const requirement = ownRequirementOf(question)
  return requirement ? STEPS[Math.min(tierOf(studentId, requirement).level, STEPS.length) - 1] : 0
}

/** The question as one for its own requirement, standing for a way of examining that is still open at the pupil's tier. */
function askedFor(studentId: string, chosen: Question, isOwn: boolean): Question {
  const question = drawAnew(studentId, chosen, stepAt(studentId, chosen))
  const requirement = ownRequirementOf(question)
  if (!requirement) return question
  const modeId = openModeOf(studentId, requirement)
  // Lists name questions by the end of their ids.
  const _id = `${question._id}${isOwn ? '' : ASIDE}.${digest(question._id + modeId)}`
  // The bank keeps one of each question that was taken in.
  const asked = { fingerprint: sameAs(question), intake: undefined }
  const made = { ...asked, _id, reqId: requirement.id, topic: requirement.name, modeId }
  if (isOwn) return addQuestion({ ...question, ...made })
  // One clause, since pupils can take each clause of a stem into their thoughts.
  const aside = `（先练一道「${requirement.name.replaceAll('、', ' ')}」的题。）\n`
  const stem = { content: aside + question.content, segments: [aside, ...(question.segments ?? [])] }
  return addQuestion({ ...question, ...made, ...stem })
}

const ASIDE = '.aside'

/** Whether it stood in for a question on another topic. */
export const isAside = (questionId: string): boolean => questionId.includes(ASIDE)

/** The questions for the requirements, and those that can stand in for them: what stands before them in the book first. */
function questionsAround(pupil: Pupil, requirements: Requirement[]): Around {
  const [first] = requirements
  const { units, place } = courseOf(pupil, subjectOf(first))
  const found = units.findLastIndex(({ topics }) => topics.some((topic) => requirements.includes(topic)))
  const at = found < 0 ? place : found
  const reach = Math.max(at, place)
  const termEnd = units.findLastIndex(({ volume }) => volume === units[reach]?.volume)
  const before = units.slice(0, at + 1).reverse()
  const isAkin = ({ topic, stage }: Requirement) => topic === first.topic && stage === first.stage
  const near = [before.flatMap(({ topics }) => topics.filter(isAkin))]
  near.push(...[...before, ...units.slice(at + 1, termEnd + 1)].map(({ topics }) => topics))
  return {
    own: [questionsFor(requirements)],
    near: near.map(questionsFor),
    far: questionsFor(units.slice(termEnd + 1).flatMap(({ topics }) => topics)),
  }
}

/** On the same requirement, then on others of its topic that are taught before it. */
export function questionsLike({ reqId }: Pick<Question, 'reqId'>): Question[] {
  const requirement = findRequirement(reqId)
  if (!requirement) return []
  const taught = volumesOf(subjectOf(requirement)).flatMap(({ units }) =>
    units.flatMap(({ lessons }) => lessons.map((lesson) => lesson.requirement)),
  )
  const before = taught.slice(0, taught.indexOf(requirement)).reverse()
  const isAkin = ({ topic, stage }: Requirement) => topic === requirement.topic && stage === requirement.stage
  return questionsFor([requirement, ...before.filter(isAkin)])
}

export const isExamDue = (studentId: string, requirement: Requirement): boolean =>
  hasQuestion(requirement) && tierOf(studentId, requirement).isExamDue

/** The question as the exam that ends a tier. */
export const asExam = (question: Question): Question =>
  addQuestion({ ...question, _id: `${question._id}.exam`, questionKind: PROMOTION_EXAM_KIND })

/** The exam that is due at one of the requirements, the one practised last first. */
function examWithin(studentId: string, requirements: Requirement[]): Question | undefined {
  const practised = new Set(attemptsOf(studentId).map(({ reqId }) => reqId))
  const due = requirements.filter(({ id }) => practised.has(id)).filter((each) => isExamDue(studentId, each))
  const latest = [...practised].findLast((reqId) => due.some(({ id }) => id === reqId))
  const own = questionsFor(due.filter(({ id }) => id === latest))
  const chosen = chooseFresh(studentId, { own: [own], near: [], far: [] })
  return chosen && asExam(askedFor(studentId, chosen, true))
}

/** A question for one of the requirements: as far as the pupil was taught some of them, for those, the latest first. */
export async function askWithin(studentId: string, requirements: Requirement[]): Promise<PracticeQuestion> {
  const exam = examWithin(studentId, requirements)
  if (exam) return questionSupply(studentId).make([exam])
  const pupil = findPupil(studentId)
  const { units, place } = courseOf(pupil, subjectOf(requirements[0]))
  const latestFirst = units.slice(0, place + 1).reverse()
  const taught = latestFirst.flatMap(({ topics }) => topics.filter((topic) => requirements.includes(topic)))
  const question =
    pinnedAt(studentId, requirements.length === 1 ? requirements[0].id : '') ??
    chooseFresh(studentId, questionsAround(pupil, taught.length ? taught : requirements))
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这个范围暂时没有可出的题，请换一个范围')
  const isOwn = questionsFor(requirements).includes(question)
  return questionSupply(studentId).make([askedFor(studentId, question, isOwn)])
}

/** For trials that need a certain question: by knowledge point or requirement, the one that its practice gives. */
export const pinnedQuestions = memory((): Record<string, string> => ({}))

/** For as long as it may be asked. */
function pinnedAt(studentId: string, id: string): Question | undefined {
  const pinned = pinnedQuestions()[id]
  return pinned ? questionSupply(studentId).choose([findQuestion(pinned)]) : undefined
}

/** The next question of a knowledge point, or else one near it. `onScreen` is one that is about to be answered. */
export function chooseAbout(studentId: string, nodeId: string, onScreen?: string): Question | undefined {
  const pinned = pinnedAt(studentId, nodeId)
  if (pinned) return pinned
  const { parentId } = findNode(nodeId)
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const around = requirement
    ? questionsAround(findPupil(studentId), [requirement])
    : { own: [], near: [], far: parentId ? questionsOfNode(parentId) : [] }
  return chooseFresh(studentId, { ...around, own: [questionsOfNode(nodeId), ...around.own] }, onScreen)
}

/** What was chosen for a knowledge point, as it is asked now. */
export function askedAt(studentId: string, nodeId: string, chosen: Question): Question {
  const isOwn = ownRequirementOf(chosen)?.id === pointOf(nodeId)?.reqId
  return questionsOfNode(nodeId).includes(chosen) ? chosen : askedFor(studentId, chosen, isOwn)
}

export async function askAbout(studentId: string, nodeId: string): Promise<PracticeQuestion> {
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const exam = requirement && examWithin(studentId, [requirement])
  const chosen = exam ? undefined : chooseAbout(studentId, nodeId)
  const question = exam ?? (chosen && askedAt(studentId, nodeId, chosen))
  return questionSupply(studentId).make(question ? [question] : [])
}
