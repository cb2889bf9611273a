// How a pupil came to an answer, in a few words of their own.
import type { ReasoningLevel } from '#api/attemptsApi.ts'
import { familyOf } from '#seed/causeFamilies.ts'
import type { Question } from '#seed/questions/written.ts'
import { isFigures, isSameQuantity, quantitiesIn, withFigures } from '#server/quantities.ts'
import { GIVES_UP } from './claims.ts'
import { deniesNothing } from './clauses.ts'
import { namesRule, pointsAtClue } from './grammarReasons.ts'
import { usualMistakeOf } from './judge.ts'
import {
  agreesWithSolution,
  givesReason,
  ownWordsIn,
  resultOf,
  solutionOf,
  standsInSolution,
  touchesReason,
  turnsSolution,
  withoutFiller,
  wordsOf,
} from './ownWords.ts'
import { pairsOf, plain } from './wording.ts'
import {
  FORMULA,
  figureAskedIn,
  figuresFoundIn,
  hasRightEquation,
  inSigns,
  isOnTheWay,
  namesFormula,
  recalculated,
  rightStepsIn,
  sumsIn,
  withTimes,
  wrongEquationIn,
  wrongSumIn,
} from './workings.ts'

const SCORES = { clear: 0.9, partial: 0.6, error: 0.3, unclear: 0, blank: 0 }

/**
 * Reasoning is clear when it says why or leads to the result, and partial when it is at least an attempt. It is wrong only
 * where that can be told; what says nothing of the matter, or nothing that rules know, is unclear. With a wrong answer it is
 * never clear.
 */
export function judgeReasoning(
  question: Question,
  reasoning: string,
  wrongAnswer?: string,
): { level: ReasoningLevel; score: number } {
  const given = plain(withTimes(question, reasoning).replace(/^[^\S\n]*\d{1,2}[.、]\s+/gm, ''))
  const level = given ? levelOf(question, given, wrongAnswer) : 'blank'
  return { level, score: SCORES[level] }
}

const GUESSES = /[乱瞎便][猜蒙选]|[猜蒙]的|^我?猜/

function levelOf(question: Question, given: string, wrongAnswer?: string): ReasoningLevel {
  const own = ownWordsIn(question, given)
  const isRule = namesRule(question, resultOf(question), given, own)
  const explains = isRule ?? givesReason(question, given, own)
  // No thoughts, however long.
  if (!withoutFiller(given) || (!explains && (GUESSES.test(given) || GIVES_UP.test(given)))) return 'unclear'
  // "I用is"; a longer text may speak of another rule, too.
  if (isRule === false && given.length < 8) return 'error'
  const result = figureAskedIn(question)
  const isWorkedOut =
    result !== undefined && sumsIn(recalculated(own)).some(({ total }) => isSameQuantity(total, result))
  const steps = rightStepsIn(question, own)
  const isFormula = namesFormula(question, own)
  const isHalfWay = isWorkedOut || steps.length > 0 || isFormula || hasRightEquation(question, own)
  if (wrongAnswer !== undefined)
    return isHalfWay || isRule || isOnTheWay(question, own)
      ? 'partial'
      : levelBehindMistake(question, wrongAnswer, given, own, explains)

  const figures = quantitiesIn(withFigures(own))
  // "4/9×5/9" doesn't lead to 5/9.
  const isMereSum = /^[-+×÷/().\d]+$/.test(own)
  const leadsToResult =
    figures.length > 1 && result !== undefined && figures.includes(result) && !isMereSum && !wrongSumIn(own)
  // The years of what was to be put in order.
  const isRow = figures.length > 2 && !WAYS.test(own) && `,${figuresFoundIn(question)},`.includes(`,${figures},`)
  // "1×4+4×1+2m=0，m=-4" goes on to the result.
  const isLastStep = steps.length > 0 && result === undefined && given.replace(own, '').includes(resultOf(question))
  // Who is asked for a reason has to give it.
  const isSolved = !question.reason && (steps.length > 1 || isLastStep || isRow || isFormula)
  const isSure = isRule || question.points || question.reason || agreesWithSolution(question, own)
  // "3+5+1，大树也要算", but not "概率是1/4"
  const beside = own.replace(/[-+×÷/=().\d]+/g, '')
  const isSumTold =
    isWorkedOut &&
    /\d[-+×÷]/.test(inSigns(own)) &&
    withoutFiller(beside).length > 1 &&
    standsInSolution(question, beside)
  if ((explains && isSure) || leadsToResult || isSolved || isSumTold) return 'clear'
  if (explains || isHalfWay || pointsAtClue(question, resultOf(question), given)) return 'partial'
  return isAbout(question, given, own) ? 'partial' : 'unclear'
}

/** How good thoughts are that led to a wrong answer, without a right step. What is true, or may be, is never called wrong. */
function levelBehindMistake(
  question: Question,
  wrongAnswer: string,
  given: string,
  own: string,
  explains: boolean,
): ReasoningLevel {
  if (wrongEquationIn(question, own) || turnsSolution(question, own)) return 'error'
  const [, cause = ''] = usualMistakeOf(question, wrongAnswer) ?? []
  // Whoever takes one thing for another has thought wrongly; whoever miscalculates or overlooks a condition needn't have.
  const isMisconception = cause !== '' && ['knowledge', 'reasoning'].includes(familyOf(cause))
  const [right, wrong] = [question.answer, wrongAnswer].map((answer) => wordsOf(question, answer))
  // Who speaks of the right answer has only put down another one.
  const isForRight =
    !isFigures(plain(right)) &&
    touchesReason([question.content, wrong].join('。'), right, given) &&
    deniesNothing(given)
  if (isForRight || (explains && !isMisconception)) return 'partial'
  const [figure] = quantitiesIn(plain(wrong))
  if (!isMisconception || !sumsIn(inSigns(own)).some(({ total }) => isSameQuantity(total, figure))) return 'unclear'
  // The sum leads to the mistake: "8×5=40" for a triangle. Who stops too early has begun rightly.
  return cause.includes('跳跃') ? 'partial' : 'error'
}

/** What is calculated, and ways to go about any question. */
const WAYS = /[+×÷<>≤≥√^]|排除|代[入进]|口诀|画图|公式|定[律理]|方程|比例|反证|一半|分类|搭配|手指/

/**
 * Whether a text is about the question: how ice cream tastes is no thought, however long. "花渴了" of a small child is one, of which
 * half the words are known.
 */
function isAbout(question: Question, given: string, own: string): boolean {
  const solution = solutionOf(question)
  if (WAYS.test(inSigns(own)) || FORMULA.test(own) || touchesReason(question.content, solution, own)) return true
  const matter = [plain(question.content), ...(question.options ?? []).map(plain), solution].join(';')
  const isKnown = (words: string) => matter.includes(words)
  // An English word is no longer than a character.
  if (given.replace(/[a-z]+/g, 'a').length >= 8) return [...pairsOf(given), ...(own.match(/\d+/g) ?? [])].some(isKnown)
  const words = withoutFiller(own).match(/(?![不也很在有他她你])\p{Script=Han}|[a-z]{2,}/gu) ?? []
  return words.length > 1 && /\p{Script=Han}/u.test(own) && words.filter(isKnown).length >= words.length / 2
}
