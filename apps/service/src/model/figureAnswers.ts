// What was worked out: a result, several figures, the solutions of an equation, a term.
import { isSameQuantity, ofKind, quantitiesIn, unitOf, withFigures, withNumerals } from './quantities.ts'
import { sumOf } from './sums.ts'
import { plain } from './wording.ts'

/** True and false, or null when it takes more than rules to tell. */
export type Finding = boolean | null

/** What a way that is written out comes to in the end. */
const conclusionOf = (text: string): string => /.*(?:所以|因此|答|共|合起来)(.*)/s.exec(text)?.[1] ?? ''

export function matchesFigures(stem: string, wanted: string, answer: string): Finding {
  const asked = plain(stem)
  const unit = unitOf(wanted, asked)
  // "多少万千米" is asked in tens of thousands, which a mere figure leaves out.
  const [, scale = ''] = /(?:多少|几)([万亿])/.exec(asked) ?? []
  const inScale = (text: string) =>
    text.replace(/(?<![\d.])\d{1,4}(?:\.\d+)?(?![\d.%/a-z万亿千公平米里])/g, `$&${scale}`)
  const expected = quantitiesIn(inScale(withFigures(wanted)), unit)
  if (expected.length > 1) return matchesList(asked, wanted, answer)
  const [result, ...smaller] = quantitiesIn(withFigures(wanted))
  // "2, 5" for "2元5角", where each figure has a blank of its own.
  if (
    smaller.length &&
    plain(answer)
      .split(/[,、;]/)
      .join() === [result, ...smaller].join()
  )
    return true
  const given = plain(answer)
    .replaceAll('≈', '=')
    .replace(/(?<=\d),(?=\d{3}(?!\d))|(?<=^[\d,]+),(?=\d{4}(?:,|$))/g, '')
    .replace(/^[1-9]\d*(?:\.\d+)?$/, /百分之[几多]/.test(asked) && wanted.endsWith('%') ? '$&%' : '$&')
    .replace(/[·*]([a-z]+)-(\d)/g, (_, unit: string, power: string) => `/${unit}${power === '1' ? '' : power}`)
  if (!smaller.length && isHalfway(withFigures(given), result, withNumerals(asked))) return null
  const findingOf = (write: (text: string) => string) => findResult(inScale(write(given)), expected[0], unit, asked)
  const finding = findingOf(withFigures)
  if (!finding) return finding === false ? findingOf(withNumerals) === true : null
  // Whoever asks how many kilograms 5 t are may get "5吨" back.
  return withNumerals(asked).includes(wanted) || !asked.includes(given) || null
}

/**
 * Whether an answer holds all of the result, but stops before it: "6/2" or "√9" for 3, "1÷4" for 1/4, "1颗大的和4颗小的"
 * for 5, "苹果、香蕉、梨" where 3 are to be counted.
 */
function isHalfway(given: string, result: number, asked: string): boolean {
  const items = /(?:几|多少)[个种]/.test(asked) && !/[是为共]|\d[个种]/.test(given) ? given.split(/[,、和]/) : []
  if (items.length > 1 && items.length === result && items.every(Boolean)) return true
  const [, root, top, sign, bottom = 1] =
    /(?<![\d.√/÷×*+-])(√?)(\d+(?:\.\d+)?)(?:([/÷:])(\d+(?:\.\d+)?))?[^\d=]*$/.exec(given) ?? []
  if (root) return isSameQuantity(Math.sqrt(Number(top)), result)
  if (sign) return (sign !== '/' || Number.isInteger(result)) && isSameQuantity(Number(top) / Number(bottom), result)
  const known = quantitiesIn(asked)
  const parts = /[-+×*÷=]/.test(given) ? [] : quantitiesIn(given)
  return parts.length > 1 && sumOf(parts, (part) => part) === result && !parts.every((part) => known.includes(part))
}

/** What is asked for, as in "科普书有多少本", and what it is counted in. */
const COUNT = /(\p{Script=Han}{2})的?[有是为]*(?:多少|几分之几|几)[万亿]?(\p{Script=Han}?)/gu

