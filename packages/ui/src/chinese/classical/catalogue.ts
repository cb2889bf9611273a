import { GENERAL_WORDS } from './words/general.ts'
import { JUNIOR_WORDS } from './words/junior.ts'
import { PRIMARY_WORDS } from './words/primary.ts'
import { GRADE_OF_TEXT } from './words/texts.ts'

export interface ClassicalWordUsage {
  /** Its place in the word's list. */
  i: number
  gloss: string
  sentence: string
  /** Where the word stands in the sentence. */
  at: number
  title: string
  grade: string
}

export interface ClassicalWord {
  id: string
  word: string
  chars: string[]
  stage: '小学' | '初中' | '不分'
  usages: ClassicalWordUsage[]
}

function readUsage(line: string, i: number): ClassicalWordUsage {
  const [gloss, marked, title] = line.split('|')
  const sentence = marked.replace(/[[\]]/g, '')
  return { i, gloss, sentence, at: marked.indexOf('['), title, grade: GRADE_OF_TEXT.get(title) ?? '' }
}

/**
 * A word is a paragraph: "id word", then a line a usage, "gloss|sentence with the [word]|title".
 * Progress is stored by id and place, so ids stay and new usages go to the end of their word.
 */
function readWords(table: string, stage: ClassicalWord['stage']): ClassicalWord[] {
  return table
    .trim()
    .split('\n\n')
    .map((paragraph) => {
      const [head, ...lines] = paragraph.split('\n')
      const [id, word] = head.split(' ')
      return { id, word, chars: [...word], stage, usages: lines.map(readUsage) }
    })
}

export const CLASSICAL_WORDS: readonly ClassicalWord[] = [
  ...readWords(PRIMARY_WORDS, '小学'),
  ...readWords(JUNIOR_WORDS, '初中'),
  ...readWords(GENERAL_WORDS, '不分'),
]

export const ALL_GLOSSES: readonly string[] = CLASSICAL_WORDS.flatMap(({ usages }) => usages.map(({ gloss }) => gloss))
export const WORD_COUNT = CLASSICAL_WORDS.length
export const USAGE_COUNT = ALL_GLOSSES.length

const WORD_OF_ID = new Map(CLASSICAL_WORDS.map((word) => [word.id, word]))

export const findClassicalWord = (id: unknown): ClassicalWord | null =>
  (typeof id === 'string' && WORD_OF_ID.get(id.trim())) || null
