// What the run's verb shows by its form and by the auxiliaries before it.
import type { VerbFormSet } from '#english/verbForms.ts'
import { anyOf, type Detector, judged, occurs, type Test } from './judging.ts'
import { standingOf, type VerbUse } from './reading.ts'
import { type Form, isIntransitive, looksLike } from './wordKinds.ts'
import * as lists from './wordLists.ts'
import { type WordList, words } from './wordLists.ts'

const anyWord = (list: WordList) => [...list].join('|')
const AM = anyWord(lists.PRESENT_BE_FORMS)
const GOING_TO = `(${AM}) going to`
const MODAL = `${anyWord(lists.MODAL_VERBS)}|ought to`

const under = (auxiliaries: string, form: Form) => ({ auxiliaries: new RegExp(`^(${auxiliaries})$`), form })
/** The auxiliaries that a verb stands under, and the form that it has there. */
const TENSES = {
  past: [under('|got', 'past'), under('did', 'base')],
  prog: [under(AM, 'ing')],
  perf: [under(`(${anyWord(lists.PERFECT_HAVE_FORMS)})( been)?`, 'pp')],
  pastprog: [under(anyWord(lists.PAST_BE_FORMS), 'ing')],
  pastperf: [under('had( been)?', 'pp')],
  future: [under(`will|shall|${GOING_TO}`, 'base'), under(`(will|shall|${GOING_TO}) be`, 'pp')],
  cont: [under(`(${anyWord(lists.PERFECT_PROGRESSIVE_AUXILIARIES)}) been`, 'ing')],
  modal: [under(MODAL, 'base'), under(`(${MODAL}) (be|have|have been)`, 'pp')],
  passive: [under(`(.* )?(${anyWord(lists.PASSIVE_BE_FORMS)}|get|gets|got|getting)`, 'pp')],
}
type Tense = keyof typeof TENSES

const isIn = (tense: Tense, { word, helpers, hasTense }: VerbUse, forms: VerbFormSet) =>
  hasTense &&
  TENSES[tense].some(({ auxiliaries, form }) => forms[`${form}List`].includes(word) && auxiliaries.test(helpers))

const isAnotherVerbIn =
  (tense: Tense): Test =>
  ({ tokens, uses }) =>
    uses.length > 0 &&
    tokens.some((token, at) => {
      if (uses.some((use) => use.at === at)) return false
      const { helpers } = standingOf(tokens, at)
      return TENSES[tense].some(({ auxiliaries, form }) => looksLike(token, form) && auxiliaries.test(helpers))
    })

const isUsed: Test = ({ uses }) => uses.length > 0
/** `doubt`: what may be meant as the tense though it isn't formed like it. */
const tense = (key: Tense, doubt = /$^/): Detector =>
  judged(
    ({ uses, forms }) => uses.some((use) => isIn(key, use, forms)),
    anyOf(isAnotherVerbIn(key), (sentence) => isUsed(sentence) && doubt.test(sentence.line)),
  )

const HE = words('he she it')
const isPast: Test = (sentence) => {
  const { uses, forms } = sentence
  const found = uses.filter((use) => isIn('past', use, forms))
  // Verbs such as read and put look the same in the present: only the subject or a word of time tells.
  if (found.some(({ word, helpers, previous }) => word !== forms.base || helpers || HE.has(previous))) return true
  if (!found.some(({ previous }) => previous && previous !== ',' && previous !== 'please')) return false
  return occurs(lists.PAST_TIME_WORDS)(sentence) || !occurs(lists.PRESENT_TIME_WORDS)(sentence)
}

/** Where another clause begins, whose "not" says nothing of this one's verb. */
const CLAUSE_STARTS = words(', and but or because when if while so who which')
const isNegator = (tokens: string[], at: number) =>
  lists.NEGATION_WORDS.has(tokens[at]) && !['but', 'or', 'why'].includes(tokens[at - 1]) && tokens[at + 1] !== 'only'

const isNegated: Test = ({ tokens, uses }) =>
  uses.some(({ at }) => {
    const start = tokens.findLastIndex((word, index) => index < at && CLAUSE_STARTS.has(word)) + 1
    return tokens.some((_, index) => index >= start && index <= at + 2 && isNegator(tokens, index))
  })

const OTHER_PERSONS = words('i you we they')
/** "she drinks" and "the girl next to you drinks", but not "they drinks", "two cold drinks" and "with drinks" */
const isThirdPerson: Test = ({ tokens, uses, forms }) =>
  uses.some(({ word, previous, at, hasTense }) => {
    const [beforeLast = '', last = ''] = tokens.slice(Math.max(0, at - 2), at)
    const isNoun =
      lists.PREPOSITIONS.has(last) ||
      lists.isPluralDeterminer(last) ||
      (lists.isPluralDeterminer(beforeLast) && beforeLast !== 'some' && !last.endsWith('s'))
    const isOtherPerson =
      OTHER_PERSONS.has(previous) && !lists.PREPOSITIONS.has(tokens[tokens.lastIndexOf(previous, at) - 1] ?? '')
    return word === forms.s3 && hasTense && previous !== '' && !isNoun && !isOtherPerson
  })

/** "she doesn't wash" and "she is washing" have the ending on the auxiliary, "she wants to wash" on another verb. */
const isThirdPersonElsewhere: Test = ({ tokens, uses }) =>
  uses.some(({ helpers, previous, hasTense }) =>
    hasTense
      ? /^(does|is|has)\b/.test(helpers) && !OTHER_PERSONS.has(previous)
      : tokens.some((word) => lists.THIRD_PERSON_FORMS.has(word)),
  )

export const VERB_DETECTORS: Readonly<Record<string, Detector>> = {
  past: judged(
    isPast,
    anyOf(
      isAnotherVerbIn('past'),
      ({ uses, line }) => uses.some(({ hasTense }) => !hasTense) && / (was|were|had) /.test(line),
      // "The house was built last year"
      ({ uses, forms }) => uses.some((use) => /^(was|were)$/.test(use.helpers) && isIn('passive', use, forms)),
    ),
  ),
  // "There is a boy singing", "Mum is in the kitchen making a cake"
  prog: tense('prog', / there (is|are) | (am|is|are) (busy|in|at|on|here|outside|upstairs|downstairs) .*ing /),
  perf: tense('perf'),
  pastprog: tense('pastprog', / there (was|were) /),
  pastperf: tense('pastperf'),
  future: tense('future', / (am|is|are) (\w+ing .*(tomorrow|tonight|next|soon|this)|about to) /),
  cont: tense('cont'),
  // A modal verb of another clause, and what is taught beside the modal verbs.
  modal: tense('modal', new RegExp(` (${MODAL}|have to|has to|had to|had better|able to) `)),
  passive: (sentence) =>
    isIntransitive(sentence.verb) ? 'pending' : tense('passive', / \w+(ed|en|t|de|wn) by /)(sentence),
  neg: judged(
    isNegated,
    (sentence) =>
      isUsed(sentence) &&
      (/(?<! a) few | without /.test(sentence.line) || sentence.tokens.some((_, at) => isNegator(sentence.tokens, at))),
  ),
  s3: judged(isThirdPerson, isThirdPersonElsewhere),
}
