// Whether an answer names the one figure that a question asks for, or another one, or only mentions it.

import { isSameQuantity, ofKind, quantitiesIn, withNumerals } from '#server/quantities.ts'
import { type Finding, FRAME, GIVES_UP } from './claims.ts'

const clausesOf = (text: string) => text.split(/[,;。!?]/)

/** What is asked for, as in "科普书有多少本", and what it is counted in. */
const COUNT = /((?!是)\p{Script=Han}{2})?的?[有是为要]*(?:多少|几分之几|几)[万亿]?(\p{Script=Han}?)/gu

/** Where what is left is what was asked for. */
const LEFT_OVER = /[剩余]|还[多有]/

/** "节约" asks for no rough figure. */
const ROUGHLY = /(?<![节预条制])约(?!定|束)/

/** What a question comes to, "至少要租几条船", and other words for it. */
function requestOf(asked: string): string {
  const asks = (text: string) => /(?<!应该写)(?:几|多少)/.test(text)
  const sentences = asked.split(/[。!?]/).filter(Boolean)
  const clauses = clausesOf(sentences.findLast(asks) ?? sentences.at(-1) ?? '')
  const at = clauses.some(asks) ? clauses.findLastIndex(asks) : clauses.length - 1
  // "其余的同学都喜欢游泳，有多少人" names in front what is counted.
  const subject = clauses[at - 1] ?? ''
  const request = `${/\d/.test(subject) ? '' : subject},${clauses[at]}`
  return request + (ROUGHLY.test(request) ? '|大概左右' : '') + (LEFT_OVER.test(request) ? '|剩余下' : '')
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
    /** What measures the same as the result does; nothing where things or hundredths are counted. */
    measure: unit || (/[个人本支条张棵只]/.test(counter) || /[百千]分之/.test(request) ? '?' : ''),
    name,
    counter,
    known: valuesIn(withNumerals(asked)),
    valuesIn,
    isResult,
    hasResult: (text: string) => valuesIn(text).some(isResult),
  }
}

type Sought = ReturnType<typeof soughtBy>

const COMPARING = /[<>≤≥]|不?[大小多少高低]于|不?超过|不[到足满止够]|没到|以[上下内外前后]|之?[前后]|不[够行]|比|\d多/

/** A figure that something is only compared with: "比8大", "大于8", "6以前". */
const COMPARED = new RegExp(
  [
    String.raw`[<>≤≥]=?-?\d[\d./]*`,
    String.raw`比(?![例值是为])[^\d,;。]{0,6}\d[\d./]*[^\d,;。]{0,4}(?:[大小多少高低长短轻重快慢早晚远近宽窄贵]|便宜)(?!\d)`,
    String.raw`(?:不?[大小多少高低]于|不?超过|不[到足满止够]|没到)[^\d,;。]{0,2}\d[\d./]*[^\d,;。]{0,3}`,
    String.raw`(?<![\d./])\d+多(?![\d少])`,
    String.raw`(?<![\d./])\d[\d./]*[^\d,;。]{0,3}(?:以[上下内外前后]|之?[前后]|不[够行])`,
  ].join('|'),
  'g',
)

/** Without figures that are only compared, unless the question does so itself, and without what is left over. */
function claimedIn(given: string, { asked, hasResult }: Sought): string {
  const claimed = given.replace(COMPARED, (phrase) => {
    const [comparison] = COMPARING.exec(phrase)!
    return new RegExp(`(?<!不)${comparison}(?![例值])`).test(asked) ? phrase : ''
  })
  const taken = claimed.replace(/(?:余|还?剩下?|还多|多出)了?\d[\d./]*[^\d,;。]*/g, '')
  return hasResult(taken) ? taken : claimed
}

/** Whether an answer without the result may still mean it. */
function mayMean(given: string, claimed: string, { asked, request, expected, valuesIn, hasResult }: Sought): boolean {
  // "40076千米" is more exact than "约 4 万千米", and "69.4" a little less than 69.44.
  const digitsOf = (value: number) => `${value}`.replace(/^0\.0*|\D|0+$/g, '').length || 1
  const isAbout = (value: number) => {
    const digits = Math.min(digitsOf(expected), Math.max(digitsOf(value), 3))
    return value.toPrecision(digits) === expected.toPrecision(digits)
  }
  // "不少于41席" names the least value, "55个少数民族加汉族" and "早晚各一次" add up to something.
  const isLimit = hasResult(given) && /最|至[少多]|超过|以[内上下]/.test(request)
  return (
    ((ROUGHLY.test(request) || /保留/.test(asked)) && valuesIn(claimed).some(isAbout)) ||
    isLimit ||
    /各|加上?\p{Script=Han}|\p{Script=Han}加/u.test(claimed)
  )
}

