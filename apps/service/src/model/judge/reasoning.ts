// How a pupil came to an answer, in a few words of their own.
import type { CorrectnessKeyPoint, ReasoningLevel } from '#api/attemptsApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { familyOf } from '#seed/causeFamilies.ts'
import type { Question, Slip } from '#seed/questions/written.ts'
import { isFigures, isSameQuantity, quantitiesIn, withFigures } from '#server/quantities.ts'
import { countOf } from '#server/sums.ts'
import { formCauseOf } from './causes.ts'
import { FRAME, GIVES_UP } from './claims.ts'
import { denialOf, deniesNothing } from './clauses.ts'
import { totalOf } from './figureAnswers.ts'
import { namesRule, pointsAtClue } from './grammarReasons.ts'
import { pointOf, saysTheSame, usualMistakeOf } from './judge.ts'
import { hasWords, inLetters, pairsOf, plain, plainAnalysisOf } from './wording.ts'

const figuresIn = (text: string) => new Set(withFigures(plain(text)).match(/\d+(?:\.\d+)?/g))

const SIGNS = { 根号: '√', 除以: '÷', 乘以: '×', 乘: '×', '*': '×', 加上: '+', 加: '+', 减去: '-', 减: '-', 等于: '=' }
const inSigns = (text: string) =>
  Object.entries(SIGNS).reduce(
    (said, [word, sign]) => said.replaceAll(word, sign),
    // "4个5"
    withFigures(text)
      .replaceAll('°', '')
      .replace(/(?<=\d)个(?=\d)/g, '×'),
  )

/** "8x8" is typed for "8×8", unless x is a name. */
export const withTimes = ({ content }: Question, text: string): string =>
  /x/i.test(content) ? text : text.replace(/(?<=\d ?)x(?= ?\d)/gi, '×')

/** The sums of a text, each with what it comes to. */
const sumsIn = (text: string) =>
  (text.match(/[-+×÷/^√().\d]{3,99}/g) ?? [])
    .filter((signs) => /[\d)][-+×÷/]-?[(√\d]/.test(signs))
    .map((sum) => ({ sum, total: totalOf(sum) }))

/** What an answer says, where it may be the letter of an option. */
const wordsOf = ({ type, options }: Question, answer: string) =>
  (ANSWER_KINDS[type] === 'letters' && options?.['ABCDEFGH'.indexOf(answer)]) || answer
const resultOf = (question: Question) => plain(wordsOf(question, question.answer))

const withPowers = (sum: string) => sum.replaceAll('^2', '²').replaceAll('^3', '³')

/** The last sum of a text, where it gives the result and the answer has another figure: only the reckoning is missing, or wrong. */
export function rightSumIn(question: Question, text: string, answer: string): string | undefined {
  const [result] = isFigures(resultOf(question)) ? quantitiesIn(resultOf(question)) : []
  if (result === undefined || figuresIn(answer).has(`${Math.abs(result)}`)) return undefined
  const last = sumsIn(inSigns(plain(text))).at(-1)
  const isRight = last && isSameQuantity(last.total, result)
  return isRight ? withPowers(last.sum) : undefined
}

/** A right sum that was given for its result: "100-60" where 40 is asked for. */
export const unfinishedSumIn = (question: Question, answer: string): string | undefined =>
  /[=＝]/.test(answer) ? undefined : rightSumIn(question, answer, answer)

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
  return wrong && withPowers(wrong[0])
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
  const known = inSigns(solutionOf(question)).replaceAll('/', '÷')
  const isKnown = (written: string) => {
    const step = inSigns(plain(written)).replaceAll('/', '÷')
    const at = known.indexOf(step)
    const [before = '', after = ''] = [known[at - 1], known[at + step.length]]
    // "1880÷2" is no step to "1880÷2²".
    return at >= 0 && !/[\d./²³^]/.test(after) && !(/^\d/.test(step) && /[\d.]/.test(before))
  }
  const asked = inSigns(plain(question.content))
  const isGiven = (side: string) => /[a-z]/.test(side) && asked.includes(inSigns(plain(side)))
  return inSigns(text)
    .split(/[\p{Script=Han},，;；:：。\n]+/u)
    .filter((step) => /[-−+×÷/√=＝<>≤≥]/.test(step))
    .flatMap((step) => (isKnown(step) ? step : step.split(/[=＝<>≤≥]/).filter((side) => !isGiven(side))))
    .map((step) => step.trim())
    .filter((step) => /[=＝]|[+×÷/√] ?\d|[\p{L}\p{N})] ?[-−] ?[\d(]/u.test(step) && isKnown(step))
}

