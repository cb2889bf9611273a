import type { PracticeQuestion, SixLayerAnalysis } from '#api/practiceApi.ts'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import type { Question } from '#seed/questions/written.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { changed, memory, perPupil, slice } from '#server/store.ts'
import { think } from '#server/thinking.ts'
import { allPoints, findNode } from './contentNodes.ts'
import { requirePracticeAllowed } from './dailyLimits.ts'

export type { Question }

const made = slice('madeQuestions', 1, (): Record<string, Question> => ({}))

/** Keeps a question that a route has made, so that it can be reviewed, answered and looked up like those of the bank. */
export function addQuestion(question: Question): Question {
  made()[question._id] = question
  changed()
  return question
}

const BANK = new Map([...QUESTIONS, ...TOPIC_QUESTIONS].map((question) => [question._id, question]))

/** A question of the bank stays the same one when it is asked for a requirement, under another id. */
export const sameAs = ({ _id, fingerprint }: Question) => fingerprint ?? _id

/** What operators did about reports. A withdrawn question is served no more, but its answers can still be read. */
const rulings = slice('questionRulings', 1, () => ({
  answers: {} as Record<string, string>,
  withdrawn: [] as string[],
}))

export const isWithdrawn = (question: Question): boolean => rulings().withdrawn.includes(sameAs(question))

/** False when it was withdrawn before. */
export function withdrawQuestion(question: Question): boolean {
  if (isWithdrawn(question)) return false
  rulings().withdrawn.push(sameAs(question))
  return true
}

/** An answer as an operator typed it: of a choice's "B. 3 m" only the letter counts. */
export const standardAnswer = (type: Question['type'], typed: string): string =>
  (type === 'choice' && /^[A-F](?:[、,，] ?[A-F]|[A-F])*(?![a-z])/.exec(typed)?.[0].replace(/[^A-F]/g, '')) || typed

export function correctAnswer(question: Question, answer: string): void {
  rulings().answers[sameAs(question)] = standardAnswer(question.type, answer)
}

function corrected(question: Question): Question {
  const answer = rulings().answers[sameAs(question)]
  // What else was written for the old answer may be wrong with it.
  return answer ? { ...question, answer, answers: undefined, points: undefined, slip: undefined } : question
}

export const allQuestions = (): Question[] =>
  [...QUESTIONS, ...Object.values(made())].filter((question) => !isWithdrawn(question)).map(corrected)

export function findQuestion(questionId: string): Question {
  const question = BANK.get(questionId) ?? made()[questionId]
  if (!question?._id) throw notFound('题目')
  return corrected(question)
}

/** Those of a knowledge point, or of all points of a module or a subject. */
export function questionsOfNode(nodeId: string): Question[] {
  const { name, nodeType } = findNode(nodeId)
  const points = allPoints().filter(({ id, parentId, subject }) =>
    nodeType === 'subject' ? subject === name : id === nodeId || parentId === nodeId,
  )
  const bank = [...QUESTIONS, ...Object.values(made()).filter(({ intake }) => intake)]
  return bank.filter(({ knowledgePointIds }) => points.some(({ id }) => knowledgePointIds.includes(id)))
}

/** How often each question was handed out, and those that the pupil reported as faulty. */
const handedOut = perPupil('supply', 2, () => ({ times: {} as Record<string, number>, reported: [] as string[] }))
const servedAt = memory(() => new Map<string, number>())

/** Chooses questions so that a pupil sees the least seen one next, and never one that was reported. */
export function questionSupply(studentId: string) {
  const { times, reported } = handedOut(studentId)
  const timesOf = (question: Question) => times[sameAs(question)] ?? 0

  const choose = (candidates: Question[]): Question | undefined =>
    candidates
      .filter((question) => !reported.includes(sameAs(question)) && !isWithdrawn(question))
      .sort((one, other) => timesOf(one) - timesOf(other))[0]

  const serve = (question: Question): PracticeQuestion => {
    requirePracticeAllowed(studentId)
    const { slip, points, intake, ...shown } = corrected(question)
    times[sameAs(question)] = timesOf(question) + 1
    servedAt().set(question._id, Date.now())
    changed()
    return { ...shown, sixLayerAnalysis: layersOf(question) }
  }

  return {
    choose,
    serve,
    /** A question that isn't there yet takes its time. */
    async make(candidates: Question[]): Promise<PracticeQuestion> {
      const question = choose(candidates)
      if (!question) throw new ServiceError(503, 'NO_QUESTION', '这里的题目都报过错了，请换一个知识点')
      await think(700)
      return serve(question)
    },
    /** False when it was reported before. */
    report(questionId: string): boolean {
      const known = sameAs(findQuestion(questionId))
      if (reported.includes(known)) return false
      reported.push(known)
      return true
    },
  }
}

export const secondsSinceServed = ({ _id }: Question): number =>
  (Date.now() - (servedAt().get(_id) ?? Date.now())) / 1000

/** Finished for a question of the bank; for one that is made on the spot it arrives in two steps. */
export function layersOf(question: Question): SixLayerAnalysis | undefined {
  const { sixLayerAnalysis: whole, formSource } = question
  const seconds = secondsSinceServed(question)
  if (!whole || formSource !== 'realtime' || seconds >= 8) return whole
  return seconds < 4 ? { status: 'pending' } : { status: 'partial', statement: whole.statement, intent: whole.intent }
}

/** The standard solution without its markup. */
export const plainAnalysisOf = ({ analysis }: Question): string => analysis.replace(/<[^>]+>/g, '')