const inPersons = (text: string) => text.replace(/[个名位]?(?:人|小朋友|同学|学生)/g, '人')

/** The figures of a text, each with the sign that it is counted in. */
const countsIn = (text: string) =>
  [...inPersons(text).matchAll(/((?<!\d)-?[\d./]+[万亿]?)(\p{Script=Han})/gu)].map(([, figure, sign]) => ({
    figure,
    sign,
  }))

/** Whether the result is counted in what counts something else in the question, as "72盒" for 72 pens. */
function countsOtherThing(text: string, { asked, counter, hasResult }: Sought): boolean {
  const counts = countsIn(text).filter(({ figure }) => hasResult(figure))
  const isOther = ({ figure, sign }: { figure: string; sign: string }) =>
    sign !== counter &&
    !/^(?:[人名位个]{2}|[元块角]钱|[小分]时)$/.test(sign + counter) &&
    inPersons(asked).search((sign === '个' ? `(?<!\\d)${figure}` : '\\d') + sign) >= 0
  return counter !== '' && counts.length > 0 && counts.every(isOther)
}

/** Whether the result may be counted so, unlike "1200滴" for millilitres. */
const isCounter = (sign: string, { request }: Sought): boolean => request.includes(sign) || sign.search(HARMLESS) === 0

/** Of two kinds of books only one was asked for: "故事书有12本". */
function isOfOther(clause: string, { asked, name }: Sought): boolean {
  const subjects = /(\p{Script=Han}{2})[有是为要:]{0,4}\d|\d\p{Script=Han}\p{Script=Han}*(\p{Script=Han}{2})$/u.exec(
    clause,
  )
  const subject = subjects?.[1] ?? subjects?.[2] ?? name
  return subject !== name && subject.at(-1) === name.at(-1) && asked.includes(subject)
}

const ANOTHER = /周长|面积|(?<!斜)边长|体积|半径|直径|速度|时间|路程|质量|重量|密度|公[倍因]|余数|少数|其[他它余]|另/

const inRow = (text: string) => text.replace(/[^\p{L}\p{N}]|的/gu, '')

/** "x=2" where x is given and m is sought, "α衰变4次" where those of β are counted. */
function isOfOtherLetter(clause: string, { asked, request }: Sought): boolean {
  const [letter] = /[α-γ]|(?<![a-z\d)+×*/-])[a-z]{1,2}(?==-?\d[^=]*$)/.exec(clause) ?? []
  if (!letter || request.includes(letter)) return false
  const isGiven = new RegExp(`(?<![a-z])${letter}=-?\\d[\\d./]*(?![\\d./a-z(+×*-])`)
  return /^[a-z]$/.test(letter) ? isGiven.test(asked) : asked.includes(letter)
}

const OPPOSITES = [
  ['升', '降'],
  ['增', '减'],
  ['最大', '最小'],
  ['长', '宽'],
  ['余角', '补角'],
  ['标准差', '方差'],
  ['sin', 'cos'],
]

/** "减少200" where something has grown. */
const isOpposite = (clause: string, request: string): boolean =>
  OPPOSITES.some((pair) =>
    pair.some((word, at) => request.includes(word) && !clause.includes(word) && clause.includes(pair[1 - at])),
  )

/** Whether the result is said of something else than what was asked for: "面积22", "蜂蜜180克", "一盒72支". */
function isOfAnother(clause: string, sought: Sought): boolean {
  const { asked, request, name, hasResult } = sought
  if (hasResult(clause) && (isOfOtherLetter(clause, sought) || isOpposite(clause, request))) return true
  // "小丽还有5只" and "树上有9只鸟" name whom or what the question began with, and means at its end.
  const begun = /,(?:[他她还]|现在|一共)/.test(request) ? asked.slice(0, 3) : ''
  return [...clause.matchAll(/(?<!\p{Script=Han})(\p{Script=Han}+):?(-?\d[\d./]*)/gu)].some(([, before, figure]) => {
    const subject = inRow(before.replace(/[向往朝][东南西北]+$/, '')).replace(
      /(?<![是为有共就总还也了约得到要])(?:现在|等于|[是为有共就总还也了约得到要])+$/,
      '',
    )
    const noun = subject.slice(-2)
    if (noun.length < 2 || begun.includes(noun) || !hasResult(figure)) return false
    // "电阻" and "阻值" are the same.
    return (
      asked.includes(noun) &&
      !request.includes(noun) &&
      !Array.from(noun).some((sign) => !/[一小]/.test(sign) && name.includes(sign))
    )
  })
}

