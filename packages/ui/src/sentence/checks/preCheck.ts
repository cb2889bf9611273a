import { checkGivenWordUse, type GivenWordCheck, splitEnglishWords } from '#english/givenWord.ts'
import { verbForms } from '#english/verbForms.ts'
import { type RequirementState, requirementStates } from './detectors.ts'
import { AUXILIARIES, SENTENCE_DETERMINERS, SENTENCE_SUBJECT_WORDS } from './wordLists.ts'

export interface SentencePreCheck {
  wordCount: number
  verb: GivenWordCheck
  hasSubject: boolean
  reqs: RequirementState[]
  blocks: ('empty' | 'no-verb' | 'no-subject')[]
}

function canBeSubject(word: string | undefined, verb: string): boolean {
  if (!word) return false
  if (SENTENCE_SUBJECT_WORDS.has(word) || SENTENCE_DETERMINERS.has(word)) return true
  if (word.length > 3 && word.endsWith('ing')) return true
  const { baseList, pastList, ppList, s3List } = verbForms(verb)
  if (verb && [baseList, pastList, ppList, s3List].flat().includes(word)) return false
  return !AUXILIARIES.has(word)
}

/** What can be said of a sentence while it is typed. A missing verb or subject counts only once there was room for it. */
export function sentencePreCheck(text: string, verb: string, keys: readonly string[]): SentencePreCheck {
  const tokens = splitEnglishWords(text)
  const wordCount = tokens.length
  const use = checkGivenWordUse(text, verb)
  const hasSubject = canBeSubject(tokens[0], verb)

  const blocks: SentencePreCheck['blocks'] = []
  if (wordCount === 0) blocks.push('empty')
  if (wordCount >= 3 && !use.used) blocks.push('no-verb')
  if (wordCount >= 2 && !hasSubject) blocks.push('no-subject')
  return { wordCount, verb: use, hasSubject, reqs: requirementStates(keys, text, verb), blocks }
}
