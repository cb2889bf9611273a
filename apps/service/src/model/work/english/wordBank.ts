// The word list as operators have corrected it.
import { TRAINING_WORDS } from '#seed/trainingWords.ts'
import { PSEUDO_WORDS, WORD_LIST, type Word } from '#seed/wordList.ts'
import { now, timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'

export interface BankWord extends Word {
  status: 'active' | 'disabled'
  source: 'seed' | 'pseudo'
  /** 1, the most common, to 8. */
  frequency: number
  wordbooks: string[]
  forms: string[]
  createdAt: string
  updatedAt: string
}

const BOOKS = { primary: '小学基础词表', junior: '初中基础词表', senior: '高中基础词表' }

function entered(word: Word, source: BankWord['source']): [string, BankWord] {
  const createdAt = timeAgo(source === 'seed' ? 120 : 5)
  // No corpus stands behind this list: easy and short words pass for common ones.
  const frequency = word.difficulty + Math.min(3, Math.floor(word.word.length / 5))
  const wordbooks = source === 'seed' ? [BOOKS[word.level]] : []
  return [
    word.vocabId,
    { ...word, status: 'active', source, frequency, wordbooks, forms: [], createdAt, updatedAt: createdAt },
  ]
}

const LOADED = new Map([
  ...[...WORD_LIST, ...TRAINING_WORDS].map((word) => entered(word, 'seed')),
  ...PSEUDO_WORDS.map((word) =>
    entered({ vocabId: `v-${word}`, word, meaning: '', pos: 'noun', level: 'junior', difficulty: 3 }, 'pseudo'),
  ),
])

const corrected = slice('correctedWords', 1, (): Record<string, BankWord> => ({}))

export const findBankWord = (vocabId: string): BankWord | undefined =>
  LOADED.has(vocabId) ? (corrected()[vocabId] ?? LOADED.get(vocabId)) : undefined

/** Also those that are switched off, and the invented ones. */
export const bankWords = (): BankWord[] => [...LOADED.keys()].map((vocabId) => findBankWord(vocabId)!)

export function correctWord(word: BankWord, fields: Partial<BankWord>): BankWord {
  corrected()[word.vocabId] = { ...word, ...fields, updatedAt: now() }
  return corrected()[word.vocabId]
}

export const isTaught = ({ status, source, meaning }: BankWord) =>
  status === 'active' && source !== 'pseudo' && meaning.trim() !== ''

/** The words that pupils meet. */
export const taughtWords = (level?: string): BankWord[] =>
  bankWords().filter((word) => isTaught(word) && (!level || word.level === level))

/** Any word of the bank, by its spelling or its id. */
export function findEntry(name: string): BankWord | undefined {
  const key = name.trim().toLowerCase()
  return findBankWord(key) ?? findBankWord(`v-${key}`)
}

/** The same among those that pupils meet. */
export function findWord(name: string): BankWord | undefined {
  const word = findEntry(name)
  return word && isTaught(word) ? word : undefined
}
