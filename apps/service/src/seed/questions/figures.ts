// For patterns: figures and terms as the bank writes them, and what they are worth.
import { roundTo } from '#domain/numbers.ts'
import { quantitiesIn } from '#server/quantities.ts'

/** "−5" for -5, "x − 3" for "x + -3", "x" for "1x", "5 元" for "5元", and 0.3 for 0.30000000000000004. */
const tidy = (text: string): string =>
  text
    .replace(/\d+\.\d{9,}/g, (figure) => String(Number(Number(figure).toFixed(8))))
    .replace(/(?<![\p{L}\d)-])-(?=[\d.a-z(])/gu, '−')
    .replace(/\+( ?)−/g, '−$1')
    .replace(/(?<![\d.²³/])1(?=[abxyz](?![a-z]))/g, '')
    .replace(/(?<=\d)(?=\p{Script=Han})|(?<=\p{Script=Han})(?=\d)/gu, ' ')

/** The same in all texts of a question, where numbers become texts too. */
export function inBankWriting<T>(given: T): T {
  if (typeof given === 'string') return tidy(given) as T
  if (typeof given === 'number') return tidy(String(given)) as T
  if (Array.isArray(given)) return given.map(inBankWriting) as T
  if (given && typeof given === 'object')
    return Object.fromEntries(
      Object.entries(given).map(([key, value]) => [key, key === 'points' ? value : inBankWriting(value)]),
    ) as T
  return given
}

export const gcd = (one: number, other: number): number => (other ? gcd(other, one % other) : Math.abs(one))

/** In lowest terms: "5/6", "−1/2", "2". */
export function fraction(top: number, bottom: number): string {
  const shared = gcd(top, bottom) * Math.sign(bottom)
  return bottom === shared ? `${top / shared}` : `${top / shared}/${bottom / shared}`
}

/** As a figure stands behind a sign: "(−3)". */
export const inBrackets = (figure: number): string => (figure < 0 ? `(${figure})` : `${figure}`)

export const lcm = (one: number, other: number): number => (one * other) / gcd(one, other)

/** "3 元 5 角" for 35. */
export const money = (jiao: number): string =>
  [jiao >= 10 && `${Math.floor(jiao / 10)} 元`, jiao % 10 > 0 && `${jiao % 10} 角`].filter(Boolean).join(' ')

/** "三千零五十二" for 3052, and so up to the 亿. */
export function spoken(whole: number): string {
  const digits = String(whole)
  const read = Array.from(digits, (digit, at) => {
    const place = digits.length - 1 - at
    const [unit, group] = [['', '十', '百', '千'][place % 4], place % 4 ? '' : ['', '万', '亿'][place / 4]]
    const isEmptyGroup = group === '万' && !Number(digits.slice(Math.max(0, at - 3), at + 1))
    return (digit === '0' ? '零' : '零一二三四五六七八九'[Number(digit)] + unit) + (isEmptyGroup ? '' : group)
  }).join('')
  return read
    .replace(/零+(?=[万亿]|$)/g, '')
    .replace(/零+/g, '零')
    .replace(/^一十/, '十')
}

/** 0.3 for 0.30000000000000004. */
export const neat = (value: number): number => Number(value.toFixed(6))

/** A further part of a sum: " − 6x", or nothing for 0. */
export const plus = (value: number, letter = ''): string =>
  value ? ` ${value > 0 ? '+' : '−'} ${letter && Math.abs(value) === 1 ? '' : Math.abs(value)}${letter}` : ''

/** As an exponent or a charge: "⁻¹²", "²⁺". */
export const raised = (power: number | string): string =>
  String(power).replace(/./g, (sign) => '⁻⁻⁺⁰¹²³⁴⁵⁶⁷⁸⁹'.charAt('-−+0123456789'.indexOf(sign)))

/** As the base of a logarithm or the count in a formula: "₁₂". */
export const lowered = (whole: number): string =>
  String(whole).replace(/\d/g, (digit) => '₀₁₂₃₄₅₆₇₈₉'.charAt(Number(digit)))

/** Sides of right triangles: both short ones, then the longest. */
export const TRIPLES = [
  [3, 4, 5],
  [5, 12, 13],
  [8, 15, 17],
  [7, 24, 25],
  [20, 21, 29],
  [9, 40, 41],
  [12, 35, 37],
]

/** Each of them both ways round. */
export const TURNED_TRIPLES = TRIPLES.flatMap(([one, other, long]) => [
  [one, other, long],
  [other, one, long],
])

export const sumOf = (numbers: number[]): number => neat(numbers.reduce((sum, number) => sum + number, 0))

/** In how many ways k of n things are taken. */
export const choose = (n: number, k: number): number => (k ? (choose(n - 1, k - 1) * n) / k : 1)

/** Without the noise of decimals. */
export const isSame = (one: number, other: number): boolean => Math.abs(one - other) < 1e-9

/** What a quantity comes to in a unit: `amountOf('1 小时 20 分钟', '分钟')` is 80. */
export const amountOf = (text: string, unit: string): number => {
  const [[amount], [one]] = [text.replaceAll(' ', ''), `1${unit}`].map((quantity) => quantitiesIn(quantity, unit))
  return roundTo(amount / one, 6)
}

/** All figures of a text: `numbersIn('3 元 5 角')` gives 3 and 5. */
export const numbersIn = (text: string): number[] =>
  (text.replace(/[−–]/g, '-').match(/(?<![\d)])-?\d+(?:\.\d+)?|\d+(?:\.\d+)?/g) ?? []).map(Number)

/** Whether a number is one of those that an answer names: `meets(4, 'm ≥ 3')`. */
export function meets(value: number, range: string): boolean {
  const [border = Number.NaN] = numbersIn(range)
  if (range.includes('≥')) return value >= border
  if (range.includes('≤')) return value <= border
  if (range.includes('>')) return value > border
  return range.includes('<') ? value < border : range.includes('≠') && value !== border
}

/**
 * What a term is worth: `worthOf('5/6')`, `worthOf('2x² − 3(x + 1)', { x: 4 })`. Of an equation that is the side behind the
 * last "=". Units make no difference. NaN when there is no figure.
 */
export function worthOf(term: string, letters: Record<string, number> = {}): number {
  const signs = (
    term
      .slice(term.lastIndexOf('=') + 1)
      .replace(/[−–]/g, '-')
      .match(/\d+(?:\.\d+)?|[a-z]|[-+×*÷/()√²³]/g) ?? []
  ).filter((sign) => !/[a-z]/.test(sign) || sign in letters)

  const sum = (): number => {
    let value = product()
    while (signs[0] === '+' || signs[0] === '-') value += signs.shift() === '+' ? product() : -product()
    return value
  }
  const product = (): number => {
    let value = power()
    while (/^[×*÷/(√a-z]/.test(signs[0] ?? '')) {
      const divides = /[÷/]/.test(signs[0])
      if (/[×*÷/]/.test(signs[0])) signs.shift()
      value = divides ? value / power() : value * power()
    }
    return value
  }
  const power = (): number => {
    const base = single()
    const exponent = ' ²³'.indexOf(signs[0] ?? ' ') + 1
    if (exponent > 1) signs.shift()
    return exponent > 1 ? base ** exponent : base
  }
  const single = (): number => {
    const sign = signs.shift() ?? ''
    if (sign === '-') return -power()
    if (sign === '√') return Math.sqrt(single())
    if (sign !== '(') return letters[sign] ?? Number.parseFloat(sign)
    const value = sum()
    signs.shift()
    return value
  }
  return sum()
}