const EQUATION = /(?<![-+×÷/^().\da-z=])[-+×÷/().\da-z]{1,40}=[-+×÷/().\da-z]{1,40}(?![-+×÷/^().\da-z=])/g

/** The first step of an equation that its solution doesn't fulfil, if it isn't a mere result: there it went wrong. */
export function wrongEquationIn({ content, answer }: Question, text: string): string | undefined {
  const [solution] = /-?\d+(?:\.\d+)?$/.exec(plain(answer)) ?? []
  const [asked, ...others] = inSigns(plain(content)).match(EQUATION) ?? []
  const [unknown, ...more] = new Set(asked?.match(/[a-z]/g))
  const isSingle = others.length + more.length === 0 && /^(?:[a-z]=)?-?[\d.]+$/.test(plain(answer))
  if (!solution || !asked || !unknown || !isSingle) return undefined
  const worthOf = (side: string) =>
    totalOf(side.replace(/(?<=[\d)])(?=[a-z])/g, '×').replaceAll(unknown, `(${solution})`))
  const isFulfilled = (equation: string) => {
    const [left = '', right = ''] = equation.split('=')
    return isSameQuantity(worthOf(left), worthOf(right))
  }
  const isStep = (equation: string) =>
    !equation.split('=').includes(unknown) && /^[^a-z]*[a-z](?!\d)/.test(equation) && !/[a-z]\d/.test(equation)
  // Where something else is asked than its solution, nothing can be told.
  if (!isStep(asked) || !isFulfilled(asked)) return undefined
  return inSigns(plain(text))
    .match(EQUATION)
    ?.find((equation) => isStep(equation) && !/[a-z]/.test(equation.replaceAll(unknown, '')) && !isFulfilled(equation))
}

/** "65÷8=8余1" gives the result as a quotient or as what is left. */
const dividesTo = (text: string, result: number): boolean =>
  Array.from(text.matchAll(/(?<![\d.])(\d+)÷(\d+)=(\d+)\(?\p{Script=Han}{0,2}?\)?余(\d+)/gu)).some((division) => {
    const [whole, part, quotient, rest] = division.slice(1).map(Number)
    return part * quotient + rest === whole && rest < part && [quotient, rest].includes(result)
  })

const TAKES = /拿[走掉]|[去扔丢用减]掉|吃|[飞跑游开]走|[送借]给|用了|少了/
const ADDS = /[又再]|[飞跑游]来|[加添]上|合起来|一共/
/** "9个苹果拿走5个", told of a bare 9 − 5. */
function tellsStory({ content }: Question, own: string): boolean {
  const [, first, sign, second] = /^(\d+)([-+])(\d+)=[?？]?$/.exec(inSigns(plain(content))) ?? []
  const [, between] =
    new RegExp(`(?<!\\d)${first}(?!\\d)(\\D{1,12})${second}(?!\\d)(?=.{0,6}$)`).exec(withFigures(own)) ?? []
  return sign !== undefined && between !== undefined && (sign === '-' ? TAKES : ADDS).test(between)
}

