import { labelIn } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'
import type { VocabBankDetail, VocabBankPatch } from '#service/api/vocabularyAdminApi.ts'

const { primary, junior, senior } = SCHOOL_STAGE_LABELS
export const STAGE_LABELS = { primary, junior, senior }
export const VOCAB_POS_LABELS = PART_OF_SPEECH_LABELS
export const VOCAB_SOURCE_LABELS = { seed: '课标种子', dynamic: '运行时登记', pseudo: '假词(自陈校正)' }

export const MASTERY_BAND_LABELS = {
  excellent: { label: '优秀（85+）', colour: '#16a34a' },
  good: { label: '良好（70–84）', colour: '#2563eb' },
  pass: { label: '及格（60–69）', colour: '#d97706' },
  needs_improvement: { label: '待提升（<60）', colour: '#dc2626' },
}

export const MORPHEME_ROLE_COLOURS = { prefix: '#7c3aed', root: '#2563eb', suffix: '#0891b2' }

export const stageLabel = (level?: string) => labelIn(STAGE_LABELS, level)

export const splitListInput = (text: string): string[] =>
  text
    .split(/[、,，;；\r\n]/)
    .map((piece) => piece.trim())
    .filter(Boolean)

/** To one decimal; 0 of nothing. */
export const percentOf = (part: number, total: number): number =>
  total > 0 ? Math.round((part / total) * 1000) / 10 : 0
export const formatShare = (part: number, total: number): string => (total > 0 ? `${percentOf(part, total)}%` : '—')

export type Entry = VocabBankDetail['item']

export const transcriptionsOf = ({ phoneticVariants, phonetic }: Entry): string[] =>
  phoneticVariants?.length
    ? phoneticVariants.map(({ label, value }) => (label ? `${label} ${value}` : value))
    : phonetic
      ? [phonetic]
      : []

export const formOf = (entry: Entry) => ({
  meaning: entry.meaning ?? '',
  phonetic: entry.phonetic ?? '',
  pos: entry.pos ?? '',
  level: entry.level ?? '',
  frequency: entry.frequency ?? 0,
  difficulty: entry.difficulty ?? 0,
  wordbooks: (entry.wordbooks ?? []).join('、'),
  forms: (entry.forms ?? []).join('、'),
})
export type WordForm = ReturnType<typeof formOf>

/** Only what differs is sent: a phonetic that went along would replace every other transcription. */
export function patchOf({ wordbooks, forms, ...plain }: WordForm, entry: Entry): VocabBankPatch {
  const typed = { ...plain, wordbooks: splitListInput(wordbooks), forms: splitListInput(forms) }
  const stored: Record<string, unknown> = {
    ...formOf(entry),
    wordbooks: entry.wordbooks ?? [],
    forms: entry.forms ?? [],
  }
  return Object.fromEntries(
    Object.entries(typed).filter(([key, value]) => JSON.stringify(value) !== JSON.stringify(stored[key])),
  )
}
