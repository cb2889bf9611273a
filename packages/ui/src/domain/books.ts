/*
 * Holds the catalogue of classic books to translate, with the routes, modes and score rules that
 * go with it. The volumes are written down once; the series adds each one's number and status, and
 * the flat list used for lookups is derived from the series. The functions that take outside
 * values accept anything and answer with a default, null, false or an empty text instead of
 * throwing.
 */
import type { Table } from './lookup.ts'
import { CLASSICS_ROUTE } from './trainings.ts'

/**
 * The id is encoded, so a slash in it can't add a segment to the path.
 */
export function classicsBookRoute(bookId: string): string {
  return `${CLASSICS_ROUTE}/${encodeURIComponent(bookId)}`
}

export function classicsChapterRoute(bookId: string, chapter: number): string {
  return `${classicsBookRoute(bookId)}/${chapter}`
}

export const CLASSICS_MODES = [
  { key: 'translate', label: '逐句翻译', hint: '一句一句译：写完对照参考译文' },
  { key: 'original', label: '原文通读', hint: '只读英文，先读懂再落笔' },
] as const

/**
 * Derived from the list, so a mode added there is accepted here without a second edit.
 */
export type ClassicsMode = (typeof CLASSICS_MODES)[number]['key']

/**
 * Spaces around the key are ignored, but case counts: ' original ' is found, while 'Original'
 * becomes 'translate'.
 */
export function normalizeClassicsMode(value: unknown): ClassicsMode {
  const key = typeof value === 'string' ? value.trim() : ''
  return CLASSICS_MODES.find((mode) => mode.key === key)?.key ?? 'translate'
}

export interface ClassicsBook {
  id: string
  /** Its number in the series, from 1. */
  volume: number
  titleZh: string
  titleEn: string
  year: number
  /** How many. */
  chapters: number
  status: 'ready'
  tagline: string
  /** The colour of its cover. */
  accent: string
  rights: 'pending'
}

interface ClassicsSeries {
  id: string
  titleZh: string
  titleEn: string
  authorZh: string
  authorEn: string
  desc: string
  books: readonly ClassicsBook[]
}

/**
 * What is written by hand for each volume; its number, status and rights are added when the series
 * is built.
 */
type Volume = Pick<ClassicsBook, 'id' | 'titleZh' | 'titleEn' | 'year' | 'chapters' | 'tagline' | 'accent'>

/**
 * The order matters: a volume's number is its position plus 1, so `oz-3-ozma` at index 2 becomes
 * volume 3. Inserting one in between renumbers those after it.
 */
const OZ_VOLUMES: readonly Volume[] = [
  {
    id: 'oz-1-wonderful-wizard',
    titleZh: '绿野仙踪',
    titleEn: 'The Wonderful Wizard of Oz',
    year: 1900,
    chapters: 24,
    tagline: '一阵龙卷风，把多萝西和小狗托托吹到了奥兹国',
    accent: '#2f9e6e',
  },
  {
    id: 'oz-2-marvelous-land',
    titleZh: '奥兹国奇境',
    titleEn: 'The Marvelous Land of Oz',
    year: 1904,
    chapters: 24,
    tagline: '男孩蒂普做了个南瓜头人，还得躲开老巫婆莫比',
    accent: '#d9822b',
  },
  {
    id: 'oz-3-ozma',
    titleZh: '奥兹玛公主',
    titleEn: 'Ozma of Oz',
    year: 1907,
    chapters: 21,
    tagline: '多萝西、会说话的母鸡和发条人，一起去地下救人',
    accent: '#c2497a',
  },
  {
    id: 'oz-4-dorothy-and-wizard',
    titleZh: '多萝西与巫师',
    titleEn: 'Dorothy and the Wizard in Oz',
    year: 1908,
    chapters: 20,
    tagline: '大地裂开，马车一路掉进了玻璃城',
    accent: '#4f7bd0',
  },
  {
    id: 'oz-5-road',
    titleZh: '通往奥兹之路',
    titleEn: 'The Road to Oz',
    year: 1909,
    chapters: 24,
    tagline: '为了给流浪汉指路，多萝西自己迷了路',
    accent: '#a3742c',
  },
  {
    id: 'oz-6-emerald-city',
    titleZh: '奥兹国的翡翠城',
    titleEn: 'The Emerald City of Oz',
    year: 1910,
    chapters: 30,
    tagline: '多萝西把家搬进翡翠城，地底下却有人在挖隧道',
    accent: '#1f9a8a',
  },
  {
    id: 'oz-7-patchwork-girl',
    titleZh: '奥兹国的碎布姑娘',
    titleEn: 'The Patchwork Girl of Oz',
    year: 1913,
    chapters: 28,
    tagline: '叔叔变成了石像，奥乔出门去找五样解药',
    accent: '#7a5bc7',
  },
]

export const CLASSICS_SERIES: readonly ClassicsSeries[] = [
  {
    id: 'oz',
    titleZh: '奥兹国故事',
    titleEn: 'The Oz Books',
    authorZh: '莱曼·弗兰克·鲍姆',
    authorEn: 'L. Frank Baum',
    desc: '一百多年前写给孩子的冒险故事：句子短、对话多，一章十几分钟就能读完。',
    books: OZ_VOLUMES.map((volume, index) => ({ ...volume, volume: index + 1, status: 'ready', rights: 'pending' })),
  },
]

/** The books of all series in one list. */
export const CLASSICS_BOOKS: readonly ClassicsBook[] = CLASSICS_SERIES.flatMap((series) => series.books)

/**
 * Ids are compared exactly after trimming. Since all series are searched together, an id has to be
 * unique across them, or the first match hides the other.
 */
export function findClassicsBook(id: unknown): ClassicsBook | null {
  if (typeof id !== 'string') return null
  return CLASSICS_BOOKS.find((book) => book.id === id.trim()) ?? null
}

export const TRANSLATION_GOOD_SCORE = 80

export const TRANSLATION_GRADE_LABELS: Table<'great' | 'good' | 'fair' | 'weak', string> = {
  great: '译得很准',
  good: '基本确切',
  fair: '还能更准',
  weak: '偏差较大',
}

/**
 * 80 passes and 79.9 doesn't. A number given as text, such as '85', is refused, as are NaN and
 * Infinity.
 */
export function isGoodTranslationScore(score: unknown): boolean {
  return typeof score === 'number' && Number.isFinite(score) && score >= TRANSLATION_GOOD_SCORE
}

/** Looking a word up counts as not knowing it: its mastery falls by this, once a day. */
export const LOOKUP_PENALTY_POINTS = 10

/** The word as it is looked up, or the empty text for anything that isn't one English word. */
export function normalizeLookupWord(text: string | null | undefined): string {
  // Trimmed before the length is measured, so spaces around a word don't count towards the 40
  // characters.
  const word = (text ?? '').trim()
  // Apostrophes and hyphens may only stand between letters: "Don't" gives "don't" and
  // "mother-in-law" passes, but "rock-", "ice cream" and "café" give the empty text. A curly
  // apostrophe is kept, so the two spellings of "don't" remain different words.
  return word.length <= 40 && /^[a-z]+(?:['’-][a-z]+)*$/i.test(word) ? word.toLowerCase() : ''
}
