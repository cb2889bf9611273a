const literal = (word: string) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

/** For `text.split`: every second piece is then one of the words, which are tried in their order. */
export const splitterOf = (words: readonly string[], flags?: 'i'): RegExp =>
  new RegExp(`(${words.map(literal).join('|') || '(?!)'})`, flags)
