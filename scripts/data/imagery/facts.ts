// The two kinds of source file. README.md beside the files says what each fact means and shows it in use.
import type { ImageryContrast } from '../../../packages/ui/src/englishTree/imagery/imageryEntry.ts'
import { either, flag, list, matching, nothing, number, type Of, oneOf, optional, record, row, text } from './shape.ts'

/**
 * The keys double as the list of permitted word classes, so a class added here is accepted in the
 * files at once.
 */
export const CLASS_ABBREVIATIONS = {
  名词: 'n.',
  形容词: 'adj.',
  副词: 'adv.',
  动词: 'v.',
  介词: 'prep.',
  连词: 'conj.',
  感叹词: 'interj.',
}
type WordClass = keyof typeof CLASS_ABBREVIATIONS

/** The class that a field's words have as a rule; the fields of nouns are not listed. */
export const FIELD_CLASSES: Record<string, WordClass | undefined> = {
  evaluate: '形容词',
  quality: '形容词',
  relation: '形容词',
  adverb: '副词',
  prep: '介词',
  interj: '感叹词',
}
/**
 * These are valid fields without a row in FIELD_CLASSES, and fieldClass turns that absence into
 * 名词. A new field for nouns belongs here; one for another class belongs in the table above.
 */
const NOUN_FIELDS = ['home', 'food', 'body', 'traffic', 'tech', 'number']

/**
 * The cast is needed because Object.keys returns plain strings, which would lose the exact class
 * names in the derived type.
 */
const wordClass = oneOf(...(Object.keys(CLASS_ABBREVIATIONS) as WordClass[]))
const maybeText = optional(text)
/**
 * Accepts what signed() produces, such as "+0.0" or "-12.5"; a missing sign or a second decimal is
 * refused.
 */
const difference = matching(/^[+-]\d+\.\d$/)
/**
 * Counted from 1, as the dictionaries' lists are printed. Code that indexes a list subtracts 1.
 */
const senseNumber = oneOf(1, 2, 3, 4)
const glossed = row<[word: string, gloss: string]>(2)
/**
 * A plain text serves both uses. A pair holds first the wording for citing a sense and then the
 * wording for the numbered list, for when the two differ.
 */
const senseList = list(either(text, row<[cited: string, listed: string]>(2)), 1, 4)

/**
 * Both the check at run time and the type SenseFacts come from this one description. The text
 * before the Chinese period label and the English example are held to patterns because composed
 * sentences build on their form: lowerFirst, for one, expects a capital to lower.
 */
const SENSE = record({
  label: text,
  short: text,
  piece: text,
  title: text,
  era: matching(/^(ON|OE|late OE|c\.1300|(1[2-9]|20)c|拟声)$/),
  class: optional(wordClass),
  keyword: maybeText,
  /** Its numbers in MW, AHD and Britannica, as far as they list it. */
  cites: list(senseNumber, 1, 3),
  example: matching(/^[A-Z].*[.!?]$/),
  translation: matching(/[。？！]$/),
  cue: text,
  scene: text,
  bounds: list(glossed, 2),
  partner: maybeText,
  versus: text,
  contrastCites: optional(oneOf('mw', 'ahd')),
  /** Places in which this sense is worded otherwise than everywhere else. */
  wording: optional(
    record({
      name: maybeText,
      summary: maybeText,
      pieceCue: maybeText,
      when: maybeText,
      why: maybeText,
      note: maybeText,
      ahd: maybeText,
      britannica: maybeText,
      contrast: maybeText,
      contrastCue: optional(either(text, nothing)),
      partnerGloss: maybeText,
      quizExample: maybeText,
    }),
  ),
})

/** Stands for Britannica's list when it has no entry for the word. */
const ABSENCE = record({
  reason: oneOf('功能词未单列', '未单列'),
  aside: maybeText,
  comparedInGloss: optional(flag),
  proof: maybeText,
  quiz: maybeText,
})

