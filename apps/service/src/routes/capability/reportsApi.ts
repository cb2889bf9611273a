import type { reportsApi } from '#api/reportsApi.ts'
import { type Attempt, attemptsOf, isWrong, masteryChangeOf, tally } from '#model/attempts.ts'
import { causeOf, FAMILY_LABELS, familyOf } from '#model/causes.ts'
import { dayAgo, lastDays } from '#model/days.ts'
import { dimensionChangesOf } from '#model/dimensions.ts'
import { countOf, groupsOf, rounded, shareOf, sumOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'

/** Shares of fewer mistakes than this would say nothing. */
const ENOUGH_MISTAKES = 10

answer<typeof reportsApi.summary>('GET /students/:id/reports/summary', ({ pupil, query }) => {
  const attempts = attemptsOf(pupil._id, query)
  return {
    attempts: attempts.length,
    correctRate: tally(attempts).correctRate,
    masteryChanges: countOf(attempts, masteryChangeOf),
    capabilityDeltaSum: rounded(sumOf(dimensionChangesOf(pupil._id, query), ({ delta }) => delta)),
  }
})

const causesOf = (wrongs: Attempt[]) => wrongs.flatMap((attempt) => causeOf(attempt) ?? [])

const familiesOf = (causes: string[]) =>
  groupsOf(causes, familyOf).map(([id, { length: count }]) => ({
    id,
    label: FAMILY_LABELS[id],
    count,
    share: shareOf(count, causes.length),
  }))

answer<typeof reportsApi.errorAttribution>('GET /students/:id/reports/error-attribution', ({ pupil, query }) => {
  const wrongs = attemptsOf(pupil._id, lastDays(Number(query.days ?? 30)), query.subject).filter(isWrong)
  const causes = causesOf(wrongs)
  const topErrorTypes = groupsOf(causes, (cause) => cause)
    .slice(0, 5)
    .map(([type, { length: count }]) => ({
      type,
      count,
      share: shareOf(count, causes.length),
      familyLabel: FAMILY_LABELS[familyOf(type)],
    }))
  const reviewedAs = (...levels: string[]) =>
    countOf(wrongs, ({ result }) => levels.includes(result.reviewEval?.reviewLevel ?? ''))
  const notReviewed = reviewedAs('not_reviewed')
  const skipped = countOf(wrongs, ({ submission }) => submission.reviewSkipped && !submission.reviewAttempts?.length)
  return {
    ready: wrongs.length > 0,
    totals: {
      wrong: wrongs.length,
      attributed: causes.length,
      unAttributed: wrongs.length - causes.length,
      unconfirmed: countOf(
        wrongs,
        ({ result: { errorAnalysis: error } }) => !error?.arbitrated && (error?.confidence ?? 1) < 0.7,
      ),
      coveragePct: shareOf(causes.length, wrongs.length),
    },
    percentagesAvailable: causes.length >= ENOUGH_MISTAKES,
    families: familiesOf(causes),
    topErrorTypes,
    reviewGap: {
      total: wrongs.length,
      notReviewed,
      share: shareOf(notReviewed, wrongs.length),
      neverOpened: notReviewed - skipped,
      skipped,
      reviewedCount: wrongs.length - notReviewed,
      weakOrPartial: reviewedAs('weak', 'partial'),
    },
    suggestions: topErrorTypes
      .slice(0, 1)
      .map(({ type, count }) => ({ family: familyOf(type), action: `先把 ${count} 道${type}重做一遍` })),
  }
})

answer<typeof reportsApi.attributionTrend>('GET /students/:id/reports/error-attribution/trend', ({ pupil, query }) => {
  const points = Array.from({ length: Number(query.weeks ?? 6) }, (_, weekIndex) => {
    const week = { from: dayAgo(7 * weekIndex + 6), to: dayAgo(7 * weekIndex) }
    const wrongs = attemptsOf(pupil._id, week).filter(isWrong)
    const topFamilyLabel = familiesOf(causesOf(wrongs))[0]?.label
    return { weekIndex, windowStart: week.from, wrong: wrongs.length, topFamilyLabel }
  })
  const ready = points.some(({ wrong }) => wrong > 0)
  return { ready, points: ready ? points : [] }
})
