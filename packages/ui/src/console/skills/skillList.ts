/*
 * Picks and orders the skills to list and works out which page buttons to offer, as plain
 * functions without state.
 */
import type { Skill } from '#service/api/skillsApi.ts'

export const SKILLS_PER_PAGE = 20

export type DifficultySort = 'none' | 'ascending' | 'descending'

/**
 * Each press moves one step on, and the third is back at the unsorted list.
 */
export const NEXT_SORT = { none: 'ascending', ascending: 'descending', descending: 'none' } as const

interface SkillQuery {
  /** These three are "all" where they don't narrow the list. */
  domain: string
  subject: string
  status: string
  search: string
  sort: DifficultySort
}

export const isActive = ({ status }: Skill): boolean => status === 'active'

/** Skills without a difficulty come last in either order. */
export function filterSkills(skills: readonly Skill[], { domain, subject, status, search, sort }: SkillQuery): Skill[] {
  const text = search.trim()
  const kept = skills.filter(
    (skill) =>
      (domain === 'all' || skill.domain === domain) &&
      (subject === 'all' || skill.subjects?.includes(subject)) &&
      (status === 'all' || skill.status === status) &&
      (skill.name.includes(text) || skill.id.includes(text)),
  )
  if (sort === 'none') return kept
  // Negating the difficulty lets one ascending sort serve both orders, while a missing one keeps
  // the largest rank in each.
  const rank = ({ difficulty }: Skill) =>
    typeof difficulty === 'number' ? (sort === 'ascending' ? difficulty : -difficulty) : Number.MAX_SAFE_INTEGER
  return kept.sort((one, other) => rank(one) - rank(other))
}

export function pageButtons(page: number, pages: number): (number | '…')[] {
  // Beyond seven pages the ends and the current page's neighbours stay: 1, 5, 6, 7 and 12 for page
  // 6 of 12.
  const numbers = Array.from({ length: pages }, (_, index) => index + 1).filter(
    (number) => pages <= 7 || number === 1 || number === pages || Math.abs(number - page) <= 1,
  )
  // The first number has no predecessor, and the NaN from that comparison adds no gap.
  return numbers.flatMap((number, place) => (number - numbers[place - 1] > 1 ? ['…' as const, number] : [number]))
}
