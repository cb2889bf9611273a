/** No model reads a paragraph here: a fault is what one of these patterns finds. */
export interface ProofRule {
  find: RegExp
  /** $0 in it is the match. */
  problem: string
  direction: string
  /** What may stand in place of the match ($1 is its first group), the plainest mending first. */
  ways: string[]
  /** The word that was miswritten, as it is right. */
  word?: string
  /** Two characters without which there is no match. */
  cue?: string
  /** Read in the text's words and their kinds. */
  inWords?: true
  /** One of these words has to be in the text. */
  needs?: string[]
  /** Only a guess where something else is wrong beside it. */
  yields?: true
}

export const rule = (find: RegExp, problem: string, direction: string, ...ways: string[]): ProofRule => ({
  find,
  problem,
  direction,
  ways,
})

/** Rules that share what they say; each entry is a pattern and its ways. */
export const rules = (problem: string, direction: string, entries: [RegExp, ...string[]][]): ProofRule[] =>
  entries.map(([find, ...ways]) => rule(find, problem, direction, ...ways))

const namedSlip = (wrong: string, right: string) => `「${wrong}」应写作「${right}」`

export const misspelt = (wrong: string, right: string, way = right, find = new RegExp(wrong)): ProofRule => ({
  ...rule(find, namedSlip(wrong, right), '改正这个字，再把词语默写一遍', way),
  word: right,
})

/** `rules` that say which characters were miswritten, and for which. */
export const slipRules = (direction: string, entries: [RegExp, way: string][]): ProofRule[] =>
  entries.map(([find, way]) => rule(find, namedSlip('$0', way), direction, way))

/** Begins a sentence. */
export const START = '(?<=^|[。！？“”\\s])'

const KINDS: Record<string, string> = {
  N: 'nst',
  V: 'v',
  A: 'a',
  D: 'd',
  M: 'mq',
  R: 'r',
  Z: 'ziol',
}
const PLACES: Record<string, string> = {
  W: '(?:[一-龥]+[a-z]* )',
  T: '(?:[一-龥]{2,}(?![a-z]*[avgd])[a-z]*[nst][a-z]* )',
  Q: '(?:[一-龥]+(?![a-z]*[nv])[a-z]*a[a-z]* )',
  X: '(?:[一-龥]+v )',
  S: '(?:(?<![一-龥])[一-龥][a-z]*v )',
  B: '(?:^|[^一-龥a-z ] )',
  E: '(?:[^一-龥a-z ]|$)',
}

/**
 * A pattern for words and their kinds, each of which ends in a blank: "{把 将}W{1,4}V{的}D?A" finds 把积木搭的又高. N is a
 * noun, V a verb, A an adjective, D an adverb, M an amount, R a pronoun, Z a phrase that tells how, W any word. Some are
 * nothing else besides: T a thing, Q a quality, X a verb, S a verb of one character. B and E are where a clause begins and
 * ends.
 */
const inWords = (pattern: string): RegExp =>
  new RegExp(
    pattern
      .replace(/\{([一-龥 ]+)\}/g, (_, words: string) => `(?:(?<![一-龥])(?:${words.replaceAll(' ', '|')})[a-z]* )`)
      .replace(/[NVADMRZ]/g, (kind) => `(?:[一-龥]+[a-z]*[${KINDS[kind]}][a-z]* )`)
      .replace(/[QTXSWBE]/g, (place) => PLACES[place]!),
  )

/** The words with which a match begins, behind what only looks back. */
function firstWords(pattern: string): string[] | undefined {
  let start = 0
  for (let depth = 0; pattern.startsWith('(?<') && (start === 0 || depth > 0); start++) {
    if (pattern[start] === '(') depth++
    else if (pattern[start] === ')') depth--
  }
  return /^\(?\{([一-龥 ]+)\}(?![?*])/.exec(pattern.slice(start))?.[1]?.split(' ')
}

/** `rules` whose patterns are about words. */
export const wordRules = (problem: string, direction: string, entries: [string, ...string[]][]): ProofRule[] =>
  entries.map(([pattern, ...ways]) => ({
    ...rule(inWords(pattern), problem, direction, ...ways),
    inWords: true,
    needs: firstWords(pattern),
  }))
