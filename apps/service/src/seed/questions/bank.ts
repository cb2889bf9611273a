// The question card's development page shows these questions too: nothing here may need more than a browser has.
import { SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'
import { LANGUAGES } from './languages.ts'
import { MATHEMATICS } from './mathematics.ts'
import { SCIENCES } from './sciences.ts'
import { SOCIETY } from './society.ts'
import type { Question, Written } from './written.ts'

/** The clauses that pupils can mark: "甲、乙两地" and "1:500000" stay whole. */
const segmentsOf = (content: string) => content.match(/[^。！？；：，]+[。！？；：，”）\s]*/g) ?? undefined

const isWhole = (text: string) => text.split('“').length === text.split('”').length

/** A word that stands in an option would point at it, and the page leaves it out: it is widened to its clause. */
function placeOf(key: string, { content, options = [] }: Pick<Written, 'content' | 'options'>): string {
  if (!options.some((option) => option === key || (option.length >= 4 && option.includes(key)))) return key
  const clause = segmentsOf(content)?.find((segment) => segment.includes(key)) ?? key
  const bare = clause.replace(/^[“（\s]+|[。！？；：，”）\s]+$/g, '')
  // Of "“直译”和“意译”的差别" no half of a quotation goes.
  return [bare, `“${bare}`, `${bare}”`].find((text) => isWhole(text) && clause.includes(text)) ?? bare
}

export const asServed = ({ keys = [], layers, ...question }: Written): Question => ({
  stage: 'junior',
  difficulty: 4,
  formSource: 'bank',
  fingerprint: `fp-${question._id}`,
  templateInfo: { template_id: question._id.replace(/^q-/, 'tpl-') },
  knowledgePointIds: [question._id.replace(/^q-/, 'node-').replace(/-\d+$/, '')],
  keyPoints: keys.map(([text, expectation]) => ({ text: placeOf(text, question), expectation })),
  segments: segmentsOf(question.content),
  sixLayerAnalysis: layers && {
    status: 'done',
    ...Object.fromEntries(SIX_LAYER_SECTIONS.map(({ key }, place) => [key, layers[place]])),
  },
  ...question,
})

export const QUESTIONS: Question[] = [...MATHEMATICS, ...LANGUAGES, ...SCIENCES, ...SOCIETY].map(asServed)
