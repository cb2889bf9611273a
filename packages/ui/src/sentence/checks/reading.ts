// How a sentence is read before anything is asked of it: what a short form stands for, and what each use of the run's
// verb stands under.
import { splitEnglishWords } from '#english/givenWord.ts'
import { IRREGULAR_VERB_BASES, type VerbFormSet, verbForms } from '#english/verbForms.ts'
import { allForms, isIntransitive, isMidAdverb, looksLike } from './wordKinds.ts'
import * as lists from './wordLists.ts'
import { words } from './wordLists.ts'

export interface VerbUse {
  at: number
  word: string
  /** The auxiliaries before it: "has been" in "has often been washed", "did" in "did your sister wash", or none. */
  helpers: string
  /** What stands before verb and auxiliaries: as a rule the last word of the subject. */
  previous: string
  /** Not so in "to wash", "like washing", "helped her wash" and "a wash": there another verb shows the tense. */
  hasTense: boolean
}

type Standing = Pick<VerbUse, 'helpers' | 'previous'>

/** In characters. No sentence is longer, so that nothing reads on. */
export const LONGEST_SENTENCE = 1000

export interface SentenceContext {
  /** As typed, with Chinese marks turned into English ones. */
  text: string
  /** Lower-case words, contractions written out, and a comma for every mark between them. */
  tokens: string[]
  /** The tokens with a space on either side, for patterns. */
  line: string
  verb: string
  forms: VerbFormSet
  uses: VerbUse[]
}

const BEFORE_OBJECTS = [lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.OBJECT_PRONOUNS, lists.NUMBER_WORDS]
const BEFORE_IS = [lists.ARTICLES, lists.POSSESSIVE_WORDS, lists.PREPOSITIONS, lists.DEGREE_ADVERBS]

/** What "'s" stands for after a word: is, has, the us of "let's", or nothing where it marks an owner. */
function meaningOfS(owner: string, rest: string[]): string | null {
  if (owner === 'let') return 'us'
  // "The children's swing", but "The sheep's eating grass".
  if (lists.IRREGULAR_PLURALS.has(owner) && !['sheep', 'deer'].includes(owner)) return null
  const at = rest.findIndex((word) => !isMidAdverb(word))
  const next = rest[at] ?? ','
  if (next === 'been' || next === 'got') return 'has'
  if (looksLike(next, 'pp')) {
    const base = IRREGULAR_VERB_BASES.get(next) ?? next
    const clause = rest.slice(at + 1, [...rest, ','].indexOf(','))
    // "It's made of wood" is passive and so is "She's taught by him"; "It's eaten my fish" isn't.
    const isDoneToIt =
      owner === 'it' && !isIntransitive(base) && !BEFORE_OBJECTS.some((list) => list.has(clause[0] ?? ''))
    return isDoneToIt || clause.includes('by') || /^known (as|for)/.test([next, ...clause].join(' ')) ? 'is' : 'has'
  }
  if (lists.NON_POSSESSIVE_S_WORDS.has(`${owner}'s`) || at > 0) return 'is'
  return BEFORE_IS.some((list) => list.has(next)) || looksLike(next, 'ing') ? 'is' : null
}

const SHORT_FORMS: Partial<Record<string, string>> = { ll: 'will', ve: 'have', re: 'are' }

