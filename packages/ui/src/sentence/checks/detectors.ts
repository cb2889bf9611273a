// Quick word-level guesses at what a sentence shows. They only steer the pupil: the backend's judge decides.
import { splitEnglishWords } from '#english/givenWord.ts'
import { grammarFeatureOf } from '#english/grammarFeatures.ts'
import { type VerbFormSet, verbForms } from '#english/verbForms.ts'
import * as lists from './wordLists.ts'
import { type WordList, words } from './wordLists.ts'

export interface SentenceContext {
  text: string
  tokens: string[]
  verb: string
  forms: VerbFormSet
}

export interface RequirementState {
  k: string
  state: 'done' | 'pending' | 'unverified'
  unverifiedBy?: 'detector-missing' | 'object-table'
}

type Detector = (sentence: SentenceContext) => RequirementState['state']
type Test = (sentence: SentenceContext) => boolean
type FormList = 'baseList' | 'pastList' | 'ppList' | 'ingList' | 's3List'

const FORM_LISTS: FormList[] = ['baseList', 'pastList', 'ppList', 'ingList', 's3List']
/** Words that may stand between an auxiliary and its verb, as in "did not really eat" and "has your sister eaten". */
const AUXILIARY_WINDOW = 2

const after = (tokens: string[], at: number, count: number) => tokens.slice(at + 1, at + 1 + count)
const before = (tokens: string[], at: number, count: number) => tokens.slice(Math.max(0, at - count), at)
const isVerb = (word: string, forms: VerbFormSet) => FORM_LISTS.some((list) => forms[list].includes(word))
const endsIn = (word: string, ending: string, leastLength: number) =>
  word.length >= leastLength && word.endsWith(ending)

const occurs =
  (list: WordList): Test =>
  ({ tokens }) =>
    tokens.some((word) => list.has(word))

const inARow = (phrase: string): Test => {
  const row = phrase.split(' ')
  return ({ tokens }) => tokens.some((_, at) => row.every((word, offset) => tokens[at + offset] === word))
}

const anyOf =
  (...tests: Test[]): Test =>
  (sentence) =>
    tests.some((test) => test(sentence))

const auxiliaryThen =
  (auxiliaries: WordList, form: FormList): Test =>
  ({ tokens, forms }) =>
    tokens.some((word, at) => {
      if (!auxiliaries.has(word)) return false
      const window = after(tokens, at, AUXILIARY_WINDOW + 1)
      const found = window.findIndex((next) => forms[form].includes(next))
      // After "to" stands an infinitive: "have to read" is no perfect and "is going to put" no passive.
      return found >= 0 && (word === 'ought' || !window.slice(0, found).includes('to'))
    })

/** A word of the list, directly `second`, and the form as the first or second word after that. */
const pairThen =
  (first: WordList, second: string, form: FormList): Test =>
  ({ tokens, forms }) =>
    tokens.some(
      (word, at) =>
        first.has(word) &&
        tokens[at + 1] === second &&
        after(tokens, at + 1, 2).some((next) => forms[form].includes(next)),
    )

const didThenBase = auxiliaryThen(words('did'), 'baseList')
const past: Test = (sentence) => {
  const { tokens, forms } = sentence
  const hasPastForm = tokens.some((word) => forms.pastList.includes(word))
  if (!hasPastForm || occurs(lists.PAST_BE_FORMS)(sentence)) return didThenBase(sentence)
  // Verbs such as read and put look the same in the present; only a word of time tells.
  if (!forms.pastList.includes(forms.base)) return true
  return occurs(lists.PAST_TIME_WORDS)(sentence) || !occurs(lists.PRESENT_TIME_WORDS)(sentence)
}

const goingTo = pairThen(words('going'), 'to', 'baseList')
const OTHER_PERSONS = words('i you we they')
const SUPERLATIVES = words('most least best worst')

