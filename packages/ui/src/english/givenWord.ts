import { type VerbFormSet, VOWELS, verbForms } from './verbForms.ts'

export const CONTRACTIONS: readonly (readonly [string, string])[] = [
  ["didn't", 'did not'],
  ["doesn't", 'does not'],
  ["don't", 'do not'],
  ["isn't", 'is not'],
  ["aren't", 'are not'],
  ["wasn't", 'was not'],
  ["weren't", 'were not'],
  ["hasn't", 'has not'],
  ["haven't", 'have not'],
  ["hadn't", 'had not'],
  ["won't", 'will not'],
  ["wouldn't", 'would not'],
  ["can't", 'can not'],
  ['cannot', 'can not'],
  ["couldn't", 'could not'],
  ["shouldn't", 'should not'],
  ["mustn't", 'must not'],
  ["needn't", 'need not'],
  ["he's", 'he is'],
  ["she's", 'she is'],
  ["it's", 'it is'],
  ["they're", 'they are'],
  ["we're", 'we are'],
  ["i'm", 'i am'],
  ["you're", 'you are'],
  ["i've", 'i have'],
  ["we've", 'we have'],
  ["they've", 'they have'],
  ["you've", 'you have'],
  ["he'll", 'he will'],
  ["she'll", 'she will'],
  ["they'll", 'they will'],
  ["i'll", 'i will'],
  ["we'll", 'we will'],
  ["you'll", 'you will'],
  ["it'll", 'it will'],
]

export interface GivenWordCheck {
  used: boolean
  /** Which form was used. */
  matched: 'base' | 'past' | 'pp' | 'ing' | 's3' | null
  reason: 'used' | 'misspelled' | 'replaced'
  /** The word of the sentence that comes nearest to the given one. */
  closest: string | null
}

/** Steps of adding, dropping or changing a letter from one text to the other. */
export function editDistance(a: string, b: string): number {
  if (a === b) return 0
  let above = Array.from({ length: b.length + 1 }, (_, column) => column)
  for (let row = 1; row <= a.length; row++) {
    const line = [row]
    for (let column = 1; column <= b.length; column++) {
      const change = a[row - 1] === b[column - 1] ? 0 : 1
      line.push(Math.min(above[column] + 1, line[column - 1] + 1, above[column - 1] + change))
    }
    above = line
  }
  return above[b.length]
}

const CONTRACTION_PATTERNS = CONTRACTIONS.map(
  ([short, long]) => [new RegExp(`\\b${short}\\b`, 'g'), ` ${long} `] as const,
)

/** The words of a sentence in lower case; contractions are written out and hyphenated words taken apart. */
export function splitEnglishWords(text: string | null | undefined): string[] {
  let plain = (text ?? '').normalize('NFKC').toLowerCase().replace(/[’‘]/g, "'")
  for (const [short, long] of CONTRACTION_PATTERNS) plain = plain.replace(short, long)
  return plain
    .replace(/[^a-z'-]+/g, ' ')
    .split(/[ -]+/)
    .map((word) => word.replace(/^'+|'+$/g, ''))
    .filter(Boolean)
}

export const countEnglishWords = (text: string | null | undefined): number => splitEnglishWords(text).length

/** Whether a sentence uses the given word in any of its forms, and if not, what it seems to have in its place. */
export function checkGivenWordUse(
  sentence: string | null | undefined,
  word: string | null | undefined,
): GivenWordCheck {
  const forms = verbForms(word)
  const written = splitEnglishWords(sentence)
  if (!forms.base) return { used: false, matched: null, reason: 'replaced', closest: null }

  const groups = [
    ['base', forms.baseList],
    ['past', forms.pastList],
    ['pp', forms.ppList],
    ['ing', forms.ingList],
    ['s3', forms.s3List],
  ] as const
  for (const [matched, list] of groups) {
    if (list.some((form) => written.includes(form))) return { used: true, matched, reason: 'used', closest: null }
  }

  const misformed = written.find((entry) => isMisformed(entry, forms))
  if (misformed) return { used: false, matched: null, reason: 'misspelled', closest: misformed }

  const nearest = nearestPair(
    written.filter((entry) => entry.length >= 2),
    groups.flatMap(([, list]) => list),
  )
  const misspelled = nearest !== null && isMisspelling(nearest, forms.base)
  return { used: false, matched: null, reason: misspelled ? 'misspelled' : 'replaced', closest: nearest?.word ?? null }
}

const VERB_ENDING = /^(ed|d|ing|es|s)$/
/** Where the verb changes its own e or y: "makeing", "studys". */
const LATE_ENDING = /^[eiy]?(ed|d|ing|es|s)$/

/** An ending without the change that it asks for, or where the verb has a form of its own: "runing", "studys", "keeped". */
function isMisformed(written: string, { base, past }: VerbFormSet): boolean {
  if ([`${past}ed`, `${past}d`].includes(written)) return true
  const stem = base.replace(/(?<=..)[ey]$/, '')
  if (!written.startsWith(stem)) return false
  const ending = written.slice(stem.length)
  const endings = stem === base ? VERB_ENDING : LATE_ENDING
  // "writting" doubles a letter that it shouldn't, but "good" is no form of go.
  const isDoubled = ending[0] === stem.at(-1) && !VOWELS.includes(ending[0])
  return endings.test(ending) || (isDoubled && endings.test(ending.slice(1)))
}

interface NearestPair {
  word: string
  form: string
  distance: number
}

function nearestPair(written: readonly string[], forms: readonly string[]): NearestPair | null {
  let nearest: NearestPair | null = null
  for (const word of written) {
    for (const form of forms) {
      const distance = editDistance(word, form)
      if (!nearest || distance < nearest.distance) nearest = { word, form, distance }
    }
  }
  return nearest
}

function isMisspelling({ word, form, distance }: NearestPair, given: string): boolean {
  if (word[0] !== given[0]) return false
  if (distance <= 1) return Math.abs(word.length - given.length) <= 2
  return distance === 2 && isAdjacentSwap(word, form)
}

/** Two neighbouring letters exchanged, as in tkae for take. */
export function isAdjacentSwap(a: string, b: string): boolean {
  if (a.length !== b.length) return false
  const at = Array.from(a).findIndex((letter, index) => letter !== b[index])
  return at >= 0 && a[at] === b[at + 1] && a[at + 1] === b[at] && a.slice(at + 2) === b.slice(at + 2)
}

/** What a pupil reads who did not use the given word. */
export function givenWordHint({ used, reason, closest }: GivenWordCheck, word: string): string {
  if (used) return ''
  if (reason === 'misspelled' && closest) return `你写的是 ${closest}，题目给的词是 ${word}`
  return `这个词不能换（${word}）—— 变形算用上`
}
