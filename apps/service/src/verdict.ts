/*
 * Turns one submitted answer into the complete result that the feedback page shows. The answer and
 * the written reasoning are judged apart, and the two judgements decide whether the attempt counts
 * as evidence. That decision gates the mastery change, the evidence score and the capability
 * changes, while rewards and advice follow from correctness alone or from correctness with clear
 * reasoning. The pupil's earlier state comes in as arguments, so the caller has to read it before
 * this answer is recorded.
 */
import { randomUUID } from 'node:crypto'
import type { Submission } from './attemptLog.ts'
import { type Judgement, judgeAnswer, judgeReasoning } from './judge.ts'
import { type Mastery, nodeName } from './knowledge.ts'
import type { Question } from './questionBank.ts'

/** What a wrong answer is put down to: first what is most likely, then a lesser cause. */
const CAUSES: Record<string, [string, string]> = {
  数学: ['审题错误', '计算错误'],
  物理: ['条件忽视', '单位错误'],
  化学: ['规则误用', '计算错误'],
  生物: ['概念泛化', '图表误读'],
  科学: ['概念混淆', '观察遗漏'],
  历史: ['时间混淆', '材料误读'],
  道法: ['概念混淆', '审题偏差'],
}

const SOLO = { blank: 'P', error: 'U', partial: 'M', clear: 'R' } as const
/**
 * Positions matter: the gap in the verdict is a difference of indexes, so P against the target R
 * gives 0 - 3 = -3, and R gives 0.
 */
const SOLO_ORDER = ['P', 'U', 'M', 'R', 'E']

/**
 * Math.round takes halves upwards, also below zero: 0.25 becomes 0.3, but -0.25 becomes -0.2.
 */
const oneDecimal = (value: number) => Math.round(value * 10) / 10

interface Circumstances {
  question: Question
  submission: Submission
  /** Of the question's knowledge point, before this answer. */
  mastery?: Mastery
  /** The item of the curriculum that the practice was for. */
  requirement?: { reqId: string; label?: string }
  /** How many perfect answers the pupil had given before. */
  perfectBefore: number
}

/**
 * Derived from the returned object, so a field added to or dropped from verdictOf changes this
 * type for every user of it.
 */
export type Verdict = ReturnType<typeof verdictOf>

/** A whole verdict, so that each part of the feedback page has something believable to show. */
export function verdictOf({ question, submission, mastery, requirement, perfectBefore }: Circumstances) {
  const judged = judgeAnswer(question, submission.answer)
  const thinking = judgeReasoning(question, submission.reasoning ?? '')
  // Full marks are required: a score of 0.9 still takes the path of a wrong answer, with an error
  // analysis and no candy.
  const isCorrect = judged.score === 1
  const isPerfect = isCorrect && thinking.level === 'clear'
  const isLucky = isCorrect && (thinking.level === 'blank' || thinking.level === 'error')
  // Practice is tested first, so a lucky answer given in practice is skipped and does not wait for
  // confirmation.
  const evidenceStatus = submission.mode === 'practice' ? 'skipped' : isLucky ? 'pending' : 'applied'
  const counts = evidenceStatus === 'applied'

  // A knowledge point without a record starts in the middle of the 0 to 100 scale.
  const before = mastery?.score ?? 50
  // A half is neutral for both scores. A right answer with reasoning of 0.75 gives 0.5 * 8 + 0.25
  // * 4 = 5 points.
  const change = counts ? (judged.score - 0.5) * 8 + (thinking.score - 0.5) * 4 : 0
  const newMasteryScore = oneDecimal(Math.min(100, Math.max(0, before + change)))
  // Taken from the limited score, not from the raw change: from 98, a change of 5 ends at 100 and
  // is told as 2, so the old score and the delta still add up to the new one.
  const masteryDelta = oneDecimal(newMasteryScore - before)
  // A right answer with reasoning of 0.5 weighs 0.6 + 0.2 = 0.8. A wrong one scored 0.4 weighs
  // -0.6, whatever the reasoning.
  const weight = isCorrect ? judged.score * 0.6 + thinking.score * 0.4 : judged.score - 1
  const marks = submission.reviewAttempts?.length ?? 0

  // Spreading a falsy value adds nothing, so the conditional parts below are absent from the
  // object, not present as undefined.
  return {
    attemptId: randomUUID(),
    eventId: randomUUID(),
    isCorrect,
    isPerfect,
    correctnessScore: judged.score,
    correctnessScoreSource: judged.source,
    correctnessKeyPoints: judged.keyPoints,
    scoringScope: judged.scope,
    reasoningLevel: thinking.level,
    reasoningScore: thinking.score,
    solo: {
      level: SOLO[thinking.level],
      gap: SOLO_ORDER.indexOf(SOLO[thinking.level]) - SOLO_ORDER.indexOf('R'),
      target: 'R',
      note: submission.reasoning?.trim() ? '你写下的思路里,条件和结论之间还可以连得更紧。' : '这次没有写下思路。',
    },
    ...(submission.verification?.trim() && {
      verificationEval: {
        level: 'partial',
        score: 0.6,
        note: '你回头看了一遍答案。',
        how: '把答案代回题目,看每一个条件是否都成立。',
      },
    }),
    evidenceStatus,
    evidenceScore: counts ? Math.round(weight * 100) / 100 : 0,
    masteryDelta,
    newMasteryScore,
    ...(requirement && { requirementMastery: counts ? [requirementChange(requirement, before, newMasteryScore)] : [] }),
    capabilityDeltas: counts ? capabilityChanges(question, judged, thinking.score) : [],
    relatedDeltas: [],
    reviewEval: marks
      ? {
          reviewLevel: marks > 1 ? 'excellent' : 'partial',
          sReview: marks > 1 ? 0.9 : 0.5,
          hPositive: 1.1,
          hNegative: 0.9,
        }
      : { reviewLevel: 'not_reviewed', sReview: 0, hPositive: 0.7, hNegative: 1.3 },
    ...(!isCorrect && { errorAnalysis: errorsOf(question, judged) }),
    recommendation: adviceFor(question, isCorrect),
    candyReward: isPerfect ? 5 : isCorrect ? 2 : 0,
    creditCost: 1.25,
    assessed: true,
    combo: 0,
    ...(isPerfect && rewardsOf(perfectBefore)),
  }
}

