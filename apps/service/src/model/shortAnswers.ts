// What is filled into a blank: a result, several figures, an expression, or words.
import { isFigures, isSameQuantity, quantitiesIn, unitOf, withFigures } from './quantities.ts'

/** Full-width marks, blanks, signs and a closing full stop make no difference. */
export const plain = (text: string): string =>
  text
    .normalize('NFKC')
    .replace(/[−–—]/g, '-')
    .replace(/[\s。.]+$/, '')
    .replace(/\s+/g, '')
    .toLowerCase()

/** True and false, or null when it takes more than rules to tell. */
export type Finding = boolean | null

/** Whether an answer says what the standard says, however it is written. */
export function matches(stem: string, standard: string, answer: string): Finding {
  const wanted = plain(standard)
  if (wanted === plain(answer)) return true
  if (isFigures(wanted)) return matchesFigures(stem, wanted, answer)
  if (/^(?=.*[a-z])(?=.*[()+\-*=\d])(?!.*[a-z]{3})[a-z\d()+\-*/=^.]+$/.test(wanted)) return matchesTerm(wanted, answer)
  return matchesWords(stem, standard, answer)
}

function matchesFigures(stem: string, wanted: string, answer: string): Finding {
  const given = withFigures(plain(answer))
  const unit = unitOf(wanted, plain(stem))
  const expected = quantitiesIn(wanted, unit)
  if (expected.length > 1) return matchesList(wanted, answer)

  const isResult = (value: number) => isSameQuantity(value, expected[0])
  const result = given.slice(given.lastIndexOf('=') + 1)
  const known = quantitiesIn(plain(stem), unit)
  const isGiven = known.some(isResult)
  if (!quantitiesIn(isGiven ? result : given, unit).some(isResult)) return false
  // Whoever repeats the question or writes down the sum still names one result.
  const isClear = (text: string) => {
    const values = quantitiesIn(text, unit)
    const others = values.filter((value) => !isResult(value))
    return values.length > others.length && others.every((value) => known.includes(value) && !isGiven)
  }
  return [result, given, result.replace(/余\d+.*$/, '')].some(isClear) || null
}

/** Several figures: separators make no difference, and neither does the order of what "或" or "和" joins. */
function matchesList(wanted: string, answer: string): Finding {
  const figuresOf = (text: string) => {
    const figures = text.match(/(?<![a-z\d])-?\d+(?:\.\d+)?/g) ?? []
    return (/[或和、]/.test(wanted) ? figures.sort() : figures).join('').replaceAll('.', '')
  }
  const given = answer.normalize('NFKC').replace(/[−–—]/g, '-').toLowerCase()
  return figuresOf(wanted) === figuresOf(withFigures(given))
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
  const given = sideOf(plain(answer).replace(/[\p{Script=Han}:,·]/gu, ''))
  if (canonical(sideOf(wanted)) === canonical(given)) return true
  return /^[a-z\d()+\-*]*$/.test(given) ? false : null
}

const OPENINGS = /^(?:答案?是?|(?:它的?)?(?:上|下|后)一句是?|(?:我(?:觉得|认为))?应该?(?:是|填)?|填|是)+$/

/** Words may stand in a repeated piece of the question. */
function matchesWords(stem: string, standard: string, answer: string): Finding {
  const wordsOf = (text: string) =>
    ` ${
      text
        .normalize('NFKC')
        .toLowerCase()
        .replaceAll('’', "'")
        .match(/'?[a-z\d]+|\p{Script=Han}/gu)
        ?.join(' ') ?? ''
    } `
  const wanted = wordsOf(standard)
  const given = wordsOf(answer)
  if (given.includes(wanted)) {
    const around = given.split(wanted).map((piece) => piece.trim())
    const isKnown = (piece: string) =>
      !piece || OPENINGS.test(piece.replaceAll(' ', '')) || (piece.length > 1 && wordsOf(stem).includes(` ${piece} `))
    return around.every(isKnown) || null
  }
  // The youngest write in Pinyin what they can't write yet.
  const isSpelled = /^[\p{Script=Han} ]+$/u.test(wanted) && /\p{Script=Latin}/u.test(answer)
  return isSpelled ? null : false
}