/**
 * Keys that aren't named here are reported, so a mistyped optional fact can't pass unnoticed. The
 * fixed lengths matter to compose, which picks icon endings, period names and categories by index:
 * four senses, three periods and five corrections. The checks work key by key; how facts depend on
 * each other, such as a cited number on the length of its dictionary list, is not tested here.
 */
export const FACTS = record({
  form: oneOf('noun', 'character', 'kind', 'aspect'),
  position: number,
  field: optional(oneOf(...NOUN_FIELDS, ...Object.keys(FIELD_CLASSES))),
  stage: oneOf('primary', 'junior', 'senior'),
  frequency: optional(oneOf(0.79, 0.95)),
  x: number,
  y: number,
  b: number,
  after: either(text, record({ word: text, image: text, gloss: text, dx: difference, dy: difference })),
  image: text,
  gloss: text,
  key: text,
  etymology: text,
  origin: maybeText,
  sound: maybeText,
  account: text,
  closing: optional(oneOf('image', 'reach', 'imageSequence', 'sequence', 'sprout', 'extend', 'word', 'label')),
  root: maybeText,
  reached: optional(list(text, 1, 4)),
  question: text,
  class: optional(wordClass),
  lineClasses: optional(list(wordClass, 1, 3)),
  proofClasses: optional(list(wordClass, 1, 3)),
  mw: senseList,
  ahd: senseList,
  britannica: either(senseList, ABSENCE),
  unmarkedList: optional(flag),
  listSeparator: optional(oneOf('; ', ';')),
  senses: list(SENSE, 4),
  chain: list(row<[title: string, criterion: string, verdict: string]>(3), 4),
  measure: maybeText,
  undated: optional(oneOf('quiz', 'both')),
  history: list(row<[period: string, name: string, criterion: string, verdict: string]>(4), 3),
  stages: optional(list(text, 3)),
  corrections: list(row<[claim: string, correction: string, category?: string]>(2, 3), 5),
  theme: maybeText,
  familyTitle: maybeText,
  family: list(row<[word: string, gloss: string, wordClass: string]>(3), 7, 8),
  familySize: optional(oneOf(7)),
  relatedHead: maybeText,
  related: optional(list(text, 5, 8)),
  self: maybeText,
  near: optional(list(either(text, glossed), 3)),
  compare: optional(list(text, 2, 4)),
  quiz: optional(
    record({
      axis: maybeText,
      topic: maybeText,
      verdict: maybeText,
      start: maybeText,
      words: optional(list(either(text, senseNumber), 3)),
      origin: maybeText,
    }),
  ),
})

/**
 * The word is not a key of the file: a `word` written at the top level would be reported as not
 * known. Whoever loads the facts has to add it before compose can use them.
 */
export type Facts = Of<typeof FACTS> & { word: string }
export type SenseFacts = Of<typeof SENSE>
/**
 * Derived from the schema, so items are a text or a pair, and readers in dictionaries.ts have to
 * handle both.
 */
export type SenseList = Of<typeof senseList>

/** A verb is written out whole. */
export const VERB = record({
  position: number,
  invariant: text,
  leadSub: text,
  core: text,
  etym: text,
  senses: list(
    record({ name: text, when: text, icon: text, example: text, exampleCn: text, gloss: text, why: text }),
    4,
  ),
  chain: list(record({ n: matching(/^0[1-5]$/), t: text, d: text }), 5),
  chainTitle: text,
  chainNote: text,
  history: list(record({ period: text, title: text, desc: text }), 2, 3),
  historyTitle: text,
  corrections: list(text, 4, 5),
  familyTitle: text,
  family: list(record({ w: text, cn: text }), 6, 9),
  contrastTitle: text,
  contrast: list(row<ImageryContrast>(3), 3, 4),
  quiz: list(record({ q: text, a: text }), 3),
  source: text,
})

/**
 * As with Facts, the word is joined on after the check and is not part of the file.
 */
export type Verb = Of<typeof VERB> & { word: string }
