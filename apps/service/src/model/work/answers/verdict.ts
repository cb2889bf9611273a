import { randomUUID } from 'node:crypto'
import type {
  AttemptResult,
  CapabilityDelta,
  CorrectnessKeyPoint,
  ErrorAnalysis,
  ReviewEval,
  SoloLevel,
} from '#api/attemptsApi.ts'
import { clamp } from '#domain/numbers.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { causeBehind, formCauseOf, isInChinese, miscalculationIn } from '#model/judge/causes.ts'
import { saidIn } from '#model/judge/claims.ts'
import { type Judgement, judgeAnswer, saysTheSame, usualMistakeOf } from '#model/judge/judge.ts'
import {
  FORMULA,
  givesReason,
  judgeReasoning,
  recalculated,
  rightStepsIn,
  rightSumIn,
  unfinishedSumIn,
  withTimes,
  wrongEquationIn,
  wrongSumIn,
} from '#model/judge/reasoning.ts'
import { inLetters, pairsOf, plain, plainAnalysisOf } from '#model/judge/wording.ts'
import type { Submission, Topic } from '#model/practice/attempts.ts'
import { deltaOf, dimensionsShownBy } from '#model/practice/dimensions.ts'
import type { Question } from '#model/practice/questions.ts'
import { isFigures } from '#server/quantities.ts'
import { countOf, rounded } from '#server/sums.ts'

interface Circumstances extends Topic {
  question: Question
  submission: Submission
  distractionCount: number
  /** Of the topic, before this answer. */
  mastery: number
  /** A follow-up has shown that the pupil masters what the answer left open. */
  isConfirmed?: boolean
  /** A small child, who can't be asked for words yet. Whoever guesses loses more than a lucky choice brings. */
  writesLittle?: boolean
  /** How often the day's practice without a distraction has become three minutes longer with it. */
  undistracted?: number
  /** A figure was drawn for it on demand. */
  sawFigure?: boolean
  /** Of 1. Right answers without reasons don't count, and beside many of them a mistake mustn't count in full. */
  mistakeWeight?: number
}

const SOLO_ORDER: SoloLevel[] = ['P', 'U', 'M', 'R', 'E']
const SOLO_NOTES = {
  P: '写下的话还没有说到题目的要点。',
  U: '你说到了一点,再说说它怎样通向结论。',
  M: '你说到了几点,再说说它们怎样通向结论。',
  R: '关键条件找到了,也说清了它怎样通向结论。',
}

const CHECKED = { dimension: '元认知', delta: 0.4, basis: '交卷前自己验算了一遍。' }
const FIGURE_BONUS = { dimension: '空间想象', delta: 0.3, basis: '没有看图,也在头脑里想清楚了图形。' }

const focusShownFor = (minutes: number) => {
  return { dimension: '专注力', delta: rounded(minutes / 10), basis: `专心练满 ${minutes} 分钟,没有走神。` }
}

