// What is filled into a blank: a result, several figures, an expression, or words.
import { entryOf } from '#domain/lookup.ts'
import { digitsOf, type Finding, matchesFigures, matchesSolutions, matchesTerm, solutionsOf } from './figureAnswers.ts'
import { isFigures, withNumerals } from './quantities.ts'
import { plain } from './wording.ts'

/** How a statement is called true, and how false. */
const VERDICTS = [/^(?:√|✓|对的?|正确的?)$/, /^(?:×|✗|错误?的?|不对的?|不正确)$/]
const verdictOf = (text: string) => VERDICTS.findIndex((verdict) => verdict.test(text))

/** Whether an answer says what the standard says, however it is written. */
export function matches(stem: string, standard: string, answer: string): Finding {
  const written = plain(standard)
  if (written === plain(answer)) return true
  // "六边形" answers "几边形" as "6" does.
  const wanted = plain(stem).includes(written.replace(/^[一二三四五六七八九十百]+/, '几'))
    ? withNumerals(written)
    : written
  if (verdictOf(wanted) >= 0) {
    const given = verdictOf(plain(answer).replace(/[,!]|因为.*/gs, ''))
    return given < 0 ? null : given === verdictOf(wanted)
  }
  if (/[①-⑨]/.test(standard)) return digitsOf(wanted) === digitsOf(plain(answer))
  const solutions = solutionsOf(stem, wanted)
  if (solutions) return matchesSolutions(stem, solutions, answer)
  // "3m" are metres, unless the question calculates with m.
  const [, letter] = /^-?\d+([a-z])$/.exec(wanted) ?? []
  const isTerm = letter && new RegExp(`${letter}[-+]|[-+]\\d*${letter}(?![a-z/])`).test(plain(stem))
  if (isFigures(wanted) && !isTerm) return matchesFigures(stem, wanted, answer)
  if (/^(?=.*[a-zπ])(?=.*[()+\-*=\d])(?!.*[a-z]{3})[a-zπ\d()+\-*/=^.]+$/.test(wanted))
    return matchesTerm(wanted, answer)
  return matchesWords(stem, standard, answer)
}

/** What says no more than that here comes an answer. */
export const FRAME =
  /答案?|结果|它的?|[上下后]一句|我的?|觉得|认为|猜|应该?|就?是|为|填|选|叫做?|名叫|这[种个]|的|写的|[在里中]|吧|呀|对吗|通过|只有|[能要来]|最后|一个|[字词]|把|删|掉|theansweris/g

const BLANK = /_{2,}(?:\s*\([^)]*\))?/

/** As they are joined to the word before. */
const JOINED = { is: "'s", has: "'s", had: "'d", would: "'d", have: "'ve", will: "'ll", are: "'re", am: "'m" }

const wordsOf = (text: string): string =>
  ` ${
    text
      .normalize('NFKC')
      .toLowerCase()
      .replaceAll('’', "'")
      .replace(/[<>]=/g, (sign) => (sign === '>=' ? '≥' : '≤'))
      .match(/(?<![\p{L}\d])[-−]\d+|'?[a-z\d√]+|[<>≤≥]|\p{Script=Han}/gu)
      ?.join(' ') ?? ''
  } `

/** Words may stand in a repeated piece of the question, which is what lies next to its blank if it has one. */
function matchesWords(stem: string, standard: string, answer: string): Finding {
  const wanted = wordsOf(standard)
  const joined = wanted.replace(/^ ([a-z]+)(?= \S)/, (_, verb: string) => ` ${entryOf(JOINED, verb) ?? verb}`)
  const whole = answer.replace(/(?<=.)因为.*/s, '')
  const claim = wordsOf(whole.replace(/[,，。;；]\s*(?:它|这|是|能|可以).*/s, ''))
  const given = claim.includes(wanted) ? claim : wordsOf(whole)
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
    // In words of the question something may be said about the answer, but not denied.
    const isSaid = (words: string) =>
      !words ||
      (after === undefined &&
        /^(?!.*[a-z]{2})[^不没非无别\d]+$/.test(words) &&
        Array.from(words).every((word) => before.includes(word)))
    const isKnown = (piece: string, at: number) =>
      isSaid(piece.replaceAll(' ', '').replace(FRAME, '')) || isRepeated(` ${piece.trim()} `, at)
    return given.split(found).every(isKnown) || null
  }
  // "is widely spoken" may be as right as "is spoken"; "is not spoken" isn't.
  // Each word is taken where it first comes: to try all its places would take hours with a long answer.
  const spaced = wanted.trim().replace(/ (\S+)/g, ' (?:(?!not |never |$1 )[a-z]+ )*$1')
  if (/[a-z] [a-z]/.test(wanted) && new RegExp(` ${spaced} `).test(given)) return null
  // The youngest write in Pinyin what they can't write yet, and there are many ways to write "x = 1 或 x = 2".
  const isSpelled = /^[\p{Script=Han} ]+$/u.test(wanted) && /\p{Script=Latin}/u.test(answer) && !/[=＝]/.test(answer)
  return isSpelled || (/[=<>≤≥√π]/.test(standard) && /[\d\p{Script=Han}]/u.test(answer)) ? null : false
}
