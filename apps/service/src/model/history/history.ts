import type { ReviewAttempt } from '#api/attemptsApi.ts'
import { periodRange } from '#domain/periods.ts'
import { bookCredits, creditBalanceOf, REGISTER_BONUS } from '#model/family/credits.ts'
import { sendMessage } from '#model/family/messages.ts'
import { people } from '#model/family/people.ts'
import { accountOf, findPupil } from '#model/family/pupils.ts'
import { bookPenalty, bookStudy } from '#model/family/studyTime.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import type { Submission } from '#model/practice/attempts.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { type Question, questionsOfNode } from '#model/practice/questions.ts'
import { asExam, isExamDue } from '#model/practice/requirementQuestions.ts'
import { payBeans, walletOf } from '#model/purse/beans.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { POINTS } from '#model/school/knowledge.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { tellOfPlan, tellOfWeakPoint, tellOfWeek } from '#model/work/goals/familyNews.ts'
import { PRACTISED_PUPIL as PUPIL } from '#seed/people.ts'
import { MODULES } from '#seed/topics.ts'
import { dayAgo, timeAgo, today } from '#server/days.ts'
import { type Dice, dice } from '#server/random.ts'
import { asItWas } from '#server/steps.ts'
import { slice } from '#server/store.ts'

const DAYS = 91
const MINUTE = 60_000

/** The main subjects come up more often than the others. */
const PRACTISED = [...MODULES, ...MODULES.filter(([subject]) => ['数学', '语文', '英语'].includes(subject))]
  .flatMap(([, , points]) => points)
  .flatMap(([id, , aptitude]) => (aptitude ? [{ nodeId: `node-${id}`, aptitude }] : []))

/** The first slice that books records: the practised pupil's three months, lived through day by day. */
export const history = slice(
  'history',
  7,
  () => {
    for (const { tenantId, createdAt: at } of people().filter(({ studentId }) => studentId)) {
      bookCredits({ tenantId, type: 'reward', scene: 'register_bonus', amount: REGISTER_BONUS, at })
    }
    const roll = dice(2026)
    for (let daysBack = DAYS; daysBack >= 0; daysBack--) {
      // She has missed a day now and then, though none in the last week.
      if (daysBack < 7 || roll.chance(0.86)) liveDay(dice(daysBack + 1), daysBack)
      // All but the last of these were read.
      if (daysBack > 0 && periodRange('week', dayAgo(daysBack))?.to === dayAgo(daysBack)) {
        tellOfWeek(PUPIL, dayAgo(daysBack), {
          at: timeAgo(daysBack - 1, '00:10'),
          status: daysBack > 7 ? 'read' : 'unread',
        })
      }
    }
    tellOfToday()
    return { seededOn: today() }
  },
  { 5: asItWas, 6: asItWas, 7: asItWas },
)

function liveDay(roll: Dice, daysBack: number): void {
  const isWeekend = new Date(dayAgo(daysBack)).getUTCDay() % 6 === 0
  const usual = Date.parse(`${dayAgo(daysBack)}T${isWeekend ? '09:00' : '18:30'}:00+08:00`) + roll.whole(0, 20) * MINUTE
  // Today's sitting is over by now, or as far as the day has had room for it.
  let clock = Math.max(Date.parse(timeAgo(daysBack, '00:00')), Math.min(usual, Date.now() - 100 * MINUTE))
  const after = (seconds: number) => {
    clock += seconds * 1000
    return new Date(clock).toISOString()
  }

  let hasBegun = false
  const topics = new Map(
    Array.from({ length: daysBack === 0 ? 6 : roll.whole(5, 8) + (isWeekend ? 3 : 0) }, () => roll.pick(PRACTISED)).map(
      ({ nodeId, aptitude }) => [nodeId, aptitude],
    ),
  )
  // One point that she knows well enough to show is left for today.
  if (daysBack === 0) topics.delete('node-math-extremum')
  for (const [nodeId, aptitude] of topics) {
    if (clock > Date.now() - 30 * MINUTE) break
    if (hasBegun && roll.chance(0.2)) bookStudy(PUPIL, 300, { kind: 'break', at: after(300) })
    const requirement = findRequirement(pointOf(nodeId)?.reqId)
    for (const each of questionsOfNode(nodeId)) {
      const question = requirement && isExamDue(PUPIL, requirement) ? asExam(each) : each
      const seconds = roll.whole(70, 130) + question.difficulty * 30
      if (roll.chance(0.07)) {
        const away = roll.whole(20, 90)
        bookStudy(PUPIL, away, { kind: 'distraction', at: after(away) })
        if (away > 60) bookPenalty(PUPIL, 'distraction', -1, after(0))
        // The question was open already.
        clock -= 1000
      }
      // She gets better as the weeks go by.
      const isRight = roll.chance(aptitude + 0.08 - (0.16 * daysBack) / DAYS)
      hasBegun = true
      recordAttempt(submissionOf(roll, question, isRight, after(0), seconds), after(seconds))
    }
  }
  if (daysBack > 0) keepHouse(roll, after(60))
}

