// What a text says in its own words, and which reasons of its question are among them.
import type { CorrectnessKeyPoint } from '#api/attemptsApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import type { Question } from '#seed/questions/written.ts'
import { denialOf, deniesNothing } from './clauses.ts'
import { pointOf, saysTheSame } from './judge.ts'
import { hasWords, pairsOf, plain, plainAnalysisOf } from './wording.ts'

/** What an answer says, where it may be the letter of an option. */
export const wordsOf = ({ type, options }: Question, answer: string): string =>
  (ANSWER_KINDS[type] === 'letters' && options?.['ABCDEFGH'.indexOf(answer)]) || answer
export const resultOf = (question: Question): string => plain(wordsOf(question, question.answer))

/** All that the question's own words say of the way to its answer. */
export const reasonsFor = (question: Question): string[] => [
  ...question.keyPoints.map(({ expectation }) => expectation),
  // "选：…" only repeats the answer.
  ...plainAnalysisOf(question)
    .split('。')
    .filter((step) => !step.startsWith('选：')),
  // "1. k = 10。" finds "k = 10".
  question.sixLayerAnalysis?.approach?.replace(/^\d+\. /gm, '') ?? '',
]

export const solutionOf = (question: Question): string => {
  const { topic, sixLayerAnalysis: layers } = question
  return plain([topic, ...reasonsFor(question), layers?.knowledge, layers?.mechanism].join(';'))
}

/** Words that tell of thinking, but not what was thought: "我读了题，想了想" fits any question. */
const FILLER =
  /因为|所以|然后|应该|认为|感觉|说法|答案?|正确|错误?|认真|仔细|知道|聪明|简单|选项?[a-h]?(?![a-z])|题目?|[我它的了是就都又再先这那会能过用对学教讲说做算想看写读出来上下里心一个遍以前觉得子到吧啊]/g

/** A text without its marks, but with its signs: "3÷5" is a way to 3/5, although both have the same figures. */
const unmarked = (text: string) => text.replace(/[^\p{L}\p{N}+×÷/^-]/gu, '')
export const withoutFiller = (said: string): string => unmarked(said).replace(FILLER, '')

const MARKS = /[,;:。!?]/

const clausesOf = (said: string) => said.split(/(?<=[,;。!?])/)

/**
 * A text without the clauses that stand in the question, its options or a short answer. A click puts clauses of the stem in: they
 * show where somebody looked, not what was thought.
 */
export function ownWordsIn({ type, content, options = [], answer }: Question, given: string): string {
  const texts = [content, ...options, ANSWER_KINDS[type] === 'text' ? '' : answer].map(plain)
  const whole = texts.map(unmarked)
  const clauses = new Set(['', ...texts.flatMap(clausesOf).map(withoutFiller)])
  return clausesOf(plain(given))
    .filter((clause) => !clauses.has(withoutFiller(clause)) && !whole.some((text) => text.includes(unmarked(clause))))
    .join('')
}

/** Fits any claim, whatever its reason. */
const OF_ANY_CLAIM = /条件|符合|定理|说法/g

/** What a text speaks of: its pairs of characters, its names and figures, and "pa=pb". */
const termsIn = (text: string): string[] => {
  const said = plain(text)
  const names = /[a-z]{2,}|[α-ω]|\d+(?:\.\d+)?/g
  const relations = /(?<![a-zα-ω\d.])[a-zα-ω\d.]+[-+×÷/=<>][a-zα-ω\d.]+/g
  return [...pairsOf(said.replace(OF_ANY_CLAIM, ',')), ...(said.match(names) ?? []), ...(said.match(relations) ?? [])]
}

/** Whether a text has something of a reason that doesn't stand in the question already. */
export function touchesReason(asked: string, reason: string, given: string): boolean {
  const known = new Set(termsIn(asked))
  const said = new Set(termsIn(given))
  return termsIn(reason).some((term) => !known.has(term) && said.has(term))
}

/** Whether a text, in its own words, gives this reason and not only what the question says. */
const tells = ({ content }: Question, reason: string, own: string): boolean =>
  saysTheSame(plain(reason), own) && touchesReason(content, reason, own)

