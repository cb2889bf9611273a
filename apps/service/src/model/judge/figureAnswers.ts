// What was worked out: a result, several figures, the solutions of an equation, a term.

import { isSameQuantity, quantitiesIn, unitOf, withFigures, withNumerals } from '#server/quantities.ts'
import { sumOf } from '#server/sums.ts'
import { eitherOf, type Finding, withoutCopies } from './claims.ts'
import { findResult } from './findResult.ts'
import { plain, withComparisons } from './wording.ts'

const SIGNS: Record<string, string> = { 加: '+', 减: '-', 乘: '×', 除: '÷' }

/** Sums in words as sums in signs: "5的3倍是15" as "5×3=15". */
const inSigns = (text: string): string =>
  text
    .replaceAll('根号', '√')
    .replace(/[≈→]|等于|(?<=[\d)])得[出到]?(?=[-\d])/g, '=')
    .replace(/再(?=[加减乘除])/g, '')
    .replace(/的(?=\d+倍)/g, '×')
    .replace(/([加减乘除])[上去以]?(?=\d)/g, (_, word: string) => SIGNS[word])

/** What stands around the gap that is to be filled: "5□+8=65", "7再加上几是10". */
const AROUND_GAP =
  /(?:\d+,){2,}□(?:,\d+)*|\d+再?[加减][上去]?几(?:[是得]|等于)\d+|[-+×÷=、()\d加减乘除以等于]*[□几][-+×÷=、()\d加减乘除以等于]*/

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

