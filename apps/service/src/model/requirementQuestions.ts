// The backend writes a question for each way of examining. Here one of the bank stands in: the requirement's own
// where there is one, else the nearest of its subject.
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { FIRST_QUESTIONS, QUESTIONS } from '#seed/questionBank.ts'
import { ServiceError } from '#server/errors.ts'
import { digest } from '../../../../scripts/data/curriculum/modeIds.ts'
import { pointOf } from './knowledge.ts'
import { addQuestion, type Question, questionSupply } from './questions.ts'
import { tierOf } from './standing.ts'
import { findRequirement, type Requirement, requirementsOf, subjectOf } from './syllabus.ts'
import { gradesOf } from './textbook.ts'

const ownRequirementOf = ({ subject, topic, knowledgePointIds }: Question) =>
  topic
    ? requirementsOf(subject).find(({ name }) => name === topic)
    : findRequirement(pointOf(knowledgePointIds[0])?.reqId)

/** A question for one of the requirements, standing for a way of examining that is still open at the pupil's tier. */
export async function askWithin(studentId: string, requirements: Requirement[]): Promise<PracticeQuestion> {
  const supply = questionSupply(studentId)
  const [first] = requirements
  const ofSubject = [...QUESTIONS, ...FIRST_QUESTIONS].filter(({ subject }) => subject === subjectOf(first))
  const isPrimary = (stage: string) => gradesOf(subjectOf(first), stage)[1] <= 6
  const near = (isNear: (own: Requirement) => boolean) =>
    supply.choose(
      ofSubject.filter((question) => {
        const own = ownRequirementOf(question)
        return own && isNear(own)
      }),
    )

  const own = near((requirement) => requirements.includes(requirement))
  const question =
    own ??
    near(({ topic, stage }) => topic === first.topic && stage === first.stage) ??
    near(({ stage }) => stage === first.stage) ??
    near(({ stage }) => isPrimary(stage) === isPrimary(first.stage)) ??
    supply.choose(ofSubject)
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这个范围暂时没有可出的题，请换一个范围')

  const [{ requirement, modeId }] = (own ? [ownRequirementOf(own)!] : requirements)
    .flatMap((requirement) => tierOf(studentId, requirement).modes.map((mode) => ({ ...mode, requirement })))
    .sort((one, other) => Number(one.perfect) - Number(other.perfect) || one.attempts - other.attempts)
  const made = { _id: `${question._id}.${digest(modeId)}`, reqId: requirement.id, topic: requirement.name, modeId }
  return supply.make([addQuestion({ ...question, ...made })])
}
