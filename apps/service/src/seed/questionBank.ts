import { readdirSync } from 'node:fs'
import { dice } from '#server/random.ts'
import { asServed } from './questions/bank.ts'
import { FIRST_STEPS } from './questions/firstSteps.ts'
import { type Stage, TOPIC_LISTS } from './questions/forTopics.ts'
import {
  asked,
  type Figure,
  fingerprintOf,
  type Pattern,
  patternOfDrawing,
  patternWith,
  type Step,
} from './questions/pattern.ts'
import { shareWithScience } from './questions/shared.ts'
import type { ForTopic, Question } from './questions/written.ts'

export { QUESTIONS } from './questions/bank.ts'

const FIRST_QUESTIONS: Question[] = FIRST_STEPS.map((question) => ({
  ...asServed(question),
  stage: 'primary',
  difficulty: 2,
  templateInfo: undefined,
  knowledgePointIds: [],
}))

export const DIFFICULTY: Record<Stage, number> = { primary: 2, junior: 4, senior: 5 }

const forTopic = (subject: string, stage: Stage, question: ForTopic): Question => ({
  ...asServed({
    subject,
    stage,
    type: question.options ? 'choice' : question.points ? 'essay' : 'fill',
    difficulty: DIFFICULTY[stage],
    ...question,
  }),
  templateInfo: undefined,
  knowledgePointIds: [],
})

// The files of both folders enter what they hold by themselves.
const namesIn = (folder: string) => readdirSync(new URL(folder, import.meta.url)).sort()
for (const name of namesIn('./questions/topics/')) await import(/* @vite-ignore */ `./questions/topics/${name}`)
for (const name of namesIn('./questions/patterns/')) await import(/* @vite-ignore */ `./questions/patterns/${name}`)
shareWithScience()

/** Asked for the requirement that each names; the bank, the console and the seeded history leave them out. */
export const TOPIC_QUESTIONS: Question[] = [
  ...FIRST_QUESTIONS,
  ...TOPIC_LISTS.flatMap(({ subject, stage, questions }) =>
    questions.map((question) => forTopic(subject, stage, question)),
  ),
]

/** The question that a pattern asks with some figures. */
export const drawnQuestion = (
  pattern: Pattern,
  step: Step,
  ...drawing: [figures: Figure[], situation?: number]
): Question => ({
  ...forTopic(pattern.subject, pattern.stage, {
    difficulty: DIFFICULTY[pattern.stage] + step,
    ...asked(pattern, ...drawing),
  }),
  knowledgePointIds: pattern.point ? [`node-${pattern.point}`] : [],
})

/** Whether two different mistakes lead to the same wrong result: nobody could say which of them it was. */
export const isAmbiguous = ({ slips = [] }: Question): boolean =>
  slips.some(([given, , detail]) => slips.find(([same]) => same === given)?.[2] !== detail)

const samples = new Map<Pattern, Question>()

/** One of its questions, which stands for all of them until it is asked. Of thousands of patterns a start needs none. */
export function sampleOf(pattern: Pattern): Question {
  if (!samples.has(pattern)) {
    const question = drawnQuestion(pattern, 0, pattern.draw(dice(1), 0))
    samples.set(pattern, { ...question, fingerprint: fingerprintOf(pattern.id) })
  }
  return samples.get(pattern)!
}

const rows = new Map<Pattern, Question[]>()

/** For the sample of a list all its questions; any other stands for itself, with whatever figures. */
export function formsOf(question: Question): Question[] {
  const pattern = patternWith(question.fingerprint ?? '')
  if (!pattern?.rows) return [question]
  if (!rows.has(pattern)) {
    const asked = pattern.rows.map(([step, cells]) => ({
      ...drawnQuestion(pattern, step, cells),
      since: pattern.since?.[step],
    }))
    rows.set(pattern, asked)
  }
  return rows.get(pattern)!
}

export function findSample(questionId: string): Question | undefined {
  const pattern = patternOfDrawing(questionId)
  const sample = pattern && sampleOf(pattern)
  return sample?._id === questionId ? sample : undefined
}

/** How far a question lies above the easiest of its stage. */
export const stepOf = ({ stage, difficulty }: Question): number => difficulty - DIFFICULTY[stage as Stage]
