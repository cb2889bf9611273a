import type { reportsApi } from '#api/reportsApi.ts'
import { clamp } from '#domain/numbers.ts'
import { childrenOf } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { adviceAgainst, causeOf } from '#model/judge/causes.ts'
import { answersOf, readSentencesOf } from '#model/practice/answers.ts'
import { type Attempt, attemptsOf, findAttempt, isWrong, masteryChangeOf, tally } from '#model/practice/attempts.ts'
import { causeTimelineOf } from '#model/practice/causeTimeline.ts'
import { dimensionChangesOf } from '#model/practice/dimensions.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { openPoints } from '#model/school/contentNodes.ts'
import { KNOWLEDGE_GROUPS } from '#model/school/knowledge.ts'
import { findRequirement, requirementsOf, SYLLABUS } from '#model/school/syllabus.ts'
import { FAMILY_LABELS, familyOf } from '#seed/causeFamilies.ts'
import { answer } from '#server/answer.ts'
import { dayAgo, lastDays, timeInWords } from '#server/days.ts'
import { forbidden } from '#server/errors.ts'
import { countOf, groupsOf, rounded, shareOf, sharesOf, sumOf } from '#server/sums.ts'

/** Shares of fewer mistakes than this would say nothing. */
const ENOUGH_MISTAKES = 10

answer<typeof reportsApi.summary>('GET /students/:id/reports/summary', ({ pupil, query }) => {
  const attempts = answersOf(pupil._id, query)
  return {
    attempts: attempts.length,
    correctRate: tally(attempts).correctRate,
    masteryChanges: countOf(attempts, (attempt) => masteryChangeOf(attempt) > 0),
    capabilityDeltaSum: rounded(sumOf(dimensionChangesOf(pupil._id, query), ({ delta }) => delta)),
  }
})

const causesOf = (wrongs: Attempt[]) => wrongs.flatMap((attempt) => causeOf(attempt) ?? [])

/** With the share of each in all of them. */
function withShares<Part extends { count: number }>(parts: Part[]) {
  const shares = sharesOf(parts.map(({ count }) => count))
  return parts.map((part, at) => ({ ...part, share: shares[at] }))
}

const familiesOf = (causes: string[]) =>
  withShares(groupsOf(causes, familyOf).map(([id, { length: count }]) => ({ id, label: FAMILY_LABELS[id], count })))

function mostOf(families: { label: string; count: number }[]): string {
  const [{ count }] = families
  const most = families.filter((family) => family.count === count)
  const names = most.map(({ label }) => `「${label}」`).join('')
  return most.length > 1 ? `最多的是${names}，各有 ${count} 道。` : `最多的一类是${names}，有 ${count} 道。`
}

const weeksIn = ({ weeks }: { weeks?: string }) => clamp(Math.floor(Number(weeks)) || 6, 1, 520)
const weekAgo = (weeks: number) => ({ from: dayAgo(7 * weeks + 6), to: dayAgo(7 * weeks) })
const recentOf = (studentId: string, days = '30') => attemptsOf(studentId, lastDays(Number(days)))

const typesOf = (wrongs: Attempt[]) => groupsOf(causesOf(wrongs), (cause) => cause).map(([type]) => type)

answer<typeof reportsApi.wrongTopics>('GET /students/:id/reports/wrong-topics', ({ pupil, query }) => {
  const attempts = recentOf(pupil._id, query.days)
  const themes = groupsOf(attempts.filter(isWrong), ({ reqId }) => reqId).map(([reqId, wrongs]) => {
    const totalAttempts = countOf(attempts, (attempt) => attempt.reqId === reqId)
    const errorTypes = typesOf(wrongs)
    return {
      reqId,
      name: wrongs[0].topic,
      wrongCount: wrongs.length,
      totalAttempts,
      errorRate: wrongs.length / totalAttempts,
      // One miss in one answer weighs less than four in five.
      weakness: shareOf(wrongs.length, totalAttempts + 2),
      uniquePatterns: errorTypes.length,
      mergedCount: causesOf(wrongs).length - errorTypes.length,
      lastWrongAt: timeInWords(wrongs.at(-1)!.createdAt),
      errorTypes,
    }
  })
  return { ready: true, themes: themes.sort((one, other) => other.weakness - one.weakness) }
})

