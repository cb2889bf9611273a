/*
 * Checks the service as a whole: whether operations that tell the same figure agree, and whether
 * an answer, a recovery or a payment moves the figures as it should. Most tests share the one
 * service started here and the state it gathers, so they compare figures before and after an
 * action instead of expecting fixed totals. Requests go through signed-in clients, while inWorld
 * reaches the model functions behind them directly. The last group builds its own store under a
 * faked clock and examines the seeded history.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import type { AttemptHistoryItem, AttemptResult, ScoreRecoveryResult } from '#api/attemptsApi.ts'
import type { DailyStudySummary, StudyDay, SubjectTime } from '#api/behaviorApi.ts'
import type { SubjectTree } from '#api/capabilityApi.ts'
import type { NotificationSummary } from '#api/notificationsApi.ts'
import type { DayPlan } from '#api/plansApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import type { ReportSummary } from '#api/reportsApi.ts'
import type { RecommendedNode, SessionProgress, TutorSession } from '#api/tutorSessionsApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import { questionAnalysisHtml } from '#domain/sixLayer.ts'
import { allCreditLines, creditBalanceOf } from '#model/family/credits.ts'
import { allMessages } from '#model/family/messages.ts'
import { addFamily } from '#model/family/registration.ts'
import { allStretches } from '#model/family/studyTime.ts'
import { history } from '#model/history/history.ts'
import { allAttempts, attemptsOf } from '#model/practice/attempts.ts'
import { standingIn } from '#model/practice/skills.ts'
import { allBeanLines, earnBeans, payBeans, walletOf } from '#model/purse/beans.ts'
import { plansOf } from '#model/work/goals/planning.ts'
import { lastDays, now, today } from '#server/days.ts'
import { Store } from '#server/store.ts'
import { rounded, sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service

const studentId = 's-xiaohe'
const NODE = 'node-math-extremum'
const ofPupil = <Answer>(path: string) => as.pupil.get<Answer>(`/students/${studentId}${path}`)
/**
 * Opened before any test runs, because the submitted answers name this session and its progress is
 * one of the places that tell the mastery.
 */
const session = await as.pupil.post<TutorSession>('/sessions', { studentId, topic: '最值', knowledgeNodeId: NODE })

inWorld(() => {
  const task = {
    kind: 'knowledge',
    subject: '数学',
    content: '练习「最值」',
    durationMinutes: 15,
    knowledgeNodeId: NODE,
  }
  // Replaces whatever plan today had. The figures below look for a task with this node in today's
  // plan and read the mastery from its pick, so without this task they would fail.
  plansOf(studentId)[today()] = { revision: 1, tasks: [task] }
})

/**
 * The duration is in milliseconds: 120,000 of them are the 120 seconds that the first test expects
 * the study time to grow by.
 */
const submit = (answer: string, reasoning: string) =>
  as.pupil.post<AttemptResult>('/attempts', {
    studentId,
    questionId: 'q-math-extremum',
    sessionId: session._id,
    durationMs: 120_000,
    answer,
    reasoning,
  })

/** Each figure as every operation tells it. */
async function figures() {
  // The month serves the count of answers over a longer span, next to the count for today alone.
  const [day, month] = [today(), lastDays(30)]
  const summary = await ofPupil<DailyStudySummary>(`/behavior/daily-summary?date=${day}`)
  const { subjects } = await ofPupil<{ subjects: SubjectTime[] }>(`/behavior/subject-time?from=${day}&to=${day}`)
  const { nodes } = await ofPupil<SubjectTree>('/capability/tree?view=subject')
  const { tasks } = await ofPupil<DayPlan>(`/plans?date=${day}`)
  const wallet = await ofPupil<Wallet>('/wallet')
  // The lists of seconds, answers and mastery hold one figure told by three operations, so their
  // entries must be equal. The beans are three different figures that merely move by the same
  // amount when a reward is paid.
  return {
    secondsToday: [
      summary.studySeconds,
      sumOf(subjects, ({ activeStudySeconds }) => activeStudySeconds),
      (await ofPupil<{ days: StudyDay[] }>('/behavior/daily-study?days=7')).days.at(-1)!.seconds,
    ],
    answersToday: [
      summary.questionCount,
      (await ofPupil<ReportSummary>(`/reports/summary?from=${day}&to=${day}`)).attempts,
      (await as.pupil.get<AttemptHistoryItem[]>(`/attempts/history?studentId=${studentId}&date=${day}`)).length,
    ],
    mastery: [
      nodes.find(({ id }) => id === NODE)!.mastery!.score,
      tasks.find(({ knowledgeNodeId }) => knowledgeNodeId === NODE)!.pick!.masteryScore!,
      (await as.pupil.get<SessionProgress>(`/sessions/${session._id}/progress`)).currentMastery!,
    ],
    masteryToday: [summary.masteryDelta],
    secondsEver: [(await ofPupil<{ totalSeconds: number }>('/behavior/total-study')).totalSeconds],
    answersOfMonth: [(await ofPupil<ReportSummary>(`/reports/summary?from=${month.from}&to=${month.to}`)).attempts],
    beans: [wallet.balance, wallet.totalEarned, wallet.todayEarned],
    credits: [inWorld(() => creditBalanceOf('t-family'))],
  }
}

