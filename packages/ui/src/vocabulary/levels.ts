import { entryOf, type Table } from '#domain/lookup.ts'
import type { VocabLevel } from '#service/api/vocabularyApi.ts'

export const VOCAB_LEVEL_LABELS: Table<VocabLevel, string> = { primary: '小学', junior: '初中', senior: '高中' }

export const CARD_LEVEL_LABELS: Table<VocabLevel | 'beyond', string> = { ...VOCAB_LEVEL_LABELS, beyond: '超纲' }

export const levelLabel = (level: string): string => entryOf(CARD_LEVEL_LABELS, level) ?? level

export const isVocabLevel = (level: unknown): level is VocabLevel =>
  typeof level === 'string' && Object.hasOwn(VOCAB_LEVEL_LABELS, level)
