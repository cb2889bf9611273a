import { inAmerican } from './americanSpelling.ts'
import { IRREGULAR_VERB_BASES } from './verbForms.ts'

/** Where a collected phrase was met. */
export const COLLOCATION_SOURCE_LABELS: Readonly<Partial<Record<string, string>>> = {
  reader: '阅读',
  question: '做题',
  analysis: '解析',
  manual: '手动',
  scan: '找搭配',
}

export const COLLOCATION_FAMILIAR_SCORE = 50
export const COLLOCATION_MASTERED_SCORE = 70

/** A text with fewer English words holds no collocation. */
export const COLLOCATION_SCAN_MIN_WORDS = 2

/** Words that stand for whatever a phrase is used with. */
export const PHRASE_PLACEHOLDERS: ReadonlySet<string> = new Set([
  'sth',
  'sth.',
  'sb',
  'sb.',
  "sb's",
  "sb's.",
  "sth's",
  'somebody',
  'something',
  'someone',
  "one's",
  "one's.",
])

/** With fewer fixed words almost anything would match, so that only the phrase as written counts. */
export const PHRASE_MIN_FIXED_WORDS = 3
export const PHRASE_GAP_MIN_WORDS = 1
export const PHRASE_GAP_MAX_WORDS = 3

export const AUXILIARY_BASES: ReadonlyMap<string, string> = new Map(
  Object.entries({
    be: 'am is are was were been being',
    have: 'has had having',
    do: 'does did done doing',
  }).flatMap(([base, forms]) => forms.split(' ').map((form) => [form, base])),
)

export const auxiliaryBase = (word: string): string => AUXILIARY_BASES.get(word) ?? word

const MARK = `[ .。，,;；:："']`
const EDGE_MARKS = new RegExp(`^${MARK}+|(?<!${MARK})${MARK}+$`, 'g')

/** A phrase as it is compared: one kind of quotes and blanks, lower case, no punctuation around it. */
export function normalizePhraseText(text: string | null | undefined): string {
  return (text ?? '')
    .normalize('NFKC')
    .replace(/[‘’]/g, "'")
    .replace(/[“”]/g, '"')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(EDGE_MARKS, '')
    .toLowerCase()
}

/** "enjoy yourself" is "enjoy oneself". */
export const withOneself = (text: string): string =>
  text.replace(/\b(?:my|your|him|her|it|our|them)sel(?:f|ves)\b/g, 'oneself')

/** In one spelling; "sb." and "somebody" are "sb". */
const asEntered = (text: string | null | undefined): string =>
  withOneself(inAmerican(normalizePhraseText(text)))
    .replace(/\b(sb|sth)\.(?= )/g, '$1')
    .replace(/\bsome(?:body|one)\b/g, 'sb')
    .replace(/\bsomething\b/g, 'sth')

/** Whether a typed phrase is the collocation, in any form of its verbs and with words of the pupil's own in its gaps. */
export function matchPhrase(
  answer: string | null | undefined,
  phrase: string | null | undefined,
  senses?: readonly string[] | null,
): boolean {
  const typed = asEntered(answer)
  const wanted = asEntered(phrase)
  if (!typed || !wanted) return false
  if (typed === wanted) return true
  const pattern = compilePhrasePattern(wanted, senses ?? [])
  if (!pattern) return false
  const keys = typed.split(' ').map(wordKeys)
  return placePattern(pattern, keys, 0, 0) === keys.length
}

/** Whether a phrase with gaps is accepted only as written, sth and sb included: it has too few words besides. */
export function countsAsWritten(phrase: string, senses?: readonly string[] | null): boolean {
  const wanted = normalizePhraseText(phrase)
  return wanted.split(' ').some(isPlaceholder) && compilePhrasePattern(wanted, senses ?? []) === null
}

const GAP = Symbol('gap')
type PhrasePattern = readonly (string | typeof GAP)[]

const isDoForm = (word: string | undefined) => word === 'do' || word === 'doing' || word === 'done'
const isPlaceholder = (word: string | undefined) =>
  word !== undefined && (PHRASE_PLACEHOLDERS.has(word) || word === '...' || word === '…')

/** Fixed words and gaps in order, or null for a phrase that only matches as written. */
export function compilePhrasePattern(phrase: string, senses: readonly string[]): PhrasePattern | null {
  const words = phrase.split(' ')
  if (!words.some(isPlaceholder)) return null
  const doesSomething = senses.some((sense) => /…|\.\.\./.test(sense))
  const isGap = (word: string, index: number) =>
    isPlaceholder(word) ||
    (isDoForm(word) && (isPlaceholder(words[index + 1]) || (index === words.length - 1 && doesSomething)))

  const pattern = words
    .map((word, index) => (isGap(word, index) ? GAP : auxiliaryBase(word)))
    .filter((segment, index, all) => segment !== GAP || all[index - 1] !== GAP)
  return pattern.filter((segment) => segment !== GAP).length < PHRASE_MIN_FIXED_WORDS ? null : pattern
}

/** Where the first placement that fits ends; a gap takes as many words as it can. */
function placePattern(pattern: PhrasePattern, keys: readonly string[][], segment: number, word: number): number | null {
  const wanted = pattern[segment]
  if (wanted === undefined) return word
  if (wanted !== GAP) return keys[word]?.includes(wanted) ? placePattern(pattern, keys, segment + 1, word + 1) : null
  for (let size = PHRASE_GAP_MAX_WORDS; size >= PHRASE_GAP_MIN_WORDS; size--) {
    const end = word + size > keys.length ? null : placePattern(pattern, keys, segment + 1, word + size)
    if (end !== null) return end
  }
  return null
}

const wordKeys = (word: string): string[] => [...new Set([word, ...lemmaCandidates(word)].map(auxiliaryBase))]

/** What a word may be a form of. Not all of them are words; only those that meet the phrase count. */
export function lemmaCandidates(word: string): string[] {
  const bases = new Set<string>()
  const add = (...candidates: string[]) => {
    for (const base of candidates) if (base.length >= 2 && base !== word) bases.add(base)
  }
  const irregular = IRREGULAR_VERB_BASES.get(word)
  if (irregular) bases.add(irregular)

  if (word.length >= 4) {
    if (/ie[sd]$/.test(word)) add(`${word.slice(0, -3)}y`)
    if (word.endsWith('es')) add(word.slice(0, -2), word.slice(0, -1))
    if (/(?<![sui])s$/.test(word)) add(word.slice(0, -1))
    if (word.endsWith('ed')) add(word.slice(0, -2), word.slice(0, -1), ...undoubled(word.slice(0, -2)))
  }
  if (word.length >= 5 && word.endsWith('ing')) {
    const stem = word.slice(0, -3)
    add(stem, `${stem}e`, ...undoubled(stem))
    if (stem.endsWith('y')) add(`${stem.slice(0, -1)}ie`)
  }
  return [...bases]
}

/** stopp: stop */
const undoubled = (stem: string): string[] => (/.([^aeiou])\1$/.test(stem) ? [stem.slice(0, -1)] : [])