test('an answer moves minutes, counts, beans, credits and mastery alike in every operation that tells them', async () => {
  const before = await figures()
  // A set drops duplicates, so a size of 1 means that the three operations agree before anything
  // is submitted.
  for (const told of [before.secondsToday, before.answersToday, before.mastery]) expect(new Set(told).size).toBe(1)

  const verdict = await submit('B', '要先配方，才能看出开口方向和对称轴。')
  // If one of these were zero, the comparison below could pass for a figure that never moves.
  expect(Math.min(verdict.masteryDelta, verdict.candyReward!, verdict.creditCost!)).toBeGreaterThan(0)
  // Adding decimal fractions leaves binary noise, as 0.1 + 0.2 does, so the sums are rounded
  // before they are compared exactly.
  const moved = (told: number[], by: number) => told.map((value) => rounded(value + by, 2))
  // Mastery is replaced by the score in the verdict, the other figures are shifted, and the
  // credits go down by the cost.
  expect(await figures()).toEqual({
    secondsToday: moved(before.secondsToday, 120),
    secondsEver: moved(before.secondsEver, 120),
    answersToday: moved(before.answersToday, 1),
    answersOfMonth: moved(before.answersOfMonth, 1),
    mastery: before.mastery.map(() => verdict.newMasteryScore),
    masteryToday: moved(before.masteryToday, verdict.masteryDelta),
    beans: moved(before.beans, verdict.candyReward!),
    credits: moved(before.credits, -verdict.creditCost!),
  })
  // Ties the new score to the old one, so the verdict cannot tell a delta that disagrees with its
  // own result.
  expect(verdict.newMasteryScore).toBe(rounded(before.mastery[0] + verdict.masteryDelta))
})

test('what is won back after a mistake is paid once, and shows in the mastery', async () => {
  const { attemptId, newMasteryScore } = await submit('A', '直接代入')
  const selfAnalysis = '没有想到二次函数 y = x² − 4x + 7 要先配方'
  // Sends the same analysis for the same attempt on both calls, so a different outcome can come
  // only from the first recovery having been recorded.
  const recover = () =>
    as.pupil.post<ScoreRecoveryResult>(`/attempts/${attemptId}/recover-score`, { studentId, selfAnalysis })
  const { mastery } = await recover()
  // Recovery has to start from the mastery that the wrong answer left behind.
  expect(mastery.old).toBe(newMasteryScore)
  expect(mastery.new).toBeGreaterThan(mastery.old)
  expect((await recover()).alreadyRecovered).toBe(true)
  // Read after the second call: the mastery still stands where the first recovery put it, in the
  // three places that tell it.
  expect((await figures()).mastery).toEqual([mastery.new, mastery.new, mastery.new])
})

test('a lucky answer counts once the follow-up has confirmed it', async () => {
  // No reasoning is sent, so the right answer has nothing to back it up and must not yet count.
  const lucky = { studentId: 's-xiaomiao', questionId: 'q-math-books', answer: '12' }
  const { attemptId } = await as.newcomer.post<AttemptResult>('/attempts', lucky)
  const assessed = () => as.newcomer.get<RecommendedNode[]>('/sessions/recommend?studentId=s-xiaomiao')
  // Nothing is recommended yet, which shows that the unconfirmed answer has left no assessed
  // point.
  expect(await assessed()).toEqual([])
  for (const _ of [1, 2, 3]) {
    await as.newcomer.post('/students/s-xiaomiao/defect-mining/probe', { attemptId, answer: '把科普书看作 1 份来想' })
  }
  // toMatchObject ignores further fields but requires the same array length, so exactly one point
  // may have appeared after the three follow-up answers.
  expect(await assessed()).toMatchObject([{ name: '和倍问题' }])
})

