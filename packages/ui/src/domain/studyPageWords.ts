import { normalizeWord } from './words.ts'

/** The words whose imagery is told on a study page; kept here so that asking doesn't load the pages. */
export const STUDY_PAGE_WORDS: ReadonlySet<string> = new Set(
  [
    'watch spring run turn break play fly find keep buy',
    'light bag door pipe egg bread tea meat bean goose eye lip car boat plane ship taxi trip bike sign rail plug number mass',
    'bad born rude red blue black yellow white big long near thin high hot old warm new busy own main female',
    'now again how only not soon once away at to up into of off wow ha hm ow sh',
  ].flatMap((line) => line.split(' ')),
)

export const hasStudyPage = (word: string | null | undefined): boolean => STUDY_PAGE_WORDS.has(normalizeWord(word))

export { hasStudyPage as hasWordStudyPage }