const changesOf = ({ submission }: Attempt) => Math.max(0, (submission.answerChanges?.length ?? 0) - 1)
const sawHelp = ({ submission }: Attempt) => Object.values(submission.helpViewed ?? {}).some(Boolean)

/** The report has no word of its own for thoughts that say too little. */
const reasoningOf = ({ reasoningLevel }: Attempt['result']) =>
  reasoningLevel === 'unclear' ? 'partial' : reasoningLevel

/** How the wrong answers came about, and which dimensions paid for them. */
function habitsOf(wrongs: Attempt[]) {
  const reasoned = (level: string) => countOf(wrongs, ({ result }) => reasoningOf(result) === level)
  const rateOf = (holds: (attempt: Attempt) => unknown) => shareOf(countOf(wrongs, holds), wrongs.length)
  const losses = wrongs.flatMap(({ result }) => result.capabilityDeltas ?? []).filter(({ delta }) => delta < 0)
  return {
    reasoning: {
      blank: reasoned('blank'),
      error: reasoned('error'),
      partial: reasoned('partial'),
      clear: reasoned('clear'),
    },
    behavior: {
      changedRate: rateOf(changesOf),
      distractionRate: rateOf(({ distractionCount }) => distractionCount),
      helpRate: rateOf(sawHelp),
    },
    capabilityDrag: groupsOf(losses, ({ dimension }) => dimension)
      .sort(([, one], [, other]) => sumOf(one, ({ delta }) => delta) - sumOf(other, ({ delta }) => delta))
      .slice(0, 3)
      .map(([dimension]) => ({ dimension })),
  }
}

answer<typeof reportsApi.errorAttribution>('GET /students/:id/reports/error-attribution', ({ pupil, query }) => {
  const span = lastDays(Number(query.days ?? 30))
  const wrongs = attemptsOf(pupil._id, span, query.subject).filter(isWrong)
  // The figures above the analysis count them too, but they have no cause.
  const missed = countOf(readSentencesOf(pupil._id, span, query.subject), isWrong)
  const causes = causesOf(wrongs)
  const topErrorTypes = withShares(
    groupsOf(causes, (cause) => cause).map(([type, { length: count }]) => ({
      type,
      count,
      familyLabel: FAMILY_LABELS[familyOf(type)],
    })),
  ).slice(0, 5)
  const reviewedAs = (...levels: string[]) =>
    countOf(wrongs, ({ result }) => levels.includes(result.reviewEval?.reviewLevel ?? ''))
  const notReviewed = reviewedAs('not_reviewed')
  const skipped = countOf(wrongs, ({ submission }) => submission.reviewSkipped && !submission.reviewAttempts?.length)
  const unanalysed = countOf(wrongs, ({ result }) => !result.errorAnalysis)
  const families = familiesOf(causes)
  const leaders = topErrorTypes.slice(0, 3)
  return {
    ready: true,
    conclusion:
      families[0] &&
      `这段时间错了 ${wrongs.length} 道题${missed ? `（另有 ${missed} 句精读没读对）` : ''}，${mostOf(families)}`,
    totals: {
      wrong: wrongs.length,
      attributed: causes.length,
      unAttributed: unanalysed,
      // The analysis of the others found no cause.
      unconfirmed: wrongs.length - causes.length - unanalysed,
      coveragePct: shareOf(causes.length, wrongs.length),
    },
    percentagesAvailable: causes.length >= ENOUGH_MISTAKES,
    families,
    topErrorTypes,
    pareto: { topN: leaders.length, share: sumOf(leaders, ({ share }) => share) },
    ...habitsOf(wrongs),
    recentWrongs: wrongs
      .slice(-6)
      .reverse()
      .map((each) => ({ attemptId: each.id, name: each.topic, primaryErrorType: causeOf(each), at: each.createdAt })),
    reviewGap: {
      total: wrongs.length,
      notReviewed,
      share: shareOf(notReviewed, wrongs.length),
      // The page would say that reading the question closely is switched off, and here nobody can switch it off.
      neverOpened: false,
      skipped,
      reviewedCount: wrongs.length - notReviewed,
      weakOrPartial: reviewedAs('weak', 'partial'),
    },
    suggestions: topErrorTypes.slice(0, 1).map(({ type }) => ({
      family: familyOf(type),
      label: FAMILY_LABELS[familyOf(type)],
      text: adviceAgainst(type, wrongs.findLast((each) => causeOf(each) === type)!.subject),
      action: '去知识与能力里看看',
    })),
  }
})

