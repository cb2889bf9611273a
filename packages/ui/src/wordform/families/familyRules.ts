/*
 * Holds the rules and wordings shared by the family pages: which group a family falls into, how
 * families and forms are ordered, and how rounds and practice are described. Nothing here keeps
 * state or loads data; only `isDue` looks beyond its arguments, at the clock.
 */
import type { WordformFamilyDetail, WordformFamilySummary, WordformPair } from '#service/api/wordformApi.ts'

export const ROUND_LENGTH = 12

/**
 * The order here is the order of chips and sections on the page. `as const` keeps the tones as
 * literals, from which `FamilyGroup` is derived.
 */
export const FAMILY_GROUPS = [
  { tone: 'due', chip: '待复习', title: '今天到期' },
  { tone: 'touched', chip: '练过', title: '练过，还没到复习期' },
  { tone: 'fresh', chip: '还没开始', title: '还没开始' },
] as const

export type FamilyGroup = (typeof FAMILY_GROUPS)[number]['tone']

/**
 * Due pairs outweigh learned ones, so each family falls into exactly one group.
 */
export const groupOf = ({ duePairs, learnedPairs }: WordformFamilySummary): FamilyGroup =>
  duePairs > 0 ? 'due' : learnedPairs > 0 ? 'touched' : 'fresh'

export function groupFamilies(families: WordformFamilySummary[]): Record<FamilyGroup, WordformFamilySummary[]> {
  // `toSorted` leaves the caller's list as it is. A difference of 0 is falsy and passes the
  // decision to the next key; the filtering afterwards keeps this order within each group.
  const sorted = families.toSorted(
    (one, other) =>
      other.duePairs - one.duePairs || other.learnedPairs - one.learnedPairs || one.base.localeCompare(other.base),
  )
  const of = (group: FamilyGroup) => sorted.filter((family) => groupOf(family) === group)
  return { due: of('due'), touched: of('touched'), fresh: of('fresh') }
}

export const sumOver = (families: WordformFamilySummary[], count: 'pairCount' | 'duePairs'): number =>
  families.reduce((sum, family) => sum + family[count], 0)

/** How the next round is made up. */
export function roundLine(duePairs: number): string {
  // Capped at one round, so the number of new words below cannot turn negative.
  const due = Math.min(duePairs, ROUND_LENGTH)
  const rest = due < ROUND_LENGTH ? `，其余 ${ROUND_LENGTH - due} 题用新词补` : ''
  const mix = due > 0 ? `：到期的 ${due} 组优先${rest}` : '：全是新词'
  return `本轮 ${ROUND_LENGTH} 题${mix}。答错自动进生词本，拼错只记「拼写待纠」，不扣复习分。`
}

type Form = WordformFamilyDetail['forms'][number]

/** The forms by derivation level, the base word first. */
export const levelsOf = (forms: Form[]) =>
  [...new Set(forms.map(({ depth }) => depth))]
    .sort((one, other) => one - other)
    .map((depth) => ({ depth, forms: forms.filter((form) => form.depth === depth) }))

/**
 * A form without a parent is the base. With a parent but no known affix, only the parent is named.
 */
export const originOf = ({ parent, via }: Form): string =>
  parent ? `${parent} ${via?.affix ? `+ ${via.affix}` : ''}` : '族基'

/**
 * A missing date parses to NaN, and any comparison with NaN is false, so a pair without a review
 * date is not due.
 */
export const isDue = ({ nextReviewAt }: WordformPair): boolean => Date.parse(nextReviewAt ?? '') <= Date.now()

/**
 * A zero or missing interval and zero lapses are left out: 3 repetitions at 7 days without a lapse
 * give "练过 3 次 · 7 天".
 */
export const practiceLine = ({ reps, intervalDays, lapses }: WordformPair): string =>
  `练过 ${reps} 次${intervalDays ? ` · ${intervalDays} 天` : ''}${lapses > 0 ? ` · 错 ${lapses} 次` : ''}`
