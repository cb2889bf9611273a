/**
 * Holds the marking scale for a total of 60: three dimensions, five bands and the lookup of a
 * band's label. The limits of bands and dimensions are written out by hand, so a change to one has
 * to be carried through to the others.
 */
export const GRADE_MAX_TOTAL = 60

/** The present scale; a grade of any other scheme can't be compared with it. */
export const CURRENT_GRADING_SCHEME = 'shanghai-2019'

/**
 * The maxima add up to the total: 25 + 25 + 10 = 60. `as const` keeps the keys as literals, from
 * which the key type below is derived.
 */
export const GRADE_DIMENSIONS = [
  {
    key: 'content',
    name: '中心与材料',
    max: 25,
    looksAt: '是否切题，中心是否明确，选材是否恰当新颖，感情是否真挚，内容是否充实',
  },
  { key: 'language', name: '语言', max: 25, looksAt: '语言是否流畅、简洁、得体，有一定表现力，用语规范，没有病句' },
  { key: 'structure', name: '思路与结构', max: 10, looksAt: '思路是否通畅，层次是否清楚，结构是否完整，详略是否得当' },
] as const

type GradeDimensionKey = (typeof GRADE_DIMENSIONS)[number]['key']

type Range = { min: number; max: number }

interface GradeBand extends Range {
  band: string
  grade: string
  /**
   * Null in the lowest band, which has no such score.
   */
  baseScore: number | null
  label: string
  note: string
  dimRanges: Record<GradeDimensionKey, Range>
}

const range = (min: number, max: number): Range => ({ min, max })
/**
 * Content and language share one range, as they have the same maximum.
 */
const ranges = (large: Range, structure: Range) => ({ content: large, language: large, structure })

/**
 * A whole score from 0 to 60 falls in exactly one band, highest first. The lower ends of the
 * dimensions add up to the band's own: 18 + 18 + 7 = 43 for the second. The upper ends need not,
 * as 21 + 21 + 8 = 50 stays below 52.
 */
export const GRADE_BANDS: GradeBand[] = [
  {
    band: 'first',
    grade: 'A',
    ...range(53, 60),
    baseScore: 56,
    label: '一类文',
    note: '紧扣题意，中心突出，材料有新意，语言有表现力，详略得当',
    dimRanges: ranges(range(22, 25), range(9, 10)),
  },
  {
    band: 'second',
    grade: 'B',
    ...range(43, 52),
    baseScore: 47,
    label: '二类文',
    note: '符合题意，中心明确，内容较充实，语言通顺，层次清楚',
    dimRanges: ranges(range(18, 21), range(7, 8)),
  },
  {
    band: 'third',
    grade: 'C',
    ...range(33, 42),
    baseScore: 36,
    label: '三类文',
    note: '大体切题，看得出中心，内容偏单薄，偶有病句，结构基本完整',
    dimRanges: ranges(range(14, 17), range(5, 6)),
  },
  {
    band: 'fourth',
    grade: 'D',
    ...range(24, 32),
    baseScore: 28,
    label: '四类文',
    note: '偏离题意，中心模糊，内容空泛，病句较多，结构不完整',
    dimRanges: ranges(range(11, 13), range(2, 4)),
  },
  {
    band: 'fifth',
    grade: 'E',
    ...range(0, 23),
    baseScore: null,
    label: '五类文',
    note: '离题，没有中心，语句不通，或篇幅过短不成文',
    dimRanges: ranges(range(0, 10), range(0, 1)),
  },
]

/**
 * Compares with `band` and not with the letter in `grade`, so 'B' finds nothing. No match, null
 * included, gives an empty string, which lets `shownBand` move on to the label that came with the
 * grade.
 */
export const gradeBandLabel = (band: string | null | undefined): string =>
  GRADE_BANDS.find((row) => row.band === band?.trim())?.label ?? ''

/** The backend's own wording serves only for a band that the scale lacks. */
export const shownBand = ({ band, bandLabel }: { band: string; bandLabel: string }): string =>
  gradeBandLabel(band) || bandLabel
