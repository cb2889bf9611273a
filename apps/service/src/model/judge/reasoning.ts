// How a pupil came to an answer, in a few words of their own.
import type { CorrectnessKeyPoint, ReasoningLevel } from '#api/attemptsApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { familyOf } from '#seed/causeFamilies.ts'
import type { Question, Slip } from '#seed/questions/written.ts'
import { isFigures, isSameQuantity, quantitiesIn, withFigures } from '#server/quantities.ts'
import { FRAME, GIVES_UP } from './claims.ts'
import { denialOf } from './clauses.ts'
import { totalOf } from './figureAnswers.ts'
import { namesRule, pointsAtClue } from './grammarReasons.ts'
import { pointOf, saysTheSame, usualMistakeOf } from './judge.ts'
import { hasWords, inLetters, pairsOf, plain, plainAnalysisOf } from './wording.ts'

const figuresIn = (text: string) => new Set(withFigures(plain(text)).match(/\d+(?:\.\d+)?/g))

const SIGNS = { 除以: '÷', 乘以: '×', 乘: '×', '*': '×', 加上: '+', 加: '+', 减去: '-', 减: '-', 等于: '=' }
const inSigns = (text: string) =>
  Object.entries(SIGNS).reduce(
    (said, [word, sign]) => said.replaceAll(word, sign),
    withFigures(text).replaceAll('°', ''),
  )

/** The sums of a text, each with what it comes to. */
const sumsIn = (text: string) =>
  (text.match(/[-+×÷/().\d]{3,99}/g) ?? [])
    .filter((signs) => /[\d)][-+×÷/]-?[(\d]/.test(signs))
    .map((sum) => ({ sum, total: totalOf(sum) }))

const resultOf = ({ type, options, answer: standard }: Question) =>
  plain((ANSWER_KINDS[type] === 'letters' && options?.['ABCDEFGH'.indexOf(standard)]) || standard)

/** The last sum of a reason, where it gives the result and the answer has another figure: that was only miscalculated. */
export function rightSumIn(question: Question, reasoning: string, answer: string): string | undefined {
  const [result] = isFigures(resultOf(question)) ? quantitiesIn(resultOf(question)) : []
  if (result === undefined || figuresIn(answer).has(`${Math.abs(result)}`)) return undefined
  const last = sumsIn(inSigns(plain(reasoning))).at(-1)
  return last && isSameQuantity(last.total, result) ? last.sum : undefined
}

/** Whether a text holds the figures of the question, as a way from them does. */
function usesFigures(question: Question, text: string): boolean {
  const [asked, used] = [question.content, text].map(figuresIn)
  const steps = [...asked].filter((figure) => figure !== resultOf(question) && used.has(figure))
  return steps.length > 0 && steps.length >= Math.min(2, asked.size)
}

/** No thoughts, however long. */
const GUESSES = /(?:乱|瞎|随便)(?:猜|蒙|选)[的了]|(?:猜|蒙)的/

