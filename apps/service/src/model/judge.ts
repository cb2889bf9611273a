import type { CorrectnessKeyPoint } from '#api/attemptsApi.ts'
import type { Finding } from './figureAnswers.ts'
import { isFigures, isSameQuantity, quantitiesIn, unitOf, withFigures } from './quantities.ts'
import type { Question, Slip } from './questions.ts'
import { matches } from './shortAnswers.ts'
import { plain } from './wording.ts'

export interface Judgement {
  /** 0 to 1; null when rules can't tell. */
  score: number | null
  source: 'binary' | 'multi_select' | 'slot_ratio' | 'key_points'
  scope: 'objective' | 'objective_partial' | 'subjective'
  keyPoints?: CorrectnessKeyPoint[]
}

/** Choices and pairs count exactly, results by what they say, free text by the points of a full answer. */
export function judgeAnswer(question: Question, answer: string): Judgement {
  const { content, answer: standard, answers = [] } = question
  switch (question.type) {
    case 'choice':
      return judgeChoice(standard, answer)
    case 'match':
      return judgePairs(question.matchPairs ?? [], answer)
    case 'fill': {
      const findings = [standard, ...answers].map((accepted) => matches(content, accepted, answer))
      return judgeWhole(findings.includes(true) || (findings.includes(null) ? null : false))
    }
    case 'essay':
      return isFigures(plain(standard)) ? judgeWhole(concludes(question, answer)) : judgeFreeText(question, answer)
  }
}

/** Which of the mistakes that pupils usually make at this question it is, if any. */
export const usualMistakeOf = ({ content, slips = [] }: Question, answer: string): Slip | undefined =>
  slips.find(([given]) => matches(content, given, answer) === true)

const judgeWhole = (finding: Finding): Judgement => ({
  score: finding === null ? null : Number(finding),
  source: 'binary',
  scope: 'objective',
})

const letters = (text: string): string[] => [...new Set(text.toUpperCase().match(/[A-Z]/g))]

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

/** A solution is written out, and its result stands at the end or before the reasons. */
function concludes({ content, answer: standard }: Question, answer: string): Finding {
  const unit = unitOf(plain(standard), plain(content))
  const [expected] = quantitiesIn(plain(standard), unit)
  const stretches = withFigures(plain(answer))
    .split(/因为|由于|理由/)
    .map((stretch) => quantitiesIn(stretch, unit))
  const isResult = (value: number) => isSameQuantity(value, expected)
  if (!stretches.flat().some(isResult)) return false
  return isResult(stretches.find(({ length }) => length)!.at(-1)!) || null
}

export const GIVES_UP =
  /^我?(?:也|还|真的?)?(?:不知道(?!是?真)|不会(?![^做写算答解说想这题了啊呀\p{P}])|不懂(?!就)|不清楚|没学|忘(?!记[^了怎])|随便)/u

function judgeFreeText({ content, answer: standard, points }: Question, answer: string): Judgement {
  const given = plain(answer)
  const keyPoints = points
    ? points.map(([text, ways]) => pointOf(text, new RegExp(ways).test(given)))
    : coverageOf(standard.split(/[；，。]/), answer)
  const hits = keyPoints.filter(({ hit }) => hit).length
  const kind = { source: 'key_points', scope: 'subjective' } as const
  // Without one known word it may still be a good answer in words of its own.
  const isOwn = given.length >= 8 && !GIVES_UP.test(given) && !inLetters(content).includes(inLetters(given))
  if (!hits && isOwn) return { score: null, ...kind }
  return { score: hits / keyPoints.length, ...kind, keyPoints }
}

const pointOf = (text: string, hit: boolean): CorrectnessKeyPoint => ({
  text,
  hit,
  reason: hit ? '作答里说到了这一点。' : '作答里还没有说到这一点。',
})

/** A text without its marks. */
export const inLetters = (text: string) => plain(text).replace(/[^\p{L}\p{N}]/gu, '')

/** Which of some statements a text makes in its own words. */
export const coverageOf = (statements: string[], text: string): CorrectnessKeyPoint[] =>
  statements
    .map((statement) => statement.trim())
    .filter(Boolean)
    .map((statement) => pointOf(statement, saysTheSame(plain(statement), plain(text))))

const pairsOf = (text: string) =>
  (text.match(/\p{Script=Han}{2,}/gu) ?? []).flatMap((run) =>
    Array.from(run.slice(1), (next, at) => run[at] + next).filter((pair) => !/[的了是就要在一这个有不它]/.test(pair)),
  )

/** Most words of a clause are enough, and a third of a whole statement; what has hardly any words must stand there itself. */
export function saysTheSame(statement: string, given: string): boolean {
  const covers = (text: string, share: number) => {
    const pairs = pairsOf(text)
    const hits = pairs.filter((pair) => given.includes(pair)).length
    return hits >= 2 && hits >= pairs.length * share
  }
  if (pairsOf(statement).length < 2) return given.includes(statement)
  return covers(statement, 1 / 3) || statement.split(/[,;:。]/).some((clause) => covers(clause, 0.7))
}
