/** No model reads a paragraph here: a fault is what one of these patterns finds. */
export interface ProofRule {
  find: RegExp
  problem: string
  direction: string
  /** What may stand in place of the match ($1 is its first group), the plainest mending first. */
  ways: string[]
  /** Two characters without which there is no match. */
  cue?: string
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

export const misspelt = (wrong: string, right: string, way = right, find = new RegExp(wrong)): ProofRule =>
  rule(find, `「${wrong}」应写作「${right}」`, '改正这个字，再把词语默写一遍', way)

/** Begins a sentence. */
export const START = '(?<=^|[。！？“”\\n\\u3000])'
