// What was worked out: a result, several figures, the solutions of an equation, a term.

import { isSameQuantity, quantitiesIn, unitOf, withFigures, withNumerals } from '#server/quantities.ts'
import { sumOf } from '#server/sums.ts'
import { eitherOf, type Finding, withoutCopies } from './claims.ts'
import { findResult } from './findResult.ts'
import { plain } from './wording.ts'

const SIGNS: Record<string, string> = { 加: '+', 减: '-', 乘: '×', 除: '÷' }

/** Sums in words as sums in signs. */
const inSigns = (text: string): string =>
  text
    .replace(/[≈→]|(?<![大小不])等于|(?<=[\d)%])得[到出]?(?=-?\d)/g, '=')
    .replace(/(?<=\d)的(?:一半|(\d+)倍)/g, (_, times?: string) => (times ? `×${times}` : '÷2'))
    .replace(/(?<=\d[^\d,;。]?)(?:加上?|减去?|乘以?|除以)(?=\d)/g, (word) => SIGNS[word[0]])

/** What stands around the gap that is to be filled: "5□+8=65", "7加几等于10". */
const AROUND_GAP = /(?:\d+,){2,}□(?:,\d+)*|[-+×÷=、()\d加减乘除以等于]*[□几][-+×÷=、()\d加减乘除以等于]*/

/** "每小时行多少千米" leaves the hour to the question. */
const PER = /每小?(时|分|秒)钟?[^,;。]{0,4}多少/
const TIMES: Record<string, string> = { 时: '小?时|h', 分: '分钟?|min', 秒: '秒|s' }

/** What a written sum comes to. */
export function totalOf(sum: string): number {
  const signs = sum.replace(/(?<=[\d)])\(/g, '×(').match(/\d+(?:\.\d+)?|[-+×*÷/:^√()%]/g) ?? []
  let at = 0
  const take = (wanted: string) => at < signs.length && wanted.includes(signs[at]) && signs[at++]
  const factor = (): number => {
    if (take('-')) return -factor()
    if (take('√')) return Math.sqrt(factor())
    const isOpened = take('(')
    let value = isOpened ? total() : Number(signs[at++])
    if (isOpened) take(')')
    if (take('%')) value /= 100
    return take('^') ? value ** factor() : value
  }
  const product = (): number => {
    let value = factor()
    for (let sign = take('×*÷/:'); sign; sign = take('×*÷/:'))
      value = '×*'.includes(sign) ? value * factor() : value / factor()
    return value
  }
  const total = (): number => {
    let value = product()
    for (let sign = take('+-'); sign; sign = take('+-')) value += sign === '+' ? product() : -product()
    return value
  }
  return total()
}

/**
 * Whether an answer holds all of the result, but stops before it: "6/2" or "√9" for 3, "38/40" for 95%, "1颗大的和4颗小的"
 * for 5, "苹果、香蕉、梨" where 3 are to be counted.
 */
