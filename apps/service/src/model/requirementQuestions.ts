// The backend writes a question for each way of examining. Here one of the bank stands in: the requirement's own
// where there is one, else the nearest of its subject, which then says what it is about and counts for that.
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { stageOfGrade } from '#domain/school.ts'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { ServiceError } from '#server/errors.ts'
import { digest } from '../../../../scripts/data/curriculum/modeIds.ts'
import { attemptsOf } from './attempts.ts'
import { findNode, pointOf } from './contentNodes.ts'
import { POINTS } from './knowledge.ts'
import { addQuestion, findQuestion, type Question, questionSupply, questionsOfNode, sameAs } from './questions.ts'
import { tierOf } from './standing.ts'
import { findRequirement, type Requirement, requirementsOf, subjectOf } from './syllabus.ts'
import { gradesOf } from './textbook.ts'

/** So many of the latest answers have to lie between two to the same question, as long as there are others. */
const REST = 2

const stageOf = (requirement: Requirement) =>
  stageOfGrade('six_three', gradesOf(subjectOf(requirement), requirement.stage)[0])

/** The requirement that a question of the bank is about. */
export function ownRequirementOf({ subject, stage, topic, knowledgePointIds }: Question): Requirement | undefined {
  if (!topic) return findRequirement(POINTS.find(({ id }) => id === knowledgePointIds[0])?.reqId)
  return requirementsOf(subject).find((requirement) => requirement.name === topic && stageOf(requirement) === stage)
}

const OWN = [...QUESTIONS, ...TOPIC_QUESTIONS].flatMap((question) => {
  const requirement = ownRequirementOf(question)
  return requirement ? [{ question, requirement }] : []
})
const ASKED = new Set(OWN.map(({ requirement }) => requirement))

export const hasQuestion = (requirement: Requirement): boolean => ASKED.has(requirement)

/** From the first list that has one: a question that wasn't answered just now. */
function chooseFresh(studentId: string, lists: Question[][]): Question {
  const supply = questionSupply(studentId)
  const latest = attemptsOf(studentId)
    .slice(-REST)
    .map(({ questionId }) => sameAs(findQuestion(questionId)))
  for (const list of lists) {
    const question = supply.choose(list.filter((each) => !latest.includes(sameAs(each))))
    if (question) return question
  }
  const question = supply.choose(lists.flat())
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这个范围暂时没有可出的题，请换一个范围')
  return question
}

/** The question as one for its own requirement, standing for a way of examining that is still open at the pupil's tier. */
function askedFor(studentId: string, question: Question, isOwn: boolean): Question {
  const requirement = ownRequirementOf(question)
  if (!requirement) return question
  const [{ modeId }] = tierOf(studentId, requirement).modes.sort(
    (one, other) => Number(one.perfect) - Number(other.perfect) || one.attempts - other.attempts,
  )
  const made = { _id: `${question._id}.${digest(modeId)}`, reqId: requirement.id, topic: requirement.name, modeId }
  if (isOwn) return addQuestion({ ...question, ...made })
  // One clause, since pupils can take each clause of a stem into their thoughts.
  const aside = `（先练一道「${requirement.name.replaceAll('、', ' ')}」的题。）\n`
  const stem = { content: aside + question.content, segments: [aside, ...(question.segments ?? [])] }
  return addQuestion({ ...question, ...made, _id: `${made._id}.aside`, ...stem })
}

/** The questions for the requirements, then those ever further from the first of them. */
function questionsAround(requirements: Requirement[]): Question[][] {
  const [first] = requirements
  const ofSubject = OWN.filter(({ question }) => question.subject === subjectOf(first))
  const where = (isNear: (requirement: Requirement) => boolean) =>
    ofSubject.flatMap(({ question, requirement }) => (isNear(requirement) ? [question] : []))
  return [
    where((requirement) => requirements.includes(requirement)),
    where(({ topic, stage }) => topic === first.topic && stage === first.stage),
    where(({ stage }) => stage === first.stage),
    where((requirement) => stageOf(requirement) === stageOf(first)),
    where(() => true),
  ]
}

/** On the same requirement, then on others of its topic. */
export function questionsLike({ reqId }: Question): Question[] {
  const requirement = findRequirement(reqId)
  return requirement ? questionsAround([requirement]).slice(0, 2).flat() : []
}

/** A question for one of the requirements. */
export async function askWithin(studentId: string, requirements: Requirement[]): Promise<PracticeQuestion> {
  const [own, ...near] = questionsAround(requirements)
  const question = chooseFresh(studentId, [own, ...near])
  return questionSupply(studentId).make([askedFor(studentId, question, own.includes(question))])
}

/** A question of the knowledge point, or else one near it. */
export async function askAbout(studentId: string, nodeId: string): Promise<PracticeQuestion> {
  const own = questionsOfNode(nodeId)
  const { parentId } = findNode(nodeId)
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const near = requirement ? questionsAround([requirement]) : [parentId ? questionsOfNode(parentId) : []]
  const question = chooseFresh(studentId, [own, ...near])
  return questionSupply(studentId).make([own.includes(question) ? question : askedFor(studentId, question, false)])
}
