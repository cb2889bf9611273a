// Numbers as pupils write them: with and without units, as fractions and percentages, in Chinese numerals.

/** Units that measure the same, by what one of them is worth. */
const MEASURES: Record<string, number>[] = [
  {
    海里: 1852,
    千米: 1000,
    公里: 1000,
    km: 1000,
    米: 1,
    m: 1,
    分米: 0.1,
    dm: 0.1,
    厘米: 0.01,
    公分: 0.01,
    cm: 0.01,
    毫米: 0.001,
    mm: 0.001,
    微米: 1e-6,
    μm: 1e-6,
    纳米: 1e-9,
    nm: 1e-9,
  },
  { 平方千米: 1e6, km2: 1e6, 公顷: 1e4, 平方米: 1, m2: 1, 平方分米: 0.01, dm2: 0.01, 平方厘米: 1e-4, cm2: 1e-4 },
  { 立方米: 1000, m3: 1000, 升: 1, l: 1, 立方分米: 1, dm3: 1, 毫升: 0.001, ml: 0.001, 立方厘米: 0.001, cm3: 0.001 },
  { 吨: 1e6, t: 1e6, 千克: 1000, 公斤: 1000, kg: 1000, 斤: 500, 克: 1, g: 1, 毫克: 0.001, mg: 0.001 },
  { 天: 86400, 小时: 3600, 时: 3600, h: 3600, 分钟: 60, 分: 60, min: 60, 秒: 1, s: 1 },
  // As in "多少钱".
  { 元: 1, 块: 1, 钱: 1, 角: 0.1, 毛: 0.1, 分: 0.01 },
  {
    '千米/时': 1,
    '千米/小时': 1,
    千米每小时: 1,
    'km/h': 1,
    '米/秒': 3.6,
    米每秒: 3.6,
    'm/s': 3.6,
    厘米每秒: 0.036,
    'cm/s': 0.036,
    '千米/秒': 3600,
    千米每秒: 3600,
    'km/s': 3600,
  },
  { 'm/s2': 1, 米每二次方秒: 1, 米每平方秒: 1, 'cm/s2': 0.01 },
  { 'n/m': 1, 牛每米: 1, 'n/cm': 100, 牛每厘米: 100 },
  {
    'g/cm3': 1,
    '克/立方厘米': 1,
    克每立方厘米: 1,
    'kg/m3': 0.001,
    '千克/立方米': 0.001,
    千克每立方米: 0.001,
    // Mixed up from the two.
    'kg/cm3': 1000,
    '千克/立方厘米': 1000,
    'g/m3': 1e-6,
    '克/立方米': 1e-6,
  },
  { 摩尔: 1, mol: 1 },
  { 千牛: 1000, kn: 1000, 牛顿: 1, 牛: 1, n: 1 },
  { 兆帕: 1e6, mpa: 1e6, 千帕: 1000, kpa: 1000, 帕斯卡: 1, 帕: 1, pa: 1 },
  { 千瓦时: 3.6e6, kwh: 3.6e6, kw·h: 3.6e6, 千焦: 1000, kj: 1000, 焦耳: 1, 焦: 1, j: 1 },
  { 兆电子伏: 1e6, mev: 1e6, kev: 1000, 电子伏特: 1, 电子伏: 1, ev: 1 },
  { 千瓦: 1000, kw: 1000, 瓦特: 1, 瓦: 1, w: 1 },
  { 千伏: 1000, kv: 1000, 伏特: 1, 伏: 1, v: 1, 毫伏: 0.001, mv: 0.001 },
  { 安培: 1, 安: 1, a: 1, 毫安: 0.001, ma: 0.001 },
  { 千欧: 1000, kω: 1000, 欧姆: 1, 欧: 1, ω: 1 },
  { 韦伯: 1, 韦: 1, wb: 1 },
  { 法拉: 1, f: 1, 微法: 1e-6, μf: 1e-6, 皮法: 1e-12, pf: 1e-12 },
  { 兆赫: 1e6, mhz: 1e6, 千赫: 1000, khz: 1000, 赫兹: 1, 赫: 1, hz: 1 },
  { 摄氏度: 1, '°c': 1 },
  { '°': 1, 分: 1 / 60, '′': 1 / 60, 秒: 1 / 3600, '″': 1 / 3600 },
]

const UNIT = MEASURES.flatMap((measure) => Object.keys(measure))
  .sort((one, other) => other.length - one.length)
  .join('|')
