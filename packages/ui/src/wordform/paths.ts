/**
 * Builds the addresses of the word-form pages under one root; family ids are URL-encoded, and an
 * empty one is dropped from the query.
 */
export const WORDFORM_HOME = '/training/wordform'
export const WORDFORM_STATS = `${WORDFORM_HOME}/stats`

export const familyPath = (familyId: string): string => `${WORDFORM_HOME}/family/${encodeURIComponent(familyId)}`

export const playPath = (mode: 'mix' | 'zh' | 'review' | 'family', familyId?: string): string =>
  `${WORDFORM_HOME}/play?mode=${mode}${familyId ? `&familyId=${encodeURIComponent(familyId)}` : ''}`
