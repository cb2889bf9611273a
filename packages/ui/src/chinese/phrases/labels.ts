/*
 * Holds the Chinese labels for phrase stages and categories; the Record types make a missing label
 * a compile error.
 */
import type { CnPhraseCategory, CnPhraseLevel } from '#service/api/cnPhrasesApi.ts'

export const CN_PHRASE_LEVEL_LABELS: Readonly<Record<CnPhraseLevel, string>> = {
  primary: '小学',
  junior: '初中',
  senior: '高中',
}

export const CN_PHRASE_CATEGORY_LABELS: Readonly<Record<CnPhraseCategory, string>> = { word: '词语', idiom: '成语' }