/** The sum that an answer ends with and leaves to others: "120÷10", "√9", "(3+4)". */
const OPEN_SUM = /[-\d(√][-+×*÷/:^√()%\d.]*(?=[^\d=]*$)/

/** "120-12" claims what it comes to and none of its figures, so that it is no 12. Null for "6/2", which stops before the result 3; "3/10" is 30%. */
function withSumDone(text: string, result: number, isWhole: boolean): string | null {
  const [sum = ''] = OPEN_SUM.exec(text) ?? []
  const isOpen = /^\(?-?\d+\/\d+\)?$/.test(sum)
    ? isWhole && !/^\d\/10$/.test(sum)
    : /[\d)%][-+×*÷/:^]+[-(\d√]|√|-\(/.test(sum)
  const total = isOpen ? totalOf(sum) : Number.NaN
  const before = text.slice(0, text.lastIndexOf(sum))
  if (isSameQuantity(total, result) && !/\d/.test(before)) return null
  const isClaimed = before.endsWith('=') || quantitiesIn(sum).some((value) => isSameQuantity(value, result))
  return isClaimed && Number.isFinite(total) ? text.replace(sum, `${total}`) : text
}

/** Whether an answer counts the things but doesn't add them up: "1颗大的和4颗小的" for 5, "苹果、香蕉、梨" for 3. */
function isListed(given: string, result: number, asked: string): boolean {
  const items = /(?:几|多少)[个种]/.test(asked) && !/[是为共]|\d[个种]/.test(given) ? given.split(/[,、和]/) : []
  const known = quantitiesIn(asked)
  const parts = /[-+×*÷:=]/.test(given) ? [] : quantitiesIn(given)
  return (
    (items.length > 1 && items.length === result && items.every(Boolean)) ||
    (parts.length > 1 && sumOf(parts, Number) === result && !parts.every((part) => known.includes(part)))
  )
}

/** How many an answer counts that goes on with which they are: "6个，1、2、3、4、6、12". */
function countedUpIn(given: string): number | undefined {
  const [, count, items = ''] = /^有?(\d+)[个种][,:;](?:分别)?是?(.+)$/.exec(given) ?? []
  return items.split(/[,、和]/).length === Number(count) ? Number(count) : undefined
}

/** The power of ten in "多少 × 10⁵ Pa", "n × 10²³ 个" and "以 10⁻⁸ cm 为单位", which the result may leave out. */
const POWER_ASKED = /(?:(?<=(?:多少|几|n)\s*)×|(?<=以))\s*(10[⁻⁰¹²³⁴-⁹]+)/

/** The result behind formulas: 2.5 N in "F浮=ρgV=2.5N". Of "x=5/6,y=1/6" each has its own. */
const worked = (given: string): string | undefined =>
  /^(?![a-z]+=[^=]*$|(?:[a-z]=-?[\d./]+[,;。]?)+$)[^a-zα-ω]*[a-zα-ω].*=(-?\d[^,;。=]*)$/.exec(given)?.[1]

/** What may be written otherwise in an answer, some of it only where a question or its result asks for that. */
function inOneWriting(given: string, asked: string, wanted: string, unit: string): string {
  const rules: [applies: boolean, written: RegExp, meant: string][] = [
    // "2元和8角", "3小时又20分钟" and "3h20min" name one, "5(4)" two.
    [/\d\D+\d/.test(wanted), /(?<=\d(?:小?时|元|块))[又零和,](?=\d)/, ''],
    [/\d\D+\d/.test(wanted), /(?<=\d)h(?=\d)/, '小时'],
    [true, /(?<=\d[%\p{Script=Han}]*)\((?=-?\d[\d.]*[%\p{Script=Han}]*\)$)/u, ','],
    [true, /最(?=[少多])/g, '至'],
    // "每小时行多少千米" leaves the hour to the question.
    [/每小?[时分秒].{0,6}多少/.test(asked), /(?<=\d\p{L}{1,2})[/每](?:小?时|h|分钟?|min|秒|s)(?![\p{L}\d])/gu, ''],
    [/的最[大小]值/.test(asked), /^(?:[^,]*时,|当?[a-z]=-?[\d./]+时)(?=.*\d)/, ''],
    // "xy≤100" names the greatest value.
    [asked.includes('最大值'), /≤|<=/, '='],
    [asked.includes('最小值'), /≥|>=/, '='],
    // "kJ·mol⁻¹", and heat is asked for each mole anyway
    [true, /[·*]([a-z]+)-(\d)/g, '/$1$2'],
    [true, /(?<=j)\/mol|(?<=焦)每摩尔/, ''],
    [unit.includes('/'), /每(小?时|秒)钟?(\d[\d.]*)((?:千|厘|公)?[米里])/, '$2$3/$1'],
    [/^(?:千瓦时|kw·?h|°c?)$/.test(unit), /(?<=[\d一二三四五六七八九十])度电?/, unit],
    [unit === '°', /(?<=\d)['’]/, '′'],
    // "108米²", where no length like "1米2" is asked for
    [/[方顷]|[23升l]$/.test(unit), /(?<!毫)([千分厘]?)米(?:2|的?平?方)(?![\d米])/g, '平方$1米'],
    [/[方顷]|[23升l]$/.test(unit), /(?<!毫)([千分厘]?)米(?:3|的?立方)(?![\d米])/g, '立方$1米'],
    [wanted.startsWith('-'), /零下/, '负'],
    // "约占____%" has the sign already.
    [/(?:__|\(\))%/.test(asked) && !wanted.includes('%'), /%$/, ''],
    [/哪一?年/.test(asked), /(?<!\d)([12]\d{3})(?:[./-]\d{1,2}){1,2}(?!\d)/g, '$1年'],
    // "(18,24)=6" and "[4,6]=12" name the greatest common factor and the least common multiple.
    [true, /^[([]\d+,\d+[)\]]=/, ''],
    // "4、5、6共3页"
    [true, /^[\d,、~到至-]+(?:一|总)?共(?=\d+\D*$)/, ''],
  ]
  return rules.reduce((text, [applies, written, meant]) => (applies ? text.replace(written, meant) : text), given)
}

/** Whether a result has the form that was asked for: in figures, as a decimal, as a fraction, as one in lowest terms. */
export function isInForm(given: string, asked: string, wanted: string): boolean {
  const inFigures = withNumerals(given)
  const [fraction] = (/最简/.test(asked) && /\d+\/\d+/.exec(withNumerals(wanted))) || ['/']
  return (
    (!/[用成]数字/.test(asked) || /\d/.test(given)) &&
    (!/成小数/.test(asked) || /\d\.\d/.test(inFigures)) &&
    (!/[用成]分数|最简/.test(asked) || inFigures.includes(fraction))
  )
}

/** Gives the mere result its scale: "多少万千米" is asked in tens of thousands and "百分之几" in hundredths. */
function withScale(asked: string, wanted: string): (text: string) => string {
  const [scale = ''] = (/[百千]分之[几多]/.test(asked) ? /[%‰]$/.exec(wanted) : /(?<=多少|几)[万亿]/.exec(asked)) ?? []
  const mere = parseFloat(withFigures(wanted))
  return (text) =>
    text.replace(/(?<![\d./])\d+(?:\.\d+)?(?![\d.%‰/a-zπ万亿千公平米里人元])/g, (figure) =>
      Number(figure) === mere ? figure + scale : figure,
    )
}

/** The months and days of "1949年10月1日" and "1949.10.1"; 0 where no day is given. */
const daysIn = (text: string): number[][] =>
  [...text.matchAll(/(?<!\d)(?:1\d|20)\d\d[年./-](\d\d?)(?!\d)(?:[月./-](\d\d?))?/g)].map(([, month, day = 0]) =>
    [month, day].map(Number),
  )

/** "1949年5月4日" for "1949年10月1日", which as quantities are only their year. */
function isOtherDay(wanted: string, answer: string): boolean {
  const [asked] = wanted.includes('月') ? daysIn(wanted) : []
  const [said, ...others] = daysIn(plain(answer))
  return Boolean(asked && said && !others.length) && said.some((part, at) => part && asked[at] && part !== asked[at])
}

/** Whether an answer comes to one result, which may have several units: "2 元 8 角". */
export function matchesFigures(stem: string, wanted: string, answer: string): Finding {
  if (isOtherDay(wanted, answer)) return false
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
  const inScale = withScale(asked, wanted)
  const expected = quantitiesIn(inScale(withFigures(wanted)), unit)
  if (expected.length > 1) return matchesList(asked, wanted, answer)
  const [result, ...smaller] = quantitiesIn(withFigures(wanted))
  // "2, 5" for "2元5角", where each figure has a blank of its own.
  if (smaller.length && plain(answer).replace(/[、;]/g, ',') === [result, ...smaller].join()) return true
  const given = inOneWriting(inSigns(withoutCopies(plain(answer), asked)), asked, wanted, unit)
  const end = worked(given)
  if (end && matchesFigures(stem, wanted, end)) return true
  const [gap = ''] = AROUND_GAP.exec(asked) ?? []
  if (gap.length > 1 && given === inSigns(gap.replace('几是', `${wanted}=`).replace(/[□几]/, wanted))) return true
  // "6x" holds the factor that is asked for.
  if (/^\d+[ixyz]$/.test(given) && given.slice(0, -1) === wanted) return null
  const counted = countedUpIn(given)
  if (counted) return counted === result
  const isWhole = Number.isInteger(result) || wanted.endsWith('%')
  const isCompound = smaller.length > 0 || /[百千]分之/.test(given)
  const findingOf = (text: string): Finding => {
    const done = isCompound ? text : withSumDone(text, result, isWhole)
    return done === null ? null : findResult(inScale(done), expected[0], unit, asked)
  }
  const written = withFigures(given)
  const finding = !isCompound && isListed(written, result, withNumerals(asked)) ? null : findingOf(written)
  // "五张桌子坐10个人"
  if (!finding) return finding === false ? findingOf(withoutCopies(withNumerals(given), asked)) : null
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

/** Stands behind a date, which alone was asked for: "14:00", "下午两点半". Dates are also written "9.24". */
const TIME_OF_DAY =
  /(?<=[日号]|\d[./]\d\d?(?!\d))[ 的,，(（]?(?:[上下中]午|早上|晚上)? ?[\d一二两三四五六七八九十]{1,3}[:：点时](?:\d\d?分?|半|整)?[)）]?/g

/** Several figures: how they are parted makes no difference, nor the order of what "或" or "和" joins. */
function matchesList(asked: string, wanted: string, answer: string): Finding {
  const isOrdered = !/[或和、{]/.test(wanted) || /从[大小多少高低]到|依次/.test(asked)
  const valuesOf = (text: string) => quantitiesIn(withFigures(text))
  const inOrder = (values: number[]) => (isOrdered ? values : values.toSorted((one, other) => one - other))
  const expected = inOrder(valuesOf(wanted))
  const isExpected = (values: number[]) =>
    values.length === expected.length && inOrder(values).every((value, at) => isSameQuantity(value, expected[at]))
  const told = asked.includes('几月几日') ? answer.replace(TIME_OF_DAY, '') : answer
  // "①30° ②120°", "(1) 5 (2) 3", "2/5" for 2:5, "四三二"
  const given = plain(told.replace(/[①-⑨]|[(（][1-9][)）](?=\s*[-−\d])/g, ' '))
    .replace(/^(\D*\d+)\/(\d+\D*)$/, /[:∶]/.test(wanted) ? '$1:$2' : '$&')
    .replace(/^[一二三四五六七八九]+$/, (digits) => Array.from(digits).join())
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
    // "11月8日的后天是11月10日", "12的因数有1、2、3、4、6、12"
    return isExpected(values) || (isExpected(values.slice(-expected.length)) ? null : false)
  }
  // "2,3,1;4,3,2" are two rows.
  const isAlone = given.split(/[,;]/).filter((clause) => /^-?[\d./]+$/.test(clause)).length < expected.length
  return (rows.every(isExpected) && isAlone) || (rows.some(isExpected) ? null : false)
}

/** What a question calls the one figure that it asks for, as in "x 等于多少". */
const UNKNOWN = /(?<![a-zα-ω∠/\d])([a-z])(?:是|等于)多少/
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
  if (/^(?:无|没有).{0,2}[解根]$/.test(plain(answer))) return false
  const unknowns = new Set(expected.map(([unknown]) => unknown))
  const written = plain(
    answer
      // "m²=3" isn't solved yet, but once its power is plain it looks like "m₂=3".
      .replace(/([a-z])(?:[²³]|\^\d)/gi, '$1*$1')
      .replace(/\s(?=[a-z]\d?\s?(?:=|是|等于))/gi, ','),
  )
    .replace(/(?:的?值)?(?:[是为:]|等于)(?=-?\d)/g, '=')
    .replace(/([a-z])[和与、,]([a-z])的?值?分别=(-?[\d./]+)[和与、,](-?[\d./]+)/g, '$1=$3,$2=$4')
    // "(3, 8)", "3, 8" and "3和8" where x and y are sought
    .replace(
      /^\(?([^,、()=和]+)[,、和]([^,、()=和]+)\)?$/,
      unknowns.size === 2 ? `${[...unknowns].join('=$1,')}=$2` : '$&',
    )
    // "x=4且y=-1"
    .replace(/(?<==-?[\d./]+)(?:and|[^\d=,;。、./+×÷*a-z或-]+)(?=[a-z]\d?=)/g, ',')
  if (unknowns.size > 1 && /[a-z]\d?=[^,;。]*或/.test(written)) return null
  // "y=40/2=20" says 20.
  const reached = written.replace(/=(?:[-\d(√][^=,;。、或]*=)+/g, '=')
  const told = solutionsIn(reached)
  const given = [...new Set(told.filter(([unknown]) => unknowns.has(unknown)))]
  // "x=-96/12" isn't worked out.
  if (given.sort().join() === expected.sort().join())
    return /[./]/.test(wanted) || !/(?<![\d.a-z)+×÷*/-])[a-z]\d?=-?\d+\/\d/.test(reached) || null
  if (given.length === expected.length) return false
  // "y=4" is another line than "x=4".
  if (/哪条直线/.test(stem) && told.length && !given.length) return false
  // "x+1=3" isn't solved yet.
  const isUnsolved = /(?:[a-z][-+×÷*/][a-z\d][^,;。=]*|-[a-z])=-?[\d./]+$/.test(written)
  if (unknowns.size > 1 || told.length > given.length || isUnsolved) return null
  const [values, givenValues] = [wanted, plain(answer)].map((text) => text.replace(/(?<![a-zα-ω])[a-zα-ω]+\d?=/g, ''))
  return matchesFigures(stem, values.replace(/[,;]/g, '或'), givenValues)
}

const inConditions = (text: string): string =>
  withComparisons(plain(text))
    .replaceAll('零', '0')
    .replace(/不能?(?:等于|为|是|取)|!=|=\/=/g, '≠')
    .replace(/([a-z]?)≠(?:±|正负)([\d./]+)/g, '$1≠$2,$1≠-$2')

/** "≥1" and "≠2" in "x≥1，x不等于2": a single unknown needn't be named. */
const conditionsIn = (text: string, unknown: string): string[] =>
  text
    .match(/[a-z]?[=≠<>≤≥]-?(?:\d[\d./]*|[a-z])/g)
    ?.map((condition) => (condition[0] === unknown ? condition.slice(1) : condition))
    .sort() ?? []

/** What an unknown may be, and what not: "x≠3", "x≥1且x≠2". */
export function matchesConditions(standard: string, answer: string): Finding {
  const unknowns = new Set(plain(standard).match(/[a-z]/g))
  const [unknown = ''] = unknowns.size === 1 ? unknowns : []
  const [asked, said] = [standard, answer].map(inConditions)
  const [wanted, given] = [asked, said].map((text) => conditionsIn(text, unknown))
  if (wanted.join() === given.join()) return (wanted.length > 0 && !/不对|错/.test(answer)) || null
  // "[1,2)∪(2,+∞)" and "非负且不等于1" say it in other ways.
  if (/[∪∞]|非[负正]|[负正]数/.test(answer)) return null
  // "x>3或x<3" and "除3以外" say the same as "x≠3", but "x=3" and "3" don't.
  const isSingle = wanted.length === 1 && (given.length === 1 || !/\p{Script=Han}/u.test(answer))
  const isOther = isSingle || digitsOf(said) !== digitsOf(asked)
  return given.length <= wanted.length && isOther ? false : null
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

const isWorthAsMuch = (one = '', other = ''): boolean => isSameQuantity(worthOf(one), worthOf(other))

/** Of the same worth and made of the same figures and letters: "x(x²-4)" isn't factorised as "x(x+2)(x-2)" is. */
const isSameTerm = (one = '', other = ''): boolean => piecesOf(one) === piecesOf(other) && isWorthAsMuch(one, other)

const clausesIn = (text: string) =>
  text
    .replace(/π|派|兀|∏|pi/g, 'p')
    .replace(/(?<=[a-z)])的?([平立二三四五六\d])次?方(?!\p{Script=Han}?米)/gu, (_, times) =>
      withNumerals(times.replace('平', '二').replace('立', '三')),
    )
    .replace(/(?<=[a-z\d)])[加减](?=[a-z\d(])/g, (word) => (word === '加' ? '+' : '-'))
    .replace(/([a-z])[×*·](\d+)/g, '$2$1')
    .replace(/(\([^()]*\))\^?(\d)/g, (_, factor: string, times: string) => factor.repeat(Number(times)))
    .split(/[,;:。、]/)

const termsIn = (clause: string) =>
  clause
    .split(/[=→]|\(?\p{Script=Han}+\)?/u)
    .map((term) => term.replace(/[^a-z\d()+\-/.÷]/g, ''))
    .filter(Boolean)

const clausesOf = (answer: string) => clausesIn(plain(answer.replace(/\s(?=[a-z] ?[=＝])/gi, ',')))

const termOf = (standard: string) => clausesIn(standard).flatMap(termsIn).at(-1)!

/** Whether an answer got as far as another form of the term: "4x²-20x+2x-10" for "4x²-18x-10". */
export const isUnfinishedTerm = (standard: string, answer: string): boolean =>
  answer.length < 99 &&
  /^[a-z]?=?(?=.*[a-z])[a-z\d()+\-/.]+$/.test(plain(standard)) &&
  isWorthAsMuch(clausesOf(answer).flatMap(termsIn).at(-1), termOf(plain(standard)))

/** A function may be given in any form, and so may a quantity that is to be written with a letter: "x+x+8" for 2x+8. */
const ANY_FORM = /解析式|表达式|用含.{1,5}式子表示(?!.*化简)/

export function matchesTerm(stem: string, wanted: string, answer: string): Finding {
  const expected = termOf(wanted)
  const clauses = clausesOf(answer)
  const terms = clauses.flatMap(termsIn)
  const isMeant = ANY_FORM.test(stem) ? isWorthAsMuch : isSameTerm
  if (terms.some((term) => isMeant(term, expected))) {
    // "3a-3;3a+3" are two answers, but "x(x²-4),x(x+2)(x-2)" is one and the way to it, as "y=kx+b" is.
    const isAnother = (clause: string) => {
      const term = clause.replace(/^[a-z]=/, '')
      const letters = term.match(/[a-z]/g) ?? []
      return (
        /^[a-z\d()+\-/.]+$/.test(term) &&
        letters.length > 0 &&
        letters.every((letter) => expected.includes(letter)) &&
        !isWorthAsMuch(term, expected)
      )
    }
    // "x(x+2)(x-2)=0" makes an equation of it.
    return (isMeant(terms.at(-1), expected) && !clauses.some(isAnother)) || null
  }
  return terms.every((term) => /^[a-z\d()+-]*$/.test(term)) ? false : null
}
