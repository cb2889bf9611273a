import type { EnglishTreeCandy } from '#api/englishTreeApi.ts'
import { ENGLISH_TREE_CANDY_MATURE_DEFAULT } from '#domain/trainings.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { dice } from '#server/random.ts'
import { perPupil, slice } from '#server/store.ts'
import { englishTree, isAbout } from './englishTree.ts'

/** What operators can set. */
export const candyRules = slice('treeCandyRules', 1, () => ({ matureThreshold: ENGLISH_TREE_CANDY_MATURE_DEFAULT }))

/** By twig. Of a pupil who has practised for months a few are ripe. */
export const ripeningOf = perPupil('treeCandies', 1, (studentId) => {
  const { whole } = dice(500)
  const progress = () => (hasHistory(studentId) ? whole(20, 540) : 0)
  return Object.fromEntries(englishTree().twigs.map(({ id }) => [id, { progress: progress(), claimed: false }]))
})

export function candiesOf(studentId: string): EnglishTreeCandy[] {
  const { matureThreshold } = candyRules()
  return englishTree().twigs.map(({ id, label = '', leaves }) => {
    const { progress, claimed } = ripeningOf(studentId)[id]
    return { twigId: id, label, progress, claimed, mature: progress >= matureThreshold, leafCount: leaves.length }
  })
}

/** A right answer at a twig's grammar point adds the leaves that the page saw there, but no more than it can have. */
export function ripenCandies(studentId: string, reqId: string, leafCounts: Record<string, number>): void {
  for (const { id, leaves } of englishTree().twigs) {
    const gain = Math.min(leaves.length, Math.floor(leafCounts[id]))
    if (gain > 0 && isAbout(leaves[0], reqId)) ripeningOf(studentId)[id].progress += gain
  }
}
