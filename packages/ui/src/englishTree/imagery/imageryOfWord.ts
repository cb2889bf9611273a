import { normalizeWord } from '#domain/words.ts'
import { WORD_IMAGERY_STUB } from '#generated/wordImagery.entries.ts'
import type { ImageryEntry } from './imageryEntry.ts'

/** Case and surrounding blanks don't matter; inflected forms and other spellings are not found. */
export function imageryOfWord(word?: unknown): ImageryEntry | null {
  const key = normalizeWord(String(word ?? ''))
  return Object.hasOwn(WORD_IMAGERY_STUB, key) ? (WORD_IMAGERY_STUB[key] ?? null) : null
}
