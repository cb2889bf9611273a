// How far the thoughts of a pupil reach, be they written in the box for them or in the answer.
import type { AttemptResult, CorrectnessKeyPoint, SoloLevel } from '#api/attemptsApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { saidIn } from '#model/judge/claims.ts'
import type { Judgement } from '#model/judge/judge.ts'
import { givesReason } from '#model/judge/ownWords.ts'
import { judgeReasoning } from '#model/judge/reasoning.ts'
import { inLetters, pairsOf, plain } from '#model/judge/wording.ts'
import { FORMULA, rightStepsIn, rightSumIn, withTimes } from '#model/judge/workings.ts'
import type { Submission } from '#model/practice/attempts.ts'
import type { Question } from '#model/practice/questions.ts'
import { isFigures } from '#server/quantities.ts'
import { countOf } from '#server/sums.ts'

/** A line of a poem can't be guessed, and whoever knows it by heart has no reason to give. */
export const isWholeLine = ({ type, content, answer }: Question) =>
  ANSWER_KINDS[type] === 'result' && /^\p{Script=Han}{4,}$/u.test(inLetters(answer)) && !content.includes(answer)

/** An English word that was asked by its meaning and written by hand: no guess, and nothing to give reasons for. */
const isRecalledWord = ({ subject, type, content, answer }: Question) =>
  subject === '英语' &&
  ANSWER_KINDS[type] === 'result' &&
  /^[a-z]{3,}(?:-[a-z]+)?$/i.test(answer) &&
  /[(（][^()（）]*[\p{Script=Han}\d][^()（）]*[)）]/u.test(content) &&
  !/[(（][a-z' ]+[)）]/i.test(content) &&
  !content.toLowerCase().includes(answer.toLowerCase())

/** Characters, names and years. */
const FACTS: Partial<Record<string, RegExp>> = {
  语文: /^\p{Script=Han}+$/u,
  历史: /^(?:\p{Script=Han}{2,}|\d{3,4})$/u,
  道法: /^(?:\p{Script=Han}{2,}|\d{3,4})$/u,
  地理: /^\p{Script=Han}{2,}$/u,
}

/** Written by hand, and not there to be picked out of the question. */
const isRecalledFact = ({ subject, type, content, answer }: Question) =>
  ANSWER_KINDS[type] === 'result' && FACTS[subject]?.test(answer) === true && !content.includes(answer)

export const isKnownByHeart = (question: Question): boolean =>
  isWholeLine(question) || isRecalledWord(question) || isRecalledFact(question)

const SOLO_ORDER: SoloLevel[] = ['P', 'U', 'M', 'R', 'E']
const SOLO_NOTES = {
  P: '写下的话还没有说到题目的要点。',
  U: '你说到了一点,再说说它怎样通向结论。',
  M: '你说到了几点,再说说它们怎样通向结论。',
  R: '关键条件找到了,也说清了它怎样通向结论。',
}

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
export function thinkingIn(question: Question, { reasoning = '', answer }: Submission, isCorrect: boolean | null) {
  const wrongAnswer = isCorrect === false ? answer : undefined
  const said = isCorrect === null ? '' : thoughtsIn(question, withTimes(question, answer))
  const [thinking, inAnswer] = [reasoning, said].map((text) => ({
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
    // Mere figures are copied from the question.
    const clues = keyPoints.map(({ text }) => plain(text)).filter((clue) => /\p{L}/u.test(clue) && said.includes(clue))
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

export function structureOf(
  question: Question,
  thinking: ReturnType<typeof thinkingIn>,
  { keyPoints }: Judgement,
): AttemptResult['solo'] {
  const level = reachOf(question, thinking, keyPoints)
  if (!level) return undefined
  // An easy question is about a single point.
  const target = question.difficulty > 2 ? 'R' : 'U'
  const gap = SOLO_ORDER.indexOf(level) - SOLO_ORDER.indexOf(target)
  return { level, gap, target, note: level === 'U' && gap === 0 ? '这道题的要点,你说到了。' : SOLO_NOTES[level] }
}
