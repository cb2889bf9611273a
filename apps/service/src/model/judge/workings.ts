// Sums and equations on the way to a result: which of them are right, and where one went wrong.
import type { Question } from '#seed/questions/written.ts'
import { isFigures, isSameQuantity, quantitiesIn, withFigures, withNumerals } from '#server/quantities.ts'
import { isInForm, totalOf } from './figureAnswers.ts'
import { reasonsFor, resultOf, solutionOf } from './ownWords.ts'
import { plain, plainAnalysisOf } from './wording.ts'

/** "F浮=ρgV排" and "v=√(2gh)", but not "v=3m/s". */
export const FORMULA = /[a-zα-ω][\p{Script=Han}\p{N}]*\s*[=＝]\s*(?:√\(?\d?|\(|1\/2|½)?[a-zα-ω]/iu

const SIGNS = { 根号: '√', 除以: '÷', 乘以: '×', 乘: '×', '*': '×', 加上: '+', 加: '+', 减去: '-', 减: '-', 等于: '=' }

const withSigns = (text: string): string =>
  Object.entries(SIGNS).reduce((said, [word, sign]) => said.replaceAll(word, sign), text)

/** "180减去50" as "180-50", "4个5" as "4×5", and "2的4次方" as "2^4". */
export const inSigns = (text: string): string =>
  withSigns(
    withFigures(text)
      .replaceAll('°', '')
      .replace(/(?<=\d)个(?=\d)/g, '×')
      .replace(/(?<=\d)的([\d平立二三四五六七八九])次?方(?!\p{Script=Han}?[米根])/gu, (_, times: string) =>
        withNumerals(`^${times.replace('平', '二').replace('立', '三')}`),
      ),
  )

const WORD_FORMULA =
  /(?<![\p{Script=Han}\d()])[\p{Script=Han}\d()]*\p{Script=Han}\)?[-+×÷=][-+×÷=\p{Script=Han}\d()]+/gu

/** "体积=长×宽×高" and "长×宽×高", but not "再乘2", "5元=50角" or "加快". */
const formulasIn = (text: string): string[] =>
  (withSigns(plain(text)).match(WORD_FORMULA) ?? [])
    .flatMap((formula) => [formula, formula.slice(formula.lastIndexOf('=') + 1)])
    .map((formula) => formula.replace(/^.*是/, ''))
    .filter((formula) => /[×÷]|^\D+=\D+$/.test(formula) && /\p{Script=Han}.*[-+×÷=].*\p{Script=Han}/u.test(formula))

/** "体积就是长乘宽乘高": whether a text has a formula of the solution, in words and whole. */
export function namesFormula(question: Question, text: string): boolean {
  const known = formulasIn(reasonsFor(question).join(';'))
  return formulasIn(text).some((formula) => known.includes(formula))
}

/** "8x8" is typed for "8×8", unless x is a name. */
export const withTimes = ({ content }: Question, text: string): string =>
  /x/i.test(content) ? text : text.replace(/(?<=\d ?)x(?= ?\d)/gi, '×')

/** The sums of a text in signs, each with what it comes to. */
export const sumsIn = (text: string): { sum: string; total: number }[] =>
  (text.match(/[-+×÷/^√().\d]{3,99}/g) ?? [])
    .filter((signs) => /[\d)][-+×÷/^]-?[(√\d]|^√\d/.test(signs))
    .map((sum) => ({ sum, total: totalOf(sum) }))

const asWritten = (sum: string) => sum.replaceAll('^2', '²').replaceAll('^3', '³')

/** The result, if it is a figure. */
export const figureAskedIn = (question: Question): number | undefined =>
  isFigures(resultOf(question)) ? quantitiesIn(resultOf(question))[0] : undefined

/** The last sum of a text, where it gives the result and the answer has another figure: only the reckoning is missing, or wrong. */
export function rightSumIn(question: Question, text: string, answer: string): string | undefined {
  const result = figureAskedIn(question)
  if (result === undefined || quantitiesIn(withFigures(plain(answer))).includes(result)) return undefined
  const last = sumsIn(inSigns(plain(text))).at(-1)
  return last && isSameQuantity(last.total, result) ? asWritten(last.sum) : undefined
}

/** A right sum that was given for its result: "100-60" where 40 is asked for. */
export const unfinishedSumIn = (question: Question, answer: string): string | undefined =>
  /[=＝]|(?:等于|得[出到]?)[-−\d]/.test(answer) ? undefined : rightSumIn(question, answer, answer)

/** The form that is missing where an answer has the right value: "5/10" and "0.5" for 1/2 in lowest terms, "20/2" for 10. */
export function formMissingIn(question: Question, answer: string): string | undefined {
  const [content, standard, given] = [question.content, question.answer, answer].map(plain)
  const [value = ''] = /^-?\d+(?:[./]\d+)?%?(?=\p{L}{0,4}$)/u.exec(withFigures(given)) ?? []
  const result = figureAskedIn(question) ?? Number.NaN
  if (!isSameQuantity(quantitiesIn(value)[0], result)) return undefined
  if (!isInForm(given, content, standard)) return /最简分数|(?<=[用成])(?:[分小]数|数字)/.exec(content)?.[0]
  if (!value.includes('/')) return undefined
  return standard.includes('%') ? '百分数' : Number.isInteger(result) ? '整数' : undefined
}

const WORKED_SUM =
  /(?<![\w.:∶()°%√π^²³α-ω+×÷/-])(\d[-+×÷/^.\d]{1,60}\d)=(-?\d+(?:\.(\d+)|\/\d+)?)(?![\w.:∶(%‰°√π^²³α-ω+×÷/余万亿-])/g

/**
 * What a sum comes to that was worked out wrongly: "2+4=7", but neither "7÷2=3", where the rest is left out, nor "108÷300=36"
 * for 36%, nor "5×32=45" for 5×3².
 */
function totalMissed([, sum, given, decimals = '']: RegExpMatchArray): number | undefined {
  const value = totalOf(given)
  const isMeant = (meant: string) => {
    const total = totalOf(meant)
    const isRounded = !given.includes('/') && Math.abs(total - value) * 10 ** decimals.length < 1
    return isRounded || isSameQuantity(total, value) || Number.isInteger(Math.log10(total / value))
  }
  const withTypedPowers = sum.replace(/(\d)([2-9])(?!\d)/g, '$1^$2')
  return !/[-+×÷/^]/.test(sum) || isMeant(sum) || isMeant(withTypedPowers) ? undefined : totalOf(sum)
}

/** "3。5" may be one figure or two, and the minus of "5⁻²" takes nothing away. */
const inSums = (text: string) => inSigns(plain(text.replace(/。(?=\s*\d)|⁻/g, '_')))

const firstMiscalculation = (said: string) =>
  Array.from(said.matchAll(WORKED_SUM)).find((sum) => totalMissed(sum) !== undefined)

/** The first sum of a text that was worked out wrongly. */
export function wrongSumIn(text: string): string | undefined {
  const wrong = firstMiscalculation(inSums(text))
  return wrong && asWritten(wrong[0])
}

/** A text as it would have gone on without its miscalculations: "50+60=115，180-115" leads to 180-110. */
export function recalculated(text: string): string {
  const said = inSums(text.slice(0, 999))
  const wrong = firstMiscalculation(said)
  if (!wrong) return said
  const [step, sum, given] = wrong
  const total = `${Number(totalMissed(wrong)!.toFixed(9))}`
  const rest = said
    .slice(wrong.index + step.length)
    .replace(/\d[\d./]*/g, (figure) => (figure === given ? total : figure))
  return `${said.slice(0, wrong.index)}${sum}=${total}${recalculated(rest)}`
}

/** The steps of a text that stand in the solution, too, as they were written; of a longer one the sums in it that weren't given. */
export function rightStepsIn(question: Question, text: string): string[] {
  const steps = [...new Set(inSigns(text).split(/[\p{Script=Han},，;；:：。\n]+/u))]
    // No step is longer.
    .filter((step) => step.length < 99 && /[-−+×÷/√=＝<>≤≥]/.test(step))
  if (!steps.length) return []
  const inOneWriting = (written: string) => inSigns(plain(written)).replace(/(?<=\d)×(?=[a-z])/g, '')
  const [asked, known] = [question.content, solutionOf(question)].map(inOneWriting)
  // "1880÷2" is no step to "1880÷2²".
  const isKnown = (step: string) =>
    new RegExp(`(?<![\\d.])${inOneWriting(step).replace(/[^\w]/g, '\\$&')}(?![\\d.²³^])`).test(known)
  // "288÷12×5" has begun rightly where "288÷12" is known.
  const knownPartOf = (side: string) => (isKnown(side) ? side : side.replace(/[-−+×÷/] ?[\d.]+ *$/, ''))
  return steps
    .map((step) => {
      // "a10=3+9×2=21" where "3+9×2=21" is known.
      const unnamed = step.replace(/^[^=＝]*[=＝](?=.*[=＝])/, '')
      return !isKnown(step) && isKnown(unnamed) ? unnamed : step
    })
    .flatMap((step) =>
      isKnown(step)
        ? step
        : step
            .split(/[=＝<>≤≥]/)
            .map(knownPartOf)
            .filter((side) => !asked.includes(inOneWriting(side))),
    )
    .map((step) => step.trim())
    .filter((step) => /[\p{L}\p{N})] ?[=＝].|[=＝+×÷/√] ?\d|[\p{L}\p{N})] ?[-−] ?[\d(]/u.test(step) && isKnown(step))
}

/** The figures that a solution finds, in its order: its question doesn't have them. */
export function figuresFoundIn(question: Question): number[] {
  const asked = quantitiesIn(withFigures(plain(question.content)))
  return quantitiesIn(plain(plainAnalysisOf(question))).filter((figure) => !asked.includes(figure))
}

/** Whether a sum comes to what the solution finds on its way, or to the result but for its sign or unit: centimetres for kilometres. */
export function isOnTheWay(question: Question, text: string): boolean {
  const result = Math.abs(figureAskedIn(question) ?? Number.NaN)
  const near = [...figuresFoundIn(question).map(Math.abs), ...[1, 1e3, 1e4, 1e5, 1e6].map((scale) => result * scale)]
  return sumsIn(recalculated(text)).some(({ total }) => near.some((figure) => isSameQuantity(Math.abs(total), figure)))
}

const EQUATION = /[-+×÷/().\da-z]{1,40}=[-+×÷/().\da-z]{1,40}/g

/** "x" of "3x=6"; of another equation no single letter: "x2" of a square, "x,y" of two unknowns. */
const unknownOf = (equation = '') => [...new Set(equation.match(/[a-z]\d?/g))].join()

function isMet(equation: string, unknown: string, value: number): boolean {
  const [left, right] = equation
    .replace(/(?<=[\d)])(?=[a-z])/g, '×')
    .replaceAll(unknown, `(${value})`)
    .split('=')
    .map(totalOf)
  return isSameQuantity(left, right)
}