test('a point of the plan gives three questions of its own, each with its explanation and without its usual mistake', async () => {
  const next = () => as.newcomer.get<PracticeQuestion>(`/students/s-xiaomiao/practice/next?knowledgeNodeId=${NODE}`)
  // The awaits run one after another, so each question has been handed out before the next is
  // asked for.
  const questions = [await next(), await next(), await next()]
  expect(new Set(questions.map(({ _id }) => _id)).size).toBe(3)
  for (const question of questions) {
    expect(question.knowledgePointIds).toEqual([NODE])
    // Missing analysis gives undefined here and fails the length check, so it cannot slip through.
    expect(questionAnalysisHtml(question)?.match(/<h3>/g)).toHaveLength(6)
    expect(question).not.toHaveProperty('slips')
  }
})

test('a parent who has just registered has credits and no messages', async () => {
  // Registered through the model and then signed in with the same phone number and password, so
  // the request below runs as the new parent.
  const { tenantId } = inWorld(() => addFamily('13900000000', '新家长', 'password1'))
  const summary = await as.signedIn('13900000000', 'password1').get<NotificationSummary>('/notifications/summary')
  expect(summary).toEqual({ unread: 0, total: 0, byType: {} })
  expect(inWorld(() => creditBalanceOf(tenantId))).toBeGreaterThan(0)
})

test('beans are earned up to the daily cap and never spent beyond the balance', () =>
  inWorld(() => {
    const { dailyEarnCap } = walletOf('s-dahe')
    // Order matters: after the cap less 3, a payment of 5 is cut to the 3 that still fit, and the
    // next one gives 0. This needs a pupil who has earned nothing today.
    const paid = [dailyEarnCap - 3, 5, 5].map((amount) => earnBeans('s-dahe', amount, 'quest'))
    expect(paid).toEqual([dailyEarnCap - 3, 3, 0])
    // One more than the balance and a negative amount are both refused. Only the 20 are taken,
    // which leaves the cap less 20.
    const spent = [dailyEarnCap + 1, -1, 20].map((amount) => payBeans('s-dahe', amount, 'shop').ok)
    expect([spent, walletOf('s-dahe').balance]).toEqual([[false, false, true], dailyEarnCap - 20])
  }))

describe('the seeded past', () => {
  // Gives the real clock back even when a case fails, so the faked date does not leak into the
  // next one.
  afterEach(() => vi.useRealTimers())

  test.each(['2027-03-01T00:01', '2027-03-02T00:40', '2027-03-06T09:10', '2027-03-10T19:00'])(
    'is whole and lies in the past at %s',
    (time) => {
      // The fixed offset makes the moment the same on every machine. Only Date is faked, so real
      // timers keep running. It has to be set before the history is built, since that is judged
      // against now().
      vi.useFakeTimers({ now: new Date(`${time}:00+08:00`), toFake: ['Date'] })
      new Store(null).run(() => {
        history()
        const records = [allAttempts(), allBeanLines(), allCreditLines(), allMessages(), allStretches()].flat()
        // Comparing the filtered list with an empty one makes a failure print the offending
        // records.
        expect(records.filter(({ createdAt }) => createdAt > now())).toEqual([])
        expect(attemptsOf(studentId, lastDays(30)).length).toBeGreaterThan(150)
        expect(creditBalanceOf('t-family')).toBeGreaterThan(100)

        // The product is negative when mastery and evidence point in opposite directions, such as
        // 1.2 and -0.4. A zero on either side passes.
        const against = allAttempts().filter(({ result }) => result.masteryDelta * result.evidenceScore < 0)
        expect(against).toEqual([])
        const skills = standingIn(studentId)
        const owned = skills.filter((item) => item.owned)
        expect(owned.length).toBeGreaterThan(10)
        expect(owned.length).toBeLessThan(skills.length)
        // Each level above the first needs one recorded upgrade: level 3 needs two, and level 1
        // needs an empty list, since a missing one would not equal 0.
        expect(owned.filter(({ level, upgrades }) => upgrades?.length !== level - 1)).toEqual([])
      })
    },
  )
})
