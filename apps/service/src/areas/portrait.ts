/*
 * Answers the read routes of a pupil's home from one table that maps paths to functions. Many of
 * these return fixed figures for a pupil with history and an empty form of the same reply for
 * others; the daily summary and the wallet also count today's answers from the attempt log. The
 * area at the bottom turns the table into routes, leaves out paths that are already served, and
 * hands each function the pupil's id, the query, the store and the path parameters.
 */
import type { FastifyRequest } from 'fastify'
import { attemptLog } from '../attemptLog.ts'
import { notFound } from '../errors.ts'
import { dayAgo, EARLIER_TODAY, hasHistory, insightOf, studySeconds, timeAgo } from '../learner.ts'
import type { Area } from '../service.ts'
import { skillDetailOf, skillMarksOf } from '../skillBook.ts'
import type { Store } from '../store.ts'

type Params = Record<string, string>
/**
 * The id is passed by itself because nearly all functions need it; `params` comes last for paths
 * with a second part, such as skillId. A query value can be absent despite the type, so the
 * functions set their own defaults.
 */
type Answer = (studentId: string, query: Params, store: Store, params: Params) => unknown

/** The pupil's answers of today, sent during this run of the service. */
function answersToday(store: Store, studentId: string) {
  // The offset is written out, so the day begins at midnight of UTC+8 wherever the service runs.
  // Times are compared as parsed numbers, since texts with different offsets would not sort
  // rightly.
  const midnight = Date.parse(`${dayAgo(0)}T00:00:00+08:00`)
  return attemptLog(store).list.filter(
    ({ submission, createdAt }) => submission.studentId === studentId && Date.parse(createdAt) >= midnight,
  )
}

/** Adds today's answers to what was there before. */
function dailySummary(store: Store, studentId: string, date: string) {
  // Figures exist for today alone. For another date both sources below are empty, the counts are
  // 0, and correctRate is null, which avoids dividing by zero.
  const isToday = date === dayAgo(0)
  const answers = isToday ? answersToday(store, studentId) : []
  const before = hasHistory(studentId) && isToday ? EARLIER_TODAY : null
  const questionCount = (before?.questions ?? 0) + answers.length
  const correctCount = (before?.correct ?? 0) + answers.filter(({ result }) => result.isCorrect).length
  // Milliseconds are summed first and divided once; an answer without a duration adds nothing.
  const answering = answers.reduce((sum, { submission }) => sum + (submission.durationMs ?? 0), 0) / 1000
  // Each right answer of this run adds 0.2 to the earlier gain: a gain of 4 and three right
  // answers make 4.6. correctCount already holds the earlier ones, so they are taken off again for
  // this sum. Fields such as scoreGain and reviewCount depend on `before` alone and do not move
  // with new answers.
  return {
    questionCount,
    correctCount,
    wrongCount: questionCount - correctCount,
    correctRate: questionCount > 0 ? correctCount / questionCount : null,
    studySeconds: (before ? studySeconds(studentId, 0) : 0) + Math.round(answering),
    dimensionEffectiveSum: (before?.gain ?? 0) + (correctCount - (before?.correct ?? 0)) * 0.2,
    perfectCount: answers.filter(({ result }) => result.isPerfect).length + (before ? 9 : 0),
    reviewCount: before ? 14 : 0,
    scoreGain: before ? 18.4 : 0,
    scoreLoss: before ? 3.2 : 0,
    masteryDelta: before ? 6.5 : 0,
    dimensionDelta: before?.gain ?? 0,
    avgDimensionDelta: before ? 0.4 : null,
    distractionPenaltyCount: before ? 1 : 0,
    focusRewardBonus: before ? 2 : 0,
  }
}

/**
 * Oldest day first: with 7 days, index 0 lies 6 days back and index 6 is today.
 */
const dailyStudy: Answer = (id, { days = '7' }) => ({
  days: Array.from({ length: Number(days) }, (_, index) => {
    const daysBack = Number(days) - 1 - index
    return { date: dayAgo(daysBack), seconds: studySeconds(id, daysBack) }
  }),
})

