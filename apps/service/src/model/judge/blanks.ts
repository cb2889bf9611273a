// Several blanks of one question, each of which is judged for itself.
import { withNumerals } from '#server/quantities.ts'
import { eitherOf, type Finding } from './claims.ts'
import { ASKS_FOR_ORDER, matches } from './shortAnswers.ts'
import { inLetters, plain } from './wording.ts'

export const BLANK = /_{2,}|[(（]\s*[)）]/

/** What parts the answers: "①5 ②7", "5；7", "5，7", "5、7", "5 7" and "5 J 7 W". Those of "(1, 2)" and "f(2)" part nothing. */
const MARKS = [
  /[①-⑨]|(?<!(?<![a-z])[a-z])[(（][1-9][)）]|第[一二三四]空[:：]?|(?<![^\s,，;；。])[1-9][.．、](?!\d)/i,
  /[;；\n]/,
  /[,，](?![^([{（［]{0,40}[)\]}）］])/,
  /、/,
  /\s+/,
  /(?<!\d)\s+|\s+(?![a-zΩ°℃%])/i,
]
/** "氢和氧" and "was/were", but "花和尚" is one. */
const JOINTS = [/和|(?<=\p{L}{2})[/。](?=\p{L}{2})/u]

const waysToPart = (text: string, count: number, marks = MARKS): string[][] =>
  marks
    .map((mark) =>
      text
        .split(mark)
        .map((part) => part.trim())
        .filter(Boolean),
    )
    .filter(({ length }) => length === count)

/** What belongs into each blank. Where a stem shows none, "1912；孙中山" has two, but "x=1；x=2" are the solutions of one equation. */
export function blanksOf(content: string, standard: string): string[] {
  const count = content.split(BLANK).length - 1
  if (count > 1) return waysToPart(standard, count)[0] ?? []
  const parts = standard.split(/[;；]/)
  return parts.length > 1 && parts.some((part) => !/\d/.test(part)) ? parts : []
}

/** The stem with a single one of its blanks, since units and words beside the others don't belong to this one. */
function stemWith(content: string, place: number): string {
  let at = 0
  return content.replace(new RegExp(BLANK, 'g'), (blank) => (at++ === place ? blank : ''))
}

/** The stem with the question before one of its blanks only: the others may ask for another unit, as "多少角？____" does. */
const stemAsking = (content: string, place: number): string =>
  content
    .split(BLANK)
    .map((piece, at) => (at === place ? `${piece}____` : piece.replace(/多少|几/g, '')))
    .join('')

/** Whether it takes a reader to tell if "3" will do for "三", or the character was to be written. */
const isNumeralOf = (standard: string, answer: string): boolean =>
  !/\d/.test(standard) && /\d/.test(answer) && withNumerals(plain(standard)) === withNumerals(plain(answer))

/** For each blank whether it is filled rightly; undefined without several of them, or where an answer can't be parted. */
function findingsByBlank(content: string, wanted: string[], answer: string): Finding[] | undefined {
  if (wanted.length < 2) return undefined
  const [firm, joined] = [MARKS, JOINTS].map((marks) =>
    waysToPart(answer, wanted.length, marks).map((given) =>
      given.map((part, place) => {
        const stems = [stemWith(content, place), stemAsking(content, place)]
        const finding = eitherOf(stems.map((stem) => matches(stem, wanted[place], part)))
        return finding === false && !/读作|汉字/.test(content) && isNumeralOf(wanted[place], part) ? null : finding
      }),
    ),
  )
  // "-6 二、四" is also parted by the mark within its second.
  return [...firm, ...joined].find((findings) => findings.every(Boolean)) ?? firm[0]
}

/** Whether an answer fills all blanks of a question rightly, be it one or several. */
export function fillsBlanks(content: string, standard: string, answer: string): Finding {
  const wanted = blanksOf(content, standard)
  if (wanted.length < 2) return matches(content, standard, answer)
  const findings = findingsByBlank(content, wanted, answer)
  if (findings && !findings.includes(false)) return findings.includes(null) ? null : true
  if (isReordered(content, wanted, answer)) return null
  if (findings) return false
  const finding = matches(content, standard, answer)
  // "温度不变内能增大" has all words of "不变；增大", and "1912袁世凯" only the figures of "1912；孙中山".
  const words = wanted.filter((part) => /^\D*\p{Script=Han}\D*$/u.test(part))
  if (finding === false) return words.length > 0 && namesInTurn(answer, wanted) ? null : false
  return namesInTurn(answer, words) ? finding : null
}

function namesInTurn(answer: string, parts: string[]): boolean {
  let rest = inLetters(answer)
  return parts.every((part) => {
    const [, ...after] = rest.split(inLetters(part))
    rest = after.join(inLetters(part))
    return after.length > 0
  })
}

/** How many of several blanks are filled rightly, as a share, whichever of the accepted keys tells more. */
export const shareFilled = (content: string, accepted: string[], answer: string): number =>
  Math.max(
    ...accepted.map((standard) => {
      const findings = findingsByBlank(content, blanksOf(content, standard), answer) ?? []
      return findings.filter(Boolean).length / (findings.length || 1)
    }),
  )

/** "氧、氢" for "氢、氧": of blanks in a list, or of factors in brackets, it takes a reader to tell whether their order was asked for. */
function isReordered(content: string, wanted: string[], answer: string): boolean {
  const between = content.split(BLANK).slice(1, -1)
  const [given = []] = waysToPart(answer, wanted.length, [...MARKS, ...JOINTS])
  return (
    // Between those of "( )( )" stands nothing.
    between.every((text) => !text || /^\s*(?:[、和与及或]|[)）]\s*[(（])\s*$/.test(text)) &&
    !content.includes('分别') &&
    !ASKS_FOR_ORDER.test(content) &&
    wanted.every((part) => given.some((one) => matches(content, part, one)))
  )
}