/** The key points of a question, or else the steps of its solution, and which of them a text explains. */
export function keyPointsIn(question: Question, text: string): CorrectnessKeyPoint[] {
  const own = ownWordsIn(question, text)
  const steps = plainAnalysisOf(question).split('。').filter(hasWords)
  return question.keyPoints.length
    ? question.keyPoints.map((point) =>
        pointOf(`${point.text}：${point.expectation}`, tells(question, point.expectation, own)),
      )
    : steps.map((step) => pointOf(step, tells(question, step, own)))
}

/** Whether each clause of a text stands in one of the solution, with all its letters in the same order, and no less denied. */
export function standsInSolution(question: Question, text: string): boolean {
  const known = solutionOf(question).split(MARKS)
  return text.split(MARKS).every((clause) => {
    const letters = withoutFiller(clause)
    return known.some((each) => {
      let at = 0
      for (const letter of each) if (letter === letters[at]) at++
      return at === letters.length && deniesNothing(each) === deniesNothing(clause)
    })
  })
}

const OPPOSITES = '向背 多少 大小 高低 长短 快慢 升降 增减 冷热 轻重 强弱 深浅 远近'.split(' ')

/** Whether a text has a sentence of the solution the wrong way round: "向光一侧生长素多". */
export function turnsSolution(question: Question, text: string): boolean {
  const isTurned = (one: string, other: string) =>
    text.includes(one) && standsInSolution(question, text.replace(one, other))
  return (
    withoutFiller(text).length > 5 &&
    !standsInSolution(question, text) &&
    OPPOSITES.some(([one, other]) => isTurned(one, other) || isTurned(other, one))
  )
}

/** Whether a text affirms what the solution always denies, or the other way round: "杯子里没有空气". */
function contradictsSolution(question: Question, text: string): boolean {
  const solution = solutionOf(question)
  const denialsOf = (pair: string, said: string) =>
    Array.from(said.matchAll(new RegExp(pair, 'g')), ({ index }) => Boolean(denialOf(said, index, index + pair.length)))
  return [...new Set(pairsOf(text))].some((pair) => {
    const known = denialsOf(pair, solution)
    return known.length > 0 && !denialsOf(pair, text).some((isDenied) => known.includes(isDenied))
  })
}

/** A few words may have the solution the wrong way round ("蝙蝠有羽毛"), so they have to stand in it. More may differ from it. */
export const agreesWithSolution = (question: Question, text: string): boolean =>
  text.length < 12 ? standsInSolution(question, text) : !contradictsSolution(question, text)

/** "根据定理的内容可以知道" is said of any theorem. */
const MERE_TALK =
  /条件|符合|定理|结论|内容|地方|可以|才能|根据|关系|知道|记得|排除|反正|怎么|另外|其他|剩下|看起来|比较|合理|得到|得出|成立|推出|一步|只有|所以|大家|选项|可知|题意|公式|规定|代进去|计算|算一下|检查|验证|证明|前面已经|结果|满足/g

/** Whether a text has most of its characters from a reason: "大减小是正的" for "(a大 − a小) ≥ 0". */
function isMadeOf(reason: string, text: string): boolean {
  const characters = [...new Set(withoutFiller(text).match(/\p{Script=Han}/gu))]
  return characters.length > 4 && characters.filter((each) => reason.includes(each)).length >= characters.length * 0.6
}

/** Whether a text gives a reason that the question asks for; `own` are its own words, where they are known. */
export function givesReason(question: Question, text: string, own = ownWordsIn(question, text)): boolean {
  if (question.reason) {
    const { content, reason, options = [], keyPoints, topic = '' } = question
    // To copy the hint or an option is no reason, whatever stands around it.
    const copied = [...options, ...keyPoints.map(({ expectation }) => expectation.replace(/？$/, ''))]
    const rest = copied.reduce((left, each) => left.replaceAll(plain(each), ''), plain(text))
    const said = ownWordsIn({ ...question, options: copied }, rest)
      .replaceAll(plain(topic), '')
      .replace(MERE_TALK, ',')
    return touchesReason(content, reason, said) || isMadeOf(reason, said)
  }
  return (
    reasonsFor(question).some((reason) => tells(question, reason, own)) ||
    (question.points ?? []).some(([, ways]) =>
      Array.from(own.matchAll(new RegExp(ways, 'g'))).some(
        ({ index, 0: way }) => !denialOf(own, index, index + way.length),
      ),
    )
  )
}
