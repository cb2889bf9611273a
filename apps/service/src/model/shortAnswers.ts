// What is filled into a blank: a result, several figures, an expression, or words.
import { entryOf } from '#domain/lookup.ts'
import { isFigures, isSameQuantity, ofKind, quantitiesIn, unitOf, withFigures, withNumerals } from './quantities.ts'

/** Full-width marks, blanks, signs and a closing full stop make no difference, nor do "½" and "0。5". */
export const plain = (text: string): string =>
  text
    .normalize('NFKC')
    .replace(/[−–—]/g, '-')
    .replace(/[⁄∕\\]/g, '/')
    .replace(/(?<=\d)。(?=\d)/g, '.')
    .replace(/(?<=[a-z])\^/gi, '')
    .replace(/[\s。.]+$/, '')
    .replace(/\s+/g, '')
    .toLowerCase()

/** True and false, or null when it takes more than rules to tell. */
export type Finding = boolean | null

/** How a statement is called true, and how false. */
const VERDICTS = [/^(?:√|✓|对的?|正确的?)$/, /^(?:×|✗|错误?的?|不对的?|不正确)$/]
const verdictOf = (text: string) => VERDICTS.findIndex((verdict) => verdict.test(text))

/** Whether an answer says what the standard says, however it is written. */
export function matches(stem: string, standard: string, answer: string): Finding {
  const wanted = plain(standard)
  if (wanted === plain(answer)) return true
  if (verdictOf(wanted) >= 0) {
    const given = verdictOf(plain(answer).replace(/[,!]|因为.*/gs, ''))
    return given < 0 ? null : given === verdictOf(wanted)
  }
  if (/[①-⑨]/.test(standard)) return matchesList(wanted, answer)
  if (isFigures(wanted)) return matchesFigures(stem, wanted, answer)
  if (/^(?=.*[a-z])(?=.*[()+\-*=\d])(?!.*[a-z]{3})[a-z\d()+\-*/=^.]+$/.test(wanted)) return matchesTerm(wanted, answer)
  return matchesWords(stem, standard, answer)
}

/** What a way that is written out comes to in the end. */
const conclusionOf = (text: string): string => /.*(?:所以|因此|答)(.*)/s.exec(text)?.[1] ?? ''

function matchesFigures(stem: string, wanted: string, answer: string): Finding {
  const unit = unitOf(wanted, plain(stem))
  const expected = quantitiesIn(wanted, unit)
  if (expected.length > 1) return matchesList(wanted, answer)
  const given = plain(answer)
    .replace(/(?<=\d),(?=\d{3}(?!\d))/g, '')
    .replace(/[·*]([a-z]+)-(\d)/g, (_, unit: string, power: string) => `/${unit}${power === '1' ? '' : power}`)
  const known = quantitiesIn(withNumerals(plain(stem)), unit)
  const findingOf = (write: (text: string) => string) => findResult(write(given), expected[0], unit, known)
  const finding = findingOf(withFigures)
  if (!finding) return finding === false ? findingOf(withNumerals) === true : null
  // Whoever asks how many kilograms 5 t are may get "5吨" back.
  const isTurned = isSameQuantity(quantitiesIn(given)[0], quantitiesIn(wanted)[0])
  return isTurned || !plain(stem).includes(given) || null
}

/** Whether an answer to a question with the `known` quantities names one result, and the expected one. */
function findResult(given: string, expected: number, unit: string, known: number[]): Finding {
  const isResult = (value: number) => isSameQuantity(value, expected)
  const result = given.includes('或') ? given : given.slice(given.lastIndexOf('=') + 1)
  const isGiven = known.some(isResult)
  if (!quantitiesIn(isGiven ? result : given, unit).some(isResult)) return false
  // Whoever repeats the question or writes down the sum still names one result.
  const isClear = (text: string) => {
    const values = quantitiesIn(text, unit)
    const others = values.filter((value) => !isResult(value))
    return values.length > others.length && others.every((value) => known.includes(value) && !isGiven)
  }
  const isMeasured = quantitiesIn(ofKind(given, unit), unit).some(isResult)
  return (
    (isMeasured && [result, given, conclusionOf(given), result.replace(/(?:余|还剩|还多)\d+.*$/, '')].some(isClear)) ||
    null
  )
}

