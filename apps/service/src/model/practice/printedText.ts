// What stands in print or on other pages, as pupils see and type it.
import { TAG, unescapeHtml } from '#domain/texts.ts'
import { BLANK } from '#model/judge/blanks.ts'
import { plain } from '#model/judge/wording.ts'
import { looksLikeMath } from '#page/kit/text/mathText.ts'
import { formulasTyped, withoutTex } from '#page/kit/text/withoutTex.ts'
import { lowered, raised } from '#seed/questions/figures.ts'
import type { Question } from '#seed/questions/written.ts'
import { unitOf } from '#server/quantities.ts'

/** "$x$", but not the prices in "$3 and $4". */
const FORMULA = /(?<!\$)\$+(?!\s)([^$\n\p{Script=Han}]+)(?<!\s)\$+(?!\d)/gu

/** An explanation is shown as markup, in which formulas aren't drawn and the lines of a plain text would run together. */
function explanationOf(analysis: string): string {
  const text = withoutTex(analysis.replace(FORMULA, '$1').replace(/\\[()[\]]/g, ''))
    .replace(/\^\((\d?[-+])\)/g, (_, charge) => raised(charge))
    .replace(/\^(-?\d+)/g, (_, power) => raised(power))
  return /<br|<\/(?:p|div|li|tr)>/i.test(text) ? text : text.replaceAll('\n', '<br>\n')
}

/** Only what looks like mathematics is drawn as a formula; of "$x$" pupils would see the dollars. */
const withoutDollars = (text: string) => text.replace(FORMULA, (whole, tex) => (looksLikeMath(tex) ? whole : tex))

/** Pupils are shown stems and keys as plain text: markup gives way to lines, blanks, "x²" and "H₂O". */
export const stemOf = (content: unknown): string =>
  withoutDollars(
    unescapeHtml(
      String(content ?? '')
        .replace(/<u>(?:\s|&nbsp;)*<\/u>/gi, '____')
        .replace(/<sup>(-?\d+|\d?[-−+])<\/sup>/gi, (_, power) => raised(power))
        .replace(/<sub>(\d+)<\/sub>/gi, (_, index) => lowered(index))
        .replace(/<sup>([-−+\w]+)<\/sup>/gi, '^($1)')
        .replace(/<\/t[dh]>\s*(?=<t[dh]\b)/gi, ' | ')
        .replace(/(?:<br\s*\/?>|<\/(?:p|div|li|tr|h\d)>)\s*/gi, '\n')
        .replace(TAG, ''),
    ),
  ).trim()

const NUMBERED = /[①-⑨]|[(（][1-9][)）]|(?<!\S)[1-9][.．、](?:\s+|(?=[^\s\d]))/

/** "(1) 5" is the 5 of a single blank, but "①的面积" and "(1)班" tell which one, and "1. 5" may be a decimal. */
const NUMBERED_ALONE = /^(?:(?:[①-⑨]|[(（][1-9][)）])[-−\s\d]|1[.．]\s?[^\s\d])/

/** "15", and "1,200", "2√3", "25π", "1又1/2" and "3×10⁸", with a unit: "√3 a" is a term. */
const FIGURE = /^([-−\d,./又√π×⁻⁰¹²³⁴-⁹]*[\dπ⁰¹²³⁴-⁹])(\s*[(（]|\s+(?![a-ln-z]$)|(?=\p{L}{2}))([^\s()（）]+)[)）]?$/u

/**
 * "15（平方厘米）" as the bank writes it; "1/(2a)" is a fraction. Of "3（万元）" pupils may write the 3 alone, which isn't 3万,
 * and of "25π cm²" the 25π, which is no mere figure.
 */