function tokensOf(text: string): string[] {
  const apart = text
    .replace(/\b(mrs?|ms|dr)\./gi, '$1')
    .replace(/\b(do|does|did|is|are|was|were|has|have|had|would|could|should|must|ca|wo)nt\b/gi, "$1n't")
    .replace(/\bgonna\b/gi, 'going to')
    .replace(/\b'(ll|ve|re|s|d)\b/gi, (_, short: string) => ` ${SHORT_FORMS[short.toLowerCase()] ?? short}`)
  const parts = apart.split(/[^\w\s'-]+/).map(splitEnglishWords)
  const raw = parts.flatMap((part, at) => (at > 0 ? [',', ...part] : part))
  const tokens: string[] = []
  raw.forEach((word, at) => {
    const rest = raw.slice(at + 1)
    const owner = tokens.at(-1) ?? ''
    if (word === 's') {
      const meaning = meaningOfS(owner, rest)
      if (meaning) tokens.push(meaning)
      else tokens.splice(-1, 1, `${owner}'s`)
    } else if (word === 'd') {
      const next = rest.find((each) => !isMidAdverb(each)) ?? ''
      tokens.push(next === 'better' || next === 'been' || looksLike(next, 'pp') ? 'had' : 'would')
    } else tokens.push(word)
  })
  return tokens
}

const HELPERS = words(`
  am is are was were be been being have has had having do does did will would shall should can could may might must
  ought need dare to going get gets got getting`)

const NEED_ANOTHER = words('be been being going')

/** A question up to its verb: a question word with its noun, or none; the auxiliary; the subject. */
const QUESTION =
  /(?:^|, )(?:(?:what|which|whose|how)(?: \w+){0,6} |(?:when|where|why|who|never|and|but|so) )?(am|is|are|was|were|have|has|had|do|does|did|will|would|shall|should|can|could|may|might|must) (?:not )?((?:[a-z']+ ){0,4}[a-z']+)$/
/** One pronoun, or words that no second subject and no "and" ends. */
const SUBJECT =
  /^(?:i|you|he|she|it|we|they)$|^(?!.*\b(?:i|he|she|we|they|and|but|to|because|when|who|which|that|what)$)/

/** The auxiliaries that the word there would stand under if it were a verb. */
export function standingOf(tokens: string[], verbAt: number): Standing {
  const found: string[] = []
  let at = verbAt - 1
  for (; at >= 0; at--) {
    const word = tokens[at]
    if (HELPERS.has(word)) found.unshift(word)
    else if (!isMidAdverb(word)) break
  }
  const [, opener, subject = ''] = QUESTION.exec(tokens.slice(0, at + 1).join(' ')) ?? []
  const lacksAuxiliary = !found[0] || NEED_ANOTHER.has(found[0])
  if (opener && lacksAuxiliary && SUBJECT.test(subject)) found.unshift(opener)
  return { helpers: found.join(' '), previous: tokens[at] ?? '' }
}

const JOINS = words('and or but ,')
const CLAUSE_OPENERS = words('because when if while that who which so')

/** "They have washed up and cleaned the room": the second verb stands under the first one's auxiliaries. */
function sharedHelpers(tokens: string[], verbAt: number, forms: VerbFormSet): string {
  const joinAt = tokens.findLastIndex((word, at) => at < verbAt && !isMidAdverb(word))
  const form = (['ing', 'pp', 'base'] as const).find((each) => forms[`${each}List`].includes(tokens[verbAt]))
  if (!form || !JOINS.has(tokens[joinAt] ?? '')) return ''
  for (let at = joinAt - 1; at >= 0 && !CLAUSE_OPENERS.has(tokens[at]); at--) {
    const { helpers } = standingOf(tokens, at)
    if (looksLike(tokens[at], form) && SHARED_BY[form].test(helpers)) return helpers
    if (tokens[joinAt] === ',') break
  }
  return ''
}
/** Not "was" before a participle: in "I was tired and washed my face" it ends with "tired". */
const SHARED_BY = {
  ing: /\w/,
  pp: /^(have|has|had)\b/,
  base: /^(do|does|did|will|would|shall|should|can|could|may|might|must)\b|\bto$/,
}

const OBJECTS = words('me him her us them')

/** "There are no seats left", "I have two days left", "turn left": what remains, or a direction. */
const BEFORE_REST =
  /(^| )(there (is|are|was|were)|(is|are|was|were) there|(have|has|had|got) (not|no|any|some|much|many|only|enough|little|few|a (little|few)|one|two|three|four|five|ten))( (?!(i|you|he|she|it|we|they|who|that|which|when|before|after|because|and|but|so|then)\b)[a-z']+)*$|(^| )turn(s|ed|ing)?$/
/** "My hobby is reading" names a hobby; nobody is reading now. */
const NAMED_BY_ING = words('hobby hobbies sport sports job dream exercise activity habit')

function hasTense(tokens: string[], at: number, { helpers, previous }: Standing): boolean {
  const [word = '', next, afterNext = ''] = tokens.slice(at)
  // The "going" of "going to leave" is no verb of its own.
  if (word === 'going' && next === 'to' && lists.COMMON_VERBS.has(afterNext)) return false
  if (word === 'left' && !helpers && BEFORE_REST.test(tokens.slice(0, at).join(' '))) return false
  if (word.endsWith('ing') && NAMED_BY_ING.has(previous)) return false
  if (helpers) return !/(?<!going |ought )\bto$|\bgoing$/.test(helpers)
  // "She let us go" has an object there, "Four of us went" the subject.
  const isObject = OBJECTS.has(previous) && tokens[tokens.lastIndexOf(previous, at) - 1] !== 'of'
  return !word.endsWith('ing') && !isObject && !lists.ARTICLES.has(previous) && !lists.POSSESSIVE_WORDS.has(previous)
}

export function readSentence(typed: string | null | undefined, verb: string | null | undefined): SentenceContext {
  const text = (typed ?? '')
    .slice(0, LONGEST_SENTENCE)
    .normalize('NFKC')
    .replace(/[’‘]/g, "'")
    .replace(/。/g, '.')
    .trim()
  const forms = verbForms(verb)
  const all = allForms(verb)
  const tokens = tokensOf(text)
  while (tokens.at(-1) === ',') tokens.pop()
  const uses = tokens.flatMap((word, at) => {
    if (!all.includes(word)) return []
    const own = standingOf(tokens, at)
    const shared = own.helpers ? '' : sharedHelpers(tokens, at, forms)
    // "I had eaten and washed up" can be read either way.
    const readings = [
      ...(shared && !shared.startsWith('had') ? [] : [own]),
      ...(shared ? [{ ...own, helpers: shared }] : []),
    ]
    return readings.map((standing) => ({ at, word, ...standing, hasTense: hasTense(tokens, at, standing) }))
  })
  return { text, tokens, line: ` ${tokens.join(' ')} `, verb: forms.base, forms, uses }
}