/** Several figures: separators make no difference, and neither does the order of what "或" or "和" joins. */
function matchesList(wanted: string, answer: string): Finding {
  const figuresOf = (text: string) => {
    const figures = text.match(/(?<![a-z\d])-?\d+(?:\.\d+)?/g) ?? []
    return (/[或和、]/.test(wanted) ? figures.sort() : figures).join('').replaceAll('.', '')
  }
  const given = answer.normalize('NFKC').replace(/[−–—]/g, '-').toLowerCase()
  return [given, conclusionOf(given)].some((text) => figuresOf(wanted) === figuresOf(withFigures(text)))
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
              .match(/(?<![a-z\d])\d+|[a-z]\d*/g)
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

function matchesTerm(wanted: string, answer: string): Finding {
  const sideOf = (equation: string) =>
    equation
      .replaceAll('^', '')
      .split('=')
      .reduce((one, other) => (other.length >= one.length ? other : one))
  const given = sideOf(plain(answer).replace(/[^a-z\d()+\-*/=^.÷]/g, ''))
  if (canonical(sideOf(wanted)) === canonical(given)) return true
  // "20" may be all of "20 V" that the question asks for.
  const isBare = given !== '' && wanted.replace(/[a-z]+$/, '') === given
  return /^[a-z\d()+\-*]*$/.test(given) && !isBare ? false : null
}

/** What says no more than that here comes an answer. */
const FRAME =
  /^(?:答案?|结果|它的?|[上下后]一句|我的?|觉得|认为|猜|应该?|就?是|为|填|选|叫做?|吧|呀|对吗|theansweris)+$/

const BLANK = /_{2,}(?:\s*\([^)]*\))?/

/** As they are joined to the word before. */
const JOINED = { is: "'s", has: "'s", had: "'d", would: "'d", have: "'ve", will: "'ll", are: "'re", am: "'m" }

const wordsOf = (text: string): string =>
  ` ${
    text
      .normalize('NFKC')
      .toLowerCase()
      .replaceAll('’', "'")
      .match(/'?[a-z\d√]+|[<>≤≥]|\p{Script=Han}/gu)
      ?.join(' ') ?? ''
  } `

/** Words may stand in a repeated piece of the question, which is what lies next to its blank if it has one. */
function matchesWords(stem: string, standard: string, answer: string): Finding {
  const wanted = wordsOf(standard)
  const joined = wanted.replace(/^ ([a-z]+)(?= \S)/, (_, verb: string) => ` ${entryOf(JOINED, verb) ?? verb}`)
  const given = wordsOf(answer.replace(/(?<=.)因为.*/s, ''))
  const found = [wanted, joined].find((words) => given.includes(words))
  if (found) {
    // From a quoted sentence one word is picked, and its others are no mere frame.
    const asked = stem.replace(/“[^”]*”/g, (quote) => (quote.includes(standard) ? '' : quote))
    const [before, after] = asked.split(BLANK).map(wordsOf)
    const isRepeated = (piece: string, at: number) =>
      after === undefined
        ? piece.length > 3 && before.includes(piece) && !piece.endsWith(' 不 是 ')
        : at
          ? after.startsWith(piece)
          : before.endsWith(piece)
    const isKnown = (piece: string, at: number) =>
      !piece.trim() || FRAME.test(piece.replaceAll(' ', '')) || isRepeated(` ${piece.trim()} `, at)
    return given.split(found).every(isKnown) || null
  }
  // The youngest write in Pinyin what they can't write yet, and there are many ways to write "x = 1 或 x = 2".
  const isSpelled = /^[\p{Script=Han} ]+$/u.test(wanted) && /\p{Script=Latin}/u.test(answer)
  return isSpelled || (/[=<>≤≥√π]/.test(standard) && /\d/.test(answer)) ? null : false
}
