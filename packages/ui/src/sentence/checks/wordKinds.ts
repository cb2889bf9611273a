// What a word can be, by its ending and by the lists.
import { SENTENCE_VERBS } from '#english/grammarFeatures.ts'
import { BASE_AS_PARTICIPLE_VERBS, INVARIANT_VERBS, IRREGULAR_VERB_BASES, verbForms } from '#english/verbForms.ts'
import * as lists from './wordLists.ts'
import { words } from './wordLists.ts'

export type Form = 'base' | 'past' | 'pp' | 'ing' | 's3'

export function allForms(verb: string | null | undefined): string[] {
  const { baseList, pastList, ppList, ingList, s3List } = verbForms(verb)
  return [baseList, pastList, ppList, ingList, s3List].flat()
}

const INTRANSITIVE = new Set(SENTENCE_VERBS.filter(({ valence }) => valence === 'intransitive').map(({ base }) => base))
export const isIntransitive = (verb: string) => INTRANSITIVE.has(verb)

const IRREGULAR_FORMS = new Map(
  Array.from(IRREGULAR_VERB_BASES, ([form, base]) => [form, verbForms(base)] as const).filter(([, { base }]) => base),
)

/** Whether a word can be this form of any verb at all. */
export function looksLike(word: string, form: Form): boolean {
  if (form === 'ing') return /..ing$/.test(word) && !lists.NON_VERB_ING_WORDS.has(word)
  if (form === 'base') return /^[a-z]/.test(word) && !lists.ARTICLES.has(word) && !lists.POSSESSIVE_WORDS.has(word)
  if (form === 's3') return /..s$/.test(word)
  const irregular = IRREGULAR_FORMS.get(word)
  if (irregular) return irregular[form === 'pp' ? 'ppList' : 'pastList'].includes(word)
  return /..ed$/.test(word) || INVARIANT_VERBS.has(word) || (form === 'pp' && BASE_AS_PARTICIPLE_VERBS.has(word))
}

export const isMidAdverb = (word: string) =>
  lists.MID_ADVERBS.has(word) || (/...ly$/.test(word) && !lists.NON_ADVERB_LY_WORDS.has(word))

const endsIn = (word: string, ending: string, leastLength: number) =>
  word.length >= leastLength && word.endsWith(ending)

export const isComparative = (word: string) =>
  lists.COMPARATIVE_WORDS.has(word) || (endsIn(word, 'er', 4) && !lists.NON_COMPARATIVE_ER_WORDS.has(word))

const SUPERLATIVES = words('most least best worst')
export const isSuperlative = (word: string) =>
  SUPERLATIVES.has(word) || (endsIn(word, 'est', 5) && !lists.NON_SUPERLATIVE_EST_WORDS.has(word))

/** A noun in the plural by its ending. Some of these are verbs as well: "plays". */
export const hasPluralEnding = (word: string) =>
  endsIn(word, 's', 4) && !/(ss|us|is|'s)$/.test(word) && !lists.NON_PLURAL_S_WORDS.has(word)
