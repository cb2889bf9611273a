import { inAmerican } from '#english/americanSpelling.ts'
import { withOneself } from '#english/phrases.ts'
import { IRREGULAR_VERB_BASES } from '#english/verbForms.ts'
import { inPlural, mayBeNoun, takesArticle } from './articles.ts'
import { inEachOrder, inSameWords, patternOf } from './sameWords.ts'
import { hasStudyPage } from './studyPages.ts'

type ReciteKind = 'word' | 'phrase' | 'sentence'

export interface ReciteItem {
  kind: ReciteKind
  /** The Chinese prompt. */
  cn: string
  /** The English answer; accepted answers are joined by "|", the most common first. */
  en: string
  /** Words only. */
  pos?: string
}

export interface ReciteSet {
  id: string
  name: string
  items: readonly ReciteItem[]
}

export interface ReciteUnit {
  id: string
  label: string
  volume: string
  name: string
  sets: readonly ReciteSet[]
}

export interface ReciteVolume {
  id: string
  name: string
  /** Edition year and first term of use. */
  edition: string
}

export const wordItem = (cn: string, en: string, pos: string): ReciteItem => ({ kind: 'word', cn, en, pos })
export const phraseItem = (cn: string, en: string): ReciteItem => ({ kind: 'phrase', cn, en })
export const sentenceItem = (cn: string, en: string): ReciteItem => ({ kind: 'sentence', cn, en })

export const RECITE_KIND_LABELS = { all: '全部', word: '单词', phrase: '短语', sentence: '句子' } as const

export type KindFilter = keyof typeof RECITE_KIND_LABELS

/** Items with the same key are one, wherever they stand. */
export const itemKeyOf = ({ kind, cn, en }: ReciteItem): string => [kind, cn, en].join('|')

/** Progress belongs to an item within its unit. */
export const passKeyOf = (unitId: string, item: ReciteItem): string => `${unitId}#${itemKeyOf(item)}`

export const answersOf = ({ en }: ReciteItem): string[] =>
  en
    .split('|')
    .map((answer) => answer.trim())
    .filter(Boolean)

export const mainAnswerOf = (item: ReciteItem): string => answersOf(item)[0] ?? ''

