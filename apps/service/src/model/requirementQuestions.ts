// The backend writes a question for each way of examining. Here one of the bank stands in: the requirement's own
// where there is one, else the nearest of its subject, which then says what it is about and counts for that.

import { digest } from '@vellora/curriculum/modeIds.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { stageOfGrade } from '#domain/school.ts'
import { DRAWN_QUESTIONS, QUESTIONS, stepOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { STEPS, type Step } from '#seed/questions/pattern.ts'
import { ServiceError } from '#server/errors.ts'
import { type Attempt, attemptsOf, isWrong } from './attempts.ts'
import { findNode, pointOf } from './contentNodes.ts'
import { lastDays, onDay, today } from './days.ts'
import { drawAnew } from './drawnQuestions.ts'
import { POINTS } from './knowledge.ts'
import { addQuestion, findQuestion, type Question, questionSupply, questionsOfNode, sameAs } from './questions.ts'
import { tierOf } from './standing.ts'
import { findRequirement, type Requirement, requirementsOf, SYLLABUS, subjectOf } from './syllabus.ts'
import { gradesOf, lessonsOf } from './textbook.ts'

/** So many of the latest answers have to lie between two to the same question, as long as there are others. */
const REST = 2
/** What was answered rightly rests so many days, as long as there are others. */
const DAYS_OF_REST = 7

const stageOf = (requirement: Requirement) =>
  stageOfGrade('six_three', gradesOf(subjectOf(requirement), requirement.stage)[0])

/** The requirement that a question of the bank is about. */
export function ownRequirementOf({ subject, stage, topic, knowledgePointIds }: Question): Requirement | undefined {
  if (!topic) return findRequirement(POINTS.find(({ id }) => id === knowledgePointIds[0])?.reqId)
  return requirementsOf(subject).find((requirement) => requirement.name === topic && stageOf(requirement) === stage)
}

const OWN = [...QUESTIONS, ...TOPIC_QUESTIONS, ...DRAWN_QUESTIONS].flatMap((question) => {
  const requirement = ownRequirementOf(question)
  return requirement ? [{ question, requirement }] : []
})
const ASKED = new Set(OWN.map(({ requirement }) => requirement))

export const hasQuestion = (requirement: Requirement): boolean => ASKED.has(requirement)

interface Around {
  own: Question[]
  /** The nearest first. */
  near: Question[][]
  /** Only where there is nothing else; the nearest years first. */
  far: Question[]
}

/** One that is due again, of its own or near by; a mistake of another day comes before what is new. */
function chooseFresh(studentId: string, { own, near, far }: Around): Question {
  const supply = questionSupply(studentId)
  const askedIn = ({ questionId }: Attempt) => sameAs(findQuestion(questionId))
  const justNow = attemptsOf(studentId, onDay()).slice(-REST).map(askedIn)
  // A pattern rests only after a mistake: otherwise it comes with other figures next time.
  const lately = new Map(
    attemptsOf(studentId, lastDays(DAYS_OF_REST)).map((attempt) => [
      askedIn(attempt),
      isWrong(attempt) || !findQuestion(attempt.questionId).drawing ? attempt : undefined,
    ]),
  )
  const isJustAsked = (question: Question) => justNow.slice(question.drawing ? -1 : 0).includes(sameAs(question))
  const isOfAnotherDay = (last?: Attempt) => last?.day !== today()
  const wasMissed = (last?: Attempt) => last && isWrong(last) && isOfAnotherDay(last)
  const isRested = (last?: Attempt) => !last || wasMissed(last)
  const stepsOff = (question: Question) =>
    question.drawing ? 0 : Math.abs(stepOf(question) - stepAt(studentId, question))
  const rounds: [lists: Question[][], isDue: (last?: Attempt) => unknown, mayRepeat?: boolean][] = [
    [[own], wasMissed],
    [[own], isRested],
    [[own], isOfAnotherDay],
    // Rather the same pattern twice running than another topic.
    [[own.filter(({ drawing }) => drawing)], isOfAnotherDay, true],
    [[near.flat()], wasMissed],
    [near, isRested],
    [near, isOfAnotherDay],
    [[[...own, ...near.flat()], far], () => true],
  ]
  for (const [lists, isDue, mayRepeat] of rounds) {
    for (const list of lists) {
      const due = list.filter((each) => (mayRepeat || !isJustAsked(each)) && isDue(lately.get(sameAs(each))))
      const question = supply.choose(due, stepsOff)
      if (question) return question
    }
  }
  const question = supply.choose([...own, ...far])
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这个范围暂时没有可出的题，请换一个范围')
  return question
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
  const [{ modeId }] = tierOf(studentId, requirement).modes.sort(
    (one, other) => Number(one.perfect) - Number(other.perfect) || one.attempts - other.attempts,
  )
  // Lists name questions by the end of their ids.
  const _id = `${question._id}${isOwn ? '' : ASIDE}.${digest(question._id + modeId)}`
  const made = { _id, reqId: requirement.id, topic: requirement.name, modeId }
  if (isOwn) return addQuestion({ ...question, ...made })
  // One clause, since pupils can take each clause of a stem into their thoughts.
  const aside = `（先练一道「${requirement.name.replaceAll('、', ' ')}」的题。）\n`
  const stem = { content: aside + question.content, segments: [aside, ...(question.segments ?? [])] }
  return addQuestion({ ...question, ...made, ...stem })
}

const ASIDE = '.aside'

/** Whether it stood in for a question on another topic. */
export const isAside = (questionId: string): boolean => questionId.includes(ASIDE)

/** The school year in which each requirement is taught. */
const YEARS = new Map(
  [...SYLLABUS.keys()].flatMap(lessonsOf).map(({ requirement, volume }) => [requirement, volume.grade]),
)

/** The questions for the requirements, and those of what was taught by then: of their topic, then the latest first. */
function questionsAround(requirements: Requirement[]): Around {
  const [first] = requirements
  const yearOf = (requirement: Requirement) => YEARS.get(requirement)!
  const year = Math.max(...requirements.map(yearOf))
  const ofSubject = OWN.filter(({ question }) => question.subject === subjectOf(first))
  const where = (isNear: (requirement: Requirement) => boolean) =>
    ofSubject.flatMap(({ question, requirement }) => (isNear(requirement) ? [question] : []))
  return {
    own: where((requirement) => requirements.includes(requirement)),
    near: [
      where((other) => other.topic === first.topic && other.stage === first.stage && yearOf(other) <= year),
      ...[0, 1, 2].map((ago) => where((other) => yearOf(other) === year - ago)),
    ],
    far: ofSubject
      .toSorted((one, other) => Math.abs(yearOf(one.requirement) - year) - Math.abs(yearOf(other.requirement) - year))
      .map(({ question }) => question),
  }
}

/** On the same requirement, then on others of its topic. */
export function questionsLike({ reqId }: Pick<Question, 'reqId'>): Question[] {
  const requirement = findRequirement(reqId)
  if (!requirement) return []
  const { own, near } = questionsAround([requirement])
  return [...own, ...near[0]]
}

/** A question for one of the requirements. */
export async function askWithin(studentId: string, requirements: Requirement[]): Promise<PracticeQuestion> {
  const around = questionsAround(requirements)
  const question = chooseFresh(studentId, around)
  return questionSupply(studentId).make([askedFor(studentId, question, around.own.includes(question))])
}

/** A question of the knowledge point, or else one near it. */
export async function askAbout(studentId: string, nodeId: string): Promise<PracticeQuestion> {
  const own = questionsOfNode(nodeId)
  const { parentId } = findNode(nodeId)
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const around = requirement
    ? questionsAround([requirement])
    : { near: [], far: parentId ? questionsOfNode(parentId) : [] }
  const question = chooseFresh(studentId, { ...around, own })
  return questionSupply(studentId).make([own.includes(question) ? question : askedFor(studentId, question, false)])
}