/** The figures of a text, each with the sign that it is counted in. */
const countsIn = (text: string) =>
  [...text.matchAll(/([\d./]+[万亿]?)(\p{Script=Han})/gu)].map(([, figure, sign]) => ({ figure, sign }))

const clausesOf = (text: string) => text.split(/[,;。]/)

/** Whether an answer to a question names one result, and the expected one. */
function findResult(given: string, expected: number, unit: string, asked: string): Finding {
  const known = quantitiesIn(withNumerals(asked), unit)
  const isResult = (value: number) => isSameQuantity(value, expected)
  const hasResult = (text: string) => quantitiesIn(text, unit).some(isResult)
  const result = given.includes('或') ? given : given.slice(given.lastIndexOf('=') + 1)
  const isGiven = known.some(isResult)
  if (!hasResult(isGiven ? result : given)) return false

  const [, name = '?', counter = ''] = [...asked.matchAll(COUNT)].at(-1) ?? []
  const named = clausesOf(given)
    .filter((clause) => clause.includes(name))
    .join()
  const counted = (text: string) => countsIn(text).flatMap(({ figure, sign }) => (sign === counter ? figure : []))
  const isDoubtful =
    !hasResult(ofKind(given, unit)) ||
    (counter && countsOtherThing(given, counter, asked, hasResult)) ||
    // In "水果2种，蔬菜3种" the 3 isn't what was asked for.
    (counted(named).length > 0 && !hasResult(named)) ||
    // In "13-8=5" the result is 5, whatever was asked.
    (/-[^=]*=[^=]*\d[^=]*$/.test(given) && !hasResult(result)) ||
    /(?<!不)[大小多少高低]于\d|不[到足]\d/.test(given)
  if (isDoubtful) return null

  // Whoever repeats the question or writes down the sum still names one result.
  const isClear = (text: string) => {
    const values = quantitiesIn(text, unit)
    const others = values.filter((value) => !isResult(value))
    return values.length > others.length && others.every((value) => known.includes(value) && !isGiven)
  }
  const last = clausesOf(given).at(-1)!
  const pieces = [
    result,
    given,
    conclusionOf(given),
    result.replace(/(?:余|还剩|还多)\d+.*$/, ''),
    given.includes('=') || /[是为得]-?[\d./]+\D*$/.test(last) ? last : '',
    named,
    counted(given).join(),
  ]
  return pieces.some(isClear) || null
}

/** Whether the result is counted in what counts something else in the question, as "72盒" for 72 pens. */
function countsOtherThing(
  given: string,
  counter: string,
  asked: string,
  hasResult: (text: string) => boolean,
): boolean {
  const counts = countsIn(given).filter(({ figure }) => hasResult(figure))
  const isOther = ({ figure, sign }: { figure: string; sign: string }) =>
    sign !== counter &&
    !/^(?:[人名位个]{2}|[元块角]钱|[小分]时)$/.test(sign + counter) &&
    asked.search((sign === '个' ? `(?<!\\d)${figure}` : '\\d') + sign) >= 0
  return counts.length > 0 && counts.every(isOther)
}

export const digitsOf = (text: string) => text.match(/\d/g)?.join('')

/** Several figures: how they are parted makes no difference, nor the order of what "或" or "和" joins. */
function matchesList(asked: string, wanted: string, answer: string): Finding {
  const isOrdered = !/[或和、]/.test(wanted) || /从[大小多少高低]到|依次/.test(asked)
  const valuesOf = (text: string) => {
    const values = quantitiesIn(withFigures(text))
    return isOrdered ? values : values.sort((one, other) => one - other)
  }
  const expected = valuesOf(wanted)
  const isExpected = (text: string) => {
    const values = valuesOf(text)
    return values.length === expected.length && expected.every((value, at) => isSameQuantity(values[at], value))
  }
  const given = plain(answer.replace(/[①-⑨]|[(（]\d[)）](?=\s*\S)/g, ' '))
  // "432" and "4.3.2" for "4,3,2"
  const isRun = /^[\d.]+$/.test(given) && /^\d/.test(wanted) && digitsOf(given) === digitsOf(wanted)
  return isRun || [given, conclusionOf(given), given.replace(/[^,;或]*=/g, '')].some(isExpected)
}

