import { readdirSync } from 'node:fs'
import { SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'
import { FIRST_STEPS } from './questions/firstSteps.ts'
import { LANGUAGES } from './questions/languages.ts'
import { MATHEMATICS } from './questions/mathematics.ts'
import { asked, type Figure, PATTERNS, type Pattern, type Step } from './questions/pattern.ts'
import { SCIENCES } from './questions/sciences.ts'
import { SOCIETY } from './questions/society.ts'
import { JUNIOR_CHINESE } from './questions/topics/juniorChinese.ts'
import { JUNIOR_ENGLISH } from './questions/topics/juniorEnglish.ts'
import { JUNIOR_MATHS } from './questions/topics/juniorMaths.ts'
import { JUNIOR_BIOLOGY, JUNIOR_CHEMISTRY, JUNIOR_PHYSICS } from './questions/topics/juniorSciences.ts'
import { JUNIOR_ETHICS, JUNIOR_GEOGRAPHY, JUNIOR_HISTORY } from './questions/topics/juniorSociety.ts'
import { PRIMARY_CHINESE } from './questions/topics/primaryChinese.ts'
import { PRIMARY_ENGLISH } from './questions/topics/primaryEnglish.ts'
import { PRIMARY_ETHICS } from './questions/topics/primaryEthics.ts'
import { PRIMARY_MATHS } from './questions/topics/primaryMaths.ts'
import { PRIMARY_SCIENCE } from './questions/topics/primaryScience.ts'
import { SENIOR_CHINESE } from './questions/topics/seniorChinese.ts'
import { SENIOR_ENGLISH } from './questions/topics/seniorEnglish.ts'
import { SENIOR_MATHS } from './questions/topics/seniorMaths.ts'
import { SENIOR_BIOLOGY, SENIOR_CHEMISTRY, SENIOR_PHYSICS } from './questions/topics/seniorSciences.ts'
import { SENIOR_ETHICS, SENIOR_GEOGRAPHY, SENIOR_HISTORY } from './questions/topics/seniorSociety.ts'
import type { ForTopic, Question, Written } from './questions/written.ts'
import { dice } from './random.ts'

/** The clauses that pupils can mark: "甲、乙两地" and "1:500000" stay whole. */
const segmentsOf = (content: string) => content.match(/[^。！？；：，]+[。！？；：，”）\s]*/g) ?? undefined

const asServed = ({ keys = [], layers, slip, ...question }: Written): Question => ({
  stage: 'junior',
  difficulty: 4,
  formSource: 'bank',
  fingerprint: `fp-${question._id}`,
  templateInfo: { template_id: question._id.replace(/^q-/, 'tpl-') },
  knowledgePointIds: [question._id.replace(/^q-/, 'node-').replace(/-\d+$/, '')],
  keyPoints: keys.map(([text, expectation]) => ({ text, expectation })),
  segments: segmentsOf(question.content),
  slips: slip && [slip],
  sixLayerAnalysis: layers && {
    status: 'done',
    ...Object.fromEntries(SIX_LAYER_SECTIONS.map(({ key }, place) => [key, layers[place]])),
  },
  ...question,
})

export const QUESTIONS: Question[] = [...MATHEMATICS, ...LANGUAGES, ...SCIENCES, ...SOCIETY].map(asServed)

const FIRST_QUESTIONS: Question[] = FIRST_STEPS.map((question) => ({
  ...asServed(question),
  stage: 'primary',
  difficulty: 2,
  templateInfo: undefined,
  knowledgePointIds: [],
}))

const DIFFICULTY = { primary: 2, junior: 4, senior: 5 }

type Stage = keyof typeof DIFFICULTY

const forTopic = (subject: string, stage: Stage, question: Omit<ForTopic, 'slip'>): Question => ({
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

const written = (subject: string, stage: Stage, questions: ForTopic[]): Question[] =>
  questions.map((question) => forTopic(subject, stage, question))

/** Asked for the requirement that each names; the bank, the console and the seeded history leave them out. */
export const TOPIC_QUESTIONS: Question[] = [
  ...FIRST_QUESTIONS,
  ...written('语文', 'primary', PRIMARY_CHINESE),
  ...written('数学', 'primary', PRIMARY_MATHS),
  ...written('英语', 'primary', PRIMARY_ENGLISH),
  ...written('科学', 'primary', PRIMARY_SCIENCE),
  ...written('道法', 'primary', PRIMARY_ETHICS),
  ...written('语文', 'junior', JUNIOR_CHINESE),
  ...written('数学', 'junior', JUNIOR_MATHS),
  ...written('英语', 'junior', JUNIOR_ENGLISH),
  ...written('物理', 'junior', JUNIOR_PHYSICS),
  ...written('化学', 'junior', JUNIOR_CHEMISTRY),
  ...written('生物', 'junior', JUNIOR_BIOLOGY),
  ...written('历史', 'junior', JUNIOR_HISTORY),
  ...written('地理', 'junior', JUNIOR_GEOGRAPHY),
  ...written('道法', 'junior', JUNIOR_ETHICS),
  ...written('语文', 'senior', SENIOR_CHINESE),
  ...written('数学', 'senior', SENIOR_MATHS),
  ...written('英语', 'senior', SENIOR_ENGLISH),
  ...written('物理', 'senior', SENIOR_PHYSICS),
  ...written('化学', 'senior', SENIOR_CHEMISTRY),
  ...written('生物', 'senior', SENIOR_BIOLOGY),
  ...written('历史', 'senior', SENIOR_HISTORY),
  ...written('地理', 'senior', SENIOR_GEOGRAPHY),
  ...written('道法', 'senior', SENIOR_ETHICS),
]

// Each file of patterns enters its own.
const PATTERN_FILES = new URL('./questions/patterns/', import.meta.url)
for (const file of readdirSync(PATTERN_FILES).sort()) await import(/* @vite-ignore */ new URL(file, PATTERN_FILES).href)

/** The question that a pattern asks with some figures. */
export const drawnQuestion = (
  pattern: Pattern,
  step: Step,
  ...drawing: [figures: Figure[], situation?: number]
): Question =>
  forTopic(pattern.subject, pattern.stage, {
    difficulty: DIFFICULTY[pattern.stage] + step,
    ...asked(pattern, ...drawing),
  })

/** One of each pattern, which stands for all its drawings until it is asked. */
export const DRAWN_QUESTIONS = PATTERNS.map((pattern) => drawnQuestion(pattern, 0, pattern.draw(dice(1), 0)))

/** How far a question lies above the easiest of its stage. */
export const stepOf = ({ stage, difficulty }: Question): number => difficulty - DIFFICULTY[stage as Stage]