/**
 * Day 0 is today, so the sum covers today and the 91 days before it.
 */
const totalStudy: Answer = (id) => ({
  totalSeconds: Array.from({ length: 92 }, (_, day) => studySeconds(id, day)).reduce((sum, day) => sum + day, 0),
})

const family = (id: string, label: string, count: number, share: number) => ({ id, label, count, share })

/**
 * The figures agree with each other and should be changed together: the families' counts add up to
 * the 74 attributed, these and the 12 others make 86 wrong, and a share is the percentage of 74,
 * as 29 / 74 gives 39. In reviewGap, 31 and 55 make 86 again.
 */
const errorAttribution: Answer = (id) =>
  hasHistory(id)
    ? {
        ready: true,
        totals: { wrong: 86, attributed: 74, unAttributed: 12, unconfirmed: 5, coveragePct: 86 },
        percentagesAvailable: true,
        families: [
          family('execution', '执行偏差', 29, 39),
          family('comprehension', '审题理解', 21, 28),
          family('knowledge', '知识缺口', 13, 18),
          family('reasoning', '推理断点', 8, 11),
          family('strategy', '策略不当', 3, 4),
        ],
        topErrorTypes: [{ type: '计算失误', count: 17, share: 23 }],
        reviewGap: { neverOpened: 9, total: 86, notReviewed: 31, share: 36, reviewedCount: 55 },
        suggestions: [{ family: 'execution', action: '先把 17 道计算失误重做一遍' }],
      }
    : { ready: false, totals: { wrong: 0, attributed: 0 }, families: [], topErrorTypes: [], suggestions: [] }

/**
 * Weeks are counted backwards: index 0 begins 6 days ago and includes today, index 1 begins 13
 * days ago.
 */
const attributionTrend: Answer = (id) => ({
  ready: hasHistory(id),
  points: (hasHistory(id) ? [18, 23, 21, 24, 27, 30, 26, 33] : []).map((wrong, weekIndex) => ({
    weekIndex,
    windowStart: dayAgo(7 * weekIndex + 6),
    wrong,
  })),
})

/**
 * `more` is spread last and can replace a default, as the first paper below does with its status.
 */
const paper = (id: string, daysBack: number, subject: string, kind: string, more: object) => ({
  id,
  subject,
  kind,
  title: `${subject}${kind === 'exam' ? '单元卷' : '作业'}`,
  status: 'done',
  createdAt: timeAgo(daysBack, '20:05'),
  denominatorKind: 'count',
  ...more,
})

const papers: Answer = (id) =>
  hasHistory(id)
    ? [
        paper('paper-1', 0, '英语', 'homework', { status: 'analyzing' }),
        paper('paper-2', 2, '数学', 'exam', {
          summary: { wrong: 4, accuracyPct: 82 },
          remediationTotal: 4,
          remediationDone: 1,
        }),
        paper('paper-3', 4, '物理', 'homework', {
          summary: { wrong: 3, accuracyPct: 78 },
          remediationTotal: 3,
          remediationDone: 3,
        }),
        paper('paper-4', 9, '语文', 'homework', { summary: { wrong: 2, accuracyPct: 90 } }),
        paper('paper-5', 16, '数学', 'homework', {
          summary: { wrong: 5, accuracyPct: 74 },
          remediationTotal: 5,
          remediationDone: 4,
        }),
      ]
    : []

const UNITS = ['三角形', '全等三角形', '轴对称', '整式的乘法与因式分解', '分式']
const LATER_UNITS = ['二次根式', '勾股定理', '平行四边形', '一次函数', '数据的分析']
const LESSONS = ['概念与性质', '判定方法', '综合练习']

/**
 * A volume reaches from `start` up to but not including `end`, counted in step indexes: 0 to 5
 * covers steps 0 to 4. These bounds are written as numbers, so a unit added to either list calls
 * for new bounds as well.
 */
