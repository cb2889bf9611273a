// What a sentence says besides its subject, verb and object: when, where, how and how much.
import { CLAUSE_DETECTORS, SINCE_THEN } from './clauseDetectors.ts'
import { anyOf, type Detector, inARow, judged, occurs, type State, shows, surest, type Test } from './judging.ts'
import { allForms, isComparative, isMidAdverb } from './wordKinds.ts'
import * as lists from './wordLists.ts'
import { type WordList, words } from './wordLists.ts'

// When

const BEFORE_TIMES = words(`
  in on at by for from since until till during before after within through over around about towards
  every each last next other same this that these those all one two three some any whole end middle beginning`)
/** "early in the morning", "every Sunday", "on a cold winter night"; not "a birthday cake". */
const hasTimePhrase: Test = ({ tokens }) =>
  tokens.some(
    (word, at) =>
      lists.TIME_NOUNS.has(word) && tokens.slice(Math.max(0, at - 4), at).some((before) => BEFORE_TIMES.has(before)),
  )

/** "at 6:30", "since 2020", "in 1889", "in the 90s", "on the 5th", "7 p.m."; not "on the 5th floor" */
const FIGURES =
  /\b(at|by|since|until|till|from|before|after|around)( about)? \d|\bin (the )?(1\d|20)\d\d\b|\bin the (\d\d)?\d0s|\bon (the )?\d+(st|nd|rd|th)\b(?! (floor|street|avenue|road|bridge|stair|step|shelf|page|line|row|seat|try|team))|\d ?[ap]\.?m\b/i
const HOUR = '(one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve)'
/** "at half past six", "from seven to nine", "by ten"; not "by ten boys" */
const CLOCK = new RegExp(
  ` (at|since|until|till)( about| half| a quarter)?( past| to)? ${HOUR} | from ${HOUR} (to|till|until) | by ${HOUR} (,|$)`,
)

const time = judged(
  anyOf(
    occurs(lists.TIME_WORDS),
    hasTimePhrase,
    ({ text }) => FIGURES.test(text),
    shows(CLOCK),
    shows(/ (on|in|since|until) may /),
    // "before he came", "ran after school"; not "ran after the ball"
    shows(SINCE_THEN),
    shows(/ (have|has|had) just /),
    shows(/ (before|(?<! (run|runs|ran|running|look|looks|looked|looking|take|name|named) )after) \w/),
    shows(/ after (school|class|work|breakfast|lunch|dinner|supper) /),
    shows(
      / (how (long|often|soon)|what time|so far(?! away| from)|for long|(any|no) longer|at (first|last|once|present)|right away|one day) /,
    ),
    shows(/ (all|in) \w+ (whole )?life |^ first | first (,|$)| (before|since) (,|$)| in the end (?!of )/),
  ),
  // "It took two hours" has an object and "We slept two hours" an adverbial; "as he left" and "since he left" are when or why.
  shows(
    / (minutes|hours|days|weeks|months|years|nights|an hour|a (day|week|month|year|night)) | long (,|$)| (as|since) (i|you|he|she|it|we|they) | on (my|your|his|her|our|their) way /,
  ),
)

// Where

const PHRASE_ENDS: WordList = new Set([
  ...[...lists.PREPOSITIONS, ...lists.COORDINATING_CONJUNCTIONS],
  ...words(', i he she we they because when if that who which while is are was were'),
])

/** "To the museum this Saturday" goes on with a time, but "in this room" and "in the next room" don't. */
const TIMES_AFTER = words('this every last next yesterday today tomorrow tonight')
const isLoose = (before: string | undefined) =>
  before !== undefined && !lists.ARTICLES.has(before) && !lists.POSSESSIVE_WORDS.has(before)

/** The words that hang on a preposition: "the busy street" after "on". */
function phraseAfter(tokens: string[], at: number): string[] {
  const rest = tokens.slice(at + 1, at + 6)
  const end = rest.findIndex(
    (word, at) =>
      (PHRASE_ENDS.has(word) && (at > 0 || word !== 'that')) || (TIMES_AFTER.has(word) && isLoose(rest[at - 1])),
  )
  return end < 0 ? rest : rest.slice(0, end)
}

/** "to play" is no place to go to. */
const isInfinitive = (tokens: string[], at: number) =>
  tokens[at] === 'to' && lists.COMMON_VERBS.has(tokens.slice(at + 1).find((word) => !isMidAdverb(word)) ?? '')

