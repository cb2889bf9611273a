// What a pupil is told after an answer: where it went wrong, and how to go on.
import type { ErrorAnalysis } from '#api/attemptsApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { escapeHtml } from '#domain/texts.ts'
import { blanksOf } from '#model/judge/blanks.ts'
import { causeBehind, formCauseOf, isInChinese, miscalculationIn, otherVerbIn, surplusIn } from '#model/judge/causes.ts'
import { GIVES_UP, namesSeveral } from '#model/judge/claims.ts'
import { isUnfinishedTerm } from '#model/judge/figureAnswers.ts'
import { type Judgement, saysTheSame, usualMistakeOf } from '#model/judge/judge.ts'
import { inLetters, pairsOf, plain, plainAnalysisOf } from '#model/judge/wording.ts'
import {
  figureAskedIn,
  figuresFoundIn,
  formMissingIn,
  recalculated,
  rightStepsIn,
  rightSumIn,
  unfinishedSumIn,
  wrongEquationIn,
  wrongSumIn,
} from '#model/judge/workings.ts'
import type { Submission } from '#model/practice/attempts.ts'
import type { Question } from '#model/practice/questions.ts'
import { splitEnglishWords } from '#page/english/givenWord.ts'
import { isFigures, isSameQuantity } from '#server/quantities.ts'
import { isWholeLine } from './thoughts.ts'

/** Whether an answer says as much already, with the same figures. */
function isSaidBy({ answer, reasoning = '' }: Submission, hint: string): boolean {
  const [told, said] = [hint, `${answer}。${reasoning}`].map(plain)
  return saysTheSame(told, said) && (told.match(/\d[\d.]*/g) ?? []).every((figure) => said.includes(figure))
}

const unsaidHints = ({ keyPoints }: Question, submission: Submission) =>
  keyPoints.filter(({ expectation }) => !isSaidBy(submission, expectation))

/** What a question lets practise, without its usual mistakes and what only others of its kind are about. */
export function practisedBy(question: Question): string[] | undefined {
  const { content, options = [], topic, keyPoints, sixLayerAnalysis } = question
  const hints = keyPoints.map(({ expectation }) => expectation)
  const matter = plain([content, ...options, topic, ...hints, plainAnalysisOf(question)].join('。'))
  const points = sixLayerAnalysis?.knowledgePoint?.match(/(?<=^- )(?!易错).+/gm) ?? []
  const fitting = points.filter((point) => {
    const said = plain(point)
    // Of a list most has to be about it.
    if (/[,、]/.test(said)) return /[a-z]/.test(said) || saysTheSame(said, matter)
    return pairsOf(said).some((pair) => matter.includes(pair))
  })
  return fitting.length ? fitting : undefined
}

/** The right sum behind a wrong result, in the thoughts or in the answer itself. */
function miscalculatedIn(question: Question, { answer, reasoning = '' }: Submission): string | undefined {
  if (formFaultOf(question, answer)) return undefined
  const sum = rightSumIn(question, reasoning, answer) ?? rightSumIn(question, answer, answer)
  // Nobody has found the sum that was asked.
  return sum && !plain(question.content).includes(sum) ? sum : undefined
}

export function errorOf(question: Question, submission: Submission, judged: Judgement): ErrorAnalysis {
  const { answer, reasoning = '' } = submission
  const unfinished = unfinishedSumIn(question, answer)
  const rightSum = miscalculatedIn(question, submission)
  const usual = rightSum ? undefined : usualMistakeOf(question, answer)
  const wrongSum = usual ? undefined : (wrongSumIn(reasoning) ?? wrongEquationIn(question, reasoning))
  const behind = rightSum || wrongSum ? miscalculationIn(question.subject) : causeBehind(question, answer, judged)
  const cause = unfinished ? undefined : (behind ?? question.cause ?? causeShownBy(question, answer))
  return {
    hasError: true,
    ...(cause && { errorType: cause, primaryErrorType: cause, confidence: usual ? 0.86 : 0.62 }),
    errorTypes: cause ? [cause] : [],
    detail: unfinished
      ? `「${unfinished}」还没有算出结果。`
      : rightSum
        ? `算式列对了,「${rightSum}」的结果却和你的答案不一样,再核对一遍。`
        : wrongSum
          ? `「${wrongSum}」这一步算错了,再算一遍。`
          : (usual?.[2] ?? whereToLook(question, submission, judged)),
  }
}

