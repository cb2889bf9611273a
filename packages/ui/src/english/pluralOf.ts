/** "Stories" of "story". Irregular nouns aren't known here. */
export const pluralOf = (noun: string): string =>
  noun
    .replace(/([^aeiou])y$/, '$1ie')
    .replace(/(?<=[sx]|[cs]h)$/, 'e')
    .concat('s')
