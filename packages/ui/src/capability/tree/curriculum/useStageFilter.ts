/*
 * The filter is settled during render, not in an effect: first a changed stage is taken over, then
 * a filter without entries in the index is replaced by 'all'.
 */
import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { hasPersistedState, usePersistentState } from '#kit/forms/persistentState.ts'
import { type CurriculumIndex, type StageFilter, stageFilterOf } from './curriculumRules.ts'

const KEY = 'capTree.knowledge.stage'

/** Follows the pupil's stage until the pupil chooses, and gives way when a subject has nothing under it. */
export function useStageFilter(stage: string | null, index: CurriculumIndex | null) {
  // Read once, at mount: a stored filter counts as a choice already made, so a change of stage
  // does not overwrite it.
  const [isChosen, setChosen] = useState(() => hasPersistedState(KEY))
  const [filter, setFilter] = usePersistentState<StageFilter>(KEY, stageFilterOf(stage))
  const [followed, setFollowed] = useState(stage)

  if (stage !== followed) {
    setFollowed(stage)
    if (!isChosen) setFilter(stageFilterOf(stage))
  }
  // Without an index the filter stands as it is. Dropping the choice here lets the next change of
  // stage be followed again.
  if (index && filter !== 'all' && !entryOf(index.byStage, filter)?.length) {
    setFilter('all')
    setChosen(false)
  }

  function choose(next: StageFilter) {
    setChosen(true)
    setFilter(next)
  }
  return [filter, choose] as const
}