answer<typeof reportsApi.attributionTrend>('GET /students/:id/reports/error-attribution/trend', ({ pupil, query }) => {
  const points = Array.from({ length: weeksIn(query) }, (_, weekIndex) => {
    const week = weekAgo(weekIndex)
    const wrongs = attemptsOf(pupil._id, week).filter(isWrong)
    const topFamilyLabel = familiesOf(causesOf(wrongs))[0]?.label
    return { weekIndex, windowStart: week.from, wrong: wrongs.length, topFamilyLabel }
  })
  const ready = points.some(({ wrong }) => wrong > 0)
  const [to, from] = points.map(({ topFamilyLabel }) => topFamilyLabel)
  const direction = points[0]?.wrong < points[1]?.wrong ? 'improve' : 'shift'
  const text = `最多的错因从上周的「${from}」变成了这周的「${to}」。`
  return {
    ready,
    points: ready ? points.toReversed() : [],
    migrations: from && to && from !== to ? [{ from, to, direction, text }] : [],
    migrationNote: from && from === to ? `这两周最多的错因都是「${to}」。` : undefined,
  }
})

answer<typeof reportsApi.attributionMatrix>(
  'GET /students/:id/reports/error-attribution/matrix',
  ({ pupil, query }) => ({
    axes: Object.entries(FAMILY_LABELS).map(([id, label]) => ({ id, label })),
    rows: groupsOf(recentOf(pupil._id, query.days).filter(isWrong), ({ reqId }) => reqId)
      .slice(0, Number(query.topNodes ?? 8))
      .map(([reqId, wrongs]) => ({
        reqId,
        name: wrongs[0].topic,
        topErrorType: typesOf(wrongs)[0],
        families: Object.fromEntries(familiesOf(causesOf(wrongs)).map(({ id, count }) => [id, count])),
        total: wrongs.length,
        unAttributed: wrongs.length - causesOf(wrongs).length,
      })),
    minCellForHeat: 2,
  }),
)

answer<typeof reportsApi.attemptAttribution>(
  'GET /students/:id/reports/error-attribution/attempt/:attemptId',
  ({ pupil, params: { attemptId = '' } }) => {
    const attempt = findAttempt(pupil._id, attemptId)
    const { errorAnalysis, reviewEval, degraded } = attempt.result
    const cause = causeOf(attempt)
    return {
      ready: true,
      primaryErrorType: cause,
      familyLabel: cause && FAMILY_LABELS[familyOf(cause)],
      arbitrated: Boolean(errorAnalysis?.arbitrated),
      arbitratedFrom: errorAnalysis?.arbitrated?.from,
      reviewLevel: reviewEval?.reviewLevel,
      reasoningLevel: reasoningOf(attempt.result),
      durationSeconds: attempt.seconds,
      changedAnswer: changesOf(attempt) > 0,
      changedTimes: changesOf(attempt),
      distractionCount: attempt.distractionCount,
      helpViewed: sawHelp(attempt),
      explanation: errorAnalysis?.detail,
      attributionAvailable: !degraded,
    }
  },
)

answer<typeof reportsApi.errorTimeline>('GET /students/:id/reports/error-attribution/timeline', ({ pupil, query }) =>
  causeTimelineOf(pupil._id, query),
)