/** Of a right form that was only written wrongly. */
const FORM_FAULTS: Partial<Record<string, string>> = {
  '拼写/发音错误': '有一个词的拼写不对,一个字母一个字母地检查一遍。',
  规则误用: '这个词的变化不规则,不能照一般的规则写。',
}

/** The only figure of a text: "44%" and "44" have the same, and "44 m²" has no other. */
function figureIn(text: string): string | undefined {
  const withoutPowers = text.replace(/(?<=m)[23]|(?<=[m米])(?:[²³]|\^[23])/gi, '')
  const [figure, ...others] = plain(withoutPowers).match(/-?\d+(?:\.\d+)?/g) ?? []
  return others.length ? undefined : figure
}

/** "110.5" for -110.5; 0 has no sign. */
function isOpposite({ answer: right }: Question, answer: string): boolean {
  const [asked, given] = [right, answer].map(figureIn)
  return isFigures(plain(right)) && Boolean(Number(asked)) && Number(given) === -Number(asked)
}

/** "leave" in "had leave" for "had left" */
function onlyWrongWordIn({ subject, type, answer: right }: Question, answer: string): string | undefined {
  if (subject !== '英语' || ANSWER_KINDS[type] !== 'result') return undefined
  const [asked, given] = [right, answer].map(splitEnglishWords)
  const wrong = given.filter((word, at) => word !== asked[at])
  return given.length > 1 && given.length === asked.length && wrong.length === 1 ? wrong[0] : undefined
}

/** "0.43" for 3/7 */
function isRounded(question: Question, answer: string): boolean {
  const result = figureAskedIn(question) ?? Number.NaN
  const given = figureIn(answer) ?? ''
  const [, decimals = ''] = given.split('.')
  const off = Math.abs(Number(given) - result)
  return off > 0 && off <= 0.5 / 10 ** decimals.length && off < Math.abs(result) / 30
}

/** "6720" for 6.72 kW, but neither "1" for 10 nor a figure that the question gives. */
function isOffByTens(question: Question, answer: string): boolean {
  const result = figureAskedIn(question) ?? Number.NaN
  const given = figureIn(answer) ?? ''
  const tens = Math.log10(Number(given) / result)
  const isOff = tens !== 0 && Math.abs(tens - Math.round(tens)) < 1e-9 && /[1-9]0*\.?0*[1-9]/.test(`${result}`)
  return isOff && !question.content.includes(given)
}

/** "24" where 552 − 528 = 24 is but a step on the way. In "= 180° − 70°" 180 is the result of nothing. */
function isHalfWay(question: Question, answer: string): boolean {
  const given = figureIn(answer)
  const ends = String.raw`(?![\d.]|的|°?[-+×÷/a-z√^]|\((?!\p{Script=Han}))`
  return (
    given !== undefined &&
    figureIn(question.answer) !== undefined &&
    figuresFoundIn(question).includes(Number(given)) &&
    new RegExp(`=${given}${ends}`, 'u').test(plain(plainAnalysisOf(question)))
  )
}

/** "17" for 17%, "9×7=63米" for an area. In "1912；孙中山" a name is no unit. */
function lacksUnit(question: Question, answer: string): boolean {
  if (blanksOf(question.content, question.answer).length > 1) return false
  const figure = isFigures(plain(question.answer)) ? figureIn(question.answer) : undefined
  return figure !== undefined && figure === figureIn(answer.split(/[=＝]/).at(-1)!)
}