/** The result as the solution of an equation: -5 in "m = −5". */
const solutionIn = ({ answer }: Question): number => Number(/^(?:[a-z]=)?(-?[\d.]+)$/.exec(plain(answer))?.[1])

/** Whether a text has an equation that the result solves, and isn't the mere result: "-8m=40" leads to m = −5. */
export function hasRightEquation(question: Question, text: string): boolean {
  const solution = solutionIn(question)
  return (inSigns(plain(text)).match(EQUATION) ?? []).some((equation) => {
    const unknown = unknownOf(equation)
    const isOpen = unknown.length === 1 && !equation.split('=').includes(unknown)
    return isOpen && isMet(equation, unknown, solution) && !isMet(equation, unknown, solution + 1)
  })
}

/** The first step of an equation that its solution doesn't fulfil, if it isn't a mere result: there it went wrong. */
export function wrongEquationIn(question: Question, text: string): string | undefined {
  const [asked = ''] = inSigns(plain(question.content)).match(EQUATION) ?? []
  const unknown = unknownOf(asked)
  const solution = solutionIn(question)
  if (unknown.length !== 1 || Number.isNaN(solution)) return undefined
  const isFulfilled = (equation: string) => isMet(equation, unknown, solution)
  // Where something else is asked than its solution, nothing can be told.
  if (!isFulfilled(asked)) return undefined
  return inSigns(plain(text))
    .match(EQUATION)
    ?.find((step) => unknownOf(step) === unknown && !step.split('=').includes(unknown) && !isFulfilled(step))
}
