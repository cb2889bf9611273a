// What the nouns and pronouns of a sentence show, and the words that belong to them.
import { anyOf, type Detector, judged, occurs, type State, shows, surest, type Test, without } from './judging.ts'
import type { SentenceContext } from './reading.ts'
import { hasPluralEnding, isComparative, isIntransitive, isSuperlative } from './wordKinds.ts'
import * as lists from './wordLists.ts'
import { type WordList, words } from './wordLists.ts'

const isIn = (groups: WordList[], word: string) => groups.some((list) => list.has(word))

const BEFORE_NOUNS = [
  ...[lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.PLURAL_DETERMINERS, lists.PREPOSITIONS],
  words('no any all other more'),
]

/** "plays" is a noun after the run's verb and in "two plays", a verb in "she plays". */
function isPluralAt({ tokens, uses, forms }: Pick<SentenceContext, 'tokens' | 'uses' | 'forms'>, at: number): boolean {
  const word = tokens[at]
  const before = tokens[at - 1] ?? ''
  if (lists.IRREGULAR_PLURALS.has(word) || (word === 'fish' && lists.isPluralDeterminer(before))) return true
  if (!hasPluralEnding(word)) return false
  if (word !== forms.s3 && !lists.THIRD_PERSON_FORMS.has(word)) return true
  return !before || isIn(BEFORE_NOUNS, before) || uses.some((use) => use.at === at - 1)
}

const SUBJECTS = words('he she it who that which one')
/** In "I like cold drinks" no word before it tells that it is a noun. */
const mayBePlural: Test = ({ tokens, uses }) =>
  tokens.some(
    (word, at) =>
      lists.NOUNS_LIKE_VERB_FORMS.has(word) && !SUBJECTS.has(tokens[at - 1] ?? '') && uses.some((use) => use.at !== at),
  )

/** With such a particle the verb means something of its own, and what follows is its object. */
const PHRASAL_VERB =
  /^(put (on|off|up|away|out|down)|take (in|off|out|up|away|back|down)|throw (away|out|at)|clean (up|out)|wash up|write down|give (up|away|back|out)|bring (up|back|out)|find out|think (about|of|over)|hear (of|about)|know (about|of)|read about|speak to|see off|eat up|drink up|carry (out|on)|make up|go over|come across|forget about|help with) /
/** "I think she is ill", "We know how to swim", "He forgot to come" */
const CLAUSE_AS_OBJECT =
  /^((think|know|see|hear|find|forget|choose) (i|you|he|she|it|we|they|there|that|what|how|where|why|who|which|whether|if)|(forget|choose|help) to|think so) /

const OBJECT_STARTS = [
  ...[lists.OBJECT_NOUNS, lists.OBJECT_OPENERS, lists.OBJECT_PRONOUNS, lists.PLACE_NOUNS],
  ...[lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.NUMBER_WORDS],
]
const NEVER_OBJECTS = [
  ...[lists.PREPOSITIONS, lists.OBJECT_SKIP_WORDS, lists.TIME_WORDS, lists.PLACE_ADVERBS],
  words('well fast hard together alone as than so who which while'),
]
/** Words that may stand before the object itself. */
const DEGREES = words('so too very quite really almost only just about')
const OBJECTS_IN_FRONT = words('what which who whom that')
const TIME_DETERMINERS = words('every each last next one this that the a an all')

const PHRASE_STARTS = [lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.PLURAL_DETERMINERS, TIME_DETERMINERS]

/** Up to where another one begins: "an apple" of "an apple every day", but all of "the last two days". */
function firstPhrase(phrase: string[]): string[] {
  const next = phrase.findIndex(
    (word, at) => at > 0 && isIn(PHRASE_STARTS, word) && !isIn(PHRASE_STARTS, phrase[at - 1]),
  )
  return next < 0 ? phrase : phrase.slice(0, next)
}

/** "the whole day", "two hours", "every Sunday": how long or how often. */
const isTimePhrase = (phrase: string[]) =>
  (TIME_DETERMINERS.has(phrase[0]) || lists.isPluralDeterminer(phrase[0])) && lists.TIME_SPANS.has(phrase.at(-1)!)

const CLAUSE_STARTS = words('and but because when if so')
/** In "That girl eats" it points at the subject; in "That is what she eats" and "That cake I like" it may be the object. */
function pointsAtSubject(tokens: string[], at: number, verbAt: number): boolean {
  const subject = tokens.slice(at + 1, verbAt)
  return (
    tokens[at] === 'that' &&
    (at === 0 || CLAUSE_STARTS.has(tokens[at - 1])) &&
    subject.length > 0 &&
    !isIn([lists.AUXILIARIES, lists.THIRD_PERSON_FORMS], subject[0]) &&
    !subject.some((word) => isIn([lists.SENTENCE_SUBJECT_WORDS, lists.SENTENCE_DETERMINERS], word))
  )
}