const isPlural = (word: string, forms: VerbFormSet) =>
  lists.IRREGULAR_PLURALS.has(word) ||
  (endsIn(word, 's', 4) &&
    !lists.NON_PLURAL_S_WORDS.has(word) &&
    !/(ss|us|is|'s)$/.test(word) &&
    word !== forms.s3 &&
    word !== forms.base)

const isComparative = (word: string) =>
  lists.COMPARATIVE_WORDS.has(word) || (endsIn(word, 'er', 4) && !lists.NON_COMPARATIVE_ER_WORDS.has(word))

const isSuperlative = (word: string) =>
  SUPERLATIVES.has(word) || (endsIn(word, 'est', 5) && !lists.NON_SUPERLATIVE_EST_WORDS.has(word))

const TESTS: Record<string, Test> = {
  past,
  prog: auxiliaryThen(lists.PRESENT_BE_FORMS, 'ingList'),
  perf: auxiliaryThen(lists.PERFECT_HAVE_FORMS, 'ppList'),
  pastprog: auxiliaryThen(lists.PAST_BE_FORMS, 'ingList'),
  pastperf: auxiliaryThen(words('had'), 'ppList'),
  future: anyOf(
    auxiliaryThen(words('will shall'), 'baseList'),
    (sentence) => occurs(lists.PRESENT_BE_FORMS)(sentence) && goingTo(sentence),
  ),
  cont: pairThen(lists.PERFECT_PROGRESSIVE_AUXILIARIES, 'been', 'ingList'),
  modal: anyOf(auxiliaryThen(lists.MODAL_VERBS, 'baseList'), inARow('need not'), inARow('dare not')),
  passive: anyOf(auxiliaryThen(lists.PASSIVE_BE_FORMS, 'ppList'), auxiliaryThen(words('been be'), 'ppList')),
  neg: ({ tokens, forms }) =>
    tokens.some(
      (word, at) =>
        lists.NEGATION_WORDS.has(word) &&
        [...before(tokens, at, 2), ...after(tokens, at, 2)].some((near) => isVerb(near, forms)),
    ),
  s3: ({ tokens, forms }) => tokens.includes(forms.s3) && !OTHER_PERSONS.has(tokens[0]),
  pl: ({ tokens, forms }) => tokens.some((word) => isPlural(word, forms)),
  time: occurs(lists.TIME_WORDS),
  place: ({ tokens }) =>
    tokens.some(
      (word, at) =>
        lists.PLACE_PREPOSITIONS.has(word) && after(tokens, at, 2).some((next) => lists.PLACE_NOUNS.has(next)),
    ),
  cause: anyOf(
    ...['because', 'due to', 'thanks to', 'owing to'].map(inARow),
    ({ tokens: [first], text }) => first === 'since' || first === 'as' || /,\s*(for|since|as)\b/i.test(text),
  ),
  num: anyOf(occurs(lists.NUMBER_WORDS), ({ text }) => /\d/.test(text)),
  cmp: ({ tokens }) => tokens.includes('than') && before(tokens, tokens.indexOf('than'), 3).some(isComparative),
  sup: ({ tokens }) => tokens.some((word, at) => word === 'the' && after(tokens, at, 3).some(isSuperlative)),
  excl: ({ text }) => text.trim().endsWith('!') && /^((oh|ah|well|wow)[,\s]*)?(what|how)\b/i.test(text.trim()),
  poss: ({ tokens }) => tokens.some((word) => /^[a-z]{2,}'s$/.test(word) && !lists.NON_POSSESSIVE_S_WORDS.has(word)),
  refl: occurs(lists.REFLEXIVE_PRONOUNS),
  indef: occurs(lists.INDEFINITE_PRONOUNS),
  art: occurs(lists.ARTICLES),
  prep: occurs(lists.PREPOSITIONS),
  adv: anyOf(occurs(lists.TIME_WORDS), occurs(lists.DEGREE_ADVERBS), ({ tokens }) =>
    tokens.some((word) => endsIn(word, 'ly', 5)),
  ),
  manner: ({ tokens }) =>
    tokens.some((word) => endsIn(word, 'ly', 6) && !lists.TIME_WORDS.has(word) && !lists.DEGREE_ADVERBS.has(word)),
  degree: occurs(lists.DEGREE_ADVERBS),
  possess: occurs(lists.POSSESSIVE_WORDS),
  conj: ({ tokens }) => tokens.slice(1, -1).some((word) => lists.COORDINATING_CONJUNCTIONS.has(word)),
  ifcl: ({ tokens, text }) => {
    const at = tokens.indexOf('if')
    return at >= 0 && at + 2 < tokens.length && tokens[at - 1] !== 'as' && (at === 0 || /,\s*if\b/i.test(text))
  },
  result: anyOf(occurs(lists.RESULT_WORDS), inARow('as a result'), ({ tokens }) =>
    tokens.some((word, at) => word === 'so' && after(tokens, at, 8).includes('that')),
  ),
}

const OBJECT_STARTS = [
  lists.OBJECT_NOUNS,
  lists.OBJECT_OPENERS,
  lists.OBJECT_PRONOUNS,
  lists.ARTICLES,
  lists.POSSESSIVE_WORDS,
  lists.NUMBER_WORDS,
]

/** No list holds every noun, so an unknown word after the verb is neither a yes nor a no. */
const obj: Detector = ({ tokens, forms }) => {
  const at = tokens.findIndex((word) => isVerb(word, forms))
  const next = at >= 0 && tokens.slice(at + 1).find((word) => !lists.OBJECT_SKIP_WORDS.has(word))
  if (!next) return 'pending'
  return OBJECT_STARTS.some((list) => list.has(next)) ? 'done' : 'unverified'
}

const detectorOf =
  (test: Test): Detector =>
  (sentence) =>
    test(sentence) ? 'done' : 'pending'

export const SENTENCE_DETECTORS: Readonly<Partial<Record<string, Detector>>> = {
  ...Object.fromEntries(Object.entries(TESTS).map(([key, test]) => [key, detectorOf(test)])),
  obj,
}

export function requirementStates(
  keys: readonly unknown[],
  text: string | null | undefined,
  verb: string | null | undefined,
): RequirementState[] {
  const forms = verbForms(verb)
  const sentence = { text: text ?? '', tokens: splitEnglishWords(text), verb: forms.base, forms }
  return keys
    .filter((key): key is string => typeof key === 'string' && key !== '')
    .map((key) => {
      const k = grammarFeatureOf(key)?.k
      const state = k && SENTENCE_DETECTORS[k]?.(sentence)
      if (!state) return { k: k ?? key, state: 'unverified', unverifiedBy: 'detector-missing' }
      return state === 'unverified' ? { k, state, unverifiedBy: 'object-table' } : { k, state }
    })
}