/** What a mistake that nobody has foreseen is put down to, where the answer itself shows it. */
function causeShownBy(question: Question, answer: string): string | undefined {
  const named = (words: RegExp) => entryOf(ERROR_CAUSES, question.subject)?.find((cause) => words.test(cause))
  if (GIVES_UP.test(plain(answer))) return named(/空白/)
  if (lacksUnit(question, answer)) return named(/单位/)
  if (isOpposite(question, answer)) return named(/负号/)
  if (isOffByTens(question, answer)) return miscalculationIn(question.subject)
  return isHalfWay(question, answer) ? named(/跳跃/) : undefined
}

const ratioIn = (text: string): number => {
  const [, first, second] = /^(\d+(?:\.\d+)?)[:∶](\d+(?:\.\d+)?)$/.exec(plain(text)) ?? []
  return Number(first) / Number(second)
}

function formFaultOf(question: Question, answer: string): string | undefined {
  if (lacksUnit(question, answer)) return '数是对的,再看看它后面的单位或百分号。'
  if (isSameQuantity(ratioIn(question.answer), ratioIn(answer))) return `「${answer}」大小是对的,还要化到最简。`
  if (isRounded(question, answer)) return `「${answer}」是近似值,这里要写得更准确。`
  if (question.subject === '数学' && isUnfinishedTerm(question.answer, answer))
    return '到这里都对,只是还没有做完,再往下化一步。'
  const verb = otherVerbIn(question, answer)
  if (verb) return `「${answer}」是 ${verb} 变来的,再看看题目要的是哪个词。`
  if (isInChinese(question, answer)) {
    // "12是twelve" tells of 12 and not of 2, "错的词是sings" of nothing. No pattern holds an answer of any length.
    const meaning = new RegExp(String.raw`(?<![\p{L}\d])${plain(answer).slice(0, 99)}是${plain(question.answer)}`, 'u')
    const isMeant = meaning.test(plain(plainAnalysisOf(question)))
    return isMeant ? `「${answer}」是对的,再把它写成英文。` : '这里要写英文单词。'
  }
  const surplus = surplusIn(question, answer)
  if (surplus)
    return surplus.startsWith('mo')
      ? `这里不用「${surplus}」,要变的是后面的词本身。`
      : `这个词已经变好了,后面不用再加「${surplus}」。`
  return characterFaultOf(question, answer) ?? FORM_FAULTS[formCauseOf(question, answer) ?? '']
}

/** Where characters are to be written and most of them are right. */
function characterFaultOf(question: Question, answer: string): string | undefined {
  const [right, given] = [question.answer, answer].map(inLetters)
  const isWriting =
    question.subject === '语文' &&
    ANSWER_KINDS[question.type] === 'result' &&
    /^\p{Script=Han}{2,}$/u.test(right) &&
    // "三楼" can be read in the question.
    !inLetters(question.content).includes(right)
  if (!isWriting && !isWholeLine(question)) return undefined
  const missing = right.length - given.length
  const isInOrder = () => new RegExp(Array.from(given).join('.*')).test(right)
  if (missing > 0 && missing < 3 && given.length > missing && isInOrder())
    return `写出来的都对,只是还少 ${missing} 个字。`
  if (question.answer.split(/[，；]/).some((line) => line === answer.trim())) return `「${answer}」是对的,还少一句。`
  if (missing === 0 && given !== right && Array.from(given).sort().join() === Array.from(right).sort().join())
    return '字都写对了,再想一想它们的先后。'
  const wrong = Array.from(given).filter((character, at) => character !== right[at])
  // What belongs elsewhere in the line isn't a wrong character.
  const isMoved = wrong.some((character) => right.includes(character))
  return missing === 0 && !isMoved && wrong.length < Math.min(3, given.length)
    ? `「${wrong.join('」「')}」不对,想一想这里该是哪个字。`
    : undefined
}

