import { randomUUID } from 'node:crypto'
import type { AttemptResult, CapabilityDelta, ReviewEval } from '#api/attemptsApi.ts'
import { clamp } from '#domain/numbers.ts'
import { judgeAnswer } from '#model/judge/judge.ts'
import { judgeReasoning } from '#model/judge/reasoning.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { withTimes } from '#model/judge/workings.ts'
import type { Submission, Topic } from '#model/practice/attempts.ts'
import { deltaOf, dimensionsShownBy } from '#model/practice/dimensions.ts'
import type { Question } from '#model/practice/questions.ts'
import { rounded } from '#server/sums.ts'
import { adviceAfterSuccess, adviceFor, errorOf, practisedBy } from './advice.ts'
import { isKnownByHeart, structureOf, thinkingIn } from './thoughts.ts'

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

const CHECKED = { dimension: '元认知', delta: 0.4, basis: '交卷前自己验算了一遍。' }
const FIGURE_BONUS = { dimension: '空间想象', delta: 0.3, basis: '没有看图,也在头脑里想清楚了图形。' }

const focusShownFor = (minutes: number) => {
  return { dimension: '专注力', delta: rounded(minutes / 10), basis: `专心练满 ${minutes} 分钟,没有走神。` }
}

/** A whole verdict but for its rewards, so that each part of the feedback page has something believable to show. */
export function verdictOf(circumstances: Circumstances): AttemptResult {
  const { question, mastery, reqId, isConfirmed, sawFigure, writesLittle } = circumstances
  // A knowledge point may be but a part of what its requirement asks.
  const matter = question.topic ?? circumstances.topic
  const { reasoning = '' } = circumstances.submission
  const submission = { ...circumstances.submission, reasoning: withTimes(question, reasoning) }
  const { mistakeWeight = 1, undistracted } = circumstances
  const judged = judgeAnswer(question, submission.answer)
  const score = judged.score ?? (isConfirmed ? 1 : null)
  const isCorrect = score === null ? null : score === 1
  const thinking = thinkingIn(question, submission, isCorrect)
  const isPartlySaid = judged.source === 'key_points' && score !== null && score > 0 && score < 1
  const isByHeart = isKnownByHeart(question)
  const needsNoReason = writesLittle || isByHeart
  const isUnclear = isCorrect === true && thinking.score < 0.5 && !needsNoReason
  const isOpen = !isConfirmed && (isCorrect === null || isPartlySaid || isUnclear)
  const isMerePractice = submission.mode === 'practice' || question.isRepeat
  const evidenceStatus = isMerePractice ? 'skipped' : isOpen ? 'pending' : 'applied'
  const counts = evidenceStatus === 'applied'

  const reviewEval = reviewOf(submission)
  const share = score ?? 0
  // Who explained it in the follow-up has expressed it, though not in writing beforehand. An empty box is no worse than "哈哈哈".
  const explained = Math.max(thinking.score, isConfirmed ? 0.6 : 0.3)
  const thought = isConfirmed && thinking.score < 0.5 ? { level: 'partial' as const, score: explained } : thinking
  const weight =
    isCorrect || isConfirmed
      ? (0.6 + thinking.score * 0.4) * reviewEval.hPositive * share
      : (share - 1) * reviewEval.hNegative * mistakeWeight
  const evidenceScore = counts ? rounded(weight, 2) : 0
  const newMasteryScore = masteryAfter(mastery, evidenceScore)
  const masteryDelta = rounded(newMasteryScore - mastery)
  // Of what is known by heart a right answer is all there is to give.
  const isPerfect = isCorrect === true && (thinking.level === 'clear' || isByHeart)
  // Who needs no figure where one is needed has seen it in the mind.
  const figureBonusApplied =
    counts && isPerfect && question.figure_requirement === 'required' && !sawFigure && !submission.helpViewed?.figure
  const check = checkOf(question, submission.verification, isCorrect)
  const errorAnalysis = isCorrect === false ? errorOf(question, submission, judged) : undefined

  return {
    attemptId: randomUUID(),
    eventId: randomUUID(),
    isCorrect,
    isPerfect,
    correctnessScore: score ?? undefined,
    correctnessScoreSource: judged.source,
    correctnessKeyPoints: judged.keyPoints,
    scoringScope: judged.scope,
    // Where nothing has to be explained, nothing is missing.
    ...((thought.score > 0 || !needsNoReason) && { reasoningLevel: thought.level, reasoningScore: thought.score }),
    // How far thoughts reach is no question for who can't write them down yet.
    solo: writesLittle ? undefined : structureOf(question, thinking, judged),
    verificationEval: check,
    evidenceStatus,
    evidenceScore,
    masteryDelta,
    newMasteryScore,
    requirementMastery: counts
      ? [
          {
            reqId,
            shortName: matter,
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
    ...(errorAnalysis && { errorAnalysis }),
    recommendation: isCorrect
      ? adviceAfterSuccess(matter, isUnclear)
      : adviceFor(question, submission, matter, isCorrect, errorAnalysis?.detail),
    assessed: true,
  }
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
    ? '把答案放回题目里,看每句话是不是都对得上。'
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
