import { withoutBlanks } from '#domain/texts.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'

type MatchPair = NonNullable<PracticeQuestion['matchPairs']>[number]

export const MATCH_ARROW = '→'

/** Reads pairs written as "left→right|left→right"; the two-character arrow is read as well. */
export function parseMatchPairs(text: string): Map<string, string> {
  const pairs = new Map<string, string>()
  for (const piece of text.split('|')) {
    const arrow = [MATCH_ARROW, '->'].find((mark) => piece.includes(mark))
    if (!arrow) continue
    const at = piece.indexOf(arrow)
    const left = piece.slice(0, at).trim()
    const right = piece.slice(at + arrow.length).trim()
    if (left && right) pairs.set(left, right)
  }
  return pairs
}

/** The answer text: the connected pairs in the order of the left items. */
export function writeMatchPairs(lefts: string[], pairs: ReadonlyMap<string, string>): string {
  return lefts
    .filter((left) => pairs.has(left))
    .map((left) => `${left}${MATCH_ARROW}${pairs.get(left)}`)
    .join('|')
}

/**
 * Reads an answer text of a question whose items are known. Items may themselves hold an arrow (a chemical equation) or
 * a bar (an absolute value), so whole items are looked for first and only the rest is cut at the marks.
 */
export function readMatchPairs(text: string, lefts: readonly string[], rights: readonly string[]): Map<string, string> {
  const pairs = new Map<string, string>()
  const longestFirst = (items: readonly string[]) => [...items].sort((a, b) => b.length - a.length)
  const knownLefts = longestFirst(lefts)
  const knownRights = longestFirst(rights)
  let at = 0
  while (at < text.length) {
    const known = readKnownPair(text, at, knownLefts, knownRights)
    if (known) {
      pairs.set(known.left, known.right)
      at = known.end + 1
      continue
    }
    const bar = text.indexOf('|', at)
    const end = bar < 0 ? text.length : bar
    for (const [left, right] of parseMatchPairs(text.slice(at, end))) pairs.set(left, right)
    at = end + 1
  }
  return pairs
}

function readKnownPair(text: string, start: number, lefts: readonly string[], rights: readonly string[]) {
  const at = skipBlanks(text, start)
  for (const left of lefts) {
    if (!text.startsWith(left, at)) continue
    const afterLeft = skipBlanks(text, at + left.length)
    const arrow = [MATCH_ARROW, '->'].find((mark) => text.startsWith(mark, afterLeft))
    if (!arrow) continue
    const rightAt = skipBlanks(text, afterLeft + arrow.length)
    for (const right of rights) {
      if (!text.startsWith(right, rightAt)) continue
      const end = skipBlanks(text, rightAt + right.length)
      if (end === text.length || text[end] === '|') return { left, right, end }
    }
  }
  return null
}

function skipBlanks(text: string, from: number): number {
  let at = from
  while (at < text.length && !text[at]?.trim()) at += 1
  return at
}

const distinct = (items: readonly unknown[]): string[] => [
  ...new Set(items.map((item) => (typeof item === 'string' ? item.trim() : '')).filter(Boolean)),
]

export interface MatchItems {
  lefts: string[]
  rights: string[]
}

/** What stands on the two sides of the board; null when there is too little to connect. */
export function matchItems(
  question: Pick<PracticeQuestion, 'type' | 'matchPairs' | 'matchLeft' | 'matchOptions'>,
): MatchItems | null {
  if (question.type !== 'match') return null
  const pairs = completePairs(question.matchPairs)
  const own = { lefts: distinct(question.matchLeft ?? []), rights: distinct(question.matchOptions ?? []) }
  const lefts = own.lefts.length ? own.lefts : distinct(pairs.map((pair) => pair.left))
  const rights = own.rights.length ? own.rights : distinct(pairs.map((pair) => pair.right))
  return lefts.length >= 2 && rights.length >= 2 ? { lefts, rights } : null
}

function completePairs(pairs: readonly MatchPair[] | undefined): MatchPair[] {
  return (pairs ?? [])
    .map((pair) => ({ left: String(pair?.left ?? '').trim(), right: String(pair?.right ?? '').trim() }))
    .filter((pair) => pair.left && pair.right)
}

/** Connects two items: each left item has one right item and each right item one left item at most. */
export function connectPair(pairs: ReadonlyMap<string, string>, left: string, right: string): Map<string, string> {
  const next = new Map([...pairs].filter(([from, to]) => from !== left && to !== right))
  return next.set(left, right)
}

interface MatchScore {
  applicable: boolean
  total: number
  hitCount: number
  wrongCount: number
  missedCount: number
  /** 0 to 1, three decimals. */
  score: number
  allCorrect: boolean
  details: { left: string; right: string; ok: boolean }[]
}

const NOT_APPLICABLE: MatchScore = {
  applicable: false,
  total: 0,
  hitCount: 0,
  wrongCount: 0,
  missedCount: 0,
  score: 0,
  allCorrect: false,
  details: [],
}

/** An answer to read: connected pairs one a line, and whatever holds no pairs as it came. */
export function answerLines(question: Parameters<typeof matchItems>[0], answer: string | readonly MatchPair[]): string {
  if (typeof answer !== 'string')
    return completePairs(answer)
      .map(({ left, right }) => `${left} → ${right}`)
      .join('\n')
  const items = matchItems(question)
  const pairs = items ? [...readMatchPairs(answer, items.lefts, items.rights)] : []
  return pairs.map((pair) => pair.join(' → ')).join('\n') || answer
}

/** Compares the pupil's pairs with the standard ones; needs at least two of these. */
export function scoreMatchAnswer(
  answer: string,
  standard: string | readonly MatchPair[] | undefined,
  { lefts, rights }: MatchItems = { lefts: [], rights: [] },
): MatchScore {
  const expected =
    typeof standard === 'string'
      ? [...readMatchPairs(standard, lefts, rights)].map(([left, right]) => ({ left, right }))
      : completePairs(standard)
  if (expected.length < 2) return NOT_APPLICABLE
  const given = new Map(
    [...readMatchPairs(answer, lefts, rights)].map(([left, right]) => [withoutBlanks(left), withoutBlanks(right)]),
  )
  const details = expected.map(({ left, right }) => ({
    left,
    right,
    ok: given.get(withoutBlanks(left)) === withoutBlanks(right),
  }))
  const hitCount = details.filter((pair) => pair.ok).length
  const wrongCount = details.filter((pair) => !pair.ok && given.has(withoutBlanks(pair.left))).length
  const total = details.length
  return {
    applicable: true,
    total,
    hitCount,
    wrongCount,
    missedCount: total - hitCount - wrongCount,
    score: Math.round((hitCount / total) * 1000) / 1000,
    allCorrect: hitCount === total,
    details,
  }
}