function textbook() {
  // The index runs on through both volumes and is part of the lesson ids, which keeps them
  // distinct: the second lesson of step 6 is lesson-6-1.
  const steps = [...UNITS, ...LATER_UNITS].map((unitName, index) => ({
    index,
    volumeId: index < UNITS.length ? 'math-8a' : 'math-8b',
    volumeName: index < UNITS.length ? '八年级上册' : '八年级下册',
    unitName,
    lessons: LESSONS.map((name, lesson) => ({ id: `lesson-${index}-${lesson}`, name, requirementBasis: 'lesson' })),
  }))
  const volume = (volumeId: string, name: string, start: number, end: number, scheduleLabel: string) => ({
    volumeId,
    name,
    start,
    end,
    unitCount: end - start,
    scheduleLabel,
  })
  return {
    subject: '数学',
    catalog: { id: 'catalog-math', version: 'rj', versionLabel: '人教版' },
    volumes: [
      volume('math-8a', '八年级上册', 0, 5, '9 月 — 次年 1 月'),
      volume('math-8b', '八年级下册', 5, 10, '2 月 — 6 月'),
    ],
    steps,
    total: steps.length,
    cursor: 3,
  }
}

/**
 * Both cases carry the same keys; without history the lists are empty, and catalog and cursor are
 * null.
 */
const textbookView: Answer = (id) =>
  hasHistory(id) ? textbook() : { subject: '', catalog: null, volumes: [], steps: [], total: 0, cursor: null }

const WORDS = ['necessary', 'environment', 'experience', 'although', 'surface', 'describe']

/**
 * proportion is Nhat / N, here 1684 / 2560 = 0.658, and the measured counts of the two levels, 480
 * and 432, make the 912 above them. The 18 words at risk are the six of WORDS, gone through three
 * times.
 */
const vocabularyReport: Answer = (id) =>
  hasHistory(id)
    ? {
        overall: {
          N: 2560,
          Nhat: 1684,
          proportion: 0.658,
          measuredCount: 912,
          everSeenCount: 1530,
          scheduledReviewCount: 64,
        },
        levels: [
          { level: 'primary', measuredCount: 480, masteredCount: 431 },
          { level: 'junior', measuredCount: 432, masteredCount: 296 },
        ],
        weakWords: WORDS.map((word) => ({ word, level: 'junior', masteryScore: 31 })),
        atRiskWords: Array.from({ length: 18 }, (_, index) => ({
          word: WORDS[index % WORDS.length],
          level: 'junior',
          masteryScore: 58,
          nextReviewAt: timeAgo(0, '08:00'),
        })),
      }
    : { overall: { N: 0, Nhat: 0, proportion: 0, measuredCount: 0 }, levels: [], weakWords: [], atRiskWords: [] }

const PHRASES = ['见微知著', '不期而至', '锲而不舍', '相得益彰']

/**
 * The radar counts of the two levels, 134 and 102, add up to the 236 measured phrases; keep that
 * sum when changing one of them.
 */
const phrasesReport: Answer = (id) =>
  hasHistory(id)
    ? {
        overall: { N: 640, measuredCount: 236, masteredCount: 143 },
        levels: [
          { level: 'primary', radar: { needsImprovement: 9, pass: 21, good: 46, excellent: 58 } },
          { level: 'junior', radar: { needsImprovement: 24, pass: 30, good: 33, excellent: 15 } },
        ],
        weakPhrases: PHRASES.map((text) => ({ text, category: 'idiom', level: 'junior', masteryScore: 28 })),
        atRiskPhrases: PHRASES.slice(1).map((text) => ({ text, masteryScore: 55, nextReviewAt: timeAgo(0, '08:00') })),
      }
    : { overall: { N: 0, measuredCount: 0, masteredCount: 0 }, levels: [], weakPhrases: [], atRiskPhrases: [] }

const composition = (genreName: string, daysBack: number, completed: boolean, segments: number) => ({
  genreName,
  completed,
  segments,
  lastAt: timeAgo(daysBack, '20:40'),
})

const writingStats: Answer = (id) => ({
  items: hasHistory(id)
    ? [
        composition('记叙文', 1, false, 4),
        composition('说明文', 5, true, 6),
        composition('记叙文', 12, true, 7),
        composition('书信', 21, true, 3),
        composition('记叙文', 33, true, 6),
        composition('读后感', 47, true, 5),
        composition('记叙文', 68, true, 5),
      ]
    : [],
})