/** For a mistake that nobody has foreseen. */
function whereToLook(question: Question, submission: Submission, judged: Judgement): string {
  const steps = rightStepsIn(question, submission.reasoning ?? '')
  const missed = judged.keyPoints?.find(({ hit }) => !hit)
  if (missed) return `还没有说到「${missed.text}」。`
  const unmatched = question.matchPairs?.find(
    ({ left, right }) => !`|${submission.answer}|`.includes(`|${left}→${right}|`),
  )
  if (unmatched) return `「${unmatched.left}」和「${unmatched.right}」才是一对。`
  const formFault = formFaultOf(question, submission.answer)
  if (formFault) return formFault
  if (isOpposite(question, submission.answer)) return '数的大小是对的,再想一想它是正的还是负的。'
  if (isOffByTens(question, submission.answer)) return '数字都对,只是位数不对:检查末尾的 0、小数点和单位的换算。'
  if (isHalfWay(question, submission.answer)) return `「${submission.answer}」是中间一步的结果,还要接着往下算。`
  const wrongWord = onlyWrongWordIn(question, submission.answer)
  if (wrongWord) return `只有「${wrongWord}」不对,想一想这里该写什么。`
  const lastRight = steps.findLast((step) => /[=＝]/.test(step)) ?? steps.at(-1)
  if (lastRight) return `「${lastRight}」这一步是对的,从它往后再核对一遍。`
  const [clue] = steps.length ? [] : unsaidHints(question, submission)
  if (clue) return `可以从题目里的「${clue.text}」入手:${clue.expectation}`
  return question.analysis ? '和题目解析对照一遍,看看差在哪里。' : '把题目的条件一条一条再看一遍,看从哪一步开始走偏了。'
}

/** "8或5", where one result is asked for and no two, as in "x₁ = 2，x₂ = 3". */
export const isTorn = ({ type, answer: standard }: Question, answer: string): boolean =>
  (ANSWER_KINDS[type] === 'result' || isFigures(plain(standard))) &&
  namesSeveral(answer) &&
  !/[或、]|=.*=/.test(standard)

const SAY_WHY = '说说你是怎么想到的:说得出理由,才算真的会了。'

const paragraph = (text: string) => `<p>${escapeHtml(text)}</p>`

/** No hints any more: what they lead to has been found. */
export const adviceAfterSuccess = (topic: string, isUnclear: boolean): string =>
  paragraph(isUnclear ? SAY_WHY : `「${topic}」这一步你走通了。换一种问法再练一道,看是不是也能答对。`)

/** What went wrong is told beside it, and not said twice. */
export function adviceFor(
  question: Question,
  submission: Submission,
  topic: string,
  isCorrect: boolean | null,
  told = '',
): string {
  const { answer, reasoning = '' } = submission
  const form = isCorrect === null && formMissingIn(question, answer)
  if (form) return paragraph(`「${answer}」大小是对的,还要写成${form}。`)
  if (isCorrect === null && isTorn(question, answer))
    return paragraph('你写了不止一个答案,这里只能留一个:再想一想,留下你认为对的那个。')
  const unfinished = unfinishedSumIn(question, answer)
  if (unfinished) return paragraph(`「${unfinished}」列对了,还要把结果算出来。`)
  const isRightWay = miscalculatedIn(question, { ...submission, reasoning: recalculated(reasoning) })
  if (isRightWay) return paragraph('方法是对的。算完以后,把每一步再算一遍。')
  // Who went the right way until something slipped needs no way in.
  const isOnTheWay =
    isCorrect === false &&
    !usualMistakeOf(question, answer) &&
    (isHalfWay(question, answer) || rightStepsIn(question, reasoning).length > 0)
  const hints = isOnTheWay || formFaultOf(question, answer) ? [] : unsaidHints(question, submission)
  const steps = hints
    .filter(({ expectation }) => !told.includes(expectation))
    .map(({ text, expectation }) => `<li><strong>${escapeHtml(text)}</strong>:${escapeHtml(expectation)}</li>`)
  const nextTime = hints.length ? '先把题目里的关键词圈出来' : '把答案放回题目里核对一遍'
  return [
    paragraph(isCorrect === null ? SAY_WHY : `再练「${topic}」时,${nextTime}。`),
    steps.length ? `<ol>${steps.join('')}</ol>` : '',
    paragraph('最后,用一句话说出这道题的关键。'),
  ].join('')
}