/** Behind a quantity or a letter a minus takes away; behind any other word it is a sign: "5米-3米", "结果-3". */
const SIGN = String.raw`(?<![\d)%°a-zα-ω]|\d\p{Script=Han}{1,4}(?<![是为得到于有共约填选或者么和且与案作果答]))-`
const NUMBER = String.raw`(?<![a-z\d.√±∠])((?:${SIGN})?\d+(?!\d)(?:\.\d+(?!\d))?(?![\d.]*[xyzπ](?![a-z])))(?:/(\d+(?:\.\d+)?))?(%|‰|万|亿)?`
const QUANTITY = new RegExp(String.raw`${NUMBER}(?:(${UNIT})(?![a-z/每]|(?<=[a-z])\d))?`, 'gu')
/** "多少克", "（　）克" and "以克为单位". */
const ASKED = new RegExp(String.raw`(?:(?:多少|几|\(\))[个万亿]?|以(?=.{1,4}为单位))(${UNIT})(?![之每/])`, 'g')
/** "求 BC 的长（厘米）。" */
const IN_BRACKETS = new RegExp(String.raw`\((?=[a-z]{2}|\p{Script=Han})(${UNIT})\)$`, 'u')
const SCALES: Record<string, number> = { '%': 0.01, '‰': 0.001, 万: 1e4, 亿: 1e8 }

/** The unit that a result has, or else that its question asks for. */
export const unitOf = (result: string, stem: string): string =>
  [...result.matchAll(QUANTITY)][0]?.[4] ?? [...stem.matchAll(ASKED)].at(-1)?.[1] ?? IN_BRACKETS.exec(stem)?.[1] ?? ''

