// The imagery pages are large: only the tree page imports this file outright, everything else on demand.
export { WORD_IMAGERY_STUB } from '#generated/wordImagery.entries.ts'
export { EnglishTreeWordImagery } from './imagery/EnglishTreeWordImagery.tsx'
export type { ImageryEntry } from './imagery/imageryEntry.ts'
export { imageryOfWord } from './imagery/imageryOfWord.ts'
