import type { WordformAnswerResult, WordformItem } from '#service/api/wordformApi.ts'

export { PART_OF_SPEECH_LABELS as WORDFORM_POS_LABELS } from '#domain/words.ts'

export const WORDFORM_ERROR_LABELS: Readonly<Partial<Record<string, string>>> = {
  pos: '词性选错了',
  sibling: '词性对了，后缀选错了',
  spell: '差一点，拼写错了',
  foreign: '这不是这一家的词形',
}

const TITLES: Partial<Record<string, string>> = {
  T1: '认词性',
  T3: '辨词形',
  T4: '族拼图',
  T5: '看中文写单词',
  T6: '看中文写多词性',
}

export const titleOf = ({ kind }: WordformItem): string => TITLES[kind] ?? '拼词形'

/** The item starts from a Chinese meaning, not from an English word. */
export const isFromChinese = ({ kind }: WordformItem): boolean => kind === 'T5' || kind === 'T6'

/** The item's place and its family, as far as naming it gives nothing away. */
export function subLineOf(item: WordformItem): string {
  const { kind, progress, family } = item
  return [
    progress && `第 ${progress.index + 1} / ${progress.total} 题`,
    kind !== 'T6' && family && `${family.base} 家`,
    !isFromChinese(item) && family?.zh,
  ]
    .filter(Boolean)
    .join(' · ')
}

export const formsOf = ({ family }: WordformItem, pos: string | undefined): string[] =>
  (family?.forms ?? []).filter((form) => form.pos === pos).map(({ word }) => word)

/** Only where the family has one form of that part of speech does the page know the answer. */
export function soleFormOf(item: WordformItem, pos: string | undefined): string | null {
  const forms = formsOf(item, pos)
  return forms.length === 1 ? forms[0] : null
}

export function headlineOf({ result, errorKind = '' }: WordformAnswerResult, givenUp: boolean[]): string {
  if (result) return '对了'
  return givenUp.includes(true) ? '标了「不会」，这题按错记' : (WORDFORM_ERROR_LABELS[errorKind] ?? '不对')
}

/** A hint speaks of the first mistake; a word that was given up is none. */
export function hintOf({ hint, slotResults }: WordformAnswerResult, givenUp: boolean[]): string | undefined {
  const firstWrong = slotResults?.length ? slotResults.findIndex(({ correct }) => !correct) : 0
  return givenUp[firstWrong] ? undefined : hint?.detail
}