const SOLO_LABELS = { P: '前结构', U: '单点结构', M: '多点结构', R: '关联结构', E: '抽象拓展' }
const GAP_BANDS = [
  ['above', '超出要求', 1],
  ['meet', '达到要求', 0],
  ['near', '差一层', -1],
  ['far', '差两层及以上', -2],
] as const

const structuresOf = (attempts: Attempt[]) => attempts.flatMap(({ result }) => result.solo ?? [])
const meetRateOf = (structures: { gap: number }[]) =>
  structures.length
    ? shareOf(
        countOf(structures, ({ gap }) => gap >= 0),
        structures.length,
      )
    : null

answer<typeof reportsApi.soloDistribution>('GET /students/:id/reports/solo-distribution', ({ pupil, query }) => {
  const all = structuresOf(recentOf(pupil._id, query.days))
  const [weakest] = groupsOf(
    all.filter(({ gap }) => gap < 0),
    ({ level }) => level,
  )
  const weeks = weeksIn(query)
  return {
    samples: all.length,
    percentagesAvailable: all.length >= ENOUGH_MISTAKES,
    meetRate: meetRateOf(all),
    weakest: weakest && { label: SOLO_LABELS[weakest[0]], count: weakest[1].length },
    levels: withShares(
      Object.entries(SOLO_LABELS).map(([level, label]) => ({
        level,
        label,
        count: countOf(all, (each) => each.level === level),
      })),
    ),
    gapBands: withShares(
      GAP_BANDS.map(([band, label, gap]) => ({
        band,
        label,
        count: countOf(all, (each) => clamp(each.gap, -2, 1) === gap),
      })),
    ),
    trend: Array.from({ length: weeks }, (_, index) => {
      const week = weekAgo(weeks - 1 - index)
      const structures = structuresOf(attemptsOf(pupil._id, week))
      return { weekStart: week.from, samples: structures.length, meetRate: meetRateOf(structures) }
    }),
  }
})

/** The share of the query's pairs of characters that a text holds too: it stands in for a search by meaning. */
function likenessTo(query: string): (text: string) => number {
  const length = Math.max(1, query.length - 1)
  const pairs = [...new Set(Array.from({ length }, (_, at) => query.slice(at, at + 2)))]
  return (text) => countOf(pairs, (pair) => text.includes(pair)) / pairs.length
}

/** A knowledge point that bears its requirement's name is told by that, which says more. */
const searchedKnowledge = () => [
  ...[...KNOWLEDGE_GROUPS, ...openPoints().filter(({ reqId, name }) => findRequirement(reqId)?.name !== name)].map(
    ({ id, name, nodeType }) => ({ nodeId: id, name, nodeType }),
  ),
  ...[...SYLLABUS.keys()]
    .flatMap(requirementsOf)
    .map(({ id, name, clause }) => ({ nodeId: id, name, nodeType: 'knowledge_point', text: clause })),
]

answer<typeof reportsApi.semanticSearch>('GET /semantic/search', ({ person, query: { q = '', limit = '8' } }) => {
  if (!switches().semanticQuery) throw forbidden('语义搜索未开放')
  const likeness = likenessTo(q)
  const best = <T>(list: T[], textOf: (entry: T) => string) =>
    list
      .map((entry) => ({ entry, score: likeness(textOf(entry)) }))
      .filter(({ score }) => score >= 0.25)
      .sort((one, other) => other.score - one.score)
      .slice(0, Number(limit))
  const pupilIds = person.studentId ? [person.studentId] : childrenOf(person).map(({ _id }) => _id)
  const answered = groupsOf(
    pupilIds.flatMap((id) => attemptsOf(id)),
    ({ questionId }) => questionId,
  )
  return {
    knowledge: best(searchedKnowledge(), ({ name }) => name).map(({ entry }) => entry),
    questions: best(answered, ([id, [{ topic }]]) => topic + findQuestion(id).content).map(
      ({ entry: [questionId, attempts], score }) => ({
        questionId,
        correct: attempts.at(-1)!.result.isCorrect ?? undefined,
        distance: score,
      }),
    ),
  }
})
