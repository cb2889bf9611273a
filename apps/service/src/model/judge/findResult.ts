// Whether an answer names the one figure that a question asks for, or another one, or only mentions it.

import { isOfSpace, isSameQuantity, ofKind, quantitiesIn, withNumerals } from '#server/quantities.ts'
import { type Finding, FRAME, GIVES_UP } from './claims.ts'

const clausesOf = (text: string) => text.split(/[,;。!?]/)

/** What is asked for, as in "科普书有多少本", and what it is counted in. */
const COUNT = /((?!是)\p{Script=Han}{2})?的?[有是]*(?:多少|几)[万亿]?(\p{Script=Han}?)/gu

/** What a question comes to, "至少要租几条船", with what it names in front: "其余的同学都喜欢游泳，有多少人". */
function requestOf(asked: string): string {
  const sentences = asked.split(/[。!?]/).filter(Boolean)
  const last = sentences.findLast((text) => /(?<!应该写)(?:几|多少)/.test(text)) ?? sentences.at(-1) ?? ''
  const [subject, request] = ['', ...clausesOf(last)].slice(-2)
  return `${/\d/.test(subject) ? '' : subject},${request}`
}

/** All that the parts of an answer are held against. */
function soughtBy(asked: string, unit: string, expected: number) {
  const valuesIn = (text: string) => quantitiesIn(text, unit)
  const isResult = (value: number) => isSameQuantity(value, expected)
  const [, name = '?', counter = ''] = [...asked.matchAll(COUNT)].at(-1) ?? []
  const request = requestOf(asked)
  return {
    asked,
    unit,
    expected,
    request,
    /** "x" of "求 x 的值". */
    unknown: /求(?:实数|常数)?([a-z])的值$/.exec(request)?.[1],
    /** What measures the same as the result does; nothing where things are counted. */
    measure: unit || (/[个人本支张只]/.test(counter) || /相对..质量/.test(request) ? '?' : ''),
    name,
    counter,
    known: valuesIn(withNumerals(asked)),
    valuesIn,
    isResult,
    hasResult: (text: string) => valuesIn(text).some(isResult),
  }
}

type Sought = ReturnType<typeof soughtBy>

/** A figure that something is only compared with: "比8大", "大于8", "6以前". */
const COMPARED =
  /([<>≤≥])-?\d[\d./]*|(比)[^\d,;。]{0,6}\d[\d./]*[^\d,;。]{0,4}[大小多少高低长短轻重快慢早晚远近宽窄贵]|([大小多少高低]于|超过|不[到足满够])[^\d,;。]{0,2}\d[\d./]*[^\d,;。]{0,3}|\d*(\d多)|\d[\d./]*[^\d,;。]{0,3}(以[上下内外]|[前后])/g

/** Without figures that are only compared, unless the question does so itself, and without what is left over. */
function claimedIn(given: string, { asked, hasResult }: Sought): string {
  const claimed = given.replace(COMPARED, (phrase, ...words) => (asked.includes(words.find(Boolean)) ? phrase : ''))
  const taken = claimed.replace(/[余剩]下?\d+/g, '')
  return hasResult(taken) ? taken : claimed
}

/** Whether an answer without the result may still mean it. */
function mayMean(given: string, claimed: string, { asked, request, expected, valuesIn, hasResult }: Sought): boolean {
  // "40076千米" is more exact than "约 4 万千米", and "69.4" a little less than 69.44.
  const isAbout = (value: number) => Math.abs(value - expected) < Math.abs(expected) / 100
  // "不少于41席" names the least value.
  const isLimit = hasResult(given) && /最|至[少多]/.test(request)
  // "节约" asks for no rough figure.
  return isLimit || (/(?<![节预条制])约|保留/.test(asked) && valuesIn(claimed).some(isAbout))
}

/** The figures of a text, each with the sign that it is counted in. */
const countsIn = (text: string) =>
  [...text.matchAll(/(-?[\d./]+)(?!对[吧吗不])(\p{Script=Han})/gu)].map(([, figure, sign]) => ({ figure, sign }))

/** Whether the result is counted in what isn't asked for: "72盒" for 72 pens, "46对" for 46 chromosomes, "7本" for 7 yuan. 块 may be money or things. */
function countsOtherThing(text: string, { asked, request, unit, counter, hasResult }: Sought): boolean {
  const counts = countsIn(text).filter(({ figure }) => hasResult(figure))
  const isOther = ({ figure, sign }: { figure: string; sign: string }) =>
    sign !== counter &&
    !/^(?:[人名位个]{2}|[对双]{2}|[元块角]钱)$/.test(sign + counter) &&
    (/[对双]/.test(sign) ||
      asked.search((sign === '个' ? `(?<!\\d)${figure}` : '\\d') + sign) >= 0 ||
      (!/^块?$/.test(unit) && /[个人条本支枝颗粒张朵种名位次根艘份度]/.test(sign) && !request.includes(sign)))
  return counter !== '' && counts.length > 0 && counts.every(isOther)
}