/** What is counted, where it is named behind its sign: "20个草莓", "7人做螺母". */
const THING = /\d\p{Script=Han}做?(\p{Script=Han}{2})/gu
const THING_ASKED = /(?:几|多少)\p{Script=Han}做?(\p{Script=Han}{2})/u

/** Whether the result stands there, but perhaps for something else, or beside another one. */
function isDoubtful(clauses: string[], sought: Sought): boolean {
  const { asked, request, measure, valuesIn, isResult, hasResult } = sought
  const text = clauses.join()
  return (
    // "18126克" tells no number of things.
    !hasResult(ofKind(text, measure)) ||
    countsOtherThing(text, sought) ||
    countsIn(ofKind(text, '?')).some(({ figure, sign }) => hasResult(figure) && !isCounter(sign, sought)) ||
    clauses.some((clause) => isOfAnother(clause, sought)) ||
    // 20 apples aren't 20 strawberries.
    clauses.some(
      (clause) =>
        hasResult(clause) &&
        !clause.includes(THING_ASKED.exec(request)?.[1] ?? '') &&
        [...clause.matchAll(THING)].some(([, thing]) => asked.includes(thing) && !request.includes(thing)),
    ) ||
    // 4 sweets in all aren't 4 for each.
    (/共/.test(text) && /每|平均/.test(request) && !/共/.test(request) && !/每|平均/.test(text)) ||
    (/或|还是|要么|可能(?!性)|也许|都(?:对|可以|行)/.test(text) && !valuesIn(text).every(isResult))
  )
}

/** What may stand around any result, and what anything may be counted in. */
const HARMLESS =
  /大[概约]|找回|写作|[不没]变|小时|点钟?|半|[中间左右合代入求排序样值他她它方性再让起完一共总还也就都只才现在刚正好有了着过得到约是为的和与加减乘除等于因所以最后结果答哦啊呢吧嘛呀哈啦对谢整钱数应可需要必须能够算出来万亿个条本支枝块颗粒张朵种名位次下遍根艘笔份段]/g

/** The words of a clause that tell nothing of the question: in "缺勤率95%" the 缺. */
const strayWordsIn = (clause: string, asked: string): string[] =>
  (
    ofKind(inPersons(clause), '?')
      .replace(FRAME, '')
      .replace(HARMLESS, '')
      .match(/\p{Script=Han}|[a-z]{3,}/gu) ?? []
  ).filter((word) => !inPersons(asked).includes(word))

/** Whether a clause says one figure, and nothing but that it is the answer. */
const isBare = (clause: string, { request, valuesIn }: Sought): boolean =>
  valuesIn(clause).length === 1 && strayWordsIn(clause, request).length === 0

/** What turns a figure into another one's, unless the question asks for it. */
const TURNING = /(?:[送吃花卖借拿给付丢]掉?了|每|各|剩|余|至[少多]|可能|[大也]概|也许|左右|第)(?=.*\d)/g

const isTurned = (clause: string, request: string): boolean =>
  [...(clause.match(TURNING) ?? []), ...(ANOTHER.exec(clause) ?? [])].some((word) => !request.includes(word))

/** "一份37页，4份148页" names what each figure is, and ends with the one that was asked for. */
function isLedTo(clauses: string[], { asked, request, valuesIn, isResult }: Sought): boolean {
  const last = clauses.at(-1)!
  const nameOf = (clause: string) => inRow(clause.split(/\d/)[0].replace(FRAME, ''))
  const isOther = (sign: string) => asked.includes(sign) && !request.includes(sign)
  return (
    clauses.length > 1 &&
    clauses.slice(0, -1).every(nameOf) &&
    isResult(valuesIn(last).at(-1)!) &&
    !Array.from(last.match(/\p{L}/gu) ?? []).some(isOther)
  )
}

