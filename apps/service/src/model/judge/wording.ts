// How answers are written out before they are compared. A pattern that begins with a run of signs (here and wherever pupils' texts
// are read) looks behind it first: tried again within each run, it would take minutes over a long text.
import { TAG, unescapeHtml } from '#domain/texts.ts'
import { withoutTex } from '#page/kit/text/withoutTex.ts'

const POWER_OF_TEN = /(?<![\d.])(?:(\d+(?:\.\d+)?)\s*[×x*]\s*)?10(?:\^\(?([-−]?\d+)\)?|([⁻⁰¹²³⁴-⁹]+))/gi

/** Full-width marks, blanks, signs and a closing full stop make no difference, nor do "½", "0。5", "5 × 10⁻¹" and "10⁻¹", and "5(%)". "23 条 46 条" are two. */
export const plain = (text: string): string =>
  withoutTex(text)
    .replace(POWER_OF_TEN, (_, factor = 1, written, raised) => {
      const exponent = Number((written ?? raised).normalize('NFKC').replace('−', '-'))
      return exponent < 0
        ? (factor * 10 ** exponent).toFixed(Math.min(8 - exponent, 100)).replace(/(?<=[1-9])0+$/, '')
        : `${factor * 10 ** exponent}`
    })
    .replace(/(?<=\d)(?=[¼-¾⅐-⅞])/g, '又')
    .replace(/(?<![\p{L}\p{N})])³√/gu, '∛')
    .replace(/(?<=\d)(?=[¹²³⁰⁴-⁹])/g, '^')
    .normalize('NFKC')
    .replace(/[−\p{Pd}]/gu, '-')
    .replace(/(?<=\d\s?)[(\\]([%‰万亿])\)?/g, '$1')
    .replace(/[⁄∕\\]/g, '/')
    .replace(/(?<=\d)。(?=\d)/g, '.')
    .replace(/(?<![.·])[.·]{2,}(?=\d)/g, '余')
    .replace(/(?<!\d)\.(?=\d)/g, '0.')
    // Without the first look ahead, the one behind would be tried at each character.
    .replace(/(?=\s)(?<=\d(?:\s?([\p{L}°%]{1,3}))?)\s+(?=-?\d[\d.]*\s?\1)/gu, ',')
    // Also of the charge in "SO4^2-".
    .replace(/(?<=[a-z])\^|\^(?=\d?[-+](?:$|[,;=]))/gi, '')
    .replace(/(?<![\s。.])[\s。.]+$/, '')
    .replace(/\s+/g, '')
    .toLowerCase()

/** "x大于3" and "x>=3" in signs. */
export const withComparisons = (text: string): string =>
  text
    .replace(/大于或?等于|不小于|>=|≧/g, '≥')
    .replace(/小于或?等于|不大于|<=|≦/g, '≤')
    .replace(/[大小]于/g, (word) => (word === '大于' ? '>' : '<'))

/** A text without its marks. */
export const inLetters = (text: string) => plain(text).replace(/[^\p{L}\p{N}]/gu, '')

/** Neighbouring characters that carry a meaning. */
export const pairsOf = (text: string) =>
  (text.match(/\p{Script=Han}{2,}/gu) ?? []).flatMap((run) =>
    Array.from(run.slice(1), (next, at) => run[at] + next).filter((pair) => !/[的了是就要在一这个有不它]/.test(pair)),
  )

export const hasWords = (text: string): boolean => /[\p{L}\p{N}]/u.test(text)

/** A standard solution without its markup. */
export const plainAnalysisOf = ({ analysis }: { analysis: string }): string => unescapeHtml(analysis.replace(TAG, ''))
