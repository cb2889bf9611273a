// What the places of the two rings show.
import { fnv1a } from '#domain/hash.ts'
import { shuffled } from '#domain/random.ts'
import { GRAMMAR_FEATURES, type GrammarFeature, SENTENCE_VERBS } from '#english/grammarFeatures.ts'

export function sentenceSeed(key: string, roundNo: number | undefined, salt: number): number {
  return fnv1a([key, Math.max(1, Math.floor(Number(roundNo)) || 1), salt].join('#'))
}

/** The same order for the same seed. */
export function seededShuffle<Entry>(entries: readonly Entry[], seed: number): Entry[] {
  let state = seed
  return shuffled(entries, () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  })
}

const PREVIEW_KEY = '__preview__'

export const previewVerbRing = (): string[] =>
  seededShuffle(SENTENCE_VERBS, sentenceSeed(PREVIEW_KEY, 1, 7)).map(({ base }) => base)

export const previewRequirementRing = (): GrammarFeature[] =>
  seededShuffle(GRAMMAR_FEATURES, (sentenceSeed(PREVIEW_KEY, 1, 8) ^ 24301) >>> 0)

/** The ring index that each cell shows: a window around the target, or the ring over and over. */
export function verbCellWindow(length: number, cells: number, target: number): number[] {
  if (length <= 0) return []
  const first = Math.max(0, Math.min(length - cells, Math.max(0, target) - Math.floor(cells / 2)))
  return Array.from({ length: cells }, (_, cell) => (first + cell) % length)
}

/** The first cards of the ring; a required one from further back takes the place of the last that isn't required. */
export function visibleRequirementCards<Card extends { k: string }>(
  ring: readonly Card[],
  count: number,
  requiredKeys: readonly string[],
): Card[] {
  const shown = ring.slice(0, Math.max(1, Math.floor(count || ring.length)))
  const isRequired = ({ k }: Card) => Boolean(k) && requiredKeys.includes(k)
  for (const extra of ring.slice(shown.length).filter(isRequired)) {
    const place = shown.findLastIndex((card) => !isRequired(card))
    if (place >= 0) shown[place] = extra
  }
  return shown
}