/** One result or several, with no more words around them than a unit has. "2a" is a term, not a current. */
export const isFigures = (text: string): boolean =>
  /^[(-]*\d/.test(text) &&
  /^[^a-z√π]{0,4}$/.test(
    text.replace(QUANTITY, (...[, , , , unit]) => (/^[afjnvw]$/.test(unit) ? unit : '')).replace(/[,、;]/g, ''),
  )

const measureOf = (unit: string) => MEASURES.find((units) => unit in units) ?? {}

/** Whether a unit is one of length, area or volume. */
export const isOfSpace = (unit: string): boolean => MEASURES.slice(0, 3).includes(measureOf(unit))

/** Without what is measured otherwise than in the asked unit and its like, as metres are where an area is asked for. */
export function ofKind(text: string, asked: string): string {
  const measure = measureOf(asked)
  return text.replace(QUANTITY, (quantity, ...[, , , unit]) => (unit && asked && !(unit in measure) ? '' : quantity))
}

/** "2块5", "2分半" and "1点3克" as decimals; "1小时20" and, where a time is asked for, "5:10" and "5点10" with their minutes. */
function withLastUnit(text: string, asked: string): string {
  const [clock, rest] = asked.startsWith('分') ? ['分', '秒'] : ['时', '分']
  const timed = /^(?:小?时|分钟?)$/.test(asked)
    ? text.replace('点半', '点30').replace(/(?<!\d)(\d+)[点:](\d+)(?![\d秒])分?/g, `$1${clock}$2${rest}`)
    : text.replace(/(?<=\d)点(?=\d)(?!\d+分)/g, '.')
  return timed
    .replace(/(?<!\d)(\d+)(个(?=半?小时))?(小?时|[分元块米])?半(?!径)/g, (whole, figure, counter, unit = '') =>
      counter || unit ? `${figure}.5${unit}` : whole,
    )
    .replace(/(?<=\d)个(?=小时)/g, '')
    .replace(/(?<!\d)(\d+)([元块米])(\d+)(?![\d.元块角毛分厘毫米])/g, '$1.$3$2')
    .replace(/(?![\d分秒m])(?<=\d小?时\d+)/g, '分')
}

/** All of a text without blanks. What has no unit counts as given in the asked one; "7元5角" is one quantity. */
export function quantitiesIn(text: string, asked = ''): number[] {
  const measure = measureOf(asked)
  const found: number[] = []
  let end = -1
  let before = ''
  const quantities = withLastUnit(text, asked).matchAll(QUANTITY)
  for (const { 0: whole, 1: top, 2: bottom = 1, 3: scale = '', 4: unit = '', index } of quantities) {
    const value = (Number(top) / Number(bottom)) * (SCALES[scale] ?? 1) * (measure[unit] ?? measure[asked] ?? 1)
    if (index === end && unit in measure && unit !== before) found.push(found.pop()! + value)
    else found.push(value)
    end = unit in measure ? index + whole.length : -1
    before = unit
  }
  return found
}

/** Whole numbers are compared exactly, others up to what calculating with them loses. */
export const isSameQuantity = (one: number, other: number): boolean =>
  one === other ||
  (!(Number.isSafeInteger(one) && Number.isSafeInteger(other)) && Math.abs(one - other) <= Math.abs(other) * 1e-9)

const DIGITS = '零一二三四五六七八九'
const YEAR = new RegExp(`^[${DIGITS}]{4}$`)
const TENS: Record<string, number> = { 十: 10, 百: 100, 千: 1000 }
/** As a figure and a word together: "8千3百". */
const HALF_WRITTEN = /(?<![\d.])\d(?=百(?!分)|千(?![米克焦瓦帕伏卡]))/g

function numberOf(numeral: string): number {
  if (YEAR.test(numeral)) return Number(Array.from(numeral, (digit) => DIGITS.indexOf(digit)).join(''))
  let total = 0
  let digit = 0
  /** What a last digit counts: "一百八" is 180, "一百零八" 108. */
  let last = 1
  for (const sign of numeral.replaceAll('两', '二')) {
    if (sign === '万') {
      total = (total + digit) * 10_000
      digit = 0
      last = 1000
    } else if (sign in TENS) {
      total += (digit || 1) * TENS[sign]
      digit = 0
      last = TENS[sign] / 10
    } else {
      digit = DIGITS.indexOf(sign)
      if (!digit) last = 1
    }
  }
  return total + digit * last
}

/** "一刻钟" and "三点三刻" with their minutes. */
const withQuarters = (text: string) =>
  text.replace(/(?<![\d.那这])([一三13])刻(?:钟|(?!\p{Script=Han}))/gu, (_, quarters) =>
    '一1'.includes(quarters) ? '15分' : '45分',
  )

/** "三分之一", "九成", "二又二分之一" and "3 个十" as figures; of a date only the year, but "1320-330-792=198" is a sum. */
const withFractions = (text: string) =>
  text
    .replace(/(?<!\d)(\d+)分之(\d+(?:\.\d+)?)/g, '$2/$1')
    .replace(/(?<![\d.])([1-9])成(\d?)(?![\d\p{Script=Han}])/gu, (_, tens, ones) => `${tens}${ones || 0}%`)
    .replace(/(?<!\d)(\d+)又(\d+)\/(\d+)/g, (_, whole, top, bottom) => `${whole * bottom + Number(top)}/${bottom}`)
    .replace(
      /(?<!\d)(\d+)个([一十百千]|10{0,3}(?!\d))(?![分样])/g,
      (_, count, each) => `${count * (Number(each) || numberOf(each))} `,
    )
    .replace(/(?<!\d)((?:1\d|20)\d\d)(?:年\d+月(?:\d+[日号])?|([./-])\d{1,2}\2\d{1,2}(?![\d.]*[-+×÷*/=\d]))/g, '$1年')
    .replace(/负的?(?=\d)/g, '-')

const decimalsOf = (digits = '') => digits && `.${Array.from(digits, (digit) => DIGITS.indexOf(digit)).join('')}`

/** "七九六十三" and "二四得八", by which children multiply. */
const RHYME =
  /([一二三四五六七八九])([一二三四五六七八九])(得[一二三四五六七八九]|[一二三四五六七八九]?十[一二三四五六七八九]?)/g
const withSums = (text: string): string =>
  text.replace(RHYME, (rhyme, one: string, other: string, product: string, at: number) => {
    const [left, right, result] = [one, other, product.replace('得', '')].map(numberOf)
    // Whoever speaks sets no mark: "三七二十一三三得九".
    const mark = `${DIGITS}十`.includes(text[at - 1] ?? ' ') ? ',' : ''
    return left * right === result ? `${mark}${left}×${right}=${result}` : rhyme
  })

export const withNumerals = (text: string): string =>
  withFractions(
    withSums(withQuarters(text))
      .replace(HALF_WRITTEN, (digit) => DIGITS[+digit])
      .replaceAll('俩', '两个')
      .replaceAll('〇', '零')
      .replaceAll('一半', '二分之一')
      .replace(/(?<!个)半个?(?=小时|[天米斤升吨])/g, '零点五')
      .replace(/一(?=[共起定样直些边般])/g, '')
      .replace(
        /((?:[零一二两三四五六七八九十百]|千(?![米克焦瓦帕伏])|(?<=[零一二两三四五六七八九十百千])万(?=[零一二两三四五六七八九]))+)(?:点([零一二三四五六七八九]+)(?![零一二三四五六七八九十]|分(?!米)))?/g,
        (_, whole: string, decimals: string | undefined, at: number, all: string) =>
          // "134、139两个" has three figures.
          `${/\d/.test(all[at - 1]) ? ',' : ''}${numberOf(whole)}${decimalsOf(decimals)}`,
      ),
  )

/** Numerals become figures, unless the text has figures of its own: then they are mostly mere words. */
export const withFigures = (text: string): string =>
  /\d/.test(text) ? withFractions(withQuarters(text)) : withNumerals(text)