function withUnit(key: string): string[] {
  const [, figure, mark, words] = FIGURE.exec(key) ?? []
  const unit = words && unitOf(plain(`1${words}`), '')
  if (!unit || !plain(words).endsWith(unit)) return [key]
  const isMere = /^[-−\d./]+$/.test(figure)
  if (isMere && !/[(（]/.test(mark)) return [key]
  return isMere && !/^[万亿]/.test(words) ? [`${figure} ${words}`] : [`${figure} ${words}`, figure]
}

const partsIn = (text: string) => text.split(/[，,；;]/).length

const CHOICE =
  /(?<![^\s，,；;、()（）])([^\s，,；;、()（）]+)[(（](?:或者?([^()（）]+)|(?<=[\p{Script=Han}”][(（])([\p{L}《》]+))[)）]/u

/** "变大（或增大）；不变" can be filled in two ways, and "孙中山（孙文）" with and without what explains it. */
function waysToFill(key: string, most = 4): string[] {
  const [whole, word, other, note] = (most && !/不唯一|即可/.test(key) && CHOICE.exec(key)) || []
  if (!whole) return [key]
  return [word, other ?? word + note].flatMap((one) => waysToFill(key.split(whole).join(one), most - 1))
}

/**
 * What a printed key accepts, the standard first: "was / were" where one blank is to be filled, "太阳（或日）", and
 * "(1) 5 (2) 3" with and without its numbers. "千米/时" and "ac/bd" are one answer.
 */
export function acceptedIn(key: string, { type, content, subject }: Pick<Question, 'type' | 'content' | 'subject'>) {
  if (type !== 'fill') return [key]
  const [, standard, other = ''] = /^((?:(?![(（]或).)+)[(（]或者?((?:(?![(（]或).)+)[)）]$/.exec(key) ?? []
  // Beside "2、3" stands another pair, beside one word a list of others.
  const isList = !standard?.includes('、') && /^[\p{L}、]+$/u.test(other)
  if (standard && [1, partsIn(other)].includes(partsIn(standard)))
    return [standard, ...(isList ? other.split('、') : [other])].map((one) => one.trim())
  const words = key.split('/').map((word) => word.trim())
  const areWords = words.every((word) => /^(?:[a-z][a-z'’ ]*|\p{Script=Han}+)$/iu.test(word))
  if (areWords && ['语文', '英语'].includes(subject) && content.split(BLANK).length < 3) return words
  const [before, ...blanks] = key.split(NUMBERED).map((blank) => blank.replace(/[\s,，;；。]+$/, '').trimStart())
  const areBlanks = blanks.length > 1 || NUMBERED_ALONE.test(key)
  if (!before && areBlanks && blanks.every(Boolean)) return [...waysToFill(blanks.join('；')), key]
  const ways = waysToFill(key)
  return ways.length > 1 ? ways : withUnit(key)
}

/** What a key accepts that may hold formulas. */
function typedIn(key: string, question: Question): string[] {
  const typed = formulasTyped(key).replace(/(?<=×10)\^(-?\d+)/g, (_, power) => raised(power))
  // As the bank writes it: "20 N" is measured, "20N" a term.
  const written =
    question.subject === '物理'
      ? typed.replace(/(?=[AJNVW](?![^\s,，;；、]))(?<=(?<![^\s,，;；、])[-−\d.×⁻⁰¹²³⁴-⁹]+)/g, ' ')
      : typed
  return acceptedIn(written, question)
}

/** A question whose texts came from elsewhere. */
export function asPrinted(question: Question): Question {
  const content = stemOf(question.content)
  const [answer, ...answers] = typedIn(stemOf(question.answer), { ...question, content })
  const options = question.options?.map(withoutDollars)
  return { ...question, content, answer, answers, options, analysis: explanationOf(question.analysis) }
}

/**
 * The same for one that had lost its tags already, but neither its entities and charges nor, in the key, what was unknown of
 * its formulas: "60&deg;", "Fe^(3+)" and "2sqrt2". What looks like a tag now is text.
 */
export function asPrintedSince(question: Question, others: string[]): Question {
  const mended = (text: string) => unescapeHtml(text).replace(/\^\((\d?[-−+])\)/g, (_, charge) => raised(charge))
  const content = mended(question.content)
  if (question.type !== 'fill') return { ...question, content }
  const key = mended(question.answer).replace(/sqrt(?=[[{\d])|[dt]?frac(?=[{\d])|mathrm(?=\{)|[lg]eqslant/g, '\\$&')
  const [answer, ...answers] = typedIn(key, { ...question, content })
  return { ...question, content, answer, answers: [...answers, ...others.map(mended)] }
}
