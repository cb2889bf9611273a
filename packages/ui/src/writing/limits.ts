/** `…Chars` count Hanzi, except for the two drafts and the import's paragraph, which count visible characters. */
export const WRITING_LIMITS = {
  promptMinChars: 4,
  targetWordsMax: 1200,
  themeMinChars: 8,
  themeMaxChars: 60,
  materialPurposeMinChars: 10,
  materialsPerNodeMax: 2,
  nodeTextMinChars: 8,
  mainChainMin: 3,
  mainChainMax: 6,
  insertMax: 3,
  detailNodesMin: 2,
  emotionPointsMin: 3,
  emotionRangeMin: 2,
  emotionEndWindow: 2,
  detailTextMinChars: 8,
  openingDraftMinChars: 10,
  openingPurposeMinChars: 10,
  endingDraftMinChars: 30,
  articleMaxParagraphs: 30,
  articleParagraphMaxChars: 1200,
  articleCheckMinChars: 10,
  fixIssueSugarCost: 10,
  fixIssueOptionCount: 3,
  stepSuggestSugarCost: 50,
  stepSuggestOptionCount: 3,
} as const

const FRAME_LEVELS = ['L1', 'L2', 'L3', 'L4', 'L5a']

/** The layers of the segment review that a segment must have passed. */
export function reviewLevelsFor(kind: string, isClimax = false): string[] {
  if (kind === 'opening' || kind === 'ending') return [...FRAME_LEVELS]
  return isClimax ? [...FRAME_LEVELS, 'L6'] : ['L1']
}
