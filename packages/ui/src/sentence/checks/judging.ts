import type { SentenceContext } from './reading.ts'
import type { WordList } from './wordLists.ts'

export type State = 'done' | 'pending' | 'unverified'
export type Detector = (sentence: SentenceContext) => State
export type Test = (sentence: SentenceContext) => boolean

export const occurs =
  (list: WordList): Test =>
  ({ tokens }) =>
    tokens.some((word) => list.has(word))

/** Patterns see the words in lower case, a space around each, and a comma for every mark. */
export const shows =
  (pattern: RegExp): Test =>
  ({ line }) =>
    pattern.test(line)

/** A word of the first list, directly followed by one of the second, and so on. */
export const inARow =
  (...lists: WordList[]): Test =>
  ({ tokens }) =>
    tokens.some((_, at) => lists.every((list, offset) => list.has(tokens[at + offset] ?? '')))

export const anyOf =
  (...tests: Test[]): Test =>
  (sentence) =>
    tests.some((test) => test(sentence))

/** Done if the first test holds; where only the second does, it can't be told. */
export const judged =
  (isDone: Test, mayBe: Test = () => false): Detector =>
  (sentence) => {
    if (isDone(sentence)) return 'done'
    return mayBe(sentence) ? 'unverified' : 'pending'
  }

/** The test on the sentence without these phrases, in which a word means something else than it does alone. */
export const without =
  (phrases: RegExp, test: Test): Test =>
  (sentence) => {
    const line = sentence.line.replace(phrases, ' ')
    return test({ ...sentence, line, tokens: line.trim().split(/ +/) })
  }

export const surest = (states: readonly State[]): State =>
  (['done', 'unverified'] as const).find((state) => states.includes(state)) ?? 'pending'
