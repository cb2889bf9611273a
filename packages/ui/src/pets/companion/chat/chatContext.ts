// Where the pupil is while chatting: what goes with a message, and when a conversation belongs to something else.
import { fnv1aHex } from '#domain/hash.ts'
import { getPetQuestionContext, getPetQuestionId, type PetQuestionContext } from '../../questionContext.ts'
import { readScreenText } from './screenText.ts'

export type PetScreenContext = PetQuestionContext & { screenText?: string }

export function petChatScreenPayload(): PetScreenContext | undefined {
  const context = getPetQuestionContext()
  const screenText = readScreenText()
  if (!context && !screenText) return undefined
  return { scene: 'other', ...context, ...(screenText && { screenText }) }
}

export const questionIdKey = (id: unknown): string => (typeof id === 'string' && id.trim() ? `q:${id.trim()}` : '')

/** For a question without an id: 32-bit FNV-1a of stem and options. */
export function questionStemKey(context: PetQuestionContext | null): string {
  const stem = context?.stem?.trim()
  if (!stem) return ''
  const text = `${stem}\u0001${(context?.options ?? []).join('\u0001')}`
  return `s:${fnv1aHex(text)}`
}

export interface PetChatContextKey {
  route: string
  scene: PetQuestionContext['scene']
  question: string
}

export function contextKeyAt(route: string): PetChatContextKey {
  const context = getPetQuestionContext()
  const question = questionIdKey(getPetQuestionId()) || questionStemKey(context)
  return { route, scene: context?.scene ?? 'other', question }
}

/** A question that only shows up or only vanishes is no change. */
export const hasMovedOn = (before: PetChatContextKey, now: PetChatContextKey): boolean =>
  before.route !== now.route ||
  before.scene !== now.scene ||
  Boolean(before.question && now.question && before.question !== now.question)

let messageCount = 0

export const nextChatMessageId = (): string => `pc-${Date.now().toString(36)}-${++messageCount}`

export const newPetThreadId = (): string =>
  `pt_${Date.now().toString(36)}_${Math.random().toString(36).slice(2, 8).padEnd(6, '0')}`