/** What a question calls the one figure that it asks for, as in "x 等于多少". */
const UNKNOWN = /(?<![a-zα-ω∠])([a-z])(?:是|等于)(?:多少|几)/
const SOLUTIONS = /^(?:[a-z]\d?=-?[\d./]+(?:[,;或和且]|$))+$/

/** The standard as solutions of an equation, if it is that. */
export function solutionsOf(stem: string, wanted: string): string | undefined {
  const [, unknown] = UNKNOWN.exec(plain(stem)) ?? []
  return [wanted, `${unknown}=${wanted}`].find((solutions) => SOLUTIONS.test(solutions))
}

/** "x=3,y=2" and "x=2或x=3" in any order; a single unknown needn't be named. */
export function matchesSolutions(stem: string, wanted: string, answer: string): Finding {
  const solutionsIn = (text: string) =>
    [...text.matchAll(/(?<![\d.a-z)])([a-z])\d?=(-?\d+(?:[./]\d+)?)(?![\d./a-z(=+×÷*-])/g)].map(
      ([, unknown, value]) => unknown + quantitiesIn(value)[0],
    )
  const expected = solutionsIn(wanted)
  const unknowns = new Set(expected.map(([unknown]) => unknown))
  const told = solutionsIn(plain(answer.replace(/\s+(?=[a-z]\d?\s*=)/gi, ',')))
  const given = told.filter(([unknown]) => unknowns.has(unknown)).slice(-expected.length)
  if (given.sort().join() === expected.sort().join()) return true
  if (unknowns.size > 1 || told.length > given.length) return given.length < expected.length ? null : false
  const [values, givenValues] = [wanted, plain(answer)].map((text) => text.replace(/[a-zα-ω]+\d?=/g, ''))
  return matchesFigures(stem, values.replace(/[,;]/g, '或'), givenValues)
}

/** An expression in one writing: neither the order of factors and summands nor a sign moved between factors counts. */
function canonical(term: string): string {
  let sign = 1
  const factors = term
    .replace(/(\([^()]*\))\^?(\d)/g, (_, factor: string, times: string) => factor.repeat(Number(times)))
    .split(/[()*]+/)
    .flatMap((factor) => {
      const summands = (factor.match(/[+-]?[^+-]+/g) ?? [])
        .map((summand) => ({
          minus: summand.startsWith('-'),
          parts:
            summand
              .match(/\/[a-z\d]+|(?<![a-z\d])\d+|[a-z]\d*/g)
              ?.sort()
              .join('') ?? '',
        }))
        .sort((one, other) => one.parts.localeCompare(other.parts))
      if (factor === '-') sign = -sign
      if (!summands.length) return []
      const [{ minus: flips }] = summands
      if (flips) sign = -sign
      return summands.map(({ minus, parts }) => (minus === flips ? '+' : '-') + parts).join('')
    })
  return `${sign} ${factors.sort().join(' ')}`
}

export function matchesTerm(wanted: string, answer: string): Finding {
  const termsIn = (text: string) =>
    text
      .replace(/π|派/g, 'p')
      .replace(/的(?=\d次方)|次方/g, '')
      .replace(/([a-z])[×*·](\d+)/g, '$2$1')
      .replace(/(?<=\d)[×*·](?=[a-z])/g, '')
      .split(/[=,;:。]|\p{Script=Han}+/u)
      .map((term) => term.replace(/[^a-z\d()+\-*/.÷]/g, ''))
      .filter(Boolean)
  const longestOf = (terms: string[]) => terms.reduce((one, other) => (other.length >= one.length ? other : one), '')
  const expected = longestOf(termsIn(wanted))
  const terms = termsIn(plain(answer))
  const isExpected = (term = '') => canonical(term) === canonical(expected)
  if (isExpected(terms.at(-1))) return true
  // In "3x=y" it stands in front; but a term isn't made an equation.
  if (terms.some(isExpected)) return terms.length === 2 && terms[1] !== '0' ? true : null
  // "20" may be all of "20 V" that the question asks for.
  const given = longestOf(terms)
  const isBare = given !== '' && wanted.replace(/[a-z]+$/, '') === given
  return /^[a-z\d()+\-*]*$/.test(given) && !isBare ? false : null
}
