// Quick guesses at what a sentence shows, for each requirement that the page can recognise. They steer the pupil while
// writing and err on the pupil's side: "pending" is said only of what is certainly missing.
import { grammarFeatureOf } from '#english/grammarFeatures.ts'
import { ADVERBIAL_DETECTORS } from './adverbialDetectors.ts'
import { CLAUSE_DETECTORS } from './clauseDetectors.ts'
import type { Detector, State } from './judging.ts'
import { NOUN_DETECTORS } from './nounDetectors.ts'
import { readSentence, type SentenceContext } from './reading.ts'
import { VERB_DETECTORS } from './verbDetectors.ts'

export interface RequirementState {
  k: string
  state: State
  /** The lists hold too few words to tell: of the object, or of anything else. */
  unverifiedBy?: 'detector-missing' | 'object-table' | 'word-lists'
}

const DETECTORS: Readonly<Record<string, Detector>> = {
  ...VERB_DETECTORS,
  ...NOUN_DETECTORS,
  ...ADVERBIAL_DETECTORS,
  ...CLAUSE_DETECTORS,
}

type GivenSentence = Pick<SentenceContext, 'text' | 'verb'> & Partial<SentenceContext>

/** By the key of the requirement. The text and the verb are enough of a sentence: without the rest it is read here. */
export const SENTENCE_DETECTORS: Readonly<Partial<Record<string, (sentence: GivenSentence) => State>>> =
  Object.fromEntries(
    Object.entries(DETECTORS).map(([key, detect]) => [
      key,
      (sentence: GivenSentence) =>
        detect(sentence.uses ? (sentence as SentenceContext) : readSentence(sentence.text, sentence.verb)),
    ]),
  )

export function requirementStates(
  keys: readonly unknown[],
  text: string | null | undefined,
  verb: string | null | undefined,
): RequirementState[] {
  const sentence = readSentence(text, verb)
  return keys
    .filter((key): key is string => typeof key === 'string' && key !== '')
    .map((key) => {
      const k = grammarFeatureOf(key)?.k
      const state = k && SENTENCE_DETECTORS[k]?.(sentence)
      if (!state) return { k: k ?? key, state: 'unverified', unverifiedBy: 'detector-missing' }
      if (state !== 'unverified') return { k, state }
      return { k, state, unverifiedBy: k === 'obj' ? 'object-table' : 'word-lists' }
    })
}