/** No list holds every noun, so an unknown word after the verb is neither a yes nor a no. */
function objectAfter(sentence: SentenceContext, verbAt: number): State {
  const { tokens, verb } = sentence
  const end = tokens.indexOf(',', verbAt)
  const clause = tokens.slice(verbAt + 1, end < 0 ? undefined : end)
  const predicate = `${[verb, ...clause].join(' ')} `
  if (CLAUSE_AS_OBJECT.test(predicate)) return 'done'

  const rest = clause.slice(PHRASAL_VERB.test(predicate) ? 1 : 0)
  if (DEGREES.has(rest[0] ?? '')) rest.shift()
  const next = rest[0]
  // "What did you eat yesterday?"
  const unseen = tokens
    .slice(0, verbAt)
    .some((word, at) => OBJECTS_IN_FRONT.has(word) && !pointsAtSubject(tokens, at, verbAt))
    ? 'unverified'
    : 'pending'
  if (!next) return unseen
  const phraseEnd = rest.findIndex((word) => isIn(NEVER_OBJECTS, word))
  const phrase = firstPhrase(rest.slice(0, phraseEnd < 0 ? 4 : phraseEnd))
  if (!phrase.length || isTimePhrase(phrase)) return unseen
  if (isIntransitive(verb))
    return lists.ARTICLES.has(next) || lists.POSSESSIVE_WORDS.has(next) ? 'unverified' : 'pending'
  // "spicy noodles": the noun may come later.
  const isKnown = isIn(OBJECT_STARTS, next) || phrase.some((word) => lists.OBJECT_NOUNS.has(word))
  return isKnown || phrase.some((_, at) => isPluralAt({ ...sentence, tokens: phrase, uses: [] }, at))
    ? 'done'
    : 'unverified'
}

const object: Detector = (sentence) => surest(sentence.uses.map(({ at }) => objectAfter(sentence, at)))

/** A superlative among the three words after one of these. */
const superlativeAfter =
  (starts: WordList): Test =>
  ({ tokens }) =>
    tokens.some((word, at) => starts.has(word) && tokens.slice(at + 1, at + 4).some(isSuperlative))

const NO_NUMBERS =
  /\b(at first|first of all|no one|one another|(this|that|which|every|any|another|new|old|other) one)\b/g
const NO_INDEFINITES =
  /\b(very much|so much|too much|much \w+er|much more|each other|one another|after all|at all|all over|all right|any ?more|any longer)\b/g

/** "her" before a noun. Before anything else it is the person, as in "met her there" and "helped her wash". */
const isOwner: Test = ({ tokens }) =>
  tokens.some((word, at) => {
    if (word !== 'her') return lists.POSSESSIVE_WORDS.has(word)
    const next = tokens[at + 1]
    return (
      !!next && !isIn(AFTER_PERSON, next) && !(HELPED_HER.test(tokens[at - 1] ?? '') && lists.COMMON_VERBS.has(next))
    )
  })
const AFTER_PERSON = [
  ...[lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.PREPOSITIONS, lists.COORDINATING_CONJUNCTIONS],
  ...[lists.TIME_WORDS, lists.PLACE_ADVERBS, lists.DEGREE_ADVERBS, lists.SENTENCE_SUBJECT_WORDS],
  words(', because if as than that what how again some any this these those every last next'),
]
const HELPED_HER = /^(help|let|ma[kd]e|see|saw|hear|watch)/
/** "taught her English", "bought her shoes": both readings are right. */
const GIVES_HER = / (gives?|gave|teach|taught|buy|bought|bring|brought|make|made|send|sent|show|tell|told|ask)\w* her /g

export const NOUN_DETECTORS: Readonly<Record<string, Detector>> = {
  pl: judged((sentence) => sentence.tokens.some((_, at) => isPluralAt(sentence, at)), mayBePlural),
  obj: object,
  num: judged(
    anyOf(({ text }) => /\d/.test(text), without(NO_NUMBERS, occurs(lists.NUMBER_WORDS))),
    shows(/ (once|twice|double|pair|couple) /),
  ),
  cmp: judged(({ tokens }) => tokens.slice(0, Math.max(0, tokens.indexOf('than'))).some(isComparative)),
  // "my best friend" is a superlative without "the".
  sup: judged(superlativeAfter(words('the')), superlativeAfter(lists.POSSESSIVE_WORDS)),
  poss: judged(
    ({ tokens, text }) => tokens.some((word) => /^[a-z]{2,}'s$/.test(word)) || /[a-z]s' [a-z]/i.test(text),
    // "Mum's cooking" is Mum who cooks or what she cooks, but for "Mum's cooking the fish".
    ({ text }) =>
      /(?<!\b(he|she|it|that|what|who|where|there|how|why))'s \w+ing\b(?! (a|an|the|my|his|her|our|their|at|in|on|for)\b)/i.test(
        text,
      ),
  ),
  possess: judged(without(GIVES_HER, isOwner), isOwner),
  refl: judged(occurs(lists.REFLEXIVE_PRONOUNS)),
  indef: judged(
    without(NO_INDEFINITES, anyOf(occurs(lists.INDEFINITE_PRONOUNS), shows(/ (no|every|any) one /))),
    without(NO_INDEFINITES, shows(/ (every|no|other|most|such) | one (of |,|$)/)),
  ),
  art: judged(occurs(lists.ARTICLES)),
}