/** Of two kinds of books only one was asked for: "故事书有12本". */
function isOfOther(clause: string, { asked, name }: Sought): boolean {
  const [, subject = name] = /(\p{Script=Han}{2})[有是为要:]{0,4}\d/u.exec(clause) ?? []
  return subject !== name && subject.at(-1) === name.at(-1) && asked.includes(subject)
}

const inRow = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, '')

/** "x=2" where x is given and m is sought, "α衰变4次" where those of β are counted, "乙队30人" where 甲队 has them. */
function isOfOtherLetter(clause: string, { asked, request, unknown }: Sought): boolean {
  const [letter] = /[α-γ]|[甲乙丙丁](?=[班队数是有为:]{0,3}-?\d)|[a-z]{1,4}(?==-?\d[^=]*$)/.exec(clause) ?? []
  if (unknown && letter?.length === 1) return letter !== unknown
  if (!letter || request.includes(letter)) return false
  if (/^(?:sin|cos|tan)/.test(letter)) return true
  return /^[a-z]$/.test(letter)
    ? new RegExp(`${letter}=-?\\d[\\d.]*(?![a-z(+×*-])`).test(asked)
    : asked.includes(letter)
}

/** Whoever names another one of these than the question speaks of that: "减少200" where something has grown. */
const KINDS = [/升|降|增|减/g, /最[大小]/g, /长|宽/g, /余角|补角/g, /标准差|方差/g, /周长|面积|(?<!斜)边长|半径|直径/g]

const isOfOtherKind = (clause: string, request: string): boolean =>
  KINDS.some((kind) => {
    const [wanted, said] = [request, clause].map((text) => text.match(kind) ?? ([] as string[]))
    return wanted.length > 0 && said.length > 0 && !said.some((word) => wanted.includes(word))
  })

/** Whether the result is said of something else than what was asked for: "蜂蜜180克", "一盒72支", "20个苹果". */
function isOfAnother(clause: string, sought: Sought): boolean {
  const { asked, request, name, hasResult } = sought
  if (hasResult(clause) && (isOfOtherLetter(clause, sought) || isOfOtherKind(clause, request))) return true
  // "小丽还有5只" and "树上有9只鸟" name whom or what the question began with, and means at its end.
  const begun = /,(?:[他她还]|现在)/.test(request) ? asked.slice(0, 3) : ''
  const [, thing = ''] = /(?:几|多少)\p{Script=Han}(\p{Script=Han}{2})/u.exec(request) ?? []
  const isOther = (noun = '') =>
    noun.length > 1 &&
    !begun.includes(noun) &&
    asked.includes(noun) &&
    !request.includes(noun) &&
    // "电阻" and "阻值" are the same.
    !Array.from(noun).some((sign) => !/[一小]/.test(sign) && name.includes(sign))
  const named = /(\p{Script=Han}*):?(-?\d[\d./]*)(?:\p{Script=Han}(\p{Script=Han}{2}))?/gu
  return [...clause.matchAll(named)].some(([, before, figure, behind]) => {
    const subject = inRow(before.replace(/[向往朝][东南西北]+$/, '')).replace(/[是为有共就总还也了约得到要]+$/, '')
    return hasResult(figure) && (isOther(subject.slice(-2)) || (!clause.includes(thing) && isOther(behind)))
  })
}

/** "108米" for an area: pupils take length, area and volume for one another. */
const isOfOtherSpace = (text: string, { measure, hasResult }: Sought): boolean =>
  isOfSpace(measure) &&
  !hasResult(ofKind(text, measure)) &&
  ['米', '平方米', '立方米'].some((unit) => hasResult(ofKind(text, unit)))

/** Whether the result stands there, but perhaps for something else, or beside another one. */
function isDoubtful(clauses: string[], sought: Sought): boolean {
  const { request, measure, hasResult } = sought
  const text = clauses.join()
  return (
    // "18126克" tells no number of things.
    !hasResult(ofKind(text, measure)) ||
    countsOtherThing(text, sought) ||
    clauses.some((clause) => isOfAnother(clause, sought)) ||
    // 4 sweets in all aren't 4 for each.
    (/共/.test(text) && /每/.test(request) && !/共/.test(request) && !/每/.test(text))
  )
}

/** What may stand around any result. */
const HARMLESS =
  /[中间左右合代入求排序样值他她它方性再让起完一共总还也就都只才现在刚正好有了着过得到约是为的和与加减乘除等于因所以最后结果答哦啊呢吧嘛呀哈啦对谢整钱数应可需要必须能够算出来点万亿]/g

/** The words of a clause that tell nothing of the question: in "缺勤率95%" the 缺. */
const strayWordsIn = (clause: string, asked: string): string[] =>
  (
    ofKind(clause, '?')
      .replace(FRAME, '')
      .replace(HARMLESS, '')
      .match(/\p{Script=Han}|[a-z]{3,}/gu) ?? []
  ).filter((word) => !asked.includes(word))

/** Whether a clause says one figure, and nothing but that it is the answer. */
const isBare = (clause: string, { request, valuesIn }: Sought): boolean =>
  valuesIn(clause).length === 1 && strayWordsIn(clause, request).length === 0