const requirementChange = ({ reqId, label = '' }: { reqId: string; label?: string }, old: number, now: number) => ({
  reqId,
  shortName: label,
  oldScore: old,
  newScore: now,
  delta: oneDecimal(now - old),
  gaps: now >= 100 ? [] : ['换一个情境也能找出关键条件', '说清每一步为什么成立'],
})

function capabilityChanges({ difficulty, subject }: Question, { score }: Judgement, reasoning: number) {
  // A change that rounds to zero is replaced by 0.1, so 0.45 gives 0.1, while 1 gives 1.1 and 0
  // gives -0.9.
  const rate = (value: number) => oneDecimal((value - 0.45) * 2) || 0.1
  // Two difficulties share a band: 5 and 6 both give band 3 and a factor of 1.1.
  const difficultyBand = Math.ceil(difficulty / 2)
  const shared = { difficultyBand, difficultyFactor: 0.8 + difficultyBand / 10 }
  return [
    { dimension: '逻辑推理', delta: rate(reasoning), basis: '从写下的思路看条件与结论连得怎么样。', ...shared },
    {
      dimension: subject === '数学' || subject === '物理' ? '计算能力' : '阅读能力',
      delta: rate(score),
      basis: '从答案看关键条件有没有用上。',
      ...shared,
      balanceFactor: 0.9,
    },
  ]
}

function errorsOf({ subject, keyPoints }: Question, { score }: Judgement) {
  // The fallback pair serves subjects that have no entry in CAUSES.
  const [primary, secondary] = CAUSES[subject] ?? ['审题错误', '概念混淆']
  const missed = keyPoints[0]
  return {
    hasError: true,
    errorType: primary,
    primaryErrorType: primary,
    errorTypes: [primary, secondary],
    confidence: score > 0 ? 0.72 : 0.86,
    detail: missed ? `「${missed.text}」这个条件还没有用上:${missed.expectation}` : '有一步和题目的条件对不上。',
  }
}

function adviceFor({ keyPoints, knowledgePointIds }: Question, isCorrect: boolean): string {
  const topic = nodeName(knowledgePointIds[0] ?? '') || '这个知识点'
  // Without key points this is empty, and the list is then left out of the advice.
  const steps = keyPoints.map(({ text, expectation }) => `<li><strong>${text}</strong>:${expectation}</li>`).join('')
  const opening = isCorrect ? `「${topic}」这一步你走通了。` : `再练「${topic}」时,先把条件一个一个圈出来。`
  return `<p>${opening}</p>${steps && `<ol>${steps}</ol>`}<p>做完以后,用一句话说出这道题的关键。</p>`
}

/** Perfect answers feed the pet; the first gains a skill, the third raises it, the fourth leads to the promotion exam. */
function rewardsOf(perfectBefore: number) {
  const skill = { skillId: 'skill-focus', name: '抓关键', domain: '学习' }
  // The total after this answer, which assumes that each earlier perfect answer also brought 12:
  // with two before, 12 * 3 = 36. It has to change together with the delta below.
  const exp = 12 * (perfectBefore + 1)
  return {
    petExp: {
      granted: true,
      delta: 12,
      level: 3,
      exp,
      maxed: false,
      ...(perfectBefore % 3 === 1 && { attrGain: { label: '智慧', value: 14 + perfectBefore } }),
    },
    ...(perfectBefore === 0 && {
      skillEvents: {
        gained: [{ ...skill, level: 1, levelDescription: '初学者「能在题目里找出最要紧的条件」' }],
        upgraded: [],
      },
    }),
    ...(perfectBefore === 2 && {
      skillEvents: {
        gained: [],
        upgraded: [{ ...skill, fromLevel: 1, level: 2, levelDescription: '熟练者「能说出每个条件有什么用」' }],
      },
    }),
    ...(perfectBefore === 3 && { promotionReady: true }),
    ...(perfectBefore === 4 && { promotionResult: { passed: true, fromLevel: '基础', toLevel: '提高' } }),
  }
}