/** "F浮=ρgV排" and "v=√(2gh)", but not "v=3m/s". */
export const FORMULA = /[a-zα-ω][\p{Script=Han}\p{N}]*\s*[=＝]\s*(?:√\(?\d?|\(|1\/2|½)?[a-zα-ω]/iu

/** Words that tell of thinking, but not what was thought: "我读了题，想了想" fits any question. */
const FILLER =
  /老师(?:以前|上课|刚才)?(?:就|都)?(?:教|讲|说)|上课|以前|学|脑子|心里|自己|[一几]?[下遍次]子?|认真|仔细|努力|马上|知道|明白|懂|觉得|感觉|认为|应该|可能|肯定|一定|简单|容易|很久|根据|意思|因为|所以|然后|接着|最后|正确|没错|选项?[a-h]?(?![a-z])|题(?:目|干)?(?:里|上|中)?说?|问题|答案?|结果|[做算想看写选]?出来?|[这那][个道样里]?|[我它]们?|一(?=[看想读算])|[就是会对很都再又先后才也能可以的了着过得地呀啊吧呢来读看想写做算审考虑思里在从把有到用完好]/gu
const withoutFiller = (text: string) => inLetters(text).replace(FILLER, '')

/** "不会" gives up, but not "不会游泳" where the question says so. */
function givesUp({ content }: Question, given: string): boolean {
  const [words] = GIVES_UP.exec(given) ?? []
  return words !== undefined && (words === given || !plain(content).includes(given.slice(0, words.length + 2)))
}

/** Words of a reason, and of a way to go about a question, whatever it is about. */
const REASONS =
  /因为|所以|如果|不然|说明|表示|就[会能是要用加]|时候[要就]?[用加]|否定|肯定句|加[a-z]|越|一样|不[能变]|才[会能]|要[用加]|[前后]面|开头|先|再|记得|[背学]过|书上|常识|排除|代[入进]|公式|定[义理]|性质|规律|方程|算[式法]|竖式|[口心估验]算|口诀|画[图了个]|数(?:一数|出来)|一个一个|凑十|平均|加(?:起来|上|法)|减(?:去|掉|法)|[乘除倍]|比较|比一比|对比|试[了一过]|读(?:起来|一读|着)|通顺|顺口|关键|语法|时态|[单复]数|[动名]词|形容词|[主谓]语|搭配|部首|偏旁|读音|拼音|[近反]义|修辞|比喻|条件|单位|图[上里中]|看出|because|means|verb|noun|tense/
/** "∠1=∠2", "AB∥CD" */
const RELATION = /[\p{L}\p{N})²³°]\s*[=＝<>≤≥≈→∥⊥≌∽∈]\s*[-−(√∠△|\p{L}\p{N}]/u

/**
 * Whether a text is about the question: by a pair of signs, or by half of its words, so that "花渴了" of a small child counts. How ice
 * cream tastes is no thought, however long.
 */
function touches(question: Question, given: string, solution: string): boolean {
  const matter = [question.content, ...(question.options ?? []), solution].join(';').toLowerCase()
  const isLong = given.length >= 8
  if (isLong && (REASONS.test(given) || RELATION.test(given) || pairsOf(given).some((pair) => matter.includes(pair))))
    return true
  const wordsOf = (text: string) =>
    text.replace(FRAME, '').match(/(?![的了在一有不他她你会可以都也很说这那])\p{Script=Han}/gu) ?? []
  const words = wordsOf(given)
  const known = words.filter((word) => matter.includes(word))
  const saysMore = given.length > 2 && wordsOf(given.replace(resultOf(question), '')).length > 0
  return saysMore && words.length > 1 && known.length * 2 >= words.length
}

/** All that the question's own words say of the way to its answer. */
const reasonsFor = (question: Question): string[] =>
  [
    ...question.keyPoints.map(({ expectation }) => expectation),
    plainAnalysisOf(question),
    question.sixLayerAnalysis?.approach ?? '',
  ].filter(hasWords)

const clausesOf = (text: string) => plain(text).split(/(?<=[,;。!?])/)

/**
 * A text without the clauses that stand in the question, its options or a short answer. A click puts clauses of the stem in: they
 * show where somebody looked, not what was thought.
 */
export function ownWordsIn({ type, content, options = [], answer }: Question, given: string): string {
  const texts = [content, ...options, ANSWER_KINDS[type] === 'text' ? '' : answer].map((text) => ({
    letters: inLetters(text),
    words: withoutFiller(text),
    clauses: clausesOf(text).map(withoutFiller),
  }))
  const isCopied = (clause: string) => {
    const words = withoutFiller(clause)
    return texts.some(
      (text) =>
        text.letters.includes(inLetters(clause)) ||
        ['', ...text.clauses].includes(words) ||
        (words.length > 3 && text.words.includes(words)),
    )
  }
  return clausesOf(given)
    .filter((clause) => !isCopied(clause))
    .join('')
}

/** Fits any claim, whatever its reason. */
const OF_ANY_CLAIM = /条件|满足|符合|定理|公式|结论|说法|成立|正确|错误?|因为|所以|不[能对会]|没有|可以/g

/** Two terms with the sign between them, as in "18÷12" and "pa=pb". */
const SHORT_FORMULAS = /(?<![a-zα-ω\d.])(?=((?:[a-zα-ω]+|\d+(?:\.\d+)?)[-+×÷/=<>](?:[a-zα-ω]+|\d+(?:\.\d+)?)))/g

/** The pairs of characters, the names, the figures and the short formulas of a text. */
const termsIn = (text: string): string[] => {
  // "一个地方" has no figure.
  const said = plain(text).replace(/一(?=[个下遍次看想算句点])/g, '')
  const pairs = said.replace(OF_ANY_CLAIM, ',').matchAll(/(?=([^\P{Script=Han}的了是就这个它]{2}))/gu)
  const names = said.match(/[a-z]{2,}|[α-ω]/g) ?? []
  const formulas = inSigns(said).matchAll(SHORT_FORMULAS)
  return [...names, ...figuresIn(said), ...[...pairs, ...formulas].map(([, term]) => term)]
}

/** Whether a text has something of a reason that doesn't stand in the question already. */
function touchesReason({ content }: Question, reason: string, given: string): boolean {
  const known = new Set(termsIn(content))
  const said = new Set(termsIn(given))
  return termsIn(reason).some((term) => !known.has(term) && said.has(term))
}

/** Whether a text, in its own words, gives this reason and not only what the question says. */
const tells = (question: Question, reason: string, own: string): boolean =>
  saysTheSame(plain(reason), own) && touchesReason(question, reason, own)

/** The key points of a question, and which of them a text explains. */
export function keyPointsIn(question: Question, text: string): CorrectnessKeyPoint[] {
  const own = ownWordsIn(question, plain(text))
  const points = question.keyPoints.map((point) => [`${point.text}：${point.expectation}`, point.expectation])
  const steps = plainAnalysisOf(question).split('。').filter(hasWords)
  return (points.length ? points : steps.map((step) => [step, step])).map(([shown, reason]) =>
    pointOf(shown, tells(question, reason, own)),
  )
}

/** Whether a text gives a reason that the question asks for; `own` are its own words, where they are known. */
export function givesReason(question: Question, text: string, own = ownWordsIn(question, plain(text))): boolean {
  if (question.reason) {
    // To copy the hint is no reason.
    const options = question.keyPoints.map(({ expectation }) => expectation)
    return touchesReason(question, question.reason, ownWordsIn({ ...question, options }, plain(text)))
  }
  // A solution in signs has no words to be told by.
  const isWhole = (reason: string) => {
    const steps = ownWordsIn(question, plain(reason)).replace(/[,;。]$/, '')
    return steps.length > 2 && own.includes(steps)
  }
  return (
    reasonsFor(question).some((reason) => isWhole(reason) || tells(question, reason, own)) ||
    (question.points ?? []).some(([, ways]) =>
      Array.from(own.matchAll(new RegExp(ways, 'g'))).some(
        ({ index, 0: way }) => !denialOf(own, index, index + way.length),
      ),
    )
  )
}

/** Whoever takes one thing for another has thought wrongly; whoever miscalculates or overlooks a condition needn't have. */
const isMisconception = (slip?: Slip) => slip !== undefined && ['knowledge', 'reasoning'].includes(familyOf(slip[1]))

/**
 * Reasoning is clear when it says why or leads to the result, and partial when it is at least an attempt. What led to a
 * wrong answer is never clear, and behind a misconception only a right step of the sum counts.
 */
export function judgeReasoning(
  question: Question,
  reasoning: string,
  wrongAnswer?: string,
): { level: ReasoningLevel; score: number } {
  const given = plain(reasoning.replace(/^[^\S\n]*\d{1,2}[.、]\s+/gm, ''))
  if (!given) return { level: 'blank', score: 0 }
  const own = ownWordsIn(question, given)
  const isRule = namesRule(question, resultOf(question), given, own)
  const explains = isRule ?? givesReason(question, given, own)
  const isEmpty = GUESSES.test(given) || !withoutFiller(question.reason ? given.replace(OF_ANY_CLAIM, '') : given)
  if (isEmpty || (givesUp(question, given) && !explains)) return { level: 'error', score: 0.3 }
  const { topic, sixLayerAnalysis: layers } = question
  const solution = plain([topic, ...reasonsFor(question), layers?.knowledge, layers?.mechanism].join(';'))
  const isWrong = wrongAnswer !== undefined
  const sums = inSigns(own)
  const result = isFigures(resultOf(question)) ? quantitiesIn(resultOf(question))[0] : Number.NaN
  const isWorkedOut = sumsIn(sums).some(({ total }) => isSameQuantity(total, result))
  const figures = figuresIn(own)
  const leadsToResult = figures.size > 1 && figures.has(`${Math.abs(result)}`)
  const isDerived = leadsToResult && (isWorkedOut || usesFigures(question, given))
  const isLongEnough = isRule || question.reason || given.length >= 10 || /\d[-+×÷]\d/.test(sums)
  if (!isWrong && ((explains && isLongEnough) || isDerived)) return { level: 'clear', score: 0.9 }
  const steps = sums.split(/[\p{Script=Han},;:]+/u).filter((step) => /[-=+×÷/]./.test(step))
  const known = inSigns(solution)
  const calculates = steps.some((step) => {
    const [, rest] = known.split(step)
    return rest !== undefined && !/^\d/.test(rest)
  })
  const isAttempt = isWrong
    ? explains && !isMisconception(usualMistakeOf(question, wrongAnswer))
    : explains ||
      pointsAtClue(question, given) ||
      leadsToResult ||
      FORMULA.test(own) ||
      touches(question, given.length < 8 ? own : given, solution)
  return calculates || isWorkedOut || isAttempt ? { level: 'partial', score: 0.6 } : { level: 'error', score: 0.3 }
}
