import type { CorrectnessKeyPoint } from '#api/attemptsApi.ts'
import type { Question, Slip } from '#seed/questions/written.ts'
import { isFigures } from '#server/quantities.ts'
import { fillsBlanks, shareFilled } from './blanks.ts'
import { eitherOf, type Finding, GIVES_UP } from './claims.ts'
import { denialOf, deniesNothing } from './clauses.ts'
import { isPieceOf, matches } from './shortAnswers.ts'
import { inLetters, pairsOf, plain } from './wording.ts'

export interface Judgement {
  /** 0 to 1; null when rules can't tell. */
  score: number | null
  source: 'binary' | 'multi_select' | 'slot_ratio' | 'key_points'
  scope: 'objective' | 'objective_partial' | 'subjective'
  keyPoints?: CorrectnessKeyPoint[]
}

/** What is printed behind one answer of many: "5（答案不唯一）". */
const ONE_OF_MANY = /[(（][^()（）]*(?:不唯一|即可)[^()（）]*[)）]$/

/** Choices and pairs count exactly, results by what they say, free text by the points of a full answer. */
export function judgeAnswer(question: Question, answer: string): Judgement {
  const { content, answer: standard, answers = [] } = question
  switch (question.type) {
    case 'choice':
      return judgeChoice(standard, answer)
    case 'match':
      return judgePairs(question.matchPairs ?? [], answer)
    case 'fill': {
      // "A" and "a" are two genes, though otherwise capitals make no difference.
      if (content.includes('基因') && /^(?:([a-z])\1)+$/i.test(standard)) {
        const [wanted, given] = [standard, answer].map((text) => text.normalize('NFKC').replace(/[A-Z]/g, '$&q'))
        return judgeWhole(matches(content, wanted, given))
      }
      const key = standard.replace(ONE_OF_MANY, '')
      const findingOf = (given: string) =>
        eitherOf([key, ...answers].map((accepted) => fillsBlanks(content, accepted, given)))
      // "司法权或审判权", where either counts
      const isEitherRight = answers.length > 0 && answer.split(/或者?/).every(findingOf)
      const finding = isPieceOf(solvedIn(question), standard, answer) || isEitherRight || findingOf(answer)
      if (finding && isSentBack(content, [key, ...answers], answer)) return judgeWhole(null)
      const isOpen = key !== standard || isOtherName([key, ...answers], answer)
      if (finding === false && isOpen && !GIVES_UP.test(answer)) return judgeWhole(null)
      const share = finding === false && shareFilled(content, [key, ...answers], answer)
      if (share) return { score: share, source: 'slot_ratio', scope: 'objective_partial' }
      if (finding === false) return judgeLines(standard, answer)
      // "298万" is nearly 299万, but the mistake that many make.
      const isUsualMistake = /^\D*[\d.]+\D*$/.test(plain(answer)) && usualMistakeOf(question, answer)
      return judgeWhole(finding === null && isUsualMistake ? false : finding)
    }
    case 'essay':
      return isFigures(plain(standard))
        ? judgeWhole(matches(content, standard, answer))
        : judgeFreeText(question, answer)
  }
}

/**
 * Whether an answer gives one of the names in "马铃薯或土豆", or only what is printed behind a word: "变大；不变" is also accepted
 * as "变大增大；不变". It takes a reader to tell whether that is enough.
 */
function isOtherName(accepted: string[], answer: string): boolean {
  const [words, ...ways] = [accepted[0], ...accepted].map((text) => plain(text).split(/[,;]/))
  const given = plain(answer).split(/[,;]/)
  return ways.some(
    (way) =>
      way.length === given.length &&
      way.every((part, at) => {
        const names = [words[at], part.startsWith(words[at]) && part.slice(words[at].length), ...part.split('或')]
        return /^\p{Script=Han}+$/u.test(given[at]) && names.includes(given[at])
      }),
  )
}

/** "1 米等于多少厘米" only copies the question, though 1 m is 100 cm. */
function isSentBack(content: string, accepted: string[], answer: string): boolean {
  const said = plain(answer)
  return said.length > 5 && plain(content).includes(said) && !accepted.some((key) => said.includes(plain(key)))
}

/** What a solution ends with: the result, or the whole sentence that it belongs to. */
const solvedIn = ({ analysis = '' }: Question): string => /.*<b>([^<]+)/s.exec(analysis)?.[1] ?? ''

/** Which of the mistakes that pupils usually make at this question it is, if any. */
export const usualMistakeOf = ({ content, slips = [] }: Question, answer: string): Slip | undefined =>
  slips.find(([given]) => matches(content, given, answer) === true)

const judgeWhole = (finding: Finding): Judgement => ({
  score: finding === null ? null : Number(finding),
  source: 'binary',
  scope: 'objective',
})

/** Of two lines that are to be written down, each counts for itself. */
function judgeLines(standard: string, answer: string): Judgement {
  const lines = /^\p{Script=Han}{4,}(?:[，；]\p{Script=Han}{4,})+$/u.test(standard) ? standard.split(/[，；]/) : []
  const hits = lines.filter((line) => inLetters(answer).includes(line)).length
  // All of them in a wrong order are no answer.
  if (!hits || hits === lines.length) return judgeWhole(false)
  return { score: hits / lines.length, source: 'slot_ratio', scope: 'objective_partial' }
}

const letters = (text: string): string[] => [...new Set(text.normalize('NFKC').toUpperCase().match(/[A-Z]/g))]