function isHalfway(given: string, wanted: string, result: number, asked: string): boolean {
  const items = /(?:几|多少)[个种]/.test(asked) && !/[是为共]|\d[个种]/.test(given) ? given.split(/[,、和]/) : []
  if (items.length > 1 && items.length === result && items.every(Boolean)) return true
  const [, written = ''] = /^[^\d√(-]*([-\d√(][-+×*÷/:^√()%\d.]{0,99})(?![-+×*÷/:^√()%\d.])[^\d=]*$/.exec(given) ?? []
  const sum = written.replace(/\($/, '').replace(/^\(([^()]*)\)$/, '$1')
  const isWhole = Number.isInteger(result) || wanted.endsWith('%') || /(?:百|100)分之/.test(asked)
  if (/^-?\d+\/\d+$/.test(sum) ? isWhole : /[\d)%][-+×*÷/:^(]+[-\d√]|√/.test(sum))
    return isSameQuantity(totalOf(sum), result)
  const known = quantitiesIn(asked)
  const parts = /[-+×*÷=]/.test(given) ? [] : quantitiesIn(given)
  return parts.length > 1 && sumOf(parts, (part) => part) === result && !parts.every((part) => known.includes(part))
}

/** A last sum that isn't worked out claims what it comes to, and none of its figures: "120-12" is no 12. */
const reckoned = (given: string, result: number): string =>
  given.replace(
    /(?<![-+×*÷/^√()%\d.a-zα-ω])[-\d(√][-+×*÷/^√()%\d.]{0,98}[\d)%](?![-+×*÷/^√%\d.a-z]|[^\d,;。]{0,4}=|.*\d)/,
    (sum, at: number) => {
      const isClaimed = given[at - 1] === '=' || quantitiesIn(sum).some((value) => isSameQuantity(value, result))
      const total = isClaimed && /[\d)%][-+×*÷/^]|-\(/.test(sum) ? totalOf(sum) : Number.NaN
      return Number.isFinite(total) ? `${total}` : sum
    },
  )

/** The power of ten in "多少 × 10⁵ Pa", in "n × 10²³ 个" and in "以 10⁻⁸ cm 为单位", which the result may leave out. */
const POWER_ASKED = /(?:(?<=(?:多少|几|n)\s*)×|以)\s*(10[⁻⁰¹²³⁴-⁹]+)/

/** The result behind formulas: 2.5 N in "F浮=ρgV=2.5N". */
const worked = (given: string): string | undefined =>
  /或|还是|不/.test(given) ? undefined : /^(?![a-z]+=[^=]*$)[^a-zα-ω]*[a-zα-ω].*=(-?\d[^,;。=]*)$/.exec(given)?.[1]

/** What may be written otherwise in an answer, some of it only where a question or its result asks for that. */
function inOneWriting(given: string, asked: string, wanted: string, unit: string): string {
  const [, time = ''] = PER.exec(asked) ?? []
  const rules: [applies: boolean, written: RegExp, meant: string][] = [
    // "5(4)" names two.
    [true, /(?<=\d\p{Script=Han}*)\((?=-?\d[\d.]*\p{Script=Han}*\)$)/u, ','],
    [true, /最(?=[少多])/g, '至'],
    // "10000(平方米)=1(公顷)"
    [true, /(?<=\d)\((%|‰|°c?|\p{Script=Han}{1,4})\)/gu, '$1'],
    [time !== '', new RegExp(`(?<=\\d\\p{L}{1,2})[/每](?:${TIMES[time]})(?![\\p{L}\\d])`, 'gu'), ''],
    [/的最[大小]值/.test(asked), /^[^,]*时,(?=.*\d)/, ''],
    // "kJ·mol⁻¹", and heat is asked for each mole anyway
    [true, /[·*]([a-z]+)-(\d)/g, '/$1$2'],
    [true, /(?<=j)\/mol|(?<=焦)每摩尔/, ''],
    [true, /米每(?:二次方|平方)秒/, 'm/s2'],
    [unit.includes('/'), /每(小?时|秒)钟?(\d[\d.]*)((?:千|厘|公)?[米里])/, '$2$3/$1'],
    [/^(?:千瓦时|kw·?h|°c?|摄氏度)$/.test(unit), /(?<=[\d一二三四五六七八九十])度电?/, unit],
    [unit === '°', /(?<=\d)['’]/, '′'],
    [wanted.startsWith('-'), /零下/, '负'],
    // "6划" for the strokes of a character
    [true, /划$/, '画'],
    [/哪一?年/.test(asked), /(?<!\d)([12]\d{3})(?:[./-]\d{1,2}){1,2}(?!\d)/g, '$1年'],
    // "4、5、6共3页"
    [true, /^[\d,、~到至-]+(?:一|总)?共(?=\d+\D*$)/, ''],
  ]
  return rules.reduce((text, [applies, written, meant]) => (applies ? text.replace(written, meant) : text), given)
}

/** Whether a result has the form that was asked for: a decimal, a fraction, one in lowest terms. */
function isInForm(given: string, asked: string, wanted: string): boolean {
  const inFigures = withNumerals(given)
  const [reduced] = (/最简/.test(asked) && /\d+\/\d+/.exec(withNumerals(wanted))) || ['']
  return (
    inFigures.includes(reduced) &&
    (!/用数字/.test(asked) || /\d/.test(given)) &&
    (!/成小数/.test(asked) || /\d\.\d/.test(inFigures)) &&
    (!/用分数/.test(asked) || /\d\/\d/.test(inFigures))
  )
}

export function matchesFigures(stem: string, wanted: string, answer: string): Finding {
  const [, power] = POWER_ASKED.exec(stem) ?? []
  if (power) {
    const asked = stem.replace(POWER_ASKED, '')
    return eitherOf([wanted, plain(`${wanted}×${power}`)].map((result) => matchesFigures(asked, result, answer)))
  }
  // Heat is asked for each mole, so that only J and kJ can differ.
  const asked = plain(stem)
    .replaceAll('/mol', '')
    .replace(/最(?=[少多])/g, '至')
  const unit = unitOf(wanted, asked)
  // "多少万千米" is asked in tens of thousands and "百分之几" in hundredths, which the mere figure leaves out.
  const [scale = ''] = (/[百千]分之[几多]/.test(asked) ? /[%‰]$/.exec(wanted) : /(?<=多少|几)[万亿]/.exec(asked)) ?? []
  const mere = parseFloat(withFigures(wanted))
  const inScale = (text: string) =>
    text.replace(/(?<![\d.])\d+(?:\.\d+)?(?![\d.%‰/a-zπ万亿千公平米里人元])/g, (figure) =>
      Number(figure) === mere ? figure + scale : figure,
    )
  const expected = quantitiesIn(inScale(withFigures(wanted)), unit)
  if (expected.length > 1) return matchesList(asked, wanted, answer)
  const [result, ...smaller] = quantitiesIn(withFigures(wanted))
  // "2, 5" for "2元5角", where each figure has a blank of its own.
  if (plain(answer).replace(/[、;]/g, ',') === [result, ...smaller].join()) return true
  // "2元和8角", "3小时又20分钟", "3h20min"
  const whole = smaller.length
    ? answer.replace(/(?<=\d ?(?:小?时|元|块|月)) ?[又零和，,] ?(?=\d)/g, '').replace(/(?<=\d) ?h ?(?=\d)/i, '小时')
    : answer
  if (whole !== answer) return matchesFigures(stem, wanted, whole)
  const given = inOneWriting(inSigns(withoutCopies(plain(answer), asked)), asked, wanted, unit)
  const end = worked(given)
  if (end && matchesFigures(stem, wanted, end)) return true
  const [gap = ''] = AROUND_GAP.exec(asked) ?? []
  if (gap.length > 1 && [given, inSigns(plain(answer))].includes(inSigns(gap.replace(/[□几]/g, wanted)))) return true
  // "6x" holds the factor that is asked for.
  if (/^\d+[ixyz]$/.test(given) && given.slice(0, -1) === wanted) return null
  const written = /[百千]分之/.test(given) ? '' : withFigures(given)
  if (!smaller.length && isHalfway(written, wanted, result, withNumerals(asked))) return null
  const findingOf = (write: (text: string) => string) =>
    findResult(inScale(reckoned(write(given), result)), expected[0], unit, asked)
  const finding = findingOf(withFigures)
  if (!finding) return finding === false ? findingOf(withNumerals) : null
  if (!isInForm(given, asked, wanted)) return null
  // Whoever asks how many kilograms 5 t are may get "5吨" back.
  return /^\d+$/.test(given) || withNumerals(asked).includes(wanted) || !asked.includes(given) || null
}

export const digitsOf = (text: string) => text.match(/\d/g)?.join('')

/** What a clause comes to: behind the last "=" of a sum or formula, without the names of unknowns. */
const resultIn = (clause: string): string => {
  const unnamed = clause.replace(/(?<![\da-zα-ω)])[a-zα-ω]\d?=(?=-?[\d(])/g, '')
  return unnamed.slice(unnamed.lastIndexOf('=') + 1)
}

/** Several figures: how they are parted makes no difference, nor the order of what "或" or "和" joins. */
function matchesList(asked: string, wanted: string, answer: string): Finding {
  const isOrdered = !/[或和、{]/.test(wanted) || /从[大小多少高低]到|依次/.test(asked)
  const valuesOf = (text: string) => {
    const values = quantitiesIn(withFigures(text))
    return isOrdered ? values : values.sort((one, other) => one - other)
  }
  const expected = valuesOf(wanted)
  const isExpected = (values: number[]) =>
    values.length === expected.length && expected.every((value, at) => isSameQuantity(values[at], value))
  const given = plain(
    (/[:∶]/.test(wanted) ? answer.replace(/^(\D*\d+)[/／](\d+\D*)$/, '$1:$2') : answer).replace(
      /[①-⑨]|[(（]\d[)）](?=\s*\S)/g,
      ' ',
    ),
  ).replace(/^[一二三四五六七八九]+$/, (digits) => Array.from(digits).join())
  // "432" and "4.3.2" for "4,3,2"
  if (/^[\d./]+$/.test(given) && /^\d[\d,]*$|月/.test(wanted) && digitsOf(given) === digitsOf(wanted)) return true
  // "4+3+2" is a sum.
  if (/^\d+(?:[+×÷*]\d+)+$/.test(given)) return null
  // Whoever writes "2H₂O₂=2H₂O+O₂" has balanced it.
  if (asked.includes('化学计量数') && /[a-z]\d*[=→]/.test(given))
    return isExpected(given.split(/[+=→]+/).map((term) => Number(/^\d+/.exec(term)?.[0] ?? 1)))
  const results = given
    .split(/[,;。!?]/)
    .map(resultIn)
    .map(valuesOf)
  const rows = results.filter(({ length }) => length === expected.length)
  if (!rows.length) {
    const values = valuesOf(results.join())
    // "11月8日的后天是11月10日"
    return isExpected(values) || (isOrdered && isExpected(values.slice(-expected.length)) ? null : false)
  }
  // "2,3,1;4,3,2" are two rows.
  const isAlone = given.split(/[,;]/).filter((clause) => /^-?[\d./]+$/.test(clause)).length < expected.length
  return (rows.every(isExpected) && isAlone) || (rows.some(isExpected) ? null : false)
}

/** What a question calls the one figure that it asks for, as in "x 等于多少". */
const UNKNOWN = /(?<![a-zα-ω∠/\d])([a-z])(?:是|等于)(?:多少|几)/
const SOLUTIONS = /^(?:[a-z]\d?=-?[\d./]+(?:[,;或和且]|$))+$/

/** The standard as solutions of an equation, if it is that. */
export function solutionsOf(stem: string, wanted: string): string | undefined {
  const [, unknown] = UNKNOWN.exec(plain(stem)) ?? []
  return [wanted, `${unknown}=${wanted}`].find((solutions) => SOLUTIONS.test(solutions))
}

/** "x=3,y=2" and "x=2或x=3" in any order; a single unknown needn't be named. */
export function matchesSolutions(stem: string, wanted: string, answer: string): Finding {
  const solutionsIn = (text: string) =>
    [...text.matchAll(/(?<![\d.a-z)+×÷*/-])([a-z])\d?=(-?\d+(?:[./]\d+)?)(?![\d./a-z(=+×÷*-])/g)].map(
      ([, unknown, value]) => unknown + quantitiesIn(value)[0],
    )
  const expected = solutionsIn(wanted)
  if (/^(?:方程)?(?:无|没有)(?:实数)?[解根]$/.test(plain(answer))) return false
  const unknowns = new Set(expected.map(([unknown]) => unknown))
  const written = plain(
    answer
      // "m²=3" isn't solved yet, but once its power is plain it looks like "m₂=3".
      .replace(/([a-z])(?:[²³]|\^\d)/gi, '$1*$1')
      .replace(/(?<!\s)\s+(?=[a-z]\d?\s*(?:=|是|等于|为))/gi, ','),
  )
    .replace(/(?<=[a-z]\d?)(?:的?值)?(?:就|应该?)?(?:是|等于|为|:)(?=-?\d)/g, '=')
    .replace(/([a-z])[和与、,]([a-z])的?值?分别(?:是|等于|为|=)(-?[\d./]+)[和与、,](-?[\d./]+)/g, '$1=$3,$2=$4')
    // "x=4且y=-1"
    .replace(/(?<==-?[\d./]+)(?:and|[^\d=,;。、./+×÷*a-z或-]+)(?=[a-z]\d?=)/g, ',')
  if (unknowns.size > 1 && /[a-z]\d?=[^,;。]*或/.test(written)) return null
  // "y=40/2=20" says 20.
  const reached = written.replace(/=(?:[-\d(√][^=,;。、或]*=)+/g, '=')
  const told = solutionsIn(reached)
  const given = [...new Set(told.filter(([unknown]) => unknowns.has(unknown)))]
  // "x=-96/12" isn't worked out.
  if (given.sort().join() === expected.sort().join()) return /[./]/.test(wanted) || !/\d\/\d/.test(reached) || null
  if (given.length === expected.length) return false
  // "x+1=3" isn't solved yet.
  const [unsolved] = /(?:[a-z][-+×÷*/][a-z\d][^,;。=]*|-[a-z])=-?[\d./]+$/.exec(written) ?? []
  const isUnsolved = unsolved !== undefined && !plain(stem).includes(unsolved)
  if (unknowns.size > 1 || told.length > given.length || isUnsolved) return null
  const [values, givenValues] = [wanted, plain(answer)].map((text) => text.replace(/(?<![a-zα-ω])[a-zα-ω]+\d?=/g, ''))
  return matchesFigures(stem, values.replace(/[,;]/g, '或'), givenValues)
}

/** What an expression comes to when each letter stands for a figure of its own. */
const worthOf = (term: string): number =>
  totalOf(
    term.replace(
      /([a-z])(\d?)/g,
      (_, letter: string, power: string) => `(${Math.sqrt(letter.charCodeAt(0))})${power && `^${power}`}`,
    ),
  )

const piecesOf = (term: string) =>
  term
    .match(/[a-z\d]/g)
    ?.sort()
    .join()

/** Of the same worth and made of the same figures and letters: "x(x²-4)" isn't factorised as "x(x+2)(x-2)" is. */
const isSameTerm = (one = '', other = ''): boolean =>
  piecesOf(one) === piecesOf(other) && isSameQuantity(worthOf(one), worthOf(other))

export function matchesTerm(wanted: string, answer: string): Finding {
  const clausesIn = (text: string) =>
    text
      .replace(/π|派|兀|∏|pi/g, 'p')
      .replace(/(?<=[a-z)])的?(?:([平立])|([二三四五六\d])次)方(?!\p{Script=Han}?米)/gu, (_, named, times) =>
        named ? (named === '平' ? '2' : '3') : withNumerals(times),
      )
      .replace(/(?<=[a-z\d)])[加减](?=[a-z\d(])/g, (word) => (word === '加' ? '+' : '-'))
      .replace(/([a-z])[×*·](\d+)/g, '$2$1')
      .replace(/(\([^()]*\))\^?(\d)/g, (_, factor: string, times: string) => factor.repeat(Number(times)))
      .split(/[,;:。、]/)
  const termsIn = (clause: string) =>
    clause
      .split(/[=→]|\p{Script=Han}+/u)
      .map((term) => term.replace(/[^a-z\d()+\-/.÷]/g, ''))
      .filter(Boolean)
  const longestOf = (terms: string[]) => terms.reduce((one, other) => (other.length >= one.length ? other : one), '')
  const sides = clausesIn(wanted).flatMap(termsIn)
  const clauses = clausesIn(plain(answer.replace(/\s(?=[a-z] ?[=＝])/gi, ',')))
  const terms = clauses.flatMap(termsIn)
  const expected = longestOf(sides)
  if (terms.some((term) => isSameTerm(term, expected))) {
    // "3a-3;3a+3" are two answers, but "x(x²-4),x(x+2)(x-2)" is one and the way to it, as "y=kx+b" is.
    const isAnother = (clause: string) => {
      const term = clause.replace(/^[a-z]=/, '')
      const letters = term.match(/[a-z]/g) ?? []
      return (
        /^[a-z\d()+\-/.]+$/.test(term) &&
        letters.length > 0 &&
        letters.every((letter) => expected.includes(letter)) &&
        !isSameQuantity(worthOf(term), worthOf(expected))
      )
    }
    // In "3x=y" it stands in front; but a term isn't made an equation.
    const isLast = isSameTerm(terms.at(-1), expected) || (terms.length === 2 && /^[a-z]$/.test(terms[1]))
    return (isLast && !clauses.some(isAnother)) || null
  }
  // "20" may be all of "20 V" that the question asks for.
  const given = longestOf(terms)
  const isBare = given !== '' && wanted.replace(/[a-z]+$/, '') === given
  return /^[a-z\d()+-]*$/.test(given) && !isBare ? false : null
}
