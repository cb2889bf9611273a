/*
 * Pure helpers that reshape and count the grammar catalogue without changing it. A raw branch goes
 * through mergeCategories first, which fills in missing lists; counting and searching then rely on
 * those lists being there.
 */
import type { GrammarCatalog, GrammarPoint } from '#service/api/specialTrainingApi.ts'

export type Branch = GrammarCatalog['branches'][number]

/**
 * The order here is the order of display. A point whose stage isn't listed is missing from the
 * stage counts.
 */
export const STAGES = ['小学', '初中', '高中'] as const

export const pointCountOf = (branches: readonly Branch[]): number =>
  branches.flatMap(({ categories }) => categories).reduce((count, { points }) => count + points.length, 0)

/** Categories of one name become one, where the first of them stood. */
export function mergeCategories({ name, categories }: Branch): Branch {
  // A Map keeps a key at its first place when it is set again, so points of a later namesake join
  // the earlier category.
  const merged = new Map<string, GrammarPoint[]>()
  for (const category of categories ?? []) {
    merged.set(category.name, [...(merged.get(category.name) ?? []), ...(category.points ?? [])])
  }
  return { name, categories: Array.from(merged, ([name, points]) => ({ name, points })) }
}

/** A category that is named after the keyword keeps all its points; what is left empty is dropped. */
export function searchBranches(branches: readonly Branch[], search: string): readonly Branch[] {
  const keyword = search.trim().toLowerCase()
  if (!keyword) return branches
  const matches = ({ name }: { name: string }) => name.toLowerCase().includes(keyword)
  // Looks at the names of directions, not at their texts.
  const isHit = (point: GrammarPoint) => matches(point) || (point.directions ?? []).some(matches)
  return branches
    .map(({ name, categories }) => ({
      name,
      categories: categories
        .map((category) => (matches(category) ? category : { ...category, points: category.points.filter(isHit) }))
        .filter(({ points }) => points.length > 0),
    }))
    .filter(({ categories }) => categories.length > 0)
}

/**
 * Stages without a point are left out, so the counts shown are at least 1.
 */
export const stageMixOf = (points: readonly GrammarPoint[]) =>
  STAGES.map((stage) => ({ stage, count: points.filter((point) => point.stage === stage).length })).filter(
    ({ count }) => count > 0,
  )