/**
 * resumeFrom counts questions from 1: 17 answered of 26 gives 18, and a finished passage gives
 * null. `answered` must not exceed `total`, because `finished` tests for equality. The id is built
 * from the title, so titles have to differ.
 */
const passage = (title: string, daysBack: number, answered: number, total: number) => ({
  passageId: `passage-${title}`,
  title,
  answered,
  total,
  finished: answered === total,
  resumeFrom: answered < total ? answered + 1 : null,
  lastPracticedAt: timeAgo(daysBack, '21:00'),
})

const readingProgress: Answer = (id) =>
  hasHistory(id)
    ? [
        passage('背影', 1, 17, 26),
        passage('白杨礼赞', 6, 22, 22),
        passage('The Giant Turnip', 10, 14, 14),
        passage('苏州园林', 19, 9, 24),
        passage('爱莲说', 34, 8, 8),
      ]
    : []

/** What the pupil's home reads; an area that answers one of these itself takes it over. */
const ANSWERS: Record<string, Answer> = {
  '/students/:id/reports/summary': (id, { from = '', to = '' }) =>
    hasHistory(id) && from <= to ? { attempts: 412, correctRate: 0.791 } : { attempts: 0, correctRate: null },
  '/students/:id/reports/error-attribution': errorAttribution,
  '/students/:id/reports/error-attribution/trend': attributionTrend,
  '/students/:id/behavior/total-study': totalStudy,
  '/students/:id/behavior/daily-study': dailyStudy,
  '/students/:id/behavior/daily-summary': (id, { date = dayAgo(0) }, store) => dailySummary(store, id, date),
  '/students/:id/wallet': (id, _query, store) => {
    // Two for each answer sent today, on top of 34 from earlier in the day. With three answers a
    // pupil with history has earned 40 today, which makes a balance of 852 and a total of 2990.
    const earned = answersToday(store, id).length * 2 + (hasHistory(id) ? 34 : 0)
    return {
      balance: earned + (hasHistory(id) ? 812 : 0),
      totalEarned: earned + (hasHistory(id) ? 2950 : 0),
      currencyName: '糖豆',
      currencyIcon: '🍬',
      todayEarned: earned,
      dailyEarnCap: 120,
    }
  },
  '/students/:id/exam-papers': papers,
  '/textbook-sync/:id': textbookView,
  '/students/:id/vocabulary/report': vocabularyReport,
  '/students/:id/cn-phrases/report': phrasesReport,
  '/students/:id/writing/stats': writingStats,
  '/reading/students/:id/progress': readingProgress,
  '/students/:id/skills/marks': (id) => skillMarksOf(id),
  '/students/:id/skills/:skillId/detail': (id, _query, _store, { skillId = '' }) => {
    // A skill without a detail has to end as a not-found error here, or the route would answer
    // with an empty body.
    const detail = skillDetailOf(id, skillId)
    if (!detail) throw notFound('技能')
    return detail
  },
  '/students/:id/capability/dimensions/:dimensionId/insight': (id, _query, _store, { dimensionId = '' }) =>
    insightOf(id, dimensionId),
}

const portrait: Area = ({ app, store, person }) => {
  // Fastify runs a registered plugin when it loads, not at this call. Routes that other areas add
  // directly during setup are therefore in place when hasRoute looks for them, whatever the order
  // of the areas.
  app.register(async (last) => {
    for (const [path, answer] of Object.entries(ANSWERS)) {
      // Fastify throws when a method and path are declared twice, so a path that is taken stays
      // with its owner. The prefix is put in front because hasRoute looks for the full URL, while
      // `get` adds it by itself.
      if (last.hasRoute({ method: 'GET', url: `${last.prefix}${path}` })) continue
      last.get(path, async (request: FastifyRequest) => {
        person(request)
        const params = request.params as Params
        return answer(params.id ?? '', request.query as Params, store, params)
      })
    }
  })
}

export default portrait