const FIGURE = String.raw`-?\d[\d./]*[^\d,;。、=是为得答]{0,3}(?:(?<!\d)\d+[角分秒]?)?`
/** Figures that nothing but a mark joins. */
const ROW = new RegExp(`${FIGURE}(?:[、/~到至和与及或+×*÷-]${FIGURE})+`, 'g')

/** Whether whoever repeats the question or writes down the sum still names one result. */
function isClear(clauses: string[], sought: Sought): boolean {
  const { asked, request, known, valuesIn, isResult, hasResult } = sought
  const text = clauses.join()
  const at = clauses.findLastIndex(hasResult)
  const holder = clauses[at]
  // "三盒一共72支，每盒24支" goes on with what is known.
  const isLast = clauses.slice(at + 1).every((clause) => valuesIn(clause).every((value) => known.includes(value)))
  const result = text.slice(text.lastIndexOf('=') + 1)
  if (strayWordsIn(holder, asked + request).length) return false
  if (isTurned(holder, request) || (text.includes('=') && !hasResult(result))) return false
  const isGiven = known.some(isResult)
  return [result, isLast ? holder : ''].some((part) => {
    // "120、12" names two results.
    if ((part.match(ROW) ?? []).some(hasResult)) return false
    const values = valuesIn(part)
    const others = values.filter((value) => !isResult(value))
    return values.length > others.length && others.every((value) => known.includes(value) && !isGiven)
  })
}

export function findResult(given: string, expected: number, unit: string, asked: string): Finding {
  const sought = soughtBy(asked, unit, expected)
  const { request, name, known, measure, valuesIn, isResult, hasResult } = sought
  if (!valuesIn(given).length) {
    // "C₃H₄" shows its 4 atoms of hydrogen.
    if (new RegExp(`[a-z]${expected}(?!\\d)`).test(given)) return null
    // "早上和晚上" may answer "几次", but two of three things don't answer "几种".
    const isListed = /几[个种]/.test(request) && /[、和]/.test(given)
    return /\p{Script=Han}{2}/u.test(given) && !GIVES_UP.test(given) && !isListed ? null : false
  }
  const claimed = claimedIn(given, sought)
  if (!hasResult(claimed)) return mayMean(given, claimed, sought) ? null : false
  const told = clausesOf(claimed).filter((clause) => valuesIn(clause).length)
  // "120÷10，12" has a sum on its way, and "21.8克，1.09克每立方厘米" a weight.
  const isOnTheWay = (clause: string, at: number) =>
    at < told.length - 1 &&
    (/^[^=]*\d[^\d=]*[+×*÷][^=]*\d[^=]*$/.test(clause) || !valuesIn(ofKind(clause, measure)).length)
  const clauses = told.filter((clause, at) => !isOnTheWay(clause, at) && !isOfOther(clause, sought))
  if (!clauses.some(hasResult)) return false
  if (isDoubtful(clauses, sought)) return null
  if (valuesIn(given).length === 1) return !isTurned(given, request) || null
  if (isLedTo(clauses, sought)) return true
  // "AB=4，BC=10"
  const named = clauses.filter((clause) => request.includes(/^[a-z]{2}(?==)/.exec(clause)?.[0] ?? '?'))
  if (named.length === 1 && hasResult(named[0])) return true

  const [first] = clauses
  const last = clauses.at(-1)!
  const bare = clauses.filter((clause) => isBare(clause, sought))
  // A figure of the question is no result where the sum comes to another one.
  const sum = clauses.join().split('=')
  if (known.some(isResult) && first !== bare[0] && sum.length > 1 && !hasResult(sum.at(-1)!)) return false
  // "{0,1,2}，3个" counts only its end in what was asked for.
  const isCounted = (clause: string) => countsIn(clause).some(({ sign }) => sign === sought.counter)
  if (last === bare.at(-1) && hasResult(last) && clauses.findIndex(isCounted) === clauses.length - 1) return true
  // Of "6，7，8，9，10，中间是8" only the end is claimed; otherwise a bare result in front decides.
  const isListing = !hasResult(first) && (last.includes(name) || (bare.length > 2 && /[是为共]/.test(last)))
  if (first !== bare[0] || (first !== last && isListing)) return isClear(clauses, sought) || null
  if (hasResult(first)) return bare.every(hasResult) || null
  return bare.some(hasResult) || isResult(valuesIn(last).at(-1)!) ? null : false
}
