import { checkGivenWordUse, type GivenWordCheck, splitEnglishWords } from '#english/givenWord.ts'
import { verbForms } from '#english/verbForms.ts'
import { type RequirementState, requirementStates } from './detectors.ts'
import { AUXILIARIES, SENTENCE_DETERMINERS, SENTENCE_SUBJECT_WORDS, words } from './wordLists.ts'

export interface SentencePreCheck {
  wordCount: number
  verb: GivenWordCheck
  hasSubject: boolean
  reqs: RequirementState[]
  blocks: ('empty' | 'no-verb' | 'no-subject')[]
}

/** "Have a cake" and "Do your homework" ask for nothing; "Does your mum cook" is a question without its mark, too. */
const ORDERS = words('have do')

function hasSubject([first = '', ...rest]: string[], verb: string, isQuestion: boolean): boolean {
  if (!AUXILIARIES.has(first)) return canBeSubject(first, verb) || AUXILIARIES.has(rest[0] ?? '')
  // In a question the subject comes second.
  const second = rest.find((word) => word !== 'not') ?? ''
  if (SENTENCE_SUBJECT_WORDS.has(second)) return true
  if (SENTENCE_DETERMINERS.has(second)) return isQuestion || !ORDERS.has(first)
  return isQuestion && canBeSubject(second, verb)
}

const JOINS = words('and but or so then')

/** "Don't worry, I'll help you", "Hurry up, or you'll miss it": the subject comes after the first mark. */
function hasLaterSubject(text: string): boolean {
  const starts = text
    .split(/[,.!?;:，。！？；：]/)
    .map((part) => splitEnglishWords(part).find((word) => !JOINS.has(word)) ?? '')
  return starts.slice(1).some((word) => SENTENCE_SUBJECT_WORDS.has(word) || SENTENCE_DETERMINERS.has(word))
}

function canBeSubject(word: string, verb: string): boolean {
  if (!word) return false
  if (SENTENCE_SUBJECT_WORDS.has(word) || SENTENCE_DETERMINERS.has(word)) return true
  if (word.length > 3 && word.endsWith('ing')) return true
  const { baseList, pastList, ppList, s3List } = verbForms(verb)
  return !(verb && [baseList, pastList, ppList, s3List].flat().includes(word)) && !AUXILIARIES.has(word)
}

/** What can be said of a sentence while it is typed. A missing verb or subject counts only once there was room for it. */
export function sentencePreCheck(text: string, verb: string, keys: readonly string[]): SentencePreCheck {
  const tokens = splitEnglishWords(text)
  const wordCount = tokens.length
  const use = checkGivenWordUse(text, verb)
  const isQuestion = /[?？]/.test(text)
  const sentences = text.split(/[.!?;。！？；]/).map(splitEnglishWords)
  const isSubjectThere = sentences.some((words) => hasSubject(words, verb, isQuestion)) || hasLaterSubject(text)

  const blocks: SentencePreCheck['blocks'] = []
  if (wordCount === 0) blocks.push('empty')
  if (wordCount >= 3 && !use.used) blocks.push('no-verb')
  if (wordCount >= 2 && !isSubjectThere) blocks.push('no-subject')
  return { wordCount, verb: use, hasSubject: isSubjectThere, reqs: requirementStates(keys, text, verb), blocks }
}