/** A typed answer as it is compared: quotes, blanks, case and the closing marks don't matter. */
export function normalizeAnswer(text: string | null | undefined): string {
  return (text ?? '')
    .toLowerCase()
    .replace(/[’‘`]/g, "'")
    .replace(/[“”]/g, '"')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/(?<![.。!！?？,，;；:：])[.。!！?？,，;；:：]+$/, '')
    .trim()
}

export const letterKeyOf = (text: string | null | undefined): string => normalizeAnswer(text).replace(/[^a-z0-9]/g, '')

/** Whether the letters typed into the slots spell one of the answers. */
export const writeHit = (item: ReciteItem, typedLetters: string): boolean =>
  answersOf(item).some((answer) => letterKeyOf(answer) === typedLetters.toLowerCase())

/** A place in a written word: a letter to type, or a mark that is there already. */
type SpellSlot = { letter: string } | { mark: '-' | "'" }

export const spellGroupsOf = (text: string): SpellSlot[][] =>
  text
    .split(/\s+/)
    .map((word) => Array.from(word.matchAll(/[a-z'’-]/gi), ([character]) => slotOf(character)))
    .filter((slots) => slots.length > 0)

function slotOf(character: string): SpellSlot {
  if (character === '-') return { mark: '-' }
  return /[a-z]/i.test(character) ? { letter: character } : { mark: "'" }
}

export const letterCountOf = (groups: readonly (readonly SpellSlot[])[]): number =>
  groups.flat().filter((slot) => 'letter' in slot).length

const SPELLABLE_LETTERS = 30

/** Whether the item is typed letter by letter. Slots take letters only, so an answer with a digit could never be right. */
export function usesTypingSlots(item: ReciteItem): boolean {
  const answer = mainAnswerOf(item)
  const letters = letterCountOf(spellGroupsOf(answer))
  return item.kind !== 'sentence' && letters >= 1 && letters <= SPELLABLE_LETTERS && !/\d/.test(answer)
}

export function metaOf(item: ReciteItem): string {
  const groups = spellGroupsOf(mainAnswerOf(item))
  const letters = `${letterCountOf(groups)} 个字母`
  return groups.length > 1 ? `${groups.length} 个词 · ${letters}` : letters
}

/** The word of a word item that has a study page. */
export function noteWordOf(item: ReciteItem): string | null {
  const answer = mainAnswerOf(item)
  return item.kind === 'word' && hasStudyPage(answer) ? answer : null
}

const CONTRACTED: [RegExp, string][] = [
  [/\b(sb|sth)\./g, '$1'],
  [/\b(?:can't|cannot)\b/g, 'can not'],
  [/\bwon't\b/g, 'will not'],
  [/n't\b/g, ' not'],
  [/\blet's\b/g, 'let us'],
  [/'s (?=(?:been|got)\b)/g, ' has '],
  [/\b(it|he|she|that|there|here|what|who|where|when|how)'s\b/g, '$1 is'],
  [/'m\b/g, ' am'],
  [/'re\b/g, ' are'],
  [/'ve\b/g, ' have'],
  [/'ll\b/g, ' will'],
  [/'d better\b/g, ' had better'],
  [/'d\b/g, ' would'],
]

/** What input methods for Chinese make of letters and apostrophes. */
const inPlainLetters = (text: string): string => text.replace(/[´′＇]/g, "'").normalize('NFKC')

/** In one spelling, contractions written out, without dots, commas and hyphens. */
const writtenOut = (text: string): string =>
  CONTRACTED.reduce(
    (written, [short, long]) => written.replace(short, long),
    inAmerican(normalizeAnswer(inPlainLetters(text))),
  )
    .replace(/\bo' clock\b/g, "o'clock")
    .replace(/(?:[\s,、;:–-]|\.{2,})+/g, ' ')
    .trim()

/** A phrase names nobody: "wash one's face" may well be written "wash my face". */
const inGeneral = (text: string): string =>
  withOneself(text)
    .replace(/\b(?:my|your|his|her|our|their)\b/g, "one's")
    .replace(/\bsome(?:body|one)\b/g, 'sb')
    .replace(/\bsomething\b/g, 'sth')

/** "Sit down, please" is "Please sit down", "Could you please" "Please, could you". */
const inOneWording = (sentence: string): string =>
  inSameWords(sentence).replace(/^(.+(?= please$)|(?:can|could|may|will|would) (?:i|we|you)) please\b/, 'please $1')

/** "She's lived here" is "She has lived here", but "She's long hair" is wrong. */
const SHORT_HAS = new RegExp(`['’]s (?=(?:\\w+ed|${[...IRREGULAR_VERB_BASES.keys()].join('|')})\\b)`, 'g')

/**
 * Whether it is a noun phrase of the item, in the plural or behind an article that may stand there. All answers say the same: one
 * that is no noun ("get together") tells that the others ("meet") are none, but "have good manners" still holds the noun.
 */
function isSameNoun({ kind, pos = '短语', ...item }: ReciteItem, given: string): boolean {
  const [, article = '', phrase = ''] = /^(?:(the|an?) )?(.+)$/.exec(given) ?? []
  const answers = answersOf({ kind, ...item })
  const isNoun =
    /^n\./.test(pos) ||
    (pos === '短语' &&
      mayBeNoun(phrase) &&
      answers.every((answer) => /^(?:the|an?) /.test(answer) || mayBeNoun(answer) || answer.endsWith(` ${phrase}`)))
  if (!isNoun) return false
  return answers.some((answer) => {
    if (writtenOut(answer) === phrase) return !article || takesArticle(answer, article)
    return kind === 'phrase' && !article.startsWith('a') && writtenOut(inPlural(answer) ?? '') === phrase
  })
}

/** Whether a whole typed answer is one of the item's. */
export function isRightAnswer(item: ReciteItem, typed: string): boolean {
  const given = writtenOut(typed)
  if (!given) return false
  const accepted = answersOf(item).map(writtenOut)
  if (accepted.includes(given)) return true
  if (item.kind === 'sentence') {
    const readings = [given, writtenOut(typed.replace(SHORT_HAS, ' has '))].map(inOneWording)
    const patterns = answersOf(item)
      .flatMap(inEachOrder)
      .map((answer) => patternOf(inOneWording(writtenOut(answer))))
    return patterns.some((pattern) => readings.some((reading) => pattern.test(reading)))
  }
  return (item.kind === 'phrase' && accepted.includes(inGeneral(given))) || isSameNoun(item, given)
}

/** "look after sb." becomes "l___ a____ s_." */
export const firstLetterHintOf = (item: ReciteItem): string =>
  mainAnswerOf(item).replace(/[a-z][a-z'’-]*/gi, (run) => run[0] + '_'.repeat(run.length - 1))

/** The answers beside the one that is `seen`. Empty for an item with a single answer. */
export function otherAnswersText(item: ReciteItem, seen = mainAnswerOf(item)): string {
  const answers = answersOf(item)
  const others = answers.filter((answer) => normalizeAnswer(answer) !== normalizeAnswer(seen))
  return answers.length > 1 ? `也可写作：${others.join(' / ')}` : ''
}