const MOVES: WordList = new Set(
  Array.from(words('go come get run drive fly ride swim walk take bring carry move travel return'), allForms).flat(),
)
const isAtWork = anyOf(inARow(MOVES, words('to'), words('work')), shows(/ (at|from) work /))

/** "go home" and "put it here", but not "my home is big" and "there is". */
const PLACE_ADVERB = new RegExp(
  `(?<! (the|a|my|your|his|her|its|our|their|of|new|old)) (${[...lists.PLACE_ADVERBS].join('|')}) (?!(is|are|was|were|will) )`,
)
const CLOCK_WORDS: WordList = new Set([...lists.NUMBER_WORDS, ...words('half past quarter')])
const PERSONS = words('me him her them us you')

const isPlace = (word: string) => lists.PLACE_NOUNS.has(word) || lists.PLACE_NOUNS.has(word.replace(/s$/, ''))

function placeAfter(tokens: string[], at: number): State {
  const preposition = tokens[at]
  const phrase = phraseAfter(tokens, at)
  const names = (list: WordList) => phrase.some((word) => list.has(word))
  // "by bus" tells how.
  if (!phrase.length || isInfinitive(tokens, at) || (preposition === 'by' && phrase.length === 1)) return 'pending'
  if (preposition === 'to' && tokens[at - 1] === 'next') return 'done'
  if (lists.LOOSE_PLACE_PREPOSITIONS.has(preposition)) return phrase.some(isPlace) ? 'done' : 'pending'
  if (!lists.PLACE_PREPOSITIONS.has(preposition)) return 'pending'
  if (phrase.some(isPlace)) return 'done'
  if (names(lists.TIME_NOUNS) || phrase.every((word) => CLOCK_WORDS.has(word))) return 'pending'
  if (lists.SURE_PLACE_PREPOSITIONS.has(preposition)) return 'done'
  // "came to me" tells where, "gave it to me" doesn't.
  if (preposition === 'to') return tokens.slice(0, at).some((word) => MOVES.has(word)) ? 'unverified' : 'pending'
  return names(lists.NON_PLACE_NOUNS) || PERSONS.has(phrase.join(' ')) ? 'pending' : 'unverified'
}

const place: Detector = (sentence) => {
  const { tokens, line } = sentence
  if (PLACE_ADVERB.test(line) || isAtWork(sentence)) return 'done'
  const mayBe =
    /^ where | next door | (out|away|back|north|south|east|west|online|on tv|on the (radio|internet)) /.test(line)
  return surest([...tokens.map((_, at) => placeAfter(tokens, at)), mayBe ? 'unverified' : 'pending'])
}

// How

const SENTENCE_ADVERBS = words(`
  really usually finally probably certainly mostly mainly nearly hardly exactly especially actually generally luckily
  unluckily fortunately unfortunately possibly surely normally simply recently early only yearly monthly`)
const NO_MANNER = [lists.TIME_WORDS, lists.DEGREE_ADVERBS, SENTENCE_ADVERBS]
const hasMannerAdverb: Test = ({ tokens }) =>
  tokens.some((word) => word.endsWith('ly') && isMidAdverb(word) && !NO_MANNER.some((list) => list.has(word)))

const PLAIN_ADVERBS = words('well fast hard together alone aloud loud slow')
/** After these it is an adjective, as in "a fast car" and "the work is very hard". */
const BEFORE_ADJECTIVES = words('a an the my his her our their am is are was were be feel feels felt get')
const hasPlainAdverb: Test = ({ tokens }) =>
  tokens.some((word, at) => {
    const before = tokens
      .slice(0, at)
      .findLast((each) => !lists.DEGREE_ADVERBS.has(each) && !['as', 'how'].includes(each))
    return PLAIN_ADVERBS.has(word) && !BEFORE_ADJECTIVES.has(before ?? '')
  })

const BEFORE_LIKING = words(', and but or that who which because when i you he she we they to not would')
/** "swims like a fish"; not "they like fish" */
const hasLikeness: Test = ({ tokens, uses }) =>
  tokens.some(
    (word, at) =>
      word === 'like' &&
      uses.some((use) => use.at < at && !tokens.slice(use.at + 1, at).some((between) => BEFORE_LIKING.has(between))),
  )