function submissionOf(roll: Dice, question: Question, isRight: boolean, begun: string, seconds: number): Submission {
  const { _id: questionId, answer, slips, keyPoints } = question
  const slipped = slips?.[0][0] ?? ''
  const thoughts = isRight
    ? [
        plainAnalysisOf(question),
        ...keyPoints.map(({ text, expectation }) => `${text}：${expectation}`),
        '先排除明显不对的，再回到题目核对。',
      ]
    : ['照着上次那道题的做法做的。', '感觉是这样', '没想清楚，先写了一个。', '']
  const hasChanged = isRight && roll.chance(0.12)
  const reviewAttempts = roll.chance(isRight ? 0.65 : 0.4)
    ? reviewOf(question, roll.chance(isRight ? 0.7 : 0.3), begun)
    : []
  return {
    studentId: PUPIL,
    questionId,
    answer: isRight ? answer : slipped,
    reasoning: roll.pick(thoughts),
    verification: roll.chance(isRight ? 0.35 : 0.1) ? '把答案放回题目里又核对了一遍。' : '',
    mode: roll.chance(0.04) ? 'practice' : 'formal',
    durationMs: seconds * 1000,
    reviewAttempts,
    reviewSkipped: !reviewAttempts.length && roll.chance(0.3),
    helpViewed: { keyPointsRevealed: roll.chance(0.1) },
    answerChanges: hasChanged
      ? [slipped, answer].map((v, turn) => ({ v, t: Date.parse(begun) + seconds * 400 * (turn + 1) }))
      : undefined,
  }
}

/** A mark on the first key information, with or without a word on why it matters. */
function reviewOf({ content, keyPoints: [point] }: Question, explains: boolean, createdAt: string): ReviewAttempt[] {
  if (!point) return []
  const start = content.indexOf(point.text)
  const end = start + point.text.length
  const judge = {
    coverage: explains ? ('full' as const) : ('partial' as const),
    coverageScore: explains ? 1 : 0.5,
    coveredKeyIndices: [0],
    markedRanges: [{ start, end }],
    markedTexts: [point.text],
    reason: explains ? '找得准，也说清了它为什么重要。' : '找对了地方，还没有说清它为什么重要。',
    guidance: '',
  }
  const text = explains ? point.expectation : '这是一个条件。'
  return [{ selectionText: point.text, startOffset: start, endOffset: end, text, judge, createdAt }]
}

/** The evening's small business: checking in, topping up, feeding the pet. */
function keepHouse(roll: Dice, at: string): void {
  const { tenantId } = findPupil(PUPIL)
  if (roll.chance(0.5)) bookCredits({ tenantId, type: 'reward', scene: 'check_in', amount: 5, at })
  if (creditBalanceOf(tenantId) < 200) bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 500, at })
  if (walletOf(PUPIL).balance > 800 && roll.chance(0.6)) {
    payBeans(PUPIL, roll.pick([60, 120, 240]), 'shop', { note: '宠物用品', at })
  }
}

function tellOfToday(): void {
  const { userId, createdAt } = accountOf(PUPIL)!
  const welcome = '每天先看学习计划，做题时把思路写下来，讲解会更懂你。'
  sendMessage(userId, { type: 'system', title: '欢迎来到青禾问学', content: welcome, at: createdAt, status: 'read' })
  for (let daysBack = 6; daysBack >= 0; daysBack--) {
    tellOfPlan(PUPIL, { at: timeAgo(daysBack, '08:10'), status: daysBack > 1 ? 'read' : 'unread' })
  }
  const scoreOf = ({ reqId }: { reqId: string }) => masteryOf(PUPIL, reqId)?.score ?? 100
  const weakest = POINTS.reduce((one, other) => (scoreOf(other) < scoreOf(one) ? other : one))
  tellOfWeakPoint(PUPIL, weakest.name, scoreOf(weakest))
}