/** A whole verdict but for its rewards, so that each part of the feedback page has something believable to show. */
export function verdictOf(circumstances: Circumstances): AttemptResult {
  const { question, mastery, reqId, topic, isConfirmed, sawFigure } = circumstances
  const { reasoning = '' } = circumstances.submission
  const submission = { ...circumstances.submission, reasoning: withTimes(question, reasoning) }
  const { mistakeWeight = 1, undistracted } = circumstances
  const judged = judgeAnswer(question, submission.answer)
  const score = judged.score ?? (isConfirmed ? 1 : null)
  const isCorrect = score === null ? null : score === 1
  const thinking = thinkingIn(question, submission, isCorrect)
  const isPartlySaid = judged.source === 'key_points' && score !== null && score > 0 && score < 1
  const needsNoReason = circumstances.writesLittle || isWholeLine(question) || isRecalledWord(question)
  const isUnclear = isCorrect === true && thinking.score < 0.5 && !needsNoReason
  const isOpen = !isConfirmed && (isCorrect === null || isPartlySaid || isUnclear)
  const isMerePractice = submission.mode === 'practice' || question.isRepeat
  const evidenceStatus = isMerePractice ? 'skipped' : isOpen ? 'pending' : 'applied'
  const counts = evidenceStatus === 'applied'

  const reviewEval = reviewOf(submission)
  const share = score ?? 0
  // Who explained it in the follow-up has expressed it, though not in writing beforehand. An empty box is no worse than "哈哈哈".
  const explained = Math.max(thinking.score, isConfirmed ? 0.6 : 0.3)
  const weight =
    isCorrect || isConfirmed
      ? (0.6 + thinking.score * 0.4) * reviewEval.hPositive * share
      : (share - 1) * reviewEval.hNegative * mistakeWeight
  const evidenceScore = counts ? rounded(weight, 2) : 0
  const newMasteryScore = masteryAfter(mastery, evidenceScore)
  const masteryDelta = rounded(newMasteryScore - mastery)
  const isPerfect = isCorrect === true && thinking.level === 'clear'
  // Who needs no figure where one is needed has seen it in the mind.
  const figureBonusApplied =
    counts && isPerfect && question.figure_requirement === 'required' && !sawFigure && !submission.helpViewed?.figure
  const check = checkOf(question, submission.verification, isCorrect)

  return {
    attemptId: randomUUID(),
    eventId: randomUUID(),
    isCorrect,
    isPerfect,
    correctnessScore: score ?? undefined,
    correctnessScoreSource: judged.source,
    correctnessKeyPoints: judged.keyPoints,
    scoringScope: judged.scope,
    // Who explained it afterwards has a thought of it.
    ...(isConfirmed && thinking.score < 0.5
      ? { reasoningLevel: 'partial', reasoningScore: explained }
      : { reasoningLevel: thinking.level, reasoningScore: thinking.score }),
    solo: structureOf(question, thinking, judged),
    verificationEval: check,
    evidenceStatus,
    evidenceScore,
    masteryDelta,
    newMasteryScore,
    requirementMastery: counts
      ? [
          {
            reqId,
            shortName: topic,
            oldScore: mastery,
            newScore: newMasteryScore,
            delta: masteryDelta,
            gaps: newMasteryScore === 100 ? [] : isCorrect ? undefined : practisedBy(question),
          },
        ]
      : [],
    capabilityDeltas: [
      // Who can hardly write yet shows nothing by an empty box, and no more by "不会".
      ...(counts ? capabilityChanges(circumstances, share, needsNoReason && explained < 0.5 ? null : explained) : []),
      ...(counts && check && check.level !== 'error' ? [CHECKED] : []),
      ...(figureBonusApplied ? [FIGURE_BONUS] : []),
      // Whoever stays at the work shows it with any answer, whether or not its result counts.
      ...(isMerePractice || !undistracted ? [] : [focusShownFor(3 * undistracted)]),
    ],
    ...(figureBonusApplied && { figureBonusApplied }),
    reviewEval,
    ...(isCorrect === false && { errorAnalysis: errorOf(question, submission, judged) }),
    recommendation: isCorrect
      ? adviceAfterSuccess(question.topic ?? topic, isUnclear)
      : adviceFor(question, submission, question.topic ?? topic, isCorrect),
    assessed: true,
  }
}

/** A line of a poem can't be guessed, and whoever knows it by heart has no reason to give. */
const isWholeLine = ({ type, content, answer }: Question) =>
  ANSWER_KINDS[type] === 'result' && /^\p{Script=Han}{4,}$/u.test(inLetters(answer)) && !content.includes(answer)