const MEANS = words('bus car train plane bike bicycle ship boat taxi subway underground metro tram coach air sea hand')
const LANGUAGES_AND_LOOKS = words('english chinese french japanese pairs groups silence ink pencil red blue')
const manner = judged(
  anyOf(
    hasMannerAdverb,
    hasPlainAdverb,
    hasLikeness,
    inARow(words('by'), MEANS),
    shows(/ on foot | (faster|louder|harder|slower) /),
    // "one by one", "hand in hand"
    shows(/ (\w+) (by|in) \1 /),
    shows(/^ how (am|is|are|was|were|do|does|did|can|could|will|should|have|has) /),
    shows(/ in (an?|his|her|my|the same|this|that) (\w+ )?(way|voice|hurry|line|row|circle|tone|style) /),
  ),
  // With whom, with what or in what language may be meant as a manner.
  anyOf(
    shows(/ (with|without|by \w+ing|by (chance|accident|mistake)|suddenly) /),
    inARow(words('in'), LANGUAGES_AND_LOOKS),
  ),
)

// How much

const SURE_DEGREES: WordList = new Set(
  [...lists.DEGREE_ADVERBS].filter((word) => !lists.AMBIGUOUS_DEGREE_ADVERBS.has(word)),
)
const degree = judged(
  anyOf(
    occurs(SURE_DEGREES),
    // "much better", "a little taller"
    ({ tokens }) =>
      tokens.some((word, at) => isComparative(word) && /^(much|little|far|even)$/.test(tokens[at - 1] ?? '')),
    // Not "me too", "so we left", "rather than", "a bit of" and "a pretty girl"
    shows(/ too (?!,)\w/),
    shows(/(?<! ,) so (?!(i|you|he|she|it|we|they|there|the|my|his|her|our|their|that|,) )\w/),
    shows(/ rather (?!than |,)\w| a (bit|lot) (?!of )| enough (to |for |,|$)/),
    shows(/(?<! (an?|the|my|his|her|some|many|this|that|these|those)) pretty \w+ /),
  ),
  shows(/ (a little|enough|more|most|as \w+ as|much) /),
)

// Any of these

const CLAUSE_SUBJECTS = words('i he she we they you it')
/** "before school", but not the clause "before he came". */
const isPrepositionAt = (tokens: string[], at: number) => {
  const [word = '', next = ',', afterNext = ','] = tokens.slice(at)
  const opensClause = lists.CLAUSE_PREPOSITIONS.has(word) && CLAUSE_SUBJECTS.has(next) && afterNext !== ','
  return lists.PREPOSITIONS.has(word) && next !== ',' && !isInfinitive(tokens, at) && !opensClause
}
const preposition = judged(
  anyOf(({ tokens }) => tokens.some((_, at) => isPrepositionAt(tokens, at)), hasLikeness, isAtWork, shows(/ as an? /)),
  anyOf(
    // "Who are you playing with?"
    ({ text, tokens }) => text.endsWith('?') && lists.PREPOSITIONS.has(tokens.at(-1) ?? ''),
    // "ran up the hill" has a phrase, "picked up the pen" none.
    shows(/ (up|down|out|past) \w/),
  ),
)

const hasOtherAdverbial = anyOf(
  // "Luckily, Dad found it"
  ({ tokens }) => tokens.some((word) => /...ly$/.test(word) && isMidAdverb(word)),
  shows(/ (again|also|still|even|maybe|perhaps|instead|away|in order to) | too (,|$)|(?<=\w )only /),
  shows(/ (when|while|where|although|though|unless) \w/),
)
const KINDS = [time, place, manner, degree, CLAUSE_DETECTORS.cause, CLAUSE_DETECTORS.ifcl, CLAUSE_DETECTORS.result]
/** "the book on my desk" and "gave it to Tom" have a preposition but no adverbial; "to buy it" may tell what for. */
const mayHaveAdverbial = anyOf(
  (sentence) => preposition(sentence) !== 'pending',
  shows(/ to \w|(?<! (am|is|are|was|were|be|been)) \w{3,}ing /),
)
const adverbial: Detector = (sentence) =>
  surest([judged(hasOtherAdverbial, mayHaveAdverbial)(sentence), ...KINDS.map((detector) => detector(sentence))])

export const ADVERBIAL_DETECTORS: Readonly<Record<string, Detector>> = {
  time,
  place,
  manner,
  degree,
  prep: preposition,
  adv: adverbial,
}
