import { plainAnalysisOf } from '#model/judge/wording.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { stepOf } from '#seed/questionBank.ts'
import { rounded } from '#server/sums.ts'
import { drawAnew, stepsTaught } from './drawnQuestions.ts'
import { exactly, findQuestion, type Question, questionSupply, questionsOfNode, sameAs } from './questions.ts'
import { ownRequirementOf, questionsLike } from './requirementQuestions.ts'
import { closeness } from './vectorIndex.ts'

/** What has less in common is no help to somebody who wants to try the same again. */
const LEAST = 0.35

/** Of one that was made for a leaf of the English tree, that of its knowledge point. */
const requirementOf = (question: Question) =>
  ownRequirementOf(question) ?? ownRequirementOf({ ...question, topic: undefined })

/** What a question is about, and the field to which that belongs. */
function matterOf(question: Question): (string | null | undefined)[] {
  const requirement = requirementOf(question)
  const point = pointOf(question.knowledgePointIds[0])
  return requirement ? [requirement.id, `${requirement.stage} ${requirement.topic}`] : [point?.id, point?.parentId]
}

const textOf = (question: Question): string => {
  const { knowledge, approach, mechanism } = question.sixLayerAnalysis ?? {}
  const reasons = question.keyPoints.map(({ expectation }) => expectation)
  return [question.content, ...reasons, plainAnalysisOf(question), knowledge, approach, mechanism].join(' ')
}

const signsIn = (text: string): string[] => text.match(/[+−×÷]/g) ?? []

/** Neither 7 + 9 nor a tale that comes to it is practice for 13 − 6. */
function isOtherSum({ content }: Question, other: Question): boolean {
  const worked = signsIn(other.content + plainAnalysisOf(other))
  return signsIn(content).length > 0 && worked.length > 0 && !signsIn(content).some((sign) => worked.includes(sign))
}

/** From 0 to 1: mostly what two questions are about, and then how much of their texts and solutions is the same. */
function similarityOf(one: Question, other: Question): number {
  const [[matter, field], [itsMatter, itsField]] = [matterOf(one), matterOf(other)]
  const kinship = matter && matter === itsMatter ? 0.6 : field && field === itsField ? 0.3 : 0
  const likeness = kinship + 0.4 * closeness(textOf(one), textOf(other)) - (isOtherSum(one, other) ? 0.1 : 0)
  return rounded(Math.max(0, likeness), 2)
}

/** The most similar first; of patterns there are new drawings, made for the pupil. */
export function similarTo(studentId: string, question: Question): { similar: Question; similarity: number }[] {
  const point = pointOf(question.knowledgePointIds[0])
  const near = [point?.id, point?.parentId].flatMap((id) => (id ? questionsOfNode(id) : []))
  const reqId = requirementOf(question)?.id
  const { openForms } = questionSupply(studentId)
  return [...new Set([...near, ...questionsLike({ reqId })])]
    .filter((each) => (each.drawing || sameAs(each) !== sameAs(question)) && openForms(each).length)
    .filter((each) => stepsTaught(studentId, each).length)
    .map((each) => (each.drawing ? drawAnew(studentId, each, stepOf(question)) : findQuestion(each._id)))
    .filter((each) => exactly(each) !== exactly(question))
    .map((similar) => ({ similar, similarity: similarityOf(question, similar) }))
    .filter(({ similarity }) => similarity >= LEAST)
    .sort((one, other) => other.similarity - one.similarity)
}
