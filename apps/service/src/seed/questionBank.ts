import { SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'
import { FIRST_STEPS } from './questions/firstSteps.ts'
import { LANGUAGES } from './questions/languages.ts'
import { MATHEMATICS } from './questions/mathematics.ts'
import { SCIENCES } from './questions/sciences.ts'
import { SOCIETY } from './questions/society.ts'
import type { Question, Written } from './questions/written.ts'

const asServed = ({ keys = [], layers, ...question }: Written): Question => ({
  stage: 'junior',
  difficulty: 4,
  formSource: 'bank',
  fingerprint: `fp-${question._id}`,
  templateInfo: { template_id: question._id.replace(/^q-/, 'tpl-') },
  knowledgePointIds: [question._id.replace(/^q-/, 'node-').replace(/-\d+$/, '')],
  keyPoints: keys.map(([text, expectation]) => ({ text, expectation })),
  sixLayerAnalysis: layers && {
    status: 'done',
    ...Object.fromEntries(SIX_LAYER_SECTIONS.map(({ key }, place) => [key, layers[place]])),
  },
  ...question,
})

export const QUESTIONS: Question[] = [...MATHEMATICS, ...LANGUAGES, ...SCIENCES, ...SOCIETY].map(asServed)

/** Asked for requirements of the first school years only; the bank, the console and the seeded history leave them out. */
export const FIRST_QUESTIONS: Question[] = FIRST_STEPS.map((question) => ({
  ...asServed(question),
  stage: 'primary',
  difficulty: 2,
  templateInfo: undefined,
  knowledgePointIds: [],
}))
