import { entryOf, isOneOf, type Table } from './lookup.ts'

export const AFFIX_KINDS = ['prefix', 'root', 'suffix'] as const

export type AffixKind = (typeof AFFIX_KINDS)[number]

export const AFFIX_KIND_LABELS: Table<AffixKind, string> = {
  prefix: '前缀',
  root: '词根',
  suffix: '后缀',
}

export const MORPHEME_TYPES = ['prefix', 'root', 'suffix', 'bound', 'free', 'inflection', 'other', 'unknown'] as const

type MorphemeType = (typeof MORPHEME_TYPES)[number]

export const MORPHEME_TYPE_LABELS: Table<MorphemeType, string> = {
  prefix: '前缀',
  root: '词根',
  suffix: '后缀',
  bound: '粘附词素',
  free: '自由词素',
  inflection: '屈折词素',
  other: '其他',
  unknown: '未分类',
}

export const PART_OF_SPEECH_LABELS: Readonly<Partial<Record<string, string>>> = {
  noun: '名词',
  verb: '动词',
  adjective: '形容词',
  adverb: '副词',
  preposition: '介词',
  conjunction: '连词',
  pronoun: '代词',
  numeral: '数词',
  article: '冠词',
  interjection: '感叹词',
}

/** Longer words, and single letters, are never sent for segmentation. */
export const MORPHEME_WORD_MAX_LENGTH = 40

export interface Morpheme {
  morpheme: string
  type: string
  /** Chinese glosses. */
  meanings?: readonly string[]
  inJuniorSyllabus?: boolean
  frequencyLevel?: number
}

interface WordToken {
  word: string
  /** Index of its first character. */
  start: number
  /** Index after its last character. */
  end: number
}

/** The words of a text: letters, joined by single apostrophes or hyphens. */
export function tokenizeEnglishWords(text: string | null | undefined): WordToken[] {
  return Array.from((text ?? '').matchAll(/[a-z]+(?:['’-][a-z]+)*/gi), ({ 0: word, index }) => ({
    word,
    start: index,
    end: index + word.length,
  }))
}

export function normalizeWord(text: string | null | undefined): string {
  return (text ?? '').trim().toLowerCase()
}

/** An affix without the hyphen or dash that marks where the word goes on. */
export function normalizeAffix(text: string | null | undefined): string {
  return normalizeWord((text ?? '').replace(/[\u2010-\u2015\u2212\u00ad-]/g, ''))
}

export function affixKindOfMorphemeType(type: string): AffixKind | null {
  if (type === 'free') return 'root'
  return isOneOf(AFFIX_KINDS, type) ? type : null
}

export function isCoreMorpheme({ inJuniorSyllabus, frequencyLevel }: Morpheme): boolean {
  return inJuniorSyllabus === true && Number(frequencyLevel) >= 3
}

/** The morpheme with its type and first meanings, for example scrib(词根 · 写、书写). */
export function morphemeLabel({ morpheme, type, meanings = [] }: Morpheme): string {
  const label = entryOf(MORPHEME_TYPE_LABELS, type) ?? type
  const glosses = meanings.slice(0, 3).join('、')
  return `${morpheme}(${glosses ? `${label} · ${glosses}` : label})`
}
