import type { BehaviourEvent, behaviorApi, DimensionDelta } from '#api/behaviorApi.ts'
import { monthKeyOf } from '#domain/dateKeys.ts'
import { isProcessDimension } from '#domain/dimensions.ts'
import { addDaysToKey, isoWeekKeyOf } from '#domain/periods.ts'
import type { Pupil } from '#model/family/pupils.ts'
import {
  behaviourEvents,
  bookPenalty,
  type Penalty,
  penaltiesOf,
  secondsBySubject,
  stretchesOf,
  studySecondsOf,
} from '#model/family/studyTime.ts'
import { answersOf } from '#model/practice/answers.ts'
import { attemptsOf, masteryChangeOf, tally } from '#model/practice/attempts.ts'
import { dimensionChangesOf, dimensionsOf, scoreOfChanges } from '#model/practice/dimensions.ts'
import { behaviourSummaryOf } from '#model/practice/focus.ts'
import { followEvent, liveOf, openQuestionOf, staysAt } from '#model/practice/presence.ts'
import { tellOfAbsence } from '#model/work/goals/familyNews.ts'
import { followStay } from '#model/work/goals/trainingStays.ts'
import { answer, control } from '#server/answer.ts'
import { checkedDay, dated, daysOf, lastDays, onDay, today } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { placesIn } from '#server/growingLists.ts'
import { memory, slice } from '#server/store.ts'
import { countOf, groupsOf, rounded, sumOf } from '#server/sums.ts'

/** By family: whether a parent has agreed to focus monitoring. */
const consent = slice('focusConsent', 1, (): Record<string, boolean> => ({ 't-family': true }))
/** What trials look at: the events that came again and were refused, and the penalties of this run. */
const seen = memory(() => ({ doubles: 0, penalties: [] as { studentId: string; points: number }[] }))

const placeOfEvent = placesIn(behaviourEvents, ({ eventId }) => eventId)

answer<typeof behaviorApi.ingest, { events?: BehaviourEvent[] }>(
  'POST /behavior/events',
  { events: [{}] },
  ({ pupil, body }) => {
    if (!Array.isArray(body.events)) throw badRequest('缺少事件')
    tellOfAbsence(pupil._id)
    for (const event of body.events) {
      if (placeOfEvent(event.eventId) >= 0) {
        seen().doubles++
        continue
      }
      behaviourEvents().push({ ...event, studentId: pupil._id, ...dated() })
      followEvent(pupil._id, event, consent()[pupil.tenantId] === true)
      followStay(pupil._id, event)
    }
  },
)

control('GET /behavior', () => ({ events: behaviourEvents(), ...seen() }))

answer<typeof behaviorApi.focusConsent>('GET /behavior/focus-consent', ({ person }) => ({
  enabled: consent()[person.tenantId] === true,
}))

answer.parent<typeof behaviorApi.setFocusConsent, { enabled?: boolean }>(
  'PUT /behavior/focus-consent',
  ({ person, body }) => {
    consent()[person.tenantId] = body.enabled === true
  },
)

/** Study at a question that was begun and not ended: it is lost when the pupil leaves. */
function unfinishedSecondsOf(studentId: string): number {
  const question = openQuestionOf(studentId)
  // The page tells of its events some seconds late, but an answer is known at once.
  if (!question || Date.parse(attemptsOf(studentId).at(-1)?.createdAt ?? '') >= question.at) return 0
  const stays = staysAt(studentId, Date.now() - question.at, question.id)
  return Math.round(sumOf(stays, ({ from, until }) => until - from) / 1000)
}

/** Takes focus points, if the family wants that. */
function penalise({ _id, tenantId }: Pupil, kind: Penalty['kind'], points: number): boolean {
  if (!consent()[tenantId]) return false
  bookPenalty(_id, kind, points)
  seen().penalties.push({ studentId: _id, points })
  return true
}

answer<typeof behaviorApi.distractionPenalty>('POST /students/:id/behavior/distraction-penalty', ({ pupil, query }) => {
  const isLeaving = query.points === '-2'
  const applied = penalise(pupil, 'distraction', isLeaving ? -2 : -1)
  // Who only looked away can still finish the question, and all of its time counts.
  return { applied, unfinishedSeconds: applied && isLeaving ? unfinishedSecondsOf(pupil._id) : 0 }
})

answer<typeof behaviorApi.endStudyPenalty>('POST /students/:id/behavior/end-study-penalty', ({ pupil }) => {
  penalise(pupil, 'end-study', -1)
})

answer<typeof behaviorApi.unfinished>('GET /students/:id/behavior/unfinished', ({ pupil }) => {
  const seconds = unfinishedSecondsOf(pupil._id)
  return { hasUnfinished: seconds > 0, seconds }
})

answer<typeof behaviorApi.subjectTime>('GET /students/:id/behavior/subject-time', ({ pupil, query }) => ({
  subjects: secondsBySubject(pupil._id, query),
}))

answer<typeof behaviorApi.dailyStudy>('GET /students/:id/behavior/daily-study', ({ pupil, query }) => ({
  days: daysOf(lastDays(Number(query.days ?? 7))).map((date) => ({
    date,
    seconds: studySecondsOf(pupil._id, onDay(date)),
  })),
}))

answer<typeof behaviorApi.totalStudy>('GET /students/:id/behavior/total-study', ({ pupil }) => ({
  totalSeconds: studySecondsOf(pupil._id),
}))

answer<typeof behaviorApi.live>('GET /students/:id/behavior/live', ({ pupil }) => liveOf(pupil._id))

answer<typeof behaviorApi.timeline>('GET /students/:id/behavior/timeline', ({ pupil, query }) =>
  stretchesOf(pupil._id, onDay(query.date))
    .map(({ start, end, kind, seconds }) => ({ start, end, kind, seconds }))
    .sort((one, other) => one.start.localeCompare(other.start)),
)