/** What turns a figure into another one's, unless the question asks for it. */
const TURNING = /(?:[送吃花卖借拿给付丢]掉?了|每|至[少多]|第)(?=.*\d)|少数/g

const isTurned = (clause: string, request: string): boolean =>
  (clause.match(TURNING) ?? []).some((word) => !request.includes(word))

/** "一份37页，4份148页" names what each figure is, and ends with the one that was asked for. */
const isLedTo = (clauses: string[], { valuesIn, isResult }: Sought): boolean =>
  clauses.length > 1 &&
  clauses.slice(0, -1).every((clause) => inRow(clause.split(/\d/)[0])) &&
  isResult(valuesIn(clauses.at(-1)!).at(-1)!)

const FIGURE = String.raw`-?\d[\d./]*(?![\d./])[^\d,;。、=是为得答]{0,3}(?:(?<!\d)\d+[角分秒]?)?`
/** Figures that nothing but a mark joins. */
const ROW = new RegExp(`${FIGURE}(?:[、/~到至和与及或+×*÷-]${FIGURE})+`, 'g')

/** Whether whoever repeats the question or writes down the sum still names one result. */
function isClear(clauses: string[], sought: Sought): boolean {
  const { known, valuesIn, isResult, hasResult } = sought
  const text = clauses.join()
  const at = clauses.findLastIndex(hasResult)
  // "三盒一共72支，每盒24支" goes on with what is known.
  const isLast = clauses.slice(at + 1).every((clause) => valuesIn(clause).every((value) => known.includes(value)))
  const result = text.slice(text.lastIndexOf('=') + 1)
  if (!hasResult(result)) return false
  const isGiven = known.some(isResult)
  return [result, isLast ? clauses[at] : ''].some((part) => {
    // "120、12" names two results.
    if ((part.match(ROW) ?? []).some(hasResult)) return false
    const others = valuesIn(part).filter((value) => !isResult(value))
    return hasResult(part) && others.every((value) => known.includes(value) && !isGiven)
  })
}

/**
 * True where an answer claims the result, false where it claims another one, and null where it only mentions the result or may say it of
 * something else. Whatever stands in `given` and `asked` is plain already.
 */
export function findResult(given: string, expected: number, unit: string, asked: string): Finding {
  const sought = soughtBy(asked, unit, expected)
  const { request, unknown, known, measure, valuesIn, isResult, hasResult } = sought
  if (!valuesIn(given).length) {
    // "C₃H₄" shows its 4 atoms of hydrogen.
    if (new RegExp(`[a-z]${expected}`).test(given)) return null
    // "早上和晚上" may answer "几次", but two of three things don't answer "几种".
    const isListed = /几[个种]/.test(request) && /[、和]/.test(given)
    return /\p{Script=Han}{2}/u.test(given) && !GIVES_UP.test(given) && !isListed ? null : false
  }
  const claimed = claimedIn(given, sought)
  if (!hasResult(claimed)) return mayMean(given, claimed, sought) ? null : false
  const told = clausesOf(claimed)
  // "21.8克，1.09克每立方厘米" has a weight on its way.
  const isOnTheWay = (clause: string, at: number) => at < told.length - 1 && !valuesIn(ofKind(clause, measure)).length
  const clauses = told.filter((clause, at) => !isOnTheWay(clause, at) && !isOfOther(clause, sought))
  if (!clauses.some(hasResult)) return false
  if (isOfOtherSpace(clauses.join(), sought)) return false
  if (isDoubtful(clauses, sought)) return null
  if (valuesIn(given).length === 1) return !isTurned(given, request) || null
  // "AB=4，BC=10"
  const named = clauses.filter((clause) => {
    const [name = '?'] = /^[a-z]{1,2}(?==-?\d)/.exec(clause) ?? []
    return name === unknown || (name.length > 1 && request.includes(name))
  })
  if (named.length === 1) return hasResult(named[0])
  if (isLedTo(clauses, sought)) return true

  const [first] = clauses
  const last = clauses.at(-1)!
  const bare = clauses.filter((clause) => isBare(clause, sought))
  // A figure of the question is no result where the sum comes to another one.
  if (known.some(isResult) && first !== bare[0] && !hasResult(clauses.join().split('=').at(-1)!)) return false
  // "{0,1,2}，3个" counts only its end in what was asked for.
  const isCounted = (clause: string) => countsIn(clause).some(({ sign }) => sign === sought.counter)
  if (last === bare.at(-1) && hasResult(last) && clauses.findIndex(isCounted) === clauses.length - 1) return true
  // Of "6，7，8，9，10，中间是8" only the end is claimed; otherwise a bare result in front decides.
  const isListing = !hasResult(first) && /[是为共]|大小/.test(last)
  if (first !== bare[0] || isListing) return isClear(clauses, sought) || null
  if (bare.every(hasResult)) return true
  return bare.some(hasResult) || isResult(valuesIn(last).at(-1)!) ? null : false
}