/** "88、89、90", where the solution counts so, too, and not the question. */
function countsRightly(question: Question, text: string): boolean {
  const { content, options = [] } = question
  const [asked, known, said] = [[content, ...options].join(';'), solutionOf(question), text].map((each) =>
    plain(each).replace(/、/g, ','),
  )
  return (said.match(/(?<!\d)\d+(?:,\d+){2,}/g) ?? []).some((row) => known.includes(row) && !asked.includes(row))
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

/** "mg-mv²/r", "1:9就是9倍" and "1角是0.1", where a figure is asked for. */
const TERM =
  /(?<![a-z])[a-zα-ω]{1,2}\d?[-+×÷/]\(?[a-zα-ω]{1,2}(?![a-z])|[a-zα-ω](?:sin|cos|tan)|\d倍|\d\p{Script=Han}{1,4}(?:是|等于)\d/u

/** Words that tell of thinking, but not what was thought: "我读了题，想了想" fits any question. */
const FILLER =
  /老师(?:以前|上课|刚才)?(?:就|都)?(?:教|讲|说)|上课|以前|学|脑子|心里|自己|[一几]?[下遍次]子?|认真|仔细|努力|马上|知道|明白|懂|觉得|感觉|认为|应该|可能|肯定|一定|简单|容易|很久|根据|意思|因为|所以|然后|接着|最后|正确|没错|选项?[a-h]?(?![a-z])|题(?:目|干)?(?:里|上|中)?说?|问题|答案?|结果|[做算想看写选]?出来?|[这那][个道样里]?|[我它]们?|一(?=[看想读算])|[就是会对很都再又先后才也能可以的了着过得地呀啊吧呢来读看想写做算审考虑思里在从把有到用完好]/gu
const withoutFiller = (text: string) => inLetters(text).replace(FILLER, '')

/** "不会" gives up, but neither "不会游泳" where the question says so nor "不知道停多少车就不知道要多大". */
function givesUp({ content }: Question, given: string): boolean {
  const [words] = GIVES_UP.exec(given) ?? []
  if (words === undefined || words === given) return words === given
  const isReason = /^[^,;。]{2,}(?:就|才|怎么)(?![猜蒙乱瞎随选填写])/.test(given.slice(words.length))
  return !isReason && !plain(content).includes(given.slice(0, words.length + 2))
}

/** Words of a reason, and of a way to go about a question, whatever it is about. */
const REASONS =
  /因为|所以|如果|不然|说明|表示|就[会能是要用加]|时候[要就]?[用加]|否定|肯定句|加[a-z]|越|一样|不[能变]|才[会能]|要[用加]|[前后]面|开头|先|再|记得|[背学]过|书上|常识|排除|代[入进]|公式|定[义理]|性质|规律|方程|算[式法]|竖式|[口心估验]算|口诀|画[图了个]|数(?:一数|出来)|一个一个|凑十|平均|加(?:起来|上|法)|减(?:去|掉|法)|[乘除倍]|比较|比一比|对比|试[了一过]|读(?:起来|一读|着)|通顺|顺口|关键|语法|时态|[单复]数|[动名]词|形容词|[主谓]语|搭配|部首|偏旁|读音|拼音|[近反]义|修辞|比喻|条件|单位|图[上里中]|看出|because|means|verb|noun|tense/
const LEARNT = /[背读念看]过|会背|背[得出下]|默写|书[上里]|课[本文]/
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
  // What was learnt by heart is known from nowhere else.
  if (ANSWER_KINDS[question.type] === 'result' && !isFigures(resultOf(question)) && LEARNT.test(given)) return true
  const charactersOf = (text: string) =>
    text.replace(FRAME, '').match(/(?![的了在一有不他她你会可以都也很说这那])\p{Script=Han}/gu) ?? []
  const words = charactersOf(given)
  const known = words.filter((word) => matter.includes(word))
  const saysMore = given.length > 2 && charactersOf(given.replace(resultOf(question), '')).length > 0
  return saysMore && words.length > 1 && known.length >= words.length * (question.difficulty > 2 ? 0.6 : 0.5)
}

/** "闰年" is all there is to say of 29 days, and "秒表可以看时间" says something of the right answer. */
function namesReason(question: Question, own: string): boolean {
  const { content, options = [] } = question
  const result = resultOf(question)
  const asked = { ...question, content: [content, ...options, result].join('。') }
  // "u>2f"
  if (/[a-zα-ω]\p{Script=Han}?[<>≤≥]\d?[a-zα-ω]/u.test(own)) return true
  if (own.length < 8 && touchesReason(asked, plainAnalysisOf(question), own)) return true
  const more = withoutFiller(own.replace(result, '')).match(/\p{Script=Han}/gu) ?? []
  return result.length > 1 && !isFigures(result) && own.includes(result) && more.length > 1
}

/** All that the question's own words say of the way to its answer. */
const reasonsFor = (question: Question): string[] =>
  [
    ...question.keyPoints.map(({ expectation }) => expectation),
    plainAnalysisOf(question),
    question.sixLayerAnalysis?.approach ?? '',
  ].filter(hasWords)

const solutionOf = (question: Question): string => {
  const { topic, sixLayerAnalysis: layers } = question
  return plain([topic, ...reasonsFor(question), layers?.knowledge, layers?.mechanism].join(';'))
}

const clausesOf = (text: string) => plain(text).split(/(?<=[,;。!?])/)

/**
 * A text without the clauses that stand in the question, its options or a short answer. A click puts clauses of the stem in: they
 * show where somebody looked, not what was thought.
 */
export function ownWordsIn({ type, content, options = [], answer }: Question, given: string): string {
  const texts = [content, ...options, ANSWER_KINDS[type] === 'text' ? '' : answer].map((text) => ({
    letters: inLetters(text),
    signs: inSigns(plain(text)),
    words: withoutFiller(text),
    clauses: clausesOf(text).map(withoutFiller),
  }))
  const isCopied = (clause: string) => {
    const words = withoutFiller(clause)
    // "3÷5" is a way to 3/5, although both have the same figures.
    const [sum] = /^[\d.]+[-+×÷*加减乘除][^,;。!?]{1,20}/.exec(clause) ?? []
    if (sum && /^[\d.]+[-+×÷][\d.]+$/.test(inSigns(sum))) return texts.some((text) => text.signs.includes(inSigns(sum)))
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
  const pairs = said.replace(OF_ANY_CLAIM, ',').matchAll(/(?=([^\P{Script=Han}的了是就这个它都也]{2}))/gu)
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

const DENIED_STEP = /不(?:能|用|要|会|需要?|应该?)?([变加乘除减移])/g
const DENIED_WORD = /不(?:能|用|要|会|需要?|应该?)?[带加用接填]([a-z]+)/g

/** "要变号" and "后面加to", where the mistake is explained by what doesn't change, or isn't added. */
function deniedBy(mistake: Slip | undefined, own: string): boolean {
  const explained = plain(mistake?.[2] ?? '')
  const isTaken = (step: string) => own.includes(`要${step}`) && !own.includes(`不要${step}`)
  return (
    Array.from(explained.matchAll(DENIED_STEP)).some(([, step]) => isTaken(step)) ||
    Array.from(explained.matchAll(DENIED_WORD)).some(([, word]) =>
      new RegExp(`(?<![不别没])[带加用接填]${word}`).test(own),
    )
  )
}

/** Whether a sentence of a text says what thoughts say, "精确到百分位" or "两面对一面". */
function repeats(text: string, own: string): boolean {
  const pairs = pairsOf(own)
  return text
    .split(/[。;]/)
    .some(
      (sentence) =>
        (own.length > 3 && sentence.includes(own)) ||
        (pairs.length > 1 &&
          countOf(pairs, (pair) => sentence.includes(pair)) >= pairs.length * (pairs.length > 3 ? 0.7 : 1)),
    )
}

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

function levelOf(question: Question, given: string, wrongAnswer?: string): ReasoningLevel {
  const own = ownWordsIn(question, given)
  const isRule = namesRule(question, resultOf(question), given, own)
  const explains = isRule ?? givesReason(question, given, own)
  const isEmpty = GUESSES.test(given) || !withoutFiller(question.reason ? given.replace(OF_ANY_CLAIM, '') : given)
  if (isEmpty || (givesUp(question, given) && !explains)) return 'unclear'
  const result = isFigures(resultOf(question)) ? quantitiesIn(resultOf(question))[0] : Number.NaN
  const sums = sumsIn(inSigns(own))
  const isDivided = dividesTo(inSigns(own), result)
  const isWorkedOut = isDivided || sumsIn(recalculated(own)).some(({ total }) => isSameQuantity(total, result))
  const steps = rightStepsIn(question, own)
  const isHalfWay = isWorkedOut || steps.length > 0 || countsRightly(question, given)
  const isAbout = sums.length > 0 || touches(question, given.length < 8 ? own : given, solutionOf(question))
  if (wrongAnswer !== undefined) {
    const wrong = plain(wordsOf(question, wrongAnswer))
    const usual = usualMistakeOf(question, wrongAnswer)
    // "child 不加 s", where somebody wrote "加s".
    if (own && plain(usual?.[2] ?? '').includes(`不${own}`)) return 'error'
    if (wrongEquationIn(question, given) && !steps.length) return 'error'
    // Who has the right word in mind has only spelt it wrongly.
    if (/拼写/.test(usual?.[1] ?? formCauseOf(question, wrongAnswer) ?? '') && given.includes(resultOf(question)))
      return 'partial'
    if (deniedBy(usual, own)) return isMisconception(usual) ? 'error' : 'unclear'
    const isRightRule = isRule && (!given.includes(wrong) || given.includes(resultOf(question)))
    // Who gives the right reason and result has only put down another one.
    const isRight = given.includes(resultOf(question)) || !isMisconception(usual)
    const level =
      isHalfWay || isRightRule || (explains && !isRule && isRight)
        ? 'partial'
        : levelBehind(question, wrongAnswer, own, isAbout)
    // What a solution says isn't wrong, and what a mistake is explained by may be either.
    const isExplained = level !== 'unclear' && repeats(plain(usual?.[2] ?? ''), own)
    return (isExplained && !isHalfWay) || (level === 'error' && repeats(solutionOf(question), own)) ? 'unclear' : level
  }
  const figures = figuresIn(own)
  const isReached =
    figures.has(`${Math.abs(result)}`) || (!Number.isNaN(result) && own.endsWith(`=${resultOf(question)}`))
  const leadsToResult = figures.size > 1 && isReached
  const isDerived = leadsToResult && (isWorkedOut || usesFigures(question, given))
  // Who is asked for a reason has to give it.
  const isSolved = !question.reason && countOf(steps, (step) => /[=＝]/.test(step)) > 1
  const isLongEnough = isRule || question.reason || given.length >= 10 || sums.length > 0
  if ((explains && isLongEnough) || isDerived || isSolved || tellsStory(question, own)) return 'clear'
  const isAttempt =
    explains ||
    isHalfWay ||
    leadsToResult ||
    pointsAtClue(question, given) ||
    FORMULA.test(own) ||
    (!Number.isNaN(result) && TERM.test(withFigures(own))) ||
    isAbout ||
    (isRule !== false && namesReason(question, own))
  return isAttempt ? 'partial' : isRule === false ? 'error' : 'unclear'
}

/** How good thoughts are that led to a wrong answer, without a right step that could be told; unclear where that is in doubt. */
function levelBehind(question: Question, wrongAnswer: string, own: string, isAbout: boolean): ReasoningLevel {
  const { subject, type, content, keyPoints, slips = [] } = question
  const [right, wrong] = [question.answer, wrongAnswer].map((answer) => wordsOf(question, answer))
  const usual = usualMistakeOf(question, wrongAnswer)
  // What belongs to the mistake tells nothing.
  const apart = { ...question, content: [content, wrong, usual?.[2]].join('。') }
  // "赡养父母也是美德，但…" only grants it.
  const solution = plainAnalysisOf(question).replace(/[^，。]*，(?=但|却|不过)/g, '')
  const inWords = own.replace(/\d+/g, '|')
  // What a hint asks isn't said to be so.
  const hints = keyPoints.map(({ expectation }) => expectation.replace(/[^，。：]*？/g, ''))
  const isAmong = (key: string) => touchesReason(apart, key, inWords)
  const hasPoint = [right, ...hints].some(isAmong)
  const knows = hasPoint || isAmong(solution)
  if (!isAbout && !knows) return 'unclear'
  if (!/^(?:[a-z] ?= ?)?[-−(]?\d/.test(right)) {
    // Who writes a character wrongly may know the line by heart, and who mixes up signs the rule.
    const isSlip = /字词|符号|计算/.test((usual ?? slips[0])?.[1] ?? '') && ANSWER_KINDS[type] === 'result'
    const beside = { ...question, content: [content, right, ...hints].join('。') }
    // What explains the mistake may be true, and known to whoever made it; in grammar it is about the form that was taken.
    const mistake = subject === '英语' ? [wrong, usual?.[2]].join('。') : wrong
    const isForMistake = touchesReason(beside, mistake, inWords)
    const isMistaken = isMisconception(usual)
    // Who has named what a hint is about may still have it the wrong way round.
    const isRight = (isMistaken ? isAmong(right) : hasPoint) && !isForMistake && deniesNothing(own)
    if (isSlip || (isRight && subject !== '英语')) return 'partial'
    return isForMistake && isMistaken ? 'error' : 'unclear'
  }
  const family = usual && familyOf(usual[1])
  const [figure] = quantitiesIn(plain(wrong))
  const [signs, needed] = [own, plain(content + plainAnalysisOf(question))].map(
    (text): string[] => inSigns(text).match(/[×÷]|(?<=[\d)])[-+]/g) ?? [],
  )
  const namesRight = [...figuresIn(right)].some((each) => figuresIn(own).has(each))
  const isOtherWay = needed.length > 0 && signs.some((sign) => !needed.includes(sign)) && !namesRight
  // Who reckons rightly what wasn't asked for has misread, or stopped too early.
  if (sumsIn(inSigns(own)).some(({ total }) => isSameQuantity(total, figure))) {
    if (/步骤跳跃|单位/.test(usual?.[1] ?? '') || (family === 'comprehension' && !isOtherWay)) return 'partial'
    // A sum of nothing but the question's figures may only lack one of them.
    const isOfQuestion = [...figuresIn(own)].every((each) => figuresIn(content).has(each) || Number(each) === figure)
    return family === 'execution' || (!usual && (isOfQuestion || !needed.length)) ? 'unclear' : 'error'
  }
  // What is worked out may have gone wrong after a right thought, but not after one that takes the wrong sign.
  if (isOtherWay || ((family === 'knowledge' || family === 'strategy') && own.length >= 8)) return 'error'
  return knows && !isMisconception(usual) ? 'partial' : 'unclear'
}