answer<typeof behaviorApi.activeDays>('GET /students/:id/behavior/active-days', ({ pupil, query }) =>
  groupsOf(stretchesOf(pupil._id, query), ({ day }) => day).map(([date, { length }]) => ({ date, count: length })),
)

answer<typeof behaviorApi.stats>('GET /students/:id/behavior/stats', ({ pupil: { _id }, query }) => {
  const { granularity, summaryScope } = query
  const [from, to] = [query.from ?? today(), query.to ?? today()].map(checkedDay)
  const days = daysOf({ from, to })
  const keyOf = granularity === 'month' ? monthKeyOf : granularity === 'week' ? isoWeekKeyOf : (day: string) => day
  const points = groupsOf(days, keyOf).map(([key, own]) => {
    const { avgFocusScore, activeStudySeconds } = behaviourSummaryOf(_id, { from: own[0], to: own[own.length - 1] })
    return { key, focusScore: avgFocusScore, activeStudySeconds }
  })
  const hasStudied = points.some(({ activeStudySeconds }) => activeStudySeconds > 0)
  const series = hasStudied ? points.sort((one, other) => one.key.localeCompare(other.key)) : []
  if (summaryScope !== 'range') return { summary: behaviourSummaryOf(_id, onDay(to)), series }

  const summary = behaviourSummaryOf(_id, { from, to })
  const before = behaviourSummaryOf(_id, { from: addDaysToKey(from, -days.length), to: addDaysToKey(from, -1) })
  const momChange = {
    activeStudySeconds: summary.activeStudySeconds - before.activeStudySeconds,
    breakCount: summary.breakCount - before.breakCount,
  }
  return { summary, series, momChange }
})

/** The day's changes by dimension; `effectiveDelta` is what they did to its score. */
function dimensionDeltasOf(studentId: string, day: string, subject?: string): DimensionDelta[] {
  const earlier = dimensionChangesOf(studentId, { to: addDaysToKey(day, -1) })
  const scores = dimensionsOf(studentId, day)
  return groupsOf(dimensionChangesOf(studentId, onDay(day), subject), ({ dimension }) => dimension).map(
    ([dimension, changes]) => {
      const before = sumOf(earlier, (change) => (change.dimension === dimension ? change.delta : 0))
      const delta = rounded(sumOf(changes, (change) => change.delta))
      const scoreOf = (sum: number) => scoreOfChanges(studentId, sum, dimension, day)
      return {
        dimension,
        delta,
        effectiveDelta: rounded(scoreOf(before + delta) - scoreOf(before)),
        evidenceCount: changes.length,
        gradeScore: scores.find(({ name }) => name === dimension)?.gradeScore,
      }
    },
  )
}

/** The dimensions that the day has left as they were. */
const unmovedOf = (studentId: string, day: string, moved: DimensionDelta[]): DimensionDelta[] =>
  dimensionsOf(studentId, day)
    .filter(({ name }) => !moved.some(({ dimension }) => dimension === name))
    .map(({ name, gradeScore, gradeTotalCount }) => ({
      dimension: name,
      delta: 0,
      effectiveDelta: 0,
      evidenceCount: 0,
      gradeScore,
      ...(gradeScore === null && {
        foldReason: isProcessDimension(name) ? 'process' : gradeTotalCount ? 'no_cover' : 'no_pool',
      }),
    }))

answer<typeof behaviorApi.dailySummary>('GET /students/:id/behavior/daily-summary', ({ pupil: { _id }, query }) => {
  const { subject } = query
  const date = checkedDay(query.date ?? today())
  const attempts = answersOf(_id, onDay(date), subject)
  const counts = tally(attempts)
  const dimensionDeltas = dimensionDeltasOf(_id, date, subject)
  const dimensionDelta = rounded(sumOf(dimensionDeltas, ({ delta }) => delta))
  const scores = dimensionsOf(_id, date).flatMap(({ gradeScore }) => gradeScore ?? [])
  const subjectSeconds = secondsBySubject(_id, onDay(date)).filter((time) => !subject || time.subject === subject)
  const distractionPenaltyCount = countOf(penaltiesOf(_id, onDay(date)), ({ kind }) => kind === 'distraction')
  return {
    questionCount: counts.count,
    correctCount: counts.correct,
    wrongCount: counts.wrong,
    correctRate: counts.correctRate,
    perfectCount: counts.perfect,
    reviewCount: counts.reviewed,
    scoreGain: rounded(sumOf(attempts, (attempt) => Math.max(0, masteryChangeOf(attempt)))),
    scoreLoss: rounded(sumOf(attempts, (attempt) => Math.max(0, -masteryChangeOf(attempt)))),
    masteryDelta: counts.masteryDelta,
    dimensionDelta,
    avgDimensionDelta: dimensionDeltas.length ? rounded(dimensionDelta / dimensionDeltas.length) : null,
    dimensionDeltas: [...dimensionDeltas, ...unmovedOf(_id, date, dimensionDeltas)],
    dimensionDeltaSum: dimensionDelta,
    dimensionEffectiveSum: rounded(sumOf(dimensionDeltas, ({ effectiveDelta }) => effectiveDelta)),
    abilityLevel: { avg: scores.length ? rounded(sumOf(scores, (score) => score) / scores.length) : null },
    studySeconds: sumOf(subjectSeconds, ({ activeStudySeconds }) => activeStudySeconds),
    subjectSeconds,
    distractionPenaltyCount,
    focusRewardBonus: Math.max(0, dimensionDeltas.find(({ dimension }) => dimension === '专注力')?.delta ?? 0),
  }
})