function judgeChoice(standard: string, answer: string): Judgement {
  const expected = letters(standard)
  const given = letters(answer)
  const hits = given.filter((letter) => expected.includes(letter)).length
  const wrong = given.length > hits
  if (expected.length < 2) return judgeWhole(hits > 0 && !wrong)
  return { score: wrong ? 0 : hits / expected.length, source: 'multi_select', scope: 'objective_partial' }
}

interface Pair {
  left: string
  right: string
}

/** Items may hold the marks that part them, so every expected pair is looked for as a whole. */
function judgePairs(expected: Pair[], answer: string): Judgement {
  const text = `|${answer}|`
  const hits = expected.filter(({ left, right }) => text.includes(`|${left}→${right}|`)).length
  return { score: hits / expected.length, source: 'slot_ratio', scope: 'objective_partial' }
}

function judgeFreeText({ content, answer: standard, points, slips = [] }: Question, answer: string): Judgement {
  const given = ownWords(content, points ? plain(standard) : '', plain(answer)).replace(/(?:不是|并非)没有?/g, '有')
  const truth = [standard, ...(points ?? []).map(([text]) => text)].join('。')
  const findings = points
    ? points.map(([text, ways]) => ({ text, finding: makesPoint(ways, given, truth) }))
    : coverageOf(standard.split(/[；，。]/), affirmed(given)).map(({ text, hit }) => ({ text, finding: hit || null }))
  const keyPoints = findings.map(({ text, finding }) => pointOf(text, finding === true))
  const hits = keyPoints.filter(({ hit }) => hit).length
  const kind = { source: 'key_points', scope: 'subjective' } as const
  // "他很高兴" gives the mistake "很高兴", "不是很高兴" doesn't.
  const said = plain(answer)
  const isUsualMistake = slips.some(
    ([slip]) => said.endsWith(plain(slip)) && !/[不没]/.test(said.slice(0, -plain(slip).length)),
  )
  // Without one known word it may still be a good answer in words of its own, and "20N" what a calculation ends with.
  const solution = points ? '' : plain(standard).replace(/[()]/g, '')
  const [result, ownResult] = [solution, said].map(resultIn)
  // It may stand in the question too, as the 2 of "|-3|+1-2" does, and without its sign it is another.
  const isEnd = result !== undefined && result === ownResult
  const isResult = isEnd || (/\d/.test(given) && solution.includes(given) && result !== `-${ownResult}`)
  const isOpen =
    (given.length >= 4 || isResult) &&
    !isUsualMistake &&
    !GIVES_UP.test(given) &&
    (isEnd ? hits < keyPoints.length : findings.every(({ finding }) => finding === null))
  if (isOpen) return { score: null, ...kind }
  return { score: hits / keyPoints.length, ...kind, keyPoints }
}

/** The last figure of a solution: -6 in "原式=-8+4-2=-6", but not the power in "5m/s²". */
const resultIn = (solution: string) =>
  /[<>≤≥]?(?:(?<![\d)a-z%])-)?(?<![\d.a-z]|\d\/)\d[\d./]*(?=\D{0,6}$)/.exec(solution)?.[0]

/** An answer without what it copies from the question. A quoted text may be quoted again, as all there is only what the full answer quotes too. */
function ownWords(content: string, fullAnswer: string, given: string): string {
  const isCopied = (text: string, from: string) =>
    inLetters(text).length > 5 && inLetters(from).includes(inLetters(text))
  const isQuoted = given.length > 1 && fullAnswer.includes(given)
  if (inLetters(content).includes(inLetters(given))) return isQuoted ? given : ''
  const clauses = given.split(/(?<=[,;。!?])/)
  const asked = plain(content).replace(/“[^”]*”/g, '|')
  const repeats = clauses.some((clause) => asked.split('|').some((part) => isCopied(clause, part)))
  return repeats ? clauses.filter((clause) => !isCopied(clause, content)).join('') : given
}

/** True when one of the ways to say it isn't denied, false when all are, null without any. One that begins with ^ reads it all. */
function makesPoint(ways: string, given: string, truth: string): Finding {
  const isDenied = ({ index, 0: way }: RegExpExecArray) => {
    // A way to say it may itself begin with a denial: "不能乱来".
    if (/^[没不]/.test(way)) return denialOf(given, index, index + way.length, truth) === 'firm'
    const [inside] = /[没不].?/.exec(way) ?? []
    if (inside) return !ways.includes(inside)
    return denialOf(given, index, index + way.length, truth) !== undefined
  }
  const found = [...given.matchAll(new RegExp(ways, 'g'))]
  return found.length ? ways.startsWith('^') || !found.every(isDenied) : null
}

const affirmed = (given: string) =>
  given
    .split(/[,;。!?]/)
    .filter(deniesNothing)
    .join(';')

export const pointOf = (text: string, hit: boolean): CorrectnessKeyPoint => ({
  text,
  hit,
  reason: hit ? '作答里说到了这一点。' : '作答里还没有说到这一点。',
})

/** Which of some statements a text makes in its own words. */
export const coverageOf = (statements: string[], text: string): CorrectnessKeyPoint[] =>
  statements
    .map((statement) => statement.trim())
    .filter(Boolean)
    .map((statement) => pointOf(statement, saysTheSame(plain(statement), plain(text))))

/** Most words of a clause are enough, and a third of a whole statement; what has hardly any words must stand there itself. */
export function saysTheSame(statement: string, given: string): boolean {
  const covers = (text: string, share: number) => {
    const pairs = pairsOf(text)
    const hits = pairs.filter((pair) => given.includes(pair))
    return new Set(hits).size >= 2 && hits.length >= pairs.length * share
  }
  if (pairsOf(statement).length < 2) return given.includes(statement)
  return covers(statement, 1 / 3) || statement.split(/[,;:。]/).some((clause) => covers(clause, 0.7))
}