/** An English word that was asked by its meaning and written by hand: no guess, and nothing to give reasons for. */
const isRecalledWord = ({ subject, type, content, answer }: Question) =>
  subject === '英语' &&
  ANSWER_KINDS[type] === 'result' &&
  /^[a-z]{3,}(?:-[a-z]+)?$/i.test(answer) &&
  /[(（][^()（）]*[\p{Script=Han}\d][^()（）]*[)）]/u.test(content) &&
  !/[(（][a-z' ]+[)）]/i.test(content) &&
  !content.toLowerCase().includes(answer.toLowerCase())

/** What an answer tells of the way to it, apart from its mere result. */
function thoughtsIn({ type, answer: standard }: Question, answer: string): string {
  const kind = ANSWER_KINDS[type]
  if (kind !== 'text' && kind !== 'result') return ''
  const isWorkedOut = kind === 'result' || isFigures(plain(standard))
  if (!isWorkedOut) return answer
  const { claim, conclusion, reasons } = saidIn(answer)
  const steps = [claim, conclusion].join('，').split(/[,，。;；\n]/)
  const isThought = (step: string) =>
    /(?:^|[=＝])[^\d=＝]*\d[^-−+×÷*/=＝]*[-−+×÷*/][^=＝]*[=＝]/.test(step) ||
    FORMULA.test(step) ||
    (kind === 'text' && !/\d/.test(step))
  return [...steps.filter(isThought), reasons].filter(Boolean).join('，')
}

const leadsOn = (question: Question, text: string) =>
  givesReason(question, text) || rightStepsIn(question, text).length > 0 || rightSumIn(question, text, '') !== undefined

/** Thoughts count wherever they stand, in the box for them or in an answer that can be judged. */
function thinkingIn(question: Question, { reasoning = '', answer }: Submission, isCorrect: boolean | null) {
  const wrongAnswer = isCorrect === false ? answer : undefined
  const [thinking, inAnswer] = [reasoning, isCorrect === null ? '' : thoughtsIn(question, answer)].map((text) => ({
    ...judgeReasoning(question, text, wrongAnswer),
    said: plain(text),
  }))
  // Beside what can't be judged a thought has to say why: that it is about the question makes it no right one.
  if (isCorrect === null && thinking.level === 'partial' && !leadsOn(question, reasoning))
    return { ...thinking, level: 'unclear' as const, score: 0 }
  return inAnswer.score > Math.max(thinking.score, 0.5) ? inAnswer : thinking
}

/** Two thoughts, or one and what follows from it. */
const CONNECTED = /[,;。!?].|因为|所以|因此|说明|就|才|使|=/

/** How far thoughts reach, where rules can tell. */
function reachOf(
  { keyPoints }: Question,
  { level, said }: ReturnType<typeof thinkingIn>,
  points: CorrectnessKeyPoint[] = [],
): keyof typeof SOLO_NOTES | undefined {
  if (level === 'clear') return CONNECTED.test(said) ? 'R' : undefined
  if (level === 'partial') {
    const clues = keyPoints.map(({ text }) => plain(text)).filter((clue) => said.includes(clue))
    // "因为有yesterday" has hardly more than its clue.
    const isBare = said.length < clues.join('').length + 5
    const hits = countOf(points, ({ hit }) => hit)
    const named = hits < points.length ? hits : isBare ? clues.length : 0
    return named > 1 ? 'M' : named ? 'U' : undefined
  }
  // A mere sum may have the point in it.
  const words = pairsOf(said)
  const hints = keyPoints.map(({ text, expectation }) => text + expectation).join(';')
  return level === 'error' && words.length && !words.some((pair) => hints.includes(pair)) ? 'P' : undefined
}

function structureOf(
  question: Question,
  thinking: ReturnType<typeof thinkingIn>,
  { keyPoints }: Judgement,
): AttemptResult['solo'] {
  const level = reachOf(question, thinking, keyPoints)
  if (!level) return undefined
  // An easy question is about a single point.
  const target = question.difficulty > 2 ? 'R' : 'U'
  return { level, gap: SOLO_ORDER.indexOf(level) - SOLO_ORDER.indexOf(target), target, note: SOLO_NOTES[level] }
}

/** "检查过了", "又数了一遍", "代进去对的" */
const SAYS_CHECKED = /检查|验算|核对|代[入进回]|[再又重][新一]?[看算数读想做]|[遍次]|没错|没问题|对的|正确|一样/

/**
 * Nothing is said of "啊啊啊". A check that has left a mistake standing was none; of a right answer only who doesn't show how it was
 * checked is told how to. Where the solution holds no sum, nothing can be calculated again.
 */
function checkOf(question: Question, check = '', isCorrect: boolean | null): AttemptResult['verificationEval'] {
  const { level, score } = judgeReasoning(question, check)
  const isShown = level === 'clear' || level === 'partial'
  if (!isShown && !SAYS_CHECKED.test(check)) return undefined
  const how = /[+−×÷=]/.test(plainAnalysisOf(question))
    ? '把答案代回题目,看每一个条件是否都成立。'
    : '换一个办法再想一遍,看答案是不是还一样。'
  if (isCorrect === false) return { level: 'error', score: 0.3, note: '答案里的错误还没有检查出来。', how }
  return isShown
    ? { level, score, note: '你回头验证了答案。' }
    : { level: 'partial', score: 0.6, note: '你回头看了一遍答案。', how }
}

/** Evidence moves a mastery by its weight: the more, the further there is to go. */
function masteryAfter(mastery: number, evidence: number): number {
  const reach = evidence > 0 ? 1 + (100 - mastery) * 0.07 : 1 + mastery * 0.06
  return clamp(rounded(mastery + evidence * reach), 0, 100)
}

function reviewOf({ reviewAttempts = [] }: Submission): ReviewEval {
  if (!reviewAttempts.length) return { reviewLevel: 'not_reviewed', sReview: 0, hPositive: 0.7, hNegative: 1.3 }
  const sReview = Math.max(...reviewAttempts.map(({ judge }) => judge?.coverageScore ?? 0))
  return {
    reviewLevel: sReview >= 0.8 ? 'excellent' : sReview >= 0.4 ? 'partial' : 'weak',
    sReview,
    hPositive: rounded(0.8 + sReview * 0.4),
    hNegative: rounded(1.2 - sReview * 0.4),
  }
}

function thoughtsNote(score: number): string {
  if (score > 0.6) return '写出了从条件到结论的想法。'
  return score > 0.5 ? '写出了和题目有关的想法。' : '还没有写出能说明正确答案的想法。'
}

function capabilityChanges(
  { question, submission, distractionCount, mistakeWeight = 1 }: Circumstances,
  answer: number,
  reasoning: number | null,
): CapabilityDelta[] {
  const [ofAnswer, ofReasoning] = dimensionsShownBy(question)
  const difficultyBand = Math.ceil(question.difficulty / 2)
  const difficultyFactor = rounded(0.8 + difficultyBand / 10)
  const weighed = (dimension: string, score: number, basis: string) => {
    const change = deltaOf(score, difficultyFactor)
    const delta = change < 0 ? rounded(change * mistakeWeight, 2) : change
    return { dimension, delta, basis, difficultyBand, difficultyFactor }
  }
  const changes: (CapabilityDelta | false)[] = [
    weighed(ofAnswer, answer, answer === 1 ? '结论正确。' : '结论有偏差。'),
    reasoning !== null && weighed(ofReasoning, reasoning, thoughtsNote(reasoning)),
    Boolean(submission.reviewAttempts?.length) && { dimension: '执行功能', delta: 0.2, basis: '先审题,再动笔。' },
    distractionCount > 0 && { dimension: '专注力', delta: -0.8, basis: '做题中途离开过。' },
  ]
  return changes.filter((change) => change !== false)
}

/** The hints that an answer hasn't said already, with the same figures. */
function unsaidHints({ keyPoints }: Question, { answer, reasoning = '' }: Submission) {
  const said = plain(`${answer}。${reasoning}`)
  const isSaid = (hint: string) =>
    saysTheSame(hint, said) && (hint.match(/\d[\d.]*/g) ?? []).every((figure) => said.includes(figure))
  return keyPoints.filter(({ expectation }) => !isSaid(plain(expectation)))
}

/** What a question lets practise, without its usual mistakes and what only others of its kind are about. */
function practisedBy(question: Question): string[] | undefined {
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

function errorOf(question: Question, submission: Submission, judged: Judgement): ErrorAnalysis {
  const { answer, reasoning = '' } = submission
  const unfinished = unfinishedSumIn(question, answer)
  const rightSum = miscalculatedIn(question, submission)
  const usual = rightSum ? undefined : usualMistakeOf(question, answer)
  const wrongSum = usual ? undefined : (wrongSumIn(reasoning) ?? wrongEquationIn(question, reasoning))
  const behind = rightSum || wrongSum ? miscalculationIn(question.subject) : causeBehind(question, answer, judged)
  const cause = unfinished ? undefined : behind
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

/** The only figure of a text: "44%" and "44" have the same. */
function figureIn(text: string): string | undefined {
  const [figure, ...others] = plain(text).match(/-?\d+(?:\.\d+)?/g) ?? []
  return others.length ? undefined : figure
}

function formFaultOf(question: Question, answer: string): string | undefined {
  const figure = isFigures(plain(question.answer)) ? figureIn(question.answer) : undefined
  if (figure && figure === figureIn(answer)) return '数是对的,再看看它后面的单位或百分号。'
  if (isInChinese(question, answer)) {
    const isMeant = plain(plainAnalysisOf(question)).includes(`${plain(answer)}是${plain(question.answer)}`)
    return isMeant ? `「${answer}」是对的,再把它写成英文。` : '这里要写英文单词。'
  }
  const [right, given] = [question.answer, answer].map(inLetters)
  const wrong = Array.from(given).filter((character, at) => character !== right[at])
  return isWholeLine(question) && given.length === right.length && wrong.length < 3
    ? `「${wrong.join('」「')}」不对,想一想这里该是哪个字。`
    : FORM_FAULTS[formCauseOf(question, answer) ?? '']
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
  const lastRight = steps.findLast((step) => /[=＝]/.test(step))
  if (lastRight) return `「${lastRight}」这一步是对的,从它往后再核对一遍。`
  const [clue] = steps.length ? [] : unsaidHints(question, submission)
  if (clue) return `可以从题目里的「${clue.text}」入手:${clue.expectation}`
  return question.analysis ? '和题目解析对照一遍,看看差在哪里。' : '把题目的条件一条一条再看一遍,看从哪一步开始走偏了。'
}

/** No hints any more: what they lead to has been found. */
const adviceAfterSuccess = (topic: string, isUnclear: boolean): string =>
  isUnclear
    ? '<p>说说你是怎么想到的:说得出理由,才算真的会了。</p>'
    : `<p>「${topic}」这一步你走通了。换一种问法再练一道,看是不是也能答对。</p>`

function adviceFor(question: Question, submission: Submission, topic: string, isCorrect: boolean | null): string {
  const { answer, reasoning = '' } = submission
  const unfinished = unfinishedSumIn(question, answer)
  if (unfinished) return `<p>「${unfinished}」列对了,还要把结果算出来。</p>`
  const isRightWay = miscalculatedIn(question, { ...submission, reasoning: recalculated(reasoning) })
  if (isRightWay) return '<p>方法是对的。算完以后,把每一步再算一遍。</p>'
  // Who went the right way until something slipped needs no way in.
  const isOnTheWay =
    isCorrect === false && !usualMistakeOf(question, answer) && rightStepsIn(question, reasoning).length > 0
  const steps = (isOnTheWay || formFaultOf(question, answer) ? [] : unsaidHints(question, submission)).map(
    ({ text, expectation }) => `<li><strong>${text}</strong>:${expectation}</li>`,
  )
  const opening =
    isCorrect === null
      ? '说说你是怎么想到的:说得出理由,才算真的会了。'
      : `再练「${topic}」时,${steps.length ? '先把题目里的关键词圈出来' : '把答案放回题目里核对一遍'}。`
  return `<p>${opening}</p>${steps.length ? `<ol>${steps.join('')}</ol>` : ''}<p>最后,用一句话说出这道题的关键。</p>`
}
