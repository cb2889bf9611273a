import { type ConceptionSnapshot, contentSteps, findGenre, findStep, type WritingGenre } from '../genres.ts'
import { chainConnected, emotionNotFlat, hasTurnClimax } from './chainRules.ts'
import {
  detailsBound,
  endingEcho,
  materialsPurpose,
  openingRequired,
  promptBasic,
  themeNotVague,
} from './contentRules.ts'
import { mergeResults, onlyFailure, passResult, type StepCheckResult } from './result.ts'

function checkAll(snapshot: ConceptionSnapshot): StepCheckResult {
  const genre = findGenre(snapshot.genreId)
  if (genre) return mergeResults(contentSteps(genre).map(({ key }) => runStepValidators(genre, key, snapshot)))
  return onlyFailure(
    'check-genre-unknown',
    `认不出这张卡的文体（${snapshot.genreId}），整体校验没法跑 —— 重新新建一张卡。`,
  )
}

/** They judge structure by counts and word lists, never whether the writing is good. */
export const STEP_VALIDATORS: Record<string, (snapshot: ConceptionSnapshot) => StepCheckResult> = {
  'prompt-basic': promptBasic,
  'theme-not-vague': themeNotVague,
  'materials-purpose': materialsPurpose,
  'chain-connected': chainConnected,
  'has-turn-climax': hasTurnClimax,
  'emotion-not-flat': emotionNotFlat,
  'details-bound': detailsBound,
  'opening-required': openingRequired,
  'ending-echo': endingEcho,
  'check-all': checkAll,
}

export const runStepValidators = (genre: WritingGenre, key: string, snapshot: ConceptionSnapshot): StepCheckResult =>
  mergeResults(
    (findStep(genre, key)?.validators ?? []).map(
      (id) => STEP_VALIDATORS[id]?.(snapshot) ?? passResult([`规则 ${id} 还没实现，这一条暂时不判。`]),
    ),
  )
